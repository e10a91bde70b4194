using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>Strikes, deaths and returns, as they follow from each other.</summary>
public class FightTests : TwoHeroes
{
    public FightTests() => attacker.meshTransform.Jump(victim.meshTransform.Position + new Vector3(1.5f, 0, 0));

    /// <summary>In attacks per thousand seconds.</summary>
    [Theory]
    [InlineData(800)]
    [InlineData(1250)]
    [InlineData(2000)]
    public void Plain_attacks_come_as_often_as_the_attack_speed_says(float attackSpeed)
    {
        const int seconds = 20;
        var hits = 0;
        (attacker.attackSpeed, victim.maxHealth, victim.health) = (attackSpeed, 100000, 100000);
        victim.DamageRecieved += (_, _) => hits++;
        attacker.AttackActor(victim, 0);
        World.Run(seconds);
        Assert.InRange(hits, 0.9 * seconds * attackSpeed / 1000, seconds * attackSpeed / 1000 + 1);
    }
}
