using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The mayor says one thing, in one breath, and waits. A press anywhere sends him away.</summary>
public sealed class CharacterGuide : Pane
{
    const float comes = 0.75f, settles = 0.2f, speaks = 0.25f, hidden = -260, stands = -14;

    static readonly Surface paper = new()
    {
        Fill = 0xFFFAEC, FillBelow = 0xF3E7CC, Corner = 26, Lip = 0xC9B894, LipHeight = 6, Shadow = 16, ShadowDrop = 6,
    };

    /// <param name="shades">What lies behind goes dark, so that the words are read first.</param>
    public CharacterGuide(string key, bool shades = true) : base("guide")
    {
        Dock = Dock.Fill;
        Order = 500;
        CatchesPointer = true;
        Back = shades ? new() { Fill = Theme.Ground.With(0.12f), FillBelow = Theme.Ground.With(0.62f), Corner = 0 } : null;
        Clicked = Close;
        Children =
        [
            new Element
            {
                Dock = Dock.BottomLeft, Position = new(262, 96), Back = paper, PassesPointer = true, Alpha = 0,
                Children =
                [
                    new Label
                    {
                        Key = key, Margin = (30, 22, 34, 26), MaxSize = new(470, 300),
                        Style = Theme.OnPaper with { Size = 25, Weight = Weight.Black }
                    },
                    new Element { Dock = Dock.At(0, 0.5f), Position = new(-9, 0), Size = new(26), Angle = 45, Back = new() { Fill = 0xF9F1DE, Corner = 4 } },
                    new Image(Icons.Right) { Dock = Dock.BottomRight, Position = new(-12, 10), Size = new(20), Tint = 0xC8A868 },
                ],
            }.As(out var balloon),
            new Image(Pictures.Find("toy_mayor"))
            {
                Dock = Dock.BottomLeft, Position = new(hidden, -34), Size = new(300), PassesPointer = true
            }.As(out var mayor),
        ];
        mayor.Animate(comes, share =>
        {
            mayor.Position = new(float.Lerp(hidden, stands, Motion.Eased(share, Ease.Out)), -34);
            mayor.Scale = new(float.Lerp(0.6f, 1.06f, share));
        }, Ease.Linear, () =>
        {
            mayor.ScaleTo(1, settles);
            balloon.AlphaTo(1, speaks);
            balloon.PopIn();
            IsThere = true;
        });
    }

    [Page] static CharacterGuide Example() => new("tutorial_spend_elixir_desc");

    /// <summary>He stands in his place, and has begun to speak.</summary>
    public bool IsThere { get; private set; }

    /// <summary>He has been sent away.</summary>
    public bool IsHeard { get; private set; }

    void Close()
    {
        IsHeard = true;
        Destroy();
    }
}
