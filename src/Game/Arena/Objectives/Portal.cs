using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Leads one way. While its guardian lives it is shut, and heroes may wait in it until it opens.</summary>
public sealed class Portal : Component
{
    readonly HashSet<HeroInfo> _actors = [];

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
                foreach (var hero in _actors)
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
        if (!NetworkUtils.IsServerOrDebug || TriggerUtility.GetObjectActor(other) is not HeroInfo hero || !hero.IsHero())
            return;
        if (IsOpen)
            Execute(hero);
        else
            _actors.Add(hero);
    }

    protected override void TouchLeft(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is HeroInfo hero)
            _actors.Remove(hero);
    }

    void Execute(HeroInfo hero)
    {
        if (NetworkUtils.IsServerOrDebug && hero is { dead: false } && hero.Vkf.Agent is { IsOn: true })
            Run(Transit.Send(hero, _destination.Position));
    }
}
