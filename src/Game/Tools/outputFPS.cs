using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Pictures a second, outside matches: those have their own sign.</summary>
public sealed class outputFPS : Canvas
{
    readonly NetworkSign sign;

    outputFPS() : base("frame rate")
    {
        (Survives, Order) = (true, Theme.OverAll);
        Children =
        [
            new NetworkSign
            {
                Name = "frame rate", Dock = Dock.BottomRight, Position = new(-12, 6), Style = Theme.Heading with { Outline = 0.1f }
            }.As(out sign),
        ];
        Add(new Counter());
    }

    public static bool visible => World.Only<Counter>() != null;

    public static void Show(bool isVisible)
    {
        if (isVisible && !visible)
            _ = new outputFPS();
        else if (!isVisible)
            World.Only<Counter>().OrNull()?.Object.Destroy();
    }

    sealed class Counter : Component
    {
        protected override void Frame()
        {
            var sign = ((outputFPS)Object).sign;
            sign.IsDrawn = GameVars.gameState != GameVars.GameState.InGame;
            sign.Refresh();
        }
    }
}
