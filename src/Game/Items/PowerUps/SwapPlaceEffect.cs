using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sinks its owner and its target into the ground, and they come out where the other one was. The room alone moves them.</summary>
public sealed class SwapPlaceEffect : WeaponEffect
{
    const float sinkPerStep = 2, depth = -5, travelSpeed = 2.5f, arrived = 0.2f, endsAfter = 3;

    public string visualEffect = "VFX.QuickTeleport";

    public override void OnReused()
    {
        base.OnReused();
        EndAfter(endsAfter);
        if (!NetworkUtils.IsServerOrDebug || Victim is not HeroInfo { dead: false } victim || victim == null || IsUnderGround(Hero) || IsUnderGround(victim))
            return;
        var (here, there) = (Hero.meshTransform.Position with { Y = 0 }, victim.meshTransform.Position with { Y = 0 }); // one may be in the air
        foreach (var hole in (Vector3[])[here, there])
            VisualEffectController.InstantiateVisualEffect(Hero, visualEffect, hole with { Y = 0.1f }, parented: false, unique: false);
        Run(Travel(Hero, there));
        Run(Travel(victim, here));
    }

    /// <summary>Another swap is moving him already.</summary>
    static bool IsUnderGround(HeroInfo hero) => hero.meshTransform.Position.Y < -1;

    IEnumerator<Wait> Travel(HeroInfo hero, Vector3 goal)
    {
        yield return Wait.Until(() => hero.AgentEnableAlowed); // his own dash ends first
        Say("goOwnerDown");
        if (hero == Hero)
            hero.LeapTo(goal);
        hero.deactivateCancelableWeponInTeleport();
        hero.ClearProjectiles();
        var (body, held) = (hero.meshTransform, TakeOver(hero));
        var free = Lend(hero.Owed.Owe(() =>
        {
            body.Position = body.Position with { Y = goal.Y };
            held.Return();
        }));
        while (body.Position.Y > depth)
        {
            yield return Wait.EndOfStep;
            body.Position -= new Vector3(0, sinkPerStep, 0);
        }
        Say("goOwnerToTarget");
        while ((goal - body.Position) with { Y = 0 } is var way && way.Length() > arrived)
        {
            yield return Wait.EndOfStep;
            body.Position += way.Length() <= travelSpeed ? way : Vector3.Normalize(way) * travelSpeed;
        }
        Say("goOwnerUp");
        yield return Wait.EndOfStep;
        free.Return();
        Say("die");

        void Say(string step)
        {
            if (hero == Hero)
                Log.Info($"{hero.Object.Name} -> {step}");
        }
    }

    public override void stop() => EndAfter(0);
}
