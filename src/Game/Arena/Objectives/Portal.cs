using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Leads one way. While its guardian lives it is shut, and heroes may wait in it until it opens.</summary>
public sealed class Portal : Component
{
    /// <summary>Heroes who wait for it to open.</summary>
    readonly Occupants _actors = new(actor => actor.IsHero());

    // ---- set by the arena
    public Transform _destination = null!;
    public SceneObject _door = null!, vfx = null!;
    public PlaceSign sign = null!;

    public bool IsOpen
    {
        get;
        set
        {
            if (value && !field)
                foreach (var hero in _actors.Now)
                    Execute(hero);
            field = value;
            _door.SetActive(!value);
            vfx.SetActive(value);
            sign.Suffix = value ? "" : "_shut";
        }
    }

    protected override void Started() => IsOpen = IsOpen;

    protected override void TouchEntered(Collider other)
    {
        if (!IsOpen)
            _actors.Enter(other);
        else if (TriggerUtility.GetObjectActor(other) is { } actor && actor.IsHero())
            Execute(actor);
    }

    protected override void TouchLeft(Collider other) => _actors.Leave(other);

    void Execute(ObjectActor actor)
    {
        if (NetworkUtils.IsServerOrDebug && actor is HeroInfo { dead: false } hero && hero.Vkf.Agent is { IsOn: true })
            Run(Transit.Send(hero, _destination.Position));
    }
}
