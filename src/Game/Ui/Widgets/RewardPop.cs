using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One thing won, on a beam of light: its picture, and how many.</summary>
public sealed class RewardPop : Element
{
    public RewardPop(string picture, int count, string? key = null, float size = 92)
    {
        (Size, PassesPointer) = (new(size * 1.3f, size * 1.3f + (key is null ? 14 : 36)), true);
        Children =
        [
            new Rays { Dock = Dock.TopCentre, Size = new(size * 1.9f), Position = new(0, size * 0.3f), Colour = new Colour(1, 0.93f, 0.65f, 0.7f) },
            new Image(Pictures.Find(picture)) { Dock = Dock.TopCentre, Position = new(0, -size * 0.15f), Size = new(size) },
            new Column
            {
                Dock = Dock.BottomStrip, Align = Align.Centre,
                Children =
                [
                    new Label($"+{Localization.Number(count)}")
                    {
                        Style = Theme.Number with { Size = 26, Colour = 0xFFE07A }, IsActive = count > 0
                    },
                    new Label
                    {
                        Key = key, MaxSize = new(size * 1.5f, 24), Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Size = 17, Outline = 0.1f }, IsActive = key is not null
                    },
                ],
            },
        ];
    }
}
