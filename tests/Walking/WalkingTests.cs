/*
 * Builds small scenes of ground, obstacles and agents, then checks the ways found across them and
 * how agents move along them. The scene lives in the static World and Walking, so the helpers that
 * put things down return only the object or agent, and the tests then query Walking directly or
 * let time pass with World.Step and World.Run. The expected numbers follow from the sizes of the
 * boxes, so a change to a helper's layout shifts them too.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class WalkingTests : InWorld
{
    /// <summary>
    /// Filled by FindPath and read straight after the call. The test that searches in parallel uses
    /// a list per pair instead, since a List can't be written from several threads.
    /// </summary>
    readonly List<Vector3> path = [];

    /// <summary>
    /// Places the object before adding the piece, so that the piece is never attached at the origin
    /// first.
    /// </summary>
    static SceneObject Put(GroundPiece piece, float x = 0, float z = 0, float heading = 0)
    {
        var item = new SceneObject(piece.GetType().Name);
        item.Transform.Place(new(x, 0, z), Turn.Heading(heading));
        item.Add(piece);
        return item;
    }

    static SceneObject Wall(float width, float depth, float x = 0, float z = 0, float heading = 0) =>
        Put(new Obstacle { Outline = GroundPiece.Box(width, depth) }, x, z, heading);

    /// <summary>
    /// The position is set before the agent is added, because an agent added inside a wall is moved
    /// to the nearest ground at once.
    /// </summary>
    static Agent Walker(float x, float z, float speed = 3)
    {
        var item = new SceneObject("walker");
        item.Transform.Position = new(x, 0, z);
        return item.Add(new Agent { Speed = speed, Radius = 0.45f });
    }

    static float Length(IReadOnlyList<Vector3> path) => path.Zip(path.Skip(1), Vector3.Distance).Sum();

    /// <summary>A yard of 40 by 40 with a wall across, open at its right end, a closed court and hot ground.</summary>
    static int Yard()
    {
        // The area is a number that serves as a bit position: 1 << hot is its bit in a mask.
        var hot = Walking.AreaOf("hot");
        Put(new WalkableGround { Outline = GroundPiece.Box(40, 40) });
        Wall(30, 2, -5);
        // Four walls 7 long and 1 thick, whose ends overlap at the corners, so the court has no
        // gap. The turn is in degrees.
        foreach (var (x, z, turn) in ((float, float, float)[])[(-15, -18, 0), (-15, -12, 0), (-18, -15, 90), (-12, -15, 90)])
            Wall(7, 1, x, z, turn);
        Put(new WalkableArea { Area = hot, Outline = GroundPiece.Box(4, 16) }, 12, -11);
        return hot;
    }

    /// <summary>
    /// Lengths follow from a margin of 0.4 around obstacles and inside the yard's edge, with square
    /// corners. Round the wall, whose end is at x = 10, the way from (0, 5) bends at (10.4, 1.4)
    /// and (10.4, -1.4): 11 + 2.8 + 11 = 24.8. Hot ground gets no margin: the way round it bends at
    /// (10, -3) and (14, -3), 7.28 + 4 + 7.28 = 18.6. A length of -1 means that no way may be
    /// found.
    /// </summary>
    [Theory]
    [InlineData("straight", -10, 10, 10, 10, false, 20)]
    [InlineData("round the end of the wall", 0, 5, 0, -5, false, 24.8)]
    [InlineData("out of the wall, to its nearer side", 0, 8, 0, 0.5, false, 6.6)]
    [InlineData("from outside the yard", 0, 24, 0, 15, false, 4.6)]
    [InlineData("to the edge, for a place far outside", 0, 5, 0, 50, false, 14.6)]
    [InlineData("over hot ground", 8, -10, 16, -10, false, 8)]
    [InlineData("round hot ground", 8, -10, 16, -10, true, 18.6)]
    [InlineData("along its border", 10, -10, 16, -10, true, 18.3)]
    [InlineData("out of hot ground", 12, -10, 16, -10, true, 4)]
    [InlineData("into the court: as near as one can get", -5, -15, -12.9, -15, false, 6.1)]
    [InlineData("far from any ground", 0, 0, 0, 90, false, -1)]
    public void Ways_are_as_short_as_they_can_be(string what, float x, float z, float toX, float toZ, bool avoidsHeat, double length)
    {
        var hot = Yard();
        // The mask keeps all bits except that of hot ground.
        var found = Walking.FindPath(new(x, 0, z), new(toX, 0, toZ), path, avoidsHeat ? ~(1 << hot) : Layers.All);
        Assert.Equal(length >= 0, found);
        Assert.True(!found || Math.Abs(Length(path) - length) < 0.11, $"{what}: {Length(path)} by {string.Join(' ', path)}");
    }

    /// <summary>
    /// Regular scenes have whole-numbered sizes and places and turns in steps of 45 degrees, so
    /// edges and corners often coincide or line up exactly.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    [InlineData(5, true)]
    public void No_way_between_many_things_can_be_shortened(int seed, bool isRegular)
    {
        Chance.Seed(seed);
        float Between(float from, float to) => isRegular ? MathF.Round(Chance.Range(from, to)) : Chance.Range(from, to);
        Put(new WalkableGround { Outline = GroundPiece.Box(50, 50) });
        for (var i = 0; i < 40; i++)
            Wall(Between(1, 6), Between(1, 6), Between(-24, 24), Between(-24, 24), isRegular ? 45 * Chance.Range(0, 8) : Chance.Range(0f, 360f));

        // The plain way to find out: from every corner to every other that it sees.
        var corners = Walking.Triangles.Points;
        // Both directions must agree before a pair of corners counts as connected.
        var sees = corners.Select(from => corners.Select(to => Walking.Sees(from, to) && Walking.Sees(to, from)).ToArray()).ToArray();
        (Vector3 From, Vector3 To)[] ends = [.. Enumerable.Range(0, 60).Select(_ => (Somewhere(), Somewhere()))];
        // The ends were drawn beforehand, one after another, so the seed decides them and not the
        // order of the threads.
        Parallel.ForEach(ends, pair =>
        {
            var shortest = corners.Select(corner => Walking.Sees(pair.From, corner) ? Vector3.Distance(pair.From, corner) : float.PositiveInfinity).ToArray();
            // Repeats until no corner gets nearer by way of another. Gains below 1e-4 are ignored,
            // so rounding can't keep the loop busy.
            for (var isBetter = true; isBetter;)
            {
                isBetter = false;
                for (var a = 0; a < corners.Length; a++)
                    for (var b = 0; b < corners.Length; b++)
                        if (sees[a][b] && shortest[a] + Vector3.Distance(corners[a], corners[b]) < shortest[b] - 1e-4f)
                            (shortest[b], isBetter) = (shortest[a] + Vector3.Distance(corners[a], corners[b]), true);
            }
            // Stays infinite if neither the end itself nor any corner reached from the start sees
            // the end.
            var best = Walking.Sees(pair.From, pair.To) ? Vector3.Distance(pair.From, pair.To)
                : corners.Select((corner, index) => Walking.Sees(corner, pair.To) ? shortest[index] + Vector3.Distance(corner, pair.To)
                : float.PositiveInfinity).Min();
            List<Vector3> way = [];
            // FindPath also succeeds with a way that stops at the nearest reachable place, so the
            // last point tells whether the end was reached. If it wasn't, the plain search must
            // have failed too. A way that is too short is as wrong as a long one: it would cut
            // through something.
            if (Walking.FindPath(pair.From, pair.To, way) && way[^1] == pair.To)
                Assert.InRange(Length(way), best * 0.999f, best * 1.001f + 0.01f);
            else
                Assert.Equal(float.PositiveInfinity, best);
        });

        static Vector3 Somewhere()
        {
            // Moves the random place onto walkable ground, so that a way can end at exactly that
            // point.
            Walking.Nearest(new(Chance.Range(-25f, 25f), 0, Chance.Range(-25f, 25f)), 10, out var ground);
            return ground;
        }
    }

    [Fact]
    public void Ground_changes_a_fixed_time_after_its_pieces()
    {
        Put(new WalkableGround { Outline = GroundPiece.Box(20, 20) });
        var door = Wall(2, 20);
        // A blocked way still ends somewhere on the near side, hence the look at the last point's
        // X.
        bool IsOpen() => Walking.FindPath(new(-5, 0, 0), new(5, 0, 0), path) && path[^1].X > 0;
        Assert.False(IsOpen());
        var walker = Walker(-5, 0);
        // The order matters, as each change starts from what the one before left. Moved to z = 6,
        // the door covers -4 to 16 and leaves a gap from -10 to -4.
        foreach (var (change, opens) in ((Action, bool)[])
            [(() => door.SetActive(false), true), (() => door.SetActive(true), false), (() => door.Transform.Position = new(0, 0, 6), true),
                (() => door.Transform.Position = default, false), (door.Destroy, true)])
        {
            change();
            World.Step();
            // One step after the change the old answer must still hold; 0.2 seconds later the new
            // one must.
            Assert.NotEqual(opens, IsOpen());
            World.Run(0.2);
            Assert.Equal(opens, IsOpen());
        }
        Assert.True(walker.WalkTo(new(5, 0, 0)));
        World.Run(1);
        // Dropped in front of the agent, which has walked 3 units at most and is still at x = -2
        // or before. The detour of about 15 units takes some 5 of the 8 seconds.
        Wall(2, 10);
        World.Run(8);
        Assert.Equal(5, walker.Transform.Position.X, 0.01);
    }

    [Fact]
    public void An_agent_does_as_it_is_told()
    {
        Yard();
        Walking.Height = (x, z) => x / 10;
        var agent = Walker(0, 0.2f);
        // From z = 0.2 inside the wall, the nearest ground is at 1 + 0.4.
        Assert.Equal(1.4f, agent.Transform.Position.Z, 0.01f);

        Assert.True(agent.WalkTo(new(0, 0, -8)));
        World.Run(5);
        // The whole way is about 25.5 long, and 5 seconds at speed 3 cover up to 15 of it.
        Assert.InRange(agent.RemainingDistance, 5, 16);
        Assert.Equal(agent.Transform.Position.X / 10, agent.Transform.Position.Y, 0.001f);
        agent.IsStopped = true;
        var at = agent.Transform.Position;
        World.Run(1);
        Assert.Equal(at, agent.Transform.Position);

        // Taken elsewhere and back, it goes on.
        var way = agent.Path.ToArray();
        // The way is copied first, since clearing would lose it. While the agent is off, its
        // transform may be put anywhere, even above the ground, and time passing doesn't pull it
        // back.
        agent.ClearPath();
        agent.IsOn = false;
        agent.Transform.Position = new(-5, 3, 5);
        World.Run(1);
        Assert.Equal(new(-5, 3, 5), agent.Transform.Position);
        (agent.IsOn, agent.IsStopped) = (true, false);
        Assert.True(agent.IsOnGround);
        agent.SetPath(way);
        World.Run(15);
        Assert.Equal(0, Vector3.Distance(new(0, 0, -8), agent.Transform.Position), 0.001f);
        Assert.False(agent.HasPath);

        Assert.True(agent.Warp(new(0, 0, 18)));
        (agent.Speed, agent.Velocity) = (0, new(1, 0, 4));
        World.Run(3);
        Assert.Equal(19.6f, agent.Transform.Position.Z, 0.01f);
        Assert.Equal(3, agent.Transform.Position.X, 0.1f);
        Assert.False(agent.Warp(new(0, 0, 60)));
    }

    /// <summary>
    /// Orders are renewed before each step, so the last step alone must end the path of an agent
    /// that can get no nearer. The test lays no ground itself, yet WalkTo has to accept.
    /// </summary>
    [Fact]
    public void Whoever_wants_to_stand_where_another_stands_stays_beside_him()
    {
        Walker(0, 0);
        Agent[] others = [Walker(-6, 0), Walker(6, 1), Walker(0, 7), Walker(-4, -5)];
        for (var step = 0; step < 200; step++)
        {
            Assert.All(others, other => Assert.True(other.WalkTo(default)));
            World.Step();
        }
        Assert.All(others, other => Assert.InRange(other.Transform.Position.Length(), 0.6, 2));
        Assert.All(others, other => Assert.False(other.HasPath));
    }

    [Fact]
    public void Two_hundred_pass_each_other_in_a_lane_and_none_is_held_up()
    {
        // Two runs must end in exactly equal positions, so movement may not depend on chance or on
        // what an earlier run left behind.
        var ends = Cross();
        Assert.Equal(ends, Cross());

        static Vector3[] Cross()
        {
            World.Reset();
            Put(new WalkableGround { Outline = GroundPiece.Box(6, 120) });
            var crowd = new Agent[200];
            var goals = new Vector3[200];
            for (var i = 0; i < 200; i++)
            {
                // Agent 107 gets side 1, column 2, row 1: it starts at z = 13.1 and heads for
                // -31.9. Everyone has 45 units to go, 15 seconds at speed 3 if nothing is in the
                // way.
                var (side, column, row) = (i < 100 ? -1 : 1, i % 5, i / 5 % 20);
                crowd[i] = Walker((column - 2) * 1.05f, side * (12 + row * 1.1f));
                goals[i] = new((column - 2) * 1.05f, 0, -side * (33 - row * 1.1f));
                Assert.True(crowd[i].WalkTo(goals[i]));
            }
            for (var time = 0; time < 24; time += 2)
            {
                var before = crowd.Select(agent => agent.Transform.Position).ToArray();
                World.Run(2);
                // In 2 seconds a free agent covers 6 units; more than 2 is enough here, unless it
                // is already near its goal.
                for (var i = 0; i < 200; i++)
                    Assert.True(Vector3.Distance(before[i], crowd[i].Transform.Position) > 2
                        || Vector3.Distance(goals[i], crowd[i].Transform.Position) < 2, $"{i} is held up after {time} seconds");
            }
            Assert.All(crowd.Zip(goals), pair => Assert.True(Vector3.Distance(pair.First.Transform.Position, pair.Second) < 2));
            return [.. crowd.Select(agent => agent.Transform.Position)];
        }
    }
}
