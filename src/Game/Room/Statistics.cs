/*
 * Holds one StatsData row per hero and the kill totals of both teams. NewHeroAdded makes a row and
 * listens to its kills, so that each write to them recounts the totals and raises OnKills. For a
 * client that asks for everything, getAllDataStats flattens the rows into numbers and
 * receivedAllDataStats writes them back by position, so both sides need the same row order. The
 * rows also feed the battle history.
 */
using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The live figures of all heroes in the match, and the two teams' kills.</summary>
public sealed class Statistics
{
    public static Statistics Instance { get; } = new();

    public event Action<HeroInfo>? OnNewHeroAdded;
    public event Action? OnKills;

    /// <summary>In the order in which the heroes came, the same on every peer.</summary>
    public List<StatsData> playerStats { get; private set; } = [];
    public int getNumberOfHeroKillsA { get; private set; }
    public int getNumberOfHeroKillsB { get; private set; }

    /// <summary>
    /// Puts a new list in place of the old one, so whoever holds the old list keeps the old rows.
    /// Subscribers to the events stay.
    /// </summary>
    public void Init() => (playerStats, getNumberOfHeroKillsA, getNumberOfHeroKillsB) = ([], 0, 0);

    /// <summary>Players for examples. The first has done nothing; without deeds nobody has.</summary>
    public void Invent(int players = 10, bool hasDeeds = true)
    {
        Init();
        for (var seat = 0; seat < players; seat++)
        {
            // With deeds, seat 3 becomes player 4 with level 4, 6 kills, 3 deaths, 9 assists and
            // 27 minions.
            var (hero, deeds) = (GameVars.GetHeroByID(seat + 1), hasDeeds ? seat : 0);
            var player = new PlayerInfo { playerID = seat + 1, heroType = hero, heroName = $"{hero}", gameTeam = seat % 2 == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB, connected = seat != 5 };
            playerStats.Add(new(player) { Level = deeds + 1, Kills = 2 * deeds, Deaths = deeds, Assists = 3 * deeds, Minions = 9 * deeds });
        }
        // Invented rows have no HearKills, so the totals are counted here once. Ten players with
        // deeds give team A 40 kills and team B 50.
        calculateTeamHeroKills();
    }

    public void NewHeroAdded(ObjectActor actor)
    {
        if (actor is not HeroInfo hero || !hero.IsHero())
            return;
        addPlayer(hero);
        // Raised even when addPlayer made no row, so a listener can't count on hero.statsData
        // being set by it.
        OnNewHeroAdded?.Invoke(hero);
    }

    public void addPlayer(HeroInfo hero)
    {
        // A hero gets one row at most, and none until his player is in playersList.
        if (playerStats.Exists(row => row.playerID == hero.playerID) || GameVars.playersList.Find(player => player.playerID == hero.playerID) is not { } player)
            return;
        var row = new StatsData(player);
        row.OnKills += HearKills;
        hero.statsData = row;
        playerStats.Add(row);
    }

    void HearKills(int _) => calculateTeamHeroKills();

    public void calculateTeamHeroKills()
    {
        getNumberOfHeroKillsA = KillsOf(GameVars.GameTeam.TeamA);
        getNumberOfHeroKillsB = KillsOf(GameVars.GameTeam.TeamB);
        OnKills?.Invoke();
    }

    int KillsOf(GameVars.GameTeam team) => playerStats.Where(row => row.gameTeam == team).Sum(row => row.Kills);

    // ---- for a client that asks for everything

    public int[] getAllDataStats()
    {
        // Sized by the players, not by the rows. With 6 figures, 10 players and 8 rows, the first
        // 48 numbers are filled and the last 12 stay 0; Take stops surplus rows from running over
        // the end.
        var data = new int[StatsData.Figures.Length * GameVars.playersList.Count];
        foreach (var (place, figure) in playerStats.SelectMany(row => StatsData.Figures.Select(figure => figure.Read(row))).Take(data.Length).Index())
            data[place] = figure;
        return data;
    }

    public void receivedAllDataStats(int[] data)
    {
        // Row 0 takes numbers 0 to 5, row 1 takes 6 to 11, and so on. Zip ends with the shorter
        // side, so numbers without a row are dropped. Each write goes through the property and
        // tells its listeners.
        foreach (var (stats, figures) in playerStats.Zip(data.Chunk(StatsData.Figures.Length)))
            foreach (var (figure, value) in StatsData.Figures.Zip(figures))
                figure.Write(stats, value);
        foreach (var stats in playerStats)
            if (GameVars.playersList.Find(player => player.playerID == stats.playerID) is { connected: false })
                stats.Connected = true;
        // Needed for rows that HearKills doesn't listen to, and it raises OnKills after all
        // figures are in.
        calculateTeamHeroKills();
    }

    /// <summary>What the report about the match says of each player.</summary>
    public Dictionary<string, string>[] exportStatisticForBattleHistory() => [.. GameVars.playersList.Select(player =>
        playerStats.Find(row => row.playerID == player.playerID) is { } row ? Export(row, player) : [])];

    /// <summary>
    /// Only players with a row come here; the others get an empty dictionary, which keeps the
    /// result in the order of playersList. The status is "unfinished" without a winner, and also
    /// for a disconnected player whose team has won.
    /// </summary>
    static Dictionary<string, string> Export(StatsData row, PlayerInfo player)
    {
        // Set by the first export and kept on the player, so a later export gives the same time.
        if (player.battleEndTime == "")
            player.battleEndTime = TimeUtils.GetCurrentCET().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        return new()
        {
            ["name"] = player.heroName,
            ["kills"] = Text(row.Kills),
            ["assist"] = Text(row.Assists),
            ["deaths"] = Text(row.Deaths),
            ["minionKills"] = Text(row.Minions),
            ["level"] = Text(row.Level),
            ["hero"] = player.heroType.ToString(),
            ["team"] = player.gameTeam.ToString(),
            ["lobbyPower"] = player.lobyAbbility.ToString(),
            ["facebookID"] = player.facebookID,
            ["playerID"] = Text(player.playerID),
            ["is_leaver"] = player.is_leaver.ToString(),
            ["is_tournament"] = player.isTournament.ToString(),
            ["battleEndTime"] = player.battleEndTime,
            ["clan"] = player.clanName,
            ["teamName"] = player.teamName,
            ["status"] = GameVars.winnerTeam == GameVars.GameTeam.undefined || !player.connected ? "unfinished"
                : GameVars.winnerTeam == player.gameTeam ? "win" : "lose",
        };
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
