using System.Runtime.CompilerServices;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A player as the room hears him, without an arena: says who he is, and keeps a diary of what he is told.</summary>
sealed class GuestEnd : NetworkBehaviour
{
    public static readonly List<string> Diary = [];
    public static PlayerInfo Record = new();
    static GuestEnd instance = null!;

    /// <summary>How often he was told who is there.</summary>
    public static int Lists;

    /// <summary>Whom he knew when the sides met.</summary>
    public static string Met = "";

    /// <summary>Enters the arena as soon as he may.</summary>
    public static bool Enters;

    public static void Start(string host, int port, string name, int team = -1, string ticket = "")
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        GameVars.playersList = [];
        Record = new() { heroName = name, teamID = team, heroType = GameVars.TypeOfHero.cop, lobyAbbility = GameVars.LobbyAbility.shield };
        var place = new SceneObject("room") { Survives = true };
        place.Add(new NetworkView { Id = GameRoom.ViewId });
        instance = place.Add(new GuestEnd());
        Diary.Clear();
        Network.Ended -= NoteEnd;
        Network.Ended += NoteEnd;
        Network.Join(host, port, ticket == "" ? name : ticket);
    }

    public static void Tell(string handler, params object?[] values) => instance.View.Call(handler, To.Server, values);

    /// <summary>Names with their sides, in the list's order.</summary>
    public static string Players => string.Join(' ', GameVars.playersList.Select(player => $"{player.heroName}:{player.gameTeam.ToString()[^1]}"));

    static void NoteEnd(Ending why) => Diary.Add($"ended: {why}");

    static void Note(object?[] values, [CallerMemberName] string name = "") => Diary.Add($"{name}({string.Join(", ", values)})");

    [Remote(From.Server)]
    public void receiveGameRoomInfo(Player room)
    {
        Tell(nameof(GameRoom.receivePlayerInfo), Record);
        Tell(nameof(GameRoom.playerLoadedArena), Record);
    }

    [Remote(From.Server)] public void receiveRoomPlayersList(PlayerInfo[] players) => (GameVars.playersList, Lists) = ([.. players], Lists + 1);

    [Remote(From.Server)]
    public void allPlayersConnected()
    {
        Note([]);
        if (!Enters)
            return;
        Tell(nameof(GameRoom.playerEnteredArena), Record);
        Tell(nameof(GameRoom.spawnMyPlayer), Record);
    }

    [Remote(From.Server)] public void clientIsGamePlayer() => Note([]);
    [Remote(From.Server)] public void clientIsGameAdmin() => Note([]);
    [Remote(From.Server)] public void youHaveBeenRefused() => Note([]);
    [Remote(From.Server)] public void roomIsFull() => Note([]);
    [Remote(From.Server)] public void youHaveBeenKicked() => Note([]);
    [Remote(From.Server)] public void heroSelected(GameVars.TypeOfHero hero, int skin) => Note([hero, skin]);
    [Remote(From.Server)] public void heroAlreadySelected() => Note([]);
    [Remote(From.Server)] public void allPlayersLoadedArena() => Note([]);

    [Remote(From.Server)]
    public void allPlayersEnteredArena()
    {
        Note([]);
        Met = string.Join(' ', GameVars.playersList.Select(player => player.heroType));
    }

    [Remote(From.Server)] public void receiveGameTime(float zero) => Note([zero]);
    [Remote(From.Server)] public void setMyHero() => Note([]);
    [Remote(From.Server)] public void reconnectResponse(bool isAccepted, PlayerInfo[] players) => Note([isAccepted, players.Length]);
    [Remote(From.Server)] public void roomChat(int id, string name, string message) => Note([id, name, message]);
    [Remote(From.Server)] public void chooseHeroMessage(string message, GameVars.GameTeam team) => Note([message, team]);
    [Remote(From.Server)] public void waitLeagueGameStart(int seconds, int players) => Note([seconds, players]);
    [Remote(From.Server)] public void receiveGameOverinfo(string own, int best, int second, int battle) => Note([own, best, second, battle]);
    [Remote(From.Server)] public void GameOverWithError() => Note([]);
    [Remote(From.Server)] public void getPong() => Note([]);
    [Remote(From.Server)] public void spectateRoomResponse(PlayerInfo[] players) => Note([players.Length]);
}
