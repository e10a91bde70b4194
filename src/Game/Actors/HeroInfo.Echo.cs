namespace Ruckus.Game;

/// <summary>What the controller tells other peers through its unit.</summary>
public partial class HeroInfo
{
    internal void TellStrike(int strikeNo, int slot, int attackIndex) => TellOthers(nameof(strike), strikeNo, slot, attackIndex);
    internal void TellWeaponSound(int slot) => TellOthers(nameof(playWeaponSound), slot);
}
