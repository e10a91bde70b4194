namespace Ruckus.Tests.Services;

/// <summary>Services whose balance stays.</summary>
public sealed class KeptServices : LocalServices
{
    protected override string Read(string file) => Ledger.Document(file) ?? base.Read(file);

    /// <summary>The account as it is stored.</summary>
    internal async Task<string> Stored(Player player)
    {
        var text = "";
        await Set(player, account => text = account.Write());
        return text;
    }
}
