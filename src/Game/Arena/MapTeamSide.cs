using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Halves the map by the line between its two other corners.</summary>
public sealed class MapTeamSide : Component
{
    // ---- set by the arena
    public Transform _teamABase = null!, _teamBBase = null!, _topDot = null!, _bottomDot = null!;

    public bool IsMyActorOnMySide(ObjectActor actor)
    {
        var home = actor.gameTeam == GameVars.GameTeam.TeamA ? _teamABase : _teamBBase;
        return NavigationUtils.IsPointInTriagle(actor.meshTransform.Position, _topDot.Position, _bottomDot.Position, home.Position);
    }
}
