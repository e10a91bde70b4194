using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Is heard as soon as its object shows.</summary>
public sealed class ImmediateWeaponSounds : Component
{
    // ---- set on the template
    public WeaponSounds? mySounds;

    protected override void Enabled()
    {
        base.Enabled();
        Run(Play());
    }

    /// <summary>An object that is shown is put in its place afterwards; and what only passes through a pool stays silent.</summary>
    IEnumerator<Wait> Play()
    {
        yield return Wait.Next;
        mySounds.OrNull()?.playSound();
    }
}
