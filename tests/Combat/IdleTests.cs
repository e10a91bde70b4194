using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A player's hero with nothing to do looks after itself.</summary>
public class IdleTests : InWorld
{
    public IdleTests()
    {
        TestMatch.InYard(GameVars.TypeOfHero.butcher);
        World.Run(6); // until the match has begun
        Enemy.health = Enemy.maxHealth = 50000;
    }

    static HeroInfo Mine => GameManager.Instance!.playerHeroInfo!;
    static HeroInfo Enemy => GameVars.heroesList.Find(hero => hero.playerID == -2)!;

    static float Loss(double seconds)
    {
        var before = Enemy.health;
        World.Run(seconds);
        return before - Enemy.health;
    }

    [Fact]
    public void It_strikes_whom_it_can_reach_also_after_a_walk()
    {
        Mine.Vkf.Agent!.Warp(Enemy.meshTransform.Position + new Vector3(0, 0, -12));
        Assert.Equal(0, Loss(3));
        Mine.moveToPosition(Enemy.meshTransform.Position + new Vector3(0, 0, -1.5f));
        World.Run(6);
        Assert.True(Loss(6) > 100);
    }

    /// <summary>Minions throw from there.</summary>
    [Fact]
    public void Who_throws_takes_a_step_toward_a_foe_just_beyond_his_reach()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.grandma);
        World.Run(1);
        var place = Enemy.meshTransform.Position + new Vector3(0, 0, -Mine.weapons[0]!.range - 0.5f);
        Mine.Vkf.Agent!.Warp(place);
        Mine.SetTargetPosition(place);
        Assert.True(Loss(3) > 0);
    }

    /// <summary>As slow as with a bomb in his hands he is on his way all the same.</summary>
    [Fact]
    public void Only_who_is_steered_in_vain_is_stuck()
    {
        var (times, detection) = (0, World.Only<HeroMovementDetection>()!);
        detection.HeroCantMove += _ => times++;
        Mine.Owed.ScaleSpeed(-0.3f);
        Steer();
        Assert.Equal(0, times);
        Mine.Owed.ScaleSpeed(-1);
        Steer();
        Assert.NotEqual(0, times);

        void Steer()
        {
            for (var second = 0; second < 24; second++)
            {
                Mine.moveToPosition(new(second % 8 < 4 ? 6 : -6, 0, -14));
                detection.MoveJoystick(Vector2.UnitX);
                World.Run(1);
            }
        }
    }

    /// <summary>While his arm comes back, not after it.</summary>
    [Fact]
    public void Sent_away_after_a_blow_it_walks_at_once()
    {
        Mine.Vkf.Agent!.Warp(Enemy.meshTransform.Position + new Vector3(0, 0, -1.5f));
        for (var wasInAttack = false; !wasInAttack || Mine.Vkf.InAttack; World.Run(Clock.StepLength))
            wasInAttack |= Mine.Vkf.InAttack;
        var place = Mine.meshTransform.Position;
        Mine.moveToPosition(place + new Vector3(0, 0, -6));
        World.Run(0.3);
        Assert.True(Vector3.Distance(place, Mine.meshTransform.Position) > 0.5f);
    }

    /// <summary>A key has named his foe just before, and he strikes him in passing if he still can. He doesn't turn round for it.</summary>
    [Fact]
    public void Sent_a_step_back_between_two_blows_it_stays_there()
    {
        Mine.Vkf.Agent!.Warp(Enemy.meshTransform.Position + new Vector3(0, 0, -1.5f));
        for (var wasInAttack = false; !wasInAttack || Mine.Vkf.InAttack; World.Run(Clock.StepLength))
            wasInAttack |= Mine.Vkf.InAttack;
        Mine.AttackActor(Enemy, 0);
        var place = Mine.meshTransform.Position + new Vector3(0, 0, -2.3f);
        Mine.moveToPosition(place);
        Enemy.Vkf.Agent!.Warp(Enemy.meshTransform.Position + new Vector3(0, 0, 6));
        World.Run(4);
        Assert.Equal(0, Vector3.Distance(place, Mine.meshTransform.Position), 1f);
    }

    /// <summary>Whenever it is pressed, and aimed, during the strikes that the hero does by itself. The second one leaps to a place.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Abilities_come_before_its_own_strikes(int slot)
    {
        Mine.Vkf.Agent!.Warp(Enemy.meshTransform.Position + new Vector3(0, 0, -1.5f));
        var (fired, lost) = (false, "");
        Mine.weapons[slot]!.WeaponFired += (_, _) => fired = true;
        for (var press = 0; press < 12; press++)
        {
            World.Run(1.3);
            Mine.weapons[slot]!.RemoveCooldown();
            World.Run(0.1);
            fired = false;
            var state = $"{Mine.Vkf.InAttack} {Mine.Vkf.WeaponLocked} {Mine.objectState} {Mine.weapons[0]!.InUse} {Mine.weapons[0]!.inStack}";
            Mine.ActivateWeapon(slot);
            if (slot == 2)
                Mine.SetActionForLeftClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, Mine.meshTransform.Position);
            World.Run(1.5);
            if (!fired)
                lost += $"{press}: {state} -> {Mine.weapons[slot]!.CurrentState} {Mine.weapons[slot]!.inStack} {Mine.weapons[slot]!.InUse} {Mine.ActiveWeapon!.GUIicon}\n";
        }
        Assert.Equal("", lost);
    }

    /// <summary>Whenever its player clicks on somebody else.</summary>
    [Fact]
    public void It_turns_to_whom_its_player_chooses_after_the_strike()
    {
        var foes = GameVars.heroesList.FindAll(hero => hero.playerID < -1);
        Mine.Vkf.Agent!.Warp((foes[0].meshTransform.Position + foes[1].meshTransform.Position) / 2);
        World.Run(1);
        for (var click = 0; click < 12; click++)
        {
            var chosen = foes[click % 2].meshTransform;
            Mine.SetActionForRightClick(chosen, chosen.Position, GameVars.ClickState.down);
            World.Run(0.83);
            Assert.Same(chosen, Mine.AttackTarget2);
        }
    }

    [Fact]
    public void It_waits_while_its_player_aims()
    {
        Mine.Vkf.Agent!.Warp(Enemy.meshTransform.Position + new Vector3(0, 0, -1.5f));
        Mine.ActivateWeapon(2); // the leap wants a place
        World.Run(0.5);
        Assert.Equal((0, 2), (Loss(4), Mine.currentWeapon!.GUIicon));
    }

    /// <summary>It was on its way to him with that. Held ready for nobody, it would keep the hero from striking back.</summary>
    [Fact]
    public void An_ability_for_who_is_thrown_home_is_put_away()
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.chimney);
        World.Run(1);
        Mine.Vkf.Agent!.Warp(Enemy.meshTransform.Position + new Vector3(0, 0, -14));
        Prefabs.Instance!.Plants["Catapult"].Make(Enemy.meshTransform.Position).Get<Plant>()!.SetOwner(Mine);
        while (!Enemy.catapultActive)
            World.Step();
        Mine.ActivateWeapon(1);
        Mine.AttackActor(Enemy, 1);
        World.Run(2);
        Assert.Equal((0, null), (Mine.currentWeapon!.GUIicon, Mine.AttackTarget2));
    }

    /// <summary>The leap takes it away from an enemy whom it can't reach.</summary>
    [Fact]
    public void After_an_ability_it_stays_there()
    {
        var place = Enemy.meshTransform.Position + new Vector3(0, 0, -8);
        Mine.Vkf.Agent!.Warp(place);
        Mine.ActivateWeapon(2);
        Mine.AttackActorOnGround(place + new Vector3(0, 0, -6));
        World.Run(8);
        Assert.Equal(-14, Mine.meshTransform.Position.Z - Enemy.meshTransform.Position.Z, 1f);
    }

    /// <summary>Through a manhole, for one: neither the blow that is on its way nor a shot across the whole arena.</summary>
    [Theory]
    [InlineData("butcher")]
    [InlineData("joffrey")]
    [InlineData("cop")]
    public void No_blow_follows_who_has_got_away_while_the_arm_went_up(string hero)
    {
        GameManager.Instance!.ChangeHero(Enum.Parse<GameVars.TypeOfHero>(hero));
        World.Run(1);
        Mine.Vkf.Agent!.Warp(Enemy.meshTransform.Position + new Vector3(0, 0, -2));
        Mine.AttackActor(Enemy, 0);
        while (!Mine.Vkf.InAttack)
            World.Run(Clock.StepLength);
        Enemy.Vkf.Agent!.Warp(new(20, 0, -20));
        Assert.Equal(0, Loss(2));
    }

    [Fact]
    public void Nobody_runs_after_who_has_bought_himself_back_at_once()
    {
        Mine.AttackActor(Enemy, 0);
        Enemy.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        Enemy.OnBuyBack();
        World.Run(0.2);
        Assert.Null(Mine.AttackTarget2);
    }

    /// <summary>Whom the hero fights by himself he doesn't follow. Held ready for nobody, the ability would keep him from striking back.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void An_ability_for_who_gets_out_of_reach_is_put_away(bool leaps)
    {
        GameManager.Instance!.ChangeHero(GameVars.TypeOfHero.cop);
        World.Run(1);
        var place = Enemy.meshTransform.Position;
        Mine.Vkf.Agent!.Warp(place + new Vector3(0, 0, -2));
        World.Run(1.5);
        Assert.Same(Enemy.meshTransform, Mine.AttackTarget2);
        var leap = leaps ? Enemy.Owed.Protect() : null;
        Mine.useSmartCast = true;
        Enemy.Vkf.Agent!.Warp(place + new Vector3(0, 0, 9));
        Mine.ActivateWeapon(1);
        leap?.Return();
        World.Run(1);
        Assert.Equal(0, Mine.currentWeapon!.GUIicon);
    }

    /// <summary>His arm is just going up, or he is stunned, when the other one is at home.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Nobody_runs_after_who_has_been_called_home(bool isStunned)
    {
        Mine.GetAttackOnStay!.IsOn = false;
        var place = Enemy.meshTransform.Position + new Vector3(0, 0, -20);
        Enemy.Vkf.Agent!.Warp(place);
        Mine.Vkf.Agent!.Warp(place + new Vector3(0, 0, -2));
        Enemy.spawnPosition = new(0, 0, 22);
        Enemy.AttachPower("recall");
        World.Run(1);
        Enemy.weaponActivateSmartcast(3, false);
        World.Run(4.9);
        Mine.AttackActor(Enemy, 0);
        var stun = isStunned ? Mine.Owed.Stun() : null;
        World.Run(1);
        Assert.True(Enemy.meshTransform.Position.Z > 15);
        stun?.Return();
        World.Run(3);
        Assert.Equal(0, Vector3.Distance(place, Mine.meshTransform.Position), 3f);
    }
}
