using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>
/// How a match stands, and what is fought over between the lanes, looks the
/// same to who was there all along, to who comes late and to who watches.
/// </summary>
public sealed class ObjectivesInRoomTests : InWorld
{
    const int port = 7343;

    readonly Wire wire = new() { MinLatency = 40, MaxLatency = 40 };

    static HeroInfo Ann() => GameVars.heroesList.Find(hero => hero.heroType == GameVars.TypeOfHero.ninja)!;
    static void Fell(ObjectActor actor) => actor.hit(1e6f, Ann(), EffectTypes.Type.shotStrike, 0, DamageType.Pure);

    static int Gold() => Ann()._shop!.goldInPot;

    static void Put(Vector3 place)
    {
        Ann().health = Ann().maxHealth = 1e6f;
        (Ann().AttackTarget2, Ann().autoAttack, Ann().GetAttackOnStay!.IsActive) = (null, false, false);
        Ann().Vkf.Agent!.Warp(place);
        Ann().SetTargetPosition(place);
    }

    /// <summary>One line for everything that can be told apart.</summary>
    static string Seen()
    {
        var map = ArenaMap.Singleton!;
        IEnumerable<string> all =
        [
            .. map.npc_Manager!._creatures.Select(creature =>
                $"{creature.Info.typeCategory} {creature.Info.gameTeam} {creature.Info.level} {(creature.IsAway ? $"away {creature.Lifetime.Left / 4:0}" : "")}"),
            .. ArenaMap.GetFlags().Select(flag => $"{flag} {flag!.IsUnlocked}"),
            .. ArenaMap.GetManholes().Select(hole => $"manhole {hole!.IsOpen}"),
            .. new[] { ArenaMap.GetActivator()!, ArenaMap.GetActivator2()! }.Select(bomb =>
                $"bomb {bomb.IsActivated} {bomb.IsEnabled} {bomb.IsPickedUp} {(bomb.IsEnabled ? $"{bomb.Transform.Position:0.0}" : "")} ticks {bomb.Timer > 0} seen {bomb.Get<BombActivatorView>()!.figure.IsOn}"),
            $"rocks {string.Join(' ', World.FindAll<PortalRocks>().Select(rocks => Array.FindIndex(rocks.particles, dust => dust.IsActive)))}",
            $"hot ground {World.FindAll<AreaDamage>().Count}",
            $"speeds {string.Join(' ', GameVars.heroesList.OrderBy(hero => hero.playerID).Select(hero => hero.Speed.Value))}",
            $"boss {map._bigBossManager!.IsBossSpawned} {map._bigBossManager.info?.maxHealth}",
            $"minis {World.FindAll<Npc_MinionMini>().Count}",
            $"power-ups {PowerupLevelManager.Instance!.GetLevel(GameVars.GameTeam.TeamB)}",
            $"score {GameStateController.Instance!.Score}", .. GameVars.heroesList.OrderBy(hero => hero.playerID).Select(Figures),
        ];
        return string.Join('\n', all);
    }

    static string Figures(HeroInfo hero)
    {
        var (table, peppers) = (hero.statsData, hero.Object.GetInChildren<PaprikaController>()!.peppers);
        return $"{hero.playerID}: level {table.Level}, {table.Kills} {table.Deaths}, {hero.maxHealth:0} {hero.armor:0} {hero.weapons[0]!.damage:0}"
            + $" shield {hero.GetCurrentShieldValue():0} peppers {peppers.Count(pepper => pepper.IsActive)} {hero.dead}";
    }

    [Fact]
    public void All_see_the_same()
    {
        var room = wire.Add("room", () => { TestMatch.Prepare(); GameVars.wMinions = false; Rooms.Host(Arena3Lanes.Name, port, players: 2); });
        var (ann, bob) = (Enter("ann", GameVars.TypeOfHero.ninja), Enter("bob", GameVars.TypeOfHero.cop));
        wire.RunUntil(() => room.Ask(() => GameVars.playersReadyToPlay), within: 60);
        wire.Run(34);
        room.Do(() => AISession.GetInstance()!.PauseAllBOTS());
        room.Do(() =>
        {
            Settings.Put(nameof(GameVars.FLAG_RISE_DURATION), 3);
            var creatures = ArenaMap.Singleton!.npc_Manager!._creatures;
            foreach (var guardian in creatures.Where(creature => creature is Npc_FlagProtector).Append(creatures[0])
                .Append(creatures.Find(creature => creature is Npc_MinionsGuardian)!)
                .Append(creatures.Find(creature => creature is Npc_PowerupGuardian)!))
                Fell(guardian.Info);
        });
        room.Do(() => Put(ArenaMap.Singleton!.FlagA!.Transform.Position));
        wire.Run(4);
        Same(ann);
        room.Do(() => Put(ArenaMap.Singleton!.FlagB!.Transform.Position));
        wire.Run(4);
        Same(ann);
        Assert.True(ann.Ask(() => ArenaMap.GetBigBossManager()!.IsBossSpawned));
        room.Do(() => ArenaMap.Singleton!.detonationManager!.InstantiateDetonatorNPC());
        wire.Run(1);
        room.Do(() => Fell(ArenaMap.GetNpcDetonator(0)!.Info));
        wire.Run(3);
        Same(ann);
        room.Do(() => Put(ArenaMap.GetActivator()!.Transform.Position));
        wire.Run(1);
        Assert.False(room.Ask(() => ArenaMap.GetActivator()!.IsPickedUp)); // she still waits for her glider
        room.Do(() => Ann().SetDisablednavigationMovement(false));
        wire.Run(1);
        Assert.True(room.Ask(() => ArenaMap.GetActivator()!.IsPickedUp));
        Same(ann);
        bob.Do(World.Reset);
        wire.RunUntil(() => room.Ask(() => World.FindAll<AreaDamage>().Count == 0)); // the ground has cooled meanwhile
        room.Do(() =>
        {
            var tower = ArenaMap.GetTowers().First(tower => tower.gameTeam != Ann().gameTeam);
            var hall = ArenaMap.Singleton!.BaseB;
            tower.invulnerable = hall.invulnerable = false;
            Fell(tower);
            hall.hit(100, Ann(), EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            foreach (var foe in GameVars.heroesList.FindAll(hero => hero.gameTeam != Ann().gameTeam).Take(2))
                Fell(foe);
            Ann().AddShield(70);
            Ann().elixirManager!.AddElixir(1000);
        });
        wire.Run(2);
        bob = Enter("bob", GameVars.TypeOfHero.cop);
        wire.RunUntil(() => bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 20);
        var cleo = wire.Add("cleo", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, default, watches: true); });
        wire.Run(4);
        foreach (var peer in (Peer[])[ann, bob, cleo])
            Same(peer);
        var (has, sees) = (room.Ask(Gold), ann.Ask(Gold)); // for her own eyes
        Assert.True(has == sees, $"After all that Ann has {has} gold in the room, and sees {sees}: ServerShop.goldObtained tells nobody, HeroInfo.AddGold does");

        // Cleo's eyes go from a fallen hero to the one that has felled it.
        var (watched, killer) = (cleo.Ask(() => GameVars.playerID), 0);
        room.Do(() =>
        {
            var fallen = GameVars.heroesList.Find(hero => hero.playerID == watched)!;
            var foe = GameVars.heroesList.First(hero => hero.gameTeam != fallen.gameTeam && !hero.dead);
            killer = foe.playerID;
            fallen.hit(1e9f, foe, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        });
        wire.Run(1);
        Assert.Equal(killer, cleo.Ask(() => GameVars.playerID));

        Peer Enter(string name, GameVars.TypeOfHero hero) => wire.Add(name, () => { TestMatch.Prepare(); Rooms.Join("localhost", port, hero, name); });

        // What has just happened is still on its way.
        void Same(Peer peer)
        {
            for (var left = 15; left > 0 && room.Ask(Seen) != peer.Ask(Seen); left--)
                wire.Run(Clock.StepLength);
            Found.Nothing(room.Ask(Seen).Split('\n').Zip(peer.Ask(Seen).Split('\n')).Where(line => line.First != line.Second)
                .Select(line => $"In the room it is \"{line.First}\", and {peer.Name} sees \"{line.Second}\": what the room decides, draws or counts it has to tell"));
        }
    }

    /// <summary>Ann comes down beside a manhole and goes there.</summary>
    (Peer room, Peer ann) SendToManhole(bool isEarly)
    {
        var room = wire.Add("room", () => { TestMatch.Prepare(); GameVars.wMinions = false; Rooms.Host(Arena3Lanes.Name, port); });
        var ann = wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.ninja, "ann"); });
        wire.RunUntil(() => room.Ask(() => GameVars.playersReadyToPlay), within: 60);
        wire.Run(6);
        ann.Do(() => Ann().StartFlying());
        wire.Run(2);
        ann.Do(() => Ann().ReleaseFromGliderClicked());
        room.Do(() => AISession.GetInstance()!.PauseAllBOTS());
        wire.Run(4);
        wire.RunUntil(() => isEarly || room.Ask(() => ArenaMap.Singleton!.ManholeA!.IsOpen), within: 60);
        room.Do(() => Put(ArenaMap.Singleton!.ManholeA!.Transform.Position - 6 * Vector3.UnitX));
        wire.Run(1);
        ann.Do(() => Ann().SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform,
            ArenaMap.Singleton!.ManholeA!.Transform.Position + Vector3.UnitX, GameVars.ClickState.down));
        wire.Run(5);
        Assert.False(room.Ask(() => ArenaMap.Singleton!.ManholeA!.IsOpen)); // still, or again
        return (room, ann);
    }

    /// <summary>She was sent to a place beyond the manhole, which is now at the other end of the town. Who comes too early waits until it opens.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_comes_out_of_a_manhole_stays_there(bool isEarly)
    {
        var (room, ann) = SendToManhole(isEarly);
        if (isEarly)
        {
            wire.RunUntil(() => room.Ask(() => ArenaMap.Singleton!.ManholeA!.IsOpen), within: 60);
            wire.Run(3);
        }
        foreach (var peer in (Peer[])[room, ann])
            Assert.Equal(0, peer.Ask(() => Vector3.Distance(Ann().meshTransform.Position, ArenaMap.Singleton!.ManholeB!.manholeOutPosition.Position)), 1f);
    }

    /// <summary>She has paid for it, and the manhole opens in the middle.</summary>
    [Fact]
    public void Who_waits_at_a_manhole_can_still_go_home()
    {
        var (room, ann) = SendToManhole(isEarly: true);
        room.Do(() => Ann().elixirManager!.SetElixirAmmount(1000));
        wire.Run(0.5);
        ann.Do(() => Ann().RequestBuyItem("recall"));
        wire.Run(1);
        ann.Do(() => ArenaMap.Singleton!.ManholeA!.setTeleportState(open: true, since: 0));
        wire.Run(1);
        Assert.True(room.Ask(() => Ann().isTeleporting));
    }

    /// <summary>She has clicked on him, and a trap throws him home.</summary>
    [Fact]
    public void Nobody_runs_through_the_whole_arena_after_who_has_been_carried_off()
    {
        var (room, ann) = AnnHasABomb();
        room.Do(() =>
        {
            Put(ArenaMap.Singleton!.ManholeA!.Transform.Position - 6 * Vector3.UnitX);
            Foe().health = Foe().maxHealth = 1e6f;
            Foe().SetDisablednavigationMovement(false);
            Foe().Vkf.Agent!.Warp(Ann().meshTransform.Position + 1.5f * Vector3.UnitX);
            Foe().SetTargetPosition(Ann().meshTransform.Position + 1.5f * Vector3.UnitX);
        });
        wire.Run(0.5);
        ann.Do(StrikeFoe);
        wire.Run(1);
        var place = room.Ask(() => Ann().meshTransform.Position);
        room.Do(() => Utils.NetworkCreate(Prefabs.Instance!.Plants["Catapult"], Foe().meshTransform.Position, Quaternion.Identity, Ann().networkID)!
            .Get<Plant>()!.SetOwner(Ann()));
        wire.Run(8);
        Assert.True(room.Ask(() => Vector3.Distance(Foe().meshTransform.Position, Ann().meshTransform.Position) > 50));
        foreach (var peer in (Peer[])[room, ann])
            Assert.Equal(0, peer.Ask(() => Vector3.Distance(Ann().meshTransform.Position, place)), 2f);
    }

    /// <summary>She was about to throw the bomb, and attacks with her hands after all, by a click, by the key, or before the room has answered. Cleo watches.</summary>
    [Fact]
    public void A_bomb_that_was_put_back_isnt_thrown_with_the_next_attack()
    {
        var (room, ann) = AnnHasABomb();
        var cleo = wire.Add("cleo", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, default, watches: true); });
        wire.RunUntil(() => cleo.Ask(() => GameVars.heroesList.Count == 10 && Ann().IsActivatorPickedUp()), within: 20);
        room.Do(() => Foe().health = Foe().maxHealth = 1e6f);
        foreach (var (attack, wait) in new (Action, double)[]
        {
            (StrikeFoe, 0.5), (() => Ann().AttackActor(Foe(), 0), 0.5), (StrikeFoe, 0.03), (PutBombBackAndStrike, 0.5),
            (() => GameManager.Instance!.weaponActivate(1), 0.5),
        })
        {
            room.Do(() => Foe().Vkf.Agent!.Warp(Ann().meshTransform.Position + 5 * Vector3.UnitZ));
            wire.Run(0.5);
            ann.Do(ReachForBomb);
            wire.Run(wait);
            Assert.Equal(wait > 0.1, room.Ask(() => Ann().IsActivatorSelectedForThrow()));
            ann.Do(attack);
            wire.Run(1.5);
            foreach (var peer in (Peer[])[room, ann, cleo])
                Assert.Equal((true, false), peer.Ask(() => (Ann().IsActivatorPickedUp(), Ann().IsActivatorSelectedForThrow())));
        }

        // Nor while she is setting it down.
        room.Do(() =>
        {
            Ann().activatorCatcherControll.SetThrowingState(true);
            Ann().ThrowActivator(default);
        });
        wire.Run(0.5);
        foreach (var peer in (Peer[])[room, ann])
            Assert.True(peer.Ask(() => Ann().IsActivatorPickedUp()));
    }

    static void PutBombBackAndStrike()
    {
        ReachForBomb();
        StrikeFoe();
    }

    static void ReachForBomb() => GameManager.Instance!.weaponActivate(ObjectActor.PowerUpSlot);

    [Fact]
    public void Who_clicks_before_the_room_has_answered_throws_the_bomb_there()
    {
        var (room, ann) = AnnHasABomb();
        var goal = ann.Ask(() => Ann().meshTransform.Position - 6 * Vector3.UnitZ);
        ann.Do(ReachForBomb);
        ann.Do(() => Ann().SetActionForLeftClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, goal));
        wire.Run(2);
        Assert.Equal(0, room.Ask(() => Vector3.Distance(ArenaMap.GetActivator()!.Transform.Position, goal)), 0.5f);

        // Who catches it holds it, also where both are heard at once.
        ann.Do(() =>
        {
            ArenaMap.GetActivator()!.Thrown(goal + 6 * Vector3.UnitZ);
            ArenaMap.GetActivator()!.PickUp(Ann().playerID);
        });
        wire.Run(2);
        Assert.Equal((false, true), ann.Ask(() => (ArenaMap.GetActivator()!.IsEnabled, ArenaMap.GetActivator()!.Transform.Parent == Ann().meshTransform)));
    }

    /// <summary>
    /// She fights, also in the middle of a strike, and throws it where she likes, not at whom she has fought. Who walks off after she has reached for it
    /// has laid it down, and can reach for it again.
    /// </summary>
    [Fact]
    public void Who_fights_can_aim_a_bomb_all_the_same()
    {
        var (room, ann) = AnnHasABomb();
        room.Do(() =>
        {
            Foe().health = Foe().maxHealth = 1e6f;
            Foe().Owed.Stun();
            Foe().Vkf.Agent!.Warp(Ann().meshTransform.Position + 1.5f * Vector3.UnitZ);
        });
        foreach (var (isStriking, walksOff) in (ReadOnlySpan<(bool, bool)>)[(true, true), (true, false), (false, false)])
        {
            ann.Do(StrikeFoe);
            wire.RunUntil(() => room.Ask(() => Ann().Vkf.InAttack), within: 5);
            wire.RunUntil(() => room.Ask(() => Ann().Vkf.InAttack) == isStriking, within: 5);
            ann.Do(ReachForBomb);
            if (walksOff)
            {
                ann.Do(() => Ann().SetActionForRightClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, Ann().meshTransform.Position - Vector3.UnitZ, GameVars.ClickState.down));
                wire.Run(1);
                ann.Do(ReachForBomb);
            }
            wire.Run(1.5);
            Assert.Equal((true, true), room.Ask(() => (Ann().IsActivatorPickedUp(), Ann().IsActivatorSelectedForThrow())));
        }
        var goal = ann.Ask(() => Ann().meshTransform.Position - 6 * Vector3.UnitZ);
        ann.Do(() => Ann().SetBombTargetIndicator(goal));
        wire.Run(2);
        Assert.Equal(0, room.Ask(() => Vector3.Distance(ArenaMap.GetActivator()!.Transform.Position, goal)), 0.5f);

        // On a bad line she sees her last strike late, and clicks all the same.
        room.Do(() => Put(ArenaMap.GetActivator()!.Transform.Position));
        wire.Run(1);
        ann.Do(ReachForBomb);
        wire.Run(1);
        var next = goal - 6 * Vector3.UnitZ;
        ann.Do(() =>
        {
            Ann().strike(0, 0, 0);
            Ann().SetActionForLeftClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, next);
        });
        wire.Run(2);
        Assert.Equal(0, room.Ask(() => Vector3.Distance(ArenaMap.GetActivator()!.Transform.Position, next)), 0.5f);
    }

    /// <summary>She strikes back until it is in her hand.</summary>
    [Fact]
    public void Who_reaches_for_a_bomb_beside_a_foe_can_throw_it()
    {
        var (room, ann) = AnnHasABomb();
        room.Do(() =>
        {
            Foe().Owed.Stun();
            Foe().Vkf.Agent!.Warp(Ann().meshTransform.Position + 1.5f * Vector3.UnitZ);
            Ann().GetAttackOnStay!.IsActive = true;
        });
        ann.Do(ReachForBomb);
        wire.Run(1);
        Assert.True(room.Ask(() => Ann().IsActivatorSelectedForThrow()));
    }

    /// <summary>For that her arm doesn't have to be ready for the next blow.</summary>
    [Fact]
    public void A_bomb_flies_right_after_a_strike()
    {
        var (room, ann) = AnnHasABomb();
        room.Do(() =>
        {
            Foe().health = Foe().maxHealth = 1e6f;
            Foe().Owed.Stun();
            Foe().Vkf.Agent!.Warp(Ann().meshTransform.Position + 1.5f * Vector3.UnitZ);
        });
        ann.Do(StrikeFoe);
        foreach (var isStriking in (bool[])[true, false])
            wire.RunUntil(() => room.Ask(() => Ann().Vkf.InAttack) == isStriking, within: 5);
        ann.Do(ReachForBomb);
        wire.Run(0.1);
        ann.Do(() => Ann().SetActionForLeftClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, Ann().meshTransform.Position - 6 * Vector3.UnitZ));
        wire.Run(0.2);
        Assert.False(room.Ask(() => Ann().IsActivatorPickedUp()));
    }

    /// <summary>She had it in her hand when her program was killed.</summary>
    [Fact]
    public void Who_comes_back_with_a_bomb_can_throw_it()
    {
        var (room, ann) = AnnHasABomb();
        ann.Do(ReachForBomb);
        wire.Run(0.5);
        ann.Do(World.Reset);
        wire.Run(1);
        ann = EnterAnn();
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 20);
        wire.Run(1);
        Assert.True(room.Ask(() => Ann().IsActivatorPickedUp()));
        var goal = room.Ask(() => Ann().meshTransform.Position - 6 * Vector3.UnitZ);
        ann.Do(ReachForBomb);
        wire.Run(0.5);
        ann.Do(() => Ann().SetActionForLeftClick(new SceneObject { Tag = Tags.WALKABLE }.Transform, goal));
        wire.Run(2);
        Assert.Equal(0, room.Ask(() => Vector3.Distance(ArenaMap.GetActivator()!.Transform.Position, goal)), 0.5f);
    }

    /// <summary>The ground that can be seen there lies behind him.</summary>
    [Fact]
    public void A_click_on_a_friends_head_throws_him_the_bomb()
    {
        var (room, ann) = AnnHasABomb();
        room.Do(() =>
        {
            var place = Ann().meshTransform.Position + 6 * Vector3.UnitX;
            Friend().Vkf.Agent!.Warp(place);
            Friend().SetTargetPosition(place);
        });
        wire.Run(1);
        ann.Do(ReachForBomb);
        wire.Run(0.5);
        ann.Do(() => Ann().SetActionForActor(MouseInput.MouseInputButton.Left, GameVars.ClickState.down,
            new(Camera.Main!.ToScreen(Friend().meshTransform.Position + 1.6f * Vector3.UnitY), 0)));
        wire.Run(2);
        Assert.True(room.Ask(() => Friend().IsActivatorPickedUp()));
    }

    static HeroInfo Friend() => GameVars.heroesList.Where(hero => hero.gameTeam == Ann().gameTeam && hero != Ann()).MinBy(hero => hero.playerID)!;
    static HeroInfo Foe() => GameVars.heroesList.Where(hero => hero.gameTeam != Ann().gameTeam).MinBy(hero => hero.playerID)!;
    static void StrikeFoe() => Ann().SetActionForRightClick(Foe().meshTransform, Foe().meshTransform.Position, GameVars.ClickState.down);

    Peer EnterAnn() => wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.ninja, "ann"); });

    (Peer room, Peer ann) AnnHasABomb()
    {
        var room = wire.Add("room", () => { TestMatch.Prepare(); GameVars.wMinions = false; Rooms.Host(Arena3Lanes.Name, port); });
        var ann = EnterAnn();
        wire.RunUntil(() => room.Ask(() => GameVars.playersReadyToPlay), within: 60);
        wire.Run(6);
        ann.Do(() => Ann().StartFlying());
        wire.Run(2);
        ann.Do(() => Ann().ReleaseFromGliderClicked());
        wire.Run(4);
        room.Do(() =>
        {
            AISession.GetInstance()!.PauseAllBOTS();
            ArenaMap.Singleton!.detonationManager!.InstantiateDetonatorNPC();
        });
        wire.Run(1);
        room.Do(() => Fell(ArenaMap.GetNpcDetonator(0)!.Info));
        wire.Run(3);
        room.Do(() => Put(ArenaMap.GetActivator()!.Transform.Position));
        wire.Run(1);
        return (room, ann);
    }
}
