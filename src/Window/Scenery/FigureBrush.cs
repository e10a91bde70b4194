using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Draws figures: one mesh each, whose parts follow their joints.</summary>
sealed class FigureBrush
{
    readonly LitShader solid = new(SceneryShaders.MovingVertex, SceneryShaders.Solid), clear = new(SceneryShaders.MovingVertex, SceneryShaders.Clear);
    readonly ShaderProgram
        hidden = new(SceneryShaders.MovingVertex, SceneryShaders.Hidden),
        shadow = new(SceneryShaders.MovingShadowVertex, SceneryShaders.Shadow), outline = new(SceneryShaders.MovingShadowVertex, SceneryShaders.Outline);
    readonly Dictionary<Shape, ShapeMesh> meshes = [], silhouettes = [], rounded = [];
    ShaderProgram lit = null!; // the one in use
    readonly Vector4[] joints = new Vector4[SceneryShaders.MostJoints * 3], model = new Vector4[3];

    public int Calls { get; set; }
    public int Triangles { get; set; }

    // ---- solid ones

    public void Begin(Sight sight, Daylight sky, ShadowMap shadows) => sight.Light(lit = solid.For(shadows), sky, shadows);

    public void Draw(Figure figure, in Matrix4x4 place, float distance) => Draw(figure, place, MeshOf(figure.Shape, distance), figure.Tint, new(1));

    void Draw(Figure figure, in Matrix4x4 place, ShapeMesh mesh, Vector4 tint, Vector2 shown)
    {
        Pose(lit, figure, place);
        lit.Set("team", Paints.Of(figure.TeamColour));
        lit.Set("accent", Paints.Of(figure.Accent));
        lit.Set("tint", tint);
        lit.Set("look", new(figure.Look == Look.Grey ? 1 : 0, figure.Look == Look.Ice ? 0.6f : 0, shown.X, shown.Y));
        Draw(mesh);
    }

    // ---- those that one can see through

    public void BeginClear(Sight sight, Daylight sky, ShadowMap shadows)
    {
        Blending.Begin();
        sight.Light(lit = clear.For(shadows), sky, shadows);
    }

    public void DrawClear(Figure figure, in Matrix4x4 place, float distance, float opacity = 1)
    {
        var (tint, shown) = figure.Look switch
        {
            Look.SeeThrough => (figure.Tint, new Vector2(0.3f, 0.85f)),
            Look.Ghost => (figure.Tint * new Vector4(0.75f, 0.95f, 1.1f, 1), new Vector2(0.12f, 0.9f)),
            _ => (figure.Tint, new Vector2(opacity)),
        };
        var mesh = MeshOf(figure.Shape, distance);
        // Its depth first, so that it doesn't show its own inside.
        Rlgl.ColorMask(false, false, false, false);
        Draw(figure, place, mesh, tint, shown);
        Rlgl.ColorMask(true, true, true, true);
        mesh.Draw();
    }

    // ---- those whom something hides

    public void BeginHidden(Sight sight, Daylight sky, ShadowMap shadows)
    {
        Blending.Begin();
        sight.Light(lit = hidden, sky, shadows);
        Gl.DrawBehind(true);
        Rlgl.DisableDepthMask();
    }

    /// <summary>In one colour, the coarsest version is as good as any. The foremost one has an outline, and leaves those before him in sight.</summary>
    public void DrawHidden(Figure figure, in Matrix4x4 place)
    {
        lit.Set("colour", Paints.Of(figure.Beacon!.Value) with { W = figure.IsForemost ? 0.3f : 1 });
        Draw(figure, place, MeshOf(figure.Shape, float.MaxValue), Vector4.One, new(0, 1));
    }

    public static void EndHidden()
    {
        Gl.DrawBehind(false);
        Rlgl.EnableDepthMask();
        Blending.End();
    }

    // ---- lines around them

    /// <summary>Over everything but the figure itself.</summary>
    public void DrawOutline(Sight sight, Figure figure, in Matrix4x4 place, float distance, float width)
    {
        // It is so much wider that fewer faces do.
        var shape = ShapeAt(figure.Shape, distance * 1.6f);
        if (!rounded.TryGetValue(shape, out var mesh))
            mesh = rounded[shape] = ShapeMesh.Of(Silhouette.Round(shape));
        sight.Show(outline);
        Pose(outline, figure, place);
        outline.Set("colour", Paints.Of(figure.Outline!.Value));
        outline.Set("line", new(0, 0, 1, 0));
        Rlgl.ColorMask(false, false, false, false);
        Draw(mesh);
        Rlgl.ColorMask(true, true, true, true);
        // The inside of a fatter figure shows around the real one.
        outline.Set("line", new(width, 0.001f, 1, 0));
        Rlgl.SetCullFace(1);
        Draw(mesh);
        Rlgl.SetCullFace(0);
    }

    // ---- their shadows

    public void BeginShadows(in Matrix4x4 view, Vector4 line = default)
    {
        Span<Vector4> rows = stackalloc Vector4[4];
        Rows.Write(view, rows);
        shadow.Use();
        shadow.SetAll("view", rows);
        shadow.Set("line", line);
    }

    public void DrawShadow(Figure figure, in Matrix4x4 place, bool exactly = false)
    {
        Pose(shadow, figure, place);
        Draw(exactly ? MeshOf(figure.Shape, 0) : SilhouetteOf(figure.Shape));
    }

    // ----

    void Pose(ShaderProgram program, Figure figure, in Matrix4x4 place)
    {
        var count = Math.Min(figure.Pose.Length, SceneryShaders.MostJoints);
        if (count == 0)
            Rows.Write(Matrix4x4.Identity, joints.AsSpan(0, 3));
        for (var joint = 0; joint < count; joint++)
            Rows.Write(Matrix4x4.Lerp(figure.LastPose[joint], figure.Pose[joint], World.Between), joints.AsSpan(joint * 3, 3));
        program.SetAll("joints", joints.AsSpan(0, Math.Max(count, 1) * 3));
        Rows.Write(place, model);
        program.SetAll("model", model);
    }

    void Draw(ShapeMesh mesh)
    {
        mesh.Draw();
        Calls++;
        Triangles += mesh.Count / 3;
    }

    public ShapeMesh MeshOf(Shape shape, float distance)
    {
        shape = ShapeAt(shape, distance);
        return meshes.TryGetValue(shape, out var mesh) ? mesh : meshes[shape] = ShapeMesh.Of(shape);
    }

    /// <summary>The version of a shape that serves from so far away.</summary>
    public static Shape ShapeAt(Shape shape, float distance)
    {
        var seen = shape;
        foreach (var (from, coarser) in shape.Coarser)
            if (distance >= from)
                seen = coarser;
        return seen;
    }

    ShapeMesh SilhouetteOf(Shape shape) =>
        silhouettes.TryGetValue(shape, out var mesh) ? mesh : silhouettes[shape] = ShapeMesh.Of(Silhouette.For(shape));
}
