namespace Ruckus.Content;

/// <summary>
/// What checks have found and is right all the same: somebody has looked at it. The check is the name at the end of a line that <c>./play check</c>
/// tells, the place the word at its beginning.
/// </summary>
static class Meant
{
    public static readonly ILookup<string, string> Places = new (string Check, string Place)[]
    {
        (nameof(KeptForAll), "ObjectActor.Started"), // by which each has its number
        (nameof(ComparedInPoints), "StateActivatorPass.EntryAction"), // who is thrown a bomb has to have so much, whoever he is
    }.ToLookup(one => one.Check, one => one.Place);
}
