using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Draws what lies flat on the ground: signs, and round shadows where there are no real ones.</summary>
sealed class MarkBrush
{
    const float margin = 0.1f, above = 0.06f, wide = 1.5f, chevron = 2;

    [StructLayout(LayoutKind.Sequential)]
    record struct Corner(Vector3 At, Vector2 In, Vector4 Form, Vector2 Moved, uint Line, uint Fill);

    const string vertex = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 1) in vec2 vertexTexCoord;
        layout(location = 2) in vec4 vertexForm;
        layout(location = 3) in vec2 vertexMoved;
        layout(location = 4) in vec4 vertexLine;
        layout(location = 5) in vec4 vertexFill;
        uniform vec4 view[4];
        out vec2 place;
        flat out vec4 form;
        flat out vec2 moved;
        flat out vec4 line;
        flat out vec4 fill;
        void main()
        {
            vec4 at = vec4(vertexPosition, 1.0);
            gl_Position = vec4(dot(view[0], at), dot(view[1], at), dot(view[2], at), dot(view[3], at));
            place = vertexTexCoord;
            form = vertexForm;
            moved = vertexMoved;
            line = vertexLine;
            fill = vertexFill;
        }
        """;

    // Distances to the edge are in units of the world, below 0 inside; so every line is sharp at any size.
    const string fragment = """
        #version 330
        in vec2 place;
        flat in vec4 form; // kind, reach, breadth, width of the line
        flat in vec2 moved; // progress, and how far its chevrons have run; below 0 without any
        flat in vec4 line;
        flat in vec4 fill;
        out vec4 pixel;

        float strip(float from, float to, float wide) { return max(abs(place.x) - wide, max(place.y - to, from - place.y)); }

        void main()
        {
            float away = length(place), edge = away - form.y, filled = away / form.y, dashes = 1.0, progress = moved.x;
            if (form.x == 6.0 || form.x == 8.0)
            {
                pixel = vec4(fill.rgb, fill.a * smoothstep(1.0, 0.25, filled));
                return;
            }
            if (form.x == 2.0)
            {
                float angle = radians(form.z * 0.5);
                edge = max(edge, dot(vec2(abs(place.x), place.y), vec2(cos(angle), -sin(angle))));
            }
            else if (form.x == 3.0)
            {
                float head = min(form.z * 1.6, form.y * 0.5), tip = form.y - place.y;
                edge = min(strip(0.0, form.y - head, form.z * 0.5), max(abs(place.x) * 0.75 - tip * 0.75 * form.z / head, form.y - head - place.y));
                filled = place.y / form.y;
            }
            else if (form.x == 4.0)
            {
                edge = strip(0.0, form.y, form.z * 0.5);
                filled = place.y / form.y;
            }
            else if (form.x == 5.0)
            {
                float turns = atan(place.x, place.y) / 6.2831853 * max(round(form.y * 5.0), 6.0);
                dashes = smoothstep(0.25, 0.3, abs(fract(turns) - 0.5));
            }
            else if (form.x == 7.0)
            {
                filled = fract(atan(place.x, place.y) / 6.2831853 + 1.0);
                dashes = filled < progress ? 1.0 : 0.3;
            }
            float soft = fwidth(edge);
            float inside = clamp(0.5 - edge / soft, 0.0, 1.0);
            float border = inside * clamp(0.5 + (edge + form.w) / soft, 0.0, 1.0) * dashes * line.a;
            float depth = form.x == 7.0 ? 0.5 : 0.6 + 0.4 * smoothstep(0.0, 1.0, filled);
            float area = inside * fill.a * (depth + (filled < progress ? 1.6 : 0.0));
            if (moved.y >= 0.0)
                area *= 0.7 + 2.0 * smoothstep(0.62, 0.7, fract((place.y + abs(place.x) * 0.7) / 2.0 - moved.y));
            // A faint dark seam around it keeps it readable on pale ground.
            float seam = clamp(0.5 - (edge - 0.05) / soft, 0.0, 1.0) * (1.0 - inside) * dashes * line.a * 0.35;
            float both = border + area * (1.0 - border) + seam;
            pixel = vec4(mix(fill.rgb, line.rgb, border / max(both, 0.001)) * (1.0 - seam / max(both, 0.001)), both);
        }
        """;

    readonly ShaderProgram program = new(vertex, fragment);
    readonly Quads<Corner> quads = new(new(3, Gl.Float, 0), new(2, Gl.Float, 12), new(4, Gl.Float, 20), new(2, Gl.Float, 36),
        new(4, Gl.UnsignedByte, 44), new(4, Gl.UnsignedByte, 48));

    public void Clear() => quads.Clear();

    public void Add(GroundMark mark)
    {
        // An object's size changes the reach, never the width of the line.
        var place = Smooth.PlaceOf(mark.Transform);
        var scale = new Vector3(place.M11, place.M12, place.M13).Length();
        if (scale < 0.001f)
            return;
        place = Matrix4x4.CreateScale(1 / scale, 1, 1 / scale) * place;
        var isLong = mark.Form is MarkForm.Arrow or MarkForm.Strip;
        var (reach, breadth) = (mark.Reach * scale, isLong ? mark.Breadth * scale : mark.Breadth);
        var (form, line) = (new Vector4((int)mark.Form, reach, breadth, mark.Line), Paints.Packed(mark.Colour, mark.Opacity));
        var fill = mark.Form == MarkForm.Ring ? 0 : mark.Opacity * mark.Fill;
        var isRound = mark.Form is MarkForm.Disc or MarkForm.Ring or MarkForm.Dashes;
        if (isRound && fill == 0 && reach > wide)
        {
            AddBand(place, reach, form, line);
            return;
        }
        var (half, from) = mark.Form switch
        {
            MarkForm.Arrow or MarkForm.Strip => (breadth * 1.4f, 0),
            MarkForm.Cone when breadth < 180 => (reach * (breadth < 90 ? MathF.Sin(float.DegreesToRadians(breadth / 2)) : 1), 0),
            _ => (reach, -reach),
        };
        var run = mark.Flow == 0 ? -1 : (float)(Clock.Real * mark.Flow / chevron % 1);
        Add(place, new(-half, from), new(half, reach), form, new(mark.Progress, run), line, Paints.Packed(mark.Colour, fill));
    }

    /// <summary>A wide ring with nothing in it: only where the line runs are there pixels to think about.</summary>
    void AddBand(in Matrix4x4 place, float reach, Vector4 form, uint line)
    {
        const int pieces = 20;
        var (inner, outer) = (reach - form.W - margin, (reach + margin) / MathF.Cos(MathF.PI / pieces));
        for (var piece = 0; piece < pieces; piece++)
        {
            var corners = quads.Add();
            for (var i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos((piece + (i is 0 or 1 ? 0 : 1)) * MathF.Tau / pieces);
                var inside = new Vector2(sin, cos) * (i is 0 or 3 ? inner : outer);
                corners[i] = new(Vector3.Transform(new Vector3(inside.X, above, inside.Y), place), inside, form, -Vector2.UnitY, line, line & 0xFFFFFF);
            }
        }
    }

    public void AddShadow(Vector3 at, float radius, float darkness) =>
        Add(Matrix4x4.CreateTranslation(at), new(-radius), new(radius), new((int)MarkForm.Shadow, radius, 0, 0),
            -Vector2.UnitY, 0, Paints.Packed(0x1C2438, darkness));

    void Add(in Matrix4x4 place, Vector2 low, Vector2 high, Vector4 form, Vector2 moved, uint line, uint fill)
    {
        (low, high) = (low - new Vector2(margin), high + new Vector2(margin));
        var corners = quads.Add();
        for (var i = 0; i < 4; i++)
        {
            var inside = new Vector2(i is 0 or 1 ? low.X : high.X, i is 0 or 3 ? low.Y : high.Y);
            corners[i] = new(Vector3.Transform(new Vector3(inside.X, above, inside.Y), place), inside, form, moved, line, fill);
        }
    }

    /// <summary>Over everything low that stands on the ground, such as kerbs.</summary>
    public void Draw(Sight sight)
    {
        if (quads.Count == 0)
            return;
        Blending.Begin();
        sight.Show(program);
        Rlgl.DisableDepthMask();
        Gl.Offset(-4, -4000);
        quads.Draw();
        Gl.Offset(0, 0);
        Rlgl.EnableDepthMask();
        Blending.End();
    }
}
