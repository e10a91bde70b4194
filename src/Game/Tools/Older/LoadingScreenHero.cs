/*
 * Shows who plays on each side while a match is loading. The constructor does all the work: it
 * makes ten cards, lays them out in two rows of five, hides them, and then has Fill show and fill
 * one for each player who gets a place. Nothing is updated later, so a changed list of players
 * needs a new screen.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The oldest screen before a match: five phones for each side, and in each whom a player has chosen.</summary>
public sealed class LoadingScreenHero : Element
{
    const int sideSlots = 5;

    readonly Element[] phones;

    /// <param name="isWatched">Who only watches reads that he has to wait.</param>
    public LoadingScreenHero(IReadOnlyList<PlayerInfo> players, bool isWatched)
    {
        (Name, Dock, Back) = ("older versus", Dock.Fill, new() { Fill = Theme.Ground, Corner = 0 });
        // The order matters: cards 0 to 4 belong to team A and 5 to 9 to the other side. Both the
        // rows and the filling below count on it.
        phones = [.. Enumerable.Range(0, 2 * sideSlots).Select(_ => new Element { Size = new(200, 270), Back = Theme.DarkCard })];
        Children =
        [
            new Column
            {
                Dock = Dock.Centre, Gap = 40, Align = Align.Centre,
                Children = [.. phones.Chunk(sideSlots).Select(side => new Row { Gap = 16, Height = 270, Children = [.. side] })],
            },
            new Label("Please wait...") { Name = "pleaseWait", Dock = Dock.Centre, IsActive = isWatched, Style = Theme.Heading },
        ];
        foreach (var phone in phones)
            phone.SetActive(false);
        // Whoever is not in team A lands in the second group. Zip ends with the shorter list, so
        // with three players two cards stay hidden, and a sixth player is left out.
        foreach (var side in players.GroupBy(player => player.gameTeam == GameVars.GameTeam.TeamA))
            foreach (var (player, phone) in side.Zip(phones.Skip(side.Key ? 0 : sideSlots).Take(sideSlots)))
                Fill(phone, player);
    }

    [Page("Older versus")]
    static LoadingScreenHero Example() => new([.. GameVars.AllHeroes.Take(2 * sideSlots).Select((hero, number) => new PlayerInfo
    {
        heroName = $"Player {number + 1}", heroType = hero, gameTeam = number % 2 == 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB,
    })], isWatched: false);

    /// <summary>
    /// Replaces the children outright, so nothing of an earlier player would remain on the card.
    /// </summary>
    static void Fill(Element phone, PlayerInfo player)
    {
        phone.SetActive(true);
        phone.Children =
        [
            new Image(Pictures.Hero(player.heroType)) { Dock = Dock.TopCentre, Position = new(0, -14), Size = new(150) },
            new Image(Pictures.Find($"power_{player.lobyAbbility}")) { Dock = Dock.TopRight, Position = new(-8, -8), Size = new(40) },
            new Column
            {
                Dock = Dock.BottomStrip, Height = 92, Padding = 12, Gap = 4, Align = Align.Stretch,
                Children =
                [
                    new Label { Key = $"hero_{player.heroType}", Height = 30, Fits = true, Overflow = Overflow.Run, Align = Align.Centre, Style = Theme.Heading with { Upper = true } },
                    new Label(player.heroName) { HasTags = false, Height = 26, Overflow = Overflow.Shorten, Align = Align.Centre, Style = Theme.Body },
                ],
            },
        ];
    }
}
