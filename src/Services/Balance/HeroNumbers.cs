namespace Ruckus.Services;

/// <summary>The numbers by which records name heroes and plants. They are part of the formats and never change.</summary>
static class HeroNumbers
{
    static readonly (string Name, int Category)[] heroes =
    [
        ("butcher", 1), ("joffrey", 2), ("grandma", 3), ("hipster", 4), ("chimney", 5), ("invalidos", 33), ("fisherman", 34), ("thief", 36),
        ("mimi", 37), ("bo_ban", 38), ("amy", 40), ("cop", 41), ("ninja", 42), ("foodini", 43), ("zedu", 49),
    ];

    static readonly string[] roles = ["tank", "support", "fighter", "marksman", "mage", "assassin"];

    public static IEnumerable<string> Names => heroes.Select(hero => hero.Name);

    /// <summary>From 0; records that speak of a "heroID" mostly count from 1.</summary>
    public static int Of(string name) => Array.FindIndex(heroes, hero => hero.Name == name);

    /// <summary>As a unit of the auto-battler.</summary>
    public static int Category(string name) => heroes[Of(name)].Category;

    /// <summary>A plant's "plantID" by its number as a unit; 0 for none.</summary>
    public static int PlantOf(int category) => category is >= 25 and <= 30 ? category - 24 : category == 46 ? 7 : 0;

    public static int Role(string name) => Array.IndexOf(roles, name);
}
