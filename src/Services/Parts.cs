using System.Reflection;

namespace Ruckus.Services;

/// <summary>The backend's rules and requests. Each is made once, when it is first wanted, with the others that its constructor names.</summary>
sealed class Parts(params object[] given)
{
    readonly Dictionary<Type, object> made = given.ToDictionary(part => part.GetType());

    public T Get<T>() => (T)Get(typeof(T));

    /// <summary>Whatever answers players is found by itself.</summary>
    public IEnumerable<IRequests> Requests => typeof(Parts).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IRequests))).OrderBy(type => type.Name, StringComparer.Ordinal).Select(type =>
            (IRequests)Get(type));

    object Get(Type type)
    {
        if (made.TryGetValue(type, out var known))
            return known;
        var way = type.GetConstructors()[0];
        return made[type] = way.Invoke(BindingFlags.DoNotWrapExceptions, null, [.. way.GetParameters().Select(part => Get(part.ParameterType))], null);
    }
}
