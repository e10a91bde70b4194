using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>All lessons by name, to try one alone.</summary>
sealed class LessonMenu : Pane
{
    public LessonMenu() : base("lesson menu")
    {
        (Dock, Back) = (Dock.Fill, new() { Fill = 0x4A4472, FillBelow = 0x2C2745, Corner = 0 });
        Children =
        [
            new Column
            {
                Dock = Dock.Fill, Margin = 30, Gap = Theme.Gap,
                Children =
                [
                    new Label { Key = "lessons", Style = Theme.Title },
                    new Scroll
                    {
                        Grow = 1, Content = new Column
                        {
                            Gap = Theme.Gap, Align = Align.Stretch, Children =
                            [
                                List(LessonBook.Names, name => Scenes.Load(LessonBook.SceneOf(name))),
                                new Label { Key = "town", Style = Theme.Heading },
                                List(LessonBook.TownNames, LessonBook.GiveInTown),
                            ],
                        },
                    },
                ],
            },
        ];
    }

    static Grid List(IEnumerable<string> names, Action<string> give) => new()
    {
        ColumnWidth = 300, Gap = 8, Children =
        [
            .. names.Select(name => new Button(name)
            {
                Name = name, Height = 42, Style = Theme.Quiet with { Text = Theme.Body with { Size = 15 } }, Clicked = () => give(name)
            })
        ],
    };
}
