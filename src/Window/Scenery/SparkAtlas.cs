using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>The forms of particles in one texture, each worked out from a few curves: how light it is, and where it ends.</summary>
static unsafe class SparkAtlas
{
    const int cell = 48, columns = 4;

    /// <summary>After the forms of particles: a beam's cross-section.</summary>
    public const int Beam = 8;

    public static uint Load()
    {
        const int rows = Beam / columns + 1;
        var pixels = new byte[cell * columns * cell * rows * 2];
        for (var form = 0; form <= Beam; form++)
            for (var y = 0; y < cell; y++)
                for (var x = 0; x < cell; x++)
                {
                    var at = (new Vector2(x, cell - 1 - y) - new Vector2(cell / 2 - 0.5f)) / (cell / 2 - 2);
                    var (edge, light) = Look(form, at);
                    var to = (form / columns * cell + y) * cell * columns + form % columns * cell + x;
                    pixels[to * 2] = (byte)(Math.Clamp(light, 0, 1) * 255);
                    pixels[to * 2 + 1] = (byte)(Math.Clamp(edge, 0, 1) * 255);
                }
        fixed (byte* data = pixels)
        {
            var texture = Rlgl.LoadTexture(data, cell * columns, cell * rows, PixelFormat.UncompressedGrayAlpha, 1);
            Raylib.SetTextureFilter(new() { Id = texture, Mipmaps = 1 }, TextureFilter.Bilinear);
            return texture;
        }
    }

    /// <summary>The place of a form in the texture.</summary>
    public static (Vector2 Low, Vector2 High) PlaceOf(int form)
    {
        var size = new Vector2(1f / columns, 1f / (Beam / columns + 1));
        var corner = new Vector2(form % columns, form / columns) * size;
        var margin = size / cell;
        return (corner + margin, corner + size - margin);
    }

    /// <summary>Opacity and light; a light of 0.66 is the plain colour, more runs into white.</summary>
    static (float Edge, float Light) Look(int form, Vector2 at)
    {
        const float soft = 14;
        var away = at.Length();
        var round = 0.66f + 0.22f * (at.Y - at.X * 0.6f) - 0.12f * away;
        switch ((ParticleForm)form)
        {
            case ParticleForm.Ball:
                return ((1 - away) * soft, round + 0.5f * Math.Clamp(1 - Vector2.Distance(at, new(-0.35f, 0.4f)) * 3.5f, 0, 1));
            case ParticleForm.Puff:
            {
                var edge = 0f;
                foreach (var (x, y, size) in ((float, float, float)[])[(0, 0.1f, 0.62f), (-0.45f, -0.15f, 0.45f),
                    (0.45f, -0.12f, 0.47f), (0.05f, -0.4f, 0.45f), (-0.2f, 0.4f, 0.4f)])
                    edge = MathF.Max(edge, size - Vector2.Distance(at, new(x, y)));
                return (edge * 5, 0.66f + 0.16f * at.Y);
            }
            case ParticleForm.Spark:
            {
                var near = 1 - MathF.Sqrt(MathF.Abs(at.X)) - MathF.Sqrt(MathF.Abs(at.Y));
                return (near * 5 + MathF.Max(0, 0.5f - away) * 1.4f, 0.66f + MathF.Max(near, 0));
            }
            case ParticleForm.Star:
            {
                var turn = MathF.Atan2(at.X, at.Y) / MathF.Tau * 5;
                var tip = MathF.Abs(turn - MathF.Round(turn)) * 2;
                return ((1 / (1 + 1.1f * tip) - away) * soft, round);
            }
            case ParticleForm.Ring:
                return ((0.16f - MathF.Abs(away - 0.8f)) * soft, 0.7f);
            case ParticleForm.Heart:
            {
                var (x, y) = (MathF.Abs(at.X) * 1.15f, at.Y * 1.1f + 0.1f);
                var curve = y - MathF.Sqrt(x) * 0.62f;
                return ((0.82f - x * x - curve * curve * 1.25f) * soft * 0.6f, round);
            }
            case ParticleForm.Drop:
            {
                var wide = at.Y > -0.35f ? 0.55f * MathF.Sqrt(MathF.Max(0, (1 - at.Y) / 1.35f)) * (1 - MathF.Max(0, at.Y) * 0.5f)
                    : MathF.Sqrt(MathF.Max(0, 0.3f - (at.Y + 0.35f) * (at.Y + 0.35f)));
                return ((wide - MathF.Abs(at.X)) * soft, round);
            }
            case ParticleForm.Flake:
            {
                var turn = MathF.Atan2(at.X, at.Y) / MathF.Tau * 6;
                var aside = MathF.Abs(MathF.Sin((turn - MathF.Round(turn)) * MathF.Tau / 6)) * away;
                var arm = MathF.Min(0.11f - aside, 1 - away);
                var twig = 0.1f - MathF.Abs(away - 0.6f - aside) * 0.8f;
                return (MathF.Max(arm, aside < 0.3f ? twig : -1) * soft, 0.85f);
            }
            default: // a beam
                return ((1 - MathF.Abs(at.X)) * 1.5f, 0.66f + MathF.Max(0, 0.4f - MathF.Abs(at.X)) * 0.5f);
        }
    }
}
