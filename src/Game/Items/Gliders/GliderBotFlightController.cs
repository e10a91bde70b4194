using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How bots fly.</summary>
public sealed class GliderBotFlightController : Component
{
    public bool newWay = true;

    /// <summary>To look at one place only: all bots fly there.</summary>
    public bool useDebugWayPoints;
    public int debugWayPoint = 3;

    public float gliderFlightAltitude = 11.5f, minFlightTime = 10, maxFlightTime = 20;

    public static GliderBotFlightController? instance => World.Only<GliderBotFlightController>();
}
