using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

/// <summary>All heroes at the left, the one looked at in person, and what there is to know about him at the right.</summary>
public sealed class HeroShopPanel : HubPage
{
    readonly HeroSelectGrid grid;
    readonly Element room, facts;
    readonly Row skins;
    readonly VerticalNavigationController pages;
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
                    new Element { Back = Theme.Plate, Padding = 12, Children = [new HeroSelectGrid(Select).As(out grid)] },
                    new VerticalNavigationController(this, MainMenu.MenuOptions.heroUnlock) { Margin = (12, 0, 0, 0) }.As(out pages),
                    new Element { Grow = 1, OwnAlign = Align.Stretch, Children = [new Row { Dock = Dock.BottomCentre, Gap = 10 }.As(out skins)] }.As(out room),
                    new Element { Width = 340 }.As(out facts),
                ],
            },
        ];
    }

    [Page] static HeroShopPanel Example() => Opened(new HeroShopPanel());

    /// <summary>Whom the player takes into the next match.</summary>
    public static GameVars.TypeOfHero Chosen =>
        Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var hero) && hero != GameVars.TypeOfHero.undefined
            && Enum.IsDefined(hero) ? hero : GameVars.TypeOfHero.grandma;

    protected override Element Room => room;

    protected override void Refresh()
    {
        grid.Refresh();
        Show(Chosen);
    }

    void Select(GameVars.TypeOfHero shown)
    {
        Show(shown);
        SetEvent(SELECTHERO, [$"{hero}", $"{PrefManager.GetSelectedSkin(hero)}", SELECTFROMHEROGRID]);
    }

    void Show(GameVars.TypeOfHero shown)
    {
        hero = shown;
        grid.SetSelected(hero);
        if (PlayerHeroList.CanPlay(hero) && GuiOrganize.instance.OrNull()?.MainMenu.QuickPlayBanner.CanChangeHero != false)
            PrefManager.SetSelectedHero(hero);
        pages.RefreshPanel();
        var skin = PrefManager.GetSelectedSkin(hero);
        GuiOrganize.instance.OrNull()?.Town.Show(hero, skin);
        var others = AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero)?.skins ?? [];
        skins.Children = [Skin(null, skin), .. others.Select(one => Skin(one, skin))];
        facts.Children = [new HeroFacts(hero, Buy) { Dock = Dock.TopStrip }];
        facts.Children[0].RiseIn();
    }

    /// <param name="other">Null for the dress that every hero has.</param>
    Button Skin(PlayerHeroSkinInfo? other, int worn)
    {
        var (id, isOwned) = (other?.skinID ?? 0, other?.owned ?? true);
        var button = new Button
        {
            Name = $"skin {id}", Size = new(76), Back = id == worn ? Tones.Chosen : Tones.Frame,
            Children =
            [
                new Image(Pictures.Find($"face_{hero}_skin_{id}")) { Dock = Dock.Fill, Margin = 4, Corner = 14, PassesPointer = true },
                new Row
                {
                    Dock = Dock.BottomCentre, Position = new(0, -8), Back = Theme.Pill with { Fill = Theme.Ground },
                    Padding = (4, 1, 8, 1), Gap = 3, PassesPointer = true, IsActive = !isOwned,
                    Children = [new Image(Pictures.Find("hard")) { Size = new(18) },
                        new Label($"{other?.hard_currency}") { Style = Theme.Number with { Size = 15 } }],
                },
            ],
        };
        button.Clicked = () =>
        {
            GuiOrganize.instance!.Town.Show(hero, id);
            if (isOwned)
            {
                PrefManager.SetSelectedSkin(hero, id);
                SetEvent(SELECTSKIN, [$"{hero}", $"{id}", $"{id}", SELECTFROMSKINSELECT]);
                foreach (var one in skins.Children)
                    one.Back = one == button ? Tones.Chosen : Tones.Frame;
            }
            else if (PlayerHeroList.IsHeroOwned(hero))
                AskToBuy(id, other!.hard_currency, button);
            else
            {
                button.Refuse();
                Hints.Tell(button, "hero_not_owned");
            }
        };
        return button;
    }

    void AskToBuy(int skin, int price, Element by)
    {
        SetEvent(BUYSKIN, [$"{hero}", $"{skin}", SELECTFROMSKINSELECT]);
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize($"hero_{hero}"), string.Format(Localization.Localize("buy_skin"), price), yes =>
        {
            if (yes)
                Buy(skin, price, CurrencyType.hard, by);
        });
    }

    void Buy(int skin, int price, CurrencyType currency, Element by) => HeroPurchase.BuyHero(hero, skin, price, currency, by, () =>
    {
        grid.Refresh();
        Show(hero);
    });
}
