using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Every hero in every dress on the square, and all that he can do. Operators get here by the console, and back by the button.</summary>
public sealed class Showcase : Canvas
{
    static readonly string[] acts = ["Strike", "Strike1", "Strike2", "cheer", "Hit", "Dying", "Reset"];
    static readonly ButtonStyle quiet = Theme.Quiet with { Text = Theme.Body with { Size = 15, Weight = Weight.Black }, Padding = (10, 4) };

    readonly TownSquare square = TownSquare.Build();
    readonly Label name, description;
    readonly Column panel;
    readonly Row weapons;
    GameVars.TypeOfHero? hero;

    internal Showcase() : base("showcase")
    {
        LoadVars.loadVars();
        Children = [Heroes(), Acts(out var time, out weapons), About(out panel, out name, out description), new MessageBox()];
        time.SetQuietly(1);
        Add(new Leaving());
        square.View.Begin(Shot.Hub);
    }

    Scroll Heroes() => new()
    {
        Name = "heroes", Dock = Dock.LeftStrip, Margin = (16, 16, 0, 16), Width = 230, Back = Theme.Well, Padding = 8,
        Content = new Column
        {
            Gap = 5, Padding = (0, 0, 14, 0),
            Children =
            [
                .. HeroTemplates.All.OrderBy(one => one.Name, StringComparer.Ordinal)
                    .Select(one => new Button(one.Name) { Name = one.Name, Height = 34, Style = quiet, Clicked = () => LoadHero(one.Name) })
            ],
        },
    };

    Column Acts(out Slider time, out Row weapons) => new()
    {
        Dock = Dock.TopRight, Position = new(-16, -16), Width = 250, Gap = 8, Padding = 14, Back = Theme.Panel,
        Children =
        [
            TrialPanel.Purpose(GameVars.SCENE_SHOWCASE),
            new Grid
            {
                Columns = 2, Gap = 6,
                Children = [.. acts.Select(act => new Button(act) { Name = act, Height = 36, Style = quiet, Clicked = () => Act(act) })]
            },
            new Label("Walking") { Style = Theme.Small },
            new Slider { Name = "walking", Max = 6, Changed = Walk },
            new Label("Time") { Style = Theme.Small },
            new Slider { Name = "time", Max = 2, Changed = speed => Clock.Scale = speed }.As(out time),
            new Row { Gap = 6, Children = [.. Enumerable.Range(0, 3).Select(Weapon)] }.As(out weapons),
            new Button("Back to town") { Name = "quit", Height = 46, Style = Theme.Cool, Clicked = Quit },
        ],
    };

    Button Weapon(int weapon) => new()
    {
        Name = $"weapon {weapon}", Grow = 1, Height = 62, Style = Theme.Quiet with { IconSize = 48, Padding = 4 }, Clicked = () => ShowWeapon(weapon)
    };

    Column About(out Column panel, out Label name, out Label description) => panel = new()
    {
        Name = "weapon", Dock = Dock.BottomCentre, Position = new(0, 20), Width = 460, Padding = 16, Gap = 4, Back = Theme.Panel, IsActive = false,
        Clicked = () => this.panel.SetActive(false),
        Children = [new Label { Style = Theme.Heading }.As(out name), new Label { Style = Theme.Body with { Size = 16 } }.As(out description)],
    };

    void LoadHero(string figure)
    {
        hero = Enum.Parse<GameVars.TypeOfHero>(figure[..figure.IndexOf("_skin_", StringComparison.Ordinal)]);
        square.Show(figure);
        foreach (var (slot, button) in weapons.Below<Button>().Index())
            button.Icon = Pictures.Find($"weapon_{hero}_{slot}");
        panel.SetActive(false);
    }

    void Act(string act)
    {
        Walk(0);
        if (hero is not null)
            square.Hero.Trigger(act);
    }

    void Walk(float speed)
    {
        if (hero is null)
            return;
        square.Hero.Set("Speed", speed > 0 ? 1f : 0);
        square.Hero.Set("RunningSpeed", speed);
    }

    void ShowWeapon(int weapon)
    {
        if (this.hero is not { } hero)
            return;
        var key = weapon == 0 ? "basic_shot" : $"{hero}_{weapon}";
        name.Text = Localization.Localize(weapon == 0 ? $"{key}_label" : key);
        description.Text = HeroToolTipsParser.Parse(hero, weapon, Localization.Localize($"{key}_text"), 1, 1, ingameGui: true, 0, 0);
        Log.Info($"ShowWeaponName: {name.Text}");
        Log.Info($"ShowWeaponDescription: {description.Text}");
        panel.SetActive(true);
    }

    static void Quit() => WayToMatch.GoHome();

    /// <summary>However the scene ends, time runs as before.</summary>
    sealed class Leaving : Component
    {
        protected override void Destroyed() => Clock.Scale = 1;
    }
}
