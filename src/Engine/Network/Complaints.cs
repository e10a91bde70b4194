namespace Ruckus.Engine;

/// <summary>A rate limit for the log lines that one connection causes, and a count of its errors. Nobody can fill the disk.</summary>
sealed class Complaints
{
    const double Span = 10;
    const int MostLines = 20, MostNotes = 50, MostWrongs = 100;

    double since, notedSince;
    int lines;

    /// <summary>Messages in all, and those that nobody could make sense of.</summary>
    internal int Heard { get; set; }
    internal int Wrongs { get; set; }

    /// <summary>Lines that its calls have written without anything being wrong.</summary>
    internal int Notes { get; set; }

    /// <summary>Half of its messages may only be names.</summary>
    internal bool AreTooMany => Wrongs > MostWrongs && Wrongs * 3 > Heard;

    internal bool MaySay(double time)
    {
        if (time - since > Span)
            (since, lines, Wrongs, Heard) = (time, 0, 0, 0);
        return ++lines <= MostLines;
    }

    internal bool MayNote(double time)
    {
        if (time - notedSince > Span)
            (notedSince, Notes) = (time, 0);
        return Notes < MostNotes;
    }
}
