namespace Ruckus;

/// <summary>A request of the older form interface: all of them have one address, and answer with texts that are cut apart by characters. Nothing new becomes one.</summary>
public interface IForm : IRequest;

public sealed class UpgradeBuilding : IForm, IPriced
{
    public string Request => "upgradeBuildingRequest";
    public Currency Currency => Currency.Soft;
    public required string building_type { get; init; }
}

/// <summary>The time is over.</summary>
public sealed class FinishBuilding : IForm
{
    public string Request => "finishBuildingUpgrade";
    public required string type { get; init; }
    public required int level { get; init; }
    public required double bonus { get; init; }
    public required int upgrade_time { get; init; }
}

/// <summary>Gems for the time that is left.</summary>
public sealed class FinishBuildingNow : IForm, IPriced
{
    public string Request => "finishNowBuildingUpgrade";
    public Currency Currency => Currency.Hard;
    public required string type { get; init; }
}

/// <summary>The entry for a league match.</summary>
public sealed class PayForLeague : IForm, IPriced
{
    public string Request => "payForLeague";
    public Currency Currency => Currency.Hard;
}

/// <summary>The entry for a league match that never began.</summary>
public sealed class GetLeagueEntryBack : IForm
{
    public string Request => "getPayLeagueBack";
}

public sealed class JoinClan : IForm
{
    public string Request => "joinClan";
    public required string clanName { get; init; }
}

/// <summary>Who leaves, or is taken out.</summary>
public sealed class LeaveClan : IForm
{
    public string Request => "leaveClan";
    public required int memberPlayerID { get; init; }
    public required string clanName { get; init; }
}

public sealed class SetClanRole : IForm
{
    public string Request => "changeClanMemberRole";
    public required ClanMemberStatus memberRole { get; init; }
    public required int ownerPlayerID { get; init; }
    public required int memberPlayerID { get; init; }
    public required string clanName { get; init; }
}

/// <summary>The last lines of the clan's talk.</summary>
public sealed class ReadClanTalk : IForm
{
    public string Request => "getClanChatMessageHistory";
    public required string clan_ID { get; init; }

    /// <summary>Signs that would cut the answer travel as their wide twins, which older programs show.</summary>
    /// <param name="isOnWay">Or it has arrived, and gets its own signs back.</param>
    public static string Line(string line, bool isOnWay)
    {
        const string own = "^_{}%\\,\"", wide = "＾＿｛｝％＼，＂";
        var (from, to) = isOnWay ? (own, wide) : (wide, own);
        return string.Concat(line.Select(letter => from.IndexOf(letter) is >= 0 and var at ? to[at] : letter));
    }
}

/// <summary>A player's last matches, and more.</summary>
public sealed class ReadReview : IForm
{
    public string Request => "getPlayerReview";
    public required int player_ID { get; init; }
}

/// <summary>What the player has been told; it is read by that.</summary>
public sealed class ReadOwnNotices : IForm
{
    public string Request => "getMyNotifications";
}

/// <summary>What the player thinks of the game: what he likes, what annoys him, what he plays most, why, and what he misses.</summary>
public sealed class SendOpinions : IForm
{
    public string Request => "feedback";
    public required string answer1 { get; init; }
    public required string answer2 { get; init; }
    public required string answer3 { get; init; }
    public required string answer3b { get; init; }
    public required string answer4 { get; init; }
}
