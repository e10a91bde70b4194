using System.Globalization;
using System.Runtime.CompilerServices;

namespace Ruckus.Engine;

/// <summary>Numbers are read and written alike on every machine. Dates, and the order of names, may follow the player's own.</summary>
public static class Culture
{
    /// <summary>As the machine is set up.</summary>
    public static CultureInfo Device { get; set; } = CultureInfo.InvariantCulture;

#pragma warning disable CA2255 // Nothing of this program may run before it.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Begin()
    {
        Device = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
    }
}
