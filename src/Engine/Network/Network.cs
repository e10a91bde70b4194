namespace Ruckus.Engine;

public static class Network
{
    internal static void Receive() { }
    internal static void Send() { }
}
