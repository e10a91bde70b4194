namespace Ruckus.Engine;

/// <summary>Texts by key. The game says where they are found.</summary>
public static class Texts
{
    public static Func<string, string> Find { get; set; } = key => key;

    /// <summary>Call it after a change of language: everything with a key gets its new text and its new size.</summary>
    public static void Refresh() => throw new NotImplementedException();
}
