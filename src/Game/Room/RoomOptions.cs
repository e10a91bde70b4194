using System.Globalization;

namespace Ruckus.Game;

/// <summary>How a room is to run, as its command line says it. A name counts in any case; what isn't known is passed over.</summary>
public sealed class RoomOptions
{
    public string GameName { get; private set; } = "Stormhollow_Game";

    /// <summary>The lobby's host, and perhaps a port; empty for a room that has none.</summary>
    public string Lobby { get; init; } = "";

    /// <summary>The lobby's starter runs it.</summary>
    public bool IsAutomated { get; init; }
    public bool UsesTestVars { get; private set; }

    /// <summary>People that the match waits for.</summary>
    public int Players { get; init; } = 10;

    /// <summary>Seconds for which those who stand in the arena wait for the others.</summary>
    public int ToEnter { get; init; } = 40;

    /// <param name="arguments">The first one is the program's own.</param>
    public static RoomOptions Read(string[] arguments)
    {
        Dictionary<string, string> given = new(StringComparer.OrdinalIgnoreCase);
        for (var i = 1; i < arguments.Length; i++)
            if (arguments[i].StartsWith('-'))
                given[arguments[i][1..]] = i + 1 < arguments.Length ? arguments[i + 1] : "";

        var defaults = new RoomOptions();
        return new()
        {
            GameName = given.GetValueOrDefault("GAMENAME") is { Length: > 0 } name ? name : defaults.GameName,
            Lobby = given.GetValueOrDefault("LOBBYIP", ""),
            IsAutomated = given.ContainsKey("AUTOROOM"),
            UsesTestVars = given.ContainsKey("TESTVARS"),
            Players = Number("NUMBEROFPLAYERS", defaults.Players, unreadable: 1),
            ToEnter = Number("WAITFORPLAYERSTOENTERTIMEOUT", defaults.ToEnter, unreadable: 20),
        };

        int Number(string name, int absent, int unreadable) =>
            !given.TryGetValue(name, out var text) ? absent
            : int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : unreadable;
    }
}
