namespace Ruckus.Game;

/// <summary>Somebody asks to be a friend, or to join the clan.</summary>
public sealed class InfoRequest
{
    public string name = "", description = "", requestID = "", request_type = "";

    /// <summary>The player who asks, and the one who is asked.</summary>
    public int userID, toUserID;

    public bool IsForClan => request_type.Equals("join_clan", StringComparison.OrdinalIgnoreCase);
}
