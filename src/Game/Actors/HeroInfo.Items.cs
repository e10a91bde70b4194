using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the hero buys with elixir: the cards that the player has put on it, and what every hero can have.</summary>
public partial class HeroInfo
{
    readonly List<string> boughtCards = [];

    /// <summary>What the hero has come with; null until that is known.</summary>
    internal string? Cards { get; private set; }

    /// <summary>On the player's own machine: what the hero has come with.</summary>
    public event Action<IReadOnlyList<IHeroItem>>? OnItemsLoaded;

    /// <summary>An item has become active.</summary>
    public event Action? OnLobbyItemReceived;

    /// <summary>
    /// A room with accounts behind it asks them what each player has put on his hero, and dresses the bots alike; without an answer they wear the built-in cards.
    /// </summary>
    void AttachItems()
    {
        if (!NetworkUtils.IsServer || MatchRoom.Here is not { Pass: not null })
        {
            // With an account the player comes with his own cards, as in a room, and be it none. Lessons are the same for all.
            Wear(NetworkUtils.IsDebug && !GameVars.TUTORIAL && (isMyHero() || FightsForPlayer) && (!AccountUserLoginData.IsOffline || CardsParamsCalculator.HasItemsEquipped(heroType))
                ? CardsParamsCalculator.GetEquippedItemsString(heroType)
                : BuiltInCards);
            return;
        }
        if (playerID <= 0)
        {
            BotItemDedicatedController.DedicateItemsToBots();
            return;
        }
        var ask = new WornCards { userID = playerID, heroID = $"{heroType}", matchType = $"{GameVars.gameMode}" };
        PHPCommunicator.Read(ask, worn => WearInRoom($"{worn}"), (error, _) =>
        {
            Log.Info($"ON ERROR ITEMS RESPONSE {error}");
            WearInRoom(BuiltInCards);
        });

        void WearInRoom(string equipped)
        {
            Wear(equipped);
            BotItemDedicatedController.DedicateItemsToBots();
        }
    }

    /// <summary>One of his team in the adventure.</summary>
    bool FightsForPlayer => GameManager4AutoBattler.Instance != null && gameTeam == GameVars.gameTeam && AccountUserLoginData.IfAny is { Demofight: false };

    static string BuiltInCards
    {
        get
        {
            Log.Info("Loading local getItemsEquipped");
            return Resources.Text("OFFLINE/getItemsEquipped") ?? "{}";
        }
    }

    static string Local(string document, string what)
    {
        var text = Resources.Text($"OFFLINE/{document}") ?? "";
        Log.Info($"{what} loaded from local file.");
        return text;
    }

    internal void Wear(string equipped)
    {
        if (IsDestroyed)
            return;
        Cards = equipped;
        ReceiveItems(equipped, 0);
        elixirManager!.onItemBought += SetItemActive;
        if (!isBot)
            elixirManager.onElixirChanged += amount => TellOthers(nameof(OnElixirChanged), amount);
        // Those who listen come a moment later than the hero.
        After(1, () => TellOwner(nameof(ReceiveItems), equipped, elixirManager.currentElixir));
    }

    /// <summary>For a player who was away: what was bought meanwhile, only the bot has heard. His program may be a new one that knows nothing.</summary>
    public void TellCards(Player owner)
    {
        View.Call(nameof(ReceiveItems), owner, Cards ?? "{}", elixirManager?.currentElixir ?? 0);
        foreach (var item in boughtCards)
            View.Call(nameof(ItemBought), owner, item);
    }

    /// <summary>As it was read for the hero before: it is the same for all.</summary>
    static (string Text, Json Values) whatElixirBuys = ("", Json.Parse(""));

    [Remote(From.Server)]
    public void ReceiveItems(string equipped, int elixir)
    {
        if (NetworkUtils.IsClient)
            Log.Info($"items repsonese{equipped}");
        Log.Info(CardsParamsCalculator.itemsJson is null ? "No itemsJson data, loading from local file." : "Use loaded itemsJson data.");
        CardsParamsCalculator.itemsJson ??= Json.Parse(Local("items", "Items"));
        GameVars.itemsDefinitionDAO ??= Records.Read<ItemsDefinitionDAO>(CardsParamsCalculator.itemsJson);
        var text = GameVars.ElixirJson ??= Local("elixir", "Elixir");
        if (text != whatElixirBuys.Text)
            whatElixirBuys = (text, Json.Parse(text));
        var cards = AttributeItemServer.Read(equipped, GameVars.itemsDefinitionDAO);
        TellOfCards(cards);
        elixirManager = new(new(whatElixirBuys.Values), [.. cards, .. ActionItem.All(this)]);
        elixirManager.SetElixirAmmount(elixir);
        OnItemsLoaded?.Invoke(elixirManager.GetItems);
    }

    void TellOfCards(List<AttributeItemServer> cards)
    {
        foreach (var unknown in cards.SelectMany(card => card.ItemAttributesCalculated).Where(effect => !ActorAttributes.Exists(own => own.Tag == effect.Key)))
            Log.Warning($"NOT FOUND!:  - {unknown.Key}");
        if (NetworkUtils.IsClient)
        {
            cards.ForEach(card => Log.Info($"GenerateItemForClient: {card.Key}"));
            return;
        }
        Log.Info($"Registered {heroType} [ \n{string.Concat(cards.Select(card => $"{card.Key} level: {card.Level} Rarity: {card.Rarity}\n"))} ]");
        Log.Info($"SetEquippedItems, # {cards.Count}");
    }

    /// <summary>Where the match is decided: an item has been bought.</summary>
    public void SetItemActive(IHeroItem bought)
    {
        bought.Action(this);
        if (bought.IsCard)
            boughtCards.Add(bought.Key);
        rewardStats.BoughtElixirItem(CardsParamsCalculator.GetItemType(bought.Key).ToString(), elixirManager!.CostOf(bought));
        OnLobbyItemReceived?.Invoke();
        TellOwner(nameof(ItemBought), bought.Key);
        TellAttributes();
    }

    /// <summary>The player's copy of the hero grows with it.</summary>
    [Remote(From.Server)]
    public void ItemBought(string key)
    {
        if (elixirManager?.GetItems.FirstOrDefault(item => item.Key == key) is not { } bought)
            return;
        if (!boughtCards.Contains(key))
        {
            var told = health; // with what the item adds
            bought.Action(this);
            health = told;
            if (bought.IsCard)
                boughtCards.Add(key);
        }
        elixirManager.IsBought(key);
    }

    [Remote(From.Server)] public void OnElixirChanged(int amount) => elixirManager?.SetElixirAmmount(amount);

    /// <summary>The player taps an item.</summary>
    [Remote(From.Owner)]
    public void RequestBuyItem(string key)
    {
        var isWayHome = key == $"{ElixirBuilderByXP.ExtraElixirItems.recall}";
        isCalledHome |= isWayHome;
        if (!NetworkUtils.IsServerOrDebug)
            TellOrder(nameof(RequestBuyItem), key);
        else if (!WaitsForLanding(() => RequestBuyItem(key), givesWay: isWayHome))
            elixirManager?.BuyItemByID(key);
    }

    /// <summary>For tests: one attribute of every card, bought or not.</summary>
    public void SetAttributeEffectActive(string attribute)
    {
        foreach (var card in elixirManager!.GetItems.OfType<AttributeItemServer>())
            card.ActivateAttributeEffect(this, attribute);
    }
}
