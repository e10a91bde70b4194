using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What two who play together can say without typing. On the way it is a text like all others: the name of the phrase or of the sticker.</summary>
public static class MessageChat
{
    public static readonly string[] DefaultMessagesList = [.. Enumerable.Range(1, 14).Select(number => $"duo_lobby_message_{number}")];
    public static readonly string[] StickerMessagesList = [.. Enumerable.Range(1, 12).Select(number => $"sticker_{number}")];

    public static Sprite? PictureOf(string sticker) => Pictures.Sticker(Array.IndexOf(StickerMessagesList, sticker));

    /// <summary>As it is shown, whether it was typed or chosen.</summary>
    public static Said Read(string text, string name, string face, bool isMine)
    {
        var sticker = Array.IndexOf(StickerMessagesList, text);
        return sticker >= 0
            ? new(name, face, "", isMine, $"sticker_{sticker}")
            : new(name, face, DefaultMessagesList.Contains(text) ? Localization.Localize(text) : text, isMine);
    }
}
