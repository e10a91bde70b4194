namespace Ruckus.Content;

/// <summary>
/// Finds a search in the store that takes what somebody has typed as it is: "%" and "_" would stand for anything, and which letters are alike differs
/// between the two kinds of stores.
/// </summary>
sealed class PlainSearches : ICheck
{
    public IEnumerable<string> Run() =>
        from one in Instruction.All
        where one.Text is { } text && text.Contains("where ", StringComparison.OrdinalIgnoreCase) && text.Contains(" like @", StringComparison.OrdinalIgnoreCase) && !text.Contains(" escape ", StringComparison.OrdinalIgnoreCase)
        select $"{ShownInVain.NameOf(one.Method)} searches with \"like\" for what somebody has typed: \"ANN\" finds Ann in a file and not with PostgreSQL, and \"_\" finds everybody. "
            + "Names are found by the table \"names\", with \"like @pattern escape '!'\" and Names.Pattern(Names.Key(typed))";
}
