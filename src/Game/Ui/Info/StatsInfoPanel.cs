using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The own hero in figures, what its weapons do, and both teams beside it. The fight goes on behind it.</summary>
public sealed class StatsInfoPanel : BasePanel
{
    readonly TeamHolderStatsPanel teamLeft, teamRight;
    readonly HeroStatsInfoPanel heroStats;
    readonly WeaponStatsInfoPanel weaponInfo;
    readonly Column ofHero;

    public StatsInfoPanel() : base("info")
    {
        (Back, Padding) = (Theme.Panel, (18, 16));
        Children =
        [
            new Row
            {
                Gap = 18, Align = Align.Start,
                Children =
                [
                    new TeamHolderStatsPanel(isLeft: true).As(out teamLeft),
                    new Column
                    {
                        Width = 620, Gap = 12, Children = [new HeroStatsInfoPanel().As(out heroStats), new WeaponStatsInfoPanel().As(out weaponInfo)]
                    }.As(out ofHero),
                    new TeamHolderStatsPanel(isLeft: false).As(out teamRight),
                ],
            },
            new Button
            {
                Name = "close info", Icon = Icons.Close, Dock = Dock.TopRight, Position = new(30, 54), Size = new(48), Style = Theme.Danger.ForIcon,
                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = () => showHide(false),
            },
        ];
        SetActive(false);
    }

    public void ShowStats() => showHide(true);

    public void AddPlayer(HeroInfo hero)
    {
        teamLeft.AddPlayer(hero);
        teamRight.AddPlayer(hero);
    }

    public override void showHide(bool show)
    {
        if (show && !isDisplayed)
            this.PopIn();
        base.showHide(show);
    }

    /// <param name="hero">The own one, or whom a spectator looks at; between two of them nobody.</param>
    public void Refresh(HeroInfo? hero)
    {
        teamLeft.Refresh();
        teamRight.Refresh();
        ofHero.SetActive(hero is not null);
        if (hero is null)
            return;
        heroStats.Refresh(hero);
        weaponInfo.SetUp(hero);
    }
}
