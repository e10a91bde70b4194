using System.Runtime.CompilerServices;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The named messages of the lobby's link, one method for each: <see cref="ToLobby"/>, <see cref="ToClient"/>, <see cref="ToRoom"/>
/// and <see cref="ToStarter"/>. The sender calls it on the other end; the receiver has a <see cref="MessageAttribute"/> method
/// of the same name with the same values. Where a message begins with the sender's own id, nobody believes it.
/// </summary>
static class LobbyCalls
{
    /// <summary>Sends the values under the name of the method that calls this.</summary>
    internal static void Call(this LinkPeer to, object?[] values, [CallerMemberName] string name = "") => to.Send(name, values);
}
