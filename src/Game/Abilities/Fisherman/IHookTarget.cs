using System.Numerics;

namespace Ruckus.Game;

/// <summary>What hangs on the hook. Whoever makes one holds it from then on.</summary>
public interface IHookTarget
{
    Vector3 Position { get; set; }
    ObjectActor? Actor { get; }

    /// <summary>The victim has arrived; returns the seconds for which the hook still has to look after it.</summary>
    float AfterHook();
}

/// <summary>
/// An enemy: helpless on the way, and for a moment after it, unless he has shaken off the line meanwhile. The hook lets go of him when it is gone.
/// </summary>
public sealed class HookTargetHero(HeroInfo hero, OwedChanges.Entry hold, OwedChanges.Entry line, Action<ObjectActor, float> root) : IHookTarget
{
    const float standsStill = 1.5f;

    public Vector3 Position { get => hero.meshTransform.Position; set => hero.meshTransform.Position = value; }
    public ObjectActor Actor => hero;

    public float AfterHook()
    {
        if (hero.dead || line.IsReturned)
        {
            hold.Return();
            return 0;
        }
        root(hero, standsStill);
        return standsStill;
    }
}

/// <summary>A power-up box, which nobody can take before it has arrived.</summary>
public sealed class HookTargetPowerUp(PowerupBox box) : IHookTarget
{
    public Vector3 Position { get => box.Transform.Position; set => box.Transform.Position = value; }
    public ObjectActor? Actor => null;
    public float AfterHook() => 0;
}
