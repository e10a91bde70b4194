using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How one kind of text flies: for how long, how large it grows for a value, and from where to where.</summary>
/// <param name="Letters">Their height at scale 1.</param>
public sealed record HUDMotion(
    Colour Colour, float Letters, Func<float, float> Seconds, float SmallAt, Func<float, float> Scale, Func<Vector2> From, Func<Vector2> Way, float FadesFrom)
{
    /// <summary>Above this a heal would cover the fight.</summary>
    const float largestHeal = 0.9f;

    public static readonly HUDMotion
        Word = new(Colour.White, 20, _ => 1.1f, 0.4f, _ => 1, () => new(0, 26), () => new(0, Chance.Range(16f, 22f)), 0.6f),
        Damage = new(0xFFE9D2, 12, value => Math.Clamp(value / 100, 1, 2.5f), 0.4f, value => Math.Clamp(value / 90, 1.8f, 2.2f),
            () => default, () => new(Chance.Range(64f, 95f), Chance.Range(48f, 63f)), 0.5f) { IsThrown = true },
        Magic = Damage with { Colour = 0xD9A8FF },
        Health = new(0x9BE56B, 38, value => value < 67 ? 1.2f : value < 120 ? 1.7f : 2.5f, 0.2f,
            value => value < 67 ? 0.5f : MathF.Min(value / 200, largestHeal),
            () => new(Chance.Range(-50f, 49f), 6), () => new(0, 30), 0.5f),
        Experience = new(Theme.Gold, 17, value => value < 50 ? 1.2f : value < 150 ? 1.7f : 2.5f, 0.2f, value => Math.Clamp(value / 50, 1, 2),
            () => new(Chance.Range(-25f, 24f), 8), () => new(0, Chance.Range(40f, 54f)), 0.7f);

    /// <summary>Up first, then aside.</summary>
    public bool IsThrown { get; init; }

    public Vector2 After(float share) => IsThrown
        ? new(Smooth(share), 2 * Smooth((share + 1) / 2) - 1)
        : new(1 - (1 - share) * (1 - share));

    static float Smooth(float share) => share * share * (3 - 2 * share);

    public static HUDMotion Of(HUDSystemManager.HudType type) => type switch
    {
        HUDSystemManager.HudType.Health => Health,
        HUDSystemManager.HudType.PhysicalDamage => Damage,
        HUDSystemManager.HudType.XP => Experience,
        _ => Magic,
    };
}

/// <summary>One text above a unit. It flies, fades and is free again.</summary>
public sealed class HUDText : Label
{
    /// <summary>Of the scale, in a second.</summary>
    const float growth = 4.2f;

    /// <summary>A wave that falls at once leaves a number for each: they stand above each other.</summary>
    const float line = 15;

    readonly HUDMotion motion;
    HealthBarController? bar;
    Movement? flight;

    public HUDText(HUDMotion motion)
    {
        this.motion = motion;
        Style = Theme.Number with { Size = motion.Letters, Outline = 0.1f, OutlineColour = IsWord ? 0x3A1040 : Theme.Number.OutlineColour };
        Tint = motion.Colour;
        PassesPointer = true;
        Overflow = Overflow.Run;
    }

    public bool IsIdle { get; private set; } = true;
    public bool IsWord => ReferenceEquals(motion, HUDMotion.Word);

    public bool FliesFrom(HealthBarController bar) => !IsIdle && this.bar == bar;

    /// <param name="below">How many others of its kind fly there already.</param>
    public void DisplayMessage(string text, float value, HealthBarController bar, int below = 0)
    {
        this.bar = bar;
        IsIdle = false;
        Text = text;
        SetActive(true);
        var (seconds, largest, from, way) = (motion.Seconds(value), motion.Scale(MathF.Abs(value)), motion.From() + new Vector2(0, line * below), motion.Way());
        flight = this.Animate(seconds, Fly, Ease.Linear, HideMessage);

        void Fly(float t)
        {
            Position = from + way * motion.After(t);
            Scale = new(MathF.Min(largest, motion.SmallAt + growth * t * seconds));
            Alpha = t < motion.FadesFrom ? 1 : (1 - t) / (1 - motion.FadesFrom);
        }
    }

    public void HideMessage()
    {
        if (IsIdle)
            return;
        IsIdle = true;
        flight?.Stop();
        SetActive(false);
        bar.OrNull()?.removeElement(this);
        MoveTo((Element)Canvas!);
    }
}
