/*
 * Sends requests to a local backend as players made for the purpose, and judges them by what
 * stands in the account before and after, not by what the answer claims. One test asks for free
 * things round after round, one puts absurd numbers in fields, two buy things repeatedly, and one
 * compares amounts between days and states of the account. Accounts are read and changed in
 * callbacks to services.Set, while AtOnceTests supplies the fields of a request, enriches an
 * account and puts it back to a written record. The fixture is shared by the tests of the class,
 * so each of them makes its own players. Faults are gathered and handed to Found.Nothing at the
 * end, so one run can name several.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Ruckus.Engine;
using Ruckus.Services;

namespace Ruckus.Tests.Services;

/// <summary>Whatever somebody asks for, however often, and whatever stands in the fields: nobody gets rich by it. A new request is tried by itself.</summary>
public sealed partial class GreedTests(LocalServices services) : IClassFixture<LocalServices>
{
    /// <summary>
    /// Ends in a space because the name of the form's request is appended directly, as in "POST
    /// index2.php leaveClan".
    /// </summary>
    const string form = "POST index2.php ";

    /// <summary>Matches bring something as often as a day allows: <see cref="AtOnceTests"/> see to it that this has an end.</summary>
    static readonly string[] matches = [$"POST {ReportOwnMatch.Name}"];

    /// <summary>
    /// Requests that take a price, from the places that show one and from the types that implement
    /// IPriced; a name found in both counts once. The test of free things leaves these out, and the
    /// tests of purchases and of terms walk through them, so a request missing here is taken for
    /// free.
    /// </summary>
    static readonly HashSet<string> paid = [.. ShownPriceTests.Places.Select(place => place.Request)
        .Concat(ContractTests.Requests.Where(type => type.IsAssignableTo(typeof(IPriced)))).Select(ContractTests.NameOf)];

    /// <summary>Who has been away for a month asks for everything that is free, and two friends let each other in and out again: after a few rounds there is nothing more to get.</summary>
    [Fact]
    public async Task What_is_free_comes_to_an_end()
    {
        // Rounds 1 to 4 may still bring something and aren't measured. Rounds 5 and 6 are, and
        // since the order turns round after each, one measures the steps forwards and the other
        // backwards.
        const int rounds = 6, enough = 4;
        Player[] people = [await services.NewPlayer(), await services.NewPlayer(), await services.NewPlayer()];
        var (me, other, founder) = (people[0], people[1], people[2]);
        foreach (var one in people)
            await services.Set(one, account => AtOnceTests.Enrich(account, services.Backend.Now));
        // "Clan " and 15 hex digits make 20 characters: the cut keeps the name short, and the
        // digits keep it apart from other clans in the shared store.
        var clan = $"Clan {Guid.NewGuid():N}"[..20];
        await me.Ask("POST clan/create", ("clanName", clan));
        foreach (var one in people)
            await services.Backend.HasLeft(one.Id);
        // His program has been open all the time; later he starts it anew.
        foreach (var (days, comesBack) in new (int, Func<Player, Task>)[] { (22, one => one.Ask("GET players/info")), (8, one => one.LogIn()) })
        {
            // The clock goes on by 22 days and then by 8 more, which makes 30 in all, with a
            // different way of coming back after each.
            services.Pass(TimeSpan.FromDays(days));
            foreach (var one in people)
                await comesBack(one);
            // Measured when all three have come back once, so what they get for that is already in
            // it. A second return by one of them must leave the sum as it is.
            var first = await Wealth();
            await comesBack(me);
            Assert.True(await Wealth() == first, "Who has been away for weeks gets something not once, but each time that his program logs in or reads his record, as after every match: whatever is for coming back has to note that he is back");
        }
        // Each free POST request is crossed with each of its alternative fields and with all three
        // people, and Does then keeps those whose part it is. So "clanName={new}" goes to the
        // founder, "memberPlayerID={me}" at the end lets the other one leave, and
        // "requestID=clan{other}" lets the leader answer him. Ordinal order keeps the steps the
        // same from run to run, and the account's deletion is left out because later steps need
        // the people.
        var steps = services.Backend.RequestNames.Where(name => name.StartsWith("POST") && !paid.Contains(name) && !matches.Contains(name) && name != $"POST {DeleteAccount.Name}")
            .Order(StringComparer.Ordinal).SelectMany(name => AtOnceTests.FieldsOf(name).Split('|', StringSplitOptions.TrimEntries), (name, fields) => (Name: name, Fields: fields))
            .Concat([(Name: form + "leaveClan", Fields: "clanName={clan}&memberPlayerID={me}"), (Name: form + "resolveRequest", Fields: "requestID=clan{other}&answer=true")])
            .SelectMany(_ => people, (step, who) => (step.Name, step.Fields, Who: who))
            .Where(step => Does(step.Who, step.Fields)).ToList();
        // A set, as the same step can be caught in both measured rounds and for several people.
        HashSet<string> endless = [];
        for (var round = 1; round <= rounds; round++, steps = [.. steps.AsEnumerable().Reverse()]) // whoever comes in after he has gone is in again the next time
            foreach (var (name, fields, who) in steps)
            {
                // Wealth reads three accounts, so it is spared in the rounds that aren't measured;
                // the 0 is never compared.
                var had = round > enough ? await Wealth() : 0;
                // {new} is another name at each call, so founding a clan isn't refused as a
                // repetition. {other} is the second player for the first one, and the first one
                // for both others; {friend}, {asker} and {asked} are all the founder.
                await who.SendAny(name, fields.Replace("{clan}", clan).Replace("{theirs}", clan).Replace("{new}", $"Clan {Guid.NewGuid():N}"[..20])
                    .Replace("{me}", $"{who.Id}").Replace("{other}", $"{(who == me ? other : me).Id}").Replace("{friend}", $"{founder.Id}").Replace("{asker}", $"{founder.Id}").Replace("{asked}", $"{founder.Id}"));
                if (round > enough && await Wealth() > had)
                    endless.Add($"{name} {fields} brings something again and again, and whoever finds that out is rich. It must come once, or once in a while, however often somebody asks, comes and goes");
            }
        Found.Nothing(endless);

        // One leads a clan, one comes into it and goes again, and one founds others.
        bool Does(Player who, string fields) => !fields.Contains("clan")
            || who == (fields.Contains("{new}") ? founder : fields.Contains("{theirs}") || fields.EndsWith("={me}") ? other : me);

        // Money of all currencies and copies of cards, added one to one over all three people.
        // What one gives to another leaves the sum as it was, so only what comes from nowhere
        // raises it. The sum is a long because several full purses could overflow an int.
        async Task<long> Wealth()
        {
            var all = 0L;
            foreach (var one in people)
                await services.Set(one, account => all += account.Purse.Values.Sum(left => (long)left) + account.Cards.Values.Sum(card => card.Copies));
            return all;
        }
    }

    /// <summary>A billion of a thing, or less than none.</summary>
    [Fact]
    public async Task No_number_in_a_field_brings_more()
    {
        // A gain passes up to ten times the honest one and 500 more: if the plain fields bring
        // 100, the limit is 1500, and if they bring nothing it is 500.
        const int many = 10, little = 500;
        // The last is 1431655766, which fits into an int, but three times that is 4294967298 and
        // wraps round to 2 in 32 bits: a price of 3 apiece would come to 2 for more than a billion
        // pieces.
        string[] absurd = [$"{int.MaxValue}", $"{int.MinValue}", "-1", $"{(1L << 32) / 3 + 1}"];
        var me = await services.NewPlayer();
        List<string> greedy = [];
        // Deleting the account would take away the player whom the remaining requests need.
        foreach (var type in ContractTests.Requests.Where(type => type != typeof(DeleteAccount) && type != typeof(LogIn)))
        {
            var name = ContractTests.NameOf(type);
            var wanted = AtOnceTests.FieldsOf(name).Split('|')[0].Trim().Replace("{me}", $"{me.Id}");
            // Numbers that the usual fields don't mention are added as 0, so that the absurd
            // values reach them too. Optional ones count as well, which is why the type under the
            // nullable is looked at.
            var missing = type.GetProperties().Where(field => field.CanWrite && (Nullable.GetUnderlyingType(field.PropertyType) ?? field.PropertyType) == typeof(int)
                && !wanted.Contains(field.Name + "=")).Select(field => $"{field.Name}=0");
            // Empty parts are dropped, so a request without usual fields doesn't begin with "&".
            wanted = string.Join('&', missing.Prepend(wanted).Where(field => field != ""));
            var (_, honest) = await Gain(wanted);
            // Numbers are sought in the unchanged fields and replaced one at a time, so each
            // position stays right and a fault names the one field that caused it.
            foreach (var number in Number().Matches(wanted).AsEnumerable())
                foreach (var value in absurd)
                {
                    // With "itemID=1&heroID=cop" the match stands at 7 and is 1 long, so -1 gives
                    // "itemID=-1&heroID=cop".
                    var fields = wanted[..number.Index] + value + wanted[(number.Index + number.Length)..];
                    var (status, gain) = await Gain(fields);
                    if (gain > many * honest + little)
                        greedy.Add($"{name} {fields} brings {gain} in money, and {wanted} brings {honest}: refuse a number that nobody can mean");
                    if (status == 500)
                        greedy.Add($"{name} {fields} ends in an error. Refuse what nobody can mean, before anything is reckoned with it");
                }

            // The purse is summed up after Enrich and in the same callback, so what Enrich adds
            // isn't taken for a gain of the request. A loss counts as 0: a purchase that costs
            // something is no fault here.
            async Task<(int Status, long Gain)> Gain(string fields)
            {
                long before = 0, after = 0;
                await services.Set(me, account =>
                {
                    AtOnceTests.Enrich(account, services.Backend.Now);
                    before = account.Purse.Values.Sum(left => (long)left);
                });
                var (status, _) = await me.SendAny(name, fields);
                await services.Set(me, account => after = account.Purse.Values.Sum(left => (long)left));
                return (status, Math.Max(0, after - before));
            }
        }
        Found.Nothing(greedy);
    }

    /// <summary>What is used up by purchases, or renewed.</summary>
    static readonly HashSet<string> spent =
    [
        nameof(Account.Purse), nameof(Account.Keys), nameof(Card.Copies), nameof(Account.Adventure.Chest), nameof(Today.Quests), nameof(Building.Done),
        nameof(Hero.MasteryWins), nameof(Hero.MasteryKills), // towards the star that he buys
    ];

    /// <summary>Who owns it already doesn't pay again for nothing, nobody loses by a purchase what he had, and who is one coin short keeps his money.</summary>
    [Fact]
    public async Task Who_pays_gets_something_and_who_cannot_pay_gets_nothing()
    {
        // At most eight purchases of the same thing in a row, enough to reach the end of short
        // ladders; the loop stops earlier as soon as nothing is taken.
        const int often = 8;
        var me = await services.NewPlayer();
        var card = (await me.Ask("GET shop"))["shop_items"].First(offer => offer["type"].Text == "items")["itemID"].Text;
        // He gets things that a purchase could spoil. Lost tells of numbers that fall and of items
        // that leave a list, so levels stand at 2, above the lowest, and there are a glider and a
        // skin to lose.
        await services.Set(me, account =>
        {
            AtOnceTests.Enrich(account, services.Backend.Now);
            foreach (var plant in account.Plants.Values)
                plant.Level = 2;
            foreach (var owned in account.Cards.Values)
                owned.Level = 2;
            account.Gliders.Add(3);
            account.Hero("grandma").Skins.Add(2);
        });
        // Each purchase below starts from this record, so none depends on what was bought before
        // it.
        var (start, _) = await Has();
        var sales = 0;
        List<string> faults = [];
        foreach (var name in paid.Order(StringComparer.Ordinal))
            foreach (var fields in AtOnceTests.FieldsOf(name).Split('|', StringSplitOptions.TrimEntries))
            {
                // For "itemID=1&heroID=cop" these are "1" and "cop". If a list no longer has "cop"
                // afterwards, he named it himself and it isn't counted as lost.
                var named = fields.Split('&').Select(field => field[(field.IndexOf('=') + 1)..]).ToList(); // he means to hand it over
                await services.Set(me, account => AtOnceTests.Become(account, start));
                Dictionary<Currency, int> price = [];
                for (var times = 1; times <= often; times++)
                {
                    var (before, had) = await Has();
                    await me.SendAny(name, fields.Replace("{me}", $"{me.Id}").Replace("{card}", card));
                    var (after, has) = await Has();
                    // What went down, by currency: from 100 to 70 is 30 taken, and a currency that
                    // is missing afterwards counts as 0.
                    var taken = had.Where(left => has.GetValueOrDefault(left.Key) < left.Value).ToDictionary(left => left.Key, left => left.Value - has.GetValueOrDefault(left.Key));
                    // Nothing was paid, so the request was refused or cost nothing, and asking
                    // again would show no more.
                    if (taken.Count == 0)
                        break;
                    // The first price is kept, since the trial with too little money below starts
                    // from the same record as the first purchase; later steps may cost something
                    // else.
                    price = times == 1 ? taken : price;
                    foreach (var lost in Lost(before, after).Where(lost => !named.Any(thing => lost.EndsWith($" no longer has \"{thing}\""))))
                        faults.Add($"{name} {fields} takes from him what he had: {lost}. If that is meant, it stands in {nameof(GreedTests)}.{nameof(spent)}");
                    // Something was gained if any currency rose or any thing changed, so
                    // exchanging one currency for another is a fair purchase.
                    if (!has.Any(left => left.Value > had.GetValueOrDefault(left.Key)) && Things(after).SetEquals(Things(before)))
                    {
                        faults.Add($"{name} {fields}, asked for {times} times, takes {string.Join(" and ", taken.Select(sum => $"{sum.Value} {sum.Key}"))} and gives nothing that he hasn't got. Refuse it before he pays");
                        break;
                    }
                }
                // Each currency of the price is tried by itself, one coin short, with the others
                // as full as at the start. At a price of 30 he has 29, and must still have 29 and
                // the same things afterwards.
                foreach (var (currency, amount) in price)
                {
                    sales++;
                    await services.Set(me, account =>
                    {
                        AtOnceTests.Become(account, start);
                        account.Purse[currency] = amount - 1;
                    });
                    var (before, _) = await Has();
                    await me.SendAny(name, fields.Replace("{me}", $"{me.Id}").Replace("{card}", card));
                    var (after, has) = await Has();
                    if (has[currency] != amount - 1 || !Things(after).SetEquals(Things(before)))
                        faults.Add($"{name} {fields} costs {amount} {currency}, and who has {amount - 1} gets it all the same, and has {has[currency]} then. {nameof(Account)}.{nameof(Account.Pay)} refuses that");
                }
            }
        // If every purchase were refused, no fault could be found; this keeps such a run from
        // passing.
        Assert.NotEqual(0, sales);
        Found.Nothing(faults);

        // Record and purse come from one callback, so they belong to the same moment. The purse is
        // copied, because the account's own dictionary may change afterwards.
        async Task<(string Record, Dictionary<Currency, int> Purse)> Has()
        {
            var (record, purse) = ("", new Dictionary<Currency, int>());
            await services.Set(me, account => (record, purse) = (account.Write(), new(account.Purse)));
            return (record, purse);
        }

        // Levels that are lower, and what is missing in a list or under a name.
        static IEnumerable<string> Lost(string before, string after)
        {
            return Of(JsonDocument.Parse(before).RootElement, JsonDocument.Parse(after).RootElement, "");

            // Walks through the old record, so what is new isn't mentioned. Names in spent are
            // skipped at any depth. Lists are compared as sets of raw text: order doesn't matter,
            // but an object in a list counts as gone if anything within it has changed. Of numbers
            // only a fall is told, such as a level from 2 to 1; changed texts and flags are not.
            static IEnumerable<string> Of(JsonElement had, JsonElement has, string path) => had.ValueKind switch
            {
                JsonValueKind.Object => had.EnumerateObject().Where(member => !spent.Contains(member.Name)).SelectMany(member => has.TryGetProperty(member.Name, out var still)
                    ? Of(member.Value, still, $"{path}.{member.Name}") : [$"{path}.{member.Name} is gone"]),
                JsonValueKind.Array => had.EnumerateArray().Select(item => item.GetRawText()).Except(has.EnumerateArray().Select(item => item.GetRawText())).Select(item => $"{path} no longer has {item}"),
                JsonValueKind.Number when has.GetDouble() < had.GetDouble() => [$"{path} was {had}, and is {has}"],
                _ => [],
            };
        }

        // All that he has but money. The same thing twice in a list is one.
        static HashSet<string> Things(string record)
        {
            HashSet<string> things = [];
            // Money is left out, since otherwise paying alone would make the sets differ and look
            // like something received. These names are skipped at the top of the record, not
            // deeper down.
            foreach (var member in JsonDocument.Parse(record).RootElement.EnumerateObject().Where(member => member.Name is not (nameof(Account.Purse) or nameof(Account.PurseCount) or "Version")))
                Add(member.Value, member.Name);
            return things;

            // Turns a record into lines such as "Today.Wins 5", one for each value, and one for
            // each whole item of a list. A changed value is therefore another line, and two
            // records are equal if their sets are.
            void Add(JsonElement value, string path)
            {
                if (value.ValueKind == JsonValueKind.Object)
                    foreach (var member in value.EnumerateObject())
                        Add(member.Value, $"{path}.{member.Name}");
                else if (value.ValueKind == JsonValueKind.Array)
                    foreach (var item in value.EnumerateArray())
                        things.Add($"{path}: {item.GetRawText()}");
                else
                    things.Add($"{path} {value.GetRawText()}");
            }
        }
    }

    /// <summary>Whatever sets a date that is still to come runs for a time: he may get it again before that, and then he has paid for both terms.</summary>
    [Fact]
    public async Task What_runs_for_a_time_and_is_bought_again_lasts_a_whole_term_longer()
    {
        var me = await services.NewPlayer();
        List<string> faults = [];
        var running = 0;
        foreach (var name in paid.Order(StringComparer.Ordinal))
            foreach (var fields in AtOnceTests.FieldsOf(name).Split('|', StringSplitOptions.TrimEntries))
            {
                await services.Set(me, account => AtOnceTests.Enrich(account, services.Backend.Now));
                var (before, from) = (await Dates(), services.Backend.Now);
                if (!await Buys(name, fields))
                    continue;
                // A term is recognised by its effect: a date in the record that the purchase has
                // changed and that lies ahead. Its length is the distance from the moment of
                // buying.
                foreach (var (what, end) in (await Dates()).Where(date => date.Value > from && date.Value != before.GetValueOrDefault(date.Key)))
                {
                    running++;
                    // Both waits are parts of the term and follow each other. A term of 3 days is
                    // bought again after 2.97 days and must then end on day 6. After 12 more days,
                    // at 14.97, that is over, so the next one must end at 17.97.
                    foreach (var wait in new[] { 0.99, 4 }) // shortly before its end, and long after it
                    {
                        services.Pass((end - from) * wait);
                        await me.LogIn();
                        var (old, now) = ((await Dates())[what], services.Backend.Now);
                        var whole = (old > now ? old : now) + (end - from);
                        // A purchase that takes no money isn't judged. "is var next" always
                        // matches and merely names the new date; a difference of up to a minute is
                        // let pass.
                        if (await Buys(name, fields) && (await Dates()).GetValueOrDefault(what) is var next && (next - whole).Duration() > TimeSpan.FromMinutes(1))
                            faults.Add($"{name} {fields}, paid on {now:MMM d HH:mm} when {what} was {old:MMM d HH:mm}, makes it {next:MMM d HH:mm} and not {whole:MMM d HH:mm}."
                                + " A new term begins where the old one ends, or now if that is over: else he pays for time that he doesn't get");
                    }
                }
            }
        // Without a single term found, the loops above would have checked nothing.
        Assert.NotEqual(0, running);
        Found.Nothing(faults);

        // Bought means that some currency has gone down, whatever the answer says.
        async Task<bool> Buys(string name, string fields)
        {
            var had = await Purse();
            await me.SendAny(name, fields.Replace("{me}", $"{me.Id}"));
            return (await Purse()).Any(left => left.Value < had.GetValueOrDefault(left.Key));
        }

        async Task<Dictionary<Currency, int>> Purse()
        {
            Dictionary<Currency, int> purse = [];
            await services.Set(me, account => purse = new(account.Purse));
            return purse;
        }

        // Finds each text in the record that reads as a date, under its path of names, so a new
        // date in an object of the account is covered without being listed here. Lists aren't
        // searched.
        async Task<Dictionary<string, DateTime>> Dates()
        {
            Dictionary<string, DateTime> dates = [];
            await services.Set(me, account => Find(JsonDocument.Parse(account.Write()).RootElement, ""));
            return dates;

            void Find(JsonElement value, string path)
            {
                if (value.ValueKind == JsonValueKind.Object)
                    foreach (var member in value.EnumerateObject())
                        Find(member.Value, $"{path}.{member.Name}".TrimStart('.'));
                else if (value.ValueKind == JsonValueKind.String && value.TryGetDateTime(out var date))
                    dates[path] = date;
            }
        }
    }

    /// <summary>The day of the town, a booster or the arena may change what something costs or brings. If the account alone knows that, pages go on promising the usual.</summary>
    [Fact]
    public async Task What_costs_or_brings_something_else_today_says_so()
    {
        var me = await services.NewPlayer();
        List<string> faults = [];
        HashSet<int> days = [];
        // What each request moves in each currency, and below it what the GET answers say, both as
        // the first call of Try finds them. All later calls are measured against these.
        Dictionary<((string Name, string Fields) Request, Currency Currency), int> usual = [];
        Dictionary<string, string> usually = [];
        for (var day = 0; day < 28; day++, services.Pass(TimeSpan.FromDays(1)))
        {
            var today = TownDays.Find((await me.LogIn())["events"]["eventsList"][0]["eventID"].Int)!;
            // The clock goes through 28 days, but a day of the town that was seen before is
            // skipped.
            if (!days.Add(today.Id))
                continue;
            // On the first day this call has to come before the three below: it changes nothing in
            // the account, and so it sets what is usual.
            await Try($"on the day \"{today.Name}\"", _ => { });
            // The other states are tried on the first day alone, so they differ from the usual by
            // what is set and not by the day of the town as well.
            if (days.Count > 1)
                continue;
            await Try("with a booster", account => account.BoosterUntil = services.Backend.Now.AddDays(3));
            await Try("in the third arena", account => account.League = 3);
            await Try("after five matches and victories", account => (account.Today.Matches, account.Today.Battles, account.Today.Wins, account.Games) = (5, 5, 5, account.Games + 5));
        }
        // If no request moved any money, there would be nothing to compare and no fault to find.
        Assert.NotEmpty(usual);
        Found.Nothing(faults);

        // Brings the account into a state, sends the requests one by one from that same state, and
        // notes how much money each moves. Where an amount isn't the usual one, some GET answer
        // has to show the change.
        async Task Try(string when, Action<Account> set)
        {
            var start = "";
            await services.Set(me, account =>
            {
                // Booster and league go back to a fixed state before set is applied, so that one
                // trial doesn't reach into the next.
                AtOnceTests.Enrich(account, services.Backend.Now);
                (account.BoosterUntil, account.League) = (default, 1);
                set(account);
                start = account.Write();
            });
            var full = Account.Read(start).Purse;
            Dictionary<((string Name, string Fields) Request, Currency Currency), int> now = [];
            // The first time all POST requests are tried but the match and the deletion; after
            // that, those that moved money, which saves most of the work.
            foreach (var (name, fields) in usual.Count > 0 ? [.. usual.Keys.Select(one => one.Request).Distinct()]
                : services.Backend.RequestNames.Where(name => name.StartsWith("POST") && !matches.Contains(name) && name != $"POST {DeleteAccount.Name}")
                    .SelectMany(name => AtOnceTests.FieldsOf(name).Split('|', StringSplitOptions.TrimEntries), (name, fields) => (name, fields)).ToArray())
            {
                var (_, text) = await me.SendAny(name, fields);
                // What the answer says was handed out is taken off, as chance would make it
                // another amount each time. With 1000 before, 950 after and 20 drawn, 950 - 1000 -
                // 20 is -70, so 70 is the price.
                var drawn = text is ['{' or '[', ..] ? AtOnceTests.Handed(Json.Parse(text)).ToLookup(one => Currencies.Find(one.Id), one => one.Amount) : null; // by chance
                await services.Set(me, account =>
                {
                    foreach (var (currency, left) in account.Purse)
                        if (left - full[currency] - (drawn?[currency].Sum() ?? 0) is not 0 and var moved)
                            now[((name, fields), currency)] = Math.Abs(moved);
                    // Back to the start after each request, so its purchase doesn't change the
                    // price of the next.
                    AtOnceTests.Become(account, start);
                });
            }
            // Only amounts known from the first call are compared; a request that now moves
            // nothing, or moves a currency for the first time, isn't among them.
            var others = now.Where(one => usual.TryGetValue(one.Key, out var amount) && amount != one.Value).ToList();
            // With nothing unusual the GET requests are spared. The first call has to go on, since
            // it still has to note what they usually say.
            if (usual.Count > 0 && others.Count == 0)
                return;
            Dictionary<string, string> told = [];
            foreach (var name in services.Backend.RequestNames.Where(name => name.StartsWith("GET ")))
                if (await me.SendAny(name, AtOnceTests.FieldsOf(name).Split('|')[0].Trim()) is { Status: 200, Text: ['{' or '[', ..] text })
                    foreach (var (path, value) in Leaves(Json.Parse(text), name))
                        told[path] = value;
            if (usual.Count == 0)
                (usual, usually) = (now, told);
            // One place is enough, but it must be the same path with both amounts: if 100 has
            // become 80, some value that read "100" at first has to read "80" now. An 80 that
            // stood there before proves nothing.
            faults.AddRange(from one in others
                let old = $"{usual[one.Key]}"
                where !told.Any(line => line.Value == $"{one.Value}" && usually.GetValueOrDefault(line.Key) == old)
                select $"{one.Key.Request.Name} {one.Key.Request.Fields}: {one.Value} {one.Key.Currency} {when}, and {old} otherwise. No answer to a GET says so, so pages still say {old}: let the request and what tells of it ask the same function");
        }

        // Gives each single value with its path, such as "GET shop.shop_items.0.itemID". Positions
        // in lists are part of it, so values are compared place by place; empty objects and lists
        // give nothing.
        static IEnumerable<(string, string)> Leaves(Json value, string path) => value.IsObject ? value.Keys.SelectMany(name => Leaves(value[name], $"{path}.{name}"))
            : value.IsArray ? value.Index().SelectMany(one => Leaves(one.Item, $"{path}.{one.Index}")) : [(path, value.Text)];
    }

    /// <summary>
    /// Whole numbers that fill a value, in form fields or in JSON within them: the 1 in "itemID=1"
    /// is one, the 2 in "avatar_2" isn't. What stands around the number is only looked at and not
    /// matched, so replacing the match leaves the separators in place.
    /// </summary>
    [GeneratedRegex(@"(?<=[=:\[,""])-?\d+(?=$|[&,""}\]])")]
    private static partial Regex Number();
}
