/*
 * Fills the writable figures of two players' rows, Connected aside, packs them with
 * getAllDataStats, rebuilds the rows blank and unpacks with receivedAllDataStats. Both states are
 * turned into text and must be equal.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class StatisticsTests : InWorld
{
    [Fact]
    public void Whoever_comes_back_to_a_match_is_told_every_figure_of_every_player()
    {
        var figures = typeof(StatsData).GetProperties().Where(one => one.CanWrite && one.Name != nameof(StatsData.Connected)).ToList();
        GameVars.playersList = [new PlayerInfo { playerID = 1 }, new PlayerInfo { playerID = -1, gameTeam = GameVars.GameTeam.TeamB }];
        BeginAnew();
        // Seat and column make up the number: the first row gets 10, 11, 12 and so on, the second
        // 20, 21, 22, so figures unpacked in the wrong order show up.
        foreach (var (seat, row) in Statistics.Instance.playerStats.Index())
            foreach (var (number, figure) in figures.Index())
                figure.SetValue(row, Convert.ChangeType(10 * (seat + 1) + number, figure.PropertyType));
        var (there, told) = (Written(), Statistics.Instance.getAllDataStats());

        BeginAnew();
        Statistics.Instance.receivedAllDataStats(told);
        Assert.Equal(there, Written());

        static void BeginAnew()
        {
            Statistics.Instance.Init();
            Statistics.Instance.playerStats.AddRange(GameVars.playersList.Select(player => new StatsData(player)));
        }

        string Written() => string.Join('\n', Statistics.Instance.playerStats.Select(row =>
            string.Join(", ", figures.Select(figure => $"{figure.Name} {figure.GetValue(row)}"))));
    }
}
