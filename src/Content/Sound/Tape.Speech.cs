namespace Ruckus.Content;

partial class Tape
{
    /// <summary>What the mouth does for one letter: where the throat resonates, and how much voice and hiss there is.</summary>
    readonly record struct Mouth(float First, float Second, float Third, float Voice, float Hiss = 0, float HissAt = 0, float Length = 1);

    static Mouth Letter(char letter) => letter switch
    {
        'a' => new(780, 1250, 2550, 1),
        'e' => new(480, 1850, 2550, 1),
        'i' => new(300, 2250, 3000, 0.9f),
        'o' => new(470, 860, 2450, 1),
        'u' => new(330, 700, 2300, 0.9f),
        'm' => new(260, 950, 2200, 0.45f, Length: 0.45f),
        'n' => new(260, 1450, 2500, 0.45f, Length: 0.4f),
        'l' => new(350, 1050, 2800, 0.6f, Length: 0.4f),
        'r' => new(430, 1150, 1600, 0.55f, Length: 0.5f),
        'w' => new(310, 620, 2200, 0.6f, Length: 0.4f),
        'j' => new(280, 2150, 2900, 0.6f, Length: 0.35f),
        'b' => new(250, 800, 2300, 0.12f, 0, 900, 0.3f),
        'd' => new(270, 1700, 2600, 0.12f, 0, 3200, 0.3f),
        'g' => new(270, 1900, 2200, 0.12f, 0, 1800, 0.32f),
        'p' => new(300, 800, 2300, 0, 0, 1000, 0.38f),
        't' => new(300, 1700, 2600, 0, 0, 3800, 0.36f),
        'k' => new(300, 1900, 2300, 0, 0, 2000, 0.4f),
        's' => new(300, 1700, 2600, 0, 0.5f, 6500, 0.5f),
        'x' => new(300, 1800, 2500, 0, 0.6f, 3000, 0.5f),
        'f' => new(320, 1100, 2300, 0, 0.25f, 4500, 0.4f),
        'h' => new(600, 1300, 2500, 0.1f, 0.3f, 1500, 0.4f),
        _ => new(400, 1300, 2500, 0, Length: 0.35f),
    };

    /// <summary>How long a word takes.</summary>
    public static float Length(string word, Throat throat) => word.Sum(letter => Beats(letter) / throat.Pace) + 0.12f;

    static float Beats(char letter) => Letter(char.ToLowerInvariant(letter)).Length * ("aeiou".Contains(letter) ? 0.62f : char.IsUpper(letter) ? 1.05f : 0.62f);

    /// <summary>
    /// Speaks words that no language has. Letters are written as they sound: five vowels; soft b d g, hard p t k, m n l r w j, hissing s x f h.
    /// Capitals are stressed: higher, longer and louder. A hyphen is a short stop.
    /// </summary>
    /// <param name="lift">Semitones from the middle of the voice at its start.</param>
    /// <param name="end">And at its end.</param>
    public void Speak(float at, string word, Throat throat, float lift = 2, float end = -2)
    {
        var total = (Length(word, throat) - 0.12f) * Rate;
        var (formants, hiss) = (new Filter[4], new Filter());
        var (mouth, accent, pitch) = (Letter(char.ToLowerInvariant(word[0])) with { Voice = 0, Hiss = 0 }, 0f, throat.Hz);
        var (phase, rough, done, tilt) = (0f, 1f, 0, 0f);
        var i = Place(at);

        for (var place = 0; place <= word.Length; place++)
        {
            // After the last letter the mouth closes.
            var letter = place < word.Length ? word[place] : '-';
            var stressed = char.IsUpper(letter);
            var aim = Letter(char.ToLowerInvariant(letter));
            var count = (int)((place < word.Length ? Beats(letter) / throat.Pace : 0.12f) * Rate);
            var bursts = aim is { Hiss: 0, HissAt: > 0 };
            if (bursts)
                Rush((float)(i + count) / Rate - Lead - 0.012f, 0.03f, aim.HissAt / throat.Size,
                    aim.HissAt / throat.Size * 0.8f, aim.Voice > 0 ? 0.1f : 0.24f, 1, 0.1f);
            for (var n = 0; n < count; n++, i++, done++)
            {
                if ((n & 15) == 0)
                {
                    // The mouth is always on its way from one letter to the next.
                    const float haste = 0.055f;
                    mouth = new(
                        mouth.First + (aim.First - mouth.First) * haste, mouth.Second + (aim.Second - mouth.Second) * haste,
                        mouth.Third + (aim.Third - mouth.Third) * haste,
                        mouth.Voice + (aim.Voice * (stressed ? 1.25f : 0.9f) - mouth.Voice) * (aim.Voice > 0 ? 0.09f : 0.045f),
                            mouth.Hiss + (aim.Hiss - mouth.Hiss) * 0.12f);
                    accent += ((stressed && n < count * 0.45f ? throat.Temper : 0) - accent) * 0.02f;
                    var share = Math.Min(1, done / total);
                    var sway = throat.Tremble * MathF.Sin(done * MathF.Tau * 6.5f / Rate);
                    pitch = throat.Hz * Ratio(lift + (end - lift) * share + accent + sway + 0.25f * Noise());
                    formants[0].Tune(mouth.First / throat.Size, 6);
                    formants[1].Tune(mouth.Second / throat.Size, 9);
                    formants[2].Tune(mouth.Third / throat.Size, 11);
                    formants[3].Tune(3600 / throat.Size, 10);
                    if (aim.Hiss > 0)
                        hiss.Tune(aim.HissAt / throat.Size, 1.5f);
                }
                phase += pitch / Rate;
                if (phase >= 1)
                {
                    phase -= 1;
                    rough = 1 - throat.Rasp * (0.5f + 0.5f * Noise());
                }
                // The cords open slowly and clap shut; that clap is what the mouth rings with.
                var open = phase / 0.62f;
                var air = open < 1 ? (2 * open - 3 * open * open) * rough : 0;
                tilt += 0.55f * (air + Noise() * throat.Breath * (open < 1 ? 1 : 0.3f) - tilt);
                var sound = tilt * mouth.Voice;
                var heard = formants[0].Hear(sound).Around + 0.7f * formants[1].Hear(sound).Around + 0.42f * formants[2]
                    .Hear(sound).Around + 0.25f * formants[3].Hear(sound).Around;
                Put(i, heard + 0.3f * sound + 0.5f * mouth.Hiss * hiss.Hear(Noise()).Around);
            }
        }
    }
}
