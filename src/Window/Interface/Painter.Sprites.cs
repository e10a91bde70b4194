using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

public sealed partial class Painter
{
    public override void Sprite(Area area, Sprite sprite, Colour tint, Area part, float corner = 0)
    {
        if (area.Width <= 0 || area.Height <= 0 || part.Width == 0 || part.Height == 0 || Alpha * tint.A <= 0)
            return;
        if (sprite is Picture picture)
            Picture(area, picture, tint, part, corner);
        else if (sprite is Icon icon)
            Icons(area, icon, tint, part);
    }

    void Picture(Area area, Picture picture, Colour tint, Area part, float corner)
    {
        var texture = textures.Of(picture);
        if (texture == 0)
            return;
        Start();
        corner = Math.Min(corner, Math.Min(area.Width, area.Height) / 2);
        Round(area, corner, true, true);
        Fill(outline, _ => tint);

        var room = batches.Take(corners.Count, out var first);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < corners.Count; i++)
        {
            var (at, colour) = corners[i];
            var share = (at - area.Min) / area.Size;
            var place = part.Min + share * part.Size;
            room[i] = new(Seen(at, ref min, ref max), place with { Y = 1 - place.Y }, new(Grey, 0), colour.With(colour.A * Alpha).Packed);
        }
        Send(Ink.Picture, texture, room, first, min, max);
    }

    /// <summary>A sign as often as the part asks for, cut at the edges when it doesn't come out even.</summary>
    void Icons(Area area, Icon icon, Colour tint, Area part)
    {
        var size = area.Size / part.Size;
        if (part == Area.Whole)
        {
            Icon(area, icon, tint);
            return;
        }
        var cut = Cut([area.Min, new(area.X, area.Max.Y), area.Max, new(area.Max.X, area.Y)]);
        for (var x = MathF.Floor(part.X); x < part.X + part.Width; x++)
            for (var y = MathF.Floor(part.Y); y < part.Y + part.Height; y++)
                Icon(new(area.X + (x - part.X) * size.X, area.Y + (y - part.Y) * size.Y, size.X, size.Y), icon, tint);
        Release(cut);
    }

    void Icon(Area area, Icon icon, Colour tint)
    {
        Start();
        var scale = area.Size / Engine.Icon.Side;
        foreach (var corner in icon.Corners)
            Corner(area.Min + corner.At * scale + corner.Edge * half, corner.Colour * tint);
        foreach (var index in icon.Triangles)
            triangles.Add((ushort)index);
        Finish();
    }
}
