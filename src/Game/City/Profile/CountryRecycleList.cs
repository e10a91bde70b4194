using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All countries in the order of the player's own alphabet, as many in a row as the window has room for, over the page that asks for one.</summary>
public sealed class CountryRecycleList : BasePanel
{
    const float tall = 74, cell = 214;

    static readonly Surface shade = new() { Fill = Colour.Black.With(0.55f), Corner = 0 };

    readonly RecyclerList rows;
    readonly string selectedCountry;
    readonly Action<string> onSelect;

    /// <param name="onSelect">Is told the code; then the list is gone.</param>
    public CountryRecycleList(string selectedCountry, Action<string> onSelect) : base("countries")
    {
        (this.selectedCountry, this.onSelect) = (selectedCountry, onSelect);
        (Dock, Order) = (Dock.Fill, Theme.OverAll - 4);
        var elementsPerRow = HubCanvas.IsNarrow ? 4 : 5;
        Children =
        [
            new Element { Dock = Dock.Fill, Back = shade, Clicked = Destroy },
            new Column
            {
                Dock = Dock.Centre, Size = new(elementsPerRow * (cell + 5) + 55, 600), Back = Theme.Panel, Padding = (22, 16), Gap = 10, Align = Align.Stretch, CatchesPointer = true,
                Children =
                [
                    new Row
                    {
                        Children =
                        [
                            new Label { Key = "country_title", Grow = 1, Height = 44, Style = Theme.Title with { Size = 30 } },
                            new Button
                            {
                                Name = "close countries", Size = new(54, 48), Icon = Icons.Close, Style = Theme.Quiet.ForIcon,
                                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Destroy
                            }.As(out var close),
                        ],
                    },
                    new RecyclerList { Name = "country rows", Grow = 1 }.As(out rows),
                ],
            },
        ];
        close.Add<PressedByEscape>();
        var all = CountryDictionary.keys.Select(code => (Code: code, Name: CountryDictionary.NameOf(code))).OrderBy(one => one.Name,
            StringComparer.Create(GameVars.AlphabetOf(Localization.currentLanguage), ignoreCase: true)).ToArray();
        rows.SetupEelementSize(tall);
        rows.Fill(all.Chunk(elementsPerRow), row => new Row { Height = tall - 8, Gap = 5, Children = [.. row.Select(one => Cell(one.Code, one.Name))] });
        rows.positionContentAt(Math.Max(0, Array.FindIndex(all, one => one.Code == selectedCountry)) / elementsPerRow);
        rows.DisableElements();
    }

    [Page("Countries")] static CountryRecycleList Example() => new("RS", _ => { });

    Button Cell(string code, string name)
    {
        var button = new Button
        {
            Name = $"country {code}", Size = new(cell, tall - 8), Back = code == selectedCountry ? Tones.Chosen : Tones.Frame,
            Clicked = () => Select(code)
        };
        button.Children =
        [
            new Row
            {
                Dock = Dock.Fill, Padding = (10, 4), Gap = 9, PassesPointer = true, Children =
                [
                    new CountryFlag(code), new Label(name)
                    {
                        Grow = 1, Height = 44, Fits = true,
                        Style = Theme.Body with { Size = 16, Colour = code == selectedCountry ? Theme.Ink : Colour.White }
                    }
                ],
            },
        ];
        return button;
    }

    void Select(string code)
    {
        onSelect(code);
        Destroy();
    }
}
