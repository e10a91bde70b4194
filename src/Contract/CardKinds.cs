namespace Ruckus;

/// <summary>The kinds of cards that players collect, by the words of requests, records and stored accounts.</summary>
public static class CardKinds
{
    public const string Gear = "items", Plants = "plants", HeroPowers = "heropowers", LobbyPowers = "lobbypowers";

    /// <summary>"player_items" tells how many of each are new, in this order.</summary>
    public static IReadOnlyList<string> Counted { get; } = [Plants, Gear, HeroPowers, LobbyPowers];
}
