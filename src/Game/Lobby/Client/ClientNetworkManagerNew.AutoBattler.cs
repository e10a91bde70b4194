using Ruckus.Engine;

namespace Ruckus.Game;

// The ways into an automatic battle. It is played on this machine alone; ChooseGamePanel.AutoBattlerGame is the usual way here.
partial class ClientNetworkManagerNew
{
    int askedForBattle;

    /// <summary>Against the next enemy of the adventure. Whoever asks again before the answer is there wants the same battle.</summary>
    public void matchingAutoBattler()
    {
        var asked = ++askedForBattle;
        rematchingAutoBattler(() =>
        {
            if (asked == askedForBattle)
                continueToLoadAutoBattler();
        });
    }

    /// <summary>The player has gone elsewhere. When his enemy is known at last, he stays there.</summary>
    public void ForgetBattle() => askedForBattle++;

    /// <summary>The same again, for whoever is in the battle's scene already.</summary>
    public void rematchingAutoBattler(Action callback, Action? failed = null)
    {
        SeatForBattle();
        KeptReports.Instance.Before(() => AccountUserLoginData.Instance.LoadMatchingFormation(callback, failed));
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.SELECTGAME, GameVars.gameMode.ToString());
    }

    /// <summary>Against the schedule of this number.</summary>
    public void loadDemo(int schedule)
    {
        SeatForBattle();
        AccountUserLoginData.Instance.playersForMatch = new(); // nobody was matched
        Run(AccountUserLoginData.Instance.LoadDemoFormations(schedule, continueToLoadAutoBattler));
    }

    /// <summary>One hero against one hero, minion or plant.</summary>
    public void loadAutoBattler(GameVars.TypeOfCategory heroA, GameVars.TypeOfCategory heroB, int levelA, int levelB)
    {
        SeatForBattle();
        (levelA, levelB) = (Math.Clamp(levelA, 1, GameVars.GetMaxUnitLevel(heroA)), Math.Clamp(levelB, 1, GameVars.GetMaxUnitLevel(heroB)));
        var account = AccountUserLoginData.Instance;
        (account.AutoBattlerFormationA, account.AutoBattlerFormationB) = (GetFormationWithHero(heroA, levelA), GetFormationWithHero(heroB, levelB));
        account.playersForMatch = new();
        // Only waves are fought: his opponent is one of a single unit.
        account.formationSchedule = new()
        {
            name = UnitUnlockPanel.KeyOf(heroB),
            units = [new() { typeOfActor = GameVars.ConvertCategoryToActor(heroB), typeOfCategory = heroB, level = levelB, quantity = 1 }],
        };
        continueToLoadAutoBattler();
    }

    static AutoBattlerFormation GetFormationWithHero(GameVars.TypeOfCategory hero, int level) => new()
    {
        size = [8, 8],
        units = [new() { typeOfActor = GameVars.ConvertCategoryToActor(hero), typeOfCategory = hero, level = level, quantity = 1, position = [0, 4] }],
    };

    static void SeatForBattle()
    {
        GameVars.ClearPlayersList();
        GameVars.gameTeam = GameVars.GameTeam.TeamA;
        var mine = createMyPlayerInfo();
        mine.gameTeam = GameVars.GameTeam.TeamA;
        GameVars.addPlayerToList(mine);
        GameVars.playerInfo = mine;
    }

    void continueToLoadAutoBattler()
    {
        if (AccountUserLoginData.Instance.formationSchedule is not { CanBeFought: true })
        {
            MessageBox.Show(MessageBox.Type.Info, "", Localization.Localize("battle_no_enemy"));
            return;
        }
        GameVars.DEBUG = true; // not before: whoever has gone elsewhere may be in a room with others
        LoadingScreenController.Initialize(2);
        LoadingScreen.Show();
        Run(LoadBattle());
    }

    static IEnumerator<Wait> LoadBattle()
    {
        yield return Wait.Until(() => LoadingScreen.IsCovering);
        SceneSwitcher.Instance?.SwitchScene(GameVars.SCENE_AUTOBATTLER, withInterscene: true);
    }
}
