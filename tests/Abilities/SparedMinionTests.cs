using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The balance may have any weapon do less to minions, and the ability's panel says how much.</summary>
public sealed class SparedMinionTests : InWorld
{
    static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;

    /// <summary>A cake, a strike of the arm, a shot, things that circle round the hero.</summary>
    [Theory]
    [InlineData(GameVars.TypeOfHero.grandma, 1)]
    [InlineData(GameVars.TypeOfHero.butcher, 0)]
    [InlineData(GameVars.TypeOfHero.joffrey, 0)]
    [InlineData(GameVars.TypeOfHero.mimi, 1)]
    public void They_feel_half(GameVars.TypeOfHero hero, int slot)
    {
        TestMatch.InYard(hero);
        World.Run(6);
        ArenaMap.Singleton!.minionCreationTeamB[0].SendWave();
        World.Run(6);
        var minion = World.FindAll<HeroInfo>().Find(unit => unit.IsMinion())!;
        Mine.GetAttackOnStay!.IsOn = false;
        Mine.criticalStrike = -1;
        var entry = Json.Parse(Regex.Replace($"{GameVars.actorVars![$"{hero}"]}", "(?<=\"minionReduction\":)[0-9.]+", "0.5"));
        var whole = Loss();
        Mine.initWeaponParams(entry);
        Assert.Equal(0.5f, Loss() / whole, 0.02f);

        float Loss()
        {
            foreach (var other in World.FindAll<HeroInfo>().Where(unit => unit != Mine && unit != minion))
                other.Vkf.Agent!.Warp(new(-14, 0, -14));
            minion.Owed.Stun();
            minion.Vkf.Agent!.Warp(default);
            (minion.maxHealth, minion.healthRegenrationValue) = (1e5f, 0);
            minion.health = 1e5f;
            Mine.Vkf.Agent!.Warp(new(0, 0, -2));
            Mine.weapons[slot]!.ResetCooldown();
            World.Run(0.5);
            Mine.ActivateWeapon(slot);
            if (Mine.weapons[slot]!.groundable)
                Mine.AttackActorOnGround(minion.meshTransform.Position);
            else if (!Mine.weapons[slot]!.immediately)
                Mine.AttackActor(minion, slot);
            for (var step = 0; step < 60; step++)
            {
                World.Run(0.1);
                if (minion.health < 1e5f || Mine.weapons[slot]!.CurrentState != WeaponStateEnum.Ready)
                    (Mine.autoAttack, Mine.AttackTarget2) = (false, null);
            }
            return 1e5f - minion.health;
        }
    }
}
