using Ruckus.Engine;
using State = Ruckus.Game.QuickPlayBanner.State;

namespace Ruckus.Game;

/// <summary>Both heroes of a pair, whether each is ready, and the way on.</summary>
sealed class DuoPair : Column
{
    /// <param name="theirs">Unknown until the partner's program has told.</param>
    internal DuoPair(GameFriend friend, ExtraInfoData? theirs, State own)
    {
        var hero = HeroShopPanel.Chosen;
        var isSame = theirs?.hero == hero;
        (Back, Padding, Gap) = (Theme.Plate, (18, 16, 18, 18), 12);
        Children =
        [
            Person(GameVars.heroName is { Length: > 0 } name ? name : Localization.Localize("player"), hero, PrefManager.GetSelectedSkin(hero),
                !PlayerHeroList.CanPlay(hero) ? "duo_unavailable_hero" : isSame ? "duo_duplicate_hero" : own == State.Ready ? "duo_ready" : "duo_not_ready",
                CardsParamsCalculator.GetHeroGearScore(hero, true), CardsParamsCalculator.GetEquippedSum(hero), AccountUserLoginData.IfAny?.item_points.GetTotalItemPointValue(hero) ?? 0).As(out var me),
            Person(friend.name, theirs?.hero ?? GameVars.TypeOfHero.undefined, theirs?.skin ?? 0,
                theirs is null ? "call_requested" : isSame ? "duo_duplicate_hero" : theirs.state == State.Ready ? "duo_ready" : "duo_not_ready",
                theirs?.power ?? 0, theirs?.equippedSlots ?? 0, theirs?.itemPoints ?? 0),
            new Button
            {
                Name = "ready", Key = own == State.Ready ? "duo_btn_locked" : "duo_btn_ready", Height = 64, IsUsable = theirs is not null && !isSame && PlayerHeroList.CanPlay(hero),
                Sound = SoundType.TEAM_BATTLE_CLICK_READY, Clicked = () => GuiOrganize.instance!.MainMenu.QuickPlayBanner.ToggleReady(),
            },
            new Button
            {
                Name = "leave duo", Key = "duo_leave", Height = 46, Style = Theme.Quiet, Sound = SoundType.TEAM_BATTLE_CLICK_LEAVE, Clicked = () => ClientNetworkManagerNew.Instance!.Duo.CancelSearchForFriend(),
            },
        ];
        if (own == State.Ready)
            return;
        me.Name = "other hero";
        me.Clicked = () => GuiOrganize.instance!.HeroShopPanel.showHide(true);
        me.Put(new Image(Icons.Pencil)
        {
            IsFree = true, Dock = Dock.TopRight, Position = new(-12, -12), Size = new(22), Tint = isSame ? Theme.Gold : Theme.Soft,
            PassesPointer = true
        });
    }

    static Row Figure(Icon icon, string key, string number)
    {
        var figure = MainMenuHeroController.Figure(icon, key, out var label);
        label.Text = number;
        return figure;
    }

    static Row Person(string name, GameVars.TypeOfHero hero, int skin, string state, int power, int worn, int itemPoints) => new()
    {
        Back = Theme.Well, Padding = 10, Gap = 12,
        Children =
        [
            hero == GameVars.TypeOfHero.undefined
                ? new Element { Size = new(84), Back = Theme.Well, Children = [new Spinner { Size = new(40) }] }
                : new Image(Pictures.Find($"face_{hero}_skin_{skin}")) { Size = new(84), Corner = 16 },
            new Column
            {
                Grow = 1, Gap = 2, Align = Align.Start,
                Children =
                [
                    new Label(name)
                    {
                        HasTags = false, Width = 190, Height = 28, Overflow = Overflow.Shorten,
                        Style = Theme.Body with { Weight = Weight.Black, Size = 19 }
                    },
                    new Label
                    {
                        Key = state, Width = 190, Height = 24, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Size = 16, Colour = state == "duo_ready" ? Tones.Ready : Theme.Soft }
                    },
                    new Row
                    {
                        Gap = 6, Margin = (0, 4, 0, 0), IsActive = hero != GameVars.TypeOfHero.undefined,
                        Children = [Figure(Icons.Sword, "gear_score", $"{power:N0}"), Figure(Icons.Shield, "gear_points", $"{worn}/{itemPoints}")]
                    },
                ],
            },
        ],
    };
}
