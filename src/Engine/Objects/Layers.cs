namespace Ruckus.Engine;

/// <summary>Collision and drawing layers by name; a mask is the sum of their bits.</summary>
public static class Layers
{
    static readonly List<string> names = ["Default"];

    public static int Of(string name)
    {
        var index = names.IndexOf(name);
        if (index >= 0)
            return index;
        if (names.Count == 32)
            throw new InvalidOperationException($"No room for another layer: {name}.");
        names.Add(name);
        return names.Count - 1;
    }

    public static int Mask(params ReadOnlySpan<string> layers)
    {
        var mask = 0;
        foreach (var layer in layers)
            mask |= 1 << Of(layer);
        return mask;
    }

    public const int All = ~0;
}
