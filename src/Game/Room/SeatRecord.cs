using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the accounts say of somebody who takes a seat: who he is, and what he may bring. Without an answer he plays as everybody can.</summary>
sealed class SeatRecord(string? answer)
{
    readonly Json seat = answer is { Length: > 0 } ? Json.Parse(answer) : new();

    /// <summary>Puts it into his record, and takes out what isn't his.</summary>
    internal void Introduce(PlayerInfo record)
    {
        if (seat["nickName"].Text is { Length: > 0 } name)
            record.heroName = name;
        record.country = seat["country"].Text;
        record.avatar_id = seat["avatar_id"].Text;
        record.clanName = seat["clanName"].Text is ClanInfo.None or "null" ? "" : seat["clanName"].Text;
        record.member_role = seat["role"].Text;
        record.currentTrophy = seat["league_points"].Int;
        record.currentAccountLevel = Math.Max(1, seat["account_level"].Int);
        if (seat.Has("balancePoints"))
            record.balancePoints = seat["balancePoints"].Float;
        if (seat.Has("coefficient_battle1"))
            (record.coefficient_battle1, record.coefficient_battle2) = (seat["coefficient_battle1"].Float, seat["coefficient_battle2"].Float);

        if (Find(record.heroType) is null)
            (record.heroType, record.skin) = (GameVars.TypeOfHero.grandma, 0);
        else if (!Owns(record.heroType, record.skin))
            record.skin = 0;
        if (!OwnsGlider(record.gliderSkin))
            record.gliderSkin = 0;
        SetMastery(record);
    }

    internal bool Owns(GameVars.TypeOfHero hero, int skin) => Find(hero) is { } owned && (GameVars.ALL_SKINS_OPEN || Holds(owned["skins"], skin));
    internal bool OwnsGlider(int glider) => Holds(seat["gliders"], glider);

    /// <summary>Mastery belongs to the hero whom the player plays.</summary>
    internal void SetMastery(PlayerInfo record)
    {
        if (Find(record.heroType) is { } owned)
            (record.masteryQuestsLevel, record.masteryCurrentPower) = (owned["masteryLevel"].Int, owned["masteryPower"].Float);
    }

    Json? Find(GameVars.TypeOfHero hero) => seat["heroes"].FirstOrDefault(one => one["hero_ID"].Text == hero.ToString());
    static bool Holds(Json numbers, int wanted) => numbers.Any(number => number.Int == wanted);
}
