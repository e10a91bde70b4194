using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Which halves of the rules run in this process: those that decide, those that show, or in local play both.</summary>
public static class NetworkUtils
{
    public static bool IsServer => !IsDebug && Network.IsServer;

    /// <summary>Also while a room is still looked for: the arena that stands meanwhile will be that room's.</summary>
    public static bool IsClient => !IsDebug && !Network.IsServer && (Network.IsConnected || ClientNetworkManagerNew.loadingLevel);
    public static bool IsDebug => GameVars.DEBUG;
    public static bool IsServerOrDebug => IsDebug || Network.IsServer;
    public static bool IsClientOrDebug => IsDebug || IsClient;
    public static bool IsNotServer => !IsServer;
    public static bool IsNotClient => !IsClient;
    public static bool IsNotDebug => !IsDebug;

    /// <summary>Null when it is gone, or was never one.</summary>
    public static ObjectActor? FindActorByNetworkID(int view) => NetworkView.Find(view)?.Get<ObjectActor>();
}
