using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// One figure of a hero: what he begins a match with, what he has at the highest level, and what mastery and gear add. The bar compares him with other heroes
/// at the end of a match: three colours tell what comes from him, from mastery and from gear.
/// </summary>
public sealed class HeroStatsBarTemplate : Element
{
    public static readonly Colour Own = 0x4CB8F0, Mastery = 0xFFD36E, Gear = 0x7CD866;

    static readonly Surface plate = new()
    {
        Fill = 0x5A5090, FillBelow = 0x443B74, Corner = 16, Edge = 0x7C70BC, EdgeWidth = 2, Lip = 0x241E44, LipHeight = 4
    };

    public HeroStatsBarTemplate(GameVars.TypeOfHero hero, HeroStatsUtils.HeroInfoStatInfo figure)
    {
        var most = GameVars.AllHeroes.Max(one => FigureInMatch.Of(one, figure.type, GameVars.MAXLEVEL).All);
        (Name, Height, Back) = ($"{figure.type}", 64, plate);
        Children =
        [
            new Image(figure.icon) { Dock = Dock.TopLeft, Position = new(-4, 4), Size = new(46), PassesPointer = true },
            new Row
            {
                Dock = Dock.TopStrip, Margin = (44, 1, 6, 0), Height = 22, Gap = 4, PassesPointer = true, Children =
                [
                    Number(Write(FigureInMatch.Of(hero, figure.type, 1).Own), 20, Colour.White),
                    new Label
                    {
                        Key = "figure_max", Values = [Write(figure.maxValue)], Grow = 1, Height = 18, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Number with { Size = 13, Colour = Own.Lighter(0.4f) }
                    },
                ],
            },
            new Label
            {
                Key = $"{figure.type}", Dock = Dock.TopStrip, Margin = (46, 23, 8, 0), Height = 17, Fits = true,
                Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Body with { Size = 15, Colour = 0xD8D0F4 }
            },
            new Row
            {
                Dock = Dock.BottomStrip, Margin = (10, 0, 10, 5), Height = 14, Gap = 5, PassesPointer = true, Children =
                [
                    new Parts(FigureInMatch.Of(hero, figure.type, GameVars.MAXLEVEL), most) { Grow = 1, Height = 9 },
                    .. figure.isPrimary ? [Number($"+{Write(figure.masteryBonus)}%", 13, Mastery)] : (Label[])[],
                    Number($"+{Write(figure.gearBonus)}", 13, Gear),
                ],
            },
        ];
    }

    /// <summary>Large numbers are whole.</summary>
    static string Write(float value) => Localization.Number(value, value >= 100 ? "N0" : "0.##");

    static Label Number(string text, float size, Colour colour) =>
        new(text) { Overflow = Overflow.Run, Style = Theme.Number with { Size = size, Colour = colour } };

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
