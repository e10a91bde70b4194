using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class HallAlarmTests : InWorld
{
    [Fact]
    public void The_own_town_hall_calls_when_it_is_struck_and_a_little_longer_when_little_is_left()
    {
        TestMatch.Prepare();
        GameVars.wUI = true;
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Scenes.Load(Arena3Lanes.Name);
        World.Run(8);
        var alarm = InGameUtils.GetInGameGUI()!.Below<HallAlarm>().Single();
        var (own, theirs) = (ArenaMap.Singleton!.BaseA, ArenaMap.Singleton!.BaseB);
        Strike(theirs, 0.1f);
        Assert.False(alarm.IsShown);
        Strike(own, 0.1f);
        Assert.Equal((true, true), (alarm.IsShown, IsToldToFly()));
        World.Run(5);
        Assert.Equal((false, false), (alarm.IsShown, IsToldToFly()));
        Strike(own, 0.65f);
        World.Run(5);
        Assert.True(alarm.IsShown);
        World.Run(3);
        Assert.False(alarm.IsShown);

        // Who lies knocked out is shown how it ends, and may look away again.
        var (view, me) = (MapFollow.Instance!, GameManager.Instance!.playerHeroInfo!);
        me.invulnerable = false;
        me.hit(1e6f, null, EffectTypes.Type.shotStrike, 0, DamageType.True);
        Strike(own, 0.1f);
        World.Run(1.5);
        Assert.InRange(AwayFrom(own), 0, 5);
        view.LookAt(theirs.Transform.Position);
        World.Run(1);
        Assert.InRange(AwayFrom(theirs), 0, 5);

        // He waits under his glider, beside the hall, and can't walk there.
        static bool IsToldToFly() => InGameUtils.GetInGameGUI()!.Below<Label>().Any(label => label is { Key: "take_off_for_hall", IsSeen: true });

        float AwayFrom(ObjectActor hall) => Vector3.Distance(view.Transform.Position with { Y = 0 }, hall.Transform.Position with { Y = 0 });

        static void Strike(ObjectActor hall, float share)
        {
            hall.invulnerable = false;
            hall.hit(share * hall.maxHealth, null, EffectTypes.Type.shotStrike, 0, DamageType.Pure);
            World.Run(0.2);
        }
    }
}
