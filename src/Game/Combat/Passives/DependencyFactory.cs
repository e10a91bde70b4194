namespace Ruckus.Game;

/// <summary>Conditions of passives, such as "below 30 percent health".</summary>
public static class DependencyFactory
{
    /// <summary>A threshold in percent is one of the attribute's maximum, which rises with the level.</summary>
    public static ActorAttributeDependency Create(IActorAttribute attribute, ComparisonOperation operation, float compareTo, bool percentageBased)
    {
        return new(attribute, operation switch
        {
            ComparisonOperation.GreaterThan => value => value > Limit(),
            ComparisonOperation.LessThan => value => value < Limit(),
            ComparisonOperation.EqualsTo => value => value == Limit(),
            ComparisonOperation.GreaterThanOrEqualsTo => value => value >= Limit(),
            _ => value => value <= Limit(),
        });

        float Limit() => percentageBased ? attribute.MaxValue * compareTo / 100 : compareTo;
    }
}
