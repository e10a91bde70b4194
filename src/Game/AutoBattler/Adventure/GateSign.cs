using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chapter's name over its gate, with a lock while the way doesn't lead there yet.</summary>
sealed class GateSign : Element
{
    static readonly Surface board = new()
    {
        Fill = 0xFFF4DC, FillBelow = 0xEBD9B0, Corner = 10, Edge = 0x9C6A3A, EdgeWidth = 3, Lip = 0x6A4522, LipHeight = 4, Shadow = 6, ShadowDrop = 3,
    };

    readonly Image closed;

    /// <param name="place">Of its first quest, from 0.</param>
    public GateSign(int place)
    {
        Place = place;
        Back = board;
        PassesPointer = true;
        Pivot = new(0.5f, 0);
        Children =
        [
            new Row
            {
                Margin = (14, 5, 14, 6), Gap = 8,
                Children =
                [
                    new Image(Icons.Lock) { Size = new(18), Tint = 0x9C8260 }.As(out closed),
                    new Label { Key = $"adventure_1_{place + 1}_title", Style = Theme.OnPaper with { Size = 19, Weight = Weight.Black } },
                ],
            },
        ];
    }

    public int Place { get; }

    public bool IsOpen { set => closed.SetActive(!value); }
}
