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
        ["menu"] = () => Icons.Menu, ["arena_map"] = Signs.Map,
        ["map_flag"] = () => Signs.Flag(0xFFFFFF),
        ["map_manhole"] = () => Signs.Manhole, ["map_bomb"] = () => Signs.BombOnMap, ["map_gate"] = () => Signs.Gate, ["map_gate_shut"] = () => Signs.GateShut,
        ["boss"] = () => Of(Figures.Get("miniBoss"), joints: ["Head"]),
        ["notice_flag"] = () => Signs.Flag(0xFFFFFF), ["notice_flag_friend"] = () => Signs.Flag(0x319AFF), ["notice_flag_foe"] = () => Signs.Flag(0xFF61CB),
        ["notice_flags_friend"] = () => Signs.BothFlags(0x319AFF), ["notice_flags_foe"] = () => Signs.BothFlags(0xFF61CB),
        ["notice_bomb"] = () => Signs.Bomb, ["notice_lava"] = () => Icons.Flame,

        ["weapon_cop_1"] = () => Thing("toaster", blue), ["weapon_cop_1_2"] = () => Thing("tower_shield", gold),
        ["weapon_cop_2"] = () => Thing("tape", gold), ["weapon_cop_2_2"] = () => Thing("donut", rust, pitch: 50),
        ["weapon_grandma_1"] = () => Thing("cake", violet), ["weapon_grandma_2"] = () => Thing("dentures", teal),
        ["weapon_butcher_1"] = () => InHand("butcher", rust), ["weapon_chimney_1"] = () => InHand("chimney", teal, pitch: 65),
        ["weapon_amy_1"] = () => Thing("tar", gold, pitch: 55), ["weapon_zedu_1"] = () => Thing("paint", rust, pitch: 55),
        ["weapon_zedu_2"] = () => Thing("rainbow", blue),
        ["weapon_bo_ban_1"] = () => Thing("rocket", green), ["weapon_bo_ban_2"] = () => Thing("jinjang", teal, pitch: 55),
        ["weapon_mimi_1"] = () => Thing("hammer", violet), ["weapon_mimi_2_tower"] = () => Thing("mimiTower", teal),
        ["weapon_mimi_2"] = () => Thing("wall_small", blue),
        ["weapon_joffrey_1"] = () => Thing("paper_plane", blue), ["weapon_joffrey_2"] = () => Thing("jar", violet),
        ["weapon_thief_2"] = () => Thing("wheel", violet), ["weapon_thief_1_other"] = () => Thing("sack", rust),
        ["weapon_foodini_1"] = () => Thing("pig", teal), ["weapon_foodini_2"] = () => Thing("candy", violet),
        ["weapon_foodini_2_other"] = () => Thing("duck", violet),
        ["weapon_fisherman_1"] = () => Thing("hook", rust), ["weapon_fisherman_2"] = () => Thing("octopus", teal),
        ["weapon_invalidos_2"] = () => Thing("tomato", teal), ["weapon_hipster_2"] = () => Thing("lightning", green),
        ["weapon_ninja_1"] = () => Thing("donut", rust, pitch: 50),
        ["weapon_hipster_2_again"] = () => ItemSigns.Boot, ["weapon_amy_2_again"] = () => ItemSigns.Boot, ["weapon_zedu_1_again"] = () => ItemSigns.Boot,

        ["soft"] = () => Icons.Coin, ["hard"] = () => Icons.Gem, ["xp"] = () => HubSigns.Experience,
        ["key"] = () => HubSigns.Key, ["ticket"] = () => HubSigns.Ticket,
        ["commonDust"] = () => HubSigns.CommonDust, ["rareDust"] = () => HubSigns.RareDust, ["epicDust"] = () => HubSigns.EpicDust,
        ["card_common"] = () => HubSigns.Card(0x9AA8C8, 0x6C7A9A), ["card_rare"] = () => HubSigns.Card(0xF0B850, 0xB87C28),
        ["card_epic"] = () => HubSigns.Card(0xF07CC8, 0xB03C8C), ["heroTile"] = () => HubSigns.HeroTile, ["skinTile"] = () => HubSigns.SkinTile,
            ["skyline"] = () => HubSigns.Skyline,
        ["book"] = () => HubSigns.Book, ["gender_male"] = () => HubSigns.Male, ["gender_female"] = () => HubSigns.Female, ["gender_hidden"] = () => Icons.Lock,
        ["rays"] = Lights.Rays, ["glow"] = Lights.Glow,

        ["powerup_healtRegeneration"] = () => Icons.Heart, ["powerup_speedIncrease"] = () => Icons.Bolt, ["powerup_invisibility"] = () => Icons.Eye,
        ["powerup_airStrike"] = () => Icons.Flame, ["powerup_mines"] = () => Signs.Bomb, ["powerup_slowEnemy"] = () => Icons.Clock,
        ["powerup_swapPlayer"] = () => Icons.Friends, ["powerup_tomachawk"] = () => Icons.Sword,
        ["item_head"] = () => ItemSigns.Cap, ["item_ring"] = () => ItemSigns.Ring, ["item_weapons"] = () => Icons.Sword,
        ["item_legs"] = () => ItemSigns.Trousers,
        ["item_boots"] = () => ItemSigns.Boot, ["item_chest"] = () => ItemSigns.Vest, ["item_recall"] = () => Icons.Home,
        ["item_paraglyder"] = () => Signs.TakeOff,
        ["item_healing"] = () => ItemSigns.Salve, ["item_respawn"] = () => Icons.Heart,

        ["powerup_healtRegeneration"] = () => ItemSigns.Salve, ["powerup_speedIncrease"] = () => ItemSigns.Boot,
        ["powerup_invisibility"] = () => ItemSigns.Ghost,
        ["powerup_airStrike"] = () => ItemSigns.Egg, ["powerup_mines"] = () => Thing("mine", rust, pitch: 50), ["powerup_slowEnemy"] = () => ItemSigns.Snail,
        ["powerup_swapPlayer"] = () => ItemSigns.Swap, ["powerup_tomachawk"] = () => Thing("rocket", violet),

        ["stat_health"] = () => Icons.Heart, ["stat_healthregeneration"] = () => ItemSigns.Salve, ["stat_armor"] = () => Icons.Shield,
        ["stat_magicresistance"] = () => ItemSigns.Charm, ["stat_speed"] = () => ItemSigns.Boot, ["stat_physicalpower"] = () => Icons.Sword,
        ["stat_spellpower"] = () => Icons.Flame, ["stat_attackspeed"] = () => Icons.Bolt, ["stat_magicpenetration"] = () => ItemSigns.BrokenCharm,
        ["stat_armorpenetration"] = () => ItemSigns.BrokenShield, ["stat_lifesteal"] = () => ItemSigns.Fangs, ["stat_cdr"] = () => Icons.Clock,
        ["stat_criticalstrike"] = () => ItemSigns.Target,
        ["role_tank"] = () => Icons.Shield, ["role_support"] = () => Icons.Heart, ["role_fighter"] = () => Icons.Sword,
        ["role_marksman"] = () => ItemSigns.Target, ["role_mage"] = () => HubSigns.Wand, ["role_assassin"] = () => HubSigns.Dagger,

        ["battle_airStrike"] = () => ItemSigns.Comet, ["battle_healtRegeneration"] = () => Icons.Heart, ["battle_slowEnemy"] = () => ItemSigns.Snail,

        ["plant_Range"] = () => Thing("plant_range", violet), ["plant_Heal"] = () => Thing("plant_health", green),
        ["plant_Tank"] = () => Thing("plant_tank", teal),
        ["plant_Destroyer"] = () => Thing("plant_destroyer", rust), ["plant_Vulcano"] = () => Thing("plant_vulcano", gold),
        ["plant_Catapult"] = () => Thing("plant_catapult_trap", rust, pitch: 50),
        ["plant_CatapultRange"] = () => Thing("plant_catapult_range", blue),

        ["power_shield"] = () => Seen("power_shield"), ["power_rangedHealth"] = () => Seen("power_heart"), ["power_reflectDamage"] = () => Seen("power_mirror"),
        ["power_recall"] = () => Icons.Home, ["power_flash"] = () => Icons.Bolt, ["power_regeneration"] = () => Icons.Leaf,
        ["power_umbrella"] = () => Thing("umbrella_of_justice", green), ["power_stun"] = () => Icons.Star,
    };

    /// <summary>What isn't seen best from the front and in 256 x 256: wares and gliders from above, large things in large.</summary>
    static readonly (string Begins, View View)[] views =
    [
        ("glider_", new(Pitch: 38, Heading: 28, Zoom: 1.05f)), ("ware_shopDeck3", new(320, Pitch: 24, Heading: 12, Zoom: 1.06f)),
        ("ware_", new(320, Pitch: 24, Heading: 24, Zoom: 1.06f)), ("prize_", new(Pitch: 20, Heading: 14, Zoom: 1.05f)),
        ("power_", new(400, Heading: 16)), ("dream_", new(400, Heading: 16)), ("pedestal_", new(420, 200, Pitch: 16, Heading: 0, Zoom: 1.1f)),
        ("setting_", new(Pitch: 26, Heading: 24, Zoom: 1.05f)),
    ];

    const string usual = "_skin_0";

    static readonly Dictionary<string, Sprite?> made = [];

    public static void Open()
    {
        Pictures.Find = Find;
        ScreenEffects.Open();
    }

    internal static bool Has(string name) => recipes.ContainsKey(name);

    /// <summary>Also of a figure that has no recipe of its own.</summary>
    internal static bool Shows(string name) => Has(name) || name.StartsWith("toy_") && Figures.Knows(name[4..]);
    static Sprite? Find(string name) => made.TryGetValue(name, out var known) ? known : made[name] = Make(name);

    static Sprite? Make(string name)
    {
        if (recipes.TryGetValue(name, out var recipe))
            return recipe();
        if (name.StartsWith("flag_"))
            return Flags.Of(name[5..]);
        if (name.StartsWith("sticker_"))
            return int.TryParse(name[8..], out var id) ? Stickers.All.ElementAtOrDefault(id) : null;
        // Everybody shows himself as one of the heroes, each time in another dress.
        if (name.StartsWith("avatar_") && int.TryParse(name[7..], out var avatar) && avatar > 0)
            return Find($"face_{DressOf(avatar)}");
        if (name.IndexOf("_avatar_") is > 0 and var kindEnds && int.TryParse(name[(kindEnds + 8)..], out avatar) && avatar > 0)
            return Find($"{name[..kindEnds]}_{DressOf(avatar)}");
        // Players with a newer program may wear what isn't known here.
        if (name.IndexOf("_skin_") is > 0 and var dress && !Figures.Knows(name[(name.IndexOf('_') + 1)..]))
            return name[dress..] == usual ? null : Find(name[..dress] + usual);
        // Any model, without a card behind it: "toy_barrel" whole, "face_cop_skin_1" from the shoulders up, "hanging_cop_skin_1" from a glider.
        if (name.StartsWith("toy_"))
            return Seen(name[4..]);
        if (name.StartsWith("flying_")) // a glider from the side, with somebody below it
            return Of(Figures.Get(name[7..]), pitch: 12);
        // Somebody who fills a page: "big_cop_skin_1" looks to the right, "left_" to the left, and "glad_" cheers.
        if (name.StartsWith("big_"))
            return Large(name[4..], "Idle", 0, heading: -22);
        if (name.StartsWith("left_"))
            return Large(name[5..], "Idle", 0, heading: 22);
        if (name.StartsWith("glad_"))
            return Large(name[5..], "Cheer", 0.4f, heading: 22);
        if (name.StartsWith("hanging_"))
            return Of(Figures.Get(name[8..]), pitch: 12, clip: Postures.Hanging(Figures.Get(name[8..])).States[0].Clip);
        // On one line with others, each in his own size: "stands_cop_skin_1", with the arms up "cheers_", and with the head down "sulks_".
        if (name.StartsWith("stands_"))
            return InTeam(Figures.Get(name[7..]), model => model.Clips["Idle"], 0);
        if (name.StartsWith("cheers_"))
            return InTeam(Figures.Get(name[7..]), model => model.Clips["Cheer"], 0.22f);
        if (name.StartsWith("sulks_"))
            return InTeam(Figures.Get(name[6..]), model => Postures.Sulking(model).States[0].Clip, 0.6f);
        if (name.StartsWith("face_"))
            return Of(Figures.Get(name[5..]), CardOf(Figures.Heroes.First(hero => name[5..].StartsWith(hero.Name))), joints: ["Head"]);
        var (kind, hero) = (name.Split('_')[0], Figures.Heroes.FirstOrDefault(hero => name.Contains('_' + hero.Name)));
        return hero is null ? null : kind switch
        {
            "hero" => Of(hero, CardOf(hero), joints: ["Head"]),
            "weapon" => Blow(hero, name.First(char.IsDigit)),
            _ => null,
        };
    }

    static Portrait InTeam(Model model, Func<Model, Clip> clip, float at) => new(() => model.Shape, 512, 512)
    {
        Clip = clip(model), At = at, Pitch = 6, Heading = 8, Sees = 3.1f
    };

    static string DressOf(int avatar) => $"{Figures.Heroes[(avatar - 1) % Figures.Heroes.Count].Name}_skin_{(avatar - 1) / Figures.Heroes.Count % 2}";

    static uint CardOf(Model hero) => cards[Figures.Heroes.ToList().IndexOf(hero) % cards.Length];

    /// <summary>Any model, whole or only about some joints.</summary>
    public static Portrait Of(Model model, uint? card = null, float pitch = 8, string[]? joints = null, int size = 256, Clip? clip = null) =>
        new(() => model.Shape, size, size)
    {
        Card = card, Clip = clip ?? model.Clips.GetValueOrDefault("Idle"), Pitch = pitch, Joints = joints ?? [], Below = joints is null ? 0 : 0.42f,
    };

    /// <summary>Any figure as it is seen best.</summary>
    static Portrait Seen(string figure)
    {
        var model = Figures.Get(figure);
        var view = Array.Find(views, one => figure.StartsWith(one.Begins)).View ?? new(Pitch: 12);
        return new(() => model.Shape, view.Width, view.Height > 0 ? view.Height : view.Width)
        {
            Clip = model.Clips.GetValueOrDefault("Idle"), Pitch = view.Pitch, Heading = view.Heading, Zoom = view.Zoom
        };
    }

    static Portrait Large(string figure, string clip, float at, float heading)
    {
        var model = Figures.Get(figure);
        return new(() => model.Shape, 480, 480) { Clip = model.Clips.GetValueOrDefault(clip), At = at, Pitch = 10, Heading = heading };
    }

    static Portrait Thing(string figure, uint card, float pitch = 14) => Of(Figures.Get(figure), card, pitch);

    static Portrait InHand(string hero, uint card, float pitch = 8) => new(() => Figures.Get(hero).Shape)
    {
        Card = card, Heading = 150, Pitch = pitch, Roll = 24, Joints = ["Prop"], IsAlone = true
    };

    /// <summary>The hero at the moment of the strike.</summary>
    static Portrait Blow(Model hero, char slot)
    {
        var strike = hero.Clips[slot == '0' ? "Strike" : $"Strike{slot}"];
        return new(() => hero.Shape)
        {
            Card = CardOf(hero), Clip = strike, At = Array.Find(strike.Events, happening => happening.Name == "fireWeapon")?.At ?? 0, Heading = 35,
            Zoom = 1.15f
        };
    }

    sealed record View(int Width = 256, int Height = 0, float Pitch = 8, float Heading = 20, float Zoom = 1);
}
