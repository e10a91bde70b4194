using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What the numbers are meant to feel like, measured on the documents that are loaded.</summary>
public static class BalanceClaims
{
    /// <param name="Why">Who or what leads there, for one that doesn't hold.</param>
    public sealed record Claim(string Name, float Value, float From, float To, Func<string>? Why = null)
    {
        public bool Holds => Value >= From && Value <= To;
        public override string ToString() => $"{Name}: {Value:0.##}, meant to be {From} to {To}{(Holds || Why is null ? "" : $" ({Why()})")}";
    }

    static readonly GameVars.TypeOfHero[] heroes = [.. GameVars.AllHeroes];

    public static IEnumerable<string> Broken() => All().Where(claim => !claim.Holds).Select(claim => claim.ToString());

    public static IEnumerable<Claim> All()
    {
        foreach (var level in (int[])[1, 6, 12])
            yield return Duels($"seconds of a duel at level {level}", level, all => all.Average(), 8, 12);
        yield return Duels("seconds of the shortest duel", 1, all => all.Min(), 5, 12);
        yield return Duels("seconds of the longest duel", 1, all => all.Max(), 8, 20);

        // A tower is fought at the level that heroes have when its turn comes. What opens the town hall falls fast, or a match would never end.
        foreach (var (tower, own, heroLevel, hits) in ((string, int, int, int)[])[("tower0", 4, 3, 30), ("tower1", 3, 3, 18), ("tower2", 2, 6, 27), ("tower3", 1, 9, 9)])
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

    static Claim Duels(string name, int level, Func<IEnumerable<float>, float> of, float from, float to)
    {
        var value = of(Pairs().Select(pair => Shorter(pair.a, pair.b, level)));
        return new(name, value, from, to, () =>
        {
            var isShort = value < from;
            var wins = heroes.Select(hero => (Name: $"{hero}", Value: Against(hero, duel => duel.Seconds()))).OrderBy(one => isShort ? one.Value : -one.Value);
            var abilities = heroes.SelectMany(hero => ((int[])[1, 2]).Select(slot => (Name: $"{hero}_{slot}", Value: 100 * Against(hero, duel => duel.Share(slot))))).OrderByDescending(one => one.Value);
            return $"{(isShort ? "soonest" : "latest")} win {First(wins, "s")}; most health is taken by {First(abilities, "%")}. What one use does stands in {nameof(Duel)}.cs, and changes with the ability";
        });

        float Against(GameVars.TypeOfHero hero, Func<Duel, float> what) => heroes.Where(other => other != hero).Average(other => what(new(hero, other, level)));
        static string First(IEnumerable<(string Name, float Value)> all, string unit) => string.Join(", ", all.Take(3).Select(one => $"{one.Name} ({one.Value:0.#} {unit})"));
    }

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
