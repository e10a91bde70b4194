using System.Numerics;

namespace Ruckus.Engine;

/// <summary>How far a joint has turned, moved and stretched from its rest, as seen from its parent.</summary>
public record struct JointPose(Quaternion Turn, Vector3 Shift, Vector3 Stretch)
{
    public static readonly JointPose Rest = new(Quaternion.Identity, Vector3.Zero, Vector3.One);
}

/// <summary>From clips to the matrices that a <see cref="Figure"/> is drawn with: read, blend, compose.</summary>
public static class Posing
{
    /// <summary>Puts each joint where the clip has it at this time. Joints without a track stand at rest.</summary>
    public static void Read(Clip clip, float time, Joint[] joints, Span<JointPose> pose)
    {
        pose.Fill(JointPose.Rest);
        time = clip.Loops && clip.Length > 0 ? time - MathF.Floor(time / clip.Length) * clip.Length : Math.Clamp(time, 0, clip.Length);
        var bones = clip.BonesIn(joints);
        for (var i = 0; i < clip.Tracks.Length; i++)
            if (bones[i] >= 0 && clip.Tracks[i].Keys.Length > 0)
                pose[bones[i]] = At(clip.Tracks[i].Keys, time, clip.Loops ? clip.Length : 0);
    }

    /// <summary>How a pose differs from another one.</summary>
    public static void Compare(ReadOnlySpan<JointPose> pose, ReadOnlySpan<JointPose> other, Span<JointPose> difference)
    {
        for (var i = 0; i < pose.Length; i++)
            difference[i] = new(pose[i].Turn * Quaternion.Inverse(other[i].Turn), pose[i].Shift - other[i].Shift, pose[i].Stretch - other[i].Stretch);
    }

    /// <summary>Adds a share of such a difference.</summary>
    public static void Add(Span<JointPose> pose, ReadOnlySpan<JointPose> difference, float share)
    {
        for (var i = 0; i < pose.Length; i++)
            pose[i] = new(
                Quaternion.Slerp(Quaternion.Identity, difference[i].Turn, share) * pose[i].Turn,
                pose[i].Shift + difference[i].Shift * share,
                pose[i].Stretch + difference[i].Stretch * share);
    }

    /// <summary>The matrix that carries each joint's vertices from rest to the pose, parents included.</summary>
    public static void Compose(Joint[] joints, ReadOnlySpan<JointPose> pose, Span<Matrix4x4> into)
    {
        for (var i = 0; i < joints.Length; i++)
        {
            var at = joints[i].At;
            var own = Matrix4x4.CreateTranslation(-at) * Matrix4x4.CreateScale(pose[i].Stretch)
                    * Matrix4x4.CreateFromQuaternion(pose[i].Turn) * Matrix4x4.CreateTranslation(at + pose[i].Shift);
            into[i] = joints[i].Parent < 0 ? own : own * into[joints[i].Parent];
        }
    }

    /// <summary>
    /// A smooth curve through the keys that never swings past them: it rests where the movement turns round,
    /// and flows through what lies between. A period other than 0 closes the curve.
    /// </summary>
    static JointPose At(PoseKey[] keys, float time, float period)
    {
        var next = 0;
        while (next < keys.Length && keys[next].At <= time)
            next++;

        var (a, b) = (Key(keys, next - 1, period), Key(keys, next, period));
        var span = b.At - a.At;
        if (span <= 0)
            return Pose(a.Turn, a.Shift, a.Stretch ?? Vector3.One);

        var (before, after) = (Key(keys, next - 2, period), Key(keys, next + 1, period));
        var share = (time - a.At) / span;
        return Pose(
            Curve(before.Turn, a.Turn, b.Turn, after.Turn),
            Curve(before.Shift, a.Shift, b.Shift, after.Shift),
            Curve(before.Stretch ?? Vector3.One, a.Stretch ?? Vector3.One, b.Stretch ?? Vector3.One, after.Stretch ?? Vector3.One));

        Vector3 Curve(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
        {
            if (p1 == p2)
                return p1;
            Vector3 result = default;
            for (var axis = 0; axis < 3; axis++)
            {
                var slope = (p2[axis] - p1[axis]) / span;
                var leave = Slope(a.At - before.At, span, p1[axis] - p0[axis], slope) * span;
                var arrive = Slope(after.At - b.At, span, p3[axis] - p2[axis], slope) * span;
                var (s, s2) = (share, share * share);
                var s3 = s2 * s;
                result[axis] = (2 * s3 - 3 * s2 + 1) * p1[axis] + (s3 - 2 * s2 + s) * leave + (3 * s2 - 2 * s3) * p2[axis] + (s3 - s2) * arrive;
            }
            return result;
        }

        // The slope at a key between a neighbouring stretch and this one: none where they point apart.
        // A full turn ends where it began, so a closed curve keeps its pace there.
        float Slope(float otherSpan, float span, float otherRise, float slope)
        {
            if (otherSpan <= 0)
                return period > 0 ? slope : 0;
            var other = otherRise / otherSpan;
            return other * slope <= 0 ? 0 : 3 * (span + otherSpan) / ((2 * span + otherSpan) / other + (span + 2 * otherSpan) / slope);
        }

        static JointPose Pose(Vector3 turn, Vector3 shift, Vector3 stretch) =>
            new(Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(turn.Y), float.DegreesToRadians(turn.X),
                float.DegreesToRadians(turn.Z)), shift, stretch);
    }

    /// <summary>A key by its number; beyond the ends it is the end itself or, on a closed curve, the key one round away.</summary>
    static PoseKey Key(PoseKey[] keys, int number, float period)
    {
        if (period <= 0)
            return keys[Math.Clamp(number, 0, keys.Length - 1)];
        var round = (int)MathF.Floor(number / (float)keys.Length);
        var key = keys[number - round * keys.Length];
        return key with { At = key.At + round * period };
    }
}
