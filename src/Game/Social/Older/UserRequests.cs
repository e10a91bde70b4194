/*
 * Lists the friend and clan requests made to the player and sends off his answers. OlderPage calls
 * Read each time the page is shown; the reply passes through constructAllParameters to Show, which
 * draws a row for each request or a notice if there are none. Accept and reject change the row at
 * once and don't wait for a reply.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Players who would like to be friends, or to join the clan, as the earlier town asked. A row is answered once.</summary>
public sealed class UserRequests() : OlderPage("older requests", "older_requests")
{
    [Page("Older requests")]
    static UserRequests Example()
    {
        var inbox = new UserRequests { IsActive = true };
        inbox.constructAllParameters([Request("friend_request", "Nana Knuckles", "7"), Request("join_clan", "Zed", "8")]);
        return inbox;

        static Dictionary<string, string> Request(string kind, string name, string id) =>
            new() { ["name"] = kind, ["description"] = name, ["ID"] = id, ["member_ID"] = id, ["request_type"] = kind };
    }

    protected override void Read()
    {
        AccountUser.instance.OrNull()?.refreshUnreadRequests();
        PHPCommunicator.SendForm("getMyRequests", new() { ["player_ID"] = GameVars.playerID }, reply =>
        {
            // This reply is a plain word and no list, so it is caught before ListOf would try to
            // parse it. If the page is gone, control falls through to ListOf, which then returns
            // null, and nothing is drawn.
            if (this != null && reply == "no_requests")
                constructAllParameters([]);
            else if (ListOf(reply) is { } requests)
                constructAllParameters(requests);
        });
    }

    void constructAllParameters(Dictionary<string, string>[] requests) => Show(requests.Select(addRequestTolist), new("toy_postbox", "notices_none"));

    PersonRow addRequestTolist(Dictionary<string, string> request)
    {
        var isForClan = request["request_type"] == "join_clan";
        // Made before its buttons, since their handlers need it to replace its children.
        var rest = new Row { Gap = 10 };
        rest.Children = [Answer("accept", Icons.Check, Theme.Positive, true), Answer("reject", Icons.Close, Theme.Quiet, false)];
        return new(FaceOf(request["member_ID"]), 0, request["description"],
            new Label { Key = isForClan ? "clan_request_title" : "friend_request_title", Style = Theme.Small }, rest: [rest]);

        Button Answer(string name, Icon icon, ButtonStyle style, bool isYes) => new()
        {
            Name = $"{name} {request["description"]}", Icon = icon, Size = new(60, 46), Style = style.ForIcon, Clicked = () =>
            {
                // The label takes the place of both buttons before anything is sent, so a second
                // click can't answer the same request again.
                rest.Children =
                [
                    new Label { Key = isYes ? "friend_accepted" : "friend_rejected", Style = Theme.Body with { Colour = isYes ? Tones.Ready : Theme.Soft } }
                ];
                // Only an accepted friend request concerns FriendsManager; joining a clan makes
                // nobody a friend. It wants the player's id, whereas the answer below names the
                // request by its own ID.
                if (isYes && !isForClan)
                    FriendsManager.addSentFriendRequest(int.Parse(request["member_ID"]));
                ClientNetworkManagerNew.Instance.OrNull()?.AnswerRequest(new InfoRequest { requestID = request["ID"] }, isYes);
            },
        };
    }
}
