namespace Ruckus.Game;

public interface IActorAttribute
{
    event Action<float>? Changed;
    float Value { get; set; }
    float MaxValue { get; set; }
    void updateLevelValues();
}

/// <summary>Turns a weapon's own cooldown into the one that counts.</summary>
public interface IEffectOnCooldown
{
    float Calculate(float cooldown);
}

public enum ActorAttributeType { Health, Armor, Speed, Experience, Level }
