using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The bots of a match and what they share. Turns a hero into a bot and gives it back to its player.</summary>
public sealed class AISession : IDisposable
{
    static AISession? instance;

    readonly HashSet<BasicHeroBot> bots = [];

    public AISession() => instance = this;

    public AIManager Manager { get; private set; } = null!;

    public static AISession? GetInstance() => instance;

    public void RegisterAIManager(AIManager manager, bool force)
    {
        if (Manager is not null && !force)
            throw new InvalidOperationException("There is one AIManager already registered.");
        Manager = manager;
    }

    // ---- bots

    /// <summary>Gives a bot its senses, its hands and its skill.</summary>
    public void RegisterBot(BasicHeroBot bot)
    {
        if (!bots.Add(bot))
            return;
        var hero = bot.Object.GetInParents<HeroInfo>()!;
        (bot.Input, bot.Output, bot.team) = (new(hero), new(hero), hero.gameTeam);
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
    public static void ActivateBot(bool enable, HeroInfo hero, PlayerInfo? player)
    {
        var bot = BotOf(hero);
        instance!.RegisterBot(bot);
        bot.lane = instance.GetLaneForBot(hero.gameTeam);
        hero.isBot = true;
        if (player is not null)
            player.isBot = true;
        (bot.IsOn, bot.IsPaused) = (enable, false);
    }

    /// <summary>The player is back, and nothing that the bot had begun goes on.</summary>
    public static void DeactivateBot(HeroInfo hero, PlayerInfo? player)
    {
        var bot = BotOf(hero);
        (bot.IsOn, bot.IsPaused) = (false, true);
        hero.isBot = false;
        if (player is not null)
            player.isBot = false;
        instance!.UnregisterBot(bot);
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
