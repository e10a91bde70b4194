using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

// Matches to try something out, scenes, and what the next match has.
static partial class CommandLine
{
    /// <summary>Terms hold until the program ends, also where a kind of match has its own.</summary>
    static MatchTerms Terms
    {
        get
        {
            if (World.Only<Lasting>() is { } known)
                return known.Terms;
            var place = new SceneObject("console") { Survives = true };
            return place.Add(new Lasting { Terms = place.Add<MatchTerms>() }).Terms;
        }
    }

    sealed class Lasting : Component
    {
        public required MatchTerms Terms { get; init; }
    }

    /// <summary>What is switched off here, no arena switches on again. A room takes it from whoever has opened the match, and has a role.</summary>
    static bool Switch(string setting, bool isOn)
    {
        Terms.Set(setting, isOn);
        if (setting is not (nameof(GameVars.wHPbars) or nameof(GameVars.wVFX) or nameof(GameVars.wUI) or nameof(GameVars.wZoomLimit))) // of his own screen
            ClientRoomCommunicator.Instance.OrNull()?.sendCheats();
        var others = testArenaVars.Without.Where(name => name != setting);
        testArenaVars.Without = [.. isOn ? others : others.Append(setting)];
        return isOn;
    }

    static string SwitchPart(string setting, string[] words)
    {
        Switch(setting, OnUnlessOff(words));
        return getInfo();
    }

    static string setBots(string[] words) => SwitchPart(nameof(GameVars.wBots), words);
    static string setMinions(string[] words) => SwitchPart(nameof(GameVars.wMinions), words);
    static string setBigBoss(string[] words) => SwitchPart(nameof(GameVars.wBigBoss), words);
    static string setBomber(string[] words) => SwitchPart(nameof(GameVars.wBomber), words);
    static string setNPC(string[] words) => SwitchPart(nameof(GameVars.wNPC), words);
    static string setHPbars(string[] words) => SwitchPart(nameof(GameVars.wHPbars), words);
    static string setVFX(string[] words) => SwitchPart(nameof(GameVars.wVFX), words);
    static string setGold(string[] words) => SwitchPart(nameof(GameVars.wGold), words);
    static string setUI(string[] words) => $"game will be with UI: {Switch(nameof(GameVars.wUI), OnUnlessOff(words))}\n";
    static string setSuperAttack(string[] words) => $"Super Attacks are {Switch(nameof(GameVars.wSuperAttack), OnUnlessOff(words))}\n";

    static string setDps(string[] words)
    {
        Terms.Set(nameof(GameVars.wDps), OffUnlessOn(words));
        return $"dps display is {GameVars.wDps}\n";
    }

    static string setReport(string[] words)
    {
        Terms.Set(nameof(GameVars.wReport), OffUnlessOn(words));
        return $"in-game Report is {GameVars.wReport}\n";
    }

    static string BotDebug(string[] words)
    {
        GameVars.BOT_DEBUG = OffUnlessOn(words);
        return $"Bot debug set to: {GameVars.BOT_DEBUG}. ";
    }

    static string setTestOrderMode(string[] words)
    {
        GameVars.TEST_ORDER = OffUnlessOn(words);
        return $"Test order variable set to: {GameVars.TEST_ORDER}";
    }

    static string setAutobot(string[] words)
    {
        if (IsNumber(words, out var seconds))
            Terms.Set(nameof(GameVars.wAutobot), seconds);
        GameManager.Instance.OrNull()?.Autobot();
        return (GameVars.wAutobot > 1 ? $"Autobot start timeout is set to: {Write(GameVars.wAutobot)} second(s)\n" : "Autobot is off.") + "\n"
            + (NetworkUtils.IsClient ? "It plays only for who is alone.\n" : "");
    }

    // ---- matches of this program alone

    /// <summary>Whoever sets out for another place gives up his seat, and nobody there waits for him.</summary>
    static void LeaveRoom() => ClientRoomCommunicator.Instance.OrNull()?.MakeWay();

    /// <summary>That it is played alone is set where it begins: if nobody has come to fight, the next match is with others.</summary>
    static void SetUpLocalMatch()
    {
        LeaveRoom();
        (GameVars.spectateMode, GameVars.customServer, GameVars.gameMode) = (false, false, GameModeType.singlePlayer);
    }

    static string setSinglePlayer(string[] words)
    {
        SetUpLocalMatch();
        return PlayAlone(withBots: false);
    }

    static string setOffline(string[] words)
    {
        LeaveRoom();
        (GameVars.DEBUG, GameVars.customServer) = (true, false);
        return PlayAlone(withBots: true);
    }

    static string PlayAlone(bool withBots)
    {
        if (networkManager is { } hub)
        {
            LocalMatch.Begin(ClientNetworkManagerNew.createMyPlayerInfo(), []);
            if (withBots)
                LocalMatch.FillWithBots();
            WayToMatch.IsByAir = true;
            hub.connectOffline();
        }
        return getInfo();
    }

    static string setAutoBattler(string[] words)
    {
        var (a, b, levelA, levelB) = ("", "", 1, 1);
        if (words.Length == 5)
            (a, levelA, b, levelB) = (words[1], int.Parse(words[2], CultureInfo.InvariantCulture), words[3], int.Parse(words[4], CultureInfo.InvariantCulture));
        else if (words.Length == 3)
            (a, b) = (words[1], words[2]);
        // A battle begins with the own first hero; anything may come to meet him.
        if (KindOf(a, out var heroA) != GameVars.TypeOfActor.hero || KindOf(b, out var heroB) == GameVars.TypeOfActor.undefined)
            return "Incorrect argument(s)";
        SetUpLocalMatch(); // not before: whoever mistypes stays in his room
        if (networkManager is not { } hub)
            return "ab [heroA] [heroB]";
        hub.loadAutoBattler(heroA, heroB, levelA, levelB);
        return $"Playing {a}({levelA}) against {b}({levelB})";

        static GameVars.TypeOfActor KindOf(string name, out GameVars.TypeOfCategory category) =>
            Enum.TryParse(name, ignoreCase: true, out category) ? GameVars.ConvertCategoryToActor(category) : GameVars.TypeOfActor.undefined;
    }

    static string autoBattlerMatching(string[] words)
    {
        SetUpLocalMatch();
        if (IsWhole(words, out var place))
            AccountUserLoginData.Instance.BattleLocationIndex = place;
        networkManager?.matchingAutoBattler();
        return "Matching AutoBattler player...";
    }

    static string demo(string[] words)
    {
        SetUpLocalMatch();
        _ = IsWhole(words, out var schedule);
        if (float.TryParse(Argument(words, 2), NumberStyles.Float, CultureInfo.InvariantCulture, out var points))
            AccountUserLoginData.Instance.BalancePoints = points;
        networkManager?.loadDemo(schedule);
        return networkManager is null ? "No demo match." : "Playing demo match.";
    }

    // ---- scenes

    static string tutorialTest(string[] words)
    {
        if (GameVars.gameState == GameVars.GameState.InGame)
            return "Please return to Lobby.";
        TrainingPorgressPanel.Begin(1);
        return "Tutorial is starting...";
    }

    static string showcase(string[] words) => LeaveFor(GameVars.SCENE_SHOWCASE, "Showcase is starting...");
    static string testVFX(string[] words) => LeaveFor(GameVars.SCENE_TESTVFX, "Test VFX is starting...");
    static string loadEmptyScene(string[] words) => GoTo(GameVars.SCENE_EMPTY, "loading emtpy scene...", withInterscene: true);
    static string loadScene(string[] words) => words.Length < 2 ? "please specify scene" : GoTo(words[1], "loading scene...");

    static string LeaveFor(string scene, string reply) =>
        GameVars.gameState == GameVars.GameState.InGame ? "Please return to Lobby." : GoTo(scene, reply);

    static string GoTo(string scene, string reply, bool withInterscene = false)
    {
        if (!Scenes.Names.Contains(scene))
            return notHere;
        LeaveRoom();
        if (GameVars.gameState == GameVars.GameState.InGame)
            GameVars.gameState = GameVars.GameState.AfterGame; // the match that he leaves is none any more
        SceneSwitcher.Instance?.SwitchScene(scene, withInterscene);
        return reply;
    }

    // ---- the rest

    /// <summary>Where the match is decided; a player's program in a room changes nothing.</summary>
    static string twitchEvent(string[] words)
    {
        _ = IsWhole(words, out var number);
        TwitchControllerManager.instance.OrNull()?.ActivateControllerFromList(number);
        return $"Twitch event fired {number}\n";
    }

    static string ShowOffer(string[] words)
    {
        SpecialOfferBanner.Show();
        return "OK";
    }

    static string ShowBoosterAccount(string[] words)
    {
        SpecialOfferBanner.Show(ShopCardsItemModel.ShopItemType.custom);
        return "OK";
    }

    static string DefTower(string[] words)
    {
        if (words is [_, "info"])
            return $"Tower 1: {Write(BotVariables.returnDistanceTower1)}, {Write(BotVariables.returnChanceTower1)}%\n"
                + $"Tower 2: {Write(BotVariables.returnDistanceTower2)}, {Write(BotVariables.returnChanceTower2)}%\n"
                + $"Tower 3: {Write(BotVariables.returnDistanceTower3)}, {Write(BotVariables.returnChanceTower3)}%\n";
        if (words is not [_, var tower, var distance, var chance])
            return "Not enough params, 3 expected.";
        switch (tower)
        {
            case "1":
                (BotVariables.returnDistanceTower1, BotVariables.returnChanceTower1) = (Number(distance), Number(chance));
                break;
            case "2":
                (BotVariables.returnDistanceTower2, BotVariables.returnChanceTower2) = (Number(distance), Number(chance));
                break;
            case "3":
                (BotVariables.returnDistanceTower3, BotVariables.returnChanceTower3) = (Number(distance), Number(chance));
                break;
        }
        return $"Defend tower parameters set: \nTower: {tower}; Distance: {distance}; Prob: {chance}%";
    }

    static string DefBase(string[] words)
    {
        if (words is [_, "info"])
            return $"Base: {Write(BotVariables.returnDistanceBase)}, {Write(BotVariables.returnChanceBase)}%\n";
        if (words is not [_, var distance, var chance])
            return "Not enough params, 2 expected.";
        (BotVariables.returnDistanceBase, BotVariables.returnChanceBase) = (Number(distance), Number(chance));
        return $"Defend base parameters set: \nBase: {distance}; Prob: {chance}%";
    }

    static float Number(string word) => float.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture);
}
