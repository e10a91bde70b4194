using Ruckus.Engine;
using CurrencyType = Ruckus.Game.UICoinHandler.CurrencyType;

namespace Ruckus.Game;

// Purse, heroes and gliders. Panels book here at once; the next record of the backend sets it right.
partial class AccountUserLoginData
{
    internal Deal.Open Deals { get; } = new([], []);

    public void AddSoft(int amount) => Soft += amount;
    public void RemoveSoft(int amount) => Soft -= amount;
    public void AddHard(int amount) => hard += amount;
    public void RemoveHard(int amount) => hard -= amount;

    public void AddCurrencyType(int ammount, CurrencyType type)
    {
        if (type.Currency() is { } currency)
            purse[(int)currency] += ammount;
    }

    /// <summary>What the player can spend.</summary>
    public int Purse(CurrencyType type) => type.Currency() is { } currency ? purse[(int)currency] : 0;

    /// <summary>How often the purse had changed when it was last told. What was told before that, and comes later, is known by it.</summary>
    int purseCount;
    internal int PurseCount => purseCount;

    /// <summary>The next purse counts in any case: the services may have gone back to an older copy of the accounts.</summary>
    internal void ForgetPurse() => purseCount = 0;

    /// <summary>The services tell with each answer what is there. What is being paid at the moment has left already.</summary>
    /// <returns>False if a newer one is known.</returns>
    public bool TakePurse(string answer)
    {
        if (!answer.Contains("\"purse\""))
            return true;
        var document = Json.Parse(answer);
        var told = (document.IsArray ? document[0] : document)["purse"];
        var isNewest = TakePurse(told["purse_count"].Int, currency => told[currency.InRecord()].Int, hasPresent: true);
        var hasMoved = false;
        foreach (var quest in dailyQuestData.Quests)
            hasMoved |= quest.Reach(told["quests"][$"{quest.id}"].Int);
        if (hasMoved)
            OnQuestProgress?.Invoke();
        return isNewest;
    }

    /// <param name="hasPresent">Today's present is in it, whether the player has taken it or not.</param>
    bool TakePurse(int count, Func<Currency, int> told, bool hasPresent)
    {
        if (count < purseCount)
            return false;
        purseCount = count;
        foreach (var currency in Currencies.All)
            purse[(int)currency] = told(currency) - (hasPresent ? Untaken(currency) : 0) - Deal.UnderWay(UICoinHandler.TypeOf(currency));
        return true;
    }

    /// <summary>Today's present, until the player takes it. The services have credited it already. The record that announces it tells the purse without it.</summary>
    int Untaken(Currency currency) => ShowRewardsPanel && retentionModel.days.Find(day => day.day == CurrentDayRetention) is { } present
        && Currencies.Find(present.type) == currency ? present.count : 0;

    /// <summary>As the backend told it last.</summary>
    public int GetAmount(CurrencyType forCurrency) => Records.Number(Record, forCurrency.Currency()?.InRecord() ?? $"{forCurrency}");

    /// <param name="skin">0 for the hero himself.</param>
    public void SetOwned(GameVars.TypeOfHero hero, int skin, bool owned)
    {
        if (playerHeroList.GetHero(hero)?.Offer(skin) is not { } known)
            return;
        known.owned = owned;
        if (owned)
            OnHeroBought?.Invoke(hero);
    }

    /// <summary>The shop has it, and it isn't his.</summary>
    public bool Lacks(GameVars.TypeOfHero hero, int skin) => playerHeroList.GetHero(hero)?.Offer(skin) is { owned: false };

    public void SetBuilding(CityBuildingInfo info) => City = [.. City.Where(other => other.type != info.type), info];

    /// <summary>Heroes whom everybody may play for a while, and the one chosen at first, whom the player will own later.</summary>
    public List<GameVars.TypeOfHero> GetoHeroesInRotation() =>
    [
        .. from name in playerHeroList.rotation.Append(Record.fake_hero)
           where Enum.TryParse<GameVars.TypeOfHero>(name, ignoreCase: true, out _)
           select Enum.Parse<GameVars.TypeOfHero>(name, ignoreCase: true),
    ];

    /// <summary>Some power-ups wait for a league.</summary>
    public int GlobalPowerUnlockingLevel(PowerupBox.PowerupType power) => power switch
    {
        PowerupBox.PowerupType.invisibility => GameVars.GLOBALPOWERUNLOCKLEVEL[0],
        PowerupBox.PowerupType.healtRegeneration => GameVars.GLOBALPOWERUNLOCKLEVEL[1],
        PowerupBox.PowerupType.slowEnemy => GameVars.GLOBALPOWERUNLOCKLEVEL[2],
        _ => 1,
    };

    public bool IsGlobalPowerLocked(PowerupBox.PowerupType power) => GlobalPowerUnlockingLevel(power) is > 1 and var level && Record.league_level < level;

    /// <param name="index">The power's place among the three of a battle.</param>
    public bool IsGlobalPowerLocked(int index)
    {
        const int leaguesForEach = 5;
        return index != 0 && Record.league_level / index < leaguesForEach;
    }

    /// <summary>Every hero's mastery looks as if it had just risen.</summary>
    public void SetNewLevelFormMasteryQuests()
    {
        foreach (var hero in Record.master_quests.heroes)
            hero.data.newLevel = true;
    }

    public bool GliderExists(int id) => glider_skins.Contains(id);

    /// <summary>Takes over what an opened chest has brought beside its cards: the number of a glider stands there in place of how many.</summary>
    public (Json Cards, int? Glider) TakeChest(OpenedChest chest)
    {
        var items = Json.Parse(chest.data)[0]["items"].ToLookup(item => item["itemID"].Text == "glider");
        var glider = items[true].FirstOrDefault()?["quantity"].Int;
        if (glider is { } won)
            AddGlider(won);
        return (Json.Array([.. items[false]]), glider);
    }

    /// <summary>A log-in that was renewed meanwhile may have told of it already.</summary>
    public void AddGlider(int id)
    {
        if (!GliderExists(id))
            glider_skins.Add(id);
    }

    public bool VideoWatched(int id) => videoProgress.Contains(id);
    public void SetVideoWatched(int id) => videoProgress.Add(id);

    /// <summary>Heroes that this version doesn't know are left out.</summary>
    public void SetHeroData(string json)
    {
        playerHeroList = Records.Read<PlayerHeroList>(json);
        playerHeroList.heroes.RemoveAll(one => !Enum.TryParse<GameVars.TypeOfHero>(one.hero_ID, ignoreCase: true, out _));
        if (GameVars.ALL_SKINS_OPEN)
            playerHeroList.heroes.ForEach(one => one.skins.ForEach(skin => skin.owned = true)); // rooms let him wear them, too
    }

    public void LoadHeroData(Action? loaded)
    {
        if (offlineMode)
        {
            SetHeroData(Resources.Text("heroes") ?? "{}");
            loaded?.Invoke();
            return;
        }
        Deal.Read(new AllHeroes { userID = GameVars.playerID }, heroes =>
        {
            SetHeroData($"{heroes}");
            OnHeroesTold?.Invoke();
            loaded?.Invoke();
        }, (_, _) =>
        {
            Log.Error("LoadHeroData FETCH ERROR");
            if (playerHeroList.heroes.Count == 0) // else he keeps his own
                SetHeroData(Resources.Text("heroes") ?? "{}");
            loaded?.Invoke();
        });
    }

    /// <summary>The day's offers are over, and new ones have been asked for.</summary>
    internal bool IsShopRenewed { get; set; }

    /// <summary>Asks anew what the shop offers. Without the services its usual offers are only to be looked at.</summary>
    /// <param name="loaded">Whether there are new ones; else the old offers stay.</param>
    public void ReloadCardsShop(Action<bool> loaded)
    {
        if (offlineMode)
        {
            shopJson = Resources.Text("OFFLINE/itemsShopOffline") ?? "";
            loaded(true);
            return;
        }
        Deal.Read(new TodaysOffers { userID = GameVars.playerID }, offers =>
        {
            shopJson = $"{offers}";
            loaded(true);
        }, (_, _) => loaded(false));
    }

    /// <summary>An account that is ready stays so meanwhile: lessons and kept reports ask for that at any time.</summary>
    public void LoadAchievements(Action? loaded) => Deal.Read(new Achievements { userID = GameVars.playerID },
        told =>
        {
            if (told.Keys.Any())
                achievementJson = $"{told}";
            loaded?.Invoke();
        }, (_, _) => loaded?.Invoke());
}
