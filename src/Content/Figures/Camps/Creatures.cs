/*
 * Describes eight small figures, each as a property that makes a fresh Model from a Build, a
 * sculpting function and a function for its clips. The same Build goes to the bones and to Moves,
 * so the animation fits the body that was sculpted. Sculpting lays the bones first, since On can
 * only choose a joint that is there, then hangs shapes on them in coordinates of the whole figure.
 * Things held are the exception: InHand opens a frame at the hand, and a Pop has to close it.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The plain creatures of the park and the cemetery, and the small fry that the guardians let loose.</summary>
static class Creatures
{
    public static Model[] Models => [Goose, Raccoon, Gnome, Ghost, Pumpkinhead, Skeleton];
    /// <summary>
    /// Unlike the six above, these two wear the colour of a team.
    /// </summary>
    public static Model[] Small => [Mini, Mushroom];

    static Model Goose
    {
        get
        {
            // Both functions below capture this one object. Numbers typed into the shapes do not
            // follow it: the goose's legs stand at 0.16 because Stance is 0.16, and have to be
            // changed along with it.
            var build = new Build { Leg = 0.42f, Stance = 0.16f, Neck = 1.0f, Shoulder = 0.95f, Width = 0.34f, Arm = 0.22f };
            return new("npc_park_1", 2.0f, figure =>
            {
                figure.Bones(build);
                // The goose skips the ready-made Legs and Arms and draws its own on the same
                // bones, so the common clips still move feet and wings. Multiplying by side
                // mirrors a shape.
                foreach (var side in Doll.Sides)
                {
                    figure.On(side > 0 ? "LegR" : "LegL").Colour(0xF0862C).Limb(new(side * 0.16f, 0.45f, 0), new(side * 0.16f, 0.06f, 0), 0.05f, 0.05f, 6)
                        .Slab(new(side * 0.16f, 0.06f, 0.08f), 0.3f, new(-0.06f, -0.04f), new(0.06f, -0.04f), new(0.13f, 0.02f), new(-0.13f, 0.02f));
                    figure.On(side > 0 ? "ArmR" : "ArmL").Colour(0xDCD4C4, 0xF6F0E2)
                        .Push(build.ShoulderAt(side), roll: side * 14).Blob(new(side * 0.04f, -0.14f, -0.16f), new(0.09f, 0.26f, 0.42f), 0.9f, 10).Pop();
                }
                figure.On("Body").Colour(0xD8D0C0, 0xFAF5EA).Blob(new(0, 0.74f, -0.06f), new(0.4f, 0.36f, 0.56f), 0.95f, 14)
                    .Push(new(0, 0.86f, -0.58f), pitch: 34).Blob(default, new(0.18f, 0.08f, 0.22f), 0.9f, 8).Pop();
                figure.Colour(0x8A5A3C).Ring(new(0, 1.04f, 0.36f), 0.15f, 0.05f, 10);
                // The neck starts at 0.82, well inside the body and below the neck joint at 1.0,
                // so no gap opens when the head turns.
                figure.On("Head").Colour(0xFAF5EA).Rope(9, (new(0, 0.82f, 0.24f), 0.22f), (new(0, 1.1f, 0.4f), 0.13f),
                    (new(0, 1.4f, 0.34f), 0.115f), (new(0, 1.66f, 0.34f), 0.13f))
                    .Blob(new(0, 1.78f, 0.4f), new(0.2f, 0.2f, 0.23f), 1, 11);
                figure.Colour(0xF0862C, 0xFFA44C).Blob(new(0, 1.74f, 0.68f), new(0.11f, 0.07f, 0.2f), 0.85f, 8);
                figure.Face(new(0, 1.84f, 0.38f), 0x5A4A40, 26, 0.11f, 0.165f, 0.6f, 0);
            }, () => new Moves(build) { Step = 42, Waddle = 12, Lean = 4, Bounce = 0.05f }.Common());
        }
    }

    static Model Raccoon
    {
        get
        {
            var build = new Build { Leg = 0.32f, Stance = 0.17f, Neck = 0.98f, Shoulder = 0.88f, Width = 0.36f, Arm = 0.22f };
            // The fur, the pale patch and the mask are all laid over this one shape, so they take
            // its centre and size from here and move together.
            Vector3 head = new(0, 1.32f, 0.06f), skull = new(0.46f, 0.36f, 0.38f);
            return new("npc_park_2", 1.85f, figure =>
            {
                // Tail comes after Bones because its parent Body is made there. Trails in the
                // moves below names it again, and the two names must match.
                figure.Bones(build).Joint("Tail", new(0, 0.5f, -0.32f), "Body").Legs(build, 0x6A6478, 0x4A4458, 0.13f)
                    .Arms(build, 0x8C879A, 0x6A6478, 0x4A4458, 0.1f);
                figure.On("Body").Colour(0x7C778A, 0xA09BAE).Blob(new(0, 0.68f, 0), new(0.4f, 0.42f, 0.36f), 0.95f, 13);
                figure.Colour(0xE8E0D2).Shell(new(0, 0.68f, 0), new(0.4f, 0.42f, 0.36f), 0.95f, 0.02f, 92, Doll.Oval(38, 48), 10);
                figure.On("Tail");
                // The square makes the tail curl upward: the five balls rise from 0.5 to 1.06
                // while going back evenly from -0.46 to -1.06, and shrink from 0.17 to 0.138. Odd
                // ones are dark, which makes the rings.
                for (var i = 0; i < 5; i++)
                    figure.Colour(i % 2 == 0 ? 0x8C879Au : 0x4A4458u).Ball(new(0, 0.5f + i * i * 0.035f, -0.46f - i * 0.15f), 0.17f - i * 0.008f, 8);
                figure.On("Head").Colour(0x8C879A, 0xA8A3B6).Blob(head, skull, 0.95f, 14);
                figure.Colour(0xF4EEE0).Shell(head, skull, 0.95f, 0.02f, 98, Doll.Oval(62, 34), 14);
                // Lifted 0.04 off the skull against 0.02 for the pale patch, so the mask lies on
                // top of it where they overlap.
                figure.Colour(0x4A4458).Shell(head, skull, 0.95f, 0.04f, 88, Doll.Oval(54, 15, 2.6f), 14);
                figure.Colour(0xF4EEE0).Blob(head + new Vector3(0, -0.13f, 0.38f), new(0.15f, 0.11f, 0.14f), 1, 9)
                    .Colour(Doll.Ink).Ball(head + new Vector3(0, -0.08f, 0.52f), 0.055f, 7);
                foreach (var side in Doll.Sides)
                {
                    // The pupil is set a little further forward than the white and 0.01 nearer the
                    // nose. At the same depth it would sink into the white.
                    figure.Colour(0xFFFFFF).Blob(head + new Vector3(side * 0.17f, 0.04f, 0.385f), new(0.065f, 0.07f, 0.03f), 1, 8)
                        .Colour(Doll.Ink).Ball(head + new Vector3(side * 0.16f, 0.04f, 0.41f), 0.036f, 6);
                    figure.Colour(0x6A6478).Blob(head + new Vector3(side * 0.32f, 0.34f, 0), new(0.13f, 0.15f, 0.07f), 1, 8);
                }
                // Somebody's dustbin is missing its lid.
                figure.InHand(build).Colour(0x8C96AC, 0xB8C2D4).Push(new(0, 0.1f, 0.1f), pitch: 90)
                    .Lathe(13, (0, -0.03f), (0.4f, -0.03f), (0.42f, 0.03f), (0.2f, 0.1f), (0, 0.11f)).Pop().Pop();
            }, () => new Moves(build)
            {
                Step = 42, Waddle = 8, Lean = 10, Trails = [("Tail", 16)],
                Stance = new() { ["ArmR"] = new(-30, 0, 10), ["HandR"] = new(-50, 0, 0), ["ArmL"] = new(-30, 0, -10), ["HandL"] = new(-40, 0, 0) },
            }.Common());
        }
    }

    static Model Gnome
    {
        get
        {
            var build = new Build { Leg = 0.26f, Stance = 0.17f, Neck = 0.86f, Shoulder = 0.78f, Width = 0.36f, Arm = 0.22f };
            // Skull, face and beard are placed from this point, but the hat below has heights of
            // its own and has to be moved by hand if the head is.
            var head = new Vector3(0, 1.18f, 0.02f);
            return new("npc_park_3", 2.35f, figure =>
            {
                figure.Bones(build).Legs(build, 0x5A6CA8, 0x6A4630, 0.14f).Arms(build, 0x4C88C8, 0x4C88C8, Doll.Rosy, 0.11f);
                figure.On("Body").Colour(0x3A70B0, 0x5C9AD8).Blob(new(0, 0.58f, 0), new(0.42f, 0.4f, 0.36f), 0.9f, 13);
                figure.Colour(0x6A4630).Ring(new(0, 0.5f, 0), 0.41f, 0.05f, 14, 0.07f).Colour(Doll.Gold)
                    .Box(new(0, 0.5f, 0.44f), new(0.16f, 0.14f, 0.06f), 0.02f);
                figure.Skull(head, Doll.Rosy, new(0.38f, 0.34f, 0.36f), 0.1f).Face(head, 0xF4EEE0, 16, 0.14f, 0.33f, 0.85f);
                // The second argument repeats the size given to Skull; change both, or the beard
                // no longer fits the chin.
                figure.Beard(head, new(0.38f, 0.34f, 0.36f), 0xDCD6CA, 0xF8F4EA, new(0.26f, 0.36f, 0.18f));
                // Each point has its own thickness: from 0.44 at the brow to 0.05 at the tip,
                // while the tip drifts back to -0.28, so the hat droops behind him.
                figure.Colour(0xC8283A, 0xF0544C)
                    .Rope(14, (new(0, 1.3f, 0), 0.44f), (new(0, 1.5f, 0), 0.38f), (new(0, 1.85f, -0.04f), 0.22f),
                        (new(0, 2.14f, -0.14f), 0.11f), (new(0, 2.3f, -0.28f), 0.05f));
                // From here until Pop the numbers count from the hand, not from the ground: the
                // handle reaches 0.7 up and the blade sits on its end at 0.72.
                figure.InHand(build).Colour(Doll.Wood).Limb(new(0, -0.4f, 0), new(0, 0.7f, 0), 0.04f, 0.04f, 6);
                figure.Colour(Doll.Steel).Slab(new(0, 0.72f, 0), 0.06f, new(-0.17f, 0), new(0.17f, 0),
                    new(0.17f, 0.28f), new(0, 0.46f), new(-0.17f, 0.28f)).Pop();
            }, () => new Moves(build)
            {
                Step = 44, Waddle = 10, Lean = 6,
                Stance = new() { ["ArmR"] = new(-16, 0, 16), ["HandR"] = new(-62, 16, 0), ["HandL"] = new(-16, 0, 0) },
            }.Common());
        }
    }

    static Model Ghost
    {
        get
        {
            var build = new Build { Leg = 0.5f, Stance = 0.2f, Neck = 1.3f, Shoulder = 1.1f, Width = 0.46f, Arm = 0.22f };
            return new("npc_cemetery_1", 2.1f, figure =>
            {
                // No Legs are drawn, only arms; the sheet below takes their place, and the clips
                // further down make it float instead of walk.
                figure.Bones(build).Arms(build, 0xC4DCEC, 0xD8EAF4, 0xE8F4FA, 0.12f);
                // u goes once round the body and v from the hem up to the crown; each pair yields
                // a point and a direction pointing away from the body.
                figure.On("Body").Colour(0x8CB4D8, 0xEAF6FC).Surface(20, 9, (u, v) =>
                {
                    var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
                    // Below v = 0.45 a nearly straight skirt, above it a quarter arc as dome. Both
                    // give radius 0.5 and height 1.3 where they meet, so there is no seam; the
                    // dome closes at radius 0 and height 2.02. Change one half and the other must
                    // still meet it.
                    var (radius, height) = v < 0.45f ? (float.Lerp(0.56f, 0.5f, v / 0.45f),
                        float.Lerp(0.3f, 1.3f, v / 0.45f)) : (0.5f * MathF.Cos((v - 0.45f) / 0.55f * MathF.PI / 2),
                            1.3f + 0.72f * MathF.Sin((v - 0.45f) / 0.55f * MathF.PI / 2));
                    // Five folds round the hem. They are full at v = 0, half as strong at v = 1/6
                    // and gone from v = 1/3 on, so the face stays smooth. A whole number of folds
                    // makes the sheet close on itself.
                    var wave = (1 - Math.Min(v * 3, 1)) * MathF.Sin(u * MathF.Tau * 5);
                    // The fold shifts the point outward and up at once. In the direction, 0.01
                    // keeps a sideways part at the crown, where the radius is zero, and the upward
                    // part stays zero below 1.25, so the skirt points straight out. It is not of
                    // length 1.
                    return (new(cos * (radius + wave * 0.05f), height + wave * 0.1f, sin * (radius + wave * 0.05f)),
                        new(cos * MathF.Max(radius, 0.01f), MathF.Max(height - 1.25f, 0), sin * MathF.Max(radius, 0.01f)));
                });
                // The sheet is open below; this cone inside the hem closes it, so that one does
                // not look up into a hollow ghost.
                figure.Colour(0x6A88B0).Lathe(14, (0.5f, 0.42f), (0, 0.6f));
                foreach (var side in Doll.Sides)
                    figure.Colour(0x3A3A60).Blob(new(side * 0.17f, 1.56f, 0.44f), new(0.09f, 0.14f, 0.05f), 1, 9)
                        .Colour(0xF0A0B8).Blob(new(side * 0.31f, 1.38f, 0.4f), new(0.07f, 0.045f, 0.03f), 1, 7);
                figure.Colour(0x3A3A60).Blob(new(0, 1.3f, 0.48f), new(0.09f, 0.11f, 0.04f), 1, 8);
            }, () =>
            {
                var moves = new Moves(build) { Breath = 2.2f,
                    Stance = new() { ["ArmR"] = new(-70, 0, 10), ["HandR"] = new(-20, 0, 0), ["ArmL"] = new(-70, 0, -10), ["HandL"] = new(-20, 0, 0) } };
                // Skip drops the first two clips of Common and puts Idle and Float in their place.
                // That leans on the order in which Common returns them: if it changes, a wrong
                // clip is lost and another may come twice.
                return [moves.Idle(), moves.Float(), .. moves.Common().Skip(2)];
            });
        }
    }

    static Model Pumpkinhead
    {
        get
        {
            var build = new Build { Leg = 0.5f, Stance = 0.15f, Neck = 1.24f, Shoulder = 1.14f, Width = 0.32f, Arm = 0.28f };
            return new("npc_cemetery_2", 2.4f, figure =>
            {
                figure.Bones(build).Legs(build, 0x6A5A7A, 0x4A3C50, 0.1f).Arms(build, 0x7A5C9A, 0xC8A060, 0xE0BC78, 0.085f);
                figure.On("Body").Colour(0x5F4680, 0x8A6CB0).Blob(new(0, 0.88f, 0), new(0.33f, 0.44f, 0.26f), 0.8f, 13);
                figure.Colour(0xE0BC78).Lathe(11, (0.3f, 1.16f), (0.4f, 1.2f), (0.12f, 1.32f)).Colour(0xC8A060).Ring(new(0, 0.7f, 0), 0.31f, 0.035f, 12);
                // Everything up to the Pop after the mouth counts from the middle of the pumpkin,
                // so the head can be moved by this one line.
                figure.On("Head").Push(new(0, 1.72f, 0), scale: 1);
                // Eight narrow lobes, each pushed 0.2 outward and overlapping the next, leave the
                // grooves of a pumpkin. They reach 0.54 from the middle, which is why eyes and
                // mouth sit at about 0.5.
                for (var i = 0; i < 8; i++)
                    figure.Colour(0xD8641A, 0xFF9C3C).Push(default, yaw: i * 45).Blob(new(0, 0, 0.2f), new(0.26f, 0.42f, 0.34f), 1, 9).Pop();
                figure.Colour(0x4C8A44).Limb(new(0, 0.36f, 0), new(0.1f, 0.64f, 0), 0.09f, 0.07f, 7);
                // The third corner leans by -side * 0.06 toward the nose, so the two triangles
                // mirror each other and look cross.
                foreach (var side in Doll.Sides)
                    figure.Colour(0xFFE070).Slab(new(side * 0.19f, 0.1f, 0.5f), 0.1f, new(-0.11f, -0.06f), new(0.11f, -0.06f), new(-side * 0.06f, 0.12f));
                figure.Colour(0xFFE070)
                    .Slab(new(0, -0.15f, 0.51f), 0.09f, new(-0.26f, 0.07f), new(-0.14f, -0.06f), new(-0.06f, 0.0f),
                        new(0, -0.09f), new(0.06f, 0), new(0.14f, -0.06f),
                    new(0.26f, 0.07f), new(0, 0.02f)).Pop();
                figure.InHand(build).Colour(Doll.Wood).Limb(new(0, -0.5f, 0), new(0, 0.8f, 0), 0.04f, 0.04f, 6);
                // The blade starts at the top of the shaft, 0.8, bends forward and down, and thins
                // to 0.015 at its point.
                figure.Colour(0xA8B2C6).Rope(5, (new(0, 0.8f, 0.02f), 0.05f), (new(0, 0.92f, 0.24f), 0.06f),
                    (new(0, 0.84f, 0.5f), 0.05f), (new(0, 0.66f, 0.66f), 0.015f)).Pop();
            }, () => new Moves(build)
            {
                Step = 40, Waddle = 6, Lean = 10, Twist = 14,
                Stance = new() { ["ArmR"] = new(-16, 0, 22), ["HandR"] = new(-60, 20, 0), ["ArmL"] = new(-10, 0, -24), ["HandL"] = new(-40, 0, 0) },
            }.Common());
        }
    }

    static Model Skeleton
    {
        get
        {
            // Legs, arms, ribs and the bone in his hand take this colour; skull and jaw have a
            // slightly lighter one of their own.
            const uint bone = 0xEFE6D0;
            var build = new Build { Leg = 0.46f, Stance = 0.15f, Neck = 1.14f, Shoulder = 1.06f, Width = 0.34f, Arm = 0.26f };
            Vector3 head = new(0, 1.56f, 0.02f), skull = new(0.44f, 0.4f, 0.42f);
            return new("npc_cemetery_3", 2.2f, figure =>
            {
                figure.Bones(build).Legs(build, bone, 0x8A5A3C, 0.06f).Arms(build, bone, bone, bone, 0.055f);
                figure.On("Body").Colour(bone).Limb(new(0, 0.46f, 0), new(0, 1.16f, 0), 0.075f, 0.065f, 7)
                    .Blob(new(0, 0.5f, 0), new(0.24f, 0.1f, 0.15f), 0.9f, 9);
                // No colour is set here because the spine's still holds. The ribs widen upward
                // from 0.21 to 0.28.
                foreach (var (y, wide) in ((float, float)[])[(0.74f, 0.21f), (0.88f, 0.26f), (1.02f, 0.28f)])
                    figure.Ring(new(0, y, 0.03f), wide, 0.04f, 12);
                figure.Colour(0x5A8A6A).Lathe(12, (0.42f, 0.92f), (0.36f, 1.12f), (0.16f, 1.18f));
                figure.Skull(head, 0xF6EEDA, skull, 0).Colour(0xF6EEDA).Box(head + new Vector3(0, -0.36f, 0.16f), new(0.42f, 0.2f, 0.4f), 0.05f);
                foreach (var side in Doll.Sides)
                    figure.Colour(0x3F364A).Blob(head + new Vector3(side * 0.17f, 0.02f, 0.385f), new(0.12f, 0.135f, 0.05f), 0.9f, 10)
                        .Colour(0x8FF0B0).Ball(head + new Vector3(side * 0.16f, 0.02f, 0.42f), 0.045f, 7);
                figure.Colour(0x3F364A).Blob(head + new Vector3(0, -0.13f, 0.42f), new(0.04f, 0.055f, 0.03f), 1, 6);
                // Dark gaps rather than teeth, in the colour left over from the nose. They reach
                // 0.37 forward of the head's middle and the jaw 0.36, so they just stand out from
                // it.
                foreach (var x in (float[])[-0.12f, -0.04f, 0.04f, 0.12f])
                    figure.Box(head + new Vector3(x, -0.33f, 0.355f), new(0.02f, 0.1f, 0.03f), 0);
                figure.Colour(0x4A7A5C, 0x6AA07C).Lathe(14, (0.6f, 1.78f), (0.6f, 1.83f), (0.36f, 1.86f), (0.3f, 2.12f), (0.1f, 2.2f), (0, 2.2f));
                figure.InHand(build).Colour(bone).Limb(new(0, -0.16f, 0), new(0, 0.5f, 0), 0.06f, 0.06f, 7);
                // Hand frame and bone colour are both still in force, so the two knobs end the
                // shaft at 0.5 and make it a thigh bone. The Pop after the loop leaves the hand.
                foreach (var side in Doll.Sides)
                    figure.Ball(new(side * 0.08f, 0.56f, 0), 0.1f, 7);
                figure.Pop();
            }, () => new Moves(build)
            {
                Step = 44, Waddle = 5, Lean = 8, Twist = 16,
                Stance = new() { ["ArmR"] = new(-18, 0, 20), ["HandR"] = new(-60, 20, 0), ["ArmL"] = new(-24, 0, -10), ["HandL"] = new(-50, 0, 0) },
            }.Common());
        }
    }

    static Model Mini
    {
        get
        {
            var build = new Build { Leg = 0.12f, Stance = 0.14f, Neck = 0.58f, Shoulder = 0.5f, Width = 0.33f, Arm = 0.12f };
            return new("minion_mini", 1.1f, figure =>
            {
                // There is no call to Bones here, so Nested has to leave a joint named Body behind
                // for the ring on the next line.
                Guardians.Nested(figure, build, 0.45f);
                figure.On("Body").Colour(Paint.Team).Ring(new(0, 0.6f, 0), 0.25f, 0.06f, 12);
            }, () => new Moves(build) { Step = 50, Waddle = 14, Lean = 6, Bounce = 0.1f, Breath = 1.4f }.Common());
        }
    }

    static Model Mushroom
    {
        get
        {
            var build = new Build { Leg = 0.18f, Stance = 0.12f, Neck = 0.6f, Shoulder = 0.5f, Width = 0.26f, Arm = 0.14f };
            return new("minion_grove", 1.25f, figure =>
            {
                figure.Bones(build).Legs(build, 0xE8D8B8, 0x8A5A3C, 0.08f).Arms(build, 0xF4E8CC, 0xF4E8CC, 0xF4E8CC, 0.055f);
                // Stalk, face and cap are all on Body and nothing is hung on Head, so the mushroom
                // moves in one piece, and a clip that turns the head alone would not show.
                figure.On("Body").Colour(0xDCCBA8, 0xF8EED6).Blob(new(0, 0.5f, 0), new(0.29f, 0.38f, 0.27f), 0.9f, 12);
                figure.Face(new(0, 0.54f, 0), 0x6A4630, 16, 0.11f, 0.25f, 0.8f);
                figure.Colour(Paint.Team).Lathe(14, (0.24f, 0.7f), (0.56f, 0.74f), (0.52f, 0.92f), (0.3f, 1.14f), (0, 1.22f));
                figure.Colour(0xFBF4E4);
                // Each dot is a direction and a distance from the middle. The further out, the
                // lower it sits, as the cap slopes: 0.36 gives a height of 0.76 + 0.38 - 0.18 =
                // 0.96, and 0.42 gives 0.93. The uneven distances keep the pattern from looking
                // regular.
                foreach (var (yaw, away) in ((int, float)[])[(30, 0.36f), (105, 0.4f), (170, 0.3f), (240, 0.42f), (310, 0.4f)])
                    figure.Push(new(0, 0.76f, 0), yaw: yaw).Ball(new(0, 0.38f - away * 0.5f, away), 0.1f, 7).Pop();
            }, () => new Moves(build) { Step = 48, Waddle = 12, Lean = 6, Bounce = 0.09f, Breath = 1.6f }.Common());
        }
    }
}
