using System.Runtime.CompilerServices;

namespace Ruckus.Engine;

/// <summary>
/// A piece of behaviour or data on a <see cref="SceneObject"/>.
/// Hooks come in this order: <see cref="Created"/>, <see cref="Enabled"/>, <see cref="Started"/>, <see cref="Step"/>,
/// <see cref="LateStep"/>, <see cref="Disabled"/>, <see cref="Destroyed"/>. Overrides call their base first.
/// </summary>
public abstract class Component : EngineObject
{
    bool isOn = true;

    public SceneObject Object { get; private set; } = null!;
    public Transform Transform => Object.Transform;

    /// <summary>This component's own switch. Switching it off ends no routine; deactivating the object does.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            if (Object is not null)
                World.Activity(this);
        }
    }

    /// <summary>Switched on, and its object is active in the scene.</summary>
    public bool IsRunning => isOn && !IsDying && Object is { IsActiveInScene: true };

    internal bool WasCreated, WasStarted, IsEnabled, IsStarting;
    internal Hook Listed;

    /// <summary>The hooks that its class overrides.</summary>
    internal Hook Wanted { get; private set; }

    /// <summary>Once, when the object is first active in the scene, inside the call that makes or activates it.</summary>
    protected internal virtual void Created() { }
    /// <summary>Each time the component comes into play, a pooled object's return included.</summary>
    protected internal virtual void Enabled() { }
    /// <summary>Once, before the first step, after the code that made the object has finished.</summary>
    protected internal virtual void Started() { }
    /// <summary>Once in each world step, 30 a second.</summary>
    protected internal virtual void Step() { }
    /// <summary>After all <see cref="Step"/> hooks, due routines and animation of the same world step.</summary>
    protected internal virtual void LateStep() { }
    /// <summary>Once in each collision step of 0.02 s.</summary>
    protected internal virtual void CollisionStep() { }
    /// <summary>Once for each drawn frame: for cameras and what lies under a canvas.</summary>
    protected internal virtual void Frame() { }
    /// <summary>Each time the component leaves the play, also when it is about to be destroyed.</summary>
    protected internal virtual void Disabled() { }
    protected internal virtual void Destroyed() { }

    /// <summary>
    /// Another collider has come into a sensor of this object. Like the other two it comes in a collision step,
    /// never inside the call that switched or moved something, and also to a component that is switched off.
    /// </summary>
    protected internal virtual void TouchEntered(Collider other) { }
    /// <summary>Another collider is still inside; once in each collision step after the one in which it entered.</summary>
    protected internal virtual void TouchStayed(Collider other) { }
    /// <summary>Another collider has left. Not reported for one that was switched off or destroyed inside.</summary>
    protected internal virtual void TouchLeft(Collider other) { }

    public T? Get<T>() where T : class => Object.Get<T>();
    public T Add<T>() where T : Component, new() => Object.Add(new T());

    /// <summary>Runs a routine at once up to its first wait, and on from there. Refused with a warning on an inactive object.</summary>
    public Routine Run(IEnumerator<Wait> routine, [CallerArgumentExpression(nameof(routine))] string call = "") =>
        Routines.Start(this, routine, call);

    public void Stop(Routine? routine) => routine?.Stop();

    /// <summary>Ends every running routine of this component that was started from the method of that name.</summary>
    public void StopRoutines(string name) => Routines.Stop(this, name);

    /// <summary>Ends all routines of this component and forgets its delayed calls.</summary>
    public void StopRoutines() => Routines.Stop(this);

    /// <summary>Calls once after so many seconds of game time, also on an inactive object; dropped when the component is destroyed.</summary>
    public void After(float seconds, Action call) => Routines.Later(this, seconds, call);

    public void CancelCalls(Action call) => Routines.Cancel(this, call);

    internal bool Wants(Hook hook) => (Wanted & hook) != 0;

    internal void AttachTo(SceneObject item)
    {
        if (Object is not null)
            throw new InvalidOperationException($"{GetType().Name} sits on {Object.Name} already.");
        Object = item;
        IsDestroyed = IsDying = item.IsDying;
        Wanted = Hooks.Of(this);
    }

    /// <summary>Calls one of the hooks that come now and then. An error in it is logged with the object and ends that call alone.</summary>
    internal void Call(Hook hook, Collider? other = null)
    {
        if (!Wants(hook))
            return;
        try
        {
            switch (hook)
            {
                case Hook.Created: Created(); break;
                case Hook.Enabled: Enabled(); break;
                case Hook.Started: Started(); break;
                case Hook.Disabled: Disabled(); break;
                case Hook.Destroyed: Destroyed(); break;
                case Hook.TouchEntered: TouchEntered(other!); break;
                case Hook.TouchStayed: TouchStayed(other!); break;
                case Hook.TouchLeft: TouchLeft(other!); break;
            }
        }
        catch (Exception error)
        {
            Report(hook, error);
        }
    }

    internal void Report(Hook hook, Exception error) => Log.Failure($"{Object.Name}, {GetType().Name}.{hook}", error);
}
