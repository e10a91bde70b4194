namespace Ruckus.Game;

// Keys as they are stored. The flags of the hub, the auto-battler and the tutorials go through SetActionFlag.
static partial class PrefManager
{
    public const string kToken = "TOKEN";
    public const string keyRegion = "regionSelected";
    /// <summary>The chosen region's lobby hasn't answered when it was last looked for.</summary>
    public const string kIsRegionSilent = "isRegionSilent";
    public const string kIsDemoShown = "isDemoShown";
    public const string kSelectedHero = "SelectedHero";
    public const string keyGliderSelected = "selectedGlider";
    public const string kLobbyPowerSelected = "SelectedLobbyPower";
    public const string kSkin = "_Skin";
    public const string keyLastLeaguePoints = "lastLeaguePoints", keyLastLeague = "LASTLEAGUE", keyLastLevel = "lastAccountLevel";
    public const string keySelectedHero = "selectedHero";
    public const string keySelectedSkin = "selectedSkin";
    public const string keyStoryQuest = "storyQuest";
    public const string keySelectedLobbyPower = "selectedLobbyPower";
    public const string keyIsMasteryLeveled = "isMasteryLeveled";
    public const string keyIsDailyQuestFull = "isDailyQuestFull";
    public const string keyIsPlantShopOpened = "isPlantShopOpened";
    public const string keyIsPlantUpgraded = "isPlantUpgraded";
    public const string keyIsPlantUnlocked = "isPlantUnlocked";
    public const string kIsGridHeroSelected = "isGridHeroSelected";
    public const string kIsQuickplaySelected = "isQuickplaySelected";
    public const string kAavailableForSuggestion = "availableForSuggestion";
    public const string kIsGearScoreSelected = "isGearScoreSelected";
    public const string kIsGearPointsSelected = "isGearPointsSelected";
    public const string kIsTournamentHeroSelected = "isTournamentHeroSelected";
    public const string kIsTournamentSelected = "isTournamentSelected";
    public const string kIsHeroDraggedAndDropped = "isHeroDraggedDropped";
    public const string kIsMeleeDraggedAndDropped = "isMeleeDraggedDropped";
    public const string kIsRangedraggedAndDropped = "isRangedDraggedDropped";
    public const string kIsPlant1DraggedAndDropped = "isPlant1DraggedAndDropped";
    public const string kIsHero2DraggedAndDropped = "isHero2DraggedDropped";
    public const string kIsMaxUnitAdded = "isMaxUnitAdded";
    public const string kIsHeroLeveled = "isHeroLeveled";
    public const string kIsBattle1Started = "isBattleStarted";
    public const string kIsBattle2Started = "isBattle2Started";
    public const string kIsBattle3Started = "isBattle3Started";
    public const string kIsBattle4Started = "isBattle4Started";
    public const string kIsUnitInfoOpened = "isUnitInfoOpened";
    public const string kIsPreparationOpen = "isPreparationOpen";
    public const string kIsPreparationLevelUpOpen = "isPreparationLevelUpOpen";
    public const string kIsWinnerDeckOpen = "isWinnerDeckOpen";
    public const string kIsItemEquipped = "isItemEquipped";
    public const string kIsItemUpgraded = "isItemUpgraded";
    public const string kIsItemSelected = "isItemSelected";
    public const string kIsUnitUnlocked = "isUnitUnlocked";
    public const string kPreviousHeroOwnedAmount = "previousHeroOwnedAmount";
    public const string kAdventureIntro = "AdventureIntro";
    public const string kAdventureGuide = "AdventureGuide";
    public const string kAdventureCheckpointSelected = "AdventureCheckpointSelected1";
    public const string kLanguageSetFirstTime = "LanguageSetFirstTime";
    public const string kInGameTutorial1DragFirstUnit = "InGameTutorial1DragFirstUnit";
    public const string kInGameTutorial2DragSpecificNextUnit = "InGameTutorial2DragSpecificNextUnit";
    public const string kInGameTutorial3LevelUpSpecificUnit = "InGameTutorial3LevelUpSpecificUnit";
    public const string kInGameTutorial4GlobalPowerDrag = "InGameTutorial4GlobalPowerDrag";
    public const string kInGameTutorial3DragPlant = "InGameTutorial3DragPlant";
}
