using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A flash from one point to another, for the eye alone.</summary>
public class ProjectileSimple : Component
{
    const float speed = 20;
    const float hitDuration = 0.5f;

    Transform? endPoint;
    Action<ProjectileSimple>? callback;

    /// <summary>Shown for a moment where it hits.</summary>
    public SceneObject? hitObject;

    public void Init(Transform start, Transform end, Action<ProjectileSimple> callback)
    {
        (endPoint, this.callback) = (end, callback);
        hitObject?.SetActive(false);
        Transform.Jump(start.Position);
        Object.SetActive(true);
    }

    protected override void Step()
    {
        if (callback is null)
            return;
        var way = endPoint != null ? endPoint.Position - Transform.Position : Vector3.Zero;
        var step = speed * Clock.Delta;
        if (way.Length() > step)
        {
            Transform.Rotation = Turn.Toward(way);
            Transform.Position += Vector3.Normalize(way) * step;
            return;
        }
        Transform.Position += way;
        var report = callback;
        callback = null;
        hitObject?.SetActive(true);
        After(hitObject is null ? 0 : hitDuration, () => report(this));
    }
}
