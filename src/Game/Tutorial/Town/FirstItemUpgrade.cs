namespace Ruckus.Game;

/// <summary>Copies of a card make it better. Without enough of them there is nothing to show.</summary>
public sealed class FirstItemUpgrade() : CardTask("salsa_dip_briar_thorn")
{
    protected override string Deed => "upgrade";
    protected override bool IsDone => Card is { } card && (card.GetItem().GetLevel() > 1 || !ItemHolder.CanUpgrade(card)) || IsClosed;

    public override void MissionComplete()
    {
        if (Card?.GetItem().GetLevel() > 1)
            ZQK.AnalyticsManager.SetEvent("TutorialUpgradeItem");
        base.MissionComplete();
    }
}
