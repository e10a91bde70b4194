using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>Two heroes of different teams on an empty floor, both with 1000 health of 2000 and nothing else that changes a blow.</summary>
public abstract class TwoHeroes : InWorld
{
    protected readonly HeroInfo attacker, victim;

    protected TwoHeroes()
    {
        Documents.Add();
        LoadVars.loadVars();
        GameVars.DEBUG = GameVars.playersReadyToPlay = true;
        (GameVars.GameBlocked, GameVars.heroesList, GameVars.playersList) = (false, [], []);
        new SceneObject().Add(Templates.Make());
        (attacker, victim) = (Make(GameVars.TypeOfHero.cop, GameVars.GameTeam.TeamA, 1), Make(GameVars.TypeOfHero.butcher, GameVars.GameTeam.TeamB, 2));
        World.Run(0.2);
        foreach (var hero in (HeroInfo[])[attacker, victim])
        {
            hero.maxHealth = 2000;
            hero.armor = 0;
            hero.magicResistance = 0;
            hero.armorPenetration = 0;
            hero.magicPenetration = 0;
            (hero.criticalStrike, hero.lifeSteal, hero.health) = (-1, 0, 1000); // even a chance of 0 strikes now and then
        }
    }

    protected static HeroInfo Make(GameVars.TypeOfHero type, GameVars.GameTeam team, int id, GameVars.LobbyAbility power = GameVars.LobbyAbility.shield,
        bool isBot = true)
    {
        var hero = Prefabs.Instance!.Heroes[$"{type}_skin_0"].Make(new Vector3(id * 10, 0, 0)).Get<HeroInfo>()!;
        hero.setUp(type.ToString(), team, id, hero.Transform.Position, isBot, id, power, rank: 1);
        return hero;
    }
}
