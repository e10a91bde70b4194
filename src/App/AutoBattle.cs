using System.Text.Json;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Automatic battles without a picture, as fast as they go. The same seed gives the same line.</summary>
static class AutoBattle
{
    const int longest = 600;

    /// <summary>One battle against each schedule from "enemy" to "until".</summary>
    internal static int Run(Options options)
    {
        Log.IsOn = options.Has("log");
        Sound.IsOn = false;
        var isOver = true;
        var first = options.Number("enemy", 0);
        for (var enemy = first; enemy <= options.Number("until", first); enemy++)
            isOver &= Play(enemy, options);
        return isOver ? 0 : 1;
    }

    static bool Play(int enemy, Options options)
    {
        World.Reset();
        Chance.Seed(options.Number("seed", 1));
        GameVars.wUI = false;
        Match.Register(options);
        Choose(enemy, options.Number("level", 0));
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(BattleScene.Name);
        World.Run(0.1);
        var player = new SimpleBattler();
        double? ended = null;
        GameVars.OnGameOver += Note;
        while (ended is null && Clock.Now < longest)
        {
            World.Turn();
            player.Play();
        }
        GameVars.OnGameOver -= Note;
        var battle = GameManager4AutoBattler.Instance!;
        Console.WriteLine(JsonSerializer.Serialize(new
        {
            enemy, winner = GameVars.winnerTeam.ToString(), seconds = Math.Round((ended ?? Clock.Now) - GameVars.zero_time, 1),
            waves = battle.formationScheduler.currentWave, placed = player.Placed, raised = player.Raised, plants = player.Planted,
            left = battle.actorsDistribution.GetAllActors.Count(actor => actor.IsHero() && actor.gameTeam == GameVars.GameTeam.TeamA),
            elixir = battle.actorsDistribution.ElixirAmount, most = player.MostActors,
        }));
        return ended is not null;

        void Note(GameVars.GameTeam winner) => ended = Clock.Now;
    }

    /// <summary>Both sides, as the account would have them.</summary>
    /// <param name="level">Of all the player's units; 0 leaves them as they are.</param>
    internal static void Choose(int enemy, int level = 0)
    {
        var account = AccountUserLoginData.Instance;
        account.offlineMode = true;
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        account.AutoBattlerFormationA = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
        if (level > 0)
            account.AutoBattlerFormationA.units.ForEach(unit => unit.level = level);
        account.formationSchedule = Records.Read<WaveFormations>(Documents.Read("wave_formations.json")).formations.Find(schedule => schedule.id == enemy)
            ?? throw new ArgumentException($"There is no enemy {enemy}.");
        account.BattleLocationIndex = account.formationSchedule.battleLocation;
    }
}
