using System.IO.Compression;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;
using Ruckus.Tests.Services;

namespace Ruckus.Tests;

/// <summary>Picture sets from real services, honest and not.</summary>
public sealed class PictureSetTests : InWorld, IClassFixture<LocalServices>
{
    static readonly byte[] jpeg = [0xFF, 0xD8, 1], png = [0x89, 0x50, 0x4E, 0x47, 1];

    readonly BundleExtractor extractor;
    readonly MessageBox box;

    public PictureSetTests(LocalServices services)
    {
        Documents.Add();
        Localization.Open("English");
        GameVars.BASE_URL = services.Address;
        (Device.Network, Device.FreeSpace) = (() => Device.Reachability.ReachableViaLocalAreaNetwork, () => 1000);
        var canvas = new Canvas();
        box = canvas.Put(new MessageBox());
        extractor = canvas.Put(new Label()).Add(new BundleExtractor { progressText = canvas.Put(new Label()) });
        World.Run(0.1);
    }

    /// <summary>Beside the services' store, which is this process's own data folder.</summary>
    static void Offer(string set, params (string Name, byte[] Bytes)[] pictures)
    {
        var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, bytes) in pictures)
            {
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(bytes);
            }
        Files.Write($"AssetBundles/{set}", archive.ToArray());
    }

    static string[] Unpacked(string set) => [.. Directory.GetFiles(Files.PathOf($"ExtractedAssets/{set}")).Select(file => Path.GetFileName(file)).Order()];

    static void Until(Func<bool> holds)
    {
        for (var end = DateTime.UtcNow.AddMinutes(3); !holds(); World.Turn())
            Assert.True(DateTime.UtcNow < end);
    }

    [Fact]
    public void A_run_unpacks_pictures_and_nothing_else_and_the_next_look_fetches_what_is_missing()
    {
        Offer("leagues", ("league1.png", png), ("sub/league2.png", png), (@"..\evil.png", png), ("note.txt", jpeg), ("false.jpg", png));
        Offer("news", ("a.jpg", jpeg), ("large.jpg", new byte[65 << 20]));
        var (isDone, steps) = (false, new List<float>());
        extractor.LoadAndExtractBundles(() => isDone = true, steps.Add);
        Until(() => isDone);
        Assert.Equal((35, 1f), (steps.Count, steps[^1]));
        Assert.Equal(["league1.png", "league2.png"], Unpacked("leagues"));
        Assert.Empty(Unpacked("news"));
        Assert.False(File.Exists(Files.PathOf("ExtractedAssets/evil.png")));

        foreach (var set in AssetsPathUtil.GetAllImageBundles().Where(set => set != "news"))
            Files.Write($"ExtractedAssets/{set}/x.png", png);
        Offer("news", ("a.jpg", jpeg));
        isDone = false;
        extractor.CheckingAssets(() => isDone = true);
        Until(() => isDone);
        Assert.Equal(["a.jpg"], Unpacked("news"));
        Assert.Equal("UNPACKING BUNDLES: 1/1", extractor.progressText.Text);
    }

    [Fact]
    public void Without_room_the_player_reads_how_much_is_missing_and_is_asked_until_there_is()
    {
        Device.FreeSpace = () => 150;
        extractor.LoadAndExtractBundles(null, null);
        World.Run(0.5);
        var told = string.Join(' ', box.Below<Label>().Select(label => label.Text));
        Assert.Contains("200", told);
        Assert.Contains("50", told);
    }
}
