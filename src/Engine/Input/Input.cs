using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Keys, mouse buttons and fingers, fed by a window or a script. World steps and drawn frames fall as they like,
/// yet each of the two loops sees everything that happens, and sees it once.
/// </summary>
public static class Input
{
    static readonly HashSet<Key> down = [];
    static readonly HashSet<int> pressed = [];
    static readonly InputNews forSteps = new(), forFrames = new();
    static InputNews news = forFrames;

    // ---- asked by the game

    /// <summary>In pixels, from the window's lower left corner.</summary>
    public static Vector2 Pointer => Pointers.Of(0).Position;

    /// <summary>Turns of the wheel, positive away from the player.</summary>
    public static float Wheel => news.Wheel;

    // While somebody types into a field, no key means anything else. What was over before the loop came by was held once, too.
    public static bool IsDown(Key key) => down.Contains(key) && Typing.Field is null || WentDown(key);
    public static bool WentDown(Key key) => news.KeysDown.Contains(key) && Typing.Field is null;

    /// <summary>The same, for somebody who keeps the key from all others.</summary>
    public static bool Take(Key key) => WentDown(key) && forSteps.KeysDown.Remove(key) | forFrames.KeysDown.Remove(key);

    /// <summary>Also of a key that was meant for a text field: it lets go of things, and begins none.</summary>
    public static bool WentUp(Key key) => news.KeysUp.Contains(key);

    /// <summary>A key, a button or a finger, whatever it is for.</summary>
    public static bool IsAnythingDown => down.Count > 0 || pressed.Count > 0;

    public static bool IsDown(MouseButton button) => pressed.Contains((int)button) || WentDown(button);
    public static bool WentDown(MouseButton button) => news.PointersDown.Contains((int)button);
    public static bool WentUp(MouseButton button) => news.PointersUp.Contains((int)button);

    /// <summary>All fingers, and the ones that have just been lifted.</summary>
    public static IReadOnlyList<Finger> Fingers => news.Fingers();

    /// <summary>The game's wish; the window shows it.</summary>
    public static PointerShape Shape { get; set; }

    // ---- told by a window or a script

    public static void Press(Key key)
    {
        if (!down.Add(key))
            return;
        forSteps.KeysDown.Add(key);
        forFrames.KeysDown.Add(key);
    }

    public static void Release(Key key)
    {
        if (!down.Remove(key))
            return;
        forSteps.KeysUp.Add(key);
        forFrames.KeysUp.Add(key);
    }

    /// <param name="pointer">A finger from 0 up, or a mouse button.</param>
    public static void Press(int pointer, Vector2 at)
    {
        if (pressed.Add(pointer))
        {
            forSteps.Press(pointer, at);
            forFrames.Press(pointer, at);
        }
        Pointers.Press(pointer, at);
    }

    public static void Move(int pointer, Vector2 to)
    {
        forSteps.Move(pointer, to);
        forFrames.Move(pointer, to);
        Pointers.Move(pointer, to);
    }

    public static void Release(int pointer, Vector2 at)
    {
        if (pressed.Remove(pointer))
        {
            forSteps.Release(pointer, at);
            forFrames.Release(pointer, at);
        }
        Pointers.Release(pointer, at);
    }

    public static void Turn(Vector2 wheel)
    {
        forSteps.Wheel += wheel.Y;
        forFrames.Wheel += wheel.Y;
        Pointers.Turn(0, wheel);
    }

    /// <summary>Lets go of everything, as when the window loses the keyboard.</summary>
    public static void ReleaseAll()
    {
        foreach (var key in down.ToArray())
            Release(key);
        foreach (var pointer in pressed.ToArray())
        {
            // Turning to another program is no click, and lets nothing go.
            (Pointers.Of(pointer).ToClick, Pointers.Of(pointer).IsBrokenOff) = (null, true);
            Release(pointer, Pointers.Of(pointer).Position);
        }
    }

    // ---- the loops

    internal static void BeginStep() => news = forSteps;

    internal static void EndStep()
    {
        forSteps.Clear();
        news = forFrames;
    }

    internal static void EndFrame() => forFrames.Clear();

    internal static void Reset()
    {
        down.Clear();
        pressed.Clear();
        forSteps.Forget();
        forFrames.Forget();
        news = forFrames;
    }
}
