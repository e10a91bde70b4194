using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What an ability does, and why it can't be used now. Shown above its button.</summary>
public sealed class WeaponInfoPanel : Column
{
    readonly Label title, facts, description, obstacle;

    public WeaponInfoPanel()
    {
        (Width, Padding, Gap, Back, PassesPointer, Pivot) = (330, (18, 12), 4, Theme.Panel with { Corner = 16 }, true, new(0.5f, 0));
        Children =
        [
            new Label { Style = Theme.Heading with { Size = 20 } }.As(out title),
            new Label { Style = Theme.Small with { Colour = Theme.Gold } }.As(out facts),
            new Label { Style = Theme.Body with { Size = 16 } }.As(out description),
            new Label { Style = Theme.Body with { Size = 16, Colour = 0xFF9A86 } }.As(out obstacle),
        ];
        SetActive(false);
    }

    public void Show(Element over, Weapon? weapon, string? whyNot)
    {
        title.SetActive(weapon is not null);
        facts.SetActive(weapon is not null);
        description.SetActive(weapon is not null);
        if (weapon is not null)
        {
            title.Key = weapon.weaponInfo.NameLocalizationKey;
            description.Key = weapon.weaponInfo.DescriptionLocalizationKey;
            facts.Text = string.Format(Localization.Localize("ability_facts"), weapon.weaponLevel, MathF.Round(weapon.cooldown));
        }
        obstacle.SetActive(whyNot is not null);
        obstacle.Key = whyNot;
        SetActive(true);
        ScreenPosition = over.ToScreen(new(over.Area.Centre.X, over.Area.Max.Y + 46));
        this.Animate(0.12f, t => Alpha = t);
    }
}
