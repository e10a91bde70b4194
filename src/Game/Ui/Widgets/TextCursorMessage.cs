using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A word of advice: beside the pointer, or above the own hero's panel, where no fight is.</summary>
public sealed class TextCursorMessage : Label
{
    public enum TypeOfCursorMessage { info, alert, warrning, target }

    const float _messageDuration = 1.5f, yOffset = 15, belowMiddle = -150;

    Movement? fade;

    public TextCursorMessage()
    {
        Style = Theme.Number with { Size = 18 };
        PassesPointer = true;
        Overflow = Overflow.Run;
        Alpha = 0;
        Back = Theme.Pill;
        Padding = (14, 4);
        Pivot = new(0.5f, 0);
        newest.SetTarget(this);
    }

    /// <summary>The newest; knowing it doesn't keep its scene in memory.</summary>
    public static TextCursorMessage? instance => newest.TryGetTarget(out var one) ? one : null;
    static readonly WeakReference<TextCursorMessage?> newest = new(null);

    /// <summary>What stands above the panel now and then; warnings come above that.</summary>
    public Element? Below { get; init; }

    /// <summary>Says why something doesn't work. Where there is no interface, nobody asks.</summary>
    /// <param name="height">From the middle of the screen; what stands there already pushes it up.</param>
    /// <param name="isLoud">In capital letters.</param>
    public static void Warn(string key, float height = belowMiddle, bool isLoud = false)
    {
        if (instance.OrNull() is { } message)
        {
            var text = Localization.Localize(key);
            message.SetMessage(isLoud ? text.ToUpperInvariant() : text, TypeOfCursorMessage.warrning, new(0, MathF.Max(height, message.Free)));
        }
        SoundManager.PlaySound(SoundType.MESSAGE_BOX_CANCEL_MESSAGE);
    }

    /// <summary>The lowest height at which nothing lies under it.</summary>
    float Free => Below is { IsActiveInScene: true } other ? other.Position.Y + other.Height + 42 - Canvas!.Height / 2 : float.NegativeInfinity;

    /// <summary>Beside the pointer; at the window's edge it stays inside.</summary>
    public void SetMessage(string textMessage, TypeOfCursorMessage type)
    {
        Show(textMessage, type);
        var (size, wanted) = (Size * Canvas!.ScaleFactor, Input.Pointer + new Vector2(0, yOffset * Canvas.ScaleFactor));
        var half = MathF.Min(size.X, Canvas.Window.X) / 2;
        ScreenPosition = new(Math.Clamp(wanted.X, half, Canvas.Window.X - half), Math.Clamp(wanted.Y, 0, MathF.Max(0, Canvas.Window.Y - size.Y)));
    }

    /// <param name="atPosition">From the middle of the screen.</param>
    public void SetMessage(string textMessage, TypeOfCursorMessage type, Vector2 atPosition)
    {
        Show(textMessage, type);
        Position = atPosition;
    }

    /// <summary>Something larger says it too, in the same place.</summary>
    public void GiveWay()
    {
        fade?.Stop();
        Alpha = 0;
    }

    void Show(string textMessage, TypeOfCursorMessage type)
    {
        Text = textMessage;
        fade?.Stop();
        fade = this.Animate(_messageDuration, t => Alpha = MathF.Min(1, 3 - 3 * t), Ease.Linear); // it can be read until shortly before it goes
        Tint = type switch
        {
            TypeOfCursorMessage.alert => 0xFF0000,
            TypeOfCursorMessage.warrning => 0xFFEB04,
            TypeOfCursorMessage.target => 0x00FFFF,
            _ => Colour.White,
        };
    }
}
