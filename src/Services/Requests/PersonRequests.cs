using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>The player himself: name, first steps, what he has answered.</summary>
sealed class PersonRequests(Balance balance, GameClock clock, Logins logins, Clans clans, PlayerRecord record, Progress progress, ServiceSettings settings) : IRequests
{
    const string firstName = "player";

    /// <summary>Letters that are kept for the operator.</summary>
    const int mostLetters = 3000;

    readonly Allowance letters = new(20, TimeSpan.FromHours(1), settings.Time);

    public void Add(Requests requests)
    {
        requests.GetAndKeep((Account account, ReadPlayer ask) => ask.userID is null ? logins.Tell(account) : record.Of(account, tells: false), clans.CountRequests);
        requests.Get((Account account, WeekOfRewards _) => Records.Write(SevenDays.Record(balance, account)));
        requests.Post((Transaction change, Account account, SetFace ask) =>
        {
            SetFace(account, ask.avatarID);
            change.Tell(account.Id, Hint.Person);
            return Task.CompletedTask;
        });
        requests.Post<Register>(SetPerson);
        requests.Post<EndLesson, LessonReward>(Tutorial);
        requests.Post<EndVideo>(Video);
        requests.Post<ChooseFirstHero, NewTeam>(FreeHero);
        requests.Post<SeeNews>(See);
        requests.Post<TellExperience>(Experience);
        requests.Post((Account account, AnswerRating ask) =>
        {
            account.HasRated |= ask.answer == AnswerRating.Yes;
            account.PutOffRating = account.Deeds.GetValueOrDefault("wins"); // also for who has something to tell, until he has told it
        });
        requests.Post((Account _, CheckUpdate _) => { });
        requests.Post((Transaction change, Account account, Complain ask) =>
        {
            account.HasRated |= ask.answer == Complain.Sent;
            return Keep(change, account, "complaint", ask is { answer: Complain.Sent } and not { star: 0, comment: "" } ? $"{ask.star}: {ask.comment}" : "");
        });
        requests.Say((Transaction change, Account account, SendOpinions ask) => Keep(change, account, "feedback", string.Join('\n', from said in (string[])
            [
                $"Likes: {ask.answer1}", $"Is annoyed by: {ask.answer2}", $"Plays most: {ask.answer3}", $"Because: {ask.answer3b}", $"Misses: {ask.answer4}"
            ]
            where !said.TrimEnd().EndsWith(':')
            select said)));
        requests.Post((Account account, AskForChannel _) => settings.Streamers.GetValueOrDefault(account.Id) is { } channel
            ? new Streamer { registered = true, streamerName = account.Name, channelName = channel } : new());
    }

    /// <summary>For the operator to read, if anything was written.</summary>
    async Task<string> Keep(Transaction change, Account account, string kind, string text)
    {
        if (text == "")
            return "";
        Refusal.Unless(letters.Take($"{account.Id}"), Reason.TooOften, "Too many letters for an hour.");
        await change.Run("insert into letters (account, kind, written, content) values (@account, @kind, @now, @content)",
            ("account", account.Id), ("kind", kind), ("now", clock.Seconds), ("content", text));
        await change.Thin("letters", mostLetters);
        return "";
    }

    static void SetFace(Account account, string avatar)
    {
        Refusal.Unless(Enumerable.Range(1, Limits.Faces).Any(number => avatar == $"avatar_{number}"), Reason.BadField, "There is no such picture.");
        account.Avatar = avatar;
    }

    async Task SetPerson(Transaction change, Account account, Register ask)
    {
        var (name, gender, country) = (Names.Read(ask.nickname, Limits.PlayerName, settings.IsDecent), ask.gender, ask.country.ToUpperInvariant());
        Refusal.Unless(country.Length == 2 && country.All(char.IsAsciiLetterUpper), Reason.BadField, "There is no such country.");
        if (ask.avatarID is not "")
            SetFace(account, ask.avatarID);
        if (name != account.Name)
            await TakeName(change, account, name);
        account.Name = name;
        account.Gender = $"{gender}";
        account.Country = country;
        account.IsRegistered = true;
        change.Tell(account.Id, Hint.Person);
        if (account.Clan is not "" && await change.Clan(account.Clan) is { } clan)
            Clans.TellAll(change, clan); // his name stands on its page
    }

    /// <summary>A name belongs to one account, and so do all that look like it: they have a row too, which nobody finds who searches.</summary>
    static async Task TakeName(Transaction change, Account account, string name)
    {
        var (key, twin) = (Names.Key(name), Names.Twin(name));
        Refusal.Unless(!Names.IsNumbered(name, firstName) || key == firstName || key == firstName + account.Id, Reason.NameTaken, "This name is taken.");
        foreach (var taken in (string[])[key, Names.TwinMark + twin])
        {
            await change.Run("insert into names (name, account) values (@name, @account) on conflict (name) do nothing",
                ("name", taken), ("account", account.Id));
            var owner = await change.First("select account from names where name = @name", row => row.GetInt32(0), ("name", taken));
            Refusal.Unless(owner == account.Id, Reason.NameTaken, "This name is taken.");
        }
        await change.Run("delete from names where account = @account and name <> @key and name <> @twin", ("account", account.Id), ("key", key),
            ("twin", Names.TwinMark + twin));
    }

    /// <summary>The highest step counts. The first one pays a box, once.</summary>
    LessonReward Tutorial(Account account, EndLesson ask)
    {
        var step = ask.tutorialProgress;
        Refusal.Unless(step is >= 1 and <= 3, Reason.BadField, "There is no such step.");
        var isFirst = account.Tutorial == 0;
        account.Tutorial = Math.Max(account.Tutorial, step);
        account.TutorialSkipped |= ask.tutorialSkip;
        if (ask.tutorialPlayed && !account.LessonsPlayed.Contains(step))
            account.LessonsPlayed.Add(step);
        account.Reach("tutorialscompleted", account.Tutorial);
        return isFirst ? new() { player_rewards = Json.Array(new Json { ["deck_info"] = Box(account) }) } : new();
    }

    Json Box(Account account)
    {
        Dealer.Open(account);
        var box = balance.Economy["start"]["tutorial_box"];
        var cards = Json.Array();
        foreach (var id in box["cards"].Keys)
        {
            cards.Add(CardRecord.Of(balance, account, id, box["cards"][id].Int));
            progress.Find(account, id, box["cards"][id].Int);
        }
        cards.Add(CardRecord.Of(balance, account, Currency.Soft.OnCards(), box["soft"].Int));
        account.Gain(Currency.Soft, box["soft"].Int);
        return CardRecord.Deck("tutorial1Deck", cards);
    }

    void Video(Account account, EndVideo ask)
    {
        var video = ask.tutorialProgress;
        Refusal.Unless(balance.Videos.Any(known => known["videoID"].Text == $"{video}" && known["available"].Bool),
            Reason.UnknownThing, "There is no such video.");
        if (account.Videos.Contains(video))
            return;
        account.Videos.Add(video);
        account.Gain(EndVideo.Pays);
    }

    void See(Account account, SeeNews ask)
    {
        if (ask.news.HasFlag(News.FreeHeroIsOwned) && account.FreeHero != "" && account.ArenaGames >= balance.Config.fake_casual_treshold)
        {
            account.Hero(account.FreeHero).IsOwned = true; // he is already, unless there are no first matches
            (account.FreeHero, account.HasFirstHero) = ("", true);
        }
        if (ask.news.HasFlag(News.Mastery) && account.Heroes.GetValueOrDefault(ask.heroID) is { } hero)
            hero.HasNewMastery = false;
        if (ask.news.HasFlag(News.Cards) && account.Draw is { } draw)
            draw.IsUnseen = false;
        account.News &= ~ask.news;
    }

    /// <summary>Until the first match another tap may change the choice.</summary>
    NewTeam FreeHero(Account account, ChooseFirstHero ask)
    {
        var hero = ask.heroID;
        Refusal.Unless(balance.Economy["start"]["tutorial_heroes"].Any(offered => offered.Text == hero), Reason.UnknownThing, "This hero isn't offered.");
        Refusal.Unless(account.MayChooseFirstHero || account.FreeHero == hero || account is { FreeHero: not "", Games: 0 }, Reason.NotNow, "The choice has been made.");
        Refusal.Unless(account.FreeHero == hero || !account.Owns(hero), Reason.NotNow, "This hero is his already.");
        BringAlong(account, hero);
        account.FreeHero = hero;
        if (account.Hero(hero).Worn.Count == 0)
            account.Hero(hero).Worn = balance.FirstGear;
        return new() { formation = Json.Parse(account.Formation) };
    }

    /// <summary>Into the team, in the place of the one who was chosen before him, or of one whom everybody has. A team that was arranged otherwise stays.</summary>
    void BringAlong(Account account, string hero)
    {
        var leaves = UnitNumbers.CategoryOfHero(account.FreeHero is "" ? balance.Economy["start"]["leaves_for_chosen"].Text : account.FreeHero);
        var formation = Json.Parse(account.Formation);
        var place = formation["units"].FirstOrDefault(unit => unit["typeOfCategory"].Int == leaves && unit["level"].Int == 1); // he may stand there twice
        formation["units"] = Json.Array([.. formation["units"].Select(unit => ReferenceEquals(unit, place)
            ? PlayerRecord.Unit(unit["typeOfActor"].Int, UnitNumbers.CategoryOfHero(hero), unit["position"][0].Int, unit["position"][1].Int, 1, 0)
            : unit)]);
        account.Formation = formation.ToString();
    }

    void Experience(Account account, TellExperience ask)
    {
        Refusal.Unless(ask.answer is >= 1 and <= 3, Reason.BadField, "There is no such answer.");
        account.Experience = ask.answer;
        account.TutorialSkipped |= ask.skip == 1 && !balance.Config.force_tutorial;
    }
}
