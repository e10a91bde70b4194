using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Brings the stickers that arrive to the display on which it sits.</summary>
public sealed class StickerChatComunicator : ElementComponent
{
    protected override void Created()
    {
        base.Created();
        ChatGate.stickerMessageReceived += RecieveSticker;
    }

    protected override void Destroyed()
    {
        ChatGate.stickerMessageReceived -= RecieveSticker;
        base.Destroyed();
    }

    void RecieveSticker(StickerChatMessage message) => ((StickerChatMessageDisplay)Element).AddMessage(message);
}
