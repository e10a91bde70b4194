using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns a bot's mood into a sticker of the match chat.</summary>
public sealed class BotChatBridge : Component
{
    public enum ChatType { Hello, Angry, Sad, Agressive, Happy }

    static readonly int[][] stickers = [[2, 4, 9], [6], [1, 5, 7, 10], [8], [0, 3, 4, 8, 11]];

    public static int GetChatIconIndex(ChatType type) => Chance.Pick(stickers[(int)type]);

    public void SendChat(int playerID, ChatType type) =>
        ChatGate.instance.OrNull()?.sendStickerChatMessage(new(GetChatIconIndex(type), playerID, StickerChatMessage.MessageType.GLOBAL));

    public void SendChat(int playerID, ChatType type, float delay) => After(delay, () => SendChat(playerID, type));
}
