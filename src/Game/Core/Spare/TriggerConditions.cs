using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whom an effect in a place concerns.</summary>
public interface ITriggerActorStrategy
{
    bool Check(Collider other, GameVars.GameTeam ownerTeam);
}

/// <summary>Every unit that walks: no buildings, no plants.</summary>
public class TriggerConditionDefaultAll : ITriggerActorStrategy
{
    public bool Check(Collider other, GameVars.GameTeam ownerTeam) =>
        TriggerUtility.GetObjectActor(other) is { } actor && !actor.IsBuilding() && !actor.IsPlant() && Concerns(actor, ownerTeam);

    protected virtual bool Concerns(ObjectActor actor, GameVars.GameTeam ownerTeam) => true;
}

public sealed class TriggerConditionDefaultAlly : TriggerConditionDefaultAll
{
    protected override bool Concerns(ObjectActor actor, GameVars.GameTeam ownerTeam) => actor.gameTeam == ownerTeam;
}

/// <summary>The creatures of the camps are everybody's enemies.</summary>
public sealed class TriggerConditionDefaultEnemy : TriggerConditionDefaultAll
{
    protected override bool Concerns(ObjectActor actor, GameVars.GameTeam ownerTeam) => actor.gameTeam != ownerTeam;
}
