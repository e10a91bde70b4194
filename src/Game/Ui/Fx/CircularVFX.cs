using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Something that keeps spinning around a unit, such as a shield, whatever way the unit turns.</summary>
public sealed class CircularVFX : Component
{
    Transform? root;
    float heading;

    // ---- set on the template
    public float speed = 15;

    public void Init(Transform newRoot) => root = newRoot;

    protected override void Step()
    {
        heading += speed * Clock.Delta;
        if (root != null)
            Transform.LocalRotation = Turn.Heading(heading - root.Euler.Y);
    }
}
