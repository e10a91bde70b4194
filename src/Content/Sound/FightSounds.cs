namespace Ruckus.Content;

/// <summary>
/// Toys at war: each weapon has a swing, a body and a bit of its owner. What is heard all the time is short and has variants;
/// what is seldom may take a second.
/// </summary>
static class FightSounds
{
    const float usual = -22, special = -19;

    static readonly Timbre
        boing = new(Wave.Triangle) { Attack = 0.003f, Fall = 0.1f, Hold = 0.5f, Release = 0.1f, Sway = 2.5f, SwayRate = 19 },
        slide = new(Wave.Sine) { Attack = 0.012f, Fall = 0.3f, Hold = 0.8f, Release = 0.06f, Sway = 0.3f, Breath = 0.05f },
        buzz = new(Wave.Saw) { Attack = 0.003f, Fall = 0.08f, Hold = 0.6f, Release = 0.03f, Bright = 20, Dark = 9, Twin = 0.5f },
        brass = new(Wave.Saw) { Attack = 0.02f, Hold = 0.7f, Release = 0.08f, Bright = 9, Dark = 5, Twin = 0.08f },
        flute = new(Wave.Sine) { Attack = 0.03f, Fall = 0.3f, Hold = 0.85f, Release = 0.12f, Sway = 0.3f, SwayRate = 5, Breath = 0.22f, Bright = 5 },
        kazoo = new(Wave.Saw) { Attack = 0.004f, Fall = 0.08f, Hold = 0.7f, Release = 0.03f, Bright = 10, Dark = 7, Twin = 0.3f, Sway = 0.6f, SwayRate = 11 },
        squeak = new(Wave.Square) { Attack = 0.006f, Fall = 0.05f, Hold = 0.7f, Release = 0.03f, Bright = 4, Dark = 3 };

    public static IEnumerable<SoundDefinition> All =>
    [
        // ---- what a hero hits with: a swing, then the thing itself
        Struck("strike_butcher", 0.42f, t =>
        {
            Swish(t, 0, 500, 0.7f);
            t.Strike(0.1f, Around(t, 620), Body.Blade, 0.7f);
            t.Drum(0.1f, 85, 0.18f, 1.1f);
            Splat(t, 0.1f, 0.5f);
        }),
        Struck("strike_hipster", 0.36f, t => { Swish(t, 0, 1400, 0.6f); t.Strike(0.09f, Around(t, 420), Body.Wood, 0.9f); Flap(t, 0.1f, 3); }),
        Struck("strike_chimney", 0.38f, t =>
        {
            Swish(t, 0, 700, 0.6f);
            t.Rush(0.08f, 0.16f, 3200, 1100, 0.9f, 0.7f, 0.05f);
            t.Strike(0.09f, Around(t, 240), Body.Wood, 0.8f);
            t.Drum(0.09f, 120, 0.12f, 0.6f);
        }),
        Struck("strike_thief", 0.32f, t =>
        {
            Swish(t, 0, 1100, 0.5f);
            t.Drum(0.07f, 140, 0.14f, 1);
            t.Strike(0.08f, Around(t, 2400), Body.Tin, 0.4f, 0.6f);
            t.Strike(0.1f, Around(t, 3100), Body.Glass, 0.25f, 0.4f);
        }),

        // ---- what a hero throws or shoots
        Struck("throw_joffrey", 0.3f, t =>
        {
            t.Strike(0, Around(t, 390), Body.Wood, 0.5f, 0.5f);
            t.Pluck(0, Around(t, 165), 0.2f, 1.2f, 0.3f);
            t.Tone(0.012f, Around(t, 420), 0.1f, boing, 0.5f, 210);
            Swish(t, 0.04f, 700, 0.35f);
        }),
        Struck("throw_grandma", 0.36f, t => { t.Strike(0, Around(t, 480), Body.Pan, 0.6f, 0.6f); Swish(t, 0.02f, 900, 0.5f); Flap(t, 0.1f, 2); }),
        Struck("throw_invalidos", 0.32f, t =>
        {
            t.Drum(0, 150, 0.12f, 1, 4, 0.8f);
            t.Rush(0, 0.18f, 2600, 500, 0.9f, 0.6f, 0);
            t.Strike(0.03f, Around(t, 900), Body.Tin, 0.5f);
        }),
        Struck("throw_fisherman", 0.4f, t =>
        {
            Swish(t, 0, 1500, 0.7f);
            for (var i = 0; i < 5; i++)
                t.Strike(0.04f + i * 0.02f, Around(t, 2100), Body.Block, 0.4f - i * 0.05f);
            t.Tone(0.14f, Around(t, 520), 0.06f, squeak, 0.6f, 900);
            t.Tone(0.22f, Around(t, 820), 0.09f, squeak, 0.6f, 480);
        }),
        Struck("throw_mimi", 0.38f, t =>
        {
            Swish(t, 0, 450, 0.7f);
            t.Tone(0.08f, Around(t, 310), 0.12f, squeak, 0.4f, 620);
            t.Drum(0.09f, 100, 0.16f, 1.1f);
            t.Strike(0.09f, Around(t, 260), Body.Wood, 0.7f);
        }),
        Struck("throw_bo_ban", 0.42f, t =>
        {
            t.Rush(0, 0.36f, 900, 5200, 0.8f, 1.2f, 0.12f);
            t.Tone(0.02f, Around(t, 620), 0.26f, slide, 0.45f, 1700);
            t.Strike(0, Around(t, 1100), Body.Block, 0.7f);
        }),
        Struck("throw_amy", 0.34f, t =>
        {
            Swish(t, 0, 1300, 0.4f);
            t.Strike(0.04f, Around(t, 1320), Body.Glass, 0.8f, 0.5f);
            t.Rush(0.05f, 0.16f, 5200, 2600, 0.5f, 1, 0.1f);
        }),
        Struck("throw_cop", 0.34f, t => { Swish(t, 0, 1000, 0.5f); t.Strike(0.07f, Around(t, 330), Body.Block, 1); Spark(t, 0.07f, 0.14f, 0.6f); }),
        Struck("throw_ninja", 0.28f, t =>
        {
            t.Strike(0, Around(t, 880), Body.Block, 0.7f);
            for (var i = 0; i < 3; i++)
                Swish(t, i * 0.05f, 620 + 170 * i, 0.6f, 0.08f);
            t.Strike(0.11f, Around(t, 1180), Body.Wood, 0.35f, 0.4f);
        }),
        Struck("throw_foodini", 0.38f, t =>
        {
            Swish(t, 0, 1700, 0.5f);
            t.Strike(0.03f, Around(t, 1050), Body.Glass, 0.6f, 0.5f);
            t.Strike(0.09f, Around(t, 1570), Body.Glass, 0.6f, 0.6f);
            t.Tone(0.02f, 500, 0.09f, slide, 0.4f, 1300);
        }),
        Struck("throw_zedu", 0.36f, t => { Swish(t, 0, 800, 0.5f); Splat(t, 0.07f, 0.8f); t.Tone(0.06f, Around(t, 260), 0.08f, slide, 0.7f, 590); }),

        // ---- the same where it lands, for the one who has thrown or struck: louder than the swing, and each with a note of its owner
        Landed("butcher", 0.36f, (t, note) => { t.Drum(0, 88, 0.11f, 0.8f, 3, 0.6f); t.Strike(0, note("A3"), Body.Blade, 1.1f, 0.8f); t.Strike(0,
            note("A3"), Body.Block, 0.8f); }),
        Landed("joffrey", 0.22f, (t, note) => { t.Strike(0, note("E4"), Body.Wood, 1.1f, 0.4f); Crunch(t, 0.005f, 4); }),
        Landed("grandma", 0.4f, (t, note) => { t.Strike(0, note("D5"), Body.Pan, 1, 0.9f); t.Drum(0, 140, 0.07f, 0.8f); Splat(t, 0.02f, 0.35f); }),
        Landed("hipster", 0.24f, (t, note) => { t.Strike(0, note("C5"), Body.Block, 1); t.Strike(0.045f, note("A4"), Body.Block, 1.1f, 1.5f); Flap(t,
            0.05f, 1); }),
        Landed("chimney", 0.3f, (t, note) => { t.Strike(0, note("G4"), Body.Block, 0.9f); t.Drum(0, 130, 0.07f, 0.5f); t.Tone(0, note("G4"), 0.15f, flute with
        {
            Attack = 0.002f, Breath = 0.6f
        }, 0.9f); }),
        Landed("invalidos", 0.26f, (t, note) => { t.Drum(0, 110, 0.08f, 0.9f); t.Tone(0, note("C4"), 0.09f, brass with { Attack = 0.004f }, 0.8f); Splat(t,
            0, 0.5f); }),
        Landed("fisherman", 0.3f, (t, note) => { t.Drum(0, 145, 0.08f, 0.9f, 2, 0.4f); t.Tone(0, note("A4"), 0.07f, squeak, 0.6f,
            note("G5")); t.Tone(0.09f, note("G5"), 0.1f, squeak, 0.5f, note("A4")); }),
        Landed("thief", 0.28f, (t, note) => { t.Strike(0, note("E4"), Body.Skin, 1.4f, 0.5f); t.Drum(0, 140, 0.06f, 0.5f); t.Scatter(0.025f, 0.18f, 6,
            Body.Tin, 900, 1500, 0.5f); }),
        Landed("mimi", 0.34f, (t, note) => { t.Drum(0, 92, 0.09f, 0.7f, 3, 0.5f); t.Strike(0, note("D4"), Body.Wood, 1.4f); t.Strike(0, note("A4"),
            Body.Wood, 0.7f, 0.6f); }),
        Landed("bo_ban", 0.3f, (t, note) => { foreach (var at in (float[])[0, 0.055f, 0.12f]) { t.Drum(at, note("D3").Hz, 0.07f, 1, 4, 0.9f); t.Rush(at,
            0.035f, 1500, 700, 0.7f, 0.8f, 0); } }),
        Landed("amy", 0.34f, (t, note) => { t.Strike(0, note("A5"), Body.Glass, 1, 0.6f); t.Drum(0, 180, 0.06f, 0.9f); }),
        Landed("cop", 0.26f, (t, note) => { t.Strike(0, note("E4"), Body.Block, 1.2f); t.Drum(0, 130, 0.07f, 0.6f); t.Tone(0.015f, note("D6"), 0.09f, slide with
        {
            Sway = 1.2f, SwayRate = 34, Breath = 0.25f
        }, 0.55f); }),
        Landed("ninja", 0.2f, (t, note) => { t.Strike(0, note("G5"), Body.Block, 1); t.Strike(0.04f, note("D5"), Body.Block, 1.1f); t.Drum(0.04f, 170,
            0.06f, 0.6f); }),
        Landed("foodini", 0.36f, (t, note) => { t.Drum(0, 150, 0.08f, 0.8f); t.Strike(0, note("D5"), Body.ToyPiano, 0.8f, 0.4f); t.Strike(0.06f,
            note("A5"), Body.ToyPiano, 0.8f, 0.4f); }),
        Landed("zedu", 0.32f, (t, note) => { t.Drum(0, 130, 0.07f, 0.7f); t.Pluck(0, note("E4"), 0.3f, 1.6f, 0.35f); t.Tone(0, note("E4"), 0.06f, slide,
            0.6f, note("E5")); }),

        // ---- the two special weapons of each hero
        Seldom("ability_butcher_1", 0.95f, t =>
        {
            for (var i = 0; i < 4; i++)
            {
                Swish(t, i * 0.16f, 420 + i * 60, 1, 0.17f);
                t.Strike(i * 0.16f + 0.08f, 560 + i * 35, Body.Blade, 0.45f);
            }
        }),
        Seldom("ability_butcher_2", 1.2f, t =>
        {
            t.Tone(0, 130, 0.4f, slide, 0.5f, 330);
            Swish(t, 0, 300, 0.5f, 0.5f);
            Boom(t, 0.52f, 0.8f);
            t.Strike(0.52f, 180, Body.Pan, 0.5f);
        }),
        Seldom("ability_joffrey_1", 1.0f, t =>
        {
            t.Rush(0, 0.05f, 3500, 5500, 0.7f);
            t.Rush(0.05f, 0.85f, 1500, 2600, 0.6f, 3, 0.25f);
            t.Tone(0.05f, 740, 0.7f, slide with { Sway = 1, SwayRate = 7 }, 0.4f, 1100);
        }),
        Seldom("ability_joffrey_2", 0.6f, t =>
        {
            t.Strike(0, 1150, Body.Glass, 0.8f);
            t.Strike(0.07f, 820, Body.Tin, 0.6f);
            for (var i = 0; i < 6; i++)
                t.Tone(0.13f + i * 0.05f, 190 + 40 * (i % 3), 0.03f, buzz, 0.25f);
        }),
        Seldom("ability_grandma_1", 1.1f, t =>
        {
            t.Tone(0, 210, 0.22f, slide, 0.6f, 520);
            Splat(t, 0.24f, 1);
            foreach (var (at, note) in ((float, Pitch)[])[(0.34f, "G5"), (0.46f, "E5"), (0.58f, "C5")])
                t.Strike(at, note, Body.ToyPiano, 0.5f);
        }),
        Seldom("ability_grandma_2", 0.95f, t =>
        {
            for (var i = 0; i < 8; i++)
                t.Strike(i * 0.07f, i % 2 == 0 ? 1900 : 1500, Body.Block, 0.9f);
            Splat(t, 0.52f, 0.8f);
            t.Rush(0.5f, 0.4f, 700, 1600, 0.4f, 2);
        }),
        Seldom("ability_hipster_1", 0.8f, t =>
        {
            Flap(t, 0, 7);
            Swish(t, 0, 500, 0.8f, 0.5f);
            t.Strike(0.4f, 330, Body.Wood, 0.7f);
            t.Tone(0.36f, 700, 0.26f, slide, 0.4f, 260);
        }),
        Seldom("ability_hipster_2", 1.2f, t =>
        {
            t.Tone(0, 110, 0.2f, boing with { SwayRate = 27 }, 0.7f, 520);
            Spark(t, 0.2f, 0.05f, 1.5f);
            t.Strike(0.2f, 196, Body.Pan, 1.1f, 1.8f);
            t.Strike(0.2f, 294, Body.Pan, 0.7f, 1.5f);
            t.Drum(0.2f, 70, 0.4f, 1, 4, 0.8f);
            foreach (var at in (float[])[0.5f, 0.66f, 0.8f])
                Spark(t, at, 0.03f, 0.6f);
        }),
        Seldom("ability_chimney_1", 0.6f, t =>
        {
            t.Tone(0, 240, 0.15f, flute with { Attack = 0.05f }, 0.8f, 1250, 2);
            t.Strike(0.16f, 980, Body.Block, 1.4f, 1.2f);
            t.Strike(0.16f, 430, Body.Skin, 1, 0.7f);
            for (var i = 0; i < 3; i++)
                t.Rush(0.24f + i * 0.08f, 0.05f, 1500 - 300 * i, 700, 0.6f, 0.9f, 0.1f);
        }),
        Seldom("ability_chimney_2", 0.6f, t =>
        {
            t.Rush(0, 0.42f, 350, 2600, 1.1f, 0.8f, 0.35f);
            t.Tone(0, 160, 0.26f, slide, 0.6f, 480);
            t.Rush(0.2f, 0.35f, 4500, 1300, 0.5f, 0.7f);
        }),
        Seldom("ability_invalidos_1", 1.1f, t =>
        {
            for (var i = 0; i < 15; i++)
                t.Drum(i * 0.058f * (1 - i * 0.017f), 95 + i * 13, 0.05f, 0.7f, 2.4f, 0.6f);
            t.Tone(0.04f, 98, 0.62f, buzz with { Bright = 11, Dark = 9 }, 0.6f, 330, 0.6f);
            foreach (var at in (float[])[0.68f, 0.84f])
            {
                t.Tone(at, "F4", 0.1f, brass, 0.55f);
                t.Tone(at, "A4", 0.1f, brass, 0.5f);
            }
        }),
        Seldom("ability_invalidos_2", 1.1f, t =>
        {
            for (var i = 0; i < 7; i++)
            {
                t.Drum(i * 0.12f, 170 - 8 * i, 0.1f, 0.8f, 3, 0.7f);
                Splat(t, i * 0.12f + 0.07f, 0.4f);
            }
        }),
        Seldom("ability_fisherman_1", 1.1f, t =>
        {
            Swish(t, 0, 1300, 0.9f, 0.24f);
            for (var i = 0; i < 26; i++)
                t.Strike(0.16f + i * 0.026f + i * i * 0.0003f, 1900 - i * 22, Body.Block, 0.5f);
            t.Strike(0.2f, 1750, Body.Blade, 0.4f);
        }),
        Seldom("ability_fisherman_2", 1.1f, t =>
        {
            Splash(t, 0);
            for (var i = 0; i < 7; i++)
                t.Tone(0.2f + i * 0.09f, 150 + t.Any(0, 160), 0.06f, slide, 0.7f, 480 + t.Any(0, 200));
        }),
        Seldom("ability_thief_1", 0.9f, t =>
        {
            Swish(t, 0, 900, 0.8f, 0.22f);
            t.Rush(0.18f, 0.08f, 900, 500, 1.2f, 1, 0.1f);
            Flap(t, 0.24f, 4);
            t.Strike(0.3f, 2600, Body.Glass, 0.3f);
            t.Tone(0.42f, 250, 0.24f, boing, 0.6f, 560);
        }),
        Seldom("ability_thief_2", 0.8f, t =>
        {
            for (var i = 0; i < 6; i++)
            {
                Swish(t, i * 0.09f, 1100 + i * 180, 0.7f, 0.09f);
                t.Drum(i * 0.09f + 0.05f, 150 + i * 14, 0.08f, 0.7f);
            }
        }),
        Seldom("wheel_rolls", 0.5f, t =>
        {
            t.Rush(0, 0.5f, 260, 260, 0.5f, 1.2f, 0);
            for (var spoke = 0; spoke < 4; spoke++)
                t.Drum(spoke * 0.125f, 120 + 14 * (spoke % 2), 0.06f, 0.45f);
        }),
        Seldom("ability_mimi_1", 1.3f, t =>
        {
            t.Tone(0, 300, 0.34f, squeak, 0.35f, 900);
            Swish(t, 0.1f, 350, 0.6f, 0.3f);
            Boom(t, 0.42f, 1.2f);
            t.Strike(0.42f, 210, Body.Wood, 1, 1.6f);
            t.Tone(0.5f, 130, 0.5f, boing, 0.5f, 210);
        }),
        Seldom("ability_mimi_2", 0.9f, t =>
        {
            foreach (var (i, note) in ((Pitch[])["G3", "C4", "E4", "G4", "C5"]).Index())
            {
                t.Strike(i * 0.1f, note, Body.Wood, 1.2f - 0.08f * i, 0.8f);
                t.Strike(i * 0.1f, note * 0.5f, Body.Block, 1);
                t.Drum(i * 0.1f, 78 + i * 9, 0.1f, 0.8f);
            }
        }),
        Seldom("ability_bo_ban_1", 1.7f, t =>
        {
            t.Tone(0, 500, 0.55f, slide, 0.5f, 2300);
            t.Rush(0, 0.6f, 900, 4500, 0.5f, 1.5f, 0.2f);
            Boom(t, 0.66f, 0.8f);
            for (var i = 0; i < 22; i++)
                t.Rush(0.75f + t.Any(0, 0.75f), 0.02f, 5500, 3000, t.Any(0.3f, 0.9f), 0.8f, 0);
            t.Room(1, 0.25f);
        }),
        Seldom("ability_bo_ban_2", 0.95f, t =>
        {
            for (var i = 0; i < 3; i++)
            {
                t.Strike(i * 0.16f, 300 + 60 * i, Body.Block, 0.9f);
                t.Tone(i * 0.16f, 330 + i * 110, 0.26f, slide with { Sway = 0.6f, SwayRate = 14 }, 0.75f, 1000 + i * 330, 1.6f);
                t.Drum(i * 0.16f + 0.28f, 150 - 15 * i, 0.12f, 1, 4, 0.9f);
                t.Scatter(i * 0.16f + 0.3f, 0.18f, 5, Body.Block, 900, 1900, 0.35f);
            }
        }),
        Seldom("ability_amy_1", 1.0f, t =>
        {
            Splat(t, 0, 0.9f);
            for (var i = 0; i < 8; i++)
                t.Tone(0.1f + i * 0.095f, 85 + t.Any(0, 70), 0.06f, slide, 0.9f, 210 + t.Any(0, 130));
        }),
        Seldom("ability_amy_2", 1.2f, t =>
        {
            t.Strike(0, 1480, Body.Glass, 0.7f);
            t.Tone(0.05f, 390, 0.95f, buzz with { Attack = 0.2f, Bright = 6, Dark = 4, Twin = 0.1f }, 0.35f, 820);
            t.Rush(0.05f, 1.1f, 2600, 6500, 0.6f, 1, 0.5f);
        }),
        Seldom("ability_cop_1", 0.8f, t => { Spark(t, 0, 0.5f, 1); t.Tone(0, 120, 0.4f, buzz, 0.5f, 90); t.Strike(0, 400, Body.Block, 0.8f); }),
        Seldom("ability_cop_2", 1.2f, t =>
        {
            foreach (var at in (float[])[0, 0.2f])
                t.Tone(at, 2050, 0.13f, slide with { Sway = 1.6f, SwayRate = 34, Breath = 0.3f }, 0.5f, 2150);
            t.Strike(0.38f, 392, Body.Bell, 0.9f, 0.7f);
            t.Rush(0.36f, 0.5f, 600, 2500, 0.4f);
        }),
        Seldom("ability_ninja_1", 0.8f, t =>
        {
            Swish(t, 0, 1500, 0.7f, 0.16f);
            Splat(t, 0.18f, 1);
            for (var i = 0; i < 4; i++)
                t.Rush(0.28f + i * 0.09f, 0.05f, 2600, 1700, 0.8f, 0.8f, 0.1f);
        }),
        Seldom("ability_ninja_2", 1.1f, t =>
        {
            t.Strike(0, 740, Body.Block, 0.9f);
            t.Strike(0.07f, 990, Body.Block, 0.9f);
            t.Drum(0.14f, 105, 0.18f, 1);
            t.Rush(0.14f, 0.28f, 1100, 260, 0.7f, 0.7f, 0.04f);
            t.Tone(0.24f, "E5", 0.16f, flute, 0.6f, "D5");
            t.Tone(0.42f, "A4", 0.5f, flute, 0.7f, "G4", 3);
        }),
        Seldom("ability_foodini_1", 0.9f, t =>
        {
            for (var i = 0; i < 6; i++)
                t.Strike(i * 0.05f, Pitch.FromNumber(76 + 3 * i), Body.Glass, 0.6f);
            t.Rush(0.3f, 0.16f, 900, 400, 0.9f, 1, 0.1f);
            foreach (var at in (float[])[0.46f, 0.66f])
                t.Tone(at, 175, 0.11f, buzz with { Sway = 3, SwayRate = 30, Bright = 8, Dark = 6 }, 0.7f, 260);
        }),
        Seldom("ability_foodini_2", 0.9f, t =>
        {
            t.Tone(0, 350, 0.08f, slide, 0.9f, 1000);
            for (var i = 0; i < 9; i++)
                t.Strike(0.1f + i * 0.07f, 1500 + t.Any(0, 1500), Body.Block, 0.5f);
            t.Strike(0.1f, "C6", Body.ToyPiano, 0.5f);
            t.Strike(0.2f, "G6", Body.ToyPiano, 0.5f);
        }),
        Seldom("ability_zedu_1", 0.55f, t => { Splat(t, 0, 1); Splat(t, 0.12f, 0.6f); t.Tone(0.05f, 220, 0.3f, boing, 0.6f, 700); }),
        Seldom("ability_zedu_2", 1.1f, t =>
        {
            var at = 0f;
            foreach (var note in (Pitch[])["C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6"])
            {
                t.Pluck(at, note, 0.8f, 0.8f, 0.6f);
                at += 0.06f;
            }
            t.Rush(0, 0.8f, 900, 6000, 0.35f, 1.5f, 0.7f);
            t.Room(1, 0.3f);
        }),

        // ---- everybody's
        Struck("strike_minion", 0.13f, t => { t.Strike(0.02f, Around(t, 470), Body.Tin, 0.8f, 0.5f); t.Strike(0.02f, Around(t, 310), Body.Block,
            0.6f); }) with { Loudness = -27, Variants = 5 },
        Struck("throw_minion", 0.13f, t =>
        {
            t.Drum(0, Around(t, 330).Hz, 0.05f, 0.8f, 2.2f, 0.25f);
            t.Tone(0, Around(t, 520), 0.03f, slide, 0.5f, 880);
        }) with { Loudness = -28, Variants = 5 },
        Often("tower_shot", 0.55f, t =>
        {
            t.Strike(0, Around(t, 1150), Body.Tin, 0.5f, 0.5f);
            t.Drum(0.035f, 72, 0.3f, 1.5f, 5, 0.9f);
            t.Tone(0.035f, 240, 0.06f, slide, 1, 760);
            t.Tone(0.1f, 190, 0.3f, boing with { Sway = 1.4f, SwayRate = 23 }, 0.35f, 150);
        }) with { Loudness = special },
        Often("hit", 0.24f, t =>
        {
            // The air goes out of somebody: buzzing and downward, as nothing that he deals.
            t.Drum(0, Around(t, 105).Hz, 0.1f, 0.7f, 2, 0.2f);
            t.Tone(0, Around(t, 370), 0.15f, kazoo, 0.9f, 175, 0.6f);
        }) with { Loudness = -23, Variants = 5 },
        Often("hit_cloth", 0.18f, t => { t.Drum(0, Around(t, 165).Hz, 0.1f, 1, 2.4f, 0.5f); t.Rush(0, 0.09f, 1250, 420, 0.9f, 0.8f, 0); }),
        Often("hit_wood", 0.22f, t => { t.Strike(0, Around(t, 310), Body.Block); t.Strike(0, Around(t, 190), Body.Wood, 0.8f, 0.6f); t.Drum(0, 130, 0.09f,
            0.6f); }),
        Often("hit_metal", 0.35f, t => { t.Strike(0, Around(t, 560), Body.Pan, 0.7f, 0.6f); t.Drum(0, 140, 0.08f, 0.7f); }),
        Seldom("explosion", 0.9f, t =>
        {
            t.Strike(0, 520, Body.Block, 1);
            t.Drum(0, 84, 0.3f, 1.1f, 5, 1);
            t.Rush(0, 0.24f, 1300, 320, 1.4f, 0.6f, 0);
            t.Scatter(0.1f, 0.7f, 14, Body.Glass, 700, 1500, 0.16f);
        }) with { Variants = 3 },
        Often("splat", 0.4f, t =>
        {
            t.Drum(0, 120, 0.12f, 1, 3, 0.3f);
            Splat(t, 0, 1.2f);
            t.Tone(0.05f, Around(t, 240), 0.2f, boing, 0.6f, 150);
        }),
        Seldom("building_falls", 2.8f, t =>
        {
            for (var i = 0; i < 9; i++)
                t.Tone(i * 0.055f, 120 + 14 * i + t.Any(-8, 8), 0.045f, buzz with { Bright = 6, Dark = 5 }, 0.25f + 0.05f * i, 150 + 17 * i);
            t.Drum(0.55f, 52, 0.6f, 1.2f, 5, 1);
            t.Strike(0.55f, 196, Body.Wood, 1.2f, 1.2f);
            t.Scatter(0.57f, 1.7f, 52, Body.Wood, 260, 900, 1);
            t.Scatter(0.62f, 1.6f, 16, Body.Tin, 420, 900, 0.4f);
            t.Strike(1.9f, "C4", Body.Bell, 0.45f, 0.8f);
        }),
        Often("coin", 0.42f, t =>
        {
            var note = Around(t, 784);
            t.Strike(0, note, Body.Wood, 0.5f, 0.5f);
            t.Strike(0, note, Body.Bell, 0.5f, 0.35f);
            t.Strike(0.07f, note * 1.335f, Body.Bell, 0.8f, 0.5f);
        }) with { Loudness = -25 },
        Seldom("level_up", 1.2f, t =>
        {
            var at = 0f;
            foreach (var note in (Pitch[])["C5", "E5", "G5", "C6"])
            {
                t.Strike(at, note, Body.ToyPiano, 0.9f);
                t.Tone(at, note * 0.5f, 0.08f, brass, 0.3f);
                at += 0.085f;
            }
            t.Tone(at, "C5", 0.4f, brass, 0.3f);
            t.Tone(at, "E5", 0.4f, brass, 0.3f);
            t.Strike(at, "G6", Body.Bell, 0.4f, 0.7f);
            t.Room(0.9f, 0.25f);
        }),
        Seldom("death_foe", 0.95f, t =>
        {
            Fall(t);
            t.Strike(0.42f, "G5", Body.Bell, 0.55f, 0.5f);
            t.Strike(0.53f, "C6", Body.Bell, 0.6f, 0.5f);
        }) with { Variants = 2 },
        Seldom("death_friend", 0.95f, t =>
        {
            Fall(t);
            t.Tone(0.42f, "Eb3", 0.12f, brass, 0.6f);
            t.Tone(0.57f, "C3", 0.26f, brass, 0.7f, "B2");
        }) with { Variants = 2 },
        Seldom("heal", 0.62f, t =>
        {
            foreach (var (i, note) in ((Pitch[])["G3", "D4", "G4", "B4"]).Index())
                t.Pluck(i * 0.05f, note, 0.4f, 0.9f, 0.18f);
            t.Strike(0.16f, "G5", Body.Bell, 0.18f, 0.4f);
        }) with { Loudness = -27, Variants = 2 },
        Seldom("shield", 0.7f, t =>
        {
            t.Strike(0, "D5", Body.Bell, 0.8f, 0.5f);
            t.Strike(0, 300, Body.Wood, 0.8f);
            t.Rush(0, 0.4f, 700, 3000, 0.5f, 1.5f);
        }) with { Loudness = -20 },
        Seldom("glider", 1.9f, t =>
        {
            Flap(t, 0, 3);
            for (var i = 0; i < 34; i++)
                t.Drum(0.12f + i * 0.05f, 118 + 20 * MathF.Sin(i * 0.25f), 0.045f, 0.55f * MathF.Sin((i + 1) * MathF.PI / 35), 1.4f, 0.12f);
            t.Tone(0.1f, "D4", 1.5f, flute with { Attack = 0.3f }, 0.5f, "A4", 1.4f);
        }) with { Loudness = -23 },
        Seldom("manhole", 0.7f, t =>
        {
            t.Tone(0, 300, 0.16f, slide, 0.9f, 720);
            t.Strike(0.2f, 240, Body.Pan, 1, 0.5f);
            t.Drum(0.2f, 90, 0.16f, 0.8f, 3, 0.5f);
        }) with { Loudness = -23 },
        Seldom("boss_comes", 1.9f, t =>
        {
            foreach (var (at, note) in ((float, Pitch)[])[(0, "C3"), (0.22f, "C3"), (0.44f, "Eb3"), (0.66f, "G2")])
            {
                t.Drum(at, 58, 0.3f, 1.1f, 4, 0.8f);
                t.Tone(at, note, at > 0.6f ? 0.9f : 0.18f, brass, 0.9f);
            }
            t.Room(1, 0.3f);
        }),
        Seldom("bomb_fuse", 1.5f, t =>
        {
            t.Rush(0, 1.45f, 4200, 6200, 0.7f, 0.8f, 0.1f);
            for (var i = 0; i < 40; i++)
                t.Rush(t.Any(0, 1.4f), 0.015f, 6500, 3000, t.Any(0.2f, 0.8f), 0.7f, 0);
        }) with { Loudness = -22 },
    ];

    static SoundDefinition Often(string name, float seconds, Action<Tape> play) => new(name, seconds, play) { Variants = 3, Loudness = usual };

    /// <summary>An arm needs 0.38 seconds to come down: then a blow lands, or a thing leaves the hand.</summary>
    static SoundDefinition Struck(string name, float seconds, Action<Tape> play) => Often(name, seconds, play) with { Lead = name.StartsWith("throw_") ? 0.36f : 0.3f };

    /// <summary>The variants move along the five notes that go with the music of a match, so that many blows make a tune and not a noise.</summary>
    static SoundDefinition Landed(string hero, float seconds, Action<Tape, Func<string, Pitch>> play) => Often($"land_{hero}", seconds, t => play(t, written =>
    {
        int[] scale = [0, 2, 4, 7, 9], steps = [0, 1, -1, 2];
        var note = Pitch.NumberOf(written);
        var place = note / 12 * 5 + Array.IndexOf(scale, note % 12) + steps[t.Variant % 4];
        return Pitch.FromNumber(place / 5 * 12 + scale[place % 5]);
    })) with { Loudness = -20, Variants = 4 };

    static SoundDefinition Seldom(string name, float seconds, Action<Tape> play) => new(name, seconds, play) { Loudness = special };

    /// <summary>A little off, so that no two variants are alike.</summary>
    static Pitch Around(Tape t, float hz) => hz * (1 + 0.07f * (t.Variant - 1)) * t.Any(0.98f, 1.02f);

    static void Swish(Tape t, float at, float hz, float volume, float seconds = 0.14f) => t.Rush(at, seconds, hz, hz * 2.2f, volume, 1.6f, 0.7f);

    static void Splat(Tape t, float at, float volume)
    {
        t.Rush(at, 0.09f, 1300, 420, 1.2f * volume, 0.8f, 0);
        t.Tone(at, 330, 0.05f, slide, 0.7f * volume, 120);
        for (var i = 0; i < 4; i++)
            t.Tone(at + 0.04f + t.Any(0, 0.1f), t.Any(350, 700), 0.012f, slide, 0.3f * volume, 900);
    }

    /// <summary>An apple, or a biscuit.</summary>
    static void Crunch(Tape t, float at, int bites)
    {
        for (var i = 0; i < bites; i++)
            t.Rush(at + i * 0.013f, 0.02f, t.Any(900, 2100), 700, t.Any(0.5f, 1), 1, 0);
    }

    static void Splash(Tape t, float at)
    {
        t.Rush(at, 0.5f, 900, 3400, 1, 0.6f, 0.08f);
        t.Drum(at, 110, 0.2f, 0.8f);
    }

    /// <summary>Cloth in the wind.</summary>
    static void Flap(Tape t, float at, int times)
    {
        for (var i = 0; i < times; i++)
            t.Rush(at + i * 0.062f, 0.055f, 650, 1500, 0.8f, 0.9f, 0.25f);
    }

    /// <summary>A knock, the air goes out, and down it goes.</summary>
    static void Fall(Tape t)
    {
        t.Strike(0, 420, Body.Block, 1.1f);
        t.Tone(0, 620, 0.33f, slide with { Sway = 0.9f, SwayRate = 9 }, 0.9f, 150);
        t.Drum(0.34f, 66, 0.24f, 1.2f, 3, 0.5f);
    }

    static void Boom(Tape t, float at, float volume)
    {
        t.Drum(at, 48, 0.7f, 1.5f * volume, 4, 0.8f);
        t.Rush(at, 0.7f, 1600, 130, 1.6f * volume, 0.5f, 0.01f);
        t.Rush(at, 0.12f, 3800, 900, 0.9f * volume, 0.6f, 0);
    }

    /// <summary>Electricity looks for its way.</summary>
    static void Spark(Tape t, float at, float seconds, float volume)
    {
        for (var passed = 0f; passed < seconds; passed += t.Any(0.008f, 0.03f))
        {
            t.Rush(at + passed, 0.012f, t.Any(3000, 6500), 2000, volume * t.Any(0.6f, 1.4f), 0.7f, 0);
            t.Tone(at + passed, t.Any(90, 240), 0.01f, buzz, volume * 0.5f);
        }
    }
}
