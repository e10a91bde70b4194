using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Every sound of the game by its name.</summary>
public static class Soundbook
{
    public static IReadOnlyDictionary<string, SoundClip[]> Clips { get; } = Recipes.GroupBy(recipe => recipe.Name)
        .ToDictionary(variants => variants.Key, variants => variants.SelectMany(recipe => recipe.Clips()).ToArray());

    static IEnumerable<Recipe> Recipes => [.. InterfaceSounds.All, .. FightSounds.All, .. HeroVoices.All, .. Announcer.All];

    /// <summary>Lets the game play them.</summary>
    public static void Open() => SoundManager.Open(Clips);
}
