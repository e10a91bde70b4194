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
        Object.SetActive(own != null);
        if (own == null)
            return;
        own.MoveToPositionClientCallback += PlayPointerAnimation;
        Transform.Rotation = Turn.Heading(own.gameTeam == GameVars.GameTeam.TeamB ? -own.meshTransform.Euler.Y : own.meshTransform.Euler.Y);
    }

    public void PlayPointerAnimation()
    {
        if (hero?.target is not { } goal)
            return;
        Transform.Position = goal.Transform.Position + verticalOffset;
        animation.SetActive(false);
        animation.SetActive(true);
    }
}
