namespace Ruckus.Game;

/// <summary>
/// Says who plays a match inside this program, by filling <see cref="GameVars.playersList"/>, from which every match begins:
/// <code>LocalMatch.Begin(GameVars.TypeOfHero.cop); LocalMatch.FillWithBots();</code>
/// </summary>
public static class LocalMatch
{
    const int own = 1;

    /// <summary>Apart from the numbers of those who fill the other seats.</summary>
    const int firstChosen = -101;

    /// <summary>The player takes the first seat. A bot there means that nobody plays and the player watches.</summary>
    public static void Begin(GameVars.TypeOfHero hero, GameVars.GameTeam team = GameVars.GameTeam.TeamA, bool isBot = false,
        GameVars.LobbyAbility power = GameVars.LobbyAbility.shield)
    {
        GameVars.resetData();
        Add(new(hero, team, power), Localization.Localize("player"), own, isBot);
    }

    /// <summary>The player with those who were found for him.</summary>
    /// <param name="own">His seat, with all that he brings along.</param>
    public static void Begin(PlayerInfo own, LobbyPlayerInfo[] found)
    {
        Seat(own, found);
        own.isLockedIn = true;
        BOTHelpers.LockInBots();
    }

    /// <summary>The same before anybody has chosen a hero.</summary>
    public static void Seat(PlayerInfo own, LobbyPlayerInfo[] found)
    {
        GameVars.resetData();
        (own.gameTeam, own.playerID) = (GameVars.GameTeam.TeamA, Math.Max(own.playerID, LocalMatch.own));
        GameVars.addPlayerToList(own);
        foreach (var bot in found.Where(player => player.isBot))
        {
            var team = bot.teamID % 2 != 0 ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;
            var seat = BOTHelpers.CreatePlayerInfo(team, GameVars.TypeOfHero.undefined, 0, GameVars.LobbyAbility.none,
                0, bot.heroName, bot.playerID, isBot: true);
            (seat.country, seat.avatar_id) = (bot.country, bot.avatar_id);
            GameVars.addPlayerToList(seat);
        }
    }

    /// <summary>A bot with a hero of one's choice.</summary>
    public static void AddBot(GameVars.TypeOfHero hero, GameVars.GameTeam team)
    {
        var number = GameVars.playersList.Count;
        Add(new(hero, team), $"BOT-{number}", firstChosen - number, isBot: true);
    }

    /// <summary>Five on each side.</summary>
    public static void FillWithBots()
    {
        BOTHelpers.FillEmptySlotsWithBots();
        BOTHelpers.LockInBots();
    }

    static void Add(PlayerTemplate seat, string name, int id, bool isBot)
    {
        var player = BOTHelpers.CreatePlayerInfo(seat.gameTeam, seat.hero, seat.skin, seat.lobbyPower, seat.gliderSkin, name, id, isBot);
        player.isLockedIn = true;
        GameVars.addPlayerToList(player);
    }

    /// <summary>What the player has mastered with his hero counts here, too. Rooms ask the services for it.</summary>
    public static void BringMastery()
    {
        if (GameVars.playerInfo is { isBot: false } own && AccountUserLoginData.IfAny?.Record.master_quests.GetHeroData(own.heroType)?.data is { } mastery)
            (own.masteryQuestsLevel, own.masteryCurrentPower) = (mastery.currentLevel, mastery.currentPower);
    }

    /// <summary>Makes the player's own seat known, once the list is complete.</summary>
    public static void TakeSeat()
    {
        if ((GameVars.playersList.Find(player => !player.isBot) ?? GameVars.playersList.FirstOrDefault()) is not { } mine)
            return;
        GameVars.spectateMode = mine.isBot;
        GameVars.playerInfo = mine;
        GameVars.playerID = mine.playerID;
        GameVars.gameTeam = mine.gameTeam;
        GameVars.lobbyAbility = mine.lobyAbbility;
        if (!mine.isBot)
            GameVars.heroName = mine.heroName; // no log-in has told it to who plays without services
    }
}
