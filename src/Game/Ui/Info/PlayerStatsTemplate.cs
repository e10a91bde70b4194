/*
 * Makes a card for one hero and keeps that hero for good; another one needs another card. What
 * cannot change, such as picture, role and the card's colours, is settled in the constructor.
 * Refresh then reads kills, minions, assists, name, level and the time left dead from the hero,
 * and nothing here calls it, so the owner must do so whenever the card should be current, the
 * first time included.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One hero in a few figures, with the sign of its role. The dead are pale, and tell when they are back.</summary>
public sealed class PlayerStatsTemplate : Row
{
    const float face = 58, paleness = 0.7f;

    /// <summary>
    /// overLay is a copy of card with other colours, and static fields are set in the order they
    /// are written, so card must stay first.
    /// </summary>
    static readonly Surface card = new() { Fill = Colour.White.With(0.06f), Corner = 12 }, overLay = card with
    {
        Fill = Theme.Gold.With(0.22f), Edge = Theme.Gold, EdgeWidth = 2
    };

    readonly Label nameLabel, levelLabel, deathTimerLabel;
    readonly NumberLabel kills, minionkills, assists;

    public PlayerStatsTemplate(HeroInfo hero)
    {
        heroInfo = hero;
        var role = HeroStatsUtils.GetHeroRole(hero.heroType);
        Padding = (7, 6);
        Gap = 9;
        // The player's own card is told by its gold back.
        Back = hero.playerID == GameVars.playerID ? overLay : card;
        Children =
        [
            new Element
            {
                // Asks for the plain team colour even for the own hero, which the back already
                // marks.
                Size = new(face), Back = new() { Fill = InGameUtils.GetIconColor(hero.gameTeam, own: false), Corner = 13 },
                Children =
                [
                    new Image(Pictures.Hero(hero.heroType)) { Dock = Dock.Fill, Margin = 3, Corner = 10 },
                    new Image(HeroStatsUtils.GetRoleSprite(role))
                    {
                        Dock = Dock.BottomRight, Position = new(5, -4), Size = new(23), Padding = 4,
                        Back = new() { Fill = HeroStatsUtils.GetRoleColor(role), Corner = 12 },
                    },
                    new Label { Dock = Dock.Fill, Align = Align.Centre, Along = Align.Centre, Style = Theme.Number with { Size = 18 } }.As(out deathTimerLabel),
                ],
            },
            new Column
            {
                Grow = 1, Gap = 3,
                Children =
                [
                    new Row
                    {
                        Gap = 6,
                        Children =
                        [
                            new Label
                            {
                                // A name is text from a player, so tags in it are not read as
                                // markup, and a long one is shortened.
                                HasTags = false, Grow = 1, Height = 22, Overflow = Overflow.Shorten, Style = Theme.Body with { Size = 16 },
                            }.As(out nameLabel),
                            new Label { Style = Theme.Small with { Colour = Theme.Gold } }.As(out levelLabel),
                        ],
                    },
                    new Row
                    {
                        Gap = 12,
                        Children = [Figure(Icons.Sword, out kills), Figure(Pictures.AttackMinion, out minionkills), Figure(Icons.Friends, out assists)]
                    },
                ],
            },
        ];
    }

    public HeroInfo heroInfo { get; }

    /// <summary>
    /// Hands the number out through value while it builds the row, so that Refresh can reach it
    /// later.
    /// </summary>
    static Row Figure(Sprite? sign, out NumberLabel value) => new()
    {
        Gap = 4, Children = [new Image(sign) { Size = new(17) }, value = new NumberLabel { Value = 0, Style = Theme.Number with { Size = 16 } }],
    };

    public void Refresh()
    {
        var stats = heroInfo.statsData;
        kills.Value = stats.Kills;
        minionkills.Value = stats.Minions;
        assists.Value = stats.Assists;
        nameLabel.Text = InGameUtils.NameOf(heroInfo);
        // The translated text must keep its {0}, for that is where the level goes in.
        levelLabel.Text = string.Format(Localization.Localize("level"), stats.Level);
        // A living hero counts as 0, whatever time its statistics still hold.
        var left = heroInfo.dead ? stats.HeroDeathsTime : 0;
        deathTimerLabel.Text = left < 1 ? "" : GameInfo.calculateFormatTime(left);
        // Goes by the time left and not by death itself: with 7 seconds to go the card is at 0.7,
        // and at 0 it is at full strength again, just as the timer goes blank.
        Alpha = left < 1 ? 1 : paleness;
    }
}
