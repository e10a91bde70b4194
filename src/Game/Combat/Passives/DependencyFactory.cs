namespace Ruckus.Game;

/// <summary>Conditions of passives, such as "below 30 percent health".</summary>
public static class DependencyFactory
{
    /// <summary>A threshold in percent is taken of the attribute's present maximum.</summary>
    public static ActorAttributeDependency Create(IActorAttribute attribute, ComparisonOperation operation, float compareTo, bool percentageBased)
    {
        var limit = percentageBased ? attribute.MaxValue * compareTo / 100 : compareTo;
        return new(attribute, operation switch
        {
            ComparisonOperation.GreaterThan => value => value > limit,
            ComparisonOperation.LessThan => value => value < limit,
            ComparisonOperation.EqualsTo => value => value == limit,
            ComparisonOperation.GreaterThanOrEqualsTo => value => value >= limit,
            _ => value => value <= limit,
        });
    }
}
