/*
 * Holds the wording of the experience question by country, and finds it by country code. The
 * groups are written one per language, each with all the countries that share it, and are spread
 * out once into a dictionary with one entry per code. ExperiencePanel calls Of only while the game
 * is in English, and takes an empty list as the sign to keep its localized texts. The panel, not
 * this class, removes the line breaks and the surplus spaces around the colour tags.
 */
namespace Ruckus.Game;

/// <summary>The questionnaire in the language of the player's country, also where the game itself doesn't speak it.</summary>
static class ExperienceTexts
{
    /// <param name="Countries">Their codes.</param>
    /// <param name="Texts">The question; then the name and the text of each answer.</param>
    sealed record Group(string Countries, List<string> Texts);

    /// <summary>
    /// Each list has seven strings whose order is the contract with ExperiencePanel.setupPanel: the
    /// question at 0, then name and text of the beginner at 1 and 2, of the occasional player at 3
    /// and 4, and of the experienced one at 5 and 6. A string left out would shift all that follow
    /// it and make the panel read past the end. Codes are parted by exactly one space, since a
    /// second space would yield an empty code. A code may stand in one group only, because the
    /// dictionary below accepts no key twice.
    /// </summary>
    static readonly Group[] groups =
    [
        // Filipino
        new("PH",
        [
            "ANO ANG Iyong <color=#FFCC00> MOBA </color> LEVEL NG KARANASAN?",
            "MAGSIMULA \nPLAYER",
            "Mayroon akong <color=#FFCC00> NO </color> karanasan sa\nMOBA na mga laro",
            "PANALANGIN \nPLAYER",
            "Mayroon akong <color=#FFCC00> ILANG </color> karanasan sa mga\nMOBA na laro",
            "PRO \nPLAYER",
            "Mayroon akong <color=#FFCC00> MARAMING </color> ng karanasan sa mga\nMOBA na laro",
        ]),
        // Indonesian
        new("ID",
        [
            "APA TINGKAT PENGALAMAN <color=#FFCC00> MOBA </color> ANDA?",
            "PEMULA\nPEMAIN",
            "Saya memiliki pengalaman <color=#FFCC00> TIDAK</color> dengan\nMOBA games",
            "PEMAIN\nREKREASI",
            "Saya memiliki pengalaman <color=#FFCC00> BEBERAPA</color> dengan\nmainMOBA",
            "PROFESIONAL\nPEMAIN",
            "Saya memiliki <color=#FFCC00> BANYAK</color> pengalaman dengan\ngame MOBA",
        ]),
        // Vietnamese
        new("VN",
        [
            "<Color=#FFCC00>MOBA</color> CẤP ĐỘ KINH NGHIỆM CỦA BẠN LÀ GÌ?",
            "NGƯỜI CHƠI \nBẮT ĐẦU",
            "Tôi có <color=#FFCC00> KHÔNG</color> trải nghiệm với \nMOBA trò chơi",
            "NGƯỜI CHƠI \nTOÀN QUỐC",
            "Tôi có <color=#FFCC00> MỘT SỐ</color> trải nghiệm với \nMOBA trò chơi",
            "NGƯỜI CHƠI \nCHUYÊN NGHIỆP",
            "Tôi có <color=#FFCC00> RẤT NHIỀU</color> kinh nghiệm với \nMOBA trò chơi",
        ]),
        // Chinese
        new("TW HK CN",
        [
            "您的<color=#FFCC00> MOBA</color>体验水平是什么？",
            "初学者",
            "<color=#FFCC00>我没有</color>使用\nMOBA游戏的经验",
            "娱乐玩家",
            "我对\nMOBA游戏有<color=#FFCC00>一些</color>经验",
            "职业选手",
            "我有\nMOBA游戏的<color=#FFCC00> 很多</color>经验",
        ]),
        // Thai
        new("TH",
        [
            "ระดับประสบการณ์ <color=#FFCC00> MOBA</color> ของคุณเป็นอย่างไร",
            "ผู้เล่นเริ่มต้น",
            "<color=#FFCC00>ฉันไม่มี </color> ประสบการณ์ \nเกม MOBA",
            "ผู้เล่นใหม่",
            "ฉันมีประสบการณ์ <color= #FFCC00> บางอย่าง</color> กับเกม\nMOBA",
            "ผู้เล่นมืออาชีพ",
            "ฉันมี <color=#FFCC00> ประสบการณ์มากมาย</color> กับเกม\nMOBA",
        ]),
        // Persian
        new("IR",
        [
            "<color=#FFCC00>MOBA</color> سطح تجربه شما چیست؟",
            "مبتدی \nبازیکن",
            "من <color=#FFCC00>تجربه </color> بازیهای \nMOBA را ندارم",
            "بازیکن \nتفریحی",
            "من <color=#FFCC00>برخی از </color> تجربه بازی های \nMOBA را دارم",
            "بازیکن \nحرفه ای",
            "من <color=#FFCC00>تجربه</color> زیادی با \nبازی های MOBA دارم",
        ]),
        // Malay
        new("MY",
        [
            "APAKAH TAHAP PENGALAMAN <color=#FFCC00> MOBA </color>ANDA?",
            "PEMAIN \nBEGINNER",
            "Saya mempunyai pengalaman <color=#FFCC00> TIDAK </color>dengan \nMOBA permainan",
            "PEMAIN \nREKREASI",
            "Saya mempunyai <color=#FFCC00> BEBERAPA </color>pengalaman dengan \nMOBA permainan",
            "PEMAIN \nPROFESIONAL",
            "Saya mempunyai <color=#FFCC00> BANYAK </color>pengalaman dengan \nMOBA permainan",
        ]),
        // Korean
        new("KR",
        [
            "귀하의 <color=#FFCC00>MOBA </color>경험 수준은 무엇입니까?",
            "초보자 \n플레이어",
            "MOBA 게임에 대한 \n경험이<color=#FFCC00> 아니요 </color>입니다.",
            "레크리에이션 \n플레이어",
            "MOBA 게임에 대해<color=#FFCC00> 일부 </color>경험이 있습니다.",
            "프로페셔널 \n플레이어",
            "MOBA 게임에 대한 \n경험이<color=#FFCC00> 많이 </color>있습니다.",
        ]),
        // Arabic
        new("EG YE AE SY LB IQ",
        [
            "ما هو مستوى خبرتك في <color=#FFCC00> MOBA</color>؟",
            "مبتدئ \nلاعب",
            "ليس لدي <color=#FFCC00> أي تجربة </color> مع ألعاب \nMOBA",
            "لاعب \nالترفيه",
            "لدي تجربة <color=#FFCC00> بعض </color> مع ألعاب\nMOBA",
            "لاعب \nمحترف",
            "لدي <color=#FFCC00> الكثير </color>من الخبرة مع\n ألعاب MOBA",
        ]),
        // Turkish
        new("TR",
        [
            "<color=#FFCC00> MOBA </color> DENEYİM SEVİYENİZ NEDİR?",
            "BAŞLANGIÇ \nOYUNCU",
            "<color=#FFCC00> HAYIR </color> deneyimim var \nMOBA oyunlarıyla ilgili",
            "REKREASYONEL \nOYUNCU",
            "<color=#FFCC00> BAZI </color> deneyimim var \nMOBA oyunlarıyla",
            "PROFESYONEL \nPLAYER",
            "<color=#FFCC00> ÇOK </color> MOBA oyunlarıyla \nilgili deneyimim var",
        ]),
        // Italian
        new("IT",
        [
            "QUAL È IL TUO LIVELLO DI ESPERIENZA DI <color=#FFCC00> MOBA </color>?",
            "PRINCIPIANTE \nGIOCATORE",
            "Non ho <color=#FFCC00> NESSUNA </color> esperienza con i giochi \nMOBA",
            "RICREATIVO \nGIOCATORE",
            "Ho <color=#FFCC00> ALCUNI </color> esperienza con i giochi \nMOBA",
            "GIOCATORE \nPROFESSIONALE",
            "Ho <color=#FFCC00> MOLTA </color> di esperienza con i giochi \nMOBA",
        ]),
        // Serbian
        new("RS",
        [
            "KOLIKO IMAŠ ISKUSTVA U <color=#FFCC00>MOBA</color> IGRAMA?",
            "IGRAČ\nPOČETNIK",
            "<color=#FFCC00>NEMAM</color> iskustva u\nMOBA igrama",
            "REKREATIVNI\nIGRAČ",
            "Imam <color=#FFCC00>NEŠTO</color> iskustva u\nMOBA igrama",
            "PRO\nIGRAČ",
            "Imam <color=#FFCC00>MNOGO</color> iskustva u\nMOBA igrama",
        ]),
        // Spanish
        new("MX CO AR PE VE CL EC GT CU BO DO HN PY SV NI CR PA UY ES",
        [
            "¿CUÁL ES TU NIVEL DE EXPERIENCIA EN JUEGOS <color=#FFCC00>MOBA</color>?",
            "JUGADOR\nPRINCIPIANTE",
            "<color=#FFCC00>NO</color> tengo experiencia con\njuegos MOBA",
            "JUGADOR\nRECREATIVO",
            "Tengo <color=#FFCC00>ALGO</color> de experiencia con\njuegos MOBA",
            "JUGADOR\nPROFESIONAL",
            "Tengo <color=#FFCC00>MUCHA</color> experiencia con\njuegos MOBA",
        ]),
        // German
        new("AT CH DE",
        [
            "WIE GUT KENNST DU <color=#FFCC00>MOBA-SPIELE</color>?",
            "NEULING",
            "Ich habe <color=#FFCC00>KEINE</color> Erfahrung mit\nMOBA-Spielen",
            "GELEGENHEITS-\nSPIELER",
            "Ich habe <color=#FFCC00>EINIGE</color> Erfahrung mit\nMOBA-Spielen",
            "PROFI",
            "Ich habe <color=#FFCC00>VIEL</color> Erfahrung mit\nMOBA-Spielen",
        ]),
        // French
        new("MG CM CI NE BF SN GN HT BJ BI FR",
        [
            "QUEL EST VOTRE NIVEAU D'EXPÉRIENCE DANS LES JEUX <color=#FFCC00>MOBA</color>?",
            "JOUEUR\nDEBUTANT",
            "Je <color=#FFCC00>N'AI AUCUNE</color> expérience avec\nles jeux MOBA",
            "JOUEUR\nRÉCRÉATIF",
            "J'ai <color=#FFCC00>UNE CERTAINE</color> expérience avec\nles jeux MOBA",
            "JOUEUR\nPROFESSIONNEL",
            "J'ai <color=#FFCC00>BEAUCOUP</color> d'expérience avec\nles jeux MOBA",
        ]),
        // Russian
        new("RU",
        [
            "КАКОЙ У ТЕБЯ ОПЫТ В ИГРАХ <color=#FFCC00>MOBA</color>?",
            "НАЧИНАЮЩИЙ\nИГРОК",
            "У меня <color=#FFCC00>НЕТ</color> опыта\nв играх MOBA",
            "ИГРОК-\nЛЮБИТЕЛЬ",
            "У меня есть <color=#FFCC00>НЕКОТОРЫЙ</color> опыт\nв играх MOBA",
            "ПРОФЕССИОНАЛЬНЫЙ\nИГРОК",
            "У меня <color=#FFCC00>БОЛЬШОЙ</color> опыт\nв играх MOBA",
        ]),
        // Polish
        new("PL",
        [
            "JAKI JEST TWÓJ POZIOM DOŚWIADCZENIA W GRACH <color=#FFCC00>MOBA</color>?",
            "POCZĄTKUJĄCY\nGRACZ",
            "<color=#FFCC00>NIE</color> mam doświadczenia z\ngrami MOBA",
            "GRACZ\nREKREACYJNY",
            "Mam <color=#FFCC00>PEWNE</color> doświadczenie z\ngrami MOBA",
            "ZAWODOWY\nGRACZ",
            "Mam <color=#FFCC00>DUŻO</color> doświadczenia z\ngrami MOBA",
        ]),
        // Portuguese
        new("PT",
        [
            "QUAL É O SEU NÍVEL DE EXPERIÊNCIA EM JOGOS DE <color=#FFCC00>MOBA</color>?",
            "JOGADOR\nINICIANTE",
            "<color=#FFCC00>NÃO</color> tenho experiência com\njogos MOBA",
            "JOGADOR\nRECREACIONAL",
            "Tenho <color=#FFCC00>ALGUMA</color> experiência com\njogos MOBA",
            "JOGADOR\nPROFISSIONAL",
            "Tenho <color=#FFCC00>MUITA</color> experiência com\njogos MOBA",
        ]),
    ];

    /// <summary>
    /// Must stay below groups: static fields are initialized in the order they are written, and
    /// groups would still be null above it. Each code becomes a key, so TW HK CN gives three
    /// entries that all point to the same list; a caller who changed a list that he got from Of
    /// would change it for every country of the group. A code that occurs twice makes ToDictionary
    /// throw, and the class can't be used at all from then on. Keys are compared exactly, so EG is
    /// found but eg is not, and gets the empty list like an unknown country or null.
    /// </summary>
    static readonly Dictionary<string, List<string>> byCountry =
        groups.SelectMany(group => group.Countries.Split(' '), (group, country) => (country, group.Texts)).ToDictionary();

    /// <summary>None for all other countries.</summary>
    public static List<string> Of(string? country) => country is not null && byCountry.TryGetValue(country, out var texts) ? texts : [];
}
