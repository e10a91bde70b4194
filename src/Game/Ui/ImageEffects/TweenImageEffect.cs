using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Moves or sizes its picture. It may leave the picture to whoever made it.</summary>
public abstract class TweenImageEffect : AnimatedImageEffect
{
    // ---- set with the picture
    public bool _dontDestroy;

    protected void EndLater(Image image)
    {
        if (!_dontDestroy)
            image.Destroy(_duration);
    }
}
