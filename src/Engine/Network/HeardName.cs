namespace Ruckus.Engine;

/// <summary>A name in the other side's string table: a template's, or a remote call's with the types of its arguments.</summary>
sealed class HeardName
{
    /// <summary>Ten thousand clients say the same few names. What goes beyond is made up.</summary>
    const int MostShared = 4096;

    static readonly Dictionary<string, HeardName> shared = [];

    readonly Dictionary<Type, object?> handlers = [];
    readonly string[] kinds;

    internal HeardName(string text)
    {
        Text = text;
        var open = text.IndexOf('(');
        Call = open < 0 ? text : text[..open];
        kinds = open < 0 || open + 2 >= text.Length ? [] : text[(open + 1)..^1].Split(',');
    }

    internal static HeardName Of(string text)
    {
        if (shared.TryGetValue(text, out var known))
            return known;
        var made = new HeardName(text);
        if (shared.Count < MostShared)
            shared[text] = made;
        return made;
    }

    /// <summary>As in "stun(float)".</summary>
    internal string Text { get; }

    /// <summary>The name alone.</summary>
    internal string Call { get; }

    /// <summary>The method of a class that takes this call.</summary>
    internal Handler<TMark>? In<TMark>(Type type) where TMark : Attribute
    {
        if (handlers.TryGetValue(type, out var known))
            return (Handler<TMark>?)known;
        Handler<TMark>? found = null;
        foreach (var method in HandlerMethod<TMark>.In(type))
            if (method.Name == Call)
                found ??= method.Taking(kinds);
        handlers[type] = found;
        return found;
    }
}
