/*
 * Carries a player's public profile as plain fields, with nested classes for the heroes he played
 * and his achievements. Texts and lists start out empty and not null.
 */
namespace Ruckus.Game;

/// <summary>What everybody may know of a player.</summary>
public sealed class PlayerProfileData
{
    public int userID, account_level, account_xp, hero_own, league_level, league_points, clan_player_count, clan_spins_completed, points;
    public string nickname = "", avatar_id = "", clan_name = "", country_code = "";

    /// <summary>Parts of 1.</summary>
    public float ranking, win_rate;

    public List<HeroPlayed> most_played = [];
    public List<PlayerAchievements> achievements = [];

    /// <summary>
    /// An empty name, "no_clan" and the word "null" all count as having no clan.
    /// </summary>
    public bool HasClan => clan_name is not ("" or "no_clan" or "null");

    public sealed class HeroPlayed
    {
        public string hero_id = "";
        public float win_rate, total_plays;
        /// <summary>
        /// Parsed from hero_id at each reading, so hero_id has to be filled first.
        /// </summary>
        public GameVars.TypeOfHero heroType => EnumUtils.ParseEnum<GameVars.TypeOfHero>(hero_id);
    }

    public sealed class PlayerAchievements
    {
        public string achievement_id = "";
        public int star_count, max_stars;
    }
}
