/*
 * Asks the player one question over the whole screen and hands the answer to whoever put it up.
 * The constructor builds the mayor, his balloon and two buttons, and keeps nothing in fields. Both
 * buttons end in Leave, which takes the pane away and then runs the action that belongs to the
 * button.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The mayor at the gate of the first level: come along, or go your own way.</summary>
public sealed class TrainingInvitation : Pane
{
    static readonly Surface
        dusk = new() { Fill = Theme.Ground.With(0.2f), FillBelow = Theme.Ground.With(0.75f), Corner = 0 },
        paper = new() { Fill = 0xFFFAEC, FillBelow = 0xF3E7CC, Corner = 28, Lip = 0xC9B894, LipHeight = 6, Shadow = 16, ShadowDrop = 6 };

    /// <summary>
    /// Neither action may be null, for Leave calls it unchecked. The pane fills the screen and
    /// catches the pointer, so that the question has to be answered before anything beneath it is
    /// pressed.
    /// </summary>
    public TrainingInvitation(Action come, Action skip) : base("invitation")
    {
        (Dock, Order, Back, CatchesPointer) = (Dock.Fill, Theme.OverAll - 4, dusk, true);
        Children =
        [
            new Row
            {
                Gap = 10, Children =
                [
                    new Image(Pictures.Find("toy_mayor")) { Size = new(330) }.As(out var mayor),
                    new Column
                    {
                        Back = paper, Padding = (34, 26, 34, 30), Gap = 22, Children =
                        [
                            new Label { Key = "training_invitation", Width = 440, Style = Theme.OnPaper with { Size = 29, Weight = Weight.Black } },
                            new Row
                            {
                                Gap = 14, Children =
                                [
                                    new Button
                                    {
                                        Name = "begin training", Key = "training_begin", MinSize = new(250, 70),
                                        Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } }, Clicked = () => Leave(come),
                                    },
                                    new Button
                                    {
                                        Name = "skip training", Key = "skip_lesson", MinSize = new(130, 70), Style = Theme.Quiet,
                                        Clicked = () => Leave(skip)
                                    },
                                ],
                            },
                        ],
                    }.As(out var balloon),
                ],
            },
        ];
        // The mayor comes first and his words a moment after him, so that the balloon seems to be
        // spoken.
        mayor.PopIn();
        balloon.PopIn(0.25f);
    }

    /// <summary>
    /// Both actions are empty here, so either button just closes the pane.
    /// </summary>
    [Page("Invitation to training")] static TrainingInvitation Example() => new(() => { }, () => { });

    void Leave(Action to)
    {
        // The pane goes before the action runs, for the action may change the scene or put up
        // something else, and the question mustn't be left standing over it.
        Destroy();
        to();
    }
}
