using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The player's program numbers the steps in which it orders anything, and the room says up to which it has heard. What it has said
/// before of the hero's aim, hand and way is out of date, however slow the line is.
/// </summary>
public partial class HeroInfo
{
    const int nobody = 0, aPlace = -1;

    /// <summary>On the player's machine the last that was given, in the room the last that was heard.</summary>
    int lastOrder;

    int toldOrder, heardOrder, lastOrderToWalk;
    double heardAt;

    /// <summary>The room hasn't heard of the player's last order yet.</summary>
    bool IsRoomBehind => NetworkUtils.IsClient && lastOrder != heardOrder;

    /// <summary>The player has just sent the hero off, and what the room still says of the hero is older than that.</summary>
    internal bool IsSettingOff => NetworkUtils.IsClient && (MoveWithJoystickActive || heardOrder < lastOrderToWalk);

    /// <summary>Whether the room knew the player's last order when it said this.</summary>
    internal bool WasUpToDate(double sentAt) => !IsRoomBehind && sentAt >= heardAt;

    /// <summary>An order for the room, which comes there in its turn.</summary>
    void TellOrder(string call, params object?[] values)
    {
        if (!NetworkUtils.IsClient)
            return;
        lastOrder = toldOrder + 1;
        TellServer(call, values);
    }

    /// <summary>After the orders of this step, so that the answer knows what has become of them.</summary>
    void NumberOrders()
    {
        if (lastOrder != toldOrder)
            TellServer(nameof(OrdersFrom), toldOrder = lastOrder);
    }

    [Remote(From.Owner)]
    public void OrdersFrom(int number)
    {
        lastOrder = number;
        TellMind();
    }

    void TellMind() =>
        TellOwner(nameof(HeardFrom), lastOrder, AttackTarget2 is null ? nobody : TargetId == 0 ? aPlace : TargetId, currentWeapon?.GUIicon ?? 0);

    /// <summary>What the hero has in mind and in hand by the room's word. A refusal shows there, too.</summary>
    [Remote(From.Server)]
    public void HeardFrom(int number, int aim, int slot, Caller caller)
    {
        (heardOrder, heardAt) = (number, caller.SentAt);
        if (IsRoomBehind)
            return;
        if (currentWeapon is { } weapon && weapon.GUIicon != slot)
            TakeInHand(slot);
        if (aim == nobody)
            AttackTarget2 = null;
        else if (aim == aPlace && TargetId != 0)
            AttackTarget2 = groundTarget;
        else if (aim != aPlace && aim != TargetId)
            SetAutoAttackTargetFromServer(aim);
    }

    /// <summary>The room has put this into the hero's hand, not a press of the player's, who may have chosen a place for it already.</summary>
    void TakeInHand(int slot)
    {
        weaponActivateWSmartcast(slot, false, View.Owner, meshTransform.Position, meshTransform.Rotation);
        if (slot > 0 && AttackTarget2 is { } goal)
            LockRange(goal.Position);
    }

    /// <summary>Somebody else plays the hero, or the player is back.</summary>
    void ForgetOrders() => heardOrder = lastOrder;
}
