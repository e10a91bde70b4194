using System.Globalization;
using System.Reflection;

namespace Ruckus.Content;

/// <summary>
/// Rules that say of a moment whether it is winter or night, asked about each hour of a year: a span over midnight or the end of the year easily never comes,
/// or comes in pieces, and nobody sees it on the day on which it is written.
/// </summary>
sealed class TornSpans : ICheck
{
    static readonly string[] parts = ["get_Month", "get_Day", "get_DayOfYear", "get_Hour"];

    public IEnumerable<string> Run()
    {
        const int shortest = 28;
        DateTime[] year = [.. Enumerable.Range(0, 365 * 24).Select(hour => new DateTime(2025, 1, 1).AddHours(hour))];
        foreach (var rule in Instruction.All.Where(one => one.Operand is MethodInfo called && called.DeclaringType == typeof(DateTime) && parts.Contains(called.Name))
            .Select(one => one.Method).Distinct().OfType<MethodInfo>())
        {
            if (!rule.IsStatic || rule.ReturnType != typeof(bool) || rule.GetParameters() is not [{ ParameterType: var asked }] || asked != typeof(DateTime))
                continue;
            var holds = rule.CreateDelegate<Func<DateTime, bool>>();
            if (year.Select(holds).Distinct().Count() == 1)
                yield return $"{ShownInVain.NameOf(rule)} {(holds(year[0]) ? "always" : "never")} holds. A span over midnight or the end of the year is what comes after its beginning, or before its end";
            var months = Enumerable.Range(1, 12).Select(month => Enumerable.Range(1, shortest).Select(day => holds(new(2025, month, day, 12, 0, 0))).ToList()).ToList();
            for (var month = 0; month < 12; month++)
                if (months[month] is [true, .., true] days && days.Contains(false) && days.SequenceEqual(months[(month + 1) % 12]))
                    yield return $"{ShownInVain.NameOf(rule)} holds at the beginning and at the end of {Name(month)}, and of {Name((month + 1) % 12)} too, and not between: a span from one month into the next takes the end of the first and the beginning of the second";
        }

        static string Name(int month) => CultureInfo.InvariantCulture.DateTimeFormat.MonthNames[month];
    }
}
