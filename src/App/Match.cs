using System.Text.Json;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>A local match: in a window as any scene, or without a picture as fast as it goes.</summary>
static class Match
{
    const int longest = 3600;

    internal static void Register(Options options)
    {
        LoadVars.loadVars();
        MatchOptions.Choose(options.Text("heroes", options.Text("hero")));
        if (options.Text("side").Equals("b", StringComparison.OrdinalIgnoreCase))
            MatchOptions.Team = GameVars.GameTeam.TeamB;
        MatchOptions.OnlyBots = options.Has("bots");
        (MatchOptions.Cast, MatchOptions.OtherAbilities) = (options.Number("cast", 0), options.Has("other"));
        MatchOptions.Interface = () => new InGameGUI(new Canvas("match"));
        PictureBook.Open();
        Scenes.Register(Arena3Lanes.Name, Arena3Lanes.Build);
        Practice.Register();
        Fights.Register();
    }

    /// <summary>Ten bots play to the end; the result is one line.</summary>
    internal static int Run(Options options)
    {
        Log.IsOn = options.Has("log");
        Sound.IsOn = false;
        Chance.Seed(options.Number("seed", 1));
        Register(options);
        (MatchOptions.OnlyBots, MatchOptions.Interface) = (true, null);
        if (!options.Has("heroes") && !options.Has("hero"))
            MatchOptions.Hero = Chance.Pick(Enum.GetValues<GameVars.TypeOfHero>()[..^1]);
        Scenes.Load(Arena3Lanes.Name);
        string? result = null;
        GameVars.OnGameOver += winner => result = Tell(winner);
        while (result is null && Clock.Now < longest)
            World.Turn();
        Console.WriteLine(result ?? Tell(GameVars.GameTeam.undefined));
        return result is null ? 1 : 0;
    }

    static string Tell(GameVars.GameTeam winner) => JsonSerializer.Serialize(new
    {
        winner = winner.ToString(),
        seconds = (int)GameStateController.Instance!.GetTime(),
        score = new[] { GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB }.Select(team => ArenaMap.GetTowers().Count(tower => tower.dead && tower.gameTeam != team)),
        players = GameVars.playersList.Select(player =>
        {
            var row = Statistics.Instance.playerStats.Find(row => row.playerID == player.playerID);
            return new { hero = player.heroType.ToString(), team = player.gameTeam.ToString(), kills = row?.Kills, deaths = row?.Deaths, assists = row?.Assists, level = row?.Level };
        }),
    });
}
