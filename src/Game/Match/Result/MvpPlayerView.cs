using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The own hero's name, and that he was the best of the match. Its parts come a tenth of a second apart.</summary>
sealed class MvpPlayerView : Column
{
    const float apart = 0.1f;

    static readonly Surface gold = new()
    {
        Fill = 0xFFE07A, FillBelow = 0xE89A2C, Corner = 14, Edge = 0xFFF6D0, EdgeWidth = 3, Lip = 0x9A5A14, LipHeight = 4, Shadow = 8, ShadowDrop = 3
    };

    public MvpPlayerView(bool isMVP)
    {
        (Gap, Align) = (-4, Align.Centre);
        var own = GameVars.playerInfo ?? GameVars.playersList.Find(player => player.playerID == GameVars.playerID);
        if (own is null)
            return;
        var (skin, country) = ($"{own.heroType}Skin{own.skin}", Pictures.Flag(own.country));
        Children =
        [
            new Element
            {
                Name = "best", Height = 42, IsActive = isMVP, Back = gold,
                Children =
                [
                    new Row
                    {
                        Dock = Dock.Centre, Margin = (20, 0), Gap = 8,
                        Children = [new Image(Icons.Crown) { Size = new(30) },
                            new Label { Key = "mvp", Overflow = Overflow.Run,
                            Style = Theme.Heading with { Size = 21, Colour = Theme.Ink, Outline = 0 } }],
                    },
                ],
            }.As(out var best),
            new Row
            {
                Back = Theme.Plate, Padding = (18, 8, 20, 8), Gap = 14,
                Children =
                [
                    new Image(country) { Size = new(38), IsActive = country is not null }.As(out var flag),
                    new Column
                    {
                        Gap = 0, Align = Align.Start,
                        Children =
                        [
                            new Label(own.heroName)
                            {
                                HasTags = false, MaxSize = new(240, 20), Overflow = Overflow.Shorten, Style = Theme.Small with { Colour = Theme.Gold, Size = 15 }
                            }.As(out var player),
                            new Label { Key = $"hero_{own.heroType}", Overflow = Overflow.Run, Style = Theme.Title with { Size = 28, LineHeight = 1.05f } },
                            // Not every dress has a name yet.
                            new Label(Localization.Localize(skin))
                            {
                                IsActive = Localization.Localize(skin) != skin, Overflow = Overflow.Run,
                                Style = Theme.Small with { Colour = Theme.Paper, Size = 16 }
                            },
                        ],
                    },
                ],
            }.As(out var name),
        ];
        name.PopIn(2 * apart);
        best.PopIn(3 * apart);
        flag.PopIn(4 * apart);
        player.PopIn(5 * apart);
    }
}
