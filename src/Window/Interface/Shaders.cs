/*
 * Holds the GLSL programs that draw the painter's triangles. One vertex program serves them all
 * and hands place, extra and colour through; Fragment then builds the pixel program for an ink.
 * What place and extra mean depends on that ink, so the painter's corners and the shader must
 * agree on it.
 */
namespace Ruckus.Window;

/// <summary>
/// Positions come from Painter.Seen as pixels times depth, and depth. Depth goes out as w, so the
/// division by it yields pixels * scale - 1, and textures keep their perspective.
/// </summary>
static class Shaders
{
    // The names of the attributes are those that the library binds to the places 0 to 3.
    public const string Vertex = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 1) in vec2 vertexTexCoord;
        layout(location = 2) in vec2 vertexNormal;
        layout(location = 3) in vec4 vertexColor;
        uniform vec2 scale;
        out vec2 place;
        out vec2 extra;
        out vec4 colour;
        void main()
        {
            place = vertexTexCoord;
            extra = vertexNormal;
            colour = vertexColor;
            gl_Position = vec4(vertexPosition.xy * scale - vertexPosition.z, 0.0, vertexPosition.z);
        }
        """;

    const string head = """
        #version 330
        in vec2 place;
        in vec2 extra;
        in vec4 colour;
        uniform sampler2D texture0;
        out vec4 pixel;

        """;

    /// <summary>
    /// Plain ink takes extra as outer and inner distance: (1, -1) at place 0 gives 1 * 1, fully
    /// shown. For letters it is threshold and steepness, for pictures greyness and a bias towards
    /// coarser mipmaps. A bias of 3 samples four more points, each 8 * 0.5 = 4 texels off both
    /// ways.
    /// </summary>
    public static string Fragment(Ink ink) => head + ink switch
    {
        Ink.Solid => "void main() { pixel = colour; }",
        // Shown between two distances from the middle of a corner, so a round thing takes a few triangles at any size.
        Ink.Plain => """
            void main()
            {
                float distance = length(place);
                float shown = clamp(extra.x - distance, 0.0, 1.0) * clamp(distance - extra.y, 0.0, 1.0);
                pixel = vec4(colour.rgb, colour.a * shown * shown * (3.0 - 2.0 * shown));
            }
            """,
        Ink.Letters => "void main() { pixel = vec4(colour.rgb, colour.a * clamp((texture(texture0, place).r - extra.x) * extra.y + 0.5, 0.0, 1.0)); }",
        _ => """
            void main()
            {
                vec4 seen = texture(texture0, place, extra.y);
                if (extra.y > 0.0)
                {
                    // The coarse picture alone would show its squares.
                    vec2 step = exp2(extra.y) * 0.5 / vec2(textureSize(texture0, 0));
                    seen = (seen + texture(texture0, place + step, extra.y) + texture(texture0, place - step, extra.y)
                        + texture(texture0, place + vec2(step.x, -step.y), extra.y) + texture(texture0, place + vec2(-step.x, step.y), extra.y)) / 5.0;
                }
                pixel = vec4(mix(seen.rgb, vec3(dot(seen.rgb, vec3(0.3, 0.59, 0.11))), extra.x), seen.a) * colour;
            }
            """,
    };
}
