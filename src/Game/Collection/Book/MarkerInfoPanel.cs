using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a quest is about, how many of its cards are there, and what can be done next.</summary>
public sealed class MarkerInfoPanel : FootBar
{
    public const float Tall = 150;

    readonly GameVars.TypeOfHero hero;
    readonly Image icon = new() { Size = new(168), Margin = (0, 0, 0, 30), PassesPointer = true };
    readonly Label
        title = new() { Grow = 1, Height = 32, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading with { Size = 27 } },
        progress = new() { Style = Theme.Small with { Size = 16 } },
        description = new() { Height = 46, Fits = true, Along = Align.Start, Style = Theme.Body with { Size = 19 } };
    readonly GainBar cards = new(0, 1) { Height = 26 };
    readonly Button play;

    public MarkerInfoPanel(GameVars.TypeOfHero hero, Action read, Action<Element> playWith) : base(Tall)
    {
        this.hero = hero;
        Gap = 24;
        Put(icon);
        Put(new Column { Grow = 1, Gap = 4, Children = [new Row { Gap = 10, Children = [title, progress] }, description, cards] });
        Put(new Button { Name = "read", Key = "read_book", Size = new(150, 84), Style = Theme.Cool, Clicked = read });
        play = Put(new Button
        {
            Name = "play with him", Key = "play_with_him", Size = new(HubCanvas.IsNarrow ? 180 : 230, 100),
            Style = Theme.Key with { Text = Theme.Key.Text with { Size = 34 } }
        }.Explained("quest_cards_come"));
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
        cards.SetActive(isCurrentMarker);
        play.SetActive(isCurrentMarker);
        this.RiseIn();
    }
}
