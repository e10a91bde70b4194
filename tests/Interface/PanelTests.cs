using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Every page of the gallery, in every language and in windows of all shapes.</summary>
public partial class PanelTests : InWorld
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
            const string longest = "German";
            var isLongest = false;
            HashSet<(string, string)> known = []; // once is enough, though it is so in all languages
            Resources.Add($"Texts/~/{longest}", () => isLongest ? LongestNames(longest) : "~ = ~");
            foreach (var (number, language) in GameVars.languageSelection.Values.Append(longest).Index())
            {
                isLongest = number == GameVars.languageSelection.Count;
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
                                if (known.Add((page.Name, fault)))
                                    tell($"{page.Name}, {language}{(isLongest ? " with the longest names" : "")}, {window.X} x {window.Y}: {fault}");
                        }
                    }
            }
            isLongest = false;

            GameVars.PlayerUseJoystick = SavedPreferences.UsesStick = true;
            Localization.currentLanguage = "German"; // where no word is a single letter
            foreach (var page in pages.Where(page => page.Subsystem is "Ui" or "Match" or "Tutorial"))
            {
                gallery.Open(page);
                World.Run(0.1);
                foreach (var label in gallery.Below<Label>().Where(label => label.IsSeen && label.Text.Contains(' ') && label.Above<MatchMenu>() is null && Key().IsMatch(label.Text)))
                    tell($"{page.Name}: \"{label.Text}\" names a key also to those who play with the stick, and have none: GameVars.PlayerUseJoystick tells");
            }
        });
        Found.Nothing(problems);
    }

    [GeneratedRegex(@"(?<![\w.])[A-Z](?![\w.-])")]
    private static partial Regex Key();

    /// <summary>An example shows one hero, glider, offer or card. With these texts each has the longest name of its kind.</summary>
    static string LongestNames(string language)
    {
        var gear = Json.Parse(Resources.Text("items")!)["items"].Select(item => item["itemID"].Text).ToHashSet();
        var heroes = GameVars.AllHeroes.Select(hero => $"hero_{hero}").ToHashSet();
        return string.Join('\n', Resources.Names.Where(name => name.StartsWith("Texts/") && name.EndsWith($"/{language}") && !name.Contains('~'))
            .SelectMany(name => Localization.Read(Resources.Bytes(name))).GroupBy(text => KindOf(text.Key) + Place().Count(text.Value)).Where(kind => kind.Count() > 1)
            .SelectMany(kind => kind.Select(text => $"{text.Key} = {kind.MaxBy(one => one.Value.Length).Value.ReplaceLineEndings("\\n")}")));

        string KindOf(string key) => gear.Contains(key) ? "~gear" : heroes.Contains(key) ? "~hero" : Number().Replace(key, "1");
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    /// <summary>What the pages tell of money, cards, trophies and people, and texts with several figures: two that have changed places are seen nowhere else.</summary>
    [Fact]
    public void Each_figure_has_its_place()
    {
        const int enough = 4; // of long lists of players
        string[] standing = ["trophies", "medals", "people", "level"];
        List<(string Page, string Line)> told = [];
        var unseen = "";
        List<string> waiting = [];
        new Wire().Add("player", () =>
        {
            Settings.PutBack();
            Documents.Add();
            Ledger.Add();
            Ledger.AddKeys();
            LoadVars.loadVars();
            Clock.Utc = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc); // no cup can be joined at noon
            PictureBook.Open();
            var (gallery, find, language) = (new Gallery(), Pictures.Find, GameVars.languageSelection.Values.First());
            (Localization.currentLanguage, Canvas.Window) = (language, windows[0][0]);
            var texts = Ledger.Keys.Where(text => Place().Count(text.Value) > 1).Select(text => (text.Key, Form: new Regex($"^{Place().Replace(Regex.Escape(text.Value), ".+")}"))).ToList();
            Dictionary<Sprite, string> money = new() { [Icons.Trophy] = "trophies", [Icons.Medal] = "medals", [Icons.Friends] = "people" };
            Pictures.Find = name =>
            {
                var picture = find(name);
                if (picture is not null && (Currencies.Find(name) is not null || name.StartsWith("card_") || name is "xp" or "key"))
                    money[picture] = name;
                return picture;
            };
            HashSet<Type> seen = [];
            foreach (var page in Gallery.Pages)
            {
                AccountUserLoginData.IfAny?.Object.Destroy(); // no page goes by what another one has left
                World.Run(0.1);
                (AccountUserLoginData.Instance.leagueLevel, AccountUserLoginData.Instance.offlineMode) = (6, true);
                gallery.Open(page);
                World.Run(1);
                seen.UnionWith(gallery.Below<BasePanel>().Select(panel => panel.GetType()));
                if (page.Subsystem != "Gallery" && gallery.Below<Awaited>().Any(one => one.IsActiveInScene
                    && (one.Below<Spinner>().Any() || one.Below<Button>().Any(button => button.Name == "try again"))))
                    waiting.Add(page.Name);
                foreach (var one in gallery.Below<Element>().Where(one => one.IsActiveInScene && one.Above<CurrencyPanelUI>() is null))
                    foreach (var text in new[] { (one as Label)?.Text, Hints.Of(one) }.OfType<string>())
                        if ((texts.Find(known => known.Form.IsMatch(text)).Key ?? (Amount().IsMatch(text) ? MoneyBeside(one) : null)) is { } name
                            && (!standing.Contains(name) || told.Count(one => one.Page == page.Name && one.Line.StartsWith(name)) < enough))
                            told.Add((page.Name, $"{name}: {text.ReplaceLineEndings(" ")}"));
            }

            seen.UnionWith([typeof(AdventureMap), typeof(StatsInfoPanel)]); // one stands over the land, the other over a match
            var panels = typeof(BasePanel).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BasePanel))).ToList();
            unseen = string.Join(", ", panels.Except(seen).Where(type => !type.IsAbstract && !panels.Exists(one => one.BaseType == type)).Select(type => type.Name));

            Words(0); // what comes once only
            // What stands there on the days of some events, and not on others.
            foreach (var word in TownDays.All.Select(day => day.Id).SelectMany(day => Words(day).Distinct().Select(word => (Day: day, Word: word)))
                .GroupBy(one => one.Word).Where(days => days.Count() < TownDays.All.Count))
                told.Add((word.Key.Page, word.Count() <= TownDays.All.Count / 2 ? $"{word.Key.Key} with event {string.Join(", ", word.Select(one => one.Day))}"
                    : $"{word.Key.Key} on all days but event {string.Join(", ", TownDays.All.Select(day => day.Id).Except(word.Select(one => one.Day)))}"));

            List<(string Page, string Key)> Words(int day)
            {
                List<(string, string)> words = [];
                foreach (var page in Gallery.Pages.Where(page => page.Subsystem is "Events" or "Collection" or "City"))
                {
                    AccountUserLoginData.Instance.Record.events = new() { eventsList = [new() { eventID = day, start_date = "2020-01-01", end_date = "2120-01-01" }] };
                    gallery.Open(page);
                    World.Run(0.1);
                    words.AddRange(gallery.Below<Label>().Where(label => label is { IsActiveInScene: true, Key: not null }).Select(label => (page.Name, label.Key!)));
                }
                return words;
            }

            string? NameOf(Element one) => one is Image { Sprite: { } picture } ? money.GetValueOrDefault(picture) : null;

            string? MoneyBeside(Element figure)
            {
                if (figure.Parent is FacePicture)
                    return "level";
                for (var (around, up) = (figure.Parent, 0); around is not null && up < 2; (around, up) = (around.Parent, up + 1))
                    if (around.Below<Element>().Where(one => one == figure || NameOf(one) is not null).ToList() is { Count: > 1 } row)
                        return NameOf(row[row.IndexOf(figure) is > 0 and var place ? place - 1 : 1]); // a picture stands before its figure
                return null;
            }
        });
        Assert.True(unseen == "", $"No [Page] shows these, so nobody reads them in eight languages: {unseen}");
        Assert.True(waiting.Count == 0, $"These examples still wait for what they show, so nobody reads it in eight languages: {string.Join(", ", waiting)}");
        Ledger.Compare("Pages", told, nameof(PanelTests), grows: true, there: Gallery.Pages.Select(page => page.Name));
    }

    [GeneratedRegex(@"\\?\{\d}")]
    private static partial Regex Place();

    [GeneratedRegex(@"^[x×+ ]*[\d,.]+%?$")]
    private static partial Regex Amount();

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

    /// <summary>"2 of 3" or "1,500 out of 2,000", in each language.</summary>
    [GeneratedRegex(@"(\d+(?:[.,\u00A0]\d+)*)\s(?:(?:out )?of|von|sur|des?|z|ze|od|из)\s(\d+(?:[.,\u00A0]\d+)*)")]
    private static partial Regex Share();

    /// <summary>As <see cref="Localization.Number"/> has written it.</summary>
    static double NumberOf(Group written) => double.TryParse(written.Value, NumberStyles.Number, Texts.Numbers, out var amount) ? amount : double.NaN;

    internal static string? Fault(Label label)
    {
        if (label.Key is { } key and not "OK" && label.Text == key)
            return "has no text";
        if (Place().IsMatch(label.Text))
            return "lacks a value";
        if (Share().Match(label.Text) is { Success: true } share && NumberOf(share.Groups[1]) > NumberOf(share.Groups[2]))
            return "tells of more than there are: {0} and {1} have another order in this language";
        if ((label.Values ?? []).OfType<string>().FirstOrDefault(word => Localization.Localize(word) != word || Localization.Localize($"hero_{word}") != $"hero_{word}") is { } inner)
            return $"is filled in with \"{inner}\", as only the program calls it: Localization.Localize has the word for players";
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
