namespace Ruckus.Content;

/// <summary>
/// Everything that lives or stands in the game, by name. Units, buildings and plants carry the names of
/// their categories, so "cop", "minion1", "tower0" and "plant_range" find theirs.
/// </summary>
public static class Figures
{
    static readonly Dictionary<string, Model> models = ((Model[])
    [
        Butcher.Model, Joffrey.Model, Grandma.Model, Hipster.Model, Chimney.Model, Invalidos.Model, Fisherman.Model, Thief.Model,
        Mimi.Model, BoBan.Model, Amy.Model, Cop.Model, Ninja.Model, Foodini.Model, Zedu.Model,
        .. Minions.Models, MiniBoss.Model,
        .. Towers.Models, .. Inhibitor.Models, .. MainBase.Models,
        .. Plants.Models, .. Guardians.Models, .. Creatures.Models,
        .. Gliders.Models, .. Objects.Models, .. Tricks.Models,
        .. Houses.Models, .. Greens.Models, .. Street.Models,
    ]).ToDictionary(model => model.Name);

    public static IReadOnlyCollection<Model> All => models.Values;

    public static Model Get(string name) => models.TryGetValue(name, out var model)
        ? model
        : throw new ArgumentException($"There is no figure {name}.");
}
