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

    /// <summary>All of them, kind by kind.</summary>
    public static readonly (string Kind, Model[] Models)[] Kinds =
    [
        ("Heroes", heroes),
        ("Skins", [.. heroes.SelectMany(Skins.Of)]),
        ("Units", [.. Minions.Models, .. Creatures.Small, MiniBoss.Model, Mayor.Model]),
        ("Camps", [.. Guardians.Models, .. Creatures.Models]),
        ("Plants", Plants.Models),
        ("Buildings", [.. Towers.Models, .. Inhibitor.Models, .. MainBase.Models]),
        ("Gliders", [.. Gliders.Models]),
        ("Objects", Objects.Models), ("Shows", Shows.Models),
        ("Tricks", Tricks.Models),
        ("Marks", [.. Marks.Models]),
        ("Gear", [.. Headwear.Models, .. Weaponry.Models, .. Clothing.Models]),
        ("Boxes", Boxes.Models),
        ("Packs", [.. Packs.Models, .. Savings.Models]), ("Prizes", [.. Treasure.Models, .. Honours.Models, .. Powers.Models, .. Dreams.Models, .. Knobs.Models]),
        ("Trophies", Trophies.Models),
        ("Houses", [.. Houses.Models, .. City.Models, .. Grounds.Models]),
        ("Fair", Funfair.Models),
        ("Greens", Greens.Models),
        ("Street", Street.Models),
        ("Parks", [.. Landmarks.Models, .. Dens.Models]),
    ];

    static readonly Dictionary<string, Model> models = Kinds.SelectMany(kind => kind.Models).ToDictionary(model => model.Name);

    /// <summary>The fifteen, in the order of their type.</summary>
    public static IReadOnlyList<Model> Heroes => heroes;
    public static IReadOnlyCollection<Model> All => models.Values;

    static readonly string[] town = ["Houses", "Street", "Greens", "Buildings", "Units", "Camps", "Plants", "Parks"],
        later = ["Fair", "Objects", "Heroes", "Gliders", "Shows", "Tricks"];

    /// <summary>Begins to sculpt what a match needs: the town on all cores, while the window opens, and the rest by and by.</summary>
    public static void Prepare() => Task.Run(() =>
    {
        Parallel.ForEach(Of(town), model => _ = model.Shape);
        foreach (var model in Of(later))
            _ = model.Shape;
    });

    static IEnumerable<Model> Of(string[] kinds) => Kinds.Where(kind => kinds.Contains(kind.Kind)).SelectMany(kind => kind.Models);

    public static bool Knows(string name) => models.ContainsKey(name);

    /// <summary>For a dress or glider that only a newer program has, and that was chosen there, the usual one.</summary>
    public static Model Get(string name) => models.TryGetValue(name, out var model) || models.TryGetValue($"{name.Split("_skin_")[0]}_skin_0", out model)
        ? model
        : throw new ArgumentException($"There is no figure {name}.");
}
