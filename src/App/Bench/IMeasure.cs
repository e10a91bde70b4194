namespace Ruckus.App;

/// <summary>One line of the table that `./bench` prints.</summary>
readonly record struct Reading(string What, string Budget, double Value, string Unit);

/// <summary>Measures something that has a budget. `./bench` finds all of these by itself.</summary>
interface IMeasure
{
    IEnumerable<Reading> Take();
}
