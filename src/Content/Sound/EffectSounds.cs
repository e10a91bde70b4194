namespace Ruckus.Content;

/// <summary>What abilities leave behind and how it works on. Those that go on do so once a second, softer than any blow.</summary>
static class EffectSounds
{
    const float soft = -27, plain = -22;

    static readonly Timbre
        bubble = new(Wave.Sine) { Attack = 0.004f, Fall = 0.04f, Hold = 0.3f, Release = 0.02f },
        hum = new(Wave.Sine) { Attack = 0.15f, Fall = 0.3f, Hold = 0.7f, Release = 0.25f, Sway = 0.25f, SwayRate = 5 };

    public static IEnumerable<SoundDefinition> All =>
    [
        // ---- once, where it comes down
        Once("hammer_lands", 0.9f, t => { t.Drum(0, 52, 0.5f, 1.5f, 4, 0.8f); t.Strike(0, "D4", Body.Wood, 1.2f); t.Scatter(0.08f, 0.35f, 7, Body.Wood,
            300, 700, 0.35f); }),
        Once("wall_stands", 0.7f, t => { for (var brick = 0; brick < 5; brick++) t.Strike(brick * 0.055f, (Pitch)(220f + 45 * brick), Body.Wood,
            0.9f); t.Drum(0.25f, 80, 0.2f, 0.9f); }),
        Once("octopus_grabs", 0.8f, t => { t.Rush(0, 0.4f, 700, 2600, 0.8f, 0.7f, 0.1f); for (var arm = 0; arm < 6; arm++) t.Tone(0.06f + arm * 0.05f,
            190 + arm * 45, 0.05f, bubble, 0.8f, 520); }),
        Once("hook_flies", 0.6f, t => { t.Rush(0, 0.4f, 900, 2400, 0.6f, 1.4f, 0.6f); for (var tooth = 0; tooth < 12; tooth++) t.Strike(tooth * 0.035f,
            1900, Body.Block, 0.22f); }),
        Once("paint_splats", 0.5f, t => { t.Rush(0, 0.09f, 1300, 420, 1, 0.8f, 0); t.Tone(0, 330, 0.06f, bubble, 0.8f, 120); t.Tone(0.1f, 520, 0.05f,
            bubble, 0.5f, 900); }),

        Once("hurry", 0.6f, t => { for (var step = 0; step < 6; step++) t.Tone(step * 0.05f, 300 + step * 90, 0.05f, bubble, 0.7f, 500 + step * 90); }),
        Once("slows_down", 0.8f, t => { for (var step = 0; step < 6; step++) t.Tone(step * 0.12f, 750 - step * 90, 0.1f, bubble, 0.7f, 550 - step * 90); }),
        Once("veil", 0.9f, t => { t.Rush(0, 0.8f, 600, 2200, 0.6f, 1.2f, 0.6f); t.Tone(0.1f, "E5", 0.5f, hum, 0.4f); t.Tone(0.2f, "B5", 0.5f, hum, 0.3f); }),

        Once("plant_shoots", 0.35f, t => { t.Tone(0, 420, 0.06f, bubble, 1, 900); t.Rush(0.03f, 0.12f, 900, 2200, 0.5f, 1, 0); }) with { Variants = 3 },
        Once("plant_withers", 0.8f, t => { t.Scatter(0, 0.5f, 12, Body.Wood, 500, 1400, 0.4f); t.Tone(0.05f, 520, 0.3f, hum, 0.6f, 160); }),
        Once("mine_clicks", 0.2f, t => { t.Strike(0, 900, Body.Tin, 0.7f); t.Strike(0.07f, 1300, Body.Tin, 0.5f); }),
        Once("trap_springs", 0.7f, t => { t.Strike(0, 240, Body.Wood, 1.3f); t.Tone(0.02f, 180, 0.4f, bubble, 0.9f, 1100); t.Rush(0.05f, 0.45f, 400, 2400,
            0.7f, 0.8f, 0.2f); }),

        Once("piano_lands", 1.6f, t => { t.Drum(0, 60, 0.5f, 1.4f, 4,
            0.8f); foreach (var (at, note) in ((float, Pitch)[])[(0, "C2"), (0.01f, "C#3"), (0.02f, "F#3"), (0.03f, "G4"), (0.2f, "A#3"),
                (0.34f, "D5")]) t.Strike(at, note, Body.ToyPiano, 0.9f, 1.2f); }),

        // ---- what happens to heroes
        Once("returns", 1.1f, t =>
        {
            for (var tooth = 0; tooth < 9; tooth++)
                t.Strike(tooth * 0.035f, 1500 + tooth * 60, Body.Block, 0.25f);
            foreach (var (at, note) in ((float, Pitch)[])[(0.32f, "A4"), (0.42f, "E5"), (0.52f, "A5")])
                t.Strike(at, note, Body.ToyPiano, 0.8f, 0.7f);
        }),
        Once("pepper", 0.7f, t => { t.Rush(0, 0.5f, 1100, 2300, 0.5f, 1, 0.3f); t.Tone(0, "E4", 0.12f, bubble, 0.8f, 660); t.Strike(0.09f, "G5",
            Body.ToyPiano, 0.6f, 0.4f); }),
        Once("box_opens", 0.8f, t =>
        {
            t.Scatter(0, 0.22f, 10, Body.Block, 900, 2200, 0.3f);
            foreach (var (at, note) in ((float, Pitch)[])[(0.16f, "C5"), (0.23f, "E5"), (0.3f, "G5"), (0.4f, "C6")])
                t.Strike(at, note, Body.ToyPiano, 0.7f, 0.5f);
        }),
        Once("lands", 0.6f, t => { t.Drum(0, 70, 0.25f, 1.3f); t.Rush(0.01f, 0.35f, 900, 350, 0.5f, 0.8f, 0.1f); t.Strike(0.01f, 260, Body.Wood, 0.5f); }),
        // Two ratchets and a horn, a half-tone apart: this one is meant for me.
        Once("tower_aims", 0.8f, t =>
        {
            t.Strike(0, 980, Body.Tin, 0.7f, 0.3f);
            t.Strike(0.09f, 980, Body.Tin, 0.7f, 0.3f);
            t.Tone(0.17f, "A4", 0.14f, hum, 1);
            t.Tone(0.3f, "A#4", 0.2f, hum, 1);
        }),
        GoesOn("way_home", t => { t.Tone(0, "A3", 0.8f, hum, 0.8f); t.Tone(0.1f, "E4", 0.75f, hum,
            0.6f); foreach (var (at, note) in ((float, Pitch)[])[(0, "A5"), (0.33f, "E6"), (0.66f, "C6")]) t.Strike(at, note, Body.Glass, 0.18f, 0.5f); }),

        // ---- as long as it is there
        GoesOn("herd_runs", t => { for (var hoof = 0; hoof < 12; hoof++) t.Drum(hoof * 0.08f, 70 + hoof % 3 * 14, 0.08f, 0.7f); }),
        GoesOn("eggs_rain", t => { for (var egg = 0; egg < 7; egg++) { t.Strike(egg * 0.14f, 900 + egg % 3 * 240, Body.Block,
            0.5f); t.Tone(egg * 0.14f + 0.03f, 300, 0.05f, bubble, 0.6f, 140); } }),
        GoesOn("dentures_bite", t => { t.Strike(0, 1150, Body.Block, 0.9f); t.Strike(0.05f, 860, Body.Block, 0.8f); t.Strike(0.5f, 1250, Body.Block, 0.4f); }),
        GoesOn("tar_bubbles", t => { foreach (var (at, hz) in ((float, float)[])[(0.02f, 120), (0.31f, 160), (0.52f, 105), (0.78f, 190)]) t.Tone(at, hz,
            0.09f, bubble, 0.9f, hz * 2.1f); }),
        GoesOn("glass_burns", t => { t.Rush(0, 0.95f, 2300, 1700, 0.35f, 0.8f, 0.5f); t.Scatter(0.05f, 0.8f, 9, Body.Wood, 700, 1600, 0.25f); }),
        GoesOn("candy_turns", t => { foreach (var (at, note) in ((float, Pitch)[])[(0, "E5"), (0.25f, "G5"), (0.5f, "A5"), (0.75f, "G5")]) t.Strike(at,
            note, Body.ToyPiano, 0.5f, 0.4f); }),
        GoesOn("rainbow_sings", t => { t.Tone(0, "A4", 0.7f, hum, 0.5f); t.Tone(0, "E5", 0.7f, hum, 0.35f); t.Strike(0.1f, "C6", Body.Glass, 0.2f, 0.6f); }),
        GoesOn("spots_circle", t => { for (var spot = 0; spot < 4; spot++) t.Tone(spot * 0.25f, 240, 0.14f, bubble, 0.7f, 330); }),
    ];

    static SoundDefinition Once(string name, float seconds, Action<Tape> play) => new(name, seconds, play) { Loudness = plain };
    static SoundDefinition GoesOn(string name, Action<Tape> play) => new(name, 1, play) { Loudness = soft };
}
