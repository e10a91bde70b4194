namespace Ruckus.Game;

/// <summary>How many matches a new player finishes before the lobby searches for real ones, and before duo opens.</summary>
public static class FakeCasualParams
{
    public static int NUMBER_OF_FORCED_CASUAL = 3, NUMBER_OF_GAMES_BEFORE_DUO = 3;
}
