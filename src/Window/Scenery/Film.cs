using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ruckus.Window;

/// <summary>A picture of the scene on its way to the window: a smaller one, for machines that can't draw every pixel, or one that loses its colours.</summary>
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
            vec3 colour = texture(film, place).rgb;
            pixel = vec4(mix(colour, vec3(dot(colour, vec3(0.3, 0.59, 0.11))), grey.x), 1.0);
        }
        """;

    readonly ShaderProgram program = new(vertex, fragment);
    readonly Quads<Corner> quad = new(new(2, Gl.Float, 0), new(2, Gl.Float, 8));
    uint buffer, texture;
    int width, height;

    public Film()
    {
        var corners = quad.Add();
        for (var i = 0; i < 4; i++)
        {
            var share = new Vector2(i is 0 or 1 ? 0 : 1, i is 0 or 3 ? 0 : 1);
            corners[i] = new(share * 2 - Vector2.One, share);
        }
    }

    /// <summary>What follows is drawn on it.</summary>
    public void Begin(int width, int height)
    {
        if ((width, height) != (this.width, this.height))
            Resize(width, height);
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Fills the window with it.</summary>
    /// <param name="greyness">From 0, all colour, to 1, none.</param>
    public void Show(int windowWidth, int windowHeight, float greyness)
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, windowWidth, windowHeight);
        Rlgl.DisableDepthTest();
        program.Use();
        program.SetTexture("film", 0);
        program.Set("grey", new(greyness));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(texture);
        quad.Draw();
    }

    void Resize(int width, int height)
    {
        if (buffer != 0)
        {
            Rlgl.UnloadFramebuffer(buffer); // and the depth with it
            Rlgl.UnloadTexture(texture);
        }
        (this.width, this.height) = (width, height);
        buffer = Rlgl.LoadFramebuffer();
        texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Raylib.SetTextureFilter(new() { Id = texture, Mipmaps = 1 }, TextureFilter.Bilinear);
        Rlgl.FramebufferAttach(buffer, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(buffer, Rlgl.LoadTextureDepth(width, height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}
