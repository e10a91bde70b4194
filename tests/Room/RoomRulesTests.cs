/*
 * Tests how a room admits people, who may arrange it, how heroes and sides are chosen, and when it
 * starts or ends. A test runs the room as one peer and its guests as others, sends requests with
 * GuestEnd.Tell, lets the wire run so that they arrive, and then reads the guests' diaries or asks
 * the room. Guests without tickets come through Open and Enter; tests about accounts and seats
 * open the room with a Pass and make tickets from its key. Two tests find the room's requests by
 * reflection and call them directly.
 */
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The way into a room, its administrator, and the beginning of the match.</summary>
[Provokes("was never registered")] // its guests have no arena
public class RoomRulesTests : InWorld
{
    const int port = 7199;

    readonly Wire wire = new() { MinLatency = 20, MaxLatency = 20 };

    /// <summary>
    /// An unknown mode makes Enum.Parse throw. Options are written as on a command line, separated
    /// by single spaces; without any, Split still yields one empty argument after "room".
    /// </summary>
    Peer Open(string mode = "custom", string options = "") => wire.Add("room", () =>
    {
        TestMatch.Prepare();
        Templates.RegisterForRooms();
        GameVars.gameMode = Enum.Parse<GameModeType>(mode);
        GameRoom.Open(new() { Options = RoomOptions.Read(["room", .. options.Split(' ')]) });
    });

    /// <summary>
    /// With enters set, the guest goes on into the arena by himself; otherwise a test has to send
    /// those requests for him. A team of -1 leaves the side to the room.
    /// </summary>
    Peer Enter(string name, bool enters = false, int team = -1) => wire.Add(name, () =>
    {
        GuestEnd.Enters = enters;
        GuestEnd.Start("localhost", port, name, team);
    });

    /// <summary>
    /// Reading empties the diary, so a second call shows only what has come since. Some tests call
    /// it just to drop earlier entries.
    /// </summary>
    static string Told(Peer guest) => guest.Ask(() =>
    {
        var told = string.Join(' ', GuestEnd.Diary);
        GuestEnd.Diary.Clear();
        return told;
    });

    static string List(Peer guest) => guest.Ask(() => GuestEnd.Players);

    /// <summary>Nobody is offered a way to a side that has no place left.</summary>
    [Theory, InlineData(4, true), InlineData(5, false)]
    public void A_player_can_be_moved_where_there_is_a_place(int others, bool canMove)
    {
        GameVars.playerInfo = new() { heroName = "Ann", playerID = 1, isAdmin = true, gameTeam = GameVars.gameTeam = GameVars.GameTeam.TeamA };
        // Ann is alone in TeamA, so a bot can be moved there in both cases. TeamB has a place for
        // her beside four bots and none beside five.
        GameVars.playersList = [GameVars.playerInfo, .. Enumerable.Range(1, others).Select(number =>
            new PlayerInfo { heroName = $"BOT {number}", playerID = -number, isBot = true, gameTeam = GameVars.GameTeam.TeamB })];
        var panel = new Canvas("room").Put(new CreateTeam(null, () => { }));
        panel.setNewPlayers();
        Assert.Equal((canMove, true), (Offers("move Ann"), Offers("move BOT 1")));

        bool Offers(string name) => panel.Below<Button>().First(one => one.Name == name).IsActive;
    }

    [Fact]
    public void The_first_arranges_the_room_and_nobody_else()
    {
        var room = Open();
        var ann = Enter("ann");
        wire.Run(1);
        var (bob, cleo) = (Enter("bob"), Enter("cleo"));
        wire.Run(1);
        // Ann came first and is told nothing, while Bob hears that he is an ordinary player. The
        // sides go A, B, A in the order of arrival.
        Assert.Equal(("", "clientIsGamePlayer()"), (Told(ann), Told(bob)));
        Assert.Equal("ann:A bob:B cleo:A", List(cleo));

        // Bob isn't the administrator, so his first three requests have no effect. The chat line
        // is delivered, but under its real sender: he claims to be 1, ann, and arrives as 2, bob.
        bob.Do(() =>
        {
            GuestEnd.Tell("kickPlayer", 0);
            GuestEnd.Tell("swapTeamForPlayer", 2);
            GuestEnd.Tell("setMaxNumberOfPlayers", 3);
            GuestEnd.Tell("roomChat", 1, "ann", "I am Ann");
        });
        wire.Run(0.5);
        Assert.Equal("ann:A bob:B cleo:A", List(bob));
        Assert.Equal("roomChat(2, bob, I am Ann)", Told(ann));

        // The numbers are places in the list. Moving place 2 brings Cleo to B; exchanging 0 and 1
        // puts Bob first on side A and Ann second on B; place 17 doesn't exist and is ignored. A
        // bot may come with a hero or with undefined.
        ann.Do(() =>
        {
            GuestEnd.Tell("swapTeamForPlayer", 2);
            GuestEnd.Tell("swapPlayers", 0, 1);
            GuestEnd.Tell("kickPlayer", 17);
            GuestEnd.Tell("AddBotInTeam", GameVars.TypeOfHero.undefined, GameVars.GameTeam.TeamA, GameVars.LobbyAbility.rangedHealth);
            GuestEnd.Tell("AddBotInTeam", GameVars.TypeOfHero.butcher, GameVars.GameTeam.TeamB, GameVars.LobbyAbility.shield);
        });
        wire.Run(0.5);
        Assert.Equal("bob:A ann:B cleo:B BOT 1:A BOT 2:B", List(ann));
        Assert.Equal([-1, -2], room.Ask(() => GameVars.playersList.Where(player => player.isBot).Select(player => player.playerID).ToArray()));

        ann.Do(() => GuestEnd.Tell("swapPlayers", 1, 2)); // of one side, as after a move that she hasn't heard of yet
        wire.Run(0.5);
        Assert.Equal("bob:A ann:B cleo:B BOT 1:A BOT 2:B", List(ann));

        // A player who is sent out stays out, and late joiners read what was said.
        ann.Do(() => GuestEnd.Tell("kickPlayer", 0));
        wire.Run(1);
        Assert.Contains("youHaveBeenKicked() ended: Closed", Told(bob));
        // Bob's empty list shows that he isn't let in again. Dan, who comes at the same time, gets
        // the earlier chat and the side with more room: A has one bot, and B has three places
        // taken.
        bob = Enter("bob");
        var dan = Enter("dan");
        wire.Run(1);
        Assert.Equal("", List(bob));
        Assert.StartsWith("roomChat(2, bob, I am Ann)", Told(dan));

        // What one side says to itself never reaches the other one's programs.
        Assert.EndsWith("ann:B cleo:B BOT 1:A BOT 2:B dan:A", List(ann));
        Told(ann);
        // She names TeamA, but the room goes by the side on which she sits. Ann in TeamB reads the
        // line as TeamB's, and Dan in TeamA hears nothing.
        cleo.Do(() => GuestEnd.Tell("chooseHeroMessage", "geese left", GameVars.GameTeam.TeamA));
        wire.Run(0.5);
        Assert.Equal(("chooseHeroMessage(cleo: geese left, TeamB)", ""), (Told(ann), Told(dan)));

        // The next person follows the administrator, not the next bot.
        ann.Do(() => Network.Stop());
        wire.Run(1);
        Assert.Contains("clientIsGameAdmin()", Told(cleo));
        // The same request did nothing when Bob made it. From the new administrator it starts the
        // match, and whoever comes later is refused.
        cleo.Do(() => GuestEnd.Tell("setMaxNumberOfPlayers", 4));
        wire.Run(0.5);
        Assert.Contains("allPlayersConnected()", Told(dan));
        var late = Enter("late");
        wire.Run(1);
        Assert.Contains("youHaveBeenRefused()", Told(late));
    }

    /// <summary>In the list of open matches one of ten is there.</summary>
    [Fact]
    public void A_friend_comes_when_bots_have_all_other_places()
    {
        Open();
        var ann = Enter("ann");
        wire.Run(1);
        ann.Do(() =>
        {
            // Ann and bots 1 to 4 fill side A, bots 5 to 9 fill B. When Bob comes, BOT 9 makes way
            // and he gets its side.
            for (var bot = 1; bot <= 9; bot++)
                GuestEnd.Tell("AddBotInTeam", GameVars.TypeOfHero.undefined, bot < 5 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB, GameVars.LobbyAbility.shield);
        });
        wire.Run(1);
        var bob = Enter("bob");
        wire.Run(1);
        Assert.Equal("clientIsGamePlayer()", Told(bob));
        Assert.Equal("ann:A BOT 1:A BOT 2:A BOT 3:A BOT 4:A BOT 5:B BOT 6:B BOT 7:B BOT 8:B bob:B", List(ann));
    }

    /// <summary>In a match that was opened by hand, the first player is asked who shall have the free seats.</summary>
    [Theory, InlineData(true, 10), InlineData(false, 1)]
    public void Bots_come_if_they_are_wanted(bool areWanted, int players)
    {
        var room = Open("casual");
        var ann = Enter("ann");
        wire.Run(1);
        ann.Do(() =>
        {
            // The answer about bots has to come before the maximum, which closes the room. With
            // bots the match is filled up to ten; without them Ann is alone.
            GuestEnd.Tell("setBOTs", areWanted);
            GuestEnd.Tell("setMaxNumberOfPlayers", 1);
        });
        wire.Run(1);
        Assert.Equal((true, players), room.Ask(() => (GameRoom.Instance!.IsClosed, GameVars.playersList.Count)));
    }

    [Fact]
    public void Team_mates_play_different_heroes_and_lock_them_in()
    {
        var room = Open();
        var (ann, bob, cleo) = (Enter("ann"), Enter("bob"), Enter("cleo")); // she is with Ann
        wire.Run(1);
        // Ann and Cleo are on side A, Bob on B. A hero may be taken once on a side, so Bob gets
        // amy too and Cleo is turned down.
        ann.Do(() => GuestEnd.Tell("selectHeroRequest", GuestEnd.Record, GameVars.TypeOfHero.amy, 0));
        wire.Run(0.3);
        foreach (var other in (Peer[])[bob, cleo])
            other.Do(() => GuestEnd.Tell("selectHeroRequest", GuestEnd.Record, GameVars.TypeOfHero.amy, 0));
        wire.Run(0.3);
        Assert.EndsWith("heroSelected(amy, 0)", Told(ann));
        Assert.EndsWith("heroSelected(amy, 0)", Told(bob));
        Assert.EndsWith("heroAlreadySelected()", Told(cleo));

        cleo.Do(() =>
        {
            GuestEnd.Tell("lockIn", 1); // as if she were Ann
            GuestEnd.Tell("changeLobbyPowerRPC", GuestEnd.Record, GameVars.LobbyAbility.none);
            GuestEnd.Tell("lockIn", Network.Me.Id);
        });
        wire.Run(0.3);
        // Neither attempt has locked anybody in: a player can't do it for another, nor for herself
        // while her lobby ability is none.
        Assert.False(room.Ask(() => GameVars.playersList.Exists(player => player.isLockedIn)));
        cleo.Do(() =>
        {
            GuestEnd.Tell("changeLobbyPowerRPC", GuestEnd.Record, GameVars.LobbyAbility.shield);
            GuestEnd.Tell("lockIn", Network.Me.Id);
            GuestEnd.Tell("selectHeroRequest", GuestEnd.Record, GameVars.TypeOfHero.ninja, 0);
            GuestEnd.Tell("changeLobbyPowerRPC", GuestEnd.Record, GameVars.LobbyAbility.reflectDamage);
        });
        wire.Run(0.3);
        // With shield chosen the lock holds. The request for ninja comes too late and she stays
        // cop, but the lobby ability may still be changed.
        Assert.Equal("cleo cop reflectDamage", room.Ask(() => GameVars.playersList.Where(player => player.isLockedIn)
            .Select(player => $"{player.heroName} {player.heroType} {player.lobyAbbility}").Single()));
    }

    [Fact]
    public void Who_changes_his_mind_all_the_time_floods_nobody_with_lists()
    {
        Open();
        var (ann, bob, cleo) = (Enter("ann"), Enter("bob"), Enter("cleo"));
        wire.Run(1);
        var before = bob.Ask(() => GuestEnd.Lists);
        // Sixty rounds of 0.04 seconds are 2.4 seconds with 180 requests. At most 12 lists may
        // reach Bob, so changes have to be gathered, and at least 3, so he is kept up to date
        // meanwhile.
        for (var i = 0; i < 60; i++)
        {
            ann.Do(() => GuestEnd.Tell("changeLobbyPowerRPC", GuestEnd.Record, i % 2 == 0 ? GameVars.LobbyAbility.none : GameVars.LobbyAbility.reflectDamage));
            cleo.Do(() =>
            {
                GuestEnd.Tell("lockIn", Network.Me.Id);
                GuestEnd.Tell("reconnectPlayer", GuestEnd.Record);
            });
            wire.Run(0.04);
        }
        wire.Run(0.5);
        Assert.InRange(bob.Ask(() => GuestEnd.Lists) - before, 3, 12);
        // The last round has i = 59, which is odd, so reflectDamage is the final choice. It has to
        // arrive even if it fell between two lists.
        Assert.True(bob.Ask(() => GameVars.playersList.Exists(player => player.lobyAbbility == GameVars.LobbyAbility.reflectDamage)));
    }

    /// <summary>Seven seconds after the first, with all who have come; those who stand in the arena wait for the others for a while.</summary>
    [Fact]
    public void A_match_begins_without_those_who_dont_come()
    {
        var room = Open("casual", "-waitforplayerstoentertimeout 6");
        var (ann, bob) = (Enter("ann", enters: true), Enter("bob"));
        // The choice ends at 7 seconds: not yet at 6.5, but by 7.5. Up to six seconds of waiting
        // for the arena follow, so at 12.5 the clock hasn't started and at 14 it has.
        wire.Run(6.5);
        Assert.DoesNotContain("allPlayersConnected()", Told(ann));
        wire.Run(1);
        Assert.Contains("allPlayersConnected()", Told(ann));
        Assert.Equal(10, room.Ask(() => GameVars.playersList.Select(player => player.playerID).Distinct().Count()));
        wire.Run(5);
        Assert.False(room.Ask(() => GameVars.zero_time > 0));
        wire.Run(1.5);
        Assert.Contains("allPlayersEnteredArena() receiveGameTime(", Told(ann));
        Assert.DoesNotContain("allPlayersEnteredArena()", Told(bob));
        // Bob holds a place in TeamB, so four bots are left there, told apart by their negative
        // numbers. They cover the three lanes, and one lane comes up a second time.
        Assert.Equal("Top Bot Mid Top", room.Ask(() => string.Join(' ',
            GameVars.heroesList.Where(hero => hero.gameTeam == GameVars.GameTeam.TeamB && hero.playerID < 0)
            .Select(hero => hero.Object.GetInChildren<BasicHeroBot>()!.lane))));

        // Bob sends by hand what brings a guest into the arena. His hero is there already, so the
        // count stays at ten.
        bob.Do(() =>
        {
            GuestEnd.Tell("playerEnteredArena", GuestEnd.Record);
            GuestEnd.Tell("spawnMyPlayer", GuestEnd.Record);
            GuestEnd.Tell("sendCurrentGameTime");
        });
        wire.Run(0.5);
        Assert.StartsWith("allPlayersEnteredArena() setMyHero() receiveGameTime(", Told(bob));
        Assert.Equal(10, room.Ask(() => GameVars.heroesList.Count));
    }

    /// <summary>The sums of all that heroes have, in the room, and what each of them has.</summary>
    static Dictionary<string, int> had = [];
    /// <summary>
    /// Keyed by side, hero and name and not by player, because a bot plays on with the same hero
    /// while somebody is away.
    /// </summary>
    static Dictionary<string, string> own = [];

    /// <summary>What those who stay are given on purpose when somebody leaves for good, by the names that the test tells.</summary>
    static readonly string[] comfort = [];

    /// <summary>Whoever is away, comes back, drops out or leaves for good: nothing that heroes have is there twice because of that.</summary>
    [Fact]
    public void People_come_and_go_and_the_sums_stay()
    {
        var room = Open("casual");
        // Minions are off and the bots are paused below, so that play itself earns the heroes
        // nothing while their numbers are compared.
        room.Do(() => GameVars.wMinions = false);
        var (bob, cleo, dan) = (Enter("bob", enters: true), Enter("cleo", enters: true), Enter("dan", enters: true));
        foreach (var name in (string[])["eve", "ann"])
            Enter(name, enters: true); // each has somebody of his side
        wire.RunUntil(() => room.Ask(() => GameVars.zero_time > 0), within: 20);
        wire.Run(2);
        room.Do(() =>
        {
            AISession.GetInstance()!.PauseAllBOTS();
            // The amounts differ from hero to hero, so that a mix-up of two would show: number 3
            // is given 430 experience and 1300 gold.
            foreach (var (number, hero) in GameVars.heroesList.Index())
            {
                hero.updateExpirience(400 + 10 * number);
                hero.AddGold(1000 + 100 * number);
            }
        });
        wire.Run(1);
        List<string> problems = [];
        room.Do(() => (had, own) = (Sums(), Each()));
        // A loss is followed by its return, so the order matters. The texts matter too: one that
        // ends in "for good" is judged by the rules for leaving. It stands last because own isn't
        // renewed for it; an entry behind it would be compared with an older state.
        foreach (var (what, seconds, happens) in new (string, double, Action)[]
        {
            ("a player's line is dead for a moment", 3, () => wire.Cut.Add("ann")), ("he is heard again", 1, wire.Cut.Clear),
            ("a player's program ends", 1, () => bob.Do(World.Reset)), ("he comes back", 1, () => Enter("bob")),
            ("a player's line is lost", 1, () => dan.Do(() => Network.Stop())), ("he has found his way back", 1, () => Enter("dan")),
            ("a player leaves for good", 1, () => cleo.Do(() => GuestEnd.Tell(nameof(GameRoom.PlayerLeavesRoom), GuestEnd.Record))),
        })
        {
            happens();
            wire.Run(seconds);
            var isForGood = what.EndsWith("for good");
            var grown = room.Ask(() =>
            {
                // The tuple is evaluated from left to right, so before gets the old sums and had
                // is then replaced by the new ones. Only growth counts, and a name that is new
                // counts from 0.
                var (before, now) = (had, had = Sums());
                return string.Join(", ", now.Where(one => one.Value > before.GetValueOrDefault(one.Key) && !(isForGood && comfort.Contains(one.Key))).Select(one => $"{before.GetValueOrDefault(one.Key)} {one.Key}, and then {one.Value}"));
            });
            if (grown != "")
                problems.Add($"When {what}, all heroes together have had {grown}: who gives something on has to take it from whoever had it, for a bot plays on with that"
                    + (isForGood ? $". If it is new, and those who stay are meant to get it, its name belongs to the list RoomRulesTests.{nameof(comfort)}" : ""));
            var changed = isForGood ? "" : room.Ask(() =>
            {
                // Here a value may neither rise nor fall since the step before. The text stops
                // after eight differences to stay readable.
                var (before, now) = (own, own = Each());
                return string.Join(", ", now.Where(one => one.Value != before.GetValueOrDefault(one.Key)).Select(one => $"{one.Key} {one.Value}, and before {before.GetValueOrDefault(one.Key)}").Take(8));
            });
            if (changed != "")
                problems.Add($"When {what}, this isn't as it was: {changed}. Whoever has only lost his line comes back to what he had, and nobody gains by it. Who has left for good is told by {nameof(PlayerInfo.is_leaver)}");
        }
        Found.Nothing(problems);

        // Added up over all heroes: what passes from one to another leaves the sum as it is, while
        // a copy raises it. 1000 that is there twice makes 2000.
        static Dictionary<string, int> Sums() => GameVars.heroesList.SelectMany(Numbers).GroupBy(one => one.Name).ToDictionary(one => one.Key, one => one.Sum(part => part.Number));

        // Numbers under one name are joined as text and not added, so 3 and 5 turning into 4 and 4
        // is noticed. Grouping comes first because ToDictionary throws on a repeated key.
        static Dictionary<string, string> Each() => GameVars.heroesList.SelectMany(hero => Numbers(hero).Select(one => (Name: $"{hero.gameTeam}'s {hero.heroType} has {one.Name}", one.Number)))
            .GroupBy(one => one.Name).ToDictionary(one => one.Key, one => string.Join(' ', one.Select(part => part.Number)));

        // What is kept for a way back isn't anybody's.
        static IEnumerable<(string Name, int Number)> Numbers(HeroInfo hero) =>
            Belongings.Of(hero).Where(one => one.Number is int && !one.Name.StartsWith("memento")).Select(one => (one.Name, (int)one.Number));
    }

    /// <summary>He has left without a choice. The others see him fly along before they begin.</summary>
    [Fact]
    public void Nobody_meets_a_player_without_a_hero()
    {
        Open();
        var ann = Enter("ann", enters: true);
        wire.Run(1);
        var bob = Enter("bob");
        bob.Do(() => GuestEnd.Record.heroType = GameVars.TypeOfHero.undefined);
        wire.Run(1);
        ann.Do(() => GuestEnd.Tell("setMaxNumberOfPlayers", 2));
        wire.Run(0.5);
        // Bob goes half a second after the maximum of two was set, still without a hero. The
        // pattern below accepts another hero's name in his place, but not undefined.
        bob.Do(() => Network.Stop());
        wire.Run(1);
        Assert.Matches("^cop (?!undefined)[a-z]", ann.Ask(() => GuestEnd.Met));
    }

    /// <summary>His program may have been started twice, or somebody has found his ticket: he sits there once, and the newest connection is he.</summary>
    [Fact]
    public void A_ticket_is_one_seat_and_brings_what_its_account_owns()
    {
        var key = new string('7', 64);
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            PHPCommunicator.StandIn = (_, _) =>
                """{"nickName":"Seven","league_points":70,"account_level":17,"heroes":[{"hero_ID":"cop","skins":[0],"masteryLevel":3,"masteryPower":2}],"gliders":[0]}""";
            GameRoom.Open(new() { Options = new(), Pass = new("it", port, key, "") });
            (GameRoom.Instance!.GameMode, GameRoom.Instance.league) = (GameModeType.custom, true);
        });
        var ticket = SeatTickets.Make(key, 7, 1, watches: false);
        Peer Come(string name) => wire.Add(name, () => GuestEnd.Start("localhost", port, name, ticket: ticket));
        var (first, second) = (Come("first"), Come("second"));
        wire.Add("stranger", () => GuestEnd.Start("localhost", port, "stranger", ticket: "7.1.play.00"));
        wire.Run(1);
        // Two programs used one ticket, but there is one player, and the earlier connection is
        // closed. The stranger's made-up ticket has brought nobody. The name is the account's
        // nickname and not the one that the program gave.
        Assert.Equal("Seven 7 True", room.Ask(() => string.Join(", ",
            GameVars.playersList.Select(player => $"{player.heroName} {player.playerID} {player.connected}"))));
        Assert.Contains("ended: Closed", Told(first));
        // The account owns cop with skin 0 only, so amy is turned down and so is cop with skin 3;
        // the third request succeeds. The kick does nothing, as Single below still finds the
        // player.
        second.Do(() =>
        {
            GuestEnd.Tell("selectHeroRequest", GuestEnd.Record, GameVars.TypeOfHero.amy, 0);
            GuestEnd.Tell("selectHeroRequest", GuestEnd.Record, GameVars.TypeOfHero.cop, 3);
            GuestEnd.Tell("selectHeroRequest", GuestEnd.Record, GameVars.TypeOfHero.cop, 0);
            GuestEnd.Tell("kickPlayer", 0); // it is the lobby's match
        });
        wire.Run(0.5);
        Assert.Contains("heroAlreadySelected() heroAlreadySelected() heroSelected(cop, 0)", Told(second));
        Assert.Equal((70, 17, 3, 2f), room.Ask(() => GameVars.playersList.Select(player =>
            (player.currentTrophy, player.currentAccountLevel, player.masteryQuestsLevel, player.masteryCurrentPower)).Single()));
    }

    /// <summary>Both have the same hero: who is moved to the other side chooses again, even if he has been ready.</summary>
    [Fact]
    public void Who_loses_his_hero_to_the_new_side_may_choose_another()
    {
        var key = new string('7', 64);
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            PHPCommunicator.StandIn = (_, _) => """{"heroes":[{"hero_ID":"cop","skins":[0]},{"hero_ID":"amy","skins":[0]}],"gliders":[0]}""";
            GameRoom.Open(new() { Options = new(), Pass = new("it", port, key, "") });
            GameRoom.Instance!.GameMode = GameModeType.custom;
        });
        Peer Come(string name, int account) =>
            wire.Add(name, () => GuestEnd.Start("localhost", port, name, ticket: SeatTickets.Make(key, account, 1, watches: false)));
        var ann = Come("ann", 7);
        wire.Run(1);
        var bob = Come("bob", 8);
        wire.Run(1);
        string Bob() => room.Ask(() => GameVars.playersList.Where(player => player.playerID == 8)
            .Select(player => $"{player.gameTeam} {player.heroType} {player.isLockedIn}").Single());
        bob.Do(() =>
        {
            GuestEnd.Tell("changeLobbyPowerRPC", GuestEnd.Record, GameVars.LobbyAbility.shield);
            GuestEnd.Tell("lockIn", Network.Me.Id);
        });
        wire.Run(0.3);
        Assert.Equal("TeamB cop True", Bob());
        // Place 1 is Bob. Ann already has cop in TeamA, so he loses his hero and his lock together
        // and has to choose again.
        ann.Do(() => GuestEnd.Tell("swapTeamForPlayer", 1));
        wire.Run(0.3);
        Assert.Equal("TeamA undefined False", Bob());
        bob.Do(() => GuestEnd.Tell("selectHeroRequest", GuestEnd.Record, GameVars.TypeOfHero.amy, 0));
        wire.Run(0.3);
        Assert.Equal("TeamA amy False", Bob());
    }

    /// <summary>These requests end the choice of sides.</summary>
    static readonly string[] beginnings = [nameof(GameRoom.setMaxNumberOfPlayers), nameof(GameRoom.AddBotsToCustomGame), nameof(GameRoom.forceShutdownRoom)];

    /// <summary>Four heroes, and each plays on both sides: whatever the people there ask for, in any order, they meet only as opponents. New requests are found by themselves.</summary>
    [Fact]
    public void No_side_has_a_hero_twice_whatever_is_asked_for()
    {
        Found.Nothing(OpenForFriends().Ask(() =>
        {
            var requests = Requests.Where(request => !beginnings.Contains(request.Name)).ToArray();
            var (random, faults, moved) = (new Random(1), new SortedSet<string>(), 0);
            for (var round = 0; round < 30; round++)
            {
                // Seats 0 and 1 share a hero, as do 2 and 3 and so on, one on either side. Moving
                // a single player is therefore enough for a clash unless somebody gives way.
                TakeSeats();
                random.Shuffle(requests);
                foreach (var request in requests)
                {
                    var sides = Sides();
                    Ask(request, random);
                    if (GameRoom.Instance!.IsClosed)
                        return [$"{request.Name} ends the choice of sides: it stands in {nameof(beginnings)} here"];
                    // Counts the requests that really changed a side. If they were all turned
                    // down, the test would find no fault and prove nothing, so at least 10 are
                    // demanded below.
                    moved += Sides() == sides ? 0 : 1;
                    if (GameVars.playersList.Where(player => player.heroType != GameVars.TypeOfHero.undefined).GroupBy(player => (player.gameTeam, player.heroType)).All(same => same.Count() == 1))
                        continue;
                    faults.Add($"{request.Name}: afterwards two of one side have the same hero, though nobody may choose one that his side has already. Call GiveWay(player) for each who has got another side or hero: he chooses anew");
                    // Fresh seats after a fault, so that the next request isn't blamed for it. The
                    // set keeps one message for a request, however often it fails.
                    TakeSeats();
                }
            }
            Assert.InRange(moved, 10, int.MaxValue); // they were heard
            return faults.ToArray();
        }));

        static string Sides() => string.Join(' ', GameVars.playersList.Select(player => player.gameTeam));
    }

    /// <summary>Only a place may get another one of the same side, as a bot plays on for who has left. New requests are found by themselves.</summary>
    [Fact]
    public void Once_the_countdown_has_begun_no_request_changes_the_sides()
    {
        var room = OpenForFriends();
        wire.Run(0.1); // the arena stands
        Found.Nothing(room.Ask(() =>
        {
            var (random, faults) = (new Random(1), new SortedSet<string>());
            TakeSeats();
            GameRoom.Instance!.setMaxNumberOfPlayers(GameVars.MAX_NUMBER_OF_PLAYERS);
            foreach (var request in Requests.Where(request => request.Name != nameof(GameRoom.forceShutdownRoom))) // after that one nobody plays
                for (var time = 0; time < 30; time++)
                {
                    // New seats and new random arguments for each of up to 30 tries, because a
                    // request may change the sides only with certain places or values.
                    TakeSeats();
                    var before = Sides();
                    Ask(request, random);
                    var now = Sides();
                    // The numbers of players on A and B have to stay the same, and whoever was
                    // there before has to keep his side. A player who is new is compared with
                    // himself and passes, as when a bot takes the place of a person on the same
                    // side.
                    if (now.Values.Order().SequenceEqual(before.Values.Order()) && now.All(one => before.GetValueOrDefault(one.Key, one.Value) == one.Value))
                        continue;
                    faults.Add($"{request.Name} still changes who plays on which side when the countdown runs: a side plays with fewer, or against others than it has chosen its heroes for. Let it do nothing then: MayArrange(caller) asks for that, and IsAdministrator(caller) doesn't");
                    break;
                }
            return faults.ToArray();
        }));

        static Dictionary<PlayerInfo, GameVars.GameTeam> Sides() => GameVars.playersList.ToDictionary(player => player, player => player.gameTeam);
    }

    /// <summary>They arrange it themselves, and choose their heroes there.</summary>
    Peer OpenForFriends() => wire.Add("room", () =>
    {
        TestMatch.Prepare();
        Templates.RegisterForRooms();
        GameRoom.Open(new() { Options = new(), Pass = new("it", port, new string('7', 64), "") });
        GameRoom.Instance!.GameMode = GameModeType.custom;
    });

    /// <summary>All that the people in a room can ask it for.</summary>
    static IEnumerable<MethodInfo> Requests => typeof(GameRoom).GetMethods().Where(method => method.GetCustomAttribute<RemoteAttribute>()?.From == From.Anyone);

    /// <summary>The administrator does, and somebody else, for anything.</summary>
    static void Ask(MethodInfo request, Random random)
    {
        // TakeSeats makes player 1 the administrator, and 2 to 6 are the other people. The bots
        // ask for nothing.
        foreach (var player in (int[])[1, random.Next(2, 7)])
            request.Invoke(GameRoom.Instance, [.. request.GetParameters().Select(value => ValueOf(value.ParameterType, player))]);

        // Integers run from 0 to 7, the eight places of TakeSeats, and arrays come empty. A
        // parameter of a class not listed here needs a public constructor without parameters, or
        // CreateInstance throws.
        object ValueOf(Type type, int player) => type == typeof(Caller) ? new Caller(new(player), Clock.Now) : type == typeof(int) ? random.Next(8)
            : type == typeof(bool) ? random.Next(2) == 0 : type == typeof(string) ? "" : type.IsEnum ? random.GetItems(Enum.GetValues(type).Cast<object>().ToArray(), 1)[0]
            : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : Activator.CreateInstance(type)!;
    }

    /// <summary>Six people and two bots.</summary>
    static void TakeSeats() => GameVars.playersList = [.. Enumerable.Range(0, 8).Select(seat => new PlayerInfo(new Player(seat + 1))
    {
        playerID = seat < 6 ? seat + 1 : -seat, isBot = seat >= 6, isAdmin = seat == 0, heroType = GameVars.AllHeroes.ElementAt(seat / 2),
        gameTeam = seat % 2 == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB,
    })];

    [Fact]
    public void However_often_tickets_are_shown_they_take_no_place_from_those_who_play()
    {
        var key = new string('7', 64);
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            PHPCommunicator.StandIn = (_, _) => "{}";
            GameRoom.Open(new() { Options = new(), Pass = new("it", port, key, "") });
        });
        var ticket = SeatTickets.Make(key, 7, 1, watches: false);
        var first = wire.Add("first", () => GuestEnd.Start("localhost", port, "seven", ticket: ticket));
        wire.Run(1);
        wire.Add("eve", () =>
        {
            // Seventy-five attempts come at once: 25 with player 8's ticket for watching, 25 with
            // player 9's for a seat, and 25 for different players, of whom 13 watch and 12 would
            // play.
            for (var i = 0; i < 25; i++)
            {
                Link.Join("localhost", port, SeatTickets.Make(key, 8, 1, watches: true));
                Link.Join("localhost", port, SeatTickets.Make(key, 9, 1, watches: false));
                Link.Join("localhost", port, SeatTickets.Make(key, 100 + i, 1, watches: i % 2 == 0));
            }
        });
        wire.Run(6);
        // Of all these at most 25 connections remain, and only the first guest counts as a
        // connected player. His program then ends without a farewell, and his ticket still has to
        // bring him back.
        Assert.InRange(room.Ask(() => Network.Players.Count), 20, 25);
        Assert.Equal(1, room.Ask(() => GameRoom.number_of_players_connected));
        first.Do(World.Reset);
        var again = wire.Add("again", () => GuestEnd.Start("localhost", port, "seven", ticket: ticket));
        wire.Run(1);
        Assert.Contains("reconnectResponse(True", Told(again));
    }

    [Fact]
    public void Who_shows_his_ticket_again_and_again_and_never_listens_keeps_nobody_out()
    {
        var key = new string('7', 64);
        wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            PHPCommunicator.StandIn = (_, _) => "{}";
            GameRoom.Open(new() { Options = new(), Pass = new("it", port, key, "") });
        });
        var eve = wire.Add("eve", () => { });
        void Flood(int times)
        {
            for (; times > 0; times--)
            {
                // The reset drops Eve's old links without telling the room, which has to cope with
                // connections that no longer answer.
                eve.Do(() =>
                {
                    World.Reset(); // without a word
                    for (var i = 0; i < 30; i++)
                        Link.Join("localhost", port, SeatTickets.Make(key, 8, 1, watches: false));
                });
                wire.Run(0.3);
            }
        }
        // Twenty waves of 30 are 600 attempts in 6 seconds before the five guests come. Ten more
        // waves follow, to see that those who have got in aren't pushed out.
        Flood(20);
        Peer[] others = [.. Enumerable.Range(10, 5).Select(player =>
            wire.Add($"{player}", () => GuestEnd.Start("localhost", port, "guest", ticket: SeatTickets.Make(key, player, 1, watches: false))))];
        Flood(10);
        Assert.All(others, other => Assert.True(other.Ask(() => Network.IsConnected)));
    }

    [Fact]
    public void Who_has_all_places_for_watching_makes_one_for_somebody_else()
    {
        var key = new string('7', 64);
        wire.Elsewhere.Add("ann");
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            GameRoom.Open(new() { Options = new(), Pass = new("it", port, key, "") });
        });
        wire.Add("eve", () =>
        {
            for (var i = 0; i < 9; i++)
                Link.Join("localhost", port, SeatTickets.Make(key, 100 + i, 1, watches: true));
        });
        wire.Run(3);
        var ann = wire.Add("ann", () => GuestEnd.Start("localhost", port, "ann", ticket: SeatTickets.Make(key, 7, 1, watches: true)));
        wire.Run(2);
        Assert.True(ann.Ask(() => Network.IsConnected));
        wire.Add("more", () => Link.Join("localhost", port, SeatTickets.Make(key, 200, 1, watches: true)));
        wire.Run(2);
        Assert.True(ann.Ask(() => Network.IsConnected));
        wire.Run(4);
        // Nine attempts by Eve, Ann's and one more make eleven, but nine connections remain. Ann
        // was still there after the eleventh, so it wasn't she who made way for it.
        Assert.Equal(9, room.Ask(() => Network.Players.Count));
    }

    [Fact]
    public void Who_is_refused_and_asks_on_and_on_is_heard_now_and_then()
    {
        var key = new string('7', 64);
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            PHPCommunicator.StandIn = (_, _) => "{}";
            GameRoom.Open(new() { Options = new(), Pass = new("it", port, key, "") });
        });
        Peer Come(int player) => wire.Add($"{player}", () => GuestEnd.Start("localhost", port, "guest", ticket: SeatTickets.Make(key, player, 1, watches: false)));
        Come(7);
        // The room has to be closed first, else Eve could be given a seat and not a refusal.
        wire.RunUntil(() => room.Ask(() => GameRoom.Instance!.IsClosed));
        var eve = Come(8);
        for (var i = 0; i < 50; i++)
        {
            eve.Do(() =>
            {
                if (Network.IsConnected)
                    GuestEnd.Tell("receivePlayerInfo", GuestEnd.Record);
            });
            wire.Run(0.1);
        }
        // Fifty rounds of 0.1 seconds last 5 seconds, and five refusals are heard, about one a
        // second. Split gives one piece more than there are matches, hence the 1 taken off.
        Assert.Equal(5, Told(eve).Split("youHaveBeenRefused").Length - 1);
    }

    /// <summary>Spectators see what the other side does.</summary>
    [Fact]
    public void A_ticket_for_a_seat_is_none_for_watching()
    {
        var key = new string('7', 64);
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            GameRoom.Open(new() { Options = new(), Pass = new("it", port, key, "") });
        });
        // Player 8 comes with both kinds of ticket, and both connections are accepted. Below, the
        // room's own registration is called for both, and only the one whose ticket was made for
        // watching becomes a spectator.
        foreach (var watches in new[] { true, false })
            wire.Add($"{watches}", () => Network.Join("localhost", port, SeatTickets.Make(key, 8, 1, watches)));
        wire.Run(2);
        Assert.Equal((2, 1), room.Ask(() =>
        {
            foreach (var player in Network.Players)
                SpectatorsManager.Instance!.RegisterRpc(new(player, 0));
            return (Network.Players.Count, SpectatorsManager.Instance!.Spectators.Count);
        }));
    }

    [Fact]
    public void Nobody_but_the_room_is_shown_a_ticket()
    {
        var key = new string('7', 64);
        var thief = wire.Add("thief", () =>
        {
            // The thief stands at the room's port and writes down the string that a guest
            // presents. An empty diary means that nothing was handed over, not even ahead of a
            // refusal.
            Network.Approve = (_, values) =>
            {
                GuestEnd.Diary.Add(values.Read<string>());
                return Answer.Refuse("thanks");
            };
            Network.Host(port, 9);
        });
        var ann = wire.Add("ann", () =>
        {
            GuestEnd.Diary.Clear();
            ClientRoomCommunicator.DisconnectedFromServer += GuestEnd.Diary.Add;
            // Ann expects the public half of the real room's key. The thief hosts without that
            // key, so she gives up before her ticket is sent.
            ClientRoomCommunicator.Join("localhost", port, new() { heroType = GameVars.TypeOfHero.cop }, "her ticket", SeatTickets.RoomKey(key).Public.Text);
        });
        wire.Run(1);
        Assert.Equal("room_not_reached", Told(ann));
        Assert.Equal("", Told(thief));
    }

    /// <summary>What they say to each other may mean something else there.</summary>
    [Theory]
    [InlineData("an older one")]
    [InlineData(null)]
    public void Nobody_plays_in_a_friends_room_of_another_version(string? version)
    {
        wire.Add("room", () =>
        {
            // Four values make an answer without a version; the theory leaves it so for null or
            // adds a fifth that doesn't match. This host accepts everybody, so it is the guest's
            // side that has to turn away.
            object?[] answer = [Arena3Lanes.Name, (int)GameModeType.casual, false, (int)GameVars.GameTeam.undefined];
            Network.Approve = (_, _) => Answer.Accept(version is null ? answer : [.. answer, version]);
            Network.Host(port, 9);
        });
        var ann = wire.Add("ann", () =>
        {
            GuestEnd.Diary.Clear();
            ClientRoomCommunicator.DisconnectedFromServer += GuestEnd.Diary.Add;
            ClientRoomCommunicator.Join("localhost", port, new() { heroType = GameVars.TypeOfHero.cop });
        });
        wire.Run(1);
        Assert.Equal("room_other_version", Told(ann));
    }

    [Fact]
    public void A_league_waits_ten_minutes_for_ten()
    {
        Peer room = Open();
        room.Do(() => GameRoom.Instance!.league = true);
        var ann = Enter("ann");
        wire.Run(2.5);
        // The countdown starts at 600 seconds, which are ten minutes, and falls by one a second.
        Assert.Contains("waitLeagueGameStart(600, 1) waitLeagueGameStart(599, 1)", Told(ann));
        for (var number = 2; number <= 10; number++)
            Enter($"guest {number}");
        wire.Run(1.5);
        // The tenth player starts the match long before the time is up. The last letters of TeamA
        // and TeamB then show the sides alternating in the list.
        Assert.Contains("allPlayersConnected()", Told(ann));
        Assert.Equal("ABABABABAB", room.Ask(() => string.Concat(GameVars.playersList.Select(player => player.gameTeam.ToString()[^1]))));
    }

    /// <summary>Friends stay together, whatever the order in which they come.</summary>
    [Fact]
    public void The_lobbys_teams_hold()
    {
        var room = Open("casual");
        // The lobby's numbers only tell who belongs together: team 2 comes first and gets side A,
        // and Cleo's team 1 gets B.
        var (ann, _, _) = (Enter("ann", team: 2), Enter("bob", team: 2), Enter("cleo", team: 1));
        wire.Run(8);
        Assert.StartsWith("ann:A bob:A cleo:B", List(ann));
        Assert.Equal(5, room.Ask(() => GameVars.playersList.Count(player => player.gameTeam == GameVars.GameTeam.TeamA)));
    }

    [Fact]
    public void A_room_ends_when_nobody_comes_and_when_all_have_left()
    {
        var room = Open();
        // An empty room outlasts 29 seconds, and Ann's coming ends that wait: five seconds later
        // it still runs.
        wire.Run(29);
        Assert.False(room.Ask(() => GameRoom.Instance!.HasEnded));
        var ann = Enter("ann");
        wire.Run(5);
        Assert.False(room.Ask(() => GameRoom.Instance!.HasEnded));
        // Others stand at the door when she goes. The room is Bob's then, and not only for a minute.
        var zoe = wire.Add("zoe", () => Network.Join("localhost", port, "zoe"));
        wire.Run(1);
        ann.Do(() => Network.Stop());
        wire.Run(1);
        var bob = Enter("bob");
        wire.Run(70);
        Assert.False(room.Ask(() => GameRoom.Instance!.HasEnded));
        // With Zoe and Bob gone nobody is connected, and the room ends within a second. It doesn't
        // wait for new guests as it did at first.
        foreach (var guest in (Peer[])[zoe, bob])
            guest.Do(() => Network.Stop());
        wire.Run(1);
        Assert.True(room.Ask(() => GameRoom.Instance!.HasEnded));
    }

    [Fact]
    public void Whoever_opens_a_room_by_hand_has_a_say_in_its_configuration()
    {
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            // The file has to be there before GameRoom.Open, as nothing else in the test passes
            // the 12 on to SELECTHEROTIMEOUT.
            Files.Write("config.txt", """{"select_hero_timeout": 12}"""u8.ToArray());
            GameRoom.Open(new() { Options = new(), HasOwnDocuments = true });
        });
        Assert.Equal(12, room.Ask(() => GameVars.SELECTHEROTIMEOUT));
    }

    /// <summary>Else he is offered levels that the room doesn't give.</summary>
    [Fact]
    public void Who_joins_plays_by_the_configuration_of_the_room()
    {
        const int port = 7348;
        wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Templates.RegisterForRooms();
            Files.Write("config.txt", """{"hero_levels": false, "glider": false}"""u8.ToArray());
            GameRoom.Open(new() { Options = new() { Players = 1 }, Scene = Arena3Lanes.Name, IsPatient = true, HasOwnDocuments = true }, port);
        });
        // config.txt is written in the room's peer only. That Ann finds levels and glider switched
        // off shows that the settings reach her by joining.
        var ann = wire.Add("ann", () =>
        {
            TestMatch.Prepare();
            Rooms.Join("localhost", port, GameVars.TypeOfHero.cop);
        });
        // The upgrade is asked of a weapon of her hero, who exists only some time after joining,
        // so the test waits for him.
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 15);
        Assert.Equal((false, false), ann.Ask(() => (GameManager.Instance!.playerHeroInfo!.weapons[1]!.IsUpgradeAvailable, GameVars.wGlider)));
    }
}
