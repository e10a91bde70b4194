using Ruckus.Game;

namespace Ruckus.Content;

// Schedules of the auto-battler's enemies. One that can't be played to its end would hold its player for ever.
static partial class DocumentCheck
{
    /// <summary>Every place where a battle can be has so many points at which enemies arrive.</summary>
    const int arrivals = 4;

    static void Waves(Node root)
    {
        var quests = Engine.Json.Parse(Documents.Read("economy.json"))["adventure"]["rewarded_quests"].Int;
        var schedules = root["formations"];
        for (var id = 0; id <= quests; id++)
            if (schedules.Value.Count(schedule => schedule["id"].Int == id) != 1)
                schedules.Fault($"needs one schedule with the id {id}");
        foreach (var schedule in schedules.Items)
        {
            var waves = schedule.Value["units"].Select(unit => unit["wave"].Int).ToHashSet();
            if (waves.Count == 0 || waves.Min() != 0 || waves.Max() != waves.Count - 1)
                schedule["units"].Fault("must count its waves from 0, without gaps");
            foreach (var unit in schedule["units"].Items)
                Enemy(unit);
        }
    }

    static readonly ILookup<string, Engine.Json> skins = Engine.Json.Parse(Documents.Read("heroes.json"))["heroes"]
        .SelectMany(hero => hero["skins"], (hero, skin) => (Hero: hero["hero_ID"].Text, Skin: skin)).ToLookup(one => one.Hero, one => one.Skin);

    static void Enemy(Node unit)
    {
        unit["level"].Among(1, 4);
        unit["quantity"].Number(positive: true);
        unit["offset"].Numbers(2);
        if (unit["spawnLocation"].Value.Int is < 0 or >= arrivals)
            unit["spawnLocation"].Fault($"must be below {arrivals}");
        var category = (GameVars.TypeOfCategory)unit["typeOfCategory"].Value.Int;
        var isKnown = (GameVars.TypeOfActor)unit["typeOfActor"].Value.Int switch
        {
            GameVars.TypeOfActor.hero => Enum.TryParse<GameVars.TypeOfHero>(category.ToString(), out _),
            GameVars.TypeOfActor.minion => category.ToString() is "minion1" or "minion2" or "minion3" or "miniBoss",
            // A trap can't be brought down, and its wave would never end.
            GameVars.TypeOfActor.plant => GameVars.ConvertCategoryToPlant(category) is not (PlantFactory.PlantType.none or PlantFactory.PlantType.Catapult),
            _ => false,
        };
        if (!isKnown)
            unit["typeOfCategory"].Fault($"{category} can't be sent against a player");
        if (unit["role"].Value.Text != "")
            unit["role"].One<HeroStatsUtils.HeroRole>();
        // The first look is everybody's own; the others are sold.
        if (unit["skin"].Value.Int != 0 && !skins[$"{category}"].Any(skin => skin["skinID"].Int == unit["skin"].Value.Int))
            unit["skin"].Fault($"{category} has no skin {unit["skin"].Value}");
    }
}
