using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A score and who has which on the social network, as the oldest header of the town had them.</summary>
public sealed class CreateFacebookGroup : Column
{
    readonly InputField inputScore;
    readonly Label leaderboards;

    public CreateFacebookGroup()
    {
        (Name, Dock, Width, Padding, Gap, Align, Back) = ("older scores", Dock.Centre, 420, 20, 12, Align.Stretch, Theme.Panel);
        Children =
        [
            new InputField { Name = "older score", Height = 48, Limit = 9 }.As(out inputScore),
            new Button { Name = "older tell score", Icon = Icons.Check, Height = 50, Clicked = OnClick },
            new Label { Style = Theme.Body }.As(out leaderboards),
        ];
    }

    [Page("Older scores")]
    static CreateFacebookGroup Example()
    {
        var group = new CreateFacebookGroup();
        group.ScoresCallback("""{"data": [{"user": {"id": "1", "name": "Vera"}, "score": 90}, {"user": {"id": "2", "name": "Otto"}, "score": 83}]}""");
        return group;
    }

    /// <summary>Nothing is sent.</summary>
    public void OnClick()
    {
        Log.Info(new Json { ["score"] = inputScore.Text }.ToString());
        CallBack("Leaderboards: Loading...");
    }

    /// <summary>One line for each player.</summary>
    public void ScoresCallback(string response) => CallBack("Leaderboards: " + string.Concat(FBUtil.DeserializeScores(response)
        .DistinctBy(entry => entry["user"]["id"].Text).Select((entry, at) =>
            $"\n[FFFFFF]{at + 1}. [00FF00]{entry["user"]["name"].Text}[FF0000]: {entry["score"].Text}")));

    public void CallBack(string resp) => leaderboards.Text = resp;
}
