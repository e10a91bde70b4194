using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Every page of the gallery, in every language and in windows of all shapes.</summary>
public class PanelTests : InWorld
{
    static readonly Vector2[] windows = [new(1280, 720), new(1024, 768), new(2560, 1080)];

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
            var gallery = new Gallery();
            var pages = Gallery.Pages.Where(page => page.Subsystem == subsystem).ToList();
            foreach (var language in GameVars.languageSelection.Values)
            {
                Localization.currentLanguage = language;
                foreach (var page in pages)
                {
                    gallery.Open(page);
                    World.Run(1); // until all that moves has come to rest
                    foreach (var button in gallery.Below<Button>().Where(button => button.IsActiveInScene && button.Clicked is not null && IsPassed(button.Parent)))
                        tell($"{page.Name}: the button \"{button.Name}\" can't be pressed");
                    foreach (var window in windows)
                    {
                        Canvas.Window = window;
                        World.Run(0.1);
                        foreach (var label in gallery.Below<Label>().Where(label => label.IsActiveInScene && label.Text != ""))
                            if (Fault(label) is { } fault)
                                tell($"{page.Name}, {language}, {window.X} x {window.Y}: \"{label.Text.Split('\n')[0]}\" {fault}");
                    }
                }
            }
        });
        Assert.True(problems.Count == 0, string.Join("\n", problems.Take(20)));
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
