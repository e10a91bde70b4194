using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Copies of a card make it better. Then the player leaves the page, also if there aren't enough of them.</summary>
public sealed class FirstItemUpgrade() : CardTask("salsa_dip_briar_thorn")
{
    bool IsRaised => Card?.GetItem().GetLevel() > 1;

    protected override string Deed => "upgrade";
    protected override bool IsDone => !WasOpen && IsRaised || IsClosed || IsOutOfReach;
    protected override Element? Next => WasOpen && Card is { } card && (IsRaised || !ItemHolder.CanUpgrade(card)) ? WayBack : base.Next;

    protected override bool CanAfford(Iitem item) =>
        CardsParamsCalculator.GetNextLevelCost(item.GetRarity(), item.GetLevel()) <= AccountUserLoginData.Instance.Soft;

    public override void MissionComplete()
    {
        if (IsRaised)
            ZQK.AnalyticsManager.SetEvent("TutorialUpgradeItem");
        base.MissionComplete();
    }
}
