using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What a tower shows beside itself: whom it aims at, how far it reaches, who attacks it, and that it has fallen.</summary>
static class TowerLooks
{
    const int mostShields = 5;

    static readonly Vector3 highestWall = new(1.46f, 2.32f, 0.26f), highestWallOfHall = new(3.2f, 3.84f, -0.74f);

    public static TowerView View(SceneObject root, SceneObject body, SceneObject gun, SceneObject muzzle, float radius, float height) =>
        root.Add(new TowerView
        {
            head = gun.Transform, shootingPoint = muzzle.Transform, animator = gun.Get<Animator>(), towerStatue = body,
            laser = muzzle.Add(new Beam { IsOn = false }), smokeParticle = Smoke(root, radius), minionHoldingFlag = FlagBearer(root, isHall: radius > 3),
            _shieldVisualController = Shields(body, radius, height),
        });

    /// <summary>Green, yellow and red; the ring's size is the tower's to say.</summary>
    public static TowerRangeIndicator Range(SceneObject root)
    {
        var range = root.Child("range");
        SceneObject Ring(uint colour) => GroundMarks.Hidden(range, new()
        {
            Form = MarkForm.Ring, Reach = 1 / TowerRangeIndicator.SizePerRange, Colour = colour, Line = 0.2f,
        });
        return range.Add(new TowerRangeIndicator { rangeIndicators = [Ring(0x66E05A), Ring(SideColours.Own), Ring(SideColours.Foe)] });
    }

    /// <summary>How near a bomb has to be brought. Only its carrier sees it.</summary>
    public static TouchDownIndicator TouchDown(SceneObject root)
    {
        var ring = root.Child("touchdown");
        // A little inside of the ring that shows how far the tower shoots.
        ring.Add(new GroundMark { Form = MarkForm.Disc, Reach = 0.94f / TowerRangeIndicator.SizePerRange, Colour = SideColours.Own, Fill = 0.2f, Line = 0.3f });
        var indicator = ring.Add(new TouchDownIndicator());
        indicator.SetSize(GameVars.DETONATOR_PASS_RANGE * TowerRangeIndicator.SizePerRange); // for those without a weapon
        return indicator;
    }

    /// <summary>Shields, one more for each hero that attacks.</summary>
    static ShieldVisualController Shields(SceneObject parent, float radius, float height)
    {
        var all = parent.Child("shields", new(0, height * 0.62f, 0));
        for (var count = 1; Animation.IsSeen && count <= mostShields; count++)
        {
            var group = all.Child($"{count} shields");
            for (var shield = 0; shield < count; shield++)
            {
                var heading = shield * 360 / count;
                group.Prop("tower_shield", Vector3.Transform(new(0, 0, radius + 0.9f), Turn.Heading(heading)), heading: heading);
            }
            group.SetActive(false);
        }
        return parent.Add(new ShieldVisualController { shields = all });
    }

    static SceneObject FlagBearer(SceneObject root, bool isHall)
    {
        var item = root.Child("flag bearer");
        item.Acting("minion1", isHall ? highestWallOfHall : highestWall, isHall ? 1.5f : 1.2f);
        item.Prop("flag", new(0, isHall ? 1 : 0.4f, 0), isHall ? 1.2f : 0.65f);
        return item;
    }

    static SceneObject Smoke(SceneObject parent, float radius)
    {
        var item = parent.Child("smoke", new(0, 1, 0));
        item.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 24, Rate = 5, Duration = 6, Room = new(radius * 0.8f, 0.6f, radius * 0.8f),
            Colour = 0xCFC6B8, ColourAtEnd = 0x8C86A0, Size = 0.9f + radius * 0.35f, Grows = 1.8f, Life = 1.6f, Way = new(0, 1.8f, 0), Drag = 0.4f,
        });
        return item;
    }
}
