using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>The accounts of whoever has no database server: one file.</summary>
public sealed class StoreFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("accounts").FullName;

    string Place => Path.Join(folder, "services.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static Task Make(Store store, string device) =>
        store.Change(change => change.Run("insert into accounts (device, version, record) values (@device, 0, '{}')", ("device", device)));

    static async Task<List<string>> Devices(string place)
    {
        await using var store = await Store.Open(place);
        return await store.Read(read => read.All("select device from accounts order by id", row => row.GetString(0)));
    }

    [Fact]
    public async Task A_copy_is_whole_that_is_made_while_accounts_change()
    {
        await using (var store = await Store.Open(Place))
        {
            await Make(store, "first");
            foreach (var day in Enum.GetValues<DayOfWeek>())
                await store.Copy(day);
            await Make(store, "second");
        }
        Assert.Equal(["first", "second"], await Devices(Place));
        foreach (var one in Directory.GetFiles(Path.Join(folder, "copies")))
            Assert.True(await Devices(one) is ["first"], $"{Path.GetFileName(one)} lacks accounts that were there when it was made: what was written lately stands beside the file, so whole copies come from \"vacuum into\", or from such a copy");
        var copy = Path.Join(folder, "copies", "services-monday.db");

        File.Delete(Place);
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddHours(-2));
        await using (var empty = await Store.Open(Place))
            await empty.Copy(DayOfWeek.Monday);
        Assert.Equal(["first"], await Devices(copy));
    }

    /// <summary>A damaged file can't be copied, and that is when the older copy is needed.</summary>
    [Fact]
    public async Task A_copy_that_fails_leaves_the_last_one()
    {
        var copy = Path.Join(folder, "copies", "services-monday.db");
        await using (var store = await Store.Open(Place))
        {
            await Make(store, "first");
            await store.Change(change => change.Run("create table talk as with recursive n(i) as (select 1 union all select i + 1 from n where i < 5000) select 'line' || i || '!' as line from n"));
            await store.Copy(DayOfWeek.Monday);
        }
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddHours(-2));
        var bytes = File.ReadAllBytes(Place);
        Array.Clear(bytes, bytes.AsSpan().IndexOf("line2500!"u8) / 4096 * 4096, 4096);
        File.WriteAllBytes(Place, bytes);
        await using (var store = await Store.Open(Place))
        {
            Assert.NotNull(await Record.ExceptionAsync(() => store.Copy(DayOfWeek.Monday)));
        }
        Assert.Equal(["first"], await Devices(copy));
    }

    [Theory]
    [InlineData("services.db", "", "holds no accounts")]
    [InlineData("services.db", "nonsense", "can't be used")]
    [InlineData("services.db-wal", "changes", "is gone")]
    public async Task What_is_no_store_of_accounts_stays_as_it_is(string file, string content, string told)
    {
        await File.WriteAllTextAsync(Path.Join(folder, file), content, TestContext.Current.CancellationToken);
        Assert.Contains(told, (await Assert.ThrowsAsync<IOException>(() => Store.Open(Place))).Message);
        Assert.Equal((file, content), (Path.GetFileName(Assert.Single(Directory.GetFiles(folder))), await File.ReadAllTextAsync(Path.Join(folder, file), TestContext.Current.CancellationToken)));
    }
}
