using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A word that matters: its letters fall into their places, one after the other, and bounce.</summary>
public sealed class Letters : Row
{
    const float most = 0.06f, inAll = 0.3f, fall = 0.42f, waits = 0.15f, height = 420;

    /// <param name="leans">They don't quite get up again.</param>
    /// <param name="falls">Otherwise they are where they belong.</param>
    public Letters(string text, float size, Colour colour, bool leans = false, bool falls = true)
    {
        var apart = Math.Min(most, inAll / text.Length); // a long word isn't later than a short one
        Gap = -2;
        Pivot = new(0.5f, 1);
        PassesPointer = true;
        Children = [.. text.ToUpperInvariant().Select((letter, number) => letter == ' ' ? new Element { Width = size * 0.3f } : Letter(letter, number))];

        Element Letter(char letter, int number)
        {
            var label = new Label($"{letter}") { Overflow = Overflow.Run, Style = Theme.Title with
            {
                Size = size, LineHeight = 1, Colour = colour, Outline = 0.1f, Drop = 0.07f
            } };
            if (!falls)
            {
                label.Angle = Lean(number);
                return label;
            }
            var length = fall + waits + number * apart;
            label.Animate(length, passed =>
            {
                var share = Math.Clamp((passed * length - waits - number * apart) / fall, 0, 1);
                label.Position = new(0, height * (1 - Motion.Eased(share, Ease.Bounce)));
                label.Alpha = share > 0 ? 1 : 0;
                label.Angle = share == 1 ? Lean(number) : 0;
            }, Ease.Linear);
            return label;
        }

        float Lean(int number) => leans ? (number % 3 - 1) * 3 : 0;
    }
}
