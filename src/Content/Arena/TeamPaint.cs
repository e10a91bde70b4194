using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Gives a thing that belongs to a team the colour that its viewer knows that team by.</summary>
sealed class TeamPaint : Component
{
    public GameVars.GameTeam Team { get; init; }

    protected override void Started()
    {
        var figure = Object.Get<Figure>()!;
        // Still things keep the paint they are merged with.
        (figure.TeamColour, figure.IsStill) = (TeamColours.Of(Team), true);
    }
}
