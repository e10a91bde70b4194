/*
 * Plays one story between two players, in which each deed must give exactly the expected hints to
 * the expected people. A handler on the backend's Told event gathers them in a list that Hears
 * empties before a deed and reads after it. The deeds build on each other, from founding a clan to
 * deleting an account, so their order matters.
 */
namespace Ruckus.Tests.Services;

/// <summary>Who is online sees at once what others have done. With another hint, or none, his program would go on showing what was.</summary>
public sealed class HintTests(LocalServices services) : IClassFixture<LocalServices>
{
    [Fact]
    public async Task Whoever_is_concerned_hears_of_it()
    {
        var (anna, ben, clan) = (await services.NewPlayer(), await services.NewPlayer(), $"Toys {Guid.NewGuid():N}"[..20]);
        List<(int Player, Hint Hint)> told = [];
        // Gathers the hints of all deeds, for the check at the end.
        List<Hint> known = [];
        services.Backend.Told += (player, hint, _) => told.Add((player, hint));

        await Hears(() => anna.Ask("POST clan/create", ("clanName", clan)), "Anna: Clan");
        await Hears(() => services.Backend.AskClan(ben.Id, clan), "Anna: Request");
        // A request to join a clan is answered under "clan" and the player's number, one for
        // friendship under the number alone.
        await Hears(() => services.Backend.Settle(anna.Id, $"clan{ben.Id}", accepts: true), "Anna: Clan, Ben: Clan Notice");
        await Hears(() => services.Send("POST index2.php", anna.Token, ("RequestName", "changeClanMemberRole"), ("memberPlayerID", ben.Id), ("memberRole", "vip")),
            "Anna: Clan, Ben: Clan Notice");
        await Hears(() => anna.Ask("POST clan/change-info", ("clanName", clan), ("newDescription", "We play")), "Anna: Clan, Ben: Clan");
        await Hears(() => services.Backend.LeaveClan(anna.Id, ben.Id), "Anna: Clan, Ben: Notice Removed");
        await Hears(() => ben.Ask("POST friends/request", ("toUserID", anna.Id)), "Anna: Request");
        await Hears(() => services.Backend.Settle(anna.Id, $"{ben.Id}", accepts: true), "Anna: Friends, Ben: Friends Notice");
        await Hears(() => ben.Ask("POST players/set-avatar", ("avatarID", "avatar_2")), "Ben: Person");
        await Hears(() => services.Backend.SettleCup("cup", 1, [ben.Id]), "Ben: Notice");
        // Comes last because it ends Ben's account, and after the friendship, without which Anna
        // wouldn't be concerned.
        await Hears(() => ben.Send("POST players/delete"), "Anna: Friends, Ben: Deleted Friends");
        // Each value of Hint must have been heard at least once, so a new one needs a deed here.
        Assert.Equal(Enum.GetValues<Hint>(), known.Distinct().Order());

        async Task Hears(Func<Task> deed, string expected)
        {
            told.Clear();
            await deed();
            known.AddRange(told.Select(one => one.Hint));
            // Hints told twice count once, and people and hints are sorted: expected texts must be
            // in alphabetical order, as in "Clan Notice". Whoever isn't Anna is called Ben.
            var heard = string.Join(", ", told.Distinct().GroupBy(one => one.Player == anna.Id ? "Anna" : "Ben").OrderBy(one => one.Key)
                .Select(one => $"{one.Key}: {string.Join(' ', one.Select(hint => $"{hint.Hint}").Order())}"));
            if (heard != expected)
                Assert.Fail($"""
                    It concerns {expected}, and told are {heard}.
                    Anna reads {(await anna.Send("GET notifications")).Text}
                    Ben reads {(await ben.Send("GET notifications")).Text}
                    A notice is for whom something has become so, not for whom it was so before. If it is news for all who read it here, this deed's line above says so.
                    """);
        }
    }
}
