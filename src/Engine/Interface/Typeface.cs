using System.Buffers.Binary;
using System.Numerics;
using Clipper2Lib;

namespace Ruckus.Engine;

/// <summary>The two cuts of the interface's typeface.</summary>
public enum Weight : byte { Bold, Black }

/// <summary>
/// Reads a TrueType file: how wide each letter is, how close two of them stand, and their outlines.
/// Rooms and tests measure texts with it as well, so a panel has the same layout with and without a window.
/// </summary>
public sealed class Typeface
{
    /// <summary>Of these it knows how close each two of them stand. All others, such as those of Vietnamese, keep the usual distance.</summary>
    static readonly char[] paired =
    [
        .. Span(0x20, 0x7E), .. Span(0xA0, 0x17F), .. Span(0x218, 0x21B), .. Span(0x400, 0x45F), .. Span(0x490, 0x491),
        .. "\u25CF\u25CB\u2605\u2713\u2190\u2192\u2013\u2014\u2018\u2019\u201A\u201C\u201D\u201E\u2022\u2026\u2039\u203A\u20AC\u2116\u2122\u2212\u00D7",
    ];

    static IEnumerable<char> Span(int from, int to) => Enumerable.Range(from, to - from + 1).Select(code => (char)code);

    /// <summary>Signs that the typeface lacks, each in a square a little higher than a capital letter.</summary>
    static readonly Dictionary<char, PathsD> signs = new()
    {
        ['\u25CF'] = Shapes.Disc(32, 32, 24),
        ['\u25CB'] = Shapes.Disc(32, 32, 24).Cut(Shapes.Disc(32, 32, 15)),
        ['\u2605'] = Shapes.Star(32, 30, 32, 15, 5, 2),
        ['\u2713'] = Shapes.Stroke(11, 10, 32, 26, 14, 54, 50),
        ['\u2190'] = Shapes.Stroke(10, 28, 12, 10, 32, 28, 52).Add(Shapes.Stroke(10, 12, 32, 56, 32)),
        ['\u2192'] = Shapes.Stroke(10, 36, 12, 54, 32, 36, 52).Add(Shapes.Stroke(10, 8, 32, 52, 32)),
    };
    const float signSize = 0.78f;

    static readonly Typeface[] cuts = [new("Nunito-Bold.ttf"), new("Nunito-Black.ttf")];

    /// <summary>Letters of a few other scripts, which the typeface itself lacks.</summary>
    static readonly Lazy<Typeface> guests = new(() => new("Guests.ttf"));

    public static Typeface Of(Weight weight) => cuts[(int)weight];

    readonly byte[] file;
    readonly Dictionary<string, int> tables = [];
    readonly Dictionary<uint, float> kerning = [];
    readonly ushort[] glyphs = new ushort[0x10000];
    readonly float[] advances;
    readonly float unit;
    readonly bool longPlaces;

    /// <summary>Above and below the line that letters stand on, for letters of size 1.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    /// <summary>Height of a capital letter.</summary>
    public float CapHeight { get; }

    Typeface(string name)
    {
        using var stream = typeof(Typeface).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException(name);
        file = new byte[stream.Length];
        stream.ReadExactly(file);
        for (int i = 0, at = 12; i < U16(4); i++, at += 16)
            tables[System.Text.Encoding.ASCII.GetString(file, at, 4)] = (int)U32(at + 8);

        unit = 1f / U16(tables["head"] + 18);
        longPlaces = U16(tables["head"] + 50) == 1;
        (Ascent, Descent) = (S16(tables["hhea"] + 4) * unit, -S16(tables["hhea"] + 6) * unit);
        CapHeight = S16(tables["OS/2"] + 88) * unit;

        advances = new float[U16(tables["maxp"] + 4)];
        var measured = U16(tables["hhea"] + 34);
        for (var glyph = 0; glyph < advances.Length; glyph++)
            advances[glyph] = U16(tables["hmtx"] + 4 * Math.Min(glyph, measured - 1)) * unit;
        ReadCharacters();
        ReadKerning();
    }

    public bool Has(char letter) => glyphs[letter] != 0 || signs.ContainsKey(letter) || IsGuest(letter);
    public float Advance(char letter) => glyphs[letter] != 0 ? advances[glyphs[letter]]
        : signs.ContainsKey(letter) ? signSize : IsGuest(letter) ? guests.Value.Advance(letter) : advances[0];

    static bool IsGuest(char letter) => letter > '\u0600' && guests.Value.glyphs[letter] != 0;

    /// <summary>How much closer (or wider, when positive) the second letter stands after the first.</summary>
    public float Kerning(char first, char second) => kerning.GetValueOrDefault((uint)glyphs[first] << 16 | glyphs[second]);

    // ---- outlines

    /// <summary>A letter's outline: closed curves of (from, control, to), for letters of size 1, y up.</summary>
    public List<(Vector2 From, Vector2 Control, Vector2 To)> Outline(char letter)
    {
        if (glyphs[letter] == 0 && !signs.ContainsKey(letter) && IsGuest(letter) && guests.Value != this)
            return guests.Value.Outline(letter);
        List<(Vector2, Vector2, Vector2)> curves = [];
        if (glyphs[letter] != 0 || !signs.TryGetValue(letter, out var sign))
            Outline(glyphs[letter], Matrix3x2.CreateScale(unit), curves);
        else
            foreach (var path in sign)
                for (var i = 0; i < path.Count; i++)
                    curves.Add((At(path[i]), (At(path[i]) + At(path[(i + 1) % path.Count])) / 2, At(path[(i + 1) % path.Count])));
        return curves;

        static Vector2 At(PointD point) => new Vector2((float)point.x, (float)point.y - 4) / Icon.Side * signSize;
    }

    void Outline(int glyph, Matrix3x2 placed, List<(Vector2, Vector2, Vector2)> curves)
    {
        int Place(int index) => longPlaces ? (int)U32(tables["loca"] + 4 * index) : 2 * U16(tables["loca"] + 2 * index);
        if (Place(glyph) == Place(glyph + 1))
            return;
        var at = tables["glyf"] + Place(glyph);
        var contours = S16(at);
        at += 10;
        if (contours < 0)
            Parts(at, placed, curves);
        else
            Contours(at, contours, placed, curves);
    }

    /// <summary>A letter made of others, such as one with an accent.</summary>
    void Parts(int at, Matrix3x2 placed, List<(Vector2, Vector2, Vector2)> curves)
    {
        const int words = 1, offsets = 2, scaled = 8, more = 32, scaledBoth = 64, turned = 128;
        int flags;
        do
        {
            flags = U16(at);
            var glyph = U16(at + 2);
            at += 4;
            var shift = (flags & words) != 0 ? new Vector2(S16(at), S16(at + 2)) : new((sbyte)file[at], (sbyte)file[at + 1]);
            at += (flags & words) != 0 ? 4 : 2;
            var part = Matrix3x2.Identity;
            float Part(int index) => S16(at + 2 * index) / 16384f;
            if ((flags & scaled) != 0)
            {
                part = Matrix3x2.CreateScale(Part(0));
                at += 2;
            }
            else if ((flags & scaledBoth) != 0)
            {
                part = Matrix3x2.CreateScale(Part(0), Part(1));
                at += 4;
            }
            else if ((flags & turned) != 0)
            {
                part = new(Part(0), Part(1), Part(2), Part(3), 0, 0);
                at += 8;
            }
            if ((flags & offsets) != 0)
                part.Translation = shift;
            Outline(glyph, part * placed, curves);
        }
        while ((flags & more) != 0);
    }

    void Contours(int at, int contours, Matrix3x2 placed, List<(Vector2, Vector2, Vector2)> curves)
    {
        const int onCurve = 1, shortX = 2, shortY = 4, repeated = 8, sameX = 16, sameY = 32;
        var ends = at;
        var count = U16(ends + 2 * (contours - 1)) + 1;
        at += 2 * contours;
        at += 2 + U16(at);

        var flags = new byte[count];
        for (var i = 0; i < count;)
        {
            var flag = file[at++];
            for (var times = (flag & repeated) != 0 ? file[at++] + 1 : 1; times > 0; times--)
                flags[i++] = flag;
        }
        var points = new Vector2[count];
        Read(shortX, sameX, (i, value) => points[i].X = value);
        Read(shortY, sameY, (i, value) => points[i].Y = value);

        for (int contour = 0, first = 0; contour < contours; contour++)
        {
            var last = U16(ends + 2 * contour);
            Close(points.AsSpan(first..(last + 1)), flags.AsSpan(first..(last + 1)));
            first = last + 1;
        }

        void Read(int isShort, int isSame, Action<int, float> keep)
        {
            var value = 0;
            for (var i = 0; i < count; i++)
            {
                if ((flags[i] & isShort) != 0)
                    value += (flags[i] & isSame) != 0 ? file[at++] : -file[at++];
                else if ((flags[i] & isSame) == 0)
                {
                    value += S16(at);
                    at += 2;
                }
                keep(i, value);
            }
        }

        // Between two controls in a row lies a point of the curve that the file leaves out.
        void Close(Span<Vector2> points, Span<byte> flags)
        {
            var start = flags.IndexOfAnyExcept((byte)0);
            for (start = 0; start < flags.Length && (flags[start] & onCurve) == 0; start++) { }
            var from = start < flags.Length ? points[start] : (points[0] + points[^1]) / 2;
            start %= flags.Length;
            Vector2? control = null;
            for (var i = 1; i <= points.Length; i++)
            {
                var index = (start + i) % points.Length;
                var (point, isOn) = (points[index], (flags[index] & onCurve) != 0);
                if (!isOn && control is null)
                {
                    control = point;
                    continue;
                }
                var to = isOn ? point : (control!.Value + point) / 2;
                Add(from, control ?? (from + to) / 2, to);
                (from, control) = (to, isOn ? null : point);
            }
            if (control is { } open)
                Add(from, open, points[start]);
        }

        void Add(Vector2 from, Vector2 control, Vector2 to) =>
            curves.Add((Vector2.Transform(from, placed), Vector2.Transform(control, placed), Vector2.Transform(to, placed)));
    }

    // ---- tables

    void ReadCharacters()
    {
        var cmap = tables["cmap"];
        var table = 0;
        for (var i = 0; i < U16(cmap + 2); i++)
        {
            var at = cmap + (int)U32(cmap + 8 + 8 * i);
            if (U16(at) == 4)
                table = at;
        }
        var segments = U16(table + 6) / 2;
        int ends = table + 14, starts = ends + 2 * segments + 2, deltas = starts + 2 * segments, offsets = deltas + 2 * segments;
        for (var i = 0; i < segments; i++)
        {
            var offset = U16(offsets + 2 * i);
            for (int letter = U16(starts + 2 * i); letter <= U16(ends + 2 * i) && letter != 0xFFFF; letter++)
            {
                var glyph = offset == 0 ? letter : U16(offsets + 2 * i + offset + 2 * (letter - U16(starts + 2 * i)));
                glyphs[letter] = glyph == 0 ? (ushort)0 : (ushort)(glyph + U16(deltas + 2 * i));
            }
        }
    }

    /// <summary>Pairs from the positioning table, those of the "kern" feature only.</summary>
    void ReadKerning()
    {
        const int pairs = 2, extension = 9;
        if (!tables.TryGetValue("GPOS", out var gpos))
            return;
        int features = gpos + U16(gpos + 6), lookups = gpos + U16(gpos + 8);
        HashSet<int> wanted = [];
        for (var i = 0; i < U16(features); i++)
        {
            var record = features + 2 + 6 * i;
            if (System.Text.Encoding.ASCII.GetString(file, record, 4) != "kern")
                continue;
            var feature = features + U16(record + 4);
            for (var k = 0; k < U16(feature + 2); k++)
                wanted.Add(U16(feature + 4 + 2 * k));
        }
        var shown = new bool[advances.Length];
        foreach (var letter in paired)
            shown[glyphs[letter]] = true;
        foreach (var index in wanted.Order())
        {
            var lookup = lookups + U16(lookups + 2 + 2 * index);
            for (var i = 0; i < U16(lookup + 4); i++)
            {
                var table = lookup + U16(lookup + 6 + 2 * i);
                var kind = U16(lookup);
                if (kind == extension)
                    (kind, table) = (U16(table + 2), table + (int)U32(table + 4));
                if (kind == pairs)
                    ReadPairs(table, shown);
            }
        }
    }

    void ReadPairs(int table, bool[] shown)
    {
        int firstValue = U16(table + 4), secondValue = U16(table + 6);
        int Length(int format) => 2 * BitOperations.PopCount((uint)format);
        if ((firstValue & 4) == 0)
            return;
        var advance = Length(firstValue & 3);
        var covered = Covered(table + U16(table + 2));
        if (U16(table) == 1)
        {
            for (var i = 0; i < covered.Count; i++)
            {
                var set = table + U16(table + 10 + 2 * i);
                var record = 2 + Length(firstValue) + Length(secondValue);
                for (int k = 0, at = set + 2; k < U16(set) && shown[covered[i]]; k++, at += record)
                    Keep(covered[i], U16(at), S16(at + 2 + advance));
            }
            return;
        }
        var (first, second) = (Classes(table + U16(table + 8)), Classes(table + U16(table + 10)));
        var columns = U16(table + 14);
        var size = Length(firstValue) + Length(secondValue);
        foreach (var left in covered)
            for (var right = 0; right < advances.Length && shown[left]; right++)
                if (shown[right] && S16(table + 16 + (first[left] * columns + second[right]) * size + advance) is not 0 and var value)
                    Keep(left, right, value);
    }

    // An earlier table has the exceptions, so the first value for a pair stays.
    void Keep(int left, int right, int value) => kerning.TryAdd((uint)left << 16 | (uint)right, value * unit);

    List<int> Covered(int at)
    {
        List<int> found = [];
        for (var i = 0; i < U16(at + 2); i++)
            if (U16(at) == 1)
                found.Add(U16(at + 4 + 2 * i));
            else
                for (int glyph = U16(at + 4 + 6 * i); glyph <= U16(at + 6 + 6 * i); glyph++)
                    found.Add(glyph);
        return found;
    }

    ushort[] Classes(int at)
    {
        var classes = new ushort[advances.Length];
        if (U16(at) == 1)
            for (var i = 0; i < U16(at + 4); i++)
                classes[U16(at + 2) + i] = U16(at + 6 + 2 * i);
        else
            for (var i = 0; i < U16(at + 2); i++)
                for (int glyph = U16(at + 4 + 6 * i); glyph <= U16(at + 6 + 6 * i); glyph++)
                    classes[glyph] = U16(at + 8 + 6 * i);
        return classes;
    }

    ushort U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(at));
    short S16(int at) => BinaryPrimitives.ReadInt16BigEndian(file.AsSpan(at));
    uint U32(int at) => BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(at));
}
