using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Leads to a page of the operator in the player's browser. Without an address in the configuration there is no such button.</summary>
public abstract class LinkButton : Button
{
    readonly string address;

    protected LinkButton(string key, string address)
    {
        this.address = address;
        Name = key;
        Key = key;
        Style = Theme.Quiet;
        IsActive = address != "";
        Clicked = OpenLink;
    }

    public void OpenLink() => Application.Browse(address);
}

public sealed class SendFeedback() : LinkButton("feedback", GameVars.FEEDBACK_URL);
public sealed class OpenDiscord() : LinkButton("link_chat", GameVars.DISCORD_URL);
public sealed class OpenFBGroup() : LinkButton("link_group", GameVars.FBGROUP_URL);
