using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

// Purse, heroes and gliders. Panels book here at once; the next record of the backend sets it right.
partial class AccountUserLoginData
{
    public void AddSoft(int amount) => Soft += amount;
    public void RemoveSoft(int amount) => Soft -= amount;
    public void AddHard(int amount) => hard += amount;
    public void RemoveHard(int amount) => hard -= amount;

    public void AddCurrencyType(int ammount, CurrencyType type)
    {
        switch (type)
        {
            case CurrencyType.soft: Soft += ammount; break;
            case CurrencyType.hard: hard += ammount; break;
            case CurrencyType.commonDust: dustCommon += ammount; break;
            case CurrencyType.rareDust: dustRare += ammount; break;
            case CurrencyType.epicDust: dustEpic += ammount; break;
            case CurrencyType.blackMarketHeroTiles: tileHero += ammount; break;
            case CurrencyType.blackMarketSkinTiles: tileSkin += ammount; break;
        }
    }

    /// <summary>What the player can spend.</summary>
    public int Purse(CurrencyType type) => type switch
    {
        CurrencyType.soft => Soft,
        CurrencyType.hard => hard,
        CurrencyType.blackMarketHeroTiles => tileHero,
        CurrencyType.blackMarketSkinTiles => tileSkin,
        _ => 0,
    };

    /// <summary>As the backend told it last.</summary>
    public int GetAmount(CurrencyType forCurrency) => forCurrency switch
    {
        CurrencyType.soft => Record.softCurrency,
        CurrencyType.hard => Record.hardCurrency,
        CurrencyType.xp => Record.xp,
        CurrencyType.commonDust => Record.common_dust,
        CurrencyType.rareDust => Record.rare_dust,
        CurrencyType.epicDust => Record.epic_dust,
        CurrencyType.blackMarketHeroTiles => Record.hero_tile,
        CurrencyType.blackMarketSkinTiles => Record.skin_tile,
        _ => 0,
    };

    /// <param name="skin">0 for the hero himself.</param>
    public void SetOwned(GameVars.TypeOfHero hero, int skin, bool owned)
    {
        if (playerHeroList.GetHero(hero) is not { } known)
            return;
        if (skin == 0)
            known.owned = owned;
        else
            known.skins.Where(one => one.skinID == skin).ToList().ForEach(one => one.owned = owned);
        if (owned)
            OnHeroBought?.Invoke(hero);
    }

    public void SetBuilding(CityBuildingInfo info) => City = [.. City.Where(other => other.type != info.type), info];

    public bool GliderExists(int id) => Record.glider_skin.Contains(id);

    public void AddGlider(int id)
    {
        Record.glider_skin = [.. Record.glider_skin, id];
        glider_skins.Add(id);
    }

    public bool VideoWatched(int id) => videoProgress.Contains(id);
    public void SetVideoWatched(int id) => videoProgress.Add(id);

    public void SetHeroData(string json) => playerHeroList = Records.Read<PlayerHeroList>(json);

    public void LoadHeroData(Action? loaded)
    {
        if (offlineMode)
        {
            SetHeroData(Resources.Text("heroes") ?? "{}");
            loaded?.Invoke();
            return;
        }
        PHPCommunicator.SendRequestGET(APIServices.playersHeroes, new() { [APIServices.kPlayerID] = GameVars.playerID }, text =>
        {
            SetHeroData(text);
            loaded?.Invoke();
        }, (_, _) =>
        {
            Log.Error("LoadHeroData FETCH ERROR");
            SetHeroData(Resources.Text("heroes") ?? "{}");
            loaded?.Invoke();
        });
    }

    public void LoadAchievements(Action? loaded)
    {
        inicalized = false;
        PHPCommunicator.SendRequestGET(APIServices.achievements, new() { [APIServices.kPlayerID] = GameVars.playerID }, text =>
        {
            if (text != "{}")
                achievementJson = text;
            loaded?.Invoke();
        }, (_, _) => loaded?.Invoke());
    }
}
