using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What players say to each other during a match, in words and stickers. It gives way to the minimap.</summary>
sealed class TalkCorner : Element
{
    readonly StickerChatMessageDisplay stickers = new() { Dock = Dock.Left };
    readonly Chat chat = new();
    readonly StickerChatSelectPanel choice = new() { IsActive = false };

    public TalkCorner()
    {
        (Dock, Children) = (Dock.Fill, [choice]);
        Lines = new() { Dock = Dock.Fill, Children = [stickers, chat] };
    }

    /// <summary>What was said lies below all that opens in the same place, and older stickers slip under the quests.</summary>
    public Element Lines { get; }

    /// <summary>The player is about to say something, and needs the place for it.</summary>
    public Action? Begins { get; set; }

    /// <summary>Stickers would lie over the field.</summary>
    public void Write()
    {
        Begins?.Invoke();
        CloseStickers();
        chat.focusChat();
    }

    public void ChooseSticker()
    {
        Begins?.Invoke();
        choice.ShowHideStickerPanel();
    }

    /// <summary>False if no sticker was being chosen.</summary>
    public bool CloseStickers()
    {
        var wasOpen = choice.IsActive;
        choice.SetActive(false);
        return wasOpen;
    }

    /// <summary>The key that begins a line also ends it.</summary>
    public void Enter()
    {
        Begins?.Invoke();
        CloseStickers();
        chat.Enter();
    }

    public void MakeRoom(bool forStick)
    {
        stickers.Position = new(forStick ? 420 : 10, forStick ? 48 : 150);
        (chat.Dock, chat.Position) = forStick ? (Dock.TopLeft, new(240, -66)) : (Dock.BottomLeft, new Vector2(10, 276));
        (choice.Dock, choice.Position) = forStick ? (Dock.TopLeft, new(240, -66)) : (Dock.BottomLeft, new Vector2(240, 56));
    }
}
