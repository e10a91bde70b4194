namespace Ruckus.Engine;

/// <summary>A running routine. Stopping it from inside lets the running part go on to its next wait.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> parts;
    readonly string call;
    Wait wait;
    double due;
    int stepsLeft;
    bool isRunning;

    internal readonly Component Owner;
    internal readonly bool InFrames;

    internal Routine(Component owner, IEnumerator<Wait> parts, string call)
    {
        (Owner, this.parts, this.call) = (owner, parts, call);
        InFrames = owner.Object.RunsInFrames;
        due = Now;
    }

    public bool IsDone { get; private set; }

    /// <summary>The method it was started from.</summary>
    public string Name
    {
        get
        {
            var end = call.IndexOf('(');
            var head = end < 0 ? call : call[..end];
            return head[(head.LastIndexOf('.') + 1)..].Trim();
        }
    }

    public void Stop() => IsDone = true;

    internal Wait.Kind WaitsFor => wait.What;

    double Now => wait.What == Wait.Kind.RealSeconds ? Clock.Real : InFrames ? Routines.FrameTime : Clock.Now;

    /// <summary>Called once in each step (or frame): goes on when the wait is over.</summary>
    internal void Poll()
    {
        if (isRunning || IsDone)
            return;
        switch (wait.What)
        {
            case Wait.Kind.Steps when --stepsLeft <= 0:
                due = Now;
                Resume();
                break;
            case Wait.Kind.Seconds or Wait.Kind.RealSeconds when due <= Now + 1e-6:
                Resume();
                break;
            case Wait.Kind.Until or Wait.Kind.Routine when IsMet(wait):
                due = Now;
                Resume();
                break;
        }
    }

    internal void Resume()
    {
        if (IsDone || isRunning)
            return;
        isRunning = true;
        try
        {
            do
            {
                if (IsDone || !parts.MoveNext())
                {
                    IsDone = true;
                    return;
                }
                Begin(parts.Current);
            }
            while (wait.What is Wait.Kind.Until or Wait.Kind.Routine && IsMet(wait));
        }
        catch (Exception error)
        {
            IsDone = true;
            Log.Error($"{Owner.Object.Name}, {Owner.GetType().Name}.{Name}: {error}");
        }
        finally
        {
            isRunning = false;
        }
    }

    void Begin(Wait next)
    {
        var chained = wait.What == next.What && next.What is Wait.Kind.Seconds or Wait.Kind.RealSeconds;
        wait = next;
        switch (next.What)
        {
            case Wait.Kind.Steps:
                stepsLeft = (int)next.Amount;
                break;
            case Wait.Kind.Seconds or Wait.Kind.RealSeconds:
                // Counting from when the wait before was due keeps chains of short waits in time;
                // no further back than one step, so that a stalled routine doesn't hurry afterwards.
                var from = chained ? Math.Max(due, Now - Clock.StepLength) : Now;
                due = from + next.Amount;
                break;
        }
    }

    static bool IsMet(Wait wait) => wait.For switch
    {
        Func<bool> test => test(),
        Routine other => other.IsDone,
        _ => true,
    };
}
