using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A weapon for the whole field, which the player aims and fires himself. It can be used a few times in a battle.</summary>
public sealed class GlobalPower(PowerupBox.PowerupType type, ObjectActor owner, bool locked, Action<Weapon> fired) : Component
{
    public PowerupBox.PowerupType Type => type;

    /// <summary>Until the player's league is high enough.</summary>
    public bool Locked => locked;

    /// <summary>How many times more.</summary>
    public int Capacity { get; private set; } = GameVars.GLOBALPOWERCAPACITY;

    public bool IsPowerActive => !locked && Capacity > 0 && !GameVars.GameBlocked;

    /// <returns>Whether it could be used.</returns>
    public bool Fire(Vector3 at)
    {
        if (!IsPowerActive)
            return false;
        Capacity--;
        var aim = new SceneObject("aim");
        aim.Transform.Position = at;
        var weapon = Prefabs.Instance!.PowerUps[type.ToString()].Make(at).GetInChildren<Weapon>(alsoInactive: true)!;
        weapon.owner = owner;
        weapon.setUpTarget(owner, aim.Transform);
        Run(FireNext(weapon, aim));
        return true;
    }

    /// <summary>By then the weapon has its numbers.</summary>
    IEnumerator<Wait> FireNext(Weapon weapon, SceneObject aim)
    {
        const float longest = 30;
        yield return Wait.Next;
        weapon.fireWeapon();
        fired(weapon);
        aim.Destroy(longest);
    }
}
