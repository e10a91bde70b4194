using Ruckus.Engine;
using Stat = Ruckus.Game.HeroStatsUtils.Stat;

namespace Ruckus.Game;

/// <summary>One statistic of a hero at the beginning and at the end of a match. Three colours tell what comes from him, from mastery and from gear.</summary>
public sealed class HeroStatBar : Row
{
    public static readonly Colour Own = 0x4CB8F0, Mastery = 0xFFD36E, Gear = 0x7CD866;

    public HeroStatBar(GameVars.TypeOfHero hero, Stat stat)
    {
        var (first, last) = (FigureInMatch.Of(hero, stat, 1), FigureInMatch.Of(hero, stat, GameVars.MAXLEVEL));
        var most = GameVars.AllHeroes.Max(one => FigureInMatch.Of(one, stat, GameVars.MAXLEVEL).All);
        Name = $"{stat}";
        Height = 26;
        Gap = 8;
        Children =
        [
            new Label { Key = $"{stat}", Width = 150, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 } },
            new Parts(last, most) { Grow = 1, Height = 14 },
            Number(first.All), Number(last.All), More(last.Mastery, Mastery), More(last.All - last.Own - last.Mastery, Gear),
        ];
    }

    /// <summary>How wide the number is that tells what mastery or gear has added.</summary>
    internal const float Share = 46;

    static Label More(float value, Colour colour) => new(value < 0.05f ? "" : $"+{Localization.Number(value, value < 10 ? "0.#" : "0")}")
    {
        Width = Share, Align = Align.End, Style = Theme.Number with { Size = 15, Colour = colour },
    };

    internal static Label Number(float value) => new(Localization.Number(value, value is > -10 and < 10 ? "0.#" : "0"))
    {
        Width = 52, Align = Align.End, Style = Theme.Number with { Size = 16 },
    };

    sealed class Parts(FigureInMatch figure, float most) : Element
    {
        protected override void Paint(Brush brush)
        {
            var area = Area;
            brush.Surface(area, Theme.Track, Theme.TrackOff);
            if (most <= 0)
                return;
            // From the end to the beginning, so that each lies over the one behind it.
            foreach (var (to, colour) in new[] { (figure.All, Gear), (figure.Own + figure.Mastery, Mastery), (figure.Own, Own) })
                if (to > 0)
                    brush.Surface(area with { Width = Math.Max(area.Height, area.Width * Math.Min(1, to / most)) }, Theme.BarFill, colour);
        }
    }
}
