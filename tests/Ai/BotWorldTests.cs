/*
 * Checks helpers that the bots share, in four tests that don't depend on one another: a scheduler
 * that spreads work over steps, the influence grid of the arena, the map of places that are taken
 * for plants, and the health factor against a player with many trophies. The first steps the World
 * and reads the order of the notes in done; the others call the helpers directly and compare the
 * answers with fixed numbers.
 */
using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What bots know of the arena together, and the work that this costs.</summary>
public sealed class BotWorldTests : InWorld
{
    readonly List<string> done = [];

    void Note(string what) => done.Add(what);
    void Fail() => throw new InvalidOperationException("no");

    [Fact, Provokes("InvalidOperationException: no")]
    public void Costly_work_is_done_in_turns_one_piece_a_step()
    {
        var scheduler = new SceneObject("scheduler").Add<TS_Scheduler>();
        var list = new TS_TaskList();
        list.AddTask(Task("1"), Task("2"), Task("3"));
        scheduler.RegisterTask(list);
        scheduler.RegisterTask(new TS_SingleTask(this, nameof(Fail)));
        scheduler.RegisterTask(Task("other"));
        // The failing task costs no step of its own: the second step already gives "other". Then
        // the rest of the list follows, one a step, and the fifth step finds nothing left.
        foreach (var expected in (string[])["1", "1 other", "1 other 2", "1 other 2 3", "1 other 2 3"])
        {
            World.Step();
            Assert.Equal(expected, string.Join(' ', done));
        }
        // Work that comes after the queue has run dry has to be taken up again.
        scheduler.RegisterTask(Task("later"));
        World.Step();
        Assert.Equal("later", done[^1]);

        TS_SingleTask Task(string name) => new(this, nameof(Note), name);
    }

    [Fact]
    public void The_arena_is_a_grid_whose_cells_know_who_is_strong_there()
    {
        var manager = new AIManager();
        // Two cells of 88 make a row here, so the fifth begins a third row: z goes 44, -44, -132.
        Assert.Equal([new(-44, 0, 44), new(44, 0, 44), new(-44, 0, -44), new(44, 0, -44), new(-44, 0, -132)], AIManager.GetGrid(5, AIManager.worldDim));
        Assert.Equal(new Vector3(-82.5f, 0, 82.5f), manager.influenceGrid[0].NodeCenter);
        // Cell 0 is a corner, so two cells each way give three columns in three rows, with itself
        // among them. A row has 16 cells, which is why the next ones begin at 16 and 32.
        Assert.Equal([0, 1, 2, 16, 17, 18, 32, 33, 34], manager.GetSurroundingNodes(0, 2).Select(node => manager.influenceGrid.IndexOf(node)));
        Assert.Same(manager.influenceGrid[16], manager.influenceGrid[0].Down);
        Assert.Equal((0, 255), (AIManager.GetInfluenceNodeIndexByPosition(new(-87, 0, 87)), AIManager.GetInfluenceNodeIndexByPosition(new(87, 0, -87))));
        Assert.Equal(GameVars.GameTeam.undefined, manager.influenceGrid[0].GetDominantTeam());
    }

    [Fact]
    public void No_plant_fits_beside_a_building_or_another_plant()
    {
        var map = new AIPlantsAreaMap(new Circle(Vector3.Zero, 12.5f));
        // The rim itself counts as taken (12.5), while 9 and 9 make 12.73 and are free.
        Assert.Equal([false, false, true, true], new Vector3[] { new(12.5f, 0, 0), new(0, 12, 0), new(0, 13, 0), new(9, 0, 9) }.Select(map.IsFree));
        // Free needs the very centre: 0.01 beside it, nothing is freed.
        map.Free(new(0.01f, 0, 0));
        Assert.False(map.IsFree(Vector3.Zero));
        map.Free(Vector3.Zero);
        Assert.True(map.IsFree(Vector3.Zero));
    }

    /// <summary>Only who is alone among bots, and only the bots against him.</summary>
    [Theory]
    [InlineData(300, false, 1)]
    [InlineData(900, true, 1.25f)]
    [InlineData(3000, true, 1.5f)]
    public void Bots_are_tougher_against_many_trophies(int trophies, bool areTougher, float factor)
    {
        List<PlayerInfo> players = [new() { currentTrophy = trophies, gameTeam = GameVars.GameTeam.TeamA }, new() { isBot = true }];
        Assert.Equal(areTougher, StrongestBotsAgainstHighLevelEnemy.IsPlayerOnHighArena(players, isBot: true, GameVars.GameTeam.TeamB));
        Assert.Equal(factor, StrongestBotsAgainstHighLevelEnemy.CaluclateHelathMutyiplayer(players), 0.001f);
        Assert.False(StrongestBotsAgainstHighLevelEnemy.IsPlayerOnHighArena(players, isBot: true, GameVars.GameTeam.TeamA));
        players.Add(new());
        Assert.False(StrongestBotsAgainstHighLevelEnemy.IsPlayerOnHighArena(players, isBot: true, GameVars.GameTeam.TeamB));
    }
}
