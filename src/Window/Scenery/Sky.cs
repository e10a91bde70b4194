using System.Numerics;
using System.Runtime.InteropServices;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>The sky behind everything: from the mist at the horizon up into the blue, with the sun and a few clouds.</summary>
sealed class Sky
{
    [StructLayout(LayoutKind.Sequential)]
    record struct Corner(Vector2 At, Vector3 Way);

    const string vertex = """
        #version 330
        layout(location = 0) in vec2 vertexPosition;
        layout(location = 1) in vec3 vertexNormal;
        out vec3 way;
        void main()
        {
            gl_Position = vec4(vertexPosition, 1.0, 1.0);
            way = vertexNormal;
        }
        """;

    const string fragment = """
        #version 330
        in vec3 way;
        uniform vec4 sun, zenith, horizon;
        out vec4 pixel;
        void main()
        {
            vec3 to = normalize(way);
            float high = max(to.y, 0.0);
            vec3 colour = mix(zenith.rgb, horizon.rgb, pow(1.0 - high, 5.0));
            float near = max(dot(to, sun.xyz), 0.0);
            colour += vec3(1.0, 0.85, 0.6) * (pow(near, 24.0) * 0.25 + smoothstep(0.9985, 0.999, near));

            // Clouds lie on a plane far up: two wavy fields, and what rises out of both is white.
            vec2 at = to.xz / (high + 0.18) * 2.2;
            float field = sin(at.x * 1.3 + sin(at.y * 0.9) * 1.4) + sin(at.y * 1.7 + sin(at.x * 1.1 + 2.0) * 1.2) + 0.45 * sin(at.x * 4.1 + at.y * 2.3) * sin(at.y * 3.7);
            float cloud = smoothstep(0.95, 1.25, field) * smoothstep(0.02, 0.2, high);
            pixel = vec4(mix(colour, mix(horizon.rgb, vec3(1.0), smoothstep(1.0, 1.7, field) * 0.5 + 0.5), cloud * 0.85), 1.0);
        }
        """;

    readonly ShaderProgram program = new(vertex, fragment);
    readonly Quads<Corner> quad = new(new(2, Gl.Float, 0), new(3, Gl.Float, 8));

    public void Draw(Camera camera, Daylight light)
    {
        var size = Canvas.Window;
        quad.Clear();
        var corners = quad.Add();
        for (var i = 0; i < 4; i++)
        {
            var share = new Vector2(i is 0 or 1 ? 0 : 1, i is 0 or 3 ? 0 : 1);
            corners[i] = new(share * 2 - Vector2.One, camera.ScreenRay(share * size).Way);
        }
        // Looking down at the ground there is no sky to be seen.
        if (MathF.Max(corners[1].Way.Y, corners[2].Way.Y) < -0.02f)
            return;
        program.Use();
        program.Set("sun", new(light.Sun, 0));
        program.Set("zenith", Paints.Of(light.Zenith));
        program.Set("horizon", Paints.Of(light.Horizon));
        quad.Draw();
    }
}
