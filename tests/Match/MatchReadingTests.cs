/*
 * Plays one practice match through its stages and checks at each that labels can be read and
 * buttons can be reached. Look goes through every language and window shape, and what it finds is
 * gathered in one list, so a single run reports all faults together at the end. The stages depend
 * on their order, since each key press opens or closes something for the next. Finally the keys in
 * ActionKeys are compared with the match menu and the README.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A match in every language, in windows of all shapes, with mouse and with fingers.</summary>
public sealed class MatchReadingTests : InWorld
{
    static readonly Vector2[] windows = [new(1280, 720), new(1024, 768), new(2560, 1080)];

    readonly List<string> problems = [];
    readonly Reader reader = new();

    /// <summary>
    /// Looked up afresh at each use; it may be used only once the match's scene has been loaded.
    /// </summary>
    static InGameGUI Shown => InGameUtils.GetInGameGUI()!;

    public MatchReadingTests()
    {
        TestMatch.Prepare();
        PictureBook.Open();
        GameVars.wUI = true;
        LocalMatch.Begin(GameVars.TypeOfHero.invalidos);
        Scenes.Load(Practice.Name);
        World.Run(1.5);
        // Look reads the labels of every root canvas, so this one has to be off before the first
        // look.
        World.Roots.OfType<Canvas>().First(canvas => canvas.Name == "hints").IsOn = false; // the yard's own keys
    }

    [Fact]
    public void All_can_be_read_and_no_button_lies_under_another_thing()
    {
        Look("waiting");
        World.Run(6);
        Look("fighting");
        Press(ItemBuyIngamePanel.All);
        Look("what elixir buys");
        // The same key closes the panel again, so that it covers nothing in the next look.
        Press(ItemBuyIngamePanel.All);
        GameVars.PlayerUseJoystick = true;
        Look("by finger");
        // Look leaves the last of the windows set, so the first is put back before pointing at
        // things.
        Canvas.Window = windows[0];
        World.Turn();
        foreach (var thing in (Element[])[.. Shown.Below<ShopItemObject>(), .. Shown.Below<SuperPowerAttackAdapter>()])
        {
            PointAt(thing);
            foreach (var label in ((Element[])[Shown.Below<ShopPanel>().First(), Shown.Below<WeaponInfoPanel>().First()])
                .SelectMany(part => part.Below<Label>()).Where(IsForReading))
                if (PanelTests.Fault(label) is { } fault)
                    problems.Add($"{thing.Name}: \"{label.Text}\" {fault}");
        }
        GameVars.PlayerUseJoystick = false;
        var hero = GameManager.Instance!.playerHeroInfo!;
        hero.elixirManager!.AddElixir(170);
        // With plenty of elixir and a tenth of his health, the hero should be offered something.
        // First throws below if no slot is active, so a missing suggestion fails the test too.
        hero.health = hero.maxHealth * 0.1f;
        World.Run(1);
        PointAt(Shown.Below<ItemHolderElixir>().First(slot => slot.IsActiveInScene));
        problems.AddRange(reader.Faults().Select(fault => $"what elixir suggests: {fault}"));
        Press(ActionKeys.Info);
        Look("figures", Shown.Below<StatsInfoPanel>().First());
        Press(ActionKeys.Info);
        Press(Key.Escape);
        var menu = Shown.Below<MatchMenu>().First();
        Look("menu", menu);
        // Distinct drops repeated lines. The menu is read in the language that Look set last, so
        // the names of the keys must stand in that text.
        Found.Nothing(problems.Distinct().Concat(Untold("the menu of a match, in a text of MatchMenu with its place in ActionKeys.Names", string.Join('\n', menu.Below<Label>().Select(label => label.Text))))
            .Concat(Untold("the table of README.md", File.ReadAllText(Ledger.PathOf("../../README.md")))));
    }

    /// <summary>All but that for a plant in the hand: gold lets it grow at once.</summary>
    static IEnumerable<string> Untold(string where, string text) => from field in typeof(ActionKeys).GetFields()
        where field.Name != nameof(ActionKeys.Plant)
        from key in field.GetValue(null) is Key one ? [one] : field.GetValue(null) as Key[] ?? []
        where !Regex.IsMatch(text, $@"\b{key}\b")
        select $"{key} does something in a match ({nameof(ActionKeys)}.{field.Name}), and nobody finds it in {where}";

    static void PointAt(Element thing)
    {
        Input.Move(0, thing.ToScreen(thing.Area.Centre));
        World.Turn();
        World.Turn();
    }

    static void Press(Key key)
    {
        // A turn passes while the key is down and another after its release, so pressing the same
        // key twice counts as two presses.
        Input.Press(key);
        World.Turn();
        Input.Release(key);
        World.Turn();
    }

    /// <param name="open">What covers the rest by choice.</param>
    void Look(string moment, Element? open = null)
    {
        foreach (var language in GameVars.languageSelection.Values)
        {
            Localization.currentLanguage = language;
            foreach (var window in windows)
            {
                Canvas.Window = window;
                World.Turn();
                World.Turn();
                var where = $"{moment}, {language}, {window.X} x {window.Y}";
                // With something open, only that is examined, because what it covers is hidden on
                // purpose; the reader, which is given no part to look at, is then left out.
                var roots = open is null ? World.Roots.OfType<Canvas>().Cast<Element>() : [open];
                foreach (var label in roots.SelectMany(root => root.Below<Label>()).Where(IsForReading))
                    if (PanelTests.Fault(label) is { } fault)
                        problems.Add($"{where}: \"{label.Text}\" {fault}");
                if (open is null)
                    problems.AddRange(reader.Faults().Select(fault => $"{where}: {fault}"));
                foreach (var button in (open ?? Shown).Below<Element>().Where(IsForPressing))
                    if (Pointers.Top(button.ToScreen(button.Area.Centre)) is var top && !IsPartOf(top, button))
                        problems.Add($"{where}: {button.Name} lies under {top?.Name} ({top?.GetType().Name})");
            }
        }
    }

    /// <summary>
    /// The "or" joins types within one pattern, so the conditions after it hold for all of them,
    /// not just the last.
    /// </summary>
    static bool IsForPressing(Element part) =>
        part is Button or ShopItemObject or ElixirHolder or SuperPowerAttackAdapter or BacicAttackAdapter && part.IsActiveInScene && part.Alpha > 0;

    /// <summary>
    /// Climbs from the part through its parents until it meets the whole or runs out, so a label on
    /// a button counts as the button.
    /// </summary>
    static bool IsPartOf(Element? part, Element whole) => part == whole || part is not null && IsPartOf(part.Parent, whole);

    /// <summary>What hangs above units leaves the window with them.</summary>
    static bool IsForReading(Label label) =>
        label.IsActiveInScene && label.Text != "" && label.Alpha > 0 && label.Above<HealthBarController>() is null && label is not TextCursorMessage;
}
