using System.Text.RegularExpressions;

namespace Ruckus.Content;

/// <summary>
/// Finds statements that a file of accounts understands and a PostgreSQL server doesn't, or takes for something else: whoever tries them at home has a file,
/// and so have nearly all tests.
/// </summary>
sealed class OnlyForFiles : ICheck
{
    /// <summary>How a search for what somebody has typed begins, however he adds the "%".</summary>
    const string likeTyped = @" like (?:'%' *\|\| *)?(?:lower\()?@\w+";

    /// <summary>A statement, or what follows a value in the midst of one. Other texts may say "from" as well.</summary>
    static readonly Regex statement = new(@"^[\s(),]*(?:select|insert|replace|update|delete|with|from|join|where|and|or|set|values|group by|having|order by|on conflict)\b", RegexOptions.IgnoreCase);

    static readonly (Regex Words, string Why)[] foreign =
    [
        (Of(@"\b(?:sum|avg|total)\((?!case\b)[^()]*[<>=][^()]*\)"), "can't add up what is true or not. Both know: count(case when a > b then 1 end)"),
        (Of(@"\b(?:min|max)\([^()]*,[^()]*\)"), "has them for whole columns alone. Both know: case when a > b then a else b end"),
        (Of(@"\b(?:where|and|or|not) (?:\w\.)?is_\w+\b(?! *[<>=i])|= *(?:true|false)\b"), "takes no number for true or false. Both know: is_open = 1"),
        (Of(@"(?:=|<>) *""[^""]*"""), "looks for a column of this name. Texts stand in single quotes"),
        (Of(@"\b(?:ifnull|iif|instr|group_concat|strftime|datetime|julianday|unixepoch|printf|hex)\(|\b(?:insert or (?:ignore|replace)|replace into|collate nocase|glob)\b"),
            "has no such word. Both know coalesce, case when, and on conflict (...) do; moments are seconds since 1970"),
        (Of($@"{likeTyped}(?!.*\bescape\b)|(?<!(?:\bname|\))(?: not)?){likeTyped}|^where [^(]*\bname (?:=|like) ?@\w+"),
            "doesn't find Ann for who types \"ANN\"; and \"_\" finds everybody. The table \"names\" has all names in small letters: name like @pattern escape '!', "
            + "with Names.Pattern(Names.Key(typed)). In other texts it is lower(...) like"),
    ];

    public IEnumerable<string> Run() =>
        from one in Instruction.All
        where one.Text is { } text && statement.IsMatch(text)
        from rule in foreign
        let found = rule.Words.Match(one.Text!)
        where found.Success
        select $"{ShownInVain.NameOf(one.Method)} says \"{found.Value.Trim()}\" to the store. That works with a file, but PostgreSQL {rule.Why}";

    static Regex Of(string words) => new(words, RegexOptions.IgnoreCase | RegexOptions.Singleline);
}
