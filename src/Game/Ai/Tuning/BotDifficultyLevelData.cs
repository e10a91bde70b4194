namespace Ruckus.Game;

/// <summary>How well a bot plays.</summary>
public record BotDifficultyLevelData
{
    public BotDifficulty DifficultyLevel { get; init; }

    /// <summary>How likely it carries out what it has decided; else it waits for the next decision.</summary>
    public float Accuracy { get; init; }

    /// <summary>Seconds between two decisions, up to a fifth more.</summary>
    public float ReactionTime { get; init; }

    /// <summary>How likely it uses an ability that is ready instead of its basic attack.</summary>
    public float SuperWeaponsUsageProbability { get; init; }

    /// <summary>How far a missed shot at the ground lies off its aim on each axis.</summary>
    public float MinMissValue { get; init; } = 1;
    public float MaxMissValue { get; init; } = 4;

    public bool UseFountain { get; init; }
    public float NPCAttackChance { get; init; } = 1;
    public float BombAttackChance { get; init; } = 1;
}

/// <summary>Against players with many trophies bots use their abilities more.</summary>
public sealed record BotDifficultyByTrophy : BotDifficultyLevelData
{
    public BotDifficultyByTrophy(int averageTrophies)
    {
        Accuracy = 0.35f;
        ReactionTime = 0.1f;
        MinMissValue = 3;
        MaxMissValue = 6;
        SuperWeaponsUsageProbability = NPCAttackChance = Math.Clamp(averageTrophies / 1000f, 0.1f, 1);
    }
}

/// <summary>A new player's first matches: his own side plays well, the other hardly uses its abilities.</summary>
public sealed record BotDifficultyFakeCasualMode : BotDifficultyLevelData
{
    public BotDifficultyFakeCasualMode(GameVars.GameTeam team)
    {
        var isWithPlayer = team == GameVars.GameTeam.TeamA;
        Accuracy = 0.35f;
        ReactionTime = 0.1f;
        MinMissValue = 3;
        MaxMissValue = 6;
        NPCAttackChance = 0.1f;
        (SuperWeaponsUsageProbability, UseFountain, BombAttackChance) = isWithPlayer ? (0.9f, true, 0.9f) : (0.02f, false, 0.1f);
    }
}
