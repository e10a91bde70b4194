/*
 * Draws each shown badge as a round picture with a coloured edge, turned to the camera. Draw sets
 * up blending and the shader once, then for each badge binds the face's texture from the studio,
 * limits the radius by its depth and lets Place write the corners. One quad is used again for each
 * badge, so it is filled and drawn before the next one.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Draws portraits that stand in the scene.</summary>
sealed class BadgeBrush(PortraitStudio studio)
{
    /// <summary>
    /// The quad's layout below depends on this order: three floats at 0, two at 12.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    record struct Corner(Vector3 At, Vector2 In);

    const string vertex = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 1) in vec2 vertexTexCoord;
        uniform vec4 view[4];
        out vec2 place;
        void main()
        {
            vec4 at = vec4(vertexPosition, 1.0);
            gl_Position = vec4(dot(view[0], at), dot(view[1], at), dot(view[2], at), dot(view[3], at));
            place = vertexTexCoord;
        }
        """;

    /// <summary>
    /// The picture fills the inner 0.84 of the circle and the edge colour the rest. The minus turns
    /// it upright: place.y 0.84 reads the texture at 0 and -0.84 at 1. The change of away from
    /// pixel to pixel sets the width of the soft borders, so they stay about a pixel wide at any
    /// size.
    /// </summary>
    const string fragment = """
        #version 330
        in vec2 place;
        uniform sampler2D face;
        uniform vec4 edge;
        out vec4 pixel;
        void main()
        {
            const float inner = 0.84;
            float away = length(place), soft = fwidth(away);
            vec3 picture = texture(face, vec2(0.5, -0.5) * place / inner + 0.5).rgb;
            pixel = vec4(mix(picture, edge.rgb, smoothstep(inner - soft, inner, away)), 1.0 - smoothstep(1.0 - soft, 1.0, away));
        }
        """;

    /// <summary>As a share of half the picture's height: who flies past the eye doesn't hide the fight behind his face.</summary>
    const float widest = 0.11f;

    readonly ShaderProgram program = new(vertex, fragment);
    readonly Quads<Corner> quad = new(new(3, Gl.Float, 0), new(2, Gl.Float, 12));

    public void Draw(Sight sight, Camera camera)
    {
        if (Badge.Shown.Count == 0)
            return;
        Blending.Begin();
        sight.Show(program);
        program.SetTexture("face", 0);
        Rlgl.ActiveTextureSlot(0);
        // The shift binds before the &, so this tests the bit of the badge's layer. A texture of 0
        // means there is nothing to show, and the badge is passed over.
        foreach (var badge in Badge.Shown)
            if (badge.Face is { } face && (camera.Mask & 1 << badge.Object.Layer) != 0 && studio.TextureOf(face) is not 0 and var texture)
            {
                Rlgl.EnableTexture(texture);
                program.Set("edge", Paints.Of(badge.Edge));
                var middle = Smooth.PositionOf(badge.Transform);
                // Depth along the view, not distance, because the height of the picture grows with
                // depth.
                var away = Vector3.Dot(middle - camera.Transform.Position, camera.Transform.Forward);
                // With a field of view of 60 degrees and depth 10, half the picture is 5.77 high,
                // so the radius is at most 0.635. Behind the camera the product is negative and
                // the clamp makes it 0.
                var radius = Math.Clamp(widest * away * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2), 0, badge.Radius);
                Place(middle, camera.Transform.Right * radius, camera.Transform.Up * radius);
                quad.Draw();
            }
        Blending.End();
    }

    void Place(Vector3 middle, Vector3 right, Vector3 up)
    {
        quad.Clear();
        var corners = quad.Add();
        for (var i = 0; i < 4; i++)
        {
            // Goes around the edge: (-1, -1), (-1, 1), (1, 1), (1, -1). The same numbers serve as
            // the shader's place in the circle.
            var at = new Vector2(i is 0 or 1 ? -1 : 1, i is 0 or 3 ? -1 : 1);
            corners[i] = new(middle + right * at.X + up * at.Y, at);
        }
    }
}
