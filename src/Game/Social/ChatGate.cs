using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Carries what is said in a match to those who are to see it. The room passes it on, and speaks for its bots.</summary>
public sealed class ChatGate : NetworkBehaviour
{
    public static ChatGate? instance => World.Only<ChatGate>();

    /// <summary>This peer's player is to see a sticker.</summary>
    public static event Action<StickerChatMessage>? stickerMessageReceived;

    /// <summary>Spectators have nothing to say.</summary>
    public void sendStickerChatMessage(StickerChatMessage message)
    {
        if (GameVars.spectateMode)
            return;
        if (NetworkUtils.IsDebug)
            Show(message);
        else
            Call(nameof(recieveStickerChatMessage), To.Server, message.id, message.playerID, message.type);
    }

    /// <summary>Nobody speaks in another's name, but the room does for its bots.</summary>
    [Remote(From.Anyone)]
    public void recieveStickerChatMessage(int messageID, int playerID, StickerChatMessage.MessageType messageType, Caller caller)
    {
        if (!NetworkUtils.IsServer)
            Show(new(messageID, playerID, messageType));
        else if (caller.Player == Player.Server || GameVars.playersList.Exists(player => !player.isBot
            && player.playerID == playerID && player.networkPlayer == caller.Player))
            Call(nameof(recieveStickerChatMessage), To.Others, messageID, playerID, messageType);
    }

    static void Show(StickerChatMessage message)
    {
        if (message.type == StickerChatMessage.MessageType.GLOBAL
            || GameVars.playersList.Find(player => player.playerID == message.playerID) is { } sender && sender.gameTeam == GameVars.gameTeam)
            stickerMessageReceived?.Invoke(message);
    }
}
