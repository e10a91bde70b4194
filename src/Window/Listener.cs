using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Tells the engine what the player does with keys and mouse.</summary>
static class Listener
{
    static readonly Key[] keys = Enum.GetValues<Key>();
    static readonly (Key, TextKey)[] editing =
    [
        (Key.Enter, TextKey.Enter), (Key.KeypadEnter, TextKey.Enter), (Key.Escape, TextKey.Escape), (Key.Left, TextKey.Left), (Key.Right, TextKey.Right),
        (Key.Home, TextKey.Home), (Key.End, TextKey.End), (Key.Backspace, TextKey.Backspace), (Key.Delete, TextKey.Delete),
    ];
    static readonly (Key, TextKey)[] withControl = [(Key.A, TextKey.SelectAll), (Key.C, TextKey.Copy), (Key.X, TextKey.Cut), (Key.V, TextKey.Paste)];
    static readonly (Raylib_cs.MouseButton, int)[] buttons =
    [
        (Raylib_cs.MouseButton.Left, (int)Engine.MouseButton.Left), (Raylib_cs.MouseButton.Right, (int)Engine.MouseButton.Right),
        (Raylib_cs.MouseButton.Middle, (int)Engine.MouseButton.Middle),
    ];

    static Vector2 pointer = new(-1);
    static PointerShape shape;
    static bool isInside;

    /// <summary>
    /// Asks for what has happened since the last time. A tap on a touchpad may be over within a hundredth of a second,
    /// and is lost if it begins and ends between two calls.
    /// </summary>
    public static void Poll()
    {
        Raylib.PollInputEvents();
        Listen();
    }

    /// <summary>Passes on what is known already. Each picture ends with a look at the events.</summary>
    public static void Listen()
    {
        if (Raylib.WindowShouldClose())
            Application.Quit();
        if (Application.IsFocused && !Raylib.IsWindowFocused())
            Input.ReleaseAll();
        Application.IsFocused = Raylib.IsWindowFocused();

        if (shape != Input.Shape)
            Raylib.SetMouseCursor((shape = Input.Shape) switch
            {
                PointerShape.Hand => MouseCursor.PointingHand,
                PointerShape.Cross => MouseCursor.Crosshair,
                _ => MouseCursor.Default,
            });
        var mouse = Raylib.GetMousePosition() * Raylib.GetWindowScaleDPI();
        var at = new Vector2(mouse.X, Canvas.Window.Y - mouse.Y);
        var hasMoved = at != pointer;
        if (isInside != Raylib.IsCursorOnScreen())
            Pointers.Of(0).Hovers = isInside = !isInside;
        pointer = at;
        foreach (var (button, id) in buttons)
        {
            if (hasMoved && (id == 0 || Raylib.IsMouseButtonDown(button)))
                Input.Move(id, at);
            if (Raylib.IsMouseButtonPressed(button))
                Input.Press(id, at);
            if (Raylib.IsMouseButtonReleased(button))
                Input.Release(id, at);
        }
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            Input.Turn(wheel);

        // The key that ends the typing isn't meant for what lies behind.
        var isTyped = Typing.Field is not null;
        Type();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            Input.Press((Key)key);
            if (isTyped)
                Input.Take((Key)key);
            if ((Key)key == Key.F11)
                Display.Resize(Display.Window.Width, Display.Window.Height, !Display.IsFullScreen);
        }
        foreach (var key in keys)
            if (Input.Holds(key) && Raylib.IsKeyUp((KeyboardKey)key))
                Input.Release(key);
    }

    static void Type()
    {
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            Typing.Enter(char.ConvertFromUtf32(letter));
        if (Typing.Field is null)
            return;
        var control = IsDown(Key.LeftControl) || IsDown(Key.RightControl);
        foreach (var (key, meaning) in editing)
            if (IsHit(key))
                Typing.Enter(meaning, IsDown(Key.LeftShift) || IsDown(Key.RightShift), control);
        if (control)
            foreach (var (key, meaning) in withControl)
                if (IsHit(key))
                    Typing.Enter(meaning);

        static bool IsDown(Key key) => Raylib.IsKeyDown((KeyboardKey)key);
        static bool IsHit(Key key) => Raylib.IsKeyPressed((KeyboardKey)key) || Raylib.IsKeyPressedRepeat((KeyboardKey)key);
    }
}
