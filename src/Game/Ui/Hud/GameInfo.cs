using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The clock and the kills of both sides.</summary>
public sealed class GameInfo : Row
{
    readonly Label timeLabel, killsLeft, killsRight;

    public GameInfo()
    {
        (Dock, Position, Gap, Padding, Back) = (Dock.TopCentre, new(0, -8), 18, (18, 6), Theme.Panel);
        Children =
        [
            new Label("0") { Style = Theme.Heading, Tint = Theme.TeamBlue, MinSize = new(34, 0), Align = Align.End }.As(out killsLeft),
            new Label("00:00") { Style = Theme.Heading with { Size = 22 }, MinSize = new(72, 0), Align = Align.Centre }.As(out timeLabel),
            new Label("0") { Style = Theme.Heading, Tint = Theme.TeamRed, MinSize = new(34, 0) }.As(out killsRight),
        ];
        Statistics.Instance.OnKills += ShowKills;
    }

    public static string calculateFormatTime(float seconds) => $"{(int)seconds / 60:00}:{(int)seconds % 60:00}";

    public void SetHeroesLeft(int A, int B) =>
        (killsLeft.Text, killsRight.Text) = GameVars.gameTeam == GameVars.GameTeam.TeamB ? ($"{B}", $"{A}") : ($"{A}", $"{B}");

    void ShowKills() => SetHeroesLeft(Statistics.Instance.getNumberOfHeroKillsA, Statistics.Instance.getNumberOfHeroKillsB);

    public void Refresh()
    {
        if (GameStateController.Instance is { } clock)
            timeLabel.Text = calculateFormatTime(clock.GetTime());
    }

    public void Forget() => Statistics.Instance.OnKills -= ShowKills;
}
