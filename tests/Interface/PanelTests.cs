using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Every page of the gallery, in every language and in windows of all shapes.</summary>
public class PanelTests : InWorld
{
    /// <summary>Most panels choose between two forms as they open, one of them for windows that are nearly square.</summary>
    static readonly Vector2[][] windows = [[new(1280, 720), new(2560, 1080)], [new(1024, 768)]];

    public static TheoryData<string> Subsystems => [.. Gallery.Pages.Select(page => page.Subsystem).Distinct()];

    [Theory]
    [MemberData(nameof(Subsystems))]
    public void All_that_is_written_can_be_read(string subsystem)
    {
        List<string> problems = [];
        var tell = problems.Add;
        new Wire().Add("player", () =>
        {
            Settings.PutBack();
            Documents.Add();
            LoadVars.loadVars();
            PictureBook.Open();
            var (gallery, reader) = (new Gallery(), new Reader());
            var pages = Gallery.Pages.Where(page => page.Subsystem == subsystem).ToList();
            foreach (var language in GameVars.languageSelection.Values)
            {
                Localization.currentLanguage = language;
                foreach (var page in pages)
                    foreach (var shape in windows)
                    {
                        Canvas.Window = shape[0];
                        gallery.Open(page);
                        World.Run(1); // until all that moves has come to rest
                        foreach (var button in gallery.Below<Button>().Where(button => button.IsActiveInScene && button.Clicked is not null && IsPassed(button.Parent)))
                            tell($"{page.Name}: the button \"{button.Name}\" can't be pressed");
                        foreach (var window in shape)
                        {
                            Canvas.Window = window;
                            World.Run(0.1);
                            var faults = gallery.Below<Label>().Where(label => label.IsActiveInScene && label.Text != "" && Fault(label) is not null)
                                .Select(label => $"\"{label.Text.Split('\n')[0]}\" {Fault(label)}");
                            // "Layout" shows how things are cut.
                            foreach (var fault in page.Name == "Layout" ? faults : faults.Concat(Read(gallery, reader)))
                                tell($"{page.Name}, {language}, {window.X} x {window.Y}: {fault}");
                        }
                    }
            }
        });
        Assert.True(problems.Count == 0, string.Join("\n", problems.Take(20)));
    }

    /// <summary>Two figures of the same text that have changed places are seen nowhere else.</summary>
    [Fact]
    public void Each_text_has_its_figures()
    {
        List<string> told = [];
        var tell = told.Add;
        new Wire().Add("player", () =>
        {
            Settings.PutBack();
            Documents.Add();
            LoadVars.loadVars();
            PictureBook.Open();
            Localization.currentLanguage = GameVars.languageSelection.Values.First();
            Canvas.Window = windows[0][0];
            var gallery = new Gallery();
            foreach (var page in Gallery.Pages)
            {
                gallery.Open(page);
                World.Run(1);
                foreach (var label in gallery.Below<Label>().Where(label => label.IsActiveInScene && label is { Key: not null, Values.Length: > 1 }))
                    tell($"{page.Name}|{label.Key}: {label.Text.ReplaceLineEndings(" ")}");
            }
        });
        Ledger.Compare("Pages", told.Select(line => (line.Split('|')[0], line[(line.IndexOf('|') + 1)..])), nameof(PanelTests));
    }

    /// <summary>Faults of all that can be read, also further down in lists.</summary>
    static IEnumerable<string> Read(Gallery gallery, Reader reader)
    {
        var lists = gallery.Below<Scroll>().Where(list => list.IsActiveInScene && list is { IsVertical: true, Height: > 0 }).ToList();
        var views = lists.Select(list => (int)Math.Ceiling(list.Content.Height / list.Height)).DefaultIfEmpty(1).Max();
        List<string> faults = [];
        for (var view = 0; view < Math.Clamp(views, 1, 9); view++)
        {
            if (view > 0)
                lists.ForEach(list => list.Place = new(list.Place.X, 1 - view / (views - 1f)));
            faults.AddRange(reader.Faults());
        }
        lists.ForEach(list => list.Place = new(list.Place.X, 1));
        return faults.Distinct();
    }

    static bool IsPassed(Element? element) => element is not null && (element.PassesPointer || IsPassed(element.Parent));

    internal static string? Fault(Label label)
    {
        if (label.Key is { } key && label.Text == key)
            return "has no text";
        if (label.ShownSize < 10)
            return $"has letters of {label.ShownSize:0.#}";
        if (label.Overflow != Overflow.Run && (label.TextSize.X > label.Area.Width + 1 || label.TextSize.Y > label.Area.Height + 1))
            return $"needs {label.TextSize} and has {label.Area.Size}";
        var corners = new Vector2[4];
        label.Corners(corners);
        var isOutside = corners.Any(corner => corner.X < -1 || corner.Y < -1 || corner.X > Canvas.Window.X + 1 || corner.Y > Canvas.Window.Y + 1);
        return isOutside && label.Above<Scroll>() is null ? "is outside of the window" : null;
    }
}
