namespace Ruckus;

/// <summary>How many letters there may be, and what else there is to choose from. Fields end there, and the services refuse all else.</summary>
public static class Limits
{
    public static int ClanDescription => 500;

    /// <summary>Pictures of players: avatar_1 and so on.</summary>
    public const int Faces = 30;

    /// <summary>Of a name that somebody searches for.</summary>
    public static int ShortestSearch => 3;

    public static readonly NameLength PlayerName = new(3, 20), ClanName = new(4, 30), RoomName = new(4, 30);
}

public readonly record struct NameLength(int Fewest, int Most)
{
    /// <summary>The key of the text that says so.</summary>
    public string Text => $"A name has {Fewest} to {Most} letters, without brackets and signs.";
}
