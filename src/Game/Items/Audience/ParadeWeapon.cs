using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Goes through the arena from where it appears to its goal, on every peer alike.</summary>
public abstract class ParadeWeapon : NetworkBehaviour
{
    protected const float arrived = 1;

    protected override void CreatedOverNetwork(Packet values) => SetOff(values.Read<Vector3>());

    public abstract void SetOff(Vector3 goal);

    protected IEnumerator<Wait> Go(Vector3 goal, float speed)
    {
        while ((goal - Transform.Position) with { Y = 0 } is var way && way.Length() > arrived)
        {
            yield return Wait.EndOfStep;
            Transform.Position += Vector3.Normalize(way) * MathF.Min(way.Length(), speed * Clock.Delta);
        }
    }
}

/// <summary>A bull, a piano or a bale: who gets in its way is reported.</summary>
public sealed class BullTwitchPlayWeaponTrigger : Component
{
    public Action<ObjectActor>? _Trigger;

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor)
            _Trigger?.Invoke(actor);
    }
}
