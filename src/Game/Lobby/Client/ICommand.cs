namespace Ruckus.Game;

/// <summary>Something to be done once the arena stands.</summary>
public interface ICommand
{
    void Execute();
}

/// <summary>What can be ordered for later: searches, alone and with a friend.</summary>
public static class NetworkCommands
{
    /// <summary>For commands of one's own.</summary>
    public class NetworkCommand : ICommand
    {
        public virtual void Execute() => throw new NotImplementedException();
    }

    public sealed class SendRankedGameRequest(Action<GameRoomType.RoomType, GameModeType> action,
        GameRoomType.RoomType roomType, GameModeType gameType) : ICommand
    {
        public void Execute() => action(roomType, gameType);
    }

    public sealed class SendRankedGameRequestWithFriend(
        Action<GameRoomType.RoomType, GameModeType, GameFriend> action, GameRoomType.RoomType roomType, GameModeType gameType, GameFriend gameFriend) : ICommand
    {
        public void Execute() => action(roomType, gameType, gameFriend);
    }

    public sealed class StartSearchingGame(Action<bool> action, bool started) : ICommand
    {
        public void Execute() => action(started);
    }
}
