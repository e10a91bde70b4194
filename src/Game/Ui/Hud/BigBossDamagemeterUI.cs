using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How the contest for a big boss stands: the clock, and the damage of both sides, the own one's first.</summary>
public sealed class BigBossDamagemeterUI : Column
{
    const float most = 2000;

    readonly Label timer, own, others;
    readonly Bar slider;

    public BigBossDamagemeterUI()
    {
        Dock = Dock.TopCentre;
        Position = new(0, -96);
        Gap = 4;
        Along = Align.Centre;
        PassesPointer = true;
        Children =
        [
            new Label { Style = Theme.Number with { Size = 22 } }.As(out timer),
            new Row
            {
                Gap = 8, Along = Align.Centre,
                Children =
                [
                    new Label { Style = Theme.Number with { Size = 18, Colour = InGameUtils.GetTeamColorForSide(isLeft: true) } }.As(out own),
                    new Bar
                    {
                        Size = new(170, 12), Colour = InGameUtils.GetTeamColorForSide(isLeft: true),
                        Back = Theme.Track with { Fill = InGameUtils.GetTeamColorForSide(isLeft: false) },
                    }.As(out slider),
                    new Label { Style = Theme.Number with { Size = 18, Colour = InGameUtils.GetTeamColorForSide(isLeft: false) } }.As(out others),
                ],
            },
        ];
    }

    public void Show(BigBossDamageController contest)
    {
        var (mine, theirs) = GameVars.gameTeam == GameVars.GameTeam.TeamB ? (contest.TeamBDamage, contest.TeamADamage) : (contest.TeamADamage, contest.TeamBDamage);
        timer.Text = $"{contest.CurrentTime / 60}:{contest.CurrentTime % 60:00}";
        (own.Text, others.Text) = ($"{(int)mine}", $"{(int)theirs}");
        slider.Value = Math.Clamp(0.5f + (mine - theirs) / most, 0, 1);
    }
}
