using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One of the lobby's tasks, with the messages that belong to it.</summary>
public abstract class LobbyPart : Component
{
    public required Lobby Lobby { get; init; }

    protected override void Created()
    {
        base.Created();
        Lobby.Link.Listen(this);
    }

    /// <summary>Somebody has signed in, or is back.</summary>
    internal virtual void Arrived(LobbyPlayer player) { }

    /// <summary>The player's link is lost. He may come back.</summary>
    internal virtual void Lost(LobbyPlayer player) { }

    /// <summary>The player hasn't come back in time.</summary>
    internal virtual void Gone(LobbyPlayer player) { }
}
