/*
 * Builds and fills the panel for one plant: its picture, name, level, description, rows of figures
 * and the buttons for raising or unlocking it. The constructor only lays out empty controls, and
 * SetupPlantStats fills them from a shop item, so it must run before the panel shows anything
 * useful. Figures needs no panel: it compares PlantUtils at two neighbouring levels and passes
 * each pair through Line to Figure. AnimateStats works on the rows that the last setup left
 * behind.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a plant does at its level and what the next one adds, and what can be done with it.</summary>
sealed class PlantStats : Column
{
    readonly Label name, level, about;
    readonly Image picture;
    readonly Column figures;
    readonly PriceButton upgradePlant, unlockPlant;

    internal PlantStats(Action<Element> upgrade, Action<Element> unlock)
    {
        Dock = Dock.TopStrip;
        Back = Theme.Plate;
        Padding = (18, 12, 18, 16);
        Gap = 9;
        Children =
        [
            new Image(null) { Height = 150, Margin = (0, -6, 0, 0) }.As(out picture),
            new Row
            {
                Gap = 10, Children =
                [
                    new Label { Grow = 1, Height = 34, Fits = true, Overflow = Overflow.Run, Style = Theme.Heading }.As(out name),
                    new Label { Overflow = Overflow.Run, Style = Theme.Body with { Size = 17 } }.As(out level),
                ],
            },
            new Label { Height = 64, Fits = true, Style = Theme.Body with { Size = 16, Colour = Theme.Soft } }.As(out about),
            new Column { Gap = 6 }.As(out figures),
            new Row
            {
                Gap = 10, Children =
                [
                    new PriceButton("soft", 0) { Name = "upgrade plant", Deed = "power_raise", Grow = 1, Height = 62 }.Explained("plants_upgrade").As(out upgradePlant),
                    new PriceButton("hard", 0) { Name = "unlock plant", Grow = 1, Height = 62 }.Explained("plants_unlock").As(out unlockPlant),
                ],
            },
        ];
        // The callbacks receive only the pressed button, not the plant, so whoever supplies them
        // has to know which plant is on show.
        upgradePlant.Clicked = () => upgrade(upgradePlant);
        unlockPlant.Clicked = () => unlock(unlockPlant);
    }

    internal void SetupPlantStats(PlantShopItem plant)
    {
        var (account, canRise) = (AccountUserLoginData.Instance, plant.unlock && plant.level < GameVars.MAX_PLANT_LEVEL);
        (picture.Sprite, picture.IsGrey) = (Pictures.Find($"toy_{plant.name}"), !plant.unlock);
        (name.Key, about.Key) = ($"{plant.Kind}", $"{plant.Kind}Description");
        (level.Key, level.Values) = ("card_level", [plant.level]);
        // The level label shows plant.level, but the figures are read one higher: a plant at level
        // 3 lists the values of level 4, and its gains are those of level 5 minus level 4.
        figures.Children = Figures(plant.name, plant.level + 1, canRise); // as the first one of a match grows
        (upgradePlant.Price, upgradePlant.IsTooMuch) = (plant.upgradePrice, plant.upgradePrice > account.Soft);
        (unlockPlant.Price, unlockPlant.IsTooMuch) = (plant.priceUnlock, plant.priceUnlock > account.hard);
        // A rise needs an unlocked plant and the other button a locked one, so the two never show
        // together, and at the top level neither does.
        upgradePlant.SetActive(canRise);
        unlockPlant.SetActive(!plant.unlock);
    }

    /// <summary>It is the player's now, or can do more.</summary>
    internal void AnimateStats()
    {
        picture.Put(new Sparks { Dock = Dock.Fill, Rate = 0, Speed = 190, Life = 0.9f, SparkSize = 15 }).Burst(30);
        // Setup replaces these rows, so after a purchase it has to come first; otherwise the
        // thanks go to rows that are about to vanish.
        foreach (var line in figures.Children)
            line.Thank();
    }

    /// <param name="canRise">Tells also what the next level adds.</param>
    internal static Row[] Figures(string name, int level, bool canRise)
    {
        // The higher level is looked up even when canRise is false; Line then drops its values.
        var (now, next) = (new PlantUtils(name, level), new PlantUtils(name, level + 1));
        return
        [
            .. Line("stat_health", "plants_health", now.Health?.Value, next.Health?.Value),
            .. Line("stat_armor", "plants_armor", now.Armor?.Value, next.Armor?.Value),
            .. Line("stat_healthregeneration", "plants_healing_per_sec", now.EffectOnObject?.Value, next.EffectOnObject?.Value),
            .. Line("stat_cdr", "plants_duration", now.Duration?.Value, next.Duration?.Value),
            .. Line("stat_physicalpower", "plants_damage", now.Damage?.Value, next.Damage?.Value),
            .. Line("stat_cdr", "plants_cooldown", now.Cooldown?.Value, next.Cooldown?.Value),
            .. Line("stat_criticalstrike", "plants_range", now.Range?.Value, next.Range?.Value),
        ];

        // Yields one row or none, so the spread above simply skips what doesn't apply. A null
        // value fails the comparison just as zero does. With 10 now and 12.5 later the gain is
        // 2.5; a missing later value counts as no change, not as a loss.
        IEnumerable<Row> Line(string sign, string key, float? value, float? later) =>
            value > 0 && !IsIdle(name, key) ? [Figure(sign, key, value.Value, canRise ? (later ?? value.Value) - value.Value : null)] : [];
    }

    /// <summary>
    /// Nobody pays for more of what a plant doesn't go by. Nothing hurts a trap, and it waits until somebody comes; the bulb bursts once, and soon; the
    /// artichoke only stands there.
    /// </summary>
    static bool IsIdle(string name, string figure) => name switch
    {
        "plant_catapult_trap" => figure is "plants_health" or "plants_duration" or "plants_cooldown",
        "plant_destroyer" => figure is "plants_duration" or "plants_cooldown",
        "plant_tank" => figure is "plants_cooldown" or "plants_range",
        _ => false,
    };

    /// <summary>
    /// A null gain hides the last label, while zero shows as "+0". Losses are negated before
    /// writing, so -0.5 becomes "−0.5" with a single sign, and a tiny one such as -0.003 is raised
    /// to 0 and reads "+0".
    /// </summary>
    static Row Figure(string sign, string key, float value, float? more) => new()
    {
        Gap = 8, Children =
        [
            new Image(Pictures.Find(sign)) { Size = new(22) },
            new Label { Key = key, Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run, Style = Theme.Body with { Size = 16 } },
            new Label(Write(value)) { Style = Theme.Number with { Size = 18 } },
            new Label(more < -0.005f ? $"−{Write(-more.Value)}" : $"+{Write(MathF.Max(0, more ?? 0))}")
            {
                IsActive = more is not null,
                Width = 46, Align = Align.End, Style = Theme.Number with { Size = 16, Colour = StatsController.More }
            },
        ],
    };

    /// <summary>
    /// Keeps two decimals at most and drops trailing zeros, so 2.50 is written with one decimal and
    /// 3 with none.
    /// </summary>
    static string Write(float value) => Localization.Number(value, "#,0.##");
}
