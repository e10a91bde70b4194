using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Mere decoration: it is only there where the picture is at least this good.</summary>
public sealed class AmbientLevel : Component
{
    /// <summary>As in <see cref="DisplaySettingsHelper.SetGraphicsDetails"/>.</summary>
    public int Level { get; init; }
}
