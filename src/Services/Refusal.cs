using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>A request that can't be granted, and changes nothing. Why is for the log, unless it was <see cref="Told"/>.</summary>
public sealed class Refusal(Reason reason, string message) : Exception(message)
{
    public Reason Reason => reason;

    /// <summary>What the player reads: the key of a text, never a bare sentence.</summary>
    public string Text { get; private init; } = "error_occured_message";

    public Json Answer => new() { ["error"] = new Json { ["code"] = (int)reason, ["message"] = Message, ["type"] = reason.ToString() } };

    /// <summary>Refuses unless it holds.</summary>
    public static void Unless(bool holds, Reason reason, string message)
    {
        if (!holds)
            throw new Refusal(reason, message);
    }

    /// <summary>The player reads why, in his language: <c>./play check</c> asks for the text.</summary>
    public static Refusal Told(Reason reason, [TextKey] string text) => new(reason, text) { Text = text };

    /// <summary>Refuses unless it holds, and tells the player.</summary>
    public static void TellUnless(bool holds, Reason reason, [TextKey] string text)
    {
        if (!holds)
            throw Told(reason, text);
    }
}
