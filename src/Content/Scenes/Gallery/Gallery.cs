using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Everything there is to see, on a page for each thing: for people, and for tests that press the same buttons.
/// It begins with a list of all pages. What a page makes besides its element lies in the scene while it is open.
/// </summary>
public sealed class Gallery : Canvas
{
    static readonly Surface wall = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 };
    static readonly ButtonStyle entry = Theme.Quiet with { Text = Theme.Body with { Size = 15, Weight = Weight.Black }, Padding = (10, 3) };

    /// <summary>Whose panels stand on the town's canvas, which has less room than others in a narrow window.</summary>
    static readonly string[] town = ["City", "Collection", "Events", "Shop", "Social"];

    readonly Element page;
    bool isOfTown;

    /// <summary>Whatever is marked as a <see cref="Page"/>, wherever it lies.</summary>
    public static readonly IReadOnlyList<Page> Pages = Page.All(typeof(GameVars).Assembly, typeof(Gallery).Assembly);

    public static void Register() => Scenes.Register("gallery", () => new Gallery().Add(new WayBack()));

    public Gallery() : base("Gallery")
    {
        EyeDistance = 1200;
        Children = [new Element { Dock = Dock.Fill }.As(out page), new MessageBox()];
        WhileSeen(() => Resized += Fit, () => Resized -= Fit);
        Add(new NoServices());
        ShowAll();
    }

    public void Open(string name) => Open(Pages.First(page => page.Name == name));

    public void Open(Page chosen)
    {
        isOfTown = town.Contains(chosen.Subsystem);
        Fit();
        Back = chosen.IsWindow ? null : wall;
        page.Children = [chosen.Build()];
    }

    /// <summary>Each page is as large as where it belongs.</summary>
    void Fit() => FixedScale = isOfTown ? HubCanvas.ScaleFor(Window) : null;

    void ShowAll()
    {
        foreach (var over in Children.Where(child => child != page && child is not MessageBox).ToArray())
            over.Destroy(); // the last page has put it there, and it would lie over the list
        isOfTown = false;
        Fit();
        Back = wall;
        page.Children =
        [
            new Scroll
            {
                Dock = Dock.Fill, Margin = 20,
                Content = new Column { Gap = 10, Padding = (0, 0, 16, 0), Children = [.. Pages.GroupBy(page => page.Subsystem).Select(ListOf)] },
            },
        ];
    }

    Row ListOf(IGrouping<string, Page> subsystem) => new()
    {
        Gap = 12, Padding = (14, 8), Back = Theme.Well,
        Children =
        [
            new Label(subsystem.Key) { Width = 120, Style = Theme.Tab },
            new Grid
            {
                Grow = 1, ColumnWidth = 205, Gap = 6,
                Children = [.. subsystem.Select(page => new Button(page.Name) { Name = page.Name, Height = 32, Style = entry, Clicked = () => Open(page) })],
            },
        ],
    };

    /// <summary>Esc leads back to the list, and so does whatever closes the page.</summary>
    sealed class WayBack : Component
    {
        protected override void Frame()
        {
            var gallery = (Gallery)Object;
            if (Input.WentDown(Key.Escape) || !gallery.page.Children.Any(open => open.IsActive))
                gallery.ShowAll();
        }
    }

    /// <summary>Whatever a page asks for fails at once, before it shows its example.</summary>
    sealed class NoServices : Component
    {
        public NoServices() => PHPCommunicator.StandIn = (_, _) => null;

        protected override void Destroyed()
        {
            PHPCommunicator.StandIn = null;
            base.Destroyed();
        }
    }
}
