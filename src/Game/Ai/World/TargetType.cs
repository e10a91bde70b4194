namespace Ruckus.Game;

/// <summary>How a bot sorts its enemies. One may be in several lists.</summary>
public enum TargetType
{
    All, Hero, Minion, Building, Plant, NearDeathHero, NearDeathMinion, NearDeathBuilding,

    /// <summary>Whatever abilities are good for.</summary>
    SPAttackable,
    HeroNPCBigBossDetonator,
}
