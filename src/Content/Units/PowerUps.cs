using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;
using static Ruckus.Game.PowerupBox.PowerupType;

namespace Ruckus.Content;

/// <summary>The boxes that lie in the arena, and the weapons for one shot in them.</summary>
public static class PowerUps
{
    public static readonly Template
        Box = new("powerup_box", () => Make(new PowerupBox(), "powerup_box")),
        SpecialBox = new("powerup_box_special", () => Make(new SpecialPowerUpBox(), "powerup_box_special"));

    /// <summary>Where one box after the other comes.</summary>
    public static PowerUpsRespown Place(SceneObject parent, Vector3 place)
    {
        var root = parent.Child("gift", place);
        Making.SeenByAll(root);
        return root.Add(new PowerUpsRespown
        {
            powerup = Box, clock = root.Add(new GroundMark
            {
                Form = MarkForm.Clock, Reach = 1.4f, Line = 0.2f, Fill = 0.2f, Colour = PlaceSign.Free, IsOn = false
            }),
        });
    }

    public static IEnumerable<Template> All =>
    [
        Power(healtRegeneration, "AreaHealthRegeneration", GameVars.TypeOfCategory.powerup_healing,
            weapon => [("power_heals", RangedHealthRegenerationEffect.HealOf(weapon)), Lasts(weapon)]),
        Power(speedIncrease, "SpeedIncrease", GameVars.TypeOfCategory.powerup_speed, weapon =>
        {
            var (share, seconds) = SpeedIncreaseEffect.GainOf(weapon.weaponStats, weapon.owner);
            return [("power_faster", share * 100), ("power_lasts", seconds)];
        }),
        Power(invisibility, "Invisibility", GameVars.TypeOfCategory.powerup_invisibility, weapon => [Lasts(weapon)]),
        Power(airStrike, "AirStrike", GameVars.TypeOfCategory.powerup_airstrike, weapon =>
        [
            ("ability_damage", AirStrikeEffect.DamageOf(weapon)), Lasts(weapon)
        ],
            new() { IsGroundable = true }, WeaponRangeIndicator.Types.RangedArea, Effects.EggsReach),
        Power(mines, "Mines", GameVars.TypeOfCategory.powerup_mines, weapon =>
        [
            ("power_damage_each", MinesEffect.DamageOf(weapon.weaponStats, weapon.owner)), ("power_lasts", MinesEffect.DurationOf(weapon.weaponStats))
        ]),
        Power(slowEnemy, "Slow", GameVars.TypeOfCategory.powerup_slow, weapon => [("power_slower", SlowEnemyEffect.speedReduceFactor * 100), Lasts(weapon)],
            new(), WeaponRangeIndicator.Types.Circle),
        Power(swapPlayer, "Swap", GameVars.TypeOfCategory.powerup_swap, _ => [], new(), WeaponRangeIndicator.Types.Circle),
        Power(tomachawk, "Tomachawk", GameVars.TypeOfCategory.powerup_tomachawk,
            weapon =>
            [
                ("power_damage_each", TomachawkMainEffect.DamageOf(weapon.weaponStats, weapon.owner) * GameRoom.ArenaFactor(GameVars.ArenaModifier_Powerups))
            ]),
    ];

    /// <summary>The player of an automatic battle aims at the ground, wherever he likes.</summary>
    public static IEnumerable<Template> OfBattles =>
    [
        Power(airStrike, "Comets", GameVars.TypeOfCategory.powerup_airstrike, _ => []),
        Power(slowEnemy, "SlowField", GameVars.TypeOfCategory.powerup_slow, _ => []),
        .. All.Where(power => power.Name is not (nameof(airStrike) or nameof(slowEnemy))),
    ];

    static (string, float) Lasts(Weapon weapon) => ("power_lasts", weapon.weaponStats.Duration);

    static Template Power(PowerupBox.PowerupType type, string effect, GameVars.TypeOfCategory category, Func<Weapon, (string, float)[]> tells,
        WeaponParameters? manner = null, WeaponRangeIndicator.Types aim = default, float radius = 0) => new(type.ToString(), () =>
    {
        var item = new SceneObject(type.ToString());
        manner ??= new() { IsImmediate = true };
        var weapon = HeroKit.Cast(item, $"Effect.Powerup.{effect}", new()
        {
            IsGroundable = manner.IsGroundable, IsImmediate = manner.IsImmediate, IsPowerup = true,
        });
        var info = weapon._info;
        info.Index = ObjectActor.PowerUpSlot;
        info.CategoryType = category;
        info.AnimationIndex = GameVars.noAnimationIndex;
        info.Tells = tells;
        info.NameLocalizationKey = $"powerup_{type}";
        info.DescriptionLocalizationKey = $"powerup_{type}_text";
        info.WeaponImage = $"powerup_{type}";
        return manner.IsImmediate ? item : HeroKit.Aimed(weapon, aim, radius).Object;
    });

    /// <summary>The box turns on its place, so that one sees it from afar.</summary>
    static SceneObject Make(PowerupBox box, string figure)
    {
        const float reach = 1.4f;
        var item = new SceneObject(figure) { Layer = Layers.Of("coins") };
        item.Add<NetworkView>();
        box.sensor = item.Add(new SphereCollider { IsSensor = true, Radius = reach, Notices = Layers.Mask("TeamA", "TeamB") });
        box.meshRendererParent = item.Child("box");
        var turning = box.meshRendererParent.Child("turning", new(0, 0.35f, 0));
        turning.Add(new CircularVFX { speed = 60 });
        turning.Prop(figure);
        box.meshRendererParent.Add(new GroundMark { Form = MarkForm.Ring, Reach = reach, Colour = 0xF5C93C, Line = 0.09f, Opacity = 0.8f });
        box.meshRendererParent.Add(new Particles
        {
            Form = ParticleForm.Star, Rate = 3, Room = new(0.8f, 0.6f, 0.8f), Colour = 0xFFE268, Size = 0.26f, Way = new(0, 1.4f, 0), Spin = 120
        });
        box._powerupTrail = box.meshRendererParent.Child("trail").Add(new Particles
        {
            Form = ParticleForm.Star, RateByWay = 5, Life = 0.5f, Size = 0.35f, Colour = 0xFFE27A, Glows = true, Spin = 200, IsOn = false
        });
        item.Add(box);
        return item;
    }
}
