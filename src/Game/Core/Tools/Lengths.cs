namespace Ruckus.Game;

/// <summary>How many letters there may be where the services don't count them. For all else there are <see cref="Limits"/>.</summary>
static class Lengths
{
    public static int RoomPassword => 30;

    /// <summary>Of what people say to each other: in the town, and in a match.</summary>
    public static int TownLine => 80;
    public static int MatchLine => 120;

    /// <summary>Of what they write to the operator.</summary>
    public static int Opinion => 200;
    public static int Complaint => 400;
}
