namespace Ruckus.Game;

/// <summary>What a kill streak adds to physical hits.</summary>
public sealed class PepperDamageIncreasePercent
{
    float percent;
    public void SetIncreaseDamagePercent(float increase) => percent = increase;
    public float IncraseDmagePercnet(float damage) => percent / 100 * damage + damage;
}

/// <summary>Units that an ability has marked: the next physical blow of its hero at each does double damage.</summary>
public sealed class TemporaryCriticalChangeOnActor
{
    readonly List<ObjectActor> actorsWithCriticalChange = [];

    public void AddActor(ObjectActor targetActor) => actorsWithCriticalChange.Add(targetActor);
    public void RemoveActor(ObjectActor actor) => actorsWithCriticalChange.Remove(actor);

    /// <summary>The mark is used up by it.</summary>
    public float Calculate(ObjectActor struck, float damage) => actorsWithCriticalChange.Remove(struck) ? 2 * damage : damage;
}
