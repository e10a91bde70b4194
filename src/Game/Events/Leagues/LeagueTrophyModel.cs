/*
 * Takes a snapshot of one league from LeagueUtils when it is built, so a table read anew later
 * doesn't change an existing model. Only ProgressOf asks LeagueUtils again, to learn whether the
 * league is still the highest.
 */
namespace Ruckus.Game;

/// <summary>One league as the road shows it.</summary>
public sealed class LeagueTrophyModel(int leagueID)
{
    public int leagueID { get; } = leagueID;
    public LeagueUtils.LeagueType leagueType { get; } = LeagueUtils.GetLeagueType(leagueID);
    /// <summary>
    /// Runs from 1 to 3 within a type: league 4 is Bronze, level 2.
    /// </summary>
    public int leagueLevel = LeagueUtils.GetLeagueLevel(leagueID);
    public int lowerLimit { get; } = LeagueUtils.GetLeagueLowerLimit(leagueID);
    public int upperLimit { get; } = LeagueUtils.GetLeagueUpperLimit(leagueID);
    public LeagueCardModel[] cards = LeagueUtils.GetCardIds(leagueID);
    public int[] drops { get; } = LeagueUtils.GetDrops(leagueID);
    /// <summary>
    /// Moves the start of ProgressOf below lowerLimit. With limits 100 and 200 and a buffer of 20,
    /// 140 points give 60 / 120 = 0.5.
    /// </summary>
    public int buffer { get; } = LeagueUtils.GetBuffer(leagueID);
    public int maxTrophies { get; } = LeagueUtils.GetMaxTrophies(leagueID);
    public float ratio { get; } = LeagueUtils.GetRatio(leagueID);
    public float pointsForDeckInPercentage { get; } = LeagueUtils.GetPointsForDeckInPercentage(leagueID);
    public float lootIncreaseInPercentage { get; } = LeagueUtils.GetLootIncreaseInPercentage(leagueID);

    /// <summary>What a lost match costs.</summary>
    public float GetMinTrophies() => ratio == 0 ? 0 : maxTrophies / ratio;

    /// <summary>How far the player has come in it, 0 to 1. The highest one is full.</summary>
    public float ProgressOf(int points) => LeagueUtils.IsHighest(leagueID) ? 1 : Math.Clamp((points + buffer - lowerLimit) / (float)Math.Max(1, upperLimit + buffer - lowerLimit), 0, 1);
}
