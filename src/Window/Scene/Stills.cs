/*
 * Merges still figures into shared meshes in world space, one block for each square of ground and
 * shadow setting. Refresh must run before Draw; it rebuilds the blocks when the count of still
 * figures or the first of them changes. Draw skips blocks out of sight and picks the fine or
 * coarse meshes, relying on the caller for a shader with identity joints and model.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>All that never moves, merged into a few meshes for each part of the ground, with a coarser one for afar.</summary>
sealed class Stills
{
    const float part = 24, coarseFrom = 52;

    sealed record Block(Vector3 Middle, float Radius, List<Mesh> Near, List<Mesh> Far, bool CastsShadow);

    readonly List<Block> blocks = [];
    /// <summary>
    /// No count is ever -1, so the first Refresh always gets past the comparison.
    /// </summary>
    int known = -1;
    Figure? first;

    /// <summary>Builds anew when other things stand there than before.</summary>
    public void Refresh()
    {
        var count = 0;
        Figure? one = null;
        foreach (var figure in Figure.Shown)
            if (figure.IsStill)
            {
                count++;
                one ??= figure;
            }
        if (count == known && ReferenceEquals(one, first))
            return;
        (known, first) = (count, one);
        // The blocks hold the only references to these meshes, so they are released before the
        // list is emptied.
        foreach (var mesh in blocks.SelectMany(block => block.Near.Concat(block.Far)))
            mesh.Release();
        blocks.Clear();
        // Shadow casting is part of the key because Draw takes or skips a block as a whole.
        foreach (var group in Figure.Shown.Where(figure => figure.IsStill).GroupBy(figure => (PartOf(figure.Transform.Position), figure.CastsShadow)))
            blocks.Add(Merge([.. group], group.Key.CastsShadow));
    }

    public void Draw(Frustum frustum, Vector3 eye, bool forShadows)
    {
        foreach (var block in blocks)
        {
            if (forShadows && !block.CastsShadow || !frustum.Sees(block.Middle, block.Radius))
                continue;
            foreach (var mesh in forShadows || Vector3.Distance(block.Middle, eye) > coarseFrom ? block.Far : block.Near)
                mesh.Draw();
        }
    }

    /// <summary>
    /// Floor rather than a plain cast, which would put -1 and 1 into the same square around zero;
    /// here they fall into -1 and 0.
    /// </summary>
    static (int, int) PartOf(Vector3 place) => ((int)MathF.Floor(place.X / part), (int)MathF.Floor(place.Z / part));

    static Block Merge(Figure[] figures, bool castsShadow)
    {
        // The ball around the box is measured on the coarsest shapes, which have fewer points to
        // walk through.
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var figure in figures)
            foreach (var point in figure.Shape.Coarser.LastOrDefault().Shape?.Points ?? figure.Shape.Points)
            {
                var at = figure.Transform.ToWorld(point);
                (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            }
        return new((low + high) / 2, Vector3.Distance(low, high) / 2, Meshes(figures, coarse: false), Meshes(figures, coarse: true), castsShadow);
    }

    static List<Mesh> Meshes(Figure[] figures, bool coarse)
    {
        List<Mesh> meshes = [];
        List<Mesh.Point> points = [];
        List<ushort> corners = [];
        foreach (var figure in figures)
        {
            var shape = coarse && figure.Shape.Coarser.Length > 0 ? figure.Shape.Coarser[^1].Shape : figure.Shape;
            // Starts another mesh before the 16-bit corner numbers run out: 60000 points and 6000
            // more don't fit together.
            if (points.Count + shape.Points.Length > Mesh.MostPoints)
                Finish();
            var (from, world) = (points.Count, figure.Transform.World);
            for (var i = 0; i < shape.Points.Length; i++)
                points.Add(Mesh.PointOf(shape, i, Vector3.Transform(shape.Points[i], world), Vector3.Normalize(Vector3.TransformNormal(shape.Normals[i], world)), 0));
            // Corners count from the shape's own start, so they move by the points already there:
            // corner 2 after 100 points becomes 102.
            foreach (var corner in shape.Corners)
                corners.Add((ushort)(corner + from));
        }
        Finish();
        return meshes;

        void Finish()
        {
            // Figures without corners leave nothing to upload, so no empty mesh is made.
            if (corners.Count > 0)
                meshes.Add(new([.. points], [.. corners]));
            points.Clear();
            corners.Clear();
        }
    }
}
