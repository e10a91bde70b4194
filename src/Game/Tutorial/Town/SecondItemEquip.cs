using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One more card, for all that she can carry. Then the player leaves the page by himself.</summary>
public sealed class SecondItemEquip : CardTask
{
    public SecondItemEquip() : base("hot_pants") => (mayorTitle, mayorSays) = ("tutorialItemPointsTitle", "tutorialItemPointsMessage");

    protected override Func<Element?> About => () => WasOpen && Gear.IsActive ? Gear.Below<Element>().FirstOrDefault(part => part.Name == "gear points") : null;
    protected override string Deed => "equip";
    protected override bool IsDone => !WasOpen && IsWorn || IsClosed || IsOutOfReach;
    protected override Element? Next => WasOpen && IsWorn ? WayBack : base.Next;
}
