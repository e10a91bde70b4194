using Ruckus.Engine;
using DeckType = Ruckus.Game.CardsParamsCalculator.DeckType;

namespace Ruckus.Game;

/// <summary>What one player has earned in a match.</summary>
public sealed class GameOverInfo
{
    /// <param name="info">His entry of the backend's answer; empty if there is none.</param>
    /// <param name="mvpID">The best of the match, and the second best.</param>
    /// <exception cref="FormatException">It is no document, or names no known deck.</exception>
    public GameOverInfo(string info, int mvpID, int mvp2ID)
    {
        Log.Info($"NEW GameOverInfo {info}");
        (this.mvpID, this.mvp2ID) = (mvpID, mvp2ID);
        if (info == "")
            return;
        var entry = Json.Parse(info);
        if (!entry.IsObject)
            throw new FormatException("This is no match result.");
        isMVP = entry["is_mvp"].Bool;
        softSum = entry["soft_sum"].Int;
        league_points = entry["league_points"].Int;
        HasStoodBy = entry["stood_by"].Bool;
        PaysLess = entry["pays_less"].Bool;
        if (entry.Has("deck_info"))
        {
            var deck = entry["deck_info"];
            if (!Enum.TryParse<DeckType>(deck["deck_type"].Text, ignoreCase: true, out var type) || !Enum.IsDefined(type))
                throw new FormatException($"There is no deck \"{deck["deck_type"].Text}\".");
            deckType = type;
            cardsWon = deck["cards_won"].Int;
            cardsJson = deck.ToString();
        }
        foreach (var one in entry["reward_list"])
        {
            var reward = new Reward(one.ToString());
            rewardList.Add(reward);
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.REWARDS, new Dictionary<string, object>
            {
                ["reward_id"] = reward.id, ["reward_level"] = reward.level, ["reward_soft"] = reward.soft, ["reward_hard"] = reward.hard,
            });
        }
        if (entry.Has("booster"))
        {
            var booster = entry["booster"];
            isPremium = entry["booster_on"].Bool;
            soft_booster = booster["soft_booster"].Int;
            trophy_shield = booster["trophy_shield"].Bool;
            card_booster = booster["card_booster"].Int;
        }
        if (entry.Has("story"))
            story = Records.Read<StoryCards>(entry["story"]);
        if (entry.Has("eventRewards"))
            eventRewards = Records.Read<GameEventsRewardsBase>(entry["eventRewards"]);
        Log.Info($"GAME OVER INFO (STRING) {this}");
    }

    /// <summary>A copy, which shares the lists of rewards.</summary>
    public GameOverInfo(GameOverInfo other)
    {
        isMVP = other.isMVP;
        softSum = other.softSum;
        deckType = other.deckType;
        cardsWon = other.cardsWon;
        rewardList = other.rewardList;
        mvpID = other.mvpID;
        mvp2ID = other.mvp2ID;
        (league_points, HasStoodBy, PaysLess) = (other.league_points, other.HasStoodBy, other.PaysLess);
        cardsJson = other.cardsJson;
        isPremium = other.isPremium;
        soft_booster = other.soft_booster;
        trophy_shield = other.trophy_shield;
        card_booster = other.card_booster;
        (eventRewards, story) = (other.eventRewards, other.story);
        Log.Info($"GAME OVER INFO (GameOverInfo) {this}");
    }

    public bool isMVP { get; set; }

    /// <summary>With what the booster has added.</summary>
    public int softSum { get; set; }
    public DeckType deckType { get; set; }

    /// <summary>With what the booster has added.</summary>
    public int cardsWon { get; set; }
    public List<Reward> rewardList { get; set; } = [];
    public int mvpID { get; set; }
    public int mvp2ID { get; set; }

    /// <summary>How much the player's points have changed.</summary>
    public int league_points { get; set; }

    /// <summary>The deck as the backend told it, for who draws its cards.</summary>
    public string? cardsJson { get; set; }

    public bool isPremium { get; set; }
    public int soft_booster { get; set; }
    public bool trophy_shield { get; set; }
    public int card_booster { get; set; }
    public GameEventsRewardsBase? eventRewards { get; set; }

    /// <summary>None once all of them are there.</summary>
    public StoryCards? story { get; set; }

    /// <summary>In a match with others the player has done nothing at all, and gets nothing for it.</summary>
    public bool HasStoodBy { get; }

    /// <summary>It was more than one of the day's battles that pay in full.</summary>
    public bool PaysLess { get; }

    public void NegativeLeagePoints() => league_points = -league_points;

    /// <summary>Adds what another match has brought.</summary>
    public GameOverInfo Win(GameOverInfo? other) => Add(other, 1);

    /// <summary>The same for a lost one: its points are taken away.</summary>
    public GameOverInfo Lose(GameOverInfo? other) => Add(other, -1);

    /// <summary>Adds the next battle of a series. The cards of all are drawn together, out of the best box.</summary>
    public void Continue(GameOverInfo next)
    {
        foreach (var kept in new[] { this, next }.Where(one => one.trophy_shield))
            (kept.league_points, kept.trophy_shield) = (0, false); // what the shield has saved isn't lost
        Win(next);
        soft_booster += next.soft_booster;
        card_booster += next.card_booster;
        cardsWon += next.cardsWon;
        deckType = (DeckType)Math.Max((int)deckType, (int)next.deckType);
        if (cardsJson is not null && next.cardsJson is not null)
        {
            var (deck, more) = (Json.Parse(cardsJson), Json.Parse(next.cardsJson));
            deck["cards_list"] = Json.Array([.. deck["cards_list"], .. more["cards_list"]]);
            (deck["cards_won"], deck["deck_type"]) = (cardsWon, $"{deckType}");
            cardsJson = deck.ToString();
        }
        cardsJson ??= next.cardsJson;
        if (next.story is { } later)
        {
            later.won += story?.hero == later.hero ? story.won : 0;
            story = later;
        }
        eventRewards = next.eventRewards;
    }

    GameOverInfo Add(GameOverInfo? other, int sign)
    {
        if (other is null)
            return this;
        softSum += other.softSum;
        league_points += sign * other.league_points;
        rewardList.AddRange([.. other.rewardList]);
        return this;
    }

    public override string ToString() => $"softSum: {softSum}, league points: {league_points}, rewards count: {rewardList.Count}";
}

/// <summary>Cards that a match has brought to its hero's book.</summary>
public sealed class StoryCards
{
    public string hero = "";

    /// <summary>So many came; the quest that he is on now, and how many cards of it are there.</summary>
    public int won, level = 1, quantity, requiredCards = 1;
}

/// <summary>Something special that was done in a match. Its texts and picture go by its name.</summary>
public sealed class Reward
{
    public Reward(string text)
    {
        var reward = Json.Parse(text);
        id = reward["reward_id"].Text;
        level = reward["reward_level"].Int;
        soft = reward["reward_soft"].Int;
        hard = reward["reward_hard"].Int;
        count = reward["reward_count"].Int;
    }

    public string id { get; set; }
    public int level { get; set; }
    public int soft { get; set; }
    public int hard { get; set; }

    /// <summary>How often it was done.</summary>
    public int count { get; set; }
}
