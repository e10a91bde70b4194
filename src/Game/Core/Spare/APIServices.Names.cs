namespace Ruckus.Game;

// Names of requests and of their fields. The game itself goes by the records of Contract.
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
        login = LogIn.Name, playersInfo = ReadPlayer.Name, playersHeroes = AllHeroes.Name,
        playersRewardsList = WeekOfRewards.Name, shop = TodaysOffers.Name, matching = NextEnemy.Name, achievements = Achievements.Name,
        achievementsClaim = TakeAchievement.Name, playersProfile = ReadProfile.Name, playersSearch = SearchPlayers.Name,
        playersSetAvatar = SetFace.Name, playersSetPlayerInfo = Register.Name,
        playersTutorialProgress = EndLesson.Name, playersTutorialVideoProgress = EndVideo.Name,
        playersSingle = ReportOwnMatch.Name, playersDelete = DeleteAccount.Name, playersRatingAnswer = AnswerRating.Name,
        playersRatingComplain = Complain.Name, playersExperienceAnswer = TellExperience.Name,
        shopPurchaseCard = BuyCard.Name, shopPurchaseDeck = BuyPack.Name,
        shopPurchaseGold = BuyGold.Name, shopPurchaseGlider = BuyGlider.Name,
        shopPurchaseHero = BuyHero.Name, cardsDust = BuyCard.Name, cards = OwnedCards.Name,
        cardsGetItemsEquipped = WornCards.Name, cardsEquip = WearCards.Name, cardsUnequip = TakeOffCard.Name,
        cardsRemoveItemsFlag = SeeCard.Name, cardsUpgrade = UpgradeCard.Name, cardsAdd = KeepCards.Name,
        cardsLevel = ReadStory.Name, removeNewPlayerItemsFlag = SeeOtherCard.Name,
        upgradeLobbyPowers = UpgradeLobbyPower.Name, upgradeHeroPowers = UpgradeHeroPower.Name, leaderboard = ReadBoard.Name,
        leaderboardLeague = ReadNeighbours.Name, sundaySmash = ReadVictories.Name, friendsList = ReadFriends.Name,
        friendsRequest = AskForFriendship.Name, friendRequest = "friendRequest", friendsRemove = EndFriendship.Name,
        requests = OpenRequests.Name, notifications = ReadNotices.Name, twitchPlayUserLogin = AskForChannel.Name,
        claimDaily = OpenDailyPack.Name, decksClaimFree = OpenFreePack.Name, match = ReportMatch.Name, loadAllJsonFiles = ReadDocuments.Name,
        plantsEquipped = ReadPlants.Name, formationSave = SaveTeam.Name, tournamentGet = ReadCupResult.Name, clan = ReadClan.Name,
        clanStatus = "clan/status", clanReview = SeeClan.Name, clanLeaderboard = RankedClans.Name,
        clanChangeInfo = DescribeClan.Name, clanCreate = FoundClan.Name, checkUpdate = CheckUpdate.Name;

    // ---- requests with an operation of their own
    public const string
        dailyQuestsClaim = ClaimQuest.Name, dailyQuestsRefresh = RenewQuests.Name,
        dailyQuestsPiggyBank = OpenQuestChest.Name, heroMasteryBuyLevel = BuyMastery.Name,
        plantShopEquipPlant = TakePlant.Name, plantShopUpgradePlant = UpgradePlant.Name,
        plantShopUnlockPlant = UnlockPlant.Name, plantShopUnlockAllPlants = UnlockAllPlants.Name,
        gearItemPointsBuyBonusLevel = BuyGearPoint.Name, tutorialChooseHeroSelectHero = ChooseFirstHero.Name,
        tournamentGetLeaderboard = ReadTournament.Name, tournamentBuyHero = EnterTournament.Name,
        tournamentBuyDefeat = BuyOffDefeat.Name, tournamentBuyBonus = BuyTournamentBonus.Name,
        tournamentClaimHeroReward = ClaimHeroReward.Name, tournamentClaimTournamentReward = ClaimTournamentReward.Name,
        kUnitMaxAdd = BuyCopy.Name, adventureQuestDeckClaim = OpenAdventureChest.Name;
}
