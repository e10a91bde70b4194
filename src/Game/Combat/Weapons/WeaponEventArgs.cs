namespace Ruckus.Game;

public sealed class WeaponFiredEventArgs(Weapon weapon, ObjectActor? attacker, ObjectActor? reciever) : EventArgs
{
    public ObjectActor? Reciever => reciever;
    public ObjectActor? Attacker => attacker;
    public Weapon Weapon => weapon;

    /// <summary>Another shot of the same attack, or word of one that is about to leave: whoever counts attacks passes it over.</summary>
    public bool IsOfSameAttack { get; init; }
}

/// <summary>One record serves all state events of a weapon; copy what you keep.</summary>
public sealed class WeaponStateEventArgs : EventArgs
{
    public WeaponStateEnum CurrentState;
    public float Cooldown, CurrentCooldownTime;
}

public sealed class WeaponCooldownDecreaseEventArgs : EventArgs
{
    public WeaponStateEnum CurrentState;
    public float Cooldown, CurrentCooldownTime, DecreaseCooldownTime;
}
