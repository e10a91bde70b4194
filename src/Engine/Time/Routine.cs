namespace Ruckus.Engine;

/// <summary>A running routine. Stopping it from inside lets the running part go on to its next wait.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> parts;
    readonly string call;
    List<Routine>? waiting;
    Wait wait;
    double due;
    int earliest;
    bool isRunning;

    internal Routine(Component owner, IEnumerator<Wait> parts, string call)
    {
        (Owner, this.parts, this.call) = (owner, parts, call);
        InFrames = owner.Object.RunsInFrames;
    }

    public bool IsDone { get; private set; }

    /// <summary>The method it was started from.</summary>
    public string Name => field ??= NameIn(call);

    internal Component Owner { get; }

    /// <summary>Goes on with the drawn frames, not with the world steps.</summary>
    internal bool InFrames { get; }

    /// <summary>Goes on while its object is inactive.</summary>
    internal bool Outlasts { get; init; }

    /// <summary>The call that it only puts off.</summary>
    internal Action? Calls { get; init; }

    internal Wait.Kind WaitsFor => wait.What;

    /// <summary>The moment in which the wait began, as <see cref="Routines.Moment"/> counts them.</summary>
    internal int WaitsSince { get; private set; }

    /// <summary>How long ago the running part was due. The next wait counts from there, so chains of short waits don't drift.</summary>
    internal double Late { get; private set; }

    int Count => InFrames ? Clock.Frames : Clock.Steps;
    double Now => wait.What == Wait.Kind.RealSeconds ? Clock.Real : InFrames ? Routines.FrameTime : Clock.Now;

    public void Stop() => IsDone = true;

    /// <summary>Called once in each step (or frame): goes on when the wait is over.</summary>
    internal void Poll()
    {
        // What began to wait in this step goes on in the next one at the earliest.
        if (IsDone || Count < earliest)
            return;
        switch (wait.What)
        {
            case Wait.Kind.Steps:
                Resume(0);
                break;
            case Wait.Kind.Seconds or Wait.Kind.RealSeconds when due <= Now + 1e-6:
                // No more than a step or a drawn frame, so that a stalled routine doesn't hurry afterwards.
                Resume(Math.Clamp(Now - due, 0, Math.Max(Clock.StepLength, Clock.Delta)));
                break;
            case Wait.Kind.Until or Wait.Kind.Routine when IsOver():
                Resume(0);
                break;
        }
    }

    internal void Resume(double late)
    {
        if (IsDone || isRunning)
            return;
        var around = Routines.Running;
        Routines.Running = this;
        isRunning = true;
        Late = late;
        try
        {
            do
            {
                if (parts.MoveNext())
                    Begin(parts.Current);
                else
                    IsDone = true;
            }
            while (!IsDone && IsOver());
        }
        catch (Exception error)
        {
            Fail(error);
        }
        isRunning = false;
        Routines.Running = around;
        if (IsDone)
            waiting?.ForEach(other => other.Resume(Late));
    }

    void Begin(Wait next)
    {
        wait = next;
        WaitsSince = Routines.Moment;
        earliest = Count + (next.What == Wait.Kind.Steps ? (int)next.Amount : 1);
        due = Now + next.Amount - Late;
        if (next.For is Routine { IsDone: false } other)
            (other.waiting ??= []).Add(this);
    }

    /// <summary>For waits that may be over before they begin. A test that fails ends the routine.</summary>
    bool IsOver()
    {
        try
        {
            return wait.What switch
            {
                Wait.Kind.Steps => wait.Amount == 0,
                Wait.Kind.Until => ((Func<bool>)wait.For!)(),
                Wait.Kind.Routine => ((Routine)wait.For!).IsDone,
                _ => false,
            };
        }
        catch (Exception error)
        {
            Fail(error);
            return false;
        }
    }

    void Fail(Exception error)
    {
        IsDone = true;
        Log.Failure($"{Owner.Object.Name}, {Owner.GetType().Name}.{Name}", error);
    }

    static string NameIn(string call)
    {
        var end = call.IndexOf('(');
        var head = end < 0 ? call : call[..end];
        return head[(head.LastIndexOf('.') + 1)..].Trim();
    }
}
