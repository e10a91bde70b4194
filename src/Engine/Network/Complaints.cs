namespace Ruckus.Engine;

/// <summary>What one end has done wrong of late. A few lines tell of it: who does nothing else can't fill the disk.</summary>
sealed class Complaints
{
    const double Span = 10;
    const int MostLines = 20, MostWrongs = 100;

    double since;
    int lines;

    /// <summary>Messages in all, and those that nobody could make sense of.</summary>
    internal int Heard { get; set; }
    internal int Wrongs { get; set; }

    /// <summary>Half of its messages may only be names.</summary>
    internal bool AreTooMany => Wrongs > MostWrongs && Wrongs * 3 > Heard;

    internal bool MaySay(double time)
    {
        if (time - since > Span)
            (since, lines, Wrongs, Heard) = (time, 0, 0, 0);
        return ++lines <= MostLines;
    }
}
