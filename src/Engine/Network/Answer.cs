namespace Ruckus.Engine;

/// <summary>The server's decision on a request to connect: accepted or refused.</summary>
public sealed class Answer
{
    internal string? Refusal { get; private init; }
    internal object?[] Values { get; private init; } = [];

    /// <summary>Comes in, and gets these values with the answer.</summary>
    public static Answer Accept(params object?[] values) => new() { Values = values };
    public static Answer Refuse(string reason) => new() { Refusal = reason };
}

/// <summary>Why a connection has ended: by this side, by the other, or by silence.</summary>
public enum Ending { Left, Closed, TimedOut }
