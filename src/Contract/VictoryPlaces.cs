namespace Ruckus;

/// <summary>The prizes for places on the day of <see cref="TownEvent.Victories"/> are meant for a hundred people and more.</summary>
public static class VictoryPlaces
{
    public const int Meant = 100;

    /// <summary>Among fewer a place brings what its share of a hundred does: nobody is rich for having been alone.</summary>
    public static int Among(int people, int place) => people is > 0 and < Meant ? (place * Meant + people - 1) / people : place;
}
