using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The clock and the kills of both sides, with all heroes beside them. The own side stands on the left.</summary>
public sealed class GameInfo : Element
{
    readonly NumberLabel timeLabel, killsLeft, killsRight;
    readonly Row heroesLeft, heroesRight;
    readonly List<TeamHeroIcon> icons = [];

    public GameInfo()
    {
        (Dock, Position, Size) = (Dock.TopCentre, new(0, -8), new(196, 46));
        Children =
        [
            new Row
            {
                Dock = Dock.Fill, Back = Theme.Plate, Padding = (14, 0), PassesPointer = true,
                Children =
                [
                    new NumberLabel { Value = 0, Style = Theme.Heading, Colour = Theme.TeamBlue.Lighter(0.25f), Width = 44, Align = Align.Start }.As(out killsLeft),
                    new NumberLabel { Grow = 1, Align = Align.Centre, Style = Theme.Heading with { Size = 22 }, Written = seconds => calculateFormatTime(seconds) }.As(out timeLabel),
                    new NumberLabel { Value = 0, Style = Theme.Heading, Colour = Theme.TeamRed.Lighter(0.25f), Width = 44, Align = Align.End }.As(out killsRight),
                ],
            },
            new Row { Anchor = Anchor.At(0, 1), Pivot = new(1, 1), Position = new(-8, 0), Gap = 5 }.As(out heroesLeft),
            new Row { Anchor = Anchor.At(1, 1), Pivot = new(0, 1), Position = new(8, 0), Gap = 5 }.As(out heroesRight),
        ];
        timeLabel.Value = 0;
        Statistics.Instance.OnKills += ShowKills;
    }

    /// <summary>The player clicked on somebody's face.</summary>
    public Action<HeroInfo>? HeroPicked { get; init; }

    public static string calculateFormatTime(float seconds) => $"{(int)seconds / 60:00}:{(int)seconds % 60:00}";

    public void SetHeroesLeft(int A, int B) => (killsLeft.Value, killsRight.Value) = IsLeft(GameVars.GameTeam.TeamA) ? (A, B) : (B, A);

    static bool IsLeft(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamB == (!GameVars.spectateMode && GameVars.gameTeam == GameVars.GameTeam.TeamB);

    void ShowKills() => SetHeroesLeft(Statistics.Instance.getNumberOfHeroKillsA, Statistics.Instance.getNumberOfHeroKillsB);

    public void AddPlayer(HeroInfo hero)
    {
        if (!icons.Exists(icon => icon.Hero == hero))
            icons.Add((IsLeft(hero.gameTeam) ? heroesLeft : heroesRight).Put(new TeamHeroIcon(hero) { Picked = picked => HeroPicked?.Invoke(picked) }));
    }

    public void Refresh()
    {
        if (GameStateController.Instance is { } clock)
            timeLabel.Value = (int)clock.GetTime();
        for (var i = icons.Count - 1; i >= 0; i--)
            if (icons[i].Hero != null)
                icons[i].Refresh();
            else
            {
                icons[i].Destroy();
                icons.RemoveAt(i);
            }
    }

    public void Forget() => Statistics.Instance.OnKills -= ShowKills;
}
