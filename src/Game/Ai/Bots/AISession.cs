using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The bots of a match and what they share. Turns a hero into a bot and gives it back to its player.</summary>
public sealed class AISession : IDisposable
{
    static AISession? instance;

    readonly HashSet<BasicHeroBot> bots = [];

    public AISession()
    {
        instance = this;
        if (ArenaMap.Singleton is null)
            return;
        PowerupMap = new(ArenaMap.GetPowerups(GameVars.GameTeam.undefined).OfType<PowerUpsRespown>().Select(place => place.Transform));
        FlagsMap = new(ArenaMap.GetFlags().OfType<Flag>());
        foreach (var building in ArenaMap.GetTowersAndInhibitors())
            KeepPlantsOff(building);
    }

    public AIManager Manager { get; private set; } = null!;

    // ---- what only one bot at a time goes for, and where no plant may stand
    public AIPowerupMap PowerupMap { get; } = new([]);
    public AIFlagsMap FlagsMap { get; } = new([]);
    public AIPlantsAreaMap PlantsAreaMap { get; } = new();

    /// <summary>What both sides fight for.</summary>
    public TeamFight Fight { get; } = new();

    TeamSharedContextManager _TeamSharedContextManagerTeamA = null!, _TeamSharedContextManagerTeamB = null!;

    public TeamSharedContextManager GetTeamSharedContextManager(GameVars.GameTeam team) =>
        team == GameVars.GameTeam.TeamA ? _TeamSharedContextManagerTeamA : _TeamSharedContextManagerTeamB;

    public static AISession? GetInstance() => instance;

    public void RegisterAIManager(AIManager manager, bool force)
    {
        if (Manager is not null && !force)
            throw new InvalidOperationException("There is one AIManager already registered.");
        Manager = manager;
        (_TeamSharedContextManagerTeamA, _TeamSharedContextManagerTeamB) = (SharedBy(GameVars.GameTeam.TeamA), SharedBy(GameVars.GameTeam.TeamB));

        TeamSharedContextManager SharedBy(GameVars.GameTeam team) => new(
            new(ArenaMap.Singleton?.npc_Manager, team, manager.GetDifficultyDataByLevel(GameVars.botDifficultyLevel, team).NPCAttackChance),
            ArenaMap.Singleton?._bigBossManager is { } bosses ? new(bosses, team) : null, new(team), new(team));
    }

    /// <summary>For as long as the building stands, and once more if it is built up again.</summary>
    void KeepPlantsOff(ObjectBuilding building)
    {
        Occupy(building.Transform.Position);
        building.OnDeath += Release;
        building.OnAlive += Return;

        void Occupy(Vector3 centre) => PlantsAreaMap.Occupy(new(centre, building.weapons.Length > 0 && building.weapons[0] != null
            ? AIVars.PLANT_RESTRICTION_AROUND_TOWER : AIVars.PLANT_RESTRICTION_AROUND_PLANT));

        void Release(ObjectActor _)
        {
            building.OnDeath -= Release;
            PlantsAreaMap.Free(building.meshTransform.Position);
        }

        void Return(ObjectActor _)
        {
            building.OnAlive -= Return;
            Occupy(building.meshTransform.Position);
        }
    }

    // ---- bots

    /// <summary>Gives a bot its senses, its hands and its skill.</summary>
    public void RegisterBot(BasicHeroBot bot)
    {
        if (!bots.Add(bot))
            return;
        var hero = bot.Object.GetInParents<HeroInfo>()!;
        bot.Input = new(hero);
        bot.Output = new(hero);
        bot.team = hero.gameTeam;
        (bot.Data, bot.DifficultyData) = (Manager.defaultBotData, Manager.GetDifficultyDataByLevel(GameVars.botDifficultyLevel, bot.team));
    }

    public void UnregisterBot(BasicHeroBot bot)
    {
        if (!bots.Remove(bot))
            Log.Warning("This bot is not registered.");
    }

    /// <summary>Where the fewest bots of a team are.</summary>
    public Lane GetLaneForBot(GameVars.GameTeam team) =>
        ((Lane[])[Lane.Top, Lane.Mid, Lane.Bot]).MinBy(lane => bots.Count(bot => bot.team == team && bot.lane == lane));

    /// <summary>A player has left, or there never was one.</summary>
    /// <param name="lane">Without one he goes where the fewest are.</param>
    public static void ActivateBot(bool enable, HeroInfo hero, PlayerInfo? player, Lane? lane = null)
    {
        hero.isBot = true;
        if (player is not null)
            player.isBot = true;
        if (instance is null)
            return; // in the practice yard he only stands there
        var bot = BotOf(hero);
        instance.RegisterBot(bot);
        bot.lane = lane ?? instance.GetLaneForBot(hero.gameTeam);
        (bot.IsOn, bot.IsPaused) = (enable, false);
    }

    /// <summary>The player is back, and nothing that the bot had begun goes on.</summary>
    public static void DeactivateBot(HeroInfo hero, PlayerInfo? player)
    {
        var bot = BotOf(hero);
        (bot.IsOn, bot.IsPaused) = (false, true);
        hero.itemActivate(); // with a plant in his hands he could buy no other one
        hero.isBot = false;
        if (player is not null)
            player.isBot = false;
        instance?.UnregisterBot(bot);
    }

    /// <summary>Lets a hero of an automatic battle fight by himself. His brain doesn't come with him, but is added.</summary>
    public static void ActivateAutoBattlerBot(bool enable, HeroInfo hero)
    {
        var bot = hero.Get<AutoBattlerBot>()!;
        instance!.RegisterBot(bot);
        hero.isBot = true;
        (bot.IsOn, bot.IsPaused) = (enable, false);
    }

    static BasicHeroBot BotOf(HeroInfo hero) => hero.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)!;

    /// <summary>The match is over.</summary>
    public void PauseAllBOTS()
    {
        foreach (var bot in bots)
            if (bot != null)
                bot.Stop();
    }

    public void Dispose()
    {
        Log.Info($"Dispose AI, bots: {bots.Count}");
        bots.Clear();
        if (ReferenceEquals(instance, this))
            instance = null;
    }
}
