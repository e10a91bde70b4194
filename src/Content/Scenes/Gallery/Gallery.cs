using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>One page of the gallery. Its element fills the room below the tabs; what else it makes lies in the scene while it is open.</summary>
/// <param name="IsWindow">Shows the scene behind the page.</param>
public sealed record GalleryTab(string Name, Func<Element> Build, bool IsWindow = false);

/// <summary>Everything there is to see, on one page for each kind of thing: for people, and for tests that press the same buttons.</summary>
public sealed class Gallery : Canvas
{
    readonly Tabs tabs;
    readonly Element page;

    public static readonly List<GalleryTab> Pages =
    [
        new("Figures", () => new FiguresTab(), IsWindow: true),
        new("Type", () => new TypeTab()),
        new("Buttons", () => new ButtonsTab()),
        new("Inputs", () => new InputsTab()),
        new("Lists", () => new ListsTab()),
        new("Layout", () => new LayoutTab()),
        new("Icons", () => new IconsTab()),
        new("Shop", () => new ShopTab()),
        new("Match", () => new MatchTab()),
    ];

    public static void Register() => Scenes.Register("gallery", () => new Gallery());

    public Gallery() : base("Gallery")
    {
        EyeDistance = 1200;
        Children =
        [
            new Column
            {
                Dock = Dock.Fill, Padding = (24, 14, 24, 20), Gap = 14,
                Children =
                [
                    new Tabs { Options = [.. Pages.Select(page => page.Name)], OwnAlign = Align.Centre, Changed = Open }.As(out tabs),
                    new Element { Grow = 1 }.As(out page),
                ],
            },
        ];
        Open(0);
    }

    public int Page { get => tabs.Selected; set => tabs.Selected = value; }

    void Open(int index)
    {
        Back = Pages[index].IsWindow ? null : new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 };
        page.Children = [Pages[index].Build()];
    }
}
