using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the client remembers of the account and of the player's progress between two runs.</summary>
public static partial class PrefManager
{
    public static string GetToken() => Preferences.GetSecret(kToken);
    public static void SetToken(string token) => Preferences.SetSecret(kToken, token);
    public static void ClearToken() => Preferences.DeleteSecret(kToken);

    public static string GetCurrentRegion() => Preferences.GetText(keyRegion);
    public static void SetCurrentRegion(string region) => Preferences.SetText(keyRegion, region);

    /// <summary>The usual one if the account doesn't own what was chosen: in a match without accounts everybody flies what he likes.</summary>
    public static int GetSelectedGliderID()
    {
        var glider = Preferences.GetInt(keyGliderSelected);
        return AccountUserLoginData.IfAny is { glider_skins: { Count: > 0 } owned } && !owned.Contains(glider) ? 0 : glider;
    }

    public static void SetSelectedGliderID(int glider) => Preferences.SetInt(keyGliderSelected, glider);

    public static int GetLastLeaguePoints() => Preferences.GetInt(keyLastLeaguePoints);
    /// <summary>As the player saw it last, counted from 0.</summary>
    public static int GetLastLeague() => Preferences.GetInt(keyLastLeague);
    public static void SetLastLeague(int league) => Preferences.SetInt(keyLastLeague, league);
    public static void SetLastLeaguePoints(int points) => Preferences.SetInt(keyLastLeaguePoints, points);

    /// <summary>The account's level on which he was congratulated last, or with which he first came to the town; 0 before that.</summary>
    public static int GetLastLevel() => Preferences.GetInt(keyLastLevel);
    public static void SetLastLevel(int level) => Preferences.SetInt(keyLastLevel, level);

    // A tournament's hero and the usual one share a place: choosing one forgets the other.
    public static string GetSelectedHero() => Preferences.GetText(keySelectedHero, nameof(GameVars.TypeOfHero.grandma));
    public static void SetSelectedHero(GameVars.TypeOfHero hero) => Preferences.SetText(keySelectedHero, hero.ToString());
    public static string GetTournamentSelectedHero() => Preferences.GetText(keySelectedHero, nameof(GameVars.TypeOfHero.undefined));
    public static void SetTournamentSelectedHero(GameVars.TypeOfHero hero) => SetSelectedHero(hero);

    /// <summary>The usual one if the account no longer owns what was chosen: the services may have gone back to an older copy.</summary>
    public static int GetSelectedSkin(GameVars.TypeOfHero hero)
    {
        var skin = Preferences.GetInt($"{keySelectedSkin}_{hero}");
        return skin > 0 && AccountUserLoginData.IfAny?.Lacks(hero, skin) is true ? 0 : skin;
    }

    public static void SetSelectedSkin(GameVars.TypeOfHero hero, int skin) => Preferences.SetInt($"{keySelectedSkin}_{hero}", skin);

    /// <summary>The quest of a hero's story at which the player saw him last; 0 before the first look.</summary>
    public static int GetStoryQuest(GameVars.TypeOfHero hero) => Preferences.GetInt($"{keyStoryQuest}_{hero}");
    public static void SetStoryQuest(GameVars.TypeOfHero hero, int quest) => Preferences.SetInt($"{keyStoryQuest}_{hero}", quest);

    public static string GetSelectedLobbyPower() => Preferences.GetText(keySelectedLobbyPower, nameof(GameVars.LobbyAbility.rangedHealth));
    public static void SetSelectedLobbyPower(GameVars.LobbyAbility power) => SetSelectedLobbyPower(power.ToString());
    public static void SetSelectedLobbyPower(string power) => Preferences.SetText(keySelectedLobbyPower, power);

    public static bool GetAvailableForSuggestion() => Preferences.GetInt(kAavailableForSuggestion, 1) == 1;
    public static void SetAvailableForSuggestion(bool available) => SetActionFlag(kAavailableForSuggestion, available);

    public static int GetPreviousOwnedHeroAmount() => Preferences.GetInt(kPreviousHeroOwnedAmount);
    public static void SetPreviousOwnedHeroAmount(int amount) => Preferences.SetInt(kPreviousHeroOwnedAmount, amount);

    public static bool GetLanguageIsSelected() => GetActionFlag(kLanguageSetFirstTime);
    public static void SetLanguageIsSelected(bool selected) => SetActionFlag(kLanguageSetFirstTime, selected);

    /// <summary>A one-time hint or step that the player has behind them.</summary>
    public static bool GetActionFlag(string flag) => Preferences.GetInt(flag) == 1;
    public static void SetActionFlag(string flag, bool done) => Preferences.SetInt(flag, done ? 1 : 0);

    public static bool GetUnlockUnitActionFlag(GameVars.TypeOfCategory unit) => GetActionFlag($"{kIsUnitUnlocked}{(int)unit}");
    public static void SetUnlockUnitActionFlag(GameVars.TypeOfCategory unit, bool done) => SetActionFlag($"{kIsUnitUnlocked}{(int)unit}", done);

    public static bool GetLevelUpUnitActionFlag(GameVars.TypeOfCategory unit, int level) => GetActionFlag($"{kIsUnitUnlocked}_{(int)unit}_{level}");
    public static void SetLevelUpUnitActionFlag(GameVars.TypeOfCategory unit, int level, bool done) =>
        SetActionFlag($"{kIsUnitUnlocked}_{(int)unit}_{level}", done);

    public static bool GetAdventureIntroFlag(int adventure) => GetActionFlag($"{kAdventureIntro}_{adventure}");
    public static void SetAdventureIntroFlag(int adventure, bool done) => SetActionFlag($"{kAdventureIntro}_{adventure}", done);

    public static bool GetAdventureChapterIntroFlag(int adventure, int chapter) => GetActionFlag($"{kAdventureIntro}_{adventure}_{chapter}");
    public static void SetAdventureChapterIntroFlag(int adventure, int chapter, bool done) => SetActionFlag($"{kAdventureIntro}_{adventure}_{chapter}", done);

    public static bool GetAdventureGuideFlag(int adventure, int quest) => GetActionFlag($"{kAdventureGuide}_{adventure}_{quest}");
    public static void SetAdventureGuideFlag(int adventure, int quest, bool done) => SetActionFlag($"{kAdventureGuide}_{adventure}_{quest}", done);
}
