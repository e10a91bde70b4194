using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>The first thing that a new player decides: which of three heroes is his. Whoever can't decide finds them among all heroes later.</summary>
public sealed class TutorialChooseHeroPanel : FullPanel
{
    const int most = 3;

    internal static readonly Surface sky = new() { Fill = 0x274A86, FillBelow = 0x7A5AB8, Corner = 0 };

    readonly Row heroList;

    /// <summary>Off while a choice is on its way, also for cards that come meanwhile.</summary>
    bool isInteractable = true;

    public TutorialChooseHeroPanel() : base("first hero", sky)
    {
        IsActive = false;
        Children =
        [
            .. Question,
            new Row { Dock = Dock.Centre, Position = new(0, -42), Gap = 20 }.As(out heroList),
            new Button
            {
                Name = "skip hero", Key = "skip_lesson", Dock = Dock.TopRight, Position = new(-20, -16), Style = Theme.Quiet,
                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = CloseTutorialChooseHero,
            },
        ];
        WhileSeen(() => AccountUserLoginData.IfAny?.OnLoginDataRefreshed += Renew, () => AccountUserLoginData.IfAny?.OnLoginDataRefreshed -= Renew);
    }

    /// <summary>Stands above the heroes wherever he chooses one.</summary>
    internal static Element[] Question =>
    [
        new Rays { Size = new(1400), Colour = Colour.White.With(0.2f) },
        new Label
        {
            Key = "choose_hero", Dock = Dock.TopStrip, Margin = (210, 24, 210, 0), Height = 50, Align = Align.Centre, Fits = true,
            Overflow = Overflow.Run, Style = Theme.Title with { Size = 40, Colour = 0xFFD36E },
        },
        new Label
        {
            Key = FakeCasualParams.Yours("choose_hero_rule"), Values = [FakeCasualParams.NUMBER_OF_FORCED_CASUAL], Dock = Dock.TopStrip, Margin = (150, 76, 150, 0), Height = 26,
            Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Body,
        },
    ];

    [Page("First hero")]
    static TutorialChooseHeroPanel Example()
    {
        var panel = new TutorialChooseHeroPanel { IsActive = true };
        panel.Show([Hero.invalidos, Hero.thief, Hero.bo_ban]);
        return panel;
    }

    /// <summary>
    /// Heroes that this program doesn't know are left out, and so are more than there is room for. Who has put off the choice may own some by now.
    /// </summary>
    internal static Hero[] Offered => AccountUserLoginData.IfAny is not { offlineMode: false } account ? [] :
    [
        .. account.Record.tutorial_heroes.heroes.Select(name => Enum.TryParse<Hero>(name, ignoreCase: true, out var hero) ? hero : Hero.undefined)
            .Where(hero => Enum.IsDefined(hero) && hero != Hero.undefined && account.playerHeroList.GetHero(hero) is not { owned: true }).Distinct().Take(most),
    ];

    /// <summary>Only for those who have something to choose.</summary>
    public static BasePanel? OpenTutorialChooseHero()
    {
        if (!GameVars.wChooseHero || Offered.Length == 0 || GuiOrganize.instance.OrNull() is not { } hub)
            return null;
        var panel = hub.Panel<TutorialChooseHeroPanel>();
        panel.showHide(true);
        return panel;
    }

    public void CloseTutorialChooseHero()
    {
        showHide(false);
        GuiOrganize.RemoveFromStack(this);
    }

    public override void showHide(bool show)
    {
        if (show == IsActive)
            return;
        base.showHide(show);
        if (!show)
            return;
        GuiOrganize.AddToStack(this);
        LoginManager.setupAutoLanguage();
        Show(Offered);
    }

    void Show(Hero[] heroes)
    {
        heroList.Children = [.. heroes.Select(hero => new ChooseHeroObject(hero, OnHeroSelected))];
        foreach (var (number, card) in heroList.Children.Index())
            card.PopIn(number * 0.09f);
        ToggleButtons(isInteractable);
    }

    void ToggleButtons(bool isOn)
    {
        isInteractable = isOn;
        foreach (var card in heroList.Children.OfType<ChooseHeroObject>())
            card.ToggleButtons(isOn);
    }

    void OnHeroSelected(ChooseHeroObject card)
    {
        var hero = card.HeroSelected;
        ToggleButtons(false);
        Deal.Make(new ChooseFirstHero { heroID = $"{hero}" }, 0, UICoinHandler.CurrencyType.soft, card.Chooser, answer =>
        {
            Welcome(hero, answer);
            if (this == null)
                return;
            var others = heroList.Children.OfType<ChooseHeroObject>().Select(one => one.HeroSelected).Where(other => other != hero);
            ZQK.AnalyticsManager.SetEvent("ChooseHeroStart", [$"{hero}", .. others.Take(2).Select(other => $"{other}")]);
            CloseTutorialChooseHero();
        }, failed: () =>
        {
            if (this != null)
                ToggleButtons(true);
        });
    }

    /// <summary>He is the player's, wherever he was chosen: he has joined the team, and comes dressed.</summary>
    internal static void Welcome(Hero hero, NewTeam answer)
    {
        var account = AccountUserLoginData.Instance;
        (account.Record.fake_hero, account.Record.tutorial_heroes) = ($"{hero}", new());
        FormationKeeper.Take(Records.Read<AutoBattlerFormation>(answer.formation));
        PrefManager.SetSelectedHero(hero);
        account.LoadHeroData(null);
        CardsParamsCalculator.LoadEquippedItems(() => GuiOrganize.instance.OrNull()?.MainMenu.HeroController.setupHeroData());
    }

    /// <summary>What is offered may change while the player thinks.</summary>
    void Renew()
    {
        if (Offered is { Length: > 0 } heroes)
            Show(heroes);
        else
            CloseTutorialChooseHero();
    }
}
