using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Victims that an ability has marked.</summary>
public sealed class TemporaryCriticalChangeOnActor
{
    readonly List<ObjectActor> actors = [];
    public void AddActor(ObjectActor actor) => actors.Add(actor);
    public void RemoveActor(ObjectActor actor) => actors.Remove(actor);
}

/// <summary>What a kill streak adds to physical hits.</summary>
public sealed class PepperDamageIncreasePercent
{
    float percent;
    public void SetIncreaseDamagePercent(float increase) => percent = increase;
    public float IncraseDmagePercnet(float damage) => percent / 100 * damage + damage;
}
