namespace Ruckus.Engine;

/// <summary>Keys that mean something in a text field.</summary>
public enum TextKey { Enter, Tab, Escape, Left, Right, Home, End, Backspace, Delete, SelectAll, Copy, Cut, Paste }

/// <summary>The field that gets what is typed.</summary>
public static class Typing
{
    static string copied = "";

    /// <summary>While there is one, keys belong to it and not to the game.</summary>
    public static InputField? Field { get; private set; }

    /// <summary>What was copied. A window connects it with the system's.</summary>
    public static Func<string> ReadClipboard { get; set; } = () => copied;
    public static Action<string> WriteClipboard { get; set; } = text => copied = text;

    internal static void Enter(string letters)
    {
        if (Field != null && Field.IsActiveInScene)
            Field.Type(letters);
    }

    internal static void Enter(TextKey key, bool selects = false, bool byWord = false)
    {
        if (Field != null && Field.IsActiveInScene)
            Field.Type(key, selects, byWord);
    }

    internal static void Give(InputField? field)
    {
        if (ReferenceEquals(Field, field))
            return;
        var before = Field;
        Field = field;
        if (before != null)
            before.Lost();
    }

    internal static void Pressed(Element? element)
    {
        if (Field is not null && !ReferenceEquals(element?.Above<InputField>(), Field))
            Give(null);
    }

    internal static void Frame()
    {
        if (Field is not null && !Field.IsSeen)
            Give(null);
    }
}
