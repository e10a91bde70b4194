using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One thing that the audience can let happen. It may happen twice at a time.</summary>
public abstract class ITP_Controller : Tidal_Scriptlet
{
    const int around = 10;

    // ---- set by the arena
    public int _durationInSeconds = 10;

    public virtual void Activate()
    {
        if (NetworkUtils.IsServerOrDebug)
            Run(Action());
    }

    public virtual void Deactivate() { }
    protected abstract IEnumerator<Wait> Action();

    /// <summary>On ground that can be walked on.</summary>
    protected static bool FindPlaceNear(HeroInfo hero, out Vector3 place) =>
        Walking.Nearest(hero.meshTransform.Position with { Y = 0 } + Chance.InSphere() * around, around, out place);
}

/// <summary>All of them, in the order by which a wish can name them.</summary>
public sealed class TwitchControllerManager : Component
{
    // ---- set by the arena
    public ITP_Controller[] _eventControllers = [];

    public static TwitchControllerManager? instance => World.Only<TwitchControllerManager>();

    public void ActivateController<T>() where T : ITP_Controller
    {
        if (_eventControllers.OfType<T>().FirstOrDefault() is { } controller)
            controller.Activate();
        else
            Log.Error("<TP> No controlers of that type. Check controller list.");
    }

    public void ActivateControllerFromList(int at) => _eventControllers.ElementAtOrDefault(at)?.Activate();
}
