/*
 * Draws one picture of the scene in a fixed order. Draw first refreshes the merged still meshes,
 * then fills the shadow map from the sun's side, then draws stills and solid figures, then
 * see-through figures from far to near, and sparks last. Moving figures are placed by Blending in
 * both passes, so a shadow stays with its figure. The arrays for view, model and joints are
 * scratch space that the passes overwrite in turn. Meshes are made at first use and kept for each
 * shape.
 */
using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Draws the scene as the main camera sees it: shadows, what stands, what moves, what shines.</summary>
public sealed unsafe class SceneView
{
    const int shadowSize = 1536;
    /// <summary>
    /// The map covers 38 units to each side of its middle, so one of its 1536 pixels is about 0.05
    /// units wide.
    /// </summary>
    const float shadowReach = 38, shadowDepth = 120;
    /// <summary>
    /// Must stay equal to the sun in SceneShaders.Vertex, or shadows would fall in another
    /// direction than the light.
    /// </summary>
    static readonly Vector3 sun = Vector3.Normalize(new(-0.45f, 0.82f, -0.36f));

    readonly Program program = new(SceneShaders.Vertex, SceneShaders.Fragment), shadowProgram = new(SceneShaders.ShadowVertex, SceneShaders.ShadowFragment);
    readonly Dictionary<Shape, Mesh> meshes = [];
    readonly Stills stills = new();
    readonly Blending blending = new();
    readonly Sparks sparks = new();
    readonly uint shadowBuffer, shadowMap;
    readonly Vector4[] joints = new Vector4[SceneShaders.MostJoints * 3], view = new Vector4[4], model = new Vector4[3], rest = new Vector4[SceneShaders.MostJoints * 3];
    readonly List<(Figure figure, float distance)> clear = [];

    /// <summary>Draw calls of the last picture.</summary>
    public int Calls { get; private set; }

    public SceneView()
    {
        // Writes the identity for each joint, as three vectors; the first three also serve as the
        // model matrix for things already in world space.
        for (var joint = 0; joint < SceneShaders.MostJoints; joint++)
            (rest[joint * 3], rest[joint * 3 + 1], rest[joint * 3 + 2]) = (Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ);
        shadowMap = Rlgl.LoadTextureDepth(shadowSize, shadowSize, false);
        shadowBuffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(shadowBuffer);
        Rlgl.FramebufferAttach(shadowBuffer, shadowMap, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public void Draw(Camera camera, int width, int height, float seconds)
    {
        // Sends off what raylib has gathered so far, before the state it was meant for is changed
        // by the direct calls below.
        Rlgl.DrawRenderBatchActive();
        Calls = 0;
        // Comes before the shadows, since both passes draw these meshes.
        stills.Refresh();
        var eye = camera.Transform.Position;
        var seen = camera.View * camera.Projection((float)width / height);
        var light = LightAround(camera);
        DrawShadows(light, eye);

        Rlgl.Viewport(0, 0, width, height);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableColorBlend();
        program.Use();
        // DrawShadows left the sun's matrix in view, so the camera's must be written after it; the
        // sparks use it again below.
        Program.Columns(seen, view);
        program.SetAll("view", view);
        Span<Vector4> toMap = stackalloc Vector4[3];
        // Clip space runs from -1 to 1, the map's coordinates and depths from 0 to 1: -1 * 0.5 +
        // 0.5 = 0 and 1 * 0.5 + 0.5 = 1.
        Program.Columns(light * Matrix4x4.CreateScale(0.5f, 0.5f, 0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f), toMap);
        program.SetAll("light", toMap);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(shadowMap);
        program.SetTexture("shadows", 0);

        // The stills carry no values of their own and would otherwise be drawn with those of the
        // figure drawn last.
        Plain(eye);
        var frustum = new Frustum(seen);
        stills.Draw(frustum, eye, forShadows: false);
        clear.Clear();
        foreach (var figure in Figure.Shown)
        {
            if (figure.IsStill)
                continue;
            var place = blending.PlaceOf(figure.Transform);
            // The ball is centred one unit above the figure's origin and grows with its scale in
            // x.
            if (!frustum.Sees(place.Translation + new Vector3(0, 1, 0), 3.5f * figure.Transform.Scale.X))
                continue;
            var distance = Vector3.Distance(place.Translation, eye);
            // What lets the background through must wait until the solid things are there to be
            // seen behind it.
            if (figure.Look == Look.SeeThrough || figure.Look == Look.Ghost || figure.Tint.W < 1)
                clear.Add((figure, distance));
            else
                Draw(figure, place, distance, eye);
        }
        if (clear.Count > 0)
        {
            Rlgl.EnableColorBlend();
            Rlgl.SetBlendMode(BlendMode.Alpha);
            // Farthest first, so that each nearer figure is blended over those behind it.
            clear.Sort((a, b) => b.distance.CompareTo(a.distance));
            foreach (var (figure, distance) in clear)
                Draw(figure, blending.PlaceOf(figure.Transform), distance, eye);
        }
        // Sparks write no depth, so they come after everything that could cover them.
        sparks.Move(seconds);
        sparks.Draw(view, camera.Transform.Right, camera.Transform.Up, eye);
        // Leaves no array, shader or texture bound, with depth testing off and alpha blending on,
        // for whatever is drawn next.
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>Values for what stands at its place in the world already.</summary>
    void Plain(Vector3 eye)
    {
        program.SetAll("joints", rest);
        program.SetAll("model", rest.AsSpan(0, 3));
        program.Set("tint", Vector4.One);
        program.Set("team", ColourOf(0x9A93B0));
        program.Set("accent", ColourOf(0xE9B44C));
        program.Set("look", Vector4.Zero);
        program.Set("eye", new(eye, 0));
    }

    /// <summary>
    /// Expects the scene program in use and view, light and shadows set. It sets the other values
    /// anew for each figure, so none remain from the one before.
    /// </summary>
    void Draw(Figure figure, in Matrix4x4 place, float distance, Vector3 eye)
    {
        SetPlace(program, figure, place);
        program.Set("team", ColourOf(figure.TeamColour));
        program.Set("accent", ColourOf(figure.Accent));
        program.Set("eye", new(eye, 0));
        var mesh = MeshOf(figure.Shape, distance);
        if (figure.Outline is { } line)
        {
            // The same shape a little fatter, behind everything that it doesn't stand out from.
            program.Set("tint", ColourOf(line));
            // Pushed out by 0.06 and unlit. As no depth is written, the body drawn next covers the
            // inside and only the rim remains.
            program.Set("look", new(0.06f, 0, 0, 1));
            Rlgl.DisableDepthMask();
            mesh.Draw();
            Rlgl.EnableDepthMask();
            Calls++;
        }
        // The look scales the figure's own opacity: a ghost with W 0.8 is drawn at 0.2.
        program.Set("tint", figure.Look switch
        {
            Look.SeeThrough => figure.Tint with { W = figure.Tint.W * 0.45f },
            Look.Ghost => figure.Tint with { W = figure.Tint.W * 0.25f },
            _ => figure.Tint,
        });
        program.Set("look", new(0, figure.Look == Look.Grey ? 1 : 0, figure.Look == Look.Ice ? 0.6f : 0, 0));
        mesh.Draw();
        Calls++;
    }

    void SetPlace(Program to, Figure figure, in Matrix4x4 place)
    {
        // Joints beyond MostJoints are cut off, as the shader has no room for them. Without a pose
        // one identity joint is enough for shapes whose points all have bone 0, as Mesh.Of gives
        // those without bones.
        var count = Math.Min(figure.Pose.Length, SceneShaders.MostJoints);
        if (count == 0)
            to.SetAll("joints", rest.AsSpan(0, 3));
        else
        {
            for (var joint = 0; joint < count; joint++)
                Program.Columns(figure.Pose[joint], joints.AsSpan(joint * 3, 3));
            to.SetAll("joints", joints.AsSpan(0, count * 3));
        }
        Program.Columns(place, model);
        to.SetAll("model", model);
    }

    // ---- shadows

    /// <summary>The sun's view of the ground that the camera looks at, moved by whole pixels of the map so that shadows don't crawl.</summary>
    static Matrix4x4 LightAround(Camera camera)
    {
        var (eye, way) = (camera.Transform.Position, camera.Transform.Forward);
        // Follows the view to height 0: from a height of 10 with way.Y -0.5 that is 20 units. A
        // level or rising view never gets there in a useful distance and takes 30; the clamp keeps
        // the middle between 5 and 60 units away.
        var middle = eye + way * Math.Clamp(way.Y < -0.05f ? eye.Y / -way.Y : 30, 5, 60);
        var toSun = Matrix4x4.CreateLookAtLeftHanded(sun, Vector3.Zero, Vector3.UnitZ);
        var spot = Vector3.Transform(middle, toSun);
        const float pixel = 2 * shadowReach / shadowSize;
        // Only sideways places are rounded, since depth has no pixels to crawl over.
        spot = new(MathF.Round(spot.X / pixel) * pixel, MathF.Round(spot.Y / pixel) * pixel, spot.Z);
        // Brings 38 units sideways and 60 units in depth to 1, the edge of clip space.
        return toSun * Matrix4x4.CreateTranslation(-spot) * Matrix4x4.CreateScale(1 / shadowReach, 1 / shadowReach, 2 / shadowDepth);
    }

    void DrawShadows(in Matrix4x4 light, Vector3 eye)
    {
        Rlgl.EnableFramebuffer(shadowBuffer);
        Rlgl.Viewport(0, 0, shadowSize, shadowSize);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableBackfaceCulling();
        shadowProgram.Use();
        Program.Columns(light, view);
        shadowProgram.SetAll("view", view);
        shadowProgram.SetAll("joints", rest);
        shadowProgram.SetAll("model", rest.AsSpan(0, 3));
        // For culling alone, depth is brought from -1..1 to 0..1; the shader still gets the light
        // matrix as it was.
        var frustum = new Frustum(light * Matrix4x4.CreateScale(1, 1, 0.5f) * Matrix4x4.CreateTranslation(0, 0, 0.5f));
        stills.Draw(frustum, eye, forShadows: true);
        foreach (var figure in Figure.Shown)
        {
            // Stills are in their blocks already, and figures with any look but Solid throw no
            // shadow.
            if (figure.IsStill || !figure.CastsShadow || figure.Look != Look.Solid)
                continue;
            var place = blending.PlaceOf(figure.Transform);
            if (!frustum.Sees(place.Translation, 3.5f * figure.Transform.Scale.X))
                continue;
            SetPlace(shadowProgram, figure, place);
            // The greatest possible distance picks the last coarser shape, which is enough for a
            // shadow.
            MeshOf(figure.Shape, float.MaxValue).Draw();
        }
        Rlgl.DisableFramebuffer();
    }

    /// <summary>
    /// The last entry whose distance is reached wins, so Coarser must be sorted from near to far:
    /// with entries from 20 and 50, distance 30 takes the first. The loop keeps walking the list of
    /// the shape passed in, even after shape has changed.
    /// </summary>
    Mesh MeshOf(Shape shape, float distance)
    {
        foreach (var (from, coarser) in shape.Coarser)
            if (distance >= from)
                shape = coarser;
        return meshes.TryGetValue(shape, out var mesh) ? mesh : meshes[shape] = Mesh.Of(shape);
    }

    static Vector4 ColourOf(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, 1);
}
