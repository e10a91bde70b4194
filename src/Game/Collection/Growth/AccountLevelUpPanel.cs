using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The account's level: how far it is to the next one, and what that brings. After a rise the player sees his old level end.</summary>
public sealed class AccountLevelUpPanel : FullPanel
{
    /// <summary>From the hero in the middle to his level at the left, and to what it brings at the right.</summary>
    const float beside = 320;

    const float runs = 0.6f;

    static readonly Surface
        asked = new() { Fill = Theme.Ground.With(0.9f), Corner = 0 }, proud = new() { Fill = 0x3A2A78, FillBelow = 0x8A4A96, Corner = 0 };

    static readonly Surface medal = new()
    {
        Fill = 0xFFE07A, FillBelow = 0xE89A2C, Corner = 80, Edge = 0xFFF6D0, EdgeWidth = 6, Lip = 0x9A5A14, LipHeight = 8, Shadow = 22, ShadowDrop = 8
    };

    static readonly TextStyle forWhom = Theme.Heading with { Size = 21, Outline = 0.1f };

    readonly Rays rays;
    readonly Cheerer hero;
    readonly Label title, currentLevel, brings;
    readonly Element badge, stage, gains;
    readonly GainBar progressFill;
    readonly Column rewards;
    readonly Button closeButton;

    public AccountLevelUpPanel() : base("account level", null, Theme.OverAll - 1)
    {
        IsActive = false;
        Children =
        [
            new Rays { Size = new(1300), Position = new(0, 20), Colour = new Colour(1, 0.85f, 0.45f, 0.55f) }.As(out rays),
            new Element { Scale = new(1.1f), PassesPointer = true, Children = [new Cheerer().As(out hero)] }.As(out stage),
            new Element
            {
                Size = new(150), Back = medal, Children =
                [
                    new Label { Dock = Dock.Centre, Style = Theme.Title with { Size = 78, LineHeight = 1 } }.As(out currentLevel)
                ],
            }.As(out badge),
            new Column
            {
                Dock = Dock.TopCentre, Position = new(0, -34), Gap = 10, Align = Align.Centre, Children =
                [
                    new Label { Style = Theme.Title with { Size = 46, Colour = 0xFFD36E } }.As(out title),
                    new GainBar(0, 1) { Width = 520, Height = 30, Colour = Theme.Gold }.As(out progressFill),
                ],
            },
            new Column
            {
                Position = new(beside, 10), Width = 300, Gap = 16, Align = Align.Centre, Children =
                [
                    new Label { MaxSize = new(300, 56), Align = Align.Centre, Fits = true, Style = forWhom }.As(out brings),
                    new Column { Gap = 16, Align = Align.Centre }.As(out rewards),
                ],
            }.As(out gains),
            new Button
            {
                Dock = Dock.BottomCentre, Position = new(0, 30),
                Name = "continue", Key = "continue", MinSize = new(260, 68), Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } },
                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = () => showHide(false)
            }.As(out closeButton),
        ];
        closeButton.Add<PressedByEscape>();
    }

    [Page]
    static AccountLevelUpPanel Example()
    {
        var panel = new AccountLevelUpPanel();
        panel.SetUp(250, 200, 400, 3);
        return panel;
    }

    [Page("Account level up new")]
    static AccountLevelUpPanel NewLevel()
    {
        var panel = new AccountLevelUpPanel();
        panel.LevelUp(250, 200, 400, 5, 2);
        return panel;
    }

    /// <summary>Of the player, when he asks for it.</summary>
    public static void Open()
    {
        var account = AccountUserLoginData.Instance;
        var level = Math.Max(1, account.account_level);
        GuiOrganize.instance.OrNull()?.Panel<AccountLevelUpPanel>()
            .SetUp(account.playerXP, AccountLevels.GetCurrentLevelXP(level), AccountLevels.GetCurrentLevelXP(level + 1), level);
    }

    /// <param name="currentXP">All of the account, as are the two limits of the level.</param>
    /// <param name="nextLevelXP">0 at the highest level.</param>
    public void SetUp(int currentXP, int currentLevelXp, int nextLevelXP, int currentLevel)
    {
        Back = asked;
        rays.SetActive(false);
        hero.Refresh();
        hero.IsCalm = true;
        (title.Key, this.currentLevel.Text) = ("account_level", $"{currentLevel}");
        brings.Key = "account_level_brings";
        Show(nextLevelXP > currentLevelXp ? RewardsOf(currentLevel, currentLevel + 1) : []);
        Fill(currentXP, currentLevelXp, nextLevelXP);
        showHide(true);
        badge.PopIn();
        gains.PopIn();
    }

    /// <param name="reachedLevel">The level that has just begun, to which the two limits belong.</param>
    /// <param name="levels">So many have passed at once.</param>
    public void LevelUp(int currentXP, int currentLevelXP, int nextLevelXP, int reachedLevel, int levels = 1)
    {
        SetUp(currentXP, currentLevelXP, nextLevelXP, reachedLevel - levels);
        (title.Key, brings.Key) = ("account_level_up", "account_level_brought");
        Back = proud;
        rays.SetActive(true);
        hero.IsCalm = false;
        hero.PopIn();
        Show(RewardsOf(reachedLevel - levels, reachedLevel));
        closeButton.SetActive(false);
        SoundManager.PlaySound(SoundType.PROFILE_CHANGE_LEVEL);
        progressFill.Set(1, 1, "");
        progressFill.Animate(runs, share => progressFill.Set(1 - share, 1, ""), Ease.Linear, () =>
        {
            currentLevel.Text = $"{reachedLevel}";
            SoundManager.PlayOneOf("ui_all_yours");
            badge.PopIn();
            badge.Put(new Sparks
            {
                Rate = 0, Speed = 420, Lift = -260, Life = 2.2f, SparkSize = 22, Colours =
                [
                    Theme.Gold, Theme.TeamBlue, Theme.TeamRed, Theme.Green, Theme.Violet
                ]
            }).Burst(90);
            var (gained, needed) = (Math.Max(0, currentXP - currentLevelXP), Math.Max(1, nextLevelXP - currentLevelXP));
            progressFill.Animate(runs, share => progressFill.Set(gained * share, needed, ""), Ease.Linear, () =>
            {
                Fill(currentXP, currentLevelXP, nextLevelXP);
                closeButton.SetActive(true);
                closeButton.PopIn();
            });
        });
    }

    /// <summary>Where a level brings nothing, it has the middle for itself and the hero.</summary>
    void Show(IEnumerable<Element> brought)
    {
        rewards.Children = [.. brought];
        gains.SetActive(rewards.Children.Count > 0);
        var aside = gains.IsActive ? 0 : beside / 2;
        (badge.Position, stage.Position) = (new(aside - beside, 10), new(aside, -182));
    }

    /// <summary>The last level has no next one: its bar is full.</summary>
    void Fill(int xp, int from, int to)
    {
        if (to > from)
            progressFill.Set(Math.Max(0, xp - from), to - from);
        else
            progressFill.Set(1, 1, Localization.Number(xp));
    }

    /// <summary>Gear points for every hero, until he can wear the best cards, and now and then a plant for the auto-battler's grid.</summary>
    static IEnumerable<Element> RewardsOf(int from, int to)
    {
        var plants = GameVars.autoBattlerConfiguration?.GetAllUnlockUnitsByActor(GameVars.TypeOfActor.plant)?.Skip(1)
            .Where(unit => unit.unlock > from && unit.unlock <= to).ToArray() ?? [];
        var size = plants.Length == 0 ? 140 : 96;
        var points = PointsAt(to) - PointsAt(from);
        if (points > 0)
            yield return new RewardPop("stat_armor", points, "gear_points_title", size) { PassesPointer = false }.Explained("gear_points_general_desc", CardsParamsCalculator.PointsOfRarities);
        if (plants.Length == 0)
            yield break;
        yield return new Label { Key = "plant_for_team", MaxSize = new(300, 56), Align = Align.Centre, Fits = true, Style = forWhom };
        yield return new Row
        {
            Gap = 14, Children = [.. plants.Select(unit => new RewardPop($"toy_{(GameVars.TypeOfCategory)unit.typeOfCategory}", 0,
                $"{ItemGenerator.getPlantType((GameVars.TypeOfCategory)unit.typeOfCategory)}", size))],
        };
    }

    /// <summary>Each level has one more.</summary>
    static int PointsAt(int level) => Math.Min(CardsParamsCalculator.MostPoints, AccountUserLoginData.Instance.itemPoints - AccountUserLoginData.Instance.account_level + level);
}
