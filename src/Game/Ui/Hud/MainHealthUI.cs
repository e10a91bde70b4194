using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The own hero's health and experience, large.</summary>
public sealed class MainHealthUI : Element
{
    readonly Label healthText, levelText;
    readonly Bar health, experience;

    public MainHealthUI()
    {
        (Dock, Position, Size, PassesPointer) = (Dock.BottomCentre, new(0, 14), new(330, 44), true);
        Children =
        [
            new Bar { Dock = Dock.TopStrip, Height = 26, Margin = (46, 0, 0, 0), Colour = Theme.Green }.As(out health),
            new Bar { Dock = Dock.BottomStrip, Height = 10, Margin = (46, 0, 0, 0), Colour = Theme.Gold }.As(out experience),
            new Label { Dock = Dock.TopStrip, Height = 26, Margin = (46, 0, 0, 0), Style = Theme.Number with { Size = 16 }, Align = Align.Centre }.As(out healthText),
            new Label("1") { Dock = Dock.Left, Size = new(42, 42), Back = Theme.Panel with { Corner = 21 }, Style = Theme.Heading, Align = Align.Centre }.As(out levelText),
        ];
    }

    public void setHealth(float value, float maxHealth)
    {
        healthText.Text = $"{MathF.Round(value)} / {MathF.Round(maxHealth)}";
        health.Value = maxHealth > 0 ? value / maxHealth : 0;
    }

    public void setNoHero()
    {
        healthText.Text = "No Hero";
        health.Value = experience.Value = 0;
    }

    public void setMyXPValues(float share) => experience.Value = share;
    public void setMyLevel(int level) => levelText.Text = level.ToString();
}
