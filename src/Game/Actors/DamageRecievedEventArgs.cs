namespace Ruckus.Game;

public sealed class DamageRecievedEventArgs(ObjectActor reciever, ObjectActor? attacker, float damage, DamageType damageType) : EventArgs
{
    public ObjectActor Reciever { get; set; } = reciever;
    public ObjectActor? Attacker { get; set; } = attacker;
    public float Damage { get; set; } = damage;
    public DamageType _DamageType { get; set; } = damageType;
    public override string ToString() => $"Reciever {Reciever.Object.Name} Attacker {Attacker?.Object.Name} Damage {Damage}";
}
