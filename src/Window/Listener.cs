using System.Numerics;
using Raylib_cs;
using Ruckus.Engine;

namespace Ruckus.Window;

/// <summary>Tells the engine what the player does with keys and mouse.</summary>
static class Listener
{
    static readonly (Key, TextKey)[] editing =
    [
        (Key.Tab, TextKey.Tab), (Key.Enter, TextKey.Enter), (Key.KeypadEnter, TextKey.Enter), (Key.Escape, TextKey.Escape), (Key.Left, TextKey.Left),
            (Key.Right, TextKey.Right),
        (Key.Home, TextKey.Home), (Key.End, TextKey.End), (Key.Backspace, TextKey.Backspace), (Key.Delete, TextKey.Delete),
    ];
    static readonly (Key, TextKey)[] withControl = [(Key.A, TextKey.SelectAll), (Key.C, TextKey.Copy), (Key.X, TextKey.Cut), (Key.V, TextKey.Paste)];

    /// <summary>For the window's library, the engine and the X server.</summary>
    static readonly (Raylib_cs.MouseButton, int, int)[] buttons =
    [
        (Raylib_cs.MouseButton.Left, (int)Engine.MouseButton.Left, 1), (Raylib_cs.MouseButton.Right, (int)Engine.MouseButton.Right, 3),
        (Raylib_cs.MouseButton.Middle, (int)Engine.MouseButton.Middle, 2),
    ];

    /// <summary>The keys that went down since the last look, also those that are up again.</summary>
    static readonly List<Key> struck = [];

    /// <summary>Those that the player holds, also keys that mean nothing here, such as the one with the semicolon. What a script presses isn't among them.</summary>
    static readonly HashSet<Key> held = [];

    static Vector2 pointer = new(-1);
    static PointerShape shape;
    static bool isInside, hasLetters;

    /// <summary>Asks for what has happened since the last time.</summary>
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
        if (Application.IsCalled)
        {
            Raylib.SetWindowFocused();
            Application.IsCalled = false;
        }
        if (Application.IsFocused && !Raylib.IsWindowFocused())
            Input.ReleaseAll();
        if (!Application.IsFocused && Raylib.IsWindowFocused() || !hasLetters)
        {
            Letters.Read();
            hasLetters = true;
        }
        Application.IsFocused = Raylib.IsWindowFocused();

        if (shape != Input.Shape)
            Raylib.SetMouseCursor((shape = Input.Shape) switch
            {
                PointerShape.Hand => MouseCursor.PointingHand,
                PointerShape.Cross => MouseCursor.Crosshair,
                PointerShape.No => MouseCursor.NotAllowed,
                _ => MouseCursor.Default,
            });
        // A Mac tells it in points, of which each has several pixels.
        var mouse = Raylib.GetMousePosition() * Canvas.Window / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        var at = new Vector2(mouse.X, Canvas.Window.Y - mouse.Y);
        var hasMoved = at != pointer;
        if (isInside != Raylib.IsCursorOnScreen())
            Pointers.Of(0).Hovers = isInside = !isInside;
        pointer = at;
        ShortClicks.Read();
        foreach (var (button, id, number) in buttons)
        {
            if (hasMoved && (id == 0 || Raylib.IsMouseButtonDown(button)))
                Input.Move(id, at);
            var isMissed = ShortClicks.Missed(number, Raylib.IsMouseButtonPressed(button)) && isInside && Application.IsFocused;
            if (Raylib.IsMouseButtonPressed(button) || isMissed)
                Input.Press(id, at);
            if (Raylib.IsMouseButtonReleased(button) || isMissed)
                Input.Release(id, at);
        }
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            Input.Turn(wheel);

        struck.Clear();
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
            struck.Add(Letters.At(key));
        // The key that ends the typing isn't meant for what lies behind.
        var isTyped = Typing.Field is not null;
        Type();
        foreach (var key in struck)
        {
            held.Add(key);
            Input.Press(key);
            if (isTyped)
                Input.Take(key);
            if (key == Key.F11)
                Display.Resize(Display.Window.Width, Display.Window.Height, !Display.IsFullScreen);
        }
        foreach (var key in held.Where(key => Raylib.IsKeyUp((KeyboardKey)Letters.PlaceOf(key))).ToArray())
        {
            held.Remove(key);
            Input.Release(key);
        }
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
        if (control || OperatingSystem.IsMacOS() && (Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper)))
            foreach (var (key, meaning) in withControl)
                if (IsHit(key))
                    Typing.Enter(meaning);

        static bool IsDown(Key key) => struck.Contains(key) || Raylib.IsKeyDown((KeyboardKey)Letters.PlaceOf(key));
        static bool IsHit(Key key) => struck.Contains(key) || Raylib.IsKeyPressedRepeat((KeyboardKey)Letters.PlaceOf(key));
    }
}
