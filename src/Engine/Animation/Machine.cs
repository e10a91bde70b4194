namespace Ruckus.Engine;

/// <summary>
/// States, each with a clip, and the ways between them. One machine serves all animators of its kind.
/// The first state is where everything begins.
/// </summary>
public sealed class Machine
{
    readonly Dictionary<string, int> parameters = [];
    State[] states = [];

    /// <summary>Stands before the names of the states, as in "Base.Idle".</summary>
    public string Layer { get; init; } = "Base";

    public required State[] States { get; init; }

    /// <summary>Ways out of every state but those that hold. They are tried before a state's own ways, in this order.</summary>
    public Way[] Anywhere { get; init; } = [];

    public sealed class State(string name, Clip clip)
    {
        public string Name => name;
        public Clip Clip => clip;
        public float Speed { get; init; } = 1;

        /// <summary>A parameter that multiplies the speed; 1 until it is set.</summary>
        public string? SpeedBy { get; init; }

        /// <summary>The first that is open is taken.</summary>
        public Way[] Ways { get; init; } = [];

        /// <summary>Only its own ways lead out of it, and what is triggered meanwhile is forgotten: nobody strikes while dying.</summary>
        public bool Holds { get; init; }

        internal string FullName = "";
        internal int SpeedNumber = -1;
    }

    /// <summary>Open when all that is asked for holds. One that asks for nothing is open at the end of the clip.</summary>
    public sealed class Way(string to)
    {
        /// <summary>A trigger, or a truth that must hold.</summary>
        public string? On { get; init; }
        public string? Unless { get; init; }
        public (string Parameter, float Value)? Above { get; init; }
        public (string Parameter, float Value)? Below { get; init; }
        public (string Parameter, int Value)? Is { get; init; }

        /// <summary>The share of the clip that must have played, 1 for all of it.</summary>
        public float? At { get; init; }

        /// <summary>Seconds in which the new movement takes over from the old one.</summary>
        public float Blend { get; init; } = 0.15f;

        internal readonly string Goal = to;
        internal State To = null!;
        internal int Signal = -1;
        internal Limit[] Limits = [];
        internal float From;
    }

    internal readonly record struct Limit(int Parameter, float Min, float Max);

    internal int ParameterCount => parameters.Count;
    internal int NumberOf(string parameter) => parameters.GetValueOrDefault(parameter, -1);

    /// <summary>By its own or its full name.</summary>
    internal State? Find(string name) => Array.Find(states, state => state.Name == name || state.FullName == name);

    /// <summary>Puts numbers in place of names, once.</summary>
    internal void Prepare()
    {
        if (states.Length > 0)
            return;
        states = States;
        foreach (var state in states)
        {
            state.FullName = $"{Layer}.{state.Name}";
            state.SpeedNumber = Number(state.SpeedBy);
            foreach (var way in state.Ways)
                Prepare(way);
        }
        foreach (var way in Anywhere)
            Prepare(way);
    }

    void Prepare(Way way)
    {
        way.To = Find(way.Goal) ?? throw new InvalidOperationException($"A way leads to {way.Goal}, which is no state of the machine.");
        way.Signal = Number(way.On);
        List<Limit> limits = [];
        if (way.Unless is { } off)
            limits.Add(new(Number(off), 0, 0));
        if (way.Above is { } above)
            limits.Add(new(Number(above.Parameter), MathF.BitIncrement(above.Value), float.PositiveInfinity));
        if (way.Below is { } below)
            limits.Add(new(Number(below.Parameter), float.NegativeInfinity, MathF.BitDecrement(below.Value)));
        if (way.Is is { } same)
            limits.Add(new(Number(same.Parameter), same.Value, same.Value));
        way.Limits = [.. limits];
        way.From = way.At ?? (way.Signal < 0 && limits.Count == 0 ? 1 : 0);
    }

    int Number(string? parameter)
    {
        if (parameter is null)
            return -1;
        parameters.TryAdd(parameter, parameters.Count);
        return parameters[parameter];
    }
}
