using System.Data.Common;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Ruckus.Services;

/// <summary>What differs between the two database engines; all statements are the same.</summary>
abstract class Database(DbDataSource source)
{
    public DbDataSource Source => source;

    /// <summary>How a column numbers its rows by itself.</summary>
    protected abstract string Numbered { get; }

    /// <summary>False when the account has been changed in the meantime.</summary>
    public virtual async Task<bool> Write(AccountRow row)
    {
        await using var connection = await source.OpenConnectionAsync();
        return await new Transaction(connection, null).Write(row);
    }

    /// <summary>Held by whoever writes.</summary>
    public virtual ValueTask<IDisposable?> Turn() => default;

    /// <summary>Makes the tables that are missing.</summary>
    public virtual async Task Prepare(DbConnection connection, string statements)
    {
        await using var command = connection.CreateCommand();
        command.CommandText = statements.Replace("numbered", Numbered);
        await command.ExecuteNonQueryAsync();
    }
}

/// <summary>One file. Its writers take turns, so those of this process queue here rather than ask the file again and again.</summary>
sealed class SqliteDatabase(string file) : Database(new FileSource(file))
{
    readonly SemaphoreSlim free = new(1);
    readonly Queue<(AccountRow Row, TaskCompletionSource<bool> Written)> waiting = [];

    protected override string Numbered => "integer primary key autoincrement";

    public override async ValueTask<IDisposable?> Turn()
    {
        await free.WaitAsync();
        return new Held(free);
    }

    /// <summary>The disk is slow, not the writing: whoever's turn comes takes along all that have come meanwhile.</summary>
    public override async Task<bool> Write(AccountRow row)
    {
        var written = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (waiting)
            waiting.Enqueue((row, written));
        // Often another one's turn comes first, and has written it.
        _ = WriteAll();
        return await written.Task;
    }

    async Task WriteAll()
    {
        using var turn = await Turn();
        (AccountRow Row, TaskCompletionSource<bool> Written)[] rows;
        lock (waiting)
        {
            rows = [.. waiting];
            waiting.Clear();
        }
        if (rows.Length == 0)
            return;
        try
        {
            await using var connection = await Source.OpenConnectionAsync();
            await using var transaction = await connection.BeginTransactionAsync();
            var change = new Transaction(connection, transaction);
            var outcomes = new List<bool>();
            foreach (var (row, _) in rows)
                outcomes.Add(await change.Write(row));
            await transaction.CommitAsync();
            foreach (var ((_, written), outcome) in rows.Zip(outcomes))
                written.SetResult(outcome);
        }
        catch (Exception error)
        {
            foreach (var (_, written) in rows)
                written.TrySetException(error);
        }
    }

    public override async Task Prepare(DbConnection connection, string statements)
    {
        using var turn = await Turn();
        await base.Prepare(connection, "pragma journal_mode = wal; " + statements);
    }

    sealed class Held(SemaphoreSlim free) : IDisposable
    {
        public void Dispose() => free.Release();
    }

    sealed class FileSource : DbDataSource
    {
        public FileSource(string file)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            if (!File.Exists(file) && !OperatingSystem.IsWindows())
                File.Open(file, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite, UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite }).Dispose();
            ConnectionString = new SqliteConnectionStringBuilder { DataSource = file }.ToString();
        }

        public override string ConnectionString { get; }

        protected override DbConnection CreateDbConnection() => new SqliteConnection(ConnectionString);

        /// <summary>Another process may be writing: the file's own way of waiting is quicker than the provider's. What is committed is on the disk.</summary>
        protected override DbConnection OpenDbConnection()
        {
            var connection = base.OpenDbConnection();
            using var command = connection.CreateCommand();
            command.CommandText = "pragma busy_timeout = 10000; pragma synchronous = full";
            command.ExecuteNonQuery();
            return connection;
        }

        protected override ValueTask<DbConnection> OpenDbConnectionAsync(CancellationToken cancellation) => new(OpenDbConnection());

        protected override void Dispose(bool disposing) => SqliteConnection.ClearPool(new(ConnectionString));

        protected override ValueTask DisposeAsyncCore()
        {
            Dispose(true);
            return default;
        }
    }
}

/// <summary>A server that several machines may share. The password comes from its usual places, such as the file .pgpass.</summary>
sealed class PostgresDatabase(string place) : Database(NpgsqlDataSource.Create(new NpgsqlConnectionStringBuilder(place) { MaxAutoPrepare = 50 }))
{
    protected override string Numbered => "integer generated by default as identity primary key";

    /// <summary>Two processes that start together would both make the tables.</summary>
    public override Task Prepare(DbConnection connection, string statements) =>
        base.Prepare(connection, "select pg_advisory_xact_lock(7199); " + statements);
}
