/*
 * Sculpts two figures from simple shapes: a horned, four-legged animal that gallops on the spot
 * and a round bale lying on its side. Models ties each name to its sculpting method, and the bull
 * also to its clip. Bull declares its joints first and then hangs shapes on them, and Gallop moves
 * joints by name, so a joint's name has to change in both.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>What an audience lets run through the arena.</summary>
static class Shows
{
    const uint hide = 0x7A4A34, dark = 0x4A2C24;
    static readonly Dictionary<string, Vector3> stance = [];

    public static Model[] Models =>
    [
        new("bull", 1.9f, Bull, () => [Gallop()], Machines.Acts()),
        new("straw", 2.2f, Straw),
    ];

    static void Bull(Sculpt figure)
    {
        figure.Joint("Body", new(0, 0.9f, 0)).Joint("Head", new(0, 1.25f, 0.85f), "Body").Joint("Front", new(0, 0.9f, 0.55f), "Body")
            .Joint("Back", new(0, 0.9f, -0.6f), "Body");
        figure.On("Body").Colour(dark, hide).Blob(new(0, 1.1f, 0), new(0.5f, 0.5f, 0.95f), 0.95f, 14)
            .Blob(new(0, 1.35f, 0.45f), new(0.46f, 0.4f, 0.46f), 1, 12);
        figure.Colour(dark).Rope(6, (new(0, 1.25f, -0.9f), 0.05f), (new(0, 1.45f, -1.2f), 0.04f), (new(0, 1.1f, -1.4f), 0.09f));
        figure.On("Head").Colour(dark, hide).Blob(new(0, 1.28f, 1.1f), new(0.32f, 0.34f, 0.36f), 0.95f, 12);
        figure.Colour(0xE8B8A0).Blob(new(0, 1.12f, 1.38f), new(0.24f, 0.17f, 0.16f), 0.95f, 10).Colour(0xF6B93B).Ring(new(0, 0.98f, 1.5f), 0.09f, 0.025f, 10);
        foreach (var side in Doll.Sides)
        {
            figure.Colour(0xF7F0DE).Rope(7, (new(side * 0.26f, 1.5f, 1.02f), 0.09f), (new(side * 0.58f, 1.58f, 1.08f), 0.07f),
                (new(side * 0.66f, 1.86f, 1.2f), 0.02f));
            figure.Colour(0xFFFFFF).Ball(new(side * 0.15f, 1.38f, 1.4f), 0.075f, 8).Colour(Doll.Ink).Ball(new(side * 0.14f, 1.38f, 1.465f), 0.04f, 6);
            figure.On("Front").Colour(hide, dark).Limb(new(side * 0.26f, 0.9f, 0.55f), new(side * 0.26f, 0.06f, 0.6f), 0.13f, 0.1f, 7);
            figure.On("Back").Colour(hide, dark).Limb(new(side * 0.26f, 0.9f, -0.6f), new(side * 0.26f, 0.06f, -0.62f), 0.14f, 0.1f, 7);
            // The legs leave Back as the chosen joint, so without this the second horn and eye
            // would hang on the hind legs.
            figure.On("Head");
        }
    }

    /// <summary>
    /// Front swings from 38 to -38 while Back swings from -36 to 36, and the body is 0.18 up
    /// halfway, when both are stretched. First and last keys are equal, so the loop closes without
    /// a jump.
    /// </summary>
    static Clip Gallop() => new Score("Idle", 0.42f, stance, loops: true)
        .Move("Body", (0, new(-7, 0, 0), default, 1), (0.5f, new(8, 0, 0), new(0, 0.18f, 0), 1), (1, new(-7, 0, 0), default, 1))
        .Move("Front", (0, new(38, 0, 0), default, 1), (0.5f, new(-38, 0, 0), default, 1), (1, new(38, 0, 0), default, 1))
        .Move("Back", (0, new(-36, 0, 0), default, 1), (0.5f, new(36, 0, 0), default, 1), (1, new(-36, 0, 0), default, 1)).End();

    /// <summary>A straw, whose middle is where it turns.</summary>
    static void Straw(Sculpt figure)
    {
        // The roll lays the lathe's axis along X. The bands take the same roll, and their radius
        // of 1.09 just clears the widest 1.08.
        figure.Push(default, roll: 90).Colour(0xD8A840, 0xF0CC68).Lathe(18, (0, -0.8f), (1, -0.8f), (1.08f, -0.6f), (1.08f, 0.6f), (1, 0.8f), (0, 0.8f)).Pop();
        foreach (var at in (float[])[-0.4f, 0.4f])
            figure.Push(new(at, 0, 0), roll: 90).Colour(0x9C5A33).Ring(default, 1.09f, 0.05f, 18).Pop();
    }
}
