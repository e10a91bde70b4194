/*
 * Shows a found match and gathers the answers until it begins, is declined or runs out of time.
 * ShowAcceptPanel builds a place for each player and starts Answers, which runs the countdown and
 * one routine for each bot. The player's yes and those of the bots take the same path:
 * RefreshPlayerStatus counts, then CheckForBOTsInCasual compares the count with the list and calls
 * Complete. Declining or running out of time leads to Close instead. SetConnectingToRoom is called
 * from outside and replaces clock and buttons by a spinner.
 */
using System.Numerics;
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>
/// A match is found: ten places in two columns, and so many seconds to say yes. The bots of a new player's first matches
/// answer one after the other, as people would; when all ten have said yes, the match begins.
/// </summary>
public sealed class MatchMeAcceptPanel : BasePanel
{
    /// <summary>Seconds; a bot never takes that long.</summary>
    const int MaxWaitTimeForBotAccept = 10;

    /// <summary>Seconds: to read one's own answer, and for the way into the room.</summary>
    const float toRead = 0.8f, toConnect = 10;

    const float wide = 300, slides = 0.32f;
    static readonly Vector2 way = new(254, 92);

    /// <summary>
    /// The panel built last; isOpen asks only this one.
    /// </summary>
    static MatchMeAcceptPanel? latest;

    /// <summary>
    /// Team A, the odd numbers, stands on the right, and team B, the even ones, on the left.
    /// </summary>
    readonly Column playerContanerTeamA, playerContanerTeamB;
    readonly Label waitingForPlayers;
    readonly ClockPlate timer;
    readonly Button acceptButton, declineButton;
    readonly Row spiralParrent;
    readonly List<MatchMePlayerIndicator> playerIndicatorList = [];
    /// <summary>
    /// Bots that haven't answered yet. Begin fills it, and each bot's routine takes one out.
    /// </summary>
    readonly List<LobbyPlayerInfo> botsList = [];
    readonly Answers answers;
    LobbyPlayerInfo[] lobbyHumanPlayersInfo = [];
    /// <summary>
    /// The first counts places of the first team that nobody in the list fills, the second the
    /// yeses from the list. Only their sum is shown, but only the second decides when the match
    /// begins.
    /// </summary>
    int teamABots, playerAccepted;

    public MatchMeAcceptPanel() : base("match found")
    {
        Dock = Dock.Fill;
        // Stays hidden until ShowAcceptPanel has filled it.
        IsActive = false;
        latest = this;
        Children =
        [
            // Players without a number yet stand with the second team, the player's own one.
            Team(Dock.Left, new(20, 20), "own_team", InGameUtils.GetTeamColorForSide(isLeft: true)).As(out playerContanerTeamB),
            Team(Dock.Right, new(-20, 20), "other_team", InGameUtils.GetTeamColorForSide(isLeft: false)).As(out playerContanerTeamA),
            new ClockPlate().As(out timer),
            new Label
            {
                Key = "found_title", Dock = Dock.TopCentre, Position = new(0, -96), Width = 520, Height = 52, Align = Align.Centre, Fits = true,
                Overflow = Overflow.Run, Style = Theme.Title with { Size = 40, Colour = 0xFFD36E }
            },
            new Label
            {
                Dock = Dock.BottomCentre, Position = new(0, 36), Height = 48, Padding = (20, 8), Back = Theme.Plate,
                Style = Theme.Body with { Size = 22, Weight = Weight.Black }
            }.As(out waitingForPlayers),
            new Button
            {
                Name = "decline", Key = "decline", Dock = Dock.BottomRight, Position = new(-16, 22 + way.Y), Size = new(way.X, 46),
                Style = Theme.Quiet, Clicked = DeclineInvite
            }.As(out declineButton),
            new Button
            {
                Name = "accept", IsWeighty = true, Dock = Dock.BottomRight, Position = new(-16, 14), Size = way,
                Sound = SoundType.TEAM_BATTLE_CLICK_READY, Clicked = AcceptInvite,
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 34 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
            }.As(out acceptButton),
            new Row
            {
                Dock = Dock.BottomRight, Position = new(-16, 14), Height = way.Y, Padding = (20, 0), Gap = 14, Back = Theme.Plate, IsActive = false,
                Children = [new Spinner { Size = new(48) }, new Label { Key = "connecting_to_game_lable", Overflow = Overflow.Run, Style = Theme.Heading }],
            }.As(out spiralParrent),
        ];
        declineButton.Add<PressedByEscape>();
        answers = Add(new Answers());
    }

    public static bool isOpen => latest.OrNull() is { IsActive: true };

    /// <summary>All ten have said yes.</summary>
    public Action<LobbyPlayerInfo[]>? Complete { get; set; }

    [Page]
    static MatchMeAcceptPanel Example()
    {
        var panel = new MatchMeAcceptPanel();
        string[] names = ["Pia_22", "Old Oak", "Zed the Bold", "Milica", "Jean-Luc le Grand", "Rumpel", "Captain Crumb", "xX_Sonya_Xx", "Bo", "Anna-Lena K."];
        // Whole division puts 0 to 4 into team 0, on the left, and 5 to 9 into team 1, on the
        // right. Only number 0 isn't a bot.
        panel.ShowAcceptPanel([.. names.Select((name, number) => new LobbyPlayerInfo { heroName = name, playerID = -number,
            teamID = number / 5, isBot = number > 0, avatar_id = $"face_{(GameVars.TypeOfHero)number}", country = "DE" })], 30, 5);
        return panel;
    }

    [Page("Match found and on the way")]
    static MatchMeAcceptPanel OnTheWay()
    {
        var panel = Example();
        panel.SetConnectingToRoom();
        return panel;
    }

    public void ShowAcceptPanel(LobbyPlayerInfo[] players, int seconds, int placesPerTeam)
    {
        Log.Info($"lobbyHumanPlayersInfo {players.Length}");
        (lobbyHumanPlayersInfo, playerAccepted) = (players, 0);
        // Places without an entry in the list count as a yes from the start. With five places and
        // three players of the first team this is 2; together with five of the second team, eight
        // yeses then bring the shown count to 10.
        teamABots = placesPerTeam - players.Count(IsInTeamA);
        // Only the places go, so that the panel can be shown again; each column keeps its heading.
        playerIndicatorList.ForEach(place => place.Destroy());
        playerIndicatorList.Clear();
        foreach (var player in players)
        {
            var place = new MatchMePlayerIndicator(player);
            (IsInTeamA(player) ? playerContanerTeamA : playerContanerTeamB).Put(place);
            playerIndicatorList.Add(place);
        }
        showHide(true);
        waitingForPlayers.SetActive(false);
        acceptButton.Key = "accept_btn_label";
        acceptButton.IsUsable = true;
        acceptButton.MeansSomethingNew(); // "cancel" was in its place
        // Brings back what an earlier match may have left hidden: ShowAnswer takes away the
        // decline button, SetConnectingToRoom the clock and both buttons.
        ShowButtons(true);
        SoundManager.PlayOneOf("ui_match_found");
        Application.ComeForward(); // many look at something else while they wait
        SlideIn(playerContanerTeamB, -1);
        SlideIn(playerContanerTeamA, 1);
        // Comes last, since its routines work on the list, the places and the count set above.
        answers.Begin(seconds);
    }

    public void AcceptInvite()
    {
        // Locks the button before anything is counted, as RefreshPlayerStatus would count a second
        // press again.
        ShowAnswer("accepted_btn_label");
        if (Array.Find(lobbyHumanPlayersInfo, player => player.playerID == GameVars.playerID) is not { } own)
        {
            Log.Error("No lobby player info for Fake Casual");
            return;
        }
        // Has to stand before the check, which compares the raised count. If the bots have all
        // answered already, the match begins within this very call.
        RefreshPlayerStatus(own, true);
        CheckForBOTsInCasual();
        SetEvent(GAMESEARCH, GAMESEARCHACCEPT);
    }

    /// <summary>In place of the answers: the room is known. Who isn't there in time reads so, and is free again.</summary>
    public void SetConnectingToRoom()
    {
        ShowButtons(false);
        // Ends the countdown, which would otherwise close the panel and tell the player that he
        // has missed the match.
        answers.StopRoutines();
        answers.After(toConnect, () => MessageBox.Show(MessageBox.Type.Info, Localization.Localize("connection_error_title"),
            Localization.Localize("connection_error_msg"), _ =>
            {
                Close();
                Network.Stop();
            }));
    }

    /// <summary>
    /// Swaps two states that share a corner: the row with the spinner stands exactly where the
    /// accept button does, so the two must not show together.
    /// </summary>
    void ShowButtons(bool show)
    {
        acceptButton.SetActive(show);
        declineButton.SetActive(show);
        timer.SetActive(show);
        spiralParrent.SetActive(!show);
    }

    /// <summary>Nobody else waits for the answer, so the way back is free once it has been read.</summary>
    public void DeclineInvite()
    {
        ClientNetworkManagerNew.Instance.OrNull()?.DeclineRankedGame();
        ShowAnswer("declined");
        WriteCount();
        // The countdown could otherwise end within the 0.8 seconds and report a missed match to
        // somebody who has just declined.
        answers.StopRoutines();
        answers.After(toRead, Close);
    }

    void ShowAnswer(string key)
    {
        acceptButton.IsUsable = false;
        acceptButton.Key = key;
        declineButton.IsActive = false;
        waitingForPlayers.SetActive(true);
    }

    /// <summary>
    /// Finds the place by playerID. Each yes adds one, whether or not the place has answered
    /// before, so call it once for each player; a no changes only the look. For a player without a
    /// place only the line of text is written anew.
    /// </summary>
    public void RefreshPlayerStatus(LobbyPlayerInfo player, bool accepts)
    {
        if (playerIndicatorList.Find(place => place.playerInfo.playerID == player.playerID) is { } place)
        {
            playerAccepted += accepts ? 1 : 0;
            if (!accepts)
                place.SetPlayerCanceld();
            else if (player.playerID == GameVars.playerID)
                place.SetPlayerAsMine();
            else
                place.SetPlayerReady();
        }
        WriteCount();
    }

    void WriteCount() =>
        waitingForPlayers.Text = $"{Localization.Localize("players")}:   <color=#7BB231FF>{teamABots + playerAccepted}</color> / 10";

    public void CheckForBOTsInCasual()
    {
        // Measured against the length of the list, not against ten, because places without an
        // entry never send an answer.
        if (playerAccepted != lobbyHumanPlayersInfo.Length)
        {
            Log.Info($"CheckForBOTsInCasual: {playerAccepted}");
            return;
        }
        // The clock must stand still before Complete is told, or it could still close the panel
        // while the match is starting.
        answers.StopRoutines();
        Complete?.Invoke(lobbyHumanPlayersInfo);
    }

    /// <summary>
    /// Hides the panel without destroying it; ShowAcceptPanel can open it again.
    /// </summary>
    public void Close()
    {
        answers.StopRoutines();
        showHide(false);
    }

    /// <summary>Odd numbers are the first team.</summary>
    static bool IsInTeamA(LobbyPlayerInfo player) => player.teamID % 2 == 1;

    /// <summary>
    /// Moves the column by the difference to the step before, so its resting position needn't be
    /// known. For side -1 the offset is -360 at share 0 and -180 at share 0.5, which adds 180; at
    /// share 1 it is 0. The steps add up to nothing, and the column ends where it stood.
    /// </summary>
    static void SlideIn(Element column, int side)
    {
        var gone = 0f;
        column.Animate(slides, share =>
        {
            var now = side * (wide + 60) * (1 - share);
            column.Position += new Vector2(now - gone, 0);
            gone = now;
        }, Ease.Out);
    }

    static Column Team(Dock dock, Vector2 at, string key, Colour colour) => new()
    {
        Dock = dock, Position = at, Width = wide, Gap = 8,
        Children =
        [
            new Row
            {
                Padding = (8, 0), Gap = 8,
                Children = [new Element { Size = new(14), Back = new() { Fill = colour, Corner = 7, Edge = Colour.White, EdgeWidth = 2 } },
                    new Label { Key = key, Style = Theme.Tab with { Outline = 0.1f } }],
            },
        ],
    };

    /// <summary>The clock, and the bots, each of whom takes his time.</summary>
    sealed class Answers : Component
    {
        MatchMeAcceptPanel Panel => (MatchMeAcceptPanel)Object;

        public void Begin(int seconds)
        {
            // Routines left from an earlier showing would otherwise count their answers into this
            // match.
            StopRoutines();
            Panel.timer.Value = seconds;
            Run(Count(seconds));
            Panel.botsList.Clear();
            foreach (var bot in Panel.lobbyHumanPlayersInfo.Where(player => player.isBot))
            {
                Panel.botsList.Add(bot);
                Run(AcceptFakeCasualWithDelay(Chance.Range(1, MaxWaitTimeForBotAccept)));
            }
        }

        /// <summary>
        /// Writes 30, 29 and so on down to 1, each for a second, then gives up; with 0 seconds it
        /// does so at once. Close stops this routine too, yet the lines after it still run, as an
        /// iterator only pauses at a yield.
        /// </summary>
        IEnumerator<Wait> Count(int seconds)
        {
            for (; seconds > 0; seconds--)
            {
                Panel.timer.Value = seconds;
                yield return Wait.Seconds(1);
            }
            Panel.Close();
            MessageBox.Show(MessageBox.Type.Info, "", string.Format(Localization.Localize("found_missed"), Localization.Localize("other_matches")));
            SetEvent(GAMESEARCH, GAMESEARCHNOTACCEPT);
        }

        /// <summary>Not whose time is up answers, but any of them.</summary>
        IEnumerator<Wait> AcceptFakeCasualWithDelay(int seconds)
        {
            yield return Wait.Seconds(seconds);
            // There is still a bot to pick: as many routines were started as the list had bots,
            // and each takes out one.
            var bot = Chance.Pick(Panel.botsList);
            Panel.botsList.Remove(bot);
            Log.Info($"{nameof(AcceptFakeCasualWithDelay)}: {bot.heroName}");
            Panel.RefreshPlayerStatus(bot, true);
            Panel.CheckForBOTsInCasual();
        }
    }
}
