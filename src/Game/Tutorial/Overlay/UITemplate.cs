using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A page with texts that are read one after the other. A press first finishes the present one, then brings the next.</summary>
public abstract class UITemplate : Pane
{
    List<string> keys = [];
    Action? UIClosed;
    int at;

    protected UITemplate(string name) : base(name)
    {
        Dock = Dock.Fill;
        CatchesPointer = true;
        Clicked = OnClickOnTemplate;
        Add<TurnedByKeys>();
    }

    /// <summary>The match interface comes back when the last text has been read.</summary>
    public bool needUI = true;

    /// <summary>A text is still on its way.</summary>
    protected bool showingUI { get; set; }

    public virtual void SetTutorialTask(List<string> languageKeys, Action closed)
    {
        keys = languageKeys;
        UIClosed = closed;
        at = 0;
        showingUI = true;
        SetActive(true);
        if (keys.Count > 0)
            at += ShowTaskMessage(keys, at);
    }

    /// <summary>The number of texts that it has used.</summary>
    protected abstract int ShowTaskMessage(List<string> keys, int at);

    /// <summary>The text stands there at once.</summary>
    protected abstract void FastEnd();

    public void OnClickOnTemplate()
    {
        if (showingUI && keys.Count > 0)
        {
            FastEnd();
            showingUI = false;
        }
        else if (at < keys.Count)
            at += ShowTaskMessage(keys, at);
        else
            CloseTutorialUI();
    }

    void CloseTutorialUI()
    {
        UITutorialControl.instance!.CloseTutorialUI(needUI);
        var then = UIClosed;
        UIClosed = null;
        then?.Invoke();
    }
}

/// <summary>The mayor, or whoever is there for him, comes in from the side and has something to say.</summary>
public sealed class UITemplateFullScreen : UITemplate
{
    const float speed = 1000, hidden = -320, stands = 10, opens = 1;

    static readonly Surface paper = new() { Fill = 0xFFFAEC, FillBelow = 0xF3E7CC, Corner = 26, Lip = 0xC9B894, LipHeight = 6, Shadow = 16, ShadowDrop = 6 };

    readonly Image mayor;
    readonly Element box, tapToContinue;
    readonly Label message;
    Movement? coming, reading;

    public UITemplateFullScreen() : base("mayors page")
    {
        Children =
        [
            new Element
            {
                Dock = Dock.BottomLeft, Position = new(300, 90), Back = paper, PassesPointer = true, Padding = (32, 24, 38, 30),
                Children =
                [
                    new Label { MaxSize = new(520, 300), Style = Theme.OnPaper with { Size = 25, Weight = Weight.Black } }.As(out message),
                    new Image(Icons.Right)
                    {
                        IsFree = true, Dock = Dock.BottomRight, Position = new(26, -20), Size = new(20), Tint = 0xC8A868
                    }.As(out tapToContinue),
                ],
            }.As(out box),
            new Image(Pictures.Find("toy_mayor")) { Dock = Dock.BottomLeft, Position = new(hidden, -30), Size = new(300), PassesPointer = true }.As(out mayor),
        ];
    }

    public override void SetTutorialTask(List<string> languageKeys, Action closed)
    {
        mayor.Position = mayor.Position with { X = hidden };
        base.SetTutorialTask(languageKeys, closed);
    }

    public string Speaker { set => mayor.Sprite = Pictures.Find(value); }

    protected override int ShowTaskMessage(List<string> keys, int at)
    {
        message.Key = keys[at];
        tapToContinue.SetActive(false);
        coming?.Stop();
        reading?.Stop();
        var from = mayor.Position.X;
        if (from >= stands)
            Open();
        else
        {
            box.Alpha = 0;
            coming = mayor.Animate((stands - from) / speed, t => mayor.Position = mayor.Position with { X = float.Lerp(from, stands, t) }, Ease.Out, Open);
        }
        return 1;
    }

    void Open()
    {
        box.Alpha = 1;
        box.PopIn();
        reading = box.Animate(opens, _ => { }, Ease.Linear, Ready);
    }

    void Ready()
    {
        showingUI = false;
        tapToContinue.SetActive(true);
    }

    protected override void FastEnd()
    {
        coming?.Stop();
        reading?.Stop();
        mayor.Position = mayor.Position with { X = stands };
        (box.Alpha, box.Scale) = (1, new(1));
        tapToContinue.SetActive(true);
    }

    [Page]
    static UITemplateFullScreen Example()
    {
        var page = new UITemplateFullScreen();
        page.SetTutorialTask(["lesson_well_done"], () => { });
        page.FastEnd();
        return page;
    }
}

/// <summary>In the town, texts come in pairs: a title and what it means.</summary>
public sealed class TutorialPreGameClassic : UITemplate
{
    const float waits = 1, fades = 0.5f;

    readonly Label title, message;
    readonly Element texts;
    Movement? fading;

    public TutorialPreGameClassic() : base("towns lesson")
    {
        Back = new() { Fill = Theme.Ground.With(0.3f), FillBelow = Theme.Ground.With(0.75f), Corner = 0 };
        Children =
        [
            new Image(Pictures.Find("toy_mayor")) { Dock = Dock.BottomLeft, Position = new(0, -34), Size = new(300), PassesPointer = true },
            new Column
            {
                Dock = Dock.BottomLeft, Position = new(300, 110), Gap = 8, PassesPointer = true,
                Children =
                [
                    new Label { Style = Theme.Title with { Size = 34, Colour = 0xFFD36E } }.As(out title),
                    new Label { MaxSize = new(620, 300), Style = Theme.Heading }.As(out message),
                ],
            }.As(out texts),
        ];
    }

    protected override int ShowTaskMessage(List<string> keys, int at)
    {
        title.Key = keys[at];
        if (at + 1 < keys.Count)
            message.Key = keys[at + 1];
        fading?.Stop();
        texts.Alpha = 0;
        fading = texts.Animate(waits + fades, t => texts.Alpha = Math.Clamp((t * (waits + fades) - waits) / fades, 0, 1), Ease.Linear, () => showingUI = false);
        return Math.Min(2, keys.Count - at);
    }

    protected override void FastEnd()
    {
        fading?.Stop();
        texts.Alpha = 1;
    }

    [Page]
    static TutorialPreGameClassic Example()
    {
        var page = new TutorialPreGameClassic();
        page.SetTutorialTask(["tutorialSlotTitle", "tutorialSlotMessage"], () => { });
        page.FastEnd();
        return page;
    }
}
