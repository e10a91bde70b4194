using System.Globalization;
using System.Numerics;
using System.Reflection;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Ten bots in the arena.</summary>
public sealed class BotTests : InWorld
{
    static void Begin(int seed = 1)
    {
        World.Reset();
        Chance.Seed(seed);
        TestMatch.OfBots();
        World.Run(0.5);
    }

    /// <summary>The match until something can be tried runs otherwise with each new rule, and may leave somebody where he can't do it. A bot who is wrong is so in all of these.</summary>
    static void InOneOfThree(Action<int> matchOfSeed)
    {
        for (var seed = 1; ; seed++)
            try
            {
                matchOfSeed(seed);
                return;
            }
            catch (Xunit.Sdk.XunitException) when (seed < 3)
            {
                // It may be that match.
            }
    }

    static BasicHeroBot BotOf(HeroInfo hero) => hero.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)!;

    /// <summary>What was awaited of bots, and what they are at instead.</summary>
    static string Instead(string awaited, params IEnumerable<HeroInfo> heroes) => $"{awaited}. Instead: "
        + string.Join(", ", heroes.Select(hero => $"{hero.heroType} of {hero.gameTeam} {(hero.dead ? "is dead" : $"is at {BotOf(hero).CurrentState}")}, {hero.health:0} health, at {hero.meshTransform.Position:0}"))
        + ". The match until here runs otherwise with each new rule: if he does it a moment later, or stands badly, give the test more time or another seed";

    /// <summary>Although ways are searched for on other threads, and whether anybody listens or not. Ten heroes may land at once.</summary>
    [Fact]
    public void The_same_seed_gives_the_same_match_and_no_sound_begins_again_and_again()
    {
        HashSet<string> crowds = [], cut = [];
        var silent = Play();
        SoundManager.Open(Soundbook.Clips);
        Assert.Equal(silent, Play());
        SoundManager.Open(new Dictionary<string, SoundClip[]>());
        Found.Nothing(crowds.Select(name => $"More than 12 of the sound {name} are heard at once").Concat(cut));

        string Play()
        {
            Begin(seed: 6);
            for (var second = 0; second < 75; second++, World.Run(1))
                crowds.UnionWith(Sound.Voices.GroupBy(voice => voice.Clip.Name).Where(same => same.Count() > 12).Select(same => same.Key));
            cut.UnionWith(CutOff(75));
            return string.Join(' ', GameVars.heroesList.Select(hero => $"{hero.meshTransform.Position} {hero.health} {hero.XP}"));
        }
    }

    /// <summary>What the services don't believe of an ordinary match. They allow as much of everything as fits into its time.</summary>
    static IEnumerable<string> CutOff(double seconds)
    {
        const double fullMatch = 600, endless = 1000;
        var type = typeof(Ruckus.Services.Account).Assembly.GetType("Ruckus.Services.Played")!;
        var entries = Records.Read<List<ReportEntry>>(Json.Parse(MatchReport.setBattleHistory()));
        return
            from figure in type.GetProperties()
            where figure.PropertyType == typeof(int) && figure.SetMethod is null
            let best = entries.MaxBy(entry => Counted(figure, entry, endless))
            let counted = Counted(figure, best, seconds / fullMatch)
            let done = Counted(figure, best, endless)
            where counted < done
            select $"Played.{figure.Name} counts {counted} of the {done} that a bot has after {seconds} seconds. Its limit has to hold what the most diligent player does in {fullMatch} seconds: raise it";

        int Counted(PropertyInfo figure, ReportEntry entry, double held) => (int)figure.GetValue(type.GetConstructors()[0].Invoke([null, entry, null, null, null, null, held]))!;
    }

    /// <summary>With these settings a key does something else.</summary>
    static readonly string[] steering = [nameof(SavedPreferences.SmartCast), nameof(SavedPreferences.UsesStick), nameof(SavedPreferences.FixedJoystick)];

    /// <summary>What a player sees, hears, wears and has chosen, and what his machine is like.</summary>
    static readonly (string What, Action Differs)[] surroundings =
    [
        ("the number of pictures a second", () => pictures = 2),
        ("his window", () => Canvas.Window = new(1024, 768)),
        ("his language", () => Localization.currentLanguage = "German"),
        ("the sound", () => SoundManager.Open(Soundbook.Clips)),
        ("the day and the hour", () => Clock.Utc = new(2027, 3, 7, 23, 59, 50)),
        ("the way his machine writes numbers (say CultureInfo.InvariantCulture)", () => CultureInfo.CurrentCulture = new("de-DE")),
        ("the dress of heroes", () => GameVars.playersList.ForEach(player => (player.skin, player.gliderSkin) = (1, 2))),
        .. from setting in typeof(SavedPreferences).GetProperties()
           where setting.SetMethod != null && !steering.Contains(setting.Name)
           select ($"his setting {setting.Name}", (Action)(() => setting.SetValue(null, setting.GetValue(null) switch { bool isOn => !isOn, float value => value / 2, int value => value - 1, var other => other }))),
    ];

    static int pictures;

    /// <summary>Whoever asks in the same step gets the same: what only shows may ask as often as it likes.</summary>
    sealed class SteadyChance : Random
    {
        static float Now => 0.25f + Clock.Steps * 0.618034f % 1 / 2; // points of a sphere are looked for until one is inside

        public override float NextSingle() => Now;
        public override int Next(int below) => Next(0, below);
        public override int Next(int from, int below) => from + (int)(Now * (below - from));
    }

    /// <summary>A player fights with his keys, among nine bots.</summary>
    [Fact]
    public void A_match_is_the_same_whatever_its_player_sees_and_hears()
    {
        var culture = CultureInfo.CurrentCulture;
        var match = Play();
        if (Play([.. surroundings.Select(one => one.Differs)]) != match)
            Found.Nothing(surroundings.Where(one => Play(one.Differs) != match).Select(one => $"A match runs otherwise if {one.What} differs, and nothing else. "
                + $"Frame and EachFrame only show what Step has decided, and no rule asks what a player sees, hears, wears or has chosen. A setting that changes what his keys do belongs to the list {nameof(steering)}").DefaultIfEmpty("The same match runs otherwise the second time"));

        string Play(params Action[] differences)
        {
            World.Reset();
            Settings.PutBack();
            Preferences.Clear();
            (pictures, Canvas.Window, CultureInfo.CurrentCulture) = (1, new(1280, 720), culture);
            typeof(Chance).GetField("random", BindingFlags.Static | BindingFlags.NonPublic)!.SetValue(null, new SteadyChance());
            TestMatch.Prepare();
            GameVars.wUI = true;
            LocalMatch.Begin(GameVars.TypeOfHero.butcher);
            LocalMatch.FillWithBots();
            Array.ForEach(differences, differ => differ());
            Scenes.Load(Arena3Lanes.Name);
            Pass(7);
            var hero = GameManager.Instance!.playerHeroInfo!;
            hero.StartFlying();
            Pass(4);
            hero.ReleaseFromGliderClicked();
            Pass(3);
            hero.updateExpirience(1_000_000);
            hero.AddGold(1000);
            Array.ForEach(hero.weapons, weapon => weapon?.weaponLevel = 1);
            Key[] keys = [Key.Up, Key.Down, Key.Left, Key.Right, Key.Q, Key.E, ActionKeys.PowerUp, .. ActionKeys.Attacks, Key.D1, Key.D2, Key.D3];
            for (var time = 0; time < 30; time++)
            {
                if (time % 15 == 0)
                    AbilityTests.PutInPlace(hero, GameVars.heroesList.Find(one => one.gameTeam != hero.gameTeam && !one.dead)!.meshTransform.Position + new Vector3(1, 0, 1));
                hero.health = hero.maxHealth;
                var key = keys[time * 5 % keys.Length];
                Input.Press(key);
                Pass(0.4);
                Input.Release(key);
            }
            CultureInfo.CurrentCulture = culture;
            Chance.Seed(1);
            return string.Join(' ', GameVars.heroesList.Select(one => $"{one.meshTransform.Position} {one.health} {one.XP}"));
        }

        static void Pass(double seconds)
        {
            for (var step = 0; step < seconds * Clock.Rate; step++)
            {
                for (var picture = 0; picture < pictures; picture++)
                {
                    World.Frame(Clock.StepLength / pictures);
                    World.EndFrame();
                }
                World.Step();
            }
        }
    }

    [Fact]
    public void Bots_share_the_lanes_and_land_where_they_chose_to()
    {
        Begin();
        foreach (var side in GameVars.heroesList.GroupBy(hero => hero.gameTeam))
            Assert.Equal([Lane.Mid, Lane.Bot, Lane.Top, Lane.Mid, Lane.Bot], side.Select(hero => BotOf(hero).lane));
        List<float> misses = [];
        foreach (var hero in GameVars.heroesList)
            hero.hangGlider!.OnHeroReleased += _ => misses.Add(Vector3.Distance(hero.hangGlider.Transform.Position, hero.gliderTargetPosition));
        World.Run(20);
        Assert.Equal(10, misses.Count);
        Assert.All(misses, miss => Assert.True(miss < 10, $"{miss} units beside"));
    }

    /// <summary>From one side of the middle lane to the other, past the enemy's outermost tower, which shoots that far.</summary>
    [Fact]
    public void A_way_past_a_tower_keeps_out_of_its_reach()
    {
        Begin();
        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamB, Lane.Mid)!.buildings[0].Transform.Position;
        var aside = new Vector3(-17, 0, 17);
        var way = PathFindingManager.GetPath(tower - aside, tower + aside, GameVars.GameTeam.TeamA)!.ToList();
        foreach (var (from, to) in way.Zip(way.Skip(1)))
            Assert.All(MathUtils.GetLineBetweenPoints(from, to), cell => Assert.InRange(Vector3.Distance(cell, tower), 11.5f, 100));
        Assert.Null(PathFindingManager.GetPath(tower - aside, tower + new Vector3(3, 0, 3), GameVars.GameTeam.TeamA));
        Assert.NotNull(PathFindingManager.GetPath(tower - aside, tower + new Vector3(3, 0, 3), GameVars.GameTeam.TeamB));
    }

    /// <summary>Or he would drop it over and over, for as long as somebody strikes him.</summary>
    [Fact]
    public void A_bot_drops_the_bomb_when_struck_and_holds_on_to_it_when_he_has_it_again() => InOneOfThree(seed =>
    {
        Begin(seed);
        World.Run(30);
        ArenaMap.Singleton!.detonationManager!.InstantiateDetonatorNPC();
        var (bomb, bomber) = (ArenaMap.GetActivator()!, ArenaMap.GetNpcDetonator(0)!.Info);
        var bot = GameVars.heroesList.Find(hero => !hero.dead)!;
        World.Run(0.2);
        bomber.hit(1e6f, bot, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        Assert.Equal((false, true), (HoldsItWhenStruck(), HoldsItWhenStruck()));

        bool HoldsItWhenStruck()
        {
            bomb.PickUp(bot.playerID);
            World.Run(0.3);
            bot.hit(1, bomber, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            World.Run(0.4);
            return bot.IsActivatorPickedUp();
        }
    });

    [Fact]
    public void A_bot_aims_at_a_crowd_and_not_at_the_bare_ground_in_its_middle()
    {
        Begin();
        var foes = GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.GameTeam.TeamB);
        foreach (var (foe, z) in foes.Zip([53, 54, 35]))
            foe.meshTransform.Position = new(-44, 0, z);
        var bot = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!;
        bot.meshTransform.Position = new(-44, 0, 40);
        var input = new BotAIInput(bot);
        foreach (var (within, aim) in ((float, float?)[])[(15, 53), (10, 35), (3, null)])
            Assert.Equal(aim, input.GetCenterOfTheLargestGroup(enemies: true, within) is { } place ? MathF.Round(place.Z) : null);
    }

    [Fact]
    public void A_bot_spends_each_level_on_its_abilities_in_turn()
    {
        Begin();
        var hero = GameVars.heroesList[0];
        var abilities = hero.weapons[1..4];
        for (var level = 1; level < 8; level++)
            hero.ForceUpdateLevel(withEffect: false);
        Assert.Equal(0, hero.UnusedWeaponLevels);
        Assert.True(abilities.Max(ability => ability!.weaponLevel) - abilities.Min(ability => ability!.weaponLevel) <= 1);
    }

    /// <summary>The first of them makes the plan, and when the camp has fallen all take a minute's rest.</summary>
    [Fact]
    public void Bots_gather_before_a_camp_that_they_take_together()
    {
        Begin();
        var team = GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.GameTeam.TeamA);
        var plan = new NPCTeamCaptainContext(ArenaMap.GetNpcManager(), GameVars.GameTeam.TeamA, teamNpcChance: 1);
        Assert.False(plan.IsReadyForNPCTeamAttack(team[0]));
        World.Run(61);
        foreach (var hero in team)
            (hero.dead, hero.health, hero.level) = (false, hero.maxHealth, 5);
        Assert.False(plan.IsReadyForNPCTeamAttack(team[1]));
        plan.IsReadyForNPCTeamAttack(team[0]);

        var prey = plan.CreatureToAttack!;
        var group = team.FindAll(plan.IsReadyForNPCTeamAttack);
        Assert.Equal((GameVars.GameTeam.TeamA, prey.KillWeightValue.PredictetKillWithHero), (prey.Side, group.Count));
        Assert.False(plan.IsTeamGatheredToNPC());
        group.ForEach(hero => hero.meshTransform.Jump(prey.Camp.EnterPoint!.Position));
        Assert.True(plan.IsTeamGatheredToNPC());

        prey.Info.InvokeOnDeath();
        Assert.Null(plan.CreatureToAttack);
        Assert.Equal(prey, plan.LastCreatureAttacked);
        Assert.DoesNotContain(team, plan.IsReadyForNPCTeamAttack);
    }

    /// <summary>A player leaves, a bot plays on, and when the player is back nothing of what it had begun goes on.</summary>
    [Fact]
    public void A_hero_can_be_lent_to_a_bot_and_is_given_back()
    {
        Begin();
        World.Run(30);
        var hero = GameVars.heroesList.Find(hero => !hero.dead)!;
        var player = GameVars.playersList.Find(player => player.playerID == hero.playerID);
        AISession.DeactivateBot(hero, player);
        Assert.True(player is { isBot: false } && !hero.isBot);
        hero.moveToPosition(hero.meshTransform.Position);
        GameVars.heroesList.ForEach(other => BotOf(other).IsPaused = true);
        World.Run(2);
        var place = hero.meshTransform.Position;
        World.Run(2);
        Assert.True(Vector3.Distance(place, hero.meshTransform.Position) < 0.1f || hero.AttackTarget2 is not null, Instead("The hero stands still when his player has him back", hero));

        AISession.ActivateBot(enable: true, hero, player);
        World.Run(3);
        Assert.True(player!.isBot && (hero.dead || Vector3.Distance(place, hero.meshTransform.Position) > 1 || hero.AttackTarget2 is not null), Instead("The bot plays on for his player", hero));
    }

    /// <summary>The bot of a player with a bad line, who has died since the bot played last.</summary>
    [Fact]
    public void A_bot_that_plays_again_takes_off_if_the_hero_waits_under_his_glider()
    {
        Begin();
        World.Run(40);
        var hero = GameVars.heroesList.Find(hero => !hero.dead)!;
        AISession.DeactivateBot(hero, null);
        hero.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(10);
        Assert.Equal((false, HeroInfo.GliderState.wait), (hero.dead, hero.gliderState));
        AISession.ActivateBot(enable: true, hero, null);
        World.Run(8);
        Assert.NotEqual(HeroInfo.GliderState.wait, hero.gliderState);
    }

    /// <summary>Whichever side of the arena the fountain is on.</summary>
    [Fact]
    public void A_bot_that_is_struck_while_it_gets_well_strikes_back() => Assert.All((Vector3[])[new(22, 0, -22), new(-22, 0, 22)], fountain =>
    {
        Begin();
        World.Run(30);
        foreach (var hero in GameVars.heroesList)
        {
            BotOf(hero).IsPaused = true;
            hero.Vkf.Agent!.Warp(BotOf(hero).Input.GetBase());
        }
        var (hurt, foe) = (GameVars.heroesList.Find(hero => !hero.IsUnderGlider)!, GameVars.heroesList.FindLast(hero => !hero.IsUnderGlider)!);
        hurt.Vkf.Agent!.Warp(fountain + new Vector3(4, 0, 0));
        hurt.health = hurt.maxHealth / 3;
        var machine = BotOf(hurt).Hsm!;
        machine.CurrentState = machine.States.First(state => (BotState)state.Id == BotState.GoToHeal);
        machine.CurrentState.EntryAction();
        BotOf(hurt).IsPaused = false;
        World.Run(1.5);
        foe.Vkf.Agent!.Warp(hurt.meshTransform.Position + new Vector3(2, 0, 0));
        foe.maxHealth = foe.health = 20000;
        foe.AttackActor(hurt, 0);
        for (var seconds = 0; seconds < 5 && foe.health == 20000; seconds++)
            World.Run(1);
        Assert.True(foe.health < 20000, Instead("Who is struck at a fountain strikes back within five seconds", hurt, foe));
    });

    [Fact]
    public void A_bot_that_waits_for_a_wave_stands_still()
    {
        Begin();
        World.Run(30);
        var hero = GameVars.heroesList.Find(hero => !hero.IsUnderGlider)!;
        var bot = BotOf(hero);
        bot.IsPaused = true;
        var context = new StateMachineContext(bot.Input, bot.Output, bot.lane, bot.Data, bot.DifficultyData);
        hero.Vkf.Agent!.Warp(context.GetMySafePoint());
        var waiting = new StateGoToSafePoint(context);
        waiting.EntryAction();
        Wait();
        Wait(); // until he has come there
        var place = hero.meshTransform.Position;
        Assert.All(Enumerable.Range(0, 4), _ =>
        {
            Wait();
            Assert.Equal(place, hero.meshTransform.Position);
        });

        void Wait()
        {
            for (var step = 0; step < 10; step++, World.Run(0.2))
                waiting.Action();
        }
    }

    /// <summary>He ran on the spot, against the fountain's stones.</summary>
    [Fact]
    public void A_bot_that_gets_well_at_a_fountain_stands_still()
    {
        Begin();
        World.Run(30);
        var hurt = GameVars.heroesList.Find(hero => !hero.IsUnderGlider)!;
        foreach (var hero in GameVars.heroesList)
        {
            BotOf(hero).IsPaused = hero != hurt;
            hero.Vkf.Agent!.Warp(BotOf(hero).Input.GetBase());
        }
        hurt.Vkf.Agent!.Warp(new(28, 0, -22));
        hurt.health = hurt.maxHealth / 10;
        var machine = BotOf(hurt).Hsm!;
        machine.CurrentState = machine.States.First(state => (BotState)state.Id == BotState.GoToHeal);
        machine.CurrentState.EntryAction();
        World.Run(2.5);
        for (var steps = 0; steps < 30; steps++, World.Step())
            Assert.True(hurt.objectState != ObjectActor.ObjectState.walk, Instead("He stands while he gets well", hurt));
    }

    /// <summary>The player's glider carries him to the lane that needs him, also while he isn't heard.</summary>
    [Fact]
    public void A_bot_that_takes_over_in_the_air_flies_on()
    {
        Begin();
        var hero = GameVars.heroesList[0];
        AISession.DeactivateBot(hero, null);
        hero.ResetGlider();
        var place = ArenaMap.BehindFrontOf(hero.gameTeam, ArenaMap.GetFreeLane(hero.gameTeam))!.Value;
        hero.StartFlying();
        World.Run(1);
        AISession.ActivateBot(enable: true, hero, null);
        var nearest = float.MaxValue;
        for (var seconds = 0; seconds < 14; seconds++)
        {
            World.Run(1);
            nearest = MathF.Min(nearest, Vector3.Distance(hero.meshTransform.Position with { Y = 0 }, place with { Y = 0 }));
        }
        Assert.True(nearest < 15, Instead($"He lands where his player was flying to, and not {nearest:0} units beside", hero));
    }

    [Fact]
    public void Nobody_waits_at_a_flag_that_has_been_locked()
    {
        Begin();
        for (var seconds = 0; seconds < 120 && !GameVars.heroesList.Exists(IsRaising); seconds++)
            World.Run(1);
        Assert.True(GameVars.heroesList.Exists(IsRaising), Instead("Within two minutes somebody raises a flag", GameVars.heroesList));
        foreach (var flag in ArenaMap.GetFlags().OfType<Flag>())
            flag.LockByBigBoss();
        World.Run(1);
        Assert.False(GameVars.heroesList.Exists(IsRaising), Instead("Nobody waits at a locked flag", GameVars.heroesList));

        static bool IsRaising(HeroInfo hero) => BotOf(hero).CurrentState == BotState.RaiseFlag;
    }

    /// <summary>He stood there until four of them had killed him.</summary>
    [Fact]
    public void Who_waits_for_the_second_flag_strikes_back_at_minions()
    {
        Begin();
        World.Run(30);
        var (held, wanted) = (ArenaMap.GetFlag(GameVars.GameTeam.TeamA)!, ArenaMap.GetFlag(GameVars.GameTeam.TeamB)!);
        held.setFlagState(Flag.TypeOfAction.conquested, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamA, Flag.LockState.Unlocked, false, 0, isNews: false);
        wanted.UnlockFlagByNPC();
        var hero = GameVars.heroesList.Find(hero => !hero.dead && hero.gameTeam == GameVars.GameTeam.TeamA)!;
        foreach (var other in GameVars.heroesList.Where(other => other != hero))
        {
            BotOf(other).Object.SetActive(false);
            other.meshTransform.Jump(other.spawnPosition);
        }
        var minion = ObjectActor.All.OfType<HeroInfo>().First(actor => actor.IsMinion() && !actor.dead && actor.gameTeam == GameVars.GameTeam.TeamB);
        (minion.maxHealth, minion.health) = (20000, 20000);
        hero.meshTransform.Jump(wanted.Transform.Position);
        minion.meshTransform.Jump(wanted.Transform.Position + new Vector3(2, 0, 0));
        World.Run(6);
        Assert.True(minion.health < 20000, Instead("Who waits at a flag strikes the minion beside him within six seconds", hero));
    }

    [Fact]
    public void An_attacked_town_hall_calls_its_bots_home() => InOneOfThree(seed =>
    {
        Begin(seed);
        World.Run(25);
        var thief = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamB)!;
        var guards = GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.GameTeam.TeamA && !hero.dead);
        BotOf(thief).Object.SetActive(false);
        thief.meshTransform.Jump(ArenaMap.GetMainBase(GameVars.GameTeam.TeamA)!.Transform.Position + new Vector3(6, 0, 6));
        guards.ForEach(guard => guard.meshTransform.Jump(BotVariables.baseAReturnPoint + new Vector3(28, 0, 28)));
        HashSet<HeroInfo> called = [];
        for (var moments = 0; moments < 30; moments++)
        {
            World.Run(0.1);
            if (TowerAttackManager.instance!.IsMyBaseUnderAttack(GameVars.GameTeam.TeamA))
                called.UnionWith(guards.Where(guard => BotOf(guard).CurrentState is BotState.DefendMainBase or BotState.Attack));
        }
        Assert.True(called.Count > 1, Instead("Two bots or more defend their town hall within three seconds", guards));
    });

    /// <summary>Each creature, from both sides' bases.</summary>
    [Fact]
    public void The_way_to_a_camp_keeps_out_of_the_fire_of_towers()
    {
        Begin();
        World.Run(1);
        var manager = AISession.GetInstance()!.Manager;
        foreach (var hero in (HeroInfo[])[GameVars.heroesList[0], GameVars.heroesList[^1]])
            foreach (var creature in ArenaMap.GetNpcManager()!.GetAllCreatures())
            {
                var (place, goal) = (hero.spawnPosition with { Y = 0 }, creature.Transform.Position);
                for (var steps = 0; steps < 600; steps++)
                {
                    place += 0.4f * Vector3.Normalize(manager.RoundFire(place, goal, hero.gameTeam) - place);
                    Assert.All(manager.GetEnemyTowers(hero.gameTeam), tower => Assert.InRange(Vector3.Distance(tower.Transform.Position, place), 11.5f, 1000));
                }
                Assert.InRange(Vector3.Distance(place, goal), 0, 4);
            }
    }

    /// <summary>His prey is in it too, but further out.</summary>
    [Fact]
    public void Who_stands_in_a_towers_fire_leaves_it()
    {
        Begin();
        World.Run(1);
        var (manager, team) = (AISession.GetInstance()!.Manager, GameVars.GameTeam.TeamA);
        var tower = manager.GetEnemyTowers(team)[0].Transform.Position;
        Assert.InRange(Vector3.Distance(tower, manager.RoundFire(tower + 6 * Vector3.UnitX, tower + 9 * Vector3.UnitX, team)), 11.5f, 15);
    }

    /// <summary>The second one is struck out of a thicket. With a new rule one of them may stand where the foe can't strike him.</summary>
    [Fact]
    public void A_bot_at_a_camp_turns_on_a_hero_who_strikes_him() => InOneOfThree(seed =>
    {
        var struck = 0;
        Assert.All(Enumerable.Range(0, 5), index =>
        {
            Begin(seed);
            World.Run(30);
            var hero = GameVars.heroesList.Where(hero => !hero.dead && hero.gameTeam == GameVars.GameTeam.TeamA).ElementAt(index);
            var foe = GameVars.heroesList.Find(hero => !hero.dead && hero.gameTeam == GameVars.GameTeam.TeamB)!;
            foreach (var other in GameVars.heroesList.Where(other => other != hero))
            {
                BotOf(other).IsPaused = true;
                other.meshTransform.Jump(other.spawnPosition);
            }
            var creature = ArenaMap.GetNpcManager()!.GetAllCreatures().Select(creature => creature.Info).First(creature => creature.typeCategory == GameVars.TypeOfCategory.npc_park_1);
            creature.maxHealth = creature.health = foe.maxHealth = foe.health = hero.maxHealth = hero.health = 1e6f;
            hero.meshTransform.Jump(creature.meshTransform.Position + new Vector3(2, 0, 0));
            World.Run(0.5);
            var machine = BotOf(hero).Hsm!;
            machine.CurrentState = machine.States.First(state => (BotState)state.Id == BotState.AttackNPCSingle);
            World.Run(3);
            Assert.True(creature.health < 1e6f, Instead("He strikes the creature beside him within three seconds", hero));
            foe.meshTransform.Jump(hero.meshTransform.Position + new Vector3(3, 0, -3));
            var (strikesBack, isStruck) = (false, false);
            for (var moments = 0; moments < 24; moments++)
            {
                foe.AttackActor(hero, 0);
                World.Run(0.25);
                strikesBack |= hero.AttackTarget2 == foe.meshTransform;
                isStruck |= hero.health < 1e6f;
            }
            struck += isStruck ? 1 : 0;
            Assert.True(strikesBack || !isStruck, Instead("He turns from the creature to the hero who strikes him, within six seconds", hero, foe));
        });
        Assert.True(struck >= 4, $"The foe has struck {struck} of five bots: the test needs another seed");
    });

    /// <summary>He went on with the minions until he was nearly dead.</summary>
    [Fact]
    public void A_bot_on_his_lane_goes_to_a_hero_who_shoots_at_him_out_of_a_thicket()
    {
        var (hero, thicket) = AloneInThicket(place => place.invisiblePlace == InvisibilityPlace.TypeOfInvisiblePlace.TopLane);
        var foe = GameVars.heroesList.Find(foe => foe.gameTeam != hero.gameTeam)!;
        foe.Vkf.Agent!.Warp(thicket);
        hero.Vkf.Agent!.Warp(thicket + new Vector3(8, 0, 0));
        World.Run(0.5);
        Assert.True(foe.IsHiddenInThicket);
        Act(hero, context => new StateAttack(context), () => (foe.attackTarget, foe.objectState) = (hero, ObjectActor.ObjectState.strike));
        Assert.False(foe.IsHiddenInThicket, Instead("He finds who hides there", hero, foe));
    }

    /// <summary>It sees nobody there and gets well, so he struck it for a minute.</summary>
    [Fact]
    public void A_bot_steps_out_of_a_thicket_to_fight_a_camps_creature()
    {
        var (hero, thicket) = AloneInThicket(place => Creature(place) is { } near && Vector3.Distance(near.meshTransform.Position, place.Transform.Position) < 9);
        (GameVars.wSuperAttack, hero.weapons[0]!.range) = (false, 12);
        Act(hero, context => new StateAttackNPCSingle(context));
        Assert.False(hero.IsHiddenInThicket, Instead("He stands where it sees him", hero));

        static HeroInfo? Creature(InvisibilityPlace place) => ArenaMap.GetNpcManager()!.GetAllCreatures().Select(creature => creature.Info)
            .Where(creature => !creature.dead).MinBy(creature => Vector3.Distance(creature.meshTransform.Position, place.Transform.Position));
    }

    static (HeroInfo Hero, Vector3 Thicket) AloneInThicket(Func<InvisibilityPlace, bool> isMeant)
    {
        Begin();
        World.Run(30);
        foreach (var other in GameVars.heroesList)
        {
            BotOf(other).IsPaused = true;
            other.Vkf.Agent!.Warp(other.spawnPosition);
        }
        var (hero, thicket) = (GameVars.heroesList[0], World.FindAll<InvisibilityPlace>().First(isMeant).Transform.Position);
        hero.Vkf.Agent!.Warp(thicket);
        World.Run(0.5);
        Assert.True(hero.IsHiddenInThicket);
        return (hero, thicket);
    }

    /// <summary>For three seconds he thinks of nothing else.</summary>
    static void Act(HeroInfo hero, Func<StateMachineContext, ContextState> make, Action? before = null)
    {
        var bot = BotOf(hero);
        var context = new StateMachineContext(bot.Input, bot.Output, bot.lane, bot.Data, bot.DifficultyData);
        var state = make(context);
        for (var thoughts = 0; thoughts < 30; thoughts++, World.Run(0.1))
        {
            context.Reset();
            before?.Invoke();
            state.Action();
        }
    }

    /// <summary>Although all the others fight for a building of the enemy. Nobody went, and a single minion could win a match.</summary>
    [Fact]
    public void A_minion_before_an_open_town_hall_calls_the_nearest_two_home() => InOneOfThree(seed =>
    {
        Begin(seed);
        World.Run(30);
        GameVars.zero_time -= BotVariables.pressOnAfter;
        var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamA)!;
        var (team, others) = (Of(GameVars.GameTeam.TeamA), Of(GameVars.GameTeam.TeamB));
        foreach (var foe in others)
            (BotOf(foe).IsPaused, foe.dead) = (true, foe != others[0]);
        foreach (var (index, hero) in team.Index())
            hero.meshTransform.Jump(new(-20 + 4 * index, 0, -20 + 4 * index));
        var minion = ObjectActor.All.OfType<HeroInfo>().First(actor => actor.IsMinion() && !actor.dead && actor.gameTeam == GameVars.GameTeam.TeamB);
        minion.maxHealth = minion.health = 1e6f;
        minion.meshTransform.Jump(hall.meshTransform.Position + new Vector3(9, 0, 9));
        hall.invulnerable = false;
        World.Run(5);
        Assert.Equal(team.Take(2).Select(hero => hero.heroType), team.Where(hero => hero.meshTransform.Position.X < -28).Select(hero => hero.heroType));

        static HeroInfo[] Of(GameVars.GameTeam side) => [.. GameVars.heroesList.Where(hero => hero.gameTeam == side && !hero.IsUnderGlider)];
    });

    /// <summary>Else their gliders would take them home, where they are already, over and over.</summary>
    [Fact]
    public void Who_flies_off_from_a_struck_town_hall_comes_down_elsewhere() => InOneOfThree(seed =>
    {
        Begin(seed);
        World.Run(30);
        GameVars.zero_time -= BotVariables.pressOnAfter;
        var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamA)!;
        foreach (var foe in GameVars.heroesList.Where(hero => hero.gameTeam == GameVars.GameTeam.TeamB))
            (BotOf(foe).IsPaused, foe.dead) = (true, true);
        var team = GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.GameTeam.TeamA && !hero.dead && !hero.IsUnderGlider);
        team.ForEach(hero => hero.meshTransform.Jump(hero.spawnPosition with { Y = hero.meshTransform.Position.Y }));
        hall.invulnerable = false;
        for (var second = 0; second < 15; second++, World.Run(1))
            hall.hit(1, null, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
        Assert.True(TowerAttackManager.instance!.IsMyBaseUnderAttack(GameVars.GameTeam.TeamA));
        Assert.Empty(team.Where(hero => Vector3.Distance(hero.meshTransform.Position, hall.meshTransform.Position) < 60).Select(hero => hero.heroType));
    });

    /// <summary>Also while the first of them is dead. At the innermost one they would stand about, and the others would fall undisturbed.</summary>
    [Fact]
    public void Bots_meet_the_enemys_big_boss_at_the_outermost_tower() => InOneOfThree(seed =>
    {
        Begin(seed);
        World.Run(30);
        var first = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA);
        foreach (var hero in GameVars.heroesList.Where(hero => hero == first || hero.gameTeam == GameVars.GameTeam.TeamB))
            (BotOf(hero).IsPaused, hero.dead) = (true, true);
        ArenaMap.GetBigBossManager()!.SpawnAfterContest(GameVars.GameTeam.TeamB, Lane.Mid, () => { });
        var tower = ArenaMap.GetLaneManager(GameVars.GameTeam.TeamA, Lane.Mid)!.buildings[0].meshTransform.Position;
        World.Run(20);
        var team = GameVars.heroesList.FindAll(hero => hero.gameTeam == GameVars.GameTeam.TeamA && !hero.dead);
        Assert.True(team.Exists(hero => BotOf(hero).CurrentState == BotState.DeffendFromBigBoss && Vector3.Distance(hero.meshTransform.Position, tower) < 12),
            Instead("One of them waits for him there", team));
    });

    /// <summary>Also who got that order while he was still falling from his glider.</summary>
    [Fact]
    public void A_bot_that_is_stopped_on_its_way_home_goes_on()
    {
        Begin();
        World.Run(25);
        GameVars.heroesList.ForEach(other => BotOf(other).IsPaused = true);
        var hero = GameVars.heroesList.Find(hero => !hero.dead && hero.gameTeam == GameVars.GameTeam.TeamA)!;
        var home = new StateDefendMainBase(new(new(hero), new(hero), Lane.Mid, new(), new()));
        home.EntryAction();
        hero.moveToPosition(hero.meshTransform.Position);
        World.Run(1);
        var way = Vector3.Distance(hero.meshTransform.Position, BotVariables.baseAReturnPoint);
        for (var seconds = 0; seconds < 4; seconds++)
        {
            home.Action();
            World.Run(1);
        }
        Assert.True(way - Vector3.Distance(hero.meshTransform.Position, BotVariables.baseAReturnPoint) > 8, Instead("He goes on home, eight units or more in four seconds", hero));
    }

    [Fact]
    public void A_player_calls_the_nearest_bots_of_his_side_to_a_place()
    {
        Begin();
        World.Run(30);
        var place = new Vector3(0, 0, -20);
        MinimapAlertGate.instance!.SendActionAlert(AlertType.MOVE, GameVars.GameTeam.TeamA, Minimap.ToMap(place));
        List<HeroInfo> came = [];
        for (var seconds = 0; seconds < 18; seconds++)
        {
            World.Run(1);
            came = [.. came.Union(GameVars.heroesList.Where(hero => hero.gameTeam == GameVars.GameTeam.TeamA && Vector3.Distance(hero.meshTransform.Position, place) < 18))];
        }
        Assert.True(came.Count >= 2, Instead($"Two bots or more of team A come to {place} within 18 seconds", GameVars.heroesList));
    }

    [Fact]
    public void A_bot_on_its_way_to_the_others_strikes_a_foe_beside_it() => InOneOfThree(seed =>
    {
        Begin(seed);
        World.Run(30);
        var (hero, foe) = (Of(GameVars.GameTeam.TeamA), Of(GameVars.GameTeam.TeamB));
        GameVars.heroesList.ForEach(other => BotOf(other).IsPaused = other != hero);
        hero.meshTransform.Jump(new(-14, 0, -14));
        foe.meshTransform.Jump(new(-13, 0, -13));
        foe.Stand();
        MinimapAlertGate.instance!.SendActionAlert(AlertType.MOVE, GameVars.GameTeam.TeamA, Minimap.ToMap(new(14, 0, 14)));
        var strikes = false;
        for (var moments = 0; moments < 40 && !strikes; moments++)
        {
            World.Run(0.1);
            strikes |= hero.AttackTarget2 == foe.meshTransform;
        }
        Assert.True(strikes, Instead("He strikes the foe beside his way within four seconds", hero, foe));

        static HeroInfo Of(GameVars.GameTeam team) => GameVars.heroesList.Find(hero => !hero.IsUnderGlider && hero.gameTeam == team)!;
    });

    /// <summary>He turned back and forth between the foe and the place, and reached neither.</summary>
    [Fact]
    public void A_bot_who_has_come_to_a_place_follows_a_foe_a_little_further() => InOneOfThree(seed =>
    {
        Begin(seed);
        World.Run(30);
        var hero = GameVars.heroesList.Find(hero => !hero.IsUnderGlider && hero.gameTeam == GameVars.GameTeam.TeamA)!;
        var foe = GameVars.heroesList.Find(hero => !hero.IsUnderGlider && hero.gameTeam == GameVars.GameTeam.TeamB)!;
        GameVars.heroesList.ForEach(other => BotOf(other).IsPaused = other != hero);
        hero.meshTransform.Jump(new(-12, 0, -12));
        foe.meshTransform.Jump(new(-18.4f, 0, -18.4f));
        foe.maxHealth = foe.health = 1e6f;
        MinimapAlertGate.instance!.SendActionAlert(AlertType.MOVE, GameVars.GameTeam.TeamA, Minimap.ToMap(Vector3.Zero));
        var strikes = false;
        for (var moments = 0; moments < 20; moments++)
        {
            World.Run(0.2);
            strikes |= hero.objectState == ObjectActor.ObjectState.strike && hero.attackTarget == foe;
        }
        Assert.True(strikes, Instead("He follows the foe and strikes him within four seconds", hero, foe));
    });

    /// <summary>Three bots' deaths are a reason for the others to attack, and both sides meet at the same building.</summary>
    [Fact]
    public void Late_in_a_match_both_sides_fight_for_one_building()
    {
        Begin();
        World.Run(15);
        var fight = new TeamFight();
        foreach (var fallen in GameVars.heroesList.Where(hero => hero.gameTeam == GameVars.GameTeam.TeamB).Take(3))
            fallen.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        Assert.Null(fight.Goal);
        GameVars.zero_time -= BotVariables.pressOnAfter;
        World.Run(1.1);
        Assert.Equal((GameVars.GameTeam.TeamB, true), (fight.Goal!.gameTeam, fight.Goal.IsAttackable()));
    }

    /// <summary>A host may do without gliders. They went home to fly, and waited there until the match was lost.</summary>
    [Fact]
    public void Who_has_no_glider_goes_to_the_last_fight_on_foot()
    {
        testArenaVars.Without = [nameof(GameVars.wGlider)];
        Begin();
        World.Run(15);
        foreach (var fallen in GameVars.heroesList.Where(hero => hero.gameTeam == GameVars.GameTeam.TeamB).Take(3))
            fallen.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        var hero = GameVars.heroesList.Find(hero => hero.gameTeam == GameVars.GameTeam.TeamA)!;
        hero.Vkf.Agent!.Warp(hero.spawnPosition);
        GameVars.zero_time -= BotVariables.pressOnAfter;
        World.Run(7);
        Assert.True(Vector3.Distance(hero.meshTransform.Position, hero.spawnPosition) > 15, Instead("He is more than 15 units from home after seven seconds", hero));
    }

    /// <summary>The first matches are easy, and players with many trophies meet bots that use their abilities.</summary>
    [Theory]
    [InlineData(GameModeType.fakeCasual, 0, 0.9f, 0.02f)]
    [InlineData(GameModeType.casual, 0, 0.1f, 0.1f)]
    [InlineData(GameModeType.casual, 450, 0.45f, 0.45f)]
    [InlineData(GameModeType.casual, 2500, 1, 1)]
    public void Bots_are_as_good_as_their_opponent(GameModeType mode, int trophies, float ofA, float ofB)
    {
        var before = GameVars.gameMode;
        (GameVars.gameMode, GameVars.playersList) = (mode, [new() { currentTrophy = trophies }]);
        var manager = new AIManager();
        Assert.Equal((ofA, ofB), (manager.GetDifficultyDataByLevel(BotDifficulty.easy, GameVars.GameTeam.TeamA).SuperWeaponsUsageProbability,
            manager.GetDifficultyDataByLevel(BotDifficulty.easy, GameVars.GameTeam.TeamB).SuperWeaponsUsageProbability));
        GameVars.gameMode = before;
    }

    [Fact]
    public void Who_leaves_another_lane_lives_on_in_his_own()
    {
        Begin();
        World.Run(20);
        var (hero, bot) = (GameVars.heroesList[0], BotOf(GameVars.heroesList[0]));
        var context = new StateMachineContext(bot.Input, bot.Output, Lane.Mid, bot.Data, bot.DifficultyData) { CurrentLane = Lane.Top };
        var machine = StateMachineUtil.Create(hero.heroType, context)!;
        machine.CurrentState = machine.States.First(state => (BotState)state.Id == BotState.Push);
        hero.dead = true;
        machine.Update().actions.ForEach(act => act());
        Assert.Equal((BotState.Dead, Lane.Mid), ((BotState)machine.CurrentState.Id, context.CurrentLane));
        foreach (var way in machine.States.SelectMany(state => state.GetTransitions()).Where(way => (BotState)way.GetTargetState().Id != BotState.Push))
        {
            context.CurrentLane = Lane.Top;
            way.GetAction().ForEach(act => act());
            Assert.True(context.CurrentLane == Lane.Mid, $"Who is on another lane and turns to {way.GetTargetState().Id} by {way} stays there for good, and nobody is on his own one: all ways are written with From, which brings him back");
        }
    }
}
