namespace Ruckus.Engine;

public static class Animation
{
    internal static void Step() { }
}
