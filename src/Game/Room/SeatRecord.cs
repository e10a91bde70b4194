using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the accounts say of somebody who takes a seat: who he is, and what he may bring. Without an answer he plays as everybody can.</summary>
sealed class SeatRecord(string? answer)
{
    readonly SeatInfo seat = answer is { Length: > 0 } ? Records.Read<SeatInfo>(answer) : new();

    /// <summary>Puts it into his record, and takes out what isn't his.</summary>
    internal void Introduce(PlayerInfo record)
    {
        if (seat.nickName is { Length: > 0 } name)
            record.heroName = name;
        record.country = seat.country;
        record.avatar_id = seat.avatar_id;
        record.clanName = seat.clanName is ClanInfo.None or "null" ? "" : seat.clanName;
        record.member_role = seat.role;
        record.currentTrophy = seat.league_points;
        record.currentAccountLevel = Math.Max(1, seat.account_level);
        record.balancePoints = seat.balancePoints ?? record.balancePoints;
        record.coefficient_battle1 = seat.coefficient_battle1 ?? record.coefficient_battle1;
        record.coefficient_battle2 = seat.coefficient_battle2 ?? record.coefficient_battle2;

        if (Find(record.heroType) is null)
            (record.heroType, record.skin) = (GameVars.TypeOfHero.grandma, 0);
        else if (!Owns(record.heroType, record.skin))
            record.skin = 0;
        if (!OwnsGlider(record.gliderSkin))
            record.gliderSkin = 0;
        SetMastery(record);
    }

    internal bool Owns(GameVars.TypeOfHero hero, int skin) => Find(hero) is { } owned && (GameVars.ALL_SKINS_OPEN || owned.skins.Contains(skin));
    internal bool OwnsGlider(int glider) => seat.gliders.Contains(glider);

    /// <summary>Mastery belongs to the hero whom the player plays.</summary>
    internal void SetMastery(PlayerInfo record)
    {
        if (Find(record.heroType) is { } owned)
            (record.masteryQuestsLevel, record.masteryCurrentPower) = (owned.masteryLevel, owned.masteryPower);
    }

    SeatHero? Find(GameVars.TypeOfHero hero) => seat.heroes.Find(one => one.hero_ID == $"{hero}");
}
