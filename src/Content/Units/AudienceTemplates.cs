using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What an audience can let happen in an arena.</summary>
static class AudienceTemplates
{
    static readonly Template
        comet = new("audience comet", Comet), herd = new("audience herd", Herd),
        piano = new("audience piano", () => Dropped("piano", 0, rolls: false)), straw = new("audience straw", () => Dropped("straw", 1.08f, rolls: true)),
        box = new("audience box", Box);

    public static IEnumerable<Template> All => [comet, herd, piano, straw, box];

    /// <summary>All of it, in the order of its numbers.</summary>
    /// <param name="reach">How far from the middle the ways begin and end.</param>
    public static void Build(SceneObject scene, float reach)
    {
        var shows = scene.Child("audience");
        var manager = shows.Add<TwitchControllerManager>();
        var snow = shows.Child("snow");
        snow.SetActive(false);
        snow.Child("sky", new(0, 14, 0)).Add(new Particles
        {
            Form = ParticleForm.Flake, Rate = 90, Room = new(24, 1, 20), Colour = 0xFFFFFF, Size = 0.22f, Life = 4, Way = new(0.6f, -3.6f, 0),
            Spin = 90
        });
        (Vector3, Vector3)[] ways = [Way(-1, -1, 1, 1), Way(1, 1, -1, -1), Way(-1, 1, 1, -1), Way(1, -1, -1, 1)];
        manager._eventControllers =
        [
            Own(new TP_CometController { _comet = comet }), Own(new TP_IceHallController { _durationInSeconds = 20, _snowPartciles = snow }),
            Own(new TP_BullsController { _bulls = herd, _bullsTargetPairs = ways }), Own(new TP_TomachawkController { _tomachawkWeapon = Effects.Tomahawk }),
            Own(new TP_PowerUpRainController { _powerUpBox = box }),
            Own(new TP_PianoController
            {
                _piano = piano, _durationInSeconds = 1, mid_pianoPoint = new(-reach / 3, 0, -reach / 3),
                mid_pianoTarget = new(reach / 3, 0, reach / 3)
            }),
            Own(new TP_StrawController { _straw = straw, _durationInSeconds = 3 }, new(-reach / 2, 0, reach / 2)),
        ];

        (Vector3, Vector3) Way(int x, int z, int toX, int toZ) => (new(x * reach, 0, z * reach), new(toX * reach, 0, toZ * reach));

        T Own<T>(T controller, Vector3 place = default) where T : ITP_Controller
        {
            var item = shows.Child(typeof(T).Name, place);
            Making.SeenByAll(item);
            return item.Add(controller);
        }
    }

    static SceneObject Comet()
    {
        const float radius = 3;
        var weapon = new CometTwitchPlayWeapon();
        var item = Networked("comet");
        weapon._comet = item.Child("flight");
        weapon._comet.Prop("comet", scale: 1.5f);
        weapon._comet.Add(new Particles
        {
            Form = ParticleForm.Puff, RateByWay = 1.5f, Room = new(0.3f), Colour = 0xFFC040, ColourAtEnd = 0x6C6480, Size = 1.1f, Grows = 1.5f,
            Life = 0.7f, Glows = true, Way = default
        });
        weapon._visualEffect = item.Child("burst");
        Effects.Blast(weapon._visualEffect);
        weapon._visualEffect.SetActive(false);
        item.Add(new GroundMark { Reach = radius, Colour = SideColours.Foe, Fill = 0.22f, Line = 0.12f });
        item.Add(new SphereCollider { IsSensor = true, Radius = radius, Notices = Making.Units });
        item.Add(weapon);
        return item;
    }

    static SceneObject Herd()
    {
        Vector3[] places = [new(0, 0, 2), new(-1.8f, 0, 0.4f), new(1.8f, 0, 0), new(0.2f, 0, -2.2f)];
        var item = Networked("herd");
        item.Add(new BullsTwitchPlayWeapon
        {
            _bulls = [.. places.Select(place =>
            {
                var bull = item.Child("bull", place);
                bull.Acting("bull");
                bull.Add(new Particles
                {
                    Form = ParticleForm.Puff, RateByWay = 1.5f, Room = new(0.4f, 0.05f, 0.4f), Colour = 0xE8DCC6, Size = 0.6f, Way = new(0, 0.6f, 0)
                });
                bull.Add(new SphereCollider { IsSensor = true, Radius = 1, Centre = new(0, 0.8f, 0.3f), Notices = Making.Units });
                bull.SetActive(false);
                return bull.Add(new BullTwitchPlayWeaponTrigger());
            })],
        });
        return item.Heard("herd_runs", goesOn: true);
    }

    static SceneObject Dropped(string figure, float middle, bool rolls)
    {
        var item = Networked(figure);
        var weapon = new DroppedTwitchPlayWeapon { rolls = rolls, speed = rolls ? 5 : 3, model = item.Child("model") };
        var body = weapon.model;
        if (middle > 0)
            body = weapon.model = item.Child("raised", new(0, middle, 0)).Child("model");
        body.Prop(figure);
        weapon.effect = item.Child("landing");
        weapon.effect.SetActive(false);
        weapon.effect.Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 30, Duration = 0.1f, FromRing = true, Room = new(1, 0.1f, 1), Colour = 0xE8DCC6, Size = 1, Grows = 1.4f,
            Outward = 5, Way = new(0, 1, 0), Drag = 0.85f
        });
        weapon.effect.Heard(rolls ? "plant_withers" : "piano_lands");
        item.Add(weapon);
        return item;
    }

    static SceneObject Box()
    {
        var item = PowerUps.Box.Make();
        item.Add(new PowerUpTwitchPlayWeapon { box = item.Get<PowerupBox>()!.meshRendererParent });
        return item;
    }

    static SceneObject Networked(string name)
    {
        var item = new SceneObject(name);
        item.Add<NetworkView>();
        return item;
    }
}
