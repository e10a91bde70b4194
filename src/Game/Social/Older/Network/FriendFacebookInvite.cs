using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Stands in a friend's row and knows whose it is. Nothing can be sent yet.</summary>
public sealed class FriendFacebookInvite : Button
{
    public FriendFacebookInvite() => (Name, Icon, Size, Style, IsUsable) = ("invite", Icons.Plus, new(50, 42), Theme.Quiet.ForIcon, false);

    public string friendID { get; set; } = "";
}
