using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Every sound of the game by its name.</summary>
public static class Soundbook
{
    public static IReadOnlyDictionary<string, SoundClip[]> Clips { get; } = Recipes.ToDictionary(recipe => recipe.Name, recipe => recipe.Clips());

    static IEnumerable<Recipe> Recipes => [.. InterfaceSounds.All];

    /// <summary>Lets the game play them.</summary>
    public static void Open() => SoundManager.Open(Clips);
}
