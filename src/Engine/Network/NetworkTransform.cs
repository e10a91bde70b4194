using System.Numerics;

namespace Ruckus.Engine;

/// <summary>Keeps the object where the server has it, for things that no rule moves on the clients.</summary>
public sealed class NetworkTransform : NetworkBehaviour
{
    protected internal override void WriteState(Packet state) => state.Write(Transform.Position).Write(Transform.Rotation);
    protected internal override void ReadState(Packet state, double sentAt) => Transform.Place(state.Read<Vector3>(), state.Read<Quaternion>());
}
