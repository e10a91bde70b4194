using Ruckus.Engine;
using static Ruckus.Game.LobbyTournaments;

namespace Ruckus.Game;

/// <summary>Cups that the lobby holds at fixed hours: what they bring, and who would like to play puts himself on the list.</summary>
public sealed class ChooseTournamentPanel : HubPage
{
    static readonly string[] results = ["first", "second", "third", "fourth"];
    static readonly Colour[] metals = [0xF2B63C, 0xA9B6CE, 0xC98358, 0x7A68D0];

    /// <summary>The picture of the cup, in the middle of the page.</summary>
    const float wide = 300;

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
                Dock = Dock.Centre, Gap = HubCanvas.IsNarrow ? 16 : 50, Align = Align.End,
                Children =
                [
                    new Row { Gap = 20 }.As(out packages),
                    new Column
                    {
                        Width = 560, Gap = 16,
                        Children =
                        [
                            new Label { Key = "cup_about", Style = Theme.Body with { Size = 20 } },
                            new Row { Gap = 4, Align = Align.End, Children = [.. Prizes()] },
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

    static Json Economy => AccountUserLoginData.IfAny?.cup is { IsMissing: false } told ? told : Json.Parse(Resources.Text("economy") ?? "{}");
    static TournamentMode? Mode => TournamentMode.instance.OrNull();
    static DateTime Now => TimeUtils.GetCurrentCET();
    static bool IsOpen => hours.Contains(Now.Hour) && Now.Minute < minutes;

    /// <summary>Whoever looks after the game may apply at any time.</summary>
    static bool CanJoin => !IsBeginner && (IsOpen || AccountUserLoginData.IfAny is { role: "admin" });

    /// <summary>The first matches come before any cup.</summary>
    static bool IsBeginner => AccountUserLoginData.IfAny is { offlineMode: false, IsPlayerFinishedWithFC: false };

    /// <summary>The hours in the player's own zone.</summary>
    static object?[] OwnHours => [.. hours.Select(hour => TimeUtils.InOwnZone(Now.Date.AddHours(hour)).ToString("t", Culture.Device))];

    /// <summary>Until the list closes, or opens again.</summary>
    internal static double SecondsLeft => IsOpen ? (Now.Date.AddHours(Now.Hour).AddMinutes(minutes) - Now).TotalSeconds
        : hours.Select(hour => (Now.Date.AddHours(hour) - Now).TotalSeconds).Append((Now.Date.AddDays(1).AddHours(hours[0]) - Now).TotalSeconds).First(left => left > 0);

    /// <summary>Steps, from the winners down.</summary>
    static IEnumerable<Element> Prizes() => Economy["bracket_soft"].Reverse().Select((soft, place) => new Element
    {
        Grow = 1, Height = 220 - 34 * place,
        Back = new() { Fill = metals[place].Lighter(0.1f), FillBelow = metals[place].Darker(0.3f), Corner = 12, RoundBottom = false },
        Children =
        [
            new Element { Dock = Dock.TopStrip, Height = 14, Back = new() { Fill = metals[place].Lighter(0.5f), Corner = 12 } },
            new Column
            {
                Dock = Dock.TopStrip, Margin = (8, 20, 8, 0), Gap = 4, Align = Align.Centre, Children =
                [
                    new Label
                    {
                        Key = $"cup_{results[place]}", OwnAlign = Align.Stretch, Height = 42, Align = Align.Centre, Fits = true,
                        Style = Theme.Body with { Weight = Weight.Black, Outline = 0.1f, LineHeight = 1.05f }
                    },
                    new Row
                    {
                        Gap = 5, Children = [new Image(Pictures.Find("soft")) { Size = new(32) }, new Label(Localization.Number(soft.Int)) { Overflow = Overflow.Run, Style = Theme.Number with { Size = 24 } }]
                    },
                ],
            },
        ],
    });

    protected override void Refresh()
    {
        var (mode, hasApplied) = (Mode, Mode is { HasApplied: true });
        packages.Children = [.. Economy["brackets"].Select(package => ShowPackage(package, hasApplied))];
        var isCalled = hasApplied && !mode!.IsListed;
        clockTitle.Key = isCalled ? "cup_preparing" : hasApplied ? "cup_calls" : IsBeginner ? "cup_beginner" : IsOpen ? "cup_closes" : "cup_opens";
        clockTitle.Values = IsBeginner ? [FakeCasualParams.NUMBER_OF_FORCED_CASUAL] : null;
        clock.Children = isCalled || IsBeginner && !hasApplied ? [] : [new Countdown(hasApplied ? mode!.SecondsLeft : SecondsLeft, Refresh)];
        tree.SetActive(mode is { Schedule.Length: > 0 });
    }

    Column ShowPackage(Json package, bool hasApplied)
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
        var fee = package["enteryFee"].Int;
        button.Style = button.Style with { Text = button.Style.Text with { Size = 27 } };
        button.Height = 68;
        return new()
        {
            Width = wide, Gap = 10, Align = Align.Stretch, Alpha = isLocked ? 0.7f : 1, Children =
            [
                new Element
                {
                    Height = wide + 10, Children =
                    [
                        new Rays { Size = new(1.5f * wide), Colour = new Colour(1, 0.88f, 0.6f, 0.5f) },
                        new Image(Pictures.Find("glow")) { Dock = Dock.BottomCentre, Position = new(0, -14), Size = new(wide, 60), KeepsShape = false, Tint = Colour.Black.With(0.5f) },
                        new Image(Pictures.Find("left_league_12")) { Dock = Dock.BottomCentre, Size = new(wide) },
                        new Row
                        {
                            Dock = Dock.TopRight, Gap = 5, Back = Theme.Pill, Padding = (6, 3, 10, 3), Children =
                            [
                                new Image(Pictures.Find(UICoinHandler.PictureOf(CardsParamsCalculator.DeckType.tournamentDeck1))) { Size = new(44) },
                                new Label($"{decks}") { Style = Theme.Number with { Size = 24 } }
                            ],
                        },
                        new Image(Icons.Lock) { Dock = Dock.TopLeft, Size = new(44), IsActive = isLocked },
                    ],
                },
                new Label
                {
                    Key = $"{package["tournamentID"].Text}Title", Height = 40, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                    Style = Theme.Title with { Size = 30, Colour = 0xFFD36E }
                },
                new Label
                {
                    Key = isLocked ? "cup_unlocks" : "cup_fee", Values = [isLocked ? league : fee], IsActive = isLocked || fee > 0, Align = Align.Centre, Style = Theme.Body
                },
                button,
            ],
        };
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
