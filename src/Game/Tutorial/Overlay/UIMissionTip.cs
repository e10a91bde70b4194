using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The one thing to do now, at the top of the picture. Each has the next number, and keeps it until it is done.</summary>
public sealed class UIMissionTip : Row
{
    public enum Type { Info, Warning }

    static int index;

    const float ticks = 0.9f, warns = 4;

    float fromEdge = 18;
    string task = "", numbered = "";
    bool isByRightButton;
    Action? next;
    Movement? ticking, warning;
    readonly Label message, number;
    readonly Element sign, warningSign;
    readonly Image press, check;

    public UIMissionTip()
    {
        Name = "mission tip";
        Dock = Dock.TopCentre;
        Position = new(0, -fromEdge);
        Gap = 12;
        Padding = (7, 6, 24, 6);
        Back = Theme.Plate with { Edge = Theme.Gold, EdgeWidth = 2 };
        PassesPointer = true;
        IsActive = false;
        index = 0;
        Children =
        [
            new Element
            {
                Size = new(34), Back = Theme.TabMark with { Corner = 17 },
                Children =
                [
                    new Label { Style = Theme.Number with { Size = 20, Colour = Theme.Ink, Outline = 0 } }.As(out number),
                    new Image(Icons.Check) { Dock = Dock.Centre, Size = new(26), IsActive = false }.As(out check),
                ],
            }.As(out sign),
            new Element
            {
                Size = new(34), Back = Sign(0xFF8A70, 0xD84A3C), IsActive = false,
                Children = [new Label("!") { Style = Theme.Number with { Size = 22, Colour = Theme.Ink, Outline = 0 } }],
            }.As(out warningSign),
            new Label { Style = Theme.Heading with { Size = 23 }, Overflow = Overflow.Run }.As(out message),
            new Image(Icons.RightButton) { Size = new(34), IsActive = false }.As(out press),
        ];
        EachFrame(() => press.SetActive(isByRightButton && !GameVars.PlayerUseJoystick)); // a second finger may bring the stick
    }

    [Page]
    static Column Example() => new()
    {
        Dock = Dock.Centre, Gap = Theme.Gap, Align = Align.Centre,
        Children = [Showing("tip_box", Type.Info), Showing("StayBehindMinions", Type.Warning)],
    };

    static UIMissionTip Showing(string key, Type type)
    {
        var tip = new UIMissionTip();
        tip.ShowMission(key, type);
        return tip;
    }

    static Surface Sign(Colour above, Colour below) => Theme.TabMark with { Corner = 17, Fill = above, FillBelow = below };

    /// <summary>Lower where a match shows its score there.</summary>
    public float FromEdge
    {
        set => Position = new(0, -(fromEdge = value));
    }

    /// <summary>A warning is no task: after some seconds the task stands there again, under its own number.</summary>
    /// <param name="byRightButton">Shows the mouse as well: many try the left button first.</param>
    public void ShowMission([TextKey] string key, Type type, bool byRightButton = false)
    {
        if (ticking is not null)
        {
            next = () => ShowMission(key, type, byRightButton);
            return;
        }
        warning?.Stop();
        SetActive(true);
        isByRightButton = byRightButton;
        check.SetActive(false);
        number.SetActive(true);
        sign.Back = Sign(0xFFD36E, 0xEDA63A);
        var isTask = type == Type.Info;
        sign.SetActive(isTask);
        warningSign.SetActive(!isTask);
        message.Key = key;
        if (isTask)
        {
            index += key == numbered ? 0 : 1;
            (task, numbered, number.Text) = (key, key, index.ToString(CultureInfo.InvariantCulture));
        }
        else if (task != "")
            warning = this.Animate(warns, _ => { }, Ease.Linear, EndWarning);
        this.PopIn();
        SoundManager.PlaySound(SoundType.MESSAGE_BOX_POP_UP);
    }

    void EndWarning()
    {
        warning?.Stop();
        sign.SetActive(true);
        warningSign.SetActive(false);
        message.Key = task;
    }

    public void HideMission()
    {
        (next, task) = (null, "");
        warning?.Stop();
        if (ticking is null)
            SetActive(false);
    }

    /// <summary>The task is done, and gets its tick. The next one waits until that has been seen.</summary>
    public void Tick()
    {
        if (!IsActive || ticking is not null)
            return;
        if (warningSign.IsActive && task != "")
            EndWarning();
        number.SetActive(false);
        check.SetActive(true);
        isByRightButton = false;
        warningSign.SetActive(false);
        sign.Back = Sign(0x8BE07A, 0x3F9E4C);
        sign.PopIn();
        ticking = this.Animate(ticks, _ => { }, Ease.Linear, () =>
        {
            var then = next;
            (ticking, next, task, numbered) = (null, null, "", "");
            SetActive(false);
            then?.Invoke();
        });
    }

    /// <summary>Without another number: it is still the same task.</summary>
    public void Hop()
    {
        if (IsActive)
            this.Animate(0.45f, t => Position = new(0, -fromEdge - 12 * MathF.Abs(MathF.Sin(t * 2 * MathF.PI))), Ease.Linear);
    }
}
