using Ruckus.Engine;

namespace Ruckus.Game;

// The lines themselves: of a hero at a level, of a hero in a match, and of a gear card.
partial class HeroStatsUtils
{
    /// <summary>One statistic. The value is a share of the highest among heroes where that is known.</summary>
    public sealed record HeroStatInfo(Sprite? icon, float value, float rawValue, string name, Stat type);

    public sealed record HeroInfoStatInfo(Sprite? icon, float value, float maxValue, float gearBonus, string name, Stat type, float masteryBonus)
    {
        public bool isPrimary => IsPrimaryStats(type);
    }

    public List<HeroStatInfo> GetHeroStat(StatsClass kind, GameVars.TypeOfHero hero, int level) =>
        [.. LinesOf(kind).Select(stat => LoadHeroStat(hero, stat, level))];

    /// <summary>Of a hero in a match, as it is now.</summary>
    public List<HeroStatInfo> GetHeroStatBasedOnHero(StatsClass kind, HeroInfo hero) => [.. LinesOf(kind).Select(stat =>
    {
        var value = stat switch
        {
            Stat.health => hero.maxHealth,
            Stat.physicalpower => hero.weapons[0]?.damage ?? 0,
            Stat.spellpower when hero.weapons[1] is { } ability => ability.Damage.Power,
            _ => hero.ActorAttributes.FirstOrDefault(attribute => attribute.Tag == stat.ToString())?.Value ?? 0,
        };
        return new HeroStatInfo(ImageOf(stat), value, value, NameOf(stat), stat);
    })];

    public List<HeroInfoStatInfo> GetHeroInfoStat(StatsClass kind, GameVars.TypeOfHero hero, int level) =>
        [.. (kind == StatsClass.Defence ? [Stat.health, Stat.armor, Stat.magicresistance, Stat.healthregeneration] : LinesOf(kind))
            .Select(stat => LoadHeroInfoStat(hero, stat, level))];

    public static bool IsCardCombinedStats(Icard card) => GetStatByStatsIconType(IconOf(card)) == Stat.COUNT;

    /// <summary>The owned card that gives most of what the sign stands for; of equals the first. A sign of two wants cards that give two.</summary>
    public static Icard? GetBestStatsCard(List<Icard>? cards, StatsIconType wanted)
    {
        var isCombined = IsStatCombined(wanted);
        var stat = GetStatByStatsIconType(wanted);
        return cards?.Where(card => !isCombined || IsCardCombinedStats(card)).Select(card => CardsParamsCalculator.GetCardObject(card.GetItem().GetCardID()) ?? card)
            .Where(card => isCombined || GivenBy(card.GetItem()).Any(given => given.stat == stat))
            .MaxBy(card => GivenBy(card.GetItem()).Sum(given => isCombined || given.stat == stat ? given.value : 0));
    }

    /// <summary>What is told of each kind, in its order.</summary>
    public static Stat[] LinesOf(StatsClass kind) => kind switch
    {
        StatsClass.Defence => [Stat.health, Stat.healthregeneration, Stat.armor, Stat.magicresistance],
        StatsClass.Offence => [Stat.physicalpower, Stat.spellpower, Stat.attackspeed, Stat.magicpenetration, Stat.armorpenetration],
        StatsClass.Utility => [Stat.lifesteal, Stat.cdr, Stat.criticalstrike],
        _ => [],
    };

    HeroStatInfo LoadHeroStat(GameVars.TypeOfHero hero, Stat stat, int level)
    {
        var pair = Entry(hero)[stat.ToString()];
        var value = pair[0].Float + pair[1].Float * level;
        var most = maxStats[(int)stat];
        return new(ImageOf(stat), most > 0 ? value / most : 0, value, NameOf(stat), stat);
    }

    HeroInfoStatInfo LoadHeroInfoStat(GameVars.TypeOfHero hero, Stat stat, int level)
    {
        var pair = Entry(hero)[stat.ToString()];
        var mastery = FigureInMatch.MasteryOf(hero);
        return new(ImageOf(stat), pair[0].Float, pair[0].Float + pair[1].Float * level, GivenByGear(hero, stat), NameOf(stat), stat, mastery);
    }

    /// <summary>All that the hero wears adds up.</summary>
    public static float GivenByGear(GameVars.TypeOfHero hero, Stat stat) => CardsParamsCalculator.Slots
        .Select(slot => CardsParamsCalculator.GetCardObject(CardsParamsCalculator.GetEquippedItem(hero, slot))?.GetItem())
        .Sum(item => item is null ? 0 : GivenBy(item).Where(given => given.stat == stat).Sum(given => given.value));

    /// <summary>What a gear card gives at a level. An attribute that it hasn't opened yet gives 0.</summary>
    public static IEnumerable<(Stat stat, float value)> GivenBy(Iitem item, int level)
    {
        var factor = CardsParamsCalculator.GetAtributeFactor(level, item.GetRarity());
        return Json.Parse(item.GetParams()).Select(given =>
            (EnumUtils.ParseEnum<Stat>(given["type"].Text), level >= given["unlockOnLevel"].Int ? factor * given["valuePerLevel"].Float : 0));
    }

    public static IEnumerable<(Stat stat, float value)> GivenBy(Iitem item) => GivenBy(item, item.GetLevel());

    /// <summary>The card's level from which on it gives any of this.</summary>
    internal static int OpensAt(Iitem item, Stat stat) =>
        Json.Parse(item.GetParams()).Where(given => EnumUtils.ParseEnum<Stat>(given["type"].Text) == stat).Min(given => given["unlockOnLevel"].Int);

    static StatsIconType IconOf(Icard card) => Enum.Parse<StatsIconType>(CardsParamsCalculator.GetItemIcon(card.GetItem().GetCardID()));

    /// <summary>What the best card gives of it at its highest level: the full length of a bar.</summary>
    public static float MostOf(Stat stat) => (CardsParamsCalculator.itemsJson?["items"] ?? new Json()).SelectMany(entry => entry["attributes"]
        .Where(given => given["type"].Text == $"{stat}").Select(given => given["valuePerLevel"].Float * Best(entry["rarity"].Text))).DefaultIfEmpty(1).Max();

    static float Best(string rarity)
    {
        var kind = EnumUtils.ParseEnum<CardsParamsCalculator.ItemRarity>(rarity);
        return CardsParamsCalculator.GetAtributeFactor(CardsParamsCalculator.GetMaxLevel(kind), kind);
    }

    static Sprite? ImageOf(Stat stat) => Pictures.Find($"stat_{stat}");

    static string NameOf(Stat stat) => Texts.Find(stat.ToString());
}
