using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Spits lava at the nearest enemy whom it can burn, or anywhere around it.</summary>
public sealed class PlantVulcano : Plant
{
    /// <summary>Where it rests less with each level, it would flood the ground in the end.</summary>
    const float leastCooldown = 0.5f;

    // ---- set on the template
    public Template lavaTemplate = null!;

    protected override void Init()
    {
        Initialize(new PlantLifeTimeSeconds(), new PlantEffectEnemyTeam(), new PlantCollisionDetectAll());
        if (NetworkUtils.IsServerOrDebug)
            Run(fireWhenReady());
        Run(Live());
    }

    /// <summary>The first pool comes at once, each other one a cooldown after the movement that announces it.</summary>
    IEnumerator<Wait> fireWhenReady()
    {
        yield return Wait.Steps(sensesAfter);
        GenerateLava();
        while (!dead)
        {
            yield return Wait.Until(() => !GameVars.GameBlocked);
            ActivateFireAnimation();
            yield return Wait.Seconds(MathF.Max(Cooldown.Value, leastCooldown));
            if (!dead)
                GenerateLava();
        }
    }

    void GenerateLava()
    {
        var here = meshTransform.Position;
        var nearest = Attackable.Where(actor => !actor.IsPlant() && !actor.IsBuilding())
            .MinBy(actor => (actor.IsAtPeace(), Vector3.Distance(actor.meshTransform.Position, here)));
        GenerateLava(nearest?.meshTransform.Position ?? Anywhere);
    }

    Vector3 Anywhere => NavigationUtils.GetRandomPointInArea(meshTransform.Position, (int)Range.Value);

    void GenerateLava(Vector3 goal)
    {
        if (goal != default) // no place was found
            PlantLava.Throw(lavaTemplate, goal, this, Damage.Value, GetSpecialParameters("lavaScaleSpeed"), GetSpecialParameters("lavaDuration"));
    }

    /// <summary>To look at: it spits every ten seconds for two minutes, wherever enemies are.</summary>
    public IEnumerator<Wait> Action4DEBUG()
    {
        const int ticks = 120, apart = 10;
        var (first, pools) = (Chance.Range(1, 3), Chance.Range(1, 3));
        for (var tick = 0; tick < ticks && !dead; tick++)
        {
            yield return Wait.Seconds(1);
            if (tick + 1 < first || (tick + 1 - first) % apart != 0)
                continue;
            ActivateFireAnimation();
            for (; pools > 0; pools--)
                GenerateLava(Anywhere);
            pools = 1;
        }
    }

    [Remote(From.Server)]
    public void ActivateFireAnimation()
    {
        TellOthers(nameof(ActivateFireAnimation));
        animator!.Trigger("Fire");
    }
}
