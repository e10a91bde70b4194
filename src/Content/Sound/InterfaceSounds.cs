using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Menus sound like a box of toys: wood for what is pressed, glass and toy piano for what is won, all in C.</summary>
static class InterfaceSounds
{
    const float quiet = -23, plain = -21, proud = -18;

    static readonly Timbre
        bubble = new(Wave.Sine) { Attack = 0.004f, Fall = 0.06f, Hold = 0.1f, Release = 0.03f, Bright = 6 },
        horn = new(Wave.Saw) { Attack = 0.02f, Fall = 0.2f, Hold = 0.7f, Release = 0.09f, Bright = 9, Dark = 5, Twin = 0.08f },
        whistle = new(Wave.Triangle) { Attack = 0.02f, Hold = 0.7f, Sway = 0.35f, Breath = 0.08f };

    public static IEnumerable<SoundDefinition> All =>
    [
        new("ui_hover", 0.07f, t => t.Strike(0, "G5", Body.Wood, 0.6f, 0.35f)) { Loudness = quiet },

        // ---- presses
        Of(SoundType.GLOBAL_BUTTON_CLICK, 0.2f, plain, t => Tap(t, 0, "C5", "G5")),
        Of(SoundType.GLOBAL_CLOSE_BUTTON_CLICK, 0.22f, plain, t => Tap(t, 0, "G4", "C4")),
        Of(SoundType.GLOBAL_CLICK_INFO_BUTTON, 0.3f, plain, t => { Tap(t, 0, "E5", "G5"); t.Strike(0.05f, "C6", Body.Glass, 0.4f, 0.4f); }),
        Of(SoundType.GLOBAL_CLICK_EXPLANATION_BUTTON, 0.32f, plain, t => { Tap(t, 0, "E5", "A5"); t.Strike(0.06f, "E6", Body.Glass, 0.4f, 0.4f); }),
        Of(SoundType.SETTINGS_CLICK_SWITCH, 0.16f, plain, t => { t.Strike(0, "A5", Body.Block); t.Strike(0.045f, "E5", Body.Block, 0.8f); }),
        Of(SoundType.SETTINGS_CLICK_SLIDER, 0.12f, plain, t => { t.Strike(0, "D5", Body.Wood, 1, 0.4f); t.Rush(0, 0.04f, 2500, 4000, 0.2f); }),
        Of(SoundType.CHAT_CLICK_ENTER, 0.22f, plain, t => { Tap(t, 0, "A4", "E5"); t.Rush(0.02f, 0.12f, 1500, 6000, 0.25f, 1.5f); }),
        Of(SoundType.MAIN_CLICK_START_BATTLE, 1.1f, proud, t =>
        {
            foreach (var (at, hit) in ((float, float)[])[(0, 0.5f), (0.07f, 0.6f), (0.14f, 0.8f), (0.24f, 1.1f)])
                t.Drum(at, 95, 0.25f, hit);
            foreach (var note in (Pitch[])["C4", "G4", "C5", "E5"])
                t.Tone(0.24f, note, 0.45f, horn, 0.3f);
            t.Strike(0.24f, "C6", Body.Bell, 0.3f, 0.6f);
            t.Room(0.8f, 0.3f);
        }),

        // ---- messages and panels
        new("ui_match_found", 1.5f, t =>
        {
            // The first notes of the tune that the match is played to.
            foreach (var (at, note) in ((float, Pitch)[])[(0, "C5"), (0.24f, "C5"), (0.36f, "D5"), (0.48f, "E5"), (0.72f, "C5")])
            {
                t.Tone(at, note, 0.1f, horn, 0.5f);
                t.Strike(at, note, Body.ToyPiano, 0.8f);
            }
            t.Strike(0.72f, "C6", Body.Bell, 0.6f);
            t.Room(0.8f, 0.25f);
        }) { Loudness = proud },
        Of(SoundType.MESSAGE_BOX_POP_UP, 0.35f, plain, t =>
        {
            Bubble(t, 0, 260, 780);
            t.Strike(0.07f, "E5", Body.Wood, 0.6f);
            t.Strike(0.12f, "B5", Body.Wood, 0.5f);
        }),
        Of(SoundType.MESSAGE_BOX_OK_MESSAGE, 0.4f, plain, t =>
        {
            t.Strike(0, "G5", Body.Wood);
            t.Strike(0.08f, "C6", Body.Wood, 1.1f);
            t.Strike(0.08f, "C6", Body.Glass, 0.3f, 0.5f);
        }),
        Of(SoundType.MESSAGE_BOX_CANCEL_MESSAGE, 0.36f, plain, t =>
        {
            t.Strike(0, "E5", Body.Wood);
            t.Strike(0.09f, "A4", Body.Wood, 1.1f);
            Bubble(t, 0.08f, 330, 190, 0.4f);
        }),
        new("ui_alert", 0.5f, t =>
        {
            t.Strike(0, "A5", Body.Bell, 0.5f, 0.4f);
            t.Strike(0.11f, "E5", Body.Bell, 0.6f, 0.4f);
            t.Strike(0, "A4", Body.Wood, 0.5f);
        }) { Loudness = plain },
        new("ui_warning", 0.9f, t =>
        {
            // The bell of a tower, twice.
            foreach (var (at, hit) in ((float, float)[])[(0, 0.8f), (0.3f, 1)])
            {
                t.Strike(at, "Eb5", Body.Bell, hit, 0.6f);
                t.Strike(at, "C4", Body.Tin, 0.3f * hit, 0.5f);
            }
            t.Room(0.8f, 0.25f);
        }) { Loudness = plain },
        new("ui_error", 0.42f, t =>
        {
            t.Tone(0, "Eb3", 0.1f, horn with { Bright = 5 }, 0.8f, "D3");
            t.Tone(0.16f, "D3", 0.14f, horn with { Bright = 5 }, 0.9f, "Bb2");
            t.Strike(0, "A3", Body.Block, 0.6f);
            t.Strike(0.16f, "F3", Body.Block, 0.6f);
        }) { Loudness = plain },
        Of(SoundType.BANNER_OPEN, 0.7f, plain, t => { t.Rush(0, 0.3f, 500, 3500, 0.5f, 1, 0.7f); Run(t, 0.16f, 0.06f, Body.ToyPiano, "C5", "E5", "G5",
            "C6"); }),
        Of(SoundType.GAME_OPEN_SCREEN, 1.1f, plain, t =>
        {
            t.Rush(0, 0.5f, 300, 3000, 0.4f, 1, 0.7f);
            Run(t, 0.12f, 0.09f, Body.ToyPiano, "G4", "C5", "E5", "D5", "G5");
            t.Room(0.9f, 0.3f);
        }),

        new("ui_league_falls", 1.5f, t =>
        {
            Run(t, 0, 0.12f, Body.Wood, "G4", "E4", "C4");
            t.Tone(0.4f, "Eb4", 0.2f, horn with { Bright = 5 }, 0.5f);
            t.Tone(0.66f, "C4", 0.5f, horn with { Bright = 5 }, 0.5f, "G3");
            t.Room(0.9f, 0.3f);
        }) { Loudness = plain },
        new("ui_talk", 0.18f, t => { t.Strike(0, "E5", Body.Wood, 0.7f, 0.4f); t.Strike(0.05f, "A5", Body.Wood, 0.5f, 0.4f); }) { Loudness = quiet },
        new("ui_hammer", 0.7f, t =>
        {
            foreach (var (at, hit) in ((float, float)[])[(0, 0.8f), (0.2f, 0.9f), (0.4f, 1.1f)])
            {
                t.Strike(at, 380, Body.Wood, hit);
                t.Strike(at, 1500, Body.Tin, 0.35f * hit, 0.4f);
            }
        }) { Loudness = plain },
        new("ui_welcome", 1.1f, t => { Run(t, 0, 0.09f, Body.ToyPiano, "C5", "E5", "G5"); t.Tone(0.27f, "C5", 0.3f, horn, 0.4f); t.Room(0.8f, 0.3f); })
        {
            Loudness = proud
        },

        // ---- a stage: cloth on its rings, and whoever makes room there
        new("ui_curtain", 0.8f, t =>
        {
            t.Rush(0, 0.6f, 500, 2600, 0.6f, 1.2f, 0.5f);
            for (var i = 0; i < 8; i++)
                t.Strike(0.04f + i * 0.065f, t.Any(1500, 2100), Body.Tin, 0.12f + i * 0.015f, 0.3f);
            t.Drum(0.6f, 110, 0.1f, 0.4f);
        }) { Loudness = quiet },
        new("ui_hop", 0.6f, t =>
        {
            Bubble(t, 0, 240, 620);
            t.Strike(0.44f, "C4", Body.Wood, 0.8f);
            t.Drum(0.44f, 130, 0.07f, 0.5f);
        }) { Loudness = quiet },

        // ---- an automatic battle
        new("ui_wave", 0.8f, t => { Rattle(t, 7); t.Tone(0.3f, "A4", 0.3f, horn, 0.5f); }) { Loudness = plain },
        new("ui_last_wave", 1.2f, t =>
        {
            Rattle(t, 11);
            t.Tone(0.4f, "D4", 0.22f, horn, 0.6f);
            t.Tone(0.66f, "A3", 0.45f, horn, 0.7f);
            t.Room(0.8f, 0.3f);
        }) { Loudness = proud },
        new("ui_last_blow", 1.4f, t => { t.Drum(0, 62, 0.9f, 1.3f); t.Strike(0, 240, Body.Wood, 0.5f); t.Room(1.2f, 0.4f); }) { Loudness = proud },

        // ---- a rare card keeps everybody waiting, and each rarity has a bell more
        new("ui_drumroll", 1, t =>
        {
            for (var i = 0; i < 20; i++)
                t.Drum(i * 0.045f, 150 + i * 3, 0.06f, 0.25f + i * 0.035f, 1.5f);
        }) { Loudness = plain },
        new("ui_card_common", 0.5f, t => Run(t, 0, 0.08f, Body.Bell, "C5", "G5")) { Loudness = plain },
        new("ui_card_rare", 0.7f, t => Run(t, 0, 0.08f, Body.Bell, "C5", "G5", "C6")) { Loudness = plain },
        new("ui_card_epic", 1.2f, t => { Run(t, 0, 0.08f, Body.Bell, "C5", "G5", "C6", "E6"); t.Room(0.9f, 0.3f); }) { Loudness = proud },
        new("ui_all_yours", 0.8f, t => Run(t, 0, 0.06f, Body.Bell, "G5", "C6", "E6", "G6")) { Loudness = plain },

        // ---- things put on, unlocked and improved
        Of(SoundType.GEAR_CLICK_EQUIP_CARD, 0.4f, plain, t => { Flick(t, 0); t.Strike(0.07f, 1250, Body.Tin, 0.8f); t.Strike(0.08f, "C5", Body.Wood); }),
        Of(SoundType.BATTLE_SPELL_CLICK_EQUIP, 0.6f, plain, t => { Flick(t, 0); Run(t, 0.05f, 0.045f, Body.Glass, "A5", "C6", "E6"); }),
        Of(SoundType.HERO_CLICK_USE_HERO, 0.6f, proud, t =>
        {
            t.Drum(0, 110, 0.2f);
            t.Tone(0.02f, "G4", 0.09f, horn, 0.5f);
            t.Tone(0.13f, "C5", 0.24f, horn, 0.6f);
            t.Strike(0.13f, "G5", Body.Wood, 0.6f);
        }),
        Of(SoundType.GEAR_CLICK_UPGRADE_CARD, 0.9f, proud, t => { Climb(t); Run(t, 0.25f, 0.07f, Body.Bell, "G5", "C6"); }),
        Of(SoundType.PLANTS_CLICK_UPGRADE_PLANT, 0.9f, proud, t => { Sprout(t, 0); Run(t, 0.28f, 0.07f, Body.Wood, "E5", "G5", "C6"); }),
        Of(SoundType.PLANTS_CLICK_UNLOCK_PLANT, 0.9f, proud, t => { Lock(t); Sprout(t, 0.16f); t.Strike(0.42f, "C6", Body.Bell, 0.6f, 0.4f); }),
        Of(SoundType.PLANTS_CLICK_UNLOCK_ALL_PLANTS, 1.3f, proud, t =>
        {
            Lock(t);
            for (var i = 0; i < 4; i++)
                Sprout(t, 0.14f + 0.11f * i, 1 + 0.19f * i);
            Run(t, 0.6f, 0.07f, Body.Bell, "C5", "E5", "G5", "C6");
        }),

        // ---- won and bought
        Of(SoundType.GLOBAL_CURRENCY_CLAIM, 0.7f, proud, t => Coins(t, 0, 5)),
        Of(SoundType.ACHIEVEMENTS_CLICK_CLAIM, 1.0f, proud, t => { Coins(t, 0, 3); Run(t, 0.14f, 0.08f, Body.ToyPiano, "C5", "E5", "G5", "C6"); }),
        Of(SoundType.MAIN_CLAIM_DAILY_QUEST, 1.0f, proud, t => { Run(t, 0, 0.08f, Body.ToyPiano, "G4", "C5", "E5", "G5"); Coins(t, 0.3f, 4); }),
        Of(SoundType.MAIN_OPEN_DAILY_QUEST_CHEST, 1.4f, proud, t =>
        {
            Creak(t);
            Run(t, 0.42f, 0.055f, Body.Bell, "C5", "E5", "G5", "B5", "D6", "G6");
            t.Room(0.9f, 0.3f);
        }),
        Of(SoundType.DAILY_QUEST_CHEST_CLICK_PREMIUM, 1.5f, proud, t =>
        {
            Creak(t);
            Run(t, 0.42f, 0.06f, Body.Bell, "E5", "G5", "B5", "E6", "G6", "B6");
            Coins(t, 0.6f, 5);
            t.Room(0.9f, 0.3f);
        }),
        Of(SoundType.MASTERY_LEVEL_COMPLETED, 1.6f, proud, t =>
        {
            Run(t, 0, 0.09f, Body.Wood, "C4", "E4", "G4", "C5", "E5", "G5");
            Run(t, 0.56f, 0.11f, Body.ToyPiano, "C6", "G5", "C6");
            t.Strike(0.78f, "E5", Body.Bell, 0.9f);
            t.Room(0.9f, 0.3f);
        }),
        Of(SoundType.ARENA_CHANGE_LEVEL, 1.7f, proud, t => Brass(t, (0, "G3 C4 E4", 0.2f), (0.24f, "A3 D4 F4", 0.2f),
            (0.48f, "B3 E4 G4", 0.12f), (0.64f, "C4 G4 C5 E5", 0.65f))),
        Of(SoundType.PROFILE_CHANGE_LEVEL, 1.5f, proud, t => { Climb(t); Brass(t, (0.22f, "C4 G4", 0.1f), (0.36f, "E4 C5", 0.1f),
            (0.5f, "G4 E5 C5", 0.55f)); }),
        Of(SoundType.SHOP_BUY_GOLD, 0.9f, proud, t => { Till(t); Coins(t, 0.12f, 7); }),
        Of(SoundType.SHOP_BUY_GEMS, 0.9f, proud, t => { Till(t); Run(t, 0.12f, 0.06f, Body.Glass, "G5", "E5", "B5", "A5", "D6"); }),
        Of(SoundType.SHOP_BUY_DUST, 0.9f, proud, t =>
        {
            Till(t);
            t.Rush(0.1f, 0.6f, 1200, 5000, 0.25f, 2);
            Run(t, 0.14f, 0.05f, Body.Bell, "E5", "F#5", "B5", "C#6", "E6");
        }),
        Of(SoundType.SHOP_BUY_CARD, 0.7f, proud, t => { Till(t); Flick(t, 0.14f); Flick(t, 0.22f); t.Strike(0.26f, "C6", Body.Bell, 0.5f, 0.4f); }),
        Of(SoundType.SHOP_BUY_DECK, 0.9f, proud, t =>
        {
            Till(t);
            Riffle(t, 0.12f, 9);
            t.Strike(0.42f, "C5", Body.Wood);
            t.Strike(0.42f, "G5", Body.Bell, 0.5f, 0.4f);
        }),
        Of(SoundType.SHOP_BUY_BOOSTER, 1.0f, proud, t =>
        {
            Till(t);
            t.Tone(0.1f, 300, 0.4f, whistle, 0.6f, 1500);
            t.Rush(0.1f, 0.5f, 500, 6000, 0.4f, 1, 0.8f);
            t.Strike(0.5f, "G5", Body.Bell, 0.7f, 0.4f);
        }),

        // ---- friends
        Of(SoundType.FRIEND_SEND_CALL, 0.5f, plain, t =>
        {
            t.Rush(0, 0.28f, 900, 5000, 0.4f, 1.5f, 0.6f);
            t.Strike(0.05f, "G5", Body.Wood);
            t.Strike(0.15f, "D6", Body.Wood, 0.9f);
        }),
        Of(SoundType.FRIEND_RECIEVE_CALL, 0.9f, proud, t => { Run(t, 0, 0.1f, Body.Bell, "E5", "G5"); Run(t, 0.3f, 0.1f, Body.Bell, "E5", "G5"); }),
        Of(SoundType.TEAM_BATTLE_SEND_CALL, 0.8f, proud, t =>
        {
            t.Tone(0, "G4", 0.1f, horn, 0.6f);
            t.Tone(0.13f, "C5", 0.1f, horn, 0.6f);
            t.Tone(0.26f, "G5", 0.22f, horn, 0.6f);
            t.Room(0.6f, 0.25f);
        }),
        Of(SoundType.TEAM_BATTLE_RECIEVE_CALL, 1.2f, proud, t =>
        {
            foreach (var at in (float[])[0, 0.4f])
            {
                t.Tone(at, "C5", 0.08f, horn, 0.6f);
                t.Tone(at + 0.1f, "E5", 0.08f, horn, 0.6f);
                t.Tone(at + 0.2f, "G5", 0.13f, horn, 0.6f);
            }
            t.Room(0.6f, 0.25f);
        }),
        Of(SoundType.TEAM_BATTLE_CLICK_READY, 0.5f, proud, t =>
        {
            t.Drum(0, 120, 0.18f, 0.8f);
            t.Strike(0, "C5", Body.Wood);
            t.Strike(0.09f, "G5", Body.Wood, 1.2f);
            t.Strike(0.09f, "G5", Body.Bell, 0.35f, 0.4f);
        }),
        Of(SoundType.TEAM_BATTLE_CLICK_LEAVE, 0.5f, plain, t =>
        {
            t.Strike(0, "G4", Body.Wood);
            t.Strike(0.1f, "Eb4", Body.Wood);
            t.Strike(0.2f, "C4", Body.Wood, 1.1f);
        }),

        // ---- cards
        Of(SoundType.GLOBAL_DECK_OPENING, 1.5f, proud, t =>
        {
            t.Rush(0, 0.22f, 600, 5000, 0.8f, 0.8f, 0.2f);
            Riffle(t, 0.1f, 10);
            Run(t, 0.36f, 0.05f, Body.Bell, "C5", "G5", "C6", "E6", "G6");
            t.Room(0.9f, 0.3f);
        }),
        Of(SoundType.GLOBAL_DECK_OPENING_SHAKING, 0.8f, plain, t =>
        {
            for (var i = 0; i < 9; i++)
            {
                t.Strike(i * 0.075f, t.Any(500, 700), Body.Tin, t.Any(0.3f, 0.5f) + i * 0.05f, 0.6f);
                t.Drum(i * 0.075f, 130 + i * 8, 0.08f, 0.5f + i * 0.05f, 1.6f);
            }
        }),
        Of(SoundType.DECK_CARD_MOVE_TO_FRONT, 0.35f, plain, t => { Flick(t, 0, 1.2f); t.Strike(0.1f, "E5", Body.Wood, 0.7f); }),
        Of(SoundType.DECK_CARD_RETURN_BACK, 0.3f, plain, t => { Flick(t, 0, 0.8f); t.Strike(0.09f, "A4", Body.Wood, 0.7f); }),
    ];

    static SoundDefinition Of(SoundType type, float seconds, float loudness, Action<Tape> play) => new(type.ToString(), seconds, play) { Loudness = loudness };

    /// <summary>A wooden key, and the air below it that gives way.</summary>
    static void Tap(Tape t, float at, Pitch from, Pitch to)
    {
        t.Strike(at, from, Body.Wood, 1, 0.6f);
        t.Strike(at + 0.03f, to, Body.Wood, 0.5f, 0.5f);
        Bubble(t, at, from.Hz * 0.5f, to.Hz * 0.5f, 0.5f);
    }

    static void Bubble(Tape t, float at, float from, float to, float volume = 0.8f) => t.Tone(at, from, 0.07f, bubble, volume, to, 0.7f);

    static void Run(Tape t, float at, float step, Body body, params Pitch[] notes)
    {
        for (var i = 0; i < notes.Length; i++)
            t.Strike(at + i * step, notes[i], body, i == notes.Length - 1 ? 1 : 0.75f);
    }

    static void Coins(Tape t, float at, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (note, when) = (Pitch.FromNumber(79 + 2 * (i * 5 % 4) + t.Any(-0.2f, 0.2f)), at + i * 0.055f + t.Any(0, 0.012f));
            t.Strike(when, note * 0.75f, Body.Wood, 0.6f, 0.4f);
            t.Strike(when, note, Body.Bell, 0.6f, 0.3f);
            t.Strike(when + 0.03f, note * 1.335f, Body.Bell, 0.5f, 0.45f);
        }
    }

    /// <summary>A box of tin with somebody in it.</summary>
    static void Rattle(Tape t, int times)
    {
        for (var i = 0; i < times; i++)
            t.Strike(i * 0.045f, t.Any(700, 1100), Body.Tin, 0.4f + i * 0.05f, 0.5f);
    }

    static void Flick(Tape t, float at, float pace = 1)
    {
        t.Rush(at, 0.1f / pace, 1800 * pace, 5500 * pace, 0.6f, 1.2f, 0.6f);
        t.Rush(at + 0.08f / pace, 0.03f, 4000, 1500, 0.7f, 0.8f, 0);
    }

    static void Riffle(Tape t, float at, int cards)
    {
        for (var i = 0; i < cards; i++)
            t.Rush(at + i * 0.026f, 0.03f, 3000 + 200 * i, 1800, 0.5f, 1, 0.05f);
    }

    static void Climb(Tape t)
    {
        t.Tone(0, "C4", 0.26f, bubble with { Hold = 0.8f }, 0.6f, "C6");
        t.Rush(0, 0.3f, 600, 5000, 0.3f, 1.5f, 0.85f);
    }

    /// <summary>Something green that grows out of its pot.</summary>
    static void Sprout(Tape t, float at, float pitch = 1)
    {
        t.Tone(at, 180 * pitch, 0.2f, bubble with { Hold = 0.7f, Sway = 1.2f, SwayRate = 16 }, 0.8f, 620 * pitch, 1.5f);
        t.Rush(at, 0.16f, 900, 3000, 0.25f, 1.5f, 0.5f);
    }

    static void Lock(Tape t)
    {
        t.Strike(0, 900, Body.Tin, 0.8f, 0.7f);
        t.Strike(0.07f, 1300, Body.Tin, 1, 0.8f);
    }

    static void Creak(Tape t)
    {
        for (var i = 0; i < 16; i++)
            t.Strike(i * 0.024f * (1 - i * 0.012f), 310 + i * 22, Body.Block, 0.3f + i * 0.02f, 0.6f);
        t.Strike(0.38f, 240, Body.Wood, 0.9f);
    }

    /// <summary>The drawer of a shop's till.</summary>
    static void Till(Tape t)
    {
        t.Strike(0, 700, Body.Tin, 0.7f);
        t.Strike(0.05f, "E6", Body.Bell, 0.9f, 0.5f);
    }

    static void Brass(Tape t, params (float At, string Notes, float Seconds)[] chords)
    {
        foreach (var (at, notes, seconds) in chords)
        {
            foreach (var note in notes.Split(' '))
                t.Tone(at, note, seconds, horn, 0.45f);
            t.Drum(at, 90, 0.22f, 0.5f);
        }
        t.Strike(chords[^1].At, "C6", Body.Bell, 0.5f);
        t.Room(0.9f, 0.3f);
    }
}
