using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Changes its picture a little in each frame, until the picture is gone.</summary>
public abstract class AnimatedImageEffect : ImageEffect
{
    // ---- set with the picture: seconds until it goes, and the change in each frame (or second, for what moves)
    public float _duration = 1, _speed;

    protected sealed override IEnumerator<Wait> ExecuteRoutine()
    {
        if (Target != null)
            yield return Run(Animate(Target!));
    }

    protected abstract IEnumerator<Wait> Animate(Image image);
}
