using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Remembers whom a jump has touched.</summary>
public sealed class ButcherJumpCollider : Component
{
    readonly List<ObjectActor> objectsForDamage = [];

    public IReadOnlyList<ObjectActor> getListOfEnemiesInCollider() => objectsForDamage;

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { } actor && !objectsForDamage.Contains(actor))
            objectsForDamage.Add(actor);
    }
}

/// <summary>Shows the ground where a jump has landed.</summary>
public sealed class ButcherActivateGround : Component
{
    // ---- set by whoever makes it
    public SceneObject bGround = null!;

    public void ButcherGround() => bGround.SetActive(true);
}
