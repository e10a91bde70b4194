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

    /// <summary>Does all of the work or, when it says false or fails, nothing of it.</summary>
    /// <param name="wanted">Kept from one run of the same work to the next.</param>
    public abstract Task<bool> Run(Func<Transaction, Task<bool>> work, Transaction.Wanted wanted);

    /// <summary>Makes the tables that are missing.</summary>
    public virtual async Task Prepare(DbConnection connection, string statements)
    {
        await using var command = connection.CreateCommand();
        command.CommandText = statements.Replace("numbered", Numbered);
        await command.ExecuteNonQueryAsync();
    }
}

/// <summary>One file. Its writers take turns, and the disk is slow, not the writing: whoever's turn comes takes along all that have come meanwhile.</summary>
sealed class SqliteDatabase(string file) : Database(new FileSource(file))
{
    const string part = "part";

    readonly SemaphoreSlim free = new(1);
    readonly Queue<Order> waiting = [];

    protected override string Numbered => "integer primary key autoincrement";

    public override Task Prepare(DbConnection connection, string statements) => base.Prepare(connection, "pragma journal_mode = wal; " + statements);

    public override Task<bool> Run(Func<Transaction, Task<bool>> work, Transaction.Wanted wanted)
    {
        var order = new Order(work);
        lock (waiting)
            waiting.Enqueue(order);
        _ = RunAll();
        return order.Done.Task;
    }

    async Task RunAll()
    {
        await free.WaitAsync();
        Order[] orders;
        lock (waiting)
        {
            orders = [.. waiting];
            waiting.Clear();
        }
        try
        {
            if (orders.Length == 0)
                return;
            await Run(orders);
            // Another process asks for its turn again and again: without a gap it would hardly ever find one.
            await Task.Delay(1);
        }
        catch (Exception error)
        {
            foreach (var order in orders)
                order.Done.TrySetException(error);
        }
        finally
        {
            free.Release();
        }
    }

    /// <summary>One transaction for all, in which each can fail alone. Nobody hears before it is on the disk.</summary>
    async Task Run(Order[] orders)
    {
        await using var connection = await Source.OpenConnectionAsync();
        await using var transaction = await connection.BeginTransactionAsync();
        foreach (var order in orders)
        {
            await transaction.SaveAsync(part);
            try
            {
                order.IsKept = await order.Work(new(connection, transaction));
            }
            catch (Exception error)
            {
                order.Error = error;
            }
            if (!order.IsKept)
                await transaction.RollbackAsync(part);
            await transaction.ReleaseAsync(part);
        }
        await transaction.CommitAsync();
        foreach (var order in orders)
            if (order.Error != null)
                order.Done.SetException(order.Error);
            else
                order.Done.SetResult(order.IsKept);
    }

    sealed class Order(Func<Transaction, Task<bool>> work)
    {
        public Func<Transaction, Task<bool>> Work => work;
        public TaskCompletionSource<bool> Done { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public bool IsKept { get; set; }
        public Exception? Error { get; set; }
    }

    sealed class FileSource : DbDataSource
    {
        public FileSource(string file)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            if (!File.Exists(file) && !OperatingSystem.IsWindows())
                File.Open(file, new FileStreamOptions
                {
                    Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite,
                    UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite
                }).Dispose();
            ConnectionString = new SqliteConnectionStringBuilder { DataSource = file }.ToString();
        }

        public override string ConnectionString { get; }

        protected override DbConnection CreateDbConnection() => new SqliteConnection(ConnectionString);

        /// <summary>Another process may be writing: the file's own way of waiting is quicker than the provider's. What is committed is on the disk.
        /// The journal is worked into the file more seldom than usual, for everybody waits meanwhile.</summary>
        protected override DbConnection OpenDbConnection()
        {
            var connection = base.OpenDbConnection();
            using var command = connection.CreateCommand();
            command.CommandText = "pragma busy_timeout = 10000; pragma synchronous = full; pragma wal_autocheckpoint = 10000";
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

    public override async Task<bool> Run(Func<Transaction, Task<bool>> work, Transaction.Wanted wanted)
    {
        await using var connection = await Source.OpenConnectionAsync();
        await using var transaction = await connection.BeginTransactionAsync();
        try
        {
            // Ten players of a match who also buy something would else send its report back again and again.
            if (!await work(new(connection, transaction, " for update", wanted)))
                return false;
            await transaction.CommitAsync();
            return true;
        }
        catch (Exception error) when (error is Transaction.OutOfOrder
            or PostgresException { SqlState: PostgresErrorCodes.DeadlockDetected or PostgresErrorCodes.SerializationFailure })
        {
            return false; // two crossed each other's way, and the other one was quicker
        }
        // After a lost connection nobody knows whether all was written: doing it again might pay twice.
    }

    /// <summary>Two processes that start together would both make the tables.</summary>
    public override Task Prepare(DbConnection connection, string statements) =>
        base.Prepare(connection, "select pg_advisory_xact_lock(7199); " + statements);
}
