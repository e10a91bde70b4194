using System.Diagnostics;
using Ruckus.Content;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Tells figures of sounds, and writes one to a file that any player opens.</summary>
static class SoundFile
{
    internal static int Run(string[] names, string file)
    {
        var wanted = Soundbook.Clips.Where(entry => names.Length == 0 || names.Contains(entry.Key)).ToArray();
        if (wanted.Length == 0)
        {
            Console.Error.WriteLine($"There are only these sounds: {string.Join(", ", Soundbook.Clips.Keys)}.");
            return 2;
        }
        foreach (var (name, clips) in wanted)
            foreach (var clip in clips)
            {
                var watch = Stopwatch.StartNew();
                var samples = clip.Samples;
                var peak = samples.Max(sample => Math.Abs((int)sample)) / 32768f;
                Console.WriteLine($"{name,-36} {clip.Length,6:0.00} s   peak {peak:0.00}   middle {Math.Abs(samples.Average(sample => (float)sample)) / 32768:0.0000}   made in {watch.ElapsedMilliseconds} ms");
            }
        if (file != "")
            Write(file, wanted[0].Value[0]);
        return 0;
    }

    static void Write(string file, SoundClip clip)
    {
        using var writer = new BinaryWriter(File.Create(file));
        var bytes = clip.Samples.Length * 2;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)clip.Channels);
        writer.Write(SoundClip.Rate);
        writer.Write(SoundClip.Rate * clip.Channels * 2);
        writer.Write((short)(clip.Channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        foreach (var sample in clip.Samples)
            writer.Write(sample);
    }
}
