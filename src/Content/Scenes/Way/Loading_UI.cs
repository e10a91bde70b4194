using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Two squadrons meet in the sky over the arena: team A above, team B below, and between them grows the sign.</summary>
sealed class Loading_UI : Pane
{
    const float tall = 92, edge = 12, gap = 10;

    static readonly Shot view = new(new(0, Flight.Sky, 0), 17, 0);

    readonly Row above, below;
    readonly Element sign;

    public Loading_UI(Flight flight) : base("versus")
    {
        (Dock, CatchesPointer) = (Dock.Fill, true);
        Children =
        [
            Team(GameVars.GameTeam.TeamA, Dock.TopCentre).As(out above), Team(GameVars.GameTeam.TeamB, Dock.BottomCentre).As(out below),
            new Element
            {
                Size = new(200, 130), Position = new(0, -16), Scale = default,
                Children =
                [
                    new Rays { Dock = Dock.Centre, Size = new(430), Colour = new Colour(1, 0.93f, 0.6f, 0.85f) },
                    new Label("VS")
                    {
                        Dock = Dock.Centre, Position = new(0, 4), Angle = 6,
                        Style = Theme.Title with { Size = 84, LineHeight = 1, Colour = 0xFFD36E, Outline = 0.12f, Drop = 0.08f }
                    },
                ],
            }.As(out sign),
        ];
        flight.View.Begin(view);
        // The own side is blue, the other one red: the evening takes sides too.
        (uint blue, uint red) = (0x3F8FD9, 0xF0988A);
        (flight.Light.Zenith, flight.Light.Horizon) = GameVars.gameTeam == GameVars.GameTeam.TeamB ? (red, blue) : (blue, red);
        var air = flight.Object.Child("meeting", new(0, Flight.Sky, 0));
        air.Add(new SkyPuffs { Speed = 1.5f });
        foreach (var side in Doll.Sides)
        {
            air.Child("wind", new(0, side * 2.6f, 0)).Add(new SpeedLineAnimator { direction = side });
            foreach (var (number, player) in Players(side > 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB).Index())
                Fly(air, player, number, side);
        }

        // All can be read soon; then slower and slower, as if they hung in the air.
        this.Animate(GameVars.UIDELAY, share =>
        {
            var (way, room) = (MathF.Pow(1 - share, 14) * 1.1f + (1 - share) * 0.012f, Width > 0 ? Width : 1280);
            (above.Position, below.Position) = (new(way * room, -edge), new(-way * room, edge));
            // The sign grows from the first fifth on, for a tenth.
            sign.Scale = new(1.02f * Motion.Eased(Math.Clamp((share - 0.2f) * 10, 0, 1), Ease.Overshoot));
        }, Ease.Linear);
        SoundManager.PlaySound(SoundType.GLOBAL_DECK_OPENING);
    }

    static IEnumerable<PlayerInfo> Players(GameVars.GameTeam team) => GameVars.playersList.Where(player => player.gameTeam == team);

    /// <summary>The plates lie at the window's edges, and the toys between them: above they hang below theirs.</summary>
    void Fly(SceneObject air, PlayerInfo player, int number, int side)
    {
        var plate = (side > 0 ? above : below).Children[number];
        var toy = Toy.Add(air, $"{player.heroType}_skin_{player.skin}", new(side * 40, 0, 0), castsShadow: false);
        var phase = number * 1.3f + side;
        toy.Fly(player.gliderSkin);
        (toy.Heading, toy.Size) = (180 + side * 34, Tall);
        toy.Place = () => view.At(plate, new(0, side > 0 ? -0.5f : 0.5f))
            + new Vector3(0, (side > 0 ? -3.5f : 0.12f) * toy.Size + 0.08f * MathF.Sin((float)Clock.Now * 2.1f + phase), 0);
    }

    /// <summary>Two toys with their gliders fill the height between the plates, with some air for the sign.</summary>
    float Tall
    {
        get
        {
            var high = Canvas.Window.Y / Scaling;
            return (high / 2 - tall - edge - 40) / (high * 0.29f);
        }
    }

    static float Scaling => Math.Min(Canvas.Window.X / 1280, Canvas.Window.Y / 720);

    /// <summary>Five fit into the narrowest window; a wide one gives them more room.</summary>
    static float Wide => Math.Clamp((Canvas.Window.X / Scaling - 4 * edge) / 5 - gap, 184, 280);

    static Row Team(GameVars.GameTeam team, Dock dock) => new()
    {
        Dock = dock, Gap = gap, Children = [.. Players(team).Select(player => new Loading_Player_UI(player, team == GameVars.gameTeam, new(Wide, tall)))]
    };
}
