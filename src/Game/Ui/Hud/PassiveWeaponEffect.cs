using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What acts on the own hero for a while, as a row of pictures that run out. A green ring helps him, a red one harms.</summary>
public sealed class PassiveWeaponEffect : Row
{
    const float size = 36;
    const int stepsPerSecond = 10;

    static readonly Dictionary<string, string> kinds = new()
    {
        ["slowEnemy"] = "powerup_slowEnemy", ["speedIncrease"] = "powerup_speedIncrease", ["grandma1"] = "weapon_grandma_1",
        ["joffrey2"] = "weapon_joffrey_2", ["chimney2"] = "weapon_chimney_2", ["invisibility"] = "powerup_invisibility",
        ["healtRegeneration"] = "powerup_healtRegeneration", ["butcher2"] = "weapon_butcher_2", ["rangedHealth"] = "power_rangedHealth",
    };

    readonly List<Icon> listOfPassiveWeapon = [];
    string picture = kinds["slowEnemy"];

    public PassiveWeaponEffect() => (Name, Gap, PassesPointer) = ("passives", 6, true);

    [Page]
    static PassiveWeaponEffect Example()
    {
        var strip = new PassiveWeaponEffect { Dock = Dock.Centre };
        foreach (var (number, kind) in kinds.Keys.Index())
            strip.addWeaponInEffectPanel(kind, 20 + number * 5, negative: number % 3 == 0);
        return strip;
    }

    /// <param name="name">One of the kinds, or an ability's picture. What is neither looks like the one before.</param>
    public Element addWeaponInEffectPanel(string name, float duration, bool negative)
    {
        if (kinds.TryGetValue(name, out var known) || Pictures.Find(known = name) is not null)
            picture = known;
        var icon = new Icon(name, Pictures.Find(picture), negative);
        listOfPassiveWeapon.Add(icon);
        Put(icon);
        Transform.Run(Drain(icon, (int)MathF.Round(duration * stepsPerSecond)));
        return icon;
    }

    /// <summary>In tenths of a second.</summary>
    IEnumerator<Wait> Drain(Icon icon, int steps)
    {
        for (var (begun, passed) = (Clock.Now, 0); passed < steps && icon != null; passed = (int)((Clock.Now - begun) * stepsPerSecond))
        {
            icon.Fill = (steps - passed) / (float)steps;
            yield return Wait.Next;
        }
        removeWeaponInEffectPanel(icon);
    }

    /// <summary>The first of its kind.</summary>
    public void removeWeaponInEffectPanel(string name) => removeWeaponInEffectPanel(listOfPassiveWeapon.Find(icon => icon.Name == name));

    public void removeWeaponInEffectPanel(Element? icon)
    {
        if (listOfPassiveWeapon.RemoveAll(one => one == icon) > 0)
            icon.OrNull()?.Destroy();
    }

    public void removeAllWeaponsInEffectPanel()
    {
        listOfPassiveWeapon.ForEach(icon => icon.OrNull()?.Destroy());
        listOfPassiveWeapon.Clear();
    }

    sealed class Icon : Element
    {
        static readonly Surface ground = new() { Corner = size / 2 };

        readonly bool negative;

        internal Icon(string name, Sprite? picture, bool negative)
        {
            Name = name;
            Size = new(size);
            PassesPointer = true;
            this.negative = negative;
            Children = [new Image(picture) { Dock = Dock.Centre, Size = new(size - 10), Corner = size / 2, PassesPointer = true }];
        }

        internal float Fill { get; set; } = 1;

        protected override void Paint(Brush brush)
        {
            brush.Surface(Area, ground, Theme.Ground);
            brush.Arc(Area.Centre, size / 2 - 2, 4, 360 * (1 - Fill), 360, negative ? Theme.TeamRed : Theme.Green.Lighter(0.15f));
        }
    }
}
