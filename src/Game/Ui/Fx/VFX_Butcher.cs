namespace Ruckus.Game;

/// <summary>The butcher gathers strength for his leap from the ground he stands on.</summary>
public sealed class VFX_Butcher : VFX
{
    const int leap = 2;

    public override void showVFX(int index)
    {
        if (index == leap && EffectAt(leap) is { } effect)
            effect.Transform.Position = Transform.Position;
        base.showVFX(index);
    }
}
