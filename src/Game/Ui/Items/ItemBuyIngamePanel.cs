using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the own hero can buy with elixir: two suggestions that fit the moment, and everything when the player opens it.</summary>
public sealed class ItemBuyIngamePanel : Element
{
    public const Key First = Key.Z, Second = Key.X, All = Key.C;

    /// <summary>Nothing new is suggested for so many seconds after a purchase, and after a death: a press in a hurry was meant for what was there.</summary>
    const float holdsFor = 1;

    /// <summary>Seconds for which a new suggestion glows.</summary>
    const float particleLifeTime = 2;

    static readonly Key[] keys = [First, Second];

    readonly ItemHolderElixir[] suggestions = [new($"{First}"), new($"{Second}")];
    readonly ElixirHolder elixirHolder;
    readonly Element list;
    readonly Grid itemsHolder;
    readonly ItemElixirInfoPanel infoPanel;
    HeroInfo? hero;
    ItemElixirManager? shop;
    SuggestedItemsHolder? adviser;
    IHeroItem[] items = [];
    IHeroItem? bought;
    double holdsUntil;
    bool wasDead;

    public ItemBuyIngamePanel()
    {
        Dock = Dock.BottomCentre;
        Position = new(-304, 10);
        Size = new(172, 130);
        CatchesPointer = false;
        Children =
        [
            new Element
            {
                // Beside the button that takes off and lands, never on it.
                Dock = Dock.BottomLeft, Position = new(-22, 138), Back = Theme.Panel, Padding = 12, IsActive = false,
                Children = [new Grid { ColumnWidth = 80, Gap = 8, Width = 256 }.As(out itemsHolder)],
            }.As(out list),
            // Each has its place, also beside an empty one.
            new Row
            {
                Dock = Dock.TopLeft, Gap = 6, Height = 84, CatchesPointer = false,
                Children = [.. suggestions.Select(slot => new Element { Size = slot.Size, CatchesPointer = false, Children = [slot] })],
            },
            new ElixirHolder { Dock = Dock.BottomLeft, Clicked = ShowAllItems }.As(out elixirHolder),
            new ItemElixirInfoPanel().As(out infoPanel),
        ];
        foreach (var slot in suggestions)
            (slot.Dock, slot.IsActive, slot.Chosen, slot.Described) = (Dock.Centre, false, Buy, Describe);
    }

    /// <summary>The most urgent suggestion and its key; null without one, and for an ointment that the next blow would waste.</summary>
    public string? OnOffer => suggestions[0] is { IsActiveInScene: true, Item: not ActionItemHealing { IsCalm: false } } slot
        ? $"{slot.Title}{(GameVars.PlayerUseJoystick ? "" : $" ({First})")}" : null;

    /// <summary>All that there is lies beside the minimap, until something is chosen.</summary>
    public Action? ListOpened { get; set; }

    public void Initialise(HeroInfo newHero)
    {
        Forget();
        hero = newHero;
        adviser = new(newHero);
    }

    public void Forget()
    {
        adviser?.Forget();
        if (shop is not null)
            shop.onItemBought -= SetItemBought;
        hero = null;
        shop = null;
        adviser = null;
    }

    /// <summary>Once for each drawn frame.</summary>
    public void Refresh()
    {
        if (hero is null || hero == null || hero.elixirManager is not { } manager)
            return;
        if (manager != shop)
            LoadItems(manager);
        elixirHolder.UpdateElixir(manager.currentElixir, manager.NextCard);
        if (hero.dead != wasDead)
            (wasDead, bought, holdsUntil) = (hero.dead, null, Clock.Now + holdsFor);
        SetRecomended(manager, adviser!.Choose(manager, items));
        if (list.IsActive)
            foreach (var slot in itemsHolder.Below<ItemHolderElixir>())
                slot.Refresh(manager);
        if (ActionKeys.WentDown(All))
            ShowAllItems();
        for (var at = 0; at < keys.Length; at++)
            if (ActionKeys.WentDown(keys[at]))
                UseSuggestion(suggestions[at]);
    }

    static void UseSuggestion(ItemHolderElixir slot)
    {
        if (slot.IsActive)
            slot.Use();
        else
            TextCursorMessage.Warn("nothing_to_buy");
    }

    /// <summary>The room tells a moment after the hero has come, and again to who comes back.</summary>
    void LoadItems(ItemElixirManager manager)
    {
        if (shop is not null)
            shop.onItemBought -= SetItemBought;
        shop = manager;
        shop.onItemBought += SetItemBought;
        items = [.. manager.GetItems.Where(item => manager.IsForSale(item) && (GameVars.wGlider || item is not ActionItemParaglyder))
            .Order(new CompareItems())];
        itemsHolder.Children = [.. items.Select(item =>
        {
            var slot = new ItemHolderElixir { Chosen = Buy, Described = Describe };
            slot.Show(item, manager.CostOf(item));
            return slot;
        })];
    }

    /// <summary>Suggestions slide in when they are new.</summary>
    void SetRecomended(ItemElixirManager manager, List<IHeroItem> wanted)
    {
        for (var at = 0; at < suggestions.Length; at++)
        {
            var (slot, item) = (suggestions[at], at < wanted.Count ? wanted[at] : null);
            if (Clock.Now < holdsUntil)
                item = slot is { IsActive: true, Item: { } shown } && shown != bought && wanted.Contains(shown) ? shown : null;
            var isNew = item is not null && (!slot.IsActive || slot.Item != item);
            slot.SetActive(item is not null);
            if (item is null)
                continue;
            slot.Show(item, manager.CostOf(item));
            slot.Refresh(manager);
            if (!isNew)
                continue;
            if (at > 0 || GameVars.gameMode != GameModeType.fakeCasual)
                slot.PopIn(at * 0.2f);
            slot.Animate(particleLifeTime, t => slot.Tint = Colour.White.Mix(Theme.Gold, MathF.Abs(MathF.Sin(3 * t * MathF.PI))), Ease.Linear);
        }
    }

    /// <returns>Whether the list of all items was open.</returns>
    public bool CloseList()
    {
        if (!list.IsActive)
            return false;
        ShowAllItems();
        return true;
    }

    void ShowAllItems()
    {
        list.SetActive(!list.IsActive);
        if (!list.IsActive)
        {
            infoPanel.SetActive(false);
            return;
        }
        ListOpened?.Invoke();
        foreach (var (at, slot) in itemsHolder.Below<ItemHolderElixir>().Index())
            slot.PopIn(at / 2 * 0.04f);
    }

    void Buy(IHeroItem item)
    {
        hero.OrNull()?.RequestBuyItem(item.Key);
        (bought, holdsUntil) = (item, Clock.Now + holdsFor);
        if (list.IsActive)
            ShowAllItems();
    }

    void Describe(GoodsTile slot, bool show)
    {
        infoPanel.SetActive(false);
        if (!show || slot is not ItemHolderElixir { Item: { } item })
            return;
        infoPanel.SetUp(slot, item);
        infoPanel.BringToFront();
    }

    /// <summary>The thing flies to the hero; a card, which nobody has asked for just now, is named.</summary>
    void SetItemBought(IHeroItem item)
    {
        if (hero is not { } goal || goal == null || Canvas is not { } canvas)
            return;
        var from = suggestions.FirstOrDefault(slot => slot.IsActive && slot.Item == item) ?? (Element)elixirHolder;
        var kind = item.IsCard ? CardsParamsCalculator.GetItemType(item.Key).ToString() : item.Key;
        canvas.Put(new FlyToHeroParticle(Pictures.Find($"item_{kind}"))).MoveToTransform(from, goal.meshTransform);
        from.Thank();
        if (item.IsCard)
            goal.CallOut($"item_type_{kind}", 2);
    }
}
