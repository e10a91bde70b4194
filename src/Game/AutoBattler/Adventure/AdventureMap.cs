using System.Numerics;
using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>The road that the player's battles lead along. He pulls the land, and presses a quest's stone to see what it is about.</summary>
public sealed class AdventureMap : HubPage
{
    /// <summary>Pictures from one stone to the next.</summary>
    const int pictures = 100;

    static readonly Colour yellow = 0xFFD640;

    readonly AdventureQuestPoint[] adventureQuestPoints = [.. Enumerable.Range(0, IRoad.Stones).Select(place => new AdventureQuestPoint(place))];
    readonly GateSign[] gates = [.. Enumerable.Range(0, IRoad.Stones / IRoad.ChapterSize).Select(chapter => new GateSign(chapter * IRoad.ChapterSize))];
    readonly QuestHeroImage questHero = new();
    readonly QuestPopup questPopup = new() { Margin = (-Edge, 0, -Edge, -Foot) };
    readonly Pane signs;
    Action<BasePanel>? OnPlay;
    Action<IReadOnlyList<MoneyButton>>? OnClaim;
    bool questBlocked, isLocked;

    public AdventureMap() : base("adventure_1_heading", Quarter.Town, TownView.Road)
    {
        Body.Children =
        [
            new Element
            {
                Name = "land", Dock = Dock.Fill, Margin = (-Edge, -Head, -Edge, -Foot), CatchesPointer = true,
                Children =
                [
                    new Pane("signs") { Dock = Dock.Fill, PassesPointer = false, Children = [.. adventureQuestPoints, .. gates, questHero] }.As(out signs)
                ],
                Clicked = () => ClosePopup(), Dragged = pointer =>
                {
                    if (!isLocked)
                        Road?.Drag(pointer.Delta.X);
                },
            },
            questPopup,
        ];
        EachFrame(PlaceSigns);
    }

    /// <summary>Play has been pressed.</summary>
    public Action? OnPlayClicked { get; set; }

    public QuestPopup GetQuestPopup => questPopup;

    /// <summary>What lies over the map and has to do with it, such as a story or chests. The way back closes that first.</summary>
    internal BasePanel? Over { get; private set; }

    static IRoad? Road => GuiOrganize.instance.OrNull()?.Town.Road;
    static Adventure Adventure => AccountUserLoginData.IfAny?.Record.adventure ?? new();

    public void Init(Action<BasePanel> onPlay, Action<IReadOnlyList<MoneyButton>> onClaim)
    {
        OnPlay = onPlay;
        OnClaim = onClaim;
        questBlocked = false;
        LockScrollMovement(false);
    }

    /// <summary>Also after a look at something else: quests may have changed.</summary>
    protected override void Refresh()
    {
        var quests = Adventure.quests;
        foreach (var point in adventureQuestPoints)
        {
            point.Init(point.Place < quests.Length ? quests[point.Place] : null, OnQuestClicked);
            point.SetActive(point.IsUsed);
        }
        foreach (var gate in gates)
            gate.IsOpen = adventureQuestPoints[gate.Place].CheckpointState != AdventureQuestPoint.State.coming;
        Road?.Show([.. adventureQuestPoints.Select(point => point.CheckpointState)]);
        if (adventureQuestPoints.Any(point => point.IsForClaim))
            SetHeroImageToCompleted();
        else
            SetHeroImageToCurrent();
        Road?.Look(questHero.Place, atOnce: true);
    }

    public override void showHide(bool show)
    {
        if (!show)
            questPopup.SetActive(false);
        base.showHide(show);
    }

    /// <summary>Steps back: first from what lies over the map.</summary>
    public override void Close()
    {
        if (Over is { IsActive: true } over)
            over.showHide(false);
        else if (!ClosePopup())
            base.Close();
    }

    /// <summary>Puts a panel over the map for as long as it is open.</summary>
    internal void Cover(BasePanel panel, bool hidesSigns = false)
    {
        Over = panel;
        if (panel.Parent is null)
            Put(panel);
        HasTitle = signs.IsOn = !hidesSigns;
        questPopup.SetActive(false);
        panel.DidClose += Uncover;
        panel.showHide(true);

        void Uncover(BasePanel _)
        {
            panel.DidClose -= Uncover;
            if (Over != panel || panel.IsActive)
                return; // the next one lies there already, or tells more
            HasTitle = signs.IsOn = true;
            Over = null;
        }
    }

    bool ClosePopup()
    {
        if (questPopup is not { IsActive: true, withClose: true })
            return false;
        questPopup.ClosePanel();
        Road?.Look(questHero.Place);
        return true;
    }

    // ---- a quest

    public AdventureQuestPoint? GetCurrentAdventureCheckpoint() =>
        adventureQuestPoints.FirstOrDefault(point => point is { IsUsed: true, CheckpointState: AdventureQuestPoint.State.current });

    public void ShowQuestPopup(AdventureQuest quest) => OnQuestClicked(quest);

    void OnQuestClicked(AdventureQuest quest)
    {
        if (questBlocked)
            return;
        var (isCurrent, isComplete) = (Is(AdventureQuestPoint.State.current), Is(AdventureQuestPoint.State.complete));
        if (!isCurrent && !isComplete)
            return; // those to come keep it to themselves
        var number = LogUtil.Color($"{quest.quest_id}", yellow);
        var more = isCurrent ? $"/{adventureQuestPoints.Count(point => point.IsUsed)}" : $" {Localization.Localize("adventure_completed")}";
        questPopup.Init(new()
        {
            title = $"{Localization.Localize("adventure_quest")} {number}{more}", description = quest.GoesOn ? Localization.Localize("adventure_goes_on") : GoalOf(quest),
            buttonTitle = Localization.Localize(isCurrent ? "Play" : "Claim"),
            questRewards = [.. quest.quest_rewards.Select(RowOf).OfType<QuestRewardModel>()],
            progress = quest.progress, progressMax = quest.GoesOn ? 0 : quest.progress_max, hasChest = quest.IsDeckAvailable,
        }, isCurrent ? questPopupPlay : quest.quest_rewards.Length > 0 ? questPopupClaim : null, withClose: isCurrent || quest.quest_rewards.Length == 0);
        questPopup.ShowPanel();
        Road?.Look(PlaceOf(quest), isNear: true);

        bool Is(AdventureQuestPoint.State state) => quest.status.Equals($"{state}", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>On the road, also of a quest whose record has been told anew meanwhile.</summary>
    internal static int PlaceOf(AdventureQuest quest) => Math.Max(0, Array.FindIndex(Adventure.quests, one => one.quest_id == quest.quest_id));

    /// <summary>The same words for all adventures. How much of it is done is for the bar to tell.</summary>
    internal static string GoalOf(AdventureQuest quest) => Localization.Localize($"adventure_1_{quest.quest_id}_goal")
        .Replace("$$#$$", LogUtil.Color($"{quest.progress_max}", yellow));

    /// <summary>Chests have none: they are opened by themselves.</summary>
    static QuestRewardModel? RowOf(Quest_Rewards reward) => reward.type switch
    {
        "currency" => new() { currencyType = EnumUtils.ParseEnum<CurrencyType>(reward.subtype), amount = reward.amount },
        "xp" => new() { currencyType = CurrencyType.xp, amount = reward.amount },
        _ => null,
    };

    void questPopupPlay()
    {
        OnPlayClicked?.Invoke();
        OnPlay?.Invoke(this);
    }

    void questPopupClaim()
    {
        questBlocked = true;
        OnClaim?.Invoke(questPopup.GetMoneyButtons);
    }

    // ---- the hero

    /// <summary>Where a reward is kept. Experience goes to the hero himself.</summary>
    internal MoneyButton PurseOf(CurrencyType type) => Money.GetMoneyButton(type) ?? MoneyButton.Of(questHero);

    public void LockScrollMovement(bool locked) => isLocked = locked;
    public void SetHeroImageToCompleted() => PlaceHero(Array.Find(adventureQuestPoints, point => point.IsForClaim));
    public void SetHeroImageToCurrent() => PlaceHero(Array.Find(adventureQuestPoints, point => point.IsCurrent));

    void PlaceHero(AdventureQuestPoint? point)
    {
        questHero.SetActive(point is not null);
        Stand(point?.Place ?? 0);
    }

    void Stand(float place)
    {
        questHero.Place = place;
        Road?.Place(place);
    }

    /// <summary>From the quest whose rewards have just been handed out to the next one.</summary>
    public IEnumerator<Wait> animateHero()
    {
        questBlocked = true;
        questHero.SetActive(false);
        LockScrollMovement(true);
        var (from, to) = Way;
        Road?.Look(to);
        for (var picture = 0; picture < pictures && IsActiveInScene; picture++)
        {
            Stand(from + (to - from) * (float)picture / pictures);
            yield return Wait.Steps(1);
        }
        if (Adventure.quests.FirstOrDefault(quest => quest.IsForClaim) is { } done)
        {
            done.quest_rewards = [];
            if (Adventure.GetCurrentQuest is null)
            {
                (done.status, done.progress) = (nameof(RoadStatus.current), 0); // the last one can be fought again and again
                Refresh();
            }
        }
        Unblock();
        Stand(to);
        Road?.Cheer();
    }

    (int From, int To) Way
    {
        get
        {
            var from = Array.Find(adventureQuestPoints, point => point.IsForClaim)?.Place ?? 0;
            return (from, Array.Find(adventureQuestPoints, point => point.IsCurrent)?.Place ?? from);
        }
    }

    /// <summary>The same way in ten hops.</summary>
    public IEnumerator<Wait> animateHeroStepped()
    {
        const int hops = 10;
        const float apart = 0.2f;
        var (from, to) = Way;
        for (var hop = 0; hop < hops; hop++)
        {
            questHero.Thank();
            Stand(from + (to - from) * (float)hop / hops);
            yield return Wait.Seconds(apart);
        }
    }

    /// <summary>Stones can be pressed again.</summary>
    internal void Unblock()
    {
        questBlocked = false;
        questHero.SetActive(true);
        LockScrollMovement(false);
    }

    /// <summary>Keeps all signs over their places in the land.</summary>
    void PlaceSigns()
    {
        if (Road is not { } road)
            return;
        foreach (var point in adventureQuestPoints)
            Put(point, road.At(point.Place));
        foreach (var gate in gates)
            Put(gate, road.At(gate.Place - (gate.Place == 0 ? 0.65f : 0.5f), above: 4.3f));
        Put(questHero, road.At(questHero.Place, above: 2.8f));

        static void Put(Element sign, Vector2? place) => sign.ScreenPosition = place ?? sign.ScreenPosition;
    }
}
