using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What an ability does, in figures that hold for this hero now, and why it can't be used. Shown above its button.</summary>
public sealed class WeaponInfoPanel : Column
{
    const float edge = 8;

    readonly Label title, facts, description, passive, obstacle;

    public WeaponInfoPanel()
    {
        Width = 390;
        Padding = (18, 12);
        Gap = 4;
        Back = Theme.Panel with { Corner = 16 };
        PassesPointer = true;
        Pivot = new(0.5f, 0);
        Children =
        [
            new Label { Style = Theme.Heading with { Size = 20 } }.As(out title),
            new Label { Style = Theme.Small with { Colour = Theme.Gold } }.As(out facts),
            new Label { Style = Theme.Body with { Size = 16 } }.As(out description),
            new Label { Style = Theme.Small with { Colour = Theme.Green.Lighter(0.3f) } }.As(out passive),
            new Label { Style = Theme.Body with { Size = 16, Colour = 0xFF9A86 } }.As(out obstacle),
        ];
        SetActive(false);
    }

    /// <summary>The bomb is no weapon, but lies where one would.</summary>
    public void ShowBomb(Element over) => ShowThing(over, "bomb_name", "bomb_description");

    public void ShowThing(Element over, string name, string text)
    {
        Show(over, null, null, null);
        title.SetActive(true);
        description.SetActive(true);
        (title.Key, description.Key) = (name, text);
    }

    public void Show(Element over, HeroInfo? hero, Weapon? weapon, string? whyNot)
    {
        description.Key = null;
        foreach (var part in (Label[])[title, facts, description])
            part.SetActive(weapon is not null);
        passive.SetActive(false);
        if (weapon is not null && hero is not null)
        {
            title.Key = weapon.weaponInfo.NameLocalizationKey;
            facts.Text = FormatInfo(weapon);
            description.Text = DisplayInfo(hero, weapon);
            if (PassivesInfoUI.GetPassiveEffect(hero.heroType, weapon.GUIicon) is { } effect)
            {
                passive.Text = Describe(effect, hero.level);
                passive.SetActive(true);
            }
        }
        obstacle.SetActive(whyNot is not null);
        obstacle.Key = whyNot;
        var isNew = !IsActive;
        SetActive(true);
        TextCursorMessage.instance.OrNull()?.GiveWay();
        // For fingers the abilities lie near the window's edge.
        var (above, right) = (over.ToScreen(new(over.Area.Centre.X, over.Area.Max.Y + 46)), Canvas!.ToScreen(new(Canvas.Area.Max.X - Width / 2 - edge, 0)).X);
        ScreenPosition = above with { X = MathF.Min(right, above.X) };
        if (isNew)
            this.Animate(0.12f, t => Alpha = t);
    }

    /// <summary>The passive's name, how likely it is, and what it does.</summary>
    static string Describe(PassiveEffectParameters effect, int level)
    {
        var name = string.Format(Localization.Localize("passive_effect"), Localization.Localize(effect.DisplayName));
        var chance = effect.Chance is null ? "" : $"  ·  {effect.ChanceAt(level):0} %";
        return $"{name}{chance}\n{string.Format(Localization.Localize($"{effect.DisplayName}_text"), effect.Stack + 1)}";
    }

    /// <summary>Level and the like, damage and cooldown, a line for each. What is 0 isn't worth a word, nor is the level of what serves once.</summary>
    public static string FormatInfo(Weapon weapon)
    {
        List<string> facts = weapon.isPowerUp ? [] : [string.Format(Localization.Localize("level"), weapon.weaponLevel)];
        if (weapon.weaponInfo.Tells is { } tells)
            facts.AddRange(tells(weapon).Select(fact => string.Format(Localization.Localize(fact.Text), Localization.Number(fact.Figure, "0.##"))));
        List<string> lines = facts.Count > 0 ? [string.Join("  ·  ", facts)] : [];
        var damage = weapon.weaponLevel == 0 ? weapon.GetWeaponDamage(1) : weapon.damage;
        var spared = weapon.weaponStats.MinionDamageReduction;
        // Gear adds to every ability's damage, also where nothing strikes with it.
        if (damage >= 1 && weapon.GetWeaponDamage(Math.Max(1, weapon.weaponLevel)) > 0 && weapon.weaponInfo is { IsHarmless: false, Tells: null })
            lines.Add($"{Localization.Localize("damage_label")} {Localization.Number(damage)}"
                + (spared == 0 ? "" : $" ({string.Format(Localization.Localize("to_minions"), Localization.Number(damage * (1 - spared)))})"));
        if (weapon.FullCooldown >= 0.5f)
            lines.Add($"{Localization.Localize("cooldown_label")} {Localization.Number(weapon.FullCooldown, "0.##")}");
        return string.Join('\n', lines);
    }

    static string DisplayInfo(HeroInfo hero, Weapon weapon)
    {
        // Abilities tell of seconds and shares, which don't grow with it.
        var mastery = weapon.GUIicon == 0 ? GameVars.playersList.Find(player => player.playerID == hero.playerID)?.masteryCurrentPower ?? 0 : 0;
        return HeroToolTipsParser.Parse(hero.heroType, weapon.GUIicon, Localization.Localize(weapon.weaponInfo.DescriptionLocalizationKey),
            (int)hero.level, weapon.weaponLevel, ingameGui: true, weapon.Damage.CaluclateItemValue(), mastery);
    }
}
