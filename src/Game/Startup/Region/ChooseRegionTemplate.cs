using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One region, and how far it is: in figures, and in three bars.</summary>
public sealed class ChooseRegionTemplate : Button
{
    const int near = 40, bearable = 80;

    static readonly Colour selectedColor = new(124 / 255f, 134 / 255f, 150 / 255f, 0.4f), notSelectedColor = selectedColor.With(0);
    static readonly Surface plain = new() { Fill = notSelectedColor, Corner = 14 }, selected = plain with
    {
        Fill = selectedColor, Edge = Theme.Gold, EdgeWidth = 3
    };

    readonly Label regionText, pingText;
    readonly Spinner waiting;
    readonly Bars bars;
    bool isSelected;

    public ChooseRegionTemplate(Region region, Action<Region> choose)
    {
        this.region = region;
        Name = region.region;
        Height = 52;
        Back = plain;
        Clicked = () =>
        {
            if (!isSelected)
                choose(region);
        };
        Children =
        [
            new Row
            {
                Dock = Dock.Fill, Margin = (18, 0), Gap = 12, PassesPointer = true,
                Children =
                [
                    new Label { Grow = 1, Height = 40, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 21 } }.As(out regionText),
                    new Label { Overflow = Overflow.Run, Style = Theme.Body with { Weight = Weight.Black, Size = 17 } }.As(out pingText),
                    new Spinner { Size = new(26) }.As(out waiting), new Bars { Size = new(30, 22), IsActive = false }.As(out bars),
                ],
            },
        ];
        RefreshText();
    }

    public Region region { get; }
    public int regionPing { get; private set; }

    /// <summary>Regions without a name of their own are called by their letters.</summary>
    public void RefreshText()
    {
        var key = $"region_{region.region}";
        regionText.Text = Localization.Localize(key) is var name && name != key ? name : region.region.ToUpperInvariant();
        if (bars.Strength > 0)
            SetPing(regionPing);
    }

    public void SetPing(int milliseconds)
    {
        regionPing = milliseconds;
        Tell($"({milliseconds}{Localization.Localize("milliseconds_short")})", milliseconds < near ? 3 : milliseconds < bearable ? 2 : 1);
    }

    /// <summary>Shows a region that didn't answer. It can be chosen all the same.</summary>
    public void SetHidden() => Tell("", 0);

    public void SetDisabled() => (IsUsable, Clicked) = (false, null);

    /// <summary>The chosen one can't be chosen again.</summary>
    public void SetSelected(bool isSelected) => (this.isSelected, Back) = (isSelected, isSelected ? selected : plain);

    /// <summary>One that is closed says so, however near it is.</summary>
    void Tell(string text, int strength)
    {
        var isClosed = region.status_android is StartProcess.statusMaintenance or StartProcess.statusInactive;
        (pingText.Text, bars.Strength) = (text, strength);
        if (isClosed)
            pingText.Key = "region_closed";
        waiting.SetActive(false);
        bars.SetActive(!isClosed);
    }

    sealed class Bars : Element
    {
        public int Strength { get; set; }

        protected override void Paint(Brush brush)
        {
            var (area, colour) = (Area, Strength switch { 3 => Tones.Ready, 2 => (Colour)0xF0C040, _ => Tones.News });
            for (var i = 0; i < 3; i++)
                brush.Surface(new(area.X + i * 10, area.Y, 8, 8 + i * 7), new() { Corner = 3 }, i < Strength ? colour : Theme.Ground.With(0.45f));
        }
    }
}
