using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Gold, and the plants that the hero buys with it.</summary>
public partial class HeroInfo
{
    public ShopItem[]? items;
    public event Action? OnItemActivate, OnItemActivated;

    /// <summary>The shop that decides, where this peer decides.</summary>
    public ShopActorServer? ServerShop => _shop as ShopActorServer ?? (_shop as ShopPlayer)?.Server;

    void createShop()
    {
        if (NetworkUtils.IsServer)
            _shop = new ShopActorServer(this);
        else if (isMyHero())
            createShopPlayer();
        else if (NetworkUtils.IsDebug)
            _shop = new ShopActorServer(this);
    }

    public void createShopPlayer()
    {
        if (!this.IsHero())
            return;
        var shop = new ShopPlayer(this, NetworkUtils.IsDebug ? new ShopActorServer(this) : null);
        shop.BuyItemRequestEvent += _requestForBuyItem;
        _shop = shop;
    }

    /// <summary>The player taps a plant in the shop.</summary>
    public void _requestForBuyItem(PlantFactory.PlantType plantType)
    {
        if (dead || IsDisabled && !IsLeaping)
            return;
        if (NetworkUtils.IsDebug)
            requestForBuyItem(plantType);
        else
            TellServer(nameof(requestForBuyItem), plantType);
    }

    [Remote(From.Owner)]
    public void requestForBuyItem(PlantFactory.PlantType plantType)
    {
        if (WaitsForLanding(() => requestForBuyItem(plantType), givesWay: false))
            return;
        if (dead || IsDisabled || plantActivator.GetPlantFromActivator() is not null)
            return;
        if (Prefabs.Instance?.Plants.Any(plant => plant.Name == plantType.ToString()) is not true)
            return; // nothing is paid for what doesn't grow here
        if (UITutorialControl.instance.OrNull() is { } lesson && lesson.wantedPlant != PlantFactory.PlantType.none && lesson.wantedPlant != plantType)
            return;
        ServerShop?.BuyItem(plantType, (item, price) =>
        {
            rewardStats.UsedPlant(plantType);
            if (isBot)
            {
                plantActivator.AddPlantToActivator(Prefabs.Instance!.Plants[plantType.ToString()]);
                return;
            }
            itemReceived(plantType);
            TellOwner(nameof(successfullyGotItem), plantType, price);
            if (NetworkUtils.IsDebug)
                successfullyGotItem(plantType, price);
            if (!UITutorialControl.TUTORIAL_PLANT)
                itemActivate();
        });
    }

    [Remote(From.Server)]
    public void successfullyGotItem(PlantFactory.PlantType plantType, int price) => (_shop as ShopPlayer)?.successfullyGotItem(plantType, price);

    /// <summary>Plants what the hero carries, at its feet.</summary>
    [Remote(From.OwnerOrServer)]
    public void itemActivate()
    {
        if (plantActivator.GetPlantFromActivator() is not { } plant)
            return;
        var place = GameVars.TUTORIAL ? (meshTransform.Position + meshTransform.Forward * 4) with { Y = 0 } : PlantTerrainRangeSystem.PlaceFor(this);
        var planted = Utils.NetworkCreate(plant, place, Quaternion.Identity, networkID)?.Get<Plant>();
        planted?.SetOwner(this);
        TellOwner(nameof(itemActivate));
        plantActivator.RemovePlantFromActivator(planted);
        plantActivator.InPlantingMode = false;
        OnItemActivate?.Invoke();
    }

    public void SendUpdateGoldInfo()
    {
        var gold = _shop?.goldInPot ?? 0;
        TellOwner(nameof(updateGoldInfo), gold);
        if (isMyHero())
            updateGoldInfo(gold);
    }

    public void SendUpdateGoldInfoAmmount(int amount) => TellOwner(nameof(updateGoldInfoAmmount), amount);
    [Remote(From.Server)] public void updateGoldInfo(int gold) => (_shop as ShopPlayer)?.goldEarned(gold);

    [Remote(From.Server)]
    public void updateGoldInfoAmmount(int amount)
    {
        if (_shop is ShopPlayer shop)
            shop.goldEarned(shop.goldInPot + amount);
    }

    public void shopIsReady(ShopItem[] items) => TellOwner(nameof(updateShopIsReady), (object)items);

    [Remote(From.Server)]
    public void updateShopIsReady(ShopItem[] items)
    {
        this.items = items;
        (_shop as ShopPlayer)?.enableShop(items);
    }

    public void RefreshShop()
    {
        if (items is not null)
            (_shop as ShopPlayer)?.enableShop(items);
    }

    /// <summary>So many coins fall out of his purse, for his enemies to take; of a poor hero only those that he has.</summary>
    public void DropGold(int coins)
    {
        const int coin = 5;
        if (GoldInstantiateManager.instance.OrNull() is not { } manager)
            return;
        for (; coins > 0 && ServerShop is { goldInPot: >= coin }; coins--)
        {
            StoleGold(coin);
            manager.InstantiateGoldCustom(meshTransform.Position, gameTeam);
        }
    }

    [Remote(From.Server)]
    void StoleGold(int gold)
    {
        TellOwner(nameof(StoleGold), gold);
        ServerShop?.UseGold(gold);
        if (isMyHero())
            (_shop as ShopPlayer)?.UseGold(gold);
    }

    public void AddGold(int amount)
    {
        ServerShop?.goldObtained(amount);
        SendUpdateGoldInfo();
    }
}
