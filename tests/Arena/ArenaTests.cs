using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The arena as it is played: loaded whole, without heroes moving about.</summary>
public sealed class ArenaTests : InWorld
{
    readonly List<Vector3> path = [];
    readonly Vector3[] homes = [.. Fair.Halves(Site.Home).Select(spot => spot.Place)];

    public ArenaTests()
    {
        TestMatch.OfBots();
        World.Turn();
    }

    float Walk(Vector3 from, Vector3 to)
    {
        if (!Walking.FindPath(from, to, path) || Vector3.Distance(path[^1], to) > 0.5f)
            return float.PositiveInfinity;
        return path.Zip(path.Skip(1), Vector3.Distance).Sum();
    }

    [Fact]
    public void Whatever_is_fought_over_is_open_to_both_teams_and_as_near_to_the_one_as_to_the_other()
    {
        foreach (var site in Site.All)
        {
            var spots = Fair.Quarters(site).Select(spot => spot.Place).ToArray();
            for (var quarter = 0; quarter < 4; quarter++)
            {
                var (ours, theirs) = (Walk(homes[0], spots[quarter]), Walk(homes[1], spots[(quarter + 2) % 4]));
                Assert.True(ours < 200 && MathF.Abs(ours - theirs) < 0.01f * ours,
                    $"{site} in quarter {quarter}: {ours} steps for team A, {theirs} for team B. Both have to get there, and equally soon");
            }
        }
    }

    /// <summary>Also behind its town hall, and beside the last towers of the outer lanes.</summary>
    [Fact]
    public void Each_team_is_at_home_on_its_half()
    {
        foreach (var hero in GameVars.heroesList)
            Assert.True(ArenaMap.IsActorOnTeamSide(hero), $"A hero of {hero.gameTeam} begins at {hero.meshTransform.Position}, which counts as the other side's half");
        foreach (var tower in ArenaMap.GetTowers())
            Assert.True(ArenaMap.IsActorOnTeamSide(tower), $"A tower of {tower.gameTeam} stands at {tower.Transform.Position}, which counts as the other side's half");
    }

    [Fact]
    public void Every_hiding_place_can_be_entered_and_hides_one_kind_each()
    {
        var places = World.FindAll<InvisibilityPlace>();
        Assert.Equal(Enum.GetValues<InvisibilityPlace.TypeOfInvisiblePlace>(), places.Select(place => place.invisiblePlace).Order());
        foreach (var place in places)
            foreach (var home in homes)
                Assert.True(Walk(home, place.Transform.Position) < 250, $"{place.invisiblePlace} can't be entered from {home}, or only by a long way round");
    }

    /// <summary>Both outer lanes, the bend, the middle of the town, the street between them, and a park, where it stands as it falls.</summary>
    [Theory]
    [InlineData(-65, 10, "-62 10 turned 0")]
    [InlineData(10, 60, "10 62 turned 270")]
    [InlineData(-58, 58, "-61 61 turned 45")]
    [InlineData(-22, -18, "-20 -20 turned 45")]
    [InlineData(2, 1, "0 0 turned 45, -3 3 turned 45, 3 -3 turned 45")]
    [InlineData(-13, 15, "-14 14 turned 315")]
    [InlineData(-35, 5, "-35 5 turned 0")]
    public void Mimis_walls_stand_across_the_lanes(float x, float z, string expected) => Assert.Equal(expected, string.Join(", ",
        MimiWallMapping.instance!.GetNearestSpot(new(x, 0, z)).Select(spot =>
            FormattableString.Invariant($"{spot.Position.X:0} {spot.Position.Z:0} turned {Turn.HeadingOf(Vector3.Transform(Vector3.UnitZ, spot.Rotation)):0}"))));

    /// <summary>She aims at whoever fights there, also beside the kerb of an outer lane.</summary>
    [Theory, InlineData(-68, 10), InlineData(-56, 10), InlineData(10, 68), InlineData(-22, -14)]
    public void Mimis_wall_reaches_to_the_edge_of_its_lane(float x, float z)
    {
        var blocks = (CompositeWeapon)Prefabs.Instance!.Heroes["mimi_skin_0"].Specimen.Get<HeroInfo>()!.weapons[2]!;
        var half = blocks.weapons[1].weaponEffect!.Specimen.Get<MimmyWall>()!.bigWall.Get<BoxCollider>()!.Size.X / 2;
        Assert.InRange(Vector3.Distance(new(x, 0, z), MimiWallMapping.instance!.GetNearestSpot(new(x, 0, z)).Single().Position), 5, half);
    }

    [Fact]
    public void Nobody_walks_through_walls()
    {
        foreach (var obstacle in World.FindAll<Obstacle>())
        {
            var middle = obstacle.Outline.Aggregate((one, other) => one + other) / obstacle.Outline.Length;
            Assert.False(Walking.Nearest(obstacle.Transform.ToWorld(new(middle.X, 0, middle.Y)), 0.1f, out _),
                $"Whoever likes walks through {obstacle.Object.Name} at {obstacle.Transform.Position}");
        }
    }

    [Fact]
    public void Waves_march_straight_from_point_to_point()
    {
        var map = ArenaMap.Singleton!;
        foreach (var waves in map.minionCreationTeamA.Concat(map.minionCreationTeamB))
        {
            var end = (waves.gameTeam == GameVars.GameTeam.TeamA ? map.minionCreationTeamB : map.minionCreationTeamA).Find(other => other.lane == waves.lane)!;
            Vector3[] way = [waves.Transform.Position, .. waves.staticTargets.OfType<ControlPoint>()
                .Select(point => point.Transform.Position), end.Transform.Position];
            foreach (var (from, to) in way.Zip(way.Skip(1)))
                Assert.True(Walking.Sees(from, to), $"{waves.lane} of {waves.gameTeam}: something stands between {from} and {to}");
        }
    }

    [Fact]
    public void Towers_guard_the_whole_width_of_their_lane_and_leave_the_camps_alone()
    {
        foreach (var tower in ArenaMap.GetTowers().Where(tower => tower.Lane is Lane.Top or Lane.Mid or Lane.Bot))
        {
            var (at, range) = (tower.Transform.Position, tower.weapons[0]!.range);
            foreach (var camp in Site.All.SelectMany(site => Fair.Quarters(site)))
                Assert.True(Vector3.Distance(at, camp.Place) > range, $"{tower.Object.Name} strikes whoever fights for the camp at {camp.Place}");
            if (tower.Lane == Lane.Mid)
                continue;
            // Nobody gets past behind the lane's outer kerb.
            var outward = MathF.Abs(at.X) > MathF.Abs(at.Z) ? new Vector3(MathF.Sign(at.X), 0, 0) : new(0, 0, MathF.Sign(at.Z));
            Assert.False(Walking.Nearest(at + outward * (range + 0.5f), 0.1f, out _), $"Behind {tower.Object.Name}, at the lane's outer edge, foes get past out of its reach");
        }
    }
}
