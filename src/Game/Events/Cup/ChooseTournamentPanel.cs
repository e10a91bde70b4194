using Ruckus.Engine;
using static Ruckus.Game.LobbyTournaments;

namespace Ruckus.Game;

/// <summary>Cups that the lobby holds at fixed hours: what they bring, and who would like to play puts himself on the list.</summary>
public sealed class ChooseTournamentPanel : HubPage
{
    static readonly string[] results = ["first", "second", "third", "fourth"];

    readonly Row packages;
    readonly Element clock;
    readonly Label clockTitle;
    readonly Button tree;

    public ChooseTournamentPanel() : base("cup", Quarter.Contests)
    {
        Body.Children =
        [
            new Row
            {
                Dock = Dock.Centre, Gap = 30, Align = Align.Centre,
                Children =
                [
                    new Row { Gap = 20 }.As(out packages),
                    new Column
                    {
                        Width = 520, Gap = 12,
                        Children =
                        [
                            new Label { Key = "cup_about", Style = Theme.Body with { Size = 20 } }, .. Prizes(),
                            new Row
                            {
                                Gap = 10, Height = 40, Children =
                                [
                                    new Label { Style = Theme.Heading with { Size = 20 } }.As(out clockTitle), new Element().As(out clock)
                                ],
                            },
                            new Button
                            {
                                Name = "tree", Key = "cup_tree", MinSize = new(240, 56), Style = Theme.Cool, OwnAlign = Align.Start,
                                Clicked = OpenTree
                            }.As(out tree),
                        ],
                    },
                ],
            },
        ];
        WhileSeen(() => Mode?.Changed += Refresh, () => Mode?.Changed -= Refresh);
    }

    [Page("Cups")] static ChooseTournamentPanel Example() => Opened(new ChooseTournamentPanel());

    static Json Economy => Json.Parse(Resources.Text("economy") ?? "{}");
    static TournamentMode? Mode => TournamentMode.instance.OrNull();
    static DateTime Now => TimeUtils.GetCurrentCET();
    static bool IsOpen => hours.Contains(Now.Hour) && Now.Minute < minutes;

    /// <summary>Whoever looks after the game may apply at any time.</summary>
    static bool CanJoin => !IsBeginner && (IsOpen || AccountUserLoginData.IfAny is { role: "admin" });

    /// <summary>The first matches come before any cup.</summary>
    static bool IsBeginner => AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: false };

    /// <summary>The hours by the player's own clock.</summary>
    static object?[] OwnHours => [.. hours.Select(hour => TimeUtils.ToOwn(Now.Date.AddHours(hour)).ToString("t", Culture.Device))];

    /// <summary>Until the list closes, or opens again.</summary>
    internal static double SecondsLeft => IsOpen ? (Now.Date.AddHours(Now.Hour).AddMinutes(minutes) - Now).TotalSeconds
        : hours.Select(hour => (Now.Date.AddHours(hour) - Now).TotalSeconds).Append((Now.Date.AddDays(1).AddHours(hours[0]) - Now).TotalSeconds).First(left => left > 0);

    /// <summary>From the winners down.</summary>
    static IEnumerable<Element> Prizes() => Economy["bracket_soft"].Reverse().Select((soft, place) => new Row
    {
        Height = 46, Padding = (14, 0), Gap = 12, Back = Theme.DarkCard,
        Children =
        [
            new Label
            {
                Key = $"cup_{results[place]}", Grow = 1, Height = 26, Fits = true, Overflow = Overflow.Run,
                Style = Theme.Body with { Weight = Weight.Black }
            },
            new Image(Pictures.Find("soft")) { Size = new(30) }, new Label($"{soft.Int}") { Width = 60, Style = Theme.Number },
        ],
    });

    protected override void Refresh()
    {
        var (mode, hasApplied) = (Mode, Mode is { HasApplied: true });
        packages.Children = [.. Economy["brackets"].Select(package => ShowPackage(package, hasApplied))];
        clockTitle.Key = hasApplied ? "cup_calls" : IsBeginner ? "cup_beginner" : IsOpen ? "cup_closes" : "cup_opens";
        clockTitle.Values = IsBeginner ? [FakeCasualParams.NUMBER_OF_FORCED_CASUAL] : null;
        clock.Children = IsBeginner && !hasApplied ? [] : [new Countdown(hasApplied ? mode!.SecondsLeft : SecondsLeft, hasApplied ? null : Refresh)];
        tree.SetActive(mode is { Schedule.Length: > 0 });
    }

    OfferTile ShowPackage(Json package, bool hasApplied)
    {
        var (league, decks) = (package["unlockLevel"].Int, package["prizeDecks"].Int);
        var isLocked = (AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1 < league;
        var button = new Button
        {
            Name = hasApplied ? "withdraw" : "join", Key = hasApplied ? "cup_withdraw" : "cup_join", Height = 56,
            IsUsable = !isLocked && (hasApplied || CanJoin),
            Style = hasApplied ? Theme.Quiet : Theme.Positive, Clicked = hasApplied ? Withdraw : JoinTournament,
        };
        if (isLocked)
            button.Explained("cup_unlocks", league);
        else if (!hasApplied && !CanJoin)
            button.Explained(IsBeginner ? "cup_beginner" : "cup_locked", IsBeginner ? [FakeCasualParams.NUMBER_OF_FORCED_CASUAL] : OwnHours);
        return new("toy_league_12", $"{package["tournamentID"].Text}Title", 0x4A6BD8, button, new Row
        {
            Dock = Dock.TopRight, Position = new(-16, -16), Gap = 5, Back = Theme.Pill, Padding = (6, 3, 10, 3), PassesPointer = true,
            Children =
            [
                new Image(Pictures.Find(UICoinHandler.PictureOf(CardsParamsCalculator.DeckType.tournamentDeck1))) { Size = new(34) },
                new Label($"{decks}") { Style = Theme.Number }
            ],
        }, new Image(Icons.Lock)
        {
            Dock = Dock.TopLeft, Position = new(18, -18), Size = new(34), IsActive = isLocked, PassesPointer = true
        }, new Label
        {
            Key = isLocked ? "cup_unlocks" : "cup_fee", Values = [isLocked ? league : package["enteryFee"].Int], Dock = Dock.BottomCentre, Position = new(0, 112),
            Padding = (12, 3), Back = Theme.Pill, PassesPointer = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 }
        }) { Width = 300, Height = 340, Alpha = isLocked ? 0.7f : 1 };
    }

    void JoinTournament()
    {
        Log.Info($"Role: {GameVars.role}");
        if (Mode is null || ClientNetworkManagerNew.Instance.OrNull() is not { lobbyCommunicator.connectedToLobby: true })
            Hints.Tell(packages, "needs_others");
        else
            Mode.SendTournamentRequest();
    }

    /// <summary>He may have waited for hours.</summary>
    internal static void Withdraw() => MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("cup"), Localization.Localize("cup_withdraw_about"), yes =>
    {
        if (yes)
            Mode?.CancelTournamentRequest();
    });

    static void OpenTree()
    {
        var schedule = Mode?.Schedule ?? "";
        GuiOrganize.Open<TournamentScheldulePanel>()?.SetPlayers(schedule);
    }
}
