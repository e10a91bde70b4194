using Ruckus.Engine;
using Stat = Ruckus.Game.HeroStatsUtils.Stat;

namespace Ruckus.Game;

/// <summary>
/// One figure of a hero: what it is at the end of a match, and how much of that the match has brought. Beside other heroes a bar compares it:
/// three colours tell what comes from him, from mastery and from gear.
/// </summary>
public sealed class HeroStatsBarTemplate : Element
{
    public static readonly Colour Own = 0x4CB8F0, Mastery = 0xFFD36E, Gear = 0x7CD866;

    static readonly Surface plate = new()
    {
        Fill = 0x5A5090, FillBelow = 0x443B74, Corner = 16, Edge = 0x7C70BC, EdgeWidth = 2, Lip = 0x241E44, LipHeight = 4
    };

    /// <param name="isLow">Where there are many of them.</param>
    public HeroStatsBarTemplate(GameVars.TypeOfHero hero, Stat stat, bool isLow = false)
    {
        var (first, last) = (FigureInMatch.Of(hero, stat, 1), FigureInMatch.Of(hero, stat, GameVars.MAXLEVEL));
        var most = GameVars.AllHeroes.Max(one => FigureInMatch.Of(one, stat, GameVars.MAXLEVEL).All);
        (Name, Height, Back) = ($"{stat}", isLow ? 64 : 84, plate);
        Children =
        [
            new Image(Pictures.Find($"stat_{stat}".ToLowerInvariant()))
            {
                Dock = Dock.TopLeft, Position = new(-4, 4), Size = new(isLow ? 46 : 54), PassesPointer = true
            },
            new Row
            {
                Dock = Dock.TopLeft, Position = new(isLow ? 44 : 52, isLow ? 1 : -6), Gap = 4, PassesPointer = true,
                Children = [Number(last.All, isLow ? 21 : 24, Colour.White), Number(last.All - first.All, 14, Tones.Ready.Lighter(0.3f), "+")],
            },
            new Label
            {
                Key = $"{stat}", Dock = Dock.TopStrip, Margin = (isLow ? 46 : 54, isLow ? 23 : 37, 8, 0), Height = isLow ? 17 : 19, Fits = true,
                Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Body with { Size = 15, Colour = 0xD8D0F4 }
            },
            new Row
            {
                Dock = Dock.BottomStrip, Margin = (10, 0, 10, isLow ? 5 : 8), Height = 14, Gap = 5, PassesPointer = true, Children =
                [
                    new Parts(last, most) { Grow = 1, Height = isLow ? 9 : 12 }, Number(last.Mastery, 13, Mastery, "+"), Number(last.Gear, 13, Gear, "+")
                ]
            },
        ];
    }

    /// <summary>What is added is only told where it is something.</summary>
    static Label Number(float value, float size, Colour colour, string sign = "") => new(sign + Localization.Number(MathF.Round(value)))
    {
        Overflow = Overflow.Run, Style = Theme.Number with { Size = size, Colour = colour }, IsActive = sign == "" || value >= 0.5f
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
