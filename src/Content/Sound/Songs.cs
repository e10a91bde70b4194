using Ruckus.Engine;
using static Ruckus.Content.Band;
using static Ruckus.Content.Harmony;

namespace Ruckus.Content;

/// <summary>The music of the game.</summary>
static class Songs
{
    const float loudness = -20.5f;

    /// <summary>Sunday in the toy town: a strolling tune, a dreamy middle, and everybody for the end.</summary>
    public static SoundClip Menu()
    {
        const string
            stroll = "C | A7 | Dm | G7 | C | A7 | D7 G7",
            dream = "F | C | Dm | G7 | F | Fm | C A7 | Dm G7",
            back = $"{stroll} | C G7",
            chords = $"{stroll} | C | {stroll} | C C7 | {dream} | {back}",
            silence = ". | . | . | . | . | . | . | .";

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

        return new Song(112, 32) { Swing = 0.13f }
            .Add(ToyPiano, $"{first} | {silence} | {silence} | {last}", 0, -0.15f, 0.25f)
            .Add(Whistle, $"{silence} | {second} | {silence} | {last}", -2, 0.15f, 0.35f)
            .Add(Clarinet, $"{silence} | {silence} | {middle} | {under}", -2, -0.25f, 0.3f)
            .Add(Glockenspiel, $"{silence} | {answers} | {silence} | {answers}", -8, 0.45f, 0.4f)
            .Add(Marimba, $"{silence} | {Write($"{stroll} | C C7", ". 3 . 5 . 3 . 5", "G4")} | {Write(dream, "1 5 3 5 1 5 3 5", "C4")} | {Write(back, ". 3 . 5 . 3 . 5", "G4")}", -8, 0.5f)
            .Add(Ukulele, Write(chords, ". . x . . . x x", "F4"), -6, -0.5f)
            .Add(Accordion, $"{silence} | {silence} | {Write(dream, "x _ _ _ x _ _ _", "E4")} | {silence}", -11, 0.3f, 0.3f)
            .Add(Tuba, Write(chords, "1 . 5 .", "F2"), -5, 0.05f, 0.08f)
            .Add(Drums, string.Join(" | ", (string[])
            [
                Bars(7, "bum tsk . tsk bum tsk tik tsk"), "bum tsk tik tok tik tok tak .",
                Bars(7, "bum tsk tak tsk bum tsk tak tsk"), "bum tsk tak tsk tak tak ting .",
                Bars(7, "bum . . tsk tok . . tsk"), "bum . tom . tom tom tak tak",
                "bum+ting tsk tak tsk bum tsk tak tsk", Bars(6, "bum tsk tak tsk bum bum tak tsk"), "bum tsk tak tsk tik tok ting .",
            ]), -3, 0, 0.12f)
            .Clip("theme_menu", loudness);
    }

    /// <summary>Tin soldiers sneak, march and charge, in a minor key that winks.</summary>
    public static SoundClip Match()
    {
        const string
            start = "Am | Am | Dm | E7",
            march = "Am | Am | Dm | E7 | Am | F | E7 | Am",
            charge = "C | G | Am | Em | F | C | Dm | E7",
            sneak = "Am | Bb | E7 | E7",
            four = ". | . | . | .", eight = $"{four} | {four}";

        const string first =
            """
            A4 . C5 . E5 . D5 C5     | B4 C5 A4 . E4 . . .     | D5 . F5 . A5 . G5 F5    | E5 F5 D5 . B4 . G#4 .  |
            A4 . C5 . E5 . A5 .      | G5 F5 E5 F5 C5 . A4 .   | B4 . G#4 B4 D5 . F5 E5  | A4 . E5 . A5 . . .
            """;
        const string second =
            """
            A4 . C5 . E5 . D5 C5     | B4 C5 A4 . E5 . E5 .    | D5 . F5 . A5 . G5 F5    | E5 F5 D5 . B4 C5 D5 E5 |
            A5 . G5 . E5 . C5 .      | F5 E5 F5 A5 C6 . A5 .   | G#5 . B5 G#5 E5 F5 D5 B4 | C5 . B4 . A4 . . .
            """;
        const string brave =
            """
            G5 _ _ E5 C5 _ E5 G5     | D5 _ _ B4 G4 _ B4 D5    | C5 _ _ A4 E5 _ _ C5     | B4 _ _ G4 E4 _ _ .     |
            A4 C5 F5 A5 _ _ G5 F5    | E5 _ G5 _ C5 _ _ .      | D5 E5 F5 A5 _ _ F5 D5   | E5 _ G#5 _ B5 _ _ .
            """;
        const string tiptoe = "A3 . . C4 . . E4 . | Bb3 . . D4 . . F4 . | G#3 . . B3 . . D4 . | E4 F4 G#4 B4 D5 F5 G#5 B5";
        const string run =
            """
            . . . . . . A5 B5        | C6 . B5 . A5 . . .      | . . . . . . D6 E6       | F6 . D6 . B5 . . .     |
            . . . . . . A5 C6        | F6 . C6 . A5 . . .      | . . . . G#5 B5 D6 F6    | E6 . C6 . A5 . . .
            """;

        return new Song(138, 40)
            .Add(Clarinet, $"{four} | {first} | {second} | {eight} | {four} | {second}", 0, -0.2f, 0.2f)
            .Add(Marimba, $"{Write(start, "1 . 5 1 . 5 3 .", "A3")} | {first} | {eight} | {Write(charge, "1 3 5 3 1 3 5 3", "C5")} | {tiptoe} | {second}", -3, 0.3f)
            .Add(Brass, $"{four} | {eight} | {eight} | {brave} | {four} | {Write(march, "x . . . x . . .", "E4")}", -1, 0.15f, 0.3f)
            .Add(Glockenspiel, $"{four} | {eight} | {run} | {eight} | {four} | {run}", -8, 0.5f, 0.35f)
            .Add(Ukulele, string.Join(" | ", (string[])
            [
                Write(start, ". . x . . . x .", "E4"), Write($"{march} | {march}", ". x . x . x . x", "E4"),
                Write(charge, ". x . x . x x x", "E4"), four, Write(march, ". x . x . x . x", "E4"),
            ]), -6, -0.5f)
            .Add(Bass, string.Join(" | ", (string[])
            [
                Write(start, "1 . . 1 . . 5 .", "E2"), Write($"{march} | {march}", "1 . 5 . 1 . 5 .", "E2"),
                Write(charge, "1 . 1 5 1 . 5 3", "E2"), Write(sneak, "1 . . . 1 . . .", "E2"), Write(march, "1 . 5 . 1 . 5 .", "E2"),
            ]), -4, 0, 0.05f)
            .Add(Drums, string.Join(" | ", (string[])
            [
                Bars(3, "bum . tik . bum . tok ."), "bum . tak . tak tak tak tak",
                Bars(7, "bum . tak . bum . tak tak"), "bum . tak . tak tak tak .",
                Bars(7, "bum tsk tak tsk bum bum tak tsk"), "bum tak tak tak tom tom tak tak",
                "bum+crash tsk tak tsk bum tsk tak tsk", Bars(6, "bum tsk tak tsk bum bum tak tsk"), "bum . tak . tom tom tom .",
                Bars(3, "tik . tok . tik . tok ."), "tak tak tak tak tak tak tak tak",
                "bum+crash tsk tak tsk bum tsk tak tsk", Bars(6, "bum tsk tak tsk bum bum tak tsk"), "bum . tak . tom . . .",
            ]), -2, 0, 0.1f)
            .Clip("theme_match", loudness);
    }

    public static SoundClip Victory() => new Song(132, 3) { Tail = 1 }
        .Add(Brass, "G4+E4+C4 . . G4+E4+C4 G4+E4+C4 . A4+F4+C4 . | B4+G4+D4 . . B4+G4+D4 C5+A4+F4 . D5+B4+G4 . | E5+C5+G4+C4 _ _ _ _ _ _ _", 0, -0.15f, 0.35f)
        .Add(Glockenspiel, ". . . . . . . . | . . . . . . G5 B5 | C6 E6 G6 C7 G6 E6 G6 C7", -5, 0.35f, 0.4f)
        .Add(Tuba, "C3 . . C3 C3 . F2 . | G2 . . G2 A2 . G2 . | C3 _ _ _ C2 _ _ _", -4)
        .Add(Drums, "bum tak tak tak bum tak tak tak | bum tak tak tak tak tak tak tak | bum+crash . . tom bum . . .", -2, 0, 0.2f)
        .Clip("fanfare_victory", -18);

    public static SoundClip Defeat() => new Song(84, 2) { Tail = 1.2f }
        .Add(Brass, "Eb4+C4 _ _ D4+B3 _ _ Db4+Bb3 _ | C4+A3 _ _ _ Ab3+F3 _ _ _", 0, -0.15f, 0.35f)
        .Add(Tuba, "C3 _ _ B2 _ _ Bb2 _ | A2 _ _ _ Ab2 _ _ _", -3)
        .Add(ToyPiano, ". . . . . . . . | . . . . . G5 Eb5 C5", -4, 0.3f, 0.4f)
        .Add(Drums, "bum . . tom . . tom . | bum . . . bum . . .", -4, 0, 0.2f)
        .Clip("fanfare_defeat", -19);

    static string Bars(int count, string bar) => string.Join(" | ", Enumerable.Repeat(bar, count));
}
