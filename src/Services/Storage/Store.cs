using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Ruckus.Services;

/// <summary>
/// The accounts and all else that must outlive a process. Any number of processes may share it: an account is a row with
/// a version, and who comes to write an old one reads again and decides anew.
/// </summary>
public sealed class Store : IAsyncDisposable
{
    readonly Database database;

    /// <summary>Something that a player should hear of is written; and who has caused it, or 0.</summary>
    public event Action<int, Hint, int>? Told;

    /// <summary>What brings each account up to the present before anybody gets it.</summary>
    internal Action<Account>? Begin { private get; set; }

    Store(Database database) => this.database = database;

    /// <param name="place">A file, or the connection string of a PostgreSQL server: "Host=...;Database=...".</param>
    /// <exception cref="IOException">It can't be used, and nothing in it was changed.</exception>
    public static async Task<Store> Open(string place)
    {
        if (!IsServer(place) && (place.Contains("://") || place.Contains('=')))
            throw new IOException("A database server is written in the form \"Host=db;Database=ruckus;Username=ruckus\". Without \"Host=\" it would be the name of a file.");
        try
        {
            var store = new Store(IsServer(place) ? new PostgresDatabase(place) : new SqliteDatabase(place));
            await store.database.Prepare(Tables.Statements);
            await store.Introduce();
            return store;
        }
        catch (Exception error) when (error is DbException or UnauthorizedAccessException or ArgumentException)
        {
            const int cantOpen = 14;
            throw new IOException($"The accounts {Name(place)} can't be used: {error.Message}"
                + (error is SqliteException { SqliteErrorCode: cantOpen } && File.Exists(place) ? " The file belongs to another user." : ""), error);
        }
    }

    public static bool IsServer(string place) => place.Contains("host=", StringComparison.OrdinalIgnoreCase);

    /// <summary>Where they are, without a password.</summary>
    public static string Name(string place) => IsServer(place) ? "on the database server" : $"in {Path.GetFullPath(place)}";

    /// <summary>Accounts from before there were boards get their rows, some at a time.</summary>
    async Task Introduce()
    {
        while (await Change(async change =>
        {
            var missing = await change.All("""
                select id from accounts left join people on people.account = accounts.id where people.account is null and record <> '{}' order by id limit 500
                """, row => row.GetInt32(0));
            foreach (var id in missing)
                if (await change.Find(id) is { } account)
                    await change.Run(Person.Write, Person.Of(account).Values);
            return missing.Count > 0;
        })) { }
    }

    /// <summary>
    /// Does everything or nothing. The work may run several times, so it changes nothing but what the transaction holds.
    /// A <see cref="Refusal"/> leaves the store as it was.
    /// </summary>
    public async Task<T> Change<T>(Func<Transaction, Task<T>> work)
    {
        NeverWithinAnother();
        T result = default!;
        IReadOnlyList<(int Player, Hint Hint, int From)> hints = [];
        var wanted = new Transaction.Wanted();
        while (!await database.Run(async change =>
        {
            (change.Begin, isChanging.Value) = (Begin, true);
            (result, hints) = (await work(change), change.Hints);
            return await change.WriteAll();
        }, wanted)) { }
        foreach (var (player, hint, from) in hints)
            Told?.Invoke(player, hint, from);
        return result;
    }

    /// <summary>Here a change is under way.</summary>
    static readonly AsyncLocal<bool> isChanging = new();

    static void NeverWithinAnother()
    {
        if (isChanging.Value)
            throw new InvalidOperationException("A change within another one would wait for its end for ever: hand on the transaction that is there.");
    }

    public Task Change(Func<Transaction, Task> work) => Change(async change =>
    {
        await work(change);
        return true;
    });

    /// <summary>Reads, decides and writes one account. Nobody waits while it decides.</summary>
    public async Task<T> Change<T>(int id, Func<Account, T> decide)
    {
        NeverWithinAnother();
        while (true)
        {
            var (result, rows) = await Read(async read => (decide(await read.Account(id)), read.Changed().ToList()));
            if (rows is [] || await database.Run(change => change.Write(rows[0]), new()))
                return result;
        }
    }

    public Task<T> Read<T>(Func<Transaction, Task<T>> work) => database.Patiently(async () =>
    {
        await using var connection = await database.Source.OpenConnectionAsync();
        return await work(new Transaction(connection, null) { Begin = Begin });
    });

    public Task Fold() => database.Fold();

    /// <summary>Of each day of the week there is a copy, if the store is a file.</summary>
    public Task Copy(DayOfWeek day) => database.Copy(day);

    public ValueTask DisposeAsync() => database.Source.DisposeAsync();
}
