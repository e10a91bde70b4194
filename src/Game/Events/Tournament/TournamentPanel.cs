using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>
/// A week of victories: heroes are bought into the tournament, each climbs a track of his own until he loses, and all wins together climb the player's.
/// </summary>
public sealed class TournamentPanel : HubPage
{
    const float foot = 112;

    readonly Label clockTitle = new() { MaxSize = new(150, 40), Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 17 } },
        prize = new() { Overflow = Overflow.Run, Style = Theme.Number with { Size = 26 } },
        note = new()
        {
            Dock = Dock.TopStrip, Margin = (14, 5, 14, 0), Height = 38, Align = Align.Centre, Fits = true, PassesPointer = true,
            Style = Theme.Body with { Size = 18, Weight = Weight.Black, Outline = 0.1f, LineHeight = 1.05f }
        };
    readonly Element clock = new(), track = new() { Dock = Dock.Fill };
    readonly Image prizeCurrency = new() { Size = new(32) };
    readonly Row heroes = new() { Gap = 8, Padding = (2, 5) };
    readonly Scroll heroScroll;
    readonly Tabs tabs;
    readonly Button play;
    readonly PriceButton enter;
    readonly MessageBoxRich question;
    readonly EventBoard leaderboard;
    MessageBallonController? balloon;
    Hero selected = Hero.undefined;

    public TournamentPanel() : base("eventbanner_7_title", Quarter.Contests)
    {
        tabs = new()
        {
            HasKeys = true, Options = ["one_hero", "all_wins", "ranking"], Height = 46, Width = 470, Changed = _ => Show()
        };
        leaderboard = new((done, failed) => PHPCommunicator.Read(new ReadTournament(),
            told => done([.. told.players.Select(Entry)], told.player is [var own, ..] ? Entry(own) : null), (_, _) => failed(), isQuiet: true))
        {
            Dock = Dock.Fill, Margin = (0, 16, 0, 12)
        };
        heroScroll = new() { Name = "hero row", IsVertical = false, IsHorizontal = true, HasBar = false, Grow = 1, Height = 98, Content = new Row { Gap = 8, Children = [Info(), heroes] } };
        play = BattleKey();
        enter = new PriceButton("hard", 0) { Name = "enter", Dock = Dock.Fill, Clicked = () => OnHeroBuy(selected) }.Large();
        Body.Children =
        [
            new Element { Dock = Dock.Fill, Margin = (0, 44, 0, foot - Foot), Children = [track, leaderboard] },
            Overview(),
            new FootBar(foot, Arrow("previous hero", Icons.Left, -1), heroScroll, Arrow("next hero", Icons.Right, 1),
                new Element { Width = 276, Height = 100, Children = [play, enter, note] }) { Gap = 10 },
        ];
        question = Put(new MessageBoxRich());
        WhileSeen(() => Account.OnLoginDataRefreshed += Refresh, () => Account.OnLoginDataRefreshed -= Refresh);
    }

    /// <summary>The page's three parts, what there is to win, and until when.</summary>
    Row Overview() => new()
    {
        Dock = Dock.TopStrip, Height = 48, Gap = 14,
        Children =
        [
            tabs, new Element { Grow = 1 },
            new Row
            {
                Gap = 8, Height = 46, Padding = (16, 0, 16, 0), Back = Theme.Pill,
                Children =
                [
                    new Label { Key = "prize_pool", MaxSize = new(130, 40), Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 17 } },
                    prizeCurrency, prize
                ],
            },
            new Row { Gap = 8, Height = 46, Padding = (16, 0, 8, 0), Back = Theme.Pill, Children = [clockTitle, clock] },
        ],
    };

    Button BattleKey() => new()
    {
        Name = "play", Dock = Dock.Fill, Style = Theme.Key, Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = OnPlayButtonClicked,
        Children =
        [
            new Label
            {
                Key = "play", Dock = Dock.BottomStrip, Height = 52, Margin = (12, 0, 12, 6), Align = Align.Centre, Fits = true,
                Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Key.Text with { Size = 38 }
            },
        ],
    };

    [Page("Tournament")]
    static TournamentPanel Example()
    {
        Account.offlineMode = true;
        (Account.Soft, Account.hard) = (12450, 1380);
        Account.arenaGames = FakeCasualParams.NUMBER_OF_FORCED_CASUAL;
        Account.Record.events_tournament = Sample();
        Account.Record.events = Records.Read<GameEventsBase>("""{"eventsList":[{"eventID":7,"start_date":"2020-01-06 00:00:00","end_date":"END"}]}"""
            .Replace("END", $"{TimeUtils.GetCurrentCET().AddDays(2.5):yyyy-MM-dd HH:mm:ss}"));
        var page = new TournamentPanel();
        page.leaderboard.Take([], null);
        return Opened(page);
    }

    /// <summary>The first hero hasn't begun, the second one has lost, the third one has won three times; the others aren't in it.</summary>
    static TournamentBase Sample()
    {
        static TournamentReward Reward(int step, int currency, int count) => new()
        {
            from_placeI_in_the_league = step, rewardType = "money", currencyID = currency, qty = count
        };
        static TournamentReward[] Steps() =>
        [
            Reward(1, 1, 50), Reward(2, 3, 20), Reward(3, 2, 5), new() { from_placeI_in_the_league = 4, rewardType = "xp", rewardValue = "60" },
            new() { from_placeI_in_the_league = 5, rewardType = "deck", rewardValue = "tournamentDeck2", qty = 1 },
        ];
        return new()
        {
            hero_rewards = [.. GameVars.AllHeroes.SelectMany(hero =>
            {
                var steps = Steps();
                foreach (var step in steps)
                    step.heroID = (int)hero + 1;
                return steps;
            })],
            hero_progress = [.. GameVars.AllHeroes.Select((hero, number) => new TournamentHeroProgressBase
            {
                name = $"{hero}", owned_for_tournament = number < 3 ? 1 : 0,
                rewardStates = number == 1 ? [1, 0, 2, 0, 0] : number == 2 ? [1, 1, 0, 0, 0] : [0, 0, 0, 0, 0],
                progress = new() { quantity = number is 1 or 2 ? 3 : 0, for_claim = number == 2 ? 3 : 2, need_to_buy = number == 1 ? 1 : 0 },
            })],
            hero_tournament_rewards = new()
            {
                free = [.. Enumerable.Range(1, 20).Select(step => Reward(step, 1, 40))], bonus = [.. Enumerable.Range(1, 20).Select(step => Reward(step, 2, 4))],
            },
            tournament_progress = new() { quantity = 6, for_claim = 4, progress = 3 },
            event_values = new()
            {
                value_of_rewards = 80, value_of_rewards_currencyID = 2, tournament_reset_price = 15, bonus_price = 60, need_to_buy_price = 5
            },
        };
    }

    static AccountUserLoginData Account => AccountUserLoginData.Instance;
    static TournamentBase Event => Account.Record.events_tournament;
    static bool IsRunning => GameEvents.Running is { eventID: TownEvent.Tournament };
    static bool IsEventActive => WhyNot is null;

    /// <summary>Nobody pays for what he can't play yet.</summary>
    static string? WhyNot => !IsRunning ? "tournament_closed" : Account.IsPlayerFinishedWithFC ? null : "finish_6_games";

    /// <summary>Rewards that wait for the player.</summary>
    public static int Claimable() => AccountUserLoginData.IfAny is null ? 0
        : GameVars.AllHeroes.Count(hero => Event.NextOf(hero) is not null) + new[] { false, true }.Count(isBonus => Event.Next(isBonus) is not null);

    static EventBoard.Entry Entry(TournamentRow row)
    {
        var prize = Event.hero_leaderboard_rewards.Find(reward => reward.from_placeI_in_the_league == row.position);
        return new(row.position, new(row.player_nickname, row.userID, row.league_points, FacePicture.Of(row.avatar)), prize?.rewardType ?? "", prize?.rewardValue ?? 0);
    }

    protected override void Refresh()
    {
        if (selected == Hero.undefined)
            selected = HeroShopPanel.Chosen;
        if (!IsShown(selected)) // last week's free one
            selected = Event.hero_rewards.Select(reward => (Hero)(reward.heroID - 1)).FirstOrDefault(PlayerHeroList.CanPlay);
        Event.UpdateTournamentHeroStatus(selected);
        clockTitle.Key = IsRunning ? "LeaderboardEnds" : "LeaderboardStarts";
        var left = GameEvents.Next(TownEvent.Tournament)?.SecondsLeft ?? TimeUtils.SecondsUntil(Event.TournamentNextTime);
        clock.Children = left > 0 ? [new Countdown(left, Refresh) { Back = null }] : [new Label("- : -") { Style = Theme.Number }];
        prize.Text = Localization.Number(Event.event_values.value_of_rewards);
        prizeCurrency.Sprite = Pictures.Find(UICoinHandler.PictureOf(UICoinHandler.GetCurrencyTypeByIndex(Event.event_values.value_of_rewards_currencyID)));
        SetupHeroes();
        Show();
    }

    /// <summary>Heroes whom the player may play at all, and last week's free ones who have something left for him.</summary>
    static bool IsShown(Hero hero) => PlayerHeroList.CanPlay(hero) || Event.NextOf(hero) is not null;

    /// <summary>What an entry costs stands below those who need one.</summary>
    void SetupHeroes()
    {
        heroes.Children = [.. Event.hero_progress.Select(entry => EnumUtils.ParseEnum<Hero>(entry.name)).Where(IsShown).Select(Card)];
        UpdateBattleButtonState();
        if (heroes.Children.FirstOrDefault(card => card.Name == $"{selected}") is { } chosen)
            heroScroll.Show(chosen);
    }

    Button Card(Hero hero)
    {
        var isIn = Event.CanPlay(hero);
        return new()
        {
            Name = $"{hero}", Size = new(88), Back = hero == selected ? Tones.Chosen : Tones.Frame, Clicked = () => OnHeroSelected(hero),
            Children =
            [
                new Image(Pictures.Find($"hero_{hero}")) { Dock = Dock.Fill, Margin = 4, Corner = 12, PassesPointer = true },
                new Row
                {
                    Dock = Dock.BottomCentre, Position = new(0, -5), Back = Theme.Pill with { Fill = Theme.Ground }, Padding = (4, 1, 8, 1), Gap = 3,
                    PassesPointer = true, IsActive = !isIn && IsEventActive,
                    Children =
                    [
                        new Image(Pictures.Find("hard")) { Size = new(18) },
                        new Label($"{Event.event_values.tournament_reset_price}") { Style = Theme.Number with { Size = 15 } }
                    ],
                },
                new Image(Icons.Check)
                {
                    Dock = Dock.TopRight, Position = new(3, 3), Size = new(26), Padding = 5, Back = new() { Fill = Tones.Ready, Corner = 13 },
                    PassesPointer = true, IsActive = isIn
                },
            ],
        };
    }

    /// <summary>Before the first hero: what each of them has to do here.</summary>
    Button Info()
    {
        var info = new Button { Name = "hero info", Icon = Icons.Info, Size = new(46, 78), Style = Theme.Quiet.ForIcon with { IconSize = 24 } };
        info.Clicked = () =>
        {
            balloon = balloon.OrNull() ?? Canvas!.Put(new MessageBallonController());
            balloon.ShowMessage(info, AngleDegrees.Down, Localization.Localize("tournament_hero_info_title"), Localization.Localize("tournament_hero_info_desc"), 12,
                messageType: MessageBallonController.MessageBalloonType.Full);
        };
        return info;
    }

    Button Arrow(string name, Sprite icon, int step) => new()
    {
        Name = name, Icon = icon, Size = new(44, 78), Style = Theme.Quiet.ForIcon with { IconSize = 22 }, Clicked = () => SelectHeroOffset(step)
    };

    /// <summary>After the last one comes the first.</summary>
    void SelectHeroOffset(int step)
    {
        var at = heroes.Children.ToList().FindIndex(card => card.Name == $"{selected}");
        if (at >= 0 && heroes.Children.Count > 1)
            OnHeroSelected(Enum.Parse<Hero>(heroes.Children[MathEx.Mod(at + step, heroes.Children.Count)].Name));
    }

    /// <summary>The first press on a hero chooses him, the next one buys him in.</summary>
    void OnHeroSelected(Hero hero)
    {
        if (hero == selected)
        {
            if (IsEventActive && !Event.CanPlay(hero))
                OnHeroBuy(hero);
            return;
        }
        selected = hero;
        if (QuickPlayBanner.CanChangeHero && PlayerHeroList.CanPlay(hero)) // else nobody could go to the arena
            PrefManager.SetTournamentSelectedHero(hero);
        SetupHeroes();
        Show();
    }

    void UpdateBattleButtonState()
    {
        var canPlay = IsEventActive && Event.CanPlay(selected);
        play.SetActive(canPlay || !IsEventActive);
        play.IsUsable = canPlay;
        enter.SetActive(IsEventActive && !canPlay);
        (enter.Price, enter.IsTooMuch) = (Event.event_values.tournament_reset_price, Event.event_values.tournament_reset_price > Account.hard);
        note.Values = [FakeCasualParams.Left];
        note.Key = WhyNot is { } reason ? reason : canPlay ? "tournament_goes_on" : Event.GetTournamentHero(selected) is { progress.need_to_buy: > 0 }
            ? "tournament_hero_lost" : "tournament_unlock_hero_title";
    }

    void Show()
    {
        var isRanking = tabs.Selected == 2;
        leaderboard.SetActive(isRanking);
        if (isRanking)
            leaderboard.RefreshLeaderBoard();
        var place = track.Below<TournamentGlobalRewards>().FirstOrDefault()?.Place;
        track.Children = tabs.Selected switch
        {
            0 => [new TournamentRewards(Event, selected, OnHeroRewardClaim, OnResetBuy)],
            1 => [GlobalRewards(place)],
            _ => [],
        };
    }

    /// <summary>All wins together, with a second row of rewards for those who buy it.</summary>
    Column GlobalRewards(System.Numerics.Vector2? place)
    {
        var (progress, rewards) = (Event.tournament_progress, Event.hero_tournament_rewards);
        var premium = new PriceButton("hard", Event.event_values.bonus_price)
        {
            Name = "premium", Size = new(140, 50), IsActive = progress.bonus < 1, IsUsable = IsEventActive,
            IsTooMuch = Event.event_values.bonus_price > Account.hard,
        };
        premium.Clicked = () => OnPremiumBuy(premium);
        return new()
        {
            Name = "global track", Dock = Dock.MiddleStrip, Gap = 12,
            Children =
            [
                new Row
                {
                    Gap = 12, Height = 50,
                    Children =
                    [
                        new Image(Pictures.Find("toy_trophy")) { Size = new(44) },
                        new GainBar(Math.Min(progress.quantity, rewards.free.Count), Math.Max(1, rewards.free.Count))
                        {
                            Grow = 1, Height = 24, Colour = Theme.Gold
                        },
                        premium.Explained("tournament_bonus_desc"),
                    ],
                },
                new TournamentGlobalRewards([.. rewards.free.Zip(rewards.bonus, (free, bonus) => (Track(free), Track(bonus)))], progress.quantity,
                    (progress.progress, progress.progress_bonus), progress.bonus > 0, OnGlobalRewardClaim) { Height = 392, Before = place },
            ],
        };

        static TrackReward Track(TournamentReward reward) => new(reward.Picture, reward.Amount);
    }

    // ---- a match for the tournament

    /// <summary>Only matches against others count.</summary>
    void OnPlayButtonClicked()
    {
        if (ClientNetworkManagerNew.Instance.OrNull() is not { lobbyCommunicator.connectedToLobby: true } client)
        {
            play.Refuse();
            Hints.Tell(play, "needs_others");
            return;
        }
        if (client is { SecondsOfBan: > 0, Duo.IsPlayerInFriendGameMode: false })
        {
            GuiOrganize.instance!.Play(GameModeType.competitive); // only says so, and the page stays
            return;
        }
        if (selected != HeroShopPanel.Chosen && !QuickPlayBanner.AllowsOtherHero(play))
            return;
        PrefManager.SetTournamentSelectedHero(selected);
        PrefManager.SetActionFlag(PrefManager.kIsTournamentSelected, true);
        SetEvent(TOURNAMENTPLAY);
        (GameVars.spectateMode, GameVars.gameMode) = (false, GameModeType.competitive);
        Close();
        GuiOrganize.instance!.Play(GameModeType.competitive);
        Account.isTournament = true;
    }

    // ---- what costs gems

    void OnHeroBuy(Hero hero) => Ask("tournament_unlock_hero", Event.event_values.tournament_reset_price, enter,
        new EnterTournament { heroID = $"{hero}" }, answer =>
        {
            if (Event.NextOf(hero) is not null) // with experience it may have brought a new level
                BoxOpenPanel.Open($"{answer.player_rewards}", CardsParamsCalculator.DeckType.heroDeck1, closed: () => LoginManager.Instance.OrNull()?.SoftLogin());
            Event.BuyHeroDataUpdate(hero);
            SetEvent(TOURNAMENTBUYHERO, $"{hero}");
        }, Event.GetTournamentHero(hero) is { progress.quantity: > 0 } ? null : "tournament_hero_info_desc"); // he has no prizes yet

    void OnResetBuy(PriceButton by)
    {
        var hero = selected;
        Ask("tournament_redeem", Event.event_values.need_to_buy_price, by, new BuyOffDefeat { heroID = $"{hero}" },
            _ => SetEvent(TOURNAMENTBUYLOSS, [$"{hero}", $"{Event.BuyLossHeroRewardsUpdate(hero)}"]));
    }

    void OnPremiumBuy(PriceButton by)
    {
        if (WhyNot is null)
            SetEvent(TOURNAMENTBUYBONUS, TOURNAMENTBUYBONUSSTART);
        Ask("tournament_bonus", Event.event_values.bonus_price, by, new BuyTournamentBonus(), _ =>
        {
            Event.BuyGlobalTournamentBonus();
            SetEvent(TOURNAMENTBUYBONUS, TOURNAMENTBUYBONUSCOMPLETE);
        });
    }

    /// <summary>Says what it is and what it costs, and then does it. Nobody is asked for what he doesn't have.</summary>
    /// <param name="about">The key of another text than the usual one.</param>
    void Ask<TAnswer>(string key, int price, Element by, IBuy<TAnswer> ask, Action<TAnswer> bought, string? about = null)
    {
        if (WhyNot is { } reason)
        {
            by.Refuse();
            Hints.Tell(by, reason, FakeCasualParams.Left);
            return;
        }
        if (price > Account.hard)
        {
            LackOfFunds.Tell(CurrencyType.hard, by);
            return;
        }
        question.SetTextYES($"{price}", Pictures.Find("hard"));
        question.SetTextNo(Localization.Localize("CANCEL"));
        question.Show(MessageBox.Type.Answer, Localization.Localize($"{key}_title"), Localization.Localize(about ?? $"{key}_desc"), yes =>
        {
            if (yes)
                Deal.Make(ask, price, by, answer =>
                {
                    bought(answer);
                    ShowAnew();
                });
        });
    }

    // ---- what is his

    void OnHeroRewardClaim(Button from)
    {
        var (hero, reward) = (selected, Event.NextOf(selected));
        if (reward is not null)
            Claim(reward, from, new ClaimHeroReward { heroID = $"{hero}", rewardID = reward.Step }, TOURNAMENTHEROCLAIM,
                () => Event.ClaimTournamentHeroRewardUpdate(hero));
    }

    void OnGlobalRewardClaim(bool isBonus, Button from)
    {
        if (Event.Next(isBonus) is { } reward)
            Claim(reward, from, new ClaimTournamentReward { rewardID = reward.Step, bonusReward = isBonus ? 1 : 0 },
                isBonus ? TOURNAMENTCLAIMBONUS : TOURNAMENTCLAIMFREE, () => Event.ClaimTournamentGlobalRewardUpdate(isBonus));
    }

    void Claim(TournamentReward reward, Button from, IAsk<ClaimedReward> ask, string told, Action claimed) =>
        Deal.Make(ask, 0, CurrencyType.soft, from, answer =>
        {
            claimed();
            SetEvent(told, $"{reward.Step}");
            SoundManager.PlaySound(SoundType.GLOBAL_CURRENCY_CLAIM);
            switch (reward.Kind)
            {
                case UICoinHandler.RewardType.deck:
                    BoxOpenPanel.Open($"{answer.player_rewards}", reward.Deck);
                    break;
                case UICoinHandler.RewardType.xp:
                    LoginManager.Instance.OrNull()?.SoftLogin(); // the level may have risen
                    break;
                default:
                    if (this != null && from != null)
                        Money.Take(from, reward.qty, reward.Currency);
                    break;
            }
            ShowAnew();
        });

    void ShowAnew()
    {
        if (this != null && IsActive)
            Refresh();
    }
}
