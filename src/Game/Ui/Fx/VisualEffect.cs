using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A named effect that plays out and says so. Its time begins anew whenever it comes into play.</summary>
public class VisualEffect : Component
{
    public string key = "";

    /// <summary>Called once when it is over.</summary>
    public Action<VisualEffect>? OnFinished;

    // ---- set on the template
    public float lifetime = 3;

    /// <summary>Only leaves its parent for that time: it neither ends nor tells.</summary>
    public bool reparent;

    /// <summary>What becomes of it at the end; to be switched off goes first.</summary>
    public bool autoDestruct = true, deactivateOnly;

    /// <summary>The effect begins where this stands.</summary>
    public Transform? repositionTransform;

    protected override void Enabled()
    {
        base.Enabled();
        Run(reparent ? StandAlone() : Live());
    }

    /// <summary>What it belongs to may end sooner, and come back without it.</summary>
    protected override void Disabled()
    {
        if (deactivateOnly)
            Object.SetActive(false);
        base.Disabled();
    }

    IEnumerator<Wait> StandAlone()
    {
        var (parent, place, turn, scale) = (Transform.Parent, Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        Transform.SetParent(null);
        yield return Wait.Seconds(lifetime);
        if (parent == null)
            yield break;
        Transform.SetParent(parent);
        Transform.LocalPosition = place;
        Transform.LocalRotation = turn;
        Transform.LocalScale = scale;
    }

    IEnumerator<Wait> Live()
    {
        if (repositionTransform != null)
            Transform.Position = repositionTransform.Position;
        yield return Wait.Seconds(lifetime);
        var finished = OnFinished;
        OnFinished = null;
        finished?.Invoke(this);
        if (deactivateOnly)
            Object.SetActive(false);
        else if (autoDestruct)
            Object.Destroy();
    }
}
