using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Points, gold and cards of a match. They pop up one after the other, then the coins fly where they are kept.</summary>
public sealed class GameOverRewards : Column
{
    const float apart = 0.2f;

    /// <param name="news">The part that the account doesn't have yet, if that isn't all.</param>
    public GameOverRewards(GameOverInfo info, bool isWon, Wallet wallet, GameOverInfo? news = null)
    {
        news ??= info;
        (Width, Gap) = (278, 10);
        var account = AccountUserLoginData.IfAny;
        var hasBooster = account?.Record.booster ?? false;
        var (points, gold) = (info.league_points, info.softSum - info.soft_booster);
        if (points != 0)
        {
            var league = League(account, out var bar);
            var row = Thing($"toy_league_{(account?.leagueLevel ?? 0) + 1}", $"{Localization.Localize("arena_label").ToUpperInvariant()} {(account?.leagueLevel ?? 0) + 1}",
                "points", points > 0 ? $"+{points}" : $"{points}", points > 0 ? 0x9BE56B : Tones.Short, league);
            Put(row);
            if (hasBooster && !isWon && info.trophy_shield)
                row.Put(new CrossLine { IsFree = true, Dock = Dock.Fill }).Explained("trophy_shield");
            else if (bar is not null)
                row.Transform.After(4 * apart, () => bar.Gain(account!.leaguePoints + news.league_points));
        }
        if (gold > 0)
        {
            var row = Put(Thing("soft", Localization.Localize("gain_gold"), "gold", hasBooster ? $"+{gold}{Bonus(info.soft_booster)}" : $"+{gold}", Colour.White));
            if (hasBooster ? info.soft_booster > 0 : !info.PaysLess) // it adds nothing to what pays little
                row.Put(new BoosterBadge("booster_tooltip_victory", info.soft_booster) { IsFree = true, Dock = Dock.Right, Position = new(-12, 0) });
        }
        if (info.cardsWon > 0)
            Put(Thing(UICoinHandler.PictureOf(info.deckType), Localization.Localize("gain_cards"), "cards",
                hasBooster ? $"x {info.cardsWon - info.card_booster}{Bonus(info.card_booster)}" : $"x {info.cardsWon}", Colour.White));
        if (info.story is { } story)
        {
            var (hero, isQuestFull) = (Localization.Localize($"hero_{story.hero}"), story.quantity == 0 && story.level > 1);
            Put(Thing("book", string.Format(Localization.Localize("story_cards"), hero), "story", $"+{story.won}", 0x9BE56B,
                new GainBar(isQuestFull ? story.requiredCards : story.quantity, story.requiredCards) { Colour = Theme.Gold }))
                .Explained("story_cards_about", hero, isQuestFull ? story.level - 1 : story.level);
        }
        foreach (var (number, part) in Children.Where(part => part.Name != "cards").Index())
            part.PopIn((number + 1) * apart);
        account?.AddSoft(news.softSum);
        foreach (var reward in news.eventRewards?.Earned(isWon) ?? [])
            account?.AddCurrencyType(reward.currencyAmount, UICoinHandler.GetCurrencyTypeByIndex(reward.currencyType));
        if (gold > 0 && news.softSum > 0)
            Transform.After(Children.Count * apart + 0.4f, () => Fly(wallet, news.softSum));
    }

    static string Bonus(int extra) => extra > 0 ? $" <color=#11b0e6>(+{extra})</color>" : "";

    void Fly(Wallet wallet, int amount)
    {
        SoundManager.PlaySound(SoundType.GLOBAL_CURRENCY_CLAIM);
        CoinFlight.Start("soft", Children.First(row => row.Name == "gold").Below<Image>().First(), wallet["soft"].Icon, amount,
            part => wallet["soft"].Amount += part);
    }

    /// <summary>How far it is to the next league; after the last one there is none.</summary>
    static GainBar? League(AccountUserLoginData? account, out GainBar? bar) =>
        bar = account is not null && Json.Parse(account.leagueJson)["leagues"] is var leagues && leagues[account.leagueLevel] is { IsMissing: false } league
            ? new(account.leaguePoints, account.leagueLevel + 1 < leagues.Count ? league["toPoints"].Int : 0) : null;

    static Row Thing(string picture, string title, string name, string text, Colour colour, Element? below = null)
    {
        var number = new Label(text)
        {
            Name = "number", Overflow = Overflow.Run, Style = Theme.Number with { Size = below is null ? 24 : 22, Colour = colour }
        };
        return new()
        {
            Name = name, Back = Theme.Plate, Padding = (10, 8, 16, 8), Gap = 12, Height = 78,
            Children =
            [
                new Image(Pictures.Find(picture)) { Size = new(60) },
                new Column
                {
                    Grow = 1, Gap = 2, Children =
                    [
                        new Row
                        {
                            Gap = 8,
                            Children =
                            [
                                new Label(title)
                                {
                                    Grow = 1, Height = 21, Fits = true, Overflow = Overflow.Run,
                                    Style = Theme.Small with { Colour = Theme.Paper }
                                },
                                .. below is null ? (Element[])[] : [number],
                            ],
                        },
                        below ?? number,
                    ],
                },
            ],
        };
    }

    /// <summary>Strikes a loss out, from corner to corner.</summary>
    sealed class CrossLine : Element
    {
        const float takes = 2.2f;

        float drawn;

        public CrossLine()
        {
            Name = "crossed out";
            this.Animate(takes, share => drawn = share);
        }

        protected override void Paint(Brush brush)
        {
            var (area, inner) = (Area, new Vector2(16, 14));
            var from = area.Min + inner;
            brush.Line(from, Vector2.Lerp(from, area.Max - inner, drawn), 6, Tones.News);
        }
    }
}
