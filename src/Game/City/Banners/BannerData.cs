using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The announcements of the balance bundle.</summary>
public sealed class BannerDataList
{
    public List<BannerData> banners = [];

    /// <summary>The same, from services that name them so.</summary>
    public List<BannerData> promo_banners = [];
}

/// <summary>One announcement: on which days, how often, and what a click on it does. Members are named as in the document.</summary>
public sealed class BannerData
{
    public string id = "", img_url = "", click_url = "", action = "", show_mode = "";

    /// <summary>From 0, which is Sunday.</summary>
    public List<int> show_days = [];
    public int show_time, show_time_repeat, game_count;

    /// <summary>Each time its turn comes on one of its days is counted, also when it isn't shown.</summary>
    public bool IsDue(DayOfWeek today, bool firstTime, int finishedGames)
    {
        if (!show_days.Contains((int)today))
            return false;
        var times = Preferences.GetInt($"{id}loginTime") + 1;
        Preferences.SetInt($"{id}loginTime", times);
        return show_mode switch
        {
            "allways" => true,
            "once" => firstTime && times == show_time,
            "after" => firstTime && times >= show_time,
            "repeat" => firstTime && (times == show_time || times > show_time && show_time_repeat != 0 && (times - show_time) % show_time_repeat == 0),
            "on_game_count" => finishedGames == game_count,
            _ => false,
        };
    }

    /// <summary>Its turn didn't come after all.</summary>
    public void TakeBack(DayOfWeek today)
    {
        if (show_days.Contains((int)today))
            Preferences.SetInt($"{id}loginTime", Preferences.GetInt($"{id}loginTime") - 1);
    }
}
