using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Ruckus.Engine;

/// <summary>
/// Makes a panel a page of the gallery, and with it a picture and a test in every language and shape of window. Stands on a panel
/// that needs nothing, or on a static method that makes one as a player may find it:
/// <code>[Page] static Element Example() => new DailyReward(today: 3, taken: _ => { });</code>
/// </summary>
/// <param name="name">What the page is called where the panel's own name wouldn't do.</param>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed partial class PageAttribute(string name = "", [CallerFilePath] string file = "") : Attribute
{
    /// <summary>Shows the scene behind the page.</summary>
    public bool IsWindow { get; init; }

    /// <summary>Where the panel lies: below the game's rules the subsystem, elsewhere its own folder.</summary>
    internal string Subsystem => Home().Match(file.Replace('\\', '/')).Groups["home"].Value;

    /// <summary>"DailyReward" is the page "Daily reward".</summary>
    internal string NameFor(Type panel) => name != "" ? name : Capital().Replace(panel.Name, letter => " " + letter.Value.ToLowerInvariant());

    [GeneratedRegex(@"/src/Game/(?<home>\w+)/|/(?<home>\w+)/[^/]+$")]
    private static partial Regex Home();

    [GeneratedRegex("(?<=[a-z])[A-Z]")]
    private static partial Regex Capital();
}
