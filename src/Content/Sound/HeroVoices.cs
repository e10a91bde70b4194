namespace Ruckus.Content;

/// <summary>
/// What heroes say in battle. Nobody knows the language, everybody gets the meaning: short and up for a blow, a climb for a trick,
/// laughter for a row of victims, a long way down for an end, and a greeting for a new start.
/// </summary>
static class HeroVoices
{
    const float often = -20, seldom = -17;

    /// <summary>Two words or more for each occasion, so that nobody repeats himself.</summary>
    sealed record Speech(Throat Throat, string Attack, string Ability, string Spree, string Death, string Respawn)
    {
        public required string Begin { get; init; }
        public required string Move { get; init; }
        public required string Level { get; init; }
        public required string OtherAbility { get; init; }
        public required string PowerUp { get; init; }
        public required string Idle { get; init; }
        public required string NotReady { get; init; }
        public required string Victory { get; init; }
    }

    static readonly Dictionary<string, Speech> speeches = new()
    {
        ["butcher"] = new(new(88, 1.18f) { Pace = 5, Rasp = 0.5f, Temper = 4 }, "HRA hOH bRAk", "xAka-bOM karA-dOk",
            "hO-hO-hO-hOO bra-hA-hA", "boOOUuu graOOOoo", "brA-bA-dOM gUda-mUt")
        {
            Begin = "graO-bomA hak-da-hOk", Move = "mO-ba hum-bA", Level = "hO-bra-bUm gro-grO", OtherAbility = "bOm-ba-lOm plUm-pa",
            PowerUp = "o-hO-ha mjam-jAm", Idle = "hmmm-bo broo-OO", NotReady = "nog-nIk brU-no", Victory = "bra-hO-ho-bom hak-hak-hOO",
        },
        ["joffrey"] = new(new(265, 0.76f) { Pace = 7.5f, Temper = 7 }, "jIp hEI tIk", "wi-jU-pI luki-lUI",
            "hI-hI-hI-hI na-na-nA-na", "ajeJEEi mamIIii", "hEI-ja-hEI jupi-dU")
        {
            Begin = "hei-hI-lo spil-spI", Move = "tap-tI hopi-hO", Level = "lu-lI-lu gros-grO", OtherAbility = "xluk-dEk plopi-plO",
            PowerUp = "wau-wI gib-gIb", Idle = "langwI-lig ma-nO", NotReady = "nox-nIxt wa-wA", Victory = "eI-eI-ei gewI-gewo",
        },
        ["grandma"] = new(new(205, 0.86f) { Pace = 5.5f, Tremble = 0.7f, Breath = 0.14f, Temper = 6 }, "hUp dA-tu tUt", "kuxi-kU dulI-dulI",
            "hi-hE-hE-hE mo-mo-mO", "ojEojejEE axnOOno", "ju-hU-lilu so-dA-li")
        {
            Begin = "so-sO-kinda kom-kO", Move = "tipi-tA la-lUf", Level = "o-o-jUng nox-fIt", OtherAbility = "bais-bI-bais kla-klA",
            PowerUp = "a-a-bon-bOn lib-lI", Idle = "tja-tjA strI-ki", NotReady = "ofn-nox-kAlt wart-wA", Victory = "kUxn-fa-ale bra-brAv",
        },
        ["hipster"] = new(new(118, 1.04f) { Pace = 5, Temper = 3, Breath = 0.1f }, "hUf pA hEm", "mo-nO-lo se-lA-wi",
            "hem-hEm-hem wO-wo", "anOOOoo meEEe", "alO-o bon-rU")
        {
            Begin = "wel-wE-tan mo-mOd", Move = "jo-jO hm-gE", Level = "nais-nAI la-tE", OtherAbility = "umbrE-la swi-swIx",
            PowerUp = "o-vin-tAx retrO-o", Idle = "gen-gE-wai hm-hmm", NotReady = "nox-nit-kUl wa-mEt", Victory = "wI-wa-ren fru-frUa",
        },
        ["chimney"] = new(new(142, 0.98f) { Pace = 7, Temper = 6, Rasp = 0.2f }, "hOp tsAk hEI", "wIxi-wAx faka-rUs",
            "ha-hA-ha-ha rusa-rA", "ufufUUu kof-kof-OOo", "mOni-mOn glU-ka")
        {
            Begin = "ruf-rUf-da glUk-gluk", Move = "hU-hop dax-dA", Level = "hOx-hoxa naufI-nauf", OtherAbility = "wUx-dux kamIn-kam",
            PowerUp = "glUks-pfen o-fAn", Idle = "rus-rO-la fi-fIU", NotReady = "qual-mt-nOx pU-pux", Victory = "dax-wE-wa gluk-glUko",
        },
        ["invalidos"] = new(new(150, 0.96f) { Pace = 8.5f, Temper = 7, Rasp = 0.3f }, "jA wRUm hU", "nitrO-wRU bra-rA-rAm",
            "ju-hU-hU-hU rapidO", "nononNOOo karambAAa", "wrU-wRUm olE-le")
        {
            Begin = "sta-stA-startU go-gO", Move = "rO-rol fix-fIx", Level = "turbO-o rA-rak", OtherAbility = "xmU-xmu rundi-rUn",
            PowerUp = "tanko-fUl o-lA-la", Idle = "wo-stAu tut-tUt", NotReady = "noko-kAlt fi-fil", Victory = "ersta-ersta cha-cham-pI",
        },
        ["fisherman"] = new(new(102, 1.1f) { Pace = 5, Rasp = 0.4f, Temper = 4 }, "hOI jAr hUk", "ahOI-ho holA-hup",
            "har-hAr-hAr jo-ho-hO", "blublublUb manoOOo", "ahOI-moi mo-in-mOin")
        {
            Begin = "an-ka-lIx se-sEe", Move = "ho-dO trei-bO", Level = "gros-fi-fIx ar-hAr", OtherAbility = "tin-tin-fIsh umA-rum",
            PowerUp = "a-xats-tI perla-pE", Idle = "bis-nIx-an ga-gAn", NotReady = "nets-nas-nOx wa-wOl", Victory = "hA-fan-hafen ru-rumO",
        },
        ["thief"] = new(new(165, 0.92f) { Pace = 8, Breath = 0.22f, Temper = 4 }, "hS hA tsI", "pxI-pxi nIm-nIm",
            "hi-hi-hI-hi mEi-mei", "ohnEEne upsIIi", "psI-tutu da-bIn")
        {
            Begin = "lai-lAI-se na-nAxt", Move = "hux-hU tap-tAp", Level = "raix-rAI me-mEr", OtherAbility = "rol-rO-rol kulA-kul",
            PowerUp = "o-glI-tsa main-mAI", Idle = "nix-dA-nix gAe-en", NotReady = "pst-nox-nI wA-wat", Victory = "ales-mAI-nes hi-hi-jUx",
        },
        ["mimi"] = new(new(330, 0.7f) { Pace = 7.5f, Temper = 8 }, "jA hIA dO", "bUmi-bUm mimI-mI",
            "ji-hI-hI-hI bum-bum-bUm", "uwEEeE aIIIii", "mimI-da halI-lo")
        {
            Begin = "mimI-mit bau-bAu", Move = "hUpa hopa-hI", Level = "grOs-gros mi-mI-mo", OtherAbility = "xtAp-xtap wan-wAn",
            PowerUp = "mai-mAI-nes jU-ju", Idle = "langa-lAn spI-len", NotReady = "ge-nIx manO-o", Victory = "mimI-ban nUma-a",
        },
        ["bo_ban"] = new(new(108, 1.12f) { Pace = 6, Temper = 6 }, "bAo hU pAO", "fO-xu-bAng ban-ban-bOo",
            "hu-hU-hU-hu bao-bA-o", "boOOuu aOObao", "ni-bO-ban bAo-wa")
        {
            Begin = "bAo-ban dao-dU", Move = "pa-pAo lau-lO", Level = "gao-gAo da-bAn", OtherAbility = "jin-jAn-jin bu-bUm",
            PowerUp = "o-pao-pAo kUai", Idle = "nao-nAo wu-lIao", NotReady = "man-mAn bu-hAo", Victory = "xeng-lI bao-ban-bAo",
        },
        ["amy"] = new(new(228, 0.83f) { Pace = 6.5f, Temper = 6 }, "hA jEp dA", "luka-lA solA-ri", "ha-hA-hA-ha bine-bIn", "onEEje alAAso", "alO-ami wi-dA-li")
        {
            Begin = "los-lO-mal hela-hE", Move = "ja-jA ge-gEts", Level = "hU-hoa amI-am", OtherAbility = "bren-brE-na sonI-son",
            PowerUp = "funda-fUn o-jA-ja", Idle = "wo-wOr au-fA", NotReady = "glas-blInd noxi-nIx", Victory = "amI-ami wIn-wina",
        },
        ["cop"] = new(new(124, 1.04f) { Pace = 6.5f, Temper = 3, Rasp = 0.15f }, "hOp dA stO", "stOpa-nU halt-dA",
            "hem-hA-ha ordi-nUng", "mandAAun ofisEEe", "hIr-ko-mo ten-dU-ti")
        {
            Begin = "dinst-dI-bei ax-tUn", Move = "ro-dzA fer-fOl", Level = "be-fO-dert ja-wOl", OtherAbility = "absper-bA-band halt-hAl",
            PowerUp = "be-wAIs gut-gU", Idle = "nix-pa-sIrt hm-dO", NotReady = "wart-wAr-ta nox-nI", Victory = "ru-un-dOrt al-lEs-klar",
        },
        ["ninja"] = new(new(172, 0.94f) { Pace = 9, Breath = 0.18f, Temper = 8 }, "kjA hAI tO", "dOnu-tsU xino-bI",
            "nom-nOm-nom hai-hAI", "nAAnii krumbUUu", "ha-jI-me kon-dO-nu")
        {
            Begin = "xu-rI-ken do-dOn", Move = "sa-sA hai-fU", Level = "sen-sEI tsu-jOi", OtherAbility = "nin-nIn-po ke-mU-ri",
            PowerUp = "o-ma-mO-ri kI-ra", Idle = "hi-mA-da nA-nin", NotReady = "ma-dA-da ma-tE", Victory = "kat-tA-ze ni-nin-jA",
        },
        ["foodini"] = new(new(136, 1) { Pace = 6, Temper = 8 }, "wolA hEp prE", "abra-bri-kO pIgi-wIgi",
            "mua-hA-hA-ha brawI-brawo", "abranOOoo pufipUUf", "ta-dA-a bona-sErA")
        {
            Begin = "mesjU-madam pre-prE", Move = "ale-hOp si-swUp", Level = "ma-gI-ko brawO-bis", OtherAbility = "bonbO-bon su-sUkra",
            PowerUp = "o-sIrprI we-wUa", Idle = "pUbli-kum alo-alO", NotReady = "zauber-pAu-se mo-mEn", Victory = "aplA-aplAus mersI-si",
        },
        ["zedu"] = new(new(248, 0.8f) { Pace = 7, Temper = 7 }, "hUi plA jU", "kolo-rI-ri zedU-du",
            "hi-hA-hi-ha swuX-swu", "uujejEE blasmoOOo", "helU-zedu arti-stI")
        {
            Begin = "pin-pIn-sel kolo-kOl", Move = "wIx-wix tup-tU", Level = "bUn-bunta mer-mE", OtherAbility = "rego-rEgen-bo bo-bO",
            PowerUp = "nO-noje far-fAr", Idle = "wAI-sa-wa langa-lA", NotReady = "trok-nIx nox-nA", Victory = "ku-kUnst maistA-wek",
        },
    };

    public static IEnumerable<SoundDefinition> All => speeches.SelectMany(entry => (SoundDefinition[])
    [
        .. Lines(entry, "attack", entry.Value.Attack, 3, -1),
        .. Lines(entry, "ability_1", entry.Value.Ability, 0, 5),
        .. Lines(entry, "ability_2", entry.Value.OtherAbility, 1, 4),
        .. Lines(entry, "powerup", entry.Value.PowerUp, 2, 6),
        .. Lines(entry, "spree", entry.Value.Spree, 4, 1),
        .. Lines(entry, "death", entry.Value.Death, 6, -9, haste: 0.7f),
        .. Lines(entry, "respawn", entry.Value.Respawn, -1, 3),
        .. Lines(entry, "begin", entry.Value.Begin, 0, 4),
        .. Lines(entry, "move", entry.Value.Move, -1, 2, haste: 0.85f),
        .. Lines(entry, "level", entry.Value.Level, 2, 7, haste: 1.1f),
        .. Lines(entry, "hurt", "AU Uf oI", 4, -3),
        .. Lines(entry, "idle", entry.Value.Idle, -2, 1, haste: 0.7f),
        .. Lines(entry, "cooldown", entry.Value.NotReady, 1, -2),
        .. Lines(entry, "victory", entry.Value.Victory, 3, 8),
    ]);

    static IEnumerable<SoundDefinition> Lines(KeyValuePair<string, Speech> hero, string when, string words, float lift, float end, float haste = 1)
    {
        var throat = hero.Value.Throat with { Pace = hero.Value.Throat.Pace * haste };
        return words.Split(' ').Select(word =>
            new SoundDefinition($"voice_{hero.Key}_{when}", Tape.Length(word, throat),
                t => t.Speak(0, word, throat, lift, end)) { Loudness = when is "attack" or "move" or "hurt" ? often : seldom });
    }
}
