using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The way to one contest, with a colour and a thing of its own, and how it stands.</summary>
sealed class ContestDoor : Button
{
    /// <param name="state">A pill.</param>
    /// <param name="news">So much can be taken behind it.</param>
    public ContestDoor(string picture, string key, Colour colour, Action open, Element? state, int news = 0)
    {
        (Name, Height, Clicked) = (key, HubCanvas.IsNarrow ? 142 : 196, open);
        Back = new()
        {
            Fill = colour.Lighter(0.2f), FillBelow = colour.Darker(0.28f), Corner = 20, Edge = colour.Lighter(0.55f), EdgeWidth = 2,
            Lip = colour.Darker(0.6f), LipHeight = 6, Shadow = 12, ShadowDrop = 5
        };
        Children =
        [
            new Image(Pictures.Find("glow"))
            {
                Dock = Dock.Right, Position = new(20, 8), Size = new(Height + 34), Tint = Colour.White.With(0.4f), PassesPointer = true
            },
            new Image(Pictures.Find(picture)) { Dock = Dock.BottomRight, Position = new(-2, 2), Size = new(Height - 40), PassesPointer = true },
            new Label
            {
                Key = key, Dock = Dock.TopStrip, Margin = (14, 10, 40, 0), Height = 34, Fits = true, Overflow = Overflow.Run, PassesPointer = true,
                Style = Theme.Heading with { Size = 24, Outline = 0.09f }
            },
            new NewsBadge(news) { Position = new(4, 6) },
        ];
        if (state is null)
            return;
        (state.Dock, state.Position) = (Dock.BottomLeft, new(12, 12));
        Put(state);
    }
}
