using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lends an effect to another parent for a moment: dust stays where somebody has landed, though he runs on.</summary>
public sealed class ParentEffect : Component
{
    Transform? currentParent;

    // ---- set on the template; none is the scene itself
    public Transform? targetParent;
    public float delayToReturn = 0.6f;

    protected override void Created() => currentParent = Transform.Parent;

    protected override void Enabled()
    {
        base.Enabled();
        if (Transform.Parent == currentParent)
            Run(Lend());
    }

    IEnumerator<Wait> Lend()
    {
        Transform.SetParent(targetParent);
        yield return Wait.Seconds(delayToReturn);
        if (currentParent != null)
            Transform.SetParent(currentParent);
    }
}
