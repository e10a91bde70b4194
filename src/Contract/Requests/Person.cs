using System.ComponentModel.DataAnnotations;
using Ruckus.Engine;

namespace Ruckus;

/// <summary>The player's record. Asked without his number, it tells what he is shown once.</summary>
public sealed class ReadPlayer : IRead<Json>
{
    public const string Name = "players/info";
    public string Request => Name;
    public int? userID { get; init; }
}

/// <summary>What everybody may know of a player.</summary>
public sealed class ReadProfile : IRead<PlayerProfileData>
{
    public const string Name = "players/profile";
    public string Request => Name;

    /// <summary>Whom it is about; the player himself where nobody is named.</summary>
    public int? userID { get; init; }
}

/// <summary>What a week of coming back brings.</summary>
public sealed class WeekOfRewards : IRead<Json>
{
    public const string Name = "players/rewards-list";
    public string Request => Name;
    public required int userID { get; init; }
}

public sealed class SetFace : IAsk<Nothing>
{
    public const string Name = "players/set-avatar";
    public string Request => Name;
    public required string avatarID { get; init; }
}

public sealed class Register : IAsk<Nothing>
{
    public const string Name = "players/set-player-info";
    public string Request => Name;
    public required string avatarID { get; init; }

    public required Genders gender { get; init; }
    public required string nickname { get; init; }

    /// <summary>Two letters.</summary>
    public required string country { get; init; }
}

/// <summary>A level of the tutorial is done. The first one brings a box.</summary>
public sealed class EndLesson : IAsk<LessonReward>
{
    public const string Name = "players/tutorialProgress";
    public string Request => Name;
    public required int userID { get; init; }

    /// <summary>1 to 3.</summary>
    public required int tutorialProgress { get; init; }
    public required bool tutorialSkip { get; init; }
    public required bool tutorialPlayed { get; init; }
}

/// <summary>A video that explains the game has been watched.</summary>
public sealed class EndVideo : IAsk<Nothing>
{
    public const string Name = "players/tutorialVideoProgress";
    public string Request => Name;

    /// <summary>Each video pays this, once.</summary>
    public static Sum Pays { get; } = new(Currency.Soft, 30);

    /// <summary>The video's number.</summary>
    public required int tutorialProgress { get; init; }
}

/// <summary>How well the player knows games like this one.</summary>
public sealed class TellExperience : IAsk<Nothing>
{
    public const string Name = "players/experience/answer";
    public string Request => Name;

    /// <summary>1 to 3.</summary>
    public required int answer { get; init; }

    /// <summary>1 if he wants no lessons.</summary>
    public required int skip { get; init; }
}

/// <summary>Whether the player would like to rate the game.</summary>
public sealed class AnswerRating : IAsk<Nothing>
{
    public const string Name = "players/rating/answer";
    public string Request => Name;

    /// <summary>1 <see cref="Yes"/>, 2 he has something to tell, 3 later.</summary>
    public required int answer { get; init; }

    public const int Yes = 1;
}

/// <summary>What the player doesn't like.</summary>
public sealed class Complain : IAsk<Nothing>
{
    public const string Name = "players/rating/complain";
    public string Request => Name;

    /// <summary>1 <see cref="Sent"/>, 2 he has thought better of it.</summary>
    public required int answer { get; init; }

    public const int Sent = 1;
    public required int star { get; init; }
    [MaxLength(2000)]
    public required string comment { get; init; }
}

/// <summary>Deletes the player's own account.</summary>
public sealed class DeleteAccount : IAsk<string>
{
    public const string Name = "players/delete";
    public string Request => Name;
}

/// <summary>Whether the player may open rooms for an audience.</summary>
public sealed class AskForChannel : IAsk<Streamer>
{
    public const string Name = "twitchPlayUserLogin";
    public string Request => Name;
    public required int userID { get; init; }
}

public sealed class CheckUpdate : IAsk<Nothing>
{
    public const string Name = "checkUpdate";
    public string Request => Name;
}

public sealed class LessonReward
{
    /// <summary>None, or one with the box as "deck_info".</summary>
    public Json player_rewards { get; init; } = Json.Array();
}

public sealed class Streamer
{
    public bool registered { get; init; }
    public string streamerName { get; init; } = "";
    public string channelName { get; init; } = "";
}

/// <summary>What everybody may know of a player.</summary>
public sealed class PlayerProfileData
{
    public int userID, account_level, account_xp, hero_own, league_level, league_points, clan_player_count, clan_spins_completed, points;
    public string nickname = "", avatar_id = "", clan_name = "", country_code = "";

    /// <summary>Parts of 1.</summary>
    public float ranking, win_rate;

    public List<HeroPlayed> most_played = [];
    public List<PlayerAchievements> achievements = [];

    public bool HasClan => clan_name is not ("" or ClanInfo.None or "null");

    public sealed class HeroPlayed
    {
        public string hero_id = "";
        public float win_rate, total_plays;
    }

    public sealed class PlayerAchievements
    {
        public string achievement_id = "";
        public int star_count, max_stars;
    }
}
