using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class DeedTests : TwoHeroes
{
    [Fact]
    public void An_enemy_counts_as_held_back_as_long_as_he_was_slowed_and_no_longer()
    {
        var (deeds, effect) = (attacker.rewardStats, new SceneObject().Add<WeaponEffect>());
        Change(-1.1f, -0.7f);
        World.Run(3);
        Change(1.1f, 0.7f);
        Change(-1);
        deeds.WeaponSlowReset(effect, victim.playerID); // he dies, and gets back what he is owed
        Change(1);
        World.Run(60);
        Change(-1);
        World.Run(2);
        Change(1);
        Assert.Equal(5, deeds.enemyHeroList.Single().disabledTime, 0.1f);

        void Change(params float[] speeds)
        {
            foreach (var speed in speeds)
                deeds.WeaponSlow(effect, victim.playerID, speed);
        }
    }
}
