using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Walk, stop, turn and jump, on the owner's client and in the room.</summary>
public partial class HeroInfo
{
    public Action? MoveToPositionClientCallback, MoveToPositionServerCallback;
    public float timeStopMove { get; set; }
    public bool MoveWithJoystickActive { get; set; }

    bool isCalledHome;

    /// <summary>His player has sent him home. What he still holds down that made him walk doesn't call him back; a new order does.</summary>
    bool IsCalledHome => isCalledHome && (isTeleporting || IsRoomBehind);

    /// <summary>What he was told to use on his way, or to strike from there.</summary>
    bool HasToDoFirst => TurnsInPlace is null && AttackTarget2 is { } aim
        && (aim == groundTarget || (NetworkUtils.IsClient ? currentWeapon : ActiveWeapon) is { GUIicon: > 0 }
            || !NetworkUtils.IsClient && forcedTarget == aim && Vkf.CalculateIsWeaponInRange(aim, weapons[0]!));

    /// <summary>While he can't walk he may as well fight.</summary>
    internal bool IsOnHisWay => Orders.Way is not null && !isBot && !IsRooted;

    internal bool IsHeldUp =>
        IsOnHisWay && !IsDisabledNavigationMovement && !isTeleporting && (objectState != ObjectState.walk || AttackTarget2 is not null)
        && TurnsInPlace is null && forcedTarget == null && ActiveWeapon is { GUIicon: 0 }
        && !plantActivator.InPlantingMode && !IsActivatorSelectedForThrow() && !ActivatorThrowing();

    /// <summary>
    /// His own leap will carry him over the place that he was sent to, or away from it: he doesn't turn back. Where he is sent
    /// after he has begun it, he goes.
    /// </summary>
    internal void LeapTo(Vector3 goal)
    {
        if (isBot || Orders.Way is not { } way || Vkf.InAttack && way.IsNews || Vector3.Dot(way.Where - goal, goal - meshTransform.Position) >= 0)
            return;
        Orders.Way = null;
        Vkf.ClearPath();
    }

    /// <summary>The player has let go of the stick. Who is stunned or rooted just then doesn't walk on afterwards either.</summary>
    [Remote(From.Owner)]
    public void ForgetWay()
    {
        Orders.Way = null;
        TellOrder(nameof(ForgetWay));
        if (objectState != ObjectState.walk)
            return;
        objectState = ObjectState.stay;
        updateState();
    }

    /// <summary>Whatever he was told to do, he stands still, and defends himself there. A strike that has begun isn't taken back.</summary>
    [Remote(From.Owner)]
    public void Stand()
    {
        TellOrder(nameof(Stand));
        FollowRoom();
        Vkf.DropNext();
        ResetAllTargetSetup();
        activateDefaultAttack();
        SetTargetPosition(meshTransform.Position);
        if (Vkf.InAttack)
            return;
        objectState = ObjectState.stay;
        updateState();
    }

    /// <summary>Something has carried him here. Where his player has sent him meanwhile, there he goes now.</summary>
    internal void PutDown(Vector3 place)
    {
        SetTargetPosition(place);
        if (objectState == ObjectState.walk)
            objectState = ObjectState.stay;
    }

    internal void WalkOn()
    {
        SetTargetPosition(Orders.Way!.Where);
        Walk();
    }

    /// <summary>The unit is there, or as near as walls and others let it.</summary>
    internal void HasArrived()
    {
        if (AttackTarget2 is null)
            Orders.Way = null;
    }

    /// <summary>A click comes to the room in its turn with all other orders.</summary>
    public void AskToWalk(Vector3 place)
    {
        TellOrder(nameof(moveToPosition), place);
        lastOrderToWalk = lastOrder;
    }

    [Remote(From.Owner)] public void moveToPosition(Vector3 position) => WalkTo(position);

    public void WalkTo(Vector3 position)
    {
        isCalledHome = false;
        if (!NetworkUtils.IsServer && !IsActivatorPickedUp() && LeavesAbility())
            activateDefaultAttack();
        SetOff(position);
    }

    void SetOff(Vector3 position)
    {
        if (NetworkUtils.IsClient && !Vkf.InAttack && !IsDisabled && !IsRooted)
        {
            objectState = ObjectState.walk;
            updateState();
        }
        moveToPositionWithClickState(position, GameVars.ClickState.stay);
        MoveToPositionServerCallback?.Invoke();
    }

    /// <summary>A held button, key or stick repeats itself all the time, loosely. It takes nothing else away.</summary>
    public void Steer(Vector3 place)
    {
        if (IsCalledHome)
            return;
        if (NetworkUtils.IsClient)
            View.CallUnreliably(nameof(SteerTo), To.Server, place, lastOrder);
        lastOrderToWalk = lastOrder;
        if (HasToDoFirst)
            Orders.Way = new(place);
        else
            SetOff(place);
    }

    /// <summary>Perhaps his player has ordered something else since.</summary>
    [Remote(From.Owner)]
    public void SteerTo(Vector3 place, int order)
    {
        if (order == lastOrder)
            Steer(place);
    }

    /// <summary>While an ability keeps him in his place: where his player would send him, he only turns.</summary>
    public Action<Vector3>? TurnsInPlace { get; set; }

    public void moveToPositionWithClickState(Vector3 position, GameVars.ClickState clickState)
    {
        if (!TakesOrders || isBot && Vkf.inForcedAttack)
            return;
        if (NetworkUtils.IsClient && Vkf.InAttack)
        {
            (AttackTarget2, Orders.Way) = (null, new(position)); // what he takes in hand next isn't for whom he leaves
            return;
        }
        if (!Vkf.InAttack && TurnsInPlace is { } turn && !isBot)
        {
            turn(position);
            Orders.Way = null; // she minds where she looks now, not where she was going
            return;
        }
        if (IsRooted || !isBot && (Vkf.InAttack || IsDisabled))
        {
            LetGoOfTarget();
            (Alert, autoAttack) = (false, false);
            Orders.Way = new(position); // there he goes when he is free, and not where he was going before
            if (Vkf.InAttack ? objectState == ObjectState.walk : !IsRooted)
                SetTargetPosition(position); // a stun, or what he casts on his way, gives him back his old one
            return;
        }
        SetTargetPosition(position);
        IsLedByRoom = NetworkUtils.IsClient && Vkf.iceHallEffect is { IceEffectActive: true };
        Orders.Way = new(position);
        if (NetworkUtils.IsServer)
        {
            Walk();
            plantActivator.InPlantingMode = false;
            return;
        }
        AttackTarget2 = null;
        if (clickState != GameVars.ClickState.stay)
            OnMoveToPositionClientCallback();
        if (NetworkUtils.IsDebug)
            Walk();
    }

    /// <summary>Walking away gives up an ability that has no target, or whose ground target is out of reach.</summary>
    bool LeavesAbility()
    {
        if (currentWeapon == null)
            return false;
        return AttackTarget2 is { } target
            ? currentWeapon.groundable && !ActorUtils.IsInWeaponRange(meshTransform.Position, target.Position, currentWeapon.range)
            : currentWeapon.IsTargetable;
    }

    void Walk()
    {
        LetGoOfTarget();
        Alert = false;
        autoAttack = false;
        objectState = ObjectState.walk;
        updateState();
    }

    /// <summary>From a client, a place within reach of where the server has the hero counts; any other is corrected.</summary>
    [Remote(From.Owner)]
    public void ForceStop(Vector3 position, Quaternion rotation)
    {
        if (NetworkUtils.IsServer && !IsPlausible(position))
        {
            Correct();
            return;
        }
        if (!Vkf.InAttack)
            moveToPositionWithClickState(position, GameVars.ClickState.stay);
        if (!IsDisabled && !IsDisabledNavigationMovement && !IsRooted && !isTeleporting)
            TellOrder(nameof(ForceStop), position, rotation);
        (objectState, Orders.Way) = (ObjectState.stay, null);
        timeStopMove = Clock.Time;
        updateState();
        // He stays where his player sees him, and doesn't slide back to where the room still has him.
        Prediction = NetworkUtils.IsClient && !IsLedByRoom && !Vkf.InAttack && !IsDisabled && !IsRooted;
        PutAt(position, rotation);
    }

    /// <summary>
    /// A player's program may put its hero a little further than the room has it, as its line is slow. What it has used of that
    /// comes back with the time, much slower than the hero walks, so that many stops carry him hardly further than walking does.
    /// </summary>
    bool IsPlausible(Vector3 position)
    {
        const float share = 0.2f, slowestLine = 150;
        if (!TakesOrders || IsDisabled || IsRooted || isTeleporting)
            return false;
        var most = MovementPredictionUtils.MaxAllowedDistanceBasedOnPingAndSpeed(MathF.Min(Network.PingOf(View.Owner), slowestLine), speed);
        (leeway, leewaySince) = (MathF.Min(most, leeway + (Clock.Time - leewaySince) * speed * share), Clock.Time);
        var way = Vector3.Distance(position, meshTransform.Position);
        if (way > leeway)
            return false;
        leeway -= way;
        return true;
    }

    /// <summary>Everybody hears of it, so a program that errs all the time is corrected now and then.</summary>
    void Correct()
    {
        const float pause = 0.2f;
        if (Clock.Time < nextCorrection)
            return;
        nextCorrection = Clock.Time + pause;
        ForceRepositionFromServer(meshTransform.Position);
    }

    float leeway, leewaySince, nextCorrection;

    void PutAt(Vector3 position, Quaternion rotation)
    {
        (desiredPosition, desiredRotation) = (position, rotation);
        if (Vkf.Agent is not { IsOn: true } agent || !agent.Warp(position))
            meshTransform.Position = position;
        meshTransform.Rotation = rotation;
    }

    [Remote(From.Owner)]
    public void rotateHeroTowardPoint(Vector3 hitPoint)
    {
        if (NetworkUtils.IsServer && (dead || IsDisabled))
            return;
        meshTransform.LookAt(hitPoint);
        desiredRotation = meshTransform.Rotation;
        if (NetworkUtils.IsClient && View.IsMine)
            View.CallUnreliably(nameof(rotateHeroTowardPoint), To.Server, hitPoint);
    }

    [Remote(From.Owner)]
    public void rotateHeroTowardPointSmooth(Vector3 hitPoint, float rotationDump)
    {
        if (NetworkUtils.IsClient)
        {
            View.CallUnreliably(nameof(rotateHeroTowardPointSmooth), To.Server, hitPoint, rotationDump);
            return;
        }
        if (dead || IsDisabled)
            return;
        var way = hitPoint - meshTransform.Position;
        if (way.LengthSquared() > 1e-6f)
            meshTransform.Rotation = Quaternion.Normalize(Quaternion.Lerp(meshTransform.Rotation,
                Turn.Toward(way), Math.Clamp(Clock.Delta * rotationDump, 0, 1)));
    }

    public void JoysticIsActive(bool isActive) => MoveWithJoystickActive = isActive;

    /// <summary>The server has put the hero elsewhere; its clients follow at once.</summary>
    [Remote(From.Server)]
    public void ForceRepositionFromServer(Vector3 newPosition)
    {
        if (NetworkUtils.IsClient)
            Run(DoReposition(newPosition));
        else
            TellOthers(nameof(ForceRepositionFromServer), newPosition);
    }

    IEnumerator<Wait> DoReposition(Vector3 newPosition)
    {
        AgentEnableAlowed = false;
        if (Vkf.Agent != null)
            Vkf.Agent.IsOn = false;
        yield return Wait.Steps(2);
        desiredPosition = newPosition;
        meshTransform.Jump(newPosition);
        FollowRoom();
        yield return Wait.Steps(2);
        if (Vkf.Agent != null)
            Vkf.Agent.IsOn = isMyHero(); // others go where the room has them, and be it through the air
        AgentEnableAlowed = true;
    }

    public virtual void OnMoveToPositionClientCallback() => MoveToPositionClientCallback?.Invoke();
}
