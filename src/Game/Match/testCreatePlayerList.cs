using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One more player of a local match.</summary>
public readonly record struct PlayerTemplate(
    GameVars.TypeOfHero hero, GameVars.GameTeam gameTeam, GameVars.LobbyAbility lobbyPower = GameVars.LobbyAbility.rangedHealth,
        int skin = 0, int gliderSkin = 0);

/// <summary>Makes the records of a local match's players.</summary>
public sealed class testCreatePlayerList : Component
{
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

    public List<PlayerInfo> CreatePlayers()
    {
        List<BotProfile> used = [];
        return [.. players.Select((template, index) =>
            Create(template, BOTHelpers.RandomBotName(used, GameVars.gameMode, "bot_profiles").nickname!, -index - 1, isBot: true))];
    }

    /// <summary>Always the same nine, so that what was tried can be tried again. With the own hero each side has five.</summary>
    public static List<PlayerInfo> CreatePlayersList()
    {
        var (isA, a, b) = (GameVars.gameTeam != GameVars.GameTeam.TeamB, GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB);
        PlayerTemplate[] nine =
        [
            new(GameVars.TypeOfHero.joffrey, a), new(GameVars.TypeOfHero.bo_ban, a), new(GameVars.TypeOfHero.butcher, a), new(GameVars.TypeOfHero.chimney, a),
            isA ? new(GameVars.TypeOfHero.cop, b) : new(GameVars.TypeOfHero.fisherman, a),
            new(GameVars.TypeOfHero.foodini, b), new(GameVars.TypeOfHero.grandma, b), new(GameVars.TypeOfHero.hipster, b),
            new(GameVars.TypeOfHero.invalidos, b),
        ];
        return [.. nine.Select((template, index) => Create(template, $"BOT-{index + 1}", -index - 1, isBot: true))];
    }

    static PlayerInfo Create(PlayerTemplate template, string name, int id, bool isBot) => new()
    {
        heroType = template.hero, gameTeam = template.gameTeam, lobyAbbility = template.lobbyPower, skin = template.skin, gliderSkin = template.gliderSkin,
        heroName = name, playerID = id, isBot = isBot, isLockedIn = true,
    };
}
