using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heals every friend who walks into it.</summary>
public sealed class RangedHealthRegenerationEffect : AreaEffect
{
    const float interleave = 0.1f, healPerLevel = 20;

    readonly HashSet<ObjectActor> healed = [];
    float healValue;

    public override void SetupParameters() => healValue = HealValue(Parameters, owner);

    static float HealValue(WeaponParameters parameters, ObjectActor? owner) => PowerupLevelManager.LevelOf(owner) * healPerLevel + parameters.Stats.Buff;

    /// <summary>What a friend gets in all: one more tick than make up the value.</summary>
    public static float HealOf(Weapon weapon) =>
        HealValue(weapon._parameters, weapon.owner) * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups) * (1 + interleave);

    public override void OnReused()
    {
        healed.Clear();
        base.OnReused();
        EndAfter(Parameters.Stats.Duration, die: true);
        if (target != null)
            Transform.Position = target.Position;
    }

    protected override bool Concerns(ObjectActor actor) => actor.gameTeam == gameTeam && actor.IsMinionOrHeroOrNpcOrMini();

    protected override void ActorEntered(ObjectActor actor)
    {
        if (NetworkUtils.IsServerOrDebug && owner != null && healed.Add(actor)) // else who steps over its edge again and again gets it as often
            BehaviourFactory.Singleton<BehaviourFactoryMono>().Run(Heal(actor));
    }

    /// <summary>Goes on when the friend has left, and when the area is gone.</summary>
    IEnumerator<Wait> Heal(ObjectActor actor)
    {
        var total = healValue * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups);
        var tick = total * interleave;
        for (var healed = 0f; healed <= total && tick > 0 && actor is { dead: false, IsDestroyed: false };)
        {
            healed += tick;
            actor.addHealth(tick);
            yield return Wait.Seconds(interleave);
        }
    }
}
