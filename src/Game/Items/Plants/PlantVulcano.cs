using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Spits lava at the nearest enemy, or anywhere around it.</summary>
public sealed class PlantVulcano : Plant
{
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
            yield return Wait.Seconds(Cooldown.Value);
            if (!dead)
                GenerateLava();
        }
    }

    void GenerateLava()
    {
        var here = meshTransform.Position;
        var nearest = actorsInRange.Where(actor => actor != null && !actor.dead).MinBy(actor => Vector3.DistanceSquared(actor.meshTransform.Position, here));
        var goal = nearest?.meshTransform.Position ?? NavigationUtils.GetRandomPointInArea(here, (int)Range.Value);
        PlantLava.Throw(lavaTemplate, goal, this, Damage.Value, GetSpecialParameters("lavaScaleSpeed"), GetSpecialParameters("lavaDuration"));
    }

    [Remote(From.Server)]
    public void ActivateFireAnimation()
    {
        TellOthers(nameof(ActivateFireAnimation));
        animator!.Trigger("Fire");
    }
}
