using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The pig that somebody has become: it goes where he goes.</summary>
public sealed class PigHeroEffect : Component
{
    OwedChanges.Entry spell = null!;
    bool walks;

    // ---- set on the template
    public Animator _animator = null!;

    public ObjectActor Actor { get; private set; } = null!;

    public void StartEffect(ObjectActor victim)
    {
        Actor = victim;
        List<OwedChanges.Entry> parts = [victim.Owed.Disguise()];
        if (NetworkUtils.IsServerOrDebug)
            parts.Add(victim.Owed.BlockAttack());
        victim.TakeAlong(Object);
        parts.Add(victim.Owed.Owe(() =>
        {
            victim.LeaveBehind(Object);
            Object.Destroy();
        }));
        spell = victim.Owed.Join([.. parts]);
    }

    protected override void Step()
    {
        if (Actor == null)
            return;
        Transform.Place(Actor.meshTransform.Position, Actor.meshTransform.Rotation);
        if (walks == (Actor.objectState == ObjectActor.ObjectState.walk))
            return;
        walks = !walks;
        _animator.Trigger(walks ? "run" : "stay");
    }

    public void stop() => spell.Return();
}
