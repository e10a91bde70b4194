using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The match camera: it hangs behind a point that follows the hero, up into the air too, or is moved about.</summary>
public sealed class MapFollow : Component
{
    const float limitX = 70, topZ = 70;

    /// <summary>
    /// A window that is nearly square sees so much lawn behind a base that the view stops earlier there, but not so early that the hero
    /// at the kerb of his lane stands behind the buttons.
    /// </summary>
    const float squareZ = 59.5f, aboveButtons = 5, atHome = 7;

    /// <summary>Seconds in which the fallen base is looked at before anybody says who has won.</summary>
    public const float GAME_OVER_ANIMATION_DELAY = 3;

    public enum mapMode { intro, ingame, gameover, spectate, rest, director, topview }

    /// <summary>The same for every window: tilt, field of view, and how far away the camera hangs. Whatever is set, something can be seen.</summary>
    public sealed class CameraSettings
    {
        public enum DeviceModel { Mobile_16_9_Or_Higher, Mobile_4_3, Desktop }

        public float CameraAngle { get; set => field = Math.Clamp(value, 0, 90); } = 40;
        public float CameraFOV { get; set => field = Math.Clamp(value, 5, 150); } = 40;
        public float CameraDistance { get; set => field = Math.Clamp(value, nearest, furthest); } = 37;
        public float CameraZoomedDistance { get; set => field = Math.Clamp(value, nearest, furthest); } = 25;
        public static DeviceModel deviceModel => Canvas.Window.X > 1.5f * Canvas.Window.Y ? DeviceModel.Mobile_16_9_Or_Higher : DeviceModel.Mobile_4_3;
    }

    const float zoomRange = 2.5f, tabletCameraMoveFactor = 0.28f, wheelSpeed = -0.45f * 3 * 9,
        freeSpeed = 0.7f * 30, edge = 3, followDamping = 8, zoomDamping = 5;

    /// <summary>How near the wheel brings it before the view would turn over, and how much further away it hangs in the air.</summary>
    const float nearest = 5, furthest = 300, inFlight = 1.5f;

    static readonly Vector3 ahead = new(3.5f, 0, 5);
    const float fromHome = 1.15f;

    /// <summary>From nearer than usual less is seen around the hero, so he is less far from the middle.</summary>
    float Nearness => MathF.Min(1, distance / MathF.Min(GameVars.CameraSettings.CameraZoomedDistance, GameVars.CameraSettings.CameraDistance));

    float distance = 10, distanceTemp = 10, distanceMin = 10, distanceMax = 25, pitch = 60, normalDirection = 1;

    // ---- set by the arena
    public Camera _camera = null!;
    public Vector3 cameraOffset;
    public Transform? topviewPoint;
    public float bottomZ = 60;

    public Transform? targetObject;
    public bool enabledZoom = true;

    /// <summary>From the air one sees further.</summary>
    public bool IsInFlight { get; set; }

    /// <summary>Who may take off at home sees the way to the lanes, and not what lies behind him.</summary>
    public bool LooksAhead { get; set; }

    public bool Smooth { get; set; } = true;
    public bool Follow { get; set; } = true;
    public float Sensitivity { get; set; } = 1;
    public float Angle { get; set; }
    public float Pitch => pitch;
    public float Distance => distance;

    public static MapFollow? Instance => World.Only<MapFollow>();

    public mapMode mode { get; set; }

    protected override void Created()
    {
        var settings = GameVars.CameraSettings;
        CameraFOV(settings.CameraFOV);
        CameraPitch(settings.CameraAngle);
        CameraDistance(settings.CameraDistance);
        distanceTemp = distance;
    }

    public void CameraFOV(float degrees) => _camera.FieldOfView = degrees;
    public void CameraPitch(float degrees) => pitch = degrees;
    public void CameraDistance(float n) => (distanceMin, distanceMax, distance) = (n / zoomRange, n, n);
    public void SetDistanceMax(float d) => distanceMax = d;

    /// <summary>Goes as far away as a piece of the ground needs, and says where its middle is.</summary>
    public Vector3 AdjustCameraToBB(float minX, float maxX, float minZ, float maxZ)
    {
        const float factor = 0.67f, offset = 18, forWide = -18, narrow = 1.3333334f, least = 15;
        var side = MathF.Max(maxX - minX, maxZ - minZ);
        CameraDistance(Math.Clamp(side * factor + offset + forWide * (Canvas.Window.X / Canvas.Window.Y / narrow - 1), least, furthest));
        return new((minX + maxX) / 2, 0, (minZ + maxZ) / 2);
    }

    /// <summary>Each team sees its own base below.</summary>
    public void SetCameraForTeam(GameVars.GameTeam team)
    {
        normalDirection = team == GameVars.GameTeam.TeamA || GameVars.spectateMode ? 1 : -1;
        Angle = InGameUtils.GetMapAngleForTeam(team);
    }

    /// <summary>Moves the view by a drag on the screen.</summary>
    public void moveCamera(float dx, float dy) =>
        Place(Transform.Position + new Vector3(dx, 0, dy) * (normalDirection * tabletCameraMoveFactor));

    /// <summary>
    /// A leaping hero is seen together with the place below. The own flight has the landing place in the middle, free of buttons;
    /// a watched one may leave that behind, but not the flier.
    /// </summary>
    Vector3 Watched(Transform target)
    {
        const float ownFlight = 0.12f, share = 0.35f, inSight = 2;
        var (place, height) = (target.Position, target.Position.Y);
        return place with { Y = IsInFlight ? height * ownFlight : MathF.Max(height * share, height - inSight) }
            + (LooksAhead ? ahead * Nearness : cameraOffset) * normalDirection;
    }

    /// <summary>A free view has left the hero behind.</summary>
    public bool HasLostTarget => !Follow && targetObject != null && _camera.ToShare(targetObject.Position) is not { X: > 0 and < 1, Y: > 0 and < 1 };

    /// <summary>The whole arena from above, or back to the match.</summary>
    public void SetTopView(bool topview)
    {
        mode = topview ? mapMode.topview : mapMode.ingame;
        _camera.SeesMist = !topview;
        if (topview && topviewPoint != null)
            _camera.Transform.Place(topviewPoint.Position, topviewPoint.Rotation);
    }

    public void SetPositionFromCursor(Vector3 point) =>
        Place(Smooth ? Vector3.Lerp(Transform.Position, point, 1 - MathF.Exp(-followDamping * Clock.Delta)) : point);

    public Vector3 limitCameraPosition(Vector3 point)
    {
        var hero = targetObject != null ? -normalDirection * targetObject.Position.Z : 0;
        var below = (LooksAhead ? atHome : aboveButtons) * Nearness;
        var most = CameraSettings.deviceModel == CameraSettings.DeviceModel.Mobile_4_3 ? MathF.Max(squareZ, hero - below) : float.PositiveInfinity;
        return new(Math.Clamp(point.X, -limitX, limitX), point.Y, Math.Clamp(point.Z, -MathF.Min(bottomZ, most), MathF.Min(topZ, most)));
    }

    protected override void Frame()
    {
        _camera.SeesEffects = GameVars.wVFX;
        if (mode is mapMode.ingame or mapMode.spectate or mapMode.director)
        {
            if (enabledZoom && !OverUI.IsOverUI())
                distance += Input.Wheel * wheelSpeed * Sensitivity;
            distance = GameVars.wZoomLimit ? Math.Clamp(distance, distanceMin, distanceMax) : MathF.Max(nearest, distance);
            var wanted = distance * (IsInFlight ? inFlight / Nearness : LooksAhead ? fromHome : 1);
            distanceTemp += (wanted - distanceTemp) * (Smooth ? 1 - MathF.Exp(-zoomDamping * Clock.Delta) : 1);
            if (!Follow)
                MoveFreely();
            else if (targetObject != null)
                SetPositionFromCursor(Watched(targetObject));
            Hang();
        }
    }

    /// <summary>At the edge of a full screen the view runs on. The arrow keys move it for those who have no hero.</summary>
    void MoveFreely()
    {
        SetPositionFromCursor(Transform.Position with { Y = 0 }); // whoever was followed may have been in the air
        var push = Vector2.Zero;
        if (Display.IsFullScreen)
            push = new(Edge(Input.Pointer.X, Canvas.Window.X), Edge(Input.Pointer.Y, Canvas.Window.Y));
        if (GameVars.spectateMode)
            push += new Vector2(Held(Key.Right) - Held(Key.Left), Held(Key.Up) - Held(Key.Down)) / 2;
        if (push != Vector2.Zero)
            Place(Transform.Position + new Vector3(push.X, 0, push.Y) * (normalDirection * freeSpeed * Sensitivity * Clock.Delta));

        static int Edge(float at, float size) => at <= edge ? -1 : at >= size - 1 - edge ? 1 : 0;
        static int Held(Key key) => ActionKeys.IsDown(key) ? 1 : 0;
    }

    /// <summary>Goes there at once.</summary>
    public void LookAt(Vector3 point) => Place(point);

    public void LookAtTarget()
    {
        if (targetObject != null)
            Place(Watched(targetObject));
    }

    void Place(Vector3 point) => Transform.Position = limitCameraPosition(point);

    void Hang()
    {
        _camera.Subject = SubjectPlace();
        var turned = Turn.Euler(new(pitch, -Angle, 0));
        _camera.Transform.Place(Transform.Position - Vector3.Transform(Vector3.UnitZ, turned) * distanceTemp, turned);
    }

    /// <summary>In the air it is the place below that must be seen.</summary>
    Vector3? SubjectPlace()
    {
        // A building doesn't stand in its own way.
        if (targetObject == null || targetObject.Parent?.Get<ObjectBuilding>() is not null)
            return null;
        var at = Engine.Smooth.PositionOf(targetObject);
        return IsInFlight ? at with { Y = 0 } : at;
    }
}
