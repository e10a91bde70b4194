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
        Assert.Empty(wanted.Except(Soundbook.Clips.Keys));
    }

    [Fact]
    public void Sounds_keep_their_length_clip_nowhere_and_end_softly_or_where_they_began()
    {
        foreach (var (name, clips) in Soundbook.Clips.Where(entry => !entry.Key.StartsWith("voice_")))
        {
            var (clip, samples) = (clips[0], clips[0].Samples);
            Assert.InRange(samples.Length - clip.Length * SoundClip.Rate * clip.Channels, -2, 2);
            Assert.True(samples.Max(sample => Math.Abs((int)sample)) is > 2000 and < 31780, $"{name} is silent or clips.");
            Assert.InRange(samples.Average(sample => (float)sample), -30, 30);

            // Where a loop comes round, the wave may not step further than it does around there.
            var isLoop = name.StartsWith("theme_") || name.StartsWith("ambience_");
            var most = isLoop ? Enumerable.Range(1, 2000).Max(i => Math.Max(Step(i * clip.Channels), Step(samples.Length - i * clip.Channels))) : 100;
            Assert.True(Math.Abs((isLoop ? samples[0] : 0) - samples[^clip.Channels]) <= most, $"{name} clicks at its end.");

            int Step(int at) => Math.Abs(samples[at] - samples[at - clip.Channels]);
        }
    }

    [Fact]
    public void Packed_speech_is_close_to_what_was_said()
    {
        var said = Enumerable.Range(0, 4000).Select(i => (short)(9000 * Math.Sin(i * 0.08) * Math.Sin(i * 0.002))).ToArray();
        var heard = Adpcm.Unpack(Adpcm.Pack(said));
        Assert.All(said.Zip(heard).Skip(50), pair => Assert.Equal(pair.First / 32768f, pair.Second, 0.02f));
    }
}
