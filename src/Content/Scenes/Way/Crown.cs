using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The best of the match wears it, on top of whatever he has on his head.</summary>
sealed class Crown : Component
{
    const float falls = 0.5f, from = 2.6f, size = 0.92f;

    Figure head = null!;
    Vector3 top;
    int joint;
    float age;

    public static void On(Toy? toy)
    {
        if (toy is not null)
            On(toy.Hero, toy.Figure, toy.Object);
    }

    /// <param name="on">What the crown belongs to; the figure itself when it isn't told.</param>
    public static void On(Figure head, string figure, SceneObject? on = null)
    {
        var top = new Vector3(0, Figures.Get(figure).Height - 0.16f, 0);
        (on ?? head.Object).Prop("paper_crown", scale: size).Add(new Crown { head = head, top = top, joint = head.Shape!.JointOf("Head") });
    }

    protected override void Started() => Step();

    protected override void Step()
    {
        age += Clock.Delta;
        var pose = head.Pose[joint];
        Transform.LocalPosition = Vector3.Transform(top, pose) + new Vector3(0, from * (1 - Motion.Eased(Math.Min(1, age / falls), Ease.Bounce)), 0);
        if (Matrix4x4.Decompose(pose, out _, out var turned, out _))
            Transform.LocalRotation = turned;
    }
}
