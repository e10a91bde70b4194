using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Steers a glider or shows it.</summary>
public interface IHangGliderController
{
    void HangGliderOnBoard(HeroInfo hero);
    void HeroReleased(HeroInfo hero);
}

/// <summary>Carries its hero into the arena. The server flies it, clients go on from what they last heard.</summary>
public sealed class HangGlider : NetworkBehaviour
{
    const float rollFactor = 0.7f, rotationDamping = 0.85f, timeoutForPlayer = 15, correction = 3, near = 6;

    /// <summary>On the ground the pilot's mark leaves the glider in sight.</summary>
    static readonly Vector3 standsAbove = new(0, 1.7f, 0);

    HeroInfo owner = null!;
    bool heroHooked, isShown, firstState = true;
    float currentSpeed, modelHeight;
    double serverLastTimestamp;
    Vector3 velocity, targetPosition, heardAt;
    Quaternion targetRotation = Quaternion.Identity;
    GliderWayPointInfo? target;
    Routine? stopTimer;

    Vector3 iconAt;

    /// <summary>Where it carries a player who doesn't steer.</summary>
    Vector3? ownLane;

    // ---- set on the template
    public Transform model = null!, hookPoint = null!;
    public Badge iconModel = null!;
    public SceneObject? LandingVFX;
    public DisableEmmision[] trails = [];
    public float gliderSpeed = 12, forwardOffset = 2.5f, upOffset = 3.5f, decentRate;

    public iLimitGliderMovement limitGLiderMovement = new LimitGliderMovementBasic();
    public bool collided;

    public event Action<HeroInfo>? OnBoard, OnHeroReleased;

    public bool IsFlying { get; private set; }

    /// <summary>How long the next flight may last.</summary>
    public float Timeout { get; private set; } = 6;

    public void SetTimeOutForBots(float seconds) => Timeout = seconds;

    /// <summary>Whether it has carried a player who doesn't steer to his lane's front; null for who steers.</summary>
    public bool? HasArrived { get; private set; }

    /// <summary>A bot has chosen where this flight goes.</summary>
    public bool HasBotTarget => target != null;

    protected override void CreatedOverNetwork(Packet values)
    {
        var player = values.Read<int>();
        if (GameVars.heroesList.Find(hero => hero.playerID == player) is not { } pilot)
            return;
        owner = pilot;
        pilot.hangGlider = this;
        if (!pilot.isBot)
            Timeout = timeoutForPlayer;
        LandingVFX?.Transform.SetParent(pilot.meshTransform, keepWorld: false);
    }

    /// <summary>Hangs the hero under the glider, ready to go. Others don't see it before that.</summary>
    public void RegisterHero(HeroInfo hero)
    {
        (owner, target) = (hero, null);
        ActivateGlider(true);
        ShowGlider(false);
        if (!hero.isBot)
            Timeout = timeoutForPlayer;
        var body = hero.meshTransform;
        var turned = Turn.Euler(new(decentRate, body.Euler.Y, body.Euler.Z));
        SetInitialPositionOnClient(body.Position + body.Forward * forwardOffset + body.Up * upOffset, turned);
        LandingVFX?.Transform.SetParent(body, keepWorld: false);
        if (NetworkUtils.IsServer)
            View.Call(nameof(SetInitialPositionOnClient), To.Others, Transform.Position, turned);
    }

    public void StartFlying()
    {
        if (!NetworkUtils.IsServerOrDebug || IsFlying || owner.dead || !Object.IsActiveInScene)
            return;
        stopTimer = Run(ReleaseLater());
        IsFlying = true;
        heroHooked = true;
        currentSpeed = gliderSpeed;
        if (!owner.isBot)
            TakeOffOverLane();
        ShowGlider(true);
        OnBoard?.Invoke(owner);

        IEnumerator<Wait> ReleaseLater()
        {
            yield return Wait.Seconds(Timeout);
            ReleaseHero();
        }
    }

    /// <summary>
    /// Without steering the hero is carried to the lane that needs him most, over the own towers, and circles behind the foremost one.
    /// </summary>
    void TakeOffOverLane()
    {
        ownLane = ArenaMap.Singleton == null ? null : ArenaMap.BehindFrontOf(owner.gameTeam, ArenaMap.GetFreeLane(owner.gameTeam));
        HasArrived = ownLane is null ? null : false;
        if (ownLane is { } place)
            Transform.Rotation = targetRotation = Toward(place);
    }

    Quaternion Toward(Vector3 place) => Turn.Euler(Transform.Euler with { Y = Turn.HeadingOf(place - Transform.Position) });

    /// <summary>The heading in degrees, and a second value that nothing reads.</summary>
    public void SetForce(Vector2 force)
    {
        if (NetworkUtils.IsServerOrDebug)
            (ownLane, HasArrived, targetRotation) = (null, null, Turn.Euler(Transform.Euler with { Y = force.X }));
    }

    /// <summary>A bot takes off facing its goal: the glider turns so slowly that it would fly circles round a place beside its way.</summary>
    public void SetBotTarget(GliderWayPointInfo wayPoint, Vector3 position)
    {
        (target, targetPosition) = (wayPoint, position);
        Transform.Rotation = targetRotation = Toward(position);
    }

    public void ReleaseHero()
    {
        if (!heroHooked)
            return;
        heroHooked = false;
        OnHeroReleased?.Invoke(owner);
        Run(Vanish());

        IEnumerator<Wait> Vanish()
        {
            yield return Wait.Next;
            (currentSpeed, velocity) = (0, Vector3.Zero);
            stopTimer?.Stop();
            ActivateGlider(false);
        }
    }

    protected override void Created()
    {
        base.Created();
        modelHeight = model.LocalPosition.Y;
    }

    protected override void Step()
    {
        if (NetworkUtils.IsServerOrDebug)
            Fly();
        else
            Follow();
        Rise();
    }

    /// <summary>The glider stands ready before its pilot, and lifts off with him.</summary>
    void Rise()
    {
        const float speed = 11;
        var (place, goal) = (model.LocalPosition, currentSpeed > 0 ? modelHeight : -Transform.Position.Y);
        model.LocalPosition = place with { Y = place.Y + Math.Clamp(goal - place.Y, -speed * Clock.Delta, speed * Clock.Delta) };
    }

    void Fly()
    {
        if (IsFlying && ownLane is { } place)
        {
            targetRotation = Toward(place);
            HasArrived |= LandingJudge.Distance(place, Transform.Position) < near;
        }
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, targetRotation, rollFactor * Clock.Delta);
        velocity = Transform.Forward * currentSpeed;
        if (!IsFlying)
            return;
        if (owner.isBot && target != null && GliderBotFlightController.instance is { newWay: true }
            && Vector3.Distance(Transform.Position, targetPosition) < target.activationDistance)
            ReleaseHero();
        var ahead = Transform.Position + velocity * Clock.Delta;
        Transform.Position = Limit(ahead);
        if (Transform.Position != ahead && !owner.isBot && ownLane is null)
            TurnFromBorder(ahead - Transform.Position);
        if (heroHooked)
            owner.meshTransform.Place(hookPoint.Position, hookPoint.Rotation);
    }

    /// <summary>The glider goes on along the border; where that isn't possible, such as in a corner, it turns home.</summary>
    void TurnFromBorder(Vector3 beyond)
    {
        const float slightest = 0.15f;
        var wanted = Vector3.Transform(Vector3.UnitZ, targetRotation);
        if (Vector3.Dot(wanted, beyond) <= 0)
            return; // is turning already
        var way = new Vector3(beyond.X == 0 ? wanted.X : 0, 0, beyond.Z == 0 ? wanted.Z : 0);
        if (way.Length() < slightest && ArenaMap.GetMainBase(owner.gameTeam) is { } home)
            way = home.Transform.Position - Transform.Position;
        SetForce(new(Turn.HeadingOf(way), 0));
    }

    /// <summary>Goes on as it was last heard, and comes gently back to where the room has it: the hero lands below that.</summary>
    void Follow()
    {
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, targetRotation, rotationDamping);
        heardAt += velocity * Clock.Delta;
        var ahead = Transform.Position + velocity * Clock.Delta;
        Transform.Position = Limit(IsFlying ? Vector3.Lerp(ahead, heardAt, MathF.Min(1, correction * Clock.Delta)) : ahead);
    }

    Vector3 Limit(Vector3 place) => limitGLiderMovement.CheckForLimits(place, Transform.Position, collided);

    // ---- on every peer

    [Remote(From.Server)]
    public void ActivateGlider(bool active)
    {
        Object.SetActive(active);
        IsFlying = active && NetworkUtils.IsClient;
        if (active)
            HasArrived = false; // not when it ends: the words stand until he has come down
        TellForGood(nameof(ActivateGlider), active);
    }

    [Remote(From.Server)]
    public void ShowGlider(bool visible)
    {
        isShown = visible;
        TellForGood(nameof(ShowGlider), visible);
    }

    /// <summary>The glider's mark tells from afar who comes, and for which side. The pilot himself always sees it.</summary>
    protected override void Frame()
    {
        if (!Animation.IsSeen || owner == null)
            return;
        model.Object.SetActive(isShown || owner.isMyHero());
        foreach (var trail in trails)
            trail.IsOn = currentSpeed > 0;
        if (iconModel.Face is null)
            (iconModel.Face, iconAt) = (Pictures.Hero(owner.heroType) as Portrait, iconModel.Transform.LocalPosition);
        iconModel.Transform.LocalPosition = iconAt + (currentSpeed > 0 ? default : standsAbove);
        (iconModel.Edge, model.Get<Figure>()!.TeamColour) = (SideColours.Of(owner), TeamColours.Of(owner.gameTeam));
    }

    [Remote(From.Server)]
    public void SetInitialPositionOnClient(Vector3 position, Quaternion rotation)
    {
        Transform.Place(position, rotation);
        Transform.Jump();
        (targetRotation, velocity) = (rotation, Vector3.Zero);
    }

    [Remote(From.Server)]
    public void ActivateLandingVFX()
    {
        if (!NetworkUtils.IsServer)
        {
            LandingVFX?.SetActive(false);
            LandingVFX?.SetActive(true);
        }
        else
            View.Call(nameof(ActivateLandingVFX), To.Others);
    }

    protected override void WriteState(Packet state)
    {
        state.Write(Transform.Position);
        state.Write(velocity);
        state.Write(currentSpeed);
        state.Write(Transform.Rotation);
        state.Write(HasArrived is null);
        state.Write(HasArrived is true);
    }

    protected override void ReadState(Packet state, double sentAt)
    {
        var (place, way, speed, turned) = (state.Read<Vector3>(), state.Read<Vector3>(), state.Read<float>(), state.Read<Quaternion>());
        var (isSteered, hasArrived) = (state.Read<bool>(), state.Read<bool>());
        if (sentAt < serverLastTimestamp)
            return;
        serverLastTimestamp = sentAt;
        HasArrived = isSteered ? null : hasArrived;
        targetRotation = turned;
        currentSpeed = speed;
        velocity = way;
        heardAt = place + way * (float)(Network.Time - sentAt);
        if (!firstState)
            return;
        firstState = false;
        Transform.Place(heardAt, turned);
    }

    /// <summary>Also to whoever comes later.</summary>
    void TellForGood(string call, bool state)
    {
        if (!NetworkUtils.IsServer)
            return;
        Network.ForgetCalls(View, call);
        View.Call(call, To.OthersKept, state);
    }
}
