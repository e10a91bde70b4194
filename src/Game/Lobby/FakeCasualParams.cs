namespace Ruckus.Game;

/// <summary>How many matches in the arena a new player finishes before the lobby searches for real ones, and before duo opens.</summary>
public static class FakeCasualParams
{
    public static int NUMBER_OF_FORCED_CASUAL = 3, NUMBER_OF_GAMES_BEFORE_DUO = 3;

    /// <summary>What somebody plays who has finished so many.</summary>
    public static GameModeType ModeAfter(int played) => played < NUMBER_OF_FORCED_CASUAL ? GameModeType.fakeCasual : GameModeType.casual;

    /// <summary>In these matches hardly anybody strikes hard. So walls crumble sooner, and more, or they would last too long.</summary>
    internal static void Ease(MatchTerms terms) =>
        terms.Set(nameof(GameVars.WALLSCRUMBLEAFTER), 2f).Set(nameof(GameVars.WALLSCRUMBLEMOST), 6f);

    /// <summary>Matches that the player still has to finish first.</summary>
    public static int Left => LeftOf(NUMBER_OF_FORCED_CASUAL);
    public static int LeftBeforeDuo => LeftOf(NUMBER_OF_GAMES_BEFORE_DUO);

    /// <summary>The text that tells from when on a hero who was given is the player's own: at once, if there are no first matches, or none are left.</summary>
    internal static string Yours(string later) => Left > 0 ? later : "free_hero_yours";

    /// <summary>Nobody finds a match for a pair whose first matches aren't over, whatever the configuration says of pairs.</summary>
    internal static int BeforeDuo(int duo, int forced) => Math.Max(duo, forced);

    static int LeftOf(int games) => Math.Max(0, games - (AccountUserLoginData.IfAny?.arenaGames ?? 0));
}
