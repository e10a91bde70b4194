/*
 * Tells one of the first three which prize the place has won. SetAsReward both fills the banner
 * and decides whether it is seen at all, so it is to be called after building; the button merely
 * hides the banner again.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The earlier town's word for the first three of the day of victories. The board itself tells everybody's prize now.</summary>
public sealed class SundaySmashBanner : Column
{
    /// <summary>
    /// Its length also sets how many places get a banner, so another entry here would extend the
    /// range in SetAsReward.
    /// </summary>
    static readonly string[] places = ["1ST PRIZE: ", "2ND PRIZE: ", "3RD PRIZE: "];

    readonly Label myRewardDescription;

    public SundaySmashBanner()
    {
        (Name, Width, Padding, Gap, Align, Back) = ("older smash banner", 420, 20, 8, Align.Centre, Theme.Panel);
        Children =
        [
            new Label { Key = "eventbanner_6_title", Width = 380, Height = 36, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading },
            new Label { Style = Theme.Number with { Size = 24 } }.As(out myRewardDescription),
            new Button { Name = "close older smash", Key = "continue", MinSize = new(150, 50), Style = Theme.Quiet, Clicked = () => SetActive(false) },
        ];
    }

    [Page("Older smash banner")]
    static Element Example()
    {
        var days = Records.Read<SundaySmashDays>(Resources.Text("sunday_smash") ?? "{}");
        // The fourth place is there to show that its banner stays hidden.
        return new Column { Dock = Dock.Centre, Gap = 14, Children = [.. Enumerable.Range(1, 4).Select(place =>
        {
            var banner = new SundaySmashBanner();
            banner.SetAsReward(place, days);
            return banner;
        })] };
    }

    /// <summary>Nothing for those behind them.</summary>
    public void SetAsReward(int place, SundaySmashDays settings)
    {
        // Places count from 1: place 2 takes places[1] and the second reward, while 0 and 4 hide
        // the banner.
        SetActive(place >= 1 && place <= places.Length);
        // The check keeps places[place - 1] within its bounds. A reward list that is too short
        // doesn't throw, but gives the default value after the prize's name.
        if (IsActive)
            myRewardDescription.Text = $"{places[place - 1]}{settings.rewards.ElementAtOrDefault(place - 1)}";
    }
}
