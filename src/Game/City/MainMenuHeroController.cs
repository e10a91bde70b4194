using System.Globalization;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using ItemType = Ruckus.Game.CardsParamsCalculator.ItemType;

namespace Ruckus.Game;

/// <summary>Around the chosen hero on the square: what he wears at his sides, and his name with its figures at his feet.</summary>
public sealed class MainMenuHeroController : Element
{
    /// <summary>Of gear points that wait to be used, and of the way to the heroes as long as they do.</summary>
    static readonly Surface pointsLeft = Theme.Pill with { Edge = Theme.Gold, EdgeWidth = 2 }, callsForPoints = Theme.Plate with { Edge = Theme.Gold, EdgeWidth = 2 };

    readonly Column left, right;
    readonly Label name, gearScore, itemPoints;
    readonly Image ownedHero, freeHero, cannotPlay;
    readonly Element mastery;
    readonly Column heroGridOpen;
    readonly Row heroStats, heroGearItemPoints, heroName;

    public MainMenuHeroController()
    {
        (Size, PassesPointer) = (new(450, 330), false);
        Children =
        [
            new Column { Dock = Dock.Left, Position = new(0, 30), Gap = 10 }.As(out left),
            new Column { Dock = Dock.Right, Position = new(0, 30), Gap = 10 }.As(out right),
            new Column
            {
                Name = "hero", Dock = Dock.BottomCentre, Back = Theme.Plate, Padding = (8, 3, 8, 6), Gap = 2, Align = Align.Stretch, Clicked = HeroGridOpenClicked,
                Children =
                [
                    new Row
                    {
                        Gap = 8, Along = Align.Centre, Children =
                        [
                            new Image(Icons.Check) { Size = new(20), Tint = Tones.Ready, IsActive = false }.Explained("hero_is_owned").As(out ownedHero),
                            new Image(Icons.Gift) { Size = new(24), IsActive = false }.Explained("hero_free").As(out freeHero),
                            new Image(Icons.Lock) { Size = new(24), IsActive = false }.As(out cannotPlay),
                            new Label { Height = 30, Style = Theme.Title with { Size = 25, LineHeight = 1 }, Overflow = Overflow.Run }.As(out name),
                        ],
                    }.As(out heroName),
                    new Row
                    {
                        Gap = 12, Along = Align.Centre, Children =
                        [
                            Figure(Icons.Sword, "gear_score", out gearScore).As(out heroStats),
                            new Row { Name = "mastery", Height = 32, Clicked = ShowMastery }.Explained("mastery").As(out mastery),
                            Figure(Icons.Shield, "gear_points", out itemPoints).As(out heroGearItemPoints),
                        ],
                    },
                ],
            }.As(out heroGridOpen),
        ];
        (heroStats.Name, heroGearItemPoints.Name) = ("gear score", "gear points");
        itemPoints.FontSize = PointsSize;
        heroStats.Clicked = () =>
        {
            HeroStatsPanel.SetUp(HeroSelected, SkinSelected);
            SetEvent(BUTTONCLICKED, [OPENGEARSCORE, SELECTFROMMAINMENU]);
        };
        heroGearItemPoints.Clicked = () =>
        {
            SetEvent(BUTTONCLICKED, [OPENGEARPOINTPANEL, SELECTFROMMAINMENU]);
            GearPointsPanel.Open(HeroSelected, setupHeroData);
        };
    }

    /// <summary>A player who has told his partner that he is ready stays with his hero.</summary>
    static void HeroGridOpenClicked()
    {
        var menu = GuiOrganize.instance!.MainMenu;
        if (!QuickPlayBanner.AllowsOtherHero(menu.HeroController.GetHeroName))
            return;
        menu.MenuButtonSelected(MainMenu.MenuOptions.heroGrid, menu.HeroController.heroGridOpen);
        SetEvent(BUTTONCLICKED, [OPENHEROGRID, SELECTFROMMAINMENU]);
    }

    /// <summary>Leads to the heroes. Below it are figures that lead elsewhere.</summary>
    public Element GetHeroName => heroName;
    public Element GetHeroStats => heroStats;
    public Element GetGearPoints => heroGearItemPoints;
    public GameVars.TypeOfHero HeroSelected { get; private set; }
    public int SkinSelected { get; private set; }

    /// <summary>Shows the hero that the player chose last, with all he has.</summary>
    public void setupHeroData()
    {
        HeroSelected = HeroShopPanel.Chosen;
        SkinSelected = PrefManager.GetSelectedSkin(HeroSelected);
        var (isOwned, isFree) = (PlayerHeroList.IsHeroOwned(HeroSelected, SkinSelected), PlayerHeroList.IsHeroInRotation(HeroSelected));
        var canPlay = isOwned || isFree || AccountUserLoginData.IsOffline;
        GuiOrganize.instance.OrNull()?.Town.Show(HeroSelected, SkinSelected, isGrey: !canPlay);
        name.Key = $"hero_{HeroSelected}";
        ownedHero.SetActive(isOwned);
        freeHero.SetActive(isFree && !isOwned);
        cannotPlay.SetActive(!canPlay);

        gearScore.Text = Localization.Number(CardsParamsCalculator.GetHeroGearScore(HeroSelected, true));
        var (used, points) = (CardsParamsCalculator.GetEquippedSum(HeroSelected), AccountUserLoginData.IfAny?.item_points.GetTotalItemPointValue(HeroSelected) ?? 0);
        itemPoints.Text = PointsOf(used, points);
        (heroGearItemPoints.Back, heroGridOpen.Back) = used < points ? (pointsLeft, callsForPoints) : (Theme.Pill, Theme.Plate);
        left.Children = [Slot(ItemType.head), Slot(ItemType.ring), Slot(ItemType.weapons)];
        right.Children = [Slot(ItemType.legs), Slot(ItemType.boots), Slot(ItemType.chest)];
        SetMastery();
        ClientNetworkManagerNew.Instance.OrNull()?.SendExtraInfoForDuo();
    }

    /// <summary>A star that is new since the last look bursts.</summary>
    void SetMastery()
    {
        var data = AccountUserLoginData.IfAny?.Record.master_quests.GetHeroData(HeroSelected)?.data;
        mastery.SetActive(data is not null);
        if (data is null)
            return;
        var stars = new Stars(data.currentLevel, data.maxLevel, size: 22);
        mastery.Children = [stars];
        if (!data.newLevel)
            return;
        if (data.currentLevel > 0)
            stars.Win(data.currentLevel - 1);
        data.newLevel = false;
        AccountUserLoginData.Instance.See(News.Mastery, HeroSelected);
    }

    void ShowMastery()
    {
        SetEvent(BUTTONCLICKED, [OPENHEROMASTERY, SELECTFROMMAINMENU]);
        HeroMasteryPanel.OpenHeroMastery(HeroSelected, setupHeroData);
    }

    ItemSlotSingle Slot(ItemType slot) => new(HeroSelected, slot, isCalm: true)
    {
        Clicked = () =>
        {
            SetEvent(BUTTONCLICKED, [OPENGEARSLOTMENU, SELECTFROMMAINMENU, $"{HeroSelected}", $"{slot}"]);
            ChooseItemsPanel.ShowHideHeroGear(slot);
        },
    };

    internal const float PointsSize = 24;

    /// <summary>What is worn in large white letters, and in small golden ones what could be.</summary>
    internal static string PointsOf(int used, int points, float size = PointsSize) => string.Create(CultureInfo.InvariantCulture,
        $"<color=#FFFFFF><size={size}>{used}</size></color><color=#FFCC00><size={size - 8}>/{points}</size></color>");

    internal static Row Figure(Icon icon, string key, out Label number) => new Row
    {
        Back = Theme.Pill, Height = 34, Padding = (6, 0, 11, 0), Gap = 5,
        Children = [new Image(icon) { Size = new(24) }, new Label { Style = Theme.Number with { Size = 18 } }.As(out number)],
    }.Explained(key);
}
