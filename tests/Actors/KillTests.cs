using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Kills, and what they make of a hero.</summary>
public sealed class KillTests : TwoHeroes
{
    ObjectActor? credited;
    ObjectActor[] helpers = [];

    public KillTests() => victim.WasKilled += (killer, _, others) => (credited, helpers) = (killer, others);

    /// <summary>What a blow of 100 becomes.</summary>
    float Blow => attacker.GetPepperDamageIncreasePercent.IncraseDmagePercnet(100);

    static void Finish(ObjectActor unit, ObjectActor by) => unit.hit(1e6f, by, default, 0, DamageType.True);

    /// <summary>A tower keeps what it kills, unless a hero has struck within the last second.</summary>
    [Theory]
    [InlineData(0.5, true)]
    [InlineData(1.5, false)]
    public void A_hero_gets_what_a_tower_finishes_right_after_his_blow(double later, bool isHisKill)
    {
        var tower = Make(GameVars.TypeOfHero.mimi, GameVars.GameTeam.TeamA, 3);
        tower.type = GameVars.TypeOfActor.building;
        victim.hit(10, attacker, default, 0, DamageType.Pure);
        World.Run(later);
        Finish(victim, tower);
        Assert.Same(isHisKill ? attacker : tower, credited);
        Assert.False(helpers.Contains(credited), "The killer is among his own helpers");
        Assert.Equal(isHisKill ? 1 : 0, attacker.statsData.Kills);
        Assert.Equal(1, victim.statsData.Deaths);
    }

    /// <summary>Each has felled three in a row. What all of them have in common then they have in common when they are back, too; only statistics know who it was.</summary>
    [Fact]
    public void Whatever_fells_a_hero_he_comes_back_the_same()
    {
        var fallen = Enum.GetValues<GameVars.TypeOfActor>().Select(by => (By: by, Hero: Make(GameVars.TypeOfHero.mimi, GameVars.GameTeam.TeamA, 10 + (int)by))).ToArray();
        World.Run(0.2);
        foreach (var (_, hero) in fallen)
            for (var kill = 0; kill < 3; kill++)
            {
                Finish(victim, hero);
                victim.OnBuyBack();
            }
        var before = fallen.Select(one => NeverAwayTests.Known(one.Hero)).ToArray();
        foreach (var (by, hero) in fallen)
        {
            victim.type = by;
            Finish(hero, victim);
        }
        victim.type = GameVars.TypeOfActor.hero;
        World.Run(20);
        Assert.All(fallen, one => Assert.False(one.Hero.dead));
        var after = fallen.Select(one => NeverAwayTests.Known(one.Hero)).ToArray();
        Found.Nothing(after[0].Keys.Where(name => !name.Contains(".rewardStats.") && !Differ(before, name) && Differ(after, name))
            .Select(name => $"{name} depends on what has felled him: " + string.Join(", ", fallen.Zip(after).GroupBy(one => one.Second.GetValueOrDefault(name), one => one.First.By)
                .Select(same => $"{same.Key} after {string.Join(", ", same)}")) + ". Is it set back only for some of them? What shall only count who it was belongs to rewardStats"));

        static bool Differ(Dictionary<string, string>[] heroes, string name) => heroes.Select(hero => hero.GetValueOrDefault(name)).Distinct().Count() > 1;
    }

    /// <summary>
    /// He stands near or far away, or uses an ability; or it was his plant, his follower, or a tower right after his blow. A friend of his is near.
    /// Only damage is booked to who has done it, and so is all that a plant's fall brings.
    /// </summary>
    [Fact]
    public void However_a_hero_fells_somebody_he_and_his_friend_get_the_same()
    {
        string[] ways = ["near", "from afar", "by an ability", "by his plant", "by his follower", "right before a tower does"];
        List<(string Name, GameVars.TypeOfActor Kind, string Figures)> faults = [];
        var id = 100;
        foreach (var kind in Enum.GetValues<GameVars.TypeOfActor>()[..^1])
        {
            var got = ways[..(kind == GameVars.TypeOfActor.plant ? 3 : ways.Length)].Select(way => Fell(kind, way)).ToArray();
            faults.AddRange(from name in got[0].Keys
                            where !name.Contains("amage") && got.DistinctBy(one => one.GetValueOrDefault(name).Before).Count() == 1
                            let after = got.Zip(ways).GroupBy(one => one.First.GetValueOrDefault(name).After, one => one.Second).ToArray()
                            where after.Length > 1
                            select (name, kind, string.Join(", ", after.Select(same => $"{same.Key} if he does it {string.Join(", ", same)}"))));
        }
        Found.Nothing(faults.GroupBy(one => one.Name).Select(one => $"{one.Key} depends on how a hero has felled somebody ({string.Join(", ", one.Select(fault => fault.Kind))}): {one.First().Figures}. "
            + "HeroInfo.CreditedKiller says whose kill it is, and XpShareStrategies.cs who else shares in it: go by these, wherever he stands and whatever has struck"));

        Dictionary<string, (string? Before, string? After)> Fell(GameVars.TypeOfActor kind, string way)
        {
            GameVars.heroesList = [];
            var (hero, friend) = (New(GameVars.GameTeam.TeamA, at: way == "near" ? 5 : 60), New(GameVars.GameTeam.TeamA, at: 5));
            ObjectActor fallen = kind == GameVars.TypeOfActor.plant ? Prefabs.Instance!.Plants["Range"].Make(System.Numerics.Vector3.Zero).Get<Plant>()!
                : kind == GameVars.TypeOfActor.building ? Wall.Make() : New(GameVars.GameTeam.TeamB, at: 0);
            (fallen.type, fallen.gameTeam) = (kind, GameVars.GameTeam.TeamB);
            (fallen as Plant)?.SetPlantTeam(fallen.gameTeam);
            if (kind == GameVars.TypeOfActor.npc)
                fallen.typeCategory = GameVars.TypeOfCategory.npc_park_1;
            var by = way switch
            {
                "by his plant" => Prefabs.Instance!.Plants["Range"].Make(System.Numerics.Vector3.Zero).Get<Plant>()!,
                "by his follower" => New(GameVars.GameTeam.TeamA, at: 5),
                "right before a tower does" => Wall.Make(),
                _ => (ObjectActor)hero,
            };
            if (by is Plant plant)
                plant.SetOwner(hero);
            World.Run(0.1);
            if (way == "by his follower")
            {
                by.type = GameVars.TypeOfActor.npc_MinionMini;
                GameVars.heroesList.Remove((HeroInfo)by);
                by.Object.Add(new Npc_MinionMini { Info = (HeroInfo)by }).Capture(hero, by);
            }
            fallen.hit(1, hero, default, 0, DamageType.Physical);
            var before = Known();
            fallen.hit(1e6f, by, default, 0, way == "by an ability" ? DamageType.Magic : DamageType.Physical);
            Assert.True(fallen.dead, $"A {kind} who is struck {way} with a million lives on");
            var after = Known();
            return before.Keys.ToDictionary(name => name, name => (before.GetValueOrDefault(name), after.GetValueOrDefault(name)))!;

            Dictionary<string, string> Known() => new[] { ("He", hero), ("His friend", friend) }
                .SelectMany(one => NeverAwayTests.Known(one.Item2).Select(value => (Name: $"{one.Item1}: {value.Key}", value.Value))).ToDictionary(one => one.Name, one => one.Value);
        }

        HeroInfo New(GameVars.GameTeam team, float at)
        {
            var hero = Make(GameVars.TypeOfHero.mimi, team, id++);
            hero.meshTransform.Jump(new(at, 0, 0));
            return hero;
        }
    }

    /// <summary>A building of which only stands what others ask for.</summary>
    sealed class Wall : ObjectBuilding
    {
        internal static Wall Make()
        {
            var root = new SceneObject("wall");
            root.Add<NetworkView>();
            var body = new SceneObject("mesh");
            body.Transform.SetParent(root.Transform, keepWorld: false);
            return root.Add(new Wall { mesh = body, infoPosition = body.Transform, targetPoint = body.Transform, type = GameVars.TypeOfActor.building, typeCategory = GameVars.TypeOfCategory.tower0 });
        }
    }

    /// <summary>Or each would hold whoever felled him, he the next one, and a match that lasts would keep them all.</summary>
    [Fact]
    public void The_last_of_a_row_of_fallen_holds_none_of_the_others()
    {
        var (first, last) = Duels();
        World.Run(5);
        GC.Collect();
        Assert.False(first.IsAlive, "A hero still holds whoever has felled him, or whom he has felled, though both are gone from the match: note his playerID, in a field with ID in its name, or let go of him when he goes");
        GC.KeepAlive(last);

        static (WeakReference First, HeroInfo Last) Duels()
        {
            var hero = Make(GameVars.TypeOfHero.mimi, GameVars.GameTeam.TeamA, 10);
            var first = new WeakReference(hero);
            for (var duel = 1; duel <= 6; duel++)
            {
                var winner = hero;
                hero = Make(GameVars.TypeOfHero.mimi, duel % 2 == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB, 10 + duel);
                World.Run(0.2);
                Finish(hero, winner);
                World.Run(0.2);
                winner.Object.Destroy();
            }
            return (first, hero);
        }
    }

    /// <summary>Each level for a while, then the one below it for a while; death takes all.</summary>
    [Fact]
    public void Kills_heat_a_hero_up_and_time_cools_him_down()
    {
        var entry = GameVars.actorVars!["Peppers"];
        foreach (var (index, seconds) in ((int[])[10, 8, 6, 5, 4]).Index())
            entry[$"level_{index + 1}"]["duration"] = seconds;
        attacker.pepperManager!.PrepareVars();
        List<int> levels = [];
        attacker.pepperManager.PepperCountChanged += levels.Add;

        attacker.pepperManager.KillHappend();
        World.Run(3);
        attacker.pepperManager.KillHappend();
        Assert.Equal(110, Blow);
        World.Run(7.9);
        Assert.Equal([1, 2], levels);
        World.Run(0.2);
        Assert.Equal([1, 2, 1], levels);
        World.Run(10);
        Assert.Equal([1, 2, 1, 0], levels);

        for (var kill = 0; kill < 6; kill++)
            attacker.pepperManager.KillHappend();
        Assert.Equal([1, 2, 1, 0, 1, 2, 3, 4, 5], levels);
        Assert.Equal(120, Blow); // the fifth keeps the fourth one's
        Finish(attacker, victim);
        Assert.Equal(0, levels[^1]);
        Assert.Equal(100, Blow);
    }
}
