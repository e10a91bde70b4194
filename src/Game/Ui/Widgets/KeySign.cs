using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Which key does the same as the button that it stands on. Fingers need none.</summary>
public sealed class KeySign : Label
{
    static readonly Surface tag = new() { Fill = Theme.Ground, Corner = 7 };

    public KeySign(string key) : base(key)
    {
        Dock = Dock.TopLeft;
        Position = new(4, -4);
        MinSize = new(20, 20);
        Padding = (4, 1);
        Align = Align.Centre;
        PassesPointer = true;
        Back = tag;
        Style = Theme.Small with { Colour = Colour.White, Size = 13 };
        Overflow = Overflow.Run;
        EachFrame(() => Alpha = GameVars.PlayerUseJoystick ? 0 : 1);
    }
}
