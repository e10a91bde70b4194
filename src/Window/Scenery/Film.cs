using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>
/// A picture of the scene on its way to the window: with smooth edges, or smaller, for machines that can't draw every pixel, or losing its colours.
/// </summary>
sealed unsafe class Film
{
    [StructLayout(LayoutKind.Sequential)]
    record struct Corner(Vector2 At, Vector2 In);

    const string vertex = """
        #version 330
        layout(location = 0) in vec2 vertexPosition;
        layout(location = 1) in vec2 vertexTexCoord;
        out vec2 place;
        void main() { gl_Position = vec4(vertexPosition, 0.0, 1.0); place = vertexTexCoord; }
        """;

    const string fragment = """
        #version 330
        in vec2 place;
        uniform sampler2D film;
        uniform vec4 grey;
        out vec4 pixel;
        void main()
        {
            vec4 seen = texture(film, place);
            pixel = vec4(mix(seen.rgb, vec3(dot(seen.rgb, vec3(0.3, 0.59, 0.11))), grey.x), seen.a);
        }
        """;

    readonly ShaderProgram program = new(vertex, fragment);
    readonly Quads<Corner> quad = new(new(2, Gl.Float, 0), new(2, Gl.Float, 8));
    uint buffer, texture, sampleBuffer, colours;
    int width, height, samples;

    public Film()
    {
        var corners = quad.Add();
        for (var i = 0; i < 4; i++)
        {
            var share = new Vector2(i is 0 or 1 ? 0 : 1, i is 0 or 3 ? 0 : 1);
            corners[i] = new(share * 2 - Vector2.One, share);
        }
    }

    /// <summary>What follows is drawn on it, over nothing.</summary>
    /// <param name="samples">For each pixel; 4 make smooth edges.</param>
    public void Begin(int width, int height, int samples)
    {
        if ((width, height, samples) != (this.width, this.height, this.samples))
            Resize(width, height, samples);
        Rlgl.EnableFramebuffer(samples > 1 ? sampleBuffer : buffer);
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Lays it over the window.</summary>
    /// <param name="greyness">From 0, all colour, to 1, none.</param>
    public void Show(int windowWidth, int windowHeight, float greyness)
    {
        if (samples > 1)
            Gl.Copy(sampleBuffer, buffer, width, height);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, windowWidth, windowHeight);
        Rlgl.DisableDepthTest();
        Blending.Begin(isMultiplied: true);
        program.Use();
        program.SetTexture("film", 0);
        program.Set("grey", new(greyness));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(texture);
        quad.Draw();
        Blending.End();
    }

    void Resize(int width, int height, int samples)
    {
        if (buffer != 0)
        {
            Rlgl.UnloadFramebuffer(buffer); // and the depth with it
            Rlgl.UnloadTexture(texture);
        }
        if (sampleBuffer != 0)
        {
            Gl.DeleteSamples(colours);
            Rlgl.UnloadFramebuffer(sampleBuffer); // and the depth with it
            sampleBuffer = 0;
        }
        (this.width, this.height, this.samples) = (width, height, samples);
        buffer = Rlgl.LoadFramebuffer();
        texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Raylib.SetTextureFilter(new() { Id = texture, Mipmaps = 1 }, TextureFilter.Bilinear);
        Rlgl.FramebufferAttach(buffer, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(buffer, Rlgl.LoadTextureDepth(width, height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (samples < 2)
            return;
        sampleBuffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(sampleBuffer);
        colours = Gl.AttachSamples(isDepth: false, samples, width, height);
        _ = Gl.AttachSamples(isDepth: true, samples, width, height);
    }
}
