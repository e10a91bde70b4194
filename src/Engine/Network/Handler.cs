using System.Reflection;

namespace Ruckus.Engine;

/// <summary>A method that remote calls (RPC) may reach, as its attribute says. Each class is looked through once.</summary>
sealed class HandlerMethod<TMark> where TMark : Attribute
{
    static readonly Dictionary<Type, HandlerMethod<TMark>[]> known = [];
    static readonly Type[] widening = [typeof(byte), typeof(short), typeof(int), typeof(long), typeof(float), typeof(double)];

    readonly Type[] takes;
    /// <summary>The same for a method and all its overrides.</summary>
    readonly MethodInfo first;

    HandlerMethod(MethodInfo method, TMark mark)
    {
        Mark = mark;
        Invoker = MethodInvoker.Create(method);
        Name = method.Name;
        first = method.GetBaseDefinition();
        takes = [.. method.GetParameters().Select(parameter => parameter.ParameterType)];
        WantsSender = takes is [.., var last] && (last == typeof(Caller) || last == typeof(LinkPeer));
        if (WantsSender)
            takes = takes[..^1];
    }

    internal string Name { get; }
    internal TMark Mark { get; }
    internal MethodInvoker Invoker { get; }
    internal bool WantsSender { get; }

    internal static HandlerMethod<TMark>[] In(Type type)
    {
        if (known.TryGetValue(type, out var methods))
            return methods;
        // Private methods of a base class aren't among a class's own. An override stands for what it overrides.
        List<HandlerMethod<TMark>> found = [];
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            if (method.GetCustomAttribute<TMark>() is { } mark)
                found.Add(new(method, mark));
        if (type.BaseType is { } basis)
            foreach (var inherited in In(basis))
                if (!found.Exists(own => own.first == inherited.first))
                    found.Add(inherited);
        return known[type] = [.. found];
    }

    /// <summary>This method for values of these kinds, or null when it doesn't take them. A smaller number may stand for a larger one.</summary>
    internal Handler<TMark>? Taking(string[] kinds)
    {
        if (kinds.Length != takes.Length)
            return null;
        var readers = new Func<Packet, object?>[kinds.Length];
        for (var i = 0; i < kinds.Length; i++)
        {
            var (codec, type) = (Codecs.Of(takes[i]), takes[i]);
            if (kinds[i] == codec.Name)
                readers[i] = codec.ReadAny;
            else if (Array.FindIndex(widening, one => Codecs.Of(one).Name == kinds[i]) is var from and >= 0 && from < Array.IndexOf(widening, type))
            {
                var sent = Codecs.Of(widening[from]);
                readers[i] = packet => Convert.ChangeType(sent.ReadAny(packet), type);
            }
            else
                return null;
        }
        return new(this, readers);
    }
}

/// <summary>The dispatch of a remote call: its method, and how the arguments are read.</summary>
sealed class Handler<TMark>(HandlerMethod<TMark> method, Func<Packet, object?>[] readers) where TMark : Attribute
{
    internal TMark Mark => method.Mark;

    /// <summary>Reads the values, all of them and nothing more, and calls the method.</summary>
    internal void Run(object target, Packet values, object sender)
    {
        var arguments = new object?[readers.Length + (method.WantsSender ? 1 : 0)];
        for (var i = 0; i < readers.Length; i++)
            arguments[i] = readers[i](values);
        if (values.Left > 0)
            throw new BadPacketException($"{values.Left} bytes too many");
        if (method.WantsSender)
            arguments[^1] = sender;
        method.Invoker.Invoke(target, arguments.AsSpan());
    }
}
