using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The place beside the player as long as nobody has been called. A press leads to those who are there.</summary>
sealed class DuoCallObject : Row
{
    internal DuoCallObject(Action OnDuoCalled)
    {
        Name = "call somebody";
        Back = Theme.Plate;
        Padding = 10;
        Gap = 12;
        Clicked = OnDuoCalled;
        Children =
        [
            new Element { Size = new(78), Back = Theme.Well, PassesPointer = true, Children = [new Image(Icons.Plus) { Dock = Dock.Centre, Size = new(38) }] },
            new Label { Key = "duo_call", Width = 190, Height = 50, OwnAlign = Align.Centre, Fits = true, PassesPointer = true, Style = Theme.Body with { Weight = Weight.Black, Size = 19 } },
        ];
        Add<ButtonPressAnimation>();
    }
}
