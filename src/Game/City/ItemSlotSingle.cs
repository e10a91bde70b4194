using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One place for gear, with news about its cards; a plus where nothing is worn.</summary>
public sealed class ItemSlotSingle : Button
{
    static readonly Surface
        empty = new() { Fill = Theme.Ground.With(0.55f), Corner = 16, Edge = Colour.White.With(0.35f), EdgeWidth = 2 },
        chosen = new() { Fill = Colour.Clear, Corner = 20, Edge = Theme.Gold, EdgeWidth = 4 };

    /// <param name="isCalm">What could be raised is only told where nothing is worn, or while the pointer is there.</param>
    public ItemSlotSingle(GameVars.TypeOfHero hero, CardsParamsCalculator.ItemType slot, float wide = 66, bool isChosen = false, bool isCalm = false)
    {
        var item = CardsParamsCalculator.GetCardObject(CardsParamsCalculator.GetEquippedItem(hero, slot))?.GetItem();
        (Name, Note) = ($"slot {slot}", Array.IndexOf(CardsParamsCalculator.Slots, slot));
        Size = new(wide);
        Back = item is null ? empty : Tones.CardOf(item.GetRarity());
        Element[] inside = item is null
            ? [new Image(Icons.Plus) { Dock = Dock.Centre, Size = new(26), Tint = Colour.White.With(0.7f), PassesPointer = true }]
            :
            [
                new Image(Pictures.Find(item.GetTexture())) { Dock = Dock.Fill, Margin = 4, PassesPointer = true },
                new Label($"{item.GetLevel()}") { Dock = Dock.BottomRight, Position = new(-5, 1), Style = Theme.Number with { Size = 16 } },
            ];
        Children =
        [
            .. inside, new Element { Dock = Dock.Fill, Margin = -5, Back = chosen, PassesPointer = true, IsActive = isChosen },
            new ItemCategoryNotification(slot) { IsCalm = isCalm && item is not null }.As(out var news),
        ];
        news.RefreshNotifs(_ => news.ShowNotifs());
        if (news.IsCalm)
        {
            Entered += _ => news.IsCalm = false;
            Left += _ => news.IsCalm = true;
        }
        this.Explained($"item_type_{slot}");
        Add<ButtonPressAnimation>();
    }
}
