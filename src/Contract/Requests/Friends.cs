namespace Ruckus;

/// <summary>The player's friends, and whom he has asked to be one.</summary>
public sealed class ReadFriends : IRead<List<Friend>>
{
    public const string Name = "friends/list";
    public string Request => Name;
    public required int userID { get; init; }
}

/// <summary>Players with this in their names.</summary>
public sealed class SearchPlayers : IRead<List<FoundPlayer>>
{
    public const string Name = "players/search";
    public string Request => Name;
    public required string nickname { get; init; }
}

/// <summary>Who would like to be a friend, or to join the clan.</summary>
public sealed class OpenRequests : IRead<List<InfoRequest>>
{
    public const string Name = "requests";
    public string Request => Name;
}

/// <summary>What the player has been told, the newest first.</summary>
public sealed class ReadNotices : IRead<List<ToldNotice>>
{
    public const string Name = "notifications";
    public string Request => Name;
    public int? userID { get; init; }
}

public sealed class AskForFriendship : IAsk<Nothing>
{
    public const string Name = "friends/request";
    public string Request => Name;
    public required int fromUserID { get; init; }
    public required string playerName { get; init; }
    public required int toUserID { get; init; }
}

public sealed class EndFriendship : IAsk<Nothing>
{
    public const string Name = "friends/remove";
    public string Request => Name;
    public required int removeUserID { get; init; }
}

public sealed class Friend
{
    /// <summary>False for who was asked and hasn't answered.</summary>
    public bool isFriend { get; init; }
    public int playerID { get; init; }
    public string nickName { get; init; } = "";

    /// <summary>"null" for none.</summary>
    public string clan { get; init; } = "";
    public int account_level { get; init; }
    public string avatar_id { get; init; } = "";
    public string country { get; init; } = "";
    public string last_played { get; init; } = "";
    public int league_level { get; init; }
    public int league_points { get; init; }
}

public sealed class FoundPlayer
{
    public string player_nickname { get; init; } = "";
    public int id { get; init; }
    public string avatar { get; init; } = "";
}

/// <summary>Somebody asks to be a friend, or to join the clan.</summary>
public sealed class InfoRequest
{
    public const string Friendship = "friend_request", Clan = "join_clan";

    public string name = "", description = "", requestID = "", request_type = "";

    /// <summary>The player who asks, and the one who is asked.</summary>
    public int userID, toUserID;

    public bool IsForClan => request_type.Equals(Clan, StringComparison.OrdinalIgnoreCase);
}

public sealed class ToldNotice
{
    public string title { get; init; } = "";
    public string descriptions { get; init; } = "";

    /// <summary>"-1" for nobody.</summary>
    public string playerID { get; init; } = "";

    /// <summary>1 once it has been read.</summary>
    public int marked { get; init; }
}
