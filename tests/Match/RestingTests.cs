/*
 * Plays matches in the three-lane arena on simulated time and checks what input from the player,
 * or the lack of it, leads to. Each test calls Begin first, which prepares, loads and runs the
 * match for seven seconds, because Me reads the hero from the running GameManager. Press then
 * stands for a sign of life, and World.Run for time that passes without one. The last test uses
 * the same start for another kind of waiting, for a result of the match that doesn't come.
 */
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A player who rests, and one whose rewards don't come.</summary>
public sealed class RestingTests : InWorld
{
    static HeroInfo Me => GameManager.Instance!.playerHeroInfo!;

    static void Begin()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LocalMatch.Begin(GameVars.TypeOfHero.cop);
        Scenes.Load(Arena3Lanes.Name);
        World.Run(7);
    }

    [Fact]
    public void A_bot_plays_on_for_who_rests_until_he_presses_something()
    {
        Begin();
        GameVars.wAutobot = 5;
        GameManager.Instance!.Autobot();
        // Eight seconds pass in all, more than the limit of 5, but the key pressed after four
        // starts the count anew. Two more make six since that press, and the bot takes over.
        World.Run(4);
        Press();
        World.Run(4);
        Assert.False(Me.isBot);
        World.Run(2);
        Assert.True(Me.isBot);
        Press();
        Assert.False(Me.isBot);

        GameVars.wAutobot = 1; // is off
        Press();
        World.Run(3);
        Assert.False(Me.isBot);
    }

    [Fact]
    public void Who_comes_back_after_the_bots_flight_has_the_buttons_that_he_needs()
    {
        Begin();
        GameVars.wAutobot = 2;
        GameManager.Instance!.Autobot();
        World.Run(25);
        Assert.Equal(HeroInfo.GliderState.gone, Me.gliderState);
        Expect(canFly: false);
        World.Run(3);
        Me.hit(1e6f, null, default, 0, DamageType.True);
        // 600 tenths cap the wait at a minute, so a hero who never comes back fails the test and
        // doesn't hang it.
        for (var tenth = 0; tenth < 600 && Me.dead; tenth++)
            World.Run(0.1);
        Expect(canFly: true);

        static void Expect(bool canFly)
        {
            Press();
            Assert.False(Me.isBot);
            var controls = InGameUtils.GetInGameGUI()!.Controls;
            Assert.Equal((canFly, !canFly), (controls.GliderButton.IsActiveInScene, controls.Ability(1).IsActiveInScene));
        }
    }

    static void Press()
    {
        // Each change of the key gets a turn of its own, so the game meets it once pressed and
        // once released.
        Input.Press(Key.F5);
        World.Turn();
        Input.Release(Key.F5);
        World.Turn();
    }

    [Fact]
    public void A_hero_complains_that_nothing_happens_only_to_who_does_nothing()
    {
        Begin();
        var complaints = 0;
        UserIdleDetect.instance!.EnterIdleState += () => complaints++;
        for (var second = 0; second < 25; second++)
        {
            Press();
            World.Run(1);
        }
        Assert.Equal(0, complaints);
        World.Run(20);
        Assert.Equal(1, complaints);
    }

    [Fact]
    public void Nobody_waits_for_ever_for_what_a_match_has_brought()
    {
        Begin();
        // Null means that OnGameFinished hasn't been raised yet; a plain false would look the same
        // as a call with false.
        bool? left = null;
        GameManager.Instance!.OnGameFinished += early => left = early;
        (AccountUserLoginData.Instance.offlineMode, AccountUserLoginData.Instance.playerID) = (false, 7);
        var hall = ArenaMap.GetMainBase(GameVars.GameTeam.TeamB)!;
        hall.invulnerable = false;
        hall.hit(1e9f, Me, default, 0, DamageType.True);
        World.Run(GameVars.GAMEOVER_TIME + GameVars.GAMEOVERANIMATION_TIME + 2);
        Assert.Equal(Localization.Localize("important"), MessageBox.title);
        Assert.Null(left);
        World.Run(GameVars.APItimeout);
        Assert.True(left);
    }
}
