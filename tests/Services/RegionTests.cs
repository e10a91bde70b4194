using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>What an operator writes in his list of regions, and what players read.</summary>
public class RegionTests(LocalServices services) : IClassFixture<LocalServices>
{
    const string here = "eu active :14285 ";

    [Fact]
    public async Task A_list_needs_only_what_differs_and_counts_as_soon_as_it_is_saved()
    {
        var file = Path.Join(Path.GetTempPath(), $"{Guid.NewGuid():N}.json");
        var (backend, address) = await services.StartAnother(regions: file);
        using var client = new HttpClient();
        async Task<string[]> Read() => [.. Json.Parse(await client.GetStringAsync($"{address}servers.json"))["servers"].SelectMany(build =>
            build["regions"].Select(region => $"{build["build"].Text}: {string.Join(' ', new[] { "region", "status_android", "ip", "base_url" }.Select(name => region[name].Text))}"))];
        var saved = DateTime.UtcNow.AddDays(-1);
        void Save(string text)
        {
            File.WriteAllText(file, text);
            File.SetLastWriteTimeUtc(file, saved += TimeSpan.FromSeconds(1));
        }

        // Whoever has another version reads that there is a newer one.
        string[] usual = [$"new: {here}", $"fallback: {here.Replace("active", "update")}"];
        Assert.Equal(usual, await Read());

        Save("""{"servers": [{"build": "new", "regions": [{"status": "maintenance"}, {"region": "us", "base_url": "https://us.example/town"}]}]}""");
        Assert.Equal([$"new: {here.Replace("active", "maintenance")}", "new: us active us.example:14285 https://us.example/town/"], (await Read())[..2]);
        Assert.False(backend.IsOpen);

        Save("""{"servers": [{"regions": [{"region": "us", "base_url": "https://us.example", "status": "maintenance"}, {}]}]}""");
        Assert.Equal($"new: {here}", (await Read())[1]);
        Assert.True(backend.IsOpen); // another region is closed, not this one

        Save("""{"servers": [{"build": "old", "regions": [{"status": "maintenance"}]}]}""");
        Assert.Equal((string[])[$"old: {here.Replace("active", "maintenance")}", .. usual], await Read());
        Assert.True(backend.IsOpen); // it is closed to the players of another version

        Save("""{"servers": [{"regions": [{"region": "asia"}]}, {"build": "new", "regions": [{"region": "us"}, {}]}]}""");
        Assert.Equal([$"new: {here.Replace("eu", "us")}", $"new: {here}"], (await Read())[..2]); // one version's own, in whatever order they are written

        // A slip changes nothing.
        foreach (var slip in (string[])["", """{"base_url": "us.example"}""", """{"regoin": "us", "status": "maintenance"}""", "\"us\"", """{}, {"base_url": "https://us.example"}"""])
        {
            Save($$"""{"servers": [{"regions": [{{slip}}]}]}""");
            Assert.Equal($"new: {here}", (await Read())[1]);
        }

        backend.Close();
        Assert.Contains("eu maintenance", (await Read())[1]);
        Assert.False(backend.IsOpen);
        File.Delete(file);
    }

    /// <summary>Whoever looks for his console or his proxy in vain reads why.</summary>
    [Theory]
    [InlineData("""{"role": {"7": "admin"}}""", "there is no \"role\"")]
    [InlineData("""{"roles": {"seven": "admin"}}""", "not \"seven\"")]
    [InlineData("""{"roles": {"7": "king"}}""", "there is no \"king\"")]
    [InlineData("""{"proxies": "10.0.0.2"}""", "looks like [\"10.0.0.2\"]")]
    [InlineData("""{"proxies": ["here"]}""", "\"here\"")]
    [InlineData("""{"banners": {"a": 1}}""", "looks like [")]
    [InlineData("""{"slides": {"1": "lanes.png"}}""", "not \"lanes.png\"")]
    [InlineData("""{"slides": {"1": {"ImageURL": "lanes.png"}}}""", "{\"ImageUrl\"")]
    [InlineData("""{"payments": "yes"}""", "not \"yes\"")]
    [InlineData("""{"videos": [{"url": "https://play.example/1", "available": true}]}""", "\"videoID\":\"1\"")]
    [InlineData("""{"config": {"shop_url": ""}}""", "there is no \"shop_url\"")]
    [InlineData("""{"config": {"fake_casual_treshold": "five"}}""", "looks like 3")]
    [InlineData("""{"config": {"discord_url": "talk.example/toys"}}""", "such as https://")]
    [InlineData("""{"banners": [{"id": "news", "click_url": "www.example"}]}""", "such as https://")]
    [InlineData("""{"videos": [{"url": "www.example", "videoID": "1", "available": true}]}""", "such as https://")]
    [InlineData("""[{"roles": {}}]""", "braces")]
    public void A_slip_in_the_operators_settings_is_told(string written, string told)
    {
        var settings = new ServiceSettings { Store = "", Documents = Ruckus.Content.Documents.BuiltIn };
        Assert.Contains(told, Assert.Throws<IOException>(() => settings.With(Json.Parse(written)).Documents!("config.json")).Message);
        Assert.Equal("admin", settings.With(Json.Parse("""{"roles": {"7": "admin"}, "proxies": ["10.0.0.2"], "videos": [{"url": "", "videoID": "0", "available": false}]}""")).Roles[7]);
    }

    /// <summary>A word where a number is meant would else count as 0.</summary>
    [Fact]
    public void Whatever_the_operator_writes_counts_as_it_stands_or_is_told()
    {
        const string word = "many";
        var settings = new ServiceSettings { Store = "", Documents = Ruckus.Content.Documents.BuiltIn };
        var names = Assert.Throws<IOException>(() => settings.With(Json.Parse("""{"": 1}"""))).Message.Split(" but ")[1].TrimEnd('.').Split(", ");
        Found.Nothing(names.Where(name => Record.Exception(() => Assert.Contains(word, $"{settings.With(new() { [name] = word })}")) is not (null or IOException))
            .Select(name => $"\"{name}\": \"{word}\" in services.json is taken for something else, and the operator isn't told: {nameof(ServiceSettings)}.{nameof(ServiceSettings.With)} has to refuse it"));
    }
}
