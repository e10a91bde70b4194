using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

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
        land.Press(ann, "play", "casual", "accept", "lock");
        land.RunUntil(() => Land.Fights(ann));
        Land.Win(ann, ann);
        land.ReadResult(ann);
        Assert.Equal((5, "win"), land.Past(ann));
        land.Press(ann, "play", "casual");
        land.RunUntil(() => land.Rooms.Count == 1 && Land.Fights(ann));
    }

    /// <summary>Pairs find only matches with others, so they wait for the first matches too.</summary>
    [Fact]
    public void Nobody_pairs_who_would_find_no_match()
    {
        using var land = new Land("""{"config": {"duo_treshold": 1}}""");
        var ann = land.Welcome("ann", games: 2);
        land.Press(ann, "duo");
        land.RunUntil(() => ann.Ask(() => MessageBox.IsAsking));
        Assert.StartsWith("Arena matches to play first: 1.", ann.Ask(() => MessageBox.message));
    }

    /// <summary>Who is in the town then reads the price that he pays, also when his line fails just as the new ones are on their way.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_price_changes_while_somebody_plays(bool isCut)
    {
        using var land = new Land();
        var ann = land.Welcome("ann");
        int Price() => ann.Ask(() => CardsParamsCalculator.GetNextLevelCost(CardsParamsCalculator.ItemRarity.common, 1));
        var before = Price();
        land.Restart("items.json", Documents.BuiltIn("items.json").Replace($"\"level_up_price\": {before},", $"\"level_up_price\": {2 * before},"));
        if (isCut)
        {
            land.RunUntil(() => ann.Ask(() => GameVars.allJsons is null));
            land.Cut(ann);
            land.Run(30);
            land.Mend(ann);
        }
        land.RunUntil(() => Price() == 2 * before);
    }

    /// <summary>Who stands on the cup's list stands on it afterwards.</summary>
    [Fact]
    public void The_services_start_anew_while_somebody_waits_for_the_cup()
    {
        using var land = new Land();
        var ann = land.Welcome("ann");
        land.LetCupCall(after: 100);
        land.Press(ann, "contests", "cup", "join");
        land.RunUntil(() => ann.Ask(() => TournamentMode.instance!.IsListed));
        land.Restart("", "");
        land.LetCupCall(after: 60);
        land.RunUntil(() => land.Services.Ask(() => World.Only<Lobby>()!.Players.Any()));
        land.RunUntil(() => ann.Ask(() => TournamentMode.instance!.IsListed), within: 5);
        Assert.Equal("", Land.BoxBefore(ann));
    }

    /// <summary>However their address is written, as with capital letters, or with a port that goes without saying.</summary>
    [Fact]
    public void Slides_come_with_their_pictures()
    {
        using var land = new Land("""{"slides": {"1": {"ImageUrl": "dot.png", "ImageDescription": "A dot"}}}""");
        land.Services.Do(() => Files.Write("images/dot.png",
            Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAAAAAA6fptVAAAACklEQVR4nGNgAAAAAgABSK+kcQAAAABJRU5ErkJggg==")));
        var ann = land.Welcome("ann");
        ann.Do(() =>
        {
            GameVars.BASE_URL = GameVars.BASE_URL.Replace("127.0.0.1", "LOCALHOST");
            GuiOrganize.Open<TutorialPanel>();
        });
        land.RunUntil(() => ann.Ask(() => GuiOrganize.instance!.Panel<TutorialPanel>().Below<Image>().Any(image => image.Sprite is Picture { Width: 1 })));
    }
}
