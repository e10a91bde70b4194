using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The records that travel between players, rooms and the lobby.</summary>
public static class BitStreamCodecHelper
{
    /// <summary>Once in each process, before a room is hosted or joined, and before the lobby is.</summary>
    public static void BitStreamCodecInit()
    {
        Codecs.Register<PlayerInfo>(PlayerInfo.Write, PlayerInfo.Read);
        Codecs.Register<LobbyPlayerInfo>(LobbyPlayerInfo.WriteLobbyPlayerInfo, LobbyPlayerInfo.ReadLobbyPlayerInfo);
        Codecs.Register<PlayerStanding>(PlayerStanding.Write, PlayerStanding.Read);
        Codecs.Register<ShopItem>(ShopItem.Write, ShopItem.Read);
        Codecs.Register<NotificationSerializableObject>(NotificationSerializableObject.WriteNotification, NotificationSerializableObject.ReadNotification);
        Codecs.Register<ObjectActorMemento>(ObjectActorMemento.WriteItem, ObjectActorMemento.ReadItem);
        Codecs.Register<WeaponMemento>(WeaponMemento.WriteItem, WeaponMemento.ReadItem);
        Codecs.Register<ShopItemMemento>(ShopItemMemento.WriteItem, ShopItemMemento.ReadItem);
        Codecs.Register<BombActivatorMemento>(BombActivatorMemento.WriteItem, BombActivatorMemento.ReadItem);
    }
}
