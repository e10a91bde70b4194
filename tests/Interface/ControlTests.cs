/*
 * Plays text fields, drop-downs and scroll views through simulated presses, keys and pointer
 * moves, then reads back text, focus and position. Each test replaces the canvas's children, keeps
 * the widgets it needs through As(out ...), and lets the hand find its targets by name. A chain of
 * gestures ends with Finish before its results are read. Where a test needs exact frames, it goes
 * past the hand to Input and lets World.Turn or World.Run carry the press to the widgets.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Tests;

/// <summary>Text fields, drop-downs and scrolled views in a player's hands.</summary>
public class ControlTests : InWorld
{
    readonly Canvas canvas;
    readonly Script hand;

    /// <summary>
    /// The test runner builds a new instance for each case, so no case finds another one's widgets
    /// or half-done gestures.
    /// </summary>
    public ControlTests() => (canvas, hand) = (new(), new());

    [Fact]
    public void A_field_shows_what_is_typed_letter_by_letter_and_keeps_smileys_whole()
    {
        var pens = Lettering.Pens("<b> ", Theme.Typed);
        // Passes only if the pens rise strictly: 0, 8, 8 would become 0, 8 on the left and differ.
        Assert.Equal(pens.Order().Distinct(), pens); // each letter has its room, spaces and brackets too

        // The limit counts UTF-16 units, and the smiley takes two. After "abcd" it would make six,
        // so it is refused whole instead of leaving half a pair in the fifth place.
        canvas.Children = [new InputField { Name = "field", Limit = 5 }.As(out var field)];
        hand.Click("field").Type("abcd\U0001F600").Finish();
        Assert.Equal("abcd", field.Text);
        // Two letters go, the smiley makes four units, and Left steps over both of its halves, so
        // the x lands before it and fills the fifth place. Delete then has to take both halves at
        // once.
        hand.Type(TextKey.Backspace).Type(TextKey.Backspace).Type("\U0001F600").Type(TextKey.Left).Type("x").Finish();
        Assert.Equal("abx\U0001F600", field.Text);
        hand.Type(TextKey.Delete).Finish();
        Assert.Equal("abx", field.Text);
    }

    /// <summary>Whatever two quick presses select: a word, the whole line, or nothing.</summary>
    [Fact]
    public void Who_puts_a_word_right_leaves_the_blanks_beside_it()
    {
        canvas.Children = [new InputField { Name = "field", Width = 300 }.As(out var field)];
        hand.Click("field").Finish();
        // Walks over the field in steps of 5, so the presses land on letters, on blanks and behind
        // the last word.
        for (var x = field.Area.X; x < field.Area.Max.X; x += 5)
        {
            field.SetQuietly("meet me top now");
            for (var times = 0; times < 2; times++)
            {
                // A turn after each press and each release lets the field see them one by one;
                // without it the two presses could not be told apart.
                Input.Press(0, field.ToScreen(new(x, field.Area.Centre.Y)));
                World.Turn();
                Input.Release(0, Input.Pointer);
                World.Turn();
            }
            hand.Type("mid").Finish();
            // The sentence has three blanks. Replacing a word or typing between letters keeps all
            // three, and replacing the whole line leaves just "mid"; a word taken with its blank
            // would leave two.
            Assert.True(field.Text == "mid" || field.Text.Count(letter => letter == ' ') == 3, $"\"meet me top now\", pressed twice in one place, and \"mid\" typed there, makes \"{field.Text}\": the blanks beside a word aren't part of it");
            // Keeps the pairs a second apart, so that a press in the next place does not join this
            // pair.
            World.Run(1);
        }
    }

    [Fact]
    public void Tab_leads_to_the_next_field_and_round()
    {
        canvas.Children =
        [
            new Column { Children = [new InputField { Name = "name" }.As(out var name), new InputField { Name = "password" }.As(out var password)] }
        ];
        // The second Tab starts from the last field and has to come round to the first. "Bo"
        // stands there instead of "PiaBo", so what is typed after Tab replaces the old text.
        hand.Click("name").Type("Pia").Type(TextKey.Tab).Type("secret").Type(TextKey.Tab).Type("Bo").Finish();
        Assert.Equal(("Bo", "secret"), (name.Text, password.Text));
    }

    [Fact]
    public void A_field_that_is_no_longer_seen_gives_the_keys_back()
    {
        canvas.Children = [new Pane { Children = [new InputField { Name = "field" }] }.As(out var pane)];
        hand.Click("field").Finish();
        // The pane is switched off, not the field itself, so the field has to notice that
        // something above it is gone. It has one turn to do so.
        pane.IsOn = false;
        World.Turn();
        Assert.Null(Typing.Field);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(800, 600)]
    public void A_list_of_options_stays_in_the_window_and_goes_with_its_owner(int width, int height)
    {
        Canvas.Window = new(width, height);
        var corners = new Vector2[4];
        foreach (var count in (int[])[1, 7, 40])
            for (var y = -340; y <= 340; y += 40)
            {
                // Steps of 40 from -340 to 340 bring the owner near both edges, where a list has
                // to open the other way or be cut; forty options need more than the room on one
                // side.
                canvas.Children = [new DropDown { Position = new(0, y),
                    Options = [.. Enumerable.Range(0, count).Select(number => $"{number}")] }.As(out var choice)];
                choice.IsOpen = true;
                World.Run(0.2);
                // The open list is the canvas's last child, not a child of the drop-down, and its
                // first child is the box to be measured. Corner 0 gives the lower edge and corner
                // 1 the upper one, as y grows upwards.
                canvas.Children[^1].Children[0].Corners(corners);
                Assert.True(corners[0].Y >= 0 && corners[1].Y <= height, $"{count} options at {y}: {corners[0].Y} to {corners[1].Y}");
                choice.IsActive = false;
                World.Turn();
                // Only the drop-down itself may remain: the list hangs on the canvas and would
                // otherwise outlive its owner.
                Assert.Single(canvas.Children);
            }
    }

    [Fact]
    public void An_open_list_keeps_the_key_that_closes_it_from_the_panel_behind()
    {
        canvas.Children = [new DropDown { Options = ["one"] }.As(out var choice)];
        var heard = 0;
        canvas.Add(new Listener { Heard = () => heard++ });
        // The count runs on through both rounds. The first Escape closes the list and leaves it at
        // 0; the second finds the list closed and makes it 1.
        foreach (var isOpen in (bool[])[true, false])
        {
            choice.IsOpen = isOpen;
            Input.Press(Key.Escape);
            World.Turn();
            Input.Release(Key.Escape);
            Assert.Equal((false, isOpen ? 0 : 1), (choice.IsOpen, heard));
        }
    }

    /// <summary>
    /// Plays the panel behind: it asks for Escape in its own frame, as any component could.
    /// </summary>
    sealed class Listener : Component
    {
        public required Action Heard;

        protected override void Frame()
        {
            if (Input.WentDown(Key.Escape))
                Heard();
        }
    }

    [Fact]
    public void A_finger_stops_a_list_that_runs_on_and_the_list_keeps_its_margin()
    {
        canvas.Children = [new Scroll { Name = "list", Size = new(200),
            Content = new Element { Margin = 10, Height = 4000 }.As(out var content) }.As(out var list)];
        World.Run(0.5);
        // The content's top stands 10 below the view's top, which is the margin, while Place.Y of
        // 1 means the very beginning.
        Assert.Equal((-10, 1), (content.ToScreen(content.Area.Max).Y - list.ToScreen(list.Area.Max).Y, list.Place.Y));

        list.Height = 150;
        Assert.Equal(1, list.Place.Y);

        // 80 pixels in a tenth of a second give the list its speed. The release goes straight to
        // Input, so the list is still running when the finger comes down again.
        hand.Press("list").Move(0, 80, 0.1f).Finish();
        Input.Release(0, Input.Pointer);
        World.Run(0.1);
        Assert.True(list.Velocity.Y > 100);
        Input.Press(0, list.ScreenPosition);
        // Noted after the press but before any turn, so a list that ran on for even one more frame
        // would fail.
        var at = content.Position;
        World.Run(0.5);
        Assert.Equal(at, content.Position);
    }
}
