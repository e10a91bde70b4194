using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One building after the other, up to the town hall.</summary>
public sealed class PushToTheEnd : TutorialTask
{
    const float before = 2;
    const int blows = 5;

    int dediacatedActors = -1;
    Routine? looking;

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
                next.WaitFor(myHeroInfo, blows);
                next.OnDeath += OnDestroyBuilding;
                looking?.Stop();
                looking = Run(ShowTowerKeyNear(next));
                Transform.Position = next.Transform.Position + next.Transform.Forward * before;
                PointTo(next.Transform);
                return;
            }
        uiTutorialControl.Keys.Hide();
        MissionComplete();
    }

    void OnDestroyBuilding(ObjectActor building)
    {
        building.OnDeath -= OnDestroyBuilding;
        uiTutorialControl.ForgetWords(); // what comes after it is another thing
        DedicateNextTargetIfExists();
    }
}
