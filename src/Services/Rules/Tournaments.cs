using Ruckus.Engine;

namespace Ruckus.Services;

/// <summary>
/// The tournament event: heroes are bought into it, climb a track of their own by victories until they lose, and all of
/// them together climb the player's.
/// </summary>
sealed class Tournaments(Balance balance, GameClock clock, Contests contests, Progress progress, Dealer dealer)
{
    readonly Json rule = balance.Economy["tournament"];

    public int HeroSteps => rule["hero_track"].Count;
    public int Steps => rule["global_steps"].Int;

    /// <summary>What he has of the newest run; nothing of older ones.</summary>
    public TournamentEntry Of(Account account) =>
        contests.Newest(TownEvent.Tournament) is { } newest && account.Tournament.Run == newest.Run ? account.Tournament : new();

    /// <summary>A new run has begun: what was reached in the last one and not claimed is his all the same.</summary>
    public void Begin(Account account)
    {
        if (account.Tournament.Run == 0 || contests.Newest(TownEvent.Tournament) is not { } newest || newest.Run == account.Tournament.Run)
            return;
        var paid = account.Tournament.Heroes.Values.Sum(hero => PayAll(account, hero).Count);
        for (; CanClaim(account.Tournament, isBonus: false); paid++)
            Claim(account, isBonus: false);
        for (; CanClaim(account.Tournament, isBonus: true); paid++)
            Claim(account, isBonus: true);
        account.Tournament = new();
        if (paid > 0)
            account.Notify(clock.Now, $"{paid}", "Rewards that you left in the last tournament are paid.");
    }

    /// <summary>
    /// A match that was played for it, and that a room has seen. Only a hero who is in it moves. Rooms report cups as tournaments too, but nobody has
    /// staked his hero there.
    /// </summary>
    public void Count(Account account, Played played)
    {
        if (played.Deeds.is_tournament is not ("1" or "True") || played.Kind is not (MatchKind.Competitive or MatchKind.Casual)
            || !contests.IsRunning(TownEvent.Tournament) || Of(account).Heroes.GetValueOrDefault(played.Deeds.hero) is not { IsPlayable: true } hero)
            return;
        if (!played.IsWon || played.HasLeft)
        {
            if (hero.Wins == 0)
                return;
            hero.HasLost = true;
            if (hero.States[hero.Wins - 1] == TournamentHeroProgressBase.open)
                hero.States[hero.Wins - 1] = TournamentHeroProgressBase.blocked;
            return;
        }
        hero.Wins++;
        account.Tournament.Wins++;
        hero.IsEntered = hero.Wins < HeroSteps;
        contests.Win(account, TownEvent.Tournament);
    }

    /// <returns>What the packs held that he hadn't opened yet; an empty list if there was none.</returns>
    public Json Enter(Account account, EnterTournament ask)
    {
        var name = ask.heroID;
        Running();
        var isFree = Calendar.FreeHeroes(balance, clock.Now).Contains(name) || account.FreeHero == name;
        Refusal.Unless(account.Owns(balance.Hero(name)["hero_ID"].Text) || isFree, Reason.NotYours, "This hero isn't owned.");
        Join(account);
        var before = account.Tournament.Heroes.GetValueOrDefault(name);
        Refusal.Unless(before is not { IsPlayable: true }, Reason.NotNow, "This hero is in the tournament.");
        account.Pay(ask, rule["tournament_reset_price"].Int);
        Json[] cards = before is null ? [] : [.. PayAll(account, before).SelectMany(reward => reward[0]["items"])];
        account.Tournament.Heroes[name] = new() { IsEntered = true, States = new int[HeroSteps] };
        return cards.Length == 0 ? Json.Array() : Json.Array(new Json { ["items"] = Json.Array(cards) });
    }

    public void BuyOff(Account account, BuyOffDefeat ask)
    {
        Running();
        var hero = Of(account).Heroes.GetValueOrDefault(ask.heroID);
        Refusal.Unless(hero is { HasLost: true }, Reason.NotNow, "There is no defeat to buy off.");
        account.Pay(ask, rule["need_to_buy_price"].Int);
        (hero!.HasLost, hero.IsEntered) = (false, true);
        if (hero.States[hero.Wins - 1] == TournamentHeroProgressBase.blocked)
            hero.States[hero.Wins - 1] = TournamentHeroProgressBase.open;
    }

    public void BuyBonus(Account account, BuyTournamentBonus ask)
    {
        Running();
        Refusal.Unless(!Of(account).HasBonus, Reason.NotNow, "The bonus is bought.");
        account.Pay(ask, rule["bonus_price"].Int);
        Join(account);
        account.Tournament.HasBonus = true;
    }

    /// <summary>The next step of the hero's track, whichever was pressed.</summary>
    /// <returns>What a pack held; an empty list for all else.</returns>
    public Json ClaimHero(Account account, string name)
    {
        var hero = Of(account).Heroes.GetValueOrDefault(name);
        Refusal.Unless(hero is { CanClaim: true }, Reason.NotNow, "There is nothing to claim.");
        return Claim(account, hero!);
    }

    public Json ClaimGlobal(Account account, bool isBonus)
    {
        Refusal.Unless(CanClaim(Of(account), isBonus), Reason.NotNow, "There is nothing to claim.");
        return Claim(account, isBonus);
    }

    void Join(Account account)
    {
        Begin(account);
        account.Tournament.Run = contests.Newest(TownEvent.Tournament)!.Value.Run;
    }

    void Running() => Refusal.Unless(contests.IsRunning(TownEvent.Tournament), Reason.NotNow, "There is no tournament now.");

    bool CanClaim(TournamentEntry entry, bool isBonus) =>
        (isBonus ? entry.HasBonus ? entry.ClaimedBonus : Steps : entry.Claimed) < Math.Min(Steps, entry.Wins);

    Json Claim(Account account, bool isBonus)
    {
        var entry = account.Tournament;
        return Pay(account, Reward(isBonus ? ++entry.ClaimedBonus : ++entry.Claimed, isBonus));
    }

    Json Claim(Account account, TournamentHero hero)
    {
        var step = hero.Next;
        hero.States[step - 1] = TournamentHeroProgressBase.claimed;
        return Pay(account, rule["hero_track"][step - 1]);
    }

    List<Json> PayAll(Account account, TournamentHero hero)
    {
        List<Json> paid = [];
        while (hero.CanClaim)
            paid.Add(Claim(account, hero));
        return paid;
    }

    /// <summary>A step of the player's own track, from 1: "money" with currency and amount, "xp" with the amount, or "deck" with its name.</summary>
    public Json Reward(int step, bool isBonus)
    {
        const string deck = "bonusTournamentDeck";
        return step % rule[isBonus ? "premium_lane_deck_every" : "free_lane_deck_every"].Int == 0 ? Json.Array("deck", $"{deck}{(isBonus ? 2 : 1)}")
            : isBonus ? Json.Array("money", "hard", rule["premium_lane_hard"]) : Json.Array("money", "soft", rule["free_lane_soft"]);
    }

    Json Pay(Account account, Json reward)
    {
        switch (reward[0].Text)
        {
            case "money":
                account.Gain(Currencies.Of(reward[1].Text), reward[2].Int);
                break;
            case "xp":
                progress.Experience(account, reward[1].Int);
                break;
            default:
                Dealer.Open(account);
                return Json.Array(new Json { ["items"] = dealer.Hand(account, dealer.Deal(account, balance.League(account.League).Deck(reward[1].Text))) });
        }
        return Json.Array();
    }
}
