using System.Globalization;
using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Buttons, boxes, tabs and badges, to the figure.</summary>
public class WidgetTests : InWorld
{
    static readonly DateTime now = new(2026, 3, 20, 12, 0, 0);

    readonly Canvas canvas;

    public WidgetTests() => canvas = new();

    [Theory]
    [InlineData(TimeFormater.TimeFormat.shortFormat, 93784, "1 д 2 ч")]
    [InlineData(TimeFormater.TimeFormat.mediumdFormat, 7200, "2 ч")]
    [InlineData(TimeFormater.TimeFormat.longFormat, 45, "45 с")]
    [InlineData(TimeFormater.TimeFormat.dotsFormat, 300, "5:00")]
    [InlineData(TimeFormater.TimeFormat.dotsFormat, 9003, "2:30:03")]
    [InlineData(TimeFormater.TimeFormat.dotsFormat, 90000, "1 д 1 ч")]
    [InlineData(TimeFormater.TimeFormat.dotsFormat, 0, "")]
    [InlineData(TimeFormater.TimeFormat.shortFormat, -61, "")]
    public void A_duration_is_written_as_people_read_it(TimeFormater.TimeFormat format, long seconds, string text)
    {
        Documents.Add();
        Localization.currentLanguage = "Russian";
        Assert.Equal(text, new TimeFormater(format).formatTime(seconds * TimeSpan.TicksPerSecond));
        Assert.Equal(text, new TimeFormater(format).formatTime($"{seconds}"));
    }

    /// <summary>The game's own clock stands still meanwhile.</summary>
    [Fact]
    public void What_runs_down_goes_on_while_the_machine_sleeps()
    {
        Clock.Utc = now;
        var clock = canvas.Put(new Countdown(7200, null));
        Clock.Utc = now.AddHours(1);
        World.Run(0.1);
        Assert.Equal("1:00:00", clock.Below<Label>().Single().Text);
    }

    [Theory]
    [InlineData(-30, "0s ago")] // a clock that runs ahead
    [InlineData(59.5, "60s ago")]
    [InlineData(150, "2min ago")]
    [InlineData(3600, "1h ago")]
    [InlineData(2 * 86400 + 3 * 3600 + 20 * 60, "2d ago")]
    [InlineData(7.5 * 86400, "8d ago")]
    [InlineData(8 * 86400, "12.03.2026")]
    public void How_long_ago_is_told_in_words_for_a_week(double seconds, string text)
    {
        Documents.Add();
        (Localization.currentLanguage, Culture.Device) = ("English", CultureInfo.GetCultureInfo("de-DE"));
        var noon = now + (now - TimeUtils.ToOwn(now)); // here, wherever that is
        Assert.Equal(text, DateTimeHelper.GetTimeSpanPretty(noon.AddSeconds(-seconds), noon));
    }

    /// <summary>An "ok" right after it takes no time from it.</summary>
    [Fact]
    public void A_long_line_in_a_match_can_be_read_whatever_is_said_next()
    {
        Documents.Add();
        GameVars.DEBUG = true;
        var (chat, gate) = (canvas.Put(new Chat()), new SceneObject("gate").Add(new ChatGate()));
        var alone = Seen("");
        Assert.True(Seen("ok") >= alone, "A short line takes the long one before it away: whatever is to be seen until then stays, also if the next would be gone earlier");

        double Seen(string next)
        {
            Say(new('x', 150));
            World.Run(0.5);
            Say(next);
            var since = Clock.Real;
            while (chat.Alpha > 0)
                World.Run(0.1);
            return Clock.Real - since;
        }

        void Say(string line) => gate.sendChatMessage($"{new ChatLine(true, "Ann", line)}", true, GameVars.gameTeam);
    }

    /// <summary>Their moments are in their zone, and the player has days of his own.</summary>
    [Fact]
    public void How_long_ago_it_was_is_the_same_wherever_the_services_stand()
    {
        Documents.Add();
        for (var hours = 1; hours < 240; hours += 5)
        {
            var told = new[] { 0, 9, -8 }.Select(zone =>
            {
                Settings.Put(nameof(GameVars.time_zone), (float)zone);
                return DateTimeHelper.GetTimeSpanPretty(now.AddHours(zone - hours), now.AddHours(zone));
            }).Distinct().ToList();
            Assert.True(told.Count == 1, $"{hours} hours ago is told as {string.Join(" or ", told)}, by the zone in which the services are. The player's own days are those of TimeUtils.ToOwn");
        }
    }

    /// <summary>In the evening as well as in the morning.</summary>
    [Theory, InlineData(9), InlineData(22)]
    public void What_is_told_by_the_name_of_a_day_was_on_that_day(int hour)
    {
        Documents.Add();
        var here = now.Date.AddHours(hour);
        var current = here + (here - TimeUtils.ToOwn(here));
        foreach (var told in Enumerable.Range(1, 240).Select(hours => current.AddHours(-hours)).GroupBy(moment => DateTimeHelper.GetTimeSpanPretty(moment, current)))
            Assert.True(told.Key.Any(char.IsDigit) || told.Count() > 24 || told.Select(moment => TimeUtils.ToOwn(moment).Date).Distinct().Count() == 1,
                $"At {hour}:00 \"{told.Key}\" is said of what was {(current - told.First()).TotalHours} to {(current - told.Last()).TotalHours} hours ago, and a midnight lies between: days have names by the player's calendar, TimeUtils.ToOwn(...).Date");
    }

    [Theory]
    [InlineData(10, 1)]
    [InlineData(45, 2)]
    [InlineData(3 * 86400, 11)]
    public void A_span_belongs_to_the_first_longer_step(int seconds, int step) =>
        Assert.Same(DateTimeHelper.timeSpanLimits[step], DateTimeHelper.GetTimeSpan(now.AddSeconds(-seconds), now));

    [Fact]
    public void A_button_shrinks_while_held_swells_and_comes_to_rest()
    {
        var press = canvas.Put(new Button()).Add<ButtonPressAnimation>();
        press.ButtonDown();
        World.Run(0.2);
        Assert.Equal(0.85f, press.Element.Scale.X);
        press.ButtonRelease();
        World.Run(0.12);
        Assert.InRange(press.Element.Scale.X, 1.1f, 1.2f);
        World.Run(0.2);
        Assert.Equal(1, press.Element.Scale.X);

        var clicked = 0;
        press.AnimateClick(() => clicked += 1);
        press.ButtonPressed();
        World.Run(0.5);
        Assert.Equal((0, 0.9f), (clicked, press.Element.Scale.X));
        press.IsOn = false;
        press.AnimateClick(() => clicked += 10);
        Assert.Equal((10, 0.9f), (clicked, press.Element.Scale.X));
    }

    [Fact]
    public void A_sliding_button_leaves_before_it_comes_again_and_keeps_its_height()
    {
        Element seen = canvas.Put(new Element { Position = new(50, 300) }), hidden = canvas.Put(new Element { Position = new(-400, 20) });
        var slider = canvas.Put(new Button { Position = new(7, 8) }).Add(new ComplexButton { buttonPositionUP = seen, buttonPositionDOWN = hidden });
        slider.AnimateButton(false, ComplexButton.AnimationDirection.all);
        World.Run(0.5);
        Assert.Equal((true, new Vector2(7, 8)), (slider.Element.IsActive, slider.Element.Position));

        slider.SetButton(() => { });
        Assert.Equal(new(7, 20), slider.Element.Position);
        slider.AnimateButton(true, ComplexButton.AnimationDirection.horizontal);
        World.Run(0.28);
        Assert.InRange(slider.Element.Position.X, -400, -300);
        World.Run(0.5);
        Assert.Equal(new(50, 20), slider.Element.Position);
        slider.AnimateButton(false, ComplexButton.AnimationDirection.vertical);
        World.Run(0.5);
        Assert.False(slider.Element.IsActive);
    }

    [Fact]
    public void A_list_of_options_begins_with_the_first_and_tells_of_each_pick()
    {
        List<string> told = [];
        var list = canvas.Put(new DropDownList { Name = "kinds" });
        list.SetupOptions([]);
        Assert.Null(list.Selected);
        list.SetupOptions([new("a", "One"), new("b", "Two"), new("c", "Three")]);
        list.ChangeHappened += option => told.Add(option.Key);
        Assert.Equal("One", list.Selected!.Name);
        for (var time = 0; time < 2; time++)
        {
            list.ShowElements();
            list.ShowElements();
            Assert.Single(canvas.Below<Button>(), button => button.Name == "Three");
            new Script().Wait(0.6f).Click("Three").Finish();
        }
        list.ShowElements();
        new Script().Wait(0.6f).Click("kinds").Finish();
        Assert.False(list.IsOpen); // he has thought better of it
        Assert.Equal("c c Three", $"{string.Join(' ', told)} {list.Selected.Name}");
    }

    /// <summary>Who reads what was said before isn't taken away from it; his own words he sees.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void New_lines_are_followed_by_who_is_at_the_newest(bool isNewestFirst)
    {
        var talk = canvas.Put(new TalkLines([.. Enumerable.Range(0, 40).Select(line => new Said("Ann", "", $"{line}"))], isNewestFirst) { Size = new(400, 400) });
        var view = talk.Below<Scroll>().First();
        World.Run(0.2);
        talk.Hear(new("Bob", "", "new"));
        Assert.Equal(isNewestFirst ? 1 : 0, view.Place.Y);
        view.Place = new(0, 0.5f);
        var read = talk.Below<Label>().Single(label => label.Text == "20");
        var at = read.ScreenPosition.Y;
        talk.Hear(new("Bob", "", "newer"));
        World.Run(0.5);
        Assert.Equal(at, read.ScreenPosition.Y, 0.5f);
        talk.Hear(new("Me", "", "mine", IsOwn: true));
        Assert.Equal(isNewestFirst ? 1 : 0, view.Place.Y);
    }

    [Theory]
    [InlineData(0.6f, "__X_")]
    [InlineData(0.5f, "____")]
    [InlineData(1, "_X__")]
    public void Dots_show_the_page_but_not_the_border_between_two(float share, string lit)
    {
        var dots = canvas.Put(new ScrollDots());
        dots.CreateDots(4);
        dots.SetActiveDot(1);
        dots.SetDots(share);
        Assert.Equal(lit, string.Concat(dots.Children.Select(dot => dot.Tint == dots.activeColor ? 'X' : '_')));
    }

    [Fact]
    public void Tabs_run_their_action_each_time_and_a_swipe_needs_its_length()
    {
        List<string> told = [];
        ButtonForTab[] tabs = [canvas.Put(new ButtonForTab { enableAnimation = true }), canvas.Put(new ButtonForTab { enableAnimation = true })];
        var manager = canvas.Put(new Element()).Add(new TabButtonsManager { buttons = tabs });
        manager.SelectTab(0);
        manager.RegisterActions(() => told.Add("first"), () => told.Add("second"));
        manager.SelectTab(1);
        manager.SelectTab(1);
        Assert.Equal(["second", "second"], told);
        Assert.Equal((0.4f, 1), (tabs[0].Tint.A, tabs[1].Tint.A));

        var swipe = canvas.Put(new Element { Size = new(400) }).Add(new GestureDetection
        {
            swipeLeft = () => told.Add("left"), swipeRight = () => told.Add("right")
        });
        foreach (var way in (int[])[99, 100, -100])
        {
            Input.Move(0, new(500, 300));
            swipe.OnDragBegin();
            Input.Move(0, new(500 + way, 300));
            swipe.OnDragEnd();
        }
        Assert.Equal(["second", "second", "right", "left"], told);
    }

    [Fact]
    public void A_bar_that_fills_up_never_tells_of_more_than_it_holds()
    {
        var bar = canvas.Put(new GainBar(340, 500));
        HashSet<string> told = [];
        bar.Fill();
        for (var moment = 0; moment < 12; moment++, World.Run(0.1))
            told.Add(bar.Below<Label>().Single().Text);
        Assert.True(told.Count > 3 && told.Last() == "500/500", string.Join(' ', told));
        Assert.All(told, text => Assert.InRange(int.Parse(text.Split('/')[0]), 340, 500));
    }

    /// <summary>He has raised a card and looks at the next one at once.</summary>
    [Fact]
    public void A_bar_that_runs_out_ends_with_what_it_was_told_last()
    {
        var bar = canvas.Put(new GainBar(3, 2));
        foreach (var moment in (double[])[0.3, 0.7])
        {
            bar.Spend(1, 4);
            World.Run(moment);
            bar.Set(1, 2);
            World.Run(2);
            Assert.Equal("1/2", bar.Below<Label>().Single().Text);
        }
    }

    [Fact]
    public void Badges_add_up_and_tell_once_when_all_have_counted()
    {
        NotificationUIImplementation pressing = new() { priorityNotifsCount = 1, lowPriorityNotifsCount = 3 }, quiet = new() { lowPriorityNotifsCount = 2 };
        var asked = new Queue<Action<int>>();
        var late = new AskedNotification { Ask = asked.Enqueue };
        var all = new InfoNotificationUICompositeImplementation { subNotifs = [pressing, quiet, late], tintingIcon = new() };
        var manager = canvas.Put(new Element { Children = [pressing, quiet, late, all] }).Add(new NotificationManager { notifications = [all] });
        var refreshed = 0;
        manager.RefreshAllNotifications(() => refreshed++);
        Assert.Equal((0, 6, NotificationUIImplementation.greenTintColor), (refreshed, all.GetTotalNotifs, all.tintingIcon.Tint));
        manager.RefreshAllNotifications(() => refreshed++);
        // An answer to a question that has been asked anew since says nothing.
        asked.Dequeue()(1);
        Assert.Equal(0, refreshed);
        asked.Dequeue()(4);
        manager.ShowAllNotifications();
        Assert.Equal((1, "10", true, true), (refreshed, all.GetMessage, all.IsActive, late.IsActive));

        // They may be shown with the last answer, while the sum is still being made.
        all.subNotifs.Remove(late);
        manager.RefreshAllNotifications(manager.ShowAllNotifications);
        Assert.Equal(6, all.GetTotalNotifs);

        manager.notifications.Clear();
        manager.RefreshAllNotifications(() => refreshed++);
        Assert.Equal(1, refreshed);
    }
}
