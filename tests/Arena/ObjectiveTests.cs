using System.Numerics;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Camps, flags, manholes, portals and bombs, with one hero who does what the test says.</summary>
public sealed class ObjectiveTests : InWorld
{
    static ArenaMap Map => ArenaMap.Singleton!;
    static HeroInfo Me => GameVars.heroesList.Find(hero => hero.isMyHero())!;

    public ObjectiveTests() => Begin();

    static void Begin()
    {
        Chance.Seed(1);
        TestMatch.Prepare();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(Arena3Lanes.Name);
        GameVars.wMinions = false;
        World.Run(8 + 30);
        Me.maxHealth = Me.health = 100000;
    }

    /// <summary>Whatever a test has let happen: what fills a well up ends where it is full.</summary>
    public override void Dispose()
    {
        GameVars.wMinions = true;
        Found.Nothing(ArenaMap.GetFountains().Where(well => well.currentEnergy > well.maxEnergyForHealing).Take(1)
            .Select(well => $"A well that holds {well.maxEnergyForHealing} has {well.currentEnergy} in it"));
        base.Dispose();
    }

    static void Put(Vector3 place)
    {
        Me.AttackTarget2 = null;
        Me.Vkf.Agent!.Warp(place);
        Me.SetTargetPosition(place);
        World.Run(0.2);
    }

    static void ComeDown()
    {
        Me.StartFlying();
        World.Run(3);
        Me.ReleaseFromGliderClicked();
        World.Run(5);
    }

    static void Fell(ObjectActor actor) => actor.hit(1e6f, Me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);

    static T Camp<T>(GameVars.GameTeam side) where T : Npc_Creature => Map.npc_Manager!._creatures.OfType<T>().First(creature => creature.Side == side);

    /// <summary>Else he would let himself be beaten, and go on with the tower.</summary>
    [Fact]
    public void The_attack_key_means_a_hero_who_comes_while_a_tower_is_struck()
    {
        ComeDown();
        var tower = ArenaMap.GetTowers().First(tower => tower.gameTeam == GameVars.GameTeam.TeamB && tower.IsAttackable());
        var key = new Canvas("key").Put(new BacicAttackAdapter(new BasciAttackTagetFinderByDisntace(), null, 60, Key.A));
        key.Create(Me);
        Put(tower.meshTransform.Position - new Vector3(2, 0, 2));
        key.OnBasicAttackClicked();
        World.Run(1);
        Assert.Equal(tower.meshTransform, Me.AttackTarget2);
        var foe = MakeHero(Me.meshTransform.Position + new Vector3(2, 0, -2));
        World.Run(0.2);
        key.OnBasicAttackClicked();
        Assert.Equal(foe.meshTransform, Me.AttackTarget2);
    }

    /// <summary>No match starts it: he comes once the clock has run out and somebody leads by 200.</summary>
    [Fact]
    public void A_contest_brings_a_boss_to_who_does_more_damage()
    {
        var contest = new SceneObject("contest").Add(new BigBossDamageController { FullClockTime = 3 });
        var tower = ArenaMap.GetTowers().First(tower => tower.gameTeam == GameVars.GameTeam.TeamB && tower.IsAttackable());
        World.Run(0.1);
        Strike(150);
        World.Run(5);
        Assert.False(ArenaMap.GetBigBossManager()!.IsBossSpawned);
        Strike(150);
        Assert.Equal((true, GameVars.GameTeam.TeamA), (ArenaMap.GetBigBossManager()!.IsBossSpawned, ArenaMap.GetBigBossManager()!.info!.gameTeam));
        Assert.Equal(0, contest.TeamADamage);
        World.Run(0.5);
        var flagsHeard = false;
        ArenaMap.GetBigBossManager()!.OnBossDie += () => flagsHeard = true;
        ArenaMap.GetBigBossManager()!.info!.hit(1_000_000, Me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(0.1);
        Assert.Equal((false, 3, false), (ArenaMap.GetBigBossManager()!.IsBossSpawned, contest.CurrentTime, flagsHeard));

        void Strike(float damage) => tower.hit(damage, Me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
    }

    /// <summary>A friend who is well was there before him. The water is for heroes: it grows less only by what they get.</summary>
    [Fact]
    public void A_well_heals_who_stands_in_it_unless_an_enemy_does_too()
    {
        var well = ArenaMap.GetFountains()[0];
        MakeHero(well.Transform.Position - Vector3.UnitX, GameVars.GameTeam.TeamA);
        World.Run(0.3);
        (Me.health, Me.healthRegenrationValue, Me.attackable) = (50000, 0, false);
        Put(well.Transform.Position);
        Assert.True(Gain() is >= 80 and <= 120, "Beside a friend who needs no water, a hurt hero isn't healed as fast as alone");
        var foe = MakeHero(well.Transform.Position + Vector3.UnitX);
        World.Run(0.3);
        Assert.Equal(0, Gain());
        Fell(foe);
        Assert.InRange(Gain(), 80, 120);
        Me.attackable = true;
        Me.hit(1, MakeHero(well.Transform.Position + 30 * Vector3.UnitX), EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        Gain();

        float Gain()
        {
            var (before, water) = (Me.health, well.currentEnergy);
            World.Run(1);
            var gain = Me.health - before;
            Assert.True(water - well.currentEnergy <= gain, $"The well has lost {water - well.currentEnergy}, and he has got {gain}: whom it doesn't heal takes nothing from the others");
            return gain;
        }
    }

    /// <summary>Whoever stands in it, and however ill he is.</summary>
    [Fact]
    public void A_well_gives_what_it_has_and_fills_up_again_for_both_sides_alike()
    {
        var well = ArenaMap.GetFountains()[0];
        (Me.healthRegenrationValue, Me.attackable) = (0, false);
        List<string> problems = [];
        foreach (var (who, share, water) in new (string, float, float)[]
        {
            ("hurt", 0.6f, 500), ("nearly dead", 0.05f, 500), ("well, and it is dry", 1, 0), ("nearly dead, and it is dry", 0.05f, 0),
        })
        {
            var (ours, theirs) = (Flow(GameVars.GameTeam.TeamA), Flow(GameVars.GameTeam.TeamB));
            if (ours > 1.5f * well.healingFactorRegeneration)
                problems.Add($"He is {who}: in a second he and the well together have {ours:0} more, and only {well.healingFactorRegeneration} flow in. What it gives is taken from what it has, and if it fills faster while nobody is there, whoever stands in it counts, of whichever side he is");
            if (water == 0 && ours <= 0)
                problems.Add($"He is {who}: it stays dry for as long as he stands in it");
            if (Math.Abs(ours - theirs) > 0.4f * well.healingFactorRegeneration)
                problems.Add($"He is {who}: in a second {ours:0} flow into the well if he is of TeamA, and {theirs:0} if he is of TeamB");

            // What has come in, whether he has drunk it or not.
            float Flow(GameVars.GameTeam team)
            {
                Put(default);
                Me.gameTeam = team;
                Put(well.Transform.Position);
                (Me.health, well.currentEnergy) = (share * Me.maxHealth, water);
                var before = Me.health + water;
                World.Run(1);
                return Me.health + well.currentEnergy - before;
            }
        }
        Found.Nothing(problems);
    }

    /// <summary>He is struck in the water, and well again at once. Later he comes back.</summary>
    [Fact]
    public void Who_gets_well_again_and_again_has_the_same_from_it_each_time()
    {
        var well = ArenaMap.GetFountains()[0].Transform.Position;
        Put(well);
        var times = Enumerable.Range(0, 6).Select(_ => GetWell()).ToArray();
        Assert.True(times[^1] == times[0], $"After his first wound in a well he has {times[0]}, and after the sixth {times[^1]}: what he gets there each time adds up. Give it once at a time");
        Put(well + new Vector3(20, 0, 0));
        World.Run(15);
        Put(well);
        var later = GetWell();
        Assert.True(later == times[0], $"After his first wound in a well he has {times[0]}, and when he comes back later {later}: is the first time ever forgotten?");

        static (float Speed, float Armor) GetWell()
        {
            Me.hit(5, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            World.Run(0.5);
            return (Me.Speed.Value, Me.armor);
        }
    }

    /// <summary>Struck each second, for longer than the announcer is silent about it.</summary>
    [Fact]
    public void A_building_gets_no_better_under_blows()
    {
        var struck = ObjectActor.All.Where(unit => unit.IsBuilding() && unit.IsAttackable()).DistinctBy(unit => unit.GetType()).ToArray();
        Array.ForEach(struck, building => building.healthRegenrationValue = 0);
        var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!;
        var left = hall.health = hall.maxHealth / 3;
        hall.healthRegenrationValue = 0;
        List<string> problems = [];
        for (var second = 1; second <= 35; second++)
        {
            Array.ForEach(struck, building => building.hit(0.001f * building.maxHealth, Me, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
            var before = struck.Select(building => building.health).ToArray();
            World.Run(1);
            problems.AddRange(struck.Zip(before).Where(one => one.First.health > one.Second).Select(one =>
                $"A {one.First.GetType().Name} that is struck each second gets better after {second} seconds: what begins a while after the last blow remembers each blow, not only those that are announced"));
        }
        if (hall.health > left)
            problems.Insert(0, $"A town hall that nobody strikes has got {hall.health - left:0} health back after 35 seconds: who has fought for that has fought in vain, and the match doesn't end. Towers that mend themselves ask for !this.IsMainBase()");
        Found.Nothing(problems.Take(3));
    }

    /// <summary>Who learns stands there at its end, with what health he has left.</summary>
    [Fact]
    public void A_tower_of_a_lesson_strikes_no_harder_when_it_is_about_to_fall()
    {
        GameVars.TUTORIAL = true;
        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        Me.SetDisabledAttack(true);
        Me.healthRegenrationValue = 0;
        Put(tower.Transform.Position - new Vector3(4, 0, 4));
        var (whole, failing) = (Blow(1), Blow(0.1f));
        Assert.True(whole > 0 && failing <= 1.01f * whole, $"With a tenth of its health a tower of a lesson takes {failing:0} by a shot, and {whole:0} before: what makes towers stronger asks for GameVars.TUTORIAL, too");

        float Blow(float share)
        {
            tower.health = share * tower.maxHealth;
            var hardest = 0f;
            for (var step = 0; step < 40; step++)
            {
                var before = Me.health;
                World.Run(0.1);
                hardest = MathF.Max(hardest, before - Me.health);
            }
            return hardest;
        }
    }

    static HeroInfo MakeHero(Vector3 place, GameVars.GameTeam side = GameVars.GameTeam.TeamB, bool isBot = true)
    {
        var (hero, id) = (Prefabs.Instance!.Heroes["cop_skin_0"].Make(place).Get<HeroInfo>()!, GameVars.heroesList.Count + 9);
        hero.setUp("cop", side, id, hero.Transform.Position, isBot, id, GameVars.LobbyAbility.shield, rank: 1);
        return hero;
    }

    /// <summary>One of each team stands there, and they do nothing.</summary>
    [Fact]
    public void A_place_does_the_same_to_heroes_who_are_hidden()
    {
        var seen = Visit();
        World.Reset();
        Begin();
        var hidden = Visit(areHidden: true);
        Found.Nothing(seen.Zip(hidden).Where(both => both.First != both.Second).Select(both =>
            $"{both.First}\nwhere one hero of each team stands, and when both are hidden\n{both.Second}\nDoes it count only those who can be seen, and means all who are there?"));

        static List<string> Visit(bool areHidden = false)
        {
            var foe = MakeHero(Me.meshTransform.Position, isBot: false);
            HeroInfo[] both = [Me, foe];
            World.Run(0.2);
            foreach (var hero in both)
            {
                hero.maxHealth = 100000;
                if (areHidden)
                    hero.Owed.Hide();
            }
            List<string> told = [];
            foreach (var place in World.FindAll<Component>().Where(TestMatch.IsEntered).DistinctBy(one => one.GetType()).ToArray())
            {
                Chance.Seed(1);
                if (place is HealthFountain well)
                    well.currentEnergy /= 2; // so that it fills up
                foreach (var actor in World.FindAll<ObjectActor>())
                    actor.Owed.BlockAttack(); // towers and creatures strike whom they see
                foreach (var hero in both)
                {
                    hero.health = 50000;
                    hero.Vkf.Agent!.Warp(place.Transform.Position);
                    hero.SetTargetPosition(place.Transform.Position);
                }
                World.Run(2);
                told.Add($"{place.GetType().Name}: {string.Join(", ", both.Select(hero => $"{hero.gameTeam} has {hero.health:0} health and {hero._shop?.goldInPot} gold"))}"
                    + string.Concat(place.GetType().GetProperties().Where(one => one.DeclaringType == place.GetType() && one.PropertyType.IsPrimitive).Select(one => $", {one.Name} {one.GetValue(place)}")));
            }
            return told;
        }
    }

    /// <summary>For whoever brings a creature down, and whoever has found something in a box.</summary>
    [Fact]
    public void A_sign_at_the_hero_comes_with_something_that_he_feels()
    {
        const float least = 0.03f, longest = 15;
        List<string> vain = [];
        var (shown, seconds) = ("", 0f);
        Me.OnStatus += (kind, lasts, _) => (shown, seconds) = lasts > 0 ? (kind, lasts) : (shown, seconds);
        Put(new(-62, 0, 0)); // nobody else is there
        foreach (var creature in Map.npc_Manager!._creatures.DistinctBy(one => one.GetType()).ToArray())
            Try(creature.GetType().Name, () => Fell(creature.Info));
        foreach (var type in Enum.GetValues<PowerupBox.PowerupType>().Where(type => type is not (PowerupBox.PowerupType.none or PowerupBox.PowerupType.COUNT)))
            Try($"{type}", () =>
            {
                Me.powerupReceived(type);
                World.Run(0.1);
                var weapon = Me.weapons[ObjectActor.PowerUpSlot]!;
                weapon.setUpTarget(Me, Me.meshTransform);
                weapon.fireWeapon();
            });
        Found.Nothing(vain);

        void Try(string what, Action deed)
        {
            (Me.health, Me.healthRegenrationValue, shown) = (Me.maxHealth / 2, 0, "");
            var before = Felt();
            deed();
            World.Run(0.5);
            if (shown == "")
                return;
            if (!before.Zip(Felt()).Any(one => Math.Abs(one.First - one.Second) > least * Math.Max(Math.Abs(one.First), Math.Abs(one.Second))))
                vain.Add($"{what} shows the hero's player the sign \"{shown}\" for {seconds:0.#} seconds, and nothing about him is different by {least:0%}. Is a share given where an amount is asked for, or has it ended already?");
            World.Run(Math.Min(seconds, longest));
        }

        static float[] Felt() => [.. Me.ActorAttributes.Select(one => one.Value), Me.health, Me.invisible ? 1 : 0, Me.IsAttackable() ? 1 : 0, Me.IsDisabled ? 1 : 0];
    }

    /// <summary>Creatures, boxes, manholes: all that there is gets taken, early in the match and late, and comes back.</summary>
    [Fact]
    public void A_clock_is_over_when_that_comes_of_which_it_tells()
    {
        GoldInstantiateManager.instance!.SetGoldActive(false); // coins come everywhere
        var signs = World.FindAll<PlaceSign>();
        (Transform Place, Func<float> Passed)[] clocks =
        [
            .. signs.Select(sign => (sign.Transform, (Func<float>)(() => sign.IsShown ? sign.Passed : 1))),
            .. World.FindAll<GroundMark>().Where(mark => mark.Form == MarkForm.Clock && !signs.Exists(sign => sign.clock == mark))
                .Select(mark => (mark.Transform, (Func<float>)(() => mark.IsOn ? mark.Progress : 1))),
        ];
        Dictionary<Transform, double> ran = [];
        List<string> problems = [];
        var there = Touchable();
        foreach (var when in (string[])["Early", "Late"])
        {
            foreach (var creature in Map.npc_Manager!._creatures)
            {
                creature.Lifetime.RespawnTime = 20;
                Fell(creature.Info);
            }
            foreach (var (place, _) in clocks.Where(clock => clock.Place.Get<Npc_Creature>() is null))
            {
                Put(place.Position);
                Watch(1.2, when);
            }
            Put(Me.spawnPosition);
            Watch(32, when);
            GameVars.zero_time -= 900;
        }
        Found.Nothing(problems.Distinct());

        void Watch(double seconds, string when)
        {
            for (; seconds > 0; seconds -= 0.2)
            {
                World.Run(0.2);
                var now = Touchable();
                var come = now.Except(there).Select(one => one.Transform.Position with { Y = 0 }).ToList();
                there = now;
                foreach (var (place, passed) in clocks)
                {
                    if (passed() < 1)
                        ran[place] = Clock.Now;
                    if (!come.Exists(one => Vector3.Distance(one, place.Position with { Y = 0 }) < 1.5f) || !ran.Remove(place, out var end))
                        continue;
                    if (passed() is > 0.05f and < 0.95f and var share) // at 0 it runs for what comes next
                        problems.Add($"{when} in a match, what comes at \"{place.Object.Name}\" is there when its clock has run {100 * share:0} % of its way: the clock has to be told the seconds that it really takes");
                    else if (Clock.Now - end > 2)
                        problems.Add($"{when} in a match, what comes at \"{place.Object.Name}\" is there only {Clock.Now - end:0} seconds after its clock has run out: the clock has to be told the seconds that it really takes");
                }
            }
        }

        static HashSet<Collider> Touchable() => [.. World.FindAll<Collider>().Where(one => one.IsRunning && TriggerUtility.GetObjectActor(one) != Me)];
    }

    [Fact]
    public void A_creature_follows_whoever_hurts_it_not_far_and_comes_back_stronger()
    {
        var creature = Map.npc_Manager!._creatures.First(creature => creature.Info.typeCategory == GameVars.TypeOfCategory.npc_park_1);
        var (unit, home) = (creature.Info, creature.Camp.Position);
        Assert.False(creature.IsAway);
        Put(home + new Vector3(0, 0, 7));
        World.Run(2);
        Assert.Equal(100000, Me.health);
        unit.hit(100, Me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(5);
        Assert.True(Me.health < 100000, "it doesn't strike back");

        // A leaping hero is away from the ground for a moment, and still there.
        Me.Vkf.TurnAgentAndControl(false);
        World.Run(0.3);
        Me.Vkf.TurnAgentAndControl(true);
        var health = Me.health;
        World.Run(5);
        Assert.True(Me.health < health, "it has given up");

        Put(home + new Vector3(-16, 0, -20));
        World.Run(15);
        Assert.True(Vector3.Distance(unit.meshTransform.Position, home) < 1, $"it stands at {unit.meshTransform.Position}");
        Assert.Equal(unit.maxHealth, unit.health);

        var strength = unit.maxHealth;
        Fell(unit);
        World.Run(creature.Lifetime.RespawnTime - 2);
        Assert.True(creature.IsAway);
        World.Run(8);
        Assert.False(creature.IsAway);
        Assert.Equal(2, unit.level);
        Assert.True(unit.maxHealth > strength);

        creature.Lifetime.RespawnTime = 0;
        Fell(unit);
        World.Run(8);
        Assert.Equal((false, 3), (creature.IsAway, unit.level));
    }

    [Fact]
    public void A_creature_that_is_getting_well_strikes_back_too()
    {
        var creature = Map.npc_Manager!._creatures.First(creature => creature.Info.typeCategory == GameVars.TypeOfCategory.npc_park_1);
        var (beside, away) = (creature.Camp.Position + new Vector3(0, 0, 4), creature.Camp.Position + new Vector3(-16, 0, -20));
        Put(beside);
        creature.Info.hit(500, Me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(3);
        Put(away);
        World.Run(3);
        Put(beside);
        creature.Info.hit(100, Me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(3);
        Assert.Equal(Me, creature.Info.attackTarget);
    }

    /// <summary>Out of the leaves it could be brought down without any danger.</summary>
    [Theory]
    [InlineData(8.2f, false), InlineData(4, true)]
    public void A_creature_fights_who_strikes_it_from_afar_and_gets_well_while_nobody_is_seen(float distance, bool isHidden)
    {
        var creature = Map.npc_Manager!._creatures.First(creature => creature.Info.typeCategory == GameVars.TypeOfCategory.npc_park_1);
        Put(creature.Camp.Position + new Vector3(0, 0, distance));
        Me.setInvisibility(Me.gameTeam, isVisible: !isHidden);
        for (var blow = 0; blow < 10; blow++, World.Run(1))
            creature.Info.hit(60, Me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        Assert.Equal((isHidden, isHidden), (creature.Info.health > creature.Info.maxHealth - 200, Me.health == Me.maxHealth));
    }

    [Fact]
    public void Who_holds_both_flags_gets_the_boss_and_keeps_them_until_he_falls()
    {
        foreach (var side in (GameVars.GameTeam[])[GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB])
        {
            var flag = ArenaMap.GetFlag(side)!;
            Assert.False(flag.IsUnlocked);
            Fell(Camp<Npc_FlagProtector>(side).Info);
            Assert.True(flag.IsUnlocked);
            Put(flag.Transform.Position);
            World.Run(GameVars.FLAG_RISE_DURATION - 2);
            Assert.Equal(Flag.TypeOfAction.conquest, flag.typeOfAction);
            World.Run(2);
            Assert.Equal(GameVars.GameTeam.TeamA, flag.gameTeamConquested);
        }
        var manager = Map._bigBossManager!;
        Assert.True(manager.IsBossSpawned);
        Assert.All(ArenaMap.GetFlags(), flag => Assert.False(flag!.IsUnlocked));
        Fell(ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0]);
        World.Run(0.1);
        Assert.Equal(GameVars.GameTeam.TeamA, Assert.Single(World.FindAll<TowerCircleEffect>(), ruins => ruins.tower.dead).team);
        var boss = manager.GetBigBossActor()!;
        var place = boss.meshTransform.Position;
        World.Run(10);
        Assert.True(Vector3.Distance(boss.meshTransform.Position, place) > 10, "he doesn't march");
        Fell(boss);
        World.Run(8);
        Assert.False(manager.IsBossSpawned);
        Assert.All(ArenaMap.GetFlags(), flag => Assert.Equal((false, GameVars.GameTeam.undefined), (flag!.IsUnlocked, flag.gameTeamConquested)));
        Assert.False(Camp<Npc_FlagProtector>(GameVars.GameTeam.TeamA).IsAway);
    }

    [Fact]
    public void A_flag_that_its_protector_has_taken_back_is_announced_anew()
    {
        SoundManager.Open(Soundbook.Clips);
        var flag = ArenaMap.GetFlag(GameVars.GameTeam.TeamA)!;
        Fell(Camp<Npc_FlagProtector>(GameVars.GameTeam.TeamA).Info);
        Put(flag.Transform.Position);
        for (var round = 0; round < 2; round++)
        {
            World.Run(GameVars.FLAG_RISE_DURATION + 0.3);
            Assert.Contains(Sound.Voices, voice => voice.Clip.Name == "narrator_you_took_a_flag");
            flag.LockFlagByNPC();
            flag.UnlockFlagByNPC();
        }
    }

    [Fact]
    public void Guardians_pay_in_ways_of_their_own()
    {
        var (grove, otherGrove) = (Camp<Npc_GroveGuardian>(GameVars.GameTeam.TeamA), Camp<Npc_GroveGuardian>(GameVars.GameTeam.TeamB));
        otherGrove.Info.hit(1e6f, Map.BaseB, EffectTypes.Type.shotStrike, 0, DamageType.Pure); // no hero, so nobody's guards
        Put(grove.Camp.Position + new Vector3(0, 0, 2));
        grove._count = 4; // one more than there are posts
        Fell(grove.Info);
        World.Run(3);
        Assert.True(grove.IsMinionGrooveReleased);
        Assert.Equal(GameVars.GameTeam.TeamA, grove.GetGrooveTeam);
        World.Run(grove._duration + 6);
        Assert.False(grove.IsMinionGrooveReleased);
        Assert.False(grove.IsAway);

        Fell(Camp<Npc_MinionsGuardian>(GameVars.GameTeam.TeamA).Info);
        World.Run(2);
        Assert.Equal(3, Me.NumberOfConqueredMiniMinions());
        Put(new(-62, 0, 0));
        World.Run(12);
        Assert.All(World.FindAll<Npc_MinionMini>(), mini => Assert.True(Vector3.Distance(mini.Info.meshTransform.Position, Me.meshTransform.Position) < 30));

        var hoard = Camp<Npc_GoldGardian>(GameVars.GameTeam.TeamA);
        Fell(hoard.Info);
        World.Run(hoard.Lifetime.RespawnTime + 4);
        Assert.Equal(GameVars.GameTeam.TeamA, hoard.Info.gameTeam);
        var gold = Me._shop!.goldInPot;
        World.Run(GameVars.NPC_GOLD_TIME_REWARD + 3);
        Assert.InRange(Me._shop.goldInPot - gold, GameVars.NPC_GOLD_REWARD[0] + GameVars.NPC_GOLD_REWARD[1],
            GameVars.NPC_GOLD_REWARD[0] + GameVars.NPC_GOLD_REWARD[1] + 20);
        Assert.Equal(GameVars.GameTeam.TeamNeutral, hoard.Info.gameTeam);
        Assert.False(otherGrove.IsAway);
    }

    /// <summary>Tomatoes that circle there touch them in the same step.</summary>
    [Fact]
    public void Minions_who_are_struck_as_they_come_out_of_a_camp_live()
    {
        ComeDown();
        Fell(Camp<Npc_MinionsGuardian>(GameVars.GameTeam.TeamA).Info);
        HeroInfo[] minions = [];
        for (; minions.Length == 0; World.Step())
        {
            minions = [.. ObjectActor.All.OfType<HeroInfo>().Where(unit => unit.IsNpcMiniMinion())];
            Array.ForEach(minions, minion => minion.hit(10, Map.BaseB, EffectTypes.Type.shotStrike, 0, DamageType.Magic));
        }
        World.Run(1);
        Assert.All(minions, minion => Assert.False(minion.dead));
    }

    /// <summary>It is to help against the one that fights, though that one has come later.</summary>
    [Fact]
    public void A_plant_lets_creatures_sleep()
    {
        ComeDown();
        var (sleeper, fighter) = (Camp<Npc_GroveGuardian>(GameVars.GameTeam.TeamA).Info, Camp<Npc_GoldGardian>(GameVars.GameTeam.TeamA).Info);
        Me.GetAttackOnStay!.IsOn = false;
        Put(sleeper.meshTransform.Position + new Vector3(0, 0, 3));
        var plant = (PlantRange)Prefabs.Instance!.Plants["Range"].Make(Me.meshTransform.Position).Get<Plant>()!;
        plant.SetOwner(Me);
        World.Run(0.1);
        fighter.Vkf.Agent!.Warp(Me.meshTransform.Position + new Vector3(0, 0, 3));
        fighter.hit(1, Me, EffectTypes.Type.shotStrike, 0, DamageType.Magic);
        World.Run(0.1);
        Assert.Equal([sleeper, fighter], plant.actorsInRange);
        Assert.Equal(fighter, plant.GetSortedEnemies());
    }

    [Fact]
    public void A_plant_betrays_who_hides_beside_it_for_as_long_as_it_stands()
    {
        var thicket = World.FindAll<InvisibilityPlace>()[0].Transform.Position;
        Put(thicket);
        Assert.True(Me.invisible);
        var plant = Prefabs.Instance!.Plants[nameof(PlantFactory.PlantType.Tank)].Make(thicket).Get<Plant>()!;
        plant.SetTeam(GameVars.GameTeam.TeamB);
        World.Run(1);
        Assert.False(Me.invisible);
        plant.Die();
        World.Run(1);
        Assert.True(Me.invisible);
    }

    [Fact]
    public void Who_comes_into_a_thicket_does_not_see_the_trap_in_it()
    {
        ComeDown();
        var thicket = World.FindAll<InvisibilityPlace>()[0].Transform.Position;
        var trap = Prefabs.Instance!.Plants[nameof(PlantFactory.PlantType.Catapult)].Make(thicket).Get<PlantCatapultTrap>()!;
        trap.SetPlantTeam(GameVars.GameTeam.TeamB);
        World.Run(0.5);
        Put(thicket);
        Assert.Equal((false, true), (Me.invisible, trap.invisible));
        World.Run(3);
        Assert.Equal((true, false), (Me.catapultActive, trap.invisible));
    }

    [Fact]
    public void Who_leaps_from_thicket_to_thicket_stays_hidden()
    {
        var thickets = World.FindAll<InvisibilityPlace>();
        foreach (var thicket in (InvisibilityPlace[])[thickets[0], thickets[1], thickets[0]])
        {
            Put(thicket.Transform.Position);
            Assert.Equal((true, thicket), (Me.invisible, Me.myInvisibilityPlace));
        }
        Put(default);
        Assert.False(Me.invisible);
    }

    [Fact]
    public void Who_watches_looks_into_the_thickets_of_both_sides()
    {
        (GameVars.spectateMode, GameVars.gameTeam) = (true, GameVars.GameTeam.TeamB);
        var thicket = World.FindAll<InvisibilityPlace>()[0];
        Look Leaves() => thicket._hideObject!.Get<Figure>()!.Look;
        Put(thicket.Transform.Position);
        Assert.Equal(Look.SeeThrough, Leaves());
        thicket.hideObject(true, GameVars.GameTeam.TeamB);
        Put(default);
        Assert.Equal(Look.SeeThrough, Leaves());
        thicket.hideObject(false, GameVars.GameTeam.TeamB);
        Assert.Equal(Look.Solid, Leaves());
    }

    /// <summary>It lies in the middle of the straight way, also to the gift beside it. Only who is sent there goes in.</summary>
    [Theory, InlineData(12, false), InlineData(3, false), InlineData(0, true)]
    public void Nobody_falls_into_a_manhole_on_his_way_elsewhere(float beyond, bool isCarriedOff)
    {
        ComeDown();
        var hole = Map.ManholeA!.Transform.Position;
        Put(hole - new Vector3(0, 0, 8));
        Me.moveToPosition(hole + new Vector3(0, 0, beyond));
        World.Run(7);
        Assert.Equal(isCarriedOff, Vector3.Distance(Me.meshTransform.Position, hole) > 20);
    }

    [Fact]
    public void Who_waits_at_a_shut_manhole_goes_in_when_it_opens_unless_he_was_told_to_stand()
    {
        ComeDown();
        var hole = Map.ManholeA!;
        foreach (var stands in (ReadOnlySpan<bool>)[true, false])
        {
            hole.setTeleportState(open: false, 0);
            Put(hole.Transform.Position - new Vector3(0, 0, 8));
            Me.moveToPosition(hole.Transform.Position);
            World.Run(4);
            Assert.InRange(AwayFromHole(), 1, 3.5f);
            if (stands)
                Me.Stand();
            hole.setTeleportState(open: true, 0);
            World.Run(3);
            Assert.Equal(stands, AwayFromHole() < 20);
        }

        float AwayFromHole() => Vector3.Distance(Me.meshTransform.Position, hole.Transform.Position);
    }

    /// <summary>He hung in the air, dazed, for the rest of the match.</summary>
    [Fact]
    public void A_bot_whom_a_trap_catches_at_a_manhole_flies_home_all_the_same()
    {
        var (hole, bot) = (Map.ManholeA!.Transform.Position, MakeHero(Map.ManholeA!.Transform.Position - new Vector3(0, 0, 8)));
        Prefabs.Instance!.Plants[nameof(PlantFactory.PlantType.Catapult)].Make(bot.meshTransform.Position).Get<Plant>()!.SetOwner(Me);
        while (!bot.catapultActive)
            World.Step();
        World.Run(0.4);
        bot.Vkf.Agent!.Warp(hole);
        for (var decisions = 0; decisions < 60; decisions++, World.Run(0.1))
            new BotAIOutput(bot).WalkToPoint(default);
        Assert.Equal((false, 0), (bot.IsDisabled, MathF.Round(bot.meshTransform.Position.Y)));
    }

    /// <summary>The body around which others walk is narrower than a tower's battlements, and lower than a guardian's head.</summary>
    [Fact]
    public void Whatever_is_seen_of_a_building_or_a_great_creature_answers_to_a_click()
    {
        ComeDown();
        ObjectActor[] great = [ArenaMap.GetTowers().First(tower => tower.gameTeam == GameVars.GameTeam.TeamB && tower.IsAttackable()),
            Camp<Npc_GoldGardian>(GameVars.GameTeam.TeamB).Info, Camp<Npc_GroveGuardian>(GameVars.GameTeam.TeamB).Info];
        foreach (var unit in great)
        {
            Put(unit.meshTransform.Position - new Vector3(0, 0, 15));
            var camera = Camera.Main!;
            camera.Transform.Position = unit.meshTransform.Position - camera.Transform.Forward * 25;
            var figure = unit.mesh.GetAll<Figure>()[0];
            var beside = figure.Shape.Points.Select(point => camera.ToScreen(figure.Transform.ToWorld(point * 0.98f))).Where(IsBesideBody).Take(200).ToArray();
            var met = beside.Count(pixel =>
            {
                Me.AttackTarget2 = null;
                Me.SetActionForActor(MouseInput.MouseInputButton.Right, GameVars.ClickState.down, new(pixel, 0));
                return Me.AttackTarget2 == unit.meshTransform;
            });
            Assert.True(beside.Length > 20 && met > beside.Length * 0.9f, $"{unit.typeCategory}: {met} of {beside.Length}");

            bool IsBesideBody(Vector2 pixel)
            {
                var (from, way) = camera.ScreenRay(pixel);
                return !Touch.Ray(from, way, 170, 1 << unit.mesh.Layer, out _);
            }
        }
    }

    [Fact]
    public void Manholes_and_portals_lead_to_the_other_side()
    {
        var (here, there) = (Map.ManholeA!, Map.ManholeB!);
        Me.Vkf.TurnAgentAndControl(false);
        Me.meshTransform.Position = here.Transform.Position;
        World.Run(0.5);
        Assert.True(here.IsOpen, "it takes him out of his leap");
        Me.Vkf.TurnAgentAndControl(true);
        World.Run(1);
        Assert.True(Vector3.Distance(Me.meshTransform.Position, there.Transform.Position) < 5, $"he is at {Me.meshTransform.Position}");
        Assert.False(here.IsOpen || there.IsOpen);

        var guardian = Camp<Npc_PortalGuardian>(GameVars.GameTeam.TeamA);
        var portal = guardian._portal.Transform.Position;
        Me.weaponActivate(2);
        Me.AttackActorOnGround(portal + new Vector3(0, 0, 30));
        World.Run(0.1);
        Assert.Equal(2, Me.currentWeapon!.GUIicon);
        Put(portal);
        Assert.True(Vector3.Distance(Me.meshTransform.Position, portal) < 2);
        Fell(guardian.Info);
        World.Run(1);
        Assert.True(Vector3.Distance(Me.meshTransform.Position, -portal) < 5, $"he is at {Me.meshTransform.Position}");

        Assert.Equal(0, Me.currentWeapon!.GUIicon); // there he defends himself

        // Who is dazed on an open one goes when he comes to himself.
        var daze = Me.Owed.Grip(Me.Owed.SwitchAgentOff(), Me.Owed.Stun());
        Me.meshTransform.Jump(portal);
        World.Run(0.5);
        Assert.True(Vector3.Distance(Me.meshTransform.Position, portal) < 1);
        daze.Return();
        World.Run(1);
        Assert.True(Vector3.Distance(Me.meshTransform.Position, -portal) < 5, $"he is at {Me.meshTransform.Position}");

        // A hero who dies on the way leaves it shut all the same.
        World.Run(there.cooldown);
        Put(there.Transform.Position);
        Fell(Me);
        World.Run(1);
        Assert.False(there.IsOpen);
    }

    /// <summary>Both are open, and he holds the button: from wherever he comes, the other one doesn't take him back.</summary>
    [Fact]
    public void Who_walks_on_behind_a_portal_stays_on_the_other_side()
    {
        ComeDown();
        var guardians = Map.npc_Manager!._creatures.OfType<Npc_PortalGuardian>().ToArray();
        Array.ForEach(guardians, guardian => Fell(guardian.Info));
        World.Run(3);
        var portal = guardians[0]._portal.Transform.Position;
        foreach (var way in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
        {
            Put(portal - way * 5);
            for (var step = 0; step < 90; step++)
            {
                Me.moveToPositionWithClickState(Me.meshTransform.Position + way * 5, GameVars.ClickState.stay);
                World.Run(Clock.StepLength);
            }
            Assert.True(Vector3.Distance(Me.meshTransform.Position, -portal) < 20, $"toward {way} he comes to {Me.meshTransform.Position}");
        }
    }

    /// <summary>It can't hit him, and would spare all who stand below.</summary>
    [Fact]
    public void A_tower_doesnt_aim_at_who_flies_over_it()
    {
        Me.StartFlying();
        World.Run(1);
        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        for (var step = 0; step < 30; step++)
        {
            var glider = Me.hangGlider!.Transform;
            glider.Position = tower.Transform.Position with { Y = glider.Position.Y };
            World.Run(Clock.StepLength);
        }
        Assert.Equal((true, null), (tower.heroTargets.Contains(Me), tower.attackTarget));
    }

    [Fact]
    public void A_bomb_is_taken_from_its_bomber_and_brings_down_a_tower()
    {
        ComeDown(); // under his glider he takes none
        World.Run(DetonationVariable.DetonationDelay);
        var bomber = ArenaMap.GetNpcDetonator(0)!;
        var (bomb, other) = (ArenaMap.GetActivator()!, ArenaMap.GetActivator2()!);
        Assert.False(bomber.Info.dead);
        Put(bomber.Info.meshTransform.Position + new Vector3(3, 0, 0));
        Assert.False(Me.IsActivatorPickedUp());
        bomber.Info.meshTransform.Position = Map.fountains[0].Transform.Position; // a hook drags him over it
        Fell(bomber.Info);
        World.Run(3);
        Assert.True(Walking.Holds(bomb.Transform.Position));
        Put(bomb.Transform.Position);
        Assert.True(Me.IsActivatorPickedUp());
        Me.setInvisibility(Me.gameTeam, isVisible: false);
        Me.ThrowActivator(Me.meshTransform.Position * 0.7f);
        World.Run(2);
        World.Frame(0.01f);
        Assert.Equal((false, Look.Solid), (bomb.IsPickedUp, bomb.Get<BombActivatorView>()!.figure.Look)); // he alone hides
        Me.setInvisibility(Me.gameTeam, isVisible: true);
        Put(bomb.Transform.Position);
        Me.ThrowActivator(Map.fountains[0].Transform.Position);
        World.Run(1);
        Assert.True(Walking.Holds(bomb.Transform.Position), "nobody can fetch it");
        Put(bomb.Transform.Position);

        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0];
        Put(tower.Transform.Position + new Vector3(-4, 0, -4));
        Assert.Equal((null, TowerRangeIndicator.RangeIndicatorState.green), (tower.attackTarget, ((TowerV2)tower).towerRangeIndicator!.State)); // it leaves him alone
        Me.SelectBomb();
        World.Run(0.4);
        Me.Vkf.Agent!.Warp(Map.fountains[0].Transform.Position); // a hook drags him away: it would burst in vain
        World.Run(4);
        Assert.Equal((true, false), (Me.IsActivatorPickedUp(), bomb.IsActivated));
        Put(tower.Transform.Position + new Vector3(-4, 0, -4));
        Me.SelectBomb();
        World.Run(4);
        Assert.True(tower.dead);
        Assert.False(Me.IsActivatorPickedUp());
        Assert.True(bomb.IsActivated);
        Assert.False(other.IsActivated);
        var left = other.Timer;
        other.PauseTimer(true);
        World.Run(DetonationVariable.DetonationTime + 1);
        Assert.Equal(left, other.Timer);
        other.PauseTimer(false);
        World.Run(left - 1);
        Assert.False(other.IsActivated);
        World.Run(2);
        Assert.True(other.IsActivated);
        World.Run(DetonationVariable.DetonationPeriod);
        Assert.False(bomb.IsActivated || other.IsActivated);
        Assert.False(bomber.Info.dead);
        foreach (var (from, to) in Map.detonationManager!._spawnMap._regions.SelectMany(region => region))
            Assert.True(Walking.Nearest(from.Position, 0.4f, out _) && Walking.Nearest(to.Position, 0.4f, out _), $"bombers can't get from {from.Position} to {to.Position}");
    }
}
