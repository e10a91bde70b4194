namespace Ruckus.Services;

/// <summary>The plants that a player may take into a match: three of them at a time.</summary>
sealed class PlantRequests(Balance balance, PlayerRecord record) : IRequests
{
    public void Add(Requests requests)
    {
        requests.Post<TakePlant, PlantShopBase>(Equip);
        requests.Post<UpgradePlant, PlantShopBase>(Upgrade);
        requests.Post<UnlockPlant, PlantShopBase>(Unlock);
        requests.Post<UnlockAllPlants, PlantShopBase>(UnlockAll);
    }

    /// <summary>The new one takes the old one's place.</summary>
    PlantShopBase Equip(Account account, TakePlant ask)
    {
        var (plant, old) = (Owned(account, ask.plantID), Owned(account, ask.oldPlantID));
        Refusal.Unless(plant.Place == 0 && old.Place > 0, Reason.NotNow, "One that is in can only change places with one that isn't.");
        (plant.Place, old.Place) = (old.Place, 0);
        return record.PlantShop(account);
    }

    PlantShopBase Upgrade(Account account, UpgradePlant ask)
    {
        var (plant, prices) = (Owned(account, ask.plantID), balance.Economy["plants"]["upgradePrice"]);
        Refusal.Unless(plant.Level <= prices.Count && plant.Level < balance.MaxPlantLevel, Reason.AtTheTop, "This plant is at its highest level.");
        account.Pay(ask, record.PlantPrice(account, prices[plant.Level - 1].Int));
        plant.Level++;
        return record.PlantShop(account);
    }

    PlantShopBase Unlock(Account account, UnlockPlant ask)
    {
        var id = ask.plantID;
        Refusal.Unless(balance.Plants.Any(plant => plant["plantID"].Int == id), Reason.UnknownThing, "There is no such plant.");
        Refusal.Unless(!account.Plants.ContainsKey(id), Reason.NotNow, "This plant is unlocked.");
        account.Pay(ask, record.PlantPrice(account, balance.Economy["plants"]["priceUnlock"].Int));
        account.Plants[id] = new();
        return record.PlantShop(account);
    }

    PlantShopBase UnlockAll(Account account, UnlockAllPlants ask)
    {
        var locked = balance.Plants.Select(plant => plant["plantID"].Int).Where(id => !account.Plants.ContainsKey(id)).ToList();
        Refusal.Unless(locked.Count > 0, Reason.NotNow, "All plants are unlocked.");
        account.Pay(ask, record.AllPlantsPrice(account));
        foreach (var id in locked)
            account.Plants[id] = new();
        return record.PlantShop(account);
    }

    static Plant Owned(Account account, int id) => account.Plants.GetValueOrDefault(id) ?? throw new Refusal(Reason.NotYours, "This plant is locked.");
}
