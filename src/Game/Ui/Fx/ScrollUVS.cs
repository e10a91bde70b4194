using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets each pattern of a surface run on at its own pace: on a brook, what shines overtakes the water.</summary>
public sealed class ScrollUVS : Component
{
    public const string Bands = "bands", Shine = "shine";

    Vector2[] uvOffsets = [];
    Figure renderer = null!;

    // ---- set with the thing: units a second for each pattern
    public Vector2[] uvAnimationRates = [];
    public string[] textureNames = [];

    protected override void Created() => renderer = Get<Figure>()!;

    protected override void Started()
    {
        if (uvAnimationRates.Length == textureNames.Length)
            uvOffsets = new Vector2[textureNames.Length];
        else
            Log.Error("Broj animacija i tekstura nije isti");
    }

    protected override void Frame()
    {
        for (var i = 0; i < uvOffsets.Length; i++)
        {
            uvOffsets[i] += uvAnimationRates[i] * Clock.Delta;
            if (!renderer.IsOn)
                continue;
            if (textureNames[i] == Bands)
                renderer.Bands = uvOffsets[i];
            else if (textureNames[i] == Shine)
                renderer.Shine = uvOffsets[i];
        }
    }
}
