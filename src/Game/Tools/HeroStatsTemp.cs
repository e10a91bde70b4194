using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What bots are busy with, for those who look at them.</summary>
public static class HeroStatsTemp
{
    public static List<HeroInfo> GetHeroes() => GameVars.heroesList;

    /// <summary>The first hero of this name; "none" without one.</summary>
    public static string GetHeroState(string inputName) =>
        GetHeroes().Find(hero => hero.objectName == inputName && hero.heroName == inputName) is { } hero ? GetHeroState(hero) ?? "none" : "none";

    /// <summary>Null for whoever is no bot.</summary>
    public static string? GetHeroState(ObjectActor actor) => actor.Object.GetInChildren<BasicHeroBot>() is { } brain ? $"{brain.CurrentState}" : null;
}

/// <summary>A label that follows one bot's state.</summary>
public sealed class BotDebugingSystem : ElementComponent
{
    BasicHeroBot? _basicHeroBot;

    public void Initialize(BasicHeroBot bot) => _basicHeroBot = bot;

    protected override void Frame()
    {
        if (_basicHeroBot != null)
            ((Label)Element).Text = $"State: {_basicHeroBot.CurrentState}";
    }
}
