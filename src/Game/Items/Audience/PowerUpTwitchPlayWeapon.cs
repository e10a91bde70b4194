using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lets a box fall out of the sky before it can be taken like any other.</summary>
public sealed class PowerUpTwitchPlayWeapon : Component
{
    const float height = 20, speed = 30;

    public SceneObject box = null!;

    protected override void Started()
    {
        base.Started();
        box.Transform.LocalPosition = new(0, height, 0);
        Run(MovePowerUpDown());
    }

    IEnumerator<Wait> MovePowerUpDown()
    {
        while (box.Transform.LocalPosition.Y > 0)
        {
            yield return Wait.EndOfStep;
            box.Transform.LocalPosition -= new Vector3(0, MathF.Min(box.Transform.LocalPosition.Y, speed * Clock.Delta), 0);
        }
    }
}
