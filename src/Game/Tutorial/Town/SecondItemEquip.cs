using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One more card, for all that she can carry. Then the player leaves the page by himself.</summary>
public sealed class SecondItemEquip : CardTask
{
    public SecondItemEquip() : base("hot_pants") => mayorSays = "tutorialItemPointsMessage";

    protected override Func<Element?> About => () => Gear.IsActive ? Gear.Below<Element>().FirstOrDefault(part => part.Name == "gear points") : null;
    protected override string Deed => "equip";
    protected override bool IsDone => IsWorn && !Gear.IsActive || IsClosed;
    protected override Element? Next => IsWorn ? WayBack : base.Next;
}
