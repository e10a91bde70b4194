using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The edges of the screen light up when the own hero is hurt: the more the harder the blow, and most where it came from.
/// </summary>
public sealed class HitEdge : Element
{
    /// <summary>What plain hits flash with; abilities have names of their own.</summary>
    public const string Hit = "hit";

    const float seconds = 0.45f, broad = 110, flat = 66, elsewhere = 0.3f;

    static readonly Colour red = 0xE8352C;
    static readonly Surface
        top = new() { Fill = red.With(0.52f), FillBelow = red.With(0), Corner = 0 },
        bottom = new() { Fill = red.With(0), FillBelow = red.With(0.52f), Corner = 0 },
        left = top with { IsSideways = true }, right = bottom with { IsSideways = true };

    float share = 1, lost;
    Vector2 from;
    Movement? fade;

    public HitEdge() => (Dock, PassesPointer, Alpha) = (Dock.Fill, true, 0);

    public void Feel(float health, float maximum)
    {
        var now = maximum > 0 ? health / maximum : 0;
        lost += MathF.Max(0, share - now);
        share = now;
    }

    /// <summary>A blow from far away comes from as clear a side as one from near by.</summary>
    public void Turn(object? sender, DamageRecievedEventArgs blow)
    {
        if (blow.Attacker is not { } attacker || attacker == null || Camera.Main is not { } camera)
            return;
        var way = camera.ToScreen(attacker.meshTransform.Position) - camera.ToScreen(blow.Reciever.meshTransform.Position);
        from = way.Length() > 1 ? Vector2.Normalize(way) : default;
    }

    public void Flash()
    {
        // A scratch shows faintly, a tenth of the health in full; low health makes each blow count double.
        var strength = Math.Clamp((0.15f + lost * 6) * (share < 0.3f ? 2 : 1), 0, 0.9f);
        lost = 0;
        if (strength <= Alpha)
            return;
        fade?.Stop();
        fade = this.Animate(seconds, t => Alpha = strength * (1 - t), Ease.Linear);
    }

    protected override void Paint(Brush brush)
    {
        var area = Area;
        brush.Surface(new(area.X, area.Y + area.Height - flat, area.Width, flat), top, Towards(from.Y));
        brush.Surface(new(area.X, area.Y, area.Width, flat), bottom, Towards(-from.Y));
        brush.Surface(new(area.X, area.Y, broad, area.Height), left, Towards(-from.X));
        brush.Surface(new(area.X + area.Width - broad, area.Y, broad, area.Height), right, Towards(from.X));

        static Colour Towards(float share) => Colour.White.With(MathF.Max(elsewhere, share));
    }
}
