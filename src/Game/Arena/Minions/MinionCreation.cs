using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends one team's waves down one lane, and counts those that live.</summary>
public sealed class MinionCreation : NetworkBehaviour
{
    const float pauseBetween = 0.7f, depth = -5, depthOfMaking = -15, controlPointDistanceSquared = 81;

    int currentNumberOfWaves, currentWaveIndex;
    int[] waveCounters = [];
    float delayStart;
    bool creationEnabled;
    Action<ObjectActor>? CallbackOnDeath;

    // ---- set by the arena
    public Template[] minionTemplates = [];
    public TowerV2? opponent;
    public GameVars.GameTeam gameTeam;
    public Lane lane;
    public List<ObjectActor> staticTargets = [];
    public Template? minionWaveMap;
    public Transform? minionWaveMapsRoot;
    public float minionSpawnDelay = 0.3f, jumpHeight = 2, jumpSpeed = 1, dropSpeed = -0.6f;

    /// <summary>The newest wave.</summary>
    public MinionWaveProxy? MinionWave { get; private set; }

    public MinionRankData GetMinionWaveRank() => new(gameTeam, lane);

    /// <summary>Takes the settings of the balance.</summary>
    public void Notify()
    {
        delayStart = GameVars.MINIONDELAYSTART + (lane == Lane.Mid ? 0 : 0.1f);
        waveCounters = new int[GameVars.MINIONWAVESMAX];
    }

    protected override void Started()
    {
        base.Started();
        Notify();
        if (NetworkUtils.IsServerOrDebug && GameVars.wMinions && !GameVars.TUTORIAL)
            Run(Waves());
    }

    public void EnableMinions()
    {
        (delayStart, creationEnabled, GameVars.playersReadyToPlay) = (0, true, true);
        Run(Waves());
    }

    public void DisableMinions() => creationEnabled = false;

    /// <summary>For the minions made from now on.</summary>
    public void RegisterOnDeath(Action<ObjectActor> handler) => CallbackOnDeath = handler;
    public void UnregisterOnDeath() => CallbackOnDeath = null;

    public void minionKilled(int waveIndex)
    {
        if (--waveCounters[waveIndex] == 0)
            currentNumberOfWaves--;
    }

    IEnumerator<Wait> Waves()
    {
        yield return Wait.Until(() => GameVars.playersReadyToPlay);
        yield return Wait.Seconds(delayStart);
        while (!GameVars.GameBlocked && (creationEnabled || !GameVars.TUTORIAL))
        {
            if (BeginWave())
                yield return Run(Wave());
            yield return Wait.Seconds(GameVars.MINIONRESPAWNTIME);
        }
    }

    /// <summary>One wave out of turn, if there is room for it.</summary>
    public void SendWave()
    {
        if (BeginWave())
            Run(Wave());
    }

    /// <summary>Fighters first, then throwers; a general at the end once the tower against it has fallen.</summary>
    IEnumerator<Wait> Wave()
    {
        var firstHalf = (GameVars.MINIONWAVECOUNT + 1) / 2;
        for (var index = 0; index < GameVars.MINIONWAVECOUNT; index++)
        {
            var isLast = index == GameVars.MINIONWAVECOUNT - 1;
            respawnMinion(minionTemplates[index < firstHalf ? 0 : isLast && opponent is { dead: true } ? 2 : 1]);
            yield return Wait.Seconds(minionSpawnDelay + pauseBetween);
        }
        if (MinionWave != null)
            (MinionWave.staticTargets, MinionWave.waveCreated) = ([.. staticTargets], true);
    }

    /// <summary>False while as many waves as allowed are still in the arena.</summary>
    bool BeginWave()
    {
        currentWaveIndex = Array.IndexOf(waveCounters, 0);
        if (currentWaveIndex < 0)
            return false;
        currentNumberOfWaves++;
        if (minionWaveMap is null)
            return true;
        MinionWave = minionWaveMap.Make(Transform.Position).Get<MinionWaveProxy>()!;
        MinionWave.Object.Tag = Tags.CONTROLPOINT;
        (MinionWave.team, MinionWave.lane, MinionWave.controlPointDistanceSquared) = (gameTeam, lane, controlPointDistanceSquared);
        if (minionWaveMapsRoot != null)
            MinionWave.Transform.SetParent(minionWaveMapsRoot);
        return true;
    }

    void respawnMinion(Template template)
    {
        var rank = GetMinionWaveRank().GetMinionRank();
        var place = Transform.Position with { Y = depthOfMaking };
        if (gameTeam == GameVars.GameTeam.TeamA)
            GameVars.numberOfMinionsA++;
        else
            GameVars.numberOfMinionsB++;
        var name = gameTeam == GameVars.GameTeam.TeamA ? "minion A" : "minion B";
        var made = NetworkUtils.IsDebug
            ? template.Make(place, Transform.Rotation)
            : Network.Create(template.Name, place, Transform.Rotation, Player.Server, name, gameTeam, rank);

        var minion = made.Get<HeroInfo>()!;
        (minion.myWaveIndex, minion.myMinionCreation) = (currentWaveIndex, this);
        made.Name = $"{minion.typeCategory} {gameTeam}";
        if (NetworkUtils.IsDebug)
            minion.setUp(name, gameTeam, 0, Vector3.Zero, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank);
        minion.UpdateMinionRank(rank);
        if (CallbackOnDeath is not null)
            minion.OnDeath += CallbackOnDeath;
        MinionWave.OrNull()?.AddMinionToWave(minion);
        waveCounters[currentWaveIndex]++;
        minion.Run(jumpMinionFromHole(minion));
    }

    /// <summary>Out of the ground, over the edge and down, then off along the lane.</summary>
    IEnumerator<Wait> jumpMinionFromHole(HeroInfo minion)
    {
        yield return Wait.Next;
        var body = minion.meshTransform;
        minion.SetRenderHealthBar(false);
        NavigationUtils.DisableNavigation(minion.Vkf.Agent!);
        body.Jump(Transform.Position with { Y = depth });
        while (body.Position.Y < jumpHeight)
        {
            yield return Wait.EndOfStep;
            body.Position += new Vector3(0, jumpSpeed, 0);
        }
        while (body.Position.Y > 0)
        {
            yield return Wait.EndOfStep;
            body.Position += new Vector3(0, dropSpeed, 0);
        }
        NavigationUtils.EnableNavigation(minion.Vkf.Agent!);
        minion.SetRenderHealthBar(true);
        minion.staticTargets = [.. staticTargets];
    }
}
