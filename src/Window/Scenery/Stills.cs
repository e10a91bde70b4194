using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>All that never moves, merged into one mesh for each cell of the ground, and a coarser one for afar.</summary>
sealed class Stills
{
    const float cell = 20;

    sealed class Block(Figure[] figures, int mark)
    {
        List<ShapeMesh>? near, far;

        public readonly int Mark = mark;
        public readonly bool CastsShadow = figures[0].CastsShadow;
        public readonly int Layer = figures[0].Object.Layer;
        public Vector3 Middle, Low = new(float.MaxValue), High = new(float.MinValue);
        public float Radius;

        public List<ShapeMesh> Near => near ??= Merge(figures, coarse: false);
        public List<ShapeMesh> Far => far ??= Merge(figures, coarse: true);

        public void Measure()
        {
            foreach (var figure in figures)
                foreach (var point in Coarsest(figure.Shape).Points)
                {
                    var at = figure.Transform.ToWorld(point);
                    (Low, High) = (Vector3.Min(Low, at), Vector3.Max(High, at));
                }
            (Middle, Radius) = ((Low + High) / 2, Vector3.Distance(Low, High) / 2);
        }

        public void Release()
        {
            near?.ForEach(mesh => mesh.Release());
            far?.ForEach(mesh => mesh.Release());
        }
    }

    readonly LitShader surface = new(SceneryShaders.StillVertex, SceneryShaders.Solid);
    readonly ShaderProgram dark = new(SceneryShaders.StillShadowVertex, SceneryShaders.Shadow);
    readonly Vector4[] view = new Vector4[4];
    readonly Dictionary<(int, int, bool, int), Block> blocks = [];
    readonly List<(Block Block, float Order)> visible = [];
    int known = -1;

    /// <summary>Triangles drawn since this was last set back.</summary>
    public int Triangles { get; set; }
    public int Calls { get; set; }

    public static bool Takes(Figure figure) => figure.IsStill && figure.Look == Look.Solid;

    /// <summary>Merges anew where other things stand than before.</summary>
    public bool Refresh()
    {
        if (known == Figure.StillChanges)
            return false;
        known = Figure.StillChanges;
        var groups = Figure.Shown.Where(Takes)
            .GroupBy(figure => ((int)MathF.Floor(figure.Transform.Position.X / cell), (int)MathF.Floor(figure.Transform.Position.Z / cell), figure.CastsShadow, figure.Object.Layer))
            .ToDictionary(group => group.Key, group => group.ToArray());
        foreach (var (place, block) in blocks)
            if (!groups.TryGetValue(place, out var figures) || MarkOf(figures) != block.Mark)
            {
                block.Release();
                blocks.Remove(place);
            }
        foreach (var (place, figures) in groups)
            if (!blocks.ContainsKey(place))
            {
                blocks[place] = new(figures, MarkOf(figures));
                blocks[place].Measure();
            }
        return true;
    }

    /// <summary>What is near comes first and the ground last, so that little is painted over.</summary>
    public void Draw(Sight sight, Daylight sky, ShadowMap shadows, int mask, float coarseFrom)
    {
        var lit = surface.For(shadows);
        sight.Light(lit, sky, shadows);
        lit.Set("tint", Vector4.One);
        lit.Set("look", default);
        visible.Clear();
        foreach (var block in blocks.Values)
            if ((mask & 1 << block.Layer) != 0 && sight.Frustum.Sees(block.Middle, block.Radius))
                visible.Add((block, Vector3.Distance(block.Middle, sight.Eye) + (block.CastsShadow ? 0 : 1000)));
        visible.Sort((a, b) => a.Order.CompareTo(b.Order));
        foreach (var (block, order) in visible)
            Draw(order % 1000 > coarseFrom ? block.Far : block.Near);
    }

    public void DrawShadows(ShadowMap shadows)
    {
        Rows.Write(shadows.View, view);
        dark.Use();
        dark.SetAll("view", view);
        dark.Set("line", default);
        var frustum = new Frustum(shadows.View * Matrix4x4.CreateScale(1, 1, 0.5f) * Matrix4x4.CreateTranslation(0, 0, 0.5f));
        foreach (var block in blocks.Values)
            if (block.CastsShadow && frustum.Sees(block.Middle, block.Radius))
                Draw(block.Far);
    }

    void Draw(List<ShapeMesh> meshes)
    {
        foreach (var mesh in meshes)
        {
            mesh.Draw();
            Triangles += mesh.Count / 3;
            Calls++;
        }
    }

    /// <summary>The same figures, in any order, give the same number.</summary>
    static int MarkOf(Figure[] figures)
    {
        var mark = figures.Length;
        foreach (var figure in figures)
            mark += figure.GetHashCode();
        return mark;
    }

    static Shape Coarsest(Shape shape) => shape.Coarser.Length > 0 ? shape.Coarser[^1].Shape : shape;

    static List<ShapeMesh> Merge(Figure[] figures, bool coarse)
    {
        List<ShapeMesh> meshes = [];
        List<ShapeMesh.Point> points = [];
        List<ushort> corners = [];
        foreach (var figure in figures)
        {
            var shape = coarse ? Coarsest(figure.Shape) : figure.Shape;
            if (points.Count + shape.Points.Length > ShapeMesh.MostPoints)
                Finish();
            var (first, world) = (points.Count, figure.Transform.World);
            for (var i = 0; i < shape.Points.Length; i++)
                points.Add(Painted(figure, ShapeMesh.PointOf(shape, i, Vector3.Transform(shape.Points[i], world), Vector3.Normalize(Vector3.TransformNormal(shape.Normals[i], world)), 0)));
            foreach (var corner in shape.Corners)
                corners.Add((ushort)(corner + first));
        }
        Finish();
        return meshes;

        void Finish()
        {
            if (corners.Count > 0)
                meshes.Add(new([.. points], [.. corners]));
            points.Clear();
            corners.Clear();
        }
    }

    /// <summary>Open paints are settled here, once and for all.</summary>
    static ShapeMesh.Point Painted(Figure figure, ShapeMesh.Point point)
    {
        var paint = (point.Colour & 0xFF000000) switch { Paint.Team => figure.TeamColour, Paint.Accent => figure.Accent, _ => 0u };
        return point.Colour >> 24 == 0 ? point : point with { Colour = paint >> 16 & 255 | paint & 0xFF00 | (paint & 255) << 16 };
    }
}
