using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What there is to do today. Whatever is done brings gold and keys, and keys open the chest.</summary>
public sealed class DailyQuestPanel : Column
{
    const int dailyQuestMaxObjects = 4;

    /// <summary>Seconds after midnight until the new day's quests are asked for.</summary>
    const int softLoginCooldownTime = 10;

    /// <summary>Seconds in which the player sees how he is paid, before the quests are shown anew.</summary>
    const float celebration = 1;

    readonly Column questUiObjectList;
    readonly Element clock;
    readonly GainBar keys;
    readonly Button chest;
    readonly PriceButton renew;
    readonly Ribbon bonus;
    readonly Label about;

    public DailyQuestPanel()
    {
        (Name, Gap) = ("daily quests", 10);
        Children =
        [
            new Scroll { Name = "quest list", Grow = 1, Content = new Column { Gap = 8, Padding = (0, 2, 12, 2) }.As(out questUiObjectList) },
            Chest(out chest, out keys, out bonus, out about),
            new Row
            {
                Gap = 10,
                Children =
                [
                    new Column
                    {
                        Gap = 1, Align = Align.Start, Children =
                        [
                            new Label { Key = "daily_quest_timer", Margin = (6, 0), Overflow = Overflow.Run, Style = Theme.Small with { Size = 14 } },
                            new Row().As(out clock),
                        ],
                    },
                    new Label
                    {
                        Key = "daily_quest_renew_title", Grow = 1, Height = 24, Align = Align.End, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body
                    },
                    new PriceButton("hard", Quests.newQuestsPriceInHard) { Name = "renew", Size = new(116, 48), Clicked = AskToRenew }.As(out renew),
                ],
            },
        ];
        WhileSeen(Hear, Forget);
        Refresh();
    }

    Row Chest(out Button chest, out GainBar keys, out Ribbon bonus, out Label about)
    {
        var bar = new Row { Gap = 8, Children = [new Image(Pictures.Find("key")) { Size = new(30) },
            new GainBar(0, 1) { Grow = 1, Height = 26, Colour = Theme.Gold }.As(out keys)] };
        return new()
        {
            Back = Theme.DarkCard, Padding = (12, 8, 14, 8), Gap = 12,
            Children =
            [
                new Button
                {
                    Name = "mayors chest", Size = new(96, 74), Back = Theme.Well, Clicked = OpenChest,
                    Children = [new Image(Pictures.Find(UICoinHandler.PictureOf(CardsParamsCalculator.DeckType.dailyQuestDeck))) { Dock = Dock.Fill, Margin = (2, -8, 2, 2), PassesPointer = true }],
                }.As(out chest),
                new Column { Grow = 1, Gap = 7, Children = [new Label { Key = "keys_about", Height = 40, Fits = true, Style = Theme.Body with { Size = 16 } }.As(out about), bar] },
                new Ribbon("double_keys", Ribbon.Less) { Position = new(-7, 16) }.As(out bonus), // higher than usual: the words beside it begin at the top
            ],
        };
    }

    [Page("Daily quests")]
    static Element Example()
    {
        AccountUserLoginData.Instance.dailyQuestData = new()
        {
            newQuestsPriceInHard = 10, piggyBankCurrentKeys = 6,
            Quests =
            [
                new() { id = 1, name = "quest_towers", max = 2, progress = 2, reward = 60, status = "completed" },
                new() { id = 2, name = "quest_kill_minions", max = 40, progress = 18, reward = 40, status = "in_progress" },
                new() { id = 3, name = "quest_plant", max = 3, progress = 3, reward = 40, status = "claimed" },
            ],
            Awards = [new() { type = "free", piggyBankRequireKeys = 8 }, new() { type = "premium", piggyBankRequireKeys = 8, premiumPriceInHard = 30 }],
        };
        return new Element { Dock = Dock.Fill, Children = [new Drawer("daily", new DailyQuestPanel())] };
    }

    static DailyQuestData Quests => AccountUserLoginData.IfAny?.dailyQuestData ?? new();

    /// <summary>What a quest brings, as far as the chest has room.</summary>
    static int KeysEach => Quests.Fitting(Quests.keysEach * (IsDouble ? DailyQuestData.KeysWhenDouble : 1));

    static bool IsDouble => GameEvents.Running is { eventID: TownEvent.DoubleKeys };

    /// <summary>Whose quests the services have by now.</summary>
    internal static DateTime Day => TimeUtils.GetCurrentCET().AddSeconds(-softLoginCooldownTime).Date;

    /// <summary>The services' own day ends at their midnight.</summary>
    static double SecondsLeft
    {
        get
        {
            var now = TimeUtils.GetCurrentCET();
            return (now.Date.AddDays(1) - now).TotalSeconds + softLoginCooldownTime;
        }
    }

    /// <summary>Quests and a chest that wait for the player.</summary>
    public static int Claimable() => Quests.Quests.Count(quest => quest.status == nameof(QuestStatus.completed)) + (Quests.KeysNeeded > 0
        && Quests.piggyBankCurrentKeys >= Quests.KeysNeeded ? 1 : 0);

    public static void Open() => PanelTabController.Open(PanelTabController.PanelType.dailyQuest);

    void Refresh()
    {
        var data = Quests;
        questUiObjectList.Children = [.. data.Quests.Take(dailyQuestMaxObjects).Select(RowOf)];
        foreach (var (number, row) in questUiObjectList.Children.Index())
            row.RiseIn(number + 1);
        clock.Children = [new Countdown(SecondsLeft, null)]; // another day may have begun
        ShowKeys();
    }

    void ShowKeys()
    {
        var (held, needed) = (Quests.piggyBankCurrentKeys, Quests.KeysNeeded);
        keys.Set(Math.Min(held, needed), Math.Max(1, needed));
        foreach (var old in chest.Children.OfType<Sparks>().ToArray())
            old.Destroy();
        var isFull = needed > 0 && held >= needed;
        if (isFull && !PrefManager.GetActionFlag(PrefManager.keyIsDailyQuestFull))
            PrefManager.SetActionFlag(PrefManager.keyIsDailyQuestFull, true);
        about.Key = isFull ? "keys_full" : "keys_about";
        if (isFull)
            chest.Put(new Sparks { Dock = Dock.Fill, Rate = 12, SparkSize = 16 }, order: 0);
        renew.Price = Quests.newQuestsPriceInHard;
        renew.IsTooMuch = (AccountUserLoginData.IfAny?.Purse(CurrencyType.hard) ?? 0) < Quests.newQuestsPriceInHard;
        bonus.SetActive(IsDouble);
    }

    GoalRow RowOf(DailyQuest quest) => new(TodayCard.PictureOf(quest.name), quest.name, quest.progress, quest.max,
        KeysEach is > 0 and var keys ? [("soft", quest.reward), ("key", keys)] : [("soft", quest.reward)],
        isTaken: quest.status == nameof(QuestStatus.claimed), isNarrow: true) { Claimed = row => Claim(row, quest) };

    void Claim(GoalRow row, DailyQuest quest) =>
        Deal.Make(new ClaimQuest { questID = quest.id }, 0, CurrencyType.soft, row.Source, paid =>
        {
            quest.status = nameof(QuestStatus.claimed);
            var promised = KeysEach;
            var fits = Quests.AddKeys(paid.key_for_piggy_bank);
            ZQK.AnalyticsManager.SetEvent("DailQuestClaim", [quest.name]);
            SoundManager.PlaySound(SoundType.MAIN_CLAIM_DAILY_QUEST);
            GuiOrganize.instance.OrNull()?.MainMenu.RefreshToday();
            if (this == null)
                return;
            ShowPaid(row, paid, fits);
            if (KeysEach < promised)
                Transform.After(celebration, Refresh); // the other quests bring fewer from now on
        });

    /// <param name="fits">Its keys have found room in the chest.</param>
    void ShowPaid(GoalRow row, PaidQuest paid, bool fits)
    {
        if (fits)
            CoinFlight.Start("key", row.Source, chest, paid.key_for_piggy_bank, done: ShowKeys, isCounted: true);
        CurrencyPanelUI.Beside(this)?.Take(row.Source, paid.value, CurrencyType.soft);
        row.Close();
    }

    void OpenChest()
    {
        ZQK.AnalyticsManager.SetEvent("ButtonClicked", ["DailyChest"]);
        SoundManager.PlaySound(SoundType.MAIN_OPEN_DAILY_QUEST_CHEST);
        Canvas!.Put(DailyQuestChestPanel.Make());
    }

    void AskToRenew()
    {
        ZQK.AnalyticsManager.SetEvent("DailQuestsRenew", ["Start"]);
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("daily_quest_renew_title"),
            string.Format(Localization.Localize("daily_quest_renew_message"),
            Quests.newQuestsPriceInHard), yes =>
        {
            if (yes && this != null)
                Deal.Make(new RenewQuests(), Quests.newQuestsPriceInHard, renew, Renewed);
        });
    }

    /// <summary>What was done is paid before the player's eyes, and then there are others.</summary>
    void Renewed(DailyQuestData answer)
    {
        var (account, held, old, isAnyPaid) = (AccountUserLoginData.Instance, Quests.piggyBankCurrentKeys, Quests.Quests, false);
        (account.dailyQuestData, answer.piggyBankCurrentKeys) = (answer, held);
        foreach (var paid in answer.PrevQuests ?? [])
        {
            var fits = Quests.AddKeys(paid.key_for_piggy_bank);
            if (this == null || questUiObjectList.Children.ElementAtOrDefault(old.FindIndex(quest => quest.id == paid.quest_id)) is not GoalRow row)
                continue;
            ShowPaid(row, paid, fits);
            isAnyPaid = true;
        }
        ZQK.AnalyticsManager.SetEvent("DailQuestsRenew", ["Complete"]);
        GuiOrganize.instance.OrNull()?.MainMenu.RefreshToday();
        if (isAnyPaid)
            Transform.After(celebration, Refresh);
        else if (this != null)
            Refresh();
    }

    void Hear()
    {
        AccountUserLoginData.Instance.OnLoginDataRefreshed += Refresh;
        AccountUserLoginData.Instance.OnQuestProgress += Refresh;
    }

    void Forget()
    {
        AccountUserLoginData.Instance.OnLoginDataRefreshed -= Refresh;
        AccountUserLoginData.Instance.OnQuestProgress -= Refresh;
    }
}
