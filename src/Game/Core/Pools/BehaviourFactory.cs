using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A component that the factory makes. The plain one only runs routines.</summary>
public class BehaviourFactoryMono : Component;

/// <summary>Gives plain classes a component of their own, or a shared one, on which their routines run.</summary>
public static class BehaviourFactory
{
    static readonly Dictionary<Type, BehaviourFactoryMono> singletons = [];

    public static T Create<T>() where T : BehaviourFactoryMono, new() => new SceneObject(typeof(T).Name).Add<T>();

    public static T Singleton<T>() where T : BehaviourFactoryMono, new()
    {
        if (singletons.GetValueOrDefault(typeof(T)) is T known && known != null)
            return known;
        var made = Create<T>();
        singletons[typeof(T)] = made;
        return made;
    }

    public static void Dispose() => singletons.Clear();
}
