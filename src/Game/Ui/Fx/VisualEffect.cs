using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A named effect that plays out and says so.</summary>
public class VisualEffect : Component
{
    public string key = "";
    public float lifetime = 3;
    public Action<VisualEffect>? OnFinished;

    protected override void Started() => After(lifetime, () =>
    {
        OnFinished?.Invoke(this);
        Object.Destroy();
    });
}
