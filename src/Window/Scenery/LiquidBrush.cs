using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Draws flat surfaces that flow: water with bands of light, lava with a cracked crust. Their own colours are kept.</summary>
sealed class LiquidBrush
{
    const string vertex = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 2) in vec4 vertexColor;
        uniform vec4 model[3];
        uniform vec4 view[4];
        uniform vec4 light[3];
        out vec3 spot;
        out vec2 place;
        out vec3 colour;
        void main()
        {
            vec4 at = vec4(vertexPosition, 1.0);
            at = vec4(dot(model[0], at), dot(model[1], at), dot(model[2], at), 1.0);
            gl_Position = vec4(dot(view[0], at), dot(view[1], at), dot(view[2], at), dot(view[3], at));
            spot = vec3(dot(light[0], at), dot(light[1], at), dot(light[2], at));
            place = vec2(at.x, at.z + at.y); // a fall goes on where its brook ends
            colour = vertexColor.rgb;
        }
        """;

    const string fragment = """
        #version 330
        in vec3 spot;
        in vec2 place;
        in vec3 colour;
        uniform sampler2DShadow shadows;
        uniform vec4 flow; // seconds, and 1 for lava
        uniform vec4 run; // of the bands, and of what shines
        uniform vec4 tint;
        out vec4 pixel;

        // A net of bent lines that drifts and never repeats: 0 on them, 1 in the middle of its meshes.
        float net(vec2 at, float time)
        {
            at += vec2(sin(at.y * 0.9 + time * 0.8), cos(at.x * 0.8 - time * 0.6)) * 0.7;
            return abs(sin(at.x * 1.5 + sin(at.y * 0.7 + time * 0.3)) * sin(at.y * 1.7 - sin(at.x * 0.6 - time * 0.4)));
        }

        void main()
        {
            float lit = texture(shadows, spot) * 0.3 + 0.7;
            if (flow.y > 0.5)
            {
                float crack = net((place - run.xy) * 0.9, flow.x * 0.25);
                float heat = 0.75 + 0.25 * sin(flow.x * 1.7 + place.x + place.y * 0.7);
                vec3 glow = mix(vec3(1.0, 0.86, 0.35), colour, smoothstep(0.0, 0.3, crack));
                pixel = vec4(mix(glow, colour * vec3(0.42, 0.28, 0.3), smoothstep(0.3, 0.75, crack) * heat), 1.0) * tint;
                return;
            }
            // Broad soft bands, and thin bright lines that come and go.
            float near = net((place - run.xy) * 0.7, flow.x * 0.8), fine = net((place - run.zw) * 1.3 + 7.0, flow.x);
            float here = smoothstep(-0.2, 1.0, sin(place.x * 0.8 + flow.x * 0.5) * sin(place.y * 0.9 - flow.x * 0.4));
            float shine = smoothstep(0.13, 0.0, fine) * here * 0.55 + smoothstep(0.35, 0.0, near) * 0.1;
            pixel = vec4((colour * (0.9 + 0.16 * near) + shine * vec3(0.8, 0.92, 1.0)) * lit, 1.0) * tint;
        }
        """;

    readonly ShaderProgram program = new(vertex, fragment);
    readonly Vector4[] model = new Vector4[3];

    public void Begin(Sight sight, Daylight sky, ShadowMap shadows) => sight.Light(program, sky, shadows);

    public void Draw(Figure figure, in Matrix4x4 place, ShapeMesh mesh)
    {
        Rows.Write(place, model);
        program.SetAll("model", model);
        program.Set("flow", new((float)(Clock.Real % 1000), figure.Look == Look.Lava ? 1 : 0, 0, 0));
        program.Set("run", new(figure.Bands.X, figure.Bands.Y, figure.Shine.X, figure.Shine.Y));
        program.Set("tint", figure.Tint);
        mesh.Draw();
    }
}
