using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>A server and its clients, each with its own state, over one wire.</summary>
public class NetworkTests
{
    static void Host()
    {
        Crate.Register();
        Network.Host(7199, 19);
    }

    static void Join()
    {
        Crate.Register();
        Network.Join("localhost", 7199);
    }

    [Fact]
    public void All_that_happens_arrives_complete_and_in_order_over_a_bad_line()
    {
        var wire = new Wire { ChanceOfLoss = 0.2f, ChanceOfDuplicates = 0.1f, MinLatency = 100, MaxLatency = 200 };
        var room = wire.Add("room", Host);
        var ann = wire.Add("ann", Join);
        wire.RunUntil(() => ann.Ask(() => Network.IsConnected));

        const int rounds = 2500;
        for (var round = 0; round < rounds; round++)
        {
            room.Do(() =>
            {
                var crate = Crate.Make(Player.Server, round);
                crate.Tell("Note", To.Others, round);
                crate.Tell("Note", To.Others, round, 0.5f);
                Network.Destroy(crate.View);
            });
            if (round % 100 == 0)
                wire.Run(0.1);
        }
        wire.RunUntil(() => ann.Ask(() => Crate.Diary.Count) == rounds * 4);
        var diary = ann.Ask(() => Crate.Diary.Where(line => line != "gone").ToArray());
        Assert.Equal(Enumerable.Range(0, rounds).SelectMany(i => (string[])[$"made {i}", $"note {i}", $"note {i} 0.5"]), diary);
        Assert.Empty(ann.Logged);
    }
}
