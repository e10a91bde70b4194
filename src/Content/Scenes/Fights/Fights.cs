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
        Register("camp", () => new AtPlace { Place = At(Site.NearCamp, 0) + new Vector3(0, 0, 2.5f) });
        Register("grove", () => new AtPlace
        {
            Place = At(Site.Heart, 0) + new Vector3(0, 0, -5), Then = mine => AtPlace.Fell(ArenaMap.Singleton!.npcGrooveGardianTeamA!.Info, mine)
        });
        Register("pepper", () => new AtPlace { Place = At(Site.Embers, 0) + new Vector3(-3, 0, -3) });
        Register("gold", () => new AtPlace { Place = At(Site.Heart, 1) + new Vector3(0, 0, -5), Then = mine =>
        {
            var guardian = ArenaMap.Singleton!.npc_Manager!._creatures.OfType<Npc_GoldGardian>().First();
            AtPlace.Fell(guardian.Info, mine);
            guardian.After(8, guardian.Lifetime.CallRespawn);
        } });
        Register("stronger", () => new AtPlace { Place = At(Site.FarGift, 1) + new Vector3(0, 0, -3), Then = mine =>
            mine.After(2, () => AtPlace.Fell(Creature<Npc_PowerupGuardian>(), mine)) });
        Register("flag", () => new AtPlace { Place = At(Site.Plinth, 0), Then = mine => AtPlace.Fell(Creature<Npc_FlagProtector>(), mine) });
        Register("boss", () => new AtPlace { Place = At(Site.Plinth, 0), Then = mine =>
        {
            var (map, second) = (ArenaMap.Singleton!, GameVars.FLAG_RISE_DURATION + 1);
            AISession.GetInstance()!.PauseAllBOTS();
            foreach (var protector in map.npc_Manager!._creatures.OfType<Npc_FlagProtector>())
                AtPlace.Fell(protector.Info, mine);
            foreach (var foe in GameVars.heroesList.FindAll(hero => hero.gameTeam != mine.gameTeam))
                Put(foe, map.BaseB.Transform.Position + new Vector3(-9, 0, -9)); // one of them may stand at the flag
            mine.After(second, () => Put(mine, map.FlagB!.Transform.Position));
            mine.After(2 * second + 3, () =>
            {
                AtPlace.Fell(map.lamMidB.buildings[0], mine);
                Put(mine, map.lamMidB.buildings[0].Transform.Position + new Vector3(-6, 0, -6));
            });
        } });
        Register("portal", () => new AtPlace { Place = At(Site.Plinth, 1) + new Vector3(4, 0, 0) });
        Register("fountain", () => new AtPlace { Place = At(Site.Fountain, 0) + new Vector3(0, 0, -3.2f), From = 8, Then = mine => mine.health = 100 });
        Register("manhole", () => new AtPlace { Place = At(Site.Market, 0) });
        Register("bomber", () => new AtPlace { Place = default, Then = mine => Put(mine, Bomber().Info.meshTransform.Position + new Vector3(2, 0, -2)) });
        Register("bomb", () => new AtPlace { Place = default, Then = mine =>
        {
            var bomber = Bomber();
            AtPlace.Fell(bomber.Info, mine);
            Put(mine, bomber.Activator.Transform.Position);
        } });
        Register("touchdown", () => new AtPlace { Place = default, Then = mine =>
        {
            var (map, bomber) = (ArenaMap.Singleton!, Bomber());
            AISession.GetInstance()!.PauseAllBOTS();
            AtPlace.Fell(bomber.Info, mine);
            Put(mine, bomber.Activator.Transform.Position);
            mine.After(4, () => Put(mine, map.lamMidB.buildings[0].Transform.Position - new Vector3(4, 0, 4)));
            mine.After(18, () => Put(mine, map.BombTransform2!.Transform.Position - new Vector3(3, 0, 3)));
        } });
        Register("pass", () => new AtPlace { Place = default, Then = mine =>
        {
            var bomber = Bomber();
            AISession.GetInstance()!.PauseAllBOTS();
            AtPlace.Fell(bomber.Info, mine);
            mine.After(2, () => Put(mine, bomber.Activator.Transform.Position));
            mine.After(3, () => Put(GameVars.heroesList.Find(hero => hero != mine && hero.gameTeam == mine.gameTeam && !hero.dead)!,
                mine.meshTransform.Position + new Vector3(7, 0, 0)));
        } });
        Register("hall_struck", () => new AtPlace { Place = new(4, 0, 5), From = 8, Then = mine =>
        {
            var hall = ArenaMap.Singleton!.BaseA;
            hall.invulnerable = false;
            for (var blow = 0; blow < 40; blow++)
                mine.After(1 + 0.8f * blow, () => hall.hit(hall.maxHealth * (hall.health > 0.4f * hall.maxHealth ? 0.06f : 0.012f),
                    GameVars.heroesList.Find(hero => hero.gameTeam != hall.gameTeam)!, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        } });
        Register("experience", () => new AtPlace { Place = new(4, 0, 5), From = 8, Then = mine =>
        {
            for (var gain = 0; gain < 80; gain++)
                mine.After(1 + gain / 4 * 2 + gain % 4 * 0.07f, () => mine.setXPHUD(11));
        } });
        Register("hall_crumbles", () => new AtPlace { Place = new(62, 0, 50), From = 6, Then = mine =>
        {
            AISession.GetInstance()!.PauseAllBOTS();
            var hall = ArenaMap.Singleton!.BaseB;
            hall.invulnerable = false;
            for (var blow = 0; blow < 3; blow++)
                mine.After(3 * blow, () => hall.hit(hall.maxHealth * 0.3f, mine, EffectTypes.Type.shotStrike, 0, DamageType.Pure));
        } });
        Register("book", () => new AtPlace { Place = new(-62, 0, -36), From = 6, Then = mine =>
        {
            var book = ArenaMap.Singleton!.lamTopA.buildings[2];
            book.invulnerable = false;
            mine.After(2, () => AtPlace.Fell(book, mine));
        } });
        Register("tower_aims", () => new BeforeTower { Distance = 6.5f });
    }

    static void Register(string name, Func<Component> director) => Scenes.Register(name, () =>
    {
        Arena3Lanes.Build();
        var scene = new SceneObject(name);
        scene.Add<OnFoot>();
        scene.Add(director());
    });

    static Vector3 At(Vector2 site, int quarter) => Fair.Quarters(site).ElementAt(quarter).Place;
    /// <summary>A bomber who comes at once.</summary>
    static Npc_Detonator Bomber()
    {
        ArenaMap.Singleton!.detonationManager!.InstantiateDetonatorNPC();
        return ArenaMap.GetNpcDetonator(0)!;
    }

    static HeroInfo Creature<T>() where T : Npc_Creature => ArenaMap.Singleton!.npc_Manager!._creatures.OfType<T>().First().Info;

    public static HeroInfo? Mine => GameVars.heroesList.Find(hero => hero.isMyHero());

    /// <summary>There at once, and staying.</summary>
    public static void Put(HeroInfo hero, Vector3 place)
    {
        hero.Vkf.Agent?.Warp(place);
        hero.SetTargetPosition(place);
    }
}
