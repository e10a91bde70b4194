using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Draws the scene as a camera sees it.</summary>
public sealed class SceneView
{
    readonly Sight sight = new();
    readonly FigureBrush figures = new();
    readonly Stills stills = new();
    readonly LiquidBrush liquids = new();
    readonly MarkBrush marks = new();
    readonly Sparks sparks = new();
    readonly Sky sky = new();
    readonly PortraitStudio studio;
    readonly Film film = new();
    ShadowMap shadows = new(1, isSoft: false);
    Effort effort = new(1, false, 1);
    readonly List<(Figure Figure, Matrix4x4 Place, float Distance)> seen = [];
    float nearness = 1;

    public SceneView() => studio = new(figures);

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
        (figures.Calls, figures.Triangles, stills.Calls, stills.Triangles) = (0, 0, 0, 0);
        var (light, changed) = (Daylight.Now, Settle() | stills.Refresh());
        Collect(camera);
        Tell("gathering");

        // Shapes wind clockwise to the eye, which OpenGL takes for their back.
        Rlgl.SetCullFace(0);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        DrawShadows(camera, light, changed);
        Tell("shadows");

        sight.Set(camera.Eye, camera.View);
        var (width, height) = ((int)Canvas.Window.X, (int)Canvas.Window.Y);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        var isSmooth = effort.IsRich && Display.HasSmoothEdges;
        var isOnFilm = isSmooth || effort.Scale < 1 || camera.Greyness > 0;
        if (isOnFilm)
            film.Begin((int)(width * effort.Scale), (int)(height * effort.Scale), isSmooth ? 4 : 1);
        else
            Rlgl.Viewport(0, 0, width, height);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(shadows.Texture);
        // How far away things look: a narrow view or a large window brings them nearer.
        nearness = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) / 0.364f * (effort.IsRich ? 0.55f * 720 / height : 1);
        stills.Draw(sight, light, shadows, camera.Mask, 26 / nearness);
        Tell("still things");
        DrawLiquids(light);
        if (camera.HasSky)
            sky.Draw(camera, light);
        DrawMarks(camera.Mask);
        Tell("sky, water and marks");
        Rlgl.EnableTexture(shadows.Texture);
        DrawFigures(camera, light);
        Tell("figures");
        sparks.Draw(sight, camera.Transform.Right, camera.Transform.Up, camera.Mask);
        Tell("particles and beams");
        if (isOnFilm)
            film.Show(width, height, camera.Greyness);

        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetCullFace(1);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        (Calls, Triangles) = (figures.Calls + stills.Calls, figures.Triangles + stills.Triangles);
    }

    /// <summary>Follows a change of effort; true when the shadow map is a new one.</summary>
    bool Settle()
    {
        var wanted = Display.HasShadows ? Effort.Now : Effort.Now with { Shadows = 0 };
        if (wanted == effort)
            return false;
        effort = wanted;
        shadows.Release();
        shadows = new(Math.Max(effort.Shadows, 1), effort.IsRich);
        return true;
    }

    /// <summary>Finds what moves in the picture, the nearest first.</summary>
    void Collect(Camera camera)
    {
        sight.Set(camera.Eye, camera.View);
        seen.Clear();
        foreach (var figure in Figure.Shown)
        {
            if (Stills.Takes(figure) || (camera.Mask & 1 << figure.Object.Layer) == 0)
                continue;
            var place = Smooth.PlaceOf(figure.Transform);
            var (middle, radius) = Bounds.Of(figure.Shape);
            if (sight.Frustum.Sees(Vector3.Transform(middle, place), radius * figure.Transform.Scale.X))
                seen.Add((figure, place, Vector3.Distance(place.Translation, sight.Eye)));
        }
        seen.Sort((a, b) => a.Distance.CompareTo(b.Distance));
    }

    void DrawFigures(Camera camera, Daylight light)
    {
        figures.Begin(sight, light, shadows);
        var (outlined, clear) = (false, false);
        foreach (var (figure, place, distance) in seen)
        {
            if (figure.Look is Look.Water or Look.Lava)
                continue;
            if (FigureBrush.IsClear(figure))
                clear = true;
            else
                figures.Draw(figure, place, distance * nearness);
            outlined |= figure.Outline is not null;
        }
        if (outlined)
        {
            var width = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) / 100;
            foreach (var (figure, place, distance) in seen)
                if (figure.Outline is not null)
                    figures.DrawOutline(sight, figure, place, distance, width * distance);
        }
        if (!clear)
            return;
        figures.BeginClear(sight, light, shadows);
        for (var i = seen.Count - 1; i >= 0; i--)
            if (FigureBrush.IsClear(seen[i].Figure) && seen[i].Figure.Look is not (Look.Water or Look.Lava))
                figures.DrawClear(seen[i].Figure, seen[i].Place, seen[i].Distance * nearness);
        Blending.End();
    }

    void DrawLiquids(Daylight light)
    {
        var begun = false;
        foreach (var (figure, place, distance) in seen)
        {
            if (figure.Look is not (Look.Water or Look.Lava))
                continue;
            if (!begun)
                liquids.Begin(sight, light, shadows);
            begun = true;
            liquids.Draw(figure, place, figures.MeshOf(figure.Shape, distance));
        }
    }

    void DrawMarks(int mask)
    {
        marks.Clear();
        if (effort.Shadows == 0)
            foreach (var (figure, place, _) in seen)
                if (figure.CastsShadow && !FigureBrush.IsClear(figure) && figure.Look is not (Look.Water or Look.Lava))
                {
                    var (middle, radius) = Bounds.Of(figure.Shape);
                    marks.AddShadow(Vector3.Transform(middle with { Y = 0 }, place), radius * figure.Transform.Scale.X * 0.38f, 0.4f);
                }
        foreach (var mark in GroundMark.Shown)
            if ((mask & 1 << mark.Object.Layer) != 0)
                marks.Add(mark);
        marks.Draw(sight);
    }

    void DrawShadows(Camera camera, Daylight light, bool changed)
    {
        if (shadows.Cover(GroundSeenBy(camera), light.Sun) || changed)
        {
            shadows.BeginStill();
            if (effort.Shadows > 0)
                stills.DrawShadows(shadows);
        }
        Tell("shadows of still things");
        shadows.BeginMoving();
        if (effort.Shadows == 0)
        {
            shadows.End();
            return;
        }
        figures.BeginShadows(shadows.View);
        foreach (var (figure, place, _) in seen)
            if (figure.CastsShadow && !FigureBrush.IsClear(figure) && figure.Look is not (Look.Water or Look.Lava))
                figures.DrawShadow(figure, place);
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
}
