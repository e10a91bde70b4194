using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Stops, turns and jumps, on the owner's client and in the room.</summary>
public partial class HeroInfo
{
    public Action? MoveToPositionClientCallback, MoveToPositionServerCallback;
    public float timeStopMove { get; set; }
    public bool MoveWithJoystickActive { get; set; }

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
        if (way.Length() > 1e-3f)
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
