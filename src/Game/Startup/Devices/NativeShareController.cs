using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows others what the player sees. A desktop has no sheet for it: words are in the clipboard, ready for any message, and of a picture its path.</summary>
public static class NativeShareController
{
    static string File => Path.Join(Files.Cache, "shared img.png");

    public static void InviteFriends(string key = "share_invitation")
    {
        Log.Info("start - Inviting friends...");
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, ZQK.AnalyticsManager.FRIENDSINVITE);
        Share("share_copied", Localization.Localize(key));
    }

    /// <summary>The picture takes the place of an older one.</summary>
    public static void ShareScreenShot()
    {
        if (Application.KeepPicture(File))
            Share("share_picture", File);
        else
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("share"), Localization.Localize("error_occured_message"));
        ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.BUTTONCLICKED, ZQK.AnalyticsManager.SHARE);
    }

    static void Share(string about, string what)
    {
        Typing.WriteClipboard(what);
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("share"), $"{Localization.Localize(about)}\n{what}");
    }
}
