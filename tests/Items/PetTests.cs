using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class PetTests : InWorld
{
    [Fact]
    public void The_parrot_flies_beside_its_hero_not_inside_him_after_a_walk_or_a_leap_and_after_his_fall()
    {
        List<Vector3> places = [];
        new Wire().Add("yard", () =>
        {
            Animation.IsSeen = true;
            AbilityTests.Enter("fisherman");
        }).Do(() =>
        {
            var hero = AbilityTests.Hero;
            hero.moveToPosition(new(-4, 0, -14));
            World.Run(4);
            Look();
            AbilityTests.PutInPlace(hero, new(18, 0, -14));
            World.Run(3);
            Look();
            hero.hit(1e9f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            while (hero.dead)
                World.Run(0.1);
            Look();

            void Look() => places.Add(hero._pet!.Transform.Position - hero.meshTransform.Position);
        });
        Assert.All(places, place => Assert.InRange(new Vector2(place.X, place.Z).Length(), 0.5f, 5));
    }

    /// <summary>It doesn't waver between the way there and a fight of its own.</summary>
    [Fact]
    public void It_comes_along_to_a_fight_far_away()
    {
        HashSet<int> turns = [];
        new Wire().Add("yard", () =>
        {
            Animation.IsSeen = true;
            AbilityTests.Enter("fisherman");
        }).Do(() =>
        {
            var (hero, dummy) = (AbilityTests.Hero, AbilityTests.Dummies[1]);
            AbilityTests.PutInPlace(dummy, new(8, 0, 12));
            AbilityTests.PutInPlace(hero, new(8, 0, 10));
            hero.AttackActor(dummy, 0);
            var doing = hero._pet!.State;
            for (var step = 0; step < 3 * Clock.Rate; step++, doing = hero._pet.State)
            {
                World.Run(1.0 / Clock.Rate);
                if (hero._pet.State != doing)
                    turns.Add(step);
            }
        });
        Assert.InRange(turns.Count, 1, 4);
    }
}
