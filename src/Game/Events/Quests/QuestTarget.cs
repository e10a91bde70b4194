using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A mark over something that has to be done. It always faces the player.</summary>
public sealed class QuestTarget : Component
{
    /// <summary>The quest that it belongs to.</summary>
    public string TAG { get; set; } = "";

    /// <summary>Who bears it; null for a thing.</summary>
    public ObjectActor? Bearer { get; init; }

    /// <summary>Over ruins and empty camps there is nothing to do; over who comes back it comes back too.</summary>
    bool IsWanted => Bearer is not ({ dead: true } or HeroInfo { ghost: true });

    protected override void Frame()
    {
        foreach (var sign in Transform.Children)
            sign.Object.IsActive = IsWanted;
        if (Camera.Main is { } camera)
            Transform.Rotation = camera.Transform.Rotation;
    }
}
