using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Stands for a wave as a whole, in the middle of its living minions, and goes with the last of them.</summary>
public sealed class MinionWaveProxy : ActorProxy
{
    List<HeroInfo> minions = [];

    public int minionCount { get; private set; }
    public bool waveCreated;
    public List<ObjectActor> staticTargets = [];

    public void AddMinionToWave(HeroInfo minion) => minions.Add(minion);
    public List<HeroInfo> GetMinions() => minions;

    protected override void Started()
    {
        base.Started();
        ArenaMap.AddMinionWave(this);
    }

    protected override void Destroyed() => ArenaMap.RemoveMinionWave(this);

    protected override void Step()
    {
        if (GameVars.GameBlocked || !waveCreated)
            return;
        if (minions.Exists(IsGone))
            minions = minions.FindAll(minion => !IsGone(minion));
        minionCount = minions.Count;
        if (minionCount == 0)
        {
            ArenaMap.RemoveMinionWave(this);
            Object.Destroy();
            return;
        }
        var sum = Vector3.Zero;
        foreach (var minion in minions)
            sum += minion.meshTransform.Position;
        Transform.Position = sum / minionCount;
    }

    static bool IsGone(HeroInfo minion) => minion == null || minion.dead;
}
