using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>All that never moves, merged into one mesh for each cell of the ground, and coarser ones for afar.</summary>
sealed class Stills
{
    const float cell = 20, middling = 16, afar = 26, remote = 38;

    /// <summary>So much may a finer version stand out further than the coarsest.</summary>
    static readonly Vector3 room = new(0.1f);

    /// <summary>Meshes, and which corners of which mesh each figure has.</summary>
    sealed record Merged(List<ShapeMesh> Meshes, (int Mesh, int First, int Count)[] Parts);

    /// <param name="figures">Neighbours stand next to each other here too, so that what the camera sees lies together in the mesh.</param>
    sealed class Block(Figure[] figures, int mark)
    {
        Merged? near, between, far, remotest, dark;

        public readonly int Mark = mark;
        public readonly bool CastsShadow = figures[0].CastsShadow;
        public readonly int Layer = figures[0].Object.Layer;
        public Vector3 Middle, Low = new(float.MaxValue), High = new(float.MinValue);
        public float Radius;

        public IReadOnlyList<Figure> Figures => figures;

        /// <summary>The boxes around its figures.</summary>
        public readonly (Vector3 Low, Vector3 High)[] Places = new (Vector3, Vector3)[figures.Length];

        public Merged Near => near ??= Merge(figures, shape => shape);
        public Merged Between => between ??= Merge(figures, shape => FigureBrush.ShapeAt(shape, middling));
        public Merged Far => far ??= Merge(figures, shape => FigureBrush.ShapeAt(shape, afar));
        public Merged Remote => remotest ??= Merge(figures, Coarsest);

        /// <summary>Of a shadow only the outline shows.</summary>
        public Merged Dark => dark ??= Merge(figures, Silhouette.For);
        public Hurdle[] Hurdles { get; private set; } = [];

        /// <summary>A quick look, before its figures are asked one by one.</summary>
        public bool MayStandBetween(Vector3 from, Vector3 to)
        {
            var way = to - from;
            var nearest = from + way * Math.Clamp(Vector3.Dot(Middle - from, way) / way.LengthSquared(), 0, 1);
            return Hurdles.Length > 0 && Vector3.DistanceSquared(nearest, Middle) < Radius * Radius;
        }

        public void Measure()
        {
            foreach (var (index, figure) in figures.Index())
            {
                var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
                foreach (var point in Coarsest(figure.Shape).Points)
                {
                    var at = figure.Transform.ToWorld(point);
                    (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
                }
                Places[index] = (low - room, high + room);
                (Low, High) = (Vector3.Min(Low, low), Vector3.Max(High, high));
            }
            (Middle, Radius) = ((Low + High) / 2, Vector3.Distance(Low, High) / 2);
            if (CastsShadow)
                Hurdles = [.. figures.Select(figure => Hurdle.Of(figure, figure.Transform.World)).OfType<Hurdle>()];
        }

        public void Release()
        {
            near?.Meshes.ForEach(mesh => mesh.Release());
            between?.Meshes.ForEach(mesh => mesh.Release());
            far?.Meshes.ForEach(mesh => mesh.Release());
            remotest?.Meshes.ForEach(mesh => mesh.Release());
            dark?.Meshes.ForEach(mesh => mesh.Release());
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
            .GroupBy(figure => ((int)MathF.Floor(figure.Transform.Position.X / cell), (int)MathF.Floor(figure.Transform.Position.Z / cell),
                figure.CastsShadow, figure.Object.Layer))
            .ToDictionary(group => group.Key, group => group.OrderBy(figure => Along(figure.Transform.Position)).ToArray());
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

    /// <summary>Adds all that stands in the way from one point to another.</summary>
    public void FindBetween(Vector3 from, Vector3 to, HashSet<Figure> found)
    {
        foreach (var block in blocks.Values)
            if (block.MayStandBetween(from, to))
                foreach (var hurdle in block.Hurdles)
                    if (hurdle.IsBetween(from, to))
                        found.Add(hurdle.Figure);
    }

    /// <summary>Where things stand that throw shadows, and how wide a round spot under each is.</summary>
    public IEnumerable<(Vector3 Place, float Radius)> FeetIn(Frustum picture, int mask)
    {
        const float wider = 0.7f, lowest = 0.3f;
        foreach (var block in blocks.Values)
            if (block.CastsShadow && (mask & 1 << block.Layer) != 0 && picture.Sees(block.Middle, block.Radius))
                foreach (var (low, high) in block.Places)
                    if (high.Y - low.Y > lowest && picture.Sees(low, high))
                        yield return (((low + high) / 2) with { Y = low.Y + room.Y }, MathF.Sqrt((high.X - low.X) * (high.Z - low.Z)) * wider);
    }

    /// <summary>Whether something stands there that hasn't faded.</summary>
    public bool IsBetween(Vector3 from, Vector3 to, IReadOnlyDictionary<Figure, float> faded)
    {
        foreach (var block in blocks.Values)
            if (block.MayStandBetween(from, to))
                foreach (var hurdle in block.Hurdles)
                    if (hurdle.IsBroad && hurdle.IsBetween(from, to) && !faded.ContainsKey(hurdle.Figure))
                        return true;
        return false;
    }

    /// <summary>What is near comes first and the ground last, so that little is painted over.</summary>
    /// <param name="without">Left out, to be drawn in another way.</param>
    public void Draw(Sight sight, Daylight sky, ShadowMap shadows, int mask, float nearness, IReadOnlyDictionary<Figure, float> without)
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
        {
            var distance = order % 1000 * nearness;
            Draw(block, distance > remote ? block.Remote : distance > afar ? block.Far : distance > middling
                ? block.Between : block.Near, sight.Frustum, without);
        }
    }

    /// <param name="picture">What the camera sees. Only what throws a shadow into it is drawn.</param>
    /// <param name="room">So far may the camera move before the map moves on.</param>
    public void DrawShadows(ShadowMap shadows, in Frustum picture, Vector3 sun, float room, bool isLit = false, int share = 0, int shares = 1)
    {
        Rows.Write(shadows.NextView, view);
        dark.Use();
        dark.SetAll("view", view);
        dark.Set("line", shadows.Show(isLit));
        var frustum = new Frustum(shadows.NextView * Matrix4x4.CreateScale(1, 1, 0.5f) * Matrix4x4.CreateTranslation(0, 0, 0.5f));
        var (away, around) = (new Vector3(sun.X, 0, sun.Z) / sun.Y, new Vector3(room));
        foreach (var (index, block) in blocks.Values.Index())
            if (index % shares == share && block.CastsShadow && frustum.Sees(block.Middle, block.Radius))
                Draw(block, block.Dark, picture, without: null, (away, around));
    }

    /// <summary>Draws those figures of a block that are in the picture, neighbours in one go.</summary>
    /// <param name="shadow">Where a thing's shadow ends for each unit of its height, and how much room to leave around it.</param>
    void Draw(Block block, Merged merged, in Frustum frustum, IReadOnlyDictionary<Figure, float>? without, (Vector3 Away, Vector3 Around) shadow = default)
    {
        var (mesh, from, to) = (0, 0, 0);
        foreach (var (index, part) in merged.Parts.Index())
        {
            var (low, high) = block.Places[index];
            var end = shadow.Away * -high.Y;
            (low, high) = (low + Vector3.Min(end, default) - shadow.Around, high + Vector3.Max(end, default) + shadow.Around);
            if (!frustum.Sees(low, high) || without?.ContainsKey(block.Figures[index]) == true)
                continue;
            if (part.Mesh != mesh || part.First != to)
            {
                Draw(merged.Meshes, mesh, from, to - from);
                (mesh, from) = (part.Mesh, part.First);
            }
            to = part.First + part.Count;
        }
        Draw(merged.Meshes, mesh, from, to - from);
    }

    void Draw(List<ShapeMesh> meshes, int mesh, int first, int count)
    {
        if (count <= 0)
            return;
        meshes[mesh].Draw(first, count);
        Triangles += count / 3;
        Calls++;
    }

    /// <summary>A number for each place, on a line that turns through the cell without long jumps.</summary>
    static int Along(Vector3 place)
    {
        const float step = cell / 4;
        var (x, z) = ((int)MathF.Floor(place.X / step) & 3, (int)MathF.Floor(place.Z / step) & 3);
        return (x & 1) | (z & 1) << 1 | (x & 2) << 1 | (z & 2) << 2;
    }

    /// <summary>The same figures in the same paint, in any order, give the same number.</summary>
    static int MarkOf(Figure[] figures)
    {
        var mark = figures.Length;
        foreach (var figure in figures)
            mark += HashCode.Combine(figure, figure.TeamColour);
        return mark;
    }

    static Shape Coarsest(Shape shape) => shape.Coarser.Length > 0 ? shape.Coarser[^1].Shape : shape;

    static Merged Merge(Figure[] figures, Func<Shape, Shape> version)
    {
        List<ShapeMesh> meshes = [];
        var parts = new (int, int, int)[figures.Length];
        List<ShapeMesh.Point> points = [];
        List<ushort> corners = [];
        foreach (var (index, figure) in figures.Index())
        {
            var shape = version(figure.Shape);
            if (points.Count + shape.Points.Length > ShapeMesh.MostPoints)
                Finish();
            var (first, world) = (points.Count, figure.Transform.World);
            for (var i = 0; i < shape.Points.Length; i++)
                points.Add(Painted(figure, ShapeMesh.PointOf(shape, i, Vector3.Transform(shape.Points[i], world),
                    Vector3.Normalize(Vector3.TransformNormal(shape.Normals[i], world)), 0)));
            parts[index] = (meshes.Count, corners.Count, shape.Corners.Length);
            foreach (var corner in shape.Corners)
                corners.Add((ushort)(corner + first));
        }
        Finish();
        return new(meshes, parts);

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
