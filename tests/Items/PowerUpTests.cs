using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.PowerupBox.PowerupType;

namespace Ruckus.Tests;

/// <summary>What lies in the boxes, and what it does.</summary>
public class PowerUpTests : TwoHeroes
{
    void Use(PowerupBox.PowerupType type, Transform? on = null)
    {
        attacker.powerupReceived(type);
        World.Run(0.1);
        var weapon = attacker.weapons[ObjectActor.PowerUpSlot]!;
        weapon.setUpTarget(attacker, on ?? attacker.meshTransform);
        weapon.fireWeapon();
        World.Run(0.1);
    }

    static Transform Spot(Vector3 place)
    {
        var spot = new SceneObject();
        spot.Transform.Position = place;
        return spot.Transform;
    }

    [Fact]
    public void Who_stands_on_a_box_has_it_a_second_after_it_has_come_and_then_one_shot()
    {
        var box = PowerUps.Box.Make(attacker.meshTransform.Position).Get<PowerupBox>()!;
        var taken = 0;
        box.OnUsed += () => taken++;
        World.Run(0.9);
        Assert.Equal((0, none), (taken, attacker.powerupType));
        World.Run(0.3);
        Assert.Equal(1, taken);
        Assert.InRange(attacker.powerupType, healtRegeneration, swapPlayer);

        Use(speedIncrease);
        Assert.Equal((none, null), (attacker.powerupType, attacker.weapons[ObjectActor.PowerUpSlot]));
        World.Run(6);
        Assert.True(box == null);
    }

    [Fact]
    public void A_box_that_nobody_wants_is_gone_after_twenty_seconds_unless_it_waits_at_its_place()
    {
        var lost = PowerUps.Box.Make(new Vector3(40, 0, 40));
        var place = new SceneObject().Add(new PowerUpsRespown { powerup = PowerUps.Box });
        place.Transform.Position = new(-40, 0, 0);
        World.Run(14.8);
        Assert.Null(place.Current);
        World.Run(0.4);
        Assert.NotNull(place.Current);
        World.Run(25);
        Assert.True(lost == null);
        Assert.False(place.Current == null);
    }

    [Fact]
    public void Speed_rises_for_five_seconds()
    {
        var before = attacker.Speed.Value;
        Use(speedIncrease);
        Assert.Equal(before * 1.35f, attacker.Speed.Value, 0.01f);
        World.Run(5);
        Assert.Equal(before, attacker.Speed.Value, 0.01f);
    }

    [Fact]
    public void The_snail_takes_half_of_the_speed_for_three_seconds()
    {
        var before = victim.Speed.Value;
        Use(slowEnemy, victim.meshTransform);
        Assert.Equal(before / 2, victim.Speed.Value, 0.01f);
        World.Run(3);
        Assert.Equal(before, victim.Speed.Value, 0.01f);
    }

    [Fact]
    public void A_slow_takes_its_share_of_what_is_left_when_the_haste_ends()
    {
        var before = attacker.Speed.Value;
        Use(speedIncrease);
        World.Run(3);
        var slows = Enumerable.Range(0, 2).Select(_ => attacker.Owed.ScaleSpeed(-0.5f)).ToArray();
        World.Run(2);
        Assert.Equal(before / 4, attacker.Speed.Value, 0.01f);
        Array.ForEach(slows, slow => slow.Return());
        Assert.Equal(before, attacker.Speed.Value, 0.01f);
    }

    /// <summary>What a player reads of it, and what it then does to who is there from the beginning to the end.</summary>
    [Theory]
    [InlineData(healtRegeneration)]
    [InlineData(airStrike)]
    [InlineData(mines)]
    [InlineData(tomachawk)]
    public void It_does_as_much_as_it_says(PowerupBox.PowerupType type)
    {
        (attacker.healthRegenrationValue, victim.healthRegenrationValue) = (0, 0);
        victim.meshTransform.Jump(attacker.meshTransform.Position + new Vector3(2, 0, 0));
        World.Run(0.2);
        attacker.powerupReceived(type);
        var weapon = attacker.weapons[ObjectActor.PowerUpSlot]!;
        World.Run(0.1);
        var told = weapon.weaponInfo.Tells!(weapon)[0].Figure;
        weapon.setUpTarget(attacker, type == airStrike ? Spot(victim.meshTransform.Position) : attacker.meshTransform);
        weapon.fireWeapon();
        World.Run(8);
        Assert.Equal(told, type == healtRegeneration ? attacker.health - 1000 : 1000 - victim.health, 0.5f);
    }

    static float DamageOf(string name) => GameVars.varsJSON!["Powerups"][$"powerup_{name}"]["damage"].Float;

    [Fact]
    public void Eggs_hurt_whoever_stays_under_them()
    {
        Use(airStrike, Spot(victim.meshTransform.Position));
        World.Run(4);
        Assert.InRange(1000 - victim.health, DamageOf("airstrike") * 11, DamageOf("airstrike") * 13); // a little has grown back
        Assert.Equal(1000, attacker.health, 30f);
    }

    [Fact]
    public void One_mine_goes_off_under_an_enemy_and_none_under_a_friend()
    {
        victim.healthRegenrationValue = 0;
        GameVars.gameTeam = victim.gameTeam;
        Use(mines);
        Assert.Equal(Enumerable.Repeat(SideColours.Foe, 6), World.FindAll<SingleMineEffect>().Select(mine => mine.Object.Get<GroundMark>()!.Colour));
        victim.meshTransform.Jump(attacker.meshTransform.Position);
        World.Run(0.3);
        Assert.Equal(1000 - DamageOf("mines"), victim.health);
        World.Run(2);
        Assert.Equal(5, World.FindAll<SingleMineEffect>().Count);
        World.Run(20);
        Assert.Empty(World.FindAll<SingleMineEffect>());
    }

    [Fact]
    public void A_mine_waits_until_it_can_hurt_who_stands_on_it()
    {
        victim.healthRegenrationValue = 0;
        Use(mines);
        victim.SetAttackable(false);
        victim.meshTransform.Jump(attacker.meshTransform.Position);
        World.Run(0.5);
        Assert.Equal(1000, victim.health);
        victim.SetAttackable(true);
        World.Run(0.3);
        Assert.Equal(1000 - DamageOf("mines"), victim.health);
    }

    [Fact]
    public void Who_is_veiled_cannot_be_attacked_until_it_ends()
    {
        Use(invisibility);
        World.Run(0.2);
        Assert.False(attacker.IsAttackable());
        World.Run(6);
        Assert.True(attacker.IsAttackable());
    }

    [Fact]
    public void A_friend_who_comes_late_under_the_veil_reads_how_long_it_lasts()
    {
        var friend = Make(GameVars.TypeOfHero.ninja, GameVars.GameTeam.TeamA, 3);
        World.Run(0.2);
        var told = 0f;
        friend.OnStatus += (_, seconds, _) => told = seconds;
        Use(invisibility);
        World.Run(4);
        friend.meshTransform.Jump(attacker.meshTransform.Position);
        World.Run(0.2);
        Assert.InRange(told, 1.5f, 2);
        World.Run(told - 0.3f);
        Assert.True(friend.invisible);
        World.Run(0.4);
        Assert.False(friend.invisible);
    }

    [Fact]
    public void Two_heroes_change_places()
    {
        var (here, there) = (attacker.meshTransform.Position, victim.meshTransform.Position);
        Use(swapPlayer, victim.meshTransform);
        World.Run(2);
        Assert.True(Vector3.Distance(attacker.meshTransform.Position, there) < 0.5f);
        Assert.True(Vector3.Distance(victim.meshTransform.Position, here) < 0.5f);
        Assert.False(victim.IsDisabled);
    }

    [Fact]
    public void A_rocket_follows_its_hero_and_hits_him_alone()
    {
        victim.healthRegenrationValue = 0;
        Use(tomachawk);
        World.Run(8);
        Assert.Equal(1000 - DamageOf("tomachawk"), victim.health);
        Assert.Empty(World.FindAll<TomachawkWeapon>());
    }
}
