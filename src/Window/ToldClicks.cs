namespace Ruckus.Window;

/// <summary>Clicks as the system tells them one by one, for <see cref="ShortClicks"/> and by its numbers.</summary>
static class ToldClicks
{
    static readonly bool[] wentDown = new bool[4], wasClicked = new bool[4];

    internal static void Note(int number, bool isDown)
    {
        if (isDown)
            wentDown[number] = true;
        else
            wasClicked[number] |= wentDown[number];
    }

    /// <summary>True when the button went down and up since the last time, and the library doesn't tell of it.</summary>
    internal static bool Missed(int number, bool isTold)
    {
        var isMissed = wasClicked[number] && !isTold;
        wentDown[number] = wasClicked[number] = false;
        return isMissed;
    }
}
