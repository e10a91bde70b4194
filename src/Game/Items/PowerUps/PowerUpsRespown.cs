using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place where power-up boxes appear, one after the other.</summary>
public sealed class PowerUpsRespown : Component
{
    bool created, firstTime = true;

    // ---- set by the arena
    public Template powerup = null!;
    public float startTime = 15, cooldown = 30;

    /// <summary>The box that stands here now.</summary>
    public PowerupBox? Current { get; private set; }

    protected override void Step()
    {
        if (NetworkUtils.IsServerOrDebug && !GameVars.GameBlocked && !created && Current == null)
            Run(Spawn());
    }

    IEnumerator<Wait> Spawn()
    {
        created = true;
        yield return Wait.Seconds(firstTime ? startTime : cooldown);
        (firstTime, created) = (false, GameVars.GameBlocked); // when the match is over, nothing more comes
        if (created)
            yield break;
        Current = Utils.NetworkCreate(powerup, Transform.Position, Quaternion.Identity)!.Get<PowerupBox>()!;
        Current.setForever(true);
        Current.OnUsed += PowerupBoxUsed;
    }

    void PowerupBoxUsed()
    {
        Current?.OnUsed -= PowerupBoxUsed;
        Current = null;
    }
}
