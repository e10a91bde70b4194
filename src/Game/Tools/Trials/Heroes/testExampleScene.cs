/*
 * Runs a fight that needs no input. Created puts the static GameVars into debug mode with an empty
 * hero list, and startDelay after Started, Init registers each hero as a player and then gives the
 * plants their owners. Step idles until playersReadyToPlay is set; from then on it keeps living
 * heroes attacking and has them use the ability in slot 2 or 1 through ActivateWeapon.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heroes who fight each other by themselves, with all that they have, again and again.</summary>
public sealed class testExampleScene : Component
{
    const int level = 12;

    public List<HeroInfo> heroes = [];
    public List<Plant> plants = [];
    public float startDelay = 30, hpFactor = 4, hp = 5000, dmg = 100;

    protected override void Created()
    {
        Add<MatchTerms>().Set(nameof(GameVars.wUI), false);
        GameVars.DEBUG = true;
        LoadVars.loadVars();
        GameVars.heroesList = [];
    }

    protected override void Started() => After(startDelay, Init);

    public void Init()
    {
        if (heroes.Count == 0)
            return;
        GameVars.playerID = 0;
        GameVars.gameTeam = heroes[0].gameTeam;
        GameVars.playersReadyToPlay = true;
        GameVars.GameBlocked = false;
        // Numbers begin at 1, so three heroes get 1, 2 and 3, and none of them takes the local
        // player's number 0.
        foreach (var (index, hero) in heroes.Index())
            SetUp(hero, index + 1);
        // This has to follow the loop, as SetUp is what adds the entries to playersList.
        GameVars.playerInfo = GameVars.playersList[0];
        foreach (var plant in plants)
            if (plant.GetHeroOwner() is { } owner)
                plant.SetOwner(owner);
    }

    void SetUp(HeroInfo hero, int id)
    {
        var name = hero.Object.Name;
        GameVars.playersList.Add(new()
        {
            gameTeam = hero.gameTeam, heroType = hero.heroType, lobyAbbility = GameVars.LobbyAbility.shield, heroName = name, playerID = id,
        });
        hero.setUp(name, hero.gameTeam, id, hero.meshTransform.Position, isBot: false, id, GameVars.LobbyAbility.shield, rank: 1);
        hero.level = level;
        foreach (var slot in (ReadOnlySpan<int>)[1, 2])
            if (hero.weapons[slot] is { } weapon && weapon != null)
                weapon.weaponLevel = 1;
        hero.maxHealth = hp;
        hero.health = hp;
        hero.OnAlive += Hero_OnAlive;
    }

    /// <summary>
    /// The cast holds because SetUp subscribes this to heroes only.
    /// </summary>
    public static void Hero_OnAlive(ObjectActor actor) => ((HeroInfo)actor).Vkf.activateAgent(true);

    protected override void Step()
    {
        foreach (var hero in heroes)
        {
            // A dead hero is passed over and not removed, so he fights on once he is alive again.
            if (hero == null || hero.dead || !GameVars.playersReadyToPlay)
                continue;
            hero.weapons[0]!.damage = dmg;
            hero.autoAttack = true;
            // Slot 1 gets its turn only in a step in which slot 2 can't be activated.
            if (hero.CanWeaponBeActivated(2))
                ActivateWeapon(hero, 2);
            else if (hero.CanWeaponBeActivated(1))
                ActivateWeapon(hero, 1);
        }
    }

    /// <summary>At once, ahead, at the ground or at somebody, as the ability wants it. Those that need a target wait for one in reach.</summary>
    public static void ActivateWeapon(HeroInfo heroOwner, int index)
    {
        if (heroOwner.weapons[index] is not { } weapon || weapon == null)
            return;
        if (!weapon.immediately && weapon.IsDirectional)
        {
            heroOwner.ActivateWeapon(index);
            return;
        }
        if (heroOwner.heroTargets.FirstOrDefault() is not { } target || target == null || !ActorUtils.IsInWeaponRange(heroOwner, target, weapon.range))
            return;
        // A weapon that gets here is immediate or not directional. An immediate one is done once
        // activated; the others still need a place on the ground or a target.
        heroOwner.ActivateWeapon(index);
        if (weapon.immediately)
            return;
        if (weapon.groundable)
            heroOwner.AttackActorOnGround(target.meshTransform.Position);
        else
            heroOwner.AttackActor(target, index);
    }
}
