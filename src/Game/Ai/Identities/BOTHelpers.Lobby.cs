/*
 * Makes the lobby entries of one team's bots, drawing names that are not yet in the caller's list.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Bots as a search for a match shows them.</summary>
static partial class BOTHelpers
{
    public static LobbyPlayerInfo[] CreateLobbyBots(int count, int team, int firstId, List<BotProfile> used)
    {
        var bots = new LobbyPlayerInfo[count];
        for (var index = 0; index < count; index++)
        {
            var profile = RandomBotName(used, GameVars.gameMode, profiles);
            // Ids count downward: a firstId of -1 and three bots give -1, -2 and -3.
            bots[index] = new()
            {
                teamID = team, heroName = profile.nickname!, playerID = firstId - index, isBot = true,
                country = profile.country ?? "", avatar_id = profile.avatar ?? "",
            };
            Log.Info(bots[index].ToString());
        }
        return bots;
    }
}
