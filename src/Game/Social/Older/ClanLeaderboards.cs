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
        board.constructAllParameters(ClanListUI.Examples);
        return board;
    }

    protected override void Read() => PHPCommunicator.Read(new RankedClans { type = "global" }, clans =>
    {
        if (this != null)
            constructAllParameters(clans);
    }, (_, _) =>
    {
        if (this != null)
            Page.Fail(Read);
    }, isQuiet: true);

    void constructAllParameters(List<RankedClan> clans) =>
        Show(clans.Select((clan, number) => addClanToLeaderboard(clan, number + 1)), new("toy_clanBuilding", "clan_first"));

    Row addClanToLeaderboard(RankedClan clan, int place) => new()
    {
        Name = clan.name, Height = PersonRow.Tall, Padding = (14, 0, 18, 0), Gap = 14, Clicked = () => viewClanPage(clan.name),
        Back = clan.name == AccountUserLoginData.IfAny?._clanID ? Theme.Card : Theme.DarkCard, Children =
        [
            new PlaceMark(place, 46, Theme.Number with { Size = 22 }),
            new Column
            {
                Grow = 1, Gap = 2, Align = Align.Stretch, Children =
                [
                    new Label(clan.name) { HasTags = false, Overflow = Overflow.Shorten, Style = Theme.Body with { Weight = Weight.Black } },
                    new Label { Key = "older_members", Values = [clan.countMembers], Style = Theme.Small },
                ],
            },
            new Cups(Text(clan.goldCup), Text(clan.silverCup), Text(clan.bronzeCup)),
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
