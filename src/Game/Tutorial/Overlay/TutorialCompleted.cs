using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The level is done. One way leads on, once.</summary>
public sealed class TutorialCompleted : Pane
{
    const float fades = 0.6f;

    Action? GotoHome;

    public TutorialCompleted() : base("lesson completed")
    {
        Dock = Dock.Fill;
        Children =
        [
            new Label { Key = "lesson_victory", Dock = Dock.TopCentre, Position = new(0, -50), Style = Theme.Title with { Size = 60, Colour = 0xFFD36E } },
            new Button
            {
                Name = "continue", Key = "continue", Dock = Dock.BottomCentre, Position = new(0, 36), MinSize = new(280, 70),
                Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = OnClickOnTemplate
            }.As(out var on),
            new Sparks
            {
                Dock = Dock.Fill, Rate = 14, Speed = 320, Lift = -200, Life = 2.4f, SparkSize = 20, PassesPointer = true,
                Colours = [Theme.Gold, Theme.TeamBlue, Theme.TeamRed, Theme.Green, Theme.Violet]
            },
        ];
        on.Add<PressedByEscape>();
    }

    [Page] static TutorialCompleted Example() => new();

    public void Show(Action goHome)
    {
        GotoHome = goHome;
        SetActive(true);
        this.Animate(fades, t => Alpha = t);
    }

    void OnClickOnTemplate()
    {
        var go = GotoHome;
        GotoHome = null;
        go?.Invoke();
    }
}
