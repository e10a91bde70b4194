using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A short animation of one picture of the interface. It goes on with each drawn frame.</summary>
public abstract class ImageEffect : ElementComponent
{
    // ---- set with the picture; without a target it is the image that the effect lies on
    public Image? Target;
    public bool _startAwake;

    public event Action<ImageEffect>? OnDestroyed;

    /// <summary>Nobody who is being taught something is distracted.</summary>
    public void Execute()
    {
        if (!GameVars.TUTORIAL)
            Run(ExecuteRoutine());
    }

    protected abstract IEnumerator<Wait> ExecuteRoutine();

    protected override void Created()
    {
        Target ??= Object as Image;
        if (_startAwake)
            Run(ExecuteRoutine());
    }

    protected override void Destroyed() => OnDestroyed?.Invoke(this);
}
