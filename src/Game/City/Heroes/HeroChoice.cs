using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// All heroes, and what the chosen one comes with. It only asks: what is chosen stands in the player's own record, and what a team mate has taken
/// can't be taken again.
/// </summary>
sealed class HeroChoice : Column
{
    const float face = 54, thing = 50;

    readonly HeroSelectGrid heroes;
    readonly Label missing;
    readonly Row look, abilities;
    readonly Action<GameVars.TypeOfHero, int> choose;
    (GameVars.TypeOfHero, int) shown = (GameVars.TypeOfHero.undefined, 0);

    /// <summary>Whom the player has had last, or has brought along.</summary>
    GameVars.TypeOfHero last = HeroShopPanel.Chosen;

    /// <summary>A team mate plays him now.</summary>
    bool isMissed;

    /// <param name="columns">Of heroes. Below ten there is only room for what can be changed.</param>
    /// <param name="choose">A hero and his look.</param>
    internal HeroChoice(int columns, Action<GameVars.TypeOfHero, int> choose, Action<GameVars.LobbyAbility> changePower, Action<int> changeGlider)
    {
        this.choose = choose;
        var isWide = columns >= 10;
        var plants = ShopPlantDescriptionButton.Equipped(thing).ToArray();
        Back = Theme.Panel;
        Padding = (14, 12);
        Gap = 8;
        Align = Align.Centre;
        Children =
        [
            new Label { HasTags = false, IsActive = false, Align = Align.Centre, MaxSize = new(columns * (face + 8), 50), Style = Theme.Body with { Colour = Theme.Gold } }.As(out missing),
            new HeroSelectGrid(Choose, columns, face).As(out heroes),
            new Row
            {
                Gap = 20, Align = Align.Start,
                Children =
                [
                    Group("look", new Row { Gap = 6 }.As(out look)),
                    Group("abilities", new Row { Gap = 6 }.As(out abilities), isWide),
                    Group("plants", new Row { Gap = 6, Children = plants }, isWide && plants.Length > 0),
                    Group("power", new PowerChoice(isDescribed: false) { Changed = changePower }),
                    Group("glider", new GliderChoice { Size = new(thing), Changed = changeGlider }),
                ],
            },
        ];
        heroes.Refresh();
    }

    static Column Group(string title, Element things, bool isShown = true) => new()
    {
        Gap = 4, Align = Align.Centre, IsActive = isShown, Children = [new Label { Key = title, Style = Theme.Small }, things],
    };

    void Choose(GameVars.TypeOfHero hero)
    {
        if (!PlayerHeroList.CanPlay(hero))
        {
            Hints.Tell(heroes.FindButton(hero), "hero_not_owned");
            return;
        }
        choose(hero, PrefManager.GetSelectedSkin(hero)); // the clock doesn't wait for what he will wear
        BestFitItemsPanel.CheckHeroItems(hero, this);
    }

    /// <summary>The hero whom the player has brought along is asked about like one who is pressed.</summary>
    internal void Begin(GameVars.TypeOfHero hero) => BestFitItemsPanel.CheckHeroItems(hero, this);

    /// <summary>Somebody has chosen, or is sure.</summary>
    internal void Refresh()
    {
        if (GameVars.playerInfo is not { } own)
            return;
        foreach (var button in heroes.Buttons)
        {
            var isMine = button.hero == own.heroType;
            var isTaken = !isMine && GameVars.playersList.Exists(player => player.heroType == button.hero && player.gameTeam == own.gameTeam);
            button.SetSelected(isMine);
            button.SetLocked(isTaken);
            button.IsUsable = !isTaken && (!own.isLockedIn || isMine);
            button.Alpha = isTaken ? 0.35f : own.isLockedIn && !isMine ? 0.6f : 1;
        }
        missing.SetActive(own.heroType == GameVars.TypeOfHero.undefined);
        if (missing.IsActive)
        {
            var other = GameVars.playersList.Find(player => player.heroType == last && player.gameTeam == own.gameTeam);
            (missing.Key, missing.Values) = (other is null ? "choose_hero" : "room_hero_taken", [other?.heroName, Localization.Localize($"hero_{last}")]);
            if (isMissed && other is null)
                choose(last, PrefManager.GetSelectedSkin(last)); // one of them is on the other side again, or has changed his mind
            isMissed = other is not null;
        }
        else
            (last, isMissed) = (own.heroType, false);
        if (shown == (own.heroType, own.skin))
            return;
        shown = (own.heroType, own.skin);
        look.Clear();
        abilities.Clear();
        if (own.heroType == GameVars.TypeOfHero.undefined)
            return;
        var (hero, worn) = (own.heroType, own.skin);
        look.Children =
        [
            Look(hero, 0, isWorn: worn == 0, isOwned: true),
            .. AccountUserLoginData.IfAny?.playerHeroList.GetHero(hero)?.skins.Select(skin => Look(hero, skin.skinID, skin.skinID == worn, skin.owned)) ?? [],
            new Button
            {
                Name = "figures", Icon = Icons.Sword, Size = new(thing), Style = Theme.Quiet.ForIcon, Clicked = () => Canvas!.Put(HeroStatsPanel.Make(hero, worn))
            }.Explained("hero_figures"),
        ];
        abilities.Children = [new ShopWeaponDescriptionButton(own.heroType, 1, thing), new ShopWeaponDescriptionButton(own.heroType, 2, thing)];
    }

    Button Look(GameVars.TypeOfHero hero, int skin, bool isWorn, bool isOwned)
    {
        var button = new Button
        {
            Name = $"look {skin}", Size = new(thing), Back = isWorn ? Tones.Chosen : Tones.Frame, Children =
            [
                new Image(Pictures.Find($"face_{hero}_skin_{skin}")) { Dock = Dock.Fill, Margin = 3, Corner = 11, PassesPointer = true, IsGrey = !isOwned },
                new Image(Icons.Lock) { Dock = Dock.BottomRight, Position = new(-3, 3), Size = new(18), PassesPointer = true, IsActive = !isOwned },
            ],
        };
        button.Clicked = () =>
        {
            if (isOwned)
                choose(hero, skin);
            else
                Hints.Tell(button, "dress_not_owned");
        };
        return button;
    }
}
