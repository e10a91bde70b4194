using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A video about the game, as the operator lists it.</summary>
public sealed class TutorialVideoData
{
    public string url = "", videoID = "";
    public bool available;

    /// <summary>Where it can be seen. Anything but a page of the web is refused: the desktop would run it.</summary>
    public Uri? Page => available && Uri.TryCreate(url, UriKind.Absolute, out var page) && page.Scheme is "http" or "https" ? page : null;

    /// <summary>The site's own picture of the video, where the operator has named that site.</summary>
    public string? Thumbnail => GameVars.VIDEO_IMAGES_URL == "" || GameVars.VIDEO_URL == "" || !url.StartsWith(GameVars.VIDEO_URL) ? null
        : $"{GameVars.VIDEO_IMAGES_URL}vi/{Uri.EscapeDataString(url[GameVars.VIDEO_URL.Length..])}/0.jpg";
}

public sealed class TutorialVideoDataList
{
    public List<TutorialVideoData> videos = [];

    public static TutorialVideoDataList Read(string document)
    {
        try
        {
            return document == "" ? new() : Records.Read<TutorialVideoDataList>(document);
        }
        catch (FormatException error)
        {
            Log.Warning(error.Message);
            return new();
        }
    }
}
