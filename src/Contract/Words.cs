namespace Ruckus;

// Words of requests and records: they go over the wire as they are written here.

/// <summary>Among whom places are counted.</summary>
public enum LeaderboardType { global, regional, friends, clan, sunday_smash }

public enum Genders { HIDDEN, FEMALE, MALE }

/// <summary>Of each pair of chests, one costs gems and holds more.</summary>
public enum ChestKind { free, premium }

/// <summary>How far a quest of the day is.</summary>
public enum QuestStatus { in_progress, completed, claimed }

/// <summary>How far a quest of the adventure is.</summary>
public enum RoadStatus { coming, current, complete }
