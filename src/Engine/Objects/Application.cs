using System.ComponentModel;
using System.Diagnostics;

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

    /// <summary>Until the window has come forward.</summary>
    internal static bool IsCalled { get; set; }

    /// <summary>The player is needed here: the window comes before the others, where the system allows it; elsewhere its sign blinks.</summary>
    public static void ComeForward() => IsCalled = !IsFocused;

    /// <summary>The program's loop ends now.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>Opens a web address. Tests put their own here.</summary>
    public static Action<Uri> Browser { get; set; } = address => Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <summary>Whether this is the whole address of a web page, with "https://" before it.</summary>
    public static bool IsPage(string address) => Uri.TryCreate(address, UriKind.Absolute, out var page) && (page.Scheme is "http" or "https");

    /// <summary>Shows a web page in the player's browser. Whatever else an address may lead to stays closed: it may come from a stranger.</summary>
    /// <returns>False if nothing has opened.</returns>
    public static bool Browse(string address)
    {
        if (!IsPage(address))
        {
            Log.Warning($"This is no web page: {address}");
            return false;
        }
        var page = new Uri(address);
        try
        {
            Browser(page);
            return true;
        }
        catch (Win32Exception error)
        {
            Log.Warning($"No browser opens {page}: {error.Message}");
            return false;
        }
    }

    /// <summary>None where the desktop has no such thing.</summary>
    public static INotices? Notices { get; set; }

    /// <summary>How full the machine's battery is, from 0 to 1; 0 without one. Whoever owns the window sets it.</summary>
    public static Func<float> Battery { get; set; } = () => 0;

    /// <summary>Keeps the picture in the window as a file, and says whether that went well. Whoever owns the window sets it.</summary>
    public static Predicate<string> KeepPicture { get; set; } = _ => true;

    public static void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Quitting?.Invoke();
        Preferences.Save();
    }

    internal static void Reset() => IsQuitting = false;
}
