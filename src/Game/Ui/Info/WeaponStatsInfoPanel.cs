using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What each of a hero's weapons is called and does at its present level. A press on its picture chooses one.</summary>
public sealed class WeaponStatsInfoPanel : Row
{
    const float side = 66, small = 0.8f;

    static readonly string[] kinds = ["basic_shot_label", "super_power_1", "super_power_2", "lobby_powers_label"];
    static readonly Colour grey = new(0.5f, 0.5f, 0.5f);

    readonly Button[] weaponButtons;
    readonly Image[] weaponImages;
    readonly Label typeTitle, spTitle, spDescription;
    HeroInfo? heroInfo;
    int chosen;
    (int Weapons, string Language) shown;

    public WeaponStatsInfoPanel()
    {
        Gap = 16;
        Padding = (14, 12);
        Back = Theme.Well;
        Align = Align.Start;
        weaponImages = [.. kinds.Select(_ => new Image { Dock = Dock.Fill, Margin = 3, Corner = 12, PassesPointer = true })];
        weaponButtons = [.. kinds.Select((_, slot) => new Button
        {
            Name = $"weapon {slot}", Size = new(side), Clicked = () => SetWeaponAcitve(slot), Children = [weaponImages[slot]],
            Style = new(new() { Fill = 0x5A5280, FillBelow = 0x3B3459, Corner = 14 }, Theme.Small),
        })];
        Children =
        [
            new Grid { Columns = 2, Width = 2 * side + 6, Gap = 6, Children = [.. weaponButtons] },
            new Column
            {
                Grow = 1, Gap = 2, Height = 2 * side + 6,
                Children =
                [
                    new Label { Style = Theme.Small with { Colour = Theme.Gold } }.As(out typeTitle),
                    new Label { Style = Theme.Heading with { Size = 21 } }.As(out spTitle),
                    new Label { Grow = 1, Fits = true, Along = Align.Start, Style = Theme.Body with { Size = 16 } }.As(out spDescription),
                ],
            },
        ];
    }

    public void SetUp(HeroInfo hero)
    {
        var now = (StateOf(hero), Localization.currentLanguage);
        if (heroInfo == hero && shown == now)
            return;
        shown = now;
        foreach (var (slot, button) in weaponButtons.Index())
        {
            button.SetActive(hero.weapons[slot] != null);
            weaponImages[slot].Sprite = hero.weapons[slot] is { } weapon ? slot == 0 ? Pictures.AttackHero : Pictures.Weapon(weapon) : null;
        }
        if (heroInfo == hero)
            SetWeaponText(chosen);
        else
        {
            heroInfo = hero;
            SetWeaponAcitve(0);
        }
    }

    public void SetWeaponAcitve(int slot)
    {
        setButtonActive(slot);
        SetWeaponText(slot);
    }

    void setButtonActive(int slot)
    {
        foreach (var (index, button) in weaponButtons.Index())
            (button.Tint, button.Scale) = (index == slot ? Colour.White : grey, new Vector2(index == slot ? 1 : small));
    }

    void SetWeaponText(int slot)
    {
        if (heroInfo?.weapons[slot] is not { } weapon)
            return;
        chosen = slot;
        typeTitle.Key = kinds[slot];
        typeTitle.SetActive(kinds[slot] != weapon.weaponInfo.NameLocalizationKey);
        spTitle.Key = weapon.weaponInfo.NameLocalizationKey;
        // The plain blow as hard as the figures above tell, with all that the hero has by now.
        var more = slot == 0 ? 100 * (weapon.damage / HeroToolTipsParser.ValueForParam(heroInfo.heroType, 0, "damage", heroInfo.level, 1) - 1) : 0;
        spDescription.Text = HeroToolTipsParser.Parse(heroInfo.heroType, slot, Localization.Localize(weapon.weaponInfo.DescriptionLocalizationKey),
            heroInfo.level, weapon.weaponLevel, ingameGui: false, itemBonus: 0, more);
    }

    /// <summary>Changes whenever the hero or a weapon has another level, a slot another weapon, or the plain blow another strength.</summary>
    static int StateOf(HeroInfo hero)
    {
        var state = new HashCode();
        state.Add((hero.level, hero.weapons[0].OrNull()?.damage));
        foreach (var weapon in hero.weapons)
            if (weapon != null)
                state.Add((weapon.weaponLevel, weapon.weaponImage));
        return state.ToHashCode();
    }
}
