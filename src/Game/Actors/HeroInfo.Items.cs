using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The cards that the player has put on this hero. Each comes into force when elixir has bought it.</summary>
public partial class HeroInfo
{
    readonly List<string> boughtCards = [];
    List<AttributeItem> cards = [];
    string equippedCards = "{}";

    /// <summary>On the player's own machine: what the hero has come with.</summary>
    public event Action<IReadOnlyList<AttributeItem>>? OnItemsLoaded;

    /// <summary>An item has become active.</summary>
    public event Action? OnLobbyItemReceived;

    /// <summary>A room with accounts behind it asks them what each player has put on his hero; without an answer all wear the built-in cards.</summary>
    void AttachItems()
    {
        if (!NetworkUtils.IsServer || GameRoom.Instance is not { Pass: not null })
        {
            Wear(NetworkUtils.IsDebug && isMyHero() && CardsParamsCalculator.HasItemsEquipped(heroType)
                ? CardsParamsCalculator.GetEquippedItemsString(heroType)
                : BuiltInCards);
            return;
        }
        Dictionary<string, object?> whose = new() { ["userID"] = playerID, ["heroID"] = heroType, ["matchType"] = GameVars.gameMode };
        PHPCommunicator.SendRequestGET("cards/get-items-equipped", whose, Wear, (error, _) =>
        {
            Log.Info($"ON ERROR ITEMS RESPONSE {error}\nLoading local getItemsEquipped");
            Wear(BuiltInCards);
        });
    }

    static string BuiltInCards => Resources.Text("OFFLINE/getItemsEquipped") ?? "{}";

    void Wear(string equipped)
    {
        if (IsDestroyed)
            return;
        equippedCards = equipped;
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

    /// <summary>For a player who has come back with an empty program.</summary>
    public void TellCards(Player owner)
    {
        View.Call(nameof(ReceiveItems), owner, equippedCards);
        foreach (var item in boughtCards)
            View.Call(nameof(ItemBought), owner, item);
    }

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
        boughtCards.Add(key);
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
