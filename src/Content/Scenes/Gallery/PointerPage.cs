/*
 * Changes the pointer's shape over four places and reports in a label when the user goes idle or
 * comes back.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Shapes of the pointer, and who notices that nobody moves it.</summary>
[Page("Pointer and rest")]
sealed class PointerPage : Column
{
    public PointerPage()
    {
        (Dock, Margin, Padding, Gap, Back, Align) = (Dock.Fill, 20, 28, 40, Theme.Panel, Align.Centre);
        Children =
        [
            new Grid
            {
                Columns = 2, Cell = new(380, 150), Gap = 20, LineGap = 20,
                Children = [Place("Nothing to do", CursorSet.Default), Place("Attack", CursorSet.Attack),
                    Place("No attack", CursorSet.NoAttack), Place("A place for an ability", CursorSet.GroundAttack)],
            },
            new Label("Somebody is here") { Name = "rest", Style = Theme.Heading }.As(out var told),
        ];
        var rest = Add<UserIdleDetect>();
        // The ten seconds are plain text, not read from the detector, so they must be kept in step
        // with it by hand.
        rest.EnterIdleState += () => told.Text = "Nobody has pressed anything for ten seconds";
        rest.EnterActiveState += () => told.Text = "Somebody is back";
    }

    /// <summary>
    /// The label lets the pointer through, so that crossing the name does not count as leaving the
    /// place and bring back the default shape.
    /// </summary>
    static Element Place(string name, Action shape) => new(name)
    {
        Back = Theme.Well, Children = [new Label(name) { Dock = Dock.Centre, PassesPointer = true }],
        Entered = _ => shape(), Left = _ => CursorSet.Default(),
    };
}
