using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The measures of a figure on two legs. The moves read them too, so that feet stay on the ground.</summary>
public sealed record Build
{
    /// <summary>Height of the hips, half the distance between the legs.</summary>
    public float Leg { get; init; } = 0.42f;
    public float Stance { get; init; } = 0.17f;
    public float Neck { get; init; } = 1.18f;

    /// <summary>Height and half width of the shoulders.</summary>
    public float Shoulder { get; init; } = 1.05f;
    public float Width { get; init; } = 0.34f;

    /// <summary>Length of the upper arm, and of the lower one.</summary>
    public float Arm { get; init; } = 0.25f;

    public Vector3 ShoulderAt(int side) => new(side * Width, Shoulder, 0);
    public Vector3 ElbowAt(int side) => ShoulderAt(side) + new Vector3(side * 0.45f, -0.9f, 0) * Arm;
    public Vector3 HandAt(int side) => ElbowAt(side) + new Vector3(side * 0.12f, -1, 0.12f) * Arm;
}

/// <summary>Body parts that the whole cast shares. A figure faces +Z; side 1 is its right.</summary>
static class Doll
{
    public const uint Ink = 0x33283C, Paper = 0xF4EBDC, Steel = 0x8C93A6, Iron = 0x5A6072, Wood = 0x9A6240, Gold = 0xF0B840, Leather = 0x7A4A30;
    public const uint Fair = 0xF5BE98, Rosy = 0xF2AE8A, Tan = 0xD99A6C, Brown = 0x9C6242;

    const uint Cheek = 0xF08C7C, Lip = 0x8A3A34;

    /// <summary>What nature gave a figure, and no dress changes.</summary>
    public static readonly uint[] Natural = [.. ((uint[])[Fair, Rosy, Tan, Brown]).SelectMany(skin => (uint[])[skin, Warm(skin)]),
        Cheek, Lip, Ink, Wood, 0x6A3A26, 0x8A6A58];

    public static readonly int[] Sides = [1, -1];
    public static readonly Vector3 Head = new(0.46f, 0.43f, 0.43f);

    /// <summary>
    /// The joints that every move knows: "Root" on the ground, "Body" at the hips,
    /// "Head", and for each side arm, hand and leg. "Prop" lies in the right hand.
    /// </summary>
    public static Sculpt Bones(this Sculpt figure, Build build)
    {
        figure.Joint("Root", default).Joint("Body", new(0, build.Leg, 0), "Root").Joint("Head", new(0, build.Neck, 0), "Body");
        foreach (var side in Sides)
            figure.Joint(side > 0 ? "ArmR" : "ArmL", build.ShoulderAt(side), "Body")
                .Joint(side > 0 ? "HandR" : "HandL", build.ElbowAt(side), side > 0 ? "ArmR" : "ArmL")
                .Joint(side > 0 ? "LegR" : "LegL", new(side * build.Stance, build.Leg, 0), "Root");
        return figure.Joint("Prop", build.HandAt(1), "HandR");
    }

    public static Sculpt Arms(this Sculpt figure, Build build, uint sleeve, uint forearm, uint hand, float thick = 0.1f)
    {
        foreach (var side in Sides)
        {
            figure.On(side > 0 ? "ArmR" : "ArmL").Colour(sleeve).Limb(build.ShoulderAt(side), build.ElbowAt(side), thick * 1.2f, thick * 1.15f);
            figure.On(side > 0 ? "HandR" : "HandL").Colour(forearm).Limb(build.ElbowAt(side), build.HandAt(side), thick * 0.95f, thick * 0.82f);
            if (!figure.IsTiny)
                figure.Colour(hand).Ball(build.HandAt(side), thick * 1.15f);
        }
        return figure;
    }

    public static Sculpt Legs(this Sculpt figure, Build build, uint trousers, uint shoes, float thick = 0.13f)
    {
        foreach (var side in Sides)
        {
            var hip = new Vector3(side * build.Stance, build.Leg, 0);
            figure.On(side > 0 ? "LegR" : "LegL").Colour(trousers).Limb(hip, new(hip.X, 0.14f, 0), thick, thick * 0.85f);
            figure.Colour(shoes).Blob(new(hip.X, 0.09f, 0.05f), new(thick * 0.98f, 0.09f, thick * 1.55f), 0.8f);
        }
        return figure;
    }

    /// <summary>A round head with ears and a nose.</summary>
    public static Sculpt Skull(this Sculpt figure, Vector3 centre, uint skin, Vector3? half = null, float nose = 0.07f)
    {
        var size = half ?? Head;
        figure.On("Head").Colour(skin).Blob(centre, size, 0.92f, 18);
        foreach (var side in Sides)
            figure.Ball(centre + new Vector3(side * size.X * 0.98f, -0.05f, -0.02f), 0.085f, 7);
        if (nose > 0)
            figure.Colour(Warm(skin)).Blob(centre + new Vector3(0, -0.08f, size.Z + nose * 0.3f), new Vector3(1.15f, 1, 1) * nose, 1, 8);
        return figure;
    }

    /// <summary>Hair that lies close to the head, down to so many degrees from its crown: at the forehead, the ears and the neck.</summary>
    public static Sculpt Hair(this Sculpt figure, Vector3 centre, uint colour, float front = 52, float side = 88,
        float back = 118, float thick = 0.05f, Vector3? half = null) =>
        figure.On("Head").Colour(colour).Shell(centre, half ?? Head, 0.92f, thick, 0, heading =>
        {
            var facing = MathF.Cos(float.DegreesToRadians(heading));
            return facing > 0 ? float.Lerp(side, front, MathF.Pow(facing, 0.6f)) : float.Lerp(side, back, -facing);
        }, 18);

    /// <summary>A beard from ear to ear, down to the chin and a tuft below it.</summary>
    public static Sculpt Beard(this Sculpt figure, Vector3 centre, Vector3 skull, uint low, uint high, Vector3 tuft)
    {
        figure.On("Head").Colour(low, high).Shell(centre, skull, 0.92f, 0.08f, 122, heading =>
        {
            var up = -MathF.Cos(float.DegreesToRadians(heading));
            return up > 0 ? float.Lerp(82, 17, MathF.Pow(up, 0.45f)) : 82;
        }, 22);
        return figure.Blob(centre + new Vector3(0, -skull.Y - tuft.Y * 0.25f, skull.Z * 0.62f), tuft, 0.9f, 13);
    }

    /// <summary>The reach of a shell that covers an oval, or nearly a square for a power above 2.</summary>
    public static Func<float, float> Oval(float wide, float tall, float power = 2) => heading =>
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(heading));
        return MathF.Pow(MathF.Pow(MathF.Abs(sin / wide), power) + MathF.Pow(MathF.Abs(cos / tall), power), -1 / power);
    };

    public static Sculpt Smile(this Sculpt figure, Vector3 centre, float wide = 0.1f, float deep = 0.04f, uint colour = Lip)
    {
        if (figure.IsCoarse)
            return figure;
        (Vector3, float)[] arc = [.. Enumerable.Range(-2, 5)
            .Select(i => (centre + new Vector3(i / 2f * wide, (i * i / 4f - 1) * deep, -i * i / 4f * wide * 0.25f), 0.018f))];
        return figure.Colour(colour).Rope(5, arc);
    }

    /// <summary>Large dark eyes with a glint, brows, and rosy cheeks; it is the brows that give the temper.</summary>
    public static Sculpt Face(this Sculpt figure, Vector3 centre, uint brow, float tilt = 0, float apart = 0.17f,
        float front = 0.40f, float size = 1, uint cheeks = Cheek)
    {
        foreach (var side in Sides)
        {
            figure.Colour(Ink).Blob(centre + new Vector3(side * apart, 0.01f, front), new Vector3(0.066f, 0.098f, 0.04f) * size, 1, 10);
            if (!figure.IsCoarse)
                figure.Colour(0xFFFFFF).Blob(centre + new Vector3(side * apart + 0.02f, 0.045f, front + 0.032f * size),
                    new Vector3(0.022f, 0.03f, 0.014f) * size, 1, 6);
            if (brow != 0)
                figure.Colour(brow).Push(centre + new Vector3(side * apart, 0.16f * size, front - 0.005f), roll: side * tilt)
                    .Blob(default, new(0.09f, 0.028f, 0.035f), 0.7f, 7).Pop();
            if (cheeks != 0 && !figure.IsCoarse)
                figure.Colour(cheeks).Blob(centre + new Vector3(side * (apart + 0.11f), -0.12f, front - 0.065f), new(0.07f, 0.045f, 0.03f), 1, 7);
        }
        return figure;
    }

    /// <summary>What follows lies in the right hand, built upright around the grip. It points forward while the arm hangs, up when the arm is bent.</summary>
    public static Sculpt InHand(this Sculpt figure, Build build) => figure.On("Prop").Push(build.HandAt(1), pitch: 90);

    /// <summary>The outline of a five-pointed star, for a slab.</summary>
    public static Vector2[] Star(float size) =>
        [.. Enumerable.Range(0, 10).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 5), MathF.Cos(i * MathF.PI / 5)) * (i % 2 == 0 ? size : size * 0.48f))];

    static uint Warm(uint skin) => (skin & 0xFF0000) | ((skin >> 8 & 255) * 90 / 100) << 8 | (skin & 255) * 86 / 100;
}
