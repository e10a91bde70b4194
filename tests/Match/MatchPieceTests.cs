/*
 * Tests parts of a match's interface and its camera one at a time, by building the part, letting
 * time pass and reading what it shows. xUnit builds the class anew for each test, so each has its
 * own canvas, while GameVars, SavedPreferences, Statistics and Canvas.Window are static and a test
 * sets what its part depends on. Time advances by the calls to World, so the expected values
 * depend on how long has been run before each check.
 */
using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Small parts of the match interface, each alone.</summary>
public class MatchPieceTests : InWorld
{
    readonly Canvas canvas;

    public MatchPieceTests() => canvas = new();

    [Fact]
    public void What_acts_on_the_hero_is_shown_until_it_ends_or_is_taken_back()
    {
        var row = canvas.Put(new PassiveWeaponEffect());
        row.addWeaponInEffectPanel("speedIncrease", 3, negative: false);
        row.addWeaponInEffectPanel("slowEnemy", 9, negative: true);
        // A second effect of the same name adds no second icon, and its shorter time does not cut
        // the first one short: after 1.5 seconds the 1 would have run out, but the icon of the 9
        // is still there.
        row.addWeaponInEffectPanel("slowEnemy", 1, negative: true);
        World.Run(1.5);
        Assert.Equal(["speedIncrease", "slowEnemy"], row.Children.Select(icon => icon.Name));
        row.removeWeaponInEffectPanel("slowEnemy");
        row.removeWeaponInEffectPanel("invisibility"); // nobody has it
        World.Run(1);
        Assert.Equal(["speedIncrease"], row.Children.Select(icon => icon.Name));
        // This makes 3.5 seconds in all, past the 3 given to speedIncrease; at the check before,
        // after 2.5 seconds, it still had half a second left.
        World.Run(1);
        Assert.Empty(row.Children);
    }

    /// <summary>
    /// The last row breaks the proportion on purpose: 2048 by 1536 gives 1.28, so half that window
    /// would give 0.64, yet 0.8 is expected.
    /// </summary>
    [Theory]
    [InlineData(2048, 1536, 1.28f)]
    [InlineData(1920, 1080, 1.5f)]
    [InlineData(1600, 800, 1)]
    [InlineData(2560, 1080, 1.35f)]
    [InlineData(1024, 768, 0.8f)] // small windows stay legible
    public void The_window_s_shape_gives_a_match_its_scale(float width, float height, float scale) =>
        Assert.Equal(scale, CanvasScalersScript.ScaleFor(new Vector2(width, height)), 0.001f);

    /// <summary>From afar, a window's height shows some 27 units of it.</summary>
    [Theory, InlineData(30, 720), InlineData(60, 720), InlineData(60, 2160)]
    public void The_ground_goes_along_with_who_pulls_it_on_any_screen(int pictures, int height)
    {
        // All three heights are multiples of 9, so the integer division is exact: 720 gives 1280
        // and 2160 gives 3840.
        Canvas.Window = new(height * 16 / 9, height);
        var view = new SceneObject("view").Add(new MapFollow { _camera = new SceneObject("camera").Add(new Camera()) });
        var drag = new DragCamera();
        Pull(0); // it needs a moment to get going
        Pull(height / 3f);
        // A third of the height is 9 of the 27 units, and the view moves against the pull, hence
        // the minus. Neither the frame rate nor the resolution may change this by more than 1.5
        // units.
        Assert.Equal(-9, view.Transform.Position.X, 1.5f);

        // Moves the pointer from the middle of the window in equal steps over about a second. Step
        // 0 lies at the middle itself, where Pull(0) ended, so the second pull begins without a
        // jump.
        void Pull(float way)
        {
            var from = Canvas.Window / 2;
            for (var picture = 0; picture <= pictures; picture++)
            {
                Input.Move(0, from + new Vector2(way * picture / pictures, 0));
                World.Play(1.0 / pictures);
                drag.Frame(isHeld: true, mayBegin: true);
            }
        }
    }

    /// <summary>There the buttons take a sixth of the height. He may also be looked at from near by, and wait at home for his flight.</summary>
    [Theory, InlineData(1024, 768, 1, false), InlineData(1280, 720, 1, false), InlineData(1024, 768, 0.4f, false), InlineData(1024, 768, 0.4f, true), InlineData(1280, 720, 0.4f, true)]
    public void A_hero_at_the_kerb_of_his_lane_stands_above_the_buttons(int width, int height, float nearness, bool waits)
    {
        Canvas.Window = new(width, height);
        var hero = new SceneObject("hero").Transform;
        hero.Position = new(0, 0, waits ? -66 : -68);
        var view = new SceneObject("view").Add(new MapFollow { _camera = new SceneObject("camera").Add(new Camera()), bottomZ = 68, targetObject = hero });
        view.mode = MapFollow.mapMode.ingame;
        view.LooksAhead = waits;
        view.CameraDistance(GameVars.CameraSettings.CameraZoomedDistance * nearness);
        // Three seconds of frames let the camera come to rest before its picture is measured.
        for (var picture = 0; picture < 90; picture++)
            World.Play(1.0 / 30);
        // The lower bound of 0.2 leaves a little room over the sixth, about 0.17, that the buttons
        // cover.
        Assert.InRange(view._camera.ToShare(hero.Position).Y, 0.2f, 0.6f);
    }

    [Fact]
    public void Settings_count_from_the_first_moment_and_show_what_counts()
    {
        // The factor is set before the view exists, so the first reading shows that a stored value
        // counts without any change to it. Sensitivity is twice the factor: 0.25 gives 0.5 and 1
        // gives 2, the latter without a turn in between.
        SavedPreferences.MouseSensitivityFactor = 0.25f;
        var view = new SceneObject("view").Add(new MapFollow { _camera = new SceneObject("camera").Add(new Camera()) });
        view.Object.Add<ViewSettings>();
        var settings = canvas.Put(new CommandsSetting());
        World.Turn();
        Assert.Equal(0.5f, view.Sensitivity);
        SavedPreferences.MouseSensitivityFactor = 1;
        Assert.Equal(2, view.Sensitivity);

        SavedPreferences.UsesStick = true; // by a second finger
        World.Turn();
        Assert.True(settings.Below<Toggle>().First(one => one.Name == "stick").IsOn);
    }

    [Fact]
    public void A_pot_swells_from_its_size_to_the_largest_and_back()
    {
        var pot = new Element { Size = new(100) };
        pot.Add(new PotAnimations { speed = 10, startHeight = 100, maxHeight = 120 });
        canvas.Put(pot);
        World.Run(2);
        // At a speed of 10 the way from 100 to 120 takes two seconds, and one second later the pot
        // is halfway back at 110.
        Assert.Equal(120, pot.Size.X, 1f);
        World.Run(1);
        Assert.Equal(110, pot.Size.X, 1f);
    }

    [Fact]
    public void An_earlier_board_places_its_players_in_two_columns_and_names_who_has_gone()
    {
        Statistics.Instance.Init();
        for (var seat = 1; seat <= 4; seat++)
            Statistics.Instance.playerStats.Add(new(new PlayerInfo
            {
                playerID = seat, heroName = $"P{seat}", gameTeam = seat < 3 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB
            }));
        (GameVars.gameTeam, GameVars.winnerTeam) = (GameVars.GameTeam.TeamA, GameVars.GameTeam.TeamB);
        var board = canvas.Put(new BattleStatistic());
        board.setPlayerDisconected(2);
        // Nobody has the number 77, so this call must pass without marking a row or throwing.
        board.setPlayerDisconected(77);
        var rows = board.Below<BattleStatisticTemplate>().ToList();
        var high = rows[0].Size.Y;
        // Seats 1 and 2 form the left column and 3 and 4 the right one; the second row of each
        // stands 0.8 of a row's height lower.
        Assert.Equal([new(-330, 23), new(-330, 23 - 0.8f * high), new(219, 27), new(219, 27 - 0.8f * high)], rows.Select(row => row.Position));
        Assert.Equal(["P1", "P2 [n/a]", "P3", "P4"], board.Below<Label>().Select(label => label.Text).Where(text => text.StartsWith('P')));
        // Fractions of a second are cut off, not rounded: 59.9 stays 0:59, and 125.7 is two
        // minutes and 5 seconds.
        Assert.Equal(["2:05", "0:59", "10:00"], ((float[])[125.7f, 59.9f, 600]).Select(BattleStatistic.calculateFormatTime));
    }
}
