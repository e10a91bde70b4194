namespace Ruckus.Game;

/// <summary>Names the kind of room in requests to the lobby.</summary>
public static class GameRoomType
{
    public enum RoomType { liveArena, testArena, mobile, mobileTest }
}
