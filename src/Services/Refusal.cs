using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>Why something was refused. The player sees the number.</summary>
public enum Reason
{
    UnknownRequest = 1, BadField = 2, TooPoor = 3, NotYours = 4, UnknownThing = 5, UnknownPlayer = 6, NotNow = 7, TooOften = 8,
    NameTaken = 9, BadName = 10, NoProof = 11, OnlyRooms = 12, AtTheTop = 13, TooLarge = 14, NoAccount = 15,
}

/// <summary>A request that can't be granted, and changes nothing.</summary>
public sealed class Refusal(Reason reason, string message) : Exception(message)
{
    public Reason Reason => reason;

    public Json Answer => new() { ["error"] = new Json { ["code"] = (int)reason, ["message"] = Message, ["type"] = reason.ToString() } };

    /// <summary>Refuses unless it holds.</summary>
    public static void Unless(bool holds, Reason reason, string message)
    {
        if (!holds)
            throw new Refusal(reason, message);
    }
}
