namespace Ruckus.Game;

/// <summary>Thresholds that all bots of an arena share.</summary>
public sealed record BotData
{
    /// <summary>A wave with fewer minions counts as destroyed.</summary>
    public int WaveDestroyedThreshold { get; init; } = 2;

    /// <summary>Shares of the full health: below the one a bot wants to be healed, below the other it is near death.</summary>
    public float HealingThreshold { get; init; } = 0.5f;
    public float NearDeathThreshold { get; init; } = 0.2f;

    /// <summary>Within this a bot is with its wave, or at its safe point.</summary>
    public float TargetWaveDistance { get; init; } = 13.75f;

    /// <summary>How far beside its goal a bot walks on each axis.</summary>
    public float WalkVariationMin { get; init; } = 0.75f;
    public float WalkVariationMax { get; init; } = 2.15f;

    /// <summary>Seconds from one order to walk to the next, give or take the variation.</summary>
    public float WalkTimeInterval { get; init; } = 0.5f;
    public float WalkTimeVariation { get; init; } = 0.1f;

    /// <summary>A fountain with a smaller share of its energy isn't worth the way.</summary>
    public float FountainDryThreshold { get; init; } = 0.1f;
    public float OnFountainThreshold { get; init; } = 4;
}
