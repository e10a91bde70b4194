using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>From a page of the social network to the whole screen.</summary>
public sealed class FacebookFullScreen : Button
{
    public FacebookFullScreen() => (Name, Key, Dock, Size, Clicked) = ("older whole screen", "full_screen", Dock.Centre, new(260, 54), OnClick);

    [Page("Older whole screen")] static FacebookFullScreen Example() => new();

    static void OnClick()
    {
        Display.Resize(1920, 1080, isFullScreen: true);
        Log.Info("FBScreen");
    }
}
