using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player with hero and power, and whether he is sure.</summary>
public sealed class ChooseHeroUser : Row
{
    readonly Image heroImage, superPowerImage, locked;
    readonly Label userName, clanName;

    public ChooseHeroUser()
    {
        Width = 300;
        Height = 72;
        Padding = (10, 0);
        Gap = 10;
        Back = Theme.DarkCard;
        Children =
        [
            new Image { Size = new(52), Corner = 12, IsActive = false }.As(out heroImage),
            new Column
            {
                Grow = 1, Align = Align.Start,
                Children = [Line(Theme.Body with { Weight = Weight.Black }).As(out userName), Line(Theme.Small).As(out clanName)],
            },
            new Image { Size = new(32), IsActive = false }.As(out superPowerImage),
            new Image(Icons.Lock) { Size = new(22), IsActive = false }.As(out locked),
        ];
    }

    public int ID { get; private set; }

    static Label Line(TextStyle style) => new() { HasTags = false, MaxSize = new(150, 26), Overflow = Overflow.Shorten, Style = style };

    /// <summary>A missing picture leaves the one that was there.</summary>
    public void SetPlayerChanges(int id, Sprite? hero, Sprite? power, bool isLocked, string name, string clan)
    {
        SetActive(true);
        ID = id;
        userName.Text = name;
        clanName.Text = clan;
        locked.SetActive(isLocked);
        Show(heroImage, hero);
        Show(superPowerImage, power);

        static void Show(Image image, Sprite? picture)
        {
            if (picture is null)
                return;
            image.Sprite = picture;
            image.SetActive(true);
        }
    }
}
