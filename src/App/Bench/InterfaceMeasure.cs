using Raylib_cs;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Window;

namespace Ruckus.App;

/// <summary>What the interface of a match adds to a frame, with everything moving as in a fight.</summary>
sealed class InterfaceMeasure : IMeasure
{
    public IEnumerable<Reading> Take()
    {
        World.Reset();
        GameWindow.Open(1280, 720);
        var painter = new Painter();
        var gallery = new Gallery { Back = null };
        gallery.Open("Match");
        var bars = gallery.Below<Bar>().ToArray();
        var frame = 0;
        void Turn(bool isShown)
        {
            frame++;
            foreach (var bar in bars)
                (bar.Parent!.Position, bar.Value) = (bar.Parent.Position + new System.Numerics.Vector2(MathF.Sin(frame * 0.1f), 0),
                    0.5f + 0.5f * MathF.Sin(frame * 0.05f));
            World.Frame(Clock.StepLength);
            Raylib.BeginDrawing();
            Raylib.ClearBackground(new(90, 150, 80, 255));
            if (isShown)
                painter.Show();
            Raylib.EndDrawing();
        }

        var without = Bench.Time(400, () => Turn(isShown: false)).Median;
        var (with, _, bytes) = Bench.Time(400, () => Turn(isShown: true));
        yield return new("interface of a match, drawn at 1280x720", "1.5", with - without, "ms");
        yield return new("  allocated", "0", bytes, "B");
        yield return new("  draw calls", "few", painter.Calls, "");
        World.Reset();
    }
}
