using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Moments of a match that one would have to wait for, at once: for the eye, and for measuring.</summary>
public static class Fights
{
    /// <summary>Ten heroes and two waves before the first enemy tower of the middle lane.</summary>
    public const string Thickest = "melee";

    public static void Register()
    {
        Register(Thickest, () => new Melee { Place = new(11, 0, 12) });
        Register("alley", () => new Melee { Place = new(-25, 0, 58.5f) });
        Register("behind", () => new Melee { Place = new(-37, 0, 58) });
        Register("signs", () => new EveryMoment());
        Register("far_cast", () => new FarCast());
        Register("orders", () => new Orders());
        Register("fairground", () => new Visit { Place = new(36, 0, -2) });
        Register("animals", () => new Visit { Place = new(-62, 0, 4) });
        Register("graves", () => new Visit { Place = new(-3, 0, -36) });
        Register("victory", () => new Victory());
        Register("tower_near", () => new BeforeTower { Distance = 12.4f });
        Register("tower_falls", () => new BeforeTower { Distance = 6.5f, FallsAt = 8 });
        Register("tower_aims", () => new BeforeTower { Distance = 6.5f });
    }

    static void Register(string name, Func<Component> director) => Scenes.Register(name, () =>
    {
        Arena3Lanes.Build();
        var scene = new SceneObject(name);
        scene.Add<OnFoot>();
        scene.Add(director());
    });

    public static HeroInfo? Mine => GameVars.heroesList.Find(hero => hero.isMyHero());

    /// <summary>There at once, and staying.</summary>
    public static void Put(HeroInfo hero, Vector3 place)
    {
        hero.Vkf.Agent?.Warp(place);
        hero.SetTargetPosition(place);
    }
}
