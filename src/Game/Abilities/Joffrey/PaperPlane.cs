/*
 * Moves a paper plane forward in fixed steps and strikes each enemy once as it passes. OnReused
 * resets the shared state, aims the plane and starts Fly, which moves it and hides the model at
 * the end. ActorEntered roots, speeds up the owner and deals damage, but only while the model
 * shows. The effect itself lives on after that for the root and the attack speed.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Flies straight on through all enemies, the farther the harder. The first
/// it meets triples the owner's attack speed; whoever a jar holds takes root.
/// </summary>
public sealed class PaperPlane : AreaEffect
{
    public const float range = 20;
    /// <summary>
    /// Speed is in units for each step of Fly, not for each second, so a range of 20 takes 20
    /// steps.
    /// </summary>
    const float speed = 1, _maxBonusPercentage = 0.3f, rootedEnemyDuration = 5, height = 1.2f, mapDiagonal = 185;

    readonly HashSet<ObjectActor> alreadyHit = [];
    Vector3 _startPosition;
    bool attackSpeedAchieved;

    // ---- set on the template
    public SceneObject model = null!;

    public override void OnReused()
    {
        alreadyHit.Clear();
        attackSpeedAchieved = false;
        // Covers the longer of the two durations, with one second to spare for the flight.
        lifetime = 1 + MathF.Max(rootedEnemyDuration, OwnerWeapon(1).GetSpecialParameters("attackSpeedUpDuration"));
        base.OnReused();
        _startPosition = owner!.meshTransform.Position + new Vector3(0, height, 0);
        // Only the heading towards the target is taken, so a difference in height doesn't tilt the
        // flight.
        Transform.Place(_startPosition, Turn.Heading(Turn.HeadingOf(target!.Position - _startPosition)));
        Transform.Jump();
        model.SetActive(true);
        Run(Fly());
    }

    IEnumerator<Wait> Fly()
    {
        for (var flown = 0f; flown < range; flown += speed)
        {
            Transform.Position += Transform.Forward * speed;
            do
                yield return Wait.Next;
            while (Clock.Scale == 0); // it flies by steps, and they go on while time stands still
        }
        model.SetActive(false);
    }

    protected override void ActorEntered(ObjectActor victim)
    {
        if (!model.IsActive || !NetworkUtils.IsServerOrDebug || !alreadyHit.Add(victim))
            return;
        // Asked before the damage, because a jar no longer names its victim once that one is dead.
        if (Hero.GetActorsInSynergy<JarEffect>().Contains(victim))
            Root(victim, rootedEnemyDuration);
        if (!attackSpeedAchieved)
            SpeedUPAttackActor();
        Hit(victim, damage + GetDamageBonusFromDistanceTraveled(), DamageType.Magic);
    }

    void SpeedUPAttackActor()
    {
        attackSpeedAchieved = true;
        var seconds = OwnerWeapon(1).GetSpecialParameters("attackSpeedUpDuration");
        // Twice the present speed comes on top of it, which makes three times. Joined with the
        // visual effect, both end together.
        Lend(owner!.Owed.Join(owner.Owed.ChangeAttackSpeed(2 * owner.AttackSpeed.Value), owner.Owed.Show("VFX.Power")), seconds);
    }

    /// <summary>
    /// A victim met after 18.5 units, a tenth of the diagonal, takes 3 more on a damage of 100.
    /// </summary>
    float GetDamageBonusFromDistanceTraveled() => Vector3.Distance(_startPosition, Transform.Position) / mapDiagonal * damage * _maxBonusPercentage;
}
