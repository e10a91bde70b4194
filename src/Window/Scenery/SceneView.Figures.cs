using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>
/// Those who move. The order makes them show through what hides them: walls first, then the hidden ones in their colour,
/// then everybody, and last the one whom the picture is about, who shows through all others as well. Outlines lie over everything.
/// </summary>
public sealed partial class SceneView
{
    void DrawFigures(ShadowMap map, Daylight light)
    {
        MeasureCrowd();
        figures.Begin(sight, light, map);
        DrawSolid(figure => figure.IsWall);
        DrawHidden(map, light, isForemost: false);
        DrawSolid(figure => !figure.IsWall && !figure.IsForemost);
        DrawHidden(map, light, isForemost: true);
        DrawSolid(figure => !figure.IsWall && figure.IsForemost);
        DrawClear(clear, map, light);
    }

    void DrawClear(List<Seen> seen, ShadowMap map, Daylight light)
    {
        if (seen.Count == 0)
            return;
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(map.Texture);
        figures.BeginClear(sight, light, map);
        foreach (var (figure, place, distance) in seen)
            figures.DrawClear(figure, place, distance * nearness);
        Blending.End();
    }

    void DrawSolid(Func<Figure, bool> isMeant)
    {
        foreach (var (figure, place, distance) in solid)
            if (isMeant(figure) && !clearing.Faded.ContainsKey(figure))
                figures.Draw(figure, place, distance * nearness * ShareOf(figure, crowds[crowd]));
    }

    /// <summary>In a crowd nobody counts buttons: all but the foremost are drawn as if they stood further away.</summary>
    void MeasureCrowd()
    {
        const int most = 25000, quiet = 21000;
        while (crowd < crowds.Length - 1 && TrianglesIn(crowds[crowd]) > most)
            crowd++;
        // It must have thinned out clearly, or they would change to and fro.
        while (crowd > 0 && TrianglesIn(crowds[crowd - 1]) < quiet)
            crowd--;
    }

    /// <summary>Heroes keep their faces, and the foremost everything. What is built larger is seen from further away.</summary>
    static float ShareOf(Figure figure, float crowd) =>
        (figure.IsForemost ? 1 : figure.HasFace ? MathF.Min(crowd, 1.5f) : crowd) / MathF.Max(figure.Transform.Scale.X, 0.5f);

    int TrianglesIn(float crowd)
    {
        var triangles = 0;
        foreach (var (figure, _, distance) in solid)
            triangles += FigureBrush.ShapeAt(figure.Shape, distance * nearness * ShareOf(figure, crowd)).Corners.Length / 3;
        return triangles;
    }

    /// <summary>What is behind the things drawn so far shows in one colour.</summary>
    void DrawHidden(ShadowMap map, Daylight light, bool isForemost)
    {
        var isBegun = false;
        foreach (var (figure, place, _) in solid)
        {
            if (figure.Beacon is null || figure.IsForemost != isForemost)
                continue;
            // A post or a kerb hides too little of anybody to make a fuss about.
            if (!isForemost && !clearing.Hides(sight.Eye, place.Translation))
                continue;
            if (!isBegun)
                figures.BeginHidden(sight, light, map);
            isBegun = true;
            figures.DrawHidden(figure, place);
        }
        if (!isBegun)
            return;
        FigureBrush.EndHidden();
        figures.Begin(sight, light, map);
    }

    /// <summary>The foremost one's first: each keeps its own place free of the next.</summary>
    void DrawOutlines(Camera camera, bool isForemost)
    {
        const float bold = 1.4f;
        var width = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) / 100 * (isForemost ? bold : 1);
        foreach (var group in (ReadOnlySpan<List<Seen>>)[solid, clear])
            foreach (var (figure, place, distance) in group)
                if (figure.Outline is not null && figure.IsForemost == isForemost)
                    figures.DrawOutline(sight, figure, place, distance, width * distance);
    }

    /// <summary>Late, so that nothing behind them is lost.</summary>
    void DrawFaded(ShadowMap map, Daylight light)
    {
        if (clearing.Faded.Count == 0)
            return;
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(map.Texture);
        figures.BeginClear(sight, light, map);
        foreach (var (figure, opacity) in clearing.Faded)
            if (figure.IsRunning)
            {
                var distance = Vector3.Distance(figure.Transform.Position, sight.Eye);
                figures.DrawClear(figure, Smooth.PlaceOf(figure.Transform), distance * nearness, opacity);
            }
        Blending.End();
    }
}
