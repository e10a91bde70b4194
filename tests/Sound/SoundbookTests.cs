using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class SoundbookTests
{
    [Fact]
    public void Whatever_the_game_asks_for_is_there()
    {
        string[] alive = ["begin", "move", "attack", "ability_1", "ability_2", "powerup", "hurt", "level",
            "spree", "death", "respawn", "idle", "cooldown", "victory"];
        var wanted = Enumerable.Range(0, (int)SoundType.COUNT).Select(type => ((SoundType)type).ToString())
            .Concat(Enum.GetValues<GameVars.TypeOfHero>().Where(hero => hero != GameVars.TypeOfHero.undefined)
                .SelectMany(hero => alive.Select(when => $"voice_{hero}_{when}").Concat([$"ability_{hero}_1", $"ability_{hero}_2", $"land_{hero}"])));
        Found.Nothing(wanted.Except(Soundbook.Clips.Keys).Select(name => $"nobody hears {name}: the Soundbook has no such sound"));
    }

    [Fact]
    public void Sounds_begin_at_once_keep_their_length_clip_nowhere_and_end_softly_or_where_they_began() =>
        Found.Nothing(Soundbook.Clips.Where(entry => !entry.Key.StartsWith("voice_"))
            .SelectMany(entry => Faults(entry.Value[0]).Select(fault => $"The sound {entry.Key} {fault}")));

    static IEnumerable<string> Faults(SoundClip clip)
    {
        var (samples, isLoop) = (clip.Samples, clip.Name.StartsWith("theme_") || clip.Name.StartsWith("ambience_"));
        if (Math.Abs(samples.Length - clip.Length * SoundClip.Rate * clip.Channels) > 2)
            yield return $"says that it lasts {clip.Length} s, and has {samples.Length} samples";
        if (samples.Max(sample => Math.Abs((int)sample)) is var top && top is <= 2000 or >= 31780)
            yield return top <= 2000 ? "is silent" : "clips";
        if (Math.Abs(samples.Average(sample => (float)sample)) > 30)
            yield return "pushes the membrane to one side";

        // Where a loop comes round, the wave may not step further than it does around there.
        var most = isLoop ? Enumerable.Range(1, 2000).Max(i => Math.Max(Step(i * clip.Channels), Step(samples.Length - i * clip.Channels))) : 100;
        if (Math.Abs((isLoop ? samples[0] : 0) - samples[^clip.Channels]) > most)
            yield return "clicks at its end";
        if (isLoop || clip.Channels > 1)
            yield break;

        // Hundredths of a second, in decibels below the loudest one. The last ones fade out in any case.
        var parts = samples.Chunk(SoundClip.Rate / 100).Select(part => 10 * Math.Log10(part.Average(sample => (double)sample * sample) + 1)).ToArray();
        var (loudest, fade) = (parts.Max(), Math.Min(parts.Length / 5, 6));
        var (begins, ends) = (Array.FindIndex(parts, part => part > loudest - 20) * 0.01f, (Array.FindLastIndex(parts, part => part > loudest - 40) + 1) * 0.01f);
        if (begins > (clip.Name.StartsWith("strike_") || clip.Name.StartsWith("throw_") ? 0.45f : 0.25f)) // an arm has to draw back first
            yield return $"can't be heard before {begins:0.00} s have passed: nobody takes it for an answer to what he did";
        if (parts[..^fade][^2..].Max() > loudest - 12)
            yield return $"is cut off while it is still loud: {clip.Length} s are too short for it";
        if (clip.Length - ends > 0.8f)
            yield return $"can't be heard any more after {ends:0.00} s, and lasts {clip.Length} s: whoever waits for its end waits in vain";

        int Step(int at) => Math.Abs(samples[at] - samples[at - clip.Channels]);
    }

    [Fact]
    public void Packed_speech_is_close_to_what_was_said()
    {
        var said = Enumerable.Range(0, 4000).Select(i => (short)(9000 * Math.Sin(i * 0.08) * Math.Sin(i * 0.002))).ToArray();
        var heard = Adpcm.Unpack(Adpcm.Pack(said));
        Assert.All(said.Zip(heard).Skip(50), pair => Assert.Equal(pair.First / 32768f, pair.Second, 0.02f));
    }
}
