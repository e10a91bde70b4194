/*
 * Has the player equip one card, and shows where the gear points stand while the gear is open.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One more card, for all that she can carry.</summary>
public sealed class SecondItemEquip : CardTask
{
    public SecondItemEquip() : base("hot_pants") => (mayorTitle, mayorSays) = ("tutorialItemPointsTitle", "tutorialItemPointsMessage");

    /// <summary>
    /// Looked up anew at each call, and null until the card was opened and the gear is active.
    /// </summary>
    protected override Func<Element?> About => () => WasOpen && Gear.IsActive ? Gear.Below<Element>().FirstOrDefault(part => part.Name == "gear points") : null;
    protected override string Deed => "equip";
    protected override bool IsDone => IsWorn || IsClosed || IsOutOfReach;
}
