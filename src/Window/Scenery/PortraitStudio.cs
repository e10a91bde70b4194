using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Takes the portraits that the interface asks for, a few in each frame, and keeps them.</summary>
sealed unsafe class PortraitStudio
{
    const int finer = 2; // taken larger, then shrunk: smooth edges
    const float fieldOfView = 22;

    [StructLayout(LayoutKind.Sequential)]
    record struct Corner(Vector2 At, Vector2 In);

    const string cardVertex = """
        #version 330
        layout(location = 0) in vec2 vertexPosition;
        layout(location = 1) in vec2 vertexTexCoord;
        out vec2 place;
        void main() { gl_Position = vec4(vertexPosition, 1.0, 1.0); place = vertexTexCoord; }
        """;

    const string cardFragment = """
        #version 330
        in vec2 place;
        uniform vec4 card;
        out vec4 pixel;
        void main()
        {
            float glow = smoothstep(1.15, 0.0, length(place - vec2(0.0, 0.1)));
            vec3 colour = card.rgb * (0.82 + 0.1 * place.y) + (card.rgb * 0.4 + 0.14) * glow * glow;
            pixel = vec4(colour, 1.0);
        }
        """;

    readonly Dictionary<Portrait, uint> taken = [];
    readonly List<(Portrait Portrait, Task Sculpting)> waiting = [];
    readonly FigureBrush brush;
    readonly Sight sight = new();
    readonly ShadowMap shadows = new(512, isSoft: true, depth: 16, step: 0.25f);
    readonly ShaderProgram card = new(cardVertex, cardFragment);
    readonly Quads<Corner> quad = new(new(2, Gl.Float, 0), new(2, Gl.Float, 8));
    readonly Daylight light = new() { Mist = 0, SunColour = new(1.0f, 0.9f, 0.76f), FromSky = new(0.36f, 0.41f, 0.52f), FromGround = new(0.3f, 0.25f, 0.25f) };
    readonly uint smallBuffer = Rlgl.LoadFramebuffer();
    uint buffer, colours;
    Vector2 room;

    /// <summary>By which all were taken.</summary>
    int limit = Display.TextureLimit;

    public PortraitStudio(FigureBrush brush)
    {
        this.brush = brush;
        Textures.Register<Portrait>(TextureOf);
    }

    public bool IsBusy => waiting.Count > 0;

    /// <summary>0 as long as it isn't taken.</summary>
    public uint TextureOf(Portrait portrait)
    {
        if (taken.TryGetValue(portrait, out var texture))
            return texture;
        taken[portrait] = 0;
        waiting.Add((portrait, Task.Run(() => portrait.Shape))); // some models are only sculpted now, which takes a while
        return 0;
    }

    /// <summary>Goes on taking portraits for so long, and takes one at least if its model is ready.</summary>
    public void Work(double milliseconds)
    {
        if (limit != Display.TextureLimit)
            TakeAllAnew();
        var start = Stopwatch.GetTimestamp();
        var next = waiting.FindIndex(one => one.Sculpting.IsCompleted);
        if (next < 0)
            return;
        Rlgl.DrawRenderBatchActive();
        for (; next >= 0 && Stopwatch.GetElapsedTime(start).TotalMilliseconds < milliseconds; next = waiting.FindIndex(one => one.Sculpting.IsCompleted))
        {
            var portrait = waiting[next].Portrait;
            waiting.RemoveAt(next);
            if (!portrait.IsDestroyed)
                taken[portrait] = Take(portrait);
        }
        foreach (var (portrait, texture) in taken)
            if (portrait.IsDestroyed)
            {
                Rlgl.UnloadTexture(texture);
                taken.Remove(portrait);
            }
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.SetCullFace(1);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, (int)Canvas.Window.X, (int)Canvas.Window.Y);
    }

    void TakeAllAnew()
    {
        limit = Display.TextureLimit;
        foreach (var texture in taken.Values)
            Rlgl.UnloadTexture(texture);
        taken.Clear();
        waiting.Clear();
    }

    uint Take(Portrait portrait)
    {
        var (width, height) = (portrait.Width * finer, portrait.Height * finer);
        var figure = new Figure { Shape = portrait.Shape, TeamColour = portrait.TeamColour, Accent = portrait.Accent };
        if (portrait.Clip is { } clip)
        {
            var pose = new JointPose[figure.Pose.Length];
            Posing.Read(clip, portrait.At, portrait.Shape.Joints, pose);
            Posing.Compose(portrait.Shape.Joints, pose, figure.Pose);
            figure.Pose.CopyTo(figure.LastPose, 0);
        }
        var (low, high) = Aim(portrait, figure, (float)width / height);

        Rlgl.SetCullFace(0);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableColorBlend();
        shadows.Cover([low, new(high.X, low.Y, low.Z), new(low.X, high.Y, high.Z), high], light.Sun);
        shadows.BeginStill();
        shadows.MoveOn();
        shadows.BeginMoving();
        brush.BeginShadows(shadows.View);
        brush.DrawShadow(figure, Matrix4x4.Identity, exactly: true);
        shadows.End();

        MakeRoom(width, height);
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, width, height);
        var ground = Paints.Of(portrait.Card ?? 0x6A6478) * 255;
        Rlgl.ClearColor((byte)ground.X, (byte)ground.Y, (byte)ground.Z, 0);
        Rlgl.ClearScreenBuffers();
        if (portrait.Card is not null)
            DrawCard(portrait.Card.Value);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(shadows.Texture);
        brush.Begin(sight, light, shadows);
        brush.Draw(figure, Matrix4x4.Identity, 0);
        return Keep(portrait, width, height);
    }

    /// <summary>
    /// Moves the eye to where the model, or a part of it, just fits into the
    /// picture, and the sun with it. Gives the room that the model takes.
    /// </summary>
    (Vector3 Low, Vector3 High) Aim(Portrait portrait, Figure figure, float aspect)
    {
        var shape = portrait.Shape;
        var turned = Turn.Euler(portrait.Pitch, 180 - portrait.Heading, portrait.Roll);
        var (right, up, way) = (Vector3.Transform(Vector3.UnitX, turned), Vector3.Transform(Vector3.UnitY, turned), Vector3.Transform(Vector3.UnitZ, turned));
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var (seenLow, seenHigh) = (low, high);
        var wanted = Array.ConvertAll(portrait.Joints, shape.JointOf);
        for (var i = 0; i < shape.Points.Length; i++)
        {
            var at = shape.Bones.Length > 0 ? Vector3.Transform(shape.Points[i], figure.Pose[shape.Bones[i]]) : shape.Points[i];
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            if (wanted.Length > 0 && !wanted.Contains(shape.Bones[i]))
                continue;
            var seen = new Vector3(Vector3.Dot(at, right), Vector3.Dot(at, up), Vector3.Dot(at, way));
            (seenLow, seenHigh) = (Vector3.Min(seenLow, seen), Vector3.Max(seenHigh, seen));
        }
        if (portrait.Sees is { } all)
            (seenLow, seenHigh) = (new(-all / 2, -all * 0.05f, seenLow.Z), new(all / 2, all * 0.95f, seenHigh.Z));
        seenLow.Y -= (seenHigh.Y - seenLow.Y) * portrait.Below;
        var (middle, half) = ((seenLow + seenHigh) / 2, (seenHigh - seenLow) / 2);
        var size = MathF.Max(half.Y, half.X / aspect) * 1.12f / portrait.Zoom;
        var away = size / MathF.Tan(float.DegreesToRadians(fieldOfView / 2)) + half.Z * 0.5f;
        var eye = right * middle.X + up * middle.Y + way * (middle.Z - away);
        sight.Set(eye, Matrix4x4.CreateLookAtLeftHanded(eye, eye + way, up)
            * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(fieldOfView), aspect, away * 0.1f, away * 3));
        light.Sun = Vector3.Normalize(up * 0.75f - right * 0.5f - way * 0.75f);
        return (low, high);
    }

    void DrawCard(uint colour)
    {
        quad.Clear();
        var corners = quad.Add();
        for (var i = 0; i < 4; i++)
        {
            var at = new Vector2(i is 0 or 1 ? -1 : 1, i is 0 or 3 ? -1 : 1);
            corners[i] = new(at, at);
        }
        card.Use();
        card.Set("card", Paints.Of(colour));
        quad.Draw();
    }

    uint Keep(Portrait portrait, int width, int height)
    {
        var (across, down) = (Math.Max(portrait.Width >> Display.TextureLimit, 1), Math.Max(portrait.Height >> Display.TextureLimit, 1));
        var texture = new Texture2D
        {
            Id = Rlgl.LoadTexture(null, across, down, PixelFormat.UncompressedR8G8B8A8, 1),
            Width = across, Height = down, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        };
        Rlgl.FramebufferAttach(smallBuffer, texture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Gl.Shrink(buffer, width, height, smallBuffer, across, down);
        Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
        return texture.Id;
    }

    void MakeRoom(int width, int height)
    {
        if (room.X >= width && room.Y >= height)
            return;
        if (buffer != 0)
        {
            Rlgl.UnloadFramebuffer(buffer); // and the depth with it
            Rlgl.UnloadTexture(colours);
        }
        room = Vector2.Max(room, new(width, height));
        buffer = Rlgl.LoadFramebuffer();
        colours = Rlgl.LoadTexture(null, (int)room.X, (int)room.Y, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.FramebufferAttach(buffer, colours, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(buffer, Rlgl.LoadTextureDepth((int)room.X, (int)room.Y, true), FramebufferAttachType.Depth,
            FramebufferAttachTextureType.Renderbuffer, 0);
    }
}
