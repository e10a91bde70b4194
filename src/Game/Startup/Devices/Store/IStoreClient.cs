using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The program of a game store that runs beside the game.</summary>
public interface IStoreClient
{
    bool IsInitialised { get; }
    string UserName { get; }
    ulong UserId { get; }

    /// <summary>The face that the player has there; null while it hasn't arrived.</summary>
    Picture? LargeAvatar(ulong user);
}

/// <summary>A machine without any such program.</summary>
public sealed class NoStoreClient : IStoreClient
{
    public bool IsInitialised => false;
    public string UserName => "";
    public ulong UserId => 0;
    public Picture? LargeAvatar(ulong user) => null;
}
