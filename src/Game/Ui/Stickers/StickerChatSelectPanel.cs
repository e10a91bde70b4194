using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All stickers of a match, for everybody or for the own team. One is sent, and the panel closes.</summary>
public sealed class StickerChatSelectPanel : Column
{
    const int stickers = 12;

    StickerChatMessage.MessageType currentType = StickerChatMessage.MessageType.GLOBAL;

    public StickerChatSelectPanel()
    {
        Name = "stickers";
        Back = Theme.Panel;
        Padding = 10;
        (Gap, Align) = (8, Align.Stretch);
        Children =
        [
            new Tabs
            {
                HasKeys = true, Options = ["chat_everybody", "chat_team"], Height = 44,
                Changed = number => currentType = number == 0 ? StickerChatMessage.MessageType.GLOBAL : StickerChatMessage.MessageType.TEAM
            },
            new Grid { Columns = 4, Gap = 6, Cell = new(54), Children = [.. Enumerable.Range(0, stickers).Select(StickerButtonSelect)] },
        ];
    }

    [Page("Choose a sticker")] static StickerChatSelectPanel Example() => new() { Dock = Dock.Centre };

    public void ShowHideStickerPanel()
    {
        SetActive(!IsActive);
        if (IsActive)
            this.PopIn();
    }

    Button StickerButtonSelect(int index) => new()
    {
        Name = $"sticker {index}", Style = Theme.Quiet.ForIcon, Clicked = () => SendMessage(index),
        Children = [new Image(Pictures.Sticker(index)) { Dock = Dock.Fill, Margin = 3, PassesPointer = true }],
    };

    void SendMessage(int index)
    {
        ChatGate.instance.OrNull()?.sendStickerChatMessage(new(index, GameVars.playerID, currentType));
        SetActive(false);
    }
}
