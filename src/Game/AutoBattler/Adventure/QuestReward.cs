/*
 * Shows a reward as its currency's picture above the amount, and attaches a MoneyButton to itself
 * that carries the same currency, amount and picture. QuestPopup creates one for each reward and
 * hands out these buttons as the places from which coins fly.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a quest brings, and how much of it.</summary>
public sealed class QuestReward : Column
{
    public QuestReward(QuestRewardModel model)
    {
        questRewardModel = model;
        Align = Align.Centre;
        Gap = 2;
        Name = $"reward {model.currencyType}";
        Children =
        [
            new Image(Pictures.Find(UICoinHandler.PictureOf(model.currencyType))) { Size = new(52) }.As(out var image),
            new Label(Localization.Number(model.amount)) { Style = Theme.Number with { Size = 20 } },
        ];
        moneyButton = MoneyButton.Of(this);
        moneyButton.myType = model.currencyType;
        moneyButton.amount = model.amount;
        moneyButton.myImageTransform = image;
    }

    public QuestRewardModel questRewardModel { get; }
    public MoneyButton moneyButton { get; }
}
