using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player as the earlier town showed him: his cups, how popular he is, and his last matches.</summary>
public sealed class AccountReview() : OlderReview("close older review", 620, 460)
{
    [Page("Older player review")]
    static AccountReview Example()
    {
        var review = new AccountReview();
        review.constructAllParameters(new()
        {
            ["name"] = "Nana Knuckles", ["current_level"] = "12", ["clan"] = "Löwenherz", ["goldCup"] = "2", ["silverCup"] = "1", ["bronzeCup"] = "5",
            ["popularity"] = "42.5",
            ["matchHistory"] = "!#%status%^%win%&%kills%^%5%&%deaths%^%1%&%assist%^%2%&%medalCount%^%1%&%battleTime%^%3725%$@",
        });
        return review;
    }

    /// <summary>The player who has opened it goes on afterwards.</summary>
    public void setOnCloseEvenet(Action? callback) => Closed = callback;

    public void showOtherProfile(int player)
    {
        Page.Wait();
        PHPCommunicator.SendForm("getPlayerReview", new() { ["player_ID"] = player }, reply =>
        {
            if (this == null)
                return;
            try
            {
                constructAllParameters(CityConstructor.parseJSON(reply)[0]!);
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                Page.Fail(() => showOtherProfile(player));
            }
        });
    }

    void constructAllParameters(Dictionary<string, string> review)
    {
        var popularity = float.Parse(review["popularity"], System.Globalization.CultureInfo.InvariantCulture);
        var info = new Column
        {
            Gap = 18, Align = Align.Start, Children =
            [
                new Label { Key = "older_level", Values = [review["current_level"]], Style = Theme.Body },
                new Label(review["clan"] == "no_clan" ? Localization.Localize("no_clan") : review["clan"]) { HasTags = false, Style = Theme.Body },
                new Cups(review["goldCup"], review["silverCup"], review["bronzeCup"]),
                new Label { Key = "older_popularity", Style = Theme.Small },
                new GainBar(popularity, 100, review["popularity"]) { Width = 420 },
            ],
        };
        var history = new MatchHistory { IsActive = false, HasMedals = true };
        history.SetHistory(review["matchHistory"] == "no_match_history" ? [] : [.. CityConstructor.requireBuilding(review["matchHistory"])]);
        Page.Show(new Column
        {
            Gap = 14, Align = Align.Stretch, Children =
            [
                new Label(review["name"]) { HasTags = false, Height = 36, Overflow = Overflow.Shorten, Style = Theme.Heading },
                new Tabs
                {
                    HasKeys = true, Options = ["profile_of", "profile_matches"], Height = 48, Changed = tab =>
                    {
                        info.SetActive(tab == 0);
                        history.SetActive(tab == 1);
                    },
                },
                info, history,
            ],
        });
    }
}
