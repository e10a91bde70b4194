/*
 * Runs a room with Ann and Bob over a delayed line and checks what one side does against what the
 * others come to see: movement, chat, status, blows, sounds and effects. Do changes the world of
 * one peer, wire.Run lets the messages travel, and Ask reads another peer's copy. Ann's hero has
 * id 1 and Bob's id 2 everywhere, while Mine depends on the peer asking. Many waits are chosen
 * against the 100 ms one way, or 200 ms there and back, so changing the latency means checking
 * them again.
 */
using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A room and two players over a line with 100 ms delay.</summary>
public class PracticeRoomTests() : InYardRoom(latency: 100)
{
    [Fact]
    public void Own_steps_are_immediate_and_others_see_them()
    {
        var (before, at) = (ann.Ask(() => Mine.meshTransform.Position), Vector3.Zero);
        ann.Do(() =>
        {
            var goal = Mine.meshTransform.Position + new Vector3(0, 0, 6);
            Mine.WalkTo(goal);
        });
        // Less than the 200 ms an answer from the room needs, so any movement she sees by now is
        // her own program's doing.
        wire.Run(0.15);
        at = ann.Ask(() => Mine.meshTransform.Position);
        Assert.True(Vector3.Distance(before, at) > 0.1f, "Ann waits for the room's answer.");
        // Bob still sees her at the start, give or take 0.2.
        Assert.Equal(before.Z, bob.Ask(() => HeroOf(1).meshTransform.Position.Z), 0.2f);

        wire.Run(4);
        Assert.Equal(before.Z + 6, room.Ask(() => HeroOf(1).meshTransform.Position.Z), 1.5f);
        Assert.Equal(before.Z + 6, ann.Ask(() => HeroOf(1).meshTransform.Position.Z), 1.5f);
        Assert.Equal(before.Z + 6, bob.Ask(() => HeroOf(1).meshTransform.Position.Z), 1.5f);
    }

    /// <summary>
    /// Lines are appended, so a message delivered twice would read "HelloHello" and fail.
    /// </summary>
    static string said = "";

    [Fact]
    public void What_one_writes_the_other_reads()
    {
        bob.Do(() => ChatGate.messageReceived += line => said += ChatLine.Read(line).Text);
        ann.Do(() => ChatGate.instance!.sendChatMessage($"{new ChatLine(false, "ann", "Hello")}", false, GameVars.gameTeam));
        wire.Run(1);
        Assert.Equal("Hello", bob.Ask(() => said));
    }

    /// <summary>
    /// Kept between the calls into Ann's program, as the same stick has to notice both the press
    /// and the release.
    /// </summary>
    static MovementJoystick? stick;

    [Fact]
    public void Who_lets_go_of_the_stick_while_he_is_stunned_doesnt_walk_on_afterwards()
    {
        ann.Do(() =>
        {
            (stick = new()).Create(Mine);
            Input.Press(Key.Up);
            stick.Refresh();
        });
        wire.Run(0.5);
        // Stun is evaluated here and now; After delays just the Return, so she is stunned for 1
        // second.
        room.Do(() => HeroOf(1).After(1, HeroOf(1).Owed.Stun().Return));
        wire.Run(0.5);
        ann.Do(() =>
        {
            // The key is still down at this reading, half a second into the stun. The release is
            // first read 0.1 later, so the stick learns of it while she cannot move.
            stick!.Refresh();
            Input.Release(Key.Up);
        });
        wire.Run(0.1);
        ann.Do(() => stick!.Refresh());
        wire.Run(0.2);
        // Taken about 0.8 into the stun. The 2 seconds that follow reach well beyond its end, when
        // a remembered direction would show.
        var place = room.Ask(() => HeroOf(1).meshTransform.Position);
        wire.Run(2);
        Assert.Equal(place.Z, room.Ask(() => HeroOf(1).meshTransform.Position.Z), 0.3f);
    }

    /// <summary>Who came first, Ann's program and the room may see differently.</summary>
    [Fact]
    public void The_beam_of_a_tower_lies_on_whom_it_shoots_at()
    {
        room.Do(() =>
        {
            // On one team, both heroes are targets for the same tower. The health of a million
            // keeps either from falling during the test.
            HeroOf(-1).SetTeam(HeroOf(1).gameTeam);
            foreach (var guest in (HeroInfo[])[HeroOf(-1), HeroOf(1)])
            {
                guest.maxHealth = guest.health = 1e6f;
                // The ids set them apart: -1 stands at z = 5 and 1 at z = 7.
                guest.ForceRepositionFromServer(new(14, 0, 6 + guest.playerID));
                guest.Vkf.Agent!.Warp(new(14, 0, 6 + guest.playerID));
            }
        });
        wire.RunUntil(() => ann.Ask(() => Tower.heroTargets.Count == 2), within: 3);
        var first = room.Ask(() => Tower.heroTargets[0].playerID);
        // False sorts before true, so the room's first target goes to the end of Ann's list. If
        // the room has 1 first, hers becomes -1, 1, and choosing by her own list would give the
        // wrong beam.
        ann.Do(() => Tower.heroTargets.Sort((one, other) => (one.playerID == first).CompareTo(other.playerID == first)));
        wire.Run(3);
        Assert.Equal(room.Ask(() => Tower.attackTarget!.playerID), ann.Ask(() => Tower.attackTarget!.playerID));
    }

    static TowerV2 Tower => (TowerV2)ArenaMap.GetTowers()[0];

    [Fact]
    public void A_player_can_ask_how_the_room_sees_his_hero()
    {
        room.Do(() => HeroOf(1).Owed.Silence());
        ann.Do(() =>
        {
            Mine.IsSilenced = false; // as if the word had been lost
            // heroName serves as a place to keep the report until Ask reads it.
            Mine.OnStatusReportReceived += report => Mine.heroName = report;
            Mine.GetHeroReport();
        });
        wire.Run(1);
        var told = ann.Ask(() => Mine.heroName);
        Assert.StartsWith("Hero: <color='orange'>butcher</color>\nGeneral status\n      -Is Disabled: <color='green'>False</color>\n", told);
        Assert.Contains("      -Is Silenced: <color='red'>True</color>\n", told);
        Assert.Contains("          -Current State: ", told);
    }

    /// <summary>A yard may stand for days. A guest who has left it is nobody's neighbour any more, and takes no memory.</summary>
    [Fact]
    public void Guests_who_go_leave_nothing_behind()
    {
        // Takes the longest list of death handlers on any hero in the room; a hero without
        // handlers counts as 0. A handler left behind at each visit would make it grow over the
        // four rounds.
        int Listeners() => room.Ask(() => GameVars.heroesList.Max(hero => hero.OnDeath?.GetInvocationList().Length ?? 0));
        var before = Listeners();
        for (var i = 0; i < 4; i++)
        {
            bob.Do(() => Network.Stop());
            wire.Run(1);
            bob.Do(() => Rooms.Join("localhost", 7300, GameVars.TypeOfHero.cop));
            wire.Run(5);
        }
        Assert.Equal(before, Listeners());
    }

    [Fact]
    public void Who_is_slowed_sees_for_how_long_and_nobody_else_does()
    {
        foreach (var peer in (Peer[])[ann, bob])
            peer.Do(() => GameVars.heroesList.ForEach(hero => hero.OnStatus += (kind, seconds, harms) => Mine.heroName = $"{kind} {seconds} {harms}"));
        // The time is shown at once as 4 and returned after 2 seconds. The first look at 1 second
        // finds 4, the last at 3 seconds finds 0, which tells her that it ended early.
        room.Do(() => HeroOf(1).After(2, HeroOf(1).Owed.ShowTime(4).Return)); // somebody cleanses him
        wire.Run(1);
        Assert.Equal("slowEnemy 4 True", ann.Ask(() => Mine.heroName));
        Assert.DoesNotContain("slowEnemy", bob.Ask(() => Mine.heroName));
        wire.Run(2);
        Assert.Equal("slowEnemy 0 True", ann.Ask(() => Mine.heroName));
    }

    [Fact]
    public void Blows_count_once_and_everywhere()
    {
        var full = room.Ask(() => HeroOf(2).health);
        ann.Do(() => Mine.AttackActor(HeroOf(2), 0));
        wire.Run(9);
        var left = room.Ask(() => HeroOf(2).health);
        // At least 50 must be lost, so that blows did land, and he must still be alive for the
        // comparison below.
        Assert.InRange(left, 1, full - 50);
        // Stops further blows, so that health doesn't change much while the last values travel to
        // the players.
        room.Do(() => HeroOf(1).Vkf.cancelWeapon());
        wire.Run(0.3);
        Assert.Equal(room.Ask(() => HeroOf(2).health), ann.Ask(() => HeroOf(2).health), 60f);
        Assert.Equal(room.Ask(() => HeroOf(2).health), bob.Ask(() => HeroOf(2).health), 60f);
    }

    [Fact]
    public void Nobody_commands_hurts_or_heals_by_calls_that_are_not_theirs()
    {
        var (place, health) = (room.Ask(() => HeroOf(1).meshTransform.Position), room.Ask(() => HeroOf(1).health));
        bob.Do(() =>
        {
            // The first four calls go to Ann's hero, which is not Bob's to command. The last three
            // go to his own, but claim a shield, a team and a far place.
            var view = HeroOf(1).View;
            view.Call("moveToPosition", To.Server, new Vector3(5, 0, -8));
            view.Call("ForceStop", To.Server, new Vector3(5, 0, -8), Quaternion.Identity);
            view.Call("weaponActivateWSmartcast", To.Server, 1, false, Network.Me, Vector3.Zero, Quaternion.Identity);
            view.Call("updateHeroInfo", To.Server, 1f, false, ObjectActor.ObjectState.none);
            Mine.View.Call("AddShield", To.Server, 5000f);
            Mine.View.Call("SetTeam", To.Server, GameVars.GameTeam.TeamA);
            Mine.View.Call("ForceStop", To.Server, new Vector3(30, 0, 30), Quaternion.Identity);
        });
        wire.Run(2);
        // Compared exactly: not even a small step or a scratch is allowed.
        Assert.Equal(place, room.Ask(() => HeroOf(1).meshTransform.Position));
        Assert.Equal(health, room.Ask(() => HeroOf(1).health));
        Assert.Equal((0, GameVars.GameTeam.TeamB.ToString()), room.Ask(() => ((int)HeroOf(2).GetCurrentShieldValue(), HeroOf(2).gameTeam.ToString())));
        // Looks just for the jump: the call named x = 30, and a lesser shift of his own hero is
        // not held against him.
        Assert.True(room.Ask(() => HeroOf(2).meshTransform.Position.X) < 10, "Bob has jumped by his own word.");
    }

    /// <summary>The player's machine finds whom an ability is for; the room carries it out.</summary>
    [Fact]
    public void A_click_beside_an_enemy_counts_in_a_room_too()
    {
        var place = bob.Ask(() => Mine.meshTransform.Position) + new Vector3(0, 0, -4);
        room.Do(() =>
        {
            HeroOf(1).Vkf.Agent!.Warp(place);
            HeroOf(1).ForceRepositionFromServer(place);
        });
        wire.Run(1);
        bob.Do(() => GameManager.Instance!.weaponActivate(1));
        wire.Run(0.5);
        // The click lands 1.5 beside Ann, so his program has to find her near the point before the
        // room can carry out the shock.
        bob.Do(() => Mine.SetActionForActor(MouseInput.MouseInputButton.Left, GameVars.ClickState.down,
            new(Camera.Main!.ToScreen(place + new Vector3(1.5f, 0, 0)), 0)));
        wire.Run(3);
        Assert.True(room.Ask(() => HeroOf(1).health < HeroOf(1).maxHealth), "The shock didn't reach her.");
        // The ability must count as used on both sides, not just in the room.
        Assert.Equal((false, false), (room.Ask(() => HeroOf(2).CanWeaponActivate(1)), bob.Ask(() => Mine.CanWeaponActivate(1))));
    }

    /// <summary>Blows are dealt in the room, where nobody may speak.</summary>
    [Fact]
    public void The_own_hero_speaks_when_it_strikes_and_when_it_falls()
    {
        // Just three clips exist, each named after its occasion, so the names collected below tell
        // what was spoken.
        ann.Do(() => SoundManager.Open(new[] { "attack", "ability_1", "death" }.ToDictionary(
            when => $"voice_butcher_{when}", when => (SoundClip[])[new(when, 0.1f, () => [])])));
        HashSet<string> heard = [];
        Listen(3); // it has just greeted her
        ann.Do(() => Mine.ActivateWeapon(1));
        Listen(4);
        ann.Do(() => Mine.AttackActor(HeroOf(2), 0));
        Listen(6);
        room.Do(() => HeroOf(1).hit(1e6f, HeroOf(2), EffectTypes.Type.shotStrike, 0, DamageType.True));
        Listen(3);
        // She may have been in the middle of a word; then she tells it when the announcer has finished the next time.
        ann.Do(() => Mine.myVoice!.setNarratorSpeaking(false));
        Listen(1);
        // The names are sorted, so this proves that each was heard but not in which order.
        // Repeated ones fall together in the set.
        Assert.Equal(["ability_1", "attack", "death"], heard.Order());

        // Looks twice within the 0.1 second a clip lasts, so that a short word isn't missed
        // between two looks.
        void Listen(double seconds)
        {
            for (var left = seconds; left > 0; left -= 0.05)
            {
                wire.Run(0.05);
                heard.UnionWith(ann.Ask(() => string.Join(' ', Sound.Voices.Select(voice => voice.Clip.Name)))
                    .Split(' ', StringSplitOptions.RemoveEmptyEntries));
            }
        }
    }

    /// <summary>A level, a kill streak, a fall and a return of one player's hero are seen by the other as well.</summary>
    [Fact]
    public void Everybody_sees_the_moments_of_a_hero()
    {
        // Puts the active effects into one text in fixed order, with a space after each: a fallen
        // hero who has returned gives "fall return ". An effect that stays on too long shows up in
        // the next comparison as well.
        string Seen(Peer peer) => peer.Ask(() =>
        {
            var (hero, signs) = (HeroOf(2), "");
            signs += hero.levelUpEffect!.IsActive ? "level " : "";
            signs += hero.paprikaController!.active ? "peppers " : "";
            signs += hero.deadParticle!.IsActive ? "fall " : "";
            return signs + (hero.respawnEffect!.IsActive ? "return " : "");
        });
        void BothSee(string signs)
        {
            wire.Run(0.4);
            Assert.Equal((signs, signs), (Seen(ann), Seen(bob)));
        }

        BothSee("");
        room.Do(() => HeroOf(2).ForceUpdateLevel(withEffect: true));
        BothSee("level ");
        // Lets the level effect run out, since the next text must hold the peppers alone.
        wire.Run(1);
        room.Do(() => HeroOf(2).setnumberOfHerosKill(2, 0));
        BothSee("peppers ");
        room.Do(() => HeroOf(2).hit(100000, HeroOf(1), EffectTypes.Type.shotStrike, 0, DamageType.True));
        // The peppers must be gone, so the fall has ended the streak for both.
        BothSee("fall ");
        room.Do(() => HeroOf(2).OnBuyBack());
        // The buy-back comes while the effect of the fall is still showing, hence both signs.
        BothSee("fall return ");
    }
}
