using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What menus and the auto-battler ask first of a hero. Its numbers stay in the balance document.</summary>
public sealed record HeroVars(string id, string role, string difficulty);

/// <summary>The heroes of the balance document, in the order of <see cref="GameVars.TypeOfHero"/>.</summary>
public sealed class HeroesVars
{
    public List<HeroVars> Heroes { get; } = [];

    public HeroesVars(Json heroes)
    {
        for (var hero = GameVars.TypeOfHero.butcher; hero < GameVars.TypeOfHero.undefined; hero++)
            if (heroes[hero.ToString()] is { IsObject: true } entry)
                Heroes.Add(new(hero.ToString(), entry["role"].Text, entry["difficulty"].Text));
    }
}
