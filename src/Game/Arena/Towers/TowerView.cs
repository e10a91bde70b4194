using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a client sees of a tower: it turns to its target, aims with a beam, shoots and falls.</summary>
public sealed class TowerView : Component
{
    const float collapse = 1.2f, depth = 11, sway = 0.12f, swaysPerSecond = 9;

    /// <summary>Deeper the barrel would lie in the battlements.</summary>
    const float deepest = 24;

    bool warnsMe;
    float wound;

    // ---- set on the template
    public Transform? head, shootingPoint;
    public Animator? animator;
    public Beam? laser;
    public SceneObject? towerStatue, minionHoldingFlag, smokeParticle;
    public ShieldVisualController? _shieldVisualController;

    protected override void Started()
    {
        minionHoldingFlag?.SetActive(false);
        smokeParticle?.SetActive(false);
        Watch(null);
    }

    /// <summary>Turns the head to a point and lays the beam on it; none switches the beam off.</summary>
    public void Watch(Transform? aim)
    {
        if (laser != null)
            laser.IsOn = aim != null;
        warnsMe &= aim != null;
        if (aim == null)
            return;
        if (head != null)
            TurnTo(aim.Position - head.Position, head);
        if (laser != null && shootingPoint != null)
            (laser.From, laser.To) = (shootingPoint.Position, aim.Position);
    }

    /// <summary>The head turns about, the barrel dips, the gears run against each other, and the crank winds as long as there is a target.</summary>
    void TurnTo(Vector3 way, Transform head)
    {
        var (heading, dip) = (Turn.HeadingOf(way), MathF.Min(deepest, -MathF.Atan2(way.Y, (way with { Y = 0 }).Length()) * 180 / MathF.PI));
        head.Rotation = Turn.Heading(heading);
        if (animator == null)
            return;
        wound = (wound + dip) % 360;
        animator.Aim("Gun", Turn.Euler(dip, 0, 0));
        animator.Aim("GearL", Turn.Euler(heading, 0, 0));
        animator.Aim("GearR", Turn.Euler(-heading, 0, 0));
        animator.Aim("Crank", Turn.Euler(wound, 0, 0));
    }

    /// <summary>The line is bold when it lies on the player's own hero, and faint otherwise.</summary>
    public void Warn(bool isMine, uint colour)
    {
        if (isMine && !warnsMe)
            SoundManager.PlayOneOf("tower_aims", mixer: Mixers.Mine);
        warnsMe = isMine;
        if (laser != null)
            (laser.Colour, laser.Width, laser.Opacity) = (colour, isMine ? 0.2f : 0.08f, isMine ? 0.95f : 0.45f);
    }

    public void AnimateShooter() => animator.OrNull()?.Trigger("Strike");

    public void PlayDead()
    {
        animator.OrNull()?.Trigger("Dying");
        smokeParticle?.SetActive(true);
        if (towerStatue is { IsActive: true })
            Run(Collapse(towerStatue));
    }

    /// <summary>The gun tumbles, and the walls go down in their own dust. What is left stands there already.</summary>
    IEnumerator<Wait> Collapse(SceneObject walls)
    {
        var place = walls.Transform.LocalPosition;
        for (var passed = World.IsCatchingUp ? collapse : 0; passed < collapse; passed += Clock.Delta)
        {
            var (share, shaken) = (passed / collapse, passed * swaysPerSecond * MathF.Tau);
            walls.Transform.LocalPosition = place + new Vector3(MathF.Sin(shaken) * sway, -depth * share * share * share, MathF.Cos(shaken * 0.7f) * sway);
            yield return Wait.Next;
        }
        walls.SetActive(false);
        walls.Transform.LocalPosition = place;
        ShowMinionHoldingFlag();
    }

    /// <summary>A minion of the winners stands on the ruins, in their colours.</summary>
    void ShowMinionHoldingFlag()
    {
        if (minionHoldingFlag == null)
            return;
        minionHoldingFlag.SetActive(true);
        var colour = SideColours.IsFriend(Get<ObjectActor>()!.gameTeam) ? TeamColours.Foe : TeamColours.Friend;
        foreach (var figure in minionHoldingFlag.GetAll<Figure>())
            figure.TeamColour = colour;
    }

    public void SetProtectionVisual(int level) => _shieldVisualController.OrNull()?.ChangeShields(level);
}
