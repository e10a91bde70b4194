using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class LateJoinerTests : InWorld
{
    readonly Wire wire = new() { MinLatency = 60, MaxLatency = 60 };

    [Fact]
    public void Whoever_comes_late_doesnt_see_who_is_hidden_until_he_shows_himself()
    {
        const int port = 7341;
        var (room, _) = Open(port);
        wire.Run(3);
        room.Do(() => VisualEffectController.HideActor(Ninja(), visible: false));
        wire.Run(1);

        var bob = wire.Add("bob", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop); });
        wire.RunUntil(() => bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(2);
        Assert.Equal((true, false), bob.Ask(Seen));

        room.Do(() => VisualEffectController.HideActor(Ninja(), visible: true));
        wire.Run(1);
        Assert.Equal((false, true), bob.Ask(Seen));
    }

    /// <summary>At first he takes everybody for a foe. A friend who steps out of hiding before he has his hero would be out of his sight for long.</summary>
    [Fact]
    public void Whoever_comes_back_sees_a_friend_who_comes_out_of_hiding_meanwhile()
    {
        const int port = 7350;
        var (room, _) = Open(port);
        wire.Add("foe", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop); });
        wire.Run(1);
        var bob = Enter();
        wire.RunUntil(() => bob.Ask(HasHero), within: 5);
        wire.Run(3);
        bob.Do(World.Reset);
        room.Do(() => VisualEffectController.HideActor(Ninja(), visible: false));
        wire.Run(2);
        bob = Enter();
        wire.RunUntil(() => bob.Ask(() => GameVars.heroesList.Count > 0 && Ninja().invisible && GameVars.gameTeam == Ninja().gameTeam), within: 5);
        Assert.False(bob.Ask(HasHero));
        bob.Do(() => Ninja().setInvisibility(Ninja().gameTeam, isVisible: true));
        wire.RunUntil(() => bob.Ask(HasHero), within: 5);
        wire.Run(1);
        Assert.Equal((false, true), bob.Ask(Seen));

        Peer Enter() => wire.Add("bob", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop); });
        static bool HasHero() => GameManager.Instance?.playerHeroInfo != null;
    }

    /// <summary>A slow machine says nothing while it builds the arena. Those who were there from the beginning had the same time.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_comes_late_may_take_a_minute_to_build_the_arena(bool watches)
    {
        const int port = 7345;
        var (room, _) = Open(port);
        wire.Run(3);
        room.Do(() =>
        {
            for (var level = 1; level < 6; level++)
                Ninja().ForceUpdateLevel(withEffect: false);
            Ninja().receiveWeaponLevel(1, 2);
            Ninja().armor += 50; // by a card
        });
        var bob = wire.Add("bob", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, watches: watches); });
        wire.RunUntil(() => room.Ask(() => Network.Players.Count == 2), within: 5);
        wire.Asleep.Add("bob");
        wire.Run(59);
        room.Do(() => Ninja().AddShield(70)); // he hears of it, and finds it there
        wire.Run(1);
        wire.Asleep.Clear();
        wire.RunUntil(() => bob.Ask(() => GameVars.heroesList.Exists(hero => hero.heroType == GameVars.TypeOfHero.ninja)), within: 5);
        wire.Run(1);
        Assert.Equal((6, 2, room.Ask(() => Ninja().armor), 70),
            bob.Ask(() => (Ninja().level, Ninja().weapons[2]!.weaponLevel, Ninja().armor, Ninja().GetCurrentShieldValue())));
    }

    /// <summary>Nobody but a hero's own player is told that he is free again.</summary>
    [Fact]
    public void Whoever_watches_takes_nobody_for_stunned_or_silenced_for_good()
    {
        const int port = 7346;
        var (room, _) = Open(port);
        room.Do(() => Ninja().Transform.After(6, Ninja().Owed.Join(Ninja().Owed.Silence(), Ninja().Owed.Stun()).Return));
        var cleo = wire.Add("cleo", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, default, watches: true); });
        wire.Run(4);
        Assert.True(room.Ask(() => Ninja().IsSilenced) && cleo.Ask(() => Ninja().memento is not null));
        wire.Run(4);
        Assert.Equal((false, false, false), (room.Ask(() => Ninja().IsSilenced), cleo.Ask(() => Ninja().IsSilenced), cleo.Ask(() => Ninja().IsDisabled)));
    }

    /// <summary>Something takes it out of his hand before he has used it, and no press of his tells of that.</summary>
    [Fact]
    public void Whoever_watches_sees_no_ability_marked_that_a_hero_has_no_longer_in_hand()
    {
        const int port = 7348;
        var (room, ann) = Open(port);
        var cleo = Follow(port);
        ann.Do(() => GameManager.Instance!.weaponActivate(1));
        wire.Run(0.5);
        Assert.True(cleo.Ask(IsMarked));
        room.Do(() => Ninja().Owed.BlockAttack());
        wire.Run(0.5);
        Assert.False(cleo.Ask(IsMarked));

        static bool IsMarked() => ((SuperPowerAttackAdapter)InGameUtils.GetInGameGUI()!.Controls.Ability(1)).Control.IsOutlined;
    }

    /// <summary>They move his view, and nothing else.</summary>
    [Fact]
    public void Whoever_watches_pushes_no_hero_with_his_arrow_keys()
    {
        const int port = 7349;
        var (room, ann) = Open(port);
        var cleo = Follow(port);
        cleo.Do(() => Input.Press(Key.Up));
        wire.Run(1);
        Assert.Equal((ann.Ask(() => Ninja().meshTransform.Position.Z), false),
            cleo.Ask(() => (Ninja().meshTransform.Position.Z, Ninja().MoveWithJoystickActive)));
    }

    /// <summary>It begins when the ring ends, of which the room tells nobody.</summary>
    [Fact]
    public void Whoever_comes_while_the_dirt_circles_sees_it_and_its_cooldown_too()
    {
        const int port = 7347;
        var room = wire.Add("room", () => { TestMatch.Prepare(); Rooms.Host(Practice.Name, port); });
        var ann = wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.invalidos); });
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(6);
        ann.Do(() => GameManager.Instance!.weaponActivate(2));
        wire.Run(5);
        var cleo = wire.Add("cleo", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, default, watches: true); });
        wire.Run(3);
        Assert.Equal(WeaponStateEnum.Ready, cleo.Ask(() => Ring().CurrentState));
        Assert.Equal(room.Ask(Spots), cleo.Ask(Spots));
        wire.RunUntil(() => room.Ask(Spots) == 0, within: 10);
        wire.Run(0.5);
        Assert.Equal(0, cleo.Ask(Spots));
        wire.Run(3);
        Assert.Equal(WeaponStateEnum.NotReady, cleo.Ask(() => Ring().CurrentState));
        Assert.Equal(room.Ask(() => Ring().currentCooldownTime), cleo.Ask(() => Ring().currentCooldownTime), 0.3f);

        static int Spots() => World.FindAll<JackMassSpot>().Count;
        static Weapon Ring() => GameVars.heroesList.Find(hero => hero.heroType == GameVars.TypeOfHero.invalidos)!.weapons[2]!;
    }

    /// <summary>He lacks the effect that knows when it is too late for another press.</summary>
    [Theory, InlineData(GameVars.TypeOfHero.chimney), InlineData(GameVars.TypeOfHero.hipster)]
    public void Whoever_comes_while_an_ability_can_be_pressed_again_sees_its_cooldown_too(GameVars.TypeOfHero hero)
    {
        const int port = 7350;
        var room = wire.Add("room", () => { TestMatch.Prepare(); Rooms.Host(Practice.Name, port); });
        var ann = wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, hero); });
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(6);
        ann.Do(() => UseSecondAbility(4));
        wire.Run(0.7);
        var cleo = wire.Add("cleo", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, default, watches: true); });
        wire.Run(7);
        Assert.True(room.Ask(Left) > 1);
        Assert.Equal(room.Ask(Left), cleo.Ask(Left), 0.3f);

        static float Left() => GameVars.heroesList.Find(one => one.playerID == 1)!.weapons[2] is { CurrentState: WeaponStateEnum.NotReady } ability
            ? ability.cooldown - ability.currentCooldownTime : 0;
    }

    /// <summary>They are made under the ground, and only changes are told.</summary>
    [Fact]
    public void Whoever_comes_late_sees_the_minions_that_are_on_their_way()
    {
        const int port = 7342;
        var room = wire.Add("room", () => { TestMatch.Prepare(); Rooms.Host(Practice.Name, port); });
        wire.Run(1);
        room.Do(() => World.FindAll<MinionCreation>()[0].SendWave());
        wire.Run(5);
        room.Do(() => Minions().ForEach(minion => minion.UpdateMinionRank(2)));

        var ann = wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop); });
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(1);
        Assert.Contains("height 0", room.Ask(Standing));
        Assert.Equal(room.Ask(Standing), ann.Ask(Standing));
    }

    /// <summary>A tower falls before he comes, another one while his line is dead, and one while his program stands still. He finds the ruins.</summary>
    [Fact]
    public void Whoever_comes_late_or_back_hears_nothing_of_what_has_been()
    {
        const int port = 7351;
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            GameVars.wMinions = false;
            Rooms.Host(Arena3Lanes.Name, port, players: 1);
        });
        var ann = Enter("ann");
        wire.RunUntil(() => ann.Ask(() => !GameVars.GameBlocked), within: 20);
        room.Do(() => AISession.GetInstance()!.PauseAllBOTS());
        wire.Run(8);
        Assert.Contains("building_falls", Heard(ann, fallen: 0));
        var cleo = Enter("cleo", watches: true);
        Assert.Equal("", Heard(cleo));
        wire.Cut.Add("cleo");
        wire.Run(3);
        Assert.Contains("building_falls", Heard(ann, fallen: 1));
        wire.Cut.Clear();
        Assert.Equal("", Heard(cleo));
        wire.Asleep.Add("cleo");
        wire.Run(3);
        Assert.Contains("building_falls", Heard(ann, fallen: 2));
        wire.Asleep.Clear();
        cleo.Do(() => Clock.Utc += TimeSpan.FromSeconds(5));
        Assert.Equal("", Heard(cleo));
        Assert.Contains("building_falls", Heard(cleo, fallen: 3));

        Peer Enter(string name, bool watches = false) => wire.Add(name, () =>
        {
            TestMatch.Prepare();
            SoundManager.Open(Soundbook.Clips.Keys.ToDictionary(sound => sound, sound => (SoundClip[])[new(sound, 0.35f, () => [])]));
            Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, watches: watches);
        });

        string Heard(Peer witness, int fallen = -1)
        {
            room.Do(() =>
            {
                if (fallen < 0)
                    return;
                var tower = ArenaMap.GetTowers()[fallen];
                tower.invulnerable = false;
                tower.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
            });
            var heard = "";
            for (var time = 0; time < 10; time++)
            {
                wire.Run(0.2);
                heard += witness.Ask(() => string.Concat(Sound.Voices.Where(voice => !voice.Loops).Select(voice => $"{voice.Clip.Name} ")));
            }
            return heard;
        }
    }

    /// <summary>It is there once, and ends for him as for everybody.</summary>
    [Fact]
    public void Whoever_comes_late_sees_no_bomber_slowed_for_good()
    {
        const int port = 7352;
        var room = wire.Add("room", () => { TestMatch.Prepare(); GameVars.wMinions = false; Rooms.Host(Arena3Lanes.Name, port, players: 1); });
        var ann = Enter("ann");
        wire.RunUntil(() => ann.Ask(() => !GameVars.GameBlocked), within: 20);
        room.Do(() =>
        {
            AISession.GetInstance()!.PauseAllBOTS();
            World.FindAll<DetonationManager>().Single().InstantiateDetonatorNPC();
            var bomber = ArenaMap.GetNpcDetonator(0)!.Info;
            bomber.health /= 2;
            bomber.Transform.After(8, bomber.Owed.Grip(bomber.Owed.ScaleSpeed(-0.5f), bomber.Owed.Show("VFX.Slow")).Return);
        });
        var cleo = Enter("cleo", watches: true);
        wire.Run(6);
        Assert.Equal((1, room.Ask(Health)), cleo.Ask(() => (Marks(), Health())));
        wire.Run(4);
        Assert.Equal(0, cleo.Ask(Marks));

        Peer Enter(string name, bool watches = false) => wire.Add(name, () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop, watches: watches); });
        static int Marks() => ArenaMap.GetNpcDetonator(0)!.Info.meshTransform.Object.GetAll<VisualEffect>().Count(effect => effect.key == "VFX.Slow");
        static float Health() => ArenaMap.GetNpcDetonator(0)!.Info.health;
    }

    /// <summary>What an ability has left lies there for him too, for as long as it does for others.</summary>
    [Fact]
    public void Whoever_comes_late_finds_the_cop_s_snacks()
    {
        const int port = 7344;
        var room = wire.Add("room", () => { TestMatch.Prepare(); Rooms.Host(Practice.Name, port); });
        wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop); });
        wire.RunUntil(() => room.Ask(() => GameVars.heroesList.Exists(hero => hero.playerID == 1)), within: 5);
        wire.Run(3);
        room.Do(() =>
        {
            var (cop, foe) = (GameVars.heroesList.Find(hero => hero.playerID == 1)!, GameVars.heroesList.Find(hero => hero.playerID == -2)!);
            cop.weapons[1]!.attack(cop, foe.meshTransform, 1);
        });
        wire.Run(0.5);
        var bob = wire.Add("bob", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.ninja); });
        wire.RunUntil(() => bob.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 3);
        wire.Run(0.5);
        Assert.True(bob.Ask(() => World.Find<CopElectroShockFriendlySupply>() != null));
    }

    /// <summary>The jar is there before he knows which side is his.</summary>
    [Fact]
    public void Whoever_comes_late_sees_where_his_friends_have_hidden_a_jar()
    {
        const int port = 7347;
        wire.Add("room", () => { TestMatch.Prepare(); Rooms.Host(Practice.Name, port); });
        var ann = Enter("ann", GameVars.TypeOfHero.joffrey);
        wire.Run(6);
        ann.Do(() => UseSecondAbility(5));
        wire.Run(2);
        var (foe, friend) = (Enter("foe", GameVars.TypeOfHero.cop), Enter("friend", GameVars.TypeOfHero.ninja));
        wire.Run(1);
        Assert.Equal((true, false, true), (ann.Ask(IsSeen), foe.Ask(IsSeen), friend.Ask(IsSeen)));

        static bool IsSeen() => World.FindAll<JarEffect>().Single(one => one.Object.IsActiveInScene).jar.IsActive;

        Peer Enter(string name, GameVars.TypeOfHero hero)
        {
            var peer = wire.Add(name, () => { TestMatch.Prepare(); GameVars.wUI = true; Rooms.Join("localhost", port, hero); });
            wire.RunUntil(() => peer.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 10);
            return peer;
        }
    }

    static List<HeroInfo> Minions() => World.FindAll<HeroInfo>().FindAll(unit => unit.IsMinion());

    static string Standing() => string.Join('\n', Minions().OrderBy(minion => minion.View.Id)
        .Select(minion => $"{minion.View.Id}: height {MathF.Abs(minion.meshTransform.Position.Y):0}, {minion.health:0} of {minion.maxHealth:0}"));

    /// <summary>A yard in which a ninja plays.</summary>
    (Peer Room, Peer Ann) Open(int port)
    {
        var room = wire.Add("room", () => { TestMatch.Prepare(); Rooms.Host(Practice.Name, port); });
        var ann = wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.ninja); });
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        return (room, ann);
    }

    /// <summary>Somebody who looks on, and has chosen the ninja.</summary>
    Peer Follow(int port)
    {
        var cleo = wire.Add("cleo", () => { TestMatch.Prepare(); GameVars.wUI = true; Rooms.Join("localhost", port, default, watches: true); });
        wire.Run(6);
        cleo.Do(() => InGameUtils.GetInGameGUI()!.setMyHero(Ninja()));
        return cleo;
    }

    static HeroInfo Ninja() => GameVars.heroesList.Find(hero => hero.heroType == GameVars.TypeOfHero.ninja)!;
    static (bool, bool) Seen() => (Ninja().invisible, Ninja().mesh.GetInChildren<Figure>()!.IsOn);

    /// <summary>On the ground, so far away.</summary>
    static void UseSecondAbility(float away)
    {
        var mine = GameManager.Instance!.playerHeroInfo!;
        mine.ActivateWeapon(2);
        mine.AttackActorOnGround(mine.meshTransform.Position + new System.Numerics.Vector3(0, 0, away));
    }
}
