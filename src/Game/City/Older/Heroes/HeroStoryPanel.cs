using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A hero's story.</summary>
public sealed class HeroStoryPanel : BasePanel
{
    readonly Label name, description;

    public HeroStoryPanel() : base("hero story")
    {
        Width = 420;
        Back = Theme.Panel;
        Padding = (24, 18, 24, 24);
        IsActive = false;
        Children =
        [
            new Column
            {
                Dock = Dock.Fill, Gap = 12, Children =
                [
                    new Label { Style = Theme.Heading }.As(out name),
                    new Scroll { Height = 150, Content = new Label().As(out description) },
                    new Button { Name = "close story", Key = "OK", Height = 46, Clicked = Close },
                ],
            },
        ];
    }

    public void SetHeroStory(GameVars.TypeOfHero hero) => (name.Key, description.Text) = ($"hero_{hero}", Get(hero.ToString()));

    /// <summary>The key itself when nobody has told the story.</summary>
    public static string Get(string key) => Localization.Localize($"story_{key}") is var story && story != $"story_{key}" ? story : key;

    public void ShowStory() => showHide(true);
    public void Close() => showHide(false);
}
