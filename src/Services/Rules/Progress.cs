namespace Ruckus.Services;

/// <summary>How accounts and heroes rise, whatever it was for.</summary>
sealed class Progress(Balance balance, GameClock clock)
{
    /// <returns>The account's level has risen.</returns>
    public bool Experience(Account account, int xp)
    {
        var before = balance.AccountLevel(account.Xp)["level"].Int;
        account.Xp += xp;
        return balance.AccountLevel(account.Xp)["level"].Int > before;
    }

    /// <summary>The next level of mastery; what counted toward it begins anew.</summary>
    public bool Master(Account account, Hero hero)
    {
        var xp = balance.Economy["mastery"]["rewardXP"][hero.Mastery].Int;
        hero.Mastery = hero.Mastery + 1;
        hero.MasteryWins = 0;
        hero.MasteryKills = 0;
        hero.HasNewMastery = true;
        return Experience(account, xp);
    }

    /// <summary>Copies of a piece of gear. The first one makes it owned.</summary>
    public void Find(Account account, string card, int copies)
    {
        if (!account.Cards.TryGetValue(card, out var known))
            account.Cards[card] = known = new() { IsNew = true };
        known.Copies += copies;
    }

    /// <summary>A copy of a plant, a hero's or a lobby's power.</summary>
    public void Find(Account account, string kind, string card, int copies)
    {
        if (!account.OtherCards.TryGetValue(kind, out var cards))
            account.OtherCards[kind] = cards = [];
        if (!cards.TryGetValue(card, out var known))
            cards[card] = known = new() { IsNew = true };
        known.Copies += copies;
    }

    /// <summary>Moves through the leagues by points. Leaving one of the first upwards wins its hero.</summary>
    public void Points(Account account, int change)
    {
        account.LeaguePoints = Math.Max(0, account.LeaguePoints + change);
        while (account.League < balance.Leagues.Count && account.LeaguePoints >= balance.League(account.League).To)
            Rise(account);
        while (account.League > 1 && account.LeaguePoints < balance.League(account.League).From - balance.League(account.League).Buffer)
            account.League--;
    }

    void Rise(Account account)
    {
        account.League++;
        if (account.League <= account.TopLeague)
            return;
        account.TopLeague = account.League;
        account.Reach("league_reached", account.League);
        if (balance.Economy["hero_road"][account.League - 2] is not { IsMissing: false } won)
            return;
        if (account.Owns(won.Text))
        {
            var gold = balance.Hero(won.Text)["soft_currency"].Int / 2;
            account.Gain(Currency.Soft, gold);
            account.Notify(clock.Now, $"+ {gold}", "You had the arena's hero already so it brings gold.");
        }
        else
        {
            account.Hero(won.Text).IsOwned = true;
            account.Tell(News.WonHero);
        }
    }
}
