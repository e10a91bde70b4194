namespace Ruckus.Engine;

/// <summary>The echo of a room, different for each ear: eight walls that answer each other's sound, each a little duller.</summary>
public sealed class Hall
{
    readonly float[][] walls = Array.ConvertAll([809, 877, 937, 1009, 1087, 1151, 1213, 1301], length => new float[length]);
    readonly int[] at = new int[8];
    readonly float[] dull = new float[8], keep = new float[8];
    readonly float[][] blurs = [new float[163], new float[401]];
    readonly int[] blurAt = new int[2];

    /// <param name="seconds">Until nothing is heard any more.</param>
    public Hall(float seconds)
    {
        for (var i = 0; i < 8; i++)
            keep[i] = MathF.Exp(-6.9f * walls[i].Length / (seconds * SoundClip.Rate));
    }

    public (float Left, float Right) Hear(float sound)
    {
        for (var i = 0; i < 2; i++)
        {
            ref var held = ref blurs[i][blurAt[i]];
            var spread = held - 0.6f * sound;
            held = sound + 0.6f * spread;
            sound = spread;
            if (++blurAt[i] == blurs[i].Length)
                blurAt[i] = 0;
        }

        Span<float> heard = stackalloc float[8];
        var sum = 0f;
        for (var i = 0; i < 8; i++)
        {
            dull[i] += 0.62f * (walls[i][at[i]] - dull[i]);
            sum += heard[i] = dull[i] * keep[i];
        }
        for (var i = 0; i < 8; i++)
        {
            walls[i][at[i]] = sound + heard[i] - sum * 0.25f;
            if (++at[i] == walls[i].Length)
                at[i] = 0;
        }
        return ((heard[0] + heard[2] - heard[4] + heard[6]) * 0.5f, (heard[1] - heard[3] + heard[5] + heard[7]) * 0.5f);
    }
}
