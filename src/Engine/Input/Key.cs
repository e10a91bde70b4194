using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Keys of the keyboard, with the numbers that windows know them by.</summary>
public enum Key
{
    Space = 32, Comma = 44, Minus, Period, Slash,
    D0 = 48, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    Equal = 61,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    LeftBracket = 91, RightBracket = 93,
    Escape = 256, Enter, Tab, Backspace, Insert, Delete, Right, Left, Down, Up, PageUp, PageDown, Home, End,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Keypad0 = 320, Keypad1, Keypad2, Keypad3, Keypad4, Keypad5, Keypad6, Keypad7, Keypad8, Keypad9,
    KeypadMinus = 333, KeypadPlus, KeypadEnter,
    LeftShift = 340, LeftControl, LeftAlt, RightShift = 344, RightControl, RightAlt,
}

/// <summary>The buttons, with the ids of their pointers.</summary>
public enum MouseButton { Left = 0, Right = Pointer.RightButton, Middle = Pointer.MiddleButton }

public enum FingerPhase { Began, Moved, Resting, Ended }

/// <summary>A finger on the glass, or the left mouse button, which is finger 0.</summary>
public readonly record struct Finger(int Id, Vector2 Position, FingerPhase Phase);
