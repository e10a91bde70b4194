using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A networked script that names its remote calls by their handlers.</summary>
public abstract class Tidal_Scriptlet : NetworkBehaviour
{
    protected static string RPC_Method(Delegate handler) => handler.Method.Name;
}
