using System.Reflection;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Sounds that the code names and nobody has made. Names that are put together while the game runs can't be seen here.</summary>
sealed class UnknownSounds : ICheck
{
    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 0; at < code.Count; at++)
            if (code[at].Text is { } name && !Soundbook.Clips.ContainsKey(name) && TextFlow.TakerOf(code, at) is ParameterInfo { Position: 0, Member: { Name: nameof(SoundManager.PlayOneOf) } player }
                && player.DeclaringType == typeof(SoundManager))
                yield return $"{code[at].Method.DeclaringType!.Name}.{code[at].Method.Name} plays the sound {name}, which there isn't";
    }
}
