using System.Reflection;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Sounds that the code names and nobody has made, or that nobody plays. Names that are put together while the game runs can't be seen here.</summary>
sealed class UnknownSounds : ICheck
{
    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 0; at < code.Count; at++)
            if (code[at].Text is { } name && !Soundbook.Clips.ContainsKey(name) && TextFlow.TakerOf(code, at) is ParameterInfo { Position: 0, Member: { Name: nameof(SoundManager.PlayOneOf) } player }
                && player.DeclaringType == typeof(SoundManager))
                yield return $"{Instruction.NameOf(code[at].Method)} plays the sound {name}, which there isn't";

        foreach (var twice in Soundbook.Recipes.Where(recipe => !speaks.Any(recipe.Name.StartsWith)).GroupBy(recipe => recipe.Name).Where(same => same.Count() > 1))
            yield return $"Two recipes make the sound {twice.Key}, and it would be now this one and now that";

        foreach (var strange in Soundbook.Recipes.Where(recipe => recipe.Loudness is < -30 or > -10))
            yield return $"The sound {strange.Name} has a Loudness of {strange.Loudness}, far from all others: they have -28 to -11";

        // Names that are put together begin with a word of the program: $"ability_{hero}_1".
        var texts = code.Where(one => !makers.Contains(Instruction.Outermost(one.Method.DeclaringType!))).Select(one => one.Text).OfType<string>().ToHashSet();
        foreach (var name in Soundbook.Clips.Keys.Where(name => !texts.Contains(name) && !Enum.TryParse<SoundType>(name, out _)
            && !texts.Any(text => text.EndsWith('_') && name.StartsWith(text))))
            yield return $"Nobody plays the sound {name}";
    }

    /// <summary>Whoever speaks has several lines for one moment.</summary>
    static readonly string[] speaks = ["voice_", "narrator_"];

    /// <summary>They name what they make.</summary>
    static readonly Type[] makers =
        [typeof(InterfaceSounds), typeof(FightSounds), typeof(EffectSounds), typeof(HeroVoices), typeof(Announcer), typeof(Surroundings), typeof(Songs)];
}
