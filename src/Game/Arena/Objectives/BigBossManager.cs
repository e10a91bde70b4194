using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends the big boss down a lane for the team that holds both flags. Nobody takes a flag while he lives.</summary>
public sealed class BigBossManager : Component
{
    const int highestRank = 12;

    // ---- set by the arena
    public Flag flagTeamA = null!, flagTeamB = null!;
    public Template miniBoss = null!;

    /// <summary>How many have come.</summary>
    public int Bosses { get; private set; }
    public bool IsBossSpawned => info != null && !info.dead;

    /// <summary>Known where it is decided.</summary>
    public Lane CurrentLane { get; private set; } = Lane.undefined;
    public HeroInfo? info { get; private set; }

    /// <summary>The towers that his side has felled while the last boss marched.</summary>
    public int Felled => (IsBossSpawned ? Score : scoreAtDeath) - scoreBefore;

    int scoreBefore, scoreAtDeath;
    int Score => GameStateController.Instance.OrNull() is not { Score: var (a, b) } ? 0 : info!.gameTeam == GameVars.GameTeam.TeamA ? a : b;

    /// <summary>With the death of the flags' boss their protectors come back.</summary>
    public event Action? OnBossSpawn, OnBossDie;

    /// <summary>A sign, a text, and whether it can't wait.</summary>
    public event Action<string, string, bool>? OnShowMessage;

    public ObjectActor? GetBigBossActor() => info.OrNull();

    protected override void Started()
    {
        flagTeamA.OnConquested += OnFlagConqested;
        flagTeamB.OnConquested += OnFlagConqested;
    }

    protected override void Destroyed() => Log.Info("bigboss manager destroy");

    void OnFlagConqested(GameVars.GameTeam team)
    {
        if (!NetworkUtils.IsServerOrDebug || !GameVars.wBigBoss || IsBossSpawned || flagTeamA.gameTeamConquested != flagTeamB.gameTeamConquested)
            return;
        flagTeamA.LockByBigBoss();
        flagTeamB.LockByBigBoss();
        Bosses++;
        Spawn(team, Chance.Pick(SpawnersOf(team)), Math.Min(Bosses, highestRank));
    }

    /// <summary>He comes down the lane of the last building that was struck, as strong as the minions there. The flags have nothing to do with him.</summary>
    public void SpawnAfterContest(GameVars.GameTeam team, Lane lane, Action fallen)
    {
        Spawn(team, SpawnersOf(team).Find(spawner => spawner.lane == lane) ?? Chance.Pick(SpawnersOf(team)), new MinionRankData(team, lane).GetMinionRank());
        info!.OnDeath += _ => fallen();
        ShowMessageOnBossSpawn(team);
    }

    void ShowMessageOnBossSpawn(GameVars.GameTeam winner) => OnShowMessage?.Invoke("",
        string.Format(Localization.Localize("Boss spawn for team: {0}"), Localization.Localize(SideColours.IsFriend(winner) ? "own_team" : "other_team")), false);

    static List<MinionCreation> SpawnersOf(GameVars.GameTeam team) =>
        team == GameVars.GameTeam.TeamA ? ArenaMap.Singleton!.minionCreationTeamA : ArenaMap.Singleton!.minionCreationTeamB;

    void Spawn(GameVars.GameTeam team, MinionCreation spawner, int rank)
    {
        var name = $"big boss {team}";
        var boss = Utils.NetworkCreate(miniBoss, spawner.Transform.Position, spawner.Transform.Rotation, name, team, 1)!.Get<HeroInfo>()!;
        if (NetworkUtils.IsDebug)
            boss.setUp(name, team, 0, default, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank: 1);
        boss.UpdateMinionRank(rank);
        boss.health = boss.maxHealth;
        NavigationUtils.EnableNavigation(boss.Vkf.Agent!);
        (boss.bigBoss, boss.staticTargets) = (true, [.. spawner.staticTargets]);
        CurrentLane = spawner.lane;
        setHeroInfo(boss);
    }

    /// <summary>The big boss has come. He says so himself on every peer, also to who joins later.</summary>
    public void setHeroInfo(HeroInfo boss)
    {
        if (info == boss)
            return;
        info = boss;
        scoreBefore = scoreAtDeath = Score;
        boss.OnDeath += _ =>
        {
            scoreAtDeath = Score;
            if (!flagTeamA.WaitsForBoss)
                return; // the flags have nothing to do with him
            OnBossDie?.Invoke();
            Log.Info("On Boss death");
        };
        OnBossSpawn?.Invoke();
    }
}
