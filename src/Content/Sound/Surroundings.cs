namespace Ruckus.Content;

/// <summary>What the parts of the town sound like when nobody fights there. Each goes round and round.</summary>
static class Surroundings
{
    const float seconds = 18, loudness = -24;

    static readonly Timbre
        bird = new(Wave.Sine) { Attack = 0.006f, Fall = 0.1f, Hold = 0.8f, Release = 0.02f, Breath = 0.02f },
        owl = new(Wave.Triangle) { Attack = 0.07f, Hold = 0.9f, Release = 0.12f, Sway = 0.2f, Breath = 0.05f },
        goose = new(Wave.Saw) { Attack = 0.015f, Hold = 0.8f, Release = 0.05f, Breath = 0.2f };

    public static IEnumerable<SoundDefinition> All =>
    [
        new("ambience_park", seconds, t =>
        {
            Wind(t, 420, 0.9f, 0.08f);
            for (var at = 0.5f; at < seconds - 1; at += t.Any(1.4f, 3.2f))
                Sing(t, at);
            foreach (var (at, note) in ((float, Pitch)[])[(4.2f, "E4"), (4.55f, "C4"), (12.4f, "E4"), (12.75f, "C4")])
                t.Tone(at, note, 0.2f, owl, 0.3f);
            t.Room(1.2f, 0.3f);
        }) { Loops = true, Loudness = loudness },

        new("ambience_square", seconds, t =>
        {
            // The fountain: drops over a soft rush.
            Wind(t, 900, 0.7f, 0.16f);
            for (var at = 0f; at < seconds - 0.5f; at += t.Any(0.04f, 0.2f))
                t.Strike(at, t.Any(700, 1700), Body.Block, t.Any(0.02f, 0.07f));
            foreach (var at in (float[])[5.2f, 5.55f, 13.1f])
                t.Tone(at, 440, 0.17f, goose, 0.28f, 340);
            t.Band(200, 2000);
            t.Room(1.2f, 0.3f);
        }) { Loops = true, Loudness = loudness },

        new("ambience_town", seconds, t =>
        {
            Wind(t, 500, 0.8f, 0.05f);
            // People far off, all talking at once.
            foreach (var (at, word, hz) in ((float, string, float)[])
            [
                (0.4f, "badulA-mo kideri", 150), (2.6f, "nomi-dU", 240), (4.1f, "karo-binelO-ma", 120), (6.9f, "hI-hi-hi", 270), (8, "somU-la dikO", 170),
                (10.4f, "wari-bO", 110), (12, "melu-dI-na popo", 220), (14.6f, "ha-hA-ha", 140), (16, "odI-lo", 200),
            ])
                t.Speak(at, word, new(hz, 0.95f) { Pace = 5.5f }, 0, -2);
            for (var step = 0; step < 24; step++)
                t.Strike(5 + step * 0.21f + step % 2 * 0.05f, step % 2 == 0 ? 640 : 520, Body.Block, 0.16f * MathF.Sin(step * MathF.PI / 24));
            foreach (var (at, note) in ((float, Pitch)[])[(11.5f, "E5"), (12.1f, "C5"), (12.7f, "D5"), (13.3f, "G4")])
                t.Strike(at, note, Body.Bell, 0.12f, 1.4f);
            t.Band(150, 2200);
            t.Room(1.8f, 0.7f);
        }) { Loops = true, Loudness = loudness - 1 },

        new("ambience_cemetery", seconds, t =>
        {
            Wind(t, 330, 5, 0.3f);
            Wind(t, 520, 7, 0.12f);
            for (var at = 0.2f; at < seconds; at += 1.15f)
                for (var chirp = 0; chirp < 3; chirp++)
                    t.Tone(at + chirp * 0.055f, 4300, 0.022f, bird, 0.07f);
            foreach (var at in (float[])[3.1f, 11.8f])
            {
                t.Tone(at, 390, 0.16f, owl, 0.35f, 410);
                t.Tone(at + 0.42f, 400, 0.55f, owl, 0.4f, 350);
            }
            for (var i = 0; i < 18; i++)
                t.Strike(7.5f + i * 0.045f + i * i * 0.0012f, 420 + i * 13, Body.Block, 0.09f);
            t.Room(2, 0.5f);
        }) { Loops = true, Loudness = loudness },
    ];

    /// <summary>Gusts that overlap all the way round.</summary>
    static void Wind(Tape t, float hz, float narrow, float volume)
    {
        for (var at = 0f; at < seconds; at += 1.5f)
            t.Rush(at, 5, hz * t.Any(0.7f, 1.2f), hz * t.Any(0.7f, 1.3f), volume * t.Any(0.5f, 1), narrow, 0.5f);
    }

    /// <summary>One of three birds, each with its own call.</summary>
    static void Sing(Tape t, float at)
    {
        var far = t.Any(0.1f, 0.4f);
        switch ((int)t.Any(0, 2.99f))
        {
            case 0:
                for (var i = 0; i < 4; i++)
                    t.Tone(at + i * 0.13f, 1650, 0.07f, bird, far, 1250);
                break;
            case 1:
                t.Tone(at, 1180, 0.16f, bird, far, 1480);
                t.Tone(at + 0.24f, 1560, 0.22f, bird, far, 1100, 0.5f);
                break;
            default:
                for (var i = 0; i < 7; i++)
                    t.Tone(at + i * 0.062f, 1850 + i % 2 * 240, 0.035f, bird, far * 0.8f, 2100);
                break;
        }
    }
}
