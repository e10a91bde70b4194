using Ruckus.Services;
using Ruckus.Tests.Services;

namespace Ruckus.Tests;

public sealed class LetterTests(LocalServices services) : IClassFixture<LocalServices>
{
    [Fact]
    public async Task Only_what_was_sent_is_kept_of_a_letter_that_was_put_off_first()
    {
        var player = await services.NewPlayer();
        Task Close(int answer, string comment) => player.Ask("POST players/rating/complain", ("answer", answer), ("star", 3), ("comment", comment));
        await Close(2, "Thought better of");
        await Close(1, "More ducks!");
        Assert.Equal(["3: More ducks!"], (await Backend.Letters(services.Place)).Select(letter => letter.Text));
    }
}
