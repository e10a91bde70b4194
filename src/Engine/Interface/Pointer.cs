using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// A mouse button or a finger. Touches have the ids 0 and up, and the left mouse button is touch 0, also while the mouse only hovers.
/// </summary>
public sealed class Pointer(int id)
{
    public const int RightButton = -2, MiddleButton = -3;

    public int Id => id;

    /// <summary>In pixels, from the window's lower left corner.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The movement that is being told.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressedAt { get; internal set; }
    public Vector2 Wheel { get; internal set; }
    public bool IsDown { get; internal set; }

    /// <summary>The topmost element under the pointer.</summary>
    public Element? Over { get; internal set; }

    /// <summary>What was hit when the pointer went down; null when it is up.</summary>
    public Element? Pressed { get; internal set; }

    /// <summary>The element that has the drag; null without one.</summary>
    public Element? Dragging { get; internal set; }

    /// <summary>The player has turned to another program: what he carried isn't let go there.</summary>
    public bool IsBrokenOff { get; internal set; }

    /// <summary>The elements that hear the rest of what began with the press, also when what was hit has gone since.</summary>
    internal Element? Held, ToDrag;
    internal Trace? ToClick;

    /// <summary>It has moved since its last click: the player wants it where it is.</summary>
    public bool HasMoved { get; internal set; } = true;

    /// <summary>It is where it has clicked a moment ago: whatever is under it now has come there by itself.</summary>
    internal bool RestsAfterClick => Clock.Real - Clicked < Pointers.Rest && Vector2.Distance(Position, ClickedAt) <= Pointers.Trembling;

    /// <summary>It presses on where it has pressed just now.</summary>
    internal bool IsInAHurry => (Clock.Real - PressedLast < Pointers.Glance || Clock.Frames - PressedIn < Pointers.Pictures)
        && Vector2.Distance(Position, PressedAt) <= Pointers.Trembling;

    /// <summary>And still means what it has begun with.</summary>
    internal bool GoesOn => IsInAHurry && Clock.Real - MeantLast < Pointers.Insists;
    internal double PressedLast = double.NegativeInfinity, MeantLast = double.NegativeInfinity;
    internal int PressedIn = -Pointers.Pictures;
    internal Trace? Begun;

    /// <summary>What a click at the place of the last one would reach, and since when. Both are followed for a moment after a click.</summary>
    internal Element? Next;
    internal Vector2 ClickedAt;
    internal double Clicked = double.NegativeInfinity, NextSince = double.NegativeInfinity;

    /// <summary>What the resting mouse would click, and since when something else lies there that has come by itself.</summary>
    internal Trace? Meant;
    internal double CameAt = double.NegativeInfinity, Turned = double.NegativeInfinity;

    /// <summary>Over the window without being pressed, as only the mouse can be.</summary>
    internal bool Hovers = id == 0;
    internal readonly List<Element> Within = [];
}
