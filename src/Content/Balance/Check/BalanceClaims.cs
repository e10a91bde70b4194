using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What the numbers are meant to feel like, measured on the documents that are loaded.</summary>
public static class BalanceClaims
{
    public sealed record Claim(string Name, float Value, float From, float To)
    {
        public bool Holds => Value >= From && Value <= To;
        public override string ToString() => $"{Name}: {Value:0.##}, meant to be {From} to {To}";
    }

    static readonly GameVars.TypeOfHero[] heroes = [.. GameVars.AllHeroes];

    public static IEnumerable<string> Broken() => All().Where(claim => !claim.Holds).Select(claim => claim.ToString());

    public static IEnumerable<Claim> All()
    {
        foreach (var level in (int[])[1, 6, 12])
            yield return new($"seconds of a duel at level {level}", Pairs().Average(pair => Shorter(pair.a, pair.b, level)), 8, 12);
        yield return new("seconds of the shortest duel", Pairs().Min(pair => Shorter(pair.a, pair.b, 1)), 5, 12);
        yield return new("seconds of the longest duel", Pairs().Max(pair => Shorter(pair.a, pair.b, 1)), 8, 20);

        // A tower is fought at the level that heroes have when its turn comes. The inner ones fall faster, or a match would never end.
        foreach (var (tower, own, heroLevel, hits) in ((string, int, int, int)[])[("tower0", 4, 3, 30), ("tower1", 3, 3, 18), ("tower2", 2, 6, 9), ("tower3", 1, 9, 9)])
        {
            var entry = Entry("Towers", tower);
            var shielded = 1 - GameVars.varsJSON!["Tower_Shield"]["level_1"]["armor"].Float / 1000;
            yield return new($"plain hits that {tower} takes", At(entry["health"], own) / (Hit(heroLevel) * shielded), hits, hits * 1.5f);
            yield return new($"shots of {tower} that a lone hero survives", ShotsSurvived(At(entry["physicalpower"], own), heroLevel), 3, 5);
        }
        yield return new("plain hits that a minion takes", At(Entry("Minions", "minion1")["health"], 1) / Hit(1), 3, 4);
        yield return new("percent of health that a level is worth", 100 * heroes.Average(hero => Growth(hero, "health")), 6, 8);
        yield return new("percent of damage that a level is worth", 100 * heroes.Average(hero => Growth(hero, "physicalpower")), 6, 8);
    }

    static IEnumerable<(GameVars.TypeOfHero a, GameVars.TypeOfHero b)> Pairs() => heroes.SelectMany(a => heroes.Where(b => b > a).Select(b => (a, b)));

    static float Shorter(GameVars.TypeOfHero a, GameVars.TypeOfHero b, int level) =>
        MathF.Min(new Duel(a, b, level).Seconds(), new Duel(b, a, level).Seconds());

    static float Hit(int level) => heroes.Average(hero => At(HeroStatsUtils.Entry(hero)["physicalpower"], level));

    /// <summary>Each shot in a row at the same hero is stronger by the same amount.</summary>
    static int ShotsSurvived(float damage, int level)
    {
        var health = heroes.Average(hero => At(HeroStatsUtils.Entry(hero)["health"], level));
        var armour = heroes.Average(hero => At(HeroStatsUtils.Entry(hero)["armor"], level));
        var shots = 0;
        while ((health -= damage * 0.8f * (shots + 1) * (1 - armour / 1000)) > 0)
            shots++;
        return shots;
    }

    static float Growth(GameVars.TypeOfHero hero, string name) => HeroStatsUtils.Entry(hero)[name][1].Float / At(HeroStatsUtils.Entry(hero)[name], 1);

    static Json Entry(string section, string name) => GameVars.varsJSON![section][name];

    static float At(Json pair, int level) => pair[0].Float + pair[1].Float * level;
}
