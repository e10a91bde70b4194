/*
 * A panel that starts hidden and is offered by ShowLoginOption. Its guest button does no more than
 * close it again.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>As somebody of the social network, or as a guest? It is asked once while the program runs.</summary>
public sealed class MobileLoginOptions : Column
{
    static bool alredyOffered;

    public MobileLoginOptions()
    {
        (Name, Dock, Width, Padding, Gap, Align, Back, IsActive) = ("older log-in", Dock.Centre, 360, 22, 12, Align.Stretch, Theme.Panel, false);
        Children =
        [
            new Button { Name = "older network", Text = "Facebook", Height = 54, IsActive = false },
            new Button { Name = "older guest", Key = "play", Height = 54, Style = Theme.Key, Clicked = ContinueAsGuest },
        ];
    }

    [Page("Older log-in")]
    static MobileLoginOptions Example()
    {
        // The flag is shared by all instances; were it still set, the example would stay hidden.
        alredyOffered = false;
        var options = new MobileLoginOptions();
        options.ShowLoginOption();
        return options;
    }

    public void ShowLoginOption()
    {
        // The flag is read before it is set: the first call shows the panel, and a second one
        // hides it, even on a new instance.
        this.SetActive(!alredyOffered);
        alredyOffered = true;
    }

    public void ContinueAsGuest() => this.SetActive(false);
}
