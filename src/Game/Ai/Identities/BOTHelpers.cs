using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Bots take the empty seats of a match, each with a name, a hero, a lobby power and a dress.</summary>
public static partial class BOTHelpers
{
    const string profiles = "bot_profiles";

    static int TeamSize => GameVars.MAX_NUMBER_OF_PLAYERS / 2;

    /// <summary>A name that isn't in the list yet, and now is. When none can be found, several bots are called the same.</summary>
    public static BotProfile RandomBotName(List<BotProfile> used, GameModeType mode, string resource)
    {
        if (BotProfileList.GetBotProfiles(GameVars.region, mode.ToString(), resource) is { } all && all.Count >= GameVars.MAX_NUMBER_OF_PLAYERS)
            for (var attempt = 0; attempt < all.Count; attempt++)
            {
                var drawn = Chance.Pick(all);
                if (used.Exists(other => other.nickname == drawn.nickname))
                    continue;
                used.Add(drawn);
                return drawn;
            }
        return new() { nickname = "BOT", country = "RS" };
    }

    public static void FillEmptySlotsWithBots()
    {
        Log.Info("FillEmptySlotsWithBots");
        Log.Info($"Total number of players: {GameVars.playersList.Count}");
        List<BotProfile> used = [.. GameVars.playersList.Select(player => new BotProfile { nickname = player.heroName })];
        Fill(GameVars.GameTeam.TeamA, "Players in team A: ", lastId: 0);
        Fill(GameVars.GameTeam.TeamB, "Players in team B: ", lastId: -TeamSize);

        void Fill(GameVars.GameTeam team, string told, int lastId)
        {
            var count = GameVars.playersList.Count(player => player.gameTeam == team);
            Log.Info(told + count);
            for (; count < TeamSize; count++)
            {
                var profile = RandomBotName(used, GameVars.gameMode, profiles);
                var id = lastId - count - 1;
                while (GameVars.playersList.Exists(player => player.playerID == id))
                    id -= GameVars.MAX_NUMBER_OF_PLAYERS; // others may have brought bots of their own
                var bot = CreatePlayerInfo(team, GameVars.TypeOfHero.undefined, 0, GameVars.LobbyAbility.none, 0, profile.nickname!, id, isBot: true);
                bot.country = profile.country ?? "";
                GameVars.addPlayerToList(bot);
            }
        }
    }

    /// <summary>How strong heroes are in first matches, the player's account says.</summary>
    public static PlayerInfo CreatePlayerInfo(
        GameVars.GameTeam team, GameVars.TypeOfHero hero, int skin, GameVars.LobbyAbility power, int gliderSkin, string name, int id, bool isBot)
    {
        var player = new PlayerInfo(Network.Me)
        {
            gameTeam = team, heroType = hero, skin = skin, lobyAbbility = power, gliderSkin = gliderSkin,
            heroName = name, playerID = id, facebookID = id.ToString(), isBot = isBot,
        };
        if (AccountUserLoginData.IfAny is { offlineMode: false, Record: { } known })
            (player.coefficient_battle1, player.coefficient_battle2) = (known.coefficient_battle1, known.coefficient_battle2);
        return player;
    }

    // ---- what they play

    public static void LockInBots()
    {
        foreach (var player in GameVars.playersList)
            if (player.isBot)
                LockInBOTorPlayer(player, null, null);
    }

    /// <summary>Where no room waits for them, players who chose nothing get something.</summary>
    public static void LockInPlayers(GameModeType mode, List<GameVars.TypeOfHero>? freeHeroes)
    {
        if (mode is not (GameModeType.fakeCasual or GameModeType.singlePlayer))
            return;
        foreach (var player in GameVars.playersList)
            if (!player.isBot)
                LockInBOTorPlayer(player, freeHeroes, null);
    }

    public static void LockInBOTorPlayer(PlayerInfo player, List<GameVars.TypeOfHero>? freeHeroes, List<PlayerOwnedHero>? ownedHeroes)
    {
        if (!player.isLockedIn)
        {
            if (player.heroType == GameVars.TypeOfHero.undefined)
                SelectHeroType(player, freeHeroes);
            if (player.lobyAbbility == GameVars.LobbyAbility.none)
                player.lobyAbbility = SelectLobbyPower();
            if (player.isBot)
            {
                player.skin = SelectSkin(player.heroType, ownedHeroes?.Find(owned => owned.hero == player.heroType), Chance.Range(0, 100));
                player.gliderSkin = SelectGlider(Chance.Range(0, 100));
            }
        }
        player.isLockedIn = true;
    }

    /// <summary>Chooses a hero whom nobody of the same side plays, better one whom nobody plays at all. When all the free ones are taken, any other that is left.</summary>
    public static void SelectHeroType(PlayerInfo player, List<GameVars.TypeOfHero>? freeHeroes)
    {
        if (player.gameTeam is not (GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB))
            return;
        List<GameVars.TypeOfHero> all = [.. GameVars.AllHeroes];
        var left = Left(freeHeroes ?? all);
        if (left.Count == 0)
            left = Left(all);
        var rare = left.FindAll(hero => !GameVars.playersList.Exists(other => other.heroType == hero));
        player.heroType = Chance.Pick(rare.Count > 0 ? rare : left.Count > 0 ? left : all);

        List<GameVars.TypeOfHero> Left(List<GameVars.TypeOfHero> heroes) =>
            heroes.FindAll(hero => !GameVars.playersList.Exists(other => other.gameTeam == player.gameTeam && other.heroType == hero));
    }

    public static GameVars.LobbyAbility SelectLobbyPower() =>
        Chance.Pick([GameVars.LobbyAbility.rangedHealth, GameVars.LobbyAbility.shield, GameVars.LobbyAbility.reflectDamage]);

    /// <summary>Among the first of the owned ones; the share says how many of them.</summary>
    public static int SelectSkin(GameVars.TypeOfHero hero, PlayerOwnedHero? owned, int percentage) =>
        Chance.Range(0, percentage * (owned?.skins.Count ?? 1) / 100);

    public static int SelectGlider(int percentage) => Chance.Range(0, percentage * 4 / 100);
}
