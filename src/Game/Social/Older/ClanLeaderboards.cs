using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>All clans by their cups, as the earlier town ranked them. A press on one opens its page over the list.</summary>
public sealed class ClanLeaderboards() : OlderPage("older clans", "older_clans")
{
    [Page("Older clan board")]
    static ClanLeaderboards Example()
    {
        var board = new ClanLeaderboards { IsActive = true };
        board.constructAllParameters([new("Löwenherz", 4, 7, 31, 18), new("Duck Patrol", 1, 2, 12, 50)]);
        return board;
    }

    protected override void Read() => PHPCommunicator.SendRequestGET(APIServices.clanLeaderboard, new() { ["type"] = "global" }, reply =>
    {
        if (this != null)
            constructAllParameters([.. Json.Parse(reply).Select(ClanListUI.Entry.Read)]);
    }, (_, _) =>
    {
        if (this != null)
            Page.Fail(Read);
    });

    void constructAllParameters(ClanListUI.Entry[] clans) =>
        Show(clans.Select((clan, number) => addClanToLeaderboard(clan, number + 1)), new("toy_clanBuilding", "clan_first"));

    Row addClanToLeaderboard(ClanListUI.Entry clan, int place) => new()
    {
        Name = clan.Name, Height = PersonRow.Tall, Padding = (14, 0, 18, 0), Gap = 14, Clicked = () => viewClanPage(clan.Name),
        Back = clan.Name == AccountUserLoginData.IfAny?._clanID ? Theme.Card : Theme.DarkCard, Children =
        [
            new PlaceMark(place, 46, Theme.Number with { Size = 22 }),
            new Column
            {
                Grow = 1, Gap = 2, Align = Align.Stretch, Children =
                [
                    new Label(clan.Name) { HasTags = false, Overflow = Overflow.Shorten, Style = Theme.Body with { Weight = Weight.Black } },
                    new Label { Key = "older_members", Values = [clan.Members], Style = Theme.Small },
                ],
            },
            new Cups(Text(clan.Gold), Text(clan.Silver), Text(clan.Bronze)),
        ],
    };

    static string Text(int cups) => cups.ToString(CultureInfo.InvariantCulture);

    void viewClanPage(string clan)
    {
        if (Parent is not { } around)
            return;
        showHide(false);
        var page = Over(around, new ClanPagePanel());
        page.setCloseCallback(() => showHide(true));
        page.setClanPage(clan);
    }
}
