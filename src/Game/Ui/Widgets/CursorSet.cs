using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The pointer's shape says what a click would do.</summary>
public static class CursorSet
{
    public static void Default() => Input.Shape = PointerShape.Arrow;

    /// <summary>Somebody to attack.</summary>
    public static void Attack() => Input.Shape = PointerShape.Hand;

    /// <summary>An enemy whom nothing can harm now.</summary>
    public static void NoAttack() => Input.Shape = PointerShape.No;

    /// <summary>A place, or somebody, for the ability in hand.</summary>
    public static void GroundAttack() => Input.Shape = PointerShape.Cross;
}
