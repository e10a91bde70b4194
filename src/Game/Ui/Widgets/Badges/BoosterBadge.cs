using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Stands beside what a booster raises: bright while the player has one, and grey as long as he hasn't. It tells how much more that is.</summary>
public sealed class BoosterBadge : Element
{
    static readonly Surface
        activated = new()
        {
            Fill = 0x5AA0E8, FillBelow = 0x4B3F9E, Corner = 17, Edge = 0xC0E0FF, EdgeWidth = 3
        }, deactivated = new() { Fill = 0x5A5670, Corner = 17, Edge = 0x8A86A0, EdgeWidth = 3 };

    /// <param name="description">What the booster adds here, for who has one.</param>
    public BoosterBadge(string description, params object?[] values)
    {
        var hasBooster = AccountUserLoginData.IfAny?.Record.booster ?? false;
        Name = "booster";
        Size = new(34);
        Back = hasBooster ? activated : deactivated;
        Children = [new Image(Icons.Flame) { Dock = Dock.Centre, Size = new(22), IsGrey = !hasBooster, PassesPointer = true }];
        if (hasBooster)
            this.Explained(description, values);
        else
            this.Explained("booster_tooltip_no_booster");
    }
}
