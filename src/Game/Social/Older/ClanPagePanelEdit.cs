using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The own clan's page for those who lead it: what the clan says of itself can be written anew.</summary>
public sealed class ClanPagePanelEdit() : OlderPage("older clan editor", "clan_describe")
{
    [Page("Older clan editor")]
    static ClanPagePanelEdit Example()
    {
        var editor = new ClanPagePanelEdit { IsActive = true };
        editor.readClanPage(ClanPagePanel.Sample);
        return editor;
    }

    protected override void Read() => PHPCommunicator.SendForm("getClanReview", new() { ["clanName"] = AccountUserLoginData.Instance._clanID }, reply =>
    {
        if (this != null && !ClanPagePanel.TellWhyNot(reply, () => showHide(false)) && ListOf(reply) is [{ } clan, ..])
            readClanPage(clan);
    });

    void readClanPage(Dictionary<string, string> clan)
    {
        var description = new InputField
        {
            Name = "older description", Height = 50, Limit = Limits.ClanDescription, Text = CityConstructor.Restored(clan["descriptions"]), Grow = 1
        };
        Page.Show(new Column
        {
            Gap = 12, Align = Align.Stretch, Children =
            [
                ClanPagePanel.HeadOf(clan),
                new Row
                {
                    Gap = 10, Children =
                    [
                        description,
                        new Button
                        {
                            Name = "older save", Key = "clan_save", Size = new(150, 50), Style = Theme.Positive,
                            Clicked = () => changeClanInfo(description.Text)
                        },
                    ],
                },
                ClanPagePanel.MembersOf(clan),
            ],
        });
    }

    /// <summary>Each of the three words refuses; whatever else comes means that it is saved.</summary>
    void changeClanInfo(string text)
    {
        MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("older_patience"), Localization.Localize("older_patience"));
        PHPCommunicator.SendForm("changeClanInfo", new()
        {
            ["player_ID"] = GameVars.playerID, ["clanName"] = AccountUserLoginData.Instance._clanID, ["newDescription"] = text,
        }, reply =>
        {
            MessageBox.ForceHide();
            var isRefused = reply is "bad_facebook_ID" or "bad_player_clan_name" or "bad_clan_name";
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize(isRefused ? "older_impossible" : "older_saved"),
                Localization.Localize(isRefused ? "older_clan_refused" : "older_clan_saved"), _ =>
            {
                if (isRefused && this != null)
                    showHide(false);
            });
        }, (_, _) => MessageBox.ForceHide());
    }
}
