using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The player's program numbers the steps in which it orders anything, and the room says up to which it has heard. What it has said
/// before of his aim, his hand and his way is out of date, however slow the line is.
/// </summary>
public partial class HeroInfo
{
    const int nobody = 0, aPlace = -1;

    /// <summary>On his player's machine the last that was given, in the room the last that was heard.</summary>
    int lastOrder;

    int toldOrder, heardOrder, lastOrderToWalk;
    double heardAt;

    /// <summary>The room hasn't heard of his last order yet.</summary>
    bool IsRoomBehind => NetworkUtils.IsClient && lastOrder != heardOrder;

    /// <summary>His player has just sent him off, and what the room still says of him is older than that.</summary>
    internal bool IsSettingOff => NetworkUtils.IsClient && (MoveWithJoystickActive || heardOrder < lastOrderToWalk);

    /// <summary>Whether the room knew his last order when it said this.</summary>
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

    /// <summary>What he has in mind now, and in his hand. A refusal shows there, too.</summary>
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

    /// <summary>Nobody has pressed it just now. Where it is to be used may be known already.</summary>
    void TakeInHand(int slot)
    {
        weaponActivateWSmartcast(slot, false, View.Owner, meshTransform.Position, meshTransform.Rotation);
        if (slot > 0 && AttackTarget2 is { } goal)
            LockRange(goal.Position);
    }

    /// <summary>Somebody else plays him, or his player is back.</summary>
    void ForgetOrders() => heardOrder = lastOrder;
}
