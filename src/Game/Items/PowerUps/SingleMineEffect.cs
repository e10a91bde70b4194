using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Only its own side sees it, until an enemy steps on it.</summary>
public sealed class SingleMineEffect : AreaEffect
{
    const float seenAfterwards = 1, blastHeight = 0.6f;

    // ---- set on the template
    public Animator animator = null!;
    public SceneObject visualEffect = null!;

    bool isSeen;

    public override bool PlayAudioOnStart => false;

    public override void OnReused()
    {
        base.OnReused();
        ForViewer(() => setTeam(gameTeam));
    }

    public override void setTeam(GameVars.GameTeam team)
    {
        Object.Get<GroundMark>()!.Colour = SideColours.Of(team);
        Show(GameVars.spectateMode || team == GameVars.gameTeam);
    }

    /// <summary>Anybody of another side sets it off, if it can hurt him: it isn't wasted on who is still landing, nor on a protected tower.</summary>
    protected override bool Concerns(ObjectActor actor) =>
        gameTeam != GameVars.GameTeam.undefined && actor.gameTeam != gameTeam && !actor.invulnerable;

    /// <summary>Who steps on it hears that it is there, friends too. Where others step, only those hear it who see it.</summary>
    protected override void TouchEntered(Collider other)
    {
        if (isSeen || TriggerUtility.GetObjectActor(other) is { } actor && actor.isMyHero())
            mySounds.OrNull()?.playSound();
        base.TouchEntered(other);
    }

    protected override void TouchStayed(Collider other) => base.TouchEntered(other);

    protected override void ActorEntered(ObjectActor actor)
    {
        if (pickedup || owner == null || !NetworkUtils.IsServerOrDebug)
            return;
        pickedup = true;
        actor.hit(damage, owner, hitEffectNr, 0, DamageType.Magic);
        Flash(actor);
        showMine(actor.meshTransform.Position with { Y = blastHeight });
        EndAfter(seenAfterwards, die: true);
    }

    [Remote(From.Server)]
    public void showMine(Vector3 blast)
    {
        if (NetworkUtils.IsServer)
            Call(nameof(showMine), To.Others, blast);
        if (NetworkUtils.IsServer)
            return;
        Show(true);
        animator.Trigger("activate");
        visualEffect.Transform.Position = blast;
        visualEffect.SetActive(true);
        AtEnd(() => visualEffect.SetActive(false)); // or it would burst again where it is laid the next time
    }

    void Show(bool isSeen)
    {
        this.isSeen = isSeen;
        foreach (var part in Object.GetAll<Component>(alsoInactive: true))
            if (part is Figure or GroundMark)
                part.IsOn = isSeen;
    }
}
