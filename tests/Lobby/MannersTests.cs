/*
 * Plays the messages of ToLobby, found by reflection, between players in different relations, and
 * checks which messages come back, to whom, how often and with what text. Two programs take part:
 * the players' one keeps their connections in lines, used inside people.Do, and the lobby's one
 * fills heard through Link.Saying, used inside town.Services. A test gives out ids, sets friends
 * in Town.Backend, lets the players Come, has them Say something, and lets town.Run pass the time
 * in which it arrives. What breaks a rule is gathered as a sentence and reported at the end,
 * beside a count which proves that something was heard.
 */
using System.Net;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What one player can do to another with each message of the lobby, who hears of it, and what it keeps of him. New ones are found by themselves.</summary>
public class MannersTests : InWorld
{
    /// <summary>
    /// Ids are given out from 1000 upwards, so 999 is never one of a pair. Left takes the numbers
    /// from 1000 to 9999 for players, so the ids of a test have to stay below 10000.
    /// </summary>
    const int first = 1000, alone = first - 1;

    /// <summary>What a player says, as one of these to the one whom he names.</summary>
    static readonly string[] relations = ["stranger", "friend", "partner", "himself", "gone"];

    /// <summary>They say it as well, and hear and bring about the same: the next stranger, the other one of a pair, and another friend of the same player.</summary>
    static readonly string[] again = ["stranger", "partner", "friend"];

    /// <summary>Only one of a pair may do this, they part by different messages, or two really compete for it.</summary>
    static readonly string[] forOne =
    [
        nameof(ToLobby.RankedGameRequestGrouped), nameof(ToLobby.CancelFriendMatchByOwner), nameof(ToLobby.OnPlayerAnswerOnFriendsGameRequest), nameof(ToLobby.receivePlayerInfo),
    ];

    // ---- in the players' programs
    static readonly Dictionary<int, Link> lines = [];

    /// <summary>
    /// Only starts the connections: a player signs in when his line is connected, which needs
    /// town.Run. Before that Peers[0] can't be used, so callers run the town for half a second
    /// after it.
    /// </summary>
    static void Come(params int[] players)
    {
        foreach (var player in players)
        {
            var line = lines[player] = Link.Join("localhost", Lobby.Port);
            line.Connected += _ =>
            {
                line.Peers[0].SignIn($"token {player}");
                line.Peers[0].HeardLines(0);
                line.Peers[0].receivePlayerStatus(0, LobbyPlayerInfo.Status.Pregame);
            };
        }
    }

    /// <summary>
    /// The place in this array is the number by which the tests name a message. The array is built
    /// anew at each use, so a number holds only as long as reflection keeps its order. SignIn is
    /// left out because Come has already said it.
    /// </summary>
    static MethodInfo[] Messages => [.. typeof(ToLobby).GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly).Where(message => message.Name != nameof(ToLobby.SignIn))];

    /// <summary>Those in which somebody can write something.</summary>
    static IEnumerable<(int Index, MethodInfo Item)> Worded =>
        Messages.Index().Where(message => message.Item.GetParameters().Any(value => value.ParameterType == typeof(string) || value.ParameterType == typeof(string[])));

    /// <summary>
    /// The first of each pair calls and the second says yes. Time has to pass between the two, for
    /// the question must have arrived before it is answered, and again afterwards, so that they are
    /// partners when this returns.
    /// </summary>
    static void BePartners(Town town, Peer people, params (int Caller, int Called)[] pairs)
    {
        people.Do(() => Array.ForEach(pairs, pair => lines[pair.Caller].Peers[0].RequestPlayerToPlay(0, pair.Called)));
        town.Run(0.1);
        people.Do(() => Array.ForEach(pairs, pair => lines[pair.Called].Peers[0].OnPlayerAnswerOnFriendsGameRequest(0, true)));
        town.Run(0.1);
    }

    /// <summary>
    /// Has to run in the players' program, as lines belongs to it. It is emptied too, so that the
    /// next round begins with its own connections only.
    /// </summary>
    static void Leave()
    {
        foreach (var line in lines.Values)
            line.Close(0);
        lines.Clear();
    }

    /// <summary>Whatever can be switched is switched to and fro.</summary>
    static void Say(int speaker, int number, int other, int often = 20)
    {
        // With the usual 20 times, the first says the long text, the next nine say the other one's
        // id as text, and the last ten the long text again. Yes and no take turns, beginning with
        // yes. With often at 1 only the long text and a yes are said.
        for (var times = 0; times < often; times++)
            Say(speaker, number, other, times is > 0 and < 10 ? $"{other}" : typed, times % 2 == 0);
    }

    /// <summary>
    /// Says it once, whatever the message is: the first argument is the speaker's own connection,
    /// and the others are made up from the types and names of the parameters.
    /// </summary>
    static void Say(int speaker, int number, int other, string text, bool isYes = true, string to = everybody)
    {
        var message = Messages[number];
        // Two parameters are known by name. A tab gets the name of the chat and not the text, and
        // a password stays empty unless the long text is said. So of 20 times the first and the
        // last ten have a password, and the nine between are open to everybody.
        message.Invoke(null, [lines[speaker].Peers[0], .. message.GetParameters()[1..].Select(value => ValueOf(value.ParameterType, other, value.Name == tab ? to : value.Name == password && text != typed ? "" : text, isYes))]);
    }

    /// <summary>Nobody else may have it on his screen as it is.</summary>
    static readonly string typed = $"x\n{new string('x', 2000)}";

    /// <summary>Without one everybody may come.</summary>
    const string password = "password";

    /// <summary>To whom a line is said.</summary>
    const string tab = "tab", everybody = nameof(LobbyChatUI.TypeOfOpenChat.Global);

    /// <summary>
    /// A list of ids names the same player twice, so that duplicates are tried as well, and a list
    /// of texts has nine equal ones. IPEndPoint has no constructor without parameters and so needs
    /// a case of its own. Whatever is left gets its default, which for an enum is the value 0; a
    /// class without such a constructor would throw here.
    /// </summary>
    static object ValueOf(Type type, int other, string text, bool isYes) => type == typeof(int) ? other : type == typeof(string) ? text : type == typeof(bool) ? isYes
        : type == typeof(int[]) ? new[] { other, other } : type == typeof(string[]) ? Enumerable.Repeat(text, 9).ToArray()
        : type == typeof(IPEndPoint) ? new IPEndPoint(IPAddress.Loopback, 20001) : Activator.CreateInstance(type)!;

    // ---- in the lobby's
    static readonly List<string> heard = [];

    /// <summary>
    /// Called for what the lobby sends. It writes one line of four words parted by single spaces:
    /// reader, message, "himself" or nothing, "raw" or nothing. A missing word leaves its space, so
    /// after Split the third word is still about himself: "1003 X  raw" gives "1003", "X", "" and
    /// "raw". Raw is a text with a line break or more than 200 characters, and typed has both, so
    /// shortening alone or joining the lines alone is not enough.
    /// </summary>
    static void Note(LinkPeer to, string message, object?[] values)
    {
        // For the player who is alone the names of the parameters are laid beside the values,
        // without the first parameter, which is the connection. Only a number above 0 whose name
        // has "others" in it is noted, and as a whole sentence, since it is a fault already.
        // Nothing else that he gets is written down.
        if (to.Account is LobbyPlayer { Id: alone } && typeof(ToClient).GetMember(message).OfType<MethodInfo>().First().GetParameters()[1..] is var names)
            heard.AddRange(names.Zip(values).Where(one => one.First.Name!.Contains("others", StringComparison.OrdinalIgnoreCase) && one.Second is > 0).Select(one =>
                $"{message} tells a player who is alone of {one.Second} {one.First.Name}: he is counted among them, and whoever asks is to be left out"));
        else if (to.Account is LobbyPlayer player)
            heard.Add($"{player.Id} {message} {(values.Any(value => value is LobbyPlayerInfo who && who.playerID == player.Id || Equals(value, player.Id) || Equals(value, player.Account.nickName)) ? "himself" : "")} {(values.SelectMany(value => value as string[] ?? [value as string ?? ""]).Any(text => text.Contains('\n') || text.Length > 200) ? "raw" : "")}");
    }

    /// <summary>It is what they ask for, or the services know that they may.</summary>
    static readonly string[] forStrangers = [nameof(ToClient.SendPlayerMatchRequest), nameof(ToClient.answerOnRequestResponse), nameof(ToClient.globalChat)];

    /// <summary>A player gets them each time: they bring what is written to him, or keep right what he is looking at.</summary>
    static readonly string[] eachTime = [nameof(ToClient.receivePrivateChat), nameof(ToClient.TellStanding), nameof(ToClient.gameRoomPlayerCountUpdate)];

    /// <summary>Their readers know their own names in them.</summary>
    static readonly string[] ofReaders = [nameof(ToClient.OnPlayerAnsweredOnFriendsGameRequest), nameof(ToClient.confirmationForPlayerOnlineStatus), nameof(ToClient.receivePrivateChat), nameof(ToClient.globalChat)];

    /// <summary>
    /// First each message is said 20 times at once in each relation, then of friends and strangers
    /// who are in a match, then slowly with new names. When all have left, the lobby is searched
    /// for what it still remembers, and at last a single player tries everything alone.
    /// </summary>
    [Fact]
    public void Nobody_pesters_strangers_or_rings_for_ever_or_is_told_of_himself()
    {
        // Of 20 times at once the other one may hear up to six. The pause is in seconds, between
        // the four times that the same is said without haste.
        const int most = 6, pause = 12;
        const string nobody = "nobody hears of it";
        var town = new Town();
        // Subscribed inside the services, so that Note runs there and writes to the same list
        // which the tests read through Ask.
        town.Services.Do(() => Link.Saying += Note);
        var people = town.Stranger(BitStreamCodecHelper.BitStreamCodecInit);
        var (next, faults, reached) = (first, new List<string>(), 0);
        List<(string Message, string To, string What)> told = [];
        foreach (var (number, message) in Messages.Index())
        {
            // Five relations and three repeated ones make eight pairs, so a message uses up 16
            // ids. The first has 1000 to 1015, where the friends are 1002 and 1003 and the next
            // message begins at 1016.
            var pairs = relations.Concat(again).Select(relation => (Relation: relation, Eve: next++, Ann: next++)).ToArray();
            // The last pair is the second "friend". It takes over the friend of the first one, so
            // 1002 and 1014 both speak to 1003. That shows whether one speaker uses up what the
            // other may say.
            pairs[^1].Ann = pairs.First(pair => pair.Relation == "friend").Ann;
            town.Services.Do(() =>
            {
                // The one who is spoken to keeps the friends he has, because two speakers share
                // him; writing only the new one would make the first a stranger again.
                foreach (var (_, eve, ann) in pairs.Where(pair => pair.Relation != "stranger"))
                    (Town.Backend[eve].friends, Town.Backend[ann].friends) = ([ann], [.. Town.Backend[ann].friends, eve]);
            });
            // Of a pair that is "gone" only the speaker comes, so he names somebody who isn't
            // there. Distinct is needed for the shared friend, who would otherwise connect twice
            // and lose his first line from lines.
            people.Do(() => Come([.. pairs.SelectMany(pair => pair.Relation == "gone" ? [pair.Eve] : (int[])[pair.Eve, pair.Ann]).Distinct()]));
            town.Run(0.5);
            // Eve is the one who speaks in both pairs. In the first she has called her partner, in
            // the last she was called by him, so a message that takes the speaker for the owner
            // comes out differently.
            var (asks, isAsked) = (pairs.First(pair => pair.Relation == "partner"), pairs.Last(pair => pair.Relation == "partner"));
            BePartners(town, people, (asks.Eve, asks.Ann), (isAsked.Ann, isAsked.Eve));
            people.Do(() =>
            {
                lines[asks.Eve].Peers[0].ReadyForMatch(true);
                lines[isAsked.Eve].Peers[0].ReadyForMatch(true);
            });
            // What the other ones have got by this message so far. It is complete enough for
            // "himself" only because the stranger, the friend and the partner stand before him in
            // relations.
            HashSet<string> forOthers = [];
            // What the first pair of a relation brought about, to compare with the second pair.
            Dictionary<string, string> brought = [];
            foreach (var (relation, eve, ann) in pairs)
            {
                if (relation == "friend" && brought.TryGetValue(relation, out var before) && !before.Contains("the other one"))
                    continue; // the first one wasn't heard either
                // Emptied before each pair, so that what is read afterwards was brought about by
                // this speaker.
                town.Services.Do(() => heard.Clear());
                people.Do(() => Say(eve, number, relation == "himself" ? eve : ann));
                town.Run(0.3);
                if (message.GetParameters().Any(value => value.Name == tab))
                    town.Run(0.4); // who speaks to everybody waits for his turn
                // Says who gets which message, without ids and without how often, and in a fixed
                // order. Only so can the outcomes of two pairs with different players be compared
                // as texts. TellStanding is left out here and below.
                var outcome = string.Join(", ", town.Services.Ask(() => heard.ToArray()).Select(line => line.Split(' '))
                    .Where(words => words[1] != nameof(ToClient.TellStanding) && (words[0] == $"{eve}" || words[0] == $"{ann}"))
                    .Select(words => $"{(words[0] == $"{eve}" ? "he" : "the other one")} gets {words[1]}{(words[2] == "" ? "" : " about himself")}").Distinct().Order().DefaultIfEmpty(nobody));
                // TryAdd succeeds for the first pair of a relation, and nothing is compared then.
                // The second must bring the same, except for what stands in forOne. A second
                // friend may have another outcome, but not none at all.
                if (!brought.TryAdd(relation, outcome) && brought[relation] != outcome && !forOne.Contains(message.Name) && (relation != "friend" || outcome == nobody)) // he may be told that another one was there first
                    faults.Add(relation == "partner"
                        ? $"{message.Name}: if the one who has called his partner says it, {brought[relation]}. If the one who was called says it, {outcome}. Who speaks isn't always the owner: LobbyDuo's pair.OtherThan(player) is the other one. If only one of them may, it stands in forOne here"
                        : $"{message.Name}: if a {relation} says it, {brought[relation]}. If another one says the same right after, {outcome}. Nobody pays for what somebody else has said: count it by who says it, or by both as RateLimits<(int From, int To)> can. If two really compete, it stands in forOne here");
                // Equal lines are counted together. As the words "himself" and "raw" belong to the
                // line, the same message with and without them is counted apart.
                foreach (var (line, times) in town.Services.Ask(() => heard.ToArray()).CountBy(line => line))
                {
                    // The var pattern always matches; it is there to give the split words a name
                    // within one expression.
                    var (reader, toldWhat, isOfHimself) = line.Split(' ') is var words ? (int.Parse(words[0]), words[1], words[2] != "") : default;
                    if (toldWhat == nameof(ToClient.TellStanding) || reader != eve && reader != ann)
                        continue;
                    if (isOfHimself && !ofReaders.Contains(toldWhat) && relation != "himself")
                        faults.Add($"{message.Name}: who gets {toldWhat} is told of himself, and not of the other one");
                    // Kept for the ledger at the end, whether it is a fault or not.
                    told.Add((message.Name, relation, $"{(reader == ann ? "the other one gets" : "who says it gets")} {toldWhat}"));
                    if (reader == ann)
                    {
                        reached++;
                        if (line.EndsWith("raw"))
                            faults.Add($"{message.Name}: whatever somebody types fills the other one's screen ({toldWhat}): RestrictParameters.Spoken makes a line of it");
                        forOthers.Add(toldWhat);
                        // Six equal lines are still allowed, seven are a fault.
                        if (times > most)
                            faults.Add($"{message.Name}: a {relation} who says it 20 times at once has the other one told {times} times ({toldWhat}): it wants a RateLimit");
                        if (relation == "stranger" && !forStrangers.Contains(toldWhat))
                            faults.Add($"{message.Name}: a stranger who has nothing to do with the one who says it gets {toldWhat}. By what is he found? These two are no friends, and both are in no clan: "
                                + $"who looks for members by the clan's name alone finds all who have none, for theirs is \"{ClanInfo.None}\" too. Only what everybody may send to everybody stands in {nameof(forStrangers)} here");
                    }
                    else if (relation == "himself" && forOthers.Contains(toldWhat) && !ofReaders.Contains(toldWhat) && !forStrangers.Contains(toldWhat))
                        faults.Add($"{message.Name}: who names himself gets his own {toldWhat}");
                }
            }
            people.Do(Leave);
        }
        Assert.InRange(reached, 10, int.MaxValue); // they were heard

        // Each says something else of a friend who is in a match: whatever that was for is over when the friend is back from it. Then he says it of a stranger there.
        foreach (var some in Messages.Index().GroupBy(message => message.Index % (Messages.Length / 15 + 1))) // no more come from one place
        {
            // The groups are made by the remainder, with at most 15 messages in each: 40 messages
            // give 40 / 15 + 1 = 3 groups, of 14, 13 and 13. Each message has a pair of its own,
            // so what is heard can be put down to it by the reader's id alone.
            var pairs = some.Select(message => (message.Item.Name, Number: message.Index, Eve: next++, Ann: next++)).ToArray();
            town.Services.Do(() => Array.ForEach(pairs, pair => (Town.Backend[pair.Eve].friends, Town.Backend[pair.Ann].friends) = ([pair.Ann], [pair.Eve])));
            people.Do(() => Come([.. pairs.SelectMany(pair => (int[])[pair.Eve, pair.Ann])]));
            town.Run(0.5);
            (string Name, int Number, int Eve, int Ann)[] strangers = [.. pairs.Zip(pairs[1..].Append(pairs[0]), (pair, next) => pair with { Ann = next.Ann })];
            // In strangers each speaker is set before the friend of the next pair, and the last
            // before that of the first. First, though, they speak of their own friends, whose
            // return uses up whatever was waiting for it. Then comes a match in which nobody
            // speaks, so what is heard after that return comes with every return.
            SayInMatch(pairs);
            SayInMatch([]);
            var usual = town.Services.Ask(() => heard.ToArray());
            faults.AddRange(from line in usual.Select(line => line.Split(' '))
                            from pair in pairs
                            where line[0] == $"{pair.Eve}" && line[1] != nameof(ToClient.TellStanding)
                            select $"{pair.Name}: who has said it of a friend in a match gets {line[1]} each time that the friend is back from a further one. Forget whom it has been told");
            // What comes with any return is already in usual and is taken off below. What remains
            // for the one in the match was brought by the stranger, either at once or when he is
            // back.
            var during = SayInMatch(strangers);
            faults.AddRange(from line in during.Concat(town.Services.Ask(() => heard.ToArray())).Except(usual).Select(line => line.Split(' '))
                            from pair in strangers
                            where line[0] == $"{pair.Ann}" && !forStrangers.Contains(line[1]) && line[1] != nameof(ToClient.TellStanding)
                            select $"{pair.Name}: who is in a match gets {line[1]}, then or when he is back, from a stranger who says it of him. Ask first whether they know each other, as LobbyDuo does. "
                                + $"Only what everybody may send to everybody stands in {nameof(forStrangers)} here");

            // Without haste, and each time with another name: a match that somebody opens can't be called as one that is there.
            town.Services.Do(() => heard.Clear());
            string[] names = ["First", "Second", "Third", "Fourth"];
            foreach (var name in names)
            {
                people.Do(() => Array.ForEach(pairs, pair => Say(pair.Eve, pair.Number, pair.Ann, $"{name} {pair.Eve}")));
                // Long enough that a limit of a few seconds is over each time; only one that lasts
                // longer keeps the friend from being told again.
                town.Run(pause);
            }
            // Four times said and four times told is a fault; three times passes.
            faults.AddRange(from line in town.Services.Ask(() => heard.ToArray()).Select(line => line.Split(' ')).CountBy(words => (Reader: words[0], What: words[1]))
                            from pair in pairs
                            where line.Key.Reader == $"{pair.Ann}" && line.Value >= names.Length && !forStrangers.Contains(line.Key.What) && !eachTime.Contains(line.Key.What)
                            select $"{pair.Name}: who says it every {pause} seconds has his friend told each time ({line.Key.What}). Tell him once, and again only after minutes, as RateLimits<(int From, int To)> can. "
                                + $"Only what is written to him, or keeps right what he is looking at, stands in {nameof(eachTime)} here");
            people.Do(Leave);

            // What is heard meanwhile. What is heard when the match is over stays in the list.
            string[] SayInMatch((string Name, int Number, int Eve, int Ann)[] speakers)
            {
                Become(LobbyPlayerInfo.Status.InGame);
                // Emptied after the change to the match, so that what this change itself brings
                // isn't taken for an answer to the speakers.
                town.Services.Do(() => heard.Clear());
                people.Do(() => Array.ForEach(speakers, one => Say(one.Eve, one.Number, one.Ann, often: 1)));
                town.Run(0.3);
                // Copied before the list is emptied again, because the list is to hold only what
                // the return brings.
                var told = town.Services.Ask(() => heard.ToArray());
                town.Services.Do(() => heard.Clear());
                Become(LobbyPlayerInfo.Status.Pregame);
                return told;
            }

            // Always switches the friends of all pairs, whoever speaks. The player tells his
            // status himself, and his seat in the lobby is set as well, so that both say the same.
            void Become(LobbyPlayerInfo.Status status)
            {
                people.Do(() => Array.ForEach(pairs, pair => lines[pair.Ann].Peers[0].receivePlayerStatus(0, status)));
                town.Services.Do(() =>
                {
                    var (seats, match) = (Town.Lobby.Get<LobbySeats>()!, Town.Lobby.Get<InstanceManager>()!.Instances.First());
                    foreach (var (_, _, _, ann) in pairs)
                    {
                        // A seat is given only the first time. Later it is the same seat, and only
                        // isIn goes to and fro.
                        if (seats.Of(ann) is null)
                            seats.Give(match, [(Town.Lobby.Find(ann)!, 1)], watches: false, (_, _) => { });
                        seats.Of(ann)!.Seat.isIn = status == LobbyPlayerInfo.Status.InGame;
                    }
                });
                town.Run(0.2);
            }
        }

        // Everybody has left, their matches are over, and whoever was waited for has had his time.
        foreach (var room in town.Rooms)
            room.Do(RoomEnd.Close);
        // Has to come before the single player does: he is a LobbyPlayer as well, and Left would
        // find him in the lobby.
        town.Run(100);
        faults.AddRange(town.Services.Ask(() => Left.In(Town.Lobby)));

        // Nobody else is there, whatever he asks.
        town.Services.Do(() => heard.Clear());
        people.Do(() => Come(alone));
        town.Run(0.5);
        foreach (var (number, _) in Messages.Index())
        {
            // Asked again before each message, for the one before may have taken the request back,
            // and he would no longer be among those who wait.
            people.Do(() => lines[alone].Peers[0].RankedGameRequest(0, 0, GameRoomType.RoomType.liveArena, GameModeType.competitive, 1));
            town.Run(0.04);
            people.Do(() => Say(alone, number, alone, often: 1));
            town.Run(0.04);
        }
        // Note writes only faults for this player, and everybody else has left, so whatever stands
        // in the list is a fault.
        faults.AddRange(town.Services.Ask(() => heard.ToArray()));
        // What the services have logged counts too, unless it begins with "Info".
        Found.Nothing([.. faults.Distinct(), .. town.Services.Logged.Where(line => !line.StartsWith("Info")).Distinct()]);
        // One row for each message and what somebody gets by it. If that is so in all five
        // relations the row names none, otherwise they stand before it, as in "friend, partner:
        // the other one gets X".
        Ledger.Compare("Manners", told.GroupBy(one => (one.Message, one.What), one => one.To).Select(one => one.Distinct().ToArray() is var to && to.Length == relations.Length
            ? (one.Key.Message, one.Key.What) : (one.Key.Message, $"{string.Join(", ", to)}: {one.Key.What}")), nameof(MannersTests));
    }

    /// <summary>Nobody has heard it, so it is as good as new. Somebody else, who was as fast, says something new then: if he is heard, the time is over.</summary>
    [Fact]
    public void Who_was_too_fast_can_say_the_same_later_and_is_heard()
    {
        var town = new Town { IsBroken = true };
        town.Services.Do(() => Link.Saying += NoteTexts);
        var people = town.Stranger(BitStreamCodecHelper.BitStreamCodecInit);
        var (next, reached, faults) = (first, 0, new List<string>());
        foreach (var some in Worded.Chunk(7)) // no more come from one place
        {
            // Each message has two speakers, one right after the other, with a friend each.
            // Chunk(2) below relies on this order to find both again.
            var speakers = some.SelectMany(_ => (string[])["the same", "something new"], (message, later) => (message.Item.Name, Number: message.Index, Later: later, Id: next++, Friend: next++)).ToArray();
            town.Services.Do(() => Array.ForEach(speakers, one => (Town.Backend[one.Id].friends, Town.Backend[one.Friend].friends) = ([one.Friend], [one.Id])));
            people.Do(() => Come([.. speakers.SelectMany(one => (int[])[one.Id, one.Friend])]));
            town.Run(0.5);
            BePartners(town, people, [.. speakers.Select(one => (one.Id, one.Friend))]);
            // The 20 times use up what a speaker may say at once, so the 21st, with a text of its
            // own, is likely to be refused. Both say "the same" here; only later does the second
            // one say something new.
            people.Do(() => Array.ForEach(speakers, one =>
            {
                Say(one.Id, one.Number, one.Friend);
                Say(one.Id, one.Number, one.Friend, $"the same {one.Id}"); // too fast
            }));
            town.Run(2);
            var early = town.Services.Ask(() => heard.ToHashSet());
            people.Do(() => Array.ForEach(speakers, one => Say(one.Id, one.Number, one.Friend, $"{one.Later} {one.Id}")));
            town.Run(2.5); // who speaks to everybody waits for his turn
            // The list hasn't been emptied since, so this also holds what was heard early.
            var late = town.Services.Ask(() => heard.ToHashSet());
            foreach (var both in speakers.Chunk(2))
            {
                var (again, other) = ($"{both[0].Friend} the same {both[0].Id}", $"{both[1].Friend} something new {both[1].Id}");
                // Nothing can be learned if the fast line was heard after all, or if even the new
                // one isn't heard now: then the time isn't over, or this message doesn't bring the
                // text as it was typed.
                if (early.Contains(again) || !late.Contains(other))
                    continue;
                reached++;
                if (!late.Contains(again))
                    faults.Add($"{both[0].Name}: who was too fast, so that nobody heard him, says the same later, and again nobody hears him. Somebody else is heard then, who says something new. "
                        + "Remember what he has said only when nothing refuses it any more, also no RateLimit");
            }
            people.Do(Leave);
        }
        Found.Nothing(faults.Distinct());
        Assert.InRange(reached, 3, int.MaxValue); // they were too fast, and the time was over
    }

    /// <summary>What is taken back by a message of its own. All else that can be switched has a yes and a no.</summary>
    static readonly Dictionary<string, string> takenBack = new()
    {
        [nameof(ToLobby.RequestPlayerToPlay)] = nameof(ToLobby.CancelFriendMatchByOwner),
        [nameof(ToLobby.RankedGameRequest)] = nameof(ToLobby.CancelRankGameRequest),
        [nameof(ToLobby.TournamentApplicationRequest)] = nameof(ToLobby.CancelTournamentApplication),
    };

    /// <summary>Two say the same at the same moment. One of them has said it before, and taken it back: what ends by itself after a while ends for both at once.</summary>
    [Fact]
    public void Who_has_changed_his_mind_has_as_much_time_as_anybody_else()
    {
        // All in seconds: before the first one is taken back, for answers that come at once, and
        // for what ends by itself.
        const int toThink = 5, toAnswer = 2, longest = 320;
        var town = new Town { IsBroken = true };
        // The time is noted in whole seconds, which is why one second of difference is allowed
        // below.
        town.Services.Do(() => Link.Saying += (to, message, _) =>
        {
            if (to.Account is LobbyPlayer player)
                heard.Add($"{player.Id} {message} {(int)Clock.Now}");
        });
        var people = town.Stranger(BitStreamCodecHelper.BitStreamCodecInit);
        var (next, reached) = (first, 0);
        // A new message whose name begins with "Cancel" is a fault until takenBack says what it
        // belongs to. Otherwise it would simply not be tried here.
        var faults = Messages.Select(message => message.Name).Where(name => name.StartsWith("Cancel")).Except(takenBack.Values)
            .Select(name => $"{name}: say in {nameof(takenBack)} here what it takes back").ToList();
        foreach (var few in Messages.Index().Where(message => takenBack.ContainsKey(message.Item.Name) || message.Item.GetParameters().Any(value => value.ParameterType == typeof(bool))).Chunk(7)) // no more come from one place
        {
            var both = few.Select(message => (message.Item.Name, Number: message.Index, Restless: next++, His: next++, Calm: next++, Other: next++)).ToArray();
            (int Id, int Friend)[] pairs = [.. both.SelectMany(one => ((int, int)[])[(one.Restless, one.His), (one.Calm, one.Other)])];
            town.Services.Do(() => Array.ForEach(pairs, pair => (Town.Backend[pair.Id].friends, Town.Backend[pair.Friend].friends) = ([pair.Friend], [pair.Id])));
            people.Do(() => Come([.. pairs.SelectMany(pair => (int[])[pair.Id, pair.Friend])]));
            town.Run(0.5);
            // Only those who answer with yes or no begin as partners. Who says one of the messages
            // in takenBack begins without a partner.
            BePartners(town, people, [.. both.Where(one => !takenBack.ContainsKey(one.Name)).SelectMany(one => ((int, int)[])[(one.Restless, one.His), (one.Calm, one.Other)])]);
            people.Do(() => Array.ForEach(both, one => Say(one.Restless, one.Number, one.His, "")));
            town.Run(toThink);
            // Where there is a message for taking back, its number is looked up by name. Otherwise
            // the same message is said again with a no.
            people.Do(() => Array.ForEach(both, one =>
                Say(one.Restless, takenBack.TryGetValue(one.Name, out var no) ? Array.FindIndex(Messages, message => message.Name == no) : one.Number, one.His, "", isYes: false)));
            town.Run(0.5);
            people.Do(() => Array.ForEach(both, one =>
            {
                Say(one.Restless, one.Number, one.His, "");
                Say(one.Calm, one.Number, one.Other, "");
            }));
            town.Run(toAnswer);
            // Answers that came at once are dropped, so that only what happens later without
            // anybody's doing is compared.
            town.Services.Do(() => heard.Clear());
            town.Run(longest);
            var ends = town.Services.Ask(() => heard.ToArray()).Select(line => line.Split(' ')).ToLookup(words => int.Parse(words[0]), words => (What: words[1], At: int.Parse(words[2])));
            foreach (var one in both)
            {
                reached += ends[one.Calm].Count();
                // For each kind of message the first one of both players is compared. If the
                // restless one got none, At is 0 and nothing is said. Suppose it ends after 30
                // seconds: he said it at 0 and again at 5.5, so it should end at 35.5 for both. A
                // call left from the first time ends his at 30, and 30 is less than 35 - 1.
                if (ends[one.Calm].DistinctBy(end => end.What).FirstOrDefault(end => ends[one.Restless].FirstOrDefault(his => his.What == end.What).At is > 0 and var early && early < end.At - 1).What is { } what)
                    faults.Add($"{one.Name}: after a while it ends by itself ({what}), and too early for who has taken it back and said it again: the call that was to end the first one ends the second. "
                        + $"Note the moment when it begins, and let what After(...) calls ask whether it is still the same, as in {nameof(ToLobby.RequestPlayerToPlay)}; or take that call back with CancelCalls");
            }
            people.Do(Leave);
        }
        Found.Nothing(faults);
        Assert.InRange(reached, 1, int.MaxValue); // a question that nobody answers ends so
    }

    /// <summary>Each says a line to a friend, who is his partner and of his clan. Somebody else is there all the time, another one comes later, and both ask whatever can be asked.</summary>
    [Fact]
    public void What_is_said_to_some_is_read_by_nobody_else()
    {
        var town = new Town { IsBroken = true };
        // Messages that strangers may get anyway aren't noted. The global chat is, though it is
        // one of them, because here lines are said only in the other tabs, and none of these may
        // reach a stranger by it.
        town.Services.Do(() => Link.Saying += (to, message, values) =>
        {
            if (message == nameof(ToClient.globalChat) || !forStrangers.Contains(message))
                NoteTexts(to, message, values);
        });
        var people = town.Stranger(BitStreamCodecHelper.BitStreamCodecInit);
        var (next, reached, faults) = (first, 0, new List<string>());
        string[] some = [.. Enum.GetNames<LobbyChatUI.TypeOfOpenChat>().Where(name => name != everybody)];
        // A message with a tab is tried once for each chat but the global one, any other message
        // once. This local list hides the field of the same name; Come and Say still use the
        // field.
        var lines = Worded.SelectMany(message => (message.Item.GetParameters().Any(value => value.Name == tab) ? some : [""]).Select(to => (message.Item.Name, Number: message.Index, To: to)));
        foreach (var few in lines.Chunk(3)) // no more come from one place
        {
            var said = few.Select(line => (line.Name, line.Number, line.To, Id: next++, Friend: next++, Witness: next++, Newcomer: next++)).ToArray();
            town.Services.Do(() => Array.ForEach(said, one =>
            {
                (Town.Backend[one.Id].friends, Town.Backend[one.Friend].friends) = ([one.Friend], [one.Id]);
                // Only the speaker and his friend share a clan and a country. The witness and the
                // newcomer don't get these, so they have no part in any chat that goes by them.
                foreach (var account in (LobbyAccount[])[Town.Backend[one.Id], Town.Backend[one.Friend]])
                    account.clanName = account.country = $"home of {one.Id}";
            }));
            people.Do(() => Come([.. said.SelectMany(one => (int[])[one.Id, one.Friend, one.Witness])]));
            town.Run(0.5);
            BePartners(town, people, [.. said.Select(one => (one.Id, one.Friend))]);
            // The id tells whose secret it is, and the full stop closes it, so that it can't be
            // found as the beginning of a longer one.
            people.Do(() => Array.ForEach(said, one => Say(one.Id, one.Number, one.Friend, $"a secret of {one.Id}.", to: one.To)));
            town.Run(0.5);
            // Comes only after the line was said, so whatever he reads of it the lobby has kept
            // and told him afterwards.
            people.Do(() => Come([.. said.Select(one => one.Newcomer)]));
            town.Run(0.5);
            people.Do(() =>
            {
                // Witness and newcomer say every message there is, naming the speaker and with an
                // empty text. The secret can't come from them, so where it turns up the lobby has
                // given it out.
                foreach (var one in said)
                    for (var number = 0; number < Messages.Length; number++)
                    {
                        Say(one.Witness, number, one.Id, "");
                        Say(one.Newcomer, number, one.Id, "");
                    }
            });
            town.Run(4); // who asks so much is heard bit by bit
            var read = town.Services.Ask(() => heard.ToArray());
            foreach (var one in said)
            {
                // Looks for the secret anywhere in the text, since the lobby may put something
                // before or after it. The first word of a line is the reader.
                int[] readers = [.. read.Where(line => line.Contains($"a secret of {one.Id}.")).Select(line => int.Parse(line.Split(' ')[0])).Distinct()];
                reached += readers.Contains(one.Friend) ? 1 : 0;
                // Anybody but the two is a stranger, also the players of the other lines in this
                // round. If the witness hasn't read it, the sentence says that it came to those
                // who arrive later.
                if (readers.Except([one.Id, one.Friend]).Any())
                    faults.Add($"{one.Name}{(one.To == "" ? "" : $" ({one.To})")}: what somebody says to his friend, partner or clan is read by strangers{(readers.Contains(one.Witness) ? "" : " who come later")}. "
                        + $"Tell it, and keep it, only for those to whom he says it. If it is for everybody, the message that brings it stands in {nameof(forStrangers)} here");
            }
            people.Do(Leave);
        }
        Found.Nothing(faults.Distinct());
        Assert.InRange(reached, 3, int.MaxValue); // the friends have read it
    }

    /// <summary>Who reads what.</summary>
    static void NoteTexts(LinkPeer to, string message, object?[] values)
    {
        // One line for each text, also for those within a list. A value that is no text gives an
        // empty one, and texts inside other objects aren't looked at.
        if (to.Account is LobbyPlayer player)
            heard.AddRange(values.SelectMany(value => value as string[] ?? [value as string ?? ""]).Select(text => $"{player.Id} {text}"));
    }

    /// <summary>Finds players whom the lobby still remembers.</summary>
    sealed class Left
    {
        /// <summary>
        /// Objects already looked into, so that parts which point at each other don't lead round in
        /// circles. They are compared by reference, because two equal objects may still hold
        /// different things.
        /// </summary>
        readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        /// <summary>
        /// A set of sentences by path: a list with a hundred forgotten players is named once.
        /// </summary>
        readonly SortedSet<string> found = [];

        /// <summary>
        /// Reads the living objects of the lobby, so it has to run in the services' program.
        /// </summary>
        internal static string[] In(Lobby lobby)
        {
            var left = new Left();
            foreach (var part in lobby.Object.Components)
                left.Fields(part, part.GetType().Name);
            return [.. left.found];
        }

        void Fields(object of, string path)
        {
            // GetFields leaves out the private fields of base classes, so each class is asked for
            // its own on the way up. It ends at the first type from another assembly, whose
            // insides are no concern here.
            for (var type = of.GetType(); type is not null && type.Assembly == typeof(Lobby).Assembly; type = type.BaseType)
                foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    Look(field.GetValue(of), $"{path}.{field.Name}");
        }

        void Look(object? value, string path)
        {
            // Any int from 1000 to 9999 is taken for a player's id. This comes first, since a
            // LobbyPlayer or a number would end the search in the next case. Value types aren't
            // put into seen, for each boxing makes a new object.
            if (value is LobbyPlayer or >= first and < 10 * first)
                found.Add($"{path} still has players who left long ago: its LobbyPart takes them out in Gone");
            else if (value is null or string or Delegate or EngineObject or LinkPeer or Link or RateLimit or LobbyPlayer[] || value.GetType().IsPrimitive || !value.GetType().IsValueType && !seen.Add(value))
                return;
            else if (value is System.Collections.IEnumerable list && !value.GetType().Name.StartsWith("ConditionalWeakTable"))
            {
                // Elements keep the path of their list. Pairs and tuples come from the platform's
                // assembly, where Fields would stop at once, so their fields are read directly
                // below.
                foreach (var one in list)
                    Look(one, path);
            }
            else if (value.GetType().Name.StartsWith("KeyValuePair") || value is System.Runtime.CompilerServices.ITuple)
                foreach (var field in value.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                    Look(field.GetValue(value), path);
            else if (value.GetType().Name is var name && !name.StartsWith("RateLimits") && !name.StartsWith("ConditionalWeakTable"))
                Fields(value, path);
        }
    }
}
