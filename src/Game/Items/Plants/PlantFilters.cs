namespace Ruckus.Game;

/// <summary>Which side a plant is for.</summary>
public interface IPlantTeamEffect
{
    bool Effect(GameVars.GameTeam plant, GameVars.GameTeam actor);
}

public sealed class PlantEffectBothTeam : IPlantTeamEffect
{
    public bool Effect(GameVars.GameTeam plant, GameVars.GameTeam actor) => true;
}

public sealed class PlantEffectEnemyTeam : IPlantTeamEffect
{
    public bool Effect(GameVars.GameTeam plant, GameVars.GameTeam actor) => plant != actor;
}

public sealed class PlantEffectFriendTeam : IPlantTeamEffect
{
    public bool Effect(GameVars.GameTeam plant, GameVars.GameTeam actor) => plant == actor;
}

/// <summary>Which units a plant keeps an eye on.</summary>
public interface IPlantCollisionDetectionType
{
    bool TypeAvailable(ObjectActor actor);
}

public sealed class PlantCollisionDetectAll : IPlantCollisionDetectionType
{
    public bool TypeAvailable(ObjectActor actor) => true;
}

/// <summary>Minions and creatures are made like heroes, and count.</summary>
public sealed class PlantCollisionDetectHeroes : IPlantCollisionDetectionType
{
    public bool TypeAvailable(ObjectActor actor) => actor is ObjectHero;
}

public sealed class PlantCollisionDetectHeroesAndNPCs : IPlantCollisionDetectionType
{
    public bool TypeAvailable(ObjectActor actor) => actor is ObjectHero || actor.IsNpc();
}

public sealed class PlantCollisionDetectHeroesAndNPCsAndAllMinions : IPlantCollisionDetectionType
{
    public bool TypeAvailable(ObjectActor actor) => actor is ObjectHero || actor.IsMinionOrNpcOrMiniOrGrove();
}

public sealed class PlantCollisionDetectPlant : IPlantCollisionDetectionType
{
    public bool TypeAvailable(ObjectActor actor) => actor is Plant;
}
