using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A whole number that may be set in each frame: its letters are made anew only when it changes, or the language.</summary>
public sealed class NumberLabel : Label
{
    int? shown;

    /// <summary>How the number is written.</summary>
    public Func<int, string> Written { get; init; } = number => number.ToString(CultureInfo.InvariantCulture);

    public int Value
    {
        get => shown ?? 0;
        set
        {
            if (shown == value)
                return;
            shown = value;
            Text = Written(value);
        }
    }

    protected override string Compose() => shown is { } number ? Written(number) : base.Compose();
}
