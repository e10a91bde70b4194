namespace Ruckus.Game;

/// <summary>A small picture that somebody in the match shows to his team or to everybody.</summary>
public sealed record StickerChatMessage(int id, int playerID, StickerChatMessage.MessageType type)
{
    public enum MessageType : byte { TEAM, GLOBAL }
}
