using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.HeroStatsUtils;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Tests;

public sealed class HeroStatsTests : InWorld
{
    readonly Json? before = GameVars.varsJSON;

    public override void Dispose()
    {
        Settings.Put(nameof(GameVars.varsJSON), before);
        base.Dispose();
    }

    [Fact]
    public void A_line_is_measured_against_the_highest_base_of_all_heroes()
    {
        Settings.Put(nameof(GameVars.varsJSON), Json.Parse("""{"Heroes": {"grandma": {"health": [500, 50], "role": "Mage"}, "cop": {"health": [600, 10]}}}"""));
        var figures = new SceneObject("figures").Add(new HeroStatsUtils());
        var health = figures.GetHeroStat(StatsClass.Defence, Hero.grandma, 2)[0];
        Assert.Equal((Stat.health, 600, 1), (health.type, health.rawValue, health.value));
        var info = figures.GetHeroInfoStat(StatsClass.Defence, Hero.grandma, 0);
        Assert.Equal([Stat.health, Stat.armor, Stat.magicresistance, Stat.healthregeneration], info.Select(line => line.type));
        Assert.Equal((500, 500), (info[0].value, info[0].maxValue));
        Assert.Empty(figures.GetHeroStat(StatsClass.Secondary, Hero.grandma, 2));
        Assert.Equal(HeroRole.mage, GetHeroRole(Hero.grandma));
        Assert.Equal(StatsIconType.COUNT, GetStatsIconTypeByStat(Stat.speed));
    }
}
