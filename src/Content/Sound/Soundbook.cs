using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Every sound of the game by its name.</summary>
public static class Soundbook
{
    public static IReadOnlyDictionary<string, SoundClip[]> Clips { get; } = Recipes.SelectMany(recipe => recipe.Clips())
        .Concat([Songs.Town(), Songs.TownTune(), Songs.Match(), Songs.Fight(), Songs.LastMinutes(), Songs.Victory(), Songs.Defeat()])
        .GroupBy(clip => clip.Name).ToDictionary(variants => variants.Key, variants => variants.ToArray());

    internal static IEnumerable<SoundDefinition> Recipes =>
        [.. InterfaceSounds.All, .. FightSounds.All, .. EffectSounds.All, .. HeroVoices.All, .. Announcer.All, .. Surroundings.All];

    /// <summary>Lets the game play them.</summary>
    public static void Open()
    {
        SoundManager.Open(Clips);
        if (Sound.IsHeard)
            new Thread(MakeAhead) { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();
    }

    /// <summary>All but the songs and the many voices, of which a player hears few; those are made when they are first heard.</summary>
    static void MakeAhead()
    {
        var wanted = Clips.Where(entry => !entry.Key.StartsWith("voice_") && !entry.Key.StartsWith("theme_")).SelectMany(entry => entry.Value);
        Parallel.ForEach(wanted, new ParallelOptions { MaxDegreeOfParallelism = 3 }, clip => _ = clip.Samples);
    }
}
