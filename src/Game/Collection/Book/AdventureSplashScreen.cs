using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chapter begins: its picture, its name, and what goes wrong next.</summary>
public sealed class AdventureSplashScreen : FullPanel
{
    static readonly Colour gold = 0xC7A34E;

    AdventureSplashScreen(GameVars.TypeOfHero hero, int chapter) : base("chapter", new() { Fill = Theme.Ground.With(0.88f), Corner = 0 }, Theme.OverAll - 1)
    {
        Clicked = Dismiss;
        Children =
        [
            new Column
            {
                Gap = 14, Align = Align.Centre, PassesPointer = false, Children =
                [
                    new ChapterPicture(hero, chapter) { Size = new(560, 340) }.As(out var picture),
                    new Label
                    {
                        Key = HeroStory.Key(hero, $"chapter_{chapter}"), Width = 760, Height = 48, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Title with { Size = 38, Colour = gold.Lighter(0.2f) },
                    },
                    new Label { Key = HeroStory.Key(hero, $"chapter_des_{chapter}"), Width = 720, Align = Align.Centre, Style = Theme.Body with { Size = 20 } },
                    new Button { Name = "continue", Key = "continue", MinSize = new(240, 60), Style = Theme.Key, Clicked = Dismiss }.As(out var next),
                ],
            },
        ];
        next.Add<PressedByEscape>();
        picture.PopIn();
    }

    [Page("Chapter")] static AdventureSplashScreen Example() => new(GameVars.TypeOfHero.butcher, 3);

    /// <returns>Null where there is no town to show it in.</returns>
    public static AdventureSplashScreen? Open(GameVars.TypeOfHero hero, int chapter) =>
        GuiOrganize.instance.OrNull()?.Put(new AdventureSplashScreen(hero, chapter));
}
