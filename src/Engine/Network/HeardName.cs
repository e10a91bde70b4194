namespace Ruckus.Engine;

/// <summary>A name in the other side's string table: a template's, or a remote call's with the types of its arguments.</summary>
sealed class HeardName
{
    const int MostShared = 4096;

    /// <summary>Ten thousand clients say the same few names. Those that nobody listens to aren't among them.</summary>
    static readonly Dictionary<string, HeardName> shared = [];

    /// <summary>Made when it is first called: whoever tells many names and uses none takes little memory.</summary>
    Dictionary<Type, object?>? handlers;

    internal HeardName(string text) => Text = text;

    internal static HeardName Of(string text) => shared.TryGetValue(text, out var known) ? known : new(text);

    /// <summary>As in "stun(float)".</summary>
    internal string Text { get; }

    internal bool IsShared => shared.ContainsKey(Text);

    /// <summary>The name alone.</summary>
    internal string Call => Text.IndexOf('(') is >= 0 and var open ? Text[..open] : Text;

    string[] Kinds => Text.IndexOf('(') is >= 0 and var open && open + 2 < Text.Length ? Text[(open + 1)..^1].Split(',') : [];

    /// <summary>The method of a class that takes this call.</summary>
    internal Handler<TMark>? In<TMark>(Type type) where TMark : Attribute
    {
        handlers ??= [];
        if (handlers.TryGetValue(type, out var known))
            return (Handler<TMark>?)known;
        Handler<TMark>? found = null;
        var call = Call;
        foreach (var method in HandlerMethod<TMark>.In(type))
            if (method.Name == call)
                found ??= method.Taking(Kinds);
        handlers[type] = found;
        if (found is not null && shared.Count < MostShared)
            shared.TryAdd(Text, this);
        return found;
    }
}
