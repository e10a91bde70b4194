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
    static readonly Surface plate = new()
    {
        Fill = 0x5C8CE0, FillBelow = 0x4A3FA0, Corner = 24, Edge = 0xA8C8FF, EdgeWidth = 3, Lip = 0x241F5A, LipHeight = 6, Shadow = 12, ShadowDrop = 5,
    };

    readonly Label clockTitle, prize, note;
    readonly Element clock, track;
    readonly Image figure, prizeCurrency;
    readonly Row heroes;
    readonly Scroll heroScroll;
    readonly Tabs tabs;
    readonly Button play;
    readonly PriceButton enter;
    readonly MessageBoxRich question;
    readonly EventBoard leaderboard;
    Hero selected = Hero.undefined;

    public TournamentPanel() : base("eventbanner_7_title", Quarter.Contests)
    {
        leaderboard = new(APIServices.tournamentGetLeaderboard, "league_points", (_, place) => PrizeOf(place)) { Dock = Dock.Fill };
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Gap = 20, Align = Align.Stretch,
                Children =
                [
                    new Column
                    {
                        Width = 262, MaxSize = new(262, 600), Gap = 8, Padding = (18, 14, 18, 18), Back = plate,
                        Children =
                        [
                            new Row
                            {
                                Gap = 8, Along = Align.Centre, Height = 30,
                                Children = [new Label { Style = Theme.Body with { Size = 16 } }.As(out clockTitle), new Element().As(out clock)],
                            },
                            new Element
                            {
                                Grow = 1, Margin = (-16, 0), Clips = true,
                                Children =
                                [
                                    new Rays
                                    {
                                        Size = new(420), Colour = Colour.White.With(0.35f)
                                    }, new Image { Dock = Dock.Fill, Margin = 4, PassesPointer = true }.As(out figure),
                                ],
                            },
                            new Column
                            {
                                Gap = 0, Align = Align.Centre,
                                Children =
                                [
                                    new Label
                                    {
                                        Key = "prize_pool", Width = 226, Height = 22, Align = Align.Centre, Fits = true,
                                        Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 }
                                    },
                                    new Row
                                    {
                                        Gap = 6,
                                        Children =
                                        [
                                            new Image { Size = new(30) }.As(out prizeCurrency),
                                            new Label { Style = Theme.Number with { Size = 26 } }.As(out prize)
                                        ]
                                    },
                                ],
                            },
                            new Label
                            {
                                Height = 40, Align = Align.Centre, Fits = true, Style = Theme.Body with { Size = 15, Weight = Weight.Black }
                            }.As(out note),
                            new Button
                            {
                                Name = "play", Key = "battle", Height = 66, Style = Theme.Key with { Text = Theme.Key.Text with { Size = 28 } },
                                Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = OnPlayButtonClicked,
                            }.As(out play),
                            new PriceButton("hard", 0) { Name = "enter", Height = 66, Clicked = () => OnHeroBuy(selected) }.As(out enter),
                        ],
                    },
                    new Column
                    {
                        Grow = 1, Gap = 14,
                        Children =
                        [
                            new Row
                            {
                                Gap = 8,
                                Children =
                                [
                                    Arrow("previous hero", Icons.Left, -1),
                                    new Scroll
                                    {
                                        Name = "hero row", IsVertical = false, IsHorizontal = true, HasBar = false, Grow = 1, Height = 98,
                                        Content = new Row { Gap = 10, Padding = (2, 4) }.As(out heroes),
                                    }.As(out heroScroll),
                                    Arrow("next hero", Icons.Right, 1),
                                ],
                            },
                            new Tabs { HasKeys = true, Options = ["one_hero", "all_wins", "ranking"], Height = 54, Changed = _ => Show() }.As(out tabs),
                            new Element { Grow = 1, Children = [new Element { Dock = Dock.Fill }.As(out track), leaderboard] },
                        ],
                    },
                ],
            },
        ];
        question = Put(new MessageBoxRich());
        Add<Listener>();
    }

    [Page("Tournament")]
    static TournamentPanel Example()
    {
        Account.offlineMode = true;
        Account.finishedGames = FakeCasualParams.NUMBER_OF_FORCED_CASUAL;
        Account.Record.events_tournament = Sample();
        Account.Record.events = Json.Parse("""{"eventsList":[{"eventID":7,"start_date":"2020-01-06 00:00:00","end_date":"END"}]}"""
            .Replace("END", $"{TimeUtils.GetCurrentCET().AddDays(2.5):yyyy-MM-dd HH:mm:ss}"));
        var page = new TournamentPanel();
        page.leaderboard.Take("{}");
        return Opened(page);
    }

    static TournamentBase Sample()
    {
        static TournamentReward Reward(int step, int currency, int count) => new()
        {
            from_placeI_in_the_league = step, rewardType = "money", currencyID = currency, qty = count
        };
        return new()
        {
            hero_rewards = [.. GameVars.AllHeroes.SelectMany(hero => Enumerable.Range(1, 5).Select(step =>
            {
                var reward = Reward(step, step, step * 10);
                reward.heroID = (int)hero + 1;
                return reward;
            }))],
            hero_progress = [.. GameVars.AllHeroes.Select((hero, number) => new TournamentHeroProgressBase
            {
                name = $"{hero}", owned_for_tournament = number < 4 ? 1 : 0, rewardStates = [1, 0, 2, 0, 0],
                progress = new() { quantity = 3, for_claim = 2, need_to_buy = number < 3 ? 1 : 0 },
            })],
            hero_tournament_rewards = new()
            {
                free =
                [
                    .. Enumerable.Range(1, 20).Select(step => Reward(step, 1, 40))
                ], bonus = [.. Enumerable.Range(1, 20).Select(step => Reward(step, 2, 4))],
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
    static bool IsRunning => GameEvents.Running is { eventID: GameEvents.tournament };
    static bool IsEventActive => WhyNot is null;

    /// <summary>Nobody pays for what he can't play yet.</summary>
    static string? WhyNot => !IsRunning ? "tournament_closed" : Account.IsPlayerFinishedWithFC ? null : "finish_6_games";

    /// <summary>Rewards that wait for the player.</summary>
    public static int Claimable() => AccountUserLoginData.IfAny is null ? 0
        : GameVars.AllHeroes.Count(hero => Event.NextOf(hero) is not null) + new[] { false, true }.Count(isBonus => Event.Next(isBonus) is not null);

    static (string, int) PrizeOf(int place) =>
        Event.hero_leaderboard_rewards.Find(reward => reward.from_placeI_in_the_league == place) is { } reward ? (reward.rewardType, reward.rewardValue)
            : ("", 0);

    protected override void Refresh()
    {
        if (selected == Hero.undefined)
        {
            selected = EnumUtils.ParseEnum<Hero>(PrefManager.GetTournamentSelectedHero());
            if (selected == Hero.undefined && Event.hero_rewards is [var first, ..])
                selected = (Hero)(first.heroID - 1);
        }
        Event.UpdateTournamentHeroStatus(selected);
        clockTitle.Key = IsRunning ? "LeaderboardEnds" : "LeaderboardStarts";
        var left = GameEvents.Next(GameEvents.tournament)?.SecondsLeft ?? (Event.TournamentNextTime - TimeUtils.GetCurrentCET()).TotalSeconds;
        clock.Children = left > 0 ? [new Countdown(left, Refresh)] : [new Label("- : -") { Style = Theme.Number }];
        prize.Text = $"{Event.event_values.value_of_rewards}";
        prizeCurrency.Sprite = Pictures.Find(UICoinHandler.PictureOf(UICoinHandler.GetCurrencyTypeByIndex(Event.event_values.value_of_rewards_currencyID)));
        SetupHeroes();
        Show();
    }

    /// <summary>Heroes whom the player may play at all. What an entry costs stands below those who need one.</summary>
    void SetupHeroes()
    {
        heroes.Children = [.. Event.hero_progress.Select(entry => EnumUtils.ParseEnum<Hero>(entry.name)).Where(PlayerHeroList.CanPlay).Select(Card)];
        UpdateBattleButtonState();
        if (heroes.Children.FirstOrDefault(card => card.Name == $"{selected}") is { } chosen)
            heroScroll.Show(chosen);

        Button Card(Hero hero)
        {
            var needsToBuy = !Event.CanPlay(hero);
            return new()
            {
                Name = $"{hero}", Size = new(86), Back = hero == selected ? Tones.Chosen : Tones.Frame, Clicked = () => OnHeroSelected(hero),
                Children =
                [
                    new Image(Pictures.Find($"hero_{hero}")) { Dock = Dock.Fill, Margin = 4, Corner = 12, IsGrey = needsToBuy, PassesPointer = true },
                    new Row
                    {
                        Dock = Dock.BottomCentre, Position = new(0, -3), Back = Theme.Pill with { Fill = Theme.Ground }, Padding = (4, 1, 8, 1), Gap = 3,
                        PassesPointer = true, IsActive = needsToBuy && IsEventActive,
                        Children =
                        [
                            new Image(Pictures.Find("hard")) { Size = new(18) },
                            new Label($"{Event.event_values.tournament_reset_price}") { Style = Theme.Number with { Size = 15 } }
                        ],
                    },
                ],
            };
        }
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
        if (GuiOrganize.instance.OrNull() is not { MainMenu.QuickPlayBanner.CanChangeHero: false })
            PrefManager.SetTournamentSelectedHero(hero);
        SetupHeroes();
        Show();
        figure.PopIn();
    }

    void UpdateBattleButtonState()
    {
        figure.Sprite = Pictures.Find($"toy_{selected}_skin_0");
        var canPlay = IsEventActive && Event.CanPlay(selected);
        play.SetActive(canPlay || !IsEventActive);
        play.IsUsable = canPlay;
        enter.SetActive(IsEventActive && !canPlay);
        enter.Price = Event.event_values.tournament_reset_price;
        note.Values = [FakeCasualParams.NUMBER_OF_FORCED_CASUAL];
        note.Key = WhyNot is { } reason ? reason : canPlay ? "tournament_goes_on" : Event.GetTournamentHero(selected) is { progress.need_to_buy: > 0 }
            ? "tournament_hero_lost" : "tournament_unlock_hero_title";
    }

    void Show()
    {
        var isRanking = tabs.Selected == 2;
        leaderboard.SetActive(isRanking);
        if (isRanking)
            leaderboard.RefreshLeaderBoard();
        track.Children = tabs.Selected switch
        {
            0 => [new TournamentRewards(Event, selected, OnHeroRewardClaim, OnResetBuy)],
            1 => [GlobalRewards()],
            _ => [],
        };
    }

    /// <summary>All wins together, with a second row of rewards for those who buy it.</summary>
    Column GlobalRewards()
    {
        var (progress, rewards) = (Event.tournament_progress, Event.hero_tournament_rewards);
        var premium = new PriceButton("hard", Event.event_values.bonus_price)
        {
            Name = "premium", Size = new(140, 50), IsActive = progress.bonus < 1, IsUsable = IsEventActive,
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
                new RewardTrack([.. rewards.free.Zip(rewards.bonus, (free, bonus) => (Track(free), Track(bonus)))], progress.quantity,
                    (progress.progress, progress.progress_bonus), progress.bonus > 0, OnGlobalRewardClaim) { Height = 366 },
            ],
        };

        static TrackReward Track(TournamentReward reward) => new(reward.Picture, reward.Amount);
    }

    // ---- a match for the tournament

    /// <summary>Only matches against others count.</summary>
    void OnPlayButtonClicked()
    {
        if (ClientNetworkManagerNew.Instance.OrNull() is not { lobbyCommunicator.connectedToLobby: true })
        {
            play.Refuse();
            Hints.Tell(play, "needs_others");
            return;
        }
        PrefManager.SetTournamentSelectedHero(selected);
        PrefManager.SetActionFlag(PrefManager.kIsTournamentSelected, true);
        SetEvent(TOURNAMENTPLAY);
        (GameVars.spectateMode, GameVars.gameMode) = (false, GameModeType.competitive);
        Close();
        GuiOrganize.instance!.Play(GameModeType.competitive);
        Account.isTournament = true;
    }

    // ---- what costs gems

    void OnHeroBuy(Hero hero) => Ask("tournament_unlock_hero", Event.event_values.tournament_reset_price, enter, APIServices.tournamentBuyHero,
        new() { [APIServices.kTournamentBuyHeroID] = hero }, () =>
        {
            Event.BuyHeroDataUpdate(hero);
            SetEvent(TOURNAMENTBUYHERO, $"{hero}");
        });

    void OnResetBuy(PriceButton by)
    {
        var hero = selected;
        Ask("tournament_redeem", Event.event_values.need_to_buy_price, by, APIServices.tournamentBuyDefeat,
            new() { [APIServices.kTournamentBuyHeroID] = hero }, () => SetEvent(TOURNAMENTBUYLOSS, [$"{hero}", $"{Event.BuyLossHeroRewardsUpdate(hero)}"]));
    }

    void OnPremiumBuy(PriceButton by)
    {
        SetEvent(TOURNAMENTBUYBONUS, TOURNAMENTBUYBONUSSTART);
        Ask("tournament_bonus", Event.event_values.bonus_price, by, APIServices.tournamentBuyBonus, [], () =>
        {
            Event.BuyGlobalTournamentBonus();
            SetEvent(TOURNAMENTBUYBONUS, TOURNAMENTBUYBONUSCOMPLETE);
        });
    }

    /// <summary>Says what it is and what it costs, and then does it.</summary>
    void Ask(string key, int price, Element by, string request, Dictionary<string, object?> fields, Action bought)
    {
        if (WhyNot is { } reason)
        {
            by.Refuse();
            Hints.Tell(by, reason, FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
            return;
        }
        question.SetTextYES($"{price}", Pictures.Find("hard"));
        question.SetTextNo(Localization.Localize("CANCEL"));
        question.Show(MessageBox.Type.Answer, Localization.Localize($"{key}_title"), Localization.Localize($"{key}_desc"), yes =>
        {
            if (yes)
                Deal.Make(request, fields, price, CurrencyType.hard, by, _ =>
                {
                    bought();
                    ShowAnew();
                });
        });
    }

    // ---- what is his

    void OnHeroRewardClaim(Button from)
    {
        var (hero, reward) = (selected, Event.NextOf(selected));
        if (reward is not null)
            Claim(reward, from, APIServices.tournamentClaimHeroReward,
                new() { [APIServices.kTournamentBuyHeroID] = hero, [APIServices.kTournamentClaimRewardID] = reward.Step }, TOURNAMENTHEROCLAIM,
                () => Event.ClaimTournamentHeroRewardUpdate(hero));
    }

    void OnGlobalRewardClaim(bool isBonus, Button from)
    {
        if (Event.Next(isBonus) is { } reward)
            Claim(reward, from, APIServices.tournamentClaimTournamentReward,
                new() { [APIServices.kTournamentClaimRewardID] = reward.Step, [APIServices.kBonusRewardID] = isBonus ? 1 : 0 },
                isBonus ? TOURNAMENTCLAIMBONUS : TOURNAMENTCLAIMFREE, () => Event.ClaimTournamentGlobalRewardUpdate(isBonus));
    }

    /// <summary>Claims a reward. The answer tells no purse, so the reward is booked here.</summary>
    void Claim(TournamentReward reward, Button from, string request, Dictionary<string, object?> fields, string told, Action claimed) =>
        Deal.Make(request, fields, 0, CurrencyType.soft, from, answer =>
        {
            claimed();
            SetEvent(told, $"{reward.Step}");
            SoundManager.PlaySound(SoundType.GLOBAL_CURRENCY_CLAIM);
            switch (reward.Kind)
            {
                case UICoinHandler.RewardType.deck:
                    BoxOpenPanel.Open(Json.Parse(answer)["player_rewards"].ToString(), reward.Deck, isBooked: false);
                    break;
                case UICoinHandler.RewardType.xp:
                    LoginManager.Instance.OrNull()?.SoftLogin(); // the level may have risen
                    break;
                default:
                    Account.AddCurrencyType(reward.qty, reward.Currency);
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

    sealed class Listener : ElementComponent
    {
        protected override void Enabled() => Account.OnLoginDataRefreshed += ((TournamentPanel)Element).Refresh;
        protected override void Disabled() => Account.OnLoginDataRefreshed -= ((TournamentPanel)Element).Refresh;
    }
}
