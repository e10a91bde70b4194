namespace Ruckus.Engine;

public static class Touch
{
    internal static void Report() { }
}
