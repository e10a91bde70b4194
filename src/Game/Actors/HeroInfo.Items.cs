using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The cards that the player has put on this hero. Each comes into force when elixir has bought it.</summary>
public partial class HeroInfo
{
    List<AttributeItem> cards = [];

    /// <summary>On the player's own machine: what the hero has come with.</summary>
    public event Action<IReadOnlyList<AttributeItem>>? OnItemsLoaded;

    /// <summary>An item has become active.</summary>
    public event Action? OnLobbyItemReceived;

    void AttachItems()
    {
        var equipped = EquippedCards();
        ReceiveItems(equipped);
        var builder = new ElixirBuilderByXP(Json.Parse(GameVars.ElixirJson ??= Resources.Text("OFFLINE/elixir") ?? ""));
        elixirManager = new(builder, cards);
        elixirManager.onItemBought += item => SetItemActive(item.Key);
        // Those who listen come a moment later than the hero.
        After(1, () =>
        {
            TellOwner(nameof(ReceiveItems), equipped);
            if (isMyHero())
                OnItemsLoaded?.Invoke(cards);
        });
    }

    /// <summary>What the player wears in the hub; who has none there wears the built-in cards.</summary>
    string EquippedCards() =>
        NetworkUtils.IsDebug && isMyHero() && CardsParamsCalculator.HasItemsEquipped(heroType)
            ? CardsParamsCalculator.GetEquippedItemsString(heroType)
            : Resources.Text("OFFLINE/getItemsEquipped") ?? "{}";

    [Remote(From.Server)]
    public void ReceiveItems(string equipped)
    {
        CardsParamsCalculator.itemsJson ??= Json.Parse(Resources.Text("OFFLINE/items") ?? "{}");
        GameVars.itemsDefinitionDAO ??= Records.Read<ItemsDefinitionDAO>(CardsParamsCalculator.itemsJson);
        cards = AttributeItem.Read(equipped, GameVars.itemsDefinitionDAO);
        if (NetworkUtils.IsClient)
            OnItemsLoaded?.Invoke(cards);
    }

    /// <summary>Where the match is decided: an item has been bought.</summary>
    public void SetItemActive(string key)
    {
        if (cards.Find(item => item.Key == key) is not { } bought)
            return;
        bought.Action(this);
        rewardStats.BoughtElixirItem(CardsParamsCalculator.GetItemType(key).ToString(), elixirManager!.CostOf(bought));
        OnLobbyItemReceived?.Invoke();
        TellOwner(nameof(ItemBought), key);
        TellAttributes();
    }

    /// <summary>The player's copy of the hero grows with it.</summary>
    [Remote(From.Server)]
    public void ItemBought(string key) => cards.Find(item => item.Key == key)?.Action(this);

    /// <summary>For tests: one attribute of every card, bought or not.</summary>
    public void SetAttributeEffectActive(string attribute) => cards.ForEach(item => item.ActivateAttributeEffect(this, attribute));
}
