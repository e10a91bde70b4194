using Ruckus.Engine;
using static Ruckus.Game.HeroStatsUtils;

namespace Ruckus.Game;

/// <summary>What a piece of gear gives, beside what is worn in its place: a bar and a figure for each value, and how much the change wins or loses.</summary>
sealed class StatsController : Column
{
    internal static readonly Colour More = 0x8CE878;

    internal StatsController() => Gap = 8;

    /// <summary>A line for each value, without its bar.</summary>
    internal bool IsShort { get; set; }

    /// <param name="worn">What the other one gives; empty when there is nothing to compare with.</param>
    /// <param name="place">Of trousers the second value stands first.</param>
    internal void SetStats(CardsParamsCalculator.ItemType place, IReadOnlyDictionary<Stat, float> given, IReadOnlyDictionary<Stat, float> worn)
    {
        Stat[] stats = [.. given.Keys.Union(worn.Keys)];
        if (place == CardsParamsCalculator.ItemType.legs && stats.Length > 1)
            (stats[0], stats[1]) = (stats[1], stats[0]);
        Children = [.. stats.Select(stat => Line(stat, given.GetValueOrDefault(stat), worn.Count > 0 ? worn.GetValueOrDefault(stat) : null))];
    }

    internal static string Write(float value) => Localization.Number(value, "0.00");

    Element Line(Stat stat, float value, float? before)
    {
        const float aSign = 0.05f;
        var by = MathF.Round(value - (before ?? value), 2);
        var change = $"({(by < 0 ? "−" : "+")}{Write(MathF.Abs(by))})";
        var (sign, name) = (new Image(Pictures.Find($"stat_{stat}")) { Size = new(24) },
            new Label { Key = $"{stat}", Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 } });
        Label[] figures =
        [
            new Label($"+{Write(value)}") { Overflow = Overflow.Run, Style = Theme.Number with { Size = IsShort ? 15 : 17 } },
            new Label(change)
            {
                Overflow = Overflow.Run, Style = Theme.Number with { Size = IsShort ? 13 : 15, Colour = by < 0 ? Tones.Short : More }, IsActive = before is not null
            }.As(out var difference),
        ];
        difference.Animate(aSign * change.Length, share => difference.Text = $"<u>{change.Insert((int)(share * change.Length), "</u>")}", Ease.Linear);
        if (IsShort)
            return new Row { Gap = 4, Children = [sign, name, .. figures] };
        return new Column
        {
            Gap = 1, Children =
            [
                new Row { Gap = 6, Children = [sign, name] },
                new Row { Gap = 8, Children = [new Bar { Grow = 1, Height = 12, Value = value / MostOf(stat), Colour = GetFillColor(stat) }, .. figures] },
            ],
        };
    }
}
