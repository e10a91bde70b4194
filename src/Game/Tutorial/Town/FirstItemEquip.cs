/*
 * Leads the player to equip one particular card, with CardTask finding the card and the way to its
 * button.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The heroine's first weapon, fresh out of the box.</summary>
public sealed class FirstItemEquip : CardTask
{
    public FirstItemEquip() : base("salsa_dip_briar_thorn") => (mayorTitle, mayorSays) = ("tutorialSlotTitle", "tutorialSlotMessage");

    protected override Func<Element?> About => () => WasOpen && Gear.IsActive && Card is { } card ? Gear.SlotOf(card.GetItem()) : null;
    protected override string Deed => "equip";
    protected override bool IsDone => IsWorn || IsClosed || IsOutOfReach;

    /// <summary>
    /// The lesson also ends when the page is closed or the card is out of reach, so only a filled
    /// slot is reported.
    /// </summary>
    public override void MissionComplete()
    {
        if (IsWorn)
            ZQK.AnalyticsManager.SetEvent("TutorialEquipItem");
        base.MissionComplete();
    }
}
