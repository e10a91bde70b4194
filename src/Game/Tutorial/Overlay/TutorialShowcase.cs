using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A card that explains one thing with a picture. After two seconds a press closes it.</summary>
public sealed class TutorialShowcase : Pane
{
    const float shortest = 2;

    readonly Label title, description;
    readonly Element scenario, onTapIndicator;
    double opened;

    public event Action? OnFinished;

    public TutorialShowcase() : base("showcase")
    {
        Dock = Dock.Fill;
        CatchesPointer = true;
        IsActive = false;
        Clicked = ClickOnBackground;
        Add<TurnedByKeys>();
        Back = new() { Fill = Theme.Ground.With(0.7f), Corner = 0 };
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Back = Theme.Card, Padding = 28, Gap = Theme.Gap, Align = Align.Centre, PassesPointer = true,
                Children =
                [
                    new Label { Style = Theme.OnPaper with { Size = 30, Weight = Weight.Black } }.As(out title),
                    new Element { Size = new(300, 180) }.As(out scenario),
                    new Label { MaxSize = new(480, 200), Style = Theme.OnPaper }.As(out description),
                    new Image(Icons.Right) { Size = new(24), Tint = 0xC8A868 }.As(out onTapIndicator),
                ],
            },
        ];
    }

    public TutorialShowcase Build(string title, string description, Element picture)
    {
        (this.title.Text, this.description.Text) = (title, description);
        scenario.Children = [picture];
        onTapIndicator.Alpha = 0;
        return this;
    }

    public void Show()
    {
        SetActive(true);
        opened = Clock.Real;
        onTapIndicator.Animate(shortest, _ => { }, Ease.Linear, () => onTapIndicator.Alpha = 1);
    }

    public void ClickOnBackground()
    {
        if (Clock.Real - opened < shortest)
            return;
        SetActive(false);
        OnFinished?.Invoke();
    }

    [Page]
    static TutorialShowcase Example()
    {
        var card = new TutorialShowcase().Build(Localization.Localize("tip_tower"), Localization.Localize("StayBehindMinions"),
            new Image(Pictures.Find("toy_tower0")) { Dock = Dock.Fill });
        card.Show();
        return card;
    }
}
