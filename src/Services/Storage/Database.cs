using System.Data.Common;
using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Ruckus.Services;

/// <summary>What differs between the two database engines; all statements are the same.</summary>
abstract class Database(DbDataSource source)
{
    /// <summary>Seconds for which a server that is away is awaited, as when it starts anew.</summary>
    const double patience = 6;

    public DbDataSource Source => source;

    /// <summary>Nobody has answered, or the connection broke off.</summary>
    protected virtual bool WasAway(Exception error) => false;

    /// <summary>Reads again when the server was away for a moment.</summary>
    /// <param name="isOver">From then on nobody knows whether the server has done it.</param>
    public async Task<T> Patiently<T>(Func<Task<T>> work, Func<bool>? isOver = null)
    {
        for (var watch = Stopwatch.StartNew(); ; await Task.Delay(100))
            try
            {
                return await work();
            }
            catch (Exception error) when (WasAway(error) && isOver?.Invoke() != true && watch.Elapsed.TotalSeconds < patience)
            {
                // Connections from before have all gone with it.
            }
    }

    /// <summary>How a column numbers its rows by itself.</summary>
    protected abstract string Numbered { get; }

    /// <summary>Does all of the work or, when it says false or fails, nothing of it.</summary>
    /// <param name="wanted">Kept from one run of the same work to the next.</param>
    public abstract Task<bool> Run(Func<Transaction, Task<bool>> work, Transaction.Wanted wanted);

    /// <summary>Makes the tables that are missing.</summary>
    /// <exception cref="IOException">There is something else than accounts.</exception>
    public virtual Task Prepare(string statements) => Prepare(source, statements);

    protected async Task Prepare(DbDataSource into, string statements)
    {
        await using var connection = await into.OpenConnectionAsync();
        await using var command = connection.CreateCommand();
        command.CommandText = statements.Replace("numbered", Numbered);
        await command.ExecuteNonQueryAsync();
    }

    /// <summary>Brings a file up to date with its journal, as far as nobody has to wait for it.</summary>
    public virtual Task Fold() => Task.CompletedTask;

    /// <summary>Keeps a whole copy of this day. Servers have means of their own.</summary>
    public virtual Task Copy(DayOfWeek day) => Task.CompletedTask;
}

/// <summary>One file. Its writers take turns, and the disk is slow, not the writing: whoever's turn comes takes along all that have come meanwhile.</summary>
sealed class SqliteDatabase(string file) : Database(new FileSource(file))
{
    const string part = "part";

    readonly SemaphoreSlim free = new(1);
    readonly Queue<Order> waiting = [];

    protected override string Numbered => "integer primary key autoincrement";

    /// <summary>A new file appears whole. So one that is there and has no accounts was to hold some, and isn't written over.</summary>
    public override async Task Prepare(string statements)
    {
        if (!File.Exists(file))
        {
            if (File.Exists(file + "-wal"))
                throw new IOException($"{file} is gone, and {file}-wal belongs to it. Put it back, or take both away, and everybody begins anew.");
            var beginning = $"{file}.{Guid.NewGuid():N}";
            await using (var fresh = new FileSource(beginning, isNew: true))
                await Prepare(fresh, statements);
            try
            {
                File.Move(beginning, file);
            }
            catch (IOException) when (File.Exists(file))
            {
                File.Delete(beginning); // another process was quicker
            }
        }
        // Opened all the same, it would leave files beside it that stay closed to writers when it is open to them again.
        if (new FileInfo(file).IsReadOnly)
            throw new IOException($"{file} can only be read. Whoever runs the services has to be allowed to write there.");
        if (await Do("select count(*) from sqlite_master where name = 'accounts'") is 0L)
            throw new IOException($"{file} holds no accounts. Put a whole copy in its place; or take it away, and everybody begins anew.");
        await base.Prepare("pragma journal_mode = wal; " + statements);
    }

    public override Task Fold() => Do("pragma wal_checkpoint(passive)");

    public override async Task Copy(DayOfWeek day)
    {
        var copy = Path.Join(Path.GetDirectoryName(Path.GetFullPath(file)), "copies", $"{Path.GetFileNameWithoutExtension(file)}-{day}.db".ToLowerInvariant());
        if (File.Exists(copy) && DateTime.UtcNow - File.GetLastWriteTimeUtc(copy) < TimeSpan.FromMinutes(50))
            return;
        // Whoever has started in the wrong folder may still need the copy.
        if (await Do("select exists (select 1 from accounts)") is 0L)
            return;
        FileSource.Create(copy + ".new");
        await Do($"vacuum into '{copy.Replace("'", "''")}.new'");
        File.Move(copy + ".new", copy, overwrite: true);
    }

    /// <returns>The first value of the answer.</returns>
    async Task<object?> Do(string statement)
    {
        await using var connection = await Source.OpenConnectionAsync();
        await using var command = connection.CreateCommand();
        command.CommandText = statement;
        return await command.ExecuteScalarAsync();
    }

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
            foreach (var order in orders)
                if (order.Error != null)
                    order.Done.SetException(order.Error);
                else
                    order.Done.SetResult(order.IsKept);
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

    /// <summary>One transaction for all, in which each can fail alone. Nobody hears before it is on the disk and the connection is free: he may close the store.</summary>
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
        public FileSource(string file, bool isNew = false)
        {
            if (isNew)
                Create(file);
            ConnectionString = new SqliteConnectionStringBuilder { DataSource = file, Mode = SqliteOpenMode.ReadWrite }.ToString();
        }

        /// <summary>An empty file that only its owner can read.</summary>
        public static void Create(string file)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            File.Open(file, options).Dispose();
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

    protected override bool WasAway(Exception error) => error is NpgsqlException and not PostgresException
        or PostgresException { SqlState: PostgresErrorCodes.AdminShutdown or PostgresErrorCodes.CrashShutdown or PostgresErrorCodes.CannotConnectNow };

    public override Task<bool> Run(Func<Transaction, Task<bool>> work, Transaction.Wanted wanted)
    {
        var isSent = false;
        return Patiently(async () =>
        {
            await using var connection = await Source.OpenConnectionAsync();
            await using var transaction = await connection.BeginTransactionAsync();
            try
            {
                // Ten players of a match who also buy something would else send its report back again and again.
                if (!await work(new(connection, transaction, " for update", wanted)))
                    return false;
                isSent = true; // if the connection is lost now, it may have been written, and doing it again might pay twice
                await transaction.CommitAsync();
                return true;
            }
            catch (Exception error) when (error is Transaction.OutOfOrder
                or PostgresException { SqlState: PostgresErrorCodes.DeadlockDetected or PostgresErrorCodes.SerializationFailure })
            {
                return false; // two crossed each other's way, and the other one was quicker
            }
        }, () => isSent);
    }

    /// <summary>Two processes that start together would both make the tables.</summary>
    public override Task Prepare(string statements) => base.Prepare("select pg_advisory_xact_lock(7199); " + statements);
}
