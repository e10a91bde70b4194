using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the conditions and states ask that no machine uses at present.</summary>
public sealed partial class StateMachineContext
{
    /// <summary>Where the bot is going to get well.</summary>
    public HealthFountain? TargetFountain { get; set; }

    /// <summary>A way home with his lobby power has begun.</summary>
    public bool IsTeleporting { get; set; }

    public bool HaveHeroesMapped => MapTargets()[TargetType.Hero].Count > 0;

    // ---- fountains

    public bool IsFountainUsable(HealthFountain fountain) =>
        fountain.currentEnergy / fountain.maxEnergyForHealing > BotData.FountainDryThreshold && !fountain.AreThereHeroesOfTeam(Input.GetEnemyTeam());

    public HealthFountain? GetClosestUsableFountain() =>
        Input.GetFountains().Where(IsFountainUsable).MinBy(fountain => Vector3.Distance(fountain.Transform.Position, Input.Position));

    public bool CloserAllyNeedsHealingFountain() => TargetFountain is { } fountain && GameVars.heroesList.Exists(hero =>
        hero.gameTeam == Input.GetTeam() && hero.health / hero.maxHealth <= BotData.HealingThreshold
            && Vector3.Distance(hero.meshTransform.Position, fountain.Transform.Position) < Vector3.Distance(Input.Position, fountain.Transform.Position));

    /// <summary>Past a tower, farther away than home, on a stranger's ground, or with two enemies at his heels.</summary>
    public bool IsDangerousToVisitFountain(HealthFountain fountain)
    {
        const float aside = 70;
        var (home, well) = (Input.GetBase() - Input.Position, fountain.Transform.Position - Input.Position);
        return !IsPathSafeFromTowers(fountain.Transform.Position) || home.Length() < well.Length()
            || fountain.gameTeam != Input.GetTeam() && float.RadiansToDegrees(MathF.Acos(Math.Clamp(
                Vector3.Dot(Vector3.Normalize(home), Vector3.Normalize(well)), -1, 1))) > aside
            || GetAllTargets().Count(actor => actor.IsHero()) >= 2;
    }

    // ---- bombers: up to two bots of a side are meant for each

    public ActivatorDuty Duty => field ??= new(Input.GetTeam(), DifficultyData.BombAttackChance);
}
