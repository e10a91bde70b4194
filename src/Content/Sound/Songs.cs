using Ruckus.Engine;
using static Ruckus.Content.Band;
using static Ruckus.Content.Harmony;

namespace Ruckus.Content;

/// <summary>The music of the game.</summary>
static class Songs
{
    const float loudness = -20.5f;

    const float stroll = 112, swing = 0.13f;

    const string
        walkIn = "C | A7 | Dm | G7 | C | A7 | D7 G7",
        dream = "F | C | Dm | G7 | F | Fm | C A7 | Dm G7",
        goHome = $"{walkIn} | C G7";

    /// <summary>Sunday in the toy town: what everybody plays to whom has the tune, eight bars four times.</summary>
    public static SoundClip Town()
    {
        const string chords = $"{walkIn} | C | {walkIn} | C C7 | {dream} | {goHome}";
        return new Song(stroll, 32) { Swing = swing }
            .Add(Marimba, $"{rest} | {Write($"{walkIn} | C C7", ". 3 . 5 . 3 . 5", "G4")} | {Write(dream, "1 5 3 5 1 5 3 5", "C4")} | {Write(goHome, ". 3 . 5 . 3 . 5", "G4")}", -8, 0.5f)
            .Add(Ukulele, Write(chords, ". . x . . . x x", "F4"), -6, -0.5f)
            .Add(Accordion, $"{rest} | {rest} | {Write(dream, "x _ _ _ x _ _ _", "E4")} | {rest}", -11, 0.3f, 0.3f)
            .Add(Tuba, Write(chords, "1 . 5 .", "F2"), -5, 0.05f, 0.08f)
            .Add(Drums, string.Join(" | ", (string[])
            [
                Bars(7, "bum tsk . tsk bum tsk tik tsk"), "bum tsk tik tok tik tok tak .",
                Bars(7, "bum tsk tak tsk bum tsk tak tsk"), "bum tsk tak tsk tak tak ting .",
                Bars(7, "bum . . tsk tok . . tsk"), "bum . tom . tom tom tak tak",
                "bum+ting tsk tak tsk bum tsk tak tsk", Bars(6, "bum tsk tak tsk bum bum tak tsk"), "bum tsk tak tsk tik tok ting .",
            ]), -3, 0, 0.12f)
            .Clip("theme_town", loudness - 4.5f);
    }

    /// <summary>
    /// The tune to it, in two verses: a strolling one, a dreamy middle and everybody for the end; then others have it, and take their time.
    /// </summary>
    public static SoundClip TownTune()
    {
        const string first =
            """
            E5 . E5 F5 G5 . E5 .     | C#5 . E5 . A5 _ G5 .    | F5 . F5 G5 A5 . F5 .    | D5 . F5 . B5 _ A5 .  |
            G5 . C6 B5 C6 . G5 .     | E5 . G5 F#5 G5 . C#5 .  | D5 E5 F#5 A5 G5 F5 D5 B4 | C5 _ . G4 C5 . . .
            """;
        const string second =
            """
            E5 . E5 F5 G5 . E5 G5    | A5 . G5 E5 C#5 _ E5 .   | F5 . F5 G5 A5 . F5 A5   | B5 . A5 F5 D5 _ F5 .  |
            G5 . C6 B5 C6 D6 C6 G5   | A5 . G5 F#5 G5 . E5 .   | D5 F#5 A5 C6 B5 A5 G5 F5 | E5 _ G5 _ C6 _ . .
            """;
        const string middle =
            """
            A5 _ _ C6 A5 _ F5 _      | G5 _ _ C6 G5 _ E5 _     | F5 _ E5 _ D5 _ A4 _     | B4 _ D5 _ G5 _ _ .   |
            A5 _ _ C6 D6 _ C6 _      | Ab5 _ _ C6 Ab5 _ F5 _   | G5 _ E5 _ C#5 _ E5 _    | D5 E5 F5 G5 B5 _ . .
            """;
        const string last =
            """
            E5 . E5 F5 G5 . E5 .     | C#5 . E5 . A5 _ G5 .    | F5 . F5 G5 A5 . F5 .    | D5 . F5 . B5 _ A5 .  |
            G5 . C6 B5 C6 . G5 .     | E5 . G5 F#5 G5 . C#5 .  | D5 E5 F#5 A5 G5 B5 D6 F6 | E6 _ C6 _ G5 _ . .
            """;
        const string under =
            """
            C5 _ _ _ B4 _ C5 _       | A4 _ _ _ E4 _ G4 _      | A4 _ _ _ D5 _ C5 _      | B4 _ _ _ G4 _ F4 _   |
            E4 _ _ _ G4 _ C5 _       | C#5 _ _ _ A4 _ G4 _     | F#4 _ _ _ F4 _ _ _      | E4 _ G4 _ F4 _ D4 _
            """;
        const string answers =
            """
            . . . . . . . C6         | . . . . . . E6 C#6      | . . . . . . . D6        | . . . . . . D6 B5    |
            . . . . . . . E6         | . . . . . . A5 C#6      | . . . .                 | . . . . . . G6 .
            """;

        // ---- the second verse
        const string lazy =
            """
            G4 . C5 _ E5 _ D5 C5     | C#5 _ _ . E5 _ A4 .     | A4 . D5 _ F5 _ D5 A4    | B4 _ _ . D5 _ G4 .    |
            G4 . C5 E5 G5 _ E5 C5    | E5 _ C#5 _ A5 _ G5 E5   | F#5 . A5 F#5 F5 _ D5 B4 | C5 _ E5 _ C5 . . .
            """;
        const string skipping =
            """
            E5 G5 . E5 G5 C6 . G5    | A5 G5 . E5 C#5 E5 . A5  | F5 A5 . F5 A5 D6 . A5   | B5 A5 . G5 F5 D5 . B4 |
            C5 E5 G5 E5 C6 _ G5 .    | C#6 _ A5 . G5 _ E5 .    | D5 F#5 A5 D6 B5 G5 F5 D5 | E5 _ C5 _ Bb5 _ G5 .
            """;
        const string stars =
            """
            C6 _ _ _ A5 _ F5 _       | E5 _ _ G5 C6 _ _ .      | D6 _ _ _ A5 _ F5 _      | D5 _ _ F5 B5 _ _ .   |
            C6 _ A5 _ F5 _ A5 _      | C6 _ Ab5 _ F5 _ Ab5 _   | G5 _ _ E5 C#5 _ _ E5    | F5 _ A5 _ G5 F5 D5 B4
            """;

        return new Song(stroll, 64) { Swing = swing }
            .Add(ToyPiano, $"{first} | {rest} | {rest} | {last} | {rest} | {skipping} | {rest} | {last}", 0, -0.15f, 0.25f)
            .Add(Whistle, $"{rest} | {second} | {rest} | {last} | {rest} | {rest} | {stars} | {rest}", -2, 0.15f, 0.35f)
            .Add(Clarinet, $"{rest} | {rest} | {middle} | {under} | {lazy} | {rest} | {rest} | {lazy}", -2, -0.25f, 0.3f)
            .Add(Glockenspiel, $"{rest} | {answers} | {rest} | {answers} | {answers} | {rest} | {rest} | {answers}", -8, 0.45f, 0.4f)
            .Clip("theme_tune", loudness + 1.5f);
    }

    /// <summary>
    /// The tune of a match, for anybody to whistle: one octave, hardly a leap. Twice, a middle that looks up, and once more.
    /// Every piece of a match is made of it.
    /// </summary>
    const string
        tune =
            """
            C5 . C5 D5 E5 . C5 .     | B4 . C5 . D5 _ B4 .     | C5 . C5 D5 E5 . A5 .    | G5 _ E5 _ _ _ . .      |
            F5 . F5 E5 D5 . F5 .     | E5 . E5 D5 C5 . E5 .    | D5 . B4 C5 D5 E5 D5 B4  | A4 _ _ . . . . .
            """,
        again =
            """
            C5 . C5 D5 E5 . C5 .     | B4 . C5 . D5 _ B4 .     | C5 . C5 D5 E5 . A5 .    | G5 _ E5 _ _ _ G5 _     |
            F5 . F5 E5 D5 . F5 .     | E5 . E5 D5 C5 . E5 .    | D5 . E5 F5 E5 D5 B4 .   | A4 _ E5 _ A5 _ . .
            """,
        middle =
            """
            A5 _ _ G5 F5 _ _ .       | G5 _ _ F5 D5 _ _ .      | E5 _ _ F5 G5 _ E5 _     | C5 _ _ _ _ _ . .       |
            A4 . A4 B4 C5 . A4 .     | B4 . B4 C5 D5 . B4 .    | E5 _ D5 _ B4 _ G#4 _    | E4 _ _ _ _ . . .
            """,
        below =
            """
            A4 . A4 B4 C5 . A4 .     | G#4 . A4 . B4 _ G#4 .   | A4 . A4 B4 C5 . E5 .    | E5 _ C5 _ _ _ . .      |
            D5 . D5 C5 A4 . D5 .     | C5 . C5 B4 A4 . C5 .    | B4 . G#4 A4 B4 C5 B4 G#4 | E4 _ _ . . . . .
            """,
        walk = "Am | E7 | Am | C | Dm | Am | E7 | Am",
        lookUp = "F | G | C | Am | F | G | E7 | E7",
        whole = $"{walk} | {walk} | {lookUp} | {walk}",
        rest = ". | . | . | . | . | . | . | .";

    const float pace = 126;

    /// <summary>A lane on a quiet day: whoever is at hand plays the tune.</summary>
    public static SoundClip Match() => new Song(pace, 32)
        .Add(Whistle, $"{tune} | {rest} | {middle} | {rest}", 0, 0.15f, 0.35f)
        .Add(Clarinet, $"{rest} | {again} | {rest} | {below}", -2, -0.25f, 0.25f)
        .Add(ToyPiano, $"{rest} | {rest} | {rest} | {tune}", 0, 0.2f, 0.25f)
        .Add(Glockenspiel, $"{rest} | {Write(walk, ". . . . . . 5 3", "E5")} | {rest} | {Write(walk, ". . . . . . 5 3", "E5")}", -10, 0.5f, 0.4f)
        .Add(Marimba, $"{Write($"{walk} | {walk}", "1 . 5 3 . 5 3 .", "A3")} | {rest} | {Write(walk, "1 . 5 3 . 5 3 .", "A3")}", -6, 0.4f)
        .Add(Harp, $"{rest} | {rest} | {Write(lookUp, "1 3 5 3 1 3 5 3", "A3")} | {rest}", -6, 0.4f, 0.35f)
        .Add(Ukulele, Write(whole, ". . x . . . x .", "E4"), -9, -0.5f)
        .Add(Bass, Write(whole, "1 . . . 5 . . .", "E2"), -4, 0, 0.05f)
        .Add(Drums, string.Join(" | ", [Bars(15, "tik . tok . tik . tok tok"), "tik . tok . tok tok tok .",
            Bars(8, "tsk . . . tsk . . ."), Bars(8, "tik . tok . tik . tok tok")]), -9, 0, 0.15f)
        .Clip("theme_match", loudness - 2);

    /// <summary>What the rest of the band plays to it, when there is a fight: the same bars, so that it can join in at any time.</summary>
    public static SoundClip Fight() => new Song(pace, 32)
        .Add(Brass, $"{rest} | {again} | {rest} | {tune}", 0, -0.15f, 0.3f)
        .Add(Accordion, $"{Write(walk, "x . . x . . x .", "E4")} | {rest} | {Write(lookUp, "x _ _ _ x _ x _", "C4")} | {rest}", -5, 0.2f, 0.3f)
        .Add(Tuba, Write(whole, "1 . 1 5 1 . 5 1", "E2"), -3, 0.1f, 0.08f)
        .Add(Ukulele, Write(whole, ". x . x . x x x", "A4"), -8, 0.5f)
        .Add(Drums, string.Join(" | ", (string[])
        [
            "bum+crash . tak . bum bum tak .", Bars(6, "bum tsk tak tsk bum bum tak tsk"), "bum . tak . tak tak tom tom",
            "bum+crash tsk tak tsk bum bum tak tsk", Bars(6, "bum tsk tak tsk bum bum tak tak"), "bum tak tak tak tom tom tak tak",
            "bum+crash . . . tom . . .", Bars(5, "bum . tom . bum . tom tom"), "tak . tak . tak . tak .", "tak tak tak tak tak tak tak tak",
            "bum+crash tsk tak tsk bum bum tak tsk", Bars(6, "bum tsk tak tsk bum bum tak tak"), "bum . tak . tom tom tom .",
        ]), 0, 0, 0.12f)
        .Clip("theme_fight", loudness);

    /// <summary>A town hall is falling: a fourth higher, a fifth faster, and a clock ticks.</summary>
    public static SoundClip LastMinutes() => new Song(152, 16) { Higher = 5 }
        .Add(Brass, $"{tune} | {again}", 0, -0.2f, 0.25f)
        .Add(Clarinet, $"{below} | {below}", -4, 0.25f, 0.2f)
        .Add(Marimba, Write($"{walk} | {walk}", "1 3 5 3 1 3 5 3", "A4"), -7, 0.45f)
        .Add(Ukulele, Write($"{walk} | {walk}", ". x . x . x . x", "E4"), -8, -0.5f)
        .Add(Tuba, Write($"{walk} | {walk}", "1 1 5 1 1 1 5 3", "E2"), -3, 0, 0.05f)
        .Add(Drums, string.Join(" | ", (string[])
        [
            "bum+crash tik tak tok bum tik tak tok", Bars(6, "bum tik tak tok bum bum tak tok"), "bum tak tak tak tom tom tak tak",
            "bum+crash tik tak tok bum tik tak tok", Bars(6, "bum tik tak tok bum bum tak tok"), "tak tak tak tak tak tak tak tak",
        ]), -1, 0, 0.1f)
        .Clip("theme_last", loudness);

    /// <summary>While the announcer speaks there are only a roll on the drum and the tuba; then the tune, in its Sunday suit.</summary>
    public static SoundClip Victory() => new Song(126, 4) { Tail = 1.4f }
        .Add(Brass, ". . . . . . G4+B4 . | E5+C5 . E5+C5 F5+D5 G5+E5 . E5+C5 . | A5+F5 . G5+E5 F5+D5 G5+D5 . B5+G5 . | C6+G5+E5 _ _ _ _ _ _ _", 0, -0.15f,
            0.35f)
        .Add(Glockenspiel, ". | . | . . . . . . G6 B6 | C7 G6 E6 G6 C7 . . .", -7, 0.35f, 0.4f)
        .Add(Tuba, "C3 . C3 . C3 . G2 B2 | C3 . G2 . C3 . G2 . | F2 . C3 . G2 . G2 . | C3 _ _ _ C2 _ _ _", -4)
        .Add(Drums, "tak tak tak tak tak tak tak tak tak tak tak tak tak tak tak tak | bum+crash tak tak tak bum tak tak tak | bum tak tak tak tom tom tak tak | bum+crash . . tom bum . . .", -3, 0, 0.2f)
        .Clip("fanfare_victory", -18);

    /// <summary>The tune, slow and small, and the tuba sits down.</summary>
    public static SoundClip Defeat() => new Song(92, 3) { Tail = 1.4f }
        .Add(ToyPiano, ". | C5 . C5 D5 Eb5 . C5 . | B4 . Ab4 . G4 . . .", 0, 0.2f, 0.4f)
        .Add(Clarinet, ". | Eb4 _ _ _ C4 _ _ _ | D4 _ C4 _ B3 _ _ _", -4, -0.25f, 0.35f)
        .Add(Tuba, "C3 _ G2 _ Eb2 _ G2 _ | C3 _ _ _ Ab2 _ _ _ | F2 _ _ _ G2 _ C2 _", -3, 0, 0.2f)
        .Add(Drums, "bum . . . bum . . . | bum . . . . . . . | . . . . . . bum .", -4, 0, 0.2f)
        .Clip("fanfare_defeat", -19);

    static string Bars(int count, string bar) => string.Join(" | ", Enumerable.Repeat(bar, count));
}
