namespace Ruckus.Window;

/// <summary>
/// Light is worked out for each corner, once as it is in the sun and once in the shade; a pixel only chooses between the two.
/// That keeps the picture rich where the processor has to draw it.
/// </summary>
static class SceneryShaders
{
    public const int MostJoints = 32;

    const string place = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 1) in vec4 vertexNormal;
        layout(location = 2) in vec4 vertexColor;
        uniform vec4 joints[96];
        uniform vec4 model[3];
        uniform vec4 view[4];

        vec3 turned(vec4 by[3], vec4 what) { return vec3(dot(by[0], what), dot(by[1], what), dot(by[2], what)); }
        vec4 seen(vec3 world) { vec4 at = vec4(world, 1.0); return vec4(dot(view[0], at), dot(view[1], at), dot(view[2], at), dot(view[3], at)); }

        """;

    const string moving = """
        void put(out vec3 world, out vec3 normal)
        {
            int bone = int(vertexNormal.w * 127.0 + 0.5) * 3;
            vec4 joint[3] = vec4[3](joints[bone], joints[bone + 1], joints[bone + 2]);
            normal = normalize(turned(model, vec4(turned(joint, vec4(vertexNormal.xyz, 0.0)), 0.0)));
            world = turned(model, vec4(turned(joint, vec4(vertexPosition, 1.0)), 1.0));
        }

        """;

    const string still = """
        void put(out vec3 world, out vec3 normal)
        {
            normal = vertexNormal.xyz;
            world = vertexPosition;
        }

        """;

    const string lit = """
        uniform vec4 light[3];
        uniform vec4 eye;
        uniform vec4 tint;
        uniform vec4 team;
        uniform vec4 accent;
        uniform vec4 look; // grey, ice, and how much shows where it faces the eye and at its rim
        uniform vec4 sun, sunColour, fromSky, fromGround, mist, mistColour;
        out vec3 inSun;
        out vec3 inShade;
        out vec3 spot;
        out float alpha;

        // Squares and roots stand for the screen's true curve of 2.2, which costs several times as much.
        vec3 film(vec3 c) { return sqrt(clamp(c * (2.51 * c + 0.03) / (c * (2.43 * c + 0.59) + 0.14), 0.0, 1.0)); }

        void main()
        {
            vec3 world, normal;
            put(world, normal);
            gl_Position = seen(world);
            spot = turned(light, vec4(world + normal * sun.w, 1.0)); // a little off the surface, or it would shade itself

            int kind = int(vertexColor.a * 255.0 + 0.5);
            vec3 paint = kind == 1 ? team.rgb : kind == 2 ? accent.rgb : vertexColor.rgb;
            paint = mix(paint, vec3(dot(paint, vec3(0.3, 0.59, 0.11))), look.x);
            paint = mix(paint, vec3(0.62, 0.86, 1.0), look.y) * tint.rgb;
            paint *= paint;

            vec3 toEye = normalize(eye.xyz - world);
            float facing = max(dot(normal, toEye), 0.0), edge = (1.0 - facing) * (1.0 - facing) * (1.0 - facing);
            float lit = smoothstep(-0.12, 0.65, dot(normal, sun.xyz));
            vec3 ambient = mix(fromGround.rgb, fromSky.rgb, normal.y * 0.5 + 0.5);
            ambient *= mix(0.62, 1.0, smoothstep(0.0, 0.45, vertexPosition.y + eye.w)); // darker where it meets the ground
            float rim = edge * 0.56 * smoothstep(-0.2, 0.8, normal.y + 0.3);
            float shine = pow(max(dot(normal, normalize(sun.xyz + toEye)), 0.0), 40.0) * (0.12 + look.y) * lit;
            vec3 shade = paint * (ambient + rim * 0.35);
            vec3 bright = paint * (ambient + lit * sunColour.rgb + rim * (0.35 + 0.65 * lit)) + shine;
            float far = smoothstep(mist.x, mist.y, length(eye.xyz - world)) * mist.z;
            inSun = film(mix(bright, mistColour.rgb, far));
            inShade = film(mix(shade, mistColour.rgb, far));
            alpha = tint.a * mix(look.z, look.w, 1.0 - facing * facing);
        }
        """;

    public const string MovingVertex = place + moving + lit;
    public const string StillVertex = place + still + lit;

    /// <summary>The share of the sun that reaches a place, with edges one pixel of the map wide, or softer ones.</summary>
    public const string QuickLook = "float sunlight(vec3 at) { return texture(shadows, at); }\n";
    public const string SoftLook = """
        float sunlight(vec3 at)
        {
            vec2 step = 1.0 / vec2(textureSize(shadows, 0));
            float lit = texture(shadows, at);
            for (int i = 0; i < 8; i++)
            {
                float turn = float(i) * 0.785 + 0.3;
                lit += texture(shadows, at + vec3(vec2(cos(turn), sin(turn)) * step * (i % 2 == 0 ? 1.9 : 1.1), 0.0));
            }
            return lit / 9.0;
        }

        """;

    const string surface = """
        #version 330
        in vec3 inSun;
        in vec3 inShade;
        in vec3 spot;
        in float alpha;
        uniform sampler2DShadow shadows;
        out vec4 pixel;

        """ + QuickLook;

    public const string Solid = surface + "void main() { pixel = vec4(mix(inShade, inSun, sunlight(spot)), 1.0); }";
    public const string Clear = surface + "void main() { pixel = vec4(mix(inShade, inSun, sunlight(spot)), alpha); }";

    public const string Hidden = """
        #version 330
        in float alpha;
        uniform vec4 colour;
        out vec4 pixel;
        void main()
        {
            pixel = vec4(colour.rgb * mix(0.84, 1.0, smoothstep(0.35, 0.75, alpha)), colour.a);
        }
        """;

    const string flat = """
        uniform vec4 line; // how far it stands off, how deep it lies behind its place, and 1 to lie before everything
        void main()
        {
            vec3 world, normal;
            put(world, normal);
            gl_Position = seen(world + normal * line.x);
            gl_Position.z = mix(gl_Position.z, -0.999 * gl_Position.w, line.z) + line.y;
        }
        """;

    public const string MovingShadowVertex = place + moving + flat;
    public const string StillShadowVertex = place + still + flat;

    public const string Shadow = "#version 330\nvoid main() { }";
    public const string Outline = "#version 330\nuniform vec4 colour; out vec4 pixel; void main() { pixel = colour; }";
}
