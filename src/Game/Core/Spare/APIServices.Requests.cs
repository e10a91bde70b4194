/*
 * Turns plain arguments into backend requests, one method per operation. Each method fills a
 * request record and hands it to Post or Send, which take the request's name and fields from that
 * record and pass them to SendRequest. SendRequest then picks the PHPCommunicator call that fits
 * the verb. No state is kept here, and the results come back only through the two callbacks, which
 * are handed on unchanged.
 */
namespace Ruckus.Game;

/// <summary>Requests by themselves. They book nothing and send nothing twice: a page of the town makes a <see cref="Deal"/> instead.</summary>
partial class APIServices
{
    public enum RequestType { POST, GET, PUT, DELETE }

    /// <summary>What the chests answer.</summary>
    public sealed class ResponseData
    {
        /// <summary>
        /// Both start as text rather than null, so a fresh object can be read before either is
        /// filled.
        /// </summary>
        public string data = "", error = "";
    }

    /// <summary>
    /// The untyped way in: name and fields go on as given, so the caller answers for their
    /// spelling. The typed methods below get both from a record.
    /// </summary>
    public static void SendRequest(RequestType reqType, string requestName, Dictionary<string, object?> fields,
        Action<string>? callback = null, Action<string, long>? callbackError = null)
    {
        // The verb only chooses the transport call; both take the same name, fields and callbacks.
        if (reqType == RequestType.POST)
            PHPCommunicator.SendRequest(requestName, fields, callback, callbackError);
        else if (reqType == RequestType.GET)
            PHPCommunicator.SendRequestGET(requestName, fields, callback, callbackError);
    }

    // ---- quests
    public static void SendDailyQuestClaimRequest(int questID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new ClaimQuest { questID = questID }, callback, callbackError);
    /// <summary>
    /// The record carries no values, so its type alone says what is asked.
    /// </summary>
    public static void SendDailyQuestRefreshRequest(Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new RenewQuests(), callback, callbackError);
    /// <summary>
    /// The award type must be the exact name of a ChestKind member, case included, or a number in
    /// text. Other text throws an ArgumentException here, before anything is sent, so callbackError
    /// does not hear of it.
    /// </summary>
    public static void SendDailyQuestAwardRequest(string awardType, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new OpenQuestChest { type = Enum.Parse<ChestKind>(awardType) }, callback, callbackError);
    /// <summary>
    /// Parses the award type as strictly as the daily quest chest does; deckName is passed on
    /// unchecked.
    /// </summary>
    public static void SendAdventureQuestAwardRequest(string awardType, string deckName, Action<string>? callback,
        Action<string, long>? callbackError = null) =>
        Post(new OpenAdventureChest { type = Enum.Parse<ChestKind>(awardType), deckName = deckName }, callback, callbackError);

    // ---- heroes
    public static void SendPurchaseLevelRequest(string heroID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new BuyMastery { heroID = heroID }, callback, callbackError);
    public static void SendGearItemPointsBuy(string heroID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new BuyGearPoint { heroID = heroID }, callback, callbackError);
    public static void SendTutorialChooseHeroSelect(string heroID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new ChooseFirstHero { heroID = heroID }, callback, callbackError);
    /// <summary>
    /// Goes out as BuyCopy, the record behind the name kUnitMaxAdd.
    /// </summary>
    public static void SendUnitMaxAdd(string heroID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new BuyCopy { heroID = heroID }, callback, callbackError);

    // ---- plants
    public static void SendPlantEquipRequest(int plantID, int oldPlantID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new TakePlant { plantID = plantID, oldPlantID = oldPlantID }, callback, callbackError);
    public static void SendPlantUpgradeRequest(int plantID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new UpgradePlant { plantID = plantID }, callback, callbackError);
    public static void SendUnlockPlantRequest(int plantID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new UnlockPlant { plantID = plantID }, callback, callbackError);
    public static void SendUnlockAllPlantsRequest(Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new UnlockAllPlants(), callback, callbackError);

    // ---- the tournament
    public static void SendGetTournamentLeaderboard(Action<string>? callback, Action<string, long>? callbackError = null) =>
        Send(RequestType.GET, new ReadTournament(), callback, callbackError);
    /// <summary>
    /// Entering the tournament is the purchase itself: the hero's id goes into EnterTournament.
    /// </summary>
    public static void SendTournamentBuyHero(string heroID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new EnterTournament { heroID = heroID }, callback, callbackError);
    public static void SendTournamentBuyLossReset(string heroID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new BuyOffDefeat { heroID = heroID }, callback, callbackError);
    /// <summary>
    /// A POST despite the "Get" in its name; the leaderboard above is the one request here that
    /// goes out as GET.
    /// </summary>
    public static void SendGetTournamentBuyBonus(Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new BuyTournamentBonus(), callback, callbackError);
    public static void SendTournamentHeroRewardClaim(int rewardID, string heroID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new ClaimHeroReward { rewardID = rewardID, heroID = heroID }, callback, callbackError);
    /// <summary>
    /// The second number travels in the record's bonusReward field, not under the parameter's name.
    /// </summary>
    public static void SendTournamentGlobalRewardClaim(int rewardID, int bonusID, Action<string>? callback, Action<string, long>? callbackError = null) =>
        Post(new ClaimTournamentReward { rewardID = rewardID, bonusReward = bonusID }, callback, callbackError);

    static void Post(IRequest ask, Action<string>? callback, Action<string, long>? callbackError) => Send(RequestType.POST, ask, callback, callbackError);

    /// <summary>
    /// The record supplies both name and fields, so the two cannot drift apart. With plantID 7 and
    /// oldPlantID 3, SendPlantEquipRequest builds a TakePlant holding 7 and 3, and WriteFields
    /// makes the dictionary from it.
    /// </summary>
    static void Send(RequestType type, IRequest ask, Action<string>? callback, Action<string, long>? callbackError) =>
        SendRequest(type, ask.Request, Engine.Records.WriteFields(ask), callback, callbackError);
}
