using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A panel's own question about a purchase: the yes button says what it costs, the other one how to keep the money.</summary>
public sealed class MessageBoxRich : MessageBox
{
    [Page]
    static MessageBoxRich Example()
    {
        var box = new MessageBoxRich();
        box.SetTextYES("50", Pictures.Find("hard"));
        box.SetTextNo(Localization.Localize("CANCEL"));
        box.Show(Type.Answer, Localization.Localize("LEAVEMATCH"), Localization.Localize("AREYOUSUREYOUWANNALEAVEGAME"));
        return box;
    }

    /// <summary>Title and message come localised.</summary>
    public void Show(Type kind, string title, string message, Action<bool>? callback = null, ButtonCustom? custom = null) =>
        Open(new() { Kind = kind, Title = title, Text = message, Answered = callback, Custom = custom });

    /// <param name="icon">What it is paid with; without one the last stays.</param>
    public void SetTextYES(string text, Sprite? icon = null)
    {
        YES.Text = text;
        if (icon is not null)
            YES.Icon = icon;
    }

    public void SetTextNo(string text) => NO.Text = text;
}
