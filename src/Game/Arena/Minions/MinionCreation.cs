using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sends one team's waves down one lane, and counts those that live.</summary>
public sealed class MinionCreation : NetworkBehaviour
{
    const float minionSpawnDelay = 0.3f, jumpHeight = 2, jumpSpeed = 1, dropSpeed = -0.6f;
    const float pauseBetween = 0.7f, depth = -5, depthOfMaking = -15;

    /// <summary>The living minions of each wave that may be in the arena.</summary>
    int[] waveCounters = [];
    float delayStart;
    bool creationEnabled;
    Action<ObjectActor>? CallbackOnDeath;
    Routine? sending;

    // ---- set by the arena
    public Template[] minionTemplates = [];
    public TowerV2? opponent;
    public GameVars.GameTeam gameTeam;
    public Lane lane;
    public List<ObjectActor> staticTargets = [];
    public Template? minionWaveMap;
    public Transform? minionWaveMapsRoot;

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
        if (NetworkUtils.IsServerOrDebug && !GameVars.TUTORIAL)
            Run(Waves());
    }

    public void EnableMinions()
    {
        delayStart = 0;
        creationEnabled = true;
        GameVars.playersReadyToPlay = true;
        sending?.Stop();
        sending = Run(Waves());
    }

    public void DisableMinions() => creationEnabled = false;

    /// <summary>For the minions made from now on.</summary>
    public void RegisterOnDeath(Action<ObjectActor> handler) => CallbackOnDeath = handler;
    public void UnregisterOnDeath() => CallbackOnDeath = null;

    public void minionKilled(int waveIndex) => waveCounters[waveIndex]--;

    IEnumerator<Wait> Waves()
    {
        yield return Wait.Until(() => GameVars.playersReadyToPlay);
        yield return Wait.Seconds(delayStart);
        while (!GameVars.GameBlocked && (creationEnabled || !GameVars.TUTORIAL))
        {
            // A room hears what its match has only when the arena stands. A lesson that sends them needs them.
            if ((GameVars.wMinions || creationEnabled) && FreeSlot is >= 0 and var slot)
                yield return Run(Wave(slot));
            yield return Wait.Seconds(GameVars.MINIONRESPAWNTIME);
        }
    }

    /// <summary>Sends a wave out of turn, if there is room for it.</summary>
    public void SendWave()
    {
        if (FreeSlot is >= 0 and var slot)
            Run(Wave(slot));
    }

    /// <summary>Below 0 while as many waves as allowed are still in the arena.</summary>
    int FreeSlot => Array.IndexOf(waveCounters, 0);

    /// <summary>Fighters first, then throwers; a general at the end once the tower against it has fallen.</summary>
    IEnumerator<Wait> Wave(int slot)
    {
        var wave = MinionWave = MakeProxy();
        var firstHalf = (GameVars.MINIONWAVECOUNT + 1) / 2;
        for (var index = 0; index < GameVars.MINIONWAVECOUNT; index++)
        {
            var isLast = index == GameVars.MINIONWAVECOUNT - 1;
            var minion = respawnMinion(minionTemplates[index < firstHalf ? 0 : isLast && opponent is { dead: true } ? 2 : 1], slot);
            wave.OrNull()?.AddMinionToWave(minion);
            yield return Wait.Seconds(minionSpawnDelay + pauseBetween);
        }
        if (wave != null)
            (wave.staticTargets, wave.waveCreated) = ([.. staticTargets], true);
    }

    MinionWaveProxy? MakeProxy()
    {
        if (minionWaveMap is null)
            return null;
        var wave = minionWaveMap.Make(Transform.Position).Get<MinionWaveProxy>()!;
        wave.Object.Tag = Tags.CONTROLPOINT;
        wave.team = gameTeam;
        wave.lane = lane;
        if (minionWaveMapsRoot != null)
            wave.Transform.SetParent(minionWaveMapsRoot);
        return wave;
    }

    HeroInfo respawnMinion(Template template, int slot)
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
        (minion.myWaveIndex, minion.myMinionCreation) = (slot, this);
        made.Name = $"{minion.typeCategory} {gameTeam}";
        if (NetworkUtils.IsDebug)
            minion.setUp(name, gameTeam, 0, Vector3.Zero, isBot: false, 0, GameVars.LobbyAbility.rangedHealth, rank);
        minion.UpdateMinionRank(rank);
        if (CallbackOnDeath is not null)
            minion.OnDeath += CallbackOnDeath;
        waveCounters[slot]++;
        minion.Run(jumpMinionFromHole(minion));
        return minion;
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
