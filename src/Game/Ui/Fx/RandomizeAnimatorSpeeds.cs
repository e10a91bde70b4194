using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Several of a kind never move as one: each has a pace of its own.</summary>
public sealed class RandomizeAnimatorSpeeds : Component
{
    const float offsetValue = 0.25f;

    protected override void Started() => Get<Animator>()!.Speed = Whim.Range(1 - offsetValue, 1 + offsetValue);
}
