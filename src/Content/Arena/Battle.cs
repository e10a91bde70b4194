using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// What every fight needs, whatever its ground looks like: the arena, the practice yard, a lesson, an automatic battle.
/// First comes <see cref="Begin"/>, then the ground and its buildings, then <see cref="Services"/> and <see cref="View"/>.
/// </summary>
static class Battle
{
    /// <summary>Makes all units known, and the map on which the fight finds its places.</summary>
    /// <param name="heroes">Where they are others than in a match; so are the power-ups.</param>
    public static ArenaMap Begin(string name, IEnumerable<Template>? heroes = null, IEnumerable<Template>? powerUps = null)
    {
        Making.ForgetViews();
        new SceneObject("templates").Add(Templates.Make(heroes, powerUps)).Add<PoolsController>();
        var map = new SceneObject(name).Add<ArenaMap>();
        map.Add<BakeObstacleDots>(); // before the bots, who ask for it as soon as they start
        return map;
    }

    /// <summary>All who watch over a fight and tell of it. Each fight adds what it alone has.</summary>
    /// <param name="reach">How far from the middle the audience's gifts come.</param>
    public static SceneObject Services(ArenaMap map, float reach)
    {
        var services = new SceneObject("services");
        Making.SeenByAll(services);
        List<TowerV2> TowersOn(Lane lane) => [.. map.Towers.OfType<TowerV2>().Where(tower => tower.Lane == lane)];
        services.Add(new GameStateController { towersListTop = TowersOn(Lane.Top), towersListMid = TowersOn(Lane.Mid), towersListBottom = TowersOn(Lane.Bot) });
        services.Add<Narrator>();
        services.Add<KillNotificationCommunicationController>();
        services.Add<MinimapAlertGate>();
        services.Add<SpectatorsManager>();
        services.Add<HUDSystemManager>();
        services.Add<PowerupLevelManager>();
        services.Add<PlantTerrainRangeSystem>();
        AudienceTemplates.Build(map.Object, reach);
        return services;
    }

    /// <summary>The match camera. It follows the player's settings, whoever runs the fight.</summary>
    public static MapFollow View()
    {
        var follow = new SceneObject("map follow").Add(new MapFollow { _camera = new SceneObject("camera").Add<Camera>() });
        follow.Add<ViewSettings>();
        return follow;
    }

    /// <summary>Five places beside each other, where a team starts.</summary>
    public static Transform[] Row(SceneObject arena, Vector3 middle, float apart) =>
        [.. Enumerable.Range(0, 5).Select(place => arena.Child("start", middle + new Vector3((place - 2) * apart, 0, 0)).Transform)];
}
