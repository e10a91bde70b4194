using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How one kind of text flies: how long and how large for a value, and from where to where.</summary>
public sealed record HUDMotion(Colour Colour, Func<float, float> Seconds, Func<float, float> Size, Vector2 From, Func<Vector2> To, float FadesFrom)
{
    public static readonly HUDMotion
        Word = new(Colour.White, _ => 0.9f, _ => 0.72f, new(0, 10), () => new(0, Chance.Range(26f, 32f)), 0.55f),
        Damage = new(0xFFE9D2, value => Math.Clamp(value / 100, 1, 2.5f), value => Math.Clamp(value / 90, 1.8f, 2.2f) / 1.8f,
            new(10, 4), () => new(Chance.Range(50f, 76f), Chance.Range(40f, 52f)), 0.5f),
        Magic = Damage with { Colour = 0xD9A8FF },
        Health = new(0x9BE56B, value => value < 67 ? 1.2f : value < 120 ? 1.7f : 2.5f, value => value < 67 ? 0.8f : 1,
            new(-30, 6), () => new(Chance.Range(-50f, -30f), Chance.Range(30f, 42f)), 0.5f),
        Experience = new(Theme.Gold, value => value < 50 ? 1.2f : value < 150 ? 1.7f : 2.5f, value => Math.Clamp(value / 50, 1, 1.3f),
            new(0, 8), () => new(Chance.Range(-25f, 25f), Chance.Range(48f, 62f)), 0.7f);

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
    readonly HUDMotion motion;
    HealthBarController? bar;
    Movement? flight;

    public HUDText(HUDMotion motion)
    {
        this.motion = motion;
        (Style, Tint, PassesPointer, Overflow) = (Theme.Number with { Size = 21, Outline = 0.1f }, motion.Colour, true, Overflow.Run);
    }

    public bool IsIdle { get; private set; } = true;
    public bool IsWord => ReferenceEquals(motion, HUDMotion.Word);

    public void DisplayMessage(string text, float value, HealthBarController bar)
    {
        (this.bar, IsIdle, Text) = (bar, false, text);
        SetActive(true);
        var (seconds, size, goal) = (motion.Seconds(value), motion.Size(value), motion.To());
        flight = this.Animate(seconds, Fly, Ease.Linear, HideMessage);

        void Fly(float t)
        {
            Position = Vector2.Lerp(motion.From, goal, 1 - (1 - t) * (1 - t));
            Scale = new(size * MathF.Min(1, 0.4f + t * seconds * 5));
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
