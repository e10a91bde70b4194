using System.Numerics;
using System.Reflection;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What drawing costs.</summary>
static class GraphicsTrials
{
    public const string Menu = "testGraphicsArena3LanesMenu", Arena = "testGraphicsArena3Lanes";

    static readonly FieldInfo[] switches =
        [
            .. typeof(testGraphicsManager).GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.FieldType == typeof(bool)
                && !field.IsLiteral)
        ];

    public static void Choose()
    {
        var panel = new TrialPanel(Menu) { Back = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 } };
        var toggles = switches.Select(one => (one, toggle: new Toggle { Name = one.Name, IsOn = (bool)one.GetValue(null)! })).ToArray();
        panel.Put(new Grid
        {
            Dock = Dock.Centre, Position = new(-120, 0), Columns = 2, Cell = new(260, 40), Gap = 14, LineGap = 14,
            Children = [.. toggles.Select(one => new Row { Gap = 10, Children = [one.toggle, new Label(one.one.Name[1..]) { Style = Theme.Heading }] })],
        });
        panel.Add<testGraphicsFeatures>();
        panel.With("play", () =>
        {
            foreach (var (one, toggle) in toggles)
                one.SetValue(null, toggle.IsOn);
            Scenes.Load(Arena);
        });
    }

    public static void Play()
    {
        var terms = new SceneObject("terms").Add<MatchTerms>();
        foreach (var one in switches)
            if (typeof(GameVars).GetField(one.Name) is not null)
                terms.Set(one.Name, one.GetValue(null)!);
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true);
        LocalMatch.FillWithBots();
        Arena3Lanes.Build();
        terms.Add<testGraphicsManager>();
        terms.Add<testGraphicsFeatures>();
        new TrialPanel(Arena).With("menu", () => Scenes.Load(Menu))
            .Telling(() => string.Join('\n', switches.Where(one => one.GetValue(null) is false).Select(one => $"without {one.Name[1..]}")));
    }

    public static void Copies()
    {
        HeroTrials.Ground("instancing");
        var copies = new SceneObject("copies");
        copies.Add<testGraphicsFeatures>();
        copies.Add(new testGPUInstancing
        {
            template = new("copy", () =>
            {
                var copy = new SceneObject("copy");
                copy.Prop("barrel");
                return copy;
            })
        });
        var panel = new TrialPanel("instancing");
        panel.Add(new EffectYard.Figures { WasVisible = outputFPS.visible });
        outputFPS.Show(true);
        var told = new Label("GPU Instancing is OFF") { Style = Theme.Body };
        var test = panel.Add(new testGPUButton
        {
            buttonText = told, materials = () => copies.Transform.Children.SelectMany(copy => copy.Object.GetAll<Figure>())
        });
        panel.With(told).With("change it", test.ChangeGPUInstancing);
    }
}
