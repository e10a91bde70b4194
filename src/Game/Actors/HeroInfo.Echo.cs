namespace Ruckus.Game;

/// <summary>What the controller tells other peers through its unit.</summary>
public partial class HeroInfo
{
    internal void TellStrike(int strikeNo, int slot, int attackIndex) => TellOthers(nameof(strike), strikeNo, slot, attackIndex);

    /// <summary>What needs no strike is heard all the same, also by who plays alone.</summary>
    internal void TellWeaponSound(int slot)
    {
        TellOthers(nameof(playWeaponSound), slot);
        playWeaponSound(slot);
    }
}
