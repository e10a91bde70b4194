using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What one of a pair has said last, beside his hero. It stays until he says something else; then the old words shrink before the new ones grow.</summary>
sealed class MessageObject_Standalone : Element
{
    const float half = 0.65f, widest = 230, tallest = 96, sticker = 92;

    static readonly Surface
        own = new() { Fill = 0xFBF4E2, FillBelow = 0xEFE3C8, Corner = 18 }, other = new() { Fill = 0x55507A, FillBelow = 0x4B446D, Corner = 18 };

    Movement? pop;

    internal MessageObject_Standalone() => (Size, PassesPointer, IsActive) = (new(widest, tallest), true, false);

    internal void Say(Said said)
    {
        pop?.Stop();
        if (IsActive)
            pop = this.Animate(half, passed => Scale = new(1 - passed), Ease.In, () => Appear(said));
        else
            Appear(said);
    }

    /// <summary>A new pair has said nothing.</summary>
    internal void Reset()
    {
        pop?.Stop();
        SetActive(false);
    }

    void Appear(Said said)
    {
        Children =
        [
            said.Sticker is { } picture
                ? new Image(Pictures.Find(picture)) { Dock = Dock.Centre, Size = new(sticker) }
                : new Column
                {
                    Dock = Dock.Centre, Back = said.IsOwn ? own : other, Padding = (16, 9), Children =
                    [
                        new Label(said.Text)
                        {
                            HasTags = false, MaxSize = new(widest - 32, tallest - 20), Fits = true, Align = Align.Centre,
                            Style = (said.IsOwn ? Theme.OnPaper : Theme.Body) with { Size = 18, Weight = Weight.Black }
                        },
                    ],
                },
        ];
        Scale = default;
        SetActive(true);
        pop = this.Animate(half, passed => Scale = new(passed), Ease.Out);
    }
}
