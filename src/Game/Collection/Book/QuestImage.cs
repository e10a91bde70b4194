using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A chapter's picture, small. A press shows it in large with what the chapter is about; those ahead stay grey.</summary>
public sealed class QuestImage : Button
{
    public QuestImage(GameVars.TypeOfHero hero, int chapter, int reached)
    {
        var isOpen = chapter <= reached;
        Name = $"chapter {chapter}";
        Size = new(112, 76);
        Back = chapter == reached ? Tones.Chosen : Tones.Frame;
        Children =
        [
            new ChapterPicture(hero, chapter) { Dock = Dock.Fill, Margin = 4, IsGrey = !isOpen, Alpha = isOpen ? 1 : 0.45f },
            new Image(Icons.Lock) { Size = new(30), PassesPointer = true, IsActive = !isOpen },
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
