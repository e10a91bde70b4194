using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Fifteen places of the town along one road, each with its cup. The one in the middle tells what it brings.</summary>
public sealed class LeaguePanel : HubPage
{
    const int leagues = 15;
    const float apart = 330, rises = 30, foot = 196;

    static readonly Colour lockedColor = 0x5E5E5E, positiveTrophies = 0x00FF00, negativeTrophies = 0xFE0000, lootColor = 0x58DE3F;

    /// <summary>Seconds in which the marks at the sides come and go.</summary>
    const float fadeTime = 0.1f;

    readonly Element facts;

    /// <summary>There are more leagues on this side, and a press leads to the next one.</summary>
    readonly Image leftline = Line("lower league", Icons.Left, Dock.Left), rightline = Line("higher league", Icons.Right, Dock.Right);
    LeagueTrophyView[] leagueList = [];
    int playerPoints;

    public LeaguePanel() : base("league", Quarter.Contests)
    {
        Body.Children =
        [
            new Element { Dock = Dock.BottomStrip, Height = foot + 10, MaxSize = new(920, foot + 10) }.As(out facts), leftline, rightline,
        ];
        leftline.Clicked = () => GoOn(-1);
        rightline.Clicked = () => GoOn(1);
    }

    static Image Line(string name, Icon icon, Dock side) => new(icon) { Name = name, Dock = side, Position = new(0, 60), Size = new(54), Alpha = 0 };

    void GoOn(int by)
    {
        if (Road.IsInteractive)
            Road.Go(Road.Chosen + by);
    }

    /// <summary>Where the view is, with the player's league in it.</summary>
    internal Carousel Road { get; private set; } = null!;

    /// <summary>The league that counts as the player's own at the moment, from 0.</summary>
    internal int Reached { get; private set; }

    [Page("League road")]
    static LeaguePanel Example()
    {
        var panel = Opened(new LeaguePanel());
        panel.Lay(reached: 4, points: 530);
        return panel;
    }

    public static void ShowLeaguePanel() => GuiOrganize.Open<LeaguePanel>();

    /// <summary>From the league of the last visit to the present one: the road runs by below the player's glider, and the new cup is freed.</summary>
    public void SetNewLeague(int lastLeague, int currentLeague)
    {
        showHide(true);
        var points = playerPoints;
        Lay(lastLeague, points);
        Road.Rested = null;
        Road.IsInteractive = false;
        if (currentLeague > lastLeague)
            leagueList[currentLeague].SetLocked();
        facts.Children = [];
        SoundManager.PlaySound(SoundType.GAME_OPEN_SCREEN);
        var rider = Body.Put(new LeagueRider { Dock = Dock.Fill, Margin = (0, 0, 0, foot) });
        rider.Fly(2.1f);
        After(0.2f, () => Road.Go(currentLeague, 1.1f));
        if (currentLeague < lastLeague)
            After(1, () =>
            {
                foreach (var lost in leagueList[(currentLeague + 1)..(lastLeague + 1)])
                    lost.SetLocked();
            });
        After(2.2f, () =>
        {
            Reached = currentLeague;
            Road.Rested = Tell;
            rider.Destroy();
            if (currentLeague > lastLeague)
                SoundManager.PlaySound(SoundType.ARENA_CHANGE_LEVEL);
            else
                SoundManager.PlayOneOf("ui_league_falls");
            foreach (var reached in leagueList[Math.Min(lastLeague + 1, currentLeague)..(currentLeague + 1)]) // more than one if he has played elsewhere
                reached.AnimateUnlock();
            Tell(currentLeague);
            if (currentLeague > lastLeague)
                AnimateCards(0.3f);
            else
                facts.Put(new Label
                {
                    Key = "league_kept", Values = [Localization.Localize($"arenaName{currentLeague + 1}")], Dock = Dock.TopCentre, Position = new(0, 40),
                    Padding = (18, 7), Back = Theme.Pill, Style = Theme.Body with { Size = 19 },
                }).PopIn();
            Road.IsInteractive = true;
        });

        void After(float seconds, Action act) => Road.Animate(seconds, _ => { }, done: act);
    }

    protected override void Refresh()
    {
        var account = AccountUserLoginData.IfAny;
        Lay(account?.leagueLevel ?? 0, account?.leaguePoints ?? 0);
    }

    void Lay(int reached, int points)
    {
        Reached = Math.Clamp(reached, 0, leagues - 1);
        playerPoints = points;
        leagueList = [.. Enumerable.Range(0, leagues).Select(league => new LeagueTrophyView(league, league > Reached))];
        GiveHeroes();
        foreach (var old in Body.Children.Where(child => child != facts && child != leftline && child != rightline).Concat(Children.OfType<LeagueSky>()).ToArray())
            old.DestroyNow();
        Road = Body.Put(new Carousel(leagueList, Reached, apart, rises) { Dock = Dock.Fill, Margin = (-Edge, -Head, -Edge, foot) }, order: 0);
        Put(new LeagueSky(this), order: 1); // before the page's own ground
        Road.Started = () =>
        {
            foreach (var part in (Element[])[facts, leftline, rightline])
                part.AlphaTo(0, fadeTime);
        };
        Road.Rested = Tell;
        Tell(Reached);
    }

    /// <summary>Heroes whom leagues bring and the player doesn't own yet stand by the road, in their order.</summary>
    void GiveHeroes()
    {
        foreach (var (number, league) in leagueList.Index())
            league.SetHero(HeroOf(number));
    }

    /// <summary>Who comes along when the player leaves this league for the next one; undefined for nobody new.</summary>
    internal static GameVars.TypeOfHero HeroOf(int league) =>
        AccountUserLoginData.IfAny?.Record.new_hero.Where(hero => hero.owned < 1).ElementAtOrDefault(league) is { } waiting
            && (GameVars.TypeOfHero)(waiting.heroID - 1) is var hero && !PlayerHeroList.IsHeroOwned(hero) ? hero : GameVars.TypeOfHero.undefined;

    /// <summary>The new cards appear one by one above the road, large, and come down together.</summary>
    void AnimateCards(float after)
    {
        const float between = 0.4f, falls = 1.2f;
        var row = facts.Below<Grid>().First(grid => grid.Name == "cards");
        foreach (var (number, card) in row.Children.Index())
            card.PopIn(after + number * between);
        var wait = after + row.Children.Count * between;
        var length = wait + falls;
        row.Animate(length, passed =>
        {
            var above = 1 - Motion.Eased(Math.Clamp((passed * length - wait) / falls, 0, 1), Ease.InOut);
            row.Position = new(-110 * above, 400 * above);
            row.Scale = new(1 + 0.5f * above);
        }, Ease.Linear, () => SoundManager.PlaySound(SoundType.DECK_CARD_RETURN_BACK));
    }

    void Tell(int league)
    {
        var (model, isLocked) = (new LeagueTrophyModel(league), league > Reached);
        var wide = model.cards.Length > 4 ? 54 : 84;
        leftline.AlphaTo(league < 1 ? 0 : 1, fadeTime);
        rightline.AlphaTo(league < leagues - 1 ? 1 : 0, fadeTime);
        facts.Alpha = 1;
        facts.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Back = Theme.Plate, Padding = (22, 10, 20, 12), Gap = 20,
                Children =
                [
                    new Column
                    {
                        Grow = 1, Gap = 5,
                        Children = [NameOf(league), About(league), league == Reached ? Progress(model) : Limit(model, isLocked), Figures(model)]
                    },
                    new Column
                    {
                        Gap = 8, Align = Align.Centre, IsActive = model.cards.Length > 0,
                        Children =
                        [
                            new Label
                            {
                                Key = isLocked ? "unlocks_cards_label" : "unlocked_cards_label", Width = 370, Height = 22, Align = Align.Centre, Fits = true,
                                Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 },
                            },
                            new Grid
                            {
                                Name = "cards", Gap = 8, Columns = Math.Min(6, model.cards.Length), Cell = new(wide, wide * 1.28f),
                                Children = [.. model.cards.Select(card => Card(card, isLocked))],
                            },
                        ],
                    },
                ],
            },
        ];
        facts.Children[0].RiseIn();
    }

    static Row NameOf(int league) => new()
    {
        Gap = 8,
        Children =
        [
            new Label($"{Localization.Localize("arena_label")} {league + 1}:")
            {
                Overflow = Overflow.Run, Style = Theme.Heading with { Size = 23, Colour = 0xFFD36E, Upper = true }
            },
            new Label
            {
                Key = $"arenaName{league + 1}", Grow = 1, Height = 32, Fits = true, Overflow = Overflow.Run,
                Style = Theme.Heading with { Size = 23, Upper = true }
            },
        ],
    };

    static Label About(int league) => new() { Key = $"arenaDescription{league + 1}", Height = 42, Fits = true, Style = Theme.Small with { Size = 16 } };

    Row Progress(LeagueTrophyModel model) => new()
    {
        Height = 24, Gap = 10,
        Children =
        [
            new Label(Localization.Number(model.lowerLimit - model.buffer)) { Style = Theme.Number },
            new GainBar(model.ProgressOf(playerPoints), 1, Localization.Number(playerPoints)) { Grow = 1, Height = 24, Colour = Theme.Gold },
            new Label($"{Localization.Number(model.upperLimit)} +") { Style = Theme.Number, IsActive = !LeagueUtils.IsHighest(model.leagueID) },
        ],
    };

    /// <summary>What a league takes that the player hasn't reached yet.</summary>
    static Row Limit(LeagueTrophyModel model, bool isLocked) => new()
    {
        Height = 24, Gap = 8,
        Children = isLocked
            ?
            [
                new Image(Icons.Lock) { Size = new(20), Tint = Theme.Soft }, new Image(Icons.Trophy) { Size = new(24) },
                new Label($"{Localization.Number(model.lowerLimit)} +") { Style = Theme.Number },
            ]
            : [new Image(Icons.Check) { Size = new(20), Tint = Tones.Ready }],
    };

    static Row Figures(LeagueTrophyModel model)
    {
        var loss = MathF.Round(model.GetMinTrophies()); // as the services take it
        return new()
        {
            Gap = 22, Margin = (0, 2),
            Children =
            [
                Figure("league_win", model.maxTrophies == 0 ? "0" : $"+{model.maxTrophies}", positiveTrophies),
                Figure("league_loss", loss == 0 ? "0" : $"-{loss}", negativeTrophies),
                .. model.leagueID > 0 ? (Element[])[Figure("bigger_loot", $"+{Localization.Number(model.lootIncreaseInPercentage, "0.##")}%",
                    lootColor)] : [],
            ],
        };
    }

    static Column Figure(string key, string text, Colour colour) => new()
    {
        Gap = 0,
        Children =
        [
            new Label { Key = key, MaxSize = new(140, 20), Height = 19, Fits = true, Overflow = Overflow.Run, Style = Theme.Small },
            // Pure red can't be read on the dark plate without a light edge.
            new Label(text) { Style = Theme.Number with { Size = 21, Colour = colour, Outline = 0.05f, OutlineColour = colour == negativeTrophies ? Colour.White : Theme.Ground } },
        ],
    };

    static Button Card(LeagueCardModel card, bool isLocked) => new Button
    {
        Name = "card", Back = Tones.CardOf(card.rarity),
        Children =
        [
            new Image(Pictures.Find($"toy_{card.cardID}")) { Dock = Dock.Fill, Margin = 6, Tint = isLocked ? lockedColor : Colour.White, PassesPointer = true },
            new Image(Icons.Lock) { Dock = Dock.BottomRight, Position = new(-5, 6), Size = new(20), PassesPointer = true, IsActive = isLocked },
        ],
    }.Explained(() => $"{Localization.Localize(card.cardID)}\n{Localization.Localize($"{card.cardID}_desc")}");
}
