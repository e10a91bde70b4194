namespace Ruckus.Game;

/// <summary>Among whom places are counted. The names are those of the request.</summary>
public enum LeaderboardType { global, regional, friends, clan, sunday_smash }
