using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The flash: into the ground, ten units on, and out again.</summary>
public sealed class QuickTeleportEffect : WeaponEffect
{
    const float travelSpeed = 2.5f, travelDistance = 10, sinkPerStep = 2, depth = -5;

    HeroInfo hero = null!;
    float startHeight;

    public string visualEffect = "";

    public override void OnReused()
    {
        canceledWeapon = false;
        hero = (HeroInfo)owner!;
        startHeight = hero.meshTransform.Position.Y;
        Transform.Position = hero.meshTransform.Position with { Y = 0.1f };
        if (NetworkUtils.IsServerOrDebug)
            Run(GoToHole());
    }

    IEnumerator<Wait> GoToHole()
    {
        var body = hero.meshTransform;
        var goal = body.Position + body.Forward * travelDistance;
        if (!NavigationUtils.ValidateTeleport(body.Position, ref goal))
            goal = body.Position;
        Show(body.Position);
        hero.deactivateCancelableWeponInTeleport();
        hero.addToCancelableWeapons(this);
        hero.ClearProjectiles();
        hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
        NavigationUtils.DisableNavigation(hero.Vkf.Agent!);
        while (body.Position.Y > depth)
        {
            yield return Wait.EndOfStep;
            body.Position -= new Vector3(0, sinkPerStep, 0);
        }
        while (true)
        {
            var way = (goal - body.Position) with { Y = 0 };
            if (way.Length() <= 0.2f)
                break;
            yield return Wait.EndOfStep;
            body.Position += way.Length() <= travelSpeed ? way : Vector3.Normalize(way) * travelSpeed;
        }
        yield return Wait.EndOfStep;
        hero.removeFromCancelableWeapons(this);
        ComeOut();
        Show(body.Position with { Y = 0 });
    }

    void ComeOut()
    {
        var body = hero.meshTransform;
        body.Position = body.Position with { Y = startHeight };
        hero.SetTargetPosition(body.Position);
        if (!hero.dead)
            NavigationUtils.EnableNavigation(hero.Vkf.Agent!);
        hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
        EndAfter(0, die: true);
    }

    public override void stop()
    {
        StopRoutines(nameof(GoToHole));
        ComeOut();
    }

    void Show(Vector3 place) => VisualEffectController.InstantiateVisualEffect(hero, visualEffect, place, parented: false, unique: false);
}
