using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class DisplaySettingsTests : InWorld
{
    [Theory]
    [InlineData(0, 0, 0, 0, false)]
    [InlineData(2, 1, 1, 0, false)]
    [InlineData(3, 2, 3, 3, true)]
    public void A_level_of_detail_acts_at_once_and_is_kept(int asked, int quality, int kept, int ambient, bool vignette)
    {
        DisplaySettingsHelper.SetGraphicsDetails(asked);
        DisplaySettingsHelper.SetGraphicsDetails(4);
        Assert.Equal((quality, kept, ambient, vignette), (Display.Quality, SavedPreferences.GraphicsDetails, GameVars.wAmbient, GameVars.wVignette));
    }

    [Fact]
    public void Every_size_leads_back_from_the_full_screen()
    {
        var settings = new Canvas("settings").Put(new DisplaySetting());
        Display.Resize(1280, 720, isFullScreen: true);
        World.Turn();
        settings.Below<DropDown>().Single().Selected = 0;
        Assert.Equal((1280, 720, false), (Display.Window.Width, Display.Window.Height, Display.IsFullScreen));
    }

    /// <summary>Both would say "on" in a simple picture, which has neither.</summary>
    [Fact]
    public void The_quality_sets_the_switches_of_shadows_and_edges_and_who_wants_shadows_all_the_same_has_them()
    {
        var settings = new Canvas("settings").Put(new DisplaySetting());
        Toggle[] switches = [.. new[] { "shadows", "smooth_edges" }.Select(key => settings.Below<SettingLine>().Single(line => line.Name == $"line of {key}").Control).Cast<Toggle>()];
        settings.Below<Label>().Single(word => word.Name == "quality_low").Clicked!();
        World.Turn();
        Assert.Equal((false, false, false, false), (switches[0].IsOn, switches[1].IsOn, Display.HasShadows, Display.HasSmoothEdges));
        switches[0].IsOn = true;
        new Canvas("later").Put(new DisplaySetting()); // opened anew it leaves all as it was
        Assert.Equal((true, 0), (Display.HasShadows, Display.Quality));
    }

    /// <summary>He had chosen it when the switches said nothing about it. What he switches on from now on stays on.</summary>
    [Fact]
    public void A_simple_picture_of_an_older_program_stays_simple()
    {
        Documents.Add();
        (SavedPreferences.GraphicsDetails, SavedPreferences.RTShadows, SavedPreferences.AntiAliasing) = (0, true, true);
        DisplaySettingsHelper.Restore();
        Assert.Equal((false, false), (Display.HasShadows, Display.HasSmoothEdges));
        DisplaySettingsHelper.SetShadows(true);
        DisplaySettingsHelper.Restore();
        Assert.Equal((true, false), (Display.HasShadows, Display.HasSmoothEdges));
    }

    [Fact]
    public void The_next_start_finds_picture_and_window_as_they_were_left()
    {
        Documents.Add();
        DisplaySettingsHelper.Restore();
        Assert.Equal((true, 60), (Display.HasShadows, Display.FrameRate));

        DisplaySettingsHelper.SetShadows(false);
        SavedPreferences.HighFrameRate = false;
        DisplaySettingsHelper.KeepWindow();
        Display.Resize(1280, 720, isFullScreen: true);
        DisplaySettingsHelper.KeepWindow();

        World.Reset();
        Assert.False(Display.IsFullScreen);
        DisplaySettingsHelper.Restore();
        DisplaySettingsHelper.RestoreFullScreen();
        Assert.Equal((false, 30, true), (Display.HasShadows, Display.FrameRate, Display.IsFullScreen));
        Assert.Equal((1280, 720), DisplaySettingsHelper.LastWindow);
    }
}
