namespace Ruckus.Content;

/// <summary>The town's band: what a song can be played on.</summary>
static class Band
{
    static readonly Timbre
        whistle = new(Wave.Triangle) { Attack = 0.03f, Fall = 0.3f, Hold = 0.85f, Release = 0.07f, Sway = 0.18f, Breath = 0.07f, Bright = 5 },
        clarinet = new(Wave.Square) { Attack = 0.025f, Fall = 0.3f, Hold = 0.8f, Release = 0.06f, Sway = 0.1f, Bright = 6, Dark = 4.2f, Breath = 0.02f },
        accordion = new(Wave.Saw) { Attack = 0.05f, Fall = 0.4f, Hold = 0.8f, Release = 0.09f, Twin = 0.12f, Bright = 5, Dark = 4 },
        brass = new(Wave.Saw) { Attack = 0.028f, Fall = 0.25f, Hold = 0.75f, Release = 0.09f, Twin = 0.06f, Sway = 0.08f, Bright = 8, Dark = 4.5f },
        tuba = new(Wave.Saw) { Attack = 0.022f, Fall = 0.16f, Hold = 0.5f, Release = 0.07f, Bright = 5, Dark = 2.2f };

    public static readonly Playing
        ToyPiano = (t, at, note, _, volume) => t.Strike(at, note, Body.ToyPiano, volume),
        Glockenspiel = (t, at, note, _, volume) => t.Strike(at, note, Body.Bell, volume * 0.7f),
        Marimba = (t, at, note, _, volume) => t.Strike(at, note, Body.Wood, volume, 1.3f),
        Ukulele = (t, at, note, _, volume) => t.Pluck(at + t.Any(0, 0.014f), note, 0.5f, volume, 0.55f),
        Harp = (t, at, note, seconds, volume) => t.Pluck(at, note, seconds + 0.5f, volume, 0.3f),
        Bass = (t, at, note, seconds, volume) => t.Pluck(at, note, seconds + 0.25f, volume * 1.3f, 0.22f),
        Whistle = (t, at, note, seconds, volume) => t.Tone(at, note, seconds * 0.92f, whistle, volume),
        Clarinet = (t, at, note, seconds, volume) => t.Tone(at, note, seconds * 0.9f, clarinet, volume * 0.5f),
        Accordion = (t, at, note, seconds, volume) => t.Tone(at, note, seconds * 0.95f, accordion, volume * 0.45f),
        Brass = (t, at, note, seconds, volume) => t.Tone(at, note, seconds * 0.88f, brass, volume * 0.55f),
        Tuba = (t, at, note, seconds, volume) => t.Tone(at, note, Math.Min(seconds * 0.85f, 0.5f), tuba, volume);

    /// <summary>The drummer's notes are what his things say.</summary>
    public static readonly Playing Drums = (t, at, note, _, volume) =>
    {
        switch (note)
        {
            case "bum":
                t.Drum(at, 62, 0.26f, volume * 1.3f, 3, 0.25f);
                break;
            case "tom":
                t.Drum(at, 105, 0.22f, volume, 2, 0.3f);
                break;
            case "tak":
                t.Strike(at, 190, Body.Skin, volume * 0.4f, 0.6f);
                t.Rush(at, 0.13f, 4200, 2600, volume * 0.55f, 0.6f, 0);
                break;
            case "tsk":
                t.Rush(at, 0.05f, 8200, 7000, volume * 0.4f, 1, 0.12f);
                break;
            case "tik" or "tok":
                t.Strike(at, note == "tik" ? 880 : 660, Body.Block, volume * 0.6f);
                break;
            case "ting":
                t.Strike(at, 2960, Body.Bell, volume * 0.3f, 0.9f);
                break;
            case "crash":
                t.Rush(at, 1.1f, 6500, 4800, volume * 0.6f, 0.5f, 0);
                break;
            default:
                throw new ArgumentException($"The drummer has no {note}.");
        }
    };
}
