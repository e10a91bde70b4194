using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Goes with another thing and looks the same way, from as far above and behind as the wheel says. It jumps to a new one, or glides.</summary>
public sealed class OVRPlayerFollow : Component
{
    Vector3 startPosition, place;
    Quaternion startRotation, turned;
    double startTime;
    float pathLength;
    bool smooth;

    public Transform? targetObject;
    public Vector3 offset;
    public bool follow = true;

    /// <summary>How far behind, and how fast it glides.</summary>
    public float distance = 1, speed = 0.03f;

    /// <summary>Either the first one is on, or all others.</summary>
    public SceneObject? normalCamera;
    public SceneObject[] otherCameras = [];

    protected override void Created() => (place, turned) = (Transform.Position, Transform.Rotation);

    public void newTarget(Transform target, bool smooth)
    {
        (startPosition, startRotation, startTime) = (place, turned, Clock.Real);
        (targetObject, this.smooth, pathLength) = (target, smooth, Vector3.Distance(place, target.Position));
    }

    public void toggleCamera()
    {
        var isNormal = normalCamera is { IsActive: false };
        normalCamera?.SetActive(isNormal);
        foreach (var camera in otherCameras)
            camera.SetActive(!isNormal);
    }

    protected override void Frame()
    {
        offset.Y += Input.Wheel;
        distance += Input.Wheel;
        if (follow && targetObject.OrNull() is { } target)
        {
            var way = smooth && pathLength > 0 ? (float)Math.Clamp((Clock.Real - startTime) * speed / pathLength, 0, 1) : 1;
            (place, turned) = (Vector3.Lerp(startPosition, target.Position, way), Quaternion.Slerp(startRotation, target.Rotation, way));
        }
        Transform.Place(place + offset - Vector3.Transform(Vector3.UnitZ, turned) * distance, turned);
    }
}
