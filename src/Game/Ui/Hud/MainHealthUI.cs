using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The own hero at the bottom of the screen: face, level, experience, health and gold, and room for the abilities.</summary>
public sealed class MainHealthUI : Element
{
    const float face = 96, wide = 414, withoutAbilities = 300, tall = 114;

    readonly Label healthText, title;
    readonly NumberLabel levelText;
    readonly Image picture;
    readonly Bar health, experience;
    readonly Eye eye; // of those who only watch
    float healthLost;

    public MainHealthUI()
    {
        Dock = Dock.BottomCentre;
        Position = new(0, 10);
        Size = new(wide, tall);
        Back = Theme.Plate;
        Children =
        [
            new Element
            {
                Dock = Dock.Left, Position = new(9, 0), Size = new(face), Name = "own hero",
                Back = new() { Fill = Theme.Gold, Corner = 16 }, Clicked = () => FaceClicked?.Invoke(),
                Children =
                [
                    new Image { Dock = Dock.Fill, Margin = 3, Corner = 13 }.As(out picture),
                    new NumberLabel
                    {
                        Value = 1, Dock = Dock.BottomLeft, Position = new(-6, -6), Size = new(32),
                        Align = Align.Centre, Style = Theme.Number with { Size = 17 },
                        Back = new() { Fill = Theme.Ground, Corner = 16, Edge = Theme.Gold, EdgeWidth = 2.5f },
                    }.As(out levelText),
                ],
            },
            new Row { Dock = Dock.TopLeft, Position = new(face + 20, -9), Gap = 7 }.As(out var abilities),
            new Label
            {
                Dock = Dock.TopStrip, Margin = (face + 20, 24, 14, 0), Height = 40, Style = Theme.Heading, Fits = true,
                Overflow = Overflow.Run
            }.As(out title),
            new Bar { Dock = Dock.BottomStrip, Margin = (face + 20, 0, 11, 17), Height = 20, Colour = Theme.Green.Lighter(0.12f) }.As(out health),
            new Bar { Dock = Dock.BottomStrip, Margin = (face + 20, 0, 11, 7), Height = 9, Colour = Theme.Gold }.As(out experience),
            new Label
            {
                Dock = Dock.BottomStrip, Margin = (face + 20, 0, 11, 17), Height = 20, Style = Theme.Number with { Size = 14 }, Align = Align.Centre
            }.As(out healthText),
        ];
        Abilities = abilities;
        eye = picture.Add<Eye>();
        setNoHero();
    }

    /// <summary>The player wants to know more of the own hero.</summary>
    public Action? FaceClicked { get; set; }

    /// <summary>Where the abilities stand for who plays with a mouse.</summary>
    public Row Abilities { get; }

    /// <summary>Without abilities the panel needs less room, and has some for the hero's name.</summary>
    public void MakeRoom(bool forAbilities)
    {
        Abilities.SetActive(forAbilities);
        title.SetActive(!forAbilities);
        Size = forAbilities ? new(wide, tall) : new(withoutAbilities, tall);
    }

    public void SetHero(HeroInfo hero)
    {
        (picture.Sprite, title.Key) = (Pictures.Hero(hero.heroType), $"hero_{hero.heroType}");
        (eye.IsOn, picture.Position) = (false, default);
    }

    public void setHealth(float value, float maxHealth)
    {
        healthText.Text = $"{Localization.Number(value)} / {Localization.Number(maxHealth)}";
        var share = maxHealth > 0 ? value / maxHealth : 0;
        if (share < health.Value)
            healthLost = MathF.Max(healthLost, health.Value);
        health.Value = share;
        health.Colour = share < 0.3f ? Theme.TeamRed : Theme.Green.Lighter(0.12f);
    }

    public void setNoHero()
    {
        healthText.Key = "no_hero";
        picture.Sprite = Icons.Eye;
        title.Key = null;
        health.Value = experience.Value = 0;
        eye.IsOn = true;
    }

    public void setMyXPValues(float share) => experience.Value = share;

    public void setMyLevel(int level)
    {
        if (level > levelText.Value && picture.Sprite != null)
            levelText.PopIn();
        levelText.Value = level;
    }

    /// <summary>What was just lost runs out slowly.</summary>
    public void Refresh()
    {
        healthLost -= (healthLost - health.Value) * MathF.Min(1, 3 * Clock.RealDelta);
        health.Trail = healthLost;
    }
}
