using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chapter's picture, small. A press shows it in large with what the chapter is about; those ahead are violet, with a lock.</summary>
public sealed class QuestImage : Button
{
    static readonly Surface later = new() { Fill = 0x6A5CB0, FillBelow = 0x4A3F8A, Corner = 15, Edge = 0x8A7CD0, EdgeWidth = 2 };

    public QuestImage(GameVars.TypeOfHero hero, int chapter, int reached)
    {
        var (isOpen, isNow) = (chapter <= reached, chapter == reached);
        Name = $"chapter {chapter}";
        Size = isNow ? new(150, 98) : new(132, 82);
        Back = isNow ? Tones.Chosen : isOpen ? Tones.Frame : later;
        Children =
        [
            new ChapterPicture(hero, chapter) { Dock = Dock.Fill, Margin = 4, Alpha = isOpen ? 1 : 0.3f },
            new Image(Icons.Lock) { Size = new(36), PassesPointer = true, IsActive = !isOpen },
        ];
        Clicked = () =>
        {
            if (isOpen)
                AdventureSplashScreen.Open(hero, chapter);
            else
            {
                this.Refuse();
                Hints.Tell(this, "chapter_later");
            }
        };
    }
}
