using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Counts how often each thing shows up in the first player's effects, and which signs appear on units.</summary>
sealed class Witness : Component
{
    static readonly SortedDictionary<string, int> things = [], signs = [];

    HashSet<Component> shown = [];

    public static void Begin()
    {
        things.Clear();
        signs.Clear();
        if (World.FindAll<Witness>().Count == 0)
            new SceneObject("witness").Add<Witness>();
    }

    public static string Tell() => Tell(things);
    public static string TellSigns() => Tell(signs);
    static string Tell(SortedDictionary<string, int> counted) => string.Join(", ", counted.Select(entry => $"{entry.Value} {entry.Key}"));

    protected override void LateStep()
    {
        HashSet<Component> now = [];
        foreach (var one in World.FindAll<Component>())
        {
            if (one is WeaponEffect { owner.playerID: 1 })
                foreach (var part in one.Object.GetAll<Component>().Where(part => part is Figure or Beam or Particles))
                    if (part.Object.IsActiveInScene)
                        Note(part, part is Figure ? part.Object.Name : part.GetType().Name, things);
            if (one is PigHeroEffect)
                Note(one, one.Object.Name, things);
            if (one is VisualEffect)
                Note(one, one.Object.Name, signs);
        }
        shown = now;

        void Note(Component part, string name, SortedDictionary<string, int> counted)
        {
            now.Add(part);
            if (!shown.Contains(part))
                counted[name] = counted.GetValueOrDefault(name) + 1;
        }
    }
}
