using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One line of talk. A sticker is shown in place of the words.</summary>
public sealed record Said(string Name, string Face, string Text, bool IsOwn = false, string? Sticker = null)
{
    /// <summary>When it was said; empty for just now.</summary>
    public string Time { get; init; } = "";

    /// <summary>Whose profile a press on the face opens; 0 for none.</summary>
    public int Player { get; init; }
}

/// <summary>What people say, the newest beside the field for the own words; the player's own lines at the right, on paper.</summary>
public sealed class TalkLines : Column
{
    /// <summary>More than anybody reads; without an end strangers could fill this program's memory.</summary>
    internal const int Most = 300;

    static readonly Surface
        own = new() { Fill = 0xFBF4E2, FillBelow = 0xEFE3C8, Corner = 14 }, other = new() { Fill = 0xDDD8EC, FillBelow = 0xCBC5E0, Corner = 14 };
    static readonly Colour ownName = new(60 / 255f, 122 / 255f, 27 / 255f), otherName = new(79 / 255f, 79 / 255f, 80 / 255f);

    readonly bool isNewestFirst;

    readonly Scroll view;
    readonly Column lines;
    readonly InputField input;
    readonly Button send;

    /// <param name="isNewestFirst">The field stands above the lines, and the newest right below it.</param>
    public TalkLines(IEnumerable<Said> said, bool isNewestFirst = false)
    {
        this.isNewestFirst = isNewestFirst;
        Gap = 10;
        var talk = new Scroll { Name = "talk", Grow = 1, Content = new Column { Gap = 9, Padding = (0, 6, 14, 6) }.As(out lines) }.As(out view);
        var field = new Row
        {
            Gap = 8, Children =
            [
                new InputField { Name = "message", HintKey = "write", Grow = 1, Height = 50, Limit = Lengths.TownLine }.As(out input),
                new Button
                {
                    Name = "send", Icon = Icons.Right, Size = new(60, 50), Style = Theme.Cool.ForIcon,
                    Sound = SoundType.CHAT_CLICK_ENTER, Clicked = Send
                }.As(out send),
            ],
        };
        Children = isNewestFirst ? [field, talk] : [talk, field];
        Fill(said);
        input.Submitted = text =>
        {
            if (text.Trim() != "")
                SoundManager.PlaySound(SoundType.CHAT_CLICK_ENTER);
            Send();
        };
        if (!isNewestFirst)
            Add(new Foot());

        void Send()
        {
            var text = input.Text.Trim();
            if (text != "" && WhyNot?.Invoke(text) is { } reason)
            {
                GiveBack(text, reason);
                return;
            }
            Say(text);
            input.SetQuietly("");
            input.Focus(); // one line seldom comes alone
        }
    }

    /// <summary>The player has said something. It is shown when it comes back from those who relay it to everybody.</summary>
    public Action<string>? Spoken { get; set; }

    /// <summary>Why this can't be said at this moment, as the key of a text; null if it can.</summary>
    public Func<string, string?>? WhyNot { get; init; }

    /// <summary>Before somebody's profile is shown.</summary>
    public Action? Leaves { get; init; }

    /// <summary>With own words.</summary>
    public bool CanWrite
    {
        set
        {
            input.IsUsable = send.IsUsable = value;
            input.HintKey = value ? "write" : "team_chat_custom_unavailable";
        }
    }

    /// <summary>Not sent yet.</summary>
    public string Typed
    {
        get => input.Text;
        init => input.SetQuietly(value);
    }

    /// <summary>These in place of all others. What the player is writing stays.</summary>
    public void Fill(IEnumerable<Said> said)
    {
        lines.Clear();
        foreach (var line in said)
            Put(line);
    }

    public void Put(Said said)
    {
        if (lines.Children.Count == Most)
            lines.Children[isNewestFirst ? ^1 : 0].DestroyNow();
        Element words = said.Sticker is { } sticker
            ? new Image(Pictures.Find(sticker)) { Size = new(104) }
            : new Column
            {
                Back = said.IsOwn ? own : other, Padding = (13, 7, 13, 8), Gap = 0, Align = Align.Start, MaxSize = new(268, 4000), Children =
                [
                    new Label(said.Time == "" ? said.Name : $"{said.Name}  {said.Time}")
                    {
                        HasTags = false, Overflow = Overflow.Shorten, IsActive = said.Name != "",
                        Style = Theme.Small with { Colour = said.IsOwn ? ownName : otherName, Weight = Weight.Black }
                    },
                    new Label(said.Text) { HasTags = false, Style = Theme.OnPaper with { Size = 17, LineHeight = 1.2f } },
                ],
            };
        lines.Put(new Row
        {
            Gap = 9, Align = Align.Start, Along = said.IsOwn ? Align.End : Align.Start,
            Children = said.IsOwn ? [words] : [Face(said), words]
        }, isNewestFirst ? 0 : null);
    }

    Element Face(Said said) => new()
    {
        Name = $"face of {said.Name}", Size = new(42),
        Children =
        [
            said.Face == "" ? new Image(Icons.Person) { Dock = Dock.Fill, Margin = 5, Tint = Theme.Soft, PassesPointer = true } : new FacePicture(said.Face, 0, 42)
        ],
        Clicked = said.Player <= 0 ? null : () =>
        {
            Leaves?.Invoke();
            UserProfile.Open(said.Player);
        },
    };

    public void Hear(Said said)
    {
        view.Lengthen(() => Put(said), atTop: isNewestFirst, follows: said.IsOwn);
        lines.Children[isNewestFirst ? 0 : ^1].RiseIn();
    }

    public void Say(string text)
    {
        if (text.Length > 0)
            Spoken?.Invoke(text);
    }

    /// <summary>The line hasn't been said; the player can try again.</summary>
    public void GiveBack(string text, string reason)
    {
        if (input.Text == "")
            input.SetQuietly(text);
        input.Refuse();
        Hints.Tell(input, reason);
    }

    sealed class Foot : Component
    {
        protected override void Started() => ((TalkLines)Object).view.Place = new(0, 0);
    }
}
