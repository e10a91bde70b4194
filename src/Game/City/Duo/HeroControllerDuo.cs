using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A partner of a pair: his hero, whether he is ready, and how strong he comes.</summary>
sealed class HeroControllerDuo : Row
{
    const float wide = 190;
    const int mostMastery = 9;

    /// <param name="brings">Null until his program has told.</param>
    /// <param name="state">Key of what he does.</param>
    /// <param name="league">From 1.</param>
    /// <param name="tellMastery">For the player's own hero.</param>
    /// <param name="avatar">Of somebody who has been called, until his hero is known.</param>
    internal HeroControllerDuo(string name, ExtraInfoData? brings, string state, int league, Action? tellMastery = null, string avatar = "avatar_1")
    {
        Back = Theme.Plate with { Edge = state == "duo_ready" ? Tones.Ready : Colour.Clear, EdgeWidth = 3 };
        Padding = 10;
        Gap = 12;
        Children =
        [
            brings is null
                ? new Element
                {
                    Size = new(78), Children =
                    [
                        new FacePicture(avatar, 0, 78), new Spinner { Dock = Dock.BottomLeft, Position = new(6, 4), Size = new(28) },
                    ],
                }
                : new Image(Pictures.Find($"face_{brings.hero}_skin_{brings.skin}")) { Size = new(78), Corner = 16 },
            new Column
            {
                Gap = 2, Align = Align.Start,
                Children =
                [
                    new Label(name)
                    {
                        HasTags = false, Width = wide, Height = 26, Overflow = Overflow.Shorten,
                        Style = Theme.Body with { Weight = Weight.Black, Size = 19 }
                    },
                    new Label
                    {
                        Key = state, Width = wide, Height = 22, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Body with { Size = 16, Colour = state switch { "duo_ready" => Tones.Ready, "call_requested" => 0xFF4E25, _ => Theme.Soft } }
                    },
                    new Row
                    {
                        Gap = 10, IsActive = brings is not null, Children =
                        [
                            new Row
                            {
                                Name = "duo mastery", Clicked = tellMastery, Children = [new Stars(brings?.masteryLevel ?? 0, mostMastery, size: 18)]
                            }.Explained("mastery"),
                            new Image(Pictures.Find($"toy_league_{league}")) { Size = new(26) },
                            new Label { Key = "arena", Values = [league], Height = 22, Overflow = Overflow.Run, Style = Theme.Small with { Colour = Theme.Paper } },
                        ],
                    },
                    new Row
                    {
                        Gap = 6, IsActive = brings is not null,
                        Children =
                        [
                            Figure(Icons.Sword, "gear_score", brings is null ? "" : Localization.Number(brings.power)),
                            Figure(Icons.Shield, "gear_points", MainMenuHeroController.PointsOf(brings?.equippedSlots ?? 0, brings?.itemPoints ?? 0), MainMenuHeroController.PointsSize),
                        ]
                    },
                ],
            },
        ];
    }

    static Row Figure(Icon icon, string key, string number, float size = 18)
    {
        var figure = MainMenuHeroController.Figure(icon, key, out var label);
        (label.Text, label.FontSize) = (number, size);
        return figure;
    }
}
