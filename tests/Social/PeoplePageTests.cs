using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Pages about people, with services that answer as they are told.</summary>
public sealed class PeoplePageTests : InWorld
{
    readonly GuiOrganize hub;
    string changed = "";

    public PeoplePageTests()
    {
        TestMatch.Prepare();
        PHPCommunicator.StandIn = (name, fields) => name switch
        {
            "checkClanStatus" => "Crumbs",
            "getMyClanReview" => "[{status:owner,users:!#%name%^%Zed%&%goldCup%^%0%&%silverCup%^%0%&%bronzeCup%^%11%&%status%^%member%&%playerID%^%2%$@}]",
            "changeClanMemberRole" => changed = $"{fields["memberPlayerID"]} {fields["memberRole"]}",
            APIServices.requests => """[{"description":"Zed","requestID":"7","request_type":"friend_request"},{"description":"Pia","requestID":"8"}]""",
            APIServices.clan => """[{"status":"owner","clanName":"Crumbs","descriptions":"Bring snacks.","users":[]}]""",
            _ => "no_requests",
        };
        hub = new SceneObject("hub").Add(new GuiOrganize { Town = new Nowhere(), Play = _ => { } });
        World.Run(0.2);
    }

    public override void Dispose()
    {
        PHPCommunicator.StandIn = null;
        base.Dispose();
    }

    static string[] TextsOf(Element element) => [.. element.Below<Label>().Where(label => label.IsActiveInScene && label.Text != "").Select(label => label.Text)];

    [Fact]
    public void An_answered_request_keeps_its_name_and_the_next_one_its_place()
    {
        var account = AccountUserLoginData.Instance;
        hub.NotificationsCity.showHide(true);
        World.Run(1);
        Assert.Equal(2, account.requestCount); // looking at them answers nobody
        new Script().Click("Requests").Finish();
        var (first, second) = (Row("Zed"), Row("Pia"));
        var place = second.ToScreen(second.Area.Centre);
        new Script().Click("accept Zed").Finish();
        World.Run(3);
        Assert.Equal(["A new friend?", "Do you want Zed as a friend?", "Accepted"], TextsOf(first));
        Assert.Equal(place, second.ToScreen(second.Area.Centre));

        Row Row(string name) => hub.NotificationsCity.Below<Row>().Single(row => row.Name == $"request of {name}");
    }

    [Fact]
    public void The_older_clan_house_gives_roles_too()
    {
        GameVars.playerID = 1;
        var house = hub.MainMenu.Canvas!.Put(new ClanPanel());
        house.showFunctionality();
        World.Run(0.5);
        Assert.Contains("Clan Building (Crumbs)", TextsOf(house));
        new Script().Click("tab older_more").Click("moderate Zed").Click("Guest of honour").Click("save role").Finish();
        Assert.Equal("2 vip", changed);
    }

    [Fact]
    public void A_clan_can_be_described_on_its_plate_or_not()
    {
        var page = GuiOrganize.Open<ClanPanelUI>()!;
        World.Run(1);
        var before = TextsOf(page);
        Assert.Contains("Bring snacks.", before);
        new Script().Click("describe").Finish();
        Assert.Contains("Crumbs", TextsOf(page));
        Assert.DoesNotContain("Bring snacks.", TextsOf(page));
        new Script().Click("keep description").Finish();
        Assert.Equal(before, TextsOf(page));
    }
}
