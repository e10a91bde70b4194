using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// What a bot turns to, by what he is at and what happens. Whoever adds a rule adds the situation that it is for; a rule that is turned round shows in the lines
/// that it decides.
/// </summary>
public sealed class DecisionTests : InWorld
{
    static readonly BotState[] states =
    [
        BotState.Idle, BotState.Lane, BotState.Push, BotState.Attack, BotState.PersonalProtect, BotState.WalkToNearestNPC, BotState.AttackNPCSingle, BotState.GoToHeal, BotState.Rally,
    ];

    HeroInfo me = null!, foe = null!;

    const string expected = """
                          Idle         Lane         Push         Attack       PersonalProt WalkToNeares AttackNPCSin GoToHeal     Rally
        nothing           Lane         -            -            Lane         Idle         -            Idle         SearchPoweru Idle
        dead              Dead         Dead         Dead         Dead         Dead         Dead         Dead         Dead         Dead
        a foe             Attack       PersonalProt DefendTower  -            -            Attack       PersonalProt SearchPoweru Idle
        a foe, hurt       GoToHeal     Attack       -            GoToHeal     Idle         Attack       GoToHeal     Attack       GoToHeal
        a foe, hurt, wins GoToHeal     Attack       -            -            Idle         Attack       Idle         Attack       Idle
        hurt              GoToHeal     -            -            Lane         Idle         -            Idle         -            Idle
        a tower aims      Lane         -            -            Lane         Idle         -            Idle         -            Idle
        a foe and a tower Lane         -            -            Lane         Idle         -            Idle         -            Idle
        a foe at a tower  DefendTower  DefendTower  DefendTower  Lane         Idle         DefendTower  DefendTower  SearchPoweru Idle
        a foe at home     DefendMainBa DefendMainBa DefendMainBa Lane         Idle         DefendMainBa DefendMainBa SearchPoweru Idle
        a minion at home  Rally        Rally        Rally        Rally        Rally        Rally        Rally        SearchPoweru -
        a call            Rally        Rally        Rally        Rally        Rally        Rally        Rally        SearchPoweru -
        a creature        Lane         -            AttackNPCSin Lane         Idle         AttackNPCSin -            SearchPoweru Idle
        a strong creature Lane         -            -            Lane         Idle         AttackNPCSin -            SearchPoweru Idle
        their boss        Lane         DeffendFromB -            Lane         Idle         -            Idle         SearchPoweru Idle
        our boss          Lane         SupportBigBo -            Lane         Idle         -            Idle         SearchPoweru Idle
        a trap            Lane         TrappedByAre -            Lane         Idle         -            Idle         SearchPoweru Idle
        a bomb            CatchActivat CatchActivat CatchActivat Lane         Idle         CatchActivat CatchActivat SearchPoweru Idle
        a bomb in hand    GoToTouchdow GoToTouchdow -            Lane         Idle         GoToTouchdow GoToTouchdow SearchPoweru GoToTouchdow
        a power-up        SearchPoweru SearchPoweru AttackNPCSin Lane         Idle         AttackNPCSin -            SearchPoweru Idle
        a power-up, alarm DefendMainBa DefendMainBa DefendMainBa Lane         Idle         DefendMainBa DefendMainBa SearchPoweru Idle
        """;

    [Fact]
    public void A_bot_turns_to_what_matters_most()
    {
        var rows = Rows().ToArray();
        var wrong = expected.Split('\n').Zip(rows).Where(row => row.First != row.Second).SelectMany(row => new[] { row.First, $"{row.Second}  <- now" }).ToArray();
        Assert.True(wrong.Length == 0, $"\n{rows[0]}\n{string.Join('\n', wrong)}");
    }

    IEnumerable<string> Rows() =>
    [
        Row("", states.Select(state => $"{state}")),
        Row("nothing", () => { }),
        Row("dead", () => me.dead = true),
        Row("a foe", Meet),
        Row("a foe, hurt", () =>
        {
            Meet();
            me.health = 0.15f * me.maxHealth;
        }),
        Row("a foe, hurt, wins", () =>
        {
            Meet();
            me.maxHealth = 10 * me.health;
        }),
        Row("hurt", () => me.health = 0.15f * me.maxHealth),
        Row("a tower aims", () => me.meshTransform.Jump(Tower(GameVars.GameTeam.TeamB).Transform.Position - new Vector3(6, 0, 6))),
        Row("a foe and a tower", () =>
        {
            me.meshTransform.Jump(Tower(GameVars.GameTeam.TeamB).Transform.Position - new Vector3(6, 0, 6));
            Meet();
        }),
        Row("a foe at a tower", () => foe.meshTransform.Jump(Tower(GameVars.GameTeam.TeamA).Transform.Position + new Vector3(3, 0, 3))),
        Row("a foe at home", Alarm),
        Row("a minion at home", () =>
        {
            var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamA)!;
            hall.invulnerable = false;
            var minion = ObjectActor.All.OfType<HeroInfo>().First(actor => actor.IsMinion() && !actor.dead && actor.gameTeam == GameVars.GameTeam.TeamB);
            minion.health = minion.maxHealth = 1e6f;
            minion.meshTransform.Jump(hall.meshTransform.Position + new Vector3(9, 0, 9));
        }),
        Row("a call", () => AISession.GetInstance()!.GetTeamSharedContextManager(GameVars.GameTeam.TeamA).Call.Hear(new(30, 0, 0))),
        Row("a creature", () => MeetCreature()),
        Row("a strong creature", () => MeetCreature().health = 1e6f),
        Row("their boss", () => Send(GameVars.GameTeam.TeamB)),
        Row("our boss", () => Send(GameVars.GameTeam.TeamA)),
        Row("a trap", () => me.TrapManager.Add(new(TrapPriority.Low, TrapType.AreaRingTrap, [me], null!))),
        Row("a bomb", () =>
        {
            ArenaMap.Singleton!.detonationManager!.InstantiateDetonatorNPC();
            World.Run(0.2);
            ArenaMap.GetNpcDetonator(0)!.Info.hit(1e6f, me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            me.meshTransform.Jump(ArenaMap.GetActivator()!.Transform.Position + new Vector3(6, 0, 0));
        }),
        Row("a bomb in hand", () =>
        {
            ArenaMap.Singleton!.detonationManager!.InstantiateDetonatorNPC();
            World.Run(0.2);
            ArenaMap.GetNpcDetonator(0)!.Info.hit(1e6f, me, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            ArenaMap.GetActivator()!.PickUp(me.playerID);
        }),
        Row("a power-up", GoToPowerUp),
        Row("a power-up, alarm", () =>
        {
            GoToPowerUp();
            Alarm();
        }),
    ];

    void Alarm() => foe.meshTransform.Jump(ArenaMap.GetMainBase(GameVars.GameTeam.TeamA)!.meshTransform.Position + new Vector3(5, 0, 5));

    void GoToPowerUp()
    {
        var place = ArenaMap.GetPowerups(GameVars.GameTeam.undefined).OfType<PowerUpsRespown>().MinBy(place => Vector3.DistanceSquared(place.Transform.Position, me.meshTransform.Position))!;
        for (var seconds = 0; seconds < 60 && place.Current == null; seconds++)
            World.Run(1);
        me.meshTransform.Jump(place.Transform.Position + new Vector3(4, 0, 0));
        me.weapons[ObjectActor.PowerUpSlot] = null; // he may carry one
    }

    HeroInfo MeetCreature()
    {
        var creature = ArenaMap.GetNpcManager()!.GetAllCreatures().Select(creature => creature.Info).First(creature => creature.typeCategory == GameVars.TypeOfCategory.npc_park_1);
        creature.dead = false;
        me.meshTransform.Jump(creature.meshTransform.Position + new Vector3(2, 0, 0));
        return creature;
    }

    static ObjectActor Tower(GameVars.GameTeam team) => ArenaMap.GetLaneManager(team, Lane.Mid)!.buildings[0];

    void Send(GameVars.GameTeam team)
    {
        var boss = ObjectActor.All.OfType<HeroInfo>().First(actor => actor.IsMinion() && !actor.dead && actor.gameTeam == team);
        boss.health = boss.maxHealth = 1e6f;
        ArenaMap.GetBigBossManager()!.setHeroInfo(boss);
    }

    /// <summary>An enemy hero beside him.</summary>
    void Meet()
    {
        foe.meshTransform.Jump(me.meshTransform.Position + new Vector3(3, 0, 0));
        me.AttackTarget2 = foe.meshTransform;
    }

    /// <summary>Everybody is at home but him, who waits behind his tower.</summary>
    string Row(string what, Action happens)
    {
        World.Reset();
        Chance.Seed(1);
        TestMatch.OfBots();
        BotVariables.attackNPCprobability = 101;
        World.Run(32);
        foreach (var hero in GameVars.heroesList)
        {
            (BotOf(hero).IsPaused, hero.dead) = (true, true);
            hero.meshTransform.Jump(hero.spawnPosition);
        }
        (me, foe) = (Of(GameVars.GameTeam.TeamA), Of(GameVars.GameTeam.TeamB));
        me.dead = foe.dead = false;
        foreach (var creature in ObjectActor.All.Where(actor => actor.IsNpc()))
            creature.dead = true;
        me.meshTransform.Jump(BotOf(me).Input.GetSafePoint(Lane.Top, allied: true));
        World.Run(0.5);
        happens();
        World.Run(0.5);
        return Row(what, states.Select(Next));

        static HeroInfo Of(GameVars.GameTeam team) => GameVars.heroesList.Find(hero => hero.gameTeam == team && !hero.IsUnderGlider)!;
    }

    string Next(BotState state)
    {
        var bot = BotOf(me);
        var machine = StateMachineUtil.Create(me.heroType, new(bot.Input, bot.Output, Lane.Top, bot.Data, bot.DifficultyData))!;
        machine.CurrentState = machine.States.First(other => (BotState)other.Id == state);
        machine.Update();
        return (BotState)machine.CurrentState.Id == state ? "-" : $"{machine.CurrentState.Id}";
    }

    static BasicHeroBot BotOf(HeroInfo hero) => hero.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)!;
    static string Row(string name, IEnumerable<string> cells) => $"{name,-18}{string.Concat(cells.Select(cell => $"{cell[..Math.Min(12, cell.Length)],-13}"))}".TrimEnd();
}
