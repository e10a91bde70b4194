using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// All heroes at the left, the one looked at in person, and what there is to know about him at the right. His dresses are tried on
/// before they are bought.
/// </summary>
public sealed class HeroShopPanel : HubPage
{
    readonly HeroSelectGrid grid;
    readonly Element room, facts;
    readonly Row skins, plants;
    readonly VerticalNavigationController pages;
    readonly Button present;
    GameVars.TypeOfHero hero;

    public HeroShopPanel() : base("heroes", Quarter.Heroes, TownView.Hero)
    {
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Align = Align.Start,
                Children =
                [
                    new Column
                    {
                        Gap = 12, Children =
                        [
                            new Element { Back = Theme.Plate, Padding = 12, Children = [new HeroSelectGrid(Select).As(out grid)] },
                            new Button
                            {
                                Name = "present", Key = "hero_present", Icon = Icons.Gift, Height = 58, Style = Theme.Key, Clicked = ChooseFreeHeroPanel.Open,
                            }.As(out present),
                            new Row { Back = Theme.Plate, Padding = 12, Gap = 8 }.As(out plants),
                        ],
                    },
                    new VerticalNavigationController(this, MainMenu.MenuOptions.heroUnlock) { Margin = (12, 0, 0, 0) }.As(out pages),
                    new Element { Grow = 1, OwnAlign = Align.Stretch, Children = [new Row { Dock = Dock.BottomCentre, Gap = 10 }.As(out skins)] }.As(out room),
                    new Element { Width = 340 }.As(out facts),
                ],
            },
        ];
        Money.ShowHideTile(true);
    }

    [Page] static HeroShopPanel Example() => Opened(new HeroShopPanel());

    /// <summary>Whom the player takes into the next match.</summary>
    public static GameVars.TypeOfHero Chosen =>
        Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var hero) && hero != GameVars.TypeOfHero.undefined
            && Enum.IsDefined(hero) ? hero : GameVars.TypeOfHero.grandma;

    /// <summary>The hero comes along into the next match, if he may.</summary>
    internal static void Choose(GameVars.TypeOfHero hero)
    {
        if (PlayerHeroList.CanPlay(hero) && GuiOrganize.instance.OrNull()?.MainMenu.QuickPlayBanner.CanChangeHero != false)
            PrefManager.SetSelectedHero(hero);
    }

    protected override Element Room => room;

    protected override void Refresh()
    {
        grid.Refresh();
        present.SetActive(ChooseFreeHeroPanel.IsOffered);
        HeroShopNotifications.SetSeen();
        plants.Children = [.. ShopPlantDescriptionButton.Equipped(72)];
        foreach (var plant in plants.Children.OfType<Button>())
            plant.Clicked = () => GuiOrganize.Open<PlantShopPanel>();
        Show(Chosen);
    }

    /// <summary>Another hero has been chosen elsewhere.</summary>
    public void ShowAnew() => Refresh();

    void Select(GameVars.TypeOfHero shown)
    {
        Show(shown);
        SetEvent(SELECTHERO, [$"{hero}", $"{PrefManager.GetSelectedSkin(hero)}", SELECTFROMHEROGRID]);
    }

    void Show(GameVars.TypeOfHero shown)
    {
        hero = shown;
        grid.SetSelected(hero);
        Choose(hero);
        pages.RefreshPanel();
        var others = AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero)?.skins ?? [];
        skins.Children = [new HeroCardHolder(hero, 0, isOwned: true, Try), .. others.Select(one => new HeroCardHolder(hero, one.skinID, one.owned, Try))];
        Wear(PrefManager.GetSelectedSkin(hero));
        facts.Children[0].RiseIn();
    }

    /// <summary>The hero keeps on what the player owns; anything else is only seen here.</summary>
    void Try(int skin)
    {
        if (skin == 0 || PlayerHeroList.IsHeroOwned(hero, skin))
        {
            PrefManager.SetSelectedSkin(hero, skin);
            SetEvent(SELECTSKIN, [$"{hero}", $"{skin}", $"{skin}", SELECTFROMSKINSELECT]);
        }
        Wear(skin);
    }

    void Wear(int skin)
    {
        GuiOrganize.instance.OrNull()?.Town.Show(hero, skin);
        foreach (var card in skins.Children.OfType<HeroCardHolder>())
            card.SetSelected(card.SkinID == skin);
        facts.Children = [new HeroFacts(hero, skin, () => Buy(skin)) { Dock = Dock.TopStrip }];
    }

    void Buy(int skin)
    {
        if (skin > 0)
            SetEvent(BUYSKIN, [$"{hero}", $"{skin}", SELECTFROMSKINSELECT]);
        var wanted = hero;
        BuyHeroPopupPanel.Open(hero, skin, () =>
        {
            if (this == null)
                return;
            if (skin > 0 && PlayerHeroList.IsHeroOwned(wanted, skin))
                PrefManager.SetSelectedSkin(wanted, skin);
            else if (PrefManager.GetSelectedSkin(wanted) == skin)
                PrefManager.SetSelectedSkin(wanted, 0);
            grid.Refresh();
            Show(hero);
        });
    }
}
