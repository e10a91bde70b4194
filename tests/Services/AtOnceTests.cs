/*
 * Sends the game's requests twice in a row and then twice at once, from the same starting
 * accounts, and demands the same statuses and the same sum of numbers in the four accounts. Along
 * the way it looks for other faults, such as prices of nothing, endless money, lost notices and
 * counts that are not set back. The big loop goes through requests and their variants and sorts
 * them into lists, and the phases after it work on those lists, moving the clock and at last
 * deleting the player. Local functions share the variables clan and given, and Restore brings
 * accounts and clans back to the start before a new try. Faults are gathered as text and asserted
 * together at the end, with a ledger of what the requests answer and change.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>A tap that arrives twice at the same moment does what two taps do, one after the other.</summary>
public sealed partial class AtOnceTests(KeptServices services) : IClassFixture<KeptServices>
{
    /// <summary>
    /// Requests with this prefix all go to one address and differ by a RequestName field, which
    /// Send makes of what follows the prefix.
    /// </summary>
    const string form = "POST index2.php ";
    /// <summary>
    /// Enrich gives rich plus the currency's own number of each currency, so a balance below that
    /// sum shows that the player has paid.
    /// </summary>
    const int rich = 100_000;
    /// <summary>
    /// This text is looked for in the stored record after each first request, so it must not occur
    /// there for another reason, nor hold characters that JSON would escape.
    /// </summary>
    const string unread = "You are in the clan now.";

    /// <summary>Requests of which the first one in a player's life costs less, and not the first one of each day.</summary>
    static readonly string[] cheaperOnce = [];

    /// <summary>
    /// With which fields each request is granted, where it matters in several ways. {clan} is his own, with the other one in it, and the asker would like to join;
    /// {theirs} the other one's, {new} a name that nobody has. He has a {friend}, an {asker} would like to be one, and he has asked {asked}.
    /// </summary>
    static readonly Dictionary<string, string> fields = new()
    {
        ["POST achievements/claim"] = "achievementName=wins",
        ["POST addMaxGridUnits"] = "heroID=grandma",
        ["POST adventure/deck/claim"] = "type=free | type=premium | type=free&at={checkpoint}",
        ["POST cards/equip"] = """heroID=cop&itemIDs=["hot_pants"]&delete=0""",
        ["POST cards/remove-items-flag"] = "itemID=hot_pants",
        ["POST cards/unequip"] = "heroID=cop&itemID=hot_pants",
        ["POST cards/upgrade"] = "itemID=hot_pants | itemID=angry_toaster | itemID=cape_and_cutlery",
        ["POST clan/change-info"] = "clanName={clan}&newDescription=We play",
        ["POST clan/create"] = "clanName={new}",
        ["POST daily-quests/claim"] = "questID=1",
        ["POST daily-quests/piggy-bank"] = "type=free | type=premium",
        ["POST decks/claimfree"] = "freedeck=1 | freedeck=2",
        ["POST event/tournament/buy/defeat"] = "heroID=cop",
        ["POST event/tournament/buy/hero"] = "heroID=butcher",
        ["POST event/tournament/claim"] = "rewardID=1&bonusReward=0 | rewardID=2&bonusReward=0 | rewardID=1&bonusReward=1&with={bonus}",
        ["POST event/tournament/claim/hero"] = "rewardID=1&heroID=grandma",
        ["POST formation/save"] = "heroes={}",
        ["POST friendRequest"] = "toUserID={other}",
        ["POST friends/remove"] = "removeUserID={friend}",
        ["POST friends/request"] = "toUserID={other} | toUserID={asker}",
        ["POST players/experience/answer"] = "answer=1",
        ["POST players/free-hero"] = "heroID=thief",
        ["POST players/hero-quests-buy"] = "heroID=grandma",
        ["POST players/set-avatar"] = "avatarID=avatar_2",
        ["POST players/set-player-info"] = "nickname=Ann {me}&gender=HIDDEN&country=GB | nickname=Ann {me}&gender=HIDDEN&country=GB&of={clan}",
        ["POST players/single"] = """
            battleHistories=[{"playerID":{me},"status":"win","team":"TeamA","kills":3}] | battleHistories=[{"playerID":{me},"status":"lose","team":"TeamA"}]
            """,
        ["POST players/tutorialProgress"] = "tutorialProgress=1",
        ["POST players/tutorialVideoProgress"] = "tutorialProgress=1",
        ["POST plantsEquipAction"] = "plantID=3&oldPlantID=1",
        ["POST plantsUnlock"] = "plantID=4",
        ["POST plantsUpgrade"] = "plantID=1",
        ["POST shop/purchase/booster"] = "itemID=booster",
        ["POST shop/purchase/card"] = "itemID={card} | itemID=hot_pants&dust_type=1&currencyType=soft_currency | itemID=angry_toaster&dust_type=1&currencyType=soft_currency | itemID=cape_and_cutlery&dust_type=1&currencyType=soft_currency",
        ["POST shop/purchase/deck"] = "deckID=shopDeck1",
        ["POST shop/purchase/glider"] = "gliderID=2",
        ["POST shop/purchase/gold"] = "packageID=goldBundle1",
        ["POST shop/purchase/hero"] = """
            heroID=foodini&skinID=0&currencyType=hard_currency | heroID=foodini&skinID=0&currencyType=soft_currency
            | heroID=foodini&skinID=0&currencyType=black_market_hero_tile | heroID=grandma&skinID=1&currencyType=hard_currency
            | heroID=grandma&skinID=1&currencyType=black_market_skin_tile
            """,
        ["POST shop/purchase/item-points"] = "heroID=grandma",
        ["POST shop/purchase/special"] = "itemID=specialOffer",
        ["GET clan"] = "userID={me}&clanName={clan}",
        ["GET clan/leaderboard"] = "type=global&clanName=&of={clan} | type=global&clanName={clan}",
        ["GET clan/review"] = "clanName={theirs}",
        ["GET leaderboard"] = "leaderboardType=regional | leaderboardType=global | leaderboardType=friends",
        ["GET players/search"] = "nickname=layer",
        [form + "changeClanInfo"] = "clanName={clan}&newDescription=We play",
        [form + "changeClanMemberRole"] = "clanName={clan}&memberPlayerID={other}&memberRole=owner",
        [form + "createNewClan"] = "clanName={new}",
        [form + "claimAchievementReward"] = "group_ID=wins",
        [form + "finishBuildingUpgrade"] = "type=mainBuilding",
        [form + "finishNowBuildingUpgrade"] = "type=mainBuilding",
        [form + "friendRequest"] = "toPlayerID={other}",
        [form + "getClanChatMessageHistory"] = "clan_ID={clan}",
        [form + "getClanReview"] = "clanName={theirs}",
        [form + "getMyClanReview"] = "clanName={clan}",
        [form + "getPlayerLeaderboard"] = "type=global&start_from=0&length=100",
        [form + "insertClanPageID"] = "clanName={clan}&clan_page_ID=12",
        [form + "joinClan"] = "clanName={theirs}",
        [form + "leaveClan"] = "clanName={clan}&memberPlayerID={other}",
        [form + "removeFriend"] = "removePlayerID={friend}",
        [form + "resolveRequest"] = "requestID={asker}&answer=true | requestID={asker}&answer=false",
        [form + "storeChatMessage"] = "clan_ID={clan}&message=hello",
        [form + "upgradeBuildingRequest"] = "building_type=mainBuilding",
    };

    /// <summary>Where somebody else is given something else: how his account differs then.</summary>
    static readonly Dictionary<string, Action<Account>> states = new()
    {
        ["{checkpoint}"] = account => account.Adventure = new() { Quest = 6, Chest = 5 },
        ["{bonus}"] = account => account.Tournament.HasBonus = true,
    };

    /// <summary>Tests of a request may say it themselves.</summary>
    internal static string FieldsOf(string request) => fields.GetValueOrDefault(request) ?? typeof(AtOnceTests).Assembly.GetTypes()
        .SelectMany(type => type.GetCustomAttributes<GrantedAttribute>()).FirstOrDefault(one => one.Request == request)?.Fields ?? "";

    /// <summary>
    /// Stands in the order of people, so that an index into one fits the other. The player himself
    /// has the empty prefix: a hint to him is noted as "program hears", one to the friend as "the
    /// friend's program hears".
    /// </summary>
    static readonly string[] whose = ["", "the other's ", "the friend's ", "the asker's "];

    /// <summary>Nobody is granted this here: nothing is sold for real money.</summary>
    static readonly string[] refused = ["POST shop/purchase/bundle"];

    /// <summary>A rule that is misread would sell for nothing. These are free here: nothing new stands in the team, the entry is paid, the builders are busy, and chests are the smaller ones.</summary>
    static readonly HashSet<string> sold = [.. ContractTests.Requests.Where(type => type.IsAssignableTo(typeof(IPriced)) || type.Name.StartsWith("Buy")).Select(ContractTests.NameOf)
        .Except([.. refused, "POST formation/save", form + "payForLeague", form + "upgradeBuildingRequest",
            $"POST {OpenQuestChest.Name}", $"POST {OpenAdventureChest.Name}"])];

    /// <summary>These are there to change what others bring, or take it back: a larger pack, an emptied chest, other quests, all plants at once, a bare place.</summary>
    static readonly string[] turning = ["POST shop/purchase/booster", "POST daily-quests/piggy-bank", "POST daily-quests/refresh", "POST plantsUnlockAll", "POST cards/unequip"];

    /// <summary>
    /// One fact holds all phases, because the later ones need the lists that the loop fills. A
    /// fault doesn't end the run, so one run reports them all; only the few plain asserts on the
    /// way stop it at once.
    /// </summary>
    [Fact]
    public async Task Every_request_that_comes_twice_at_once_counts_as_two_in_a_row()
    {
        services.Pass(TimeSpan.FromDays(14)); // the tournament's week
        // Ids are searched for below as plain text in records, answers and hints. Short ones would
        // also be found inside counts and prices.
        await services.CountPlayersFrom(7_000_001);
        Player[] people = [await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer()];
        var (me, other, friend, asker) = (people[0], people[1], people[2], people[3]);
        // Pairs each player with his placeholder. Ids in faults and ledger lines are replaced by
        // it, so the ledger doesn't depend on which ids were given out.
        var named = people.Zip(["{me}", "{other}", "{friend}", "{asker}"]).ToArray();
        foreach (var (index, one) in people.Index())
            await services.Set(one, account =>
            {
                // Enrich has to come before Differ and the lines below, as it sets whole objects
                // and lists anew, the notices among them.
                Enrich(account, services.Backend.Now);
                if (one != me)
                {
                    // The index is 1, 2 or 3 here, since the player himself is 0, and Differ picks
                    // a country by it. For 2, gold becomes 22, silver 26, bronze 34 and the league
                    // 3. It overwrites medals and points that Enrich has set alike for all.
                    Differ(account, index);
                    (one == friend ? account.Friends : one == asker ? account.Asked : []).Add(me.Id);
                    return;
                }
                // A friendship stands in both accounts, and a request in Asked of the one and
                // AskedBy of the other. These two lines are the player's half of what the friend
                // and the asker were given.
                account.Friends.Add(friend.Id);
                account.AskedBy.Add(asker.Id);
                account.Notices.Add(new() { At = services.Backend.Now, Text = "You are friends now.", From = friend.Id });
                account.Notices.Add(new() { At = services.Backend.Now, Title = "Toys", Text = unread }); // two are new, and one isn't
                // Lies between the notice of five hours ago, which Enrich puts there, and the two
                // added just now.
                account.NoticesRead = services.Backend.Now.AddHours(-1);
                // The butcher gets 2, 1, 4 and 7, joffrey 3, 3, 5 and 17, so figures of the two
                // heroes can't be exchanged unnoticed.
                foreach (var (more, hero) in new[] { "butcher", "joffrey" }.Index())
                    (account.Hero(hero).BonusPoints, account.Hero(hero).Mastery, account.Hero(hero).MasteryKills, account.Hero(hero).StoryCards) = (2 + more, 1 + 2 * more, 4 + more, 7 + 10 * more);
            });
        // This is what Restore returns to. Whatever a request needs in an account has to be there
        // before this line, or be added in Restore.
        var before = await Stored();
        var offers = (await me.Ask("GET shop"))["shop_items"];
        // Which card the shop offers is only known now, so the fields name it as {card} and Fill
        // puts it in.
        var card = offers.First(offer => offer["type"].Text == "items")["itemID"].Text;
        List<string> faults = [];
        // QuestionOf works by names of hidden members and gives null if there is no field
        // "answer". Without this check a renamed field would make all questions look like changes,
        // and the search for forgotten changes would find nothing and pass.
        Assert.NotNull(QuestionOf($"GET {ReadClan.Name}"));
        var known = ContractTests.Requests.Select(ContractTests.NameOf).ToHashSet(); // others are older programs'
        var pressed = ShownPriceTests.Places.Select(place => ContractTests.NameOf(place.Request)).ToHashSet();
        List<(string Of, string Line)> ledger = [];
        Dictionary<string, string> answers = [], granted = [];
        List<(string Request, string Wanted)> paid = [], paying = [], naming = [];
        List<(string Request, bool IsPaid, (string, object)[] Given, string Record)> usedUp = [];
        List<(string Request, (string, object)[] Given, string Record, int Times)> spent = [];
        // Restore writes a new name here for each try, and Fill and Clan read it, so fields filled
        // before a Restore name a clan that is gone.
        var clan = "";
        // Two requests run at the same time below, and both may raise the event, hence a queue
        // that bears several writers.
        ConcurrentQueue<string> heard = [];
        services.Backend.Told += (player, hint, from) => heard.Enqueue($"{whose.ElementAtOrDefault(Array.FindIndex(people, one => one.Id == player))}program hears {hint} {from}");
        // Left out of the loop, since the player would be gone for all that follows. It is sent
        // twice at once at the very end.
        const string delete = "POST players/delete";
        // Each variant between the bars is a round of its own: "freedeck=1 | freedeck=2" makes
        // two. A request without fields still gets one round, with empty text, because empty
        // entries are kept. The fixed order keeps the ledger's lines in place.
        foreach (var (request, wanted) in services.Backend.RequestNames.Order(StringComparer.Ordinal).Where(name => name != delete)
            .SelectMany(name => FieldsOf(name).Split('|', StringSplitOptions.TrimEntries), ValueTuple.Create))
        {
            // Send reads given at the moment it is called. Each later assignment to it therefore
            // changes what the following calls send.
            var given = await Restore(wanted);
            var (restored, had) = (await Stored(), await Money());
            // Founding and joining a clan in Restore may give hints of their own, which don't
            // belong to the request.
            heard.Clear();
            var there = await Clan();
            // The order inside the tuple counts: money and record are read after the first request
            // and before the second. Later checks take the difference to restored for the first
            // one's effect, and the difference to after for the second one's.
            var (first, once, stored) = (await Send(), await Money(), await services.Stored(me));
            var between = Sum(stored);
            if (!stored.Contains(unread))
                faults.Add($"{request} {wanted} throws away a notice that the player hasn't read yet: those are newer than account.NoticesRead");
            // Handed walks through the answer, also through JSON that stands in it as text, and
            // gives each thing with its amount. If a card is listed twice with 3 each, the record
            // must hold at least 6 more copies than before. More is allowed, less is a fault.
            if (first.Status == 200 && request.StartsWith("POST"))
                faults.AddRange(from one in Handed(first.Text).GroupBy(one => one.Id, one => one.Amount)
                    let came = Has(stored, one.Key) - Has(restored[0], one.Key)
                    where came < one.Sum()
                    select $"{request} {wanted}: the player sees {one.Sum()} {one.Key} come, and his account gets {came}. Whoever lists a thing credits it, as Dealer.Hand does");
            // Year, month, day and time stand from large to small with fixed widths, so comparing
            // the texts compares the moments. A later moment is only accepted under a name that
            // Ahead knows.
            var now = GameClock.Text(services.Backend.Now);
            faults.AddRange(Ledger.Values(first.Text).Where(value => Moment().IsMatch(value.Value) && string.CompareOrdinal(value.Value, now) > 0 && !Ahead().IsMatch(value.Key))
                .Select(value => $"{request} {wanted}: it is {now}, and {value.Key} says {value.Value}. If that has been, it was moved into the game's zone twice: GameClock.At takes seconds of the world's time, "
                    + "and what an account or Person keeps has the game's already. If it is still to come, let its name say so, as start_date, expires or ready_at do"));
            // The first answer is used again, so this sends only the second of the two.
            var inARow = new[] { first, await Send() };
            var after = await Stored();
            // A granted request about a clan or friends that leaves accounts, clan and hints
            // untouched means that the situation for it is missing, and the comparison below would
            // prove nothing. Questions are excepted, as they are meant to change nothing.
            if ((wanted.Contains("{clan}") || request.Contains(" friends/")) && first.Status == 200 && QuestionOf(request) is null && heard.IsEmpty && after.SequenceEqual(restored) && there == await Clan())
                faults.Add($"{request} {wanted} is granted and changes nothing for anybody, so nothing about it is tried: {nameof(Restore)} founds the clan here, and has to give it what the request is about. Among people, {{asked}} is one whom he has asked to be a friend");
            faults.AddRange((await services.Disagreements()).Select(fault => $"{request} {wanted}: {named.Aggregate(fault, (text, one) => text.Replace($"{one.First.Id}", one.Second))}"));
            // With equal prices both purchases should change the sum equally. If one costs 50 and
            // brings 3 copies, the sum falls by 47 each time; a second one that falls by 50 has
            // only replaced what was there.
            if (request.Contains("/purchase/") && inARow.All(answer => answer.Status == 200) && had - once == once - await Money() && between - Sum(restored[0]) != Sum(after[0]) - between)
                faults.Add($"{request} {wanted} costs the same the second time, and brings something else: {string.Join(", ", Ledger.Changes(restored[0], after[0]))}. Does it replace what the player has, and not add to it?");
            // Statuses are sorted and each record is reduced to one number, so neither the order
            // of the two answers nor which cards came can make a difference, only how much.
            var expected = $"{Outcome(inARow)} {string.Join(' ', after.Select(Sum))}";
            // Each line is written under its request and fields: the first answer's status and
            // values, what changed for each player after both requests, and the hints, sorted and
            // without repeats because their order isn't fixed.
            ledger.AddRange(Ledger.Values(inARow[0].Text).Select(value => $"answers {value.Key} {value.Value}").Prepend($"answers {inARow[0].Status}")
                .Concat(people.Index().SelectMany(one => Ledger.Changes(restored[one.Index], after[one.Index]).Select(change => $"twice: {whose[one.Index]}{change}")))
                .Concat(heard.Distinct().Order(StringComparer.Ordinal))
                .Select(line => ($"{request} {wanted}".TrimEnd(), named.Aggregate(line, (text, one) => text.Replace($"{one.First.Id}", one.Second)))));
            // Splitting a text at an id gives one piece more than the id occurs, so a longer array
            // means that the player's own id was added to his own record.
            foreach (var (index, one) in people.Index())
                if (after[index].Split($"{one.Id}").Length > restored[index].Split($"{one.Id}").Length || heard.Any(line => line.StartsWith($"{whose[index]}program") && line.EndsWith($" {one.Id}")))
                    faults.Add($"{request} {wanted}: {named[index].Second} is told of himself, where another player is meant: {string.Join(", ", Ledger.Changes(restored[index], after[index]).Concat(heard).Where(line => line.Contains($"{one.Id}")))}. "
                        + "Who gets a notice or a hint has to read of whoever has asked, account.Id");
            // Remembers the requests that leave the player's id in somebody else's account. They
            // are sent again before he is deleted, to see whether he is taken out everywhere.
            if (known.Contains(request) && people.Index().Any(one => one.Item != me && after[one.Index].Split($"{me.Id}").Length > restored[one.Index].Split($"{me.Id}").Length))
                naming.Add((request, wanted));
            // Of several variants the longest granted answer is kept.
            if (inARow[0].Status == 200 && inARow[0].Text.Length > answers.GetValueOrDefault(request, "").Length)
                answers[request] = inARow[0].Text;
            var isPaid = false;
            // Set serves for reading here, as the function changes nothing. Currencies are looked
            // at one by one, so an exchange counts as paid even if the sum of all money rises.
            await services.Set(me, account => isPaid = account.Purse.Any(left => left.Value < rich + (int)left.Key));
            if (sold.Contains(request) && !isPaid && first.Status == 200)
                faults.Add($"{request} costs nothing");
            if (isPaid && known.Contains(request) && !pressed.Contains(request))
                faults.Add($"{request} takes money: {nameof(ShownPriceTests)} has to press its button, to see that the page says how much");
            // True if nobody else is touched, no hint is given and one single value of his record
            // differs. The check with two friends further down leaves such requests alone.
            var onlyChooses = heard.IsEmpty && after[1..].SequenceEqual(restored[1..]) && Ledger.Changes(restored[0], after[0]).Count() == 1; // whom he likes best, for example
            const int enough = 100;
            // A request goes into one of the two lists only. One that takes some currency is paid,
            // also if it brings more of another; paying has those that take nothing and raise the
            // sum. Later both are combined in search of an endless gain.
            if (known.Contains(request) && (isPaid || once > had))
                (isPaid ? paid : paying).Add((request, wanted));
            if (known.Contains(request) && request.StartsWith("POST") && first.Status == 200 && between != Sum(restored[0]))
            {
                // The second request left the sum as it was, so the thing is used up for now. The
                // record after it is the state from which a later day is tried.
                if (between == Sum(after[0]))
                    usedUp.Add((request, isPaid, given, after[0]));
                else if (!request.Contains("/claim")) // that has to be earned anew
                    for (var (more, isGranted) = (2, true); isGranted && more < 12; more++)
                    {
                        var (status, text) = await Send();
                        isGranted = status == 200;
                        // Only a refusal for now is noted, with the record at that moment. Two
                        // weeks later it must have ended.
                        if (text.Contains($"{Reason.NotNow}"))
                            spent.Add((request, given, await services.Stored(me), more));
                    }
                // The first granted variant without a brace is kept for the trial of orders.
                // Placeholders need a clan or other people, which that trial doesn't set up, and
                // the turning ones change what others bring by their nature.
                if (!request.StartsWith(form) && !wanted.Contains('{') && !turning.Contains(request))
                    granted.TryAdd(request, wanted);
            }
            var times = 2;
            // Goes on asking as long as the last request raised the sum of money. It ends at the
            // first one that brings nothing, or at a hundred, which then counts as endless. Paid
            // requests don't enter it.
            for (had = once; !isPaid && times < enough && await Money() is var has && has > had; times++, had = has)
                await Send();
            if (times == enough)
                faults.Add($"{request} gives money as often as one asks");
            given = await Restore(wanted);
            // Neither call waits for the other, so both may read the account before one of them
            // has written. If a request isn't guarded against that, both are granted, or one
            // result is lost.
            var atOnce = await Task.WhenAll(Send(), Send());
            var met = $"{Outcome(atOnce)} {string.Join(' ', (await Stored()).Select(Sum))}";
            // Different statuses are a fault at once. If only the sums differ, the two in a row
            // are repeated twice from the start: only when both repeats give the expected text
            // again is the result not a matter of chance, and the difference a fault.
            if (met != expected && (Outcome(atOnce) != Outcome(inARow) || (await InARow(), await InARow()) == (expected, expected))) // or chance decides how much it brings
                faults.Add($"{request} {wanted}: {met} in place of {expected}, which are the answers and the sum of each account. Does it decide by something that a class keeps here? Other processes have the same store: it stands there, or in the account");
            if (inARow[0].Status != 200 && !refused.Contains(request))
                faults.Add($"{$"{request} {wanted}".TrimEnd()} is refused: {inARow[0].Text} Say on the class of its tests with which fields it is granted, such as [Granted(\"{request}\", \"friend={{friend}}\")]. "
                    + $"If he has to be in a clan for it, also where it has no fields, write of={{clan}} there: then he leads one. What else his account has to have, {nameof(Enrich)} gives him here");

            // Only questions get here with any text, since Forgotten is empty for all other
            // requests.
            if (await Forgotten() is { Length: > 0 } forgotten)
                faults.Add($"{request} is a question, and what it changes in the account is forgotten: {forgotten}. Ask with an IAsk, or answer by GetAndKeep");
            // The same request is sent by the other one, who is a plain member. Clan leaves out
            // his own entry and lines, so any difference that remains is a change he made to what
            // belongs to all.
            if (wanted.Contains("{clan}") && !request.StartsWith("GET"))
            {
                given = await Restore(wanted);
                var ours = await Clan();
                await Send(other.Token);
                if (string.Join(", ", Ledger.Changes(ours, await Clan())) is { Length: > 0 } changed)
                    faults.Add($"{request} lets any member change the clan: {changed}. Clans.Led asks for his rank; what is a member's own stands in his entry there");
            }

            // Here the friend is let into the clan and made a second leader, who should hear whom
            // the request is about and not just who sent it.
            if (wanted.Contains("{clan}") && wanted.Contains("{other}") && !request.StartsWith("GET"))
            {
                given = await Restore(wanted);
                await services.Backend.AskClan(friend.Id, clan);
                await services.Backend.Settle(me.Id, $"clan{friend.Id}", accepts: true);
                await me.Ask(form + "changeClanMemberRole", ("clanName", clan), ("memberPlayerID", friend.Id), ("memberRole", "admin"));
                var knew = await services.Stored(friend);
                // Joining and the new rank have caused hints and notices already. The record is
                // taken and the queue emptied after them, so that only the request's own news is
                // compared.
                heard.Clear();
                await Send();
                var news = await services.Stored(friend) + string.Concat(heard.Where(line => line.StartsWith(whose[2])));
                if (Names(news, me) > Names(knew, me) && Names(news, other) == Names(knew, other))
                    faults.Add($"{request} {wanted}: another leader of the clan is told of {{me}}, who has asked, and not of {{other}}, whom it is about. The request's own field says who that is");

                static int Names(string text, Player one) => text.Split($"{one.Id}").Length;
            }

            // Applies to requests about another person, outside a clan. The first placeholder
            // found decides who he is; if there is none the pattern doesn't match, as the default
            // pair has no player.
            if (request.StartsWith("POST") && first.Status == 200 && !wanted.Contains("clan}") && named[1..].FirstOrDefault(one => wanted.Contains(one.Second)) is ({ } them, var name))
            {
                const int often = 12;
                var mine = await Restore(wanted);
                // The other one's record before he has done anything. Setting him back to it
                // before each turn lets one account play twelve different friends.
                var (fresh, money) = (await services.Stored(them), await Money());
                for (var turn = 1; turn <= often; turn++) // each time as another friend, who has never done it
                {
                    await services.Set(them, account => Become(account, fresh));
                    // Turns the request round: where his name stood the player's is put, and the
                    // other one sends it with his own token.
                    given = Fill(wanted.Replace(name, "{me}"));
                    // Send comes first in the condition, so it runs in all twelve turns, though
                    // only the second is judged. It counts only if the player's money has grown,
                    // that is, if the first friend's request brought him something.
                    if (await Send(them.Token) is var (_, no) && turn == 2 && await Money() > money && no.Contains("\"You "))
                        faults.Add($"{request} {wanted}: a friend has done it for {{me}}, and the next one, who has done nothing yet, is refused by {no}. Whoever asks is account: what he has done is noted there, and asked there");
                }
                // Back to the player's own fields, because the turns above have left the reversed
                // ones in given.
                given = mine;
                if (await Money() > money && await Send() is { Status: not 200 } refusal) // a question may have to be answered first
                    faults.Add($"{request} {wanted}: {often} others have done it for {{me}}, and when he does it himself for the first time he is refused by {refusal.Text}. "
                        + "What he does and what is done for him are counted apart: ask in the account in which the request counts");
                // The second request for the same friend was refused. Sending it for the friend,
                // another friend and the first one again shows whether the account remembers all
                // of them or the last one only: 200 three times means the last one only.
                if (name == "{friend}" && inARow[1].Status != 200 && !onlyChooses)
                {
                    given = await Restore(wanted);
                    // The other one has to be a friend on both sides, or the request for him could
                    // be refused for want of friendship.
                    await services.Set(me, account => account.Friends.Add(other.Id));
                    await services.Set(other, account => account.Friends.Add(me.Id));
                    List<int> answered = [];
                    foreach (var whom in (string[])[name, "{other}", name])
                    {
                        given = Fill(wanted.Replace(name, whom));
                        answered.Add((await Send()).Status);
                    }
                    if (answered is [200, 200, 200])
                        faults.Add($"{request} {wanted} is refused the second time, and granted again as soon as it has been done for another friend: remember all for whom it has been done, not the last one. "
                            + "If it only says whom he has chosen, grant it as well when it is the same one again");
                }
            }

            const string madeUp = "nobody_knows_this";
            // Each field whose name ends with ID is replaced in turn by an invented id, from a
            // restored account, and the others stay as they are. The record must not contain the
            // invented id afterwards, whether the request was granted or not.
            foreach (var field in given.Select(one => one.Item1).Where(name => name.EndsWith("ID") && !request.StartsWith("GET")).ToList())
            {
                given = [.. (await Restore(wanted)).Select(one => one.Item1 == field ? (field, madeUp) : one)];
                await Send();
                if ((await services.Stored(me)).Contains(madeUp))
                    faults.Add($"{request} writes down whatever its {field} says: ask first whether there is such a thing, and whether it is the player's");
            }

            // "POST cards/equip" goes to "POST api/v1/cards/equip", while "POST index2.php
            // joinClan" goes to "POST index2.php" with RequestName=joinClan before the other
            // fields. Without a token the player himself is the sender.
            Task<(int Status, string Text)> Send(string? token = null) => request.StartsWith(form)
                ? services.Send("POST index2.php", token ?? me.Token, [("RequestName", request[form.Length..]), .. given])
                : services.Send(request.Insert(request.IndexOf(' ') + 1, "api/v1/"), token ?? me.Token, given);

            // The same two requests once more from a restored state, written in the form of
            // expected, so that the texts can be compared directly.
            async Task<string> InARow()
            {
                given = await Restore(wanted);
                return $"{Outcome([await Send(), await Send()])} {string.Join(' ', (await Stored()).Select(Sum))}";
            }

            // Calls the answering function itself on an account that was just read, and compares
            // the account before and after. What differs would be lost, since a question doesn't
            // write its account.
            Task<string> Forgotten() => QuestionOf(request) is not { } answer ? Task.FromResult("") : services.Read(async read =>
            {
                var account = await read.Account(me.Id);
                var had = account.Write();
                await answer(read, account, given);
                return string.Join(", ", Ledger.Changes(had, account.Write()));
            });
        }
        // All granted requests are sent forwards and then backwards first. Only if the ends differ
        // is it worth trying them in pairs, whose number grows with the square of the list.
        if (await Reversed([.. granted.Keys]) != "")
        {
            // The same request alone, from the same start, must end the same. Five comparisons
            // find those in which chance decides; they are taken out, or every pair with them
            // could look as if the order mattered. ContainsKey stops the rounds once a request is
            // gone.
            foreach (var request in granted.Keys.ToArray())
                for (var times = 0; times < 5; times++)
                    if (granted.ContainsKey(request) && Ledger.Changes(await Ended(request), await Ended(request)).Any())
                        granted.Remove(request); // chance decides what it brings
            List<string> told = [];
            // Each pair is taken once, because Reversed tries both orders itself. After three
            // findings the rest is skipped.
            foreach (var pair in granted.Keys.SelectMany((one, at) => granted.Keys.Skip(at + 1).Select(other => new[] { one, other })))
                if (told.Count < 3 && await Reversed(pair) is { Length: > 0 } changed)
                    told.Add($"{pair[1]} before {pair[0]} leaves another account than after it: {changed}. Does one of them set what it should add to, or go by what only the other one changes? "
                        + $"If it is there to change what others bring, it belongs to the list {nameof(turning)}");
            faults.AddRange(told);
        }
        // Looks for a circle: buying something and being paid for it may together leave more money
        // than before.
        foreach (var (back, wanted) in paying.DistinctBy(one => one.Request))
        {
            const int enough = 3, most = 100;
            var first = await Restore(wanted);
            // Starting at -1 lets the first round in. The request is then repeated until it brings
            // nothing by itself, a hundred times at most, so that a gain below can only come from
            // the purchase before it.
            for (var (paidOut, had) = (0, -1); paidOut < most && await Money() is var has && has > had; paidOut++, had = has)
                await me.Send(back, first); // until it only pays for what has been bought
            foreach (var (price, ofPrice) in paid)
            {
                // Both requests get the fields of both. Where a name occurs twice the paying
                // request's value stays, as it stands first.
                var (given, times) = (Fill($"{wanted}&{ofPrice}").DistinctBy(field => field.Item1).ToArray(), 0);
                for (Dictionary<Currency, int> had = await Purse(), has; times < enough; times++, had = has)
                {
                    if ((await me.Send(price, given)).Status != 200)
                        break;
                    await me.Send(back, given);
                    has = await Purse();
                    // A gain means that no currency has become less and the sum is larger. The
                    // first round without one ends the trial, and three in a row are a fault.
                    if (has.Any(left => left.Value < had[left.Key]) || has.Values.Sum() == had.Values.Sum())
                        break;
                }
                if (times == enough)
                    faults.Add($"{back} gives more than {price} takes, again and again");
            }
        }
        // Later phases reckon their moments from here and not from the present time, because the
        // clock is moved forwards and backwards between them.
        var begun = services.Backend.Now; // in the afternoon
        foreach (var (request, wanted) in paid)
        {
            services.Pass(begun - services.Backend.Now); // accounts are as new as at the beginning
            await Restore(wanted);
            List<int> prices = [];
            // Two purchases on the same day and a third on the next. Logging in after the clock
            // has moved lets the new day begin before the purchase.
            foreach (var days in (int[])[0, 0, 1])
            {
                services.Pass(TimeSpan.FromDays(days));
                await me.LogIn();
                var had = await Purse();
                await me.Send(request, Fill(wanted));
                // Counts only what became less, currency by currency, so money that the purchase
                // brings doesn't lower its price.
                prices.Add((await Purse()).Sum(left => Math.Max(0, had[left.Key] - left.Value)));
            }
            // Prices of 10, 20 and 20 are a fault, as the next day begins with the dear one. With
            // 10, 20 and 10 the cheaper first one has come back.
            if (prices[0] < prices[1] && prices[2] == prices[1] && !cheaperOnce.Contains(request))
                faults.Add($"{request} {wanted} costs {prices[0]}, then {prices[1]}, and on the next day {prices[2]} at once: is what makes the first one cheaper set back at midnight? account.Today begins anew then, but for Earlier. "
                    + $"If only the first one of his life is cheaper, it belongs to the list \"{nameof(cheaperOnce)}\"");
        }
        foreach (var (request, isPaid, given, record) in usedUp)
        {
            // One hour more than a day or a week shows which of the two terms applies. If the day
            // fits, the week isn't tried.
            foreach (var (days, term) in new[] { (1, "day"), (7, "week") })
                if (!SellsDays(days) && await IsGrantedAfter(24 * days + 1))
                {
                    // An hour less than the term is already past the last midnight, as begun is in
                    // the afternoon, so what ends at midnight is granted then. The call for the
                    // longer time is repeated because it leaves clock and account as they are just
                    // after a grant, from which IsTold reckons the next moment.
                    if (!await IsGrantedAfter(24 * days - 1) && await IsGrantedAfter(24 * days + 1) && !await IsTold(services.Backend.Now.AddDays(days)))
                        faults.Add($"{request} is granted once a {term}, and who comes on the next one a little earlier than the last time is refused: it ends at midnight. account.Today begins anew then. "
                            + "If he is meant to wait so many hours, let an answer tell the moment or the seconds, and the page show it");
                    break;
                }

            // The fortnight below is about what a request brings of itself, which a price would
            // hide.
            if (isPaid)
                continue;
            await services.Set(me, account => Become(account, record));
            List<bool> pays = [];
            for (var day = 1; day <= 14; day++)
            {
                services.Pass(TimeSpan.FromDays(1));
                await me.LogIn();
                var had = await Purse();
                var isGranted = (await me.Send(request, given)).Status == 200;
                var has = await Purse();
                // A day counts only if the request was granted and some currency has grown. The
                // purse is read after logging in, so money from the login isn't taken for the
                // request's.
                pays.Add(isGranted && has.Any(left => left.Value > had[left.Key]));
            }
            // The first payment has to come on the second to seventh day, so at least seven more
            // days follow in which it could come again. If it is also the last one, the request
            // paid once and then stopped.
            if (pays.IndexOf(true) is > 0 and < 7 and var first && pays.FindLastIndex(one => one) == first)
                faults.Add($"{request} pays on day {first + 1} and never again in {pays.Count} days, though it is granted each day: is its count set back?");

            // What the shop always has, and lists as so many days, lasts them to the last hour.
            bool SellsDays(int days) => offers.Any(offer => offer["expires"].Text == Shop_Items.None && offer["value"].Int == days && given.Any(field => $"{field.Item2}" == offer["itemID"].Text));

            async Task<bool> IsGrantedAfter(int hours)
            {
                // Moves the clock to so many hours after begun, wherever it stands now, also
                // backwards.
                services.Pass(begun.AddHours(hours) - services.Backend.Now);
                await services.Set(me, account => Become(account, record));
                // Tried without logging in first, as somebody would who still has the game open.
                if ((await me.Send(request, given)).Status != 200)
                    return false;
                await services.Set(me, account => Become(account, record));
                await me.LogIn(); // which begins the day
                // Being granted isn't enough, the request must also change something. The sum is
                // taken after the login, since that may change the account too.
                var had = Sum(await services.Stored(me));
                await me.Send(request, given);
                return Sum(await services.Stored(me)) != had;
            }
        }
        // Two weeks are longer than both terms, the day and the week, so whatever has its count
        // set back by them must be granted again.
        services.Pass(begun.AddDays(14) - services.Backend.Now); // whatever comes again is there again
        foreach (var (request, given, record, times) in spent)
        {
            await services.Set(me, account => Become(account, record));
            await me.LogIn();
            if (await me.Send(request, given) is { Status: not 200 } no)
                faults.Add($"{request} is granted {times} times, then it says {no.Text}, and two weeks later still: is its count in account.Today, which begins anew each day? "
                    + $"If it is over for ever, its reason is {Reason.AtTheTop}, not {Reason.NotNow}; if it has to be earned anew, \"claim\" is in its name");
        }
        services.Pass(begun - services.Backend.Now);
        // The player leads a clan with the other one in it and the asker waiting, so his id stands
        // in several places before he is deleted.
        var own = await Restore("clanName={clan}");
        foreach (var (request, wanted) in naming)
            await me.Send(request, Fill(wanted));
        // One of two deletions at once has to succeed. The second may find the account gone, so
        // its status isn't judged.
        Assert.Contains(200, (await Task.WhenAll(me.Send(delete, own), me.Send(delete, own))).Select(answer => answer.Status));
        // After the deletion no value in the three other records may be the player's id. The whole
        // value is compared, so an id inside a longer text isn't found here.
        foreach (var (index, text) in (await Task.WhenAll(people[1..].Select(services.Stored))).Index())
            faults.AddRange(Ledger.Values(text).Where(value => value.Value == $"{me.Id}").Select(value => $"Who has deleted his account still stands in {named[index + 1].Second}'s {value.Key[1..]}: take him out there as well, in FriendRequests.Delete"));
        if (faults.Count == 0)
            Ledger.KeepAnswers(answers);
        // Both checks run even if the first one fails. The new ledger and the answers are only
        // kept when there was no fault.
        Assert.Multiple(() => Found.Nothing(faults), () => Ledger.Compare("Requests", ledger, nameof(AtOnceTests), keeps: faults.Count == 0));

        // What is otherwise in the account if they come the other way round.
        async Task<string> Reversed(string[] requests) => string.Join(", ", Ledger.Changes(await Ended(requests), await Ended([.. requests.Reverse()])));

        // Without placeholders in the text Restore founds no clan, so all orders begin with the
        // same accounts and no clans at all.
        async Task<string> Ended(params string[] requests)
        {
            await Restore("");
            foreach (var request in requests)
                await me.Send(request, Fill(granted[request]));
            return await services.Stored(me);
        }

        // Without the other one's entry and lines: they are his own, and he may leave.
        Task<string> Clan() => services.Read(async read =>
        {
            // Becomes null if there is no clan of that name, and 0 stands in its place, so the
            // text stays JSON that Ledger.Changes can read.
            var one = await read.Clan(clan);
            one?.Members.RemoveAll(member => member.Id == other.Id);
            var lines = await read.All("select account, content from clan_lines order by id", row => (Of: row.GetInt32(0), Text: row.GetString(1)));
            return $$"""{"clan": {{one?.Write() ?? "0"}}, "lines": {{Records.Write(lines.Where(line => line.Of != other.Id).Select(line => line.Text).ToList())}}}""";
        });

        async Task<bool> IsTold(DateTime moment)
        {
            // The remaining seconds become a less common number by this: of a day 86390 are left,
            // which is hardly there by chance.
            services.Pass(TimeSpan.FromSeconds(10)); // 86400 stands in other places too
            var told = new Regex($@"{GameClock.Text(moment)}|\b{(int)(moment - services.Backend.Now).TotalSeconds}\b");
            // Either the moment itself or the number of seconds until it will do. The login's
            // answer is asked first, then all GET requests, each with its first variant.
            if (told.IsMatch($"{await me.LogIn()}"))
                return true;
            foreach (var name in services.Backend.RequestNames.Where(name => name.StartsWith("GET ")))
                if (told.IsMatch((await me.Send(name, Fill(FieldsOf(name).Split('|')[0].Trim()))).Text))
                    return true;
            return false;
        }

        // Adds up all currencies one to one. That tells whether money came or went, not which;
        // where this matters Purse is used.
        async Task<int> Money() => (await Purse()).Values.Sum();

        async Task<Dictionary<Currency, int>> Purse()
        {
            Dictionary<Currency, int> purse = [];
            // Copies the dictionary, so the result stays as it was while later requests change the
            // account.
            await services.Set(me, account => purse = new(account.Purse));
            return purse;
        }

        async Task<string[]> Stored() => [.. await Task.WhenAll(people.Select(services.Stored))];

        async Task<(string, object)[]> Restore(string wanted)
        {
            // Clans and their lines stand outside the accounts, so setting back the accounts alone
            // would leave those of the last try.
            await services.Change(change => change.Run("delete from clans; delete from clan_lines"));
            foreach (var (index, one) in people.Index())
                await services.Set(one, account =>
                {
                    // First the common start, then the special state, which would be overwritten
                    // the other way round. Only the player gets it, and only if the fields name
                    // it, as in "type=free&at={checkpoint}".
                    Become(account, before[index]);
                    if (one == me)
                        foreach (var (_, differ) in states.Where(state => wanted.Contains(state.Key)))
                            differ(account);
                });
            // "Clan " and 15 random characters make 20, another name for each try.
            clan = $"Clan {Guid.NewGuid():N}"[..20];
            // One of the three situations is set up at most, and a clan of his own comes first.
            // The asker's wish to join stays open here, so that there is one to be answered.
            if (wanted.Contains("{clan}"))
            {
                await me.Ask("POST clan/create", ("clanName", clan));
                await services.Backend.AskClan(other.Id, clan);
                Assert.Equal(other.Id, await services.Backend.Settle(me.Id, $"clan{other.Id}", accepts: true));
                await services.Backend.AskClan(asker.Id, clan);
                await services.Backend.SayInClan(me.Id, "Welcome");
            }
            else if (wanted.Contains("{asked}"))
                await me.Ask($"POST {AskForFriendship.Name}", ("toUserID", other.Id));
            else if (wanted.Contains("{theirs}"))
                await other.Ask("POST clan/create", ("clanName", clan));
            return Fill(wanted);
        }

        (string, object)[] Fill(string wanted)
        {
            // {clan}, {theirs} and {new} become the same name; what differs is who has founded it
            // in Restore, or that nobody has. {other} and {asked} are likewise the same person.
            // Names such as {checkpoint} aren't replaced and are sent as they stand.
            wanted = wanted.Replace("{clan}", clan).Replace("{theirs}", clan).Replace("{new}", clan).Replace("{other}", $"{other.Id}")
                .Replace("{friend}", $"{friend.Id}").Replace("{asker}", $"{asker.Id}").Replace("{asked}", $"{other.Id}")
                .Replace("{me}", $"{me.Id}").Replace("{card}", card);
            // Empty parts are dropped, so empty text gives no fields. Each other part needs an
            // equals sign and is cut at the first one, so the value may contain more of them.
            return [.. wanted.Split('&', StringSplitOptions.RemoveEmptyEntries)
                .Select(field => (field[..field.IndexOf('=')], (object)field[(field.IndexOf('=') + 1)..]))];
        }
    }

    /// <summary>The function that answers a question, by which nothing is written; none for a request that changes something.</summary>
    Func<Transaction, Account, (string, object)[], Task>? QuestionOf(string request)
    {
        const BindingFlags hidden = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
        // Reaches from the backend's property over its dictionary to the object behind the
        // registered function. The members are found by name, so renaming them in Backend has to
        // be followed here.
        var requests = typeof(Backend).GetProperty("Requests", hidden)!.GetValue(services.Backend)!;
        var known = (System.Collections.IDictionary)requests.GetType().GetField("known", hidden)!.GetValue(requests)!;
        var asked = ((Delegate)known[request]!).Target!;
        // An object with a field "answer" belongs to a question. Its function gets the fields as
        // an object of whatever type its last parameter has, built from pairs of name and text.
        return asked.GetType().GetField("answer", hidden)?.GetValue(asked) is not Delegate answer ? null : (read, account, given) =>
            (Task)answer.DynamicInvoke(read, account, Activator.CreateInstance(answer.Method.GetParameters()[^1].ParameterType,
                given.Select(field => KeyValuePair.Create(field.Item1, $"{field.Item2}"))))!;
    }

    /// <summary>Whatever may be asked for is there, and no gear is new.</summary>
    internal static void Enrich(Account account, DateTime now)
    {
        // Each currency gets another amount, so one can't be taken for another in an answer, and
        // the price check knows the start from the currency alone.
        foreach (var currency in Enum.GetValues<Currency>())
            account.Purse[currency] = rich + (int)currency;
        // Goes by the game's own list, so cards added there are owned here too, with copies enough
        // for an upgrade or a sale.
        foreach (var item in Json.Parse(Ruckus.Content.Documents.BuiltIn("items.json"))["items"])
            account.Cards[item["itemID"].Text] = new() { Copies = 20 };
        account.Plants[3] = new() { Level = 2 };
        account.Deeds["wins"] = 1;
        account.Keys = 8;
        account.Adventure = new() { Quest = 2, Chest = 1 };
        account.HasLeagueEntry = true;
        // The work is under way and ends in ten minutes, so it can be hurried, and a new one finds
        // the builders busy.
        account.City["mainBuilding"] = new() { Level = 1, Done = now.AddMinutes(10) };
        account.Today.Task = 3;
        // Run is the number of days since the beginning of 2024, taken from now. The cop has lost,
        // so a defeat can be bought off for him, and the butcher isn't entered, so he can be
        // bought in.
        account.Tournament = new()
        {
            Run = (now.Date - new DateTime(2024, 1, 1)).Days, Wins = 2,
            Heroes =
            {
                ["grandma"] = new() { IsEntered = true, Wins = 2, States = [0, 0, 0, 0, 0] },
                ["cop"] = new() { IsEntered = true, Wins = 1, HasLost = true, States = [2, 0, 0, 0, 0] },
            },
        };
        // The first quest is fulfilled and not claimed, so questID=1 is granted. The second is
        // claimed already, so both kinds occur in lists.
        account.Today.Quests =
        [
            new() { Id = 1, Name = "quest_play_match", Max = 1, Progress = 1, Reward = 40 },
            new() { Id = 2, Name = "quest_plant", Max = 4, Progress = 4, Reward = 30, IsClaimed = true },
        ];
        (account.FreePack1, account.FreePack2) = (now.AddHours(-1), now.AddHours(-2));
        (account.Gold, account.Silver, account.Bronze) = (3, 5, 9);
        (account.LeaguePoints, account.Xp, account.Country, account.Avatar) = (47, 33, "GB", "avatar_3");
        // No two numbers are the same, so that none can stand in another's place.
        (account.Deeds["hero_kills"], account.Deeds["assists"], account.Claimed["hero_kills"]) = (71, 13, 1);
        account.Hero("grandma").Mastery = 2;
        (account.Hero("grandma").MasteryWins, account.Hero("grandma").MasteryKills, account.Hero("grandma").StoryCards) = (1, 6, 17);
        (account.Hero("grandma").Matches, account.Hero("grandma").Wins) = (19, 8);
        account.History = [new() { Status = "win", Kills = 7, Deaths = 2, Assists = 11, Minions = 31, Seconds = 612 }];
        // One ban is over and one is running, so that answers have to tell them apart.
        account.Bans = [new() { From = now.AddHours(-3), Until = now.AddHours(-2) }, new() { From = now.AddMinutes(-1), Until = now.AddMinutes(4) }];
        account.Bracket = new() { Id = "cup", Step = 2, Reward = 90, Team = [account.Id] };
        account.Notices = [new() { At = now.AddHours(-5), Title = "eventbanner_6_title", Text = "your_place", Place = 1 }];
    }

    /// <summary>What is told of several people, or added up, is another figure for each.</summary>
    internal static void Differ(Account account, int number)
    {
        (account.Gold, account.Silver, account.Bronze) = (11 * number, 13 * number, 17 * number);
        (account.League, account.LeaguePoints, account.Xp) = (1 + number, 47 + 100 * number, 33 + 200 * number);
        (account.Country, account.Avatar, account.Games, account.LastPlayed) = (new[] { "RS", "DE", "FR" }[number - 1], $"avatar_{3 + number}", 20 + number, account.LastPlayed.AddMinutes(-number));
    }

    internal static void Become(Account account, string record)
    {
        // Reads the record back into an account of its own and takes over its values. Id and
        // Version stay those of the account in hand, so an old record brings back the contents and
        // not the version it was written with.
        var stored = Account.Read(record);
        // Goes through the public properties that can be set, so a new one is restored without a
        // change here. Those that can only be read, and indexers, are passed over.
        foreach (var property in typeof(Account).GetProperties().Where(one => one.SetMethod != null && one.GetIndexParameters().Length == 0))
            if (property.Name is not ("Id" or "Version"))
                property.SetValue(account, property.GetValue(stored));
    }

    /// <summary>Cards and money that an answer shows as brought.</summary>
    internal static IEnumerable<(string Id, int Amount)> Handed(Json answer) =>
        answer.Has("itemID") && answer.Has("quantity") ? [(answer["itemID"].Text, answer["quantity"].Int)]
        : answer.IsObject || answer.IsArray ? answer.SelectMany(Handed)
        : answer.Text is ['[' or '{', ..] inside ? Handed(Json.Parse(inside)) : [];

    /// <summary>
    /// Looks for a currency of that name first and for a card otherwise. A card that the account
    /// doesn't have counts as 0, so the first copy is a gain of 1.
    /// </summary>
    static int Has(string account, string thing) => Account.Read(account) is var one && Currencies.Find(thing) is { } currency ? one[currency]
        : one.Cards.GetValueOrDefault(thing)?.Copies ?? 0;

    /// <summary>
    /// Sorted, so 400 and 200 give the same text as 200 and 400: which of two requests at once
    /// comes first is open.
    /// </summary>
    static string Outcome((int Status, string Text)[] answers) => string.Join(' ', answers.Select(answer => answer.Status).Order());

    /// <summary>
    /// Only text that is a moment as a whole counts, not one that mentions it.
    /// </summary>
    [GeneratedRegex(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$")]
    private static partial Regex Moment();

    /// <summary>Names of what is still to come.</summary>
    [GeneratedRegex(@"(?:^|[._])(?:starts?|ends?|expires?|opens?|closes?|until|next|ready)(?:[_A-Z]\w*)?$")]
    internal static partial Regex Ahead();

    /// <summary>Chance decides which cards come, never how many: all numbers of the record together.</summary>
    internal static double Sum(string record)
    {
        return Of(JsonDocument.Parse(record).RootElement);

        // Goes down through objects and lists: {"a": 2, "b": [3, "x"]} gives 5. Text, true and
        // false count as 0, so a change in these alone doesn't show in the sum.
        static double Of(JsonElement value) => value.ValueKind switch
        {
            JsonValueKind.Object => value.EnumerateObject().Sum(member => Of(member.Value)),
            JsonValueKind.Array => value.EnumerateArray().Sum(Of),
            JsonValueKind.Number => value.GetDouble(),
            _ => 0,
        };
    }
}
