namespace Ruckus.Game;

// Names of requests and of their fields, as the backend reads them.
static partial class APIServices
{
    // ---- fields
    public const string
        kPlayerID = "userID", kID = "id", kType = "type", kFacebookID = "facebookID", kAdvertisingID = "idfa",
        kDeviceID = "deviceID", kDeviceModel = "deviceModel", kInfo = "info", kVersion = "version", kHeroName = "heroName",
        kCardID = "itemID", kDustType = "dust_type", kCardType = "itemType", kClanName = "clanName", kNickname = "nickname",
        kHeroID = "heroID", kLeaderboardType = "leaderboardType", kDeckID = "deckID", kPackageID = "packageID",
        kGliderID = "gliderID", kTutorialProgress = "tutorialProgress", kTutorialSkip = "tutorialSkip", kTutorialPlayed = "tutorialPlayed", kSkinID = "skinID",
        kAchievmentName = "achievementName", kitemIDs = "itemIDs", kDelete = "delete", kCategory = "category",
        kAvatarID = "avatarID", kNewDescription = "newDescription", kFromPlayerID = "fromUserID", kPlayerName = "playerName",
        kToPlayerID = "toUserID", kFreedeck = "freedeck", kRemovePlayerID = "removeUserID", kGender = "gender",
        kCountry = "country", kCurrencyType = "currencyType", kAnswer = "answer", kStar = "star", kComment = "comment",
        kMatchType = "matchType", kSkip = "skip", kHeroes = "heroes", kBuyHeroValue = "buyCurrencyValue",
        kBuyHeroCurencyID = "buyCurrencyType", kSellHeroValue = "saleCurrencyValue", kSellHeroCurencyID = "saleCurrencyType",
        kQuestID = "questID", kAwardTypeParam = "type", kDeckNameParam = "deckName", kHeroMasteryBuyHero = "heroID",
        kPlantID = "plantID", kOldPlantID = "oldPlantID", kGearItemPointsBuyHero = "heroID",
        kTutorialChooseHeroSelectHero = "heroID", kTournamentBuyHeroID = nameof(EnterTournament.heroID),
        kTournamentClaimRewardID = nameof(ClaimTournamentReward.rewardID),
        kBonusRewardID = nameof(ClaimTournamentReward.bonusReward), kUnitMaxAddHero = "heroID";

    // ---- requests
    public const string
        login = "loginzqk", playersInfo = "players/info", playersHeroes = "players/heroes",
        playersRewardsList = "players/rewards-list", shop = "shop", matching = "matching", achievements = "achievements",
        achievementsClaim = "achievements/claim", playersProfile = "players/profile", playersSearch = "players/search",
        playersSetAvatar = "players/set-avatar", playersSetPlayerInfo = "players/set-player-info",
        playersTutorialProgress = "players/tutorialProgress", playersTutorialVideoProgress = "players/tutorialVideoProgress",
        playersSingle = "players/single", playersDelete = "players/delete", playersRatingAnswer = "players/rating/answer",
        playersRatingComplain = "players/rating/complain", playersExperienceAnswer = "players/experience/answer",
        shopPurchaseCard = "shop/purchase/card", shopPurchaseDeck = "shop/purchase/deck",
        shopPurchaseGold = "shop/purchase/gold", shopPurchaseGlider = "shop/purchase/glider",
        shopPurchaseHero = "shop/purchase/hero", cardsDust = "shop/purchase/card", cards = "cards",
        cardsGetItemsEquipped = "cards/get-items-equipped", cardsEquip = "cards/equip", cardsUnequip = "cards/unequip",
        cardsRemoveItemsFlag = "cards/remove-items-flag", cardsUpgrade = "cards/upgrade", cardsAdd = "cards/add",
        cardsLevel = "cards/level", removeNewPlayerItemsFlag = "removeNewPlayerItemsFlag",
        upgradeLobbyPowers = "upgradeLobbypowers", upgradeHeroPowers = "upgradeHeropowers", leaderboard = "leaderboard",
        leaderboardLeague = "leaderboard/league", sundaySmash = "sunday_smash/leaderboard", friendsList = "friends/list",
        friendsRequest = "friends/request", friendRequest = "friendRequest", friendsRemove = "friends/remove",
        requests = "requests", notifications = "notifications", twitchPlayUserLogin = "twitchPlayUserLogin",
        claimDaily = "claim/daily", decksClaimFree = "decks/claimfree", match = "match", loadAllJsonFiles = "load-json-files",
        plantsEquipped = "plantsEquipped", formationSave = "formation/save", tournamentGet = "tournament/get", clan = "clan",
        clanStatus = "clan/status", clanReview = "clan/review", clanLeaderboard = "clan/leaderboard",
        clanChangeInfo = "clan/change-info", clanCreate = "clan/create", checkUpdate = "checkUpdate";

    // ---- requests with an operation of their own
    public const string
        dailyQuestsClaim = "daily-quests/claim", dailyQuestsRefresh = "daily-quests/refresh",
        dailyQuestsPiggyBank = "daily-quests/piggy-bank", heroMasteryBuyLevel = "players/hero-quests-buy",
        plantShopEquipPlant = "/plantsEquipAction", plantShopUpgradePlant = "/plantsUpgrade",
        plantShopUnlockPlant = "/plantsUnlock", plantShopUnlockAllPlants = "/plantsUnlockAll",
        gearItemPointsBuyBonusLevel = "shop/purchase/item-points", tutorialChooseHeroSelectHero = "players/free-hero",
        tournamentGetLeaderboard = "leaderboard/events/league", tournamentBuyHero = EnterTournament.Name,
        tournamentBuyDefeat = BuyOffDefeat.Name, tournamentBuyBonus = BuyTournamentBonus.Name,
        tournamentClaimHeroReward = ClaimHeroReward.Name, tournamentClaimTournamentReward = ClaimTournamentReward.Name,
        kUnitMaxAdd = "addMaxGridUnits", adventureQuestDeckClaim = "adventure/deck/claim";
}
