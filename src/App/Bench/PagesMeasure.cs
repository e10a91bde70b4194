using System.Diagnostics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Window;

namespace Ruckus.App;

/// <summary>What a picture of each larger page of the town costs, with all that moves on it.</summary>
sealed class PagesMeasure : IMeasure
{
    const int pictures = 60;

    static readonly string[] pages =
    [
        "Shop cards panel", "Tournament", "Achievement panel uI", "Contests page", "Choose lobby powers cards", "Settings platform",
        "Hero in figures", "Hero's book", "Hero's week",
    ];

    public IEnumerable<Reading> Take()
    {
        World.Reset();
        GameWindow.Open(1280, 720);
        (GameWindow.Adapts, Display.FrameRate) = (false, 0);
        LoadVars.loadVars();
        var gallery = new Gallery();
        GameWindow.Turn();
        foreach (var page in pages)
        {
            gallery.Open(page);
            var opened = Stopwatch.GetTimestamp();
            while (Stopwatch.GetElapsedTime(opened).TotalSeconds < 3) // until its pictures are taken
                GameWindow.Turn();
            var before = PictureMeasure.Work();
            var times = new double[pictures];
            for (var i = 0; i < pictures; i++)
            {
                var start = Stopwatch.GetTimestamp();
                GameWindow.Turn();
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            var after = PictureMeasure.Work();
            var (own, all) = ((after.Own - before.Own) / pictures, (after.All - before.All) / pictures);
            Array.Sort(times);
            yield return new($"a picture of the page \"{page}\", 1280x720", "33", times[pictures / 2], "ms");
            yield return new("  which makes about this on an idle machine", "33", own + (all - own) / Environment.ProcessorCount, "ms");
        }
        World.Reset();
    }
}
