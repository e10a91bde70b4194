using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The mayor says something, in one breath or in several, and waits. A press anywhere calls the next sentence, or sends him away; before his words
/// stand there it only hurries him.
/// </summary>
public sealed class CharacterGuide : Pane
{
    const float speaks = 1, comes = 0.75f, settles = 0.2f, hidden = -260, stands = -14;

    /// <summary>Letters in one breath. A single longer word has one to itself.</summary>
    const int maxCharacterPerMessage = 110;

    static readonly Surface
        paper = new() { Fill = 0xFFFAEC, FillBelow = 0xF3E7CC, Corner = 26, Lip = 0xC9B894, LipHeight = 6, Shadow = 16, ShadowDrop = 6 },
        shade = new() { Fill = Theme.Ground.With(0.12f), FillBelow = Theme.Ground.With(0.62f), Corner = 0 };

    readonly Element messageGroup, tail;
    readonly Image character;
    readonly Label title, messageText, counterText;
    readonly List<Movement> tweens = [];
    List<string> segmentsOfMessage = [];
    int indexOfSegment;
    bool segmentedMessage;
    bool canBeRead;
    readonly Element? about;
    readonly bool isRight;

    public CharacterGuide() : base("guide")
    {
        Dock = Dock.Fill;
        Order = 500;
        CatchesPointer = true;
        (Clicked, IsWeighty) = (Press, true);
        Add<TurnedByKeys>();
        IsActive = false;
        Children =
        [
            new Element
            {
                Dock = Dock.BottomLeft, Position = new(262, 130), Back = paper, PassesPointer = true, Alpha = 0,
                Children =
                [
                    new Column
                    {
                        Margin = (30, 22, 34, 26), Gap = 6, PassesPointer = true, Children =
                        [
                            new Label { IsActive = false, Style = Theme.OnPaper with { Size = 30, Weight = Weight.Black, Colour = 0xA05A1C } }.As(out title),
                            new Label { MaxSize = new(470, 300), Style = Theme.OnPaper with { Size = 25, Weight = Weight.Black } }.As(out messageText),
                        ],
                    },
                    new Element { Dock = Dock.At(0, 0.4f), Position = new(-9, 0), Size = new(26), Angle = 45, Back = new() { Fill = 0xF9F1DE, Corner = 4 } }.As(out tail),
                    new Label
                    {
                        Dock = Dock.BottomRight, Position = new(-38, 7), Style = Theme.OnPaper with { Size = 16, Colour = 0xA88850 }
                    }.As(out counterText),
                    new Image(Icons.Right) { Dock = Dock.BottomRight, Position = new(-12, 10), Size = new(20), Tint = 0xC8A868 },
                ],
            }.As(out messageGroup),
            new Image(Pictures.Find("toy_mayor")) { Dock = Dock.BottomLeft, Size = new(300), PassesPointer = true }.As(out character),
        ];
        ResetValues();
    }

    /// <summary>A speaker who comes at once.</summary>
    /// <param name="shades">What lies behind goes dark, so that the words are read first.</param>
    public CharacterGuide(string key, bool shades = true) : this()
    {
        SetupGuide(Localization.Localize(key), shades, segmentedMessage: false);
        ShowGuide(speaks, comes, settles);
    }

    /// <summary>He speaks of one thing: that is lit, and he stands on the other side of the page.</summary>
    /// <param name="title">Stands over his words.</param>
    public CharacterGuide(string key, Element? about, string? title = null) : this(key, shades: about is null)
    {
        if (title is not null)
            this.title.Key = title;
        this.title.SetActive(title is not null);
        this.about = about;
        if (about is null || about.ToScreen(about.Area.Centre).X > Canvas.Window.X / 2)
            return;
        isRight = true;
        (messageGroup.Dock, messageGroup.Position) = (Dock.BottomRight, new(-262, 130));
        (tail.Dock, tail.Position) = (Dock.At(1, 0.4f), new(9, 0));
        character.Dock = Dock.BottomRight;
    }

    [Page] static CharacterGuide Example() => new("tutorial_spend_elixir_desc");

    [Page("Character guide, with a title")]
    static CharacterGuide Titled() => new("tutorialSlotMessage", about: null, "tutorialSlotTitle");

    [Page("Character guide, in several breaths")]
    static CharacterGuide Talkative()
    {
        var guide = new CharacterGuide();
        guide.SetupGuide(string.Join(' ', Enumerable.Repeat("Text that can be very long and sometimes is short.", 3)), enableBackground: true, segmentedMessage: true);
        guide.ShowGuide(speaks, comes, 0.25f);
        return guide;
    }

    /// <summary>His words stand higher by so much, where something below them is to be read as well.</summary>
    internal float Lift { init => messageGroup.Position += new Vector2(0, value); }

    int Side => isRight ? -1 : 1;

    protected override void Paint(Brush brush)
    {
        base.Paint(brush);
        if (about is { IsSeen: true })
            GuidePointer.Light(brush, this, about);
    }

    /// <summary>The speaker has been sent away.</summary>
    public bool IsHeard { get; private set; }

    /// <summary>The last sentence has been heard.</summary>
    public event Action? OnPanelClosed;

    /// <summary>All that he says can be read.</summary>
    public event Action? OnCharacterGuideFinishedAnim;

    /// <summary>Prepares what he will say. He comes with <see cref="ShowGuide"/>.</summary>
    public void SetupGuide(string message, bool enableBackground, bool segmentedMessage)
    {
        this.segmentedMessage = segmentedMessage;
        (segmentsOfMessage, indexOfSegment) = (segmentMessage(message, segmentedMessage, maxCharacterPerMessage), 0);
        setMessage();
        Back = enableBackground ? shade : null;
        ResetValues();
    }

    /// <param name="messageAnimTime">Seconds in which his words appear, then those in which he comes, and in which he settles.</param>
    public void ShowGuide(float messageAnimTime, float chracterAnimTime, float scaleBackAnimTime)
    {
        ResetValues();
        SetActive(true);
        tweens.Add(character.Animate(chracterAnimTime, share =>
        {
            character.Position = new(Side * float.Lerp(hidden, stands, Motion.Eased(share, Ease.Out)), -34);
            character.Scale = new(float.Lerp(0.6f, 1.06f, share));
        }, Ease.Linear, () =>
        {
            tweens.Add(character.ScaleTo(1, scaleBackAnimTime));
            tweens.Add(messageGroup.AlphaTo(1, messageAnimTime, BeRead));
        }));
    }

    void BeRead()
    {
        canBeRead = true;
        MeansSomethingNew();
        OnCharacterGuideFinishedAnim?.Invoke();
    }

    void Press()
    {
        if (canBeRead)
            CloseGuide();
        else
            Hurry();
    }

    void Hurry()
    {
        tweens.ForEach(tween => tween.Stop());
        character.Position = new(Side * stands, -34);
        character.Scale = new(1);
        messageGroup.Alpha = 1;
        BeRead();
    }

    /// <summary>The next sentence, if there is one.</summary>
    public void CloseGuide()
    {
        if (setMessage())
        {
            MeansSomethingNew();
            return;
        }
        ResetValues();
        SetActive(false);
        IsHeard = true;
        OnPanelClosed?.Invoke();
        Destroy();
    }

    public void ResetValues()
    {
        tweens.ForEach(tween => tween.Stop());
        tweens.Clear();
        canBeRead = false;
        character.Position = new(Side * hidden, -34);
        character.Scale = new(0.6f);
        messageGroup.Alpha = 0;
        counterText.SetActive(segmentedMessage);
    }

    bool setMessage()
    {
        if (indexOfSegment >= segmentsOfMessage.Count)
            return false;
        messageText.Text = segmentsOfMessage[indexOfSegment++].Trim();
        counterText.Text = segmentsOfMessage.Count < 2 ? "" : $"{indexOfSegment}/{segmentsOfMessage.Count}";
        return true;
    }

    /// <summary>Cuts between words. Each part begins with a space, and each but the last ends with one.</summary>
    public static List<string> segmentMessage(string message, bool segmented, int maxChars)
    {
        if (!segmented)
            return [message];
        var (segments, current) = (new List<string>(), "");
        foreach (var word in message.Split(' '))
        {
            if (current != "" && (current + word).Length > maxChars)
            {
                segments.Add($"{current} ");
                current = "";
            }
            current += $" {word}";
        }
        segments.Add(current);
        return segments;
    }
}
