using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A rainbow from Zedu to where she points. Friends who stand in it when
/// it appears are quicker for a while, on their feet and with their hands.
/// </summary>
public sealed class MariRainbow : AreaEffect
{
    const float attackIncrease = 0.5f, movementIncrease = 0.25f, shown = 1;

    // ---- set on the template
    public SceneObject visualPart = null!;

    protected override bool Concerns(ObjectActor actor) => actor.gameTeam == gameTeam && !actor.IsBuilding() && !actor.IsPlant();

    public override void OnReused()
    {
        var duration = shown + OwnerWeapon(2).GetSpecialParameters("Duration");
        lifetime = duration + 0.3f;
        base.OnReused();
        var here = owner!.meshTransform.Position;
        Transform.Place(here, Turn.Heading(Turn.HeadingOf(target!.Position - here)));
        Transform.Jump();
        visualPart.SetActive(true);
        After(shown, () => visualPart.SetActive(false));
        if (NetworkUtils.IsServerOrDebug)
            Run(ActivateAttributesIncrease(duration));
    }

    IEnumerator<Wait> ActivateAttributesIncrease(float duration)
    {
        yield return new WaitForColliderInitialization();
        foreach (var friend in GetObjectActorsAround())
            Lend(friend.Owed.Join(
                friend.Owed.ScaleSpeed(movementIncrease, this),
                friend.Owed.ChangeAttackSpeed(friend.AttackSpeed.Value * attackIncrease),
                friend.Owed.Show("VFX.Rainbow")), duration);
    }
}
