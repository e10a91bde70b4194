/*
 * Sets the steps of a cup's teams by hand and checks the tree that the parser builds from the
 * cup's document, along with the moment the next opponents become known.
 */
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class CupTests : InWorld
{
    /// <summary>What the lobby writes of a cup, as the tree shows it.</summary>
    [Fact]
    public void The_tree_shows_how_far_each_team_has_come()
    {
        GameVars.playerID = 7;
        var cup = Cup.Of("a cup", [new(new() { userID = 7, nickName = "Anna", avatar_id = "avatar_2" }), new(new() { userID = 8, nickName = "Ben" })]);
        var (own, other) = (Array.IndexOf(cup.teams, cup.Of(7)), Array.IndexOf(cup.teams, cup.Of(8)));
        cup.teams[own].step = 2;
        cup.teams[other].isOut = true;
        var tree = SchelduleParser.GetTeamsFromJSON(cup.Document(_ => false));
        Assert.Equal([8, 4, 2], tree.Select(round => round.Length));
        Assert.Equal((true, Outcome.Won), (tree[0][own].IsOwn, tree[0][own].Outcome));
        // A pair shares one place in the next round, so teams 4 and 5 both lead to place 2.
        Assert.Equal((true, Outcome.Playing, ("avatar_2", "Anna"), 5),
            (tree[1][own / 2].IsOwn, tree[1][own / 2].Outcome, tree[1][own / 2].Players[0], tree[1][own / 2].Players.Length));
        Assert.Equal(Outcome.Lost, tree[0][other].Outcome);
        Assert.Null(SchelduleParser.GetNextOpponents(tree));
        // Flipping this bit leads to the neighbouring pair, whose winner comes next: from 5 to 7,
        // for example.
        var next = cup.teams[own ^ 2];
        next.step = 2;
        Assert.Equal((false, false), (IsKnown(), cup.IsNext(next))); // a match of the first round goes on
        foreach (var team in cup.teams.Where(team => team.step == 1))
            team.isOut = true;
        Assert.Equal((true, true), (IsKnown(), cup.IsNext(next)));
        Assert.All(tree[2], team => Assert.Null(team.Name));

        // Writes and parses the document anew each time, since a tree doesn't follow later changes
        // to the cup.
        bool IsKnown() => SchelduleParser.GetNextOpponents(SchelduleParser.GetTeamsFromJSON(cup.Document(_ => false))) is not null;
    }
}
