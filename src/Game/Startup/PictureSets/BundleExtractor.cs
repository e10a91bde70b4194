using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Unpacks the picture sets of the services into the data folder: all of them, or those that are missing. The player is asked
/// until the machine is online and has room. Nothing in the game begins this by itself, and its own pictures don't come from there.
/// </summary>
public sealed class BundleExtractor : Component
{
    internal const string loadedKey = "bundle_version", loadedSize = "bundle_size";

    int loadedBundles, bundlesToload;
    Action? onFinishCallback;
    Action<float>? progressCallback;

    /// <summary>Shows how far it is.</summary>
    public required Label progressText { get; init; }

    /// <summary>Megabytes.</summary>
    public int requried_space { get; private set; } = 200;

    protected override void Created() => progressText.SetActive(false);

    /// <summary>Throws away all sets, and fetches them anew.</summary>
    public void LoadAndExtractBundles(Action? finished, Action<float>? progress)
    {
        TextAndTextureLoader.DeleteAllBundles(AssetsPathUtil.GetAllImageBundles());
        ShowProgress();
        requried_space = GameVars.BUNDLE_SIZE;
        CheckConnection(finished, progress);
    }

    /// <summary>Fetches the sets whose folder is missing or empty.</summary>
    public void CheckingAssets(Action? finished)
    {
        onFinishCallback = finished;
        List<string> missing = [.. AssetsPathUtil.GetAllImageBundles().Where(IsMissing)];
        if (missing.Count == 0)
        {
            finished?.Invoke();
            return;
        }
        ShowProgress();
        ReloadMissingAssets(missing);
    }

    public static bool IsMissing(string name) => Files.PathOf(AssetsPathUtil.GetDirectoryPathDisk(name)) is var folder
        && !(Directory.Exists(folder) && Directory.EnumerateFiles(folder).Any());

    public void CheckConnection(Action? finished, Action<float>? progress)
    {
        (onFinishCallback, progressCallback) = (finished, progress);
        switch (Device.Network())
        {
            case Device.Reachability.NotReachable:
                Tell("internet_no_connection_title", "internet_no_connection_des", Again);
                break;
            case Device.Reachability.ReachableViaCarrierDataNetwork:
                MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("internet_no_wifi_title"),
                    Localization.Localize("internet_no_wifi_des").Replace("$$X$$", $"{requried_space}"), isWanted =>
                {
                    if (isWanted)
                        CheckSpace(LoadAssets);
                    else
                        Tell("internet_no_wifi_title", "internet_no_wifi_wait", Again);
                });
                break;
            default:
                CheckSpace(LoadAssets);
                break;
        }

        void Again() => CheckConnection(finished, progress);
    }

    public void CheckSpace(Action? next)
    {
        var available = Device.FreeSpace();
        if (available >= requried_space)
            next?.Invoke();
        else
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("disk_space_no_room_title"), Localization.Localize("disk_space_no_room_des")
                .Replace("$$X$$", $"{requried_space}").Replace("$$Y$$", $"{requried_space - available}"), _ => CheckSpace(next));
    }

    public void LoadAssets() => ReloadMissingAssets(AssetsPathUtil.GetAllImageBundles());

    public void ReloadMissingAssets(List<string> names)
    {
        (loadedBundles, bundlesToload) = (0, names.Count);
        foreach (var name in names)
            TextAndTextureLoader.LoadWholeBundle(name, OnAssetsLoaded);
    }

    public void OnAssetsLoaded(string bundle, List<string>? names, List<byte[]>? pictures)
    {
        if (this == null)
            return;
        loadedBundles++;
        progressCallback?.Invoke((float)loadedBundles / bundlesToload);
        progressText.Text = $"UNPACKING BUNDLES: {loadedBundles}/{bundlesToload}";
        Directory.CreateDirectory(Files.PathOf(AssetsPathUtil.GetDirectoryPathDisk(bundle)));
        foreach (var (name, picture) in (names ?? []).Zip(pictures ?? []))
            if (name.EndsWith(AssetsPathUtil.jpegExtension) || name.EndsWith(AssetsPathUtil.pngExtension))
                Write(bundle, name, picture);
        if (loadedBundles != bundlesToload)
            return;
        Preferences.SetText(loadedKey, GameVars.BUNDLE_VERSION);
        Preferences.SetInt(loadedSize, GameVars.BUNDLE_SIZE);
        progressText.SetActive(false);
        onFinishCallback?.Invoke();
    }

    /// <summary>A picture's name comes from elsewhere: it may not lead out of its set's folder.</summary>
    static void Write(string bundle, string name, byte[] picture)
    {
        try
        {
            if (name.AsSpan().ContainsAny('/', '\\', ':') || name.Contains(".."))
                throw new ArgumentException("This is no name of a picture.");
            if (!IsPicture(name, picture))
                throw new FormatException("This is no such picture.");
            Files.Write($"{AssetsPathUtil.GetDirectoryPathDisk(bundle)}/{name}", picture);
        }
        catch (Exception error) when (error is ArgumentException or FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{error.Message} ERROR WITH FILE {bundle}/{name}");
        }
    }

    static bool IsPicture(string name, ReadOnlySpan<byte> picture) =>
        picture.StartsWith(name.EndsWith(AssetsPathUtil.jpegExtension) ? [0xFF, 0xD8] : (ReadOnlySpan<byte>)[0x89, 0x50, 0x4E, 0x47]);

    void ShowProgress()
    {
        progressText.Text = "";
        progressText.SetActive(true);
    }

    static void Tell(string title, string text, Action answered) =>
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize(title), Localization.Localize(text), _ => answered());
}
