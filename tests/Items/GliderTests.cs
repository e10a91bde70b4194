using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>The way into the arena.</summary>
public class GliderTests : InWorld
{
    static HangGlider Glider => GameVars.heroesList.Find(hero => !hero.isBot)!.hangGlider!;

    static float FromLane()
    {
        ArenaMap.NearestLane(GameVars.GameTeam.TeamA, Glider.Transform.Position, out var away);
        return away;
    }

    [Fact]
    public void Who_is_well_at_home_may_take_off_again()
    {
        TestMatch.OfBots();
        World.Run(30);
        var hero = GameVars.heroesList[0];
        Assert.False(hero.CanTakeOffAtHome);
        hero.meshTransform.Jump(hero.spawnPosition with { Y = hero.meshTransform.Position.Y });
        hero.health = 0.3f * hero.maxHealth;
        Assert.False(hero.CanTakeOffAtHome);
        hero.health = hero.maxHealth;
        var daze = hero.Owed.Stun(); // a trap has thrown him home
        Assert.False(hero.CanTakeOffAtHome);
        daze.Return();
        var foe = GameVars.heroesList.Find(other => other.gameTeam != hero.gameTeam)!;
        var place = foe.meshTransform.Position;
        foe.meshTransform.Jump(hero.meshTransform.Position);
        Assert.False(hero.CanTakeOffAtHome);
        var hiding = foe.Owed.Hide();
        Assert.True(hero.CanTakeOffAtHome); // else the button would tell that somebody lurks there
        hiding.Return();
        foe.meshTransform.Jump(place);

        // What was on him ends in the air, and leaves him neither armed nor in sight nor within reach.
        OwedChanges.Entry[] before = [hero.Owed.Silence(), hero.Owed.Protect(), hero.Owed.Hide()];
        hero.TakeOffAtHome();
        World.Run(3);
        Array.ForEach(before, effect => effect.Return());
        Assert.Equal((HeroInfo.GliderState.flight, true, true, true), (hero.gliderState, hero.IsSilenced, hero.invulnerable, hero.invisible));
        World.Run(25);
        Assert.Equal((HeroInfo.GliderState.gone, false, false, false), (hero.gliderState, hero.IsSilenced, hero.invulnerable, hero.invisible));
    }

    /// <summary>Where the glider carries him, and not on the way there: other lanes, whose towers have fallen, end at his home.</summary>
    [Fact]
    public void Who_does_not_steer_is_told_once_to_land()
    {
        const int port = 7354;
        var wire = new Wire { MinLatency = 60, MaxLatency = 60 };
        var room = wire.Add("room", () => { TestMatch.Prepare(); GameVars.wMinions = false; Rooms.Host(Arena3Lanes.Name, port, players: 1); });
        var ann = wire.Add("ann", () => { TestMatch.Prepare(); Rooms.Join("localhost", port, GameVars.TypeOfHero.cop); });
        wire.RunUntil(() => ann.Ask(() => !GameVars.GameBlocked), within: 20);
        room.Do(() =>
        {
            AISession.GetInstance()!.PauseAllBOTS();
            var team = GameVars.heroesList.Find(hero => !hero.isBot)!.gameTeam;
            var others = new[] { Lane.Top, Lane.Mid, Lane.Bot }.Where(lane => lane != ArenaMap.GetFreeLane(team));
            foreach (var tower in others.SelectMany(lane => ArenaMap.GetLaneManager(team, lane)!.buildings[..3]))
            {
                tower.invulnerable = false;
                tower.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
            }
        });
        ann.Do(() => GameManager.Instance!.playerHeroInfo!.StartFlying());
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance!.playerHeroInfo!.IsHeroOnGlider), within: 5);
        List<Landing> told = [];
        for (; ann.Ask(() => GameManager.Instance!.playerHeroInfo!.IsHeroOnGlider); wire.Run(0.1))
            if (ann.Ask(Advice) is var advice && told.LastOrDefault(Landing.UnderFire) != advice)
                told.Add(advice);
        Assert.Equal([Landing.TooEarly, Landing.Good], told);

        static Landing Advice() => GameManager.Instance!.playerHeroInfo is { hangGlider: { } glider } hero
            ? LandingJudge.Judge(hero.LandingPlaceBelow(glider.Transform.Position), hero.gameTeam, glider.HasArrived) : default;
    }

    [Fact]
    public void Without_the_interface_the_space_bar_takes_off_and_lands()
    {
        TestMatch.Prepare();
        LocalMatch.Begin(GameVars.TypeOfHero.cop);
        Scenes.Load(Arena3Lanes.Name);
        World.Run(8);
        foreach (var state in (HeroInfo.GliderState[])[HeroInfo.GliderState.flight, HeroInfo.GliderState.gone])
        {
            Input.Press(Key.Space);
            World.Run(3);
            Input.Release(Key.Space);
            Assert.Equal(state, GameVars.heroesList[0].gliderState);
        }
    }

    [Fact]
    public void Who_comes_back_to_life_flies_as_high_as_the_first_time()
    {
        TestMatch.Prepare();
        LocalMatch.Begin(GameVars.TypeOfHero.cop);
        Scenes.Load(Arena3Lanes.Name);
        World.Run(8);
        var hero = GameVars.heroesList[0];
        hero.StartFlying();
        World.Run(2);
        var height = hero.meshTransform.Position.Y;
        Assert.True(height > 5);
        hero.ReleaseFromGliderClicked();
        World.Run(3);
        hero.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        World.Run(10);
        Assert.Equal(0, hero.meshTransform.Position.Y, 0.1f);

        // He is felled once more before he has taken off, and nobody flies dead: he would be out of reach and silenced ever after.
        hero.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
        hero.StartFlying();
        World.Run(10);
        hero.StartFlying();
        World.Run(2);
        Assert.Equal(height, hero.meshTransform.Position.Y);
        hero.ReleaseFromGliderClicked();
        World.Run(3);
        Assert.Equal((HeroInfo.GliderState.gone, false, false), (hero.gliderState, hero.IsSilenced, hero.invulnerable));
    }

    [Fact]
    public void Who_doesnt_steer_stays_over_his_lane_and_who_does_flies_where_he_likes()
    {
        var wire = new Wire();
        var room = wire.Add("room", () =>
        {
            TestMatch.Prepare();
            Rooms.Host(Arena3Lanes.Name, 7302, players: 1);
        });
        var ann = wire.Add("ann", () =>
        {
            TestMatch.Prepare();
            Rooms.Join("localhost", 7302, GameVars.TypeOfHero.grandma, "Ann");
        });
        wire.RunUntil(() => ann.Ask(() => GameManager.Instance?.playerHeroInfo != null), within: 5);
        wire.Run(7);
        ann.Do(() => GameManager.Instance!.playerHeroInfo!.StartFlying());
        wire.Run(7);
        Assert.InRange(room.Ask(FromLane), 0, 20);

        // Not even the border of the town leads it astray.
        room.Do(() => Glider.Transform.Position = new(-76.9f, 11.5f, 5));
        wire.Run(6);
        Assert.InRange(room.Ask(FromLane), 0, 20);

        ann.Do(() => GameManager.Instance!.playerHeroInfo!.MoveGlider(new(90, 0)));
        var before = room.Ask(() => Glider.Transform.Position.X);
        wire.Run(1.5);
        Assert.True(room.Ask(() => Glider.Transform.Position.X) > before);
    }
}
