namespace Ruckus;

/// <summary>What lobby and rooms may know of everybody. The names are those of the account's record.</summary>
public abstract class PersonRecord
{
    public int userID, account_level = 1, league_points;
    public string nickName = "", country = "", avatar_id = "";

    /// <summary><see cref="ClanInfo.None"/> for none.</summary>
    public string clanName = ClanInfo.None;

    /// <summary>"admin", "vip", "tester" or nothing.</summary>
    public string role = "";
}

/// <summary>What a player may bring into his match.</summary>
public sealed class SeatInfo : PersonRecord
{
    /// <summary>How weak he is, and how much stronger he begins in his first matches.</summary>
    public float? balancePoints, coefficient_battle1, coefficient_battle2;
    public List<SeatHero> heroes = [];
    public List<int> gliders = [];
}

public sealed class SeatHero
{
    public string hero_ID = "";

    /// <summary>0 is the hero himself.</summary>
    public List<int> skins = [];
    public int masteryLevel;
    public float masteryPower;
}
