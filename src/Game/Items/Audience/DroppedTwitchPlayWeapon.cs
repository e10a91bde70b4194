using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A piano or a bale of straw: drops from the sky, goes on its way, and stays where it has arrived. It hurts nobody.</summary>
public sealed class DroppedTwitchPlayWeapon : ParadeWeapon
{
    const float height = 20, hangs = 1, fallSpeed = 30, turns = 120;

    // ---- set on the template
    public SceneObject model = null!, effect = null!;
    public float speed = 3;
    public bool rolls;

    public override void SetOff(Vector3 goal) => Run(Drop(goal));

    IEnumerator<Wait> Drop(Vector3 goal)
    {
        var body = model.Transform;
        body.LocalPosition = new(0, height, 0);
        yield return Wait.Seconds(hangs);
        while (body.LocalPosition.Y > 0)
        {
            yield return Wait.EndOfStep;
            body.LocalPosition -= new Vector3(0, MathF.Min(body.LocalPosition.Y, fallSpeed * Clock.Delta), 0);
        }
        effect.SetActive(true);
        yield return Wait.Until(Run(Go(goal, speed)));
    }

    protected override void Step()
    {
        if (rolls)
            model.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(turns * Clock.Delta));
    }
}
