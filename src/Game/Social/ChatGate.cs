using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Carries what is said in a match to those who are to see it. The room passes it on, and speaks for its bots.</summary>
public sealed class ChatGate : NetworkBehaviour
{
    const int longestLine = 200, mostKept = 50;

    /// <summary>On the room's side: what was said last, for whoever comes back.</summary>
    readonly List<(string Line, bool IsTeam, GameVars.GameTeam Team)> said = [];

    readonly RateLimit lines = new(5, 5), stickers = new(4, 5);

    public static ChatGate? instance => World.Only<ChatGate>();

    /// <summary>This peer's player is to see a line.</summary>
    public static event Action<string>? messageReceived;

    /// <summary>This peer's player is to see a sticker.</summary>
    public static event Action<StickerChatMessage>? stickerMessageReceived;

    /// <summary>Spectators have nothing to say. The own line comes back from the room.</summary>
    public void sendChatMessage(string message, bool isTeam, GameVars.GameTeam team)
    {
        if (GameVars.spectateMode)
            return;
        if (NetworkUtils.IsDebug)
            Show(message, isTeam, team);
        else
            Call(nameof(chat), To.Server, message, isTeam, team);
    }

    /// <summary>The room puts the sender's own name before it, whatever the line says, and tells a team's secrets to nobody else.</summary>
    [Remote(From.Anyone)]
    public void chat(string message, bool isTeam, GameVars.GameTeam team, Caller caller)
    {
        if (!NetworkUtils.IsServer)
        {
            Show(message, isTeam, team);
            return;
        }
        var text = RestrictParameters.Spoken(ChatLine.Read(message).Text, longestLine);
        if (text == "" || SeatOf(caller) is not { } sender || sender.gameTeam != team)
            return;
        if (!lines.Allows(sender))
        {
            Call(nameof(chat), caller.Player, $"{new ChatLine(isTeam, "", LobbyChat.TooFast)}", isTeam, team);
            return;
        }
        var line = $"{new ChatLine(isTeam, sender.heroName, text)}";
        said.Add((line, isTeam, team));
        if (said.Count > mostKept)
            said.RemoveAt(0);
        if (isTeam)
            Call(nameof(chat), MatchRoom.PlayersOf(team), line, isTeam, team);
        else
            Call(nameof(chat), To.Others, line, isTeam, team);
    }

    /// <summary>The player has come back into the arena, and finds nothing there of what was said.</summary>
    public void TellAgain(PlayerInfo player)
    {
        foreach (var (line, isTeam, team) in said)
            if (!isTeam || team == player.gameTeam)
                Call(nameof(chat), player.networkPlayer, line, isTeam, team);
    }

    /// <summary>Spectators have nothing to say here either.</summary>
    public void sendStickerChatMessage(StickerChatMessage message)
    {
        if (GameVars.spectateMode)
            return;
        if (NetworkUtils.IsDebug)
            Show(message);
        else
            Call(nameof(recieveStickerChatMessage), To.Server, message.id, message.playerID, message.type);
    }

    /// <summary>Nobody speaks in another's name. The room does for its bots, and never for a player, also while one of them minds his hero.</summary>
    [Remote(From.Anyone)]
    public void recieveStickerChatMessage(int messageID, int playerID, StickerChatMessage.MessageType messageType, Caller caller)
    {
        if (!NetworkUtils.IsServer)
            Show(new(messageID, playerID, messageType));
        else if (caller.Player == Player.Server ? playerID > 0 : SeatOf(caller)?.playerID != playerID)
            return;
        else if (caller.Player != Player.Server && !stickers.Allows(SeatOf(caller)!))
            Call(nameof(chat), caller.Player, $"{new ChatLine(false, "", LobbyChat.TooFast)}", false, GameVars.GameTeam.undefined);
        else if (messageType == StickerChatMessage.MessageType.TEAM && GameVars.playersList.Find(player => player.playerID == playerID) is { } sender)
            Call(nameof(recieveStickerChatMessage), MatchRoom.PlayersOf(sender.gameTeam), messageID, playerID, messageType);
        else
            Call(nameof(recieveStickerChatMessage), To.Others, messageID, playerID, messageType);
    }

    static PlayerInfo? SeatOf(Caller caller) => GameVars.playersList.Find(player => !player.isBot && player.networkPlayer == caller.Player);

    static void Show(string message, bool isTeam, GameVars.GameTeam team)
    {
        if (!isTeam || team == GameVars.gameTeam && !GameVars.spectateMode)
            messageReceived?.Invoke(message);
    }

    static void Show(StickerChatMessage message)
    {
        if (message.type == StickerChatMessage.MessageType.GLOBAL
            || GameVars.playersList.Find(player => player.playerID == message.playerID) is { } sender && sender.gameTeam == GameVars.gameTeam)
            stickerMessageReceived?.Invoke(message);
    }
}
