using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What two who play together say to each other: phrases and stickers, and among friends their own words.</summary>
public sealed class TeamChatPanel : Column
{
    readonly Action<string> send;
    readonly Element room;
    TalkLines talk = null!;

    public TeamChatPanel(Action<string> send)
    {
        this.send = send;
        Name = "team chat";
        Size = new(376, 468);
        Back = Theme.Panel;
        Padding = (14, 12, 14, 14);
        Gap = 10;
        Align = Align.Stretch;
        Children =
        [
            new Element { Grow = 1 }.As(out room),
            new Scroll
            {
                Name = "ready words", Height = 122, Content = new Column
                {
                    Gap = 8, Padding = (0, 2, 14, 4), Align = Align.Stretch, Children =
                    [
                        new Grid { Columns = 6, Gap = 5, Cell = new(50), Children = [.. MessageChat.StickerMessagesList.Select(Sticker)] },
                        new Grid { Columns = 2, Gap = 6, Cell = new(160, 40), Children = [.. MessageChat.DefaultMessagesList.Select(Phrase)] },
                    ],
                },
            },
        ];
        ResetChat();
    }

    /// <summary>Strangers have phrases and stickers.</summary>
    public bool IsFriend { set => talk.CanWrite = value; }

    public void ResetChat() => room.Children =
    [
        talk = new([]) { Dock = Dock.Fill, Spoken = send }
    ];

    /// <summary>What the player has said has arrived.</summary>
    public void HearOwn(string text) => talk.Hear(MessageChat.Read(text, "", "", isMine: true));

    /// <summary>It hasn't: own words can be sent once more.</summary>
    public void GiveBack(string text, string reason)
    {
        if (MessageChat.Read(text, "", "", isMine: true) is { Sticker: null } said && said.Text == text)
            talk.GiveBack(text, reason);
        else
            Hints.Tell(this, reason);
    }

    public void Hear(GameFriend friend, string text) =>
        talk.Hear(MessageChat.Read(text, friend.name, friend.avatar_id is "" or "null" ? "avatar_1" : friend.avatar_id, isMine: false));

    Button Sticker(string name) => new()
    {
        Name = name, Style = Theme.Quiet.ForIcon, Clicked = () => talk.Say(name),
        Children = [new Image(MessageChat.PictureOf(name)) { Dock = Dock.Fill, Margin = 3, PassesPointer = true }],
    };

    Button Phrase(string key) => new()
    {
        Name = key, Key = key, Style = Theme.Quiet with { Text = Theme.Quiet.Text with { Size = 15 }, Padding = (6, 4) }, Clicked = () => talk.Say(key)
    };
}
