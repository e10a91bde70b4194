using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class ButtonCustom(string title)
{
    public string title { get; } = title;
}

/// <summary>
/// The one box that tells, asks, waits or offers. Whatever comes while it wants to be read stands in a row behind it. Each ends by its answer, or
/// by whoever has shown it, and never by another one; only a box that waits makes way for the next.
/// </summary>
public class MessageBox : Pane
{
    public enum Type { Info, Answer, Wait, Custom }

    /// <summary>What one box says.</summary>
    public sealed class Message
    {
        public required Type Kind { get; init; }
        public required string Title { get; set; }
        public required string Text { get; init; }
        internal Action<bool>? Answered { get; set; }
        internal ButtonCustom? Custom { get; init; }
        internal bool PlaysSound { get; init; } = true;
        internal bool PopsUpAloud { get; init; } = true;

        /// <summary>Keys of the two buttons' texts, when they say what they do.</summary>
        internal (string Yes, string No)? Buttons { get; init; }

        /// <summary>Both answers go on from here, so there is a third way: back, as if nothing had been asked.</summary>
        internal bool CanBeLeft { get; init; }

        internal MessageBox? Box { get; set; }

        /// <summary>It has been answered, was taken back, or has gone with its scene.</summary>
        internal bool IsOver => Box == null;

        /// <summary>What it is about has changed while it lies open, or waits for its turn.</summary>
        internal void Rename(string title)
        {
            Title = title;
            if (Box is { } box && box.row[0] == this)
                box.titleLabel.Text = title;
        }
    }

    static readonly Surface medal = new()
    {
        Fill = 0xFFE07A, FillBelow = 0xE89A2C, Corner = 44, Edge = 0xFFF6D0, EdgeWidth = 4, Lip = 0x9A5A14, LipHeight = 5, Shadow = 10, ShadowDrop = 4
    };

    /// <summary>Knowing one doesn't keep its scene in memory.</summary>
    static readonly List<WeakReference<MessageBox>> all = [];

    readonly Label titleLabel, stringMessage, sign;
    readonly Spinner spinner;
    readonly Button OK, CUSTOM, leave;

    /// <summary>The first is the one that is seen.</summary>
    readonly List<Message> row = [];
    bool isNamed;
    double since;

    private protected readonly Button YES, NO;

    public MessageBox()
    {
        (Dock, Order) = (Dock.Fill, 1000);
        Back = new() { Fill = Colour.Black.With(0.45f), Corner = 0 };
        Children =
        [
            new Column
            {
                Width = 520, Padding = (Theme.GapLarge, 58, Theme.GapLarge, Theme.GapLarge), Gap = Theme.Gap, Back = Theme.Panel, Align = Align.Centre,
                Children =
                [
                    new Element
                    {
                        IsFree = true, Dock = Dock.TopCentre, Position = new(0, 98), Size = new(84), Back = medal,
                        Children = [new Label { Dock = Dock.Centre, Style = Theme.Title with { Size = 52, LineHeight = 1 } }.As(out sign),
                            new Spinner { Size = new(62) }.As(out spinner)],
                    },
                    new Label { Style = Theme.Heading, Align = Align.Centre, Width = 470 }.As(out titleLabel),
                    new Label { HasTags = false, Style = Theme.Body, Align = Align.Centre, Width = 470 }.As(out stringMessage),
                    new Row
                    {
                        Gap = Theme.Gap, Margin = (0, 8, 0, 0),
                        Children =
                        [
                            new Button { Name = "ok", Key = "OK", IsWeighty = true, MinSize = new(150, 48), Clicked = AnswerYES }.As(out OK),
                            new Button { Name = "yes", Key = "YES", IsWeighty = true, MinSize = new(150, 48), Clicked = AnswerYES }.As(out YES),
                            new Button { Name = "no", Key = "NO", IsWeighty = true, Style = Theme.Quiet, MinSize = new(150, 48), Clicked = AnswerNO }.As(out NO),
                            new Button { IsWeighty = true, MinSize = new(150, 48), Clicked = AnswerYES }.As(out CUSTOM),
                        ],
                    },
                    new Button
                    {
                        Name = "leave question", IsFree = true, Dock = Dock.TopRight, Position = new(44, 74), Size = new(54, 52), Icon = Icons.Close,
                        Style = Theme.Quiet.ForIcon with { IconSize = 22 }, Sound = SoundType.MESSAGE_BOX_CANCEL_MESSAGE, Clicked = () => TakeBack(row.FirstOrDefault())
                    }.As(out leave),
                ],
            },
        ];
        SetActive(false);
        all.Add(new(this));
        EachFrame(Wait);
    }

    [Page]
    static MessageBox Example()
    {
        var box = new MessageBox();
        Show(Type.Answer, Localization.Localize("LEAVEMATCH"), Localization.Localize("AREYOUSUREYOUWANNALEAVEGAME"));
        return box;
    }

    [Page("Message box way back")]
    static MessageBox WayBack()
    {
        var box = new MessageBox();
        Ask(Localization.Localize("return_title"), AwayCost.Ask("return_to_hero", GameModeType.competitive), "return_yes", "LEAVEMATCH", _ => { });
        return box;
    }

    [Page("Message box with a way back")]
    static MessageBox ThreeWays()
    {
        var box = new MessageBox();
        Show(new() { Kind = Type.Answer, Title = string.Format(Localization.Localize("seats_free"), 8), Text = Localization.Localize("seats_for_bots"), CanBeLeft = true });
        return box;
    }

    /// <summary>The last that was made and is still there. A panel's own one serves only where there is no other.</summary>
    public static MessageBox? instance
    {
        get
        {
            all.RemoveAll(box => Find(box) == null);
            return all.Select(Find).LastOrDefault(box => box is not MessageBoxRich) ?? all.Select(Find).LastOrDefault();
        }
    }

    static MessageBox? Find(WeakReference<MessageBox> one) => one.TryGetTarget(out var box) ? box.OrNull() : null;

    /// <summary>It waits for a yes or a no.</summary>
    public static bool IsAsking => instance.OrNull() is { IsActive: true, YES.IsActive: true };

    public static string title { get => instance.OrNull()?.titleLabel.Text ?? ""; set => SetText(instance.OrNull()?.titleLabel, value); }
    public static string message { get => instance.OrNull()?.stringMessage.Text ?? ""; set => SetText(instance.OrNull()?.stringMessage, value); }

    /// <summary>Title and message come localised. Does nothing in a scene without a box.</summary>
    public static Message? Show(Type kind, string title, string message, Action<bool>? callback = null,
        ButtonCustom? custom = null, bool playSound = true, bool playPopUpSound = true) => Show(new()
        {
            Kind = kind, Title = title, Text = message, Answered = callback, Custom = custom, PlaysSound = playSound, PopsUpAloud = playPopUpSound
        });

    internal static Message? Show(Message message) => instance.OrNull()?.Open(message);

    /// <summary>A question that comes by itself. Its buttons say what they do, and no key answers it: either has consequences.</summary>
    /// <param name="yes">Key of the button's text; so is the other one.</param>
    public static Message? Ask(string title, string message, string yes, string no, Action<bool> callback) =>
        Show(new() { Kind = Type.Answer, Title = title, Text = message, Answered = callback, Buttons = (yes, no) });

    void NameButtons(string yes, string no) => (YES.Key, NO.Key, isNamed) = (yes, no, yes != "YES");

    private protected Message Open(Message message)
    {
        // The same news twice is read once.
        if (message.Kind == Type.Info && row.Find(one => (one.Kind, one.Title, one.Text) == (message.Kind, message.Title, message.Text)) is { } same)
        {
            same.Answered += message.Answered;
            return same;
        }
        message.Box = this;
        if (IsActive && row is [{ Kind: not Type.Wait }, ..])
        {
            row.Add(message);
            return message;
        }
        // Nobody presses a box that waits.
        if (row is [{ Kind: Type.Wait }, ..])
            row.RemoveAt(0);
        row.Insert(0, message);
        Fill(message, aloud: message.PopsUpAloud);
        return message;
    }

    void Fill(Message message, bool aloud)
    {
        if (isNamed)
            NameButtons("YES", "NO");
        if (message.Buttons is { } named)
            NameButtons(named.Yes, named.No);
        since = Clock.Real;
        OK.SetActive(message.Kind == Type.Info);
        YES.SetActive(message.Kind == Type.Answer);
        NO.SetActive(message.Kind == Type.Answer);
        CUSTOM.SetActive(message.Kind == Type.Custom);
        leave.SetActive(message.CanBeLeft);
        CUSTOM.Text = message.Custom?.title ?? "";
        sign.Text = message.Kind switch { Type.Answer => "?", Type.Wait => "", _ => "!" };
        spinner.SetActive(message.Kind == Type.Wait);
        SetText(titleLabel, message.Title);
        SetText(stringMessage, message.Text);
        SetActive(true);
        MeansSomethingNew();
        Children[0].PopIn();
        if (aloud)
            SoundManager.PlaySound(SoundType.MESSAGE_BOX_POP_UP);
    }

    /// <summary>The next one has its turn.</summary>
    void GoOn()
    {
        if (row.Count == 0)
            SetActive(false);
        else
            Fill(row[0], row[0].PopsUpAloud);
    }

    /// <summary>Asks whether the room is to be left, and does it if that is meant.</summary>
    /// <param name="isAlone">Nobody else is there who could go on.</param>
    public static Message? AskToLeaveRoom(Action leave, bool isAlone) =>
        Show(Type.Answer, Localization.Localize("LEAVEROOM"), Localization.Localize(isAlone ? "leave_alone" : "AREYOUSURETOWANTLEAVEROOM"), yes =>
        {
            if (yes)
                leave();
        });

    /// <summary>What the player waited for is there, or won't come.</summary>
    public static void ForceHide() => instance.OrNull()?.TakeBack(message => message.Kind == Type.Wait);

    /// <summary>Nobody needs to read or answer it any more.</summary>
    public static void TakeBack(Message? message)
    {
        foreach (var box in message is null ? [] : all.Select(Find).OfType<MessageBox>().ToArray())
            box.TakeBack(one => one == message);
    }

    /// <summary>Where the player was is over, and with it all that was asked there.</summary>
    public static void TakeAllBack() => instance.OrNull()?.TakeBack(_ => true);

    void TakeBack(Predicate<Message> which)
    {
        var first = row.FirstOrDefault();
        foreach (var message in row.FindAll(which))
        {
            message.Box = null;
            row.Remove(message);
        }
        if (first is { IsOver: true })
            GoOn();
    }

    public void AnswerYES() => Answer(true, SoundType.MESSAGE_BOX_OK_MESSAGE);
    public void AnswerNO() => Answer(false, SoundType.MESSAGE_BOX_CANCEL_MESSAGE);

    /// <summary>Hidden first, so that the callback may show what follows from the answer: that comes before all that waits.</summary>
    void Answer(bool answer, SoundType sound)
    {
        SetActive(false);
        if (row.Count == 0)
            return;
        var message = row[0];
        row.RemoveAt(0);
        message.Box = null;
        message.Answered?.Invoke(answer);
        if (message.PlaysSound)
            SoundManager.PlaySound(sound);
        if (this != null && !IsActive)
            GoOn();
    }

    /// <summary>The key answers as well: no, where there is a no, or none at all if it can do without. A box that waits has no button; after a long time another one offers to go on.</summary>
    void Wait()
    {
        const double isLong = 10;
        if (!spinner.IsActive && Input.Take(Key.Escape) && !isNamed && !IsFresh)
        {
            if (leave.IsActive)
                leave.Clicked!();
            else
                Answer(!NO.IsActive, SoundType.MESSAGE_BOX_CANCEL_MESSAGE);
        }
        if (!spinner.IsActive || Clock.Real - since < isLong)
            return;
        spinner.SetActive(false);
        CUSTOM.SetActive(true);
        (CUSTOM.Text, sign.Text) = (Localization.Localize("CANCEL"), "!");
    }

    /// <summary>What has nothing to say takes no room.</summary>
    static void SetText(Label? label, string text)
    {
        if (label != null)
            (label.Text, label.IsActive) = (text, text != "");
    }
}
