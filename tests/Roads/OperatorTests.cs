namespace Ruckus.Tests;

/// <summary>What an operator has changed holds for everybody: services, lobby and game.</summary>
public sealed class OperatorTests : InWorld
{
    /// <summary>More first matches than usual: each of them counts, and the last one opens the way to other players.</summary>
    [Fact]
    public void First_matches_end_where_the_operator_says()
    {
        using var land = new Land("""{"config": {"fake_casual_treshold": 5}}""");
        var ann = land.Welcome("ann", games: 4);
        land.Press(ann, "play", "casual", "accept", "choice lock");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(ann, ann);
        land.ReadResult(ann);
        Assert.Equal((5, "win"), land.Past(ann));
        land.Press(ann, "play", "casual");
        land.RunUntil(() => land.Rooms.Count == 1 && Land.Fights(ann));
    }
}
