using System.Data.Common;

namespace Ruckus.Services;

/// <summary>An account as it is to be written, if it still has this version.</summary>
readonly record struct AccountRow(int Id, int Version, int LeaguePoints, string Record);

/// <summary>
/// Statements that hold together, and the accounts that they are about. Whatever a change decides by it must hold: accounts
/// and the rows of <see cref="Hold"/>. Anything else that it reads may be old at once.
/// </summary>
public sealed class Transaction
{
    readonly DbConnection connection;
    readonly DbTransaction? transaction;
    readonly SortedDictionary<int, (Account Account, string Before)> accounts = [];

    readonly string holding;
    readonly SortedSet<int> wanted;

    /// <param name="holding">Ends a query for rows that nobody else may have meanwhile; empty where writers take turns.</param>
    /// <param name="wanted">Accounts that earlier runs of the same work have met too late.</param>
    internal Transaction(DbConnection connection, DbTransaction? transaction, string holding = "", SortedSet<int>? wanted = null) =>
        (this.connection, this.transaction, this.holding, this.wanted) = (connection, transaction, holding, wanted ?? []);

    /// <summary>The account as it stands; its changes are written at the end.</summary>
    public async Task<Account> Account(int id) =>
        accounts.TryGetValue(id, out var known) ? known.Account
        : await Find(id) ?? throw new Refusal(Reason.UnknownPlayer, $"There is no player {id}.");

    /// <summary>
    /// All wait for accounts in the order of their ids, so that no two wait for each other. One that comes out of this
    /// order is taken if it is free; else the work begins anew, and takes it in its turn.
    /// </summary>
    public async Task<Account?> Find(int id)
    {
        if (accounts.Count == 0)
            foreach (var one in wanted.Where(one => one != id).Append(id).Order().ToArray())
                await Take(one, "");
        if (accounts.TryGetValue(id, out var known))
            return known.Account;
        if (holding is "" || accounts.Count == 0 || accounts.Keys.Last() < id)
            return await Take(id, "");
        return await Take(id, " skip locked") ?? (wanted.Add(id) ? throw new OutOfOrder() : null);
    }

    async Task<Account?> Take(int id, string waiting)
    {
        var (version, record) = await First($"select version, record from accounts where id = @id{holding}{waiting}",
            row => (row.GetInt32(0), row.GetString(1)), ("id", id));
        if (record is null)
            return null;
        var account = Services.Account.Read(record);
        (account.Id, account.Version) = (id, version);
        accounts[id] = (account, record);
        return account;
    }

    /// <summary>Takes the account away, with its name and tokens.</summary>
    public async Task Delete(Account account)
    {
        await Run("delete from tokens where account = @id", ("id", account.Id));
        await Run("delete from names where account = @id", ("id", account.Id));
        await Run("delete from accounts where id = @id", ("id", account.Id));
        accounts.Remove(account.Id);
    }

    /// <summary>False when another process has changed one of them in the meantime. In the order of their ids, so that no two wait for each other.</summary>
    internal async Task<bool> WriteAccounts()
    {
        foreach (var row in Changed())
            if (!await Write(row))
                return false;
        return true;
    }

    internal IEnumerable<AccountRow> Changed()
    {
        foreach (var (id, (account, before)) in accounts)
            if (account.Write() is var record && record != before)
                yield return new(id, account.Version, account.LeaguePoints, record);
    }

    internal async Task<bool> Write(AccountRow row) => await Run(
        "update accounts set record = @record, league_points = @points, version = version + 1 where id = @id and version = @version",
        ("record", row.Record), ("points", row.LeaguePoints), ("id", row.Id), ("version", row.Version)) > 0;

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
