/*
 * Draws one training level as a large button whose look is settled in the constructor from its
 * number and status. It doesn't follow later changes: the training page makes new ones whenever it
 * refreshes. A click is passed on whatever the status, and the receiver decides what comes of it.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One level of the training: done, to be played now, the one after that, or still far away.</summary>
public sealed class TrainingProgressContainer : Button
{
    /// <summary>
    /// Next and Locked look alike here, shaded and with a lock. Playable has a gold edge and no
    /// badge, and Done has a check mark.
    /// </summary>
    public enum Status { Playable, Next, Done, Locked }

    /// <summary>
    /// One entry for each level, in order. A further level needs an entry here, or the constructor
    /// fails on the index.
    /// </summary>
    static readonly (string Picture, Colour Above, Colour Below)[] looks =
        [("toy_grandma_skin_0", 0xF0B44A, 0xB0602C), ("toy_cop_skin_0", 0x5C9AE8, 0x3A4C9A), ("toy_mayor", 0x9A6AD8, 0x5A3A9A)];

    public TrainingProgressContainer(int level, Status status, Action<Element> chosen)
    {
        var (picture, above, below) = looks[level - 1];
        // A finished level counts as open, so it isn't shaded.
        var isOpen = status is Status.Playable or Status.Done;
        Name = $"training {level}";
        Size = new(300, 330);
        // Closed levels can be clicked too, so that the player can be told why they don't open.
        Clicked = () => chosen(this);
        Back = new()
        {
            Fill = above, FillBelow = below, Corner = 24, Edge = status == Status.Playable ? Theme.Gold : above.Lighter(0.4f),
            EdgeWidth = status == Status.Playable ? 5 : 2, Lip = below.Darker(0.4f), LipHeight = 6, Shadow = 12, ShadowDrop = 5,
        };
        Children =
        [
            new Image(Pictures.Find(picture)) { Dock = Dock.TopCentre, Position = new(0, 22), Size = new(220), PassesPointer = true },
            new Element { Dock = Dock.Fill, Back = new() { Fill = Theme.Ground.With(0.6f), Corner = 24 }, PassesPointer = true, IsActive = !isOpen },
            new Column
            {
                Dock = Dock.BottomStrip, Margin = (18, 0, 18, 18), Gap = 4, PassesPointer = true, Children =
                [
                    new Label
                    {
                        // The texts are found by number, so each level needs its own title and
                        // description under these keys.
                        Key = $"training_level_{level}", Height = 36, Fits = true, Overflow = Overflow.Run,
                            Style = Theme.Heading with { Size = 27, Outline = 0.1f },
                    },
                    new Label { Key = $"training_about_{level}", Height = 44, Fits = true, Style = Theme.Body with { Size = 17, LineHeight = 1.1f } },
                ],
            },
            new Image(status == Status.Done ? Icons.Check : Icons.Lock)
            {
                Dock = Dock.TopRight, Position = new(-14, -14), Size = new(46), Tint = status == Status.Done ? Tones.Ready : Colour.White,
                PassesPointer = true, IsActive = status != Status.Playable,
            },
        ];
    }
}
