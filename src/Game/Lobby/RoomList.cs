using System.Net;

namespace Ruckus.Game;

/// <summary>Rooms as a client gets them: entry i of each list is about room i, for all lists are made of the same rows. Whoever sorts them sorts the rows.</summary>
sealed class RoomList
{
    readonly (GameRoomInstance Room, IPEndPoint Place)[] rows;

    internal RoomList(IEnumerable<GameRoomInstance> rooms, Func<GameRoomInstance, IPEndPoint> addressOf) => rows = [.. rooms.Select(room => (room, addressOf(room)))];

    internal string[] Addresses => [.. rows.Select(row => row.Place.Address.ToString())];
    internal int[] Ports => [.. rows.Select(row => row.Place.Port)];

    /// <summary>Only players give names. Each reader calls the lobby's own matches by their kind, and those of the cup by the numbers of their teams.</summary>
    internal string[] Names => Each(room => room.Match.creator == 0 && room.Mode != GameModeType.tournament ? "" : room.name);
    internal bool[] Private => Each(room => room.isPrivate);
    internal int[] Connected => Each(room => room.playerCount);
    internal int[] Most => Each(room => room.playerCountMax);
    internal int[] Modes => Each(room => (int)room.Mode);
    internal bool[] Open => Each(room => room.open);
    internal bool[] Locked => Each(room => room.locked);
    internal bool[] Watchable => Each(room => room.isSpectable);
    internal bool[] OfCup => Each(room => room.Mode == GameModeType.tournament);
    internal bool[] Ranked => Each(room => room.Mode == GameModeType.competitive);

    T[] Each<T>(Func<GameRoomInstance, T> value) => [.. rows.Select(row => value(row.Room))];
}
