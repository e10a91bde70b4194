namespace Ruckus.Engine;

/// <summary>Arabic and Persian run from right to left, and most of their letters hold their neighbours' hands.</summary>
static class RightToLeft
{
    /// <summary>As they follow each other in the typeface: each alone, at a word's end, at its beginning, and between two.</summary>
    const string letters = "\u0621\u0622\u0623\u0624\u0625\u0626\u0627\u0628\u0629\u062A\u062B\u062C\u062D\u062E\u062F\u0630\u0631\u0632"
        + "\u0633\u0634\u0635\u0636\u0637\u0638\u0639\u063A\u0641\u0642\u0643\u0644\u0645\u0646\u0647\u0648\u0649\u064A";

    /// <summary>Signs that hold on to the letter before, and to none behind.</summary>
    const string halfs = "\u0622\u0623\u0624\u0625\u0627\u0629\u062F\u0630\u0631\u0632\u0648\u0649\u0698";

    const char alone = '\u0621', lam = '\u0644';

    /// <summary>Each letter's first form.</summary>
    static readonly Dictionary<char, char> forms = new()
    {
        ['\u067E'] = '\uFB56', ['\u0686'] = '\uFB7A', ['\u0698'] = '\uFB8A', ['\u06A9'] = '\uFB8E', ['\u06AF'] = '\uFB92', ['\u06CC'] = '\uFBFC',
    };

    /// <summary>Lam and one of these are a single letter.</summary>
    static readonly Dictionary<char, char> withLam = new()
    {
        ['\u0622'] = '\uFEF5', ['\u0623'] = '\uFEF7', ['\u0625'] = '\uFEF9', ['\u0627'] = '\uFEFB'
    };

    static RightToLeft()
    {
        var form = '\uFE80';
        foreach (var letter in letters)
        {
            forms[letter] = form;
            form += letter == alone ? (char)1 : halfs.Contains(letter) ? (char)2 : (char)4;
        }
    }

    public static bool Is(char letter) => letter is >= '\u0600' and <= '\u06FF' or >= '\uFB50' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC';

    /// <summary>The form of a letter between these two, and whether the next one is part of it.</summary>
    public static (char Form, bool TakesNext) Join(char before, char letter, char next)
    {
        if (!forms.TryGetValue(letter, out var form))
            return (letter, false);
        var holdsBack = letter != alone && HoldsOn(before);
        if (letter == lam && withLam.TryGetValue(next, out var both))
            return ((char)(both + (holdsBack ? 1 : 0)), true);
        var holdsOn = HoldsOn(letter) && next != alone && forms.ContainsKey(next);
        return ((char)(form + (holdsOn ? 2 : 0) + (holdsBack ? 1 : 0)), false);
    }

    static bool HoldsOn(char letter) => letter != alone && forms.ContainsKey(letter) && !halfs.Contains(letter);

    /// <summary>The order in which a line's letters stand: from the right, but numbers and words of other scripts as ever.</summary>
    public static int[] Order(IReadOnlyList<char> line)
    {
        int[] order = [.. Enumerable.Range(0, line.Count).Reverse()];
        for (var at = 0; at < order.Length;)
        {
            var end = at;
            for (var i = at; i < order.Length && !Is(line[order[i]]); i++)
                if (char.IsLetterOrDigit(line[order[i]]))
                    end = i + 1;
            if (end > at)
            {
                while (!char.IsLetterOrDigit(line[order[at]]))
                    at++;
                Array.Reverse(order, at, end - at);
            }
            at = Math.Max(end, at + 1);
        }
        return order;
    }
}
