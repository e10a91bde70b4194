using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A clan as the earlier town showed it: what it says of itself, and its members with their cups.</summary>
public sealed class ClanPagePanel() : OlderReview("close older page", 820, 560)
{
    internal static readonly Dictionary<string, string> Sample = new()
    {
        ["clanName"] = "Löwenherz", ["countNumbers"] = "2", ["leader"] = "Nana Knuckles", ["descriptions"] = "We meet at eight. Bring snacks& and a hat.",
        ["goldCup"] = "4", ["silverCup"] = "7", ["bronzeCup"] = "31",
        ["users"] = "!#%name%^%Nana Knuckles%&%goldCup%^%4%&%silverCup%^%7%&%bronzeCup%^%20%&%status%^%owner%&%playerID%^%1%$&"
            + "#%name%^%Zed%&%goldCup%^%0%&%silverCup%^%0%&%bronzeCup%^%11%&%status%^%member%&%playerID%^%2%$@",
    };

    [Page("Older clan page")]
    static ClanPagePanel Example()
    {
        var page = new ClanPagePanel();
        page.readClanPage(Sample);
        return page;
    }

    public void setCloseCallback(Action callback) => Closed = callback;

    public void setClanPage(string clan)
    {
        Page.Wait();
        PHPCommunicator.SendForm("getClanReview", new() { ["clanName"] = clan }, reply =>
        {
            if (this == null)
                return;
            if (reply.StartsWith("[{", StringComparison.Ordinal))
                readClanPage(CityConstructor.parseJSON(reply)[0]!);
            else if (!TellWhyNot(reply, () =>
            {
                if (this != null)
                    Close();
            }))
                Page.Fail(() => setClanPage(clan));
        });
    }

    /// <summary>The words with which the services refuse a clan's page.</summary>
    internal static bool TellWhyNot(string reply, Action read)
    {
        var isGone = reply == "bad_clan_name";
        if (!isGone && reply is not ("bad_facebook_id" or "bad_clan_member_info" or "error: missing argument clanName"))
            return false;
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize(isGone ? "older_no_clan" : "older_impossible"),
            Localization.Localize(isGone ? "older_clan_gone" : "older_clan_refused"), _ => read());
        return true;
    }

    void readClanPage(Dictionary<string, string> clan)
    {
        var (info, members) = (HeadOf(clan), MembersOf(clan, isCounted: true));
        info.Put(new Label(CityConstructor.Restored(clan["descriptions"])) { HasTags = false, Width = 740, Style = Theme.Body });
        members.SetActive(false);
        Page.Show(new Column
        {
            Gap = 14, Align = Align.Stretch, Children =
            [
                new Label(clan["clanName"]) { HasTags = false, Height = 36, Overflow = Overflow.Shorten, Style = Theme.Heading },
                new Tabs
                {
                    HasKeys = true, Options = ["clan", "clan_member"], Height = 48, Changed = tab =>
                    {
                        info.SetActive(tab == 0);
                        members.SetActive(tab == 1);
                    },
                },
                info, members,
                new Button
                {
                    Name = "older join", Key = "clan_join", Height = 50, Style = Theme.Positive, Clicked = () => joinClan(clan["clanName"]),
                    IsActive = AccountUserLoginData.IfAny is { offlineMode: false, _clanID: "" }
                },
            ],
        });
    }

    static void joinClan(string clan)
    {
        ClientNetworkManagerNew.Instance.OrNull()?.lobbyCommunicator.Tell(lobby => lobby.sendJoinClanRequest($"{GameVars.playerID}", clan));
        MessageBox.Show(MessageBox.Type.Info, Localization.Localize("older_asked"), Localization.Localize("older_asked_leader"));
    }

    /// <summary>Leader, members and cups.</summary>
    internal static Column HeadOf(Dictionary<string, string> clan) => new()
    {
        Gap = 14, Align = Align.Start, Children =
        [
            new Label { Key = "older_leader", Values = [clan["leader"]], HasTags = false, Style = Theme.Body },
            new Label { Key = "older_members", Values = [clan["countNumbers"]], Style = Theme.Body },
            new Cups(clan["goldCup"], clan["silverCup"], clan["bronzeCup"]),
        ],
    };

    /// <param name="isCounted">The first is 1; else they all are 0.</param>
    internal static Scroll MembersOf(Dictionary<string, string> clan, bool isCounted = false) => new()
    {
        Height = 300, Content = new Column
        {
            Gap = 8, Padding = (0, 0, 16, 4), Align = Align.Stretch,
            Children = [.. CityConstructor.requireBuilding(clan["users"]).Select((member, place) => addMemberToList(member, isCounted ? place + 1 : 0))]
        },
    };

    static PersonRow addMemberToList(Dictionary<string, string> member, int counter)
    {
        var row = new PersonRow($"avatar_{int.Parse(member["playerID"]) % 30 + 1}", 0, member["name"],
            new Label { Key = $"clan_{member["status"]}", Style = Theme.Small }, rest: [new Cups(member["goldCup"], member["silverCup"], member["bronzeCup"])]);
        row.Put(new Label($"{counter}") { Style = Theme.Number }, order: 0);
        return row;
    }
}
