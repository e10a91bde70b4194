using System.Net;

namespace Ruckus.Game;

/// <summary>Rooms as a client gets them: entry i of each list is about room i.</summary>
sealed class RoomList(IReadOnlyCollection<GameRoomInstance> rooms, Func<GameRoomInstance, IPEndPoint> addressOf)
{
    readonly IPEndPoint[] places = [.. rooms.Select(addressOf)];

    internal bool IsEmpty => rooms.Count == 0;
    internal string[] Addresses => [.. places.Select(place => place.Address.ToString())];
    internal int[] Ports => [.. places.Select(place => place.Port)];

    /// <summary>Only players give names. Each reader calls the lobby's own matches by their kind, and those of the cup by the numbers of their teams.</summary>
    internal string[] Names => [.. rooms.Select(room => room.Match.creator == 0 && room.Mode != GameModeType.tournament ? "" : room.name)];
    internal bool[] Private => [.. rooms.Select(room => room.isPrivate)];
    internal int[] Connected => [.. rooms.Select(room => room.playerCount)];
    internal int[] Most => [.. rooms.Select(room => room.playerCountMax)];
    internal int[] Modes => [.. rooms.Select(room => (int)room.Mode)];
}
