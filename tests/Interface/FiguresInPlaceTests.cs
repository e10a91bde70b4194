using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Figures of an answer stand beside the words that say what they are. The pages' examples have another one for each.</summary>
public sealed class FiguresInPlaceTests : InWorld
{
    [Theory]
    [InlineData("User profile", "profile_wins 57% profile_rank 4% profile_heroes 14 / 15")]
    [InlineData("Last matches", "VICTORY 7 / 2 / 11 48 ")]
    public void Each_word_has_its_own(string page, string told)
    {
        var shown = "";
        new Wire().Add("player", () =>
        {
            Settings.PutBack();
            Documents.Add();
            LoadVars.loadVars();
            var gallery = new Gallery();
            gallery.Open(page);
            World.Run(1);
            shown = string.Join(' ', gallery.Below<Label>().Where(label => label.IsActiveInScene).Select(label => label.Key ?? label.Text));
        });
        Assert.True(shown.Contains(told), $"{page} shows: {shown}\nThere should stand: {told}\nHas a figure come to another one's place? If the page was changed on purpose, write into this row what it shows now");
    }
}
