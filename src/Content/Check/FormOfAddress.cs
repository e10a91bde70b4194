using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The town speaks to a player as to a friend. Here are plain words of the other form; several players may be spoken to as several.</summary>
sealed class FormOfAddress : ICheck
{
    static readonly Dictionary<string, Regex> others = new()
    {
        ["German"] = Words(@"(?<=[a-zäöüß,] )(Sie|Ihnen|Ihr|Ihre[mnrs]?)", RegexOptions.None), // what begins a sentence may be "they"
        ["French"] = Words("veuillez|appuyez|cliquez|choisissez|essayez|attendez|votre (argent|compte|héros|nom)"),
        ["Spanish"] = Words("usted|ustedes|pulse|haga|elija|inténtelo|seleccione|introduzca"),
        ["Portuguese"] = Words("teus?|tuas?|contigo|tens|queres|podes|equipas?|ecrã"),
        ["Polish"] = Words("państwo|państwa|naciśnijcie|wybierzcie|poczekajcie|spróbujcie|proszę (nacisnąć|wybrać|poczekać|spróbować)"),
        ["Russian"] = Words("нажмите|ударьте|выберите|подождите|дождитесь|попробуйте|удерживайте|держитесь|скажите|у вас|без вас|вы правда"),
        ["Serbian"] = Words("pritisnite|izaberite|sačekajte|pokušajte|želite"),
    };

    static Regex Words(string words, RegexOptions options = RegexOptions.IgnoreCase) => new($@"\b({words})\b", options | RegexOptions.CultureInvariant);

    public IEnumerable<string> Run() =>
        from name in Resources.Names.Where(name => name.StartsWith("Texts/")).Order(StringComparer.Ordinal)
        let words = others.GetValueOrDefault(name.Split('/')[^1])
        where words is not null
        from text in Localization.Read(Resources.Bytes(name))
        where words.IsMatch(text.Value)
        select $"src/Content/{name}.txt: {text.Key} speaks to the player in another way than all other texts: \"{words.Match(text.Value)}\"";
}
