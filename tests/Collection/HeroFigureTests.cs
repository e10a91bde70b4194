using Ruckus.Engine;
using Ruckus.Game;
using Stat = Ruckus.Game.HeroStatsUtils.Stat;

namespace Ruckus.Tests;

public sealed class HeroFigureTests : InWorld
{
    const GameVars.TypeOfHero hero = GameVars.TypeOfHero.grandma;

    /// <summary>What the hero's page shows before a match is what he has in it, mastery and bought gear included.</summary>
    [Fact]
    public void The_page_of_a_hero_tells_what_he_has_in_the_match()
    {
        TestMatch.Prepare();
        var account = AccountUserLoginData.Instance;
        account.offlineMode = true;
        account.Record.master_quests.heroes.Add(new() { data = new() { hero = $"{hero}", currentPower = 4 } });
        CardsParamsCalculator.itemsJson = Json.Parse(Resources.Text("OFFLINE/items"));
        CardsParamsCalculator.LoadItems(null);
        LocalMatch.Begin(hero);
        Scenes.Load(Ruckus.Content.Practice.Name);
        World.Run(6);

        var own = GameManager.Instance!.playerHeroInfo!;
        var figures = new SceneObject("figures").Add(new HeroStatsUtils());
        Compare(withGear: false);
        foreach (var card in own.elixirManager!.GetItems.Where(item => item.IsCard).ToList())
            card.Action(own);
        Compare(withGear: true);

        void Compare(bool withGear)
        {
            foreach (var stat in new[]
            {
                Stat.health, Stat.armor, Stat.magicresistance, Stat.speed, Stat.attackspeed, Stat.criticalstrike, Stat.cdr, Stat.lifesteal
            })
            {
                var shown = FigureInMatch.Of(hero, stat, (int)own.level);
                var real = stat == Stat.health ? own.maxHealth : own.ActorAttributes.First(one => one.Tag == $"{stat}").Value;
                Same(stat, shown, real);
            }
            Same(Stat.physicalpower, FigureInMatch.Of(hero, Stat.physicalpower, (int)own.level), own.weapons[0]!.damage);
            var told = figures.GetHeroStatBasedOnHero(HeroStatsUtils.StatsClass.Offence, own).Find(line => line.type == Stat.spellpower)!;
            Same(Stat.spellpower, FigureInMatch.Of(hero, Stat.spellpower, (int)own.level), told.rawValue);

            void Same(Stat stat, FigureInMatch shown, float real) => Assert.True(MathF.Abs(real - (withGear ? shown.All : shown.Own + shown.Mastery)) < 0.6f,
                $"{hero} has {real} of {stat} in a match {(withGear ? "with all his gear" : "before he has bought his gear")}, and his page tells other parts of it: {shown}");
        }
    }
}
