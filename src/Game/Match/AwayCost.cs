namespace Ruckus.Game;

/// <summary>What it costs to be missing in a match for trophies. Whoever decides to be reads it first.</summary>
public static class AwayCost
{
    const int minute = 60;

    /// <summary>Of a defeat in the player's league.</summary>
    static int Trophies
    {
        get
        {
            var (league, points) = (AccountUserLoginData.IfAny?.leagueLevel ?? 0, AccountUserLoginData.IfAny?.leaguePoints ?? 0);
            return Math.Min(points, (int)MathF.Round(LeagueUtils.GetMaxTrophies(league) / LeagueUtils.GetRatio(league)));
        }
    }

    /// <summary>Seconds: each further time within a day is as much longer.</summary>
    static int Wait => LobbyBans.For(GameVars.BANTIME, AccountUserLoginData.IfAny?.Record.bans_today ?? 0);

    /// <summary>What it takes until the hero goes on who is on his way through the tournament; nothing where none is at stake.</summary>
    static int Redemption => GameEvents.Running is { eventID: TownEvent.Tournament } && PrefManager.GetActionFlag(PrefManager.kIsTournamentSelected)
        && AccountUserLoginData.IfAny?.Record.events_tournament is { } tournament
        && tournament.GetTournamentHero(EnumUtils.ParseEnum<GameVars.TypeOfHero>(PrefManager.GetTournamentSelectedHero())) is { progress: { quantity: > 0, need_to_buy: < 1 } }
            ? tournament.event_values.need_to_buy_price : 0;

    /// <summary>The match is one for the tournament, and the hero has something to lose there.</summary>
    internal static bool StopsHero => Redemption > 0;

    /// <summary>A question with its price; in other matches it has none.</summary>
    public static string Ask(string question, GameModeType mode)
    {
        var text = Localization.Localize(question);
        if (mode != GameModeType.competitive)
            return text;
        text += $"\n\n{Localization.Localize("away_if")}";
        if (Trophies is > 0 and var lost)
            text += $"\n{string.Format(Localization.Localize("away_trophies"), lost)}";
        if (Redemption is > 0 and var gems)
            text += $"\n{string.Format(Localization.Localize("away_tournament"), gems)}";
        return $"{text}\n{string.Format(Localization.Localize("away_wait"), Wait / minute)}";
    }
}
