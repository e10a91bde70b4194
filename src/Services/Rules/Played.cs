namespace Ruckus.Services;

/// <summary>What a match was, as the services know it.</summary>
enum MatchKind
{
    Competitive, Casual,

    /// <summary>A match of the first three, against bots.</summary>
    Introductory,
    AutoBattler,

    /// <summary>Against bots, and nothing depends on it.</summary>
    Practice,
    Bracket,

    /// <summary>Custom rooms, training: nothing counts.</summary>
    Unpaid,
}

/// <summary>One player's part in a match.</summary>
/// <param name="Deeds">His entry of the report.</param>
/// <param name="Seconds">How long it took.</param>
/// <param name="Held">How much of what a long match can hold fits into this one, 1 for all of it.</param>
/// <param name="Odds">How much of the points a win brings: half against weaker ones, all against equals.</param>
sealed record Played(MatchKind Kind, ReportEntry Deeds, bool IsBest = false, bool IsSecond = false, double Odds = 1, int Seconds = 0, double Held = 1)
{
    public bool IsWon => Deeds.IsWon;

    /// <summary>By choice. Of an automatic battle whose program was killed the report tells nothing, and it is left all the same.</summary>
    public bool HasLeft => Deeds.HasLeft || Kind == MatchKind.AutoBattler && Deeds.status is not ("win" or "lose");

    /// <summary>Neither hurt, nor healed, nor planted, nor collected anything.</summary>
    public bool WasIdle => new[]
    {
        Deeds.damageDone, Deeds.healed, Deeds.plantsPlanted, Deeds.coinsCollected, Deeds.kills, Deeds.minionKills, Deeds.npcKills
    }.All(deed => ReportEntry.Count(deed) == 0);

    // Counts of the report, up to what somebody can do in a match: achievements and quests are paid by them.
    public int Kills => Count(Deeds.kills, 50);
    public int Deaths => Count(Deeds.deaths, 50);
    public int Assists => Count(Deeds.assist, 50);
    public int Towers => Count(Deeds.towersKilled, 15);
    public int Minions => Count(Deeds.minionKills, 500);
    public int Plants => Count(Deeds.plantsPlanted, 50);
    public int Coins => Count(Deeds.coinsCollected, 10_000);
    public int Touchdowns => Math.Min(20, Count(Deeds.touchdowns, 10_000));

    /// <summary>How often he has used what he found, of each kind up to as many as a match can hold.</summary>
    public int PowerUps => Deeds.PowerupUsedList[0].Sum(used => Count(used.Text, 50));

    int Count(string deed, int most) => (int)Math.Min(ReportEntry.Count(deed), Held * most);
}
