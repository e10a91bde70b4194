namespace Ruckus.Engine;

/// <summary>The running program. The window tells it what happens outside; the game may end it.</summary>
public static class Application
{
    public static event Action<bool>? FocusChanged;

    /// <summary>Raised once, while everything still stands.</summary>
    public static event Action? Quitting;

    /// <summary>The player's attention is on this program.</summary>
    public static bool IsFocused
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            FocusChanged?.Invoke(value);
        }
    } = true;

    /// <summary>Whoever runs the loop leaves it now.</summary>
    public static bool IsQuitting { get; private set; }

    public static void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Quitting?.Invoke();
    }
}
