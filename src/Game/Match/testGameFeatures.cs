using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Starts a match with some of its parts only. All later matches of the process keep the choice.</summary>
public sealed class testGameFeatures : Column
{
    static readonly string[] parts =
        [nameof(GameVars.wBots), nameof(GameVars.wMinions), nameof(GameVars.wBigBoss), nameof(GameVars.wNPC), nameof(GameVars.wBomber)];

    readonly Toggle[] toggles = [.. parts.Select(part => new Toggle { Name = part, IsOn = !testArenaVars.Without.Contains(part) })];

    public testGameFeatures()
    {
        Gap = 10;
        Children =
        [
            .. toggles.Select(toggle => new Row { Gap = 10, Children = [toggle, new Label(toggle.Name[1..]) { Style = Theme.Heading }] }),
            new Button { Name = "play", Key = "play", Style = Theme.Key, Clicked = StartGame },
        ];
    }

    void StartGame()
    {
        testArenaVars.Without = [.. toggles.Where(toggle => !toggle.IsOn).Select(toggle => toggle.Name)];
        LoadVars.loadVars();
        var hero = GameVars.playersList.FirstOrDefault()?.heroType ?? GameVars.TypeOfHero.undefined;
        GameVars.resetData();
        if (hero != GameVars.TypeOfHero.undefined)
        {
            LocalMatch.Begin(hero);
            if (!testArenaVars.Without.Contains(nameof(GameVars.wBots)))
                GameVars.playersList.AddRange(testCreatePlayerList.CreatePlayersList());
        }
        Scenes.Load(GameVars.SCENE_GAME);
    }
}
