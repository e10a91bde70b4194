using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Leads to a page of the operator in the player's browser. Without an address in the configuration there is no such button.</summary>
public abstract class LinkButton : Button
{
    readonly string address;

    /// <param name="icon">Stands in place of the words, which are told under the pointer.</param>
    protected LinkButton(string key, string address, Sprite? icon = null)
    {
        this.address = address;
        Name = key;
        Style = Theme.Quiet;
        if (icon is null)
            Key = key;
        else
            (this.Explained(key).Icon, Style) = (icon, Theme.Quiet.ForIcon with { IconSize = 30 });
        IsActive = address != "";
        Clicked = OpenLink;
    }

    public void OpenLink() => Show(address);

    /// <summary>Opens a page in the player's browser, or tells him where it is if none starts.</summary>
    internal static bool Show(string page)
    {
        if (Application.Browse(page))
            return true;
        if (Application.IsPage(page))
            MessageBox.Show(MessageBox.Type.Info, "", string.Format(Localization.Localize("no_browser"), page));
        return false;
    }
}

public sealed class SendFeedback() : LinkButton("feedback", GameVars.FEEDBACK_URL);
public sealed class OpenDiscord() : LinkButton("link_chat", GameVars.DISCORD_URL, Icons.Chat);
public sealed class OpenFBGroup() : LinkButton("link_group", GameVars.FBGROUP_URL, Icons.Friends);
