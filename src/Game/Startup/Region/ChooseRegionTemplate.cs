using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One region.</summary>
public sealed class ChooseRegionTemplate : Button
{
    static readonly Colour grey = new(124 / 255f, 134 / 255f, 150 / 255f);
    static readonly Surface plain = new() { Fill = grey.With(0), Corner = 12 }, selected = plain with { Fill = grey.With(0.4f) };

    readonly Label pingText;

    public ChooseRegionTemplate(Region region, Action<Region> choose)
    {
        this.region = region;
        (Name, Width, Height, Back, Clicked) = (region.region, 420, 48, plain, () => choose(region));
        Children =
        [
            new Label(region.region.ToUpperInvariant()) { Dock = Dock.Left, Position = new(18, 0), Style = Theme.Heading, PassesPointer = true },
            new Label { Dock = Dock.Right, Position = new(-18, 0), Style = Theme.Body, PassesPointer = true }.As(out pingText),
        ];
    }

    public Region region { get; }
    public int regionPing { get; private set; }

    public void SetPing(int milliseconds)
    {
        regionPing = milliseconds;
        pingText.Text = $"({milliseconds}ms)";
    }

    /// <summary>The chosen one can't be chosen again.</summary>
    public void SetSelected(bool isSelected) => (Back, IsUsable) = (isSelected ? selected : plain, !isSelected);
    public void SetHidden() => pingText.Text = "";
}
