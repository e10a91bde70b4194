using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player's live figures; each tells its listeners when it is written.</summary>
public sealed class StatsData
{
    int level = 1, kills, deaths, assists, minions, heroDeathsTime;
    bool connected;

    public event Action<int>? OnLevel, OnKills, OnDeaths, OnAssists, OnMinions, OnHeroDeathsTime;
    public event Action<bool>? OnConnected;

    public StatsData(PlayerInfo player) => (playerInfo, playerID, gameTeam) = (player, player.playerID, player.gameTeam);

    public PlayerInfo playerInfo { get; }
    public int playerID { get; }
    public GameVars.GameTeam gameTeam { get; }
    public int Level { get => level; set => OnLevel?.Invoke(level = value); }
    public int Kills { get => kills; set => OnKills?.Invoke(kills = value); }
    public int Deaths { get => deaths; set => OnDeaths?.Invoke(deaths = value); }
    public int Assists { get => assists; set => OnAssists?.Invoke(assists = value); }
    public int Minions { get => minions; set => OnMinions?.Invoke(minions = value); }
    public int HeroDeathsTime { get => heroDeathsTime; set => OnHeroDeathsTime?.Invoke(heroDeathsTime = value); }
    public bool Connected { get => connected; set => OnConnected?.Invoke(connected = value); }
    public void timerUpdate(int value) => HeroDeathsTime = value;
}
