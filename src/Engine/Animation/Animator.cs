namespace Ruckus.Engine;

/// <summary>
/// Plays the states of a <see cref="Machine"/>, steered by parameters; runs the same without a window.
/// Begins anew whenever its object comes back into play. Parameters that the machine doesn't know are ignored.
/// </summary>
public sealed class Animator : ClipRunner
{
    readonly List<int> triggers = [];
    float[] values = [];
    Machine.State? state;
    bool isFresh;

    /// <summary>No way was open, and nothing has changed since.</summary>
    bool stays;

    public Machine? Machine
    {
        get;
        set
        {
            field = value;
            value?.Prepare();
            values = new float[value?.ParameterCount ?? 0];
            foreach (var one in value?.States ?? [])
                if (one.SpeedNumber >= 0)
                    values[one.SpeedNumber] = 1;
            Restart();
        }
    }

    /// <summary>Speed of everything; 0.0001 stands still to the eye.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The state that plays, by its full name, such as "Base.Idle".</summary>
    public string State => state?.FullName ?? "";

    /// <summary>Called with the full name of the state.</summary>
    public event Action<string>? StateEntered, StateLeft;

    public void Set(string parameter, float value)
    {
        if (Machine?.NumberOf(parameter) is not (>= 0 and var number) || values[number] == value)
            return;
        values[number] = value;
        stays = false;
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1f : 0);
    public void Set(string parameter, int value) => Set(parameter, (float)value);

    /// <summary>Takes the first way that waits for it, in the next step or as soon as one is open. Triggers work in the order they came.</summary>
    public void Trigger(string parameter)
    {
        ResetTrigger(parameter);
        if (Machine?.NumberOf(parameter) is not (>= 0 and var number))
            return;
        triggers.Add(number);
        stays = false;
    }

    public void ResetTrigger(string parameter)
    {
        if (triggers.Count > 0 && Machine != null)
            triggers.Remove(Machine.NumberOf(parameter));
    }

    /// <summary>Plays a state from its start, at once; an empty name starts the present one again.</summary>
    public void Play(string name = "")
    {
        if ((name == "" ? state : Machine?.Find(name)) is { } wanted)
            Enter(wanted, 0);
        else
            Log.Warning($"{Object.Name} has no state {name} to play.");
    }

    protected internal override void Disabled()
    {
        if (!Object.IsActiveInScene)
            Restart();
    }

    void Restart()
    {
        triggers.Clear();
        state = Machine?.States[0];
        (isFresh, stays) = (true, false);
        Begin(state?.Clip);
    }

    private protected override void Play(float seconds)
    {
        if (state is null)
            return;
        if (isFresh)
        {
            isFresh = false;
            Guard(StateEntered, State);
        }
        // A step may end one state and begin the next; the bound is for machines that go round in circles.
        var hasMoved = false;
        for (var turns = 0; turns < 16 && IsEnabled; turns++)
        {
            if (!stays && OpenWay() is { } way)
            {
                Enter(way.To, way.Blend);
                hasMoved = false;
                continue;
            }
            stays = hasMoved || seconds <= 0;
            if (stays)
                break;
            var factor = state.SpeedNumber < 0 ? 1 : values[state.SpeedNumber];
            seconds = Advance(seconds, Speed * state.Speed * factor);
            hasMoved = true;
        }
    }

    void Enter(Machine.State next, float blend)
    {
        var (left, wasEntered) = (State, !isFresh);
        state = next;
        isFresh = false;
        stays = false;
        Begin(next.Clip, blend);
        if (wasEntered)
            Guard(StateLeft, left);
        if (ReferenceEquals(state, next))
            Guard(StateEntered, next.FullName);
    }

    Machine.Way? OpenWay()
    {
        for (var i = 0; i < triggers.Count; i++)
            if (OpenWay(triggers[i]) is { } triggered)
            {
                triggers.RemoveAt(i);
                return triggered;
            }
        if (state!.Holds)
            triggers.Clear();
        return OpenWay(-1);
    }

    Machine.Way? OpenWay(int trigger)
    {
        if (!state!.Holds)
            foreach (var way in Machine!.Anywhere)
                if (IsOpen(way, trigger) && (trigger >= 0 || !ReferenceEquals(way.To, state)))
                    return way;
        foreach (var way in state.Ways)
            if (IsOpen(way, trigger))
                return way;
        return null;
    }

    bool IsOpen(Machine.Way way, int trigger)
    {
        if (trigger >= 0 ? way.Signal != trigger : way.Signal >= 0 && values[way.Signal] == 0)
            return false;
        foreach (var limit in way.Limits)
            if (!(values[limit.Parameter] >= limit.Min && values[limit.Parameter] <= limit.Max))
                return false;
        return Share >= way.From;
    }
}
