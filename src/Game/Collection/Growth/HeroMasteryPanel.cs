using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>How well the player knows a hero: his stars, what leads to the next one and what it brings. It can be bought, too.</summary>
public static class HeroMasteryPanel
{
    public static HeroMasteryData? GetHeroData(this HeroMasteryList list, GameVars.TypeOfHero hero) => list.heroes.Find(one => one.data.hero == hero.ToString());

    [Page]
    static Element Example() => Make(new()
    {
        data = new() { hero = "butcher", currentLevel = 4, maxLevel = 9, rewardXP = 80, priceForPurchaseLevel = 22, currentPower = 2, rewardPower = 2.5f },
        quests = [new() { questID = 1, progress = 1, finalProgress = 3 }, new() { questID = 2, progress = 20, finalProgress = 20, isComplete = true }],
    }, () => { });

    [Page("Hero mastery at its top")]
    static Element Master() => Make(new() { data = new() { hero = "cop", currentLevel = 9, maxLevel = 9, currentPower = 4.5f } }, () => { });

    /// <param name="changed">A star was bought.</param>
    public static void OpenHeroMastery(GameVars.TypeOfHero hero, Action changed)
    {
        if (AccountUserLoginData.IfAny?.Record.master_quests.GetHeroData(hero) is { } mastery)
            GuiOrganize.instance.OrNull()?.Put(Make(mastery, changed));
    }

    static Sheet Make(HeroMasteryData mastery, Action changed)
    {
        var hero = EnumUtils.ParseEnum<GameVars.TypeOfHero>(mastery.data.hero);
        var (place, facts, gains) = (new Element { Width = 280 }, new Column { Gap = 9 }, new Row { Gap = 8, Grow = 1 });
        var buy = new PriceButton("hard", 0) { Name = "buy star", Size = new(190, 62) };
        buy.Clicked = () => RareMoney.Ask("mastery", mastery.data.priceForPurchaseLevel, UICoinHandler.CurrencyType.hard, buy, () =>
            purchaseLevel(mastery.data, hero, buy, () =>
            {
                if (place == null)
                    return;
                mastery = AccountUserLoginData.Instance.Record.master_quests.GetHeroData(hero) ?? mastery;
                Show().Win(mastery.data.currentLevel - 1);
            }, changed));
        Show();
        return new("mastery", place, facts, new CurrencyPanelUI(), gains, buy.Explained("heroMasteryTooltip"));

        Stars Show()
        {
            var (data, isMaster) = (mastery.data, mastery.data.currentLevel >= mastery.data.maxLevel);
            var shown = new Stars(data.currentLevel, data.maxLevel, size: isMaster ? 90 : 62) { Dock = Dock.Centre };
            var name = new Row
            {
                Gap = 8, Children =
                [
                    new Label { Key = $"hero_{hero}", Grow = 1, Height = 30, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading },
                    .. isMaster ? (Element[])[] : [About()],
                ]
            };
            var points = AccountUserLoginData.Instance.item_points;
            var brought = points.GetMasteryPointByLevel(data.currentLevel);
            buy.SetActive(!isMaster);
            gains.SetActive(!isMaster);
            place.Children =
            [
                isMaster ? new Stand(null, 0xE0983C, new Image(Pictures.Find($"glad_{hero}_skin_0")) { Size = new(310) }) { Dock = Dock.Fill }
                    : new Stand($"toy_{hero}_skin_0", 0x8E5AA8, new Element { Size = new(220, 62), Children = [shown] }) { Dock = Dock.Fill },
            ];
            if (isMaster)
            {
                facts.Children =
                [
                    name,
                    new Element { Height = 130, Children = [new Element { Size = new(0), Children = [new Rays { Size = new(420), Colour = Theme.Gold.With(0.35f) }] }, shown] },
                    new Row
                    {
                        Along = Align.Centre, Gap = 12, Children =
                        [
                            new Image(Pictures.Find("attack_hero")) { Size = new(52) },
                            new Label($"+{Localization.Number(data.currentPower, "0.#")} %") { Style = Theme.Title with { Size = 48, Colour = 0xFFE07A } },
                        ],
                    }.Explained("heroMasteryHeroPower"),
                    new Row
                    {
                        Along = Align.Centre, Gap = 8, IsActive = brought > 0, Children =
                        [
                            new Image(Icons.Shield) { Size = new(26) }, new Label { Key = "mastery_points", Overflow = Overflow.Run, Style = Theme.Body },
                            new Label($"{brought}") { Style = Theme.Number },
                        ],
                    },
                    new Label { Key = "heroMasteryDone", Height = 30, Fits = true, Overflow = Overflow.Run, Align = Align.Centre, Style = Theme.Heading with { Size = 20 } },
                ];
                return shown;
            }
            facts.Children =
            [
                name,
                new ValueRow("attack_hero", "heroMasteryHeroPower", data.currentPower, data.rewardPower, Math.Max(data.currentPower, data.rewardPower) * 2, Theme.Gold),
                new Row
                {
                    Gap = 10, IsActive = brought > 0, Children =
                    [
                        new Image(Icons.Shield) { Size = new(28) },
                        new Label { Key = "mastery_points", Grow = 1, Height = 26, Fits = true, Overflow = Overflow.Run, Style = Theme.Body },
                        new Label($"{brought}") { Style = Theme.Number },
                    ],
                },
                new Label { Key = "heroMasteryNextLevel", Height = 46, Fits = true, Style = Theme.Body with { Colour = Theme.Soft } },
                .. mastery.quests.Select(quest => new GoalRow(quest.questID == 1 ? "toy_trophy" : "attack_hero",
                    $"heroMasteryQuestDesc{quest.questID}", quest.progress, quest.finalProgress, [])),
            ];
            var more = Math.Min(points.GetMasteryPointByLevel(data.currentLevel + 1) - brought, CardsParamsCalculator.MostPoints - points.GetTotalItemPointValue(hero));
            gains.Children =
            [
                new Image(Pictures.Find("xp")) { Size = new(34) }, new Label($"+{data.rewardXP}") { Style = Theme.Number },
                new Image(Icons.Shield) { Size = new(32), Margin = (14, 0, 0, 0), IsActive = more > 0 },
                new Label($"+{more}") { Style = Theme.Number, IsActive = more > 0 },
            ];
            (buy.Price, buy.IsTooMuch) = (data.priceForPurchaseLevel, data.priceForPurchaseLevel > AccountUserLoginData.Instance.hard);
            return shown;
        }
    }

    /// <summary>Says what the next star is worth.</summary>
    static Button About()
    {
        var about = new Button
        {
            Name = "about mastery", Icon = Icons.Info, Size = new(40, 36), Style = Theme.Cool.ForIcon with { IconSize = 20 },
            Sound = SoundType.GLOBAL_CLICK_EXPLANATION_BUTTON
        };
        about.Clicked = () => Hints.Tell(about, "heroMasteryTooltip");
        return about;
    }

    static void purchaseLevel(HeroMastery before, GameVars.TypeOfHero hero, Element by, Action bought, Action changed)
    {
        var account = AccountUserLoginData.Instance;
        SetEvent(BUTTONCLICKED,
        [
            MASTERYPURCHASELEVEL, LEVELUPFROMMASTERYPANEL, $"{account.hard}", $"{before.priceForPurchaseLevel}", $"{hero}",
            $"{before.currentLevel}"
        ]);
        Deal.Make(new BuyMastery { heroID = $"{hero}" }, before.priceForPurchaseLevel, by, answer =>
        {
            var list = account.Record.master_quests = answer;
            var level = list.GetHeroData(hero)?.data.currentLevel ?? 0;
            account.item_points.UpdateMasteryQuestsPointsLevel(hero, account.item_points.GetMasteryPointByLevel(level));
            SoundManager.PlaySound(SoundType.MASTERY_LEVEL_COMPLETED);
            SetEvent(MASTERYLEVELUP, [LEVELUPFROMMASTERYPANEL, $"{account.hard}", $"{before.priceForPurchaseLevel}", $"{hero}", $"{level}"]);
            bought();
            AccountUserUI.ParseXpJson(list.accountInfo!, by); // it may bring gear points
            changed();
        });
    }
}
