namespace Ruckus.Game;

/// <summary>Ends when its target dies.</summary>
public interface ICancelableWeapon
{
    void stop();
}

/// <summary>Can be lifted from one of its victims.</summary>
public interface IDebuffableWeapon
{
    void Debuff(ObjectActor actor);
}

/// <summary>One long-lived effect that its owner's weapon uses again and again.</summary>
public interface IDedicatedWeaponEffect
{
    void CustomFire();
    bool IsActivated { get; set; }
    void OnCustomReuse();

    /// <summary>It has just begun, and another press is in vain.</summary>
    bool IsLocked { get; }
}
