using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One place for gear, with news about its cards. Where nothing is worn it shows what belongs there, and sparkles if the player has something.</summary>
public sealed class ItemSlotSingle : Button
{
    static readonly Surface
        empty = new() { Fill = Theme.Ground.With(0.55f), Corner = 16, Edge = Colour.White.With(0.35f), EdgeWidth = 2 },
        chosen = new() { Fill = Colour.Clear, Corner = 20, Edge = Theme.Gold, EdgeWidth = 4 };

    /// <param name="isCalm">What could be raised or is new is only told while the pointer is there.</param>
    public ItemSlotSingle(GameVars.TypeOfHero hero, CardsParamsCalculator.ItemType slot, float wide = 66, bool isChosen = false, bool isCalm = false)
    {
        var card = CardsParamsCalculator.GetCardObject(CardsParamsCalculator.GetEquippedItem(hero, slot));
        var item = card?.GetItem();
        var fits = item is null && AccountUserLoginData.IfAny is not null && CardsParamsCalculator.GetEquippableOwnedCardsForSlot(slot, CardsParamsCalculator.GetEquippedSum(hero), hero).Count > 0;
        var needed = item is null ? 0 : CardsParamsCalculator.GetNextLevelRequirements(item.GetRarity(), item.GetLevel());
        (Name, Note) = ($"slot {slot}", Array.IndexOf(CardsParamsCalculator.Slots, slot));
        Size = new(wide);
        Back = item is null ? empty : Tones.CardOf(item.GetRarity());
        Element[] inside = item is null
            ?
            [
                new Image(Pictures.Find($"item_{slot}")) { Dock = Dock.Fill, Margin = 12, Alpha = fits ? 0.85f : 0.5f, PassesPointer = true },
                new Sparks { Dock = Dock.Fill, Rate = 3, Speed = 26, Life = 0.9f, SparkSize = 11, IsActive = fits },
            ]
            :
            [
                new Image(Pictures.Find(item.GetTexture())) { Dock = Dock.Fill, Margin = 4, PassesPointer = true },
                new LevelTag(item.GetLevel(), isSmall: true),
                new Bar
                {
                    Dock = Dock.BottomStrip, Margin = (6, 0, 6, 5), Height = 7, Colour = card!.GetCardNumber() >= needed ? Tones.Ready : Tones.Progress, PassesPointer = true, IsActive = needed > 0,
                    Value = Math.Clamp(card!.GetCardNumber() / MathF.Max(1, needed), 0, 1)
                },
            ];
        Children =
        [
            .. inside, new Element { Dock = Dock.Fill, Margin = -5, Back = chosen, PassesPointer = true, IsActive = isChosen },
            new ItemCategoryNotification(slot) { IsCalm = isCalm }.As(out var news),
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
