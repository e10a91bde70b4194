using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the starter tells a room alone: which one it is, where to listen, and the key by which the lobby and its players' tickets know it.</summary>
public sealed record RoomPass(string Instance, int Port, string Key, string Lobby)
{
    /// <summary>From the first line of the room's standard input.</summary>
    public static RoomPass Read(string line)
    {
        var told = Json.Parse(line);
        return new(told["instance"].Text, told["port"].Int, told["key"].Text, told["lobby"].Text);
    }
}
