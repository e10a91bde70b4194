using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a player sends his hero, and what comes before that.</summary>
public partial class HeroInfo
{
    bool isCalledHome;

    /// <summary>The player has sent the hero home. A button that is still held down from before doesn't call the hero back; a new order does.</summary>
    internal bool IsCalledHome => isCalledHome && (isTeleporting || IsRoomBehind);

    /// <summary>What he was told to use on his way, or to strike from there.</summary>
    bool HasToDoFirst => TurnsInPlace is null && AttackTarget2 is { } aim
        && (aim == groundTarget || (NetworkUtils.IsClient ? currentWeapon : ActiveWeapon) is { GUIicon: > 0 }
            || !NetworkUtils.IsClient && forcedTarget == aim && Vkf.CalculateIsWeaponInRange(aim, weapons[0]!));

    /// <summary>While he can't walk he may as well fight.</summary>
    internal bool IsOnHisWay => Orders.Way is not null && !isBot && !IsRooted;

    /// <summary>What he only holds ready, for a click that is still to come, doesn't keep him.</summary>
    internal bool IsHeldUp =>
        IsOnHisWay && !IsDisabledNavigationMovement && !isTeleporting && TurnsInPlace is null && forcedTarget == null && !ActivatorThrowing()
        && (AttackTarget2 is null ? objectState != ObjectState.walk
            : ActiveWeapon is { GUIicon: 0 } && !plantActivator.InPlantingMode && !IsActivatorSelectedForThrow());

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

    /// <summary>What kept him out is open now: who was sent there, and waits beside it, goes in.</summary>
    internal void GoInto(Vector3 place)
    {
        const float width = 1.7f, beside = 3.5f;
        if (!dead && !isBot && !IsCalledHome && AttackTarget2 is null
            && (Orders.Way ?? Orders.LastWay) is { } way && Away(way.Where) < width && Away(meshTransform.Position) < beside)
            WalkTo(place);

        float Away(Vector3 from) => ((from - place) with { Y = 0 }).Length();
    }

    /// <summary>The player has let go of the stick. A hero who is stunned or rooted just then doesn't walk on afterwards either.</summary>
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
        if (dead)
            return;
        TellOrder(nameof(Stand));
        isCalledHome = false;
        checkForTeleportCancel();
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
            Orders.EndWay();
    }

    [Remote(From.Owner)] public void moveToPosition(Vector3 position) => WalkTo(position);

    public void WalkTo(Vector3 position, GameVars.ClickState clickState = GameVars.ClickState.stay)
    {
        isCalledHome = false;
        if (!NetworkUtils.IsServer && !IsActivatorPickedUp() && LeavesAbility())
            activateDefaultAttack();
        Send(position, clickState);
    }

    void Send(Vector3 position, GameVars.ClickState clickState)
    {
        SetOff(position, clickState);
        TellOrder(nameof(moveToPosition), position);
        lastOrderToWalk = lastOrder;
    }

    void SetOff(Vector3 position, GameVars.ClickState clickState = GameVars.ClickState.stay)
    {
        if (NetworkUtils.IsClient && !Vkf.InAttack && !IsDisabled && !IsRooted)
        {
            objectState = ObjectState.walk;
            updateState();
        }
        moveToPositionWithClickState(position, clickState);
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
            (Orders.Way, Orders.Next!.GoesOn) = (new(place), false);
        else
            SetOff(place);
    }

    /// <summary>Unless the player has ordered something else since.</summary>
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
            SetTargetPosition(position); // who casts on his way is seen to go on by himself
            return;
        }
        if (!Vkf.InAttack && TurnsInPlace is { } turn && !isBot)
        {
            turn(position);
            LetGoOfTarget();
            SetTargetPosition(meshTransform.Position);
            Orders.Way = null; // he minds where he looks now, not where he was going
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
        var named = forcedTarget;
        SetTargetPosition(position);
        IsLedByRoom = NetworkUtils.IsClient && Vkf.iceHallEffect is { IceEffectActive: true };
        Orders.Way = new(position);
        if (NetworkUtils.IsClient)
            AttackTarget2 = null;
        else
            Walk();
        if (named is not null)
            Orders.Next = new(default, named) { IsForced = true, IsInPassing = true };
        if (NetworkUtils.IsServer)
            plantActivator.InPlantingMode = false;
        else if (clickState != GameVars.ClickState.stay)
            OnMoveToPositionClientCallback();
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
}
