using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A word of advice beside the pointer.</summary>
public sealed class TextCursorMessage : Label
{
    public enum TypeOfCursorMessage { info, alert, warrning, target }

    const float _messageDuration = 1.5f, yOffset = 44;

    Movement? fade;

    public TextCursorMessage()
    {
        (Style, PassesPointer, Overflow, Alpha, Back, Padding) = (Theme.Number with { Size = 18 }, true, Overflow.Run, 0, Theme.Pill, (14, 4));
        instance = this;
    }

    public static TextCursorMessage? instance { get; private set; }

    /// <summary>Says why something doesn't work. Where there is no interface, nobody asks.</summary>
    public static void Warn(string key) => instance.OrNull()?.SetMessage(Localization.Localize(key), TypeOfCursorMessage.warrning);

    public void SetMessage(string textMessage, TypeOfCursorMessage type)
    {
        Text = textMessage;
        fade?.Stop();
        fade = this.Animate(_messageDuration, t => Alpha = MathF.Min(1, 3 * (1 - t)), Ease.Linear);
        // At the window's edge it stays inside.
        var half = Vector2.Min(Size * Canvas!.ScaleFactor, Canvas.Window) / 2;
        ScreenPosition = Vector2.Clamp(Input.Pointer + new Vector2(0, yOffset * Canvas.ScaleFactor), half, Canvas.Window - half);
        Tint = type switch
        {
            TypeOfCursorMessage.alert => 0xFF4D4D,
            TypeOfCursorMessage.warrning => 0xFFEB04,
            TypeOfCursorMessage.target => 0x4DFFFF,
            _ => Colour.White,
        };
    }
}
