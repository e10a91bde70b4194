using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A field with a picture that goes where a drag goes, also past the edge.</summary>
public sealed class MovementJoystickOutOfBox : Element
{
    public MovementJoystickOutOfBox(Sprite? picture)
    {
        Children = [new Image(picture) { Size = new(56), PassesPointer = true }.As(out var image)];
        Dragged = pointer => image.Position = FromScreen(pointer.Position) - Area.Centre;
    }
}
