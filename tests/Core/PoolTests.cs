using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class PoolTests : InWorld
{
    sealed class Shot : Component
    {
        public string Aim = "";
        public List<string> Seen { get; } = [];
        protected override void Enabled() => Seen.Add(Aim);
    }

    static SceneObject Make()
    {
        var shot = new SceneObject("shot");
        shot.Add<Shot>();
        return shot;
    }

    public override void Dispose()
    {
        base.Dispose();
        GameObjectPoolManager.Instance.Dispose();
    }

    [Fact]
    public void A_pool_hands_out_what_is_inactive_and_grows_to_its_limit()
    {
        var pool = new GameObjectPool(Make, 2, 5);
        var taken = Enumerable.Range(0, 5).Select(_ => pool.AcquireReusable()!).ToList();
        Assert.Equal(5, taken.Distinct().Count());
        Assert.Null(pool.AcquireReusable());
        taken[3].SetActive(false);
        Assert.Same(taken[3], pool.AcquireReusable());
        taken[1].Destroy();
        World.Turn();
        Assert.Null(pool.AcquireReusable());
    }

    [Fact]
    public void Objects_are_set_up_before_they_come_into_play()
    {
        var pools = GameObjectPoolManager.Instance;
        pools.CreatePool("shots", Make, 0, 1);
        foreach (var id in (string[])["shots", "none"])
        {
            var item = pools.AcquireOrCreate(id, Make, made => made.Get<Shot>()!.Aim = "tower");
            Assert.Equal("tower", item.Get<Shot>()!.Seen[^1]);
            pools.Release(item);
            World.Turn();
            // What came from outside the pools is not kept.
            Assert.Equal(id == "none", item.IsDestroyed);
        }
        Assert.Throws<ArgumentException>(() => pools.CreatePool("shots", Make, 1, 1));
    }

    [Fact]
    public void A_match_gets_its_pools_once()
    {
        new SceneObject().Add(new Prefabs
        {
            WeaponEffects = [new Template(PoolIDs.EFFECT_PLANT_RANGE, Make)], WeaponProjectiles = [new Template(PoolIDs.PROJECTILE_TOWER, Make)]
        });
        new SceneObject().Add<PoolsController>();
        PoolsController.CreatePool();
        Assert.False(GameObjectPoolManager.Instance.Has(PoolIDs.PROJECTILE_TOWER));
        World.Run(1.1);
        Assert.True(GameObjectPoolManager.Instance.Has(PoolIDs.PROJECTILE_TOWER));
        Assert.True(GameObjectPoolManager.Instance.Has(PoolIDs.EFFECT_PLANT_RANGE));
        Assert.False(GameObjectPoolManager.Instance.Has(PoolIDs.EFFECT_DEFAULT_TOWER));
        PoolsController.CreatePool();
        World.Run(1.1);
    }

    [Theory]
    [InlineData(3, 1, "started 1 2 3 ended")]
    [InlineData(2.5f, 1, "started 1 2 3 ended")]
    [InlineData(0, 1, "started ended")]
    public void A_timer_tells_its_steps_and_then_goes(float time, float interval, string told)
    {
        var timer = BehaviourFactory.Create<Game.Timer>();
        List<string> heard = [];
        timer.TimerStarted += () => heard.Add("started");
        timer.TimerChanged += seconds => heard.Add($"{seconds}");
        timer.TimerEnded += () => heard.Add("ended");
        timer.StartTimer(time, interval);
        timer.Dispose();
        World.Run(4);
        Assert.Equal(told, string.Join(' ', heard));
        Assert.True(timer.IsDestroyed);
    }
}
