using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A golden rim that beats around the button to press, and a glove that taps at it.</summary>
public sealed class KeyLight : Element
{
    const float rim = 5, corner = 18, room = 5;

    static readonly Colour gold = 0xFFD640;

    readonly Image hand;

    /// <summary>The button that is lit.</summary>
    public Element? Target { get; private set; }

    public KeyLight()
    {
        Dock = Dock.Fill;
        PassesPointer = true;
        IsActive = false;
        Children = [new Image(GuidePointer.Glove) { Anchor = Anchor.At(0, 0), Size = new(64), Pivot = new(0.16f, 0.86f) }.As(out hand)];
        EachFrame(Tap);
    }

    public void Show(Element? target)
    {
        Target = target;
        SetActive(target is not null);
    }

    public void Hide() => SetActive(false);

    Area Around
    {
        get
        {
            var (from, to) = (FromScreen(Target!.ToScreen(Target.Area.Min)), FromScreen(Target.ToScreen(Target.Area.Max)));
            return new(from.X - room, from.Y - room, to.X - from.X + 2 * room, to.Y - from.Y + 2 * room);
        }
    }

    protected override void Paint(Brush brush)
    {
        if (Target is not { IsDestroyed: false })
            return;
        var (around, beat) = (Around, 0.5f + 0.5f * MathF.Sin((float)Clock.Real * 5));
        Frame(rim, 1);
        Frame(rim + 3 + beat * 7, 0.6f * (1 - beat));

        void Frame(float away, float strength) => brush.Surface(
            new(around.X - away, around.Y - away, around.Width + 2 * away, around.Height + 2 * away),
            new() { Fill = Colour.Clear, Corner = corner + away, Edge = gold.With(strength), EdgeWidth = rim }, Colour.White);
    }

    /// <summary>The glove comes from the left at the right edge, and from above at the lower one.</summary>
    void Tap()
    {
        if (Target is not { IsDestroyed: false })
            return;
        var around = Around;
        var side = around.Max.X > Area.Max.X - 90 ? -1 : 1;
        var height = around.Centre.Y < Area.Y + 80 ? 1 : -1;
        var away = 14 + 8 * (0.5f + 0.5f * MathF.Sin((float)Clock.Real * 6));
        hand.Scale = new(-side * height, 1);
        hand.Angle = height > 0 ? 180 : 0;
        hand.Position = around.Centre - Area.Min + new System.Numerics.Vector2(side, height) * away;
    }
}
