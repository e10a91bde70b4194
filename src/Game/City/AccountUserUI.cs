using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's face, name, account level and experience; trophies on the way through the league.</summary>
public sealed class AccountUserUI : BasePanel
{
    readonly Element face;
    readonly Image countryFlag, trophy, plantParent, heroParent;
    readonly Label name, clan, league;
    readonly GainBar experience, trophies;
    readonly Row leaguePlate;

    public AccountUserUI() : base("account")
    {
        PassesPointer = false;
        var profile = new Row
        {
            Name = "profile", Clicked = OpenProfile, Back = Theme.Plate, Padding = (6, 6, 14, 6), Gap = 12,
            Children =
            [
                new Element { Size = new(50) }.As(out face),
                Person(out name, out clan, out countryFlag, out experience),
                new Image { Name = "next plant", Size = new(36) }.Explained("next_level_plant").As(out plantParent),
            ],
        };
        Children = [new Row { Gap = 10, Children = [profile, League(out trophy, out league, out trophies).As(out leaguePlate)] }];
        leaguePlate.Put(new Image { Name = "next hero", Size = new(36), Corner = 10 }.Explained("next_league_hero").As(out heroParent));
        leaguePlate.Clicked = LeaguePanel.ShowLeaguePanel;
        Fit();
        WhileSeen(() =>
        {
            Fit();
            Canvas.Resized += Fit;
        }, () => Canvas.Resized -= Fit);
        Refresh();
    }

    /// <summary>In a narrow window the purse begins beside them.</summary>
    void Fit()
    {
        var isNarrow = HubCanvas.IsNarrow;
        trophies.Parent!.Width = isNarrow ? 100 : 124;
        foreach (var hint in (Image[])[plantParent, heroParent])
            (hint.IsFree, hint.Dock, hint.Position, hint.Size) = (isNarrow, Dock.TopRight, isNarrow ? new(7, 9) : default, new(isNarrow ? 27 : 36));
    }

    static Column Person(out Label name, out Label clan, out Image flag, out GainBar experience) => new()
    {
        Width = 136, Gap = 0,
        Children =
        [
            new Label
            {
                HasTags = false, Height = 23, Style = Theme.Body with { Weight = Weight.Black }, Fits = true, Overflow = Overflow.Run
            }.As(out name),
            new Row
            {
                Height = 17, Gap = 6,
                Children = [new Label { HasTags = false, Grow = 1, Height = 17, Style = Theme.Small with { Size = 13 },
                    Overflow = Overflow.Shorten }.As(out clan), new Image { Size = new(24, 16) }.As(out flag)],
            },
            new GainBar(0, 1) { Colour = Theme.Gold, Height = 15 }.As(out experience),
            new Element
            {
                Name = "account level", IsFree = true, Dock = Dock.BottomStrip, Height = 20, CatchesPointer = true, Clicked = AccountLevelUpPanel.Open
            }.Explained("account_level_desc"),
        ],
    };

    static Row League(out Image trophy, out Label league, out GainBar trophies)
    {
        var name = league = new Label { Height = 24, Style = Theme.Body with { Weight = Weight.Black }, Fits = true, Overflow = Overflow.Run };
        return new()
        {
            Name = "league", Back = Theme.Plate, Padding = (8, 6, 14, 6), Gap = 9,
            Children = [new Image { Size = new(50) }.As(out trophy),
                new Column { Gap = 3, Children = [name, new GainBar(0, 1) { Height = 17 }.As(out trophies)] }],
        };
    }

    /// <summary>Without the services there is nothing that others could see.</summary>
    static void OpenProfile()
    {
        if (AccountUserLoginData.IsOffline)
            GuiOrganize.instance!.RegistrationPanel.showHide(true);
        else
            UserProfile.Open(GameVars.playerID);
    }

    /// <summary>The level that the player has just come to; none if it is that of his last visit.</summary>
    public int? NewLevel { get; private set; }

    /// <summary>Progress that an answer has brought along. Whoever has come to a new level is congratulated at once.</summary>
    /// <param name="by">What has earned it: from there it flies to the header.</param>
    /// <returns>The panel that does so.</returns>
    public static BasePanel? ParseXpJson(string json, Element? by = null) => ParseXpJson(Records.Read<XpData>(json), by);

    public static BasePanel? ParseXpJson(XpData? progress, Element? by = null)
    {
        if (progress is not { account_level: > 0 })
            return null; // the answer had none
        var account = AccountUserLoginData.Instance;
        var (before, level) = (account.playerXP, account.account_level);
        account.UpdateAccountXP(progress);
        // A new level has a page to itself, with a bar of its own.
        if (by != null && !by.IsSeen)
            by = by.Parent; // a button that can't be pressed again is gone by now, but not what it stood on
        if (by != null && by.IsSeen && account.account_level == level && account.playerXP - before is > 0 and var gained)
            Fly(gained, by);
        if (GuiOrganize.instance.OrNull()?.MainMenu.AccountUserUI is not { } header)
            return null;
        header.Refresh();
        return header.ShowNewLevel();
    }

    public const string ExperienceGained = "experience";

    /// <summary>On a page that covers the header, the bar comes in front for as long as it takes.</summary>
    static void Fly(int gained, Element by)
    {
        const float stays = 3.2f, fades = 0.3f; // long enough to read where it has come to
        if (GuiOrganize.instance.OrNull()?.MainMenu.AccountUserUI is not { } header)
            return;
        if (header.IsSeen)
        {
            CoinFlight.Start("xp", by, header.experience, gained);
            return;
        }
        var account = AccountUserLoginData.Instance;
        var level = account.account_level;
        var (before, most) = InLevel(level, account.playerXP - gained);
        var bar = new GainBar(before, most) { Colour = Theme.Gold, Width = 150 };
        var air = by.Canvas!.Put(new Pane(ExperienceGained) { Dock = Dock.Fill, Order = Pane.OrderAt(by), PassesPointer = true });
        var plate = air.Put(new Row
        {
            Dock = Dock.TopCentre, Position = new(0, -14), Back = Theme.Plate, Padding = (10, 6), Gap = 8, PassesPointer = true,
            Children = [new Image(Pictures.Find("xp")) { Size = new(30) }, bar],
        });
        // Where cards are raised there are five purses, and the first one stands in the middle.
        if (CurrencyPanelUI.Beside(by)?[UICoinHandler.CurrencyType.soft] is { } purse)
            plate.Position = new(Math.Min(0, air.FromScreen(purse.ToScreen(purse.Area.Min)).X - 10 - plate.Area.Width / 2), -14);
        plate.PopIn();
        CoinFlight.Start("xp", by, bar, gained, done: () => bar.Gain(InLevel(level, account.playerXP).Gained));
        air.Animate(stays + fades, passed => air.Alpha = Math.Clamp((1 - passed) * (stays + fades) / fades, 0, 1), Ease.Linear, done: air.Destroy);
    }

    /// <returns>The panel that tells of the player's new level; none if he knows it.</returns>
    public BasePanel? ShowNewLevel()
    {
        var last = PrefManager.GetLastLevel();
        if (NewLevel is not { } level || level <= last || GuiOrganize.instance.OrNull()?.Panel<AccountLevelUpPanel>() is not { } panel)
            return null;
        panel.LevelUp(AccountUserLoginData.Instance.playerXP, AccountLevels.GetCurrentLevelXP(level), AccountLevels.GetCurrentLevelXP(level + 1), level, level - last);
        PrefManager.SetLastLevel(level);
        return panel;
    }

    /// <summary>The account has changed.</summary>
    public void Refresh()
    {
        var account = AccountUserLoginData.IfAny;
        name.Text = account?.nickName is { Length: > 0 } known ? known : Localization.Localize("player");
        clan.Text = account?._clanID is { Length: > 0 } own ? own : Localization.Localize("no_clan");
        var level = Math.Max(1, account?.account_level ?? 1);
        face.Children = [new FacePicture(account?.avatar_id is { Length: > 0 } avatar ? avatar : "avatar_1", level, 50, own: account?.userImage)];
        countryFlag.Sprite = account?.country is { Length: > 0 } country ? Pictures.Flag(country) : null;
        countryFlag.SetActive(countryFlag.Sprite is not null);
        SetXP(account, level);
        HintAtPlant(level + 1);

        leaguePlate.SetActive(account is { offlineMode: false });
        var at = account?.leagueLevel ?? 0;
        (league.Key, league.Values) = ("arena", [at + 1]);
        trophy.Sprite = Pictures.Find($"toy_league_{at + 1}");
        HintAtHero(at);
        Show(trophies, account?.leaguePoints ?? 0, LeagueUtils.GetLeagueLowerLimit(at) - LeagueUtils.GetBuffer(at),
            at + 1 < LeagueUtils.Count ? LeagueUtils.GetLeagueLowerLimit(at + 1) : 0);
    }

    /// <summary>The next level may bring one for the team. The first is everybody's.</summary>
    void HintAtPlant(int nextLevel)
    {
        var plant = GameVars.autoBattlerConfiguration?.GetAllUnlockUnitsByActor(GameVars.TypeOfActor.plant)?.Skip(1)
            .FirstOrDefault(plant => plant.unlock == nextLevel);
        plantParent.SetActive(plant is not null);
        if (plant is not null)
            plantParent.Sprite = Pictures.Find($"toy_{(GameVars.TypeOfCategory)plant.typeOfCategory}");
    }

    /// <summary>Whoever is the next to come along on the road through the leagues. In the highest one there is nobody left.</summary>
    void HintAtHero(int league)
    {
        var hero = Enumerable.Range(league, Math.Max(0, LeagueUtils.Count - 1 - league)).Select(LeaguePanel.HeroOf)
            .FirstOrDefault(hero => hero != GameVars.TypeOfHero.undefined, GameVars.TypeOfHero.undefined);
        heroParent.SetActive(hero != GameVars.TypeOfHero.undefined);
        heroParent.Sprite = Pictures.Hero(hero);
    }

    /// <summary>What was gained in this level, and what it takes. The highest one has no end: there everything counts.</summary>
    static (int Gained, int Most) InLevel(int level, int xp)
    {
        var (from, to) = (AccountLevels.GetCurrentLevelXP(level), AccountLevels.GetCurrentLevelXP(level + 1));
        return to > from ? (Math.Clamp(xp - from, 0, to - from), to - from) : (xp, 0);
    }

    /// <summary>A new level since the last time is congratulated, also if it came while the player was away.</summary>
    void SetXP(AccountUserLoginData? account, int level)
    {
        var (gained, most) = InLevel(level, account?.playerXP ?? 0);
        experience.Set(gained, most); // as on the level's own page
        if (account is not { offlineMode: false, account_level: > 0 })
            return;
        if (PrefManager.GetLastLevel() is var last && (last == 0 || last > level))
            PrefManager.SetLastLevel(last = level); // his first visit, or the services have gone back to an older copy
        if (last == level || NewLevel == level)
            return;
        NewLevel = level;
        face.Thank(0.3f);
        ZQK.AnalyticsManager.SetEvent($"{ZQK.AnalyticsManager.ACCOUNTLEVEL}{level}");
        ZQK.AnalyticsManager.SetProgressionEventStart($"{ZQK.AnalyticsManager.ACCOUNTLEVEL}{level}");
    }

    /// <summary>At the top there is no next level, and the bar is full.</summary>
    static void Show(GainBar bar, int points, int from, int to)
    {
        if (to > from)
            bar.Set(Math.Max(0, points - from), to - from, $"{Localization.Number(points)}/{Localization.Number(to)}");
        else
            bar.Set(1, 1, Localization.Number(points));
    }
}
