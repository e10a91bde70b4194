/*
 * Checks how BOTHelpers fills empty seats, names bots and locks in heroes. The tests reach it
 * through the static GameVars.playersList: they seat players there, call the helper and read the
 * results back. That list outlives a single test, so the constructor empties it before each one,
 * and the match loop starts a new list every round.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The bots in a match's empty seats.</summary>
public sealed class LineUpTests : InWorld
{
    public LineUpTests()
    {
        Documents.Add();
        GameVars.playersList = [];
    }

    static PlayerInfo Sit(GameVars.GameTeam team, GameVars.TypeOfHero hero = GameVars.TypeOfHero.undefined)
    {
        var player = new PlayerInfo { playerID = GameVars.playersList.Count + 1, gameTeam = team, heroType = hero };
        GameVars.addPlayerToList(player);
        return player;
    }

    [Fact]
    public void Each_match_has_another_line_up_and_no_side_has_a_hero_or_a_name_twice()
    {
        HashSet<string> seen = [];
        var taken = ""; // the lobby has given it to somebody
        for (var match = 0; match < 20; match++)
        {
            GameVars.playersList = [];
            Sit(GameVars.GameTeam.TeamA, GameVars.TypeOfHero.cop);
            Sit(GameVars.GameTeam.TeamA, GameVars.TypeOfHero.mimi).heroName = taken;
            BOTHelpers.FillEmptySlotsWithBots();
            BOTHelpers.LockInBots();
            var players = GameVars.playersList;
            // Two seated players leave eight seats in a match of ten. A bot's ID is the negative
            // of its place in the list, so the first bot, third in line, gets -3.
            Assert.Equal([-3, -4, -5, -6, -7, -8, -9, -10], players.Skip(2).Select(player => player.playerID));
            Assert.Equal(9, players.Skip(1).Select(player => player.heroName).Distinct().Count());
            // The last bot's name goes to a seated player in the next match, so the helper has to
            // avoid names held by people as well as those of other bots.
            taken = players[^1].heroName;
            foreach (var side in players.GroupBy(player => player.gameTeam))
                Assert.Equal(5, side.Select(player => player.heroType).Distinct().Count());
            Assert.All(players.Skip(2), bot => Assert.True(bot is { isBot: true, isLockedIn: true, skin: 0, gliderSkin: < 3, country.Length: 2 }));
            seen.Add(string.Join(' ', players.Select(player => player.heroType)));
        }
        Assert.Equal(20, seen.Count);
    }

    [Fact]
    public void A_player_who_chose_nothing_gets_a_free_hero_where_no_room_waits_for_him()
    {
        var late = Sit(GameVars.GameTeam.TeamB);
        BOTHelpers.LockInPlayers(GameModeType.casual, [GameVars.TypeOfHero.thief]);
        Assert.False(late.isLockedIn);
        BOTHelpers.LockInPlayers(GameModeType.fakeCasual, [GameVars.TypeOfHero.thief]);
        Assert.Equal((true, GameVars.TypeOfHero.thief), (late.isLockedIn, late.heroType));

        // Nobody is left without a hero when the free ones are all taken.
        var later = Sit(GameVars.GameTeam.TeamB);
        // The one free hero now belongs to the first player on the same side, so the helper must
        // pick from beyond the list it is given.
        BOTHelpers.LockInPlayers(GameModeType.fakeCasual, [GameVars.TypeOfHero.thief]);
        Assert.True(later.heroType is not (GameVars.TypeOfHero.thief or GameVars.TypeOfHero.undefined));
    }

    /// <summary>Too few names make everybody a "BOT"; ten suffice; a region or a kind of match without names takes the first ones.</summary>
    [Theory]
    [InlineData(9, "BOT")]
    [InlineData(10, "name")]
    public void Names_come_from_the_document_if_it_has_enough(int count, string expected)
    {
        var names = string.Join(',', Enumerable.Range(0, count).Select(index => $$"""{ "nickname": "name{{index}}", "country": "IT" }"""));
        // The document holds only casual names while the call below asks for fakeCasual, so the
        // lookup has to fall back on the first list it finds.
        Resources.Add("few names", () => $$"""{ "regions": [{ "region": "elsewhere", "modes": [{ "mode": "casual", "bot_profile_list": [{{names}}] }] }] }""");
        List<BotProfile> used = [];
        Assert.StartsWith(expected, BOTHelpers.RandomBotName(used, GameModeType.fakeCasual, "few names").nickname);
        // A name drawn from the document is recorded in the used list; the fallback "BOT" is not,
        // so it can be given repeatedly.
        Assert.Equal(expected == "BOT" ? 0 : 1, used.Count);
    }
}
