/*
 * Runs a town page with a row of cards and a panel of facts about the selected one. Refresh reads
 * the owned cards, SetOwnedItems stores them by id, and ShowCards builds a holder for each id in
 * Catalogue, slides them out and selects one through OnCardSelected, which fills the facts.
 * Subclasses supply the ids and items, and may call ShowCards again without a new read when their
 * ids change. Upgrade and Equip act on the selected card, then redraw the holders and facts in
 * place.
 */
using Ruckus.Engine;
using CardType = Ruckus.Game.CardsParamsCalculator.CardType;

namespace Ruckus.Game;

/// <summary>
/// Cards that live in one of the town's houses: the camera goes there, and they come out of its door one after the other.
/// Every match brings copies of what was used in it, and copies raise a card.
/// </summary>
public abstract class PowerCards : HubPage
{
    /// <summary>
    /// The facts are 310 wide, so beside leaves 16 between them and the rest. The others are
    /// seconds: cards set off at 0.3, 0.5, 0.7 and so on, and each takes 0.5 to arrive.
    /// </summary>
    const float beside = 326, slides = 0.5f, apart = 0.2f, opens = 0.3f;

    readonly CardType type;
    readonly CityConstructor.BuildingType house;
    readonly Element room, sky;
    readonly Awaited cardsContainer;
    readonly PowerFacts facts;
    /// <summary>
    /// Null means that no answer has come yet, which differs from empty, where the player owns
    /// nothing. Waiting, failing and ShowCards all depend on that difference.
    /// </summary>
    Dictionary<string, Icard>? playerOwnedItems;
    List<ItemHolder> holders = [];
    ItemHolder? selectedCard;

    /// <summary>The card that was asked for or pressed last, until the player leaves.</summary>
    string? wanted;

    private protected PowerCards(string key, CardType type, CityConstructor.BuildingType house) : base(key, Quarter.Heroes, TownView.Town)
    {
        (this.type, this.house) = (type, house);
        Body.Children =
        [
            new Element { Dock = Dock.Fill, Margin = (0, 0, beside, 0), Children =
                [new Element { Dock = Dock.Fill, Margin = (0, 0, 0, CardFace.Tall + 40), PassesPointer = true }.As(out sky)] }.As(out room),
            new Awaited { Dock = Dock.BottomStrip, Height = CardFace.Tall + 40 }.As(out cardsContainer),
            new PowerFacts(Upgrade, Equip) { Dock = Dock.TopRight, Width = 310 }.As(out facts),
        ];
        facts.SetActive(false);
        // Needs cardsContainer, so it has to follow the layout above.
        Refit();
    }

    /// <summary>In a narrow window all cards lie below the facts.</summary>
    protected sealed override void Refit() => cardsContainer.Margin = (0, 0, HubCanvas.IsNarrow ? 0 : beside, 0);

    protected override Element Room => room;

    /// <summary>Lies over the square, above the cards.</summary>
    private protected Element Above => room;

    /// <summary>The ids of the cards to show.</summary>
    private protected abstract IEnumerable<string> Catalogue { get; }
    /// <summary>
    /// Must return a fresh item on each call, since New writes one card's data into it.
    /// </summary>
    private protected abstract PowerItem NewItem();

    /// <summary>The card that comes along to the next match, where one is chosen.</summary>
    private protected virtual string Equipped => "";
    private protected virtual void Equip(string id) { }

    public override void showHide(bool show)
    {
        base.showHide(show);
        if (show)
            GuiOrganize.instance.OrNull()?.Town.Approach(house, sky);
    }

    /// <summary>The page shows this card first.</summary>
    internal void Look(string id)
    {
        // Remembered even when the cards haven't arrived, so that ShowCards can select it later.
        wanted = id;
        if (holders.Find(card => card.Card.GetItem().GetCardID() == id) is { } known)
            OnCardSelected(known);
    }

    public override void Close()
    {
        wanted = null;
        base.Close();
    }

    protected override void Refresh()
    {
        // Only the first read shows waiting; later ones leave the old cards in place until the
        // answer replaces them.
        if (playerOwnedItems is null)
            cardsContainer.Wait();
        if (AccountUserLoginData.IsOffline)
            SetOwnedItems("[]");
        else
            Deal.Read(new OwnedCards { userID = GameVars.playerID, itemType = $"{type}" }, owned => SetOwnedItems($"{owned}"), (_, _) =>
            {
                // A failed read matters only while there is nothing to show. Refresh is handed
                // over as the way to try again.
                if (this != null && playerOwnedItems is null)
                    cardsContainer.Fail(Refresh);
            });
    }

    private protected void SetOwnedItems(string json)
    {
        if (this == null)
            return;
        playerOwnedItems = [];
        // If an id comes twice, the last entry wins. Ids outside Catalogue are kept too, so they
        // are at hand if Catalogue changes.
        foreach (var entry in Json.Parse(json))
            playerOwnedItems[entry["itemID"].Text] = New(entry);
        ShowCards();
    }

    private protected void ShowCards()
    {
        if (playerOwnedItems is null)
            return;
        // Catalogue decides which cards appear and in what order. An id that isn't owned gets a
        // card made from the id alone, which isn't stored among the owned ones.
        holders =
        [
            .. Catalogue.Select(id => new ItemHolder(playerOwnedItems.GetValueOrDefault(id) ?? New(new() { ["itemID"] = id }), OnCardSelected, id == Equipped))
        ];
        cardsContainer.Show(new Row { Along = Align.Centre, Gap = holders.Count > 4 ? 10 : 21, Children = [.. holders] });
        // The door opens after 0.3 seconds, just as the first card sets off.
        this.Animate(opens, _ => { }, done: () => GuiOrganize.instance.OrNull()?.Town.Open(house));
        foreach (var (number, card) in holders.Index())
            SlideOut(card, opens + number * apart);
        // The old selection belongs to holders that were just replaced.
        selectedCard = null;
        // The wanted card comes first, or the equipped one if none is wanted. If that id isn't in
        // the row, the first card that can be raised is taken, then simply the first; an empty row
        // selects nothing.
        var equipped = holders.Find(card => card.Card.GetItem().GetCardID() == (wanted ?? Equipped));
        if ((equipped ?? holders.Find(card => ItemHolder.CanUpgrade(card.Card)) ?? holders.FirstOrDefault()) is { } first)
            OnCardSelected(first);
    }

    ItemCard New(Json entry)
    {
        var (card, item) = (new ItemCard(), NewItem());
        item.Inicalize(entry.ToString());
        card.SetItem(item);
        card.SetCardType(type);
        card.SetCardNumber(entry["quantity"].Int);
        return card;
    }

    /// <summary>Small from the house behind, then into its place.</summary>
    static void SlideOut(ItemHolder card, float after)
    {
        var below = 0f;
        card.Animate(after + slides, passed =>
        {
            // The animation spans delay and slide together. For the second card, with a delay of
            // 0.5, the whole takes 1 second: at 0.4 the share is clamped to 0, and at 0.75 it is
            // 0.5.
            var (share, before) = (Math.Clamp((passed * (after + slides) - after) / slides, 0, 1), below);
            var eased = Motion.Eased(share, Ease.Overshoot);
            below = 230 * (1 - eased);
            // Adds only the change since the last step, so the offsets always sum to below and
            // vanish when the easing ends at 1, without needing to know the card's resting place.
            card.Position += new System.Numerics.Vector2(0, below - before);
            (card.Scale, card.Alpha) = (new((0.25f + 0.75f * eased) * card.FullScale), Math.Min(1, share * 4));
        }, Ease.Linear);
    }

    void OnCardSelected(ItemHolder card)
    {
        // The old card is released before the new one is marked, so pressing the selected card
        // again leaves it selected.
        selectedCard?.IsSelected = false;
        (selectedCard, card.IsSelected, wanted) = (card, true, card.Card.GetItem().GetCardID());
        facts.SetActive(true);
        ShowFacts();
        facts.RiseIn();
    }

    void ShowFacts() => facts.Show(selectedCard!.Card, selectedCard.Card.GetItem().GetCardID() == Equipped, canBeChosen: Equipped != "");

    void Equip(Element by)
    {
        Equip(selectedCard!.Card.GetItem().GetCardID());
        RefreshCards();
    }

    /// <summary>
    /// Card, item and cost are captured here, so selecting another card before the answer comes
    /// doesn't redirect the change.
    /// </summary>
    void Upgrade(Element by)
    {
        var (card, item) = (selectedCard!.Card, selectedCard.Card.GetItem());
        var copies = CardsParamsCalculator.GetNextLevelRequirements(item.GetRarity(), item.GetLevel());
        var (player, id, kind) = (GameVars.playerID, item.GetCardID(), $"{type}");
        IAsk<XpData?> ask = type switch
        {
            CardType.lobbypowers => new UpgradeLobbyPower { userID = player, itemID = id, type = kind },
            CardType.heropowers => new UpgradeHeroPower { userID = player, itemID = id, type = kind },
            _ => new UpgradeCard { userID = player, itemID = id, type = kind },
        };
        Deal.Make(ask, 0, UICoinHandler.CurrencyType.soft, by, answer =>
            {
                AccountUserUI.ParseXpJson(answer, by);
                if (this != null && IsActive && !holders.Exists(holder => holder.Card == card))
                    Refresh(); // opened again meanwhile, with cards that may not know of it
            },
            raised =>
            {
                // The same cost works both ways because it was read at the old level. With 7
                // copies and a cost of 5, true leaves 2 and adds a level; false gives back the 5
                // and takes the level away. This happens even if the page is gone, and only the
                // redraw is skipped.
                card.SetCardNumber(card.GetCardNumber() + (raised ? -copies : copies));
                item.SetLevel(item.GetLevel() + (raised ? 1 : -1));
                if (this != null)
                    RefreshCards();
            });
    }

    void RefreshCards()
    {
        holders.ForEach(holder => holder.Refresh(holder.Card.GetItem().GetCardID() == Equipped));
        ShowFacts();
    }
}
