using Ruckus.Engine;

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
sealed record Played(MatchKind Kind, Json Deeds, bool IsBest = false, bool IsSecond = false, double Odds = 1, int Seconds = 0, double Held = 1)
{
    public int Player => Deeds["playerID"].Int;
    public bool IsWon => Deeds["status"].Text == "win";

    /// <summary>By choice, before the end.</summary>
    public bool HasLeft => Deeds["is_leaver"].Bool;

    /// <summary>Neither hurt, nor healed, nor planted, nor collected anything.</summary>
    public bool WasIdle =>
        new[] { "damageDone", "healed", "plantsPlanted", "coinsCollected", "kills", "minionKills", "npcKills" }
            .All(deed => Number(deed) <= 0);

    /// <summary>A count of the report, up to what somebody can do in a match: achievements and quests are paid by it.</summary>
    public int Number(string deed) => (int)Math.Clamp(Deeds[deed].Double, 0, Held * deed switch
    {
        "kills" or "deaths" or "assist" or "plantsPlanted" => 50,
        "towersKilled" => 15,
        "minionKills" => 500,
        _ => 10_000,
    });

    /// <summary>How often he has used what he found, of each kind up to as many as a match can hold.</summary>
    public int PowerUps => Deeds["PowerupUsedList"][0].Sum(used => (int)Math.Clamp(used.Double, 0, Held * 50));
}
