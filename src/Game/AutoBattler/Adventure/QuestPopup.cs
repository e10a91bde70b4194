/*
 * Shows one quest with its goal, progress and rewards, and a key below that acts on it. Init
 * rebuilds the whole content from a QuestPopupModel and must come before the popup is shown, as
 * the constructor leaves only an empty, hidden column. A press on the key hides the popup first
 * and then runs the action given to Init. Whether the popup can be closed without that press is
 * decided by withClose, which also sets the look of the key.
 */
using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>What a quest asks for and brings.</summary>
public sealed class QuestPopupModel
{
    public string title = "", description = "", buttonTitle = "";
    public List<QuestRewardModel> questRewards = [];

    /// <summary>Nothing is counted where the most is 0.</summary>
    public int progress, progressMax;

    /// <summary>A chest is part of it. It is opened by itself, so it has no row.</summary>
    public bool hasChest;
}

/// <summary>
/// One currency and its amount; QuestPopup turns each into a QuestReward.
/// </summary>
public sealed class QuestRewardModel
{
    public CurrencyType currencyType;
    public int amount;
}

/// <summary>A quest opened: its goal and rewards, and below them, where the way on always is, the key.</summary>
public sealed class QuestPopup : BasePanel
{
    /// <summary>
    /// The text inside is 40 narrower, 260, for the panel's padding of 20 at either side.
    /// </summary>
    const float wide = 300;

    readonly Column whole;
    /// <summary>
    /// Made anew by each Init, so money buttons fetched earlier belong to rewards that are no
    /// longer shown.
    /// </summary>
    QuestReward[] questRewardsGO = [];
    Action? onButtonClicked;
    /// <summary>
    /// Null before Init, and after an Init without an action.
    /// </summary>
    Button? button;

    public QuestPopup() : base("quest popup")
    {
        Dock = Dock.Fill;
        PassesPointer = false;
        IsActive = false;
        Children = [new Column { Dock = Dock.BottomRight, Position = new(-16, 14), Width = wide, Gap = 12 }.As(out whole)];
    }

    /// <summary>
    /// Progress 1 of 2, with a cross to close it.
    /// </summary>
    [Page(IsWindow = true)] static QuestPopup Example() => Example("Play", 1, close: true);
    /// <summary>
    /// Progress 2 of 2, where the key is the only way out.
    /// </summary>
    [Page("Quest popup, done", IsWindow = true)] static QuestPopup Done() => Example("Claim", 2, close: false);

    /// <summary>
    /// No rewards, no chest and a progressMax of 0, so both the bar and the row of rewards are
    /// hidden.
    /// </summary>
    [Page("Quest popup after the last", IsWindow = true)]
    static QuestPopup Last()
    {
        var popup = new QuestPopup();
        popup.Init(new() { title = $"{Localization.Localize("adventure_quest")} 25/25", description = Localization.Localize("adventure_goes_on"), buttonTitle = Localization.Localize("Play") },
            () => { }, withClose: true);
        popup.showHide(true);
        return popup;
    }

    static QuestPopup Example(string key, int progress, bool close)
    {
        // The currency of the first reward isn't set, so it has the enum's default value.
        var popup = new QuestPopup();
        popup.Init(new()
        {
            title = $"{Localization.Localize("adventure_quest")} 7{(close ? "/25" : $" {Localization.Localize("adventure_completed")}")}",
            description = AdventureMap.GoalOf(new() { quest_id = 7, progress = progress, progress_max = 2 }), buttonTitle = Localization.Localize(key),
            questRewards = [new() { amount = 40 }, new() { currencyType = CurrencyType.xp, amount = 35 }],
            progress = progress, progressMax = 2, hasChest = true,
        }, () => { }, close);
        popup.showHide(true);
        return popup;
    }

    /// <summary>The popup stays until its button is pressed, unless this is true.</summary>
    public bool withClose { get; private set; }

    /// <summary>Rewards from which coins fly.</summary>
    public IReadOnlyList<MoneyButton> GetMoneyButtons => [.. questRewardsGO.Select(reward => reward.moneyButton)];
    public Button? GetButtonPlay => button;

    /// <param name="onButton">Null for a quest about which nothing can be done.</param>
    public void Init(QuestPopupModel model, Action? onButton, bool withClose)
    {
        (this.withClose, onButtonClicked) = (withClose, onButton);
        questRewardsGO = [.. model.questRewards.Select(reward => new QuestReward(reward))];
        // Without an action there is no key at all, rather than an unusable one. A popup that can
        // be closed gets the style Key with larger text, one that waits for its press gets
        // Positive.
        button = onButton is null ? null : new()
        {
            Name = "quest button", Text = model.buttonTitle, Height = 92, Clicked = ButtonClicked,
            Style = withClose ? Theme.Key with { Text = Theme.Key.Text with { Size = 40 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } }
                : Theme.Positive with { Text = Theme.Positive.Text with { Size = 34 }, Face = Theme.Positive.Face with { Corner = 22, LipHeight = 8 } },
        };
        // Replaces everything from the last Init. The reward row needs an action as well as
        // something to show: a quest with rewards but a null onButton shows only its title,
        // description and, if progressMax is above 0, its bar.
        whole.Children =
        [
            new Column
            {
                Back = Theme.Panel, Padding = (20, 16, 20, 18), Gap = 10, CatchesPointer = true, Children =
                [
                    new Row
                    {
                        Gap = 8, Children =
                        [
                            new Label(model.title) { Height = 34, Grow = 1, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading },
                            new Button
                            {
                                Name = "close quest", Icon = Icons.Close, Style = Theme.Quiet.ForIcon with { IconSize = 16 }, Size = new(36),
                                IsActive = withClose, Clicked = ClosePanel, Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK
                            },
                        ],
                    },
                    new Label(model.description) { Width = wide - 40, Height = 24, Fits = true, Overflow = Overflow.Run, Style = Theme.Body },
                    new GainBar(model.progress, model.progressMax) { IsActive = model.progressMax > 0 },
                    new Row
                    {
                        Gap = 22, Along = Align.Centre, Margin = (0, 6, 0, 0), IsActive = onButton is not null && (questRewardsGO.Length > 0 || model.hasChest), Children =
                        [
                            .. questRewardsGO,
                            new Image(Pictures.Find("toy_deck_box_3")) { Size = new(52), IsActive = model.hasChest }.Explained("adventure_quest_chest"),
                        ],
                    },
                ],
            },
            .. button is null ? (Element[])[] : [button],
        ];
    }

    /// <summary>Each time it comes up anew.</summary>
    public override void showHide(bool show)
    {
        // Switched off first so that a popup which is already open goes through the full way of
        // appearing again, for instance when another quest is chosen.
        if (show)
            SetActive(false);
        base.showHide(show);
        if (show)
            whole.RiseIn();
    }

    public void ShowPanel() => showHide(true);
    public void ClosePanel() => showHide(false);

    /// <summary>
    /// Closing comes first because the action may show this same popup again; the other way round,
    /// it would be hidden at once.
    /// </summary>
    void ButtonClicked()
    {
        ClosePanel();
        onButtonClicked?.Invoke();
    }
}
