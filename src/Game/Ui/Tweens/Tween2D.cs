using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Takes an element from one value to another in game time, along a curve, and tells when it is there.
/// Hidden meanwhile, it goes on: shown again too late, it is at its end at once.
/// </summary>
public abstract class Tween2D : ElementComponent
{
    Action? callback;
    double started;

    // ---- set with the element
    public bool playOnStart;
    public float time;
    public Func<float, float> curve = share => Motion.Eased(share, Ease.InOut);

    public new bool IsRunning { get; private set; }

    /// <summary>What was to be called after an earlier run is forgotten.</summary>
    public void Play(Action? finished = null) => (started, IsRunning, callback) = (Clock.Now, true, finished);

    /// <summary>The element stays where it is.</summary>
    public void Stop() => (IsRunning, callback) = (false, null);

    /// <summary>Back to the begin, whether it runs or not.</summary>
    public void Reset() => Put(0);

    protected abstract void Put(float share);

    protected override void Enabled()
    {
        base.Enabled();
        if (playOnStart)
            Play();
    }

    protected override void Frame()
    {
        if (!IsRunning)
            return;
        var share = time > 0 ? (float)((Clock.Now - started) / time) : float.PositiveInfinity;
        if (share <= 1)
        {
            Put(Math.Clamp(curve(share), 0, 1));
            return;
        }
        Put(1);
        IsRunning = false;
        callback?.Invoke();
    }
}
