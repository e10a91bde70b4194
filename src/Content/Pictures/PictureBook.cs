using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The pictures of the interface by name, each made when it is first seen.</summary>
public static class PictureBook
{
    const uint violet = 0x8E5AA8, rust = 0xC8553D, blue = 0x3F6FB5, green = 0x4F9D55, gold = 0xD9A03C, teal = 0x3A9A9A;
    static readonly uint[] cards = [violet, rust, blue, green, gold, teal];

    static readonly Dictionary<string, Func<Sprite>> recipes = new()
    {
        ["attack_hero"] = () => Icons.Sword, ["attack_minion"] = () => Signs.Minion, ["attack_tower"] = () => Signs.Tower,
        ["glider_take_off"] = () => Signs.TakeOff, ["glider_land"] = () => Signs.Land,
        ["coin"] = () => Icons.Coin, ["camera_locked"] = () => Signs.CameraLocked, ["camera_free"] = () => Signs.CameraFree,
        ["leave"] = () => Icons.Close, ["menu"] = () => Icons.Menu, ["arena_map"] = Signs.Map,

        ["weapon_cop_1"] = () => Thing("toaster", blue), ["weapon_cop_1_2"] = () => Icons.Shield,
        ["weapon_cop_2"] = () => Thing("tape", gold, tilt: -20), ["weapon_cop_2_2"] = () => Thing("donut", rust, tilt: -50),
        ["weapon_grandma_1"] = () => Thing("cake", violet, tilt: -16), ["weapon_grandma_2"] = () => Thing("dentures", teal, tilt: -14),
        ["weapon_butcher_1"] = () => InHand("butcher", rust), ["weapon_butcher_2"] = () => Snapshot.Of(Figures.Get("butcher"), gold, turn: 30, tilt: -24, roll: 38, room: 1.0f),

        ["power_shield"] = () => Icons.Shield, ["power_rangedHealth"] = () => Icons.Heart, ["power_reflectDamage"] = () => Signs.Mirror,
    };

    static readonly Dictionary<string, Sprite?> made = [];

    public static void Open() => Pictures.Find = Find;

    static Sprite? Find(string name) => made.TryGetValue(name, out var known) ? known : made[name] = Make(name);

    static Sprite? Make(string name)
    {
        if (recipes.TryGetValue(name, out var recipe))
            return recipe();
        var hero = name.Split('_', 2)[^1];
        if (name.StartsWith("hero_") && Enum.TryParse<GameVars.TypeOfHero>(hero, out var type) && type != GameVars.TypeOfHero.undefined)
            return Portrait(hero, cards[(int)type % cards.Length]);
        return null;
    }

    static Picture Portrait(string hero, uint card) => Snapshot.Of(Figures.Get(hero), card, room: 1.06f, shift: new(0, -0.12f), joints: ["Head"]);
    static Picture Thing(string figure, uint card, float tilt = -12) => Snapshot.Of(Figures.Get(figure), card, turn: 32, tilt: tilt, room: 1.35f);
    static Picture InHand(string hero, uint card) => Snapshot.Of(Figures.Get(hero), card, turn: 150, roll: 24, joints: ["Prop"], only: true, room: 1.3f);
}
