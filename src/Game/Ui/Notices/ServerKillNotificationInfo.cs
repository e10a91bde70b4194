using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One notice as it is decided. Those about the arena name nobody.</summary>
public sealed record ServerKillNotificationInfo(ObjectActor? Killer, ObjectActor? Killed, ObjectActor[] Assists, NotificationSystemPriorityMessageType Priority)
{
    public static ServerKillNotificationInfo OfArena(NotificationSystemPriorityMessageType kind) => new(null, null, [], kind);

    /// <summary>Nobody is his own assistant.</summary>
    public int[] AssistIDs => [.. Assists.Where(helper => helper.playerID != Killer?.playerID).Select(helper => helper.View.Id)];

    public NotificationSerializableObject PrepareForSerialization() => new(Killer!.View.Id, Killed!.View.Id, AssistIDs, Priority);
}

/// <summary>The same on its way to the clients: units by the numbers of their views.</summary>
public sealed record NotificationSerializableObject(int KillerNetworkID, int KilledNetworkID,
    int[] AssistNetworkIDs, NotificationSystemPriorityMessageType Priority)
{
    public static void WriteNotification(Packet packet, NotificationSerializableObject notice) =>
        packet.Write(notice.KillerNetworkID).Write(notice.KilledNetworkID).Write(notice.AssistNetworkIDs).Write(notice.Priority);

    public static NotificationSerializableObject ReadNotification(Packet packet) =>
        new(packet.Read<int>(), packet.Read<int>(), packet.Read<int[]>(), packet.Read<NotificationSystemPriorityMessageType>());
}
