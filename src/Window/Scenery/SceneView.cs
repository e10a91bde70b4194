using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Draws the scene as a camera sees it.</summary>
public sealed class SceneView
{
    const int frontFaces = 0; // shapes wind clockwise to the eye, which OpenGL takes for their back

    readonly ShaderProgram
        moving = new(SceneryShaders.MovingVertex, SceneryShaders.Fragment), still = new(SceneryShaders.StillVertex, SceneryShaders.Fragment),
        movingShadow = new(SceneryShaders.MovingShadowVertex, SceneryShaders.ShadowFragment), stillShadow = new(SceneryShaders.StillShadowVertex, SceneryShaders.ShadowFragment);
    readonly Stills stills = new();
    readonly ShadowMap shadows = new(1024);
    readonly Dictionary<Shape, ShapeMesh> meshes = [], silhouettes = [];
    readonly Vector4[] joints = new Vector4[SceneryShaders.MostJoints * 3], view = new Vector4[4], model = new Vector4[3], light = new Vector4[3];
    readonly List<(Figure Figure, Matrix4x4 Place, float Distance)> seen = [];

    /// <summary>Of the last picture.</summary>
    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    /// <summary>The graphics card, or what stands in for it.</summary>
    public string Renderer { get; } = Gl.Renderer.Split(" (")[0];

    /// <summary>Called with the name of each part when it is done. Parts run one after the other only while somebody listens.</summary>
    public Action<string>? Done { get; set; }

    public void Draw(Camera camera)
    {
        Rlgl.DrawRenderBatchActive();
        (Calls, Triangles, stills.Calls, stills.Triangles) = (0, 0, 0, 0);
        var stillsChanged = stills.Refresh();
        var (eye, toView, sky) = (camera.Eye, camera.View, Daylight.Now);
        var frustum = new Frustum(toView);
        Collect(camera, frustum, eye);
        Tell("gather");

        Rlgl.SetCullFace(frontFaces);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        DrawShadows(camera, sky, stillsChanged);
        Tell("shadows");

        Rlgl.Viewport(0, 0, (int)Canvas.Window.X, (int)Canvas.Window.Y);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rows.Write(toView, view);
        Rows.Write(shadows.View * Matrix4x4.CreateScale(0.5f, 0.5f, 0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f - 0.0006f), light);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(shadows.Texture);

        Begin(moving, eye, sky);
        foreach (var (figure, place, distance) in seen)
            Draw(figure, place, distance, eye);
        Tell("figures");
        Begin(still, eye, sky);
        still.Set("tint", Vector4.One);
        still.Set("look", Vector4.Zero);
        stills.Draw(frustum, eye, 26);
        Tell("stills");

        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetCullFace(1);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        (Calls, Triangles) = (Calls + stills.Calls, Triangles + stills.Triangles);
    }

    internal void Tell(string part)
    {
        if (Done is null)
            return;
        Gl.Finish();
        Done(part);
    }

    void Collect(Camera camera, in Frustum frustum, Vector3 eye)
    {
        seen.Clear();
        foreach (var figure in Figure.Shown)
        {
            if (figure.IsStill || (camera.Mask & 1 << figure.Object.Layer) == 0)
                continue;
            var place = Smooth.PlaceOf(figure.Transform);
            if (frustum.Sees(place.Translation + Vector3.UnitY, 3.5f * figure.Transform.Scale.X))
                seen.Add((figure, place, Vector3.Distance(place.Translation, eye)));
        }
        seen.Sort((a, b) => a.Distance.CompareTo(b.Distance));
    }

    void Begin(ShaderProgram program, Vector3 eye, Daylight sky)
    {
        program.Use();
        program.SetAll("view", view);
        program.SetAll("light", light);
        program.SetTexture("shadows", 0);
        program.Set("eye", new(eye, 0));
        program.Set("sun", new(sky.Sun, 0));
        program.Set("sunColour", new(sky.SunColour, 0));
        program.Set("fromSky", new(sky.FromSky, 0));
        program.Set("fromGround", new(sky.FromGround, 0));
        program.Set("mist", new(sky.MistFrom, sky.MistTo, sky.Mist, 0));
        program.Set("mistColour", new(0.42f, 0.60f, 0.72f, 0));
    }

    void Draw(Figure figure, in Matrix4x4 place, float distance, Vector3 eye)
    {
        Pose(moving, figure, place);
        moving.Set("team", ColourOf(figure.TeamColour));
        moving.Set("accent", ColourOf(figure.Accent));
        moving.Set("tint", figure.Tint);
        moving.Set("look", new(0, figure.Look == Look.Grey ? 1 : 0, figure.Look == Look.Ice ? 0.6f : 0, 0));
        Draw(MeshOf(figure.Shape, distance));
    }

    void Pose(ShaderProgram program, Figure figure, in Matrix4x4 place)
    {
        var count = Math.Min(figure.Pose.Length, SceneryShaders.MostJoints);
        if (count == 0)
            Rows.Write(Matrix4x4.Identity, joints);
        for (var joint = 0; joint < count; joint++)
            Rows.Write(Matrix4x4.Lerp(figure.LastPose[joint], figure.Pose[joint], World.Between), joints.AsSpan(joint * 3, 3));
        program.SetAll("joints", joints.AsSpan(0, Math.Max(count, 1) * 3));
        Rows.Write(place, model);
        program.SetAll("model", model);
    }

    void DrawShadows(Camera camera, Daylight sky, bool stillsChanged)
    {
        if (shadows.Cover(GroundSeenBy(camera), sky.Sun) || stillsChanged)
        {
            shadows.BeginStill();
            Rows.Write(shadows.View, view);
            stillShadow.Use();
            stillShadow.SetAll("view", view);
            stills.DrawShadows(new Frustum(shadows.View * Matrix4x4.CreateScale(1, 1, 0.5f) * Matrix4x4.CreateTranslation(0, 0, 0.5f)));
        }
        Tell("still shadows");
        shadows.BeginMoving();
        Rows.Write(shadows.View, view);
        movingShadow.Use();
        movingShadow.SetAll("view", view);
        foreach (var (figure, place, _) in seen)
            if (figure.CastsShadow && figure.Look == Look.Solid)
            {
                Pose(movingShadow, figure, place);
                Draw(SilhouetteOf(figure.Shape));
            }
        shadows.End();
    }

    /// <summary>The corners of the ground in the picture, no further away than shadows matter.</summary>
    static Vector3[] GroundSeenBy(Camera camera)
    {
        var (size, height) = (Canvas.Window, MathF.Max(camera.Transform.Position.Y, 1));
        return Array.ConvertAll((Vector2[])[default, new(size.X, 0), new(0, size.Y), size], pixel =>
        {
            var (from, way) = camera.ScreenRay(pixel);
            return from + way * MathF.Min(way.Y < 0 ? height / -way.Y : float.MaxValue, height * 1.5f + 30);
        });
    }

    void Draw(ShapeMesh mesh)
    {
        mesh.Draw();
        Calls++;
        Triangles += mesh.Count / 3;
    }

    ShapeMesh MeshOf(Shape shape, float distance)
    {
        foreach (var (from, coarser) in shape.Coarser)
            if (distance >= from)
                shape = coarser;
        return meshes.TryGetValue(shape, out var mesh) ? mesh : meshes[shape] = ShapeMesh.Of(shape);
    }

    ShapeMesh SilhouetteOf(Shape shape) =>
        silhouettes.TryGetValue(shape, out var mesh) ? mesh : silhouettes[shape] = ShapeMesh.Of(Silhouette.Of(shape.Coarser.Length > 0 ? shape.Coarser[^1].Shape : shape));

    static Vector4 ColourOf(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, 1);
}
