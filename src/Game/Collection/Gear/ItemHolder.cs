/*
 * Wraps a card in a CardFace that can be pressed, selected and refreshed. The face is never
 * updated in place: Refresh builds a new one from FactsOf and carries over what must survive. A
 * press on a shut card only explains itself, while any other goes to the chosen callback and then
 * counts as a look. Selecting counts as a look too, and Look clears the mark of a new card,
 * reports it to the backend and refreshes the face. IsOwned and CanUpgrade are the rules that the
 * other gear views share.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A card as the account has it: grey while it isn't owned, shut until its arena is reached. The first look at a new one takes its mark away.
/// </summary>
public sealed class ItemHolder : Element
{
    static readonly Surface frame = new() { Fill = Colour.Clear, Corner = 20, Edge = Colour.White, EdgeWidth = 3 };

    readonly Action<ItemHolder> chosen;
    bool isSelected;
    /// <summary>
    /// Null only until the constructor's Refresh, which is why the other methods use it unchecked.
    /// </summary>
    CardFace? face;

    public ItemHolder(Icard card, Action<ItemHolder> chosen, bool isWorn = false)
    {
        Card = card;
        this.chosen = chosen;
        Size = new(CardFace.Wide, CardFace.Tall);
        Refresh(isWorn);
    }

    public Icard Card { get; }

    /// <summary>The one that is looked at.</summary>
    public bool IsSelected
    {
        set
        {
            isSelected = value;
            FullScale = value ? 1.05f : 1;
            // Marked before Look, because Look may replace the face and Refresh copies the mark
            // from the old one.
            face!.IsMarked = value;
            this.ScaleTo(FullScale, Theme.Hover);
            if (value)
                Look();
        }
    }

    /// <summary>Larger while it is looked at.</summary>
    internal float FullScale { get; private set; } = 1;

    /// <summary>Copies may have been used up for its levels.</summary>
    public static bool IsOwned(Icard card) => card.GetCardNumber() > 0 || card.GetItem().GetLevel() > 1;

    public static CardFacts FactsOf(Icard card, bool isWorn = false)
    {
        var (item, isOwned) = (card.GetItem(), IsOwned(card));
        // Counted from 1 here; without an account it is the first league.
        var league = (AccountUserLoginData.IfAny?.leagueLevel ?? 0) + 1;
        var needed = CardsParamsCalculator.GetNextLevelRequirements(item.GetRarity(), item.GetLevel());
        // Level 0 tells the face that the card isn't owned, so an owned one is given at least 1.
        return new(item.GetTexture(), item.GetName(), item.GetRarity(), isOwned ? Math.Max(1, item.GetLevel()) : 0, card.GetCardNumber(), needed)
        {
            // Arena 0 means open, so the arena's index is raised by one: a shut card with index 4
            // gets 5, the number the hint shows.
            IsNew = item.IsNewCard(), IsWorn = isWorn, Arena = isOwned || LeagueUtils.IsFound(card, league) ? 0 : LeagueUtils.GetCardArena(card) + 1,
        };
    }

    /// <summary>Enough copies are there, and a level to come.</summary>
    public static bool CanUpgrade(Icard card)
    {
        // Exactly the needed number is enough. The price isn't looked at here; callers compare it
        // with the player's money themselves.
        var (rarity, level) = (card.GetItem().GetRarity(), card.GetItem().GetLevel());
        return IsOwned(card) && level < CardsParamsCalculator.GetMaxLevel(rarity)
            && card.GetCardNumber() >= CardsParamsCalculator.GetNextLevelRequirements(rarity, level);
    }

    protected override void PaintOver(Brush brush)
    {
        const float around = 3;
        base.PaintOver(brush);
        if (isSelected)
            brush.Surface(new(Area.X - around, Area.Y - around, Area.Width + 2 * around, Area.Height + 2 * around), frame, Tint);
    }

    public void Refresh(bool isWorn)
    {
        var before = face?.Facts;
        face = new CardFace(FactsOf(Card, isWorn)) { Clicked = OnClick, IsMarked = face is { IsMarked: true } };
        Children = [face];
        // Plays the rise only for an owned card that went up by exactly one level, as from 3 to 4.
        // Getting the card at all, from 0 to 1, doesn't count.
        if (before is { Level: > 0 } && face.Facts.Level == before.Level + 1 && face.Facts.Needed > 0)
            face.RiseFrom(before);
    }

    void OnClick()
    {
        if (face!.Facts.Arena > 0)
        {
            face.Refuse();
            Hints.Tell(face, "card_locked", face.Facts.Arena);
            return;
        }
        chosen(this);
        Look();
    }

    void Look()
    {
        if (!Card.GetItem().IsNewCard())
            return;
        var (type, id) = ($"{Card.GetCardType()}", Card.GetItem().GetCardID());
        Card.GetItem().SetSeen();
        PHPCommunicator.Send<Nothing>(Card.GetCardType() == CardsParamsCalculator.CardType.items
            ? new SeeCard { userID = GameVars.playerID, itemID = id, type = type }
            : new SeeOtherCard { userID = GameVars.playerID, itemID = id, type = type }, isQuiet: true);
        // Comes after SetSeen so that the new facts are read without the mark, and passes on
        // whether the card is worn, which would otherwise be lost.
        Refresh(face!.Facts.IsWorn);
    }
}
