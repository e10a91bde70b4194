using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One wall: it comes out of the ground and tells who runs into it.</summary>
public sealed class MimmyWallSingle : Component
{
    const float riseTime = 0.25f, height = 3;

    Action<ObjectActor>? touched;

    // ---- set on the template
    public Transform wall = null!;
    public GroundMark foot = null!;

    public void Raise(MimiWallMapping.WallInitializationParams spot, GameVars.GameTeam team, Action<ObjectActor> touched)
    {
        this.touched = touched;
        foot.Colour = SideColours.Of(team);
        Transform.Place(spot.Position, spot.Rotation);
        Transform.Jump();
        Object.SetActive(true);
        Run(Rise());
    }

    IEnumerator<Wait> Rise()
    {
        for (var time = 0f; time < riseTime; time += Clock.Delta)
        {
            wall.LocalPosition = new(0, height * (time / riseTime - 1), 0);
            yield return Wait.Next;
        }
        wall.LocalPosition = default;
    }

    protected override void TouchEntered(Collider other)
    {
        if (TriggerUtility.GetObjectActor(other) is { dead: false } actor)
            touched?.Invoke(actor);
    }
}
