using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Gives a thing that belongs to a team the colour that its viewer knows that team by. A player who comes into a room learns his side after
/// the arena is there.
/// </summary>
sealed class TeamPaint : Component
{
    Figure figure = null!;

    public GameVars.GameTeam Team { get; init; }

    protected override void Started() => figure = Object.Get<Figure>()!;

    protected override void Frame()
    {
        var colour = TeamColours.Of(Team);
        // Still things keep the paint they are merged with, and are merged anew for another one.
        if (figure is { IsStill: false } || figure.TeamColour != colour)
            (figure.TeamColour, figure.IsStill) = (colour, true);
    }
}
