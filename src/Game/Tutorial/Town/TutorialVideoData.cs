using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A video about the game, as the operator lists it.</summary>
public sealed class TutorialVideoData
{
    public string url = "", videoID = "";
    public bool available;

    /// <summary>Where it can be seen. Anything but a page of the web is refused: the desktop would run it.</summary>
    public Uri? Page => available && Uri.TryCreate(url, UriKind.Absolute, out var page) && page.Scheme is "http" or "https" ? page : null;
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
