namespace Ruckus.Engine;

/// <summary>What a server says to one who wants to come in.</summary>
public sealed class Answer
{
    Answer() { }

    /// <summary>Comes in, and gets these values with the answer.</summary>
    public static Answer Accept(params object?[] values) => new();
    public static Answer Refuse(string reason) => new();
}

/// <summary>Why a connection has ended.</summary>
public enum Ending { Left, Closed, TimedOut }
