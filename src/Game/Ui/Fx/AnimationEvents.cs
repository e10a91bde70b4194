using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells whoever waits for it that a clip has come to its end. It lies on the clip's own object.</summary>
public sealed class AnimationEvents : Component, IHearClips
{
    public Action? animationFinished;

    public void OnClipEvent(string name, int value)
    {
        if (name == "AnimationFinished")
            animationEvent();
    }

    public void animationEvent() => animationFinished?.Invoke();
}
