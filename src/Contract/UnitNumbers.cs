namespace Ruckus;

/// <summary>The numbers by which records name heroes and plants. Stored accounts and older programs know them, so they never change, and new ones come last.</summary>
public static class UnitNumbers
{
    /// <summary>A "typeOfActor".</summary>
    public const int Hero = 0, Plant = 3;

    /// <summary>The "typeOfCategory" of each.</summary>
    static readonly (string Name, int Category)[] heroes =
    [
        ("butcher", 1), ("joffrey", 2), ("grandma", 3), ("hipster", 4), ("chimney", 5), ("invalidos", 33), ("fisherman", 34), ("thief", 36),
        ("mimi", 37), ("bo_ban", 38), ("amy", 40), ("cop", 41), ("ninja", 42), ("foodini", 43), ("zedu", 49),
    ];

    /// <summary>With their "plantID", which counts from 1. All but the last one have cards of their names.</summary>
    static readonly (string Name, int Id, int Category)[] plants =
    [
        ("Range", 1, 25), ("Heal", 2, 26), ("Vulcano", 3, 27), ("Destroyer", 4, 28), ("Tank", 5, 29), ("Catapult", 6, 30), ("CatapultRange", 7, 46),
    ];

    static readonly string[] roles = ["tank", "support", "fighter", "marksman", "mage", "assassin"];

    public static IEnumerable<string> Heroes => heroes.Select(hero => hero.Name);
    public static IEnumerable<string> Plants => plants.Select(plant => plant.Name);

    /// <summary>A hero's "heroID" where that is a number. It counts from 1; 0 is nobody.</summary>
    public static int HeroId(string name) => Array.FindIndex(heroes, hero => hero.Name == name) + 1;

    /// <summary>As a unit of the auto-battler.</summary>
    public static int CategoryOfHero(string name) => heroes[HeroId(name) - 1].Category;
    public static int CategoryOfPlant(string name) => plants[Array.FindIndex(plants, plant => plant.Name == name)].Category;

    /// <summary>A plant's "plantID" by its number as a unit; 0 for none.</summary>
    public static int PlantOf(int category) => Array.Find(plants, plant => plant.Category == category).Id;

    public static int OfRole(string name) => Array.IndexOf(roles, name);
}
