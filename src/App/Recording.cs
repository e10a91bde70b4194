using System.Diagnostics;
using System.Runtime.InteropServices;
using Ruckus.Content;

namespace Ruckus.App;

/// <summary>Has the announcer's lines spoken by espeak-ng and keeps them in the project, since players don't have that program.</summary>
static class Recording
{
    const string folder = "src/Content/Sound/Announcer";

    internal static int Run()
    {
        Directory.CreateDirectory(folder);
        var total = 0;
        foreach (var (file, text) in Announcer.Recordings)
        {
            var packed = Adpcm.Pack(Trim(Speak(text)));
            File.WriteAllBytes($"{folder}/{file}.adpcm", packed);
            total += packed.Length;
        }
        Console.WriteLine($"{total / 1000} kB in {folder}. They are heard after the next build.");
        return 0;
    }

    static short[] Speak(string text)
    {
        using var speaker = Process.Start(new ProcessStartInfo("espeak-ng",
            ["-v", "en-us+klatt4", "-s", "155", "-p", "45", "-a", "85", "--stdout", text]) { RedirectStandardOutput = true })!;
        using var written = new MemoryStream();
        speaker.StandardOutput.BaseStream.CopyTo(written);
        speaker.WaitForExit();
        const int header = 44;
        return MemoryMarshal.Cast<byte, short>(written.ToArray().AsSpan(header)).ToArray();
    }

    static ReadOnlySpan<short> Trim(short[] samples)
    {
        const int silence = 300;
        var first = Array.FindIndex(samples, sample => Math.Abs((int)sample) > silence);
        var last = Array.FindLastIndex(samples, sample => Math.Abs((int)sample) > silence);
        return samples.AsSpan(first..(last + 1));
    }
}
