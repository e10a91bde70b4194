using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A medal with a thing of the town on it. Its metal tells how far the player has come, the ring around it how far the next star is.</summary>
public sealed class Medal : Element
{
    public enum Metal { None, Bronze, Silver, Gold }

    const float wide = 128, ring = 9;

    static readonly Colour hollow = 0x1C1930;
    static readonly (Colour Light, Colour Deep, Colour Edge)[] metals =
    [
        (0x6A6298, 0x433C6C, 0x7E76B0), (0xF0A878, 0xA85A34, 0xFFD2B0), (0xDCE6F8, 0x8494B8, 0xFFFFFF), (0xFFDC6A, 0xD88A20, 0xFFF4C0),
    ];

    readonly float share;
    readonly Metal metal;

    /// <param name="share">Of the way to the next star.</param>
    public Medal(string picture, float share, Metal metal)
    {
        (this.share, this.metal, Size, PassesPointer) = (Math.Clamp(share, 0, 1), metal, new(wide), true);
        Children = [new Image(Pictures.Find(picture)) { Position = new(0, 9), Size = new(120) }];
    }

    protected override void Paint(Brush brush)
    {
        var (middle, (light, deep, edge)) = (Area.Centre, metals[(int)metal]);
        Disc(wide / 2, new() { Fill = hollow, Shadow = 12, ShadowDrop = 4 });
        if (share > 0)
            brush.Arc(middle, (wide - ring) / 2, ring - 3, 0, share * 359.9f, share >= 1 ? Tones.Ready : Tones.Progress);
        Disc(wide / 2 - ring - 1, new() { Fill = light, FillBelow = deep, Edge = edge, EdgeWidth = 3 });
        Disc(wide / 2 - ring - 12, new() { Fill = deep.Mix(light, 0.35f), FillBelow = light });
        base.Paint(brush);

        void Disc(float radius, Surface face) =>
            brush.Surface(new(middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius), face with { Corner = radius }, Tint);
    }
}
