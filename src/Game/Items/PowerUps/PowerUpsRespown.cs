using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A place where power-up boxes appear, one after the other. A clock on the ground tells when the next one comes.</summary>
public sealed class PowerUpsRespown : NetworkBehaviour
{
    bool created, firstTime = true;
    double comesAt;
    float pause = 1;

    // ---- set by the arena
    public Template powerup = null!;
    public GroundMark? clock;
    public float startTime = 15, cooldown = 30;

    /// <summary>The box that stands here now.</summary>
    public PowerupBox? Current { get; private set; }

    float Left => MathF.Max(0, (float)(comesAt - Clock.Now));

    protected override void Started()
    {
        base.Started();
        if (NetworkUtils.IsClient)
            Call(nameof(GetState), To.Server);
    }

    protected override void Step()
    {
        if (NetworkUtils.IsServerOrDebug && !GameVars.GameBlocked && !created && Current == null)
            Run(Spawn());
    }

    protected override void Frame()
    {
        if (clock != null)
            (clock.IsOn, clock.Progress) = (Left > 0, 1 - Left / pause);
    }

    IEnumerator<Wait> Spawn()
    {
        created = true;
        var seconds = firstTime ? startTime : cooldown;
        Await(seconds, seconds);
        if (NetworkUtils.IsServer)
            Call(nameof(Await), To.Others, seconds, seconds);
        yield return Wait.Seconds(seconds);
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

    [Remote(From.Server)]
    public void Await(float seconds, float left) => (pause, comesAt) = (seconds, Clock.Now + left);

    [Remote(From.Anyone)]
    public void GetState(Caller caller)
    {
        if (Left > 0)
            Call(nameof(Await), caller.Player, pause, Left);
    }
}
