namespace Ruckus.Content;

/// <summary>
/// What heroes say in battle. Nobody knows the language, everybody gets the meaning: short and up for a blow, a climb for a trick,
/// laughter for a row of victims, a long way down for an end, and a greeting for a new start.
/// </summary>
static class HeroVoices
{
    const float often = -20, seldom = -17;

    sealed record Speech(Throat Throat, string Attack, string Ability, string Spree, string Death, string Respawn);

    static readonly Dictionary<string, Speech> speeches = new()
    {
        ["butcher"] = new(new(88, 1.18f) { Pace = 5, Rasp = 0.5f, Temper = 4 }, "HRA hOH bRAk", "xAka-bOM karA-dOk", "hO-hO-hO-hOO bra-hA-hA", "boOOUuu graOOOoo", "brA-bA-dOM gUda-mUt"),
        ["joffrey"] = new(new(265, 0.76f) { Pace = 7.5f, Temper = 7 }, "jIp hEI tIk", "wi-jU-pI luki-lUI", "hI-hI-hI-hI na-na-nA-na", "ajeJEEi mamIIii", "hEI-ja-hEI jupi-dU"),
        ["grandma"] = new(new(205, 0.86f) { Pace = 5.5f, Tremble = 0.7f, Breath = 0.14f, Temper = 6 }, "hUp dA-tu tUt", "kuxi-kU dulI-dulI", "hi-hE-hE-hE mo-mo-mO", "ojEojejEE axnOOno", "ju-hU-lilu so-dA-li"),
        ["hipster"] = new(new(118, 1.04f) { Pace = 5, Temper = 3, Breath = 0.1f }, "hUf pA hEm", "mo-nO-lo se-lA-wi", "hem-hEm-hem wO-wo", "anOOOoo meEEe", "alO-o bon-rU"),
        ["chimney"] = new(new(142, 0.98f) { Pace = 7, Temper = 6, Rasp = 0.2f }, "hOp tsAk hEI", "wIxi-wAx faka-rUs", "ha-hA-ha-ha rusa-rA", "ufufUUu kof-kof-OOo", "mOni-mOn glU-ka"),
        ["invalidos"] = new(new(150, 0.96f) { Pace = 8.5f, Temper = 7, Rasp = 0.3f }, "jA wRUm hU", "nitrO-wRU bra-rA-rAm", "ju-hU-hU-hU rapidO", "nononNOOo karambAAa", "wrU-wRUm olE-le"),
        ["fisherman"] = new(new(102, 1.1f) { Pace = 5, Rasp = 0.4f, Temper = 4 }, "hOI jAr hUk", "ahOI-ho holA-hup", "har-hAr-hAr jo-ho-hO", "blublublUb manoOOo", "ahOI-moi mo-in-mOin"),
        ["thief"] = new(new(165, 0.92f) { Pace = 8, Breath = 0.22f, Temper = 4 }, "hS hA tsI", "pxI-pxi nIm-nIm", "hi-hi-hI-hi mEi-mei", "ohnEEne upsIIi", "psI-tutu da-bIn"),
        ["mimi"] = new(new(330, 0.7f) { Pace = 7.5f, Temper = 8 }, "jA hIA dO", "bUmi-bUm mimI-mI", "ji-hI-hI-hI bum-bum-bUm", "uwEEeE aIIIii", "mimI-da halI-lo"),
        ["bo_ban"] = new(new(108, 1.12f) { Pace = 6, Temper = 6 }, "bAo hU pAO", "fO-xu-bAng ban-ban-bOo", "hu-hU-hU-hu bao-bA-o", "boOOuu aOObao", "ni-bO-ban bAo-wa"),
        ["amy"] = new(new(228, 0.83f) { Pace = 6.5f, Temper = 6 }, "hA jEp dA", "luka-lA solA-ri", "ha-hA-hA-ha bine-bIn", "onEEje alAAso", "alO-ami wi-dA-li"),
        ["cop"] = new(new(124, 1.04f) { Pace = 6.5f, Temper = 3, Rasp = 0.15f }, "hOp dA stO", "stOpa-nU halt-dA", "hem-hA-ha ordi-nUng", "mandAAun ofisEEe", "hIr-ko-mo ten-dU-ti"),
        ["ninja"] = new(new(172, 0.94f) { Pace = 9, Breath = 0.18f, Temper = 8 }, "kjA hAI tO", "dOnu-tsU xino-bI", "nom-nOm-nom hai-hAI", "nAAnii krumbUUu", "ha-jI-me kon-dO-nu"),
        ["foodini"] = new(new(136, 1) { Pace = 6, Temper = 8 }, "wolA hEp prE", "abra-bri-kO pIgi-wIgi", "mua-hA-hA-ha brawI-brawo", "abranOOoo pufipUUf", "ta-dA-a bona-sErA"),
        ["zedu"] = new(new(248, 0.8f) { Pace = 7, Temper = 7 }, "hUi plA jU", "kolo-rI-ri zedU-du", "hi-hA-hi-ha swuX-swu", "uujejEE blasmoOOo", "helU-zedu arti-stI"),
    };

    public static IEnumerable<Recipe> All => speeches.SelectMany(entry => (Recipe[])
    [
        .. Lines(entry, "attack", entry.Value.Attack, 3, -1),
        .. Lines(entry, "ability", entry.Value.Ability, 0, 5),
        .. Lines(entry, "spree", entry.Value.Spree, 4, 1),
        .. Lines(entry, "death", entry.Value.Death, 6, -9, haste: 0.7f),
        .. Lines(entry, "respawn", entry.Value.Respawn, -1, 3),
        .. Lines(entry, "begin", entry.Value.Respawn, 0, 4),
        .. Lines(entry, "move", entry.Value.Attack, -1, 2, haste: 0.85f),
        .. Lines(entry, "level", entry.Value.Spree, 2, 7, haste: 1.1f),
        .. Lines(entry, "hurt", "AU Uf oI", 4, -3),
    ]);

    static IEnumerable<Recipe> Lines(KeyValuePair<string, Speech> hero, string when, string words, float lift, float end, float haste = 1)
    {
        var throat = hero.Value.Throat with { Pace = hero.Value.Throat.Pace * haste };
        return words.Split(' ').Select(word =>
            new Recipe($"voice_{hero.Key}_{when}", Tape.Length(word, throat), t => t.Speak(0, word, throat, lift, end)) { Loudness = when is "attack" or "move" or "hurt" ? often : seldom });
    }
}
