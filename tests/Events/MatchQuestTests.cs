using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Services;
using Ruckus.Tests.Services;

namespace Ruckus.Tests;

/// <summary>What there is to do in a match against bots.</summary>
public sealed class MatchQuestTests : InWorld
{
    readonly HeroInfo mine;
    readonly IGameQuestManager manager = new GameQuestManager();

    public MatchQuestTests()
    {
        TestMatch.OfBots();
        World.Run(40); // the first waves are on their way
        mine = GameVars.heroesList.Find(hero => hero.IsMe())!;
        foreach (var side in (GameVars.GameTeam[])[GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB])
        {
            var hall = ArenaMap.GetMainBase(side)!;
            hall.health = hall.maxHealth = 1e9f; // some matches would be over before the last quests
        }
        manager.Activate(mine, isFakeCasual: true, currentMatch: 3);
    }

    IQuest Quest(string id) => manager.GetQuests().Find(quest => quest.ID == id)!;

    void Fell(ObjectActor? actor) => actor!.hit(1e6f, mine, EffectTypes.Type.shotStrike, 0, DamageType.Pure);

    [Fact]
    public void Three_minions_count_and_nothing_else_does()
    {
        var grumpers = Quest("kill3Grumpers");
        var minions = ArenaMap.Singleton!.GetEnemyMinions(mine.gameTeam);
        Fell(GameVars.heroesList.Find(hero => hero.gameTeam != mine.gameTeam));
        Fell(minions[0]);
        Fell(minions[1]);
        Assert.Equal((2, false, true), (grumpers.CurrentCount, grumpers.isDone, grumpers.isActive));
        Fell(minions[2]);
        Fell(minions[3]);
        Assert.Equal((3, true), (grumpers.CurrentCount, grumpers.isDone));
    }

    /// <summary>As in a newcomer's first match, of which eight minutes are played.</summary>
    [Fact]
    public void Nobody_is_asked_for_what_isnt_there()
    {
        GoldInstantiateManager.instance!.SetGoldActive(false);
        ArenaMap.Singleton!.detonationManager!.StopDetonationManager();
        var quests = new GameQuestManager();
        quests.Activate(mine, isFakeCasual: true, currentMatch: 3);
        Assert.Equal(["grabPowerUp", "kill3Grumpers"], Offered());
        World.Run(121 + 151 + 181);
        Assert.Equal(["destroyPortal"], Offered());

        IEnumerable<string> Offered() => quests.GetQuests().Where(quest => quest.isActive).Select(quest => quest.ID).Order();
    }

    [Fact]
    public async Task Groups_follow_each_other_and_nobody_is_asked_for_too_much_or_praised_for_what_everybody_does()
    {
        const int highest = 3;
        var counting = GameVars.heroesList.SelectMany(_ => GameQuestManager.All(), (hero, quest) => (Hero: hero, Quest: quest)).ToList();
        counting.ForEach(one => one.Quest.Activate(one.Hero, reward: 5));
        var panel = new GameQuestUIManager();
        _ = new Canvas("quests") { Children = [panel] };
        panel.Init(manager);
        var clock = panel.Below<Label>().Last();
        World.Run(121);
        Assert.False(Quest("kill3Grumpers").isActive);
        Assert.True(Quest("killGuardian").isActive);
        World.Run(151);
        Fell(ArenaMap.GetTowers().First(tower => tower.gameTeam != mine.gameTeam && tower.health > 0));
        Assert.True(Quest("destroyTower").isDone);
        mine.elixirManager!.AddElixir(500);
        Assert.True(Quest("buyAnItem").isDone);
        Assert.DoesNotContain(panel.Below<Label>(), label => label.Text.EndsWith("/1)") && label.Text is not ("(0/1)" or "(1/1)")); // he has bought several
        Assert.True(int.Parse(clock.Text) > 150);
        World.Run(181);
        Assert.Equal("-", clock.Text); // nothing comes after the last ones
        Localization.currentLanguage = "German";
        World.Run(2);
        var said = panel.Below<Label>().Where(label => label.IsSeen).Select(label => label.Text).ToList();
        Localization.currentLanguage = "English";
        Assert.Contains("Bring ihr Rathaus zu Fall", said);

        Found.Nothing([
            .. from same in counting.GroupBy(one => one.Quest.ID, one => one.Quest)
               let best = same.Max(quest => quest.CurrentCount)
               let asked = same.First().RequiredCount
               where best > 0 && best < asked
               select $"The match's quest {same.Key} asks for {asked}, and after more than seven minutes the best of ten heroes has come to {best}. It is offered for four at most",
            .. await OutOfReachToday(),
        ]);
        var entries = Records.Read<List<ReportEntry>>(Json.Parse(MatchReport.setBattleHistory()));
        // Usually one of ten at most comes so far, however the bots fight.
        Found.Nothing(entries.SelectMany(MatchDeeds.Of).Where(deed => deed.reward_level == highest).CountBy(deed => deed.reward_id).Where(deed => 2 * deed.Value >= entries.Count)
            .Select(deed => $"{deed.Value} of {entries.Count} players have done three times as much as it takes to be praised for \"{deed.Key}\", after eight minutes: who does what everybody does reads that he stands out. It wants a higher number in {nameof(MatchDeeds)}"));
        Found.Nothing(from figure in typeof(ReportEntry).GetProperties()
            where figure.CanWrite && figure.PropertyType == typeof(string)
            let best = entries.Max(entry => ReportEntry.Count((string)figure.GetValue(entry)!))
            where best > 0 && !Praises(figure.Name, 2 * best) && Praises(figure.Name, 1_000_000)
            select $"Nobody will be praised for {figure.Name}: of {entries.Count} players the best has {best} after eight minutes, and {nameof(MatchDeeds)} asks for more than twice as much");

        static bool Praises(string figure, int count) => MatchDeeds.Of(Records.Read<ReportEntry>(new Json { [figure] = $"{count}" })).Count > 0;
    }

    /// <summary>What the best of all have done in this match is a good match for one player.</summary>
    static async Task<List<string>> OutOfReachToday()
    {
        const int matches = 10;
        await using var services = new LocalServices();
        await services.InitializeAsync();
        var (player, entries) = (await services.NewPlayer(), Json.Parse(MatchReport.setBattleHistory()).ToList());
        var entry = entries[0].Keys.Aggregate(new Json(), (all, figure) =>
        {
            all[figure] = entries.MaxBy(one => one[figure].IsArray ? one[figure][0].Sum(part => part.Int) : one[figure].Double)![figure];
            return all;
        });
        (entry["playerID"], entry["team"], entry["status"], entry["is_leaver"]) = ($"{player.Id}", "TeamA", "win", "False");
        var quests = Json.Parse(Documents.BuiltIn("economy.json"))["daily_quests"];
        await services.Set(player, account => account.Today.Quests = [.. quests["others"].Append(quests["first"]).Select(quest => new Quest { Name = quest["name"].Text, Max = quest["max"].Int })]);
        services.Pass(TimeSpan.FromMinutes(10));
        await player.Ask("POST players/single", ("battleHistories", Json.Array(entry, new Json { ["playerID"] = "-1", ["team"] = "TeamB", ["status"] = "lose", ["name"] = "Bot" })));
        List<string> problems = [];
        await services.Set(player, account => problems.AddRange(account.Today.Quests.Where(quest => quest.Progress > 0 && quest.Progress * matches < quest.Max).Select(quest =>
            $"The day's quest {quest.Name} asks for {quest.Max}, and a good match brings {quest.Progress}: nobody plays {quest.Max / quest.Progress} matches in a day. \"max\" in economy.json says how many it takes")));
        return problems;
    }

    [Fact]
    public void A_flag_is_shown_when_its_guard_has_fallen()
    {
        var flag = new RiseFlagTeamA();
        flag.LateActivation(mine, reward: 5);
        var guard = FlagQuest.ProtectorsOf(GameVars.GameTeam.TeamA).Single();
        for (var seconds = 0; guard.ghost && seconds < 200; seconds++)
            World.Run(1);
        Assert.False(flag.isActive);
        Fell(guard);
        Assert.True(flag.isActive);
        World.Run(0.1);
        Assert.Single(Marks());
        ArenaMap.GetFlag(GameVars.GameTeam.TeamA)!.setFlagState(Flag.TypeOfAction.conquested, mine.gameTeam, mine.gameTeam, Flag.LockState.Unlocked, byBoss: false, since: 0, isNews: true);
        World.Run(0.1);
        Assert.True(flag.isDone);
        Assert.Empty(Marks());

        static List<QuestTarget> Marks() => World.FindAll<QuestTarget>().FindAll(mark => mark.TAG == "riseAFlagTeamA");
    }

    [Fact]
    public void Only_what_stands_is_marked()
    {
        var towers = ArenaMap.GetTowers().FindAll(tower => tower.gameTeam != mine.gameTeam);
        Fell(towers[0]);
        new DestroyTower().Activate(mine, reward: 5);
        World.Run(0.2);
        var marks = World.FindAll<QuestTarget>().FindAll(mark => mark.TAG == "destroyTower");
        Assert.Equal(towers.Count, marks.Count);
        Assert.All(marks, mark => Assert.Equal(!mark.Bearer!.dead, mark.Transform.Children[0].Object.IsActive));
        Assert.Contains(marks, mark => mark.Bearer!.dead);
    }

    [Fact]
    public void A_flag_whose_guard_fell_earlier_can_be_raised_at_once()
    {
        var guard = FlagQuest.ProtectorsOf(GameVars.GameTeam.TeamA).Single();
        for (var seconds = 0; guard.ghost && seconds < 200; seconds++)
            World.Run(1);
        Fell(guard);
        var flag = new RiseFlagTeamA();
        flag.LateActivation(mine, reward: 5);
        Assert.True(flag.isActive);
    }

    [Fact]
    public void A_bomb_whose_guard_fell_earlier_can_be_carried_at_once()
    {
        var guard = ArenaMap.GetNpcDetonator(0)!;
        for (var seconds = 0; guard.Info.ghost && seconds < 200; seconds++)
            World.Run(1);
        Fell(guard.Info);
        World.Run(0.5);
        var bomb = new PickupBomb();
        bomb.LateActivation(mine, reward: 5);
        Assert.True(bomb.isActive);
    }

    [Fact]
    public void Who_stands_in_a_fountain_already_has_got_well_there()
    {
        Step(new(-9, 0, 0));
        var quest = new HealOnFontain();
        quest.Activate(mine, reward: 5);
        Assert.False(quest.isDone);
        quest.Deactivate();
        Step(ArenaMap.GetFountains()[0].Transform.Position);
        quest.Activate(mine, reward: 5);
        Assert.True(quest.isDone);

        void Step(System.Numerics.Vector3 place)
        {
            mine.Vkf.Agent!.Warp(place);
            World.Run(0.1);
        }
    }
}
