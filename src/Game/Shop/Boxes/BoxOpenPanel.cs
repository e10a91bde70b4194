using Ruckus.Engine;
using static Ruckus.Game.CardsParamsCalculator;

namespace Ruckus.Game;

/// <summary>A box that was bought or won: all of it is the player's, and every card has its moment. A click calls the next one.</summary>
public sealed class BoxOpenPanel : Pregame3DCardGrid
{
    const float stays = 2;

    readonly Prize[] prizes;
    readonly Action? closed;
    int at = -1;

    BoxOpenPanel(IBoxPlace? place, Prize[] prizes, DeckType deck, string? title, Action? closed, bool isBooked, int? box = null) : base(place,
        box ?? UICoinHandler.BoxOf(deck), title ?? $"{deck}", prizes.Max(prize => prize.Rarity), prizes.Length, isBooked, About(deck, prizes))
    {
        (this.prizes, this.closed) = (prizes, closed);
        var money = prizes.Where(prize => prize.Currency is not null).ToArray();
        Money.ShowHideDust(money.Any(prize => UICoinHandler.PictureOf(prize.Currency!.Value).EndsWith("Dust")));
        Money.ShowHideTile(money.Any(prize => UICoinHandler.PictureOf(prize.Currency!.Value).EndsWith("Tile")));
        if (isBooked)
            foreach (var prize in money)
                Money.HoldBack(prize.Count, prize.Currency!.Value);
        if (deck is DeckType.dailyDeck or DeckType.dailyDeckSubscription)
            Put(new BoosterBadge("booster_tooltip_daily") { Dock = Dock.TopLeft, Position = new(HubPage.Edge, -22) });
        EachFrame(GiveWay);
    }

    [Page(IsWindow = true)] static BoxOpenPanel Example() => Sample(null);

    /// <summary>With cards that nobody has won.</summary>
    public static BoxOpenPanel Sample(IBoxPlace? place)
    {
        itemsJson ??= Json.Parse(Resources.Text("items") ?? "{}");
        LoadDeckInfo(Resources.Text("league_decks") ?? "{}");
        return new(place, Prize.ReadAll(Resources.Text("testItems") ?? ""), DeckType.shopDeck3, null, null, isBooked: false);
    }

    /// <summary>Over whatever is open; that comes back afterwards. A box without cards is over at once.</summary>
    /// <param name="contents">The services' answer, such as [{"items": [card record]}].</param>
    /// <param name="title">The key of its name, if that isn't the deck's.</param>
    /// <param name="box">The one that the player has seen, if that isn't the deck's.</param>
    /// <param name="isBooked">False where the cards don't come from a <see cref="Deal"/>: the purse gets them now.</param>
    public static BasePanel? Open(string contents, DeckType deck, Action? closed = null, string? title = null, bool isBooked = true, int? box = null)
    {
        var (hub, prizes) = (GuiOrganize.instance.OrNull(), Prize.ReadAll(contents));
        if (hub is null || prizes.Length == 0 || MatchMeAcceptPanel.isOpen)
        {
            LoadOwnedItems(closed);
            return null;
        }
        var panel = hub.Put(new BoxOpenPanel(hub.Town.Boxes, prizes, deck, title, closed, isBooked, box));
        GuiOrganize.AddToStack(panel);
        if (prizes.Any(prize => prize.Kind == CardType.items))
            DailyTaskManager.RegisterTask(GameVars.playerID, DailyTaskManager.TaskType.GetCard);
        panel.showHide(true);
        return panel;
    }

    /// <summary>The box stands in the town, whatever page lay over it.</summary>
    public override void showHide(bool show)
    {
        base.showHide(show);
        if (show && GuiOrganize.instance.OrNull() is { } hub)
            hub.Town.IsSeen = true;
    }

    /// <summary>How much of each kind, where that was told before, and beside it what the player's arena has added.</summary>
    static Element[] About(DeckType deck, Prize[] prizes)
    {
        var isDust = deck is DeckType.shopItemDustDeck1 or DeckType.shopItemDustDeck2 or DeckType.shopItemDustDeck3;
        var isTold = isDust || deck is DeckType.freeDeck or DeckType.dailyDeck or DeckType.dailyDeckSubscription
            or DeckType.shopDeck1 or DeckType.shopDeck2 or DeckType.shopDeck3;
        List<Element> plates = [];
        if (isTold)
            plates.Add(new Contents(
            [
                .. prizes.OrderBy(prize => prize.Currency is null).ThenBy(prize => prize.Currency).ThenBy(prize => prize.Rarity)
                    .GroupBy(prize => prize.Currency is null ? $"card_{prize.Rarity}" : prize.Picture)
                    .Select(kind => (kind.Key, Localization.Number(kind.Sum(prize => prize.Count)))),
            ]));
        var league = AccountUserLoginData.IfAny?.leagueLevel ?? 0;
        // The chests of quests hold the same in all arenas.
        if (!isDust && deck is not (DeckType.heroDeck1 or DeckType.dailyQuestDeck) && MoreCards(league, deck) is > 0 and var more)
            plates.Add(Bonus(league, more));
        return plates.Count > 0 ? [new Row { Gap = 8, Children = [.. plates] }] : [];
    }

    /// <summary>In percent of what the same pack holds in the first arena.</summary>
    static int MoreCards(int league, DeckType deck)
    {
        var (here, first) = (Cards(league + 1), Cards(1));
        return first > 0 ? (int)MathF.Round(100 * (here - first) / first) : 0;

        float Cards(int arena) => GetDeck(arena, deck) is { } pack ? pack.commonCards + pack.rareCards + pack.epicCards : 0;
    }

    static Element Bonus(int league, int more) => new()
    {
        Size = new(126, Contents.High), Back = Contents.Plate with { Edge = 0x7CC85A, EdgeWidth = 2 }, Children =
        [
            new Label
            {
                Key = "league_loot", Values = [league + 1, more], Dock = Dock.Fill, Margin = 8, Fits = true,
                Align = Align.Centre, Along = Align.Centre,
                Style = Theme.Body with { Size = 19, Weight = Weight.Black, Colour = 0xB6F08A, LineHeight = 1.15f }
            },
        ],
    };

    private protected override void Dealt() => Next();

    private protected override void Skip()
    {
        if (at >= prizes.Length)
            return;
        PutBack();
        Next();
    }

    void Next()
    {
        if (++at < prizes.Length)
            Bring(Cards[at], prizes[at], () => After(stays, Skip));
        else
        {
            Finish(Close);
            Put(new Label { Key = "congratulations_cards_label", Dock = Dock.TopCentre, Position = new(0, -70), Style = Theme.Title }).PopIn(0.2f);
            foreach (var (prize, card) in prizes.Zip(Cards))
                card.Clicked = () => Look(prize, card);
        }
    }

    /// <summary>Back to where it was opened.</summary>
    void Close()
    {
        SoundManager.PlaySound(SoundType.GLOBAL_CLOSE_BUTTON_CLICK);
        TakeAway();
        showHide(false);
        GuiOrganize.RemoveFromStack(this);
        Destroy();
        for (at = Math.Max(at, 0); at < prizes.Length; at++)
            prizes[at].Take(isBooked: true);
        if (!AccountUserLoginData.IsOffline)
            LoadOwnedItems(null);
        closed?.Invoke();
    }

    /// <summary>A match has been found: what is still in the box is the player's all the same.</summary>
    void GiveWay()
    {
        if (MatchMeAcceptPanel.isOpen)
            Close();
    }
}
