using System.Numerics;

namespace Ruckus.Engine;

/// <summary>The room this peer hosts or has joined.</summary>
public static class Network
{
    public static bool IsServer => throw new NotImplementedException();
    public static bool IsConnected => throw new NotImplementedException();
    public static Player Me => throw new NotImplementedException();

    /// <summary>Seconds since the room began, the same on every peer.</summary>
    public static double Time => throw new NotImplementedException();

    /// <summary>Creates an object on every peer, for late joiners too. Its creation hooks have run when this returns.</summary>
    public static SceneObject Create(string template, Vector3 place, Quaternion turned, Player owner, params object?[] values) => throw new NotImplementedException();
    public static void Destroy(NetworkView view) => throw new NotImplementedException();

    internal static void Receive() { }
    internal static void Send() { }
}
