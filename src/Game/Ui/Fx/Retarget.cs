using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Hangs a figure on the bones of another one, by their names, so that it moves as that one does: other clothes, or another body.</summary>
public sealed class Retarget : Component
{
    Figure figure = null!;

    /// <summary>For each joint its counterpart, or below 0.</summary>
    int[] bones = [];

    // ---- set with the figure: whose bones they are
    public required Figure target;

    protected override void Created() => figure = Get<Figure>()!;

    public void Handle()
    {
        bones = [.. figure.Shape.Joints.Select(joint => target.Shape.JointOf(joint.Name))];
        foreach (var (index, joint) in figure.Shape.Joints.Index())
        {
            Log.Info(joint.Name);
            if (bones[index] < 0)
                Log.Info($"Unable to map bone {index} to target skeleton.");
        }
        Transform.SetParent(target.Transform, keepWorld: false);
        Transform.Place(target.Transform.Position, target.Transform.Rotation);
    }

    protected override void Frame()
    {
        if (target == null)
            return;
        // Each part goes from its own joint to where the other one has that joint, and on with it.
        for (var index = 0; index < bones.Length; index++)
            if (bones[index] is >= 0 and var bone)
                figure.Pose[index] = Matrix4x4.CreateTranslation(target.Shape.Joints[bone].At - figure.Shape.Joints[index].At) * target.Pose[bone];
    }
}
