using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something that moves a little each time, and says when it has arrived.</summary>
public interface IAnimation
{
    void Play(Action finished);
}

/// <summary>Plays an animation on with each picture, until it has arrived.</summary>
public sealed class AnimationUpdate : Component
{
    bool _shouldUpdate = true;

    public IAnimation? Animation { get; set; }

    protected override void Frame()
    {
        if (_shouldUpdate)
            Animation?.Play(() => (_shouldUpdate, Animation) = (false, null));
    }
}
