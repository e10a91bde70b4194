/*
 * Uses the gallery's pages as a player would and reads the outcome mostly from labels that the
 * pages keep up to date. The constructor loads the gallery scene, each test opens one page, and
 * Find fetches widgets by type and name from whatever page is open. Gestures are played by the
 * hand; a key that must be seen going down and up is given to Input with a turn after each.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The gallery's widgets, used as a player would.</summary>
public class GalleryTests : InWorld
{
    readonly Gallery gallery;
    readonly Script hand;

    public GalleryTests()
    {
        Canvas.Window = new(1600, 900);
        // The scene must be registered before it is loaded by name, and the turn comes before the
        // gallery is looked for among the roots.
        Gallery.Register();
        Scenes.Load("gallery");
        World.Turn();
        (gallery, hand) = (World.Roots.OfType<Gallery>().Single(), new());
    }

    /// <summary>
    /// Takes the first match and throws if there is none, so a renamed widget fails here and not in
    /// a later assertion.
    /// </summary>
    T Find<T>(string name) where T : Element => gallery.Below<T>().First(element => element.Name == name);

    [Fact]
    public void Buttons_click_and_locked_ones_only_tell_of_the_press()
    {
        gallery.Open("Buttons");
        hand.Click("play").Click("play").Finish();
        Assert.Equal("2 clicks", Find<Label>("count").Text);
        hand.Click("locked").Finish();
        Assert.StartsWith("A locked button", Find<Label>("count").Text);
        // Pressed on one widget and let go over another is no click, so the label still shows the
        // locked button's words.
        hand.Press("play").MoveTo("count").Release().Finish();
        Assert.StartsWith("A locked button", Find<Label>("count").Text);
    }

    [Fact]
    public void Settings_follow_the_hand_and_what_is_typed()
    {
        gallery.Open("Inputs");
        hand.Click("music").Finish();
        Assert.True(Find<Toggle>("music").IsOn);

        // 500 pixels lead past the slider's end, where the value has to stop at exactly 1.
        hand.Press("volume").Move(500, 0).Release().Finish();
        Assert.Equal(1, Find<Slider>("volume").Value);
        Assert.Equal("Volume 100 %", Find<Label>("said").Text);

        // Backspace takes the ">", and the unfinished tag is shown as plain text. Enter also gives
        // up the focus.
        hand.Click("name").Type("Zed <b>").Type(TextKey.Backspace).Type(TextKey.Enter).Finish();
        Assert.Equal("Name: Zed <b", Find<Label>("said").Text);
        Assert.False(Find<InputField>("name").HasFocus);

        hand.Click("language").Wait(0.2f).Click("Deutsch").Finish();
        Assert.Equal(4, Find<DropDown>("language").Selected);
    }

    [Fact]
    public void Lists_scroll_by_wheel_and_hand_and_come_back_from_their_ends()
    {
        gallery.Open("Lists");
        var ranking = Find<Scroll>("ranking");
        hand.Wheel("ranking", -5).Finish();
        // Five notches of 90 each.
        Assert.Equal(450, ranking.Content.Position.Y, 1f);

        hand.Press("ranking").Move(0, 200).Release().Finish();
        // 450 from the wheel and 200 from the hand make 650, less a little play.
        Assert.True(ranking.Content.Position.Y > 640, $"{ranking.Content.Position.Y}");
        World.Run(3);
        hand.Wheel("ranking", 40).Press("ranking").Move(0, -300).Finish();
        // A pull of 300 beyond the beginning moves the list by 200 at most, as it yields less than
        // the hand asks. It stays there while held and returns to 0 once let go.
        Assert.InRange(ranking.Content.Position.Y, -200, -50);
        hand.Release().Wait(1).Finish();
        Assert.Equal(0, ranking.Content.Position.Y, 0.01f);
        Assert.Equal(1, ranking.Place.Y);
    }

    [Fact]
    public void A_card_is_dropped_into_the_slot_and_a_sideways_pull_moves_its_row()
    {
        gallery.Open("Lists");
        hand.Drag("Ninja", "slot").Wait(0.5f).Finish();
        Assert.Equal("Ninja is in", Find<Label>("dropped").Text);
        Assert.Equal(0, Find<Element>("Ninja").Position.Y, 0.01f);

        var cards = Find<Scroll>("cards");
        // 150 across and only 4 up counts as scrolling, so the row moves and the card is not taken
        // out of its slot.
        hand.Press("Ninja").Move(-150, 4).Release().Wait(2).Finish();
        Assert.True(cards.Place.X > 0.2f, $"{cards.Place}");
        Assert.Equal("Ninja is in", Find<Label>("dropped").Text);
    }

    [Fact]
    public void What_a_page_has_opened_goes_with_it()
    {
        gallery.Open("Older town");
        hand.Click("older profile").Finish();
        Assert.NotEmpty(gallery.Below<AccountReview>());
        Input.Press(Key.Escape);
        World.Turn();
        Input.Release(Key.Escape);
        World.Turn();
        Assert.Empty(gallery.Below<AccountReview>());
    }

    [Fact]
    public void A_pages_own_way_back_leads_to_the_list()
    {
        gallery.Open("Plants panel");
        hand.Click("back").Wait(0.5f).Click("Buttons").Finish();
        // Find itself throws if the Buttons page did not open.
        Assert.NotNull(Find<Label>("count"));
    }
}
