/*
 * Lays a row of buttons over one shared stage, and each button plays a single picture effect
 * there.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a picture on the screen can do before it goes. Those of a match are made of these.</summary>
[Page("Image effects")]
sealed class ImageEffectsPage : Column
{
    /// <summary>
    /// Set by As(out stage) after the buttons are made, which works because their handlers read it
    /// only when clicked.
    /// </summary>
    readonly Element stage;

    public ImageEffectsPage()
    {
        (Dock, Margin, Padding, Gap, Back, Align) = (Dock.Fill, 20, 28, 26, Theme.Panel, Align.Centre);
        Children =
        [
            new Row
            {
                Gap = 14, Children =
                [
                    Try("Fade in", () => new FadeInImageEffect { _speed = 0.02f, _duration = 3 }),
                    Try("Fade out", () => new FadeOutImageEffect { _speed = 0.02f, _delay = 1, _duration = 2 }),
                    Try("Fill in", () => new FillInImageEffect { _speed = 0.01f, _duration = 3 }, filled: 0),
                    Try("Fill out", () => new FillOutImageEffect { _speed = 0.01f, _duration = 3 }),
                    Try("Drift", () => new ScrollImageEffect { _speed = 60, _direction = new(1, 0), _acceleration = 2, _duration = 3 }),
                ],
            },
            new Element { Size = new(900, 380), Clips = true, Back = Theme.Well }.As(out stage),
        ];
    }

    /// <summary>
    /// The effect comes as a factory, so that a second press gets a new instance and not one
    /// already run. "Fill in" passes 0 for filled because it needs an empty picture to start from.
    /// </summary>
    Button Try(string name, Func<ImageEffect> effect, float filled = 1) => new(name)
    {
        Name = name, Clicked = () =>
        {
            // Without this, quick presses would pile up pictures on the stage.
            stage.Clear();
            stage.Put(new Image(Pictures.Find("toy_toaster")) { Dock = Dock.Centre, Size = new(240), Fill = filled }).Add(effect()).Execute();
        },
    };
}
