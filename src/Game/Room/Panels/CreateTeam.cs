using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A room before its match: both teams in two columns, the own hero to choose, and some talk. Its administrator puts people and bots
/// into teams and begins; then whoever isn't ready has a last moment to choose.
/// </summary>
public sealed class CreateTeam : BasePanel
{
    const int places = 5;
    static readonly Vector2 way = new(254, 92);

    readonly ClientRoomCommunicator? room;
    readonly Column own, others;
    readonly HeroChoice heroes;
    readonly ChatRoom_UI talk;
    readonly ClockPlate timer;
    readonly Button playButton;
    readonly Countdown countdown;

    /// <summary>The player with this number is to change places with somebody of the other side. He stays named whatever the others choose meanwhile.</summary>
    int chosenForSwap;

    bool wasAsked;

    /// <summary>The room itself counts down while heroes are chosen: nobody has anything left to begin.</summary>
    bool isCounted;

    /// <summary>Who takes the seats that are left.</summary>
    MessageBox.Message? question;

    /// <param name="room">Null in the gallery.</param>
    public CreateTeam(ClientRoomCommunicator? room, Action leave) : base("room")
    {
        (this.room, Dock) = (room, Dock.Fill);
        Children =
        [
            Team(Dock.TopLeft, new(20, -16)).As(out own),
            Team(Dock.TopRight, new(-20, -16)).As(out others),
            new ClockPlate { IsActive = false }.As(out timer),
            new HeroChoice(
                columns: 8,
                (hero, skin) => room?.sendSelecHeroRequest(hero, skin),
                power => room?.changeLobbyPower(power),
                glider => room?.changeGlider(glider))
            {
                Dock = Dock.BottomCentre, Position = new(0, 14)
            }.As(out heroes),
            new ChatRoom_UI(Say) { IsNewestFirst = true, Dock = Dock.BottomLeft, Position = new(20, 14) }.As(out talk),
            new Button
            {
                Name = "leave", Key = "leave", Dock = Dock.BottomRight, Position = new(-16, 22 + way.Y), Size = new(way.X, 46), Style = Theme.Quiet,
                Clicked = () => MessageBox.AskToLeaveRoom(leave, GameVars.playersList.Count(player => !player.isBot) < 2)
            }.As(out var wayOut),
            new Button
            {
                Name = "start", IsWeighty = true, Dock = Dock.BottomRight, Position = new(-16, 14), Size = way, Sound = SoundType.TEAM_BATTLE_CLICK_READY, Clicked = startGame,
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 34 }, Face = Theme.Key.Face with { Corner = 22, LipHeight = 8 } },
            }.As(out playButton),
        ];
        wayOut.Add<PressedByEscape>();
        countdown = Add(new Countdown());
        if (room is null)
            return;
        room.HasChoice = ClientNetworkManagerNew.Instance != null; // others have chosen where they started the program
        room.OnChat += talk.Add;
        room.OnAllPlayersConnected += countdown.Begin;
        room.OnSecondsLeft += seconds =>
        {
            ShowTime(seconds);
            if (isCounted)
                return;
            isCounted = true;
            MessageBox.TakeBack(question);
            setNewPlayers();
        };
    }

    [Page]
    static CreateTeam Example()
    {
        string[] names = ["Pia_22", "Jean-Luc le Grand", "Zed the Bold", "Milica", "Captain Crumb"];
        GameVars.playersList = [.. names.Select((name, i) => new PlayerInfo
        {
            heroName = name, playerID = i + 1, country = "FR", isAdmin = i == 0, isLockedIn = i == 2,
            heroType = (GameVars.TypeOfHero)i, gameTeam = (GameVars.GameTeam)(i % 2 + 1),
        }), new() { heroName = "BOT 1", playerID = -1, isBot = true, gameTeam = GameVars.GameTeam.TeamB }];
        GameVars.playerInfo = GameVars.playersList[0];
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        GameVars.gameHero = GameVars.playersList[0].heroType;
        var panel = new CreateTeam(null, () => { });
        panel.setNewPlayers();
        panel.talk.Add("Milica", "Hello!");
        panel.talk.Add("Zed the Bold", "Who takes the middle lane? I would, but my knee hurts since the thing with the lawn mower, and somebody has to watch the bridge.");
        panel.talk.Add("Pia_22", "duo_lobby_message_2");
        return panel;
    }

    static bool IsAdmin => GameVars.playerInfo?.isAdmin == true;
    bool MayBegin => IsAdmin && !countdown.IsRunning && !isCounted;

    /// <summary>Who is moved beside somebody with the same hero has none any more.</summary>
    static bool HasHero => GameVars.gameHero != GameVars.TypeOfHero.undefined;

    /// <summary>The room's list has changed.</summary>
    public void setNewPlayers()
    {
        Fill(own, "own_team", InGameUtils.GetTeamColorForSide(isLeft: true), GameVars.gameTeam);
        Fill(others, "other_team", InGameUtils.GetTeamColorForSide(isLeft: false), OtherSide(GameVars.gameTeam));
        heroes.Refresh();
        CountSeats();
        AskAboutGear();
        var isReady = GameVars.playerInfo?.isLockedIn == true;
        playButton.Key = !HasHero ? "duo_btn_hero" : MayBegin ? "room_start" : isReady ? "room_is_ready" : "room_ready";
        playButton.IsUsable = MayBegin || !isReady;
        if (countdown.IsRunning && GameVars.playersList.TrueForAll(player => player.isLockedIn || !player.connected))
            countdown.End();
    }

    /// <summary>Once, about the hero whom the player has brought along.</summary>
    void AskAboutGear()
    {
        if (wasAsked || room is null || GameVars.playerInfo is not { heroType: not GameVars.TypeOfHero.undefined } player)
            return;
        wasAsked = true;
        heroes.Begin(player.heroType);
    }

    void Fill(Column column, string title, Colour colour, GameVars.GameTeam team)
    {
        column.Clear();
        column.Put(new Row
        {
            Padding = (8, 0), Gap = 8,
            Children =
            [
                new Element { Size = new(14), Back = new() { Fill = colour, Corner = 7, Edge = Colour.White, EdgeWidth = 2 } },
                new Label { Key = title, Style = Theme.Tab with { Outline = 0.1f } },
            ],
        });
        var (count, hasWay) = (0, GameVars.playersList.Count(player => player.gameTeam == OtherSide(team)) < places);
        foreach (var (index, player) in GameVars.playersList.Index())
            if (player.gameTeam == team && count++ < places)
                column.Put(new CreateTeamPlayerTemplate(player)
                {
                    IsChosen = player.playerID == chosenForSwap && !countdown.IsRunning,
                    Move = IsAdmin && !countdown.IsRunning && hasWay ? () => room?.callChangeTeam(index) : null,
                    Swap = IsAdmin && !countdown.IsRunning ? () => selectPlayerForSwap(index, player) : null,
                    Kick = IsAdmin && player != GameVars.playerInfo && !(player.isBot && countdown.IsRunning) ? () => SendOut(player) : null,
                });
        if (IsAdmin && !countdown.IsRunning && count < places)
            column.Put(new Button
            {
                Name = team == GameVars.gameTeam ? "add bot" : "add foe", Key = "room_add_bot", Icon = Icons.Plus, Height = 46, Style = Theme.Quiet,
                Clicked = () => AddBot(team),
            });
        for (; !IsAdmin && count < places; count++)
            column.Put(new Element { Height = CreateTeamPlayerTemplate.Tall, Back = Theme.Well, Children = [new Label("- -") { Dock = Dock.Centre, Style = Theme.Small }] });
    }

    /// <summary>Once somebody of each side is named, they change places. A player named again isn't any more.</summary>
    void selectPlayerForSwap(int index, PlayerInfo player)
    {
        var other = GameVars.playersList.FindIndex(one => one.playerID == chosenForSwap);
        if (other < 0 || GameVars.playersList[other].gameTeam == player.gameTeam)
        {
            chosenForSwap = other == index ? 0 : player.playerID;
            setNewPlayers();
            return;
        }
        chosenForSwap = 0;
        var isFirst = player.gameTeam == GameVars.GameTeam.TeamA;
        room?.swapPlayerTeam(isFirst ? index : other, isFirst ? other : index);
    }

    /// <summary>A bot is back with one press, a player never: the room remembers whom it has sent out.</summary>
    void SendOut(PlayerInfo player)
    {
        if (player.isBot)
            Kick();
        else
            MessageBox.Show(MessageBox.Type.Answer, player.heroName, Localization.Localize("kick_question"), yes =>
            {
                if (yes && this != null)
                    Kick();
            });

        void Kick()
        {
            // Others may have come and gone meanwhile.
            var index = GameVars.playersList.FindIndex(one => one.playerID == player.playerID);
            if (index >= 0)
                room?.kickPlayerFromRoom(index);
        }
    }

    void startGame()
    {
        if (!HasHero)
            Hints.Tell(heroes, "choose_hero");
        else if (!MayBegin)
            room?.lockInHero();
        else if (FreeSeats <= 0)
            Begin(GameVars.playersList.Count);
        else
            question = MessageBox.Show(new()
            {
                Kind = MessageBox.Type.Answer, Title = SeatsLeft, Text = Localization.Localize("seats_for_bots"), CanBeLeft = true, Answered = yes =>
                {
                    if (this != null && MayBegin)
                        Begin(yes ? FillWithBots() : GameVars.playersList.Count);
                },
            });
    }

    static int FreeSeats => GameVars.MAX_NUMBER_OF_PLAYERS - GameVars.playersList.Count;
    static string SeatsLeft => string.Format(Localization.Localize("seats_free"), FreeSeats);

    /// <summary>People come and go while the question lies open. Without a seat left there is nothing to ask.</summary>
    void CountSeats()
    {
        if (FreeSeats <= 0)
            MessageBox.TakeBack(question);
        else
            question?.Rename(SeatsLeft);
    }

    void Begin(int players)
    {
        room?.sendCheats();
        room?.setGameWithBots(false); // who plays is in the list: no room adds others
        room?.forceNumberOfPlayers(players);
        room?.lockInHero(); // who begins has chosen
    }

    /// <returns>How many play then.</returns>
    int FillWithBots()
    {
        foreach (var team in (GameVars.GameTeam[])[GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB])
            for (var taken = GameVars.playersList.Count(player => player.gameTeam == team); taken < places; taken++)
                AddBot(team);
        return GameVars.MAX_NUMBER_OF_PLAYERS;
    }

    void AddBot(GameVars.GameTeam team) => room?.AddBotInTeam(GameVars.TypeOfHero.undefined, team, GameVars.LobbyAbility.none);

    /// <summary>Once the sides stand, words are for the own team.</summary>
    void Say(string line)
    {
        if (countdown.IsRunning)
            room?.sendChooseHeroMessage(line);
        else
            room?.sendRoomChat(line);
    }

    void ShowTime(int seconds)
    {
        timer.SetActive(true);
        timer.Value = seconds;
    }

    static GameVars.GameTeam OtherSide(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
    static Column Team(Dock dock, Vector2 at) => new() { Dock = dock, Position = at, Width = 346, Gap = 6 };

    /// <summary>From the start until everybody is ready, but not for ever.</summary>
    sealed class Countdown : Component
    {
        CreateTeam Panel => (CreateTeam)Object;

        internal new bool IsRunning { get; private set; }

        internal void Begin()
        {
            if (Panel.room is not { HasChoice: true })
                return;
            IsRunning = true;
            Panel.playButton.MeansSomethingNew(); // it was "start"
            Run(Count());
            Panel.setNewPlayers();
        }

        internal void End()
        {
            StopRoutines();
            if (!IsRunning)
                return;
            IsRunning = false;
            Panel.room?.EnterArena();
        }

        IEnumerator<Wait> Count()
        {
            for (var left = (int)GameVars.SELECTHEROTIMEOUT; left > 0; left--)
            {
                Panel.ShowTime(left);
                yield return Wait.Seconds(1);
            }
            End();
        }
    }
}
