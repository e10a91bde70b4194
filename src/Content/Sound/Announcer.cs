namespace Ruckus.Content;

/// <summary>
/// The showman of the fair, with a drum, a loudspeaker that has seen better days, and the square around him.
/// His bare lines lie recorded beside this file; <c>./play announcer</c> records them anew.
/// </summary>
public static class Announcer
{
    /// <summary>Samples a second of the recordings.</summary>
    public const int Rate = 22050;

    /// <summary>The announcer is a big man: the recordings play slower than they were spoken.</summary>
    const float size = 0.93f;
    const float drum = 0.36f, tail = 0.45f;

    enum Mood { Call, Good, Bad }

    static readonly Timbre horn = new(Wave.Saw) { Attack = 0.015f, Hold = 0.7f, Release = 0.1f, Bright = 8, Dark = 5, Twin = 0.1f };

    static readonly (string Name, Mood Mood, string[] Lines)[] speeches =
    [
        ("battle_begins", Mood.Call, ["Let the ruckus begin!", "Toys! To your places!", "Wind up, and fight!"]),
        ("your_tower_attacked", Mood.Bad, ["Your tower is under attack!", "They are knocking at your tower!",
            "Visitors at your tower!", "Your tower needs a hand!"]),
        ("your_tower_fell", Mood.Bad, ["Your tower has fallen!", "Down goes your tower!", "One tower less for you!"]),
        ("enemy_tower_fell", Mood.Good, ["An enemy tower has fallen!", "Down goes their tower!", "One tower less for them!"]),
        ("your_book_attacked", Mood.Bad, ["Your book is under attack!", "Hands off our book!", "Somebody wants your book!"]),
        ("your_book_opened", Mood.Bad, ["Your book lies open!", "They have opened your book!"]),
        ("enemy_book_opened", Mood.Good, ["The enemy book lies open!", "Their book is open! Go, go, go!"]),
        ("your_book_closed", Mood.Good, ["Your book is closed again!"]),
        ("enemy_book_closed", Mood.Bad, ["Their book is closed again!"]),
        ("your_base_attacked", Mood.Bad, ["Your town hall is under attack!", "Defend the town hall!", "They are at your front door!"]),
        ("you_took_a_flag", Mood.Good, ["A flag is ours!"]),
        ("enemy_took_a_flag", Mood.Bad, ["They have taken a flag!"]),
        ("you_hold_both_flags", Mood.Good, ["Both flags are ours!"]),
        ("enemy_holds_both_flags", Mood.Bad, ["They hold both flags!"]),
        ("you_lost_a_flag", Mood.Bad, ["We have lost a flag!"]),
        ("enemy_lost_a_flag", Mood.Good, ["They have lost a flag!"]),
        ("bomb_ticks", Mood.Call, ["The bomb is ticking!"]),
        ("victory", Mood.Good, ["Victory!", "Victory! The town is yours!"]),
        ("defeat", Mood.Bad, ["Defeat!", "Defeat! Wind up, and try again!"]),

        .. Kills(Mood.Call,
            ("KILLINGSPREE", "Killing spree!"), ("DOMINATING", "Dominating!"), ("MEGAKILL", "Mega kill!"), ("UNSTOPABBLE", "Unstoppable!"),
            ("WICKEDSICK", "Wicked sick!"), ("MONSTERKILL", "Monster kill!"), ("GODLIKE", "God like!"), ("BEYONDGOLDLIKE", "Beyond god like!"),
            ("ACE", "Ace!"), ("NEMESIS", "Nemesis!"), ("REVENGE", "Revenge!"), ("DOUBLEKILL", "Double kill!"), ("TRIPPLEKILL", "Triple kill!"),
            ("ULTRAKILL", "Ultra kill!"), ("RAMPAGE", "Rampage!"), ("FIRSTBLOOD", "First blood!"),
            ("BOMBACTIVATED", "Bombers in town!"), ("LAVA", "Lava! Mind your feet!")),
    ];

    /// <summary>Every recording, by the name of its file, and what is said in it.</summary>
    public static IEnumerable<(string File, string Text)> Recordings =>
        speeches.SelectMany(speech => speech.Lines.Select((line, i) => (FileOf(speech.Name, i), line)));

    internal static IEnumerable<SoundDefinition> All =>
        speeches.SelectMany(speech => speech.Lines.Select((_, i) => Speak(speech.Name, speech.Mood, Recorded(FileOf(speech.Name, i)))));

    static IEnumerable<(string, Mood, string[])> Kills(Mood mood, params (string Kind, string Line)[] kills) =>
        kills.Select(kill => (kill.Kind, mood, (string[])[kill.Line]));

    static string FileOf(string name, int variant) => $"{name}_{variant + 1}";

    static byte[] Recorded(string file)
    {
        using var stream = typeof(Announcer).Assembly.GetManifestResourceStream($"Announcer/{file}")
            ?? throw new FileNotFoundException($"The announcer's line {file} is not recorded.");
        var packed = new byte[stream.Length];
        stream.ReadExactly(packed);
        return packed;
    }

    static SoundDefinition Speak(string name, Mood mood, byte[] packed)
    {
        var spoken = packed.Length * 2 / (Rate * size);
        return new($"narrator_{name}", drum + spoken + tail, t =>
        {
            var line = Adpcm.Unpack(packed);
            // Bent, doubled or drowned in echo, nobody would understand him: the loudspeaker only takes the ends off, and the square answers once.
            t.Replay(drum, line, Rate * size, 1, Sing(mood));
            t.Band(220, 7500);
            t.Clear(1300, 1.6f);
            t.Even();
            Introduce(t, mood);
            t.Echo(0.21f, 0.1f);
            t.Room(0.8f, 0.12f);
        }) { Loudness = -11 };
    }

    /// <summary>Semitones that he goes up to the middle of a line, and where he ends.</summary>
    static (float Top, float End) Sing(Mood mood) => mood switch { Mood.Good => (1.5f, 0.5f), Mood.Bad => (0.8f, -1.5f), _ => (1.5f, -0.3f) };

    static void Introduce(Tape t, Mood mood)
    {
        foreach (var (at, hit) in ((float, float)[])[(0, 0.08f), (0.07f, 0.1f), (0.14f, 0.12f), (0.24f, 0.2f)])
        {
            t.Drum(at, mood == Mood.Bad ? 82 : 98, 0.3f, hit);
            t.Strike(at, 210, Body.Skin, hit);
        }
        foreach (var note in mood switch { Mood.Good => (Pitch[])["C4", "E4", "G4"], Mood.Bad => ["C3", "Eb3", "Gb3"], _ => ["G3", "D4"] })
            t.Tone(0.24f, note, 0.13f, horn, 0.11f);
    }
}
