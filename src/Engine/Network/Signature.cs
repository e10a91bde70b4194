namespace Ruckus.Engine;

/// <summary>A remote call's name with the types of its arguments, its signature, such as "stun(float)". Each is made once.</summary>
sealed class Signature
{
    static readonly Dictionary<string, List<Signature>> known = [];

    readonly Type[] types;
    readonly Codec[] codecs;

    Signature(string name, object?[] values)
    {
        types = [.. values.Select(TypeOf)];
        codecs = [.. types.Select(Codecs.Of)];
        Name = Names.Of($"{name}({string.Join(',', codecs.Select(codec => codec.Name))})");
    }

    /// <summary>The signature's number among the <see cref="Names"/>.</summary>
    internal int Name { get; }

    internal static Signature Of(string name, object?[] values)
    {
        if (!known.TryGetValue(name, out var forms))
            known[name] = forms = [];
        foreach (var form in forms)
            if (form.Fits(values))
                return form;
        var made = new Signature(name, values);
        forms.Add(made);
        return made;
    }

    internal void Write(Packet packet, object?[] values)
    {
        for (var i = 0; i < codecs.Length; i++)
            codecs[i].WriteAny(packet, values[i]);
    }

    /// <summary>An array given as the only value is one value, though the compiler takes an array of objects for all of them.</summary>
    internal static object?[] Single(object?[]? values) => values?.GetType() == typeof(object[]) ? values : [values];

    bool Fits(object?[] values)
    {
        if (types.Length != values.Length)
            return false;
        for (var i = 0; i < types.Length; i++)
            if (types[i] != TypeOf(values[i]))
                return false;
        return true;
    }

    static Type TypeOf(object? value) => value?.GetType() ?? typeof(string);
}
