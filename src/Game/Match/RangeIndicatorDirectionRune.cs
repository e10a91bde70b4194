using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A sign on a mark that turns, which itself always stands upright.</summary>
public sealed class RangeIndicatorDirectionRune : Component
{
    protected override void Frame() => Transform.Rotation = Quaternion.Identity;
}
