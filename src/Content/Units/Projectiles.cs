using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>What flies, by the name of its pool.</summary>
static class Projectiles
{
    static readonly Dictionary<string, Template> known = ((Template[])
    [
        Throw("Projectile.Tower", "shot", speed: 22, scale: 1.5f),
        Throw("Projectile.MinionRange.Default", "seed", speed: 18),
        Throw("Projectile.Joffrey.Apple", "apple"), Throw("Projectile.Grandma.Meatloaf", "meatloaf"), Throw("Projectile.Invalidos.Tomato", "tomato"),
        Throw("Projectile.RubberDuck", "duck", scale: 0.5f), Throw("Projectile.Mimmy.Basic", "hammer", scale: 0.25f),
        Throw("Projectile.Boban.rocket", "rocket"),
        Throw("Projectile.Amy.MagnifyingGlass", "shot"), Throw("Projectile.Cop.Ring", "seed", speed: 34), Throw("Projectile.Ninja.Basic", "donut", scale: 0.7f),
        Throw("Projectile.Foodini.Basic", "candy", scale: 0.5f), Throw("Projectile.Zedu.Basic", "brush"),
        Throw("Projectile.Cop.DmgAndReduceDmg", "supply"), Throw("Projectile.Grandma.Cake", "cake", speed: 18, scale: 0.8f),
        Throw("Projectile.Grandma.Dentures", "dentures"),
        Throw("Projectile.Ninja.Donut", "donut", speed: 30, scale: 2.2f), Throw("Projectile.Foodini.PigMagic", "shot"),
        Allocated("Projectile.Foodini.Candy", "candy"),
        Allocated("Projectile.Joffrey.Jar", "jar"), Throw("Projectile.Amy.tar", "cannonball", speed: 20),
        Throw("Projectile.Mimmy.Hanmmer", "hammer", speed: 18, scale: 0.9f),
        Throw("Projectile.Mimmy.Wall", "wall_small", speed: 26, scale: 0.4f),
        Throw("Projectile.Octopus", "octopus", speed: 20, scale: 0.6f), Throw("Projectile.JackMass.Spot", "tomato"),
        Throw("Projectile.Range.Plant", "seed", speed: 20, scale: 1.6f),
        Throw("Projectile.Foodini.Duck", "duck", speed: 20, scale: 0.7f),
        new("Projectile.Hipster.Umbrella", () => Flying(new HipsterUmbrellaProjectile(), "umbrella_of_justice", 1)),
        new("Projectile.Boban.Forward", Cracker),
        new("Projectile.Lobby.ReflectDamage", MirrorFlash),
    ]).ToDictionary(template => template.Name);

    public static IEnumerable<Template> All => known.Values;
    public static Template Get(string name) => known[name];

    static Template Throw(string name, string figure, float speed = 25, float scale = 1) =>
        new(name, () => Flying(new ProjectileWeapon { speed = speed }, figure, scale));

    /// <summary>A projectile whose effect is one object for all peers.</summary>
    static Template Allocated(string name, string figure, float speed = 25, float scale = 1) =>
        new(name, () => Flying(new AllocatedProjectile { speed = speed }, figure, scale));

    /// <summary>Back to whoever struck, with sparks where it meets him.</summary>
    static SceneObject MirrorFlash()
    {
        var flash = new ProjectileSimple();
        var item = Flying(flash, "shot", 1);
        flash.hitObject = item.Child("sparks");
        flash.hitObject.Add(new Particles
        {
            Form = ParticleForm.Spark, Burst = 14, Duration = 0.1f, Colour = 0xD9A8FF, Size = 0.4f, Glows = true, Outward = 4, Way = new(0, 1, 0),
            Drag = 0.8f
        });
        item.Add(new ReflectDamageLightningVFX
        {
            lightning = item.Child("lightning").Add(new Beam { Form = BeamForm.Lightning, Colour = 0xD9A8FF, Width = 0.14f, IsOn = false }),
        });
        return item;
    }

    /// <summary>Flies straight on and feels for enemies.</summary>
    static SceneObject Cracker()
    {
        var item = Flying(new ForwardProjectile { speed = 16 }, "rocket", 1.2f);
        item.Add(new SphereCollider { IsSensor = true, Radius = 0.9f, Notices = Making.Units, Sweeps = true });
        return item;
    }

    static SceneObject Flying(Component flight, string figure, float scale)
    {
        var item = new SceneObject();
        item.Add(flight);
        if (flight is ProjectileWeapon weapon)
            weapon.projectileModel = item.Add(new GraphicsModel
            {
                modelTeamA = Model(item, figure, scale, TeamColours.Friend), modelTeamB = Model(item, figure, scale, TeamColours.Foe)
            });
        else
            item.Prop(figure, scale: scale);
        return item;
    }

    /// <summary>What foes throw leaves a red trail, so that one sees it coming and from where.</summary>
    static SceneObject Model(SceneObject parent, string figure, float scale, uint side)
    {
        var model = parent.Prop(figure, scale: scale);
        model.Get<Figure>()!.TeamColour = side;
        if (side == TeamColours.Foe && figure != "seed")
            model.Add(new Particles
            {
                Form = ParticleForm.Spark, RateByWay = 2.5f, Colour = SideColours.Foe, Size = 0.24f, Opacity = 0.8f, Glows = true, Life = 0.35f,
                Way = default
            });
        model.SetActive(false);
        return model;
    }
}
