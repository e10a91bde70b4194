using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The numbers and words that fly up from units, used again and again.</summary>
public sealed class HUDSystemManager : Component
{
    public enum HudType { Health, PhysicalDamage, MagicDamage, XP }

    /// <summary>Full colours can't be read on the ground of the arena.</summary>
    const float paler = 0.6f;

    /// <summary>How strongly one reads what has happened to somebody else.</summary>
    const float ofOthers = 0.8f;

    readonly Dictionary<HudType, List<HUDText>> pools = [];
    readonly List<HUDText> words = [];

    /// <summary>Nothing flies up for what has been.</summary>
    public static HUDSystemManager? instance => World.IsCatchingUp ? null : World.Only<HUDSystemManager>();

    public void InitializeHUDText(HudType type, float value, HealthBarController bar) => Show(type, value, "", bar);
    public void InitializeHUDTextCrit(HudType type, float value, HealthBarController bar) => Show(type, value, "!!!", bar);

    public void InitializeDeffaultHUDText(string text, Palette.Colour colour, HealthBarController bar)
    {
        var word = Take(words, HUDMotion.Word, bar);
        word.Tint = Palette.Create(colour).Lighter(paler).With(colour == Palette.Colour.Magenta && !bar.IsMine ? ofOthers : 1);
        word.DisplayMessage(text, 100, bar);
        bar.addElement(word);
    }

    /// <summary>A blow that a shield has taken whole has no number: the shield shows it.</summary>
    void Show(HudType type, float value, string ending, HealthBarController bar)
    {
        if (MathF.Round(value) == 0)
            return;
        if (!pools.TryGetValue(type, out var pool))
            pools[type] = pool = [];
        var below = type == HudType.XP ? pool.Count(text => text != null && text.FliesFrom(bar)) : 0;
        var free = Take(pool, HUDMotion.Of(type), bar);
        var number = MathF.Round(value).ToString("0", System.Globalization.CultureInfo.InvariantCulture);
        free.DisplayMessage(type switch
        {
            HudType.Health => $"+ {number}{ending}",
            HudType.XP => $"+ {number} {Localization.Localize("xp_short")}{ending}",
            _ => $"- {number}{ending}",
        }, value, bar, below);
        bar.addElement(free);
    }

    /// <summary>A text that has flown before, or a new one.</summary>
    static HUDText Take(List<HUDText> pool, HUDMotion motion, HealthBarController bar)
    {
        pool.RemoveAll(text => text == null);
        var free = pool.Find(text => text.IsIdle);
        if (free is null)
            pool.Add(free = new(motion));
        free.MoveTo(bar);
        return free;
    }
}
