using Ruckus.Engine;

namespace Ruckus.Game;

public sealed class ButtonCustom(string title)
{
    public string title { get; } = title;
}

/// <summary>The one box that tells, asks, waits or offers. A new message takes the place of the old one.</summary>
public class MessageBox : Pane
{
    public enum Type { Info, Answer, Wait, Custom }

    static readonly Surface medal = new()
    {
        Fill = 0xFFE07A, FillBelow = 0xE89A2C, Corner = 44, Edge = 0xFFF6D0, EdgeWidth = 4, Lip = 0x9A5A14, LipHeight = 5, Shadow = 10, ShadowDrop = 4
    };

    /// <summary>Seconds until somebody has seen that this is another box.</summary>
    const double toNotice = 0.7;

    /// <summary>Knowing one doesn't keep its scene in memory.</summary>
    static readonly List<WeakReference<MessageBox>> all = [];

    readonly Label titleLabel, stringMessage, sign;
    readonly Spinner spinner;
    readonly Button OK, CUSTOM;
    Action<bool>? onAnswer;
    bool playSound = true, isNamed;
    double since, hearsAt;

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
                            new Button { Name = "ok", Key = "OK", MinSize = new(150, 48), Clicked = () => Press(true) }.As(out OK),
                            new Button { Name = "yes", Key = "YES", MinSize = new(150, 48), Clicked = () => Press(true) }.As(out YES),
                            new Button { Name = "no", Key = "NO", Style = Theme.Quiet, MinSize = new(150, 48), Clicked = () => Press(false) }.As(out NO),
                            new Button { MinSize = new(150, 48), Clicked = () => Press(true) }.As(out CUSTOM),
                        ],
                    },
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
    public static void Show(Type kind, string title, string message, Action<bool>? callback = null,
        ButtonCustom? custom = null, bool playSound = true, bool playPopUpSound = true) =>
        instance.OrNull()?.Open(kind, title, message, callback, custom, playSound, playPopUpSound);

    /// <summary>A question that comes by itself. Its buttons say what they do, and no key answers it: either has consequences.</summary>
    /// <param name="yes">Key of the button's text; so is the other one.</param>
    public static void Ask(string title, string message, string yes, string no, Action<bool> callback)
    {
        if (instance.OrNull() is not { } box)
            return;
        box.Open(Type.Answer, title, message, callback, null);
        box.NameButtons(yes, no);
        box.hearsAt = Clock.Real + toNotice;
    }

    void NameButtons(string yes, string no) => (YES.Key, NO.Key, isNamed) = (yes, no, yes != "YES");

    private protected void Open(Type kind, string title, string message, Action<bool>? callback, ButtonCustom? custom,
        bool playSound = true, bool playPopUpSound = true)
    {
        if (isNamed)
            NameButtons("YES", "NO");
        // Nobody presses a box that waits.
        hearsAt = IsActive && !spinner.IsActive ? Clock.Real + toNotice : 0;
        onAnswer = callback;
        this.playSound = playSound;
        since = Clock.Real;
        OK.SetActive(kind == Type.Info);
        YES.SetActive(kind == Type.Answer);
        NO.SetActive(kind == Type.Answer);
        CUSTOM.SetActive(kind == Type.Custom);
        CUSTOM.Text = custom?.title ?? "";
        sign.Text = kind switch { Type.Answer => "?", Type.Wait => "", _ => "!" };
        spinner.SetActive(kind == Type.Wait);
        (titleLabel.Text, stringMessage.Text) = (title, message);
        SetActive(true);
        Children[0].PopIn();
        if (playPopUpSound)
            SoundManager.PlaySound(SoundType.MESSAGE_BOX_POP_UP);
    }

    /// <summary>Asks whether the room is to be left, and does it if that is meant.</summary>
    public static void AskToLeaveRoom(Action leave) =>
        Show(Type.Answer, Localization.Localize("LEAVEROOM"), Localization.Localize("AREYOUSURETOWANTLEAVEROOM"), yes =>
        {
            if (yes)
                leave();
        });

    /// <summary>Takes the box away without an answer.</summary>
    public static void ForceHide() => instance.OrNull()?.SetActive(false);

    public void AnswerYES() => Answer(true, SoundType.MESSAGE_BOX_OK_MESSAGE);
    public void AnswerNO() => Answer(false, SoundType.MESSAGE_BOX_CANCEL_MESSAGE);

    /// <summary>A press that comes too soon was meant for what lay there before.</summary>
    void Press(bool answer)
    {
        if (Clock.Real < hearsAt)
            return;
        if (answer)
            AnswerYES();
        else
            AnswerNO();
    }

    /// <summary>Hidden first, so that the callback may show the next message.</summary>
    void Answer(bool answer, SoundType sound)
    {
        SetActive(false);
        onAnswer?.Invoke(answer);
        if (playSound)
            SoundManager.PlaySound(sound);
    }

    /// <summary>The key answers as well: no, where there is a no. A box that waits has no button; after a long time another one offers to go on.</summary>
    void Wait()
    {
        const double isLong = 10;
        if (!spinner.IsActive && Input.Take(Key.Escape) && !isNamed && Clock.Real >= hearsAt)
            Answer(!NO.IsActive, SoundType.MESSAGE_BOX_CANCEL_MESSAGE);
        if (spinner.IsActive && Clock.Real - since >= isLong)
            Open(Type.Custom, titleLabel.Text, stringMessage.Text, onAnswer, new(Localization.Localize("CANCEL")), playSound, playPopUpSound: false);
    }

    static void SetText(Label? label, string text)
    {
        if (label != null)
            label.Text = text;
    }
}
