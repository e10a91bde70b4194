using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a weapon does, and what it does beside that, on a small card.</summary>
public sealed class ShortWeaponDescriptionUI : Row
{
    readonly Image image;
    readonly Label description, passives;

    public ShortWeaponDescriptionUI()
    {
        Width = 420;
        Back = Theme.Plate;
        Padding = (14, 12);
        Gap = 12;
        Align = Align.Start;
        IsActive = false;
        Clicked = HideWeaponDescription;
        Children =
        [
            new Image { Size = new(56), Corner = 13 }.As(out image),
            new Column
            {
                Grow = 1, Gap = 8,
                Children = [new Label { Style = Theme.Body with { Size = 15 } }.As(out description),
                    new Label { Style = Theme.Small with { Colour = Theme.Green.Lighter(0.3f) } }.As(out passives)],
            },
        ];
    }

    public void ShowWeaponDescription(Sprite? picture, string text, GameVars.TypeOfHero hero, int weaponIndex)
    {
        SetActive(true);
        (image.Sprite, description.Text) = (picture, $"{Localization.Localize("short_description")}\n{text}");
        var passive = weaponIndex < 1 ? Localization.Localize("short_none") : PassivesInfoUI.PassiveDescription(hero, weaponIndex);
        passives.Text = $"{Localization.Localize("short_passive")}\n{passive}";
    }

    public void HideWeaponDescription() => SetActive(false);
}
