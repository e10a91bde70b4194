using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A lesson of the town. With each picture it looks at what is open and points to the one thing to press next, so it doesn't matter
/// on which way the player comes there, or what he closes. Where there is nothing to press for a while, the lesson is over.
/// </summary>
public abstract class TutorialTaskCity : TutorialTask
{
    const float patience = 4;
    const int aboveAll = 510;

    CharacterGuide? mayor;
    GuidePointer? pointer;
    Element? target;
    Pane? skip;
    double since;
    bool hasSpoken;

    protected static GuiOrganize Hub => GuiOrganize.instance!;
    protected static MainMenu MainMenu => Hub.MainMenu;

    /// <summary>Stands over the mayor's words.</summary>
    [TextKey] protected string? mayorTitle;

    /// <summary>The player has done it, or needn't.</summary>
    protected abstract bool IsDone { get; }

    /// <summary>What to press now; null while something is on its way.</summary>
    protected abstract Element? Next { get; }

    /// <summary>What the mayor speaks of, where that is a single thing: he waits until it can be seen, and it is lit.</summary>
    protected virtual Func<Element?>? About => null;

    public override void ActivateTask()
    {
        Log.Info($"[TUTORIAL] {GetType().Name}");
        since = Clock.Real;
        if (IsDone)
        {
            MissionComplete();
            return;
        }
        if (About is null)
            Speak();
        skip = Hub.Put(new Pane("skip lessons")
        {
            Dock = Dock.Fill, Order = aboveAll, PassesPointer = false, Children = [new Button { Name = "skip", Key = "skip_lesson", Style = Theme.Quiet, Clicked = Skip }],
        });
        PlaceSkip();
    }

    void Speak(Element? about = null)
    {
        hasSpoken = true;
        if (mayorSays is { } words)
            mayor = Hub.Put(new CharacterGuide(words, about, mayorTitle));
        mayor?.OnPanelClosed += () =>
        {
            if (about is not null && about == Next && about.Area.Holds(about.FromScreen(Input.Pointer)))
                about.Clicked?.Invoke(); // the press on what is lit was meant for that
        };
    }

    /// <summary>
    /// Beside the purse; below it on the square, and in a narrow window wherever the town is the background, for there the line is full, unless cards
    /// begin there. Over the town's houses there are signs, so there it lies at the foot.
    /// </summary>
    void PlaceSkip()
    {
        const float apart = 14;
        if (skip?.Children.First() is not { } button)
            return;
        button.SetActive(!skip.Canvas!.Children.Any(part => part is { Name: AccountUserUI.ExperienceGained, IsSeen: true })); // what he has earned comes up there
        var purse = Hub.CityPanel.IsActive ? null : CurrencyPanelUI.Beside(skip);
        button.Dock = purse is null ? Dock.BottomRight : Dock.TopRight;
        button.Position = new(-apart, apart);
        if (purse is null)
            return;
        var corner = skip.FromScreen(purse.ToScreen(purse.Area.Min)) - skip.Area.Max;
        button.Position = new(corner.X - apart, (Page is null || HubCanvas.IsNarrow && Page is { HasTown: true } and not ChooseGamePanel ? corner.Y - apart : 0) - apart);
    }

    /// <summary>Asked first, for it ends all lessons.</summary>
    static void Skip() => MessageBox.Show(MessageBox.Type.Answer, "", Localization.Localize("skip_town_message"), skips =>
    {
        if (skips)
            TutorialMainController.SkipAll();
    });

    public override void MissionComplete()
    {
        End();
        base.MissionComplete();
    }

    protected override void Destroyed()
    {
        End();
        base.Destroyed();
    }

    protected override void Frame()
    {
        base.Frame();
        skip?.SetActive(!GuiOrganize.HasLeft);
        if (GuiOrganize.HasLeft) // with a friend who waits for his "Ready", or in the cup: the lesson goes on when he is back
        {
            TakeAway();
            since = Clock.Real;
            return;
        }
        PlaceSkip();
        if (!hasSpoken && About?.Invoke() is { IsSeen: true } about)
        {
            TakeAway(); // one thing is lit at a time
            Speak(about);
        }
        if (mayor is { IsDestroyed: false })
        {
            since = Clock.Real;
            return;
        }
        if (IsDone)
        {
            MissionComplete();
            return;
        }
        var next = Next is { IsDestroyed: false, IsSeen: true } seen ? seen : null;
        if (next is not null && CoverOf(next) is { } cover)
        {
            (cover as Sheet)?.Close();
            (cover as Drawer)?.Close();
            next = null; // and whatever else it is, the player reads first
            since = Clock.Real;
        }
        if (next != target || next is { } && pointer is null)
            Point(next);
        if (next is null && Clock.Real - since > patience)
            MissionComplete();
    }

    /// <summary>The panel that lies over what is to be pressed.</summary>
    static Element? CoverOf(Element wanted)
    {
        return Pointers.Top(wanted.ToScreen(wanted.Area.Centre)) is { } top && PanelOf(top) is var panel && panel != PanelOf(wanted) ? panel : null;

        static Element PanelOf(Element part)
        {
            while (part.Parent is { } whole and not Canvas)
                part = whole;
            return part;
        }
    }

    void Point(Element? next)
    {
        TakeAway();
        (target, since) = (next, Clock.Real);
        if (next is null)
            return;
        pointer = Hub.Put(new GuidePointer(next));
    }

    void TakeAway()
    {
        foreach (var part in (Element?[])[pointer, mayor])
            if (part is { IsDestroyed: false })
                part.Destroy();
        pointer = null;
        mayor = null;
        target = null;
    }

    void End()
    {
        TakeAway();
        if (skip is { IsDestroyed: false })
            skip.Destroy();
    }

    /// <summary>A button of the main menu, or the way back to it.</summary>
    protected static Element? FromMenu(Func<Element?> button) => MainMenu.IsOn ? button() : WayBack;

    protected static Element? MenuButton(string name) => MainMenu.Below<ToyButton>().FirstOrDefault(button => button.Name == name);

    static HubPage? Page => Hub.MainMenu.Canvas!.Children.OfType<HubPage>().FirstOrDefault(page => page.IsActive);

    protected static Element? WayBack => Named(Page, "back");

    protected static Element? Named(Element? page, string name) => page?.Below<Button>().FirstOrDefault(button => button.Name == name);
}
