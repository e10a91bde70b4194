/*
 * Leads the player to raise the card of the equip lesson above level 1, on the way that CardTask
 * provides.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Copies of a card make it better.</summary>
public sealed class FirstItemUpgrade : CardTask
{
    public FirstItemUpgrade() : base("salsa_dip_briar_thorn") => (mayorTitle, mayorSays) = ("tutorialSlotTitle", "tutorial_raise");

    /// <summary>
    /// Without the card the comparison with null is false, so a card that comes late doesn't count
    /// as raised.
    /// </summary>
    bool IsRaised => Card?.GetItem().GetLevel() > 1;

    protected override string Deed => "upgrade";
    protected override bool IsDone => IsRaised || IsClosed || IsOutOfReach || Card is { } card && !ItemHolder.CanUpgrade(card);

    /// <summary>
    /// Here the price of the next level decides, and not whether she can wear the card; having
    /// exactly the price is enough.
    /// </summary>
    protected override bool CanAfford(Iitem item) =>
        CardsParamsCalculator.GetNextLevelCost(item.GetRarity(), item.GetLevel()) <= AccountUserLoginData.Instance.Soft;

    public override void MissionComplete()
    {
        if (IsRaised)
            ZQK.AnalyticsManager.SetEvent("TutorialUpgradeItem");
        base.MissionComplete();
    }
}
