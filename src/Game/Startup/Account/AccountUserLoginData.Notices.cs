using Ruckus.Engine;
using CardType = Ruckus.Game.CardsParamsCalculator.CardType;

namespace Ruckus.Game;

// Small news between two log-ins: points, counters, what a week of coming back brings.
partial class AccountUserLoginData
{
    const int mostRequests = 3;

    Dictionary<CardType, int> newCards = [];

    /// <summary>What the services don't know yet that he has seen it.</summary>
    News seen;

    /// <summary>The answer to a question for the player's state. What it doesn't hold counts as 0.</summary>
    public void ParseNotifsRefresh(string info)
    {
        Log.Info($"NOTIFS {info}");
        if (info != "")
        {
            var news = Json.Parse(info);
            (leaguePoints, playerXP) = (news["league_points"].Int, news["xp"].Int);
            TakePurse(news["purse_count"].Int, currency => news[currency.InRecord()].Int, hasPresent: !news["show_rewards_panel"].Bool);
            taskType = news["task_type_ID"].Int;
            taskProgress = news["task_progress"].Int;
            taskMax = news["task_max"].Int;
            taskClaim = news["claim"].Bool;
            leagueLevel = LeagueFrom0(news["league_level"].Int);
            (freedeck1, freedeck2) = (DateOf(news["freedeck1"].Text), DateOf(news["freedeck2"].Text));
            RefreshFreeDeckNotifs();
            (requestCount, notificationsCount) = (news["requestCount"].Int, news["notificationsCount"].Int);
            BalancePoints = BalanceIndexCalculator.CalculateBalancePoints([.. Record.matches.Select(match => match.status)]);
        }
        var last = PrefManager.GetLastLeaguePoints();
        Log.Info($"last league points = {last}, current = {leaguePoints}");
        refreshLastLeaguePoints |= leaguePoints != last;
    }

    /// <summary>How many cards of each kind the player hasn't seen yet.</summary>
    public void ParseNotifs(string text) => CountNewCards(Records.Read<Player_Data>(text));

    void CountNewCards(Player_Data record) => newCards = CardKinds.Counted.Index()
        .ToDictionary(one => Enum.Parse<CardType>(one.Item), one => record.player_items.ElementAtOrDefault(one.Index)?.notif_count ?? 0);

    public int GeCardNotifCount(CardType kind) => newCards.GetValueOrDefault(kind);

    /// <summary>The player has seen the page about it. Until the services know that, each record tells it again.</summary>
    /// <param name="done">The services know it.</param>
    public void See(News news, GameVars.TypeOfHero? hero = null, Action? done = null)
    {
        if (offlineMode)
            return;
        seen |= news;
        PHPCommunicator.Send(new SeeNews { news = news, heroID = $"{hero}" }, _ =>
        {
            seen &= ~news;
            done?.Invoke();
        }, isQuiet: true);
    }

    /// <summary>The line was dead, or the program closed, before he had seen what his last match has brought. Who still looks at the result is about to, and who plays on hears it at home.</summary>
    void TellOfCards()
    {
        if (!Record.unseen_cards || ClientNetworkManagerNew.Instance.OrNull() is not { At: not Whereabouts.Result } client || client is { At: Whereabouts.Busy, HasArrived: true })
            return;
        if (!seen.HasFlag(News.Cards))
            client.Bell.Tell("cards_taken");
        See(News.Cards);
    }

    /// <summary>A backend that is away is asked again, but not for ever.</summary>
    public void LoadRetentionData() => LoadRetentionData(mostRequests);

    void LoadRetentionData(int left)
    {
        if (offlineMode)
            return;
        PHPCommunicator.Read(new WeekOfRewards { userID = GameVars.playerID }, week => SetRetentionData($"{week}"), (_, _) =>
        {
            Log.Error("LoadRetentionData FETCH ERROR");
            if (left > 1)
                After(3, () => LoadRetentionData(left - 1));
        });
    }

    public void SetRetentionData(string json)
    {
        Log.Info($"SetRetentionData {json}");
        retentionModel = Records.Read<RetentionModel>(json);
    }
}
