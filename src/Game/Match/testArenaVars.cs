using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What takes part in a local match, and who plays where nobody has said so before.</summary>
public sealed class testArenaVars : Component
{
    public bool wGlider = true, wBots = true, wMinions = true, wGold = true, wUI = true;
    public bool wGameQuests, wBigBoss = true, wNPC = true, wBomber = true;
    public bool SpectateMode, CameraOnTotal, BotDebug, RandomBOTS;
    public int Player_ID = 1, skin, gliderSkin;
    public GameVars.TypeOfHero debugHero = GameVars.TypeOfHero.ninja;
    public GameVars.LobbyAbility debugLobbyPower = GameVars.LobbyAbility.shield;
    public GameVars.GameTeam debugGameTeam = GameVars.GameTeam.TeamA;
    public testCreatePlayerList? testCreatePlayerList;

    /// <summary>Names of switches that stay off, whatever the arena wants.</summary>
    public static string[] Without { get; set; } = [];

    public static testArenaVars? Instance => World.Only<testArenaVars>();

    public void SetVars(bool myPlayerBot)
    {
        GameVars.spectateMode = SpectateMode;
        var hasGlider = wGlider && (GameVars.configJSON is not { } config || !config.Has("glider") || config["glider"].Bool);
        var terms = Add<MatchTerms>().Set(nameof(GameVars.wGlider), hasGlider).Set(nameof(GameVars.wBots), wBots)
            .Set(nameof(GameVars.wMinions), wMinions).Set(nameof(GameVars.wGold), wGold).Set(nameof(GameVars.wUI), wUI)
            .Set(nameof(GameVars.wGameQuests), wGameQuests).Set(nameof(GameVars.wBigBoss), wBigBoss).Set(nameof(GameVars.wNPC), wNPC)
            .Set(nameof(GameVars.wBomber), wBomber).Set(nameof(GameVars.CameraOnTotal), CameraOnTotal || GameVars.CameraOnTotal)
            .Set(nameof(GameVars.BOT_DEBUG), BotDebug || GameVars.BOT_DEBUG);
        foreach (var part in Without)
            terms.Set(part, false);
        if (GameVars.FAKE_CASUAL_MODE)
            FakeCasualParams.Ease(terms);
        if (GameVars.playersList.Count > 0 && !GameVars.TUTORIAL)
            return;
        GameVars.gameTeam = debugGameTeam;
        GameVars.hero4DEBUG = debugHero;
        GameVars.skin = skin;
        GameVars.lobbyAbility = debugLobbyPower;
        GameVars.glider_skin = gliderSkin;
        if (GameVars.TUTORIAL)
        {
            GameVars.playersList.Clear(); // a pupil learns alone
            TakeStoredChoices();
        }
        GameVars.playerID = Player_ID;
        if (testCreatePlayerList.CreateMyPlayer(GameVars.playerID) is not { } mine)
            return;
        mine.isBot = myPlayerBot;
        if (!GameVars.wBots || GameVars.TUTORIAL || GameVars.gameMode == GameModeType.singlePlayer)
            return;
        if (RandomBOTS)
            LocalMatch.FillWithBots();
        else
            GameVars.playersList.AddRange(testCreatePlayerList?.CreatePlayers() ?? testCreatePlayerList.CreatePlayersList());
    }

    /// <summary>Lessons are given to grandma, for they teach her abilities. The rest is as the player has chosen.</summary>
    static void TakeStoredChoices()
    {
        const GameVars.TypeOfHero pupil = GameVars.TypeOfHero.grandma;
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        GameVars.hero4DEBUG = pupil;
        GameVars.skin = PrefManager.GetSelectedSkin(pupil);
        if (Enum.TryParse<GameVars.LobbyAbility>(PrefManager.GetSelectedLobbyPower(), ignoreCase: true, out var power))
            GameVars.lobbyAbility = power;
        GameVars.glider_skin = PrefManager.GetSelectedGliderID();
    }
}
