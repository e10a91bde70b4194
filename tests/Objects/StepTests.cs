using Ruckus.Engine;

namespace Ruckus.Tests;

public class StepTests : InWorld
{
    readonly List<string> order = [];

    sealed class Teller : Component
    {
        public required List<string> Order;
        protected override void CollisionStep() => Order.Add("collision step");
        protected override void TouchStayed(Collider other) => Order.Add("touch");
        protected override void Step() => Order.Add("step");
        protected override void LateStep() => Order.Add("late step");
        protected override void Frame() => Order.Add("frame");
        protected override void Destroyed() => Order.Add("destroyed");
    }

    [Fact]
    public void One_world_step_keeps_its_order()
    {
        var teller = new SceneObject("zone").Add(new Teller { Order = order });
        teller.Add<SphereCollider>().IsSensor = true;
        new SceneObject("unit").Add<SphereCollider>();
        foreach (var (wait, name) in new[] { (Wait.EndOfStep, "end of step"), (Wait.Next, "next step"), (Wait.CollisionStep, "wait for a collision step") })
            teller.Run(Each(wait, name));
        World.Run(0.1);
        order.Clear();
        teller.Object.Destroy();
        World.Step();
        Assert.Equal(["collision step", "touch", "wait for a collision step", "step", "next step", "late step", "end of step", "destroyed"], order);

        IEnumerator<Wait> Each(Wait wait, string name)
        {
            while (true)
            {
                yield return wait;
                order.Add(name);
            }
        }
    }

    [Theory]
    [InlineData(1, 30, 1)]
    [InlineData(10, 300, 10)]
    [InlineData(0.5f, 15, 0.5)]
    [InlineData(0, 30, 0)]
    public void The_time_scale_says_how_many_steps_a_real_second_holds(float scale, int steps, double seconds)
    {
        Clock.Scale = scale;
        new SceneObject("camera").Add(new Teller { Order = order });
        for (var i = 0; i < 25; i++)
            World.Play(0.04001);
        Assert.Equal(steps, Clock.Steps);
        Assert.Equal(seconds, Clock.Now, 6);
        Assert.Equal(25, order.Count(what => what == "frame"));
    }
}
