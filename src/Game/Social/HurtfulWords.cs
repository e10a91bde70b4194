using System.Text.RegularExpressions;

namespace Ruckus.Game;

/// <summary>
/// Words that nobody should have to read, in the eight languages of the game. They are looked for as whole words, for many
/// of them are part of harmless ones; a star at the end stands for any ending.
/// </summary>
static class HurtfulWords
{
    static readonly string[] all =
    [
        // English
        "shit*", "bullshit*", "cunt*", "bitch*", "asshole*", "arsehole*", "dickhead*", "wanker*", "whore*", "slut", "sluts", "motherf*", "nigger*", "nigga*",
        "faggot*", "kys", "hitler*", "sieg heil",
        // French
        "merde", "merdes", "merdeu*", "putain*", "connard*", "connasse*", "salope", "salopes", "saloperie*", "enculé*", "encule*", "fils de pute",
            "nique ta*", "bougnoul*", "pédé", "pédés",
        // German
        "scheiß*", "scheiss*", "arschloch*", "arschlöcher*", "fotze*", "hurensohn*", "hurensöhne*", "wichser*", "schlampe", "schlampen", "fick", "ficken", "fickt",
            "gefickt",
        "missgeburt*", "schwuchtel*", "kanake*", "neger*",
        // Polish
        "kurwa*", "kurwy", "kurwo", "chuj*", "pierdol*", "spierdal*", "wypierdal*", "pizda*", "pizdo", "skurwysyn*", "cwel*", "jebać*", "jebac*",
        // Portuguese
        "caralho*", "filho da puta", "filha da puta", "merda", "merdas", "buceta*", "arrombad*", "viado", "viados", "cuzão", "cuzao", "foda-se", "foder*",
        // Russian
        "хуй*", "хуя*", "хуе*", "хуё*", "пизд*", "ебать*", "ебан*", "ёбан*", "еблан*", "блять", "блядь", "бляди", "сука", "суки", "мудак*", "пидор*",
            "пидар*", "гандон*",
        "шлюх*", "жид", "жиды", "гитлер*",
        // Serbian
        "kurva*", "pička*", "pičke*", "pičko*", "pičku*", "govno", "govna", "peder", "pederi", "pederu", "курац", "курва*", "пичка", "пичке", "пичко",
            "пичку",
        "јеб*", "говно", "говна", "педер", "педери", "педеру",
        // Spanish
        "mierda*", "hijo de puta", "hija de puta", "hijueputa*", "puto", "putos", "coño", "cabrón*", "cabron*", "gilipollas", "maricón*", "maricon*",
            "pendejo*",
    ];

    static readonly Regex found = new($@"(?<!\p{{L}})(?:{string.Join('|', all.Select(word => word.EndsWith('*') ? Regex.Escape(word[..^1]) + @"\p{L}*" : Regex.Escape(word)))})(?!\p{{L}})",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    public static string Mask(string line) => found.Replace(line, word => RestrictParameters.changeWordWithStars(word.Length));
}
