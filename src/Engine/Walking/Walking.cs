namespace Ruckus.Engine;

public static class Walking
{
    internal static void Step() { }
}
