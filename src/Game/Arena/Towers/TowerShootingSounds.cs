using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A shot that is heard as soon as this is there, from an object of its own at the same place.</summary>
public sealed class TowerShootingSounds : Component
{
    // ---- set by whoever makes it
    public string mySounds = "";
    public Template mySoundObject = null!;

    protected override void Started()
    {
        base.Started();
        var place = mySoundObject.Make(Transform.Position);
        (place.Get<WeaponSounds>() ?? place.Add(new WeaponSounds { clip = mySounds })).playSound();
    }
}
