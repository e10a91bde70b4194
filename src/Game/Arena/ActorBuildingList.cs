using Ruckus.Engine;

namespace Ruckus.Game;

public interface IActorBuildingList
{
    List<ObjectBuilding> GetBuildingByPrirotyForTeam(GameVars.GameTeam team, int requiredBuildings);
    ObjectBuilding? GetDetonationBuildingByPrirotyForTeam(GameVars.GameTeam team);
}

/// <summary>The buildings that a bomb may be meant for, the first ones first.</summary>
public sealed class ActorBuildingList : Component, IActorBuildingList
{
    List<ObjectBuilding> _actorBuildings = [];

    public void SetBuildings(List<ObjectBuilding> buildings) => _actorBuildings = buildings;

    public List<ObjectBuilding> GetBuildingByPrirotyForTeam(GameVars.GameTeam team, int requiredBuildings) => [.. Standing(team).Take(requiredBuildings)];

    /// <summary>A building of those that come first; none when all have fallen.</summary>
    public ObjectBuilding? GetDetonationBuildingByPrirotyForTeam(GameVars.GameTeam team)
    {
        var standing = Standing(team).ToList();
        if (standing.Count == 0)
            return null;
        var first = standing.Min(building => building.DetonationPriority);
        return Chance.Pick(standing.FindAll(building => building.DetonationPriority == first));
    }

    IEnumerable<ObjectBuilding> Standing(GameVars.GameTeam team) => _actorBuildings.Where(building => building.gameTeam == team && !building.dead);
}
