using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// All heroes at the left, the one looked at in person, and what there is to know about him at the right. His dresses are tried on
/// before they are bought. Whom the player is changes with one button alone.
/// </summary>
public sealed class HeroShopPanel : HubPage
{
    readonly HeroSelectGrid grid;
    readonly Element room, facts;
    readonly Row skins, plants;
    readonly Button present, choose;
    readonly Label isChosen;
    GameVars.TypeOfHero hero;
    int tried;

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
                            new Element { Back = Theme.Plate, Padding = 12, Children = [new HeroSelectGrid(Show) { Sells = true }.As(out grid)] },
                            new Button
                            {
                                Name = "present", Key = "hero_present", Icon = Icons.Gift, Height = 58, Style = Theme.Key, Clicked = ChooseFreeHeroPanel.Open,
                            }.As(out present),
                            new Row { Back = Theme.Plate, Padding = 12, Gap = 8 }.As(out plants),
                        ],
                    },
                    new VerticalNavigationController(this, MainMenu.MenuOptions.heroUnlock) { Margin = (12, 0, 0, 0) },
                    new Element
                    {
                        Grow = 1, OwnAlign = Align.Stretch, Children =
                        [
                            new Column
                            {
                                Dock = Dock.BottomCentre, Gap = 14, Align = Align.Centre, Children =
                                [
                                    new Button { Name = "choose", Key = "choose", MinSize = new(230, 62), Style = Theme.Key, Clicked = ChooseShown }.As(out choose),
                                    new Label
                                    {
                                        Key = "hero_is_chosen", Back = Theme.Pill, Padding = (20, 7), Style = Theme.Heading with { Size = 21 }
                                    }.As(out isChosen),
                                    new Row { Gap = 10 }.As(out skins),
                                ],
                            },
                        ],
                    }.As(out room),
                    new Element { Width = 340 }.As(out facts),
                ],
            },
        ];
        Money.ShowHideTile(true);
        WhileSeen(() => AccountUserLoginData.IfAny?.OnHeroesTold += Follow, () => AccountUserLoginData.IfAny?.OnHeroesTold -= Follow);
    }

    [Page] static HeroShopPanel Example() => Opened(new HeroShopPanel());

    /// <summary>Whom the player takes into the next match.</summary>
    public static GameVars.TypeOfHero Chosen =>
        Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var hero) && hero != GameVars.TypeOfHero.undefined
            && Enum.IsDefined(hero) ? hero : GameVars.TypeOfHero.grandma;

    /// <summary>Whom the pages about one hero show: who was looked at last, until the player is back on the square. He stays who he is.</summary>
    public static GameVars.TypeOfHero Shown
    {
        get => GuiOrganize.instance.OrNull()?.HeroLookedAt ?? Chosen;
        internal set => GuiOrganize.instance.OrNull()?.HeroLookedAt = value;
    }

    protected override Element Room => room;

    protected override void Refresh()
    {
        grid.Refresh();
        present.SetActive(ChooseFreeHeroPanel.IsOffered);
        HeroShopNotifications.SetSeen();
        plants.Children = [.. ShopPlantDescriptionButton.Equipped(72)];
        plants.SetActive(plants.Children.Count > 0);
        foreach (var plant in plants.Children.OfType<ShopPlantDescriptionButton>())
            plant.Clicked = () => PlantShopPanel.Open(plant.PlantType);
        Show(Shown);
    }

    /// <summary>Another hero has been chosen elsewhere.</summary>
    public void ShowAnew() => Refresh();

    /// <summary>At midnight others may be played for nothing, and others cost less.</summary>
    void Follow()
    {
        grid.Refresh();
        TellChosen();
        Wear(tried);
    }

    /// <summary>The hero comes along into the next match.</summary>
    void ChooseShown()
    {
        if (!QuickPlayBanner.AllowsOtherHero(choose))
            return;
        PrefManager.SetSelectedHero(hero);
        SetEvent(SELECTHERO, [$"{hero}", $"{PrefManager.GetSelectedSkin(hero)}", SELECTFROMHEROGRID]);
        SoundManager.PlaySound(SoundType.HERO_CLICK_USE_HERO);
        TellChosen();
        isChosen.PopIn();
    }

    void TellChosen()
    {
        isChosen.SetActive(hero == Chosen);
        choose.SetActive(hero != Chosen && PlayerHeroList.CanPlay(hero));
    }

    void Show(GameVars.TypeOfHero shown)
    {
        Shown = hero = shown;
        grid.SetSelected(hero);
        TellChosen();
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
        tried = skin;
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
            grid.Refresh();
            Show(hero);
        });
    }
}
