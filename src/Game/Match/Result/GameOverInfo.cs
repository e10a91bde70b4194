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
        var told = Records.Read<MatchReward>(entry);
        (isMVP, softSum, league_points) = (told.is_mvp, told.soft_sum, told.league_points);
        (HasStoodBy, PaysLess) = (told.stood_by, told.pays_less);
        if (told.deck_info is { IsMissing: false } deck)
        {
            if (!Enum.TryParse<DeckType>(deck["deck_type"].Text, ignoreCase: true, out var type) || !Enum.IsDefined(type))
                throw new FormatException($"There is no deck \"{deck["deck_type"].Text}\".");
            deckType = type;
            cardsWon = deck["cards_won"].Int;
            cardsJson = deck.ToString();
        }
        rewardList = told.reward_list;
        foreach (var deed in rewardList)
            ZQK.AnalyticsManager.SetEvent(ZQK.AnalyticsManager.REWARDS, new Dictionary<string, object>
            {
                ["reward_id"] = deed.reward_id, ["reward_level"] = deed.reward_level, ["reward_soft"] = deed.reward_soft, ["reward_hard"] = deed.reward_hard,
            });
        if (!told.booster.IsMissing)
        {
            var booster = Records.Read<BoosterGain>(told.booster);
            (isPremium, soft_booster, trophy_shield, card_booster) = (told.booster_on, booster.soft_booster, booster.trophy_shield, booster.card_booster);
        }
        if (!told.story.IsMissing)
            story = Records.Read<StoryCards>(told.story);
        if (!told.eventRewards.IsMissing)
            eventRewards = Records.Read<GameEventsRewardsBase>(told.eventRewards);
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
    public List<Deed> rewardList { get; set; } = [];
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

    /// <summary>It isn't one of the day's that pay in full, and a booster adds nothing to it.</summary>
    public bool PaysLess { get; }

    /// <summary>A booster has added a free card, or would have.</summary>
    public bool IsForBooster => isPremium ? card_booster > 0 : !PaysLess && !HasStoodBy;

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
