using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a hero is sent, or whom he is to strike.</summary>
public sealed class Order(Vector3 where, Transform? whom = null)
{
    public Vector3 Where => where;

    /// <summary>A unit's model, the marker on the ground or an effect.</summary>
    public Transform? Whom => whom;

    /// <summary>He hasn't begun a strike since.</summary>
    public bool IsNews { get; set; } = true;

    /// <summary>By a key: who is steered elsewhere strikes first.</summary>
    public bool IsForced { get; init; }

    /// <summary>He has been sent off since, and strikes only if he still can.</summary>
    public bool IsInPassing { get; init; }

    /// <summary>Nobody has told him to, and he doesn't leave his place for it.</summary>
    public bool IsOwnChoice { get; init; }

    /// <summary>What the hero was to use there when something came between.</summary>
    public Weapon? Ability { get; set; }

    /// <summary>Blows are to follow an ability: he has been told to fight, not only to use it.</summary>
    public bool GoesOn { get; set; }
}

/// <summary>
/// What a hero is to do as soon as he can. A strike that has begun isn't taken back. All else is taken away by another order, its end or his death
/// alone; whatever may happen to him only holds it up.
/// </summary>
public sealed class Orders
{
    /// <summary>Whom or what he strikes.</summary>
    public Order? Next { get; set; }

    /// <summary>Where he goes when there is nothing else to be done.</summary>
    public Order? Way
    {
        get;
        set => (field, LastWay) = (value, null);
    }

    /// <summary>He has come there, or as near as he could, and has had no other order since.</summary>
    public Order? LastWay { get; private set; }

    public void EndWay() => (Way, LastWay) = (null, Way ?? LastWay);
}
