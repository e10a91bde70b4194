using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A short list keeps to the left, no wider than one reads, and beside it stands somebody of the town who says what can be done here.
/// Where the window has no room for him, the list has all of it.
/// </summary>
public sealed class Company : Row
{
    const float widest = 780, tall = 400;

    /// <param name="figure">With his dress, such as cop_skin_0.</param>
    public Company(string figure, string key, Element list)
    {
        (Dock, Gap, Align, Grow) = (Dock.Fill, 24, Align.Stretch, 1);
        list.Grow = 3;
        if (!HubCanvas.IsNarrow)
            list.MaxSize = new(widest, float.PositiveInfinity);
        Children =
        [
            list,
            new Element
            {
                Name = "company", Grow = 1, PassesPointer = true, IsActive = !HubCanvas.IsNarrow, Children =
                [
                    new Column
                    {
                        Dock = Dock.BottomCentre, Gap = 2, Align = Align.Centre, Children =
                        [
                            new Element
                            {
                                Back = Theme.Popup, Padding = (20, 12),
                                Children = [new Label { Key = key, MaxSize = new(300, 120), Align = Align.Centre, Style = Theme.Heading with { Size = 20 } }]
                            },
                            new Image(Pictures.Find($"left_{figure}")) { Size = new(tall) },
                        ],
                    },
                ],
            },
        ];
    }
}
