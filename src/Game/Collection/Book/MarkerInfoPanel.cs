using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a quest is about, how many of its cards are there, and what can be done next.</summary>
public sealed class MarkerInfoPanel : Row
{
    readonly GameVars.TypeOfHero hero;
    readonly Image icon;
    readonly Label title, description, progress;
    readonly GainBar cards;
    readonly Button play;

    public MarkerInfoPanel(GameVars.TypeOfHero hero, Action read, Action<Element> playWith)
    {
        this.hero = hero;
        Size = new(900, 138);
        Back = Theme.Plate;
        Padding = (16, 8, 18, 10);
        Gap = 16;
        Children =
        [
            new Image { Size = new(96) }.As(out icon),
            new Column
            {
                Grow = 1, Gap = 4, Children =
                [
                    new Row
                    {
                        Gap = 10, Children =
                        [
                            new Label { Grow = 1, Height = 30, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 22 } }.As(out title),
                            new Label { Style = Theme.Small with { Size = 16 } }.As(out progress),
                        ],
                    },
                    new Label { Height = 46, Fits = true, Along = Align.Start, Style = Theme.Body with { Size = 17 } }.As(out description),
                    new GainBar(0, 1) { Height = 22 }.As(out cards),
                ],
            },
            new Column
            {
                Width = 190, Gap = 8, Children =
                [
                    new Button { Name = "play with him", Key = "play_with_him", Height = 56, Style = Theme.Key }.Explained("quest_cards_come").As(out play),
                    new Button { Name = "read", Key = "read_book", Height = 50, Style = Theme.Cool, Clicked = read },
                ],
            },
        ];
        play.Clicked = () => playWith(play);
        SetActive(false);
    }

    public void SetMessage(int lvl, int collected, int toCollect, bool isCurrentMarker)
    {
        SetActive(true);
        icon.Sprite = Pictures.Find(HeroStory.PictureOf(lvl));
        (title.Key, description.Key) = (HeroStory.Key(hero, $"title_{lvl}"), HeroStory.Key(hero, $"description_{lvl}"));
        progress.Text = $"{lvl}/{HeroStory.Quests}";
        cards.Set(collected, toCollect);
        play.SetActive(isCurrentMarker);
        this.RiseIn();
    }
}
