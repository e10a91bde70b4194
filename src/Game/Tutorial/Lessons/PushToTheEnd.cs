using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One building after the other, up to the town hall.</summary>
public sealed class PushToTheEnd : TutorialTask
{
    const float before = 2;

    int dediacatedActors = -1;

    // ---- set by the scene
    /// <summary>In the order in which they are to fall.</summary>
    public List<ObjectActor> restOfMidLine = [];

    public override void ActivateTask()
    {
        ShowTip();
        DedicateNextTargetIfExists();
    }

    /// <summary>What has fallen already is passed over.</summary>
    void DedicateNextTargetIfExists()
    {
        while (++dediacatedActors < restOfMidLine.Count)
            if (restOfMidLine[dediacatedActors] is { dead: false } next)
            {
                (next.attackable, next.invulnerable) = (true, false);
                next.OnDeath += OnDestroyBuilding;
                Transform.Position = next.Transform.Position + next.Transform.Forward * before;
                PointTo(next.Transform);
                return;
            }
        MissionComplete();
    }

    void OnDestroyBuilding(ObjectActor building)
    {
        building.OnDeath -= OnDestroyBuilding;
        DedicateNextTargetIfExists();
    }
}
