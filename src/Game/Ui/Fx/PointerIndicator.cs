using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Answers on the ground where the player has sent his own hero.</summary>
public sealed class PointerIndicator : Component
{
    static readonly Vector3 verticalOffset = new(0, 0.03f, 0);

    HeroInfo? hero;

    // ---- set on the template
    public required SceneObject animation;

    /// <summary>Other heroes' goals stay hidden.</summary>
    public void Init(HeroInfo? own)
    {
        hero = own;
        if (own != null)
            own.MoveToPositionClientCallback += PlayPointerAnimation;
    }

    /// <summary>A button that is held down moves the mark that is there; only a new order begins it anew.</summary>
    public void PlayPointerAnimation()
    {
        if (hero?.target is not { } goal)
            return;
        Transform.Position = goal.Transform.Position + verticalOffset;
        animation.SetActive(true);
    }
}
