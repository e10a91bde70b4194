/*
 * Paints pictures and icons into an area. Sprite drops what can't be seen and passes the rest on:
 * a picture becomes a textured polygon with a faded rim, an icon its own mesh, once or in tiles.
 * Both are collected between Start and Finish in lists that the whole painter shares, so a second
 * shape mustn't begin before Finish.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

public sealed partial class Painter
{
    public override void Sprite(Area area, Sprite sprite, Colour tint, Area part, float corner = 0, float blur = 0)
    {
        // Both sizes are divided by later: the area's for places in a picture, the part's for an
        // icon's tile.
        if (area.Width <= 0 || area.Height <= 0 || part.Width == 0 || part.Height == 0 || Alpha * tint.A <= 0)
            return;
        if (sprite is Picture picture)
            Picture(area, picture, tint, part, corner, blur);
        else if (sprite is Icon icon)
            Icons(area, icon, tint, part);
    }

    static readonly Surface coming = new() { Fill = Colour.White.With(0.16f), FillBelow = Colour.White.With(0.07f), Corner = 1000 };

    void Picture(Area area, Picture picture, Colour tint, Area part, float corner, float blur)
    {
        var texture = textures.Of(picture);
        if (texture == 0)
        {
            // Whoever will be seen there is still being pictured.
            if (picture is Portrait)
                Surface(new(area.X + area.Width * 0.22f, area.Y + area.Height * 0.12f, area.Width * 0.56f, area.Height * 0.7f), coming, tint);
            return;
        }
        Start();
        // Grey isn't mixed in here as Shown does it: the texture's colours are known only to the
        // shader.
        var shown = tint.With(tint.A * Alpha).Packed;
        corner = Math.Min(corner, Math.Min(area.Width, area.Height) / 2);
        // Half a pixel in the element's units; Start has to set zoom first.
        var half = 0.5f / zoom;
        // Soft edges, and round corners as polygons: the ink is busy with the texture.
        var steps = corner > 0 ? Math.Clamp((int)MathF.Sqrt(corner * zoom * 3), 3, 16) : 0;
        for (var side = 0; side < 4; side++)
        {
            var sign = new Vector2(side is 0 or 1 ? 1 : -1, side is 0 or 3 ? 1 : -1);
            var middle = area.Centre + sign * (area.Size / 2 - new Vector2(corner));
            // A corner of 12 at zoom 1 gives sqrt(36) = 6 steps, so seven directions 15 degrees
            // apart.
            for (var step = 0; step <= steps; step++)
            {
                var (sin, cos) = MathF.SinCos((side * 90 + (steps == 0 ? 45 : 90f * step / steps)) * MathF.PI / 180);
                var way = steps == 0 ? sign : new Vector2(sin, cos);
                Add(middle + way * (corner - half), shown);
                // Without its alpha byte the outer point is clear, so the rim fades across one
                // pixel.
                Add(middle + way * (corner + half), shown & 0xFFFFFF);
            }
        }
        for (var i = 0; i < corners.Count; i += 2)
        {
            var next = (i + 2) % corners.Count;
            // Even numbers are inner points, fanned out from 0; the first and last pair would only
            // give flat triangles.
            if (i > 0 && next > 0)
                Triangle(0, i, next);
            Quad(i, i + 1, next + 1, next);
        }
        Finish(Ink.Picture, texture);

        void Add(Vector2 at, uint colour)
        {
            // The element's Y grows upwards, the texture's rows downwards.
            var place = part.Min + (at - area.Min) / area.Size * part.Size;
            Corner(at, colour, place with { Y = 1 - place.Y }, new(Grey, blur * 7));
        }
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
        // With a part from 0.5 and 2 wide, an area of 100 gets tiles of 50 at -25, 25 and 75; the
        // cut trims both ends.
        for (var x = MathF.Floor(part.X); x < part.X + part.Width; x++)
            for (var y = MathF.Floor(part.Y); y < part.Y + part.Height; y++)
                Icon(new(area.X + (x - part.X) * size.X, area.Y + (y - part.Y) * size.Y, size.X, size.Y), icon, tint);
        Release(cut);
    }

    void Icon(Area area, Icon icon, Colour tint)
    {
        Start();
        var scale = area.Size / Engine.Icon.Side;
        var mesh = icon.For(scale.X * zoom);
        var half = 0.5f / zoom;
        foreach (var corner in mesh.Corners)
            Corner(area.Min + corner.At * scale + corner.Edge * half, Shown(corner.Colour * tint));
        triangles.AddRange(mesh.Triangles);
        Finish();
    }
}
