using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Counts how often each thing shows up in the first player's effects, and which signs appear on units. Of shields it notes how large each hero's has been.</summary>
sealed class Witness : Component
{
    static readonly SortedDictionary<string, int> things = [], signs = [], shields = [];

    HashSet<Component> shown = [];

    public static void Begin()
    {
        things.Clear();
        signs.Clear();
        shields.Clear();
        if (World.FindAll<Witness>().Count == 0)
            new SceneObject("witness").Add<Witness>();
    }

    public static string Tell() => Tell(things);
    public static string TellSigns() => Tell(signs);
    public static string TellShields() => Tell(shields);
    static string Tell(SortedDictionary<string, int> counted) => string.Join(", ", counted.Select(entry => $"{entry.Value} {entry.Key}"));

    protected override void LateStep()
    {
        HashSet<Component> now = [];
        foreach (var root in World.Roots)
            Look(root);
        shown = now;
        foreach (var hero in GameVars.heroesList)
            if (MathF.Round(hero.GetCurrentShieldValue()) is > 0 and var size && $"for player {hero.playerID}" is var name)
                shields[name] = Math.Max(shields.GetValueOrDefault(name), (int)size);

        // A list of all there is, made anew with each step, would cost more than the look at it.
        void Look(SceneObject item)
        {
            if (!item.IsActive)
                return;
            for (var i = 0; i < item.Components.Count; i++)
            {
                var one = item.Components[i];
                if (one is WeaponEffect { owner.playerID: 1 })
                    foreach (var part in item.GetAll<Component>().Where(part => part is Figure or Beam or Particles))
                        if (part.Object.IsActiveInScene)
                            Note(part, part is Figure ? part.Object.Name : part.GetType().Name, things);
                if (one is PigHeroEffect)
                    Note(one, item.Name, things);
                if (one is VisualEffect)
                    Note(one, item.Name, signs);
            }
            for (var i = 0; i < item.Transform.Children.Count; i++)
                Look(item.Transform.Children[i].Object);
        }

        void Note(Component part, string name, SortedDictionary<string, int> counted)
        {
            now.Add(part);
            if (!shown.Contains(part))
                counted[name] = counted.GetValueOrDefault(name) + 1;
        }
    }
}
