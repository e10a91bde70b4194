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

    /// <summary>Seconds: to load the arena, to choose a hero, and for which those who stand in the arena wait for the others.</summary>
    public int ToLoad { get; init; } = 40;
    public int ToSelect { get; init; } = 45;
    public int ToEnter { get; init; } = 40;

    /// <summary>How often in a second the room looks what there is to do. The match itself always has the same steps.</summary>
    public int FramesPerSecond { get; init; } = 30;

    /// <param name="arguments">The first one is the program's own.</param>
    public static RoomOptions Read(string[] arguments)
    {
        Dictionary<string, string?> given = new(StringComparer.OrdinalIgnoreCase);
        for (var i = 1; i < arguments.Length; i++)
            if (arguments[i].StartsWith('-'))
                given[arguments[i][1..]] = arguments.ElementAtOrDefault(i + 1);

        var defaults = new RoomOptions();
        return new()
        {
            GameName = given.GetValueOrDefault("GAMENAME") is { Length: > 0 } name ? name : defaults.GameName,
            Lobby = given.GetValueOrDefault("LOBBYIP") ?? "",
            IsAutomated = given.ContainsKey("AUTOROOM"),
            UsesTestVars = given.ContainsKey("TESTVARS"),
            Players = Number("NUMBEROFPLAYERS", defaults.Players, unreadable: 1),
            ToLoad = Number("WAITFORPLAYERSTIMEOUT", defaults.ToLoad, unreadable: 60),
            ToSelect = Number("WAITFORPLAYERSTOSELECTTIMEOUT", defaults.ToSelect, unreadable: 45),
            FramesPerSecond = Number("FPS", defaults.FramesPerSecond, unreadable: 30),
            ToEnter = Number("WAITFORPLAYERSTOENTERTIMEOUT", defaults.ToEnter, unreadable: 20),
        };

        // Without a value at the end of the line a name counts as not given.
        int Number(string name, int absent, int unreadable) =>
            given.GetValueOrDefault(name) is not { } text ? absent
            : int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : unreadable;
    }
}
