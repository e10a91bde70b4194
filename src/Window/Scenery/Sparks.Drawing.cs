using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

sealed partial class Sparks
{
    [StructLayout(LayoutKind.Sequential)]
    record struct Corner(Vector3 At, Vector3 In, uint Colour);

    const string vertex = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        layout(location = 1) in vec3 vertexTexCoord;
        layout(location = 2) in vec4 vertexColor;
        uniform vec4 view[4];
        out vec3 place;
        out vec4 colour;
        void main()
        {
            vec4 at = vec4(vertexPosition, 1.0);
            gl_Position = vec4(dot(view[0], at), dot(view[1], at), dot(view[2], at), dot(view[3], at));
            place = vertexTexCoord;
            colour = vertexColor;
        }
        """;

    // Light adds to what is behind it, all else covers it; both in one picture, back to front.
    const string fragment = """
        #version 330
        in vec3 place; // in the texture, and how much of it is light
        in vec4 colour;
        uniform sampler2D forms;
        out vec4 pixel;
        void main()
        {
            vec4 form = texture(forms, place.xy);
            float alpha = form.a * colour.a, light = form.r * 1.5;
            pixel = vec4((colour.rgb * min(light, 1.0) + max(light - 1.0, 0.0) * 1.6) * alpha, alpha * (1.0 - place.z));
        }
        """;

    readonly ShaderProgram program = new(vertex, fragment);
    readonly uint atlas = SparkAtlas.Load();
    readonly Quads<Corner> quads = new(new(3, Gl.Float, 0), new(3, Gl.Float, 12), new(4, Gl.UnsignedByte, 24));
    float[] depths = new float[256];
    int[] order = new int[256];

    public void Draw(Sight sight, Vector3 right, Vector3 up, int mask, Vector3? subject)
    {
        quads.Clear();
        foreach (var beam in Beam.Shown)
            if ((mask & 1 << beam.Object.Layer) != 0)
                Add(beam, sight.Eye);
        AddSparks(sight, right, up, mask, subject);
        if (quads.Count == 0)
            return;
        Blending.Begin(isMultiplied: true);
        sight.Show(program);
        program.SetTexture("forms", 0);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(atlas);
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        quads.Draw();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Blending.End();
    }

    void AddSparks(Sight sight, Vector3 right, Vector3 up, int mask, Vector3? subject)
    {
        if (sparks.Count > order.Length)
            (depths, order) = (new float[most], new int[most]);
        var count = 0;
        var all = CollectionsMarshal.AsSpan(sparks);
        for (var i = 0; i < all.Length; i++)
        {
            var at = PlaceOf(all[i]);
            if ((mask & 1 << all[i].Of.Object.Layer) == 0 || !sight.Frustum.Sees(at, all[i].Size))
                continue;
            (depths[count], order[count]) = (-Vector3.DistanceSquared(at, sight.Eye), i);
            count++;
        }
        depths.AsSpan(0, count).Sort(order.AsSpan(0, count));
        foreach (var index in order.AsSpan(0, count))
        {
            ref var spark = ref all[index];
            var (source, share) = (spark.Of, spark.Age / spark.Life);
            // They pop up quickly and fade at the end.
            var size = spark.Size * (1 + (source.Grows - 1) * share) * MathF.Min(1, 0.3f + share * 10);
            // The pointed ones are many and bright; at this size they leave the faces free.
            if (source.Form is ParticleForm.Spark or ParticleForm.Star)
                size *= 0.72f;
            var (at, (sin, cos)) = (PlaceOf(spark), MathF.SinCos(spark.Angle));
            var colour = source.ColourAtEnd is { } end ? Mix(source.Colour, end, share) : source.Colour;
            var opacity = source.Opacity * MathF.Min(1, 4 * (1 - share)) * Thinned(source.Form, at, sight.Eye, subject);
            var (across, along) = ((right * cos + up * sin) * size, (up * cos - right * sin) * size);
            Add(at, across, along, (int)source.Form, source.Glows ? 1 : 0, Paints.Packed(colour, opacity));
        }
    }

    /// <summary>Nobody is lost in smoke, and least of all the one whom the picture is about.</summary>
    static float Thinned(ParticleForm form, Vector3 at, Vector3 eye, Vector3? subject)
    {
        const float smoke = 0.55f, light = 0.7f, before = 0.35f, around = 1.3f;
        var share = form switch { ParticleForm.Puff => smoke, ParticleForm.Spark => light, _ => 1 };
        if (subject is not { } kept)
            return share;
        var way = kept - eye;
        var along = Vector3.Dot(at - eye, way) / way.LengthSquared();
        var isBefore = along is > 0 and < 1.02f && Vector3.DistanceSquared(eye + way * along, at) < around * around;
        return isBefore ? share * before : share;
    }

    static Vector3 PlaceOf(in Spark spark) => spark.Of.IsAttached ? spark.At + spark.Of.Drawn.Place : spark.At;

    void Add(Vector3 at, Vector3 right, Vector3 up, int form, float glow, uint colour)
    {
        var (low, high) = SparkAtlas.PlaceOf(form);
        var corners = quads.Add();
        corners[0] = new(at - right - up, new(low.X, high.Y, glow), colour);
        corners[1] = new(at - right + up, new(low.X, low.Y, glow), colour);
        corners[2] = new(at + right + up, new(high.X, low.Y, glow), colour);
        corners[3] = new(at + right - up, new(high.X, high.Y, glow), colour);
    }

    // ---- beams

    void Add(Beam beam, Vector3 eye)
    {
        for (var i = 1; i < beam.Points.Count; i++)
        {
            var (from, to) = (beam.Points[i - 1], beam.Points[i]);
            switch (beam.Form)
            {
                case BeamForm.Dashes:
                    Dashes(beam, from, to, eye);
                    break;
                case BeamForm.Lightning:
                    Lightning(beam, from, to, eye);
                    break;
                default:
                    Stretch(beam, from, to, eye, beam.Width);
                    break;
            }
        }
    }

    void Dashes(Beam beam, Vector3 from, Vector3 to, Vector3 eye)
    {
        const float dash = 0.6f, gap = 0.4f;
        var (length, way) = (Vector3.Distance(from, to), Vector3.Normalize(to - from));
        for (var at = (float)(Clock.Real * beam.Flow % (dash + gap)) - dash - gap; at < length; at += dash + gap)
            if (MathF.Min(at + dash, length) - MathF.Max(at, 0) is > 0.02f)
                Stretch(beam, from + way * MathF.Max(at, 0), from + way * MathF.Min(at + dash, length), eye, beam.Width);
    }

    void Lightning(Beam beam, Vector3 from, Vector3 to, Vector3 eye)
    {
        // It strikes a new way some twenty times a second.
        var seed = (int)(Clock.Real * 20);
        var (last, parts) = (from, Math.Clamp((int)(Vector3.Distance(from, to) * 1.5f), 4, 24));
        for (var part = 1; part <= parts; part++)
        {
            var stray = new Vector3(MathF.Sin(seed * 12.9f + part * 78.2f), MathF.Sin(seed * 39.3f + part * 11.1f),
                MathF.Sin(seed * 73.1f + part * 52.2f)) * 0.35f;
            var next = part == parts ? to : Vector3.Lerp(from, to, part / (float)parts) + stray;
            Stretch(beam, last, next, eye, beam.Width);
            last = next;
        }
    }

    void Stretch(Beam beam, Vector3 from, Vector3 to, Vector3 eye, float width)
    {
        var along = (to - from) / 2;
        var across = Vector3.Cross(along, eye - from);
        if (across.LengthSquared() < 1e-9f)
            return;
        Add((from + to) / 2, Vector3.Normalize(across) * width / 2, along, SparkAtlas.Beam, beam.Glows ? 0.4f : 0, Paints.Packed(beam.Colour, beam.Opacity));
    }

    static uint Mix(uint from, uint to, float share)
    {
        uint Part(int shift) => (uint)((from >> shift & 255) + ((int)(to >> shift & 255) - (int)(from >> shift & 255)) * share) << shift;
        return Part(16) | Part(8) | Part(0);
    }
}
