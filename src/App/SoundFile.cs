using System.Diagnostics;
using System.Runtime.InteropServices;
using Ruckus.Content;
using Ruckus.Engine;

namespace Ruckus.App;

/// <summary>Tells figures of sounds, and writes them to files that any player opens.</summary>
static class SoundFile
{
    internal static int Run(string[] names, string file, string folder)
    {
        var wanted = Soundbook.Clips.Where(entry => names.Length == 0 || names.Contains(entry.Key)).ToArray();
        if (wanted.Length == 0)
        {
            Console.Error.WriteLine($"There are only these sounds: {string.Join(", ", Soundbook.Clips.Keys)}.");
            return 2;
        }
        foreach (var (name, clips) in wanted)
            foreach (var (clip, variant) in clips.Select((clip, variant) => (clip, variant)))
            {
                var watch = Stopwatch.StartNew();
                var samples = clip.Samples;
                var peak = samples.Max(sample => Math.Abs((int)sample)) / 32768f;
                var middle = Math.Abs(samples.Average(sample => (float)sample)) / 32768;
                Console.WriteLine($"{name,-36} {clip.Length,6:0.00} s   peak {peak:0.00}   middle {middle:0.0000}   made in {watch.Elapsed.TotalMilliseconds:0.0} ms");
                if (folder != "")
                    Write(Path.Combine(Directory.CreateDirectory(folder).FullName,
                        clips.Length > 1 ? $"{name}.{variant + 1}.wav" : $"{name}.wav"), samples, clip.Channels);
            }
        if (file != "")
            Write(file, wanted[0].Value[0].Samples, wanted[0].Value[0].Channels);
        return 0;
    }

    internal static void Write(string file, ReadOnlySpan<short> samples, int channels)
    {
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(SoundClip.Rate);
        writer.Write(SoundClip.Rate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        writer.Write(MemoryMarshal.AsBytes(samples));
    }
}
