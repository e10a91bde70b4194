/*
 * Writes the clips for blows, shots and ball play, each as one chain: Write opens a score, Reach,
 * Turn and Move add a track for a joint, Fires marks the moment at which the slot goes off, and
 * End makes the clip. Times are parts of the clip from 0 to 1, so seconds changes the pace and not
 * the pose. Turn and Move bring their own keys at 0 and 1; Reach is given just the keys between.
 * Touchdown and Pass fire nothing and say "weaponUnlock" near the end instead. Step and Release in
 * Footwork add tracks for legs and prop to the same score.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>
/// The strikes. Each draws back first, lands at its own moment, and follows through before the weapon is free again.
/// A hanging arm is at 0 degrees, a level one at -90, a raised one at -180; the prop stands across the lower arm until the wrist turns it.
/// </summary>
sealed partial class Moves
{
    /// <summary>Over the head and down.</summary>
    public Clip Chop(string name, int slot, float seconds = 0.7f) => Write(name, seconds)
        .Reach("ArmR", (0.26f, -168, 0, 18), (0.44f, -66, 0, 0), (0.6f, -48, -8, 0))
        .Reach("HandR", (0.26f, -78, 0, 0), (0.44f, -14, 0, 0), (0.6f, -16, 0, 0))
        .Reach("Prop", (0.26f, -24, 0, 0), (0.44f, 62, 0, 0), (0.6f, 74, 0, 0))
        .Reach("ArmL", (0.26f, -46, 0, -34), (0.46f, 24, 0, -30))
        .Turn("Body", (0, 0, 0, 0), (0.26f, -14, 20, 0), (0.45f, 22, -16, 0), (0.6f, 24, -20, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.26f, 6, -14, 0), (0.45f, -14, 12, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.26f, default, new(0, 0.03f, -0.07f), 1.05f),
            (0.45f, default, new(0, 0, 0.16f), 0.92f), (0.6f, default, new(0, 0, 0.15f), 0.97f),
        (1, default, default, 1))
        .Step(0.26f, 0.45f).Fires(slot, 0.44f).End();

    /// <summary>From the outside across, as with a racket.</summary>
    public Clip Swing(string name, int slot, float seconds = 0.7f, bool back = false)
    {
        // Back mirrors the blow. From and to are the arm's yaw at the draw and at the
        // follow-through, turn the sign for body and head. The forehand takes the arm from 84 over
        // 8 to -62 while the body goes 34, -22, -38; the backhand takes it from -62 over 26 to 84
        // while the body goes -34, 22, 38. The value at the moment of the hit is not mirrored but
        // chosen apart in the ArmR track, 8 or 26, so whoever changes the ends has to look at that
        // one too. Pitch is the same both ways.
        var (from, to, turn) = back ? (-62, 84, -1) : (84, -62, 1);
        // The tracks keep one beat: drawn back at 0.26, hit at 0.44 or 0.45, followed through at
        // 0.6. With 0.6 seconds that is a draw of 0.156 seconds and a shot at 0.264. Step and
        // Fires get the same times as arm, body and root, so a key moved in one of them has to
        // move in the others, or the foot lands and the shot leaves apart from the blow. The head
        // turns against the body, -26 to its 34 and 28 to its -38, so the face stays near the
        // target while the shoulders go round.
        return Write(name, seconds)
            .Reach("ArmR", (0.26f, -78, from, 0), (0.44f, -84, back ? 26 : 8, 0), (0.6f, -76, to, 0))
            .Reach("HandR", (0.26f, -46, 0, 0), (0.44f, -8, 0, 0), (0.6f, -12, 0, 0))
            .Turn("Prop", (0, 0, 0, 0), (0.26f, 30, 0, 0), (0.44f, 76, 0, 0), (0.6f, 80, 0, 0), (1, 0, 0, 0))
            .Reach("ArmL", (0.26f, -50, 0, -16), (0.46f, 20, 0, -56))
            .Turn("Body", (0, 0, 0, 0), (0.26f, 2, turn * 34, 0), (0.45f, 8, turn * -22, 0), (0.6f, 8, turn * -38, 0), (1, 0, 0, 0))
            .Turn("Head", (0, 0, 0, 0), (0.26f, 0, turn * -26, 0), (0.45f, -4, turn * 18, 0), (0.6f, -4, turn * 28, 0), (1, 0, 0, 0))
            .Move("Root", (0, default, default, 1), (0.26f, default, new(0, -0.02f, -0.06f), 0.96f),
                (0.45f, default, new(0, 0, 0.15f), 1.03f), (1, default, default, 1))
            .Step(0.26f, 0.45f).Fires(slot, 0.44f).End();
    }

    /// <summary>A lunge, point first.</summary>
    public Clip Thrust(string name, int slot, float seconds = 0.65f) => Write(name, seconds)
        .Reach("ArmR", (0.28f, 34, 0, 16), (0.44f, -92, -6, 0), (0.58f, -88, -6, 0))
        .Reach("HandR", (0.28f, -122, 0, 0), (0.44f, -2, 0, 0), (0.58f, -6, 0, 0))
        .Turn("Prop", (0, 0, 0, 0), (0.24f, 84, 0, 0), (0.6f, 86, 0, 0), (1, 0, 0, 0))
        .Reach("ArmL", (0.28f, -70, 0, -20), (0.45f, 46, 0, -40))
        .Turn("Body", (0, 0, 0, 0), (0.28f, -6, 30, 0), (0.45f, 18, -30, 0), (0.58f, 18, -28, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.28f, 4, -26, 0), (0.45f, -14, 26, 0), (0.6f, -14, 24, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.28f, default, new(0, -0.03f, -0.12f), 0.95f), (0.45f, default, new(0, -0.03f, 0.34f), 1),
        (0.58f, default, new(0, -0.03f, 0.32f), 1), (1, default, default, 1))
        .Step(0.28f, 0.45f, 40).Fires(slot, 0.44f).End();

    /// <summary>Overhand. What was in the hand is gone for a moment when it was the prop itself.</summary>
    public Clip Throw(string name, int slot, float seconds = 0.7f, bool lets = false) => Write(name, seconds)
        .Reach("ArmR", (0.27f, -150, 34, 30), (0.44f, -96, -10, 0), (0.6f, -40, -24, 0))
        .Reach("HandR", (0.27f, -96, 0, 0), (0.44f, -10, 0, 0), (0.6f, -20, 0, 0))
        .Move("Prop", (0, default, default, 1), (0.27f, new(-20, 0, 0), default, 1), (0.44f, new(50, 0, 0), default, 1),
            (0.47f, new(56, 0, 0), default, lets ? 0 : 1),
        (0.8f, new(20, 0, 0), default, lets ? 0 : 1), (0.94f, default, default, lets ? 1.2f : 1), (1, default, default, 1))
        .Reach("ArmL", (0.27f, -92, 0, 8), (0.46f, 30, 0, -34))
        .Turn("Body", (0, 0, 0, 0), (0.27f, -16, 38, -4), (0.45f, 20, -24, 0), (0.6f, 24, -34, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.27f, 8, -32, 0), (0.45f, -14, 20, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.27f, default, new(0, 0.02f, -0.1f), 1.03f),
            (0.45f, default, new(0, 0, 0.18f), 0.96f), (1, default, default, 1))
        .Step(0.27f, 0.45f, 30).Fires(slot, 0.45f).End();

    /// <summary>From below, as a cake leaves a pan.</summary>
    public Clip Toss(string name, int slot, float seconds = 0.75f) => Write(name, seconds)
        .Reach("ArmR", (0.3f, 22, 0, 14), (0.45f, -84, 0, 4), (0.6f, -126, 0, 4))
        .Reach("HandR", (0.3f, -30, 0, 0), (0.45f, -20, 0, 0), (0.6f, -36, 0, 0))
        .Reach("Prop", (0.3f, -6, 0, -180), (0.45f, 30, 0, -180), (0.6f, 0, 0, -170))
        .Reach("ArmL", (0.3f, -50, 0, -10), (0.5f, -20, 0, -44))
        .Turn("Body", (0, 0, 0, 0), (0.3f, 24, 12, 0), (0.46f, -4, -8, 0), (0.6f, -14, -12, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.3f, -16, -8, 0), (0.5f, -12, 6, 0), (0.68f, -22, 6, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.3f, default, new(0, -0.02f, -0.04f), 0.88f), (0.48f, default, new(0, 0.07f, 0.08f), 1.08f),
        (0.66f, default, new(0, 0, 0.06f), 0.98f), (1, default, default, 1))
        .Fires(slot, 0.45f).End();

    /// <summary>Both hands, whole weight, and a hop into it.</summary>
    public Clip Slam(string name, int slot, float seconds = 0.85f, float hop = 0.3f) => Write(name, seconds)
        .Reach("ArmR", (0.3f, -176, 0, -8), (0.46f, -86, 0, -14), (0.66f, -82, 0, -14))
        .Reach("HandR", (0.3f, -64, 0, 0), (0.46f, -10, 0, 0), (0.66f, -10, 0, 0))
        .Turn("Prop", (0, 0, 0, 0), (0.3f, -10, 0, 0), (0.46f, 80, 0, 0), (0.66f, 70, 0, 0), (1, 0, 0, 0))
        .Reach("ArmL", (0.3f, -172, 0, 22), (0.46f, -84, 0, 24), (0.66f, -80, 0, 24))
        .Reach("HandL", (0.3f, -50, 0, 0), (0.46f, -20, 0, 0), (0.66f, -20, 0, 0))
        .Turn("Body", (0, 0, 0, 0), (0.3f, -22, 6, 0), (0.46f, 34, -4, 0), (0.66f, 30, -4, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.3f, 12, 0, 0), (0.46f, -24, 0, 0), (0.66f, -18, 0, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.12f, default, default, 0.86f), (0.32f, default, new(0, hop, 0.02f), 1.1f),
            (0.46f, default, new(0, 0, 0.16f), 0.82f),
        (0.58f, default, new(0, 0.03f, 0.15f), 1.03f), (0.68f, default, new(0, 0, 0.14f), 0.97f), (1, default, default, 1))
        .Turn("LegR", (0, 0, 0, 0), (0.3f, 34, 0, 4), (0.46f, -8, 0, 10), (1, 0, 0, 0))
            .Turn("LegL", (0, 0, 0, 0), (0.3f, 20, 0, -4), (0.46f, -20, 0, -10), (1, 0, 0, 0))
        .Fires(slot, 0.46f).End();

    /// <summary>Takes aim, and is pushed back by the shot. What was shot off is gone for a moment when it was the prop itself.</summary>
    public Clip Shoot(string name, int slot, float seconds = 0.6f, float kick = 1, bool lets = false) => Write(name, seconds)
        .Reach("ArmR", (0.22f, -34, 6, 8), (0.42f, -30, 6, 8), (0.5f, -30 - 26 * kick, 6, 8), (0.72f, -24, 6, 8))
        .Reach("HandR", (0.22f, -58, 0, 0), (0.42f, -62, 0, 0), (0.5f, -62, 0, 0), (0.72f, -66, 0, 0))
        .Release(lets ? 84 : 0, 0.22f, 0.43f, lets)
        .Reach("ArmL", (0.22f, -56, 0, 18), (0.42f, -56, 0, 18), (0.54f, -30, 0, -40))
        .Turn("Body", (0, 0, 0, 0), (0.22f, 8, 4, 0), (0.42f, 9, 4, 0), (0.52f, -16 * kick, 10, 0), (0.75f, 2, 0, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.42f, -6, -4, 6), (0.52f, -10, -8, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.42f, default, default, 0.97f),
            (0.52f, new(-4 * kick, 0, 0), new(0, 0, -0.17f * kick), 1.02f), (1, default, default, 1))
        .Fires(slot, 0.43f).End();

    /// <summary>Draws the band of a slingshot back to the ear and lets go.</summary>
    public Clip Sling(string name, int slot, float seconds = 0.7f) => Write(name, seconds)
        .Reach("ArmR", (0.18f, -84, 6, 0), (0.42f, -88, 6, 0), (0.5f, -96, 6, 0), (0.7f, -80, 6, 0))
        .Reach("HandR", (0.18f, -6, 0, 0), (0.7f, -6, 0, 0))
        .Reach("ArmL", (0.18f, -78, 34, 0), (0.38f, -70, -52, 0), (0.43f, -70, -56, 0), (0.5f, -60, -84, 0))
        .Reach("HandL", (0.18f, -20, 0, 0), (0.4f, -112, 0, 0), (0.5f, -60, 0, 0))
        .Turn("Body", (0, 0, 0, 0), (0.2f, 2, -20, 0), (0.43f, -4, -38, 0), (0.52f, 6, -20, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.2f, 0, 18, 0), (0.43f, 0, 34, 8), (0.55f, -6, 18, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.43f, default, new(0, 0, -0.05f), 0.97f),
            (0.52f, default, new(0, 0.02f, 0.06f), 1.04f), (1, default, default, 1))
        .Fires(slot, 0.44f).End();

    /// <summary>The prop goes up, and something answers.</summary>
    public Clip Raise(string name, int slot, float seconds = 0.8f, bool lets = false) => Write(name, seconds)
        .Reach("ArmR", (0.22f, -20, 0, 20), (0.44f, -172, 0, 10), (0.7f, -176, 0, 10))
        .Reach("HandR", (0.22f, -90, 0, 0), (0.44f, -6, 0, 0), (0.7f, -4, 0, 0))
        .Release(86, 0.44f, 0.46f, lets)
        .Reach("ArmL", (0.22f, -30, 0, -10), (0.46f, -40, 0, -78), (0.7f, -40, 0, -82))
        .Turn("Body", (0, 0, 0, 0), (0.22f, 16, 0, 0), (0.45f, -14, 0, 0), (0.7f, -12, 0, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.22f, 6, 0, 0), (0.45f, -20, 0, 0), (0.7f, -18, 0, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.22f, default, default, 0.85f), (0.42f, default, new(0, 0.16f, 0), 1.1f),
            (0.56f, default, default, 0.97f), (1, default, default, 1))
        .Fires(slot, 0.45f).End();

    /// <summary>Puts something down with the free hand.</summary>
    public Clip Drop(string name, int slot, float seconds = 0.75f) => Write(name, seconds)
        .Reach("ArmL", (0.2f, -150, 0, -16), (0.42f, -74, 0, 12), (0.6f, -80, 0, 12))
        .Reach("HandL", (0.2f, -70, 0, 0), (0.42f, -4, 0, 0), (0.6f, -4, 0, 0))
        .Reach("ArmR", (0.2f, -10, 0, 26), (0.44f, 40, 0, 36), (0.62f, 40, 0, 36))
        .Turn("Body", (0, 0, 0, 0), (0.2f, -8, -14, 0), (0.42f, 52, 14, 0), (0.6f, 54, 14, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.2f, 0, 10, 0), (0.44f, -22, 0, 0), (0.6f, -30, 0, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.2f, default, default, 1.03f), (0.43f, default, new(0, -0.02f, -0.08f), 0.88f),
            (0.62f, default, new(0, -0.02f, -0.08f), 0.9f),
        (1, default, default, 1))
        .Fires(slot, 0.45f).End();

    /// <summary>Round and round with the prop held out.</summary>
    public Clip Spin(string name, int slot, float seconds = 1, int rounds = 2, float fires = 0.2f) => Write(name, seconds)
        .Move("Root", (0, default, default, 1), (0.12f, new(0, 26, 0), default, 0.9f), (0.3f, new(4, -rounds * 90, 0), new(0, 0.05f, 0), 1.03f),
        (0.72f, new(-4, -rounds * 300, 0), new(0, 0.05f, 0), 1.03f), (0.88f, new(0, -rounds * 360 - 12, 0), default, 0.95f),
            (1, new(0, -rounds * 360, 0), default, 1))
        .Reach("ArmR", (0.14f, -60, 50, 0), (0.3f, -86, 80, 0), (0.78f, -86, 80, 0))
        .Reach("HandR", (0.14f, -40, 0, 0), (0.3f, -4, 0, 0), (0.78f, -4, 0, 0))
        .Turn("Prop", (0, 0, 0, 0), (0.28f, 82, 0, 0), (0.78f, 82, 0, 0), (1, 0, 0, 0))
        .Reach("ArmL", (0.3f, -84, -82, 0), (0.78f, -84, -82, 0))
        .Turn("Head", (0, 0, 0, 0), (0.14f, 0, -20, 0), (0.4f, -6, 14, 0), (0.8f, -6, 14, 0), (1, 0, 0, 0))
        .Turn("LegR", (0, 0, 0, 0), (0.3f, 0, 0, 16), (0.75f, 0, 0, 16), (1, 0, 0, 0))
            .Turn("LegL", (0, 0, 0, 0), (0.3f, -30, 0, -12), (0.75f, -30, 0, -12), (1, 0, 0, 0))
        .Fires(slot, fires).End();

    /// <summary>Crouches, takes off, comes down with everything.</summary>
    public Clip Leap(string name, int slot, float seconds = 0.95f) => Write(name, seconds)
        .Move("Root", (0, default, default, 1), (0.2f, default, new(0, -0.02f, 0), 0.76f), (0.32f, new(8, 0, 0), new(0, 0.6f, 0), 1.14f),
        (0.5f, new(12, 0, 0), new(0, 1.2f, 0), 1.04f), (0.68f, default, new(0, 0.1f, 0), 1.05f),
        (0.74f, default, default, 0.72f), (0.86f, default, default, 1.04f),
            (1, default, default, 1))
        .Reach("ArmR", (0.2f, 30, 0, 30), (0.45f, -170, 0, 14), (0.7f, -60, 0, 6), (0.82f, -50, 0, 10))
        .Reach("HandR", (0.45f, -60, 0, 0), (0.7f, -12, 0, 0))
        .Turn("Prop", (0, 0, 0, 0), (0.45f, -10, 0, 0), (0.7f, 76, 0, 0), (0.82f, 70, 0, 0), (1, 0, 0, 0))
        .Reach("ArmL", (0.2f, 30, 0, -30), (0.45f, -160, 0, -20), (0.7f, -50, 0, -40), (0.82f, -40, 0, -40))
        .Turn("Body", (0, 0, 0, 0), (0.2f, 26, 0, 0), (0.45f, -16, 0, 0), (0.72f, 34, 0, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.2f, -20, 0, 0), (0.5f, 10, 0, 0), (0.72f, -24, 0, 0), (1, 0, 0, 0))
        .Turn("LegR", (0, 0, 0, 0), (0.34f, 40, 0, 4), (0.52f, -46, 0, 8), (0.72f, -6, 0, 14), (1, 0, 0, 0))
        .Turn("LegL", (0, 0, 0, 0), (0.34f, 26, 0, -4), (0.52f, 30, 0, -8), (0.72f, -6, 0, -14), (1, 0, 0, 0))
        .Fires(slot, 0.24f).End();

    /// <summary>Head first, arms behind; the ground is covered by the ability itself.</summary>
    public Clip Dash(string name, int slot, float seconds = 0.6f) => Write(name, seconds)
        .Move("Root", (0, default, default, 1), (0.24f, new(-10, 0, 0), new(0, -0.02f, -0.14f), 0.88f), (0.4f, new(28, 0, 0), new(0, 0.1f, 0.12f), 1.08f),
        (0.75f, new(26, 0, 0), new(0, 0.1f, 0.1f), 1.05f), (0.9f, new(-8, 0, 0), default, 0.94f), (1, default, default, 1))
        .Reach("ArmR", (0.24f, -60, 0, 10), (0.4f, 56, 0, 22), (0.76f, 60, 0, 22))
        .Reach("HandR", (0.4f, -10, 0, 0), (0.76f, -10, 0, 0))
        .Reach("Prop", (0.24f, 20, 0, 0), (0.4f, 100, 0, 0), (0.76f, 100, 0, 0))
        .Reach("ArmL", (0.24f, -60, 0, -10), (0.4f, 56, 0, -22), (0.76f, 60, 0, -22))
        .Turn("Head", (0, 0, 0, 0), (0.24f, 6, 0, 0), (0.42f, -28, 0, 0), (0.76f, -26, 0, 0), (1, 0, 0, 0))
        .Turn("LegR", (0, 0, 0, 0), (0.24f, -20, 0, 0), (0.42f, -44, 0, 0), (0.76f, -40, 0, 0), (1, 0, 0, 0))
        .Turn("LegL", (0, 0, 0, 0), (0.24f, 20, 0, 0), (0.42f, 52, 0, 0), (0.76f, 50, 0, 0), (1, 0, 0, 0))
        .Fires(slot, 0.34f).End();

    /// <summary>
    /// The right leg is drawn back to 44 and is at -104, a little above level, when the slot fires
    /// at 0.44, which is 0.286 seconds into the usual 0.65. The root leans back by 14 at that
    /// moment and the left leg turns 14 the other way, so the standing leg stays upright. The arms
    /// go against each other for balance, the left one forward with the kicking leg. The legs have
    /// their own tracks here, which is why Step is not used: it would write the same two joints.
    /// The kicking leg is down again at 0.8, before the clip ends.
    /// </summary>
    public Clip Kick(string name, int slot, float seconds = 0.65f) => Write(name, seconds)
        .Move("Root", (0, default, default, 1), (0.24f, default, new(0, -0.02f, -0.06f), 0.92f), (0.44f, new(-14, -18, 0), new(0, 0.04f, 0.16f), 1.05f),
        (0.6f, new(-10, -20, 0), new(0, 0.02f, 0.14f), 1), (1, default, default, 1))
        .Turn("LegR", (0, 0, 0, 0), (0.24f, 44, 0, 0), (0.44f, -104, 0, 0), (0.58f, -92, 0, 0), (0.8f, 0, 0, 0), (1, 0, 0, 0))
        .Turn("LegL", (0, 0, 0, 0), (0.44f, 14, 0, 0), (1, 0, 0, 0))
        .Reach("ArmR", (0.24f, -50, 0, 24), (0.45f, 30, 0, 50)).Reach("ArmL", (0.24f, 30, 0, -24), (0.45f, -80, 0, -20))
        .Turn("Head", (0, 0, 0, 0), (0.44f, 8, 14, 0), (1, 0, 0, 0))
        .Fires(slot, 0.44f).End();

    /// <summary>Holds the prop out in front and keeps it there; a channelled ability freezes the clip at this moment.</summary>
    public Clip Aim(string name, int slot, float seconds = 0.9f) => Write(name, seconds)
        .Reach("ArmR", (0.18f, -30, 0, 24), (0.38f, -84, -8, 0), (0.8f, -84, -8, 0))
        .Reach("HandR", (0.18f, -90, 0, 0), (0.38f, -8, 0, 0), (0.8f, -8, 0, 0))
        .Reach("ArmL", (0.18f, -20, 0, -10), (0.4f, -78, 22, 0), (0.8f, -78, 22, 0))
        .Turn("Body", (0, 0, 0, 0), (0.18f, -8, 14, 0), (0.4f, 10, -10, 0), (0.8f, 11, -10, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.4f, -4, 8, -8), (0.8f, -4, 8, -8), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.18f, default, default, 0.94f), (0.4f, default, new(0, 0, 0.08f), 1.02f),
            (0.8f, default, new(0, 0, 0.08f), 1),
        (1, default, default, 1))
        .Step(0.18f, 0.4f, 22, 0.8f).Fires(slot, 0.42f).End();

    /// <summary>The bomb goes to the ground at the enemy's door. Slot 5 tells that it is done.</summary>
    public Clip Touchdown() => Write("Touchdown", 1)
        .Reach("ArmR", (0.3f, -176, 0, -6), (0.46f, -56, 0, -12), (0.62f, -56, 0, -12), (0.8f, -160, 0, 24))
        .Reach("HandR", (0.3f, -20, 0, 0), (0.6f, -10, 0, 0), (0.8f, -20, 0, 0))
        .Reach("ArmL", (0.3f, -176, 0, 6), (0.46f, -56, 0, 12), (0.62f, -56, 0, 12), (0.8f, -160, 0, -24))
        .Reach("HandL", (0.3f, -20, 0, 0), (0.6f, -10, 0, 0), (0.8f, -20, 0, 0))
        .Turn("Body", (0, 0, 0, 0), (0.3f, -18, 0, 0), (0.46f, 44, 0, 0), (0.62f, 42, 0, 0), (0.8f, -8, 0, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.46f, -24, 0, 0), (0.8f, -14, 0, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.14f, default, default, 0.86f), (0.32f, default, new(0, 0.3f, 0), 1.1f),
            (0.46f, default, new(0, 0, 0.08f), 0.82f),
        (0.62f, default, new(0, 0, 0.08f), 0.9f), (0.8f, default, new(0, 0.2f, 0), 1.08f), (0.94f, default, default, 0.93f), (1, default, default, 1))
        .Say(0.96f, "weaponUnlock", 5).End();

    /// <summary>Two hands from the chest. Slot 6 tells that it is done.</summary>
    public Clip Pass() => Write("Pass", 0.7f)
        .Reach("ArmR", (0.26f, 20, 0, 20), (0.44f, -96, 0, -4), (0.62f, -92, 0, 6)).Reach("HandR", (0.26f, -120, 0, 0), (0.44f, -4, 0, 0), (0.62f, -8, 0, 0))
        .Reach("ArmL", (0.26f, 20, 0, -20), (0.44f, -96, 0, 4), (0.62f, -92, 0, -6)).Reach("HandL", (0.26f, -120, 0, 0), (0.44f, -4, 0, 0), (0.62f, -8, 0, 0))
        .Turn("Body", (0, 0, 0, 0), (0.26f, -12, 0, 0), (0.45f, 20, 0, 0), (0.62f, 18, 0, 0), (1, 0, 0, 0))
        .Turn("Head", (0, 0, 0, 0), (0.45f, -14, 0, 0), (1, 0, 0, 0))
        .Move("Root", (0, default, default, 1), (0.26f, default, new(0, 0, -0.1f), 0.92f),
            (0.45f, default, new(0, 0.02f, 0.18f), 1.05f), (1, default, default, 1))
        .Step(0.26f, 0.45f, 30).Say(0.94f, "weaponUnlock", 6).End();
}

/// <summary>
/// Pieces that several strikes share, written as extension methods so that they fit into the chain
/// between Write and End; C# wants those in a static class, which Moves is not. They write whole
/// tracks from 0 to 1: Step owns both legs and Release the prop, so a clip that calls them gives
/// those joints no track of its own. Times must rise: back before hit before until, turned before
/// fired. With the usual width of 24, Step takes the left leg to -9.6, -24 and -21.6 and the right
/// one to 7.2, 24 and 21.6. Aim sets until to 0.8, as long as its arms stay out.
/// </summary>
static class Footwork
{
    /// <summary>
    /// Turns the wrist so that the prop points where the lower arm does. If it is
    /// itself the shot, it leaves the hand, and a new one is there at the end.
    /// </summary>
    public static Score Release(this Score score, float wrist, float turned, float fired, bool gone)
    {
        // Turn is a pitch alone, and away an offset along y: a hanging arm points down, so -1.2
        // carries the prop on past the hand, the way the arm points. Shoot passes a wrist of 0
        // when nothing is let go; turn is then zero too, and the prop stays as it was held through
        // the whole clip. Raise passes 86 in both cases, so there the wrist turns even when the
        // prop stays in the hand.
        Vector3 turn = new(wrist, 0, 0), away = new(0, -1.2f, 0);
        // When the prop is the shot, it holds still from turned to fired and then, within 0.06,
        // flies off and shrinks to nothing. For Shoot that is from 0.43 to 0.49. The key at 0.78
        // has it back in the hand but still at size 0, so the way back is not seen; without that
        // key it would grow while it returns. Then it swells to 1.2 at 0.94 and settles at 1.
        // Fired has to stay below 0.72, or its last key would pass the one at 0.78. When the prop
        // is kept, it holds its turn until 0.72 and goes back, and fired plays no part.
        return gone
            ? score.Move("Prop", (0, default, default, 1), (turned, turn, default, 1), (fired, turn, default, 1),
                (fired + 0.06f, turn, away, 0), (0.78f, default, default, 0),
                (0.94f, default, default, 1.2f), (1, default, default, 1))
            : score.Move("Prop", (0, default, default, 1), (turned, turn, default, 1), (0.72f, turn, default, 1), (1, default, default, 1));
    }

    /// <summary>A step into the blow: back on one foot, forward on the other.</summary>
    public static Score Step(this Score score, float back, float hit, float wide = 24, float until = 0.62f) => score
        .Turn("LegL", (0, 0, 0, 0), (back, -wide * 0.4f, 0, 0), (hit, -wide, 0, 0), (until, -wide * 0.9f, 0, 0), (1, 0, 0, 0))
        .Turn("LegR", (0, 0, 0, 0), (back, wide * 0.3f, 0, 0), (hit, wide, 0, 0), (until, wide * 0.9f, 0, 0), (1, 0, 0, 0));
}
