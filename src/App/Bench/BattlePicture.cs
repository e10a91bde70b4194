using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>A hundred units in one yard, nearly all of them in one heap. Nobody falls, so that they stay as many.</summary>
sealed class BattlePicture : PictureMeasure
{
    const int heroes = 12, minions = 92, boxes = 4;

    protected override string Load()
    {
        Match.Register(new([]));
        AutoBattle.Choose(0);
        GameVars.autoBattlerConfiguration!.elixir_prices.start = 100_000;
        AccountUserLoginData.Instance.formationSchedule = new()
        {
            units = [.. Enumerable.Range(0, minions).Select(number => new ScheduleUnit
            {
                typeOfActor = GameVars.TypeOfActor.minion, typeOfCategory = GameVars.TypeOfCategory.minion1 + number % 3, level = 1 + number % 3,
                quantity = 1, spawnLocation = number % boxes, time = number * 0.05f,
            })],
        };
        (GameVars.wUI, GameVars.wTutorial) = (true, false); // a lesson would hold the time
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(3);
        var battle = GameManager4AutoBattler.Instance!;
        for (var placed = 0; placed < heroes; placed++)
            battle.actorSpawnManager.Place(battle.actorSpawnManager.Offers[0], default);
        for (var second = 0; second < 8; second++)
        {
            foreach (var actor in battle.actorsDistribution.GetAllActors)
                actor.health = actor.maxHealth = 1e6f;
            World.Run(1);
        }
        return $"a battle of {battle.actorsDistribution.GetAllActors.Count} units";
    }
}
