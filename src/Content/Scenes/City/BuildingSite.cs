using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>A place of the player's town: a bare plot until its first level, then the building. While the worker is there, he is seen at it.</summary>
sealed class BuildingSite : Component
{
    /// <summary>Seconds between two blows of the hammer.</summary>
    const float blow = 1.3f;

    /// <summary>People at work stand so far before the house, at both sides of the door.</summary>
    const float before = 0.3f, aside = 2.2f;

    readonly List<SceneObject> workers = [];
    SceneObject? house;
    string shown = "";
    float next;

    public required string Kind { get; init; }
    public float Height => Figures.Get(Now).Height;

    /// <summary>Nothing is known of it before the log-in.</summary>
    CityBuildingInfo? Building => AccountUserLoginData.IfAny?.City.Find(building => building.type == Kind);

    /// <summary>So far before its middle is the door.</summary>
    float Front => house!.Get<Figure>()!.Shape.Points.Max(point => point.Z) + before;

    string Now => Building is { currentLevel: 0 } ? "undeveloped" : Kind;

    protected override void Created() => Look();

    /// <summary>A flash, and smoke that rolls out before the house.</summary>
    public void Open()
    {
        Object.Child("flash", new(0, 1.4f, Front)).Add(new Particles
        {
            Form = ParticleForm.Star, Burst = 46, Duration = 0.1f, Life = 0.8f, Size = 0.42f, Colour = 0xFFE07A, Room = new(0.7f, 0.8f, 0.2f), Outward = 6, Spin = 300
        }).Object.Destroy(1.2f);
        Object.Child("smoke", new(0, 0.7f, Front)).Add(new Particles
        {
            Form = ParticleForm.Puff, Burst = 34, Duration = 0.25f, Life = 1.3f, Size = 1.5f, Grows = 2, Colour = 0xFFF8EA, Opacity = 0.75f,
            Room = new(1.6f, 0.5f, 0.8f), Way = new(0, 0.7f, 0), Outward = 2.8f
        }).Object.Destroy(2);
    }

    protected override void Step()
    {
        Look();
        next -= Clock.Delta;
        if (workers.Count == 0 || next > 0)
            return;
        next = blow;
        workers[Chance.Range(0, workers.Count)].Get<Animator>()!.Trigger("Strike");
    }

    void Look()
    {
        if (shown != Now)
        {
            shown = Now;
            if (house != null)
                house.DestroyNow();
            house = Object.Prop(shown);
            house.Get<Figure>()!.IsStill = true;
        }
        var isBusy = Building is { SecondsLeft: > 0 };
        if (isBusy == workers.Count > 0)
            return;
        workers.ForEach(worker => worker.Destroy());
        workers.Clear();
        if (!isBusy)
            Object.Child("dust", new(0, 0.6f, 0)).Add(new Particles
            {
                Form = ParticleForm.Puff, Burst = 26, Duration = 0.1f, Life = 0.9f, Size = 1.6f, Grows = 1.8f, Colour = 0xFFF8EA, Opacity = 0.8f,
                Room = new(3, 0.6f, 2.6f), Way = new(0, 0.8f, 0), Outward = 2.6f,
            }).Object.Destroy(1.5f);
        else
        {
            foreach (var side in Doll.Sides)
            {
                var worker = Object.Acting(side < 0 ? "minion1" : "minion2", new(side * aside, 0, Front)).Object;
                worker.Transform.LocalRotation = Turn.Heading(180);
                workers.Add(worker);
            }
        }
    }
}
