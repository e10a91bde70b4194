namespace Ruckus.Content;

/// <summary>Writes what accompanies a tune, from its chords.</summary>
static class Harmony
{
    /// <summary>
    /// One pattern for all bars of a row of chords such as "C | Dm G7". In the pattern x is the whole chord, and 1, 3, 5 and 7 are its notes;
    /// each lies as close above the <paramref name="lowest"/> note as it can.
    /// </summary>
    public static string Write(string chords, string pattern, string lowest)
    {
        var steps = pattern.Split(' ');
        return string.Join(" | ", chords.Split('|').Select(bar =>
        {
            var inBar = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var before = -1;
            return string.Join(' ', steps.Select((step, i) =>
            {
                if (step is "." or "_")
                    return step;
                // A chord that comes in the middle of a bar is introduced by its own root.
                var chord = i * inBar.Length / steps.Length;
                var isNew = chord != before && chord > 0 && step != "x";
                before = chord;
                return Notes(inBar[chord], isNew ? "1" : step, Pitch.NumberOf(lowest));
            }));
        }));
    }

    static string Notes(string chord, string step, int lowest)
    {
        var length = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : 1;
        var root = Pitch.NumberOf(chord[..length] + "0");
        int[] kind = chord[length..] switch
        {
            "" => [0, 4, 7, 12],
            "m" => [0, 3, 7, 12],
            "7" => [0, 4, 7, 10],
            "m7" => [0, 3, 7, 10],
            "o" => [0, 3, 6, 9],
            _ => throw new ArgumentException($"What chord is {chord}?"),
        };
        return string.Join('+', (step == "x" ? kind : [kind[(step[0] - '1') / 2]]).Select(note => lowest + ((root + note - lowest) % 12 + 12) % 12).Distinct());
    }
}
