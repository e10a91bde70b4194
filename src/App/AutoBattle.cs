using System.Globalization;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Automatic battles without a picture, as fast as they go. The same seed gives the same line.</summary>
static class AutoBattle
{
    const int longest = 600, highest = 4;

    /// <summary>One battle against each schedule from "enemy" to "until"; with "seeds" so many, and how often they are won.</summary>
    internal static int Run(Options options)
    {
        Log.PrintsNotes = options.Has("log"); // of a document that can't be read he hears in any case
        Sound.IsOn = false;
        var isOver = true;
        var (first, seed) = (options.Number("enemy", 0), options.Number("seed", 1));
        for (var enemy = first; enemy <= options.Number("until", first); enemy++)
            if (options.Has("seeds"))
                Tell(enemy, [.. Enumerable.Range(seed, options.Whole("seeds", 200, least: 1)).Select(each => Play(enemy, each, options))]);
            else
            {
                var battle = Play(enemy, seed, options);
                Console.WriteLine(battle);
                isOver &= battle["winner"].Text != nameof(GameVars.GameTeam.undefined);
            }
        return isOver ? 0 : 1;
    }

    static void Tell(int enemy, Json[] battles)
    {
        var won = battles.Count(battle => battle["winner"].Text == nameof(GameVars.GameTeam.TeamA));
        var seconds = battles.Select(battle => battle["seconds"].Double).Order().ToArray();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"enemy {enemy,2}: {100f * won / battles.Length,3:0} % won, "
            + $"{(float)battles.Length / Math.Max(1, won):0.0} tries for a victory, half of them below {seconds[seconds.Length / 2]:0} s"));
    }

    /// <param name="owned">The player's gear, as the services list it, and what his heroes wear.</param>
    internal static bool IsWon(int enemy, int seed, AutoBattlerFormation team, string owned, string worn) => Play(enemy, seed, new([]), () =>
    {
        AccountUserLoginData.Instance.AutoBattlerFormationA = team;
        CardsParamsCalculator.itemsJson = Json.Parse(Documents.Read("items.json"));
        CardsParamsCalculator.ParseOwnedItems(owned);
        CardsParamsCalculator.ParseEuippedItems(worn);
    })["winner"].Text == nameof(GameVars.GameTeam.TeamA);

    static Json Play(int enemy, int seed, Options options, Action? prepare = null)
    {
        World.Reset();
        Series.Deal(seed);
        GameVars.wUI = false;
        Match.Register(options);
        Choose(enemy, options.Number("level", 0), options.Text("team"), options.Number("ahead", 0));
        prepare?.Invoke();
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
        return new()
        {
            ["enemy"] = enemy, ["winner"] = $"{(ended is null ? GameVars.GameTeam.undefined : GameVars.winnerTeam)}",
            ["seconds"] = Math.Round((ended ?? Clock.Now) - GameVars.zero_time, 1), ["waves"] = battle.formationScheduler.currentWave,
            ["placed"] = player.Placed, ["raised"] = player.Raised, ["plants"] = player.Planted,
            ["left"] = battle.actorsDistribution.GetAllActors.Count(actor => actor.IsHero() && actor.gameTeam == GameVars.GameTeam.TeamA),
            ["elixir"] = battle.actorsDistribution.ElixirAmount, ["most"] = player.MostActors,
        };

        void Note(GameVars.GameTeam winner) => ended = Clock.Now;
    }

    /// <summary>Both sides, as the account would have them.</summary>
    /// <param name="level">Of all the player's heroes. At 0 one of them has risen after every second quest on the way there, but for the last: his place is needed.</param>
    /// <param name="team">Other units for him, such as "grandma,butcher,joffrey,hipster,chimney,plant_range,plant_health".</param>
    /// <param name="ahead">So many levels more than that.</param>
    internal static void Choose(int enemy, int level = 0, string team = "", int ahead = 0)
    {
        var account = AccountUserLoginData.Instance;
        account.offlineMode = true;
        GameVars.autoBattlerConfiguration = Records.Read<AutoBattlerConfiguration>(Documents.Read("autobattler.json"));
        account.AutoBattlerFormationA = AutoBattlerFormation.LoadFromLocalFile("OFFLINE/formation1")!;
        var units = Enum.GetValues<GameVars.TypeOfCategory>()
            .Where(one => GameVars.ConvertCategoryToActor(one) is GameVars.TypeOfActor.hero or GameVars.TypeOfActor.plant);
        foreach (var (unit, name) in account.AutoBattlerFormationA.units.Zip(team.Split(',', StringSplitOptions.RemoveEmptyEntries)))
        {
            (unit.typeOfCategory, unit.level) = (Options.OneOf(name, units), 1);
            unit.typeOfActor = GameVars.ConvertCategoryToActor(unit.typeOfCategory);
        }
        var heroes = account.AutoBattlerFormationA.units.FindAll(unit => unit.typeOfActor == GameVars.TypeOfActor.hero);
        var (rising, risen) = (heroes.Count - 1, Math.Max(0, (enemy - 1) / 2 + ahead));
        foreach (var (number, hero) in heroes.Index())
            hero.level = level > 0 ? level : number == rising ? 1 : Math.Min((risen + rising - 1 - number) / rising + 1, highest);
        account.formationSchedule = Records.Read<WaveFormations>(Documents.Read("wave_formations.json")).formations.Find(schedule => schedule.id == enemy)
            ?? throw new SlipException($"There is no enemy {enemy}.");
    }
}
