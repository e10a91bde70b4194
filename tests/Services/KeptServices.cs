using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>Services whose balance stays.</summary>
public sealed class KeptServices : LocalServices
{
    protected override string Read(string file) => Ledger.Document(file, alsoGone: true) ?? base.Read(file);

    /// <summary>Accounts have numbers from here on that nothing else has: wherever one stands, a player is meant.</summary>
    internal async Task CountPlayersFrom(int number)
    {
        await using var store = await Store.Open(Place);
        await store.Change(change => change.Run(IsFile
            ? $"insert into accounts (id, device, version, record) values ({number - 1}, 'nobody', 0, '{{}}'); delete from accounts where device = 'nobody'"
            : $"alter table accounts alter id restart with {number}"));
    }

    /// <summary>The account as it is stored.</summary>
    internal async Task<string> Stored(Player player)
    {
        var text = "";
        await Set(player, account => text = account.Write());
        return text;
    }
}
