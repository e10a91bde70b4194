using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Rings and arrows that show how far a weapon reaches.</summary>
static class GroundMarks
{
    public static RangeMarks Make(SceneObject parent) => new(
        parent.Hidden("mark_circle"), parent.Hidden("mark_arrow"), parent.Hidden("mark_arrow"), parent.Hidden("mark_area"),
        parent.Hidden("mark_circle"), parent.Hidden("mark_area"), parent.Hidden("mark_area"));
}
