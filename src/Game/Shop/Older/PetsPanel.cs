using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Ten pets that nobody has met yet. Their prices are known, and that is all.</summary>
public sealed class PetsPanel : BasePanel
{
    const int pets = 10, step = 10;

    public PetsPanel() : base("pets")
    {
        Dock = Dock.Fill;
        Children =
        [
            new PageGround(Quarter.Shop),
            new Scroll
            {
                Name = "pet list", Dock = Dock.Fill, Margin = (HubPage.Edge, HubPage.Head, HubPage.Edge, HubPage.Foot), Content = new Grid
                {
                    ColumnWidth = 196, Gap = 16, Padding = (4, 4, 20, 12), Children = [.. Enumerable.Range(1, pets).Select(id => Pet(id, step * (id - 1)))]
                },
            },
        ];
    }

    [Page] static PetsPanel Example() => new();

    static OfferTile Pet(int id, int price) => new("toy_npc_park_1", "pet", 0x5CB860, new PriceButton("soft", price)
    {
        Name = $"pet {id}", Clicked = () => Log.Info($"Buy Pet ID: {id.ToString(CultureInfo.InvariantCulture)}")
    });
}
