using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The older play button: what is played, and why not yet.</summary>
public sealed class ButtonPlayUI : Button
{
    readonly Image picture;
    readonly Label modeText, labelText, waitPlayerToStart, finishFewGamesToUnlock;

    public ButtonPlayUI()
    {
        (Size, Style) = (new(320, 130), Theme.Key);
        Children =
        [
            new Image { Dock = Dock.Left, Position = new(8, 8), Size = new(110), PassesPointer = true }.As(out picture),
            new Column
            {
                Dock = Dock.Fill, Margin = (104, 8, 12, 8), Align = Align.Centre, Along = Align.Centre, PassesPointer = true,
                Children =
                [
                    Line(16, out modeText), Line(30, out labelText), Line(15, out waitPlayerToStart),
                    Line(15, out finishFewGamesToUnlock),
                ],
            },
        ];
    }

    static Label Line(float size, out Label label) => label = new Label
    {
        Style = Theme.Body with { Size = size, Weight = Weight.Black, Outline = 0.08f },
    };

    public void SetPicture(Sprite? sprite) => picture.Sprite = sprite;
    public void SetMode(string text) => modeText.Text = text;
    public void SetLabel(string text) => labelText.Text = text;
    public void SetWaitToStart(string text) => waitPlayerToStart.Text = text;
    public void SetFinishToUnlock(string text) => finishFewGamesToUnlock.Text = text;
}
