using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A token on the ground, good for friends and bad for enemies. Everybody who touches it before it is gone gets his share.</summary>
public sealed class JinJang : Component
{
    const float delayForVFX = 1;

    static readonly Colour shade = 0x4A6A8A;

    Action<JinJang, ObjectActor>? triggered;
    bool isTaken;

    // ---- set on the template
    public SceneObject model = null!, positiveEffect = null!, negativeEffect = null!;
    public Collider area = null!;

    /// <summary>In the colour of friend or foe, as paint: the pure one would glare in the sun.</summary>
    public void SetTeam(GameVars.GameTeam team) =>
        model.Get<Figure>()!.TeamColour = InGameUtils.GetGoodOrBadColor(team, own: false).Mix(shade, 0.45f).Rgb;

    /// <summary>Falls to its place, and from then on reports who touches it. Where nothing is decided it only lies there.</summary>
    public void Throw(Vector3 from, Vector3 to, Action<JinJang, ObjectActor>? taken)
    {
        triggered = taken;
        isTaken = false;
        area.IsOn = false;
        Transform.Jump(from);
        model.SetActive(true);
        positiveEffect.SetActive(false);
        negativeEffect.SetActive(false);
        Object.SetActive(true);
        Run(NavigationUtils.HorizontalShot(Transform, to, moved: _ =>
        {
            Transform.Position = to;
            area.IsOn = triggered is not null;
        }));
    }

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { dead: false } actor && actor.IsMinionOrHeroOrNpcOrMini())
            triggered?.Invoke(this, actor);
    }

    public void ActivateEffect(bool positive)
    {
        model.SetActive(false);
        (positive ? positiveEffect : negativeEffect).SetActive(true);
        if (isTaken)
            return;
        isTaken = true;
        After(delayForVFX, () => Object.SetActive(false));
    }
}
