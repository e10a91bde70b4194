using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells its listeners for some seconds by how much something is changed, and takes itself away.</summary>
public sealed class Powerup : Component
{
    const float faster = 1.5f;

    double tempTime;

    public event Action<float>? powerupDelegate;

    // ---- set by whoever makes it
    public PowerupBox.PowerupType type;
    public float powerupTime = 5;

    protected override void Started()
    {
        base.Started();
        tempTime = Clock.Now;
        Run(Tell());
    }

    IEnumerator<Wait> Tell()
    {
        if (type is not (PowerupBox.PowerupType.speedIncrease or PowerupBox.PowerupType.healtRegeneration))
            yield break;
        var isSpeed = type == PowerupBox.PowerupType.speedIncrease;
        yield return Wait.EndOfStep;
        while (Clock.Now - tempTime <= powerupTime)
        {
            powerupDelegate?.Invoke(isSpeed ? faster : 1);
            yield return Wait.EndOfStep;
        }
        if (isSpeed)
            powerupDelegate?.Invoke(1);
        Object.Destroy(this);
    }
}
