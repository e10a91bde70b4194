using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Draws the scene as a camera sees it.</summary>
public sealed partial class SceneView
{
    readonly Sight sight = new();
    readonly FigureBrush figures = new();
    readonly Stills stills = new();
    readonly LiquidBrush liquids = new();
    readonly MarkBrush marks = new();
    readonly Sparks sparks = new();
    readonly Sky sky = new();
    readonly PortraitStudio studio;
    readonly BadgeBrush badges;
    readonly Film film = new();
    readonly ShadowMap brightness = new(1, isSoft: false); // a map without shadows
    readonly Clearing clearing;
    readonly List<Seen> solid = [], clear = [], liquid = [], spilt = [];

    /// <summary>So much further away do figures seem, the more of them there are.</summary>
    static readonly float[] crowds = [1, 1.2f, 1.45f, 2];

    /// <summary>How dark the round spots are that stand for shadows.</summary>
    const float spot = 0.4f;

    /// <summary>The shadows of all that stands still are drawn in twice as many pictures, one share of one side in each.</summary>
    const int shares = 8;

    int sharesDrawn = 2 * shares, crowd;
    Effort effort = Effort.Now;
    ShadowMap? shadows;
    float nearness = 1;

    public SceneView()
    {
        (studio, clearing) = (new(figures), new(stills));
        badges = new(studio);
        brightness.BeginStill();
        brightness.MoveOn();
        brightness.BeginMoving();
        brightness.End();
    }

    /// <summary>Of the last picture.</summary>
    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    /// <summary>Called with the name of each part when it is done. Parts run one after the other only while somebody listens.</summary>
    public Action<string>? Done { get; set; }

    internal void Tell(string part)
    {
        if (Done is null)
            return;
        Gl.Finish();
        Done(part);
    }

    /// <summary>Portraits that the interface waits for.</summary>
    public bool OwesPortraits => studio.IsBusy;
    public void TakePortraits(double milliseconds) => studio.Work(milliseconds);

    /// <summary>Lets so much time pass for what only the eye sees.</summary>
    public void Move(float seconds) => sparks.Move(seconds);

    public void Draw(Camera camera)
    {
        Rlgl.DrawRenderBatchActive();
        figures.Calls = 0;
        figures.Triangles = 0;
        stills.Calls = 0;
        stills.Triangles = 0;
        var (light, changed) = (Daylight.Now, Settle() | stills.Refresh());
        Collect(camera);
        Tell("gathering");

        // Shapes wind clockwise to the eye, which OpenGL takes for their back.
        Rlgl.SetCullFace(0);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        // Only the main picture has shadows: what is laid over it stands nowhere.
        var map = camera.HasSky && shadows is not null ? shadows : brightness;
        if (map != brightness)
            DrawShadows(map, camera, light, changed);
        Tell("shadows");

        sight.Set(camera.Eye, camera.View);
        sight.SeesMist = camera.SeesMist;
        var (width, height) = ((int)Canvas.Window.X, (int)Canvas.Window.Y);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        var isSmooth = effort.IsSmooth;
        var scale = Display.IsFine ? effort.Scale : MathF.Min(effort.Scale, 0.5f);
        var isOnFilm = isSmooth || scale < 1 || camera.Greyness > 0 || !camera.HasSky;
        if (isOnFilm)
            film.Begin((int)(width * scale), (int)(height * scale), isSmooth ? 4 : 1);
        else
            Rlgl.Viewport(0, 0, width, height);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(map.Texture);
        // How far away things look: a narrow view or a large window brings them nearer.
        nearness = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) / 0.364f * (effort.IsRich ? 0.55f * 720 / height : 1);
        if (camera.HasSky)
            clearing.Look(camera, sight.Eye, solid);
        stills.Draw(sight, light, map, camera.Mask, nearness * (crowd > 1 ? 1.6f : 1), clearing.Faded);
        Tell("still things");
        if (liquid.Count > 0)
            liquids.Begin(sight, light, map);
        foreach (var (figure, place, distance) in liquid)
            liquids.Draw(figure, place, figures.MeshOf(figure.Shape, distance));
        if (camera.HasSky)
            sky.Draw(camera, light);
        DrawClear(spilt, map, light);
        DrawMarks(camera);
        Tell("sky, water and marks");
        Rlgl.EnableTexture(map.Texture);
        DrawFigures(map, light);
        badges.Draw(sight, camera);
        Tell("figures");
        if (camera.SeesEffects)
            sparks.Draw(sight, camera.Transform.Right, camera.Transform.Up, camera.Mask, camera.Subject + Vector3.UnitY);
        DrawFaded(map, light);
        DrawOutlines(camera, isForemost: true);
        DrawOutlines(camera, isForemost: false);
        Tell("particles and beams");
        if (isOnFilm)
            film.Show(width, height, camera.Greyness);

        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetCullFace(1);
        (Calls, Triangles) = (figures.Calls + stills.Calls, figures.Triangles + stills.Triangles);
    }

    /// <summary>Follows a change of effort; true when the shadow map is a new one.</summary>
    bool Settle()
    {
        var wanted = Effort.Now;
        if (wanted == effort && (shadows is not null || effort.Shadows == 0))
            return false;
        effort = wanted;
        shadows?.Release();
        shadows = effort.Shadows > 0 ? new(effort.Shadows, effort.IsRich) : null;
        return true;
    }

    /// <summary>Finds what moves in the picture, the nearest first.</summary>
    void Collect(Camera camera)
    {
        sight.Set(camera.Eye, camera.View);
        solid.Clear();
        clear.Clear();
        liquid.Clear();
        spilt.Clear();
        foreach (var figure in Figure.Shown)
        {
            if (Stills.Takes(figure) || (camera.Mask & 1 << figure.Object.Layer) == 0)
                continue;
            var place = Smooth.PlaceOf(figure.Transform);
            var (middle, radius) = Bounds.Of(figure.Shape);
            if (!sight.Frustum.Sees(Vector3.Transform(middle, place), radius * figure.Transform.Scale.X)
                || !sight.Frustum.Sees(Bounds.BoxOf(figure.Shape), place))
                continue;
            GroupOf(figure).Add(new(figure, place, Vector3.Distance(place.Translation, sight.Eye)));
        }
        solid.Sort((a, b) => a.Distance.CompareTo(b.Distance));
        clear.Sort((a, b) => a.Figure.Queue != b.Figure.Queue ? a.Figure.Queue.CompareTo(b.Figure.Queue) : b.Distance.CompareTo(a.Distance));
    }

    List<Seen> GroupOf(Figure figure) => figure.Look switch
    {
        Look.Water or Look.Lava => liquid,
        Look.SeeThrough or Look.Ghost => clear,
        _ when figure.Tint.W < 1 => figure.IsSpilt ? spilt : clear,
        _ => solid,
    };

    /// <summary>Units may bring a spot of their own; two would look like a hole.</summary>
    static bool HasSpot(Vector3 place)
    {
        foreach (var mark in GroundMark.Shown)
            if (mark.Form == MarkForm.Shadow && Vector3.DistanceSquared(mark.Transform.Position, place with { Y = 0 }) < 0.2f)
                return true;
        return false;
    }

    void DrawMarks(Camera camera)
    {
        marks.Clear();
        if (shadows is null && camera.HasSky)
        {
            foreach (var (figure, place, _) in solid)
                if (figure.CastsShadow && !HasSpot(place.Translation))
                {
                    var (middle, radius) = Bounds.Of(figure.Shape);
                    if (figure.Pose.Length > 0)
                        middle = Vector3.Transform(middle, figure.Pose[0]); // whoever has fallen lies beside where he stood
                    marks.AddShadow(Vector3.Transform(middle with { Y = 0 }, place), radius * figure.Transform.Scale.X * 0.38f, spot);
                }
            foreach (var (place, radius) in stills.FeetIn(sight.Frustum, camera.Mask))
                marks.AddShadow(place, radius, spot);
        }
        foreach (var mark in GroundMark.Shown)
            if ((camera.Mask & 1 << mark.Object.Layer) != 0)
                marks.Add(mark);
        marks.Draw(sight);
    }

    void DrawShadows(ShadowMap map, Camera camera, Daylight light, bool changed)
    {
        if (map.Cover(GroundSeenBy(camera), light.Sun) | changed)
            sharesDrawn = 0;
        if (map.IsLate)
        {
            // After a jump only what this very picture needs; the rest follows.
            map.BeginStill();
            stills.DrawShadows(map, sight.Frustum, light.Sun, room: 1);
            map.MoveOn();
            sharesDrawn = 0;
        }
        else if (sharesDrawn < 2 * shares)
        {
            map.BeginStill(goesOn: sharesDrawn > 0);
            stills.DrawShadows(map, sight.Frustum, light.Sun, map.Step + 1, sharesDrawn >= shares, sharesDrawn % shares, shares);
            if (++sharesDrawn == 2 * shares)
                map.MoveOn();
        }
        Tell("shadows of still things");
        map.BeginMoving();
        foreach (var isLit in (ReadOnlySpan<bool>)[false, true])
        {
            figures.BeginShadows(map.View, map.Show(isLit));
            foreach (var (figure, place, _) in solid)
                if (figure.CastsShadow && (figure.IsWall || !isLit))
                    figures.DrawShadow(figure, place);
        }
        map.End();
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
}
