using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A mark over something that has to be done. It always faces the player.</summary>
public sealed class QuestTarget : Component
{
    /// <summary>The quest that it belongs to.</summary>
    public string TAG { get; set; } = "";

    protected override void Frame()
    {
        if (Camera.Main is { } camera)
            Transform.Rotation = camera.Transform.Rotation;
    }
}
