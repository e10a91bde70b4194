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
        Power(healtRegeneration, "Effect.Powerup.AreaHealthRegeneration", GameVars.TypeOfCategory.powerup_healing),
        Power(speedIncrease, "Effect.Powerup.SpeedIncrease", GameVars.TypeOfCategory.powerup_speed),
        Power(invisibility, "Effect.Powerup.Invisibility", GameVars.TypeOfCategory.powerup_invisibility),
        Power(airStrike, "Effect.Powerup.AirStrike", GameVars.TypeOfCategory.powerup_airstrike, new() { IsGroundable = true },
            WeaponRangeIndicator.Types.RangedArea, Effects.EggsReach),
        Power(mines, "Effect.Powerup.Mines", GameVars.TypeOfCategory.powerup_mines),
        Power(slowEnemy, "Effect.Powerup.Slow", GameVars.TypeOfCategory.powerup_slow, new(), WeaponRangeIndicator.Types.Circle),
        Power(swapPlayer, "Effect.Powerup.Swap", GameVars.TypeOfCategory.powerup_swap, new(), WeaponRangeIndicator.Types.Circle),
        Power(tomachawk, "Effect.Powerup.Tomachawk", GameVars.TypeOfCategory.powerup_tomachawk),
    ];

    /// <summary>The player of an automatic battle aims at the ground, wherever he likes.</summary>
    public static IEnumerable<Template> OfBattles =>
    [
        Power(airStrike, "Effect.Battle.Comets", GameVars.TypeOfCategory.powerup_airstrike),
        Power(slowEnemy, "Effect.Battle.Slow", GameVars.TypeOfCategory.powerup_slow),
        .. All.Where(power => power.Name is not (nameof(airStrike) or nameof(slowEnemy))),
    ];

    static Template Power(PowerupBox.PowerupType type, string effect, GameVars.TypeOfCategory category, WeaponParameters? manner = null,
        WeaponRangeIndicator.Types aim = default, float radius = 0) => new(type.ToString(), () =>
    {
        var item = new SceneObject(type.ToString());
        manner ??= new() { IsImmediate = true };
        var weapon = HeroKit.Cast(item, effect, new()
        {
            IsGroundable = manner.IsGroundable, IsImmediate = manner.IsImmediate, IsPowerup = true,
        });
        var info = weapon._info;
        (info.Index, info.CategoryType, info.AnimationIndex) = (ObjectActor.PowerUpSlot, category, GameVars.noAnimationIndex);
        (info.NameLocalizationKey, info.DescriptionLocalizationKey, info.WeaponImage) = ($"powerup_{type}", $"powerup_{type}_text", $"powerup_{type}");
        return manner.IsImmediate ? item : HeroKit.Aimed(weapon, aim, radius).Object;
    });

    /// <summary>It turns on its place, so that one sees it from afar.</summary>
    static SceneObject Make(PowerupBox box, string figure)
    {
        const float reach = 1.4f;
        var item = new SceneObject(figure);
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
        item.Add(box);
        return item;
    }
}
