using System.Data.Common;
using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>An account as it is to be written, if it still has this version.</summary>
/// <param name="Person">What others see of it; none while that is as it was.</param>
readonly record struct AccountRow(int Id, int Version, string Record, Person? Person);

/// <summary>
/// Statements that hold together, and the accounts and clans that they are about. Whatever a change decides by it must hold:
/// these, and the rows of <see cref="Hold"/>. Anything else that it reads may be old at once.
/// </summary>
public sealed class Transaction
{
    readonly DbConnection connection;
    readonly DbTransaction? transaction;
    readonly SortedDictionary<int, (Account Account, string Before, Person Person)> accounts = [];
    readonly SortedDictionary<string, (Clan Clan, string Before)> clans = new(StringComparer.Ordinal);
    readonly List<(int Player, Hint Hint, int From)> hints = [];
    readonly string holding;
    readonly Wanted wanted;

    /// <param name="holding">Ends a query for rows that nobody else may have meanwhile; empty where writers take turns.</param>
    /// <param name="wanted">What earlier runs of the same work have met too late.</param>
    internal Transaction(DbConnection connection, DbTransaction? transaction, string holding = "", Wanted? wanted = null) =>
        (this.connection, this.transaction, this.holding, this.wanted) = (connection, transaction, holding, wanted ?? new());

    /// <summary>Brings an account up to the present: nobody gets one as it was on its player's last visit.</summary>
    internal Action<Account>? Begin { private get; set; }

    /// <summary>The account as it stands today; its changes are written at the end.</summary>
    public async Task<Account> Account(int id) =>
        accounts.TryGetValue(id, out var known) ? known.Account
        : await Find(id) ?? throw new Refusal(Reason.UnknownPlayer, $"There is no player {id}.");

    /// <summary>
    /// All wait for clans by their names, then for accounts by their ids, so that no two wait for each other. What comes out of
    /// this order is taken if it is free; else the work begins anew, and takes it in its turn.
    /// </summary>
    public async Task<Account?> Find(int id)
    {
        if (accounts.Count == 0)
        {
            await TakeWantedClans();
            foreach (var one in wanted.Accounts.Where(one => one != id).Append(id).Order().ToArray())
                await Take(one, "");
        }
        if (accounts.TryGetValue(id, out var known))
            return known.Account;
        if (holding is "" || accounts.Count == 0 || accounts.Keys.Last() < id)
            return await Take(id, "");
        return await Take(id, skipping) ?? (wanted.Accounts.Add(id) ? throw new OutOfOrder() : null);
    }

    /// <summary>The clan as it stands, written at the end like an account. One without members is gone then.</summary>
    public async Task<Clan?> Clan(string name)
    {
        var key = Services.Clan.Key(name);
        if (clans.Count == 0)
            await TakeWantedClans();
        if (clans.TryGetValue(key, out var known))
            return known.Clan;
        if (holding is "" || accounts.Count == 0 && clans.Count == 0)
            return await Take(key, "");
        return await Take(key, skipping) ?? (wanted.Clans.Add(key) ? throw new OutOfOrder() : null);
    }

    /// <summary>False when there is one of this name.</summary>
    public async Task<bool> Found(Clan clan)
    {
        var (key, record) = (Services.Clan.Key(clan.Name), clan.Write());
        if (await Run("insert into clans (name, record) values (@name, @record) on conflict (name) do nothing", ("name", key), ("record", record)) == 0)
            return false;
        clans[key] = (clan, record);
        return true;
    }

    const string skipping = " skip locked";

    async Task TakeWantedClans()
    {
        foreach (var key in wanted.Clans)
            if (!clans.ContainsKey(key))
                await Take(key, "");
    }

    async Task<Account?> Take(int id, string waiting)
    {
        var (version, record) = await First($"select version, record from accounts where id = @id{holding}{waiting}",
            row => (row.GetInt32(0), row.GetString(1)), ("id", id));
        if (record is null)
            return null;
        var account = Services.Account.Read(record);
        (account.Id, account.Version) = (id, version);
        accounts[id] = (account, record, Person.Of(account));
        if (account.Name is not "") // a new one's first day begins with its first log-in
            Begin?.Invoke(account);
        return account;
    }

    async Task<Clan?> Take(string key, string waiting)
    {
        if (await First($"select record from clans where name = @name{holding}{waiting}", row => row.GetString(0), ("name", key)) is not { } record)
            return null;
        var clan = Services.Clan.Read(record);
        clans[key] = (clan, record);
        return clan;
    }

    /// <summary>Takes the account away, with all that is kept beside it.</summary>
    public async Task Delete(Account account)
    {
        await DeleteBeside(account);
        await Run("delete from accounts where id = @id", ("id", account.Id));
    }

    /// <summary>The same, but his device stays known: when it comes again, it begins anew without a question.</summary>
    public async Task Empty(Account account)
    {
        await DeleteBeside(account);
        await Run("update accounts set record = '{}', version = version + 1 where id = @id", ("id", account.Id));
    }

    async Task DeleteBeside(Account account)
    {
        foreach (var table in new[] { "tokens", "names", "people", "clan_lines", "letters", "origins" })
            await Run($"delete from {table} where account = @id", ("id", account.Id));
        accounts.Remove(account.Id);
    }

    /// <summary>Says it to the player, if he is online, once all is written.</summary>
    /// <param name="from">Who has caused it, where he has to be known.</param>
    public void Tell(int player, Hint hint, int from = 0) => hints.Add((player, hint, from));

    /// <summary>Leaves him a notice, and says so.</summary>
    public void Notify(Account account, DateTime now, string title, [TextKey] string text, int from = 0)
    {
        account.Notify(now, title, text, from);
        Tell(account.Id, Hint.Notice);
    }

    internal IReadOnlyList<(int Player, Hint Hint, int From)> Hints => hints;

    /// <summary>False when another process has changed an account in the meantime.</summary>
    internal async Task<bool> WriteAll()
    {
        foreach (var (key, (clan, before)) in clans)
            if (clan.Members.Count == 0)
            {
                await Run("delete from clans where name = @name", ("name", key));
                await Run("delete from clan_lines where clan = @name", ("name", key));
            }
            else if (clan.Write() is var record && record != before)
                await Run("update clans set record = @record where name = @name", ("record", record), ("name", key));
        foreach (var row in Changed())
            if (!await Write(row))
                return false;
        return true;
    }

    internal IEnumerable<AccountRow> Changed()
    {
        foreach (var (id, (account, before, person)) in accounts)
            if (account.Write() is var record && record != before)
                yield return new(id, account.Version, record, Person.Of(account) is var now && now != person ? now : null);
    }

    internal async Task<bool> Write(AccountRow row)
    {
        if (await Run("update accounts set record = @record, version = version + 1 where id = @id and version = @version",
            ("record", row.Record), ("id", row.Id), ("version", row.Version)) == 0)
            return false;
        if (row.Person is { } person)
            await Run(Person.Write, person.Values);
        return true;
    }

    /// <summary>What others see of these players, in their order here. Deleted players are left out.</summary>
    internal async Task<List<Person>> People(IEnumerable<int> ids)
    {
        var wanted = ids.Distinct().ToList();
        if (wanted.Count == 0)
            return [];
        var found = (await People($"where account in ({string.Join(',', wanted)})")).ToDictionary(person => person.Account);
        return [.. wanted.Where(found.ContainsKey).Select(id => found[id])];
    }

    /// <param name="condition">And order, and limit.</param>
    internal Task<List<Person>> People(string condition, params (string Name, object? Value)[] values) =>
        All($"{Person.Select} {condition}", Person.Read, values);

    /// <summary>Keeps so many of what players have written. The oldest of the others go, first of those addresses from which most have come.</summary>
    public Task Thin(string table, int most) => Run($"""
        delete from {table} where id in (select id from
            (select t.id, row_number() over (partition by coalesce(o.place, 'of ' || t.account) order by t.id desc) as turn
                from {table} t left join origins o on o.account = t.account) as kept
            order by turn, id desc limit {most} offset {most})
        """);

    /// <summary>How many rows it has changed.</summary>
    public async Task<int> Run(string statement, params (string Name, object? Value)[] values)
    {
        await using var command = Command(statement, values);
        return await command.ExecuteNonQueryAsync();
    }

    /// <summary>The first row, which stays as it is until the change is through.</summary>
    public Task<T?> Hold<T>(string query, Func<DbDataReader, T> read, params (string Name, object? Value)[] values) =>
        First(query + holding, read, values);

    /// <summary>The first row; the type's default when there is none.</summary>
    public async Task<T?> First<T>(string statement, Func<DbDataReader, T> read, params (string Name, object? Value)[] values)
    {
        await using var command = Command(statement, values);
        await using var reader = await command.ExecuteReaderAsync();
        return await reader.ReadAsync() ? read(reader) : default;
    }

    public async Task<List<T>> All<T>(string statement, Func<DbDataReader, T> read, params (string Name, object? Value)[] values)
    {
        await using var command = Command(statement, values);
        await using var reader = await command.ExecuteReaderAsync();
        List<T> rows = [];
        while (await reader.ReadAsync())
            rows.Add(read(reader));
        return rows;
    }

    /// <summary>The work has to begin anew.</summary>
    internal sealed class OutOfOrder : Exception;

    internal sealed class Wanted
    {
        public SortedSet<string> Clans { get; } = new(StringComparer.Ordinal);
        public SortedSet<int> Accounts { get; } = [];
    }

    DbCommand Command(string statement, (string Name, object? Value)[] values)
    {
        var command = connection.CreateCommand();
        (command.CommandText, command.Transaction) = (statement, transaction);
        foreach (var (name, value) in values)
        {
            var parameter = command.CreateParameter();
            (parameter.ParameterName, parameter.Value) = (name, value ?? DBNull.Value);
            command.Parameters.Add(parameter);
        }
        return command;
    }
}
