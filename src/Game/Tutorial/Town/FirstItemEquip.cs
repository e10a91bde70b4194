namespace Ruckus.Game;

/// <summary>The heroine's first weapon, fresh out of the box.</summary>
public sealed class FirstItemEquip : CardTask
{
    public FirstItemEquip() : base("salsa_dip_briar_thorn") => mayorSays = "tutorialSlotMessage";

    protected override string Deed => "equip";
    protected override bool IsDone => IsWorn || IsClosed;

    public override void MissionComplete()
    {
        if (IsWorn)
            ZQK.AnalyticsManager.SetEvent("TutorialEquipItem");
        base.MissionComplete();
    }
}
