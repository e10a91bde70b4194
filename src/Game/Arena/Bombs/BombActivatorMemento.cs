using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a bomb is and how it does, for whoever comes later.</summary>
public sealed class BombActivatorMemento
{
    /// <summary>The carrier; 0 for nobody.</summary>
    public int playerID;
    public Vector3 position;
    public bool isEnabled, isPickedUp, isActivated;

    /// <summary>Seconds until it goes off; 0 as long as it doesn't tick.</summary>
    public int timer;

    public static void WriteItem(Packet packet, BombActivatorMemento value) =>
        packet.Write(value.playerID).Write(value.position).Write(value.isEnabled).Write(value.isPickedUp).Write(value.isActivated).Write(value.timer);

    public static BombActivatorMemento ReadItem(Packet packet) => new()
    {
        playerID = packet.Read<int>(), position = packet.Read<Vector3>(),
        isEnabled = packet.Read<bool>(), isPickedUp = packet.Read<bool>(), isActivated = packet.Read<bool>(), timer = packet.Read<int>(),
    };
}
