using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The own hero at a place between the lanes, once everybody who lives there has come.</summary>
sealed class AtPlace : Component
{
    public required Vector3 Place { get; init; }

    /// <summary>Seconds of the match that pass first, and what happens then.</summary>
    public float From { get; init; } = 38;
    public Action<HeroInfo>? Then { get; init; }

    protected override void Started() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => GameVars.playersReadyToPlay && Fights.Mine is not null);
        yield return Wait.Seconds(From);
        var mine = Fights.Mine!;
        mine.maxHealth = mine.health = 100000;
        Fights.Put(mine, Place);
        yield return Wait.Seconds(0.3f);
        Then?.Invoke(mine);
        mine.autoAttack = false;
        mine.AttackTarget2 = null;
        mine.GetAttackOnStay!.IsActive = false;
    }

    /// <summary>At once, whoever it is.</summary>
    public static void Fell(ObjectActor actor, HeroInfo by) => actor.hit(1e6f, by, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
}
