namespace Ruckus.Content;

/// <summary>Documents with missing keys, unknown names, factors of 0, or numbers that break what the balance promises.</summary>
sealed class WholeDocuments : ICheck
{
    public IEnumerable<string> Run() => DocumentCheck.Run();
}
