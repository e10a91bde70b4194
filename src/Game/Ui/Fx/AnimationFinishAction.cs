using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The same as <see cref="AnimationEvents"/> for who waits for things to be laid out.</summary>
public sealed class AnimationFinishAction : Component, IHearClips
{
    public Action? animationFinished;

    public void OnClipEvent(string name, int value) => animationFinished?.Invoke();
}
