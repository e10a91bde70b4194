using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What an item does: a card adds to the hero's figures, everything else is told in words.</summary>
public sealed class ItemElixirInfoPanel : Column
{
    readonly Label itemName, words;
    readonly Column stats;

    public ItemElixirInfoPanel()
    {
        Width = 250;
        Padding = (16, 11);
        Gap = 4;
        Back = Theme.Panel with { Corner = 16 };
        PassesPointer = true;
        Pivot = new(0.5f, 0);
        Children =
        [
            new Label { Style = Theme.Heading with { Size = 19 } }.As(out itemName),
            new Label { Style = Theme.Body with { Size = 16 } }.As(out words),
            new Column { Gap = 2 }.As(out stats),
        ];
        SetActive(false);
    }

    public void SetUp(Element over, IHeroItem item)
    {
        itemName.Key = item.Key;
        words.Key = item.IsCard ? null : $"{item.Key}_des";
        words.SetActive(!item.IsCard);
        stats.Children = [.. item.ItemAttributesCalculated.Select(Stat)];
        SetActive(true);
        // The minimap lies at the left, and on top.
        var (above, left) = (over.ToScreen(new(over.Area.Centre.X, over.Area.Max.Y + 10)), Parent!.ToScreen(new(Parent.Area.X + Width / 2, 0)).X);
        ScreenPosition = above with { X = MathF.Max(left, above.X) };
    }

    static Row Stat(ItemAttributeEffect effect) => new()
    {
        Gap = 8,
        Children = [new Label($"+{Localization.Number(effect.InitialValue, "0.##")}") { Style = Theme.Number with { Size = 16, Colour = Tones.Ready } },
            new Label { Key = effect.Key, Style = Theme.Small with { Colour = Colour.White } }],
    };
}
