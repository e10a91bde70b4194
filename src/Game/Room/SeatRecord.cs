using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the accounts say of somebody who takes a seat.</summary>
static class SeatRecord
{
    /// <summary>Who he is and what he may bring is theirs to say. Without an answer he plays as everybody can.</summary>
    internal static void Apply(string? answer, PlayerInfo record)
    {
        var seat = answer is { Length: > 0 } ? Json.Parse(answer) : new();
        if (seat["nickName"].Text is { Length: > 0 } name)
            record.heroName = name;
        record.country = seat["country"].Text;
        record.avatar_id = seat["avatar_id"].Text;
        record.clanName = seat["clanName"].Text;
        record.member_role = seat["role"].Text;
        record.currentTrophy = seat["league_points"].Int;
        record.currentAccountLevel = Math.Max(1, seat["account_level"].Int);
        if (seat.Has("balancePoints"))
            record.balancePoints = seat["balancePoints"].Float;
        if (seat.Has("coefficient_battle1"))
            (record.coefficient_battle1, record.coefficient_battle2) = (seat["coefficient_battle1"].Float, seat["coefficient_battle2"].Float);

        if (seat["heroes"].FirstOrDefault(hero => hero["hero_ID"].Text == record.heroType.ToString()) is not { } owned)
            (record.heroType, record.skin) = (GameVars.TypeOfHero.grandma, 0);
        else
        {
            if (!GameVars.ALL_SKINS_OPEN && !Holds(owned["skins"], record.skin))
                record.skin = 0;
            (record.masteryQuestsLevel, record.masteryCurrentPower) = (owned["masteryLevel"].Int, owned["masteryPower"].Float);
        }
        if (!Holds(seat["gliders"], record.gliderSkin))
            record.gliderSkin = 0;
    }

    static bool Holds(Json numbers, int wanted) => numbers.Any(number => number.Int == wanted);
}
