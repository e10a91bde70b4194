using System.Net;

namespace Ruckus.Game;

/// <summary>A room in a list that the lobby has sent.</summary>
public sealed class ServerData(IPEndPoint serverEndPoint, string serverName, bool isPrivate, int currentPlayer, int maxPlayer, int gameModeType)
{
    public IPEndPoint serverEndPoint = serverEndPoint;
    public string serverName = serverName;
    public int currentPlayer = currentPlayer, maxPlayer = maxPlayer;

    /// <summary>The room asks for a password.</summary>
    public bool isPrivate = isPrivate;
    public GameModeType gameModeType = (GameModeType)gameModeType;
}
