/*
 * Checks at which log-ins an announcement comes up, and how several of them follow each other.
 * IsDue is both question and count: a call on one of the banner's days uses up a log-in, so the
 * first two tests call it directly and depend on the order of calls. The other two drive a
 * FullScreenBannersController, where ParseJson fills the list, FirstBanners begins a log-in and
 * NextBanner moves on within it.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>When an announcement is shown, and what a click on it does.</summary>
public sealed class BannerTests : InWorld
{
    static readonly List<int> everyDay = [0, 1, 2, 3, 4, 5, 6];

    /// <summary>The numbers of the log-ins, out of the first nine, at which it is shown.</summary>
    static IEnumerable<int> Shown(string mode, int time, int repeat = 0)
    {
        // The count is kept in Preferences under the id, so each combination needs an id of its
        // own, or it would go on from another's count.
        var banner = new BannerData { id = $"{mode}{time}{repeat}", show_days = everyDay, show_mode = mode, show_time = time, show_time_repeat = repeat };
        // ToArray runs the query once; enumerating it again would count nine more log-ins.
        return Enumerable.Range(1, 9).Where(_ => banner.IsDue(DayOfWeek.Monday, firstTime: true, finishedGames: 0)).ToArray();
    }

    [Fact]
    public void Each_is_shown_as_often_as_it_says()
    {
        Assert.Equal([3], Shown("once", 3));
        // First at 2, then every 3 log-ins: 2, 5, 8. Without a repeat, as below, only the 2 is
        // left.
        Assert.Equal([2, 5, 8], Shown("repeat", 2, 3));
        Assert.Equal([7, 8, 9], Shown("after", 7));
        Assert.Equal([2], Shown("repeat", 2));
        Assert.Empty(Shown("never heard of", 1));
    }

    [Fact]
    public void Only_its_own_days_count()
    {
        var banner = new BannerData { id = "sunday", show_days = [0], show_mode = "once", show_time = 1 };
        Assert.False(banner.IsDue(DayOfWeek.Monday, true, 0));
        // Still due, so the Monday before wasn't counted: otherwise this would be the second
        // log-in, and "once" with 1 would have passed.
        Assert.True(banner.IsDue(DayOfWeek.Sunday, true, 0));
    }

    [Fact]
    public void One_that_closes_all_spares_the_player_the_rest()
    {
        Pictures.Find = _ => Icons.Star;
        var ended = 0;
        var banners = new Canvas("hub").Put(new FullScreenBannersController());
        banners.OnClose += () => ended++;
        banners.ParseJson("""{"banners":[{"id":"a","img_url":"a","action":"force_close","show_days":[0,1,2,3,4,5,6],"show_mode":"allways"},{"id":"b","img_url":"b","show_days":[0,1,2,3,4,5,6],"show_mode":"allways"}]}""");
        banners.FirstBanners(true);
        World.Turn();
        new Script().Click("poster").Finish();
        Assert.Equal((1, false), (ended, banners.IsActive));
        Assert.Equal((1, 0), (Preferences.GetInt("aloginTime"), Preferences.GetInt("bloginTime"))); // that one's turn is still to come
    }

    /// <summary>A second one that is due counts no log-in twice.</summary>
    [Fact]
    public void Several_of_a_day_keep_their_own_count()
    {
        Pictures.Find = _ => Icons.Star;
        var banners = new Canvas("hub").Put(new FullScreenBannersController());
        banners.ParseJson("""
            {"banners":[{"id":"a","img_url":"a","show_days":[0,1,2,3,4,5,6],"show_mode":"allways"},
            {"id":"b","img_url":"b","show_days":[0,1,2,3,4,5,6],"show_mode":"repeat","show_time":2,"show_time_repeat":3}]}
            """);
        List<int> told = [];
        for (var login = 1; login < 9; login++)
        {
            banners.FirstBanners(true);
            // Leads from "a", which is due each time, to "b", so that IsActive below tells of "b"
            // alone.
            banners.NextBanner();
            if (banners.IsActive)
                told.Add(login);
            banners.Close();
        }
        Assert.Equal([2, 5, 8], told);
    }
}
