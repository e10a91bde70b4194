using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The cup that the player has, how far the next one is, and its shadow.</summary>
sealed class LeagueBanner : Button
{
    public const float Tall = 188;

    /// <summary>Where there is no higher one.</summary>
    const int last = 14;

    static readonly Surface plate = new()
    {
        Fill = 0x6AA8F0, FillBelow = 0x4A58B8, Corner = 20, Edge = 0xB8DCFF, EdgeWidth = 2, Lip = 0x26306E, LipHeight = 6, Shadow = 12, ShadowDrop = 5
    };

    /// <param name="league">From 0.</param>
    public LeagueBanner(int league, int points)
    {
        (Name, Dock, Height, Back, Clicked) = ("league", Dock.TopStrip, Tall, plate, LeaguePanel.ShowLeaguePanel);
        var next = LeagueUtils.GetLeagueLowerLimit(league + 1);
        Children =
        [
            new Image(Pictures.Find($"toy_league_{league + 1}")) { Dock = Dock.Left, Position = new(8, 4), Size = new(206), PassesPointer = true },
            new Image(Pictures.Find($"toy_league_{Math.Min(league, last - 1) + 2}"))
            {
                Dock = Dock.Right, Position = new(-14, 6), Size = new(146), PassesPointer = true, Tint = new Colour(0.16f, 0.18f, 0.42f, 0.75f),
                IsActive = league < last
            },
            new Column
            {
                Dock = Dock.Fill, Margin = (222, 22, league < last ? 168 : 30, 26), Gap = 6, Along = Align.Centre, PassesPointer = true, Children =
                [
                    new Label
                    {
                        Key = "arena", Values = [league + 1], Height = 22, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Size = 18, Weight = Weight.Black, Colour = 0xD0E8FF }
                    },
                    new Label { Key = $"arenaName{league + 1}", Height = 42, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 34 } },
                    new GainBar(points, league < last ? Math.Max(points, next) : points, league < last ? null : Localization.Number(points)) { Height = 32, Colour = Theme.Gold },
                ],
            },
        ];
    }
}
