using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Tells a plant that its figure's movement has come to its end.</summary>
public sealed class PlantAnimationController : Component, IHearClips
{
    public Action? OnAnimationFinished;

    public void OnClipEvent(string name, int value)
    {
        if (name == "AnimationFinished")
            OnAnimationFinished?.Invoke();
    }
}
