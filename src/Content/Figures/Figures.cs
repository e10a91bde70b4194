namespace Ruckus.Content;

/// <summary>
/// Everything that lives or stands in the game, by name. Units, buildings and plants carry the names of
/// their categories, so "cop", "minion1", "tower0" and "plant_range" find theirs; a hero's skins are called "cop_skin_0" and so on.
/// </summary>
public static class Figures
{
    static readonly Model[] heroes =
    [
        Butcher.Model, Joffrey.Model, Grandma.Model, Hipster.Model, Chimney.Model, Invalidos.Model, Fisherman.Model, Thief.Model,
        Mimi.Model, BoBan.Model, Amy.Model, Cop.Model, Ninja.Model, Foodini.Model, Zedu.Model,
    ];

    static readonly Dictionary<string, Model> models = ((Model[])
    [
        .. heroes, .. heroes.SelectMany(Skins.Of),
        .. Minions.Models, MiniBoss.Model, Mayor.Model, .. Guardians.Models, .. Creatures.Models,
        .. Towers.Models, .. Inhibitor.Models, .. MainBase.Models, .. Plants.Models,
        .. Gliders.Models, .. Objects.Models, .. Tricks.Models,
        .. Houses.Models, .. Greens.Models, .. Street.Models, .. City.Models,
        .. Marks.Models, .. Headwear.Models, .. Weaponry.Models, .. Clothing.Models, .. Boxes.Models,
    ]).ToDictionary(model => model.Name);

    /// <summary>The fifteen, in the order of their type.</summary>
    public static IReadOnlyList<Model> Heroes => heroes;
    public static IReadOnlyCollection<Model> All => models.Values;

    public static Model Get(string name) => models.TryGetValue(name, out var model)
        ? model
        : throw new ArgumentException($"There is no figure {name}.");
}
