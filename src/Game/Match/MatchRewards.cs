using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the player gets for his last match. The room's lobby says it; a match of this program alone is reported by itself.</summary>
public static class MatchRewards
{
    /// <summary>Nothing until the answer is there.</summary>
    public static Json? Last { get; private set; }

    /// <summary>The backend has been told, and hasn't answered yet.</summary>
    public static bool IsAwaited { get; private set; }

    public static void Forget() => (Last, IsAwaited) = (null, false);

    public static void Take(Json rewards)
    {
        (Last, IsAwaited) = (rewards, false);
        // The account has changed too.
        ClientNetworkManagerNew.Instance.OrNull()?.Get<LoginManager>()?.SoftLogin();
    }

    /// <summary>Tells the backend of the match that is just over, while its heroes are still there.</summary>
    public static void Report()
    {
        Forget();
        if (AccountUserLoginData.IsOffline)
            return;
        IsAwaited = true;
        var account = AccountUserLoginData.Instance;
        var report = PrepareSendStatisticFakeCasual.CreateFakeStatistic();
        report["battleHistories"] = WithAccount((string)report["battleHistories"]!, account.Record.userID);
        GameManager.TellTime(time =>
        {
            report["endTime"] = GameVars.stat_end_time = time;
            PHPCommunicator.SendRequest(APIServices.playersSingle, report, answer =>
                Take(PrepareSendStatisticFakeCasual.ParseRewards(answer).Own is { Length: > 0 } own ? Json.Parse(own) : new()));
        });
    }

    /// <summary>Alone with bots everybody is player 1.</summary>
    static string WithAccount(string histories, int account)
    {
        var entries = Json.Parse(histories);
        foreach (var entry in entries)
            if (entry["playerID"].Int == GameVars.playerID)
                entry["playerID"] = account.ToString(CultureInfo.InvariantCulture);
        return entries.ToString();
    }
}
