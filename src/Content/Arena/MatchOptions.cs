using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>How the next local match begins.</summary>
public static class MatchOptions
{
    public static GameVars.TypeOfHero Hero = GameVars.TypeOfHero.butcher;
    public static GameVars.GameTeam Team = GameVars.GameTeam.TeamA;
    public static GameVars.LobbyAbility Power = GameVars.LobbyAbility.shield;

    /// <summary>Heroes come with the abilities that matches don't offer, where they have some.</summary>
    public static bool OtherAbilities;

    /// <summary>In the practice yard, the hero shows this ability again and again.</summary>
    public static int Cast;

    /// <summary>Nobody plays: all ten are bots.</summary>
    public static bool OnlyBots;

    /// <summary>The other players; none chosen means five a side of all kinds.</summary>
    public static PlayerTemplate[] Others = [];
    public static Func<InGameGUI>? Interface;

    /// <summary>What comes after the match; true when the player left it early.</summary>
    public static Action<bool>? Finished;

    /// <summary>Heroes by name, the first for the player, then in turn for team A and team B.</summary>
    public static void Choose(string heroes)
    {
        var chosen = heroes.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(Enum.Parse<GameVars.TypeOfHero>).ToArray();
        if (chosen.Length == 0)
            return;
        Hero = chosen[0];
        Others = [.. chosen.Skip(1).Select((hero, index) => new PlayerTemplate(hero, index % 2 == 0 ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA))];
    }
}
