using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>The pictures of the game by name. Nearly all are portraits of its own models, so every picture fits its model.</summary>
public static class Portraits
{
    static readonly uint[] cards = [0xC8553D, 0x8E5AA8, 0x3F6FB5, 0x4F9D55, 0xD08A34, 0x3F8E9A];

    /// <summary>What an ability is known by. The others are shown as the blow itself.</summary>
    static readonly Dictionary<string, string> props = new()
    {
        ["cop_1"] = "toaster", ["cop_1_2"] = "supply", ["cop_2"] = "tape", ["cop_2_2"] = "bomb",
        ["grandma_1"] = "cake", ["grandma_2"] = "dentures", ["amy_2"] = "tar", ["zedu_1"] = "paint", ["zedu_2"] = "rainbow",
        ["bo_ban_1"] = "firework", ["bo_ban_2"] = "rocket", ["mimi_1"] = "mimiTower", ["mimi_2"] = "hammer",
        ["joffrey_1"] = "jar", ["joffrey_2"] = "paper_plane", ["thief_1"] = "wheel", ["thief_2"] = "sack",
        ["foodini_1"] = "candy", ["foodini_2"] = "duck", ["fisherman_1"] = "octopus", ["fisherman_2"] = "hook",
        ["invalidos_1"] = "splat", ["hipster_1"] = "lightning", ["ninja_1"] = "donut",
    };

    static readonly Dictionary<string, Icon> signs = new()
    {
        ["attack_hero"] = Icons.Sword, ["leave"] = Icons.Back, ["camera_locked"] = Icons.Lock, ["camera_free"] = Icons.Camera,
    };

    static readonly Dictionary<string, Sprite?> known = [];

    /// <summary>Null when there is nothing of that name.</summary>
    public static Sprite? Find(string name) => known.TryGetValue(name, out var picture) ? picture : known[name] = Make(name);

    static Sprite? Make(string name)
    {
        if (signs.TryGetValue(name, out var sign))
            return sign;
        if (name.StartsWith("hero_"))
            return Model(name[5..]) is { } hero ? Of(hero, CardOf(name[5..]), isBust: true) : null;
        if (name.StartsWith("weapon_"))
            return Ability(name[7..]);
        return Model(name switch { "attack_minion" => "minion1", "attack_tower" => "tower0", _ => name }) is { } model ? Of(model) : null;
    }

    static Portrait? Ability(string name)
    {
        var slot = name.IndexOfAny(['0', '1', '2']);
        if (slot < 1 || Model(name[..(slot - 1)]) is not { } hero)
            return null;
        var card = CardOf(hero.Name);
        if (props.TryGetValue(name, out var prop))
            return Of(Figures.Get(prop), card);
        var strike = hero.Clips[name[slot] == '0' ? "Strike" : $"Strike{name[slot]}"];
        var fires = Array.Find(strike.Events, happening => happening.Name == "fireWeapon").At;
        return new(() => hero.Shape) { Card = card, Clip = strike, At = fires, Heading = 35, Zoom = 1.15f };
    }

    /// <summary>Any model, by default whole and without a card.</summary>
    public static Portrait Of(Model model, uint? card = null, bool isBust = false, int size = 256) =>
        new(() => model.Shape, size, size) { Card = card, IsBust = isBust, Clip = model.Clips.GetValueOrDefault("Idle"), Pitch = isBust ? 6 : model.Height < 0.2f ? 55 : 14 };

    static uint CardOf(string hero) => cards[Math.Max(0, Figures.Heroes.ToList().FindIndex(model => model.Name == hero)) % cards.Length];

    static Model? Model(string name) => Figures.All.FirstOrDefault(model => model.Name == name);
}
