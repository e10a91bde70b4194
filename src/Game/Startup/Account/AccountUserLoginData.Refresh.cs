using Ruckus.Engine;

namespace Ruckus.Game;

// What changes between two log-ins.
partial class AccountUserLoginData
{
    public List<InfoRequest> InfoRequests = [];

    /// <summary>Progress that a reply has brought along.</summary>
    public void UpdateAccountXP(string json) => UpdateAccountXP(Records.Read<XpData>(json));

    public void UpdateAccountXP(XpData progress)
    {
        (playerXP, itemPoints, account_level) = (progress.xp, progress.item_points, progress.account_level);
        Log.Info($"XP: {playerXP}, item points: {itemPoints}, account level: {account_level}");
    }

    /// <summary>The record itself is older than what the player has built and opened since the log-in, so it isn't read again.</summary>
    public void UpdateTutorialProgress(int step)
    {
        tutorialProgress = step;
        RefreshTables();
    }

    public void ParseFriendRequests(List<InfoRequest> open) => InfoRequests = open;
}
