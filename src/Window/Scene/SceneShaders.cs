/*
 * Holds the GLSL sources for the scene, its shadow map and its sparks. The scene and shadow
 * shaders share one opening that poses a point by its bone, puts it into the world and projects
 * it, so both passes agree on where a surface is. Matrices arrive as the vectors that
 * Program.Columns makes, and each is applied by dot products. Names of uniforms and attribute
 * locations must match what SceneView, Mesh and Sparks set.
 */
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>
/// Light is worked out for each corner, once as it is in the sun and once in the shade; a pixel only chooses between the two.
/// That keeps the picture rich on machines whose processor draws.
/// </summary>
static class SceneShaders
{
    /// <summary>
    /// Three vectors for each joint make the 96 of the joints array in the shader text; the two
    /// numbers must change together.
    /// </summary>
    public const int MostJoints = 32;

    /// <summary>
    /// The bone number travels in the fourth byte of the normal: 5 arrives as 5/127, is rounded
    /// back to 5, and its vectors start at joints[15]. Normals are turned with w = 0, so that
    /// shifts don't touch them. The argument further pushes the point out along its normal, which
    /// makes the outline fatter than the body.
    /// </summary>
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

        void put(float further, out vec3 world, out vec3 normal)
        {
            int bone = int(vertexNormal.w * 127.0 + 0.5) * 3;
            vec4 joint[3] = vec4[3](joints[bone], joints[bone + 1], joints[bone + 2]);
            vec3 facing = turned(joint, vec4(vertexNormal.xyz, 0.0));
            vec3 at = turned(joint, vec4(vertexPosition, 1.0));
            normal = normalize(turned(model, vec4(facing, 0.0)));
            world = turned(model, vec4(at, 1.0)) + normal * further;
        }

        """;

    /// <summary>
    /// Alpha is no opacity here but a choice of paint: 1 takes the team's colour, 2 the accent,
    /// anything else the point's own. Unlit points leave early with inSun equal to inShade, so
    /// shadows can't change them. Otherwise paint is raised to 2.2 before lighting, and film brings
    /// it back for the screen. The shadow lookup starts 0.06 off the surface, lest a surface shade
    /// itself. Mist grows between 55 and 130 units and hides at most 60 percent.
    /// </summary>
    public const string Vertex = place + """
        uniform vec4 light[3];
        uniform vec4 eye;
        uniform vec4 tint;
        uniform vec4 team;
        uniform vec4 accent;
        uniform vec4 look; // how far the line stands off, grey, ice, unlit
        const vec3 sun = normalize(vec3(-0.45, 0.82, -0.36));
        out vec3 inSun;
        out vec3 inShade;
        out vec3 spot;

        vec3 film(vec3 c) { return pow(clamp(c * (2.51 * c + 0.03) / (c * (2.43 * c + 0.59) + 0.14), 0.0, 1.0), vec3(1.0 / 2.2)); }

        void main()
        {
            vec3 world, normal;
            put(look.x, world, normal);
            gl_Position = seen(world);
            spot = turned(light, vec4(world + normal * 0.06, 1.0));

            int kind = int(vertexColor.a * 255.0 + 0.5);
            vec3 paint = kind == 1 ? team.rgb : kind == 2 ? accent.rgb : vertexColor.rgb;
            paint = mix(paint, vec3(dot(paint, vec3(0.3, 0.59, 0.11))), look.y);
            paint = mix(paint, vec3(0.62, 0.86, 1.0), look.z) * tint.rgb;
            if (look.w > 0.5)
            {
                inSun = inShade = paint;
                return;
            }
            paint = pow(paint, vec3(2.2));
            vec3 toEye = normalize(eye.xyz - world);
            float lit = smoothstep(-0.12, 0.65, dot(normal, sun));
            vec3 ambient = mix(vec3(0.42, 0.33, 0.30), vec3(0.50, 0.62, 0.85), normal.y * 0.5 + 0.5) * 0.57;
            ambient *= mix(0.62, 1.0, smoothstep(0.0, 0.45, vertexPosition.y + eye.w));
            float rim = pow(1.0 - max(dot(normal, toEye), 0.0), 3.0) * 0.56 * smoothstep(-0.2, 0.8, normal.y + 0.3);
            float shine = pow(max(dot(normal, normalize(sun + toEye)), 0.0), 40.0) * 0.12 * lit;
            vec3 shade = paint * (ambient + rim * 0.35), bright = paint * (ambient + lit * vec3(1.02, 0.90, 0.72) + rim * (0.35 + 0.65 * lit)) + shine;
            float mist = smoothstep(55.0, 130.0, length(eye.xyz - world)) * 0.6;
            const vec3 far = vec3(0.42, 0.60, 0.72);
            inSun = film(mix(bright, far, mist));
            inShade = film(mix(shade, far, mist));
        }
        """;

    /// <summary>
    /// Outside the map a pixel counts as sunlit. Inside, each neighbour is compared first and the
    /// answers are blended, because blended depths would belong to no surface. With part (0.25,
    /// 0.5) and only the two left neighbours free, lit is 0.75. The small amount taken off the
    /// depth keeps lit surfaces from striping themselves.
    /// </summary>
    public const string Fragment = """
        #version 330
        in vec3 inSun;
        in vec3 inShade;
        in vec3 spot;
        uniform sampler2D shadows;
        uniform vec4 tint;
        out vec4 pixel;
        void main()
        {
            float lit = 1.0;
            if (spot.x > 0.0 && spot.x < 1.0 && spot.y > 0.0 && spot.y < 1.0)
            {
                // Four neighbours, weighed by how near they are: a soft edge for the price of four looks.
                vec2 size = vec2(textureSize(shadows, 0)), at = spot.xy * size - 0.5, part = fract(at);
                vec2 first = (floor(at) + 0.5) / size, next = first + 1.0 / size;
                float depth = spot.z - 0.0008;
                vec4 free = vec4(texture(shadows, first).r, texture(shadows, vec2(next.x, first.y)).r, texture(shadows, vec2(first.x, next.y)).r, texture(shadows, next).r);
                free = vec4(greaterThan(free, vec4(depth)));
                lit = mix(mix(free.x, free.y, part.x), mix(free.z, free.w, part.x), part.y);
            }
            pixel = vec4(mix(inShade, inSun, lit), tint.a);
        }
        """;

    /// <summary>
    /// Poses points just as the scene does, so that a shadow follows the figure's movement; 0.0
    /// leaves the outline out of it.
    /// </summary>
    public const string ShadowVertex = place + """
        void main()
        {
            vec3 world, normal;
            put(0.0, world, normal);
            gl_Position = seen(world);
        }
        """;

    /// <summary>
    /// Nothing but depth is wanted, and that is written without any code here.
    /// </summary>
    public const string ShadowFragment = "#version 330\nvoid main() { }";

    /// <summary>
    /// Corners come in world space already turned to the eye, so only the projection is left.
    /// </summary>
    public const string SparkVertex = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 1) in vec2 vertexTexCoord;
        layout(location = 2) in vec4 vertexColor;
        uniform vec4 view[4];
        out vec2 corner;
        out vec4 colour;
        void main()
        {
            vec4 at = vec4(vertexPosition, 1.0);
            gl_Position = vec4(dot(view[0], at), dot(view[1], at), dot(view[2], at), dot(view[3], at));
            corner = vertexTexCoord;
            colour = vertexColor;
        }
        """;

    /// <summary>
    /// Opacity falls smoothly from the middle to nothing at distance 1: halfway out, near is 0.5
    /// and the factor 0.25 * 2 = 0.5. The quad's corners, further out than 1, vanish, which makes a
    /// spark round.
    /// </summary>
    public const string SparkFragment = """
        #version 330
        in vec2 corner;
        in vec4 colour;
        out vec4 pixel;
        void main()
        {
            float near = clamp(1.0 - length(corner), 0.0, 1.0);
            pixel = vec4(colour.rgb, colour.a * near * near * (3.0 - 2.0 * near));
        }
        """;
}
