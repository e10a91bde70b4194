namespace Ruckus.Engine;

/// <summary>A buffered remote call, or a creation, that the server replays to late joiners.</summary>
public sealed class KeptCall
{
    readonly Room room;
    readonly string text;

    internal KeptCall(Room room, int view, bool isCreation, string text, byte[] message) =>
        (this.room, View, IsCreation, this.text, Message) = (room, view, isCreation, text, message);

    /// <summary>Creates an object, as opposed to calling one.</summary>
    public bool IsCreation { get; }

    internal int View { get; }
    internal byte[] Message { get; }
    internal bool IsHeld { get; private set; }

    /// <summary>Its object has been destroyed meanwhile.</summary>
    internal bool IsOutdated { get; set; }

    /// <summary>Not now. Whoever holds it calls <see cref="Run"/> later, or never.</summary>
    public void Hold() => IsHeld = true;

    /// <summary>Runs it now, unless its object has been destroyed meanwhile or the room was left.</summary>
    public void Run() => room.Run(this);

    public override string ToString() => text;
}
