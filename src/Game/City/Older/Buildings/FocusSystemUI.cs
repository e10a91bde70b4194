using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Pulls one building of the older town forward: the others fade behind it, its name and level rise, and buttons swing out around it.
/// A press beside them puts it back.
/// </summary>
public sealed class FocusSystemUI : Pane
{
    const float fades = 0.5f, low = -180, rises = 70, around = 170, angleBetweenButtons = 45, apart = 0.2f;

    static readonly Surface night = new() { Fill = Colour.Black.With(0.6f), Corner = 0 };

    readonly Element backgroundElement, place;

    public FocusSystemUI() : base("building focus")
    {
        (Dock, Order, IsActive, CatchesPointer) = (Dock.Fill, Theme.OverAll - 6, false, true);
        Children = [new Element { Dock = Dock.Fill, Back = night, PassesPointer = true }.As(out backgroundElement), new Element { Dock = Dock.Centre }.As(out place)];
        Clicked = ClickOutside;
    }

    /// <summary>Another building has to wait until this one is back.</summary>
    public bool IsBusy => IsActive;

    /// <param name="at">Where the building stands, in pixels.</param>
    /// <param name="options">What can be done with it: an icon, the key of its hint, and what a press does.</param>
    public void Focus(CityConstructor.BuildingType type, int level, Vector2 at, params (string Name, Icon Icon, Action Does)[] options)
    {
        if (IsBusy)
            return;
        SetActive(true);
        backgroundElement.Alpha = 0;
        backgroundElement.AlphaTo(1, fades);
        var (wanted, room) = (FromScreen(at) - Area.Centre, Vector2.Max(default, Area.Size / 2 - new Vector2(around)));
        place.Position = Vector2.Clamp(wanted, -room, room);
        var picture = new Image { Dock = Dock.Centre, Size = new(130, 110), PassesPointer = true };
        Building.Draw(picture, type, level);
        var texts = new Column
        {
            Dock = Dock.Centre, Gap = 2, Align = Align.Centre, PassesPointer = true, Children =
            [
                new Label { Key = type.ToString(), Style = Theme.Heading with { Outline = 0.1f } },
                new Label { Key = "older_level", Values = [level], Style = Theme.Body with { Outline = 0.1f } },
            ],
        };
        var buttons = TestBuildingButton.Angles(options.Length, angleBetweenButtons).Zip(options, (angle, option) => new BuildingButton(angle, option.Name, option.Icon, () =>
        {
            ClickOutside();
            option.Does();
        })).ToArray();
        place.Children = [new Element { Dock = Dock.Centre, Size = new(176), Back = Theme.Plate with { Corner = 88 } }, picture, texts, .. buttons];
        texts.Animate(fades, share => texts.Position = new(0, low + rises * share), Ease.Out);
        foreach (var (number, button) in buttons.Index())
            button.ShowButtonAnimation(Math.Max(number - 1, 0) * apart, buttons[0].Goal);
    }

    void ClickOutside()
    {
        SetActive(false);
        place.Children = [];
    }
}

/// <summary>Hangs on an arm around its building, and stays upright while that turns.</summary>
sealed class BuildingButton : Element
{
    const float speed = 200, arm = 120;

    readonly Button buttonBody;

    /// <param name="goal">In degrees, clockwise from the top.</param>
    internal BuildingButton(float goal, string name, Icon icon, Action clicked)
    {
        (Dock, Goal) = (Dock.Centre, goal);
        Children = [new Button { Name = name, Icon = icon, Size = new(62), Style = Theme.Cool.ForIcon, Clicked = clicked }.As(out buttonBody)];
        Turn(goal);
    }

    internal float Goal { get; }

    void Turn(float degrees)
    {
        var (across, up) = MathF.SinCos(float.DegreesToRadians(degrees));
        buttonBody.Position = new Vector2(across, up) * arm;
    }

    /// <summary>From the first button's place to its own.</summary>
    internal void ShowButtonAnimation(float delay, float from)
    {
        Turn(from);
        var takes = Math.Max(0.01f, Math.Abs(Goal - from) / speed);
        Transform.After(delay, () => this.Animate(takes, share => Turn(from + (Goal - from) * share), Ease.Linear));
    }
}
