/*
 * Holds one player's figures, each behind a property whose setter stores the value and then calls
 * that figure's listeners. Figures lists the ones that are sent as numbers, and Statistics reads
 * and writes them by their place in it, so both peers must have the same order.
 */
namespace Ruckus.Game;

/// <summary>A player's live figures; each tells its listeners when it is written.</summary>
public sealed class StatsData
{
    /// <summary>All figures, as they travel to whoever comes back to the match. A new one comes last.</summary>
    internal static readonly (Func<StatsData, int> Read, Action<StatsData, int> Write)[] Figures =
    [
        (row => row.Kills, (row, value) => row.Kills = value),
        (row => row.Assists, (row, value) => row.Assists = value),
        (row => row.Deaths, (row, value) => row.Deaths = value),
        (row => row.Minions, (row, value) => row.Minions = value),
        (row => row.Level, (row, value) => row.Level = value),
        (row => row.HeroDeathsTime, (row, value) => row.HeroDeathsTime = value),
    ];

    int level = 1, kills, deaths, assists, minions, heroDeathsTime;
    bool connected;

    public event Action<int>? OnLevel, OnKills, OnDeaths, OnAssists, OnMinions, OnHeroDeathsTime;
    public event Action<bool>? OnConnected;

    /// <summary>
    /// The team is copied here and has no setter, so a later change in the PlayerInfo doesn't move
    /// the row's kills to another team.
    /// </summary>
    public StatsData(PlayerInfo player) => (playerInfo, playerID, gameTeam) = (player, player.playerID, player.gameTeam);

    public PlayerInfo playerInfo { get; }
    public int playerID { get; }
    public GameVars.GameTeam gameTeam { get; }
    public int Level { get => level; set => Tell(OnLevel, level = value); }
    /// <summary>
    /// The assignment is an argument, so it is done before the listeners run. Statistics relies on
    /// that when it sums Kills again from inside this event.
    /// </summary>
    public int Kills { get => kills; set => Tell(OnKills, kills = value); }
    public int Deaths { get => deaths; set => Tell(OnDeaths, deaths = value); }
    public int Assists { get => assists; set => Tell(OnAssists, assists = value); }
    public int Minions { get => minions; set => Tell(OnMinions, minions = value); }
    public int HeroDeathsTime { get => heroDeathsTime; set => Tell(OnHeroDeathsTime, heroDeathsTime = value); }
    public bool Connected { get => connected; set => Tell(OnConnected, connected = value); }

    /// <summary>
    /// Doesn't compare with the old value, so writing the same number again also calls the
    /// listeners.
    /// </summary>
    static void Tell<T>(Action<T>? listeners, T value) => listeners?.Invoke(value);

    public void timerUpdate(int value) => HeroDeathsTime = value;
}
