using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Keeps heroes out of a place: whoever comes near is pushed away from its middle. The cop's own tape lets everybody in.</summary>
public sealed class PolicemanYellowTapeExternalCollision : Component
{
    const int settles = 4;
    const float radius = 12, push = 10;

    readonly List<ObjectActor> _actorsTryToGoIn = [], _actorsTryToGoInBeforeInitialization = [];
    IReadOnlyList<ObjectActor> _actorsInside = [];
    ObjectActor? _owner;
    bool _initialize;

    public void Initialize(ObjectActor owner) => _owner = owner;

    /// <param name="inside">They may stay.</param>
    public void SetActive(IReadOnlyList<ObjectActor> inside)
    {
        _actorsInside = inside;
        Run(Push());
        _initialize = true;
    }

    public void ForceToRemoveActorFromList(ObjectActor actor)
    {
        _actorsTryToGoIn.Remove(actor);
        _actorsTryToGoInBeforeInitialization.Remove(actor);
    }

    public List<Transform> AllActorsWhichIsINBeforeInitialization() => [.. _actorsTryToGoInBeforeInitialization.Select(actor => actor.meshTransform)];
    public List<ObjectActor> AllActorsTryToGoIn() => [.. _actorsTryToGoIn];

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is not HeroInfo hero || hero == _owner || IsKnown(hero))
            return;
        (_initialize && hero.Vkf.Agent is { IsOn: true } ? _actorsTryToGoIn : _actorsTryToGoInBeforeInitialization).Add(hero);
    }

    protected override void TouchLeft(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor)
            _actorsTryToGoIn.Remove(actor);
    }

    bool IsKnown(ObjectActor actor) =>
        _actorsTryToGoIn.Contains(actor) || _actorsTryToGoInBeforeInitialization.Contains(actor) || _actorsInside.Contains(actor);

    IEnumerator<Wait> Push()
    {
        for (var step = 1; ; step++)
        {
            yield return Wait.EndOfStep;
            if (step == settles)
                _actorsTryToGoInBeforeInitialization.Clear();
            if (step > settles)
                foreach (var actor in AllActorsTryToGoIn())
                    PushOut((HeroInfo)actor);
        }
    }

    void PushOut(HeroInfo hero)
    {
        var way = hero.meshTransform.Position - Transform.Position;
        if (way.Length() is >= radius or 0)
            return;
        hero.meshTransform.Position += way / way.Length() * hero.speed * push * Clock.Delta;
        if (!hero.isBot)
            hero.Vkf.updateHeroState(ObjectActor.ObjectState.stay);
    }

    protected override void Disabled()
    {
        _actorsTryToGoIn.Clear();
        _actorsTryToGoInBeforeInitialization.Clear();
        _initialize = false;
        base.Disabled();
    }
}
