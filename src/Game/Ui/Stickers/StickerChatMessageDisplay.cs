using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The last few stickers of the match at the side of the screen, the newest largest and below the others.</summary>
public sealed class StickerChatMessageDisplay : Element
{
    const int messageNumber = 3;
    const float messageHeight = 66, messageDuration = 5;

    readonly StickerChatMessageView[] messages = [.. Enumerable.Range(0, messageNumber).Select(_ => new StickerChatMessageView())];
    int currentIndex;

    public StickerChatMessageDisplay()
    {
        (Size, PassesPointer) = (new(150, messageHeight * messageNumber), true);
        Children = [.. messages];
        Add<StickerChatComunicator>();
    }

    /// <summary>Nothing for a sender without a hero or a sticker that doesn't exist.</summary>
    public void AddMessage(StickerChatMessage message)
    {
        if (GameVars.heroesList.Find(hero => hero.playerID == message.playerID) is not { } hero || Pictures.Sticker(message.id) is not { } sticker)
            return;
        messages[currentIndex].SetMessageActive(false);
        MoveMessagesUp();
        currentIndex = (currentIndex + 1) % messageNumber;
        messages[currentIndex].SetMessage(sticker, hero, message.type, messageDuration);
    }

    void MoveMessagesUp()
    {
        var height = 0f;
        for (var age = 0; age < messageNumber; age++)
            if (messages[(currentIndex - age + messageNumber) % messageNumber] is { IsActive: true } shown)
                shown.Position = new(0, height += messageHeight);
    }

    [Page("Match stickers")]
    static Element Example() => new Grid
    {
        ColumnWidth = 96, Gap = Theme.Gap, Width = 640,
        Children = [.. Enumerable.Range(0, 12).Select(id => new Image(Pictures.Sticker(id)) { Size = new(88) })],
    };
}
