using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Leads one way. While its guardian lives it is shut, and heroes may wait in it until it opens.</summary>
public sealed class Portal : Component
{
    // ---- set by the arena
    public Transform _destination = null!;
    public SceneObject _door = null!, vfx = null!;
    public PlaceSign sign = null!;

    public bool IsOpen
    {
        get;
        set
        {
            field = value;
            _door.SetActive(!value);
            vfx.SetActive(value);
            sign.Suffix = value ? "" : "_shut";
        }
    }

    protected override void Started() => IsOpen = IsOpen;

    protected override void TouchEntered(Collider other) => Take(other);
    protected override void TouchStayed(Collider other) => Take(other);

    /// <summary>Whoever leaps over it, is dragged or can't move goes as soon as he stands there by himself.</summary>
    void Take(Collider body)
    {
        if (IsOpen && NetworkUtils.IsServerOrDebug && TriggerUtility.GetObjectActor(body) is HeroInfo { dead: false, ghost: false, catapultActive: false, Vkf.Agent.IsOn: true } traveller
            && traveller.IsHero())
            Run(Transit.Send(traveller, _destination.Position));
    }
}
