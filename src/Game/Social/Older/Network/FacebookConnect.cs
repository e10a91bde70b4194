using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's friends on the social network: all of them in a list, and a few at a time with their places.</summary>
public sealed class FacebookConnect : Element
{
    const int slots = 30, rowsOfPage = 5;

    public static string myName = "";
    public static readonly Dictionary<string, Json> scores = [];

    public readonly string[] _friendsIDs = Empty(), _friendsNames = Empty();
    public readonly Label[] friendName = new Label[rowsOfPage], facebookFriendListRankings = new Label[rowsOfPage];
    public readonly FriendFacebookInvite[] facebookInividualInvite = new FriendFacebookInvite[rowsOfPage];
    readonly Label labelInfo, leaderboards;
    readonly Element FBpanel;
    readonly Column grid;
    readonly Image cube;
    string[] _idFriendWhoPlay = Empty();
    int first;

    public FacebookConnect()
    {
        Name = "older network";
        Dock = Dock.Centre;
        Size = new(1000, 580);
        Children =
        [
            new Column
            {
                Dock = Dock.Fill, Back = Theme.Panel, Padding = 18, Gap = 12, Align = Align.Stretch, Children =
                [
                    new Row
                    {
                        Gap = 12, Height = 64, Children =
                        [
                            new Image(Pictures.Find("avatar_1")) { Size = new(60) }.As(out cube),
                            new Label { Grow = 1, Height = 40, HasTags = false, Overflow = Overflow.Shorten, Style = Theme.Heading }.As(out labelInfo),
                            new FacebookFeed { Width = 260 },
                        ],
                    },
                    new Row
                    {
                        Grow = 1, Gap = 16, Align = Align.Stretch, Children =
                        [
                            new Scroll { Grow = 1, Content = new Column { Gap = 8, Padding = (0, 0, 16, 4), Align = Align.Stretch }.As(out grid) },
                            new Column
                            {
                                Width = 400, Gap = 8, Align = Align.Stretch, Children =
                                [
                                    .. Enumerable.Range(0, rowsOfPage).Select(PageRow),
                                    new Button { Name = "next friends", Icon = Icons.Right, Height = 46, Style = Theme.Quiet.ForIcon, Clicked = Turn },
                                    new Scroll { Grow = 1, Content = new Label { Style = Theme.Small }.As(out leaderboards) },
                                ],
                            },
                        ],
                    }.As(out var panel),
                ],
            },
        ];
        FBpanel = panel;
        labelInfo.Text = "Wait...";
        FBUtil.Network.Init(SetInint);
    }

    [Page("Older network")]
    static FacebookConnect Example()
    {
        string[] names = ["Nana", "Zed", "Mira", "Otto", "Pia", "Luka", "Ines"];
        var screen = new FacebookConnect();
        screen.APICallback(new Json
        {
            ["first_name"] = "Vera",
            ["friends"] = new Json { ["data"] = Json.Array([.. names.Select((name, number) => new Json { ["id"] = $"{number}", ["first_name"] = name })]) },
        }.ToString());
        screen.ScoresCallback(new Json
        {
            ["data"] = Json.Array([.. names.Take(3).Select((name, number) =>
                new Json { ["user"] = new Json { ["id"] = $"{number}", ["name"] = name }, ["score"] = 90 - 7 * number })]),
        }.ToString());
        myName = "";
        scores.Clear();
        return screen;
    }

    static string[] Empty() => [.. Enumerable.Repeat("", slots)];

    Row PageRow(int row) => new()
    {
        Height = 50, Padding = (12, 0), Gap = 10, Back = Theme.DarkCard, Children =
        [
            new Label { Width = 40, Height = 28, Style = Theme.Number }.As(out facebookFriendListRankings[row]),
            new Label { Grow = 1, Height = 28, Overflow = Overflow.Shorten, Style = Theme.Body }.As(out friendName[row]),
            new FriendFacebookInvite().As(out facebookInividualInvite[row]),
        ],
    };

    void SetInint()
    {
        FBpanel.SetActive(false);
        labelInfo.Text = "Init Finished";
        LogIn();
        if (!FBUtil.Network.IsLoggedIn)
        {
            Log.Info("FB not logged in");
            LogIn();
            return;
        }
        Log.Info("FB logged in");
        if (myName == "")
            return;
        labelInfo.Text = "Welcome";
        FBpanel.SetActive(true);
        Log.Info("fb init finished");
    }

    void LogIn() => FBUtil.Network.LogIn(["email", "publish_actions"], LogginFinish);

    void LogginFinish(string? user)
    {
        FBpanel.SetActive(true);
        labelInfo.Text = "Welcome";
        if (user is null)
            return;
        GameVars.facebookID = user;
        FBUtil.Network.Query("/me?fields=id,first_name,friends.limit(30).fields(first_name,id,picture)", APICallback);
        Log.Info("fb log in finished");
    }

    public void APICallback(string response)
    {
        labelInfo.Text = $"Response : {response}";
        labelInfo.Text = myName = FBUtil.DeserializeJSONProfile(response);
        FBUtil.GetPictureTexture(GameVars.facebookID, found => cube.Sprite = found);
        var friends = FBUtil.DeserializeJSONFriends(response);
        for (var slot = 0; slot < slots; slot++)
            (_friendsNames[slot], _friendsIDs[slot]) = slot < friends.Length ? (friends[slot]["first_name"].Text, friends[slot]["id"].Text) : ("", "");
        addFriends2Grid();
        setNextFriend(first = 0, rowsOfPage);
        Log.Info("APIcallback in finished");
    }

    void addFriends2Grid() => grid.Children = [.. Enumerable.Range(0, slots).Select(RowOf)];

    Row RowOf(int slot)
    {
        var row = new Row
        {
            Height = 64, Padding = (12, 0), Gap = 12, Back = Theme.DarkCard, Children =
            [
                new Image(Pictures.Find("avatar_1")) { Size = new(48) }.As(out var picture),
                new Label(_friendsNames[slot]) { Grow = 1, Height = 28, HasTags = false, Overflow = Overflow.Shorten, Style = Theme.Body },
                new FriendFacebookInvite { friendID = _friendsIDs[slot] },
            ],
        };
        // Fewer friends than slots leave the rest out of sight.
        row.SetActive(_friendsIDs[slot] != "");
        if (row.IsActive)
            FBUtil.GetPictureTexture(_friendsIDs[slot], found => picture.Sprite = found);
        return row;
    }

    void Turn()
    {
        first = (first + rowsOfPage) % slots;
        if (_friendsIDs[first] == "")
            first = 0;
        setNextFriend(first, first + rowsOfPage);
    }

    public void setNextFriend(int first, int end)
    {
        for (var row = 0; first + row < end; row++)
        {
            friendName[row].Text = $"[FFFFFF]{_friendsNames[first + row]}";
            facebookInividualInvite[row].friendID = _friendsIDs[first + row];
            facebookFriendListRankings[row].Text = $"{first + row + 1}";
        }
    }

    public void ScoresCallback(string response)
    {
        scores.Clear();
        foreach (var entry in FBUtil.DeserializeScores(response))
            scores[entry["user"]["id"].Text] = entry;
        _idFriendWhoPlay = [.. scores.Keys];
        leaderboards.Text = "Leaderboards: " + string.Concat(scores.Values.Select((entry, number) =>
            $"\n[FFFFFF]{number + 1}. [00FF00]{entry["user"]["name"].Text}[FF0000]: {entry["score"].Text}"));
        Log.Info("scores callback finished");
    }

    bool isIDFriendHaveScore(string id) => id != "" && _idFriendWhoPlay.Contains(id);

    /// <summary>Brings friends with a score to the front, the last of them first.</summary>
    public void sortFriends()
    {
        for (var slot = 0; slot < slots; slot++)
            if (isIDFriendHaveScore(_friendsIDs[slot]))
            {
                (_friendsIDs[0], _friendsIDs[slot]) = (_friendsIDs[slot], _friendsIDs[0]);
                (_friendsNames[0], _friendsNames[slot]) = (_friendsNames[slot], _friendsNames[0]);
            }
    }
}
