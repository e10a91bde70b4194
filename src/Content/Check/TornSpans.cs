using System.Reflection;

namespace Ruckus.Content;

/// <summary>
/// Rules that say of a moment whether it is winter or night, asked about each hour of a year: a span over the end of the year or the day easily never comes, or
/// comes in pieces, and nobody sees it on the day on which it is written.
/// </summary>
sealed class TornSpans : ICheck
{
    static readonly string[] parts = ["get_Month", "get_Day", "get_DayOfYear", "get_Hour"];

    public IEnumerable<string> Run()
    {
        const int fewest = 20; // days between two spans that are meant
        DateTime[] hours = [.. Enumerable.Range(0, 365 * 24).Select(hour => new DateTime(2025, 1, 1).AddHours(hour))];
        foreach (var rule in Instruction.All.Where(one => one.Operand is MethodInfo called && called.DeclaringType == typeof(DateTime) && parts.Contains(called.Name)).Select(one => one.Method).Distinct().OfType<MethodInfo>())
        {
            if (!rule.IsStatic || rule.ReturnType != typeof(bool) || rule.GetParameters() is not [{ ParameterType: var asked }] || asked != typeof(DateTime))
                continue;
            bool[] holds = [.. hours.Select(rule.CreateDelegate<Func<DateTime, bool>>())];
            DateTime[] begins = [.. hours.Where((_, at) => holds[at] && !holds[at > 0 ? at - 1 : ^1])], ends = [.. hours.Where((_, at) => !holds[at] && holds[at > 0 ? at - 1 : ^1])];
            if (begins.Length == 0)
                yield return $"{ShownInVain.NameOf(rule)} {(holds[0] ? "always" : "never")} holds. A span over midnight or the end of the year is what comes after its begin, or before its end";
            else if (begins.Length < 7 && ends.Any(end => begins.Any(begin => begin > end && (begin - end).TotalDays < fewest)))
                yield return $"{ShownInVain.NameOf(rule)} holds in pieces, which begin on {string.Join(", ", begins.Select(begin => $"{begin:d MMMM}"))}. "
                    + "A span over the end of the year is one of days in December, or one of days in January: each month goes with its own days";
        }
    }
}
