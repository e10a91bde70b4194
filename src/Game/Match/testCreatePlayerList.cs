using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One more player of a local match.</summary>
public readonly record struct PlayerTemplate(
    GameVars.TypeOfHero hero, GameVars.GameTeam gameTeam, GameVars.LobbyAbility lobbyPower = GameVars.LobbyAbility.rangedHealth,
        int skin = 0, int gliderSkin = 0);

/// <summary>Makes the records of a local match's players.</summary>
public sealed class testCreatePlayerList : Component
{
    /// <summary>Apart from the numbers of those who fill the other seats.</summary>
    const int firstChosen = -101;

    public PlayerTemplate[] players = [];

    /// <summary>The own record; none when there is one already, or no hero is chosen.</summary>
    public static PlayerInfo? CreateMyPlayer(int Player_ID)
    {
        if (GameVars.gameTeam == GameVars.GameTeam.undefined)
            GameVars.gameTeam = GameVars.GameTeam.TeamA;
        if (GameVars.playerInfo is not null && !GameVars.TUTORIAL || GameVars.hero4DEBUG == GameVars.TypeOfHero.undefined)
            return null;
        var mine = Create(new(GameVars.hero4DEBUG, GameVars.gameTeam, GameVars.lobbyAbility, GameVars.skin, GameVars.glider_skin),
            "Player", Player_ID, isBot: false);
        GameVars.playersList.Add(mine);
        GameVars.playerInfo = mine;
        return mine;
    }

    public List<PlayerInfo> CreatePlayers() => Bots(players);

    static List<PlayerInfo> Bots(PlayerTemplate[] templates) =>
        [.. templates.Select((template, index) => Create(template, $"BOT-{index + 1}", firstChosen - index, isBot: true))];

    static PlayerInfo Create(PlayerTemplate template, string name, int id, bool isBot) => new()
    {
        heroType = template.hero, gameTeam = template.gameTeam, lobyAbbility = template.lobbyPower, skin = template.skin, gliderSkin = template.gliderSkin,
        heroName = name, playerID = id, isBot = isBot, isLockedIn = true,
    };
}
