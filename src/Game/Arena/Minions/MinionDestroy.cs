using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Takes minions out of the arena that went where they shouldn't.</summary>
public sealed class MinionDestroy : NetworkBehaviour
{
    protected override void TouchEntered(Collider other)
    {
        if (!NetworkUtils.IsServer || other.Object.Tag != Tags.ACTOR || TriggerUtility.GetObjectActor(other) is not HeroInfo minion || !minion.IsMinion())
            return;
        if (minion.gameTeam == GameVars.GameTeam.TeamA)
            GameVars.numberOfMinionsA--;
        else
            GameVars.numberOfMinionsB--;
        Network.Destroy(minion.View);
    }
}
