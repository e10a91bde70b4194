using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The cup, from the list to the page that tells of one's place.</summary>
public sealed class CupRoadTests : InWorld
{
    readonly Land land;
    readonly Peer ann, bob;

    public CupRoadTests()
    {
        land = new();
        (ann, bob) = (land.Welcome("ann"), land.Welcome("bob"));
        land.LetCupCall(after: 15);
        foreach (var player in (Peer[])[ann, bob])
            land.Press(player, "contests", "cup", "join");
        land.RunUntil(() => ann.Ask(() => Land.Sees("accept")));
        foreach (var player in (Peer[])[ann, bob])
            land.Press(player, "accept");
    }

    public override void Dispose()
    {
        land.Dispose();
        base.Dispose();
    }

    /// <summary>Ann's team wins whatever it plays. Bob's is out in the first round, in the semi-final or in the final, where both meet.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void Each_place_has_its_page(int last)
    {
        for (var round = 1; round <= last; round++)
        {
            land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: 120);
            Land.Win(land.RoomOf(ann), ann);
            if (round < last)
                Land.Win(land.RoomOf(bob), bob);
            else if (last < 3)
                Lose(bob);
            if (round < 3)
                land.RunUntil(() => Land.Reads(ann, "cup_next_round"), within: 30); // over the result: nobody is carried off unawares
            if (round < last)
            {
                land.ReadResult(bob);
                land.ReadResult(ann);
            }
        }
        land.RunUntil(() => bob.Ask(() => Land.Sees("continue")), within: 30);
        land.ComeHome(bob, reads: $"cup_result_{last}_desc");
        Assert.True(Land.Reads(bob, $"cup_result_{last}"));
        land.ComeHome(bob);
        Assert.Equal(last, land.PlaceInCup(bob));
        if (last < 3)
            return;
        land.ReadResult(ann);
        Assert.Equal(4, land.PlaceInCup(ann));
    }

    void Lose(Peer player)
    {
        var id = Land.IdOf(player);
        var room = land.RoomOf(player);
        room.Do(() => Land.FellHall(id, isOwn: true));
    }

    /// <summary>She turns away while the teams gather, and stays at home.</summary>
    [Fact]
    public void Who_cancels_before_the_first_round_is_not_fetched_again()
    {
        land.RunUntil(() => ann.Ask(() => Scenes.Current == GameVars.SCENE_GAME && Land.Sees("leave")), within: 120);
        land.Press(ann, "leave");
        land.RunUntil(() => ann.Ask(() => ClientNetworkManagerNew.Instance!.At == Whereabouts.Town));
        for (var second = 0; second < 10; second++)
        {
            land.Run(1);
            Assert.Equal(Whereabouts.Town, ann.Ask(() => ClientNetworkManagerNew.Instance!.At));
        }
    }

    /// <summary>The round begins while he is on his way into a battle. That scene doesn't take the place of the arena.</summary>
    [Fact]
    public void Who_is_just_on_his_way_elsewhere_is_fetched_too()
    {
        land.RunUntil(() => bob.Ask(() => ClientNetworkManagerNew.Instance!.Standing.cup == PlayerStanding.InCup.playing && TournamentMode.instance!.SecondsLeft == 0));
        bob.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => Land.Fights(bob));
        land.Run(5);
        Assert.Equal((GameVars.SCENE_GAME, true), bob.Ask(() => (Scenes.Current, Network.IsConnected)));
    }

    /// <summary>He fights by himself while the teams gather, and sees how soon he is fetched.</summary>
    [Fact]
    public void Who_is_elsewhere_sees_when_the_next_round_begins()
    {
        bob.Do(ChooseGamePanel.AutoBattlerGame);
        land.RunUntil(() => bob.Ask(() => Scenes.Current == GameVars.SCENE_AUTOBATTLER) && Land.Reads(bob, "cup_next_round"), within: 15);
    }

    /// <summary>His line is dead as the final begins. It goes on without him.</summary>
    [Fact]
    public void Who_misses_the_final_reads_it()
    {
        for (var round = 1; round < 3; round++)
        {
            land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: 120);
            foreach (var player in (Peer[])[ann, bob])
                Land.Win(land.RoomOf(player), player);
            land.ReadResult(bob);
            land.ReadResult(ann);
        }
        land.Cut(bob);
        land.RunUntil(() => Land.Fights(ann), within: 120);
        land.Run(40);
        land.Mend(bob);
        land.Reads(bob, "cup_goes_on", within: 60);
    }

    /// <summary>Nobody comes back into a match of the cup. His team plays on though nobody else is in it, and what it reaches counts.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_loses_his_line_plays_the_next_round_if_his_team_wins(bool sleeps)
    {
        land.RunUntil(() => Land.Fights(ann) && Land.Fights(bob), within: 120);
        var (his, player) = (land.RoomOf(bob), bob);
        if (sleeps)
            land.Sleep(player, 40);
        else
        {
            land.Kill(player);
            player = land.Begin("bob");
        }
        land.Reads(player, "cup_goes_on", within: 60);
        land.Run(60);
        Land.Win(land.RoomOf(ann), ann);
        Land.Win(his, player);
        land.RunUntil(() => Land.Fights(player), within: 120);
    }

    /// <summary>He is alone in his team, and his line is dead as the first round begins. It waits for him.</summary>
    [Fact]
    public void Who_is_away_for_a_moment_as_the_round_begins_plays_it()
    {
        land.RunUntil(() => bob.Ask(() => ClientNetworkManagerNew.Instance!.Standing.cup == PlayerStanding.InCup.playing));
        land.Cut(bob);
        land.RunUntil(() => Land.Fights(ann), within: 120);
        land.Run(15);
        land.Mend(bob);
        land.RunUntil(() => Land.Fights(bob), within: 60);
    }
}
