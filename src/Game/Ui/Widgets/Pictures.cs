using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The pictures of the interface: portraits of the game's own models, and a few signs.</summary>
public static class Pictures
{
    /// <summary>Finds or renders a picture by name. The content says how each one looks.</summary>
    public static Func<string, Sprite?> Find { get; set; } = _ => null;

    public static Sprite? AttackHero => Find("attack_hero");
    public static Sprite? AttackMinion => Find("attack_minion");
    public static Sprite? AttackTower => Find("attack_tower");
    public static Sprite? TakeOff => Find("glider_take_off");
    public static Sprite? Land => Find("glider_land");
    public static Sprite? Coin => Find("coin");
    public static Sprite? CameraLock => Find("camera_locked");
    public static Sprite? CameraFree => Find("camera_free");
    public static Sprite? Menu => Find("menu");
    public static Sprite? ArenaMap => Find("arena_map");

    public static Sprite? Bomb => Find("notice_bomb");

    /// <summary>Of all that a gift box may hold.</summary>
    public static IReadOnlyList<Sprite> PowerUps =>
        [.. Enumerable.Range(1, (int)PowerupBox.PowerupType.COUNT - 1).Select(kind => Find($"powerup_{(PowerupBox.PowerupType)kind}")).OfType<Sprite>()];

    public static Sprite? Sticker(int id) => Find($"sticker_{id}");
    public static Sprite? Hero(GameVars.TypeOfHero hero) => Find($"hero_{hero}");

    /// <summary>Players without a country fly the town's own; for a country whose flag isn't known there is none.</summary>
    public static Sprite? Flag(string country) => Find($"flag_{(country == "" ? "town" : country.ToUpperInvariant())}");

    public static Sprite? Weapon(Weapon weapon) => weapon.weaponImage == "" ? null : Find(weapon.weaponImage);
}
