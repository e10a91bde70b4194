using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The gold of the match. A coin drops in whenever some is earned.</summary>
public sealed class GoldPot : Row
{
    const int most = 3;
    const float size = 26, largest = 32, above = 44;

    readonly Image pot;
    readonly NumberLabel label;
    readonly PotAnimations beat;
    readonly GoldAnimation[] coins;

    public GoldPot()
    {
        Back = Theme.Plate;
        Padding = (12, 7);
        Gap = 6;
        PassesPointer = true;
        Children =
        [
            new Element { Size = new(size), Children = [new Image(Pictures.Coin) { Dock = Dock.Centre, Size = new(size) }.As(out pot)] },
            new NumberLabel { Value = 0, Style = Theme.Number, MinSize = new(30, 0) }.As(out label),
        ];
        beat = pot.Add(new PotAnimations { startHeight = size, maxHeight = largest, IsOn = false });
        coins = [.. Enumerable.Range(0, most).Select(_ => pot.Put(new Image(Pictures.Coin) { Size = new(size), IsActive = false }).Add<GoldAnimation>())];
    }

    public int Value
    {
        get => label.Value;
        set
        {
            if (value > label.Value)
                Earn();
            label.Value = value;
        }
    }

    /// <summary>Beats as long as something can be bought.</summary>
    public void Refresh(bool isEnough) => beat.IsOn = isEnough;

    void Earn()
    {
        Array.FindLast(coins, coin => coin.IsGoldAvailable)?.Drop(above);
        pot.Thank();
    }

    [Page]
    static GoldPot Example()
    {
        var pot = new GoldPot { Name = "earn", Dock = Dock.Centre, PassesPointer = false };
        pot.Clicked = () => pot.Value += 5;
        return pot;
    }
}
