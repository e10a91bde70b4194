/*
 * Two droppers for tests, each a coroutine started by a key or by a call. FakePowerUps scatters
 * boxes around itself, and each StartRain adds a rain of its own beside those still running.
 * FakePianoDrop lets one drop run at a time, guarded by pianoActivated from the start of DropPiano
 * until AnimationDone.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Rains power-ups at the press of 2.</summary>
public sealed class FakePowerUps : Component
{
    const float apart = 0.1f;

    /// <summary>Where they are made. Boxes that fall by themselves lie on the ground already.</summary>
    public float height = 20;

    public int numberOfPowerUp = 15;
    public float radius = 20;
    public Template? powerUp;

    protected override void Frame()
    {
        if (GameVars.DEBUG && Input.WentDown(Key.D2))
            StartRain();
    }

    public void StartRain() => Run(Rain());

    IEnumerator<Wait> Rain()
    {
        // The number is read once at the start. Fifteen boxes at 0.1 seconds apart take about 1.5
        // seconds.
        for (var left = numberOfPowerUp; left > 0 && powerUp is not null; left--)
        {
            yield return Wait.Seconds(apart);
            // Where no ground is found the box falls above this object instead, so none is left
            // out. Of the place only X and Z count, as Y is replaced by height.
            var place = testMinions.RandomPoint(Transform.Position, radius) is { found: true, point: var found } ? found : Transform.Position;
            powerUp.Make(place with { Y = height }, Turn.Heading(Chance.Range(0, 360))).SetActive(true);
        }
    }
}

/// <summary>Drops the piano at the press of 1, alone or for administrators. One at a time.</summary>
public sealed class FakePianoDrop : Component
{
    const float before = 2, after = 2;

    public Template piano = null!;

    SceneObject? dropped;

    /// <summary>A drop is under way.</summary>
    public bool pianoActivated { get; private set; }

    protected override void Frame()
    {
        if ((GameVars.DEBUG || GameVars.role.Contains("admin", StringComparison.OrdinalIgnoreCase)) && Input.IsDown(Key.D1))
            EnabelPianoDrop();
    }

    public void EnabelPianoDrop()
    {
        if (!pianoActivated)
            Run(DropPiano());
    }

    IEnumerator<Wait> DropPiano()
    {
        // Set before the first wait, since the key is read as held and would otherwise ask for
        // another piano in the frames that follow.
        pianoActivated = true;
        yield return Wait.Seconds(before);
        dropped = piano.Make(Transform.Position);
        dropped.SetActive(true);
        dropped.Get<ParadeWeapon>()?.SetOff(Transform.Position);
        // Waits only while the piano has an effect that is still inactive. It goes on when the
        // effect starts, and also when the piano is gone or has no such part, so the drop can't
        // hang on those.
        yield return Wait.Until(() => dropped == null || dropped.Get<DroppedTwitchPlayWeapon>() is not { effect.IsActive: false });
        yield return Wait.Seconds(after);
        AnimationDone();
    }

    public void AnimationDone()
    {
        // The piano may have been destroyed by something else in the meantime.
        dropped.OrNull()?.Destroy();
        pianoActivated = false;
    }
}
