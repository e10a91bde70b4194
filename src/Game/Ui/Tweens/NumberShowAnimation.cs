using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows a number by counting up each of its digits in turn; one digit after the point closes it.</summary>
public sealed class NumberShowAnimation : ElementComponent
{
    const int picturesPerStep = 2;

    string currentLabelString = "";
    Routine? whole;

    Label numberLabel => (Label)Object;

    // ---- set with the label: what stands around the number
    public string before = "", after = "";

    /// <summary>A count that runs already gives way.</summary>
    /// <param name="number">Not below 0.</param>
    public void ShowNumber(float number)
    {
        whole?.Stop();
        Show("");
        var digits = ((decimal)number).ToString("0.0#######", CultureInfo.InvariantCulture);
        var point = digits.IndexOf('.');
        whole = Run(Count(number < 1 ? "" : digits[..point], digits[point + 1]));
    }

    IEnumerator<Wait> Count(string digits, char last)
    {
        foreach (var digit in digits)
        {
            var known = currentLabelString;
            for (var count = '0'; count <= digit; count++)
            {
                Show(known + count);
                for (var picture = 0; picture < picturesPerStep; picture++)
                    yield return Wait.Next;
            }
        }
        Show($"{currentLabelString}.{last}");
    }

    void Show(string number)
    {
        currentLabelString = number;
        numberLabel.Text = before + number + after;
    }
}
