using System.Text.Json;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;

namespace Ruckus.App;

/// <summary>A local match: in a window as any scene, or without a picture as fast as it goes.</summary>
static class Match
{
    const int longest = 3600;

    internal static void Register(Options options)
    {
        LoadVars.loadVars();
        PictureBook.Open();
        Templates.RegisterForRooms();
        Scenes.Register(Arena3Lanes.Name, Arena3Lanes.Build);
        Practice.Register();
        LessonBook.Register();
        LevelOne.Register();
        LevelTwo.Register();
        LevelThree.Register();
        BattleScene.Register();
        Fights.Register();
        testArenaVars.Without = options.Text("without").Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (Array.Find(testArenaVars.Without, part => typeof(GameVars).GetField(part) is null) is { } unknown)
            throw new SlipException($"Matches have no {unknown}.");
        (Practice.Cast, Practice.OtherAbilities) = (options.Number("cast", 0), options.Has("other"));
    }

    /// <summary>The heroes that were asked for: the player's, then one for each side in turn. Bots among themselves don't need a first one.</summary>
    internal static GameVars.TypeOfHero[] Heroes(Options options) =>
    [
        .. options.Text("heroes", options.Text("hero")).Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(hero => Options.OneOf(hero, GameVars.AllHeroes)).DefaultIfEmpty(options.Has("bots") || options.Has("beginner")
                ? Chance.Pick(Enum.GetValues<GameVars.TypeOfHero>()[..^1]) : GameVars.TypeOfHero.butcher),
    ];

    static GameVars.GameTeam Side(string written) => written.ToLowerInvariant() switch
    {
        "a" => GameVars.GameTeam.TeamA,
        "b" => GameVars.GameTeam.TeamB,
        _ => throw new SlipException($"There is no side \"{written}\", but a and b."),
    };

    /// <summary>Says who plays. In the practice yard the player is alone.</summary>
    internal static void LineUp(Options options, bool isAlone = false)
    {
        GameVars.gameMode = Options.OneOf(options.Text("mode", nameof(GameModeType.training)), Enum.GetValues<GameModeType>());
        var heroes = Heroes(options);
        LocalMatch.Begin(heroes[0], Side(options.Text("side", "a")), options.Has("bots"));
        GameVars.playersList[0].currentTrophy = options.Number("trophies", 1);
        if (isAlone)
            return;
        foreach (var (index, hero) in heroes.Skip(1).Index())
            LocalMatch.AddBot(hero, index % 2 == 0 ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA);
        LocalMatch.FillWithBots();
    }

    /// <summary>Ten bots, or nine and a beginner, and nobody who looks on.</summary>
    internal static void Begin(Options options)
    {
        GameVars.wUI = false;
        Register(options);
        LineUp(options.Has("beginner") ? options : options.With("bots"));
        if (options.Has("matches"))
            BeNew(options.Whole("matches", 1, least: 1) - 1);
        if (options.Has("able") && options.Has("beginner"))
            StagedPlayer.MakeAble(GameVars.playersList[0]);
        GameVars.OnGameBegin -= AwaitHeroes;
        if (!GameVars.FAKE_CASUAL_MODE)
            GameVars.OnGameBegin += AwaitHeroes;
        Scenes.Load(Arena3Lanes.Name);
    }

    static void AwaitHeroes() => GameManager.Instance!.GameManagerInitialized += TakeLanes;

    /// <summary>
    /// Bots go where they go in a room. In local play, which a newcomer's first matches are, two of each side begin on the lower lane and one on the
    /// upper. That suits side A: bombers come to its own ground beside the lower one.
    /// </summary>
    static void TakeLanes()
    {
        foreach (var side in GameVars.heroesList.Where(hero => hero.isBot).GroupBy(hero => hero.gameTeam))
            foreach (var (index, hero) in side.Index())
                hero.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)!.lane = MatchRoom.BotLanes[index % MatchRoom.BotLanes.Length];
    }

    /// <summary>The first player has played so many matches, and won every second one. The game does the rest, as for anybody.</summary>
    static void BeNew(int played)
    {
        var (balance, first) = (new Balance(Documents.Read), Chance.Range(0, 2));
        AccountUserLoginData.Instance.Record.arena_games = AccountUserLoginData.Instance.arenaGames = played;
        GameVars.gameMode = FakeCasualParams.ModeAfter(played);
        var (hero, friends, blows) = balance.FirstMatches(played);
        foreach (var player in GameVars.playersList)
            (player.coefficient_battle1, player.coefficient_battle2) = (hero, friends);
        GameVars.coefficient_fc_bot_basic = GameVars.coefficient_fc_bot_sp = blows;
        GameVars.playersList[0].balancePoints =
            Handicap.Of(Enumerable.Range(first, played).Select(match => match % 2 == 0 ? "win" : "lose"), played - FakeCasualParams.NUMBER_OF_FORCED_CASUAL);
    }

    /// <summary>Ten bots play to the end; the result is one line. A share of a series is played one match after the other.</summary>
    internal static int Run(Options options)
    {
        if (options.Has("seeds"))
            return Series.Run(options);
        Log.PrintsNotes = options.Has("log"); // of a document that can't be read he hears in any case
        Sound.IsOn = false;
        var (seed, isOver) = (options.Number("seed", 1), true);
        for (var last = options.Number("until", seed); seed <= last; seed += options.Whole("step", 1, least: 1))
            isOver &= Play(options, seed);
        return isOver ? 0 : 1;
    }

    static bool Play(Options options, int seed)
    {
        World.Reset();
        Series.Deal(seed);
        Begin(options);
        string? result = null;
        var watch = new MatchWatch();
        var bare = options.Has("bare") ? new BareSide(Side(options.Text("bare"))) : null;
        var beginner = options.Has("beginner") && !options.Has("idle") ? new SimplePlayer() : null;
        var staged = new StagedPlayer(options.Has("able") && !options.Has("beginner"), options.Has("idle"), options.Number("wins", 5));
        GameVars.OnGameOver += Note;
        while (result is null && Clock.Now < longest)
        {
            World.Turn();
            watch.Look();
            staged.Look();
            bare?.Strip();
            beginner?.Play();
        }
        GameVars.OnGameOver -= Note;
        Console.WriteLine(result ?? Tell(GameVars.GameTeam.undefined, watch));
        return result is not null;

        void Note(GameVars.GameTeam winner) => result = Tell(winner, watch);
    }

    static int Deeds(Func<RewardStatistics, int> kind) => GameVars.heroesList.Sum(hero => kind(hero.rewardStats));

    static string Tell(GameVars.GameTeam winner, MatchWatch watch) => JsonSerializer.Serialize(new
    {
        winner = winner.ToString(),
        seconds = (int)GameStateController.Instance!.GetTime(),
        score = new[] { GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB }
            .Select(team => ArenaMap.Singleton!.Towers.Count(tower => tower.dead && tower.gameTeam != team)),
        fell = watch.Fell,
        half = watch.HalfTime,
        halls = new[] { GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB }.Select(watch.SiegeOf).Select(siege => new
        {
            least = siege.Least, half = siege.HalfAt == 0 ? 0 : Clock.Now - siege.HalfAt, struck = siege.Struck, most = siege.Most,
        }),
        proud = GameVars.playersList.Count == 0 ? [] : MatchRewards.Deeds().ToArray(),
        met = new[] { Lane.Top, Lane.Mid, Lane.Bot }.Select(watch.Met),
        deeds = new[] { Deeds(hero => hero.npcKills), Deeds(hero => hero.flagsWon), Deeds(hero => hero.touchDownsTowers),
            ArenaMap.GetBigBossManager()?.Bosses ?? 0 },
        goods = new[] { Deeds(hero => hero.plantsPlanted), Deeds(hero => hero.powerupUsed), Deeds(hero => hero.boughtElixirItem) },
        players = GameVars.playersList.Select(player =>
        {
            var row = Statistics.Instance.playerStats.Find(row => row.playerID == player.playerID);
            var (idle, where) = watch.Idle(player.playerID);
            return new
            {
                hero = player.heroType.ToString(), team = player.gameTeam.ToString(), kills = row?.Kills,
                deaths = row?.Deaths, assists = row?.Assists, level = row?.Level,
                idle, where,
            };
        }),
    });
}
