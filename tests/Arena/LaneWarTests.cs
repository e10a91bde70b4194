using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The arena's buildings, waves and places, with ten bots that look on.</summary>
public class LaneWarTests : InWorld
{
    static ArenaMap Map => ArenaMap.Singleton!;

    public LaneWarTests()
    {
        Chance.Seed(1);
        TestMatch.OfBots();
        World.Run(0.5);
    }

    static void Fell(ObjectBuilding building) => building.hit(100000, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);

    /// <summary>Five heroes' worth of blows that would each fell it.</summary>
    [Fact]
    public void A_town_hall_holds_for_a_while_however_many_strike_it()
    {
        var hall = Map.BaseB;
        hall.invulnerable = false;
        hall.hit(hall.maxHealth / 2, null, EffectTypes.Type.shotStrike, 0, DamageType.Bomb);
        Assert.Equal(0.5f, hall.health / hall.maxHealth, 0.01f);
        var held = 0f;
        for (; !hall.dead && held < 60; held += 0.2f)
        {
            hall.hit(hall.maxHealth, null, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
            World.Run(0.2);
        }
        Assert.InRange(held, GameVars.HALLHOLDS * 0.3f, GameVars.HALLHOLDS);
    }

    [Fact]
    public void Where_it_is_to_hold_for_no_time_a_town_hall_falls_at_once()
    {
        Settings.Put(nameof(GameVars.HALLHOLDS), 0f);
        var hall = Map.BaseB;
        hall.invulnerable = false;
        hall.hit(hall.maxHealth, null, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        Assert.True(hall.dead);
    }

    /// <summary>Else no match would end that lasts longer.</summary>
    [Fact]
    public void Where_walls_are_not_to_crumble_they_can_be_struck_all_the_same()
    {
        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        GameVars.WALLSCRUMBLEMOST = 0;
        World.Run(GameVars.UIDELAY);
        GameVars.zero_time -= 15 * 60;
        World.Run(0.1);
        var health = tower.health;
        tower.hit(100, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        Assert.Equal(health - 100 * (1 - tower.armor / 1000), tower.health, 1f);
    }

    /// <summary>Else whoever has the pumpkin thrower in his shop wins.</summary>
    [Fact]
    public void Walls_crumble_under_blows_and_not_under_pumpkins()
    {
        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        var hero = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!;
        var plant = Prefabs.Instance!.Plants["CatapultRange"].Make(hero.meshTransform.Position).Get<Plant>()!;
        plant.SetOwner(hero);
        World.Run(GameVars.UIDELAY);
        var (early, planted) = (Loss(hero), Loss(plant));
        GameVars.zero_time -= 15 * 60;
        World.Run(0.1);
        Assert.Equal(early * GameVars.WALLSCRUMBLEMOST, Loss(hero), 1f);
        Assert.Equal(planted, Loss(plant), 1f);

        float Loss(ObjectActor by)
        {
            var health = tower.health;
            tower.hit(100, by, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
            return health - tower.health;
        }
    }

    /// <summary>However much armour an operator writes down for it, and however long minions alone strike it.</summary>
    [Fact]
    public void No_blow_mends_a_tower()
    {
        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        var health = tower.health = tower.maxHealth / 3;
        tower.armor = 1500;
        tower.hit(100, null, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        Assert.Equal(health, tower.health);
        tower.armor = 0;
        var minion = World.FindAll<MinionCreation>()[0].minionTemplates[0].Make(tower.Transform.Position).Get<HeroInfo>()!;
        minion.setUp("minion A", GameVars.GameTeam.TeamA, 0, Vector3.Zero, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank: 1);
        minion.maxHealth = 1e6f;
        minion.SetDisabledAttack(true); // its own blows would hide what the tower gets
        for (var blows = 0; blows < 40; blows++, World.Run(1))
        {
            minion.health = minion.maxHealth;
            AbilityTests.PutInPlace(minion, tower.Transform.Position + new Vector3(3, 0, 3));
            tower.hit(5, minion, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        }
        Assert.True(tower.health < health, $"A tower that is struck each second has {tower.health - health} more health after 40 seconds: does it mend itself as soon as no hero is near?");
    }

    /// <summary>One has found no way for a moment, the other one was stunned by somebody's power; both stood there for ever.</summary>
    [Fact]
    public void A_minion_that_was_held_up_marches_on()
    {
        World.Run(15);
        var (lost, stunned) = World.FindAll<HeroInfo>().FindAll(unit => unit.IsMinion() && unit.Vkf.Agent is { IsOn: true }) is [var one, var other, ..] ? (one, other) : default;
        var areas = lost.Vkf.Agent!.Areas;
        lost.Vkf.Agent.Areas = 0;
        World.Run(0.2);
        var stun = lost.Owed.Stun();
        World.Run(0.5);
        stun.Return();
        lost.Vkf.Agent.Areas = areas;
        var bang = Prefabs.Instance!.WeaponEffects["Effect.StunArea"].Make(stunned.meshTransform.Position).Get<WeaponEffect>()!;
        (bang.owner, bang.gameTeam) = (GameVars.heroesList.Find(hero => hero.gameTeam != stunned.gameTeam), GameVars.GameTeam.TeamNeutral);
        bang.OnReused();
        World.Run(2);
        HeroInfo[] both = [lost, stunned];
        var places = both.Select(minion => minion.meshTransform.Position).ToArray();
        World.Run(3);
        Assert.All(both.Zip(places), pair => Assert.True(Vector3.Distance(pair.First.meshTransform.Position, pair.Second) > 3));
    }

    /// <summary>Only a player's hero turns to the next foe before that.</summary>
    [Fact]
    public void Minions_follow_nobody_before_their_arm_is_ready_for_the_next_blow()
    {
        World.Run(15);
        var minion = World.FindAll<HeroInfo>().First(unit => unit.IsMinion() && unit.gameTeam == GameVars.GameTeam.TeamA);
        var foe = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamB)!;
        foe.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)!.IsPaused = true;
        World.Run(5); // until he has landed
        foe.maxHealth = foe.health = 50000;
        foe.meshTransform.Jump(minion.meshTransform.Position + Vector3.UnitX);
        for (var waits = 0; minion.ActiveWeapon!.available || minion.Vkf.InAttack; waits++)
        {
            Assert.True(waits < 300);
            World.Turn();
        }
        foe.meshTransform.Jump(minion.meshTransform.Position + 6 * Vector3.UnitX);
        var place = minion.meshTransform.Position;
        World.Run(0.3);
        Assert.Equal((false, 0), (minion.ActiveWeapon.available, Vector3.Distance(place, minion.meshTransform.Position)));
    }

    [Fact]
    public void Buildings_open_one_after_the_other_until_the_town_hall_falls()
    {
        var line = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Top)!.buildings;
        Assert.Equal([true, false, false, false], line.Select(building => !building.invulnerable));
        Fell(line[1]);
        Assert.False(line[1].dead);
        for (var next = 0; next < 3; next++)
            Fell(line[next]);
        Assert.Equal([true, true, true, false], line.Select(building => building.dead));
        Assert.False(Map.BaseB.invulnerable);
        Assert.True(Map.BaseA.invulnerable);

        GameVars.GameTeam? winner = null;
        GameVars.OnGameOver += Note;
        World.Run(6);
        Fell(Map.BaseB);
        GameVars.OnGameOver -= Note;
        Assert.Equal(GameVars.GameTeam.TeamA, winner);

        void Note(GameVars.GameTeam team) => winner = team;
    }

    /// <summary>Each book stands behind two towers.</summary>
    [Fact]
    public void Pumpkins_are_thrown_at_a_book_as_soon_as_it_is_open()
    {
        var line = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Top)!.buildings;
        var plant = Prefabs.Instance!.Plants["CatapultRange"].Make(line[2].Transform.Position - new Vector3(0, 0, 10)).Get<PlantRangeCatapult>()!;
        plant.SetOwner(GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!);
        World.Run(0.5);
        Assert.Null(plant.FindEnemiesForAttack());
        Fell(line[0]);
        Fell(line[1]);
        Assert.Same(line[2], plant.FindEnemiesForAttack());
    }

    /// <summary>The outer a tower, the higher its level: 4, 3, 2.</summary>
    [Fact]
    public void Towers_are_as_strong_as_their_level_says()
    {
        foreach (var (place, level) in ((int, int)[])[(0, 4), (1, 3), (3, 2)])
        {
            var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamA, Lane.Mid)!.buildings[place];
            var entry = GameVars.actorVars![tower.typeCategory.ToString()];
            Assert.Equal($"tower {place} of the lane: level {level}, {entry["health"][0].Float + level * entry["health"][1].Float} health, strikes with {entry["physicalpower"][0].Float + level * entry["physicalpower"][1].Float:0}",
                $"tower {place} of the lane: level {tower.level}, {tower.health} health, strikes with {tower.weapons[0]!.damage:0}");
        }
    }

    [Fact]
    public void A_tower_shoots_as_far_as_the_balance_document_says()
    {
        var document = Json.Parse(GameVars.varsJSON!.ToString());
        document["Towers"]["tower0"]["defaultWeapon"]["range"] = 18;
        GameVars.configVarsFromJSON(document.ToString());
        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        var enemy = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!;
        tower.Notify();
        World.Run(GameVars.UIDELAY + 1);
        Put(enemy, tower.Transform.Position * 0.2f);
        World.Run(0.2);
        Assert.InRange(Vector3.Distance(tower.Transform.Position, enemy.meshTransform.Position), 15, 18);
        Assert.Equal(enemy, tower.attackTarget);
    }

    [Fact]
    public void The_ring_around_a_tower_tells_how_dangerous_it_is_for_the_player()
    {
        var tower = (TowerV2)ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        var friends = GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.GameTeam.TeamA);
        var (range, me) = (tower.weapons[0]!.range, friends[0]);
        (GameVars.spectateMode, GameVars.gameTeam, GameVars.playerID) = (false, me.gameTeam, me.playerID);
        World.Run(GameVars.UIDELAY + 1);
        Assert.Equal(TowerRangeIndicator.RangeIndicatorState.none, Ring());
        Come(me, range + 0.7f);
        Assert.Equal(TowerRangeIndicator.RangeIndicatorState.yellow, Ring());
        Come(me, range - 2);
        Assert.Equal(TowerRangeIndicator.RangeIndicatorState.red, Ring());
        Put(me, Map.BaseA.Transform.Position);
        foreach (var friend in friends.Skip(1).Take(3))
            Come(friend, range - 2);
        Assert.Equal(TowerRangeIndicator.RangeIndicatorState.green, Ring());

        // A minion and a friend are ahead of him.
        foreach (var friend in friends.Skip(2).Take(2))
            Put(friend, Map.BaseA.Transform.Position);
        var minion = Map.minionCreationTeamA[0].minionTemplates[0].Make(Vector3.Zero).Get<HeroInfo>()!;
        minion.setUp("minion", me.gameTeam, 0, Vector3.Zero, isBot: false, 0, GameVars.LobbyAbility.none, rank: 1);
        World.Run(0.1);
        minion.meshTransform.Jump(Before(range - 3));
        Assert.Equal(TowerRangeIndicator.RangeIndicatorState.none, Ring());
        Come(me, range - 2);
        Assert.Equal(TowerRangeIndicator.RangeIndicatorState.green, Ring());

        TowerRangeIndicator.RangeIndicatorState Ring()
        {
            World.Run(0.2);
            return tower.towerRangeIndicator!.State;
        }

        void Come(HeroInfo hero, float away) => Put(hero, Before(away));
        Vector3 Before(float away) => tower.Transform.Position - Vector3.Normalize(tower.Transform.Position with { Y = 0 }) * away;
    }

    /// <summary>He leaps, or is carried off; nor does a tower get harder for somebody who flies past.</summary>
    [Fact]
    public void Who_cant_be_hurt_for_a_moment_doesnt_cover_the_others_from_a_tower()
    {
        var tower = (TowerV2)ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        var (safe, other) = GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.GameTeam.TeamA) is [var one, var two, ..] ? (one, two) : default;
        var front = tower.Transform.Position - Vector3.Normalize(tower.Transform.Position with { Y = 0 }) * 5;
        World.Run(GameVars.UIDELAY + 1);
        Put(safe, front);
        World.Run(0.2);
        Put(other, front);
        World.Run(0.2);
        Assert.Equal((safe, 2), (tower.attackTarget, tower.Besiegers));
        var leap = safe.Owed.Protect();
        World.Run(0.1);
        Assert.Equal(other, tower.attackTarget);
        leap.Return();
        safe.SetHeroOnGlider(true);
        World.Run(0.1);
        Assert.Equal((other, 1), (tower.attackTarget, tower.Besiegers));
    }

    /// <summary>Six lanes send waves of four; a wave stands for its living minions and goes with the last one.</summary>
    [Fact]
    public void Waves_come_and_go()
    {
        World.Run(GameVars.UIDELAY + GameVars.MINIONDELAYSTART + 6);
        foreach (var waves in (List<MinionWaveProxy>[])[ArenaMap.minionsA, ArenaMap.minionsB])
        {
            Assert.Equal([Lane.Top, Lane.Mid, Lane.Bot], waves.Select(wave => wave.lane).Order());
            Assert.All(waves, wave => Assert.Equal(GameVars.MINIONWAVECOUNT, wave.GetMinions().Count));
        }
        var first = ArenaMap.minionsA[0];
        foreach (var minion in first.GetMinions())
            minion.hit(100000, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(0.2);
        Assert.DoesNotContain(first, ArenaMap.minionsA);
    }

    [Fact]
    public void Coins_of_the_dead_and_the_robbed_go_to_the_other_team()
    {
        var (dead, friend, foe) = (GameVars.heroesList[0], GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.heroesList[0].gameTeam)[1],
            GameVars.heroesList.Find(hero => hero.gameTeam != GameVars.heroesList[0].gameTeam)!);
        var place = new Vector3(0, 0, 30);
        GameVars.heroesList.ForEach(hero => hero.Object.GetInChildren<BasicHeroBot>()!.Object.SetActive(false));
        World.Run(GameVars.UIDELAY + 1);
        Put(dead, place);
        World.Run(0.5);
        dead.hit(1e6f, foe, default, 0, DamageType.Pure);
        World.Run(2);
        Put(friend, place);
        World.Run(0.5);
        Assert.Equal(0, friend.ServerShop!.goldInPot);
        Put(foe, place);
        World.Run(0.5);
        Assert.Equal(GoldInstantiateManager.instance!._goldForHeroes * GameVars.varsJSON!["Arena"]["GoldObject"]["goldValue"].Int, foe.ServerShop!.goldInPot);

        var had = foe.ServerShop.goldInPot;
        foe.DropGold(coins: 100); // more than he has
        World.Run(2);
        Assert.Equal((0, had), (foe.ServerShop.goldInPot, friend.ServerShop.goldInPot));
    }

    [Fact]
    public void A_well_heals_its_holders_and_runs_dry()
    {
        var well = Map.fountains[0];
        var (hero, foe) = (GameVars.heroesList[0], GameVars.heroesList.Find(hero => hero.gameTeam != GameVars.heroesList[0].gameTeam)!);
        World.Run(GameVars.UIDELAY + 1);
        hero.health = 100;
        Put(hero, well.Transform.Position + new Vector3(3.5f, 0, 0));
        World.Run(1.1);
        Assert.InRange(hero.health, 180, 240);

        Put(foe, well.Transform.Position + new Vector3(-3.5f, 0, 0));
        World.Run(0.3);
        var before = hero.health;
        World.Run(0.7);
        Assert.InRange(hero.health, before - 300, before + 10);
    }

    [Fact]
    public void Who_turns_away_from_an_attack_walks_where_it_was_told()
    {
        var (hero, foe) = (GameVars.heroesList[0], GameVars.heroesList.Find(hero => hero.gameTeam != GameVars.heroesList[0].gameTeam)!);
        GameVars.heroesList.ForEach(hero => hero.Object.GetInChildren<BasicHeroBot>()!.Object.SetActive(false));
        World.Run(GameVars.UIDELAY + 1);
        Put(hero, default);
        Put(foe, new(0, 0, 15));
        hero.AttackActor(foe, 0);
        World.Run(1);
        Assert.InRange(hero.meshTransform.Position.Z, 1, 10);
        hero.moveToPosition(new(0, 0, -10));
        World.Run(5);
        Assert.InRange(hero.meshTransform.Position.Z, -12, -8);
    }

    /// <summary>Out of the air and of its bot's hands.</summary>
    static void Put(HeroInfo hero, Vector3 place)
    {
        hero.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)!.Object.SetActive(false);
        hero.hangGlider.OrNull()?.Object.SetActive(false);
        hero.SetDisablednavigationMovement(false);
        hero.Vkf.TurnAgentAndControl(true);
        hero.meshTransform.Jump(place);
    }
}
