using Ruckus.Engine;
using Status = Ruckus.Game.LobbyPlayerInfo.Status;

namespace Ruckus.Game;

/// <summary>Whether somebody could come along now.</summary>
public enum FriendState { online, unavailable, onlineInGame, offline }

/// <summary>What somebody is doing, in a colour and a few words.</summary>
public static class PersonState
{
    /// <summary>One of the two is new here. Among friends they can play all the same.</summary>
    public const string Beginner = "call_beginner";

    static readonly Colour free = 0x5FD04B, busy = 0xFFC24A, away = 0x9A92BC;

    public static FriendState StateOf(int player) => StateOf(PlayersOnlineManager.Instance.OrNull()?.FindPlayerByID(player));

    /// <param name="player">Null for who isn't there.</param>
    public static FriendState StateOf(LobbyPlayerInfo? player) => player switch
    {
        null => FriendState.offline,
        { status: not Status.Pregame } => FriendState.onlineInGame,
        { availableForSuggestion: true } when AccountUserLoginData.IsLeagueLevelInRange(player.leagueLevel) => FriendState.online,
        _ => FriendState.unavailable,
    };

    /// <summary>Whoever is in the town comes before those in a match, and they before those who are away.</summary>
    public static FriendState Order(int player) => StateOf(player) is var state && state == FriendState.unavailable ? FriendState.online : state;

    public static Row Of(FriendState state, DateTime lastPlayed) => state switch
    {
        FriendState.online or FriendState.unavailable => PersonRow.State("in_town", state == FriendState.online ? free : away),
        FriendState.onlineInGame => PersonRow.State("in_match", busy),
        _ when lastPlayed.Year < 2000 => PersonRow.State("away", away),
        _ => PersonRow.State("last_seen", away, DateTimeHelper.GetTimeSpanPretty(lastPlayed, TimeUtils.GetCurrentCET())),
    };

    /// <summary>Why the two can't play together now; null if they can.</summary>
    public static string? WhyNot(LobbyPlayerInfo? player) => StateOf(player) switch
    {
        FriendState.offline => "call_not_there",
        FriendState.onlineInGame => "call_busy",
        _ when !GameVars.wDuoMatch => "duo_locked",
        _ when !AccountUserLoginData.IsLeagueLevelInRange(player!.leagueLevel) => "call_too_far",
        FriendState.unavailable => "call_not_wanted",
        _ when !AccountUserLoginData.Instance.IsPlayerReadyForDuo || player!.numberOfFinishedGames < FakeCasualParams.NUMBER_OF_GAMES_BEFORE_DUO
            => Beginner,
        _ => null,
    };
}
