using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Content;

/// <summary>Runs at the nearest opponent, strikes, falls, and comes back: enough of a fight to look at.</summary>
sealed class Brawler : Component
{
    static readonly List<Brawler> all = [];

    Animator animator = null!;
    Particles? sparks;
    float health = 1, rests;

    public int Side { get; init; }
    public Vector3 Home { get; init; }
    public bool IsHero { get; init; }

    /// <summary>Fights only with those of the same group.</summary>
    public int Group { get; init; }

    protected override void Enabled() => all.Add(this);
    protected override void Disabled() => all.Remove(this);

    protected override void Started()
    {
        animator = Get<Animator>()!;
        Transform.Rotation = Turn.Heading(Side * -90);
        rests = Chance.Range(0, 1f);
        sparks = Object.Find("sparks")?.Get<Particles>();
    }

    protected override void Step()
    {
        if (health <= 0)
            return;
        rests -= Clock.Delta;
        var foe = Nearest();
        if (foe is null)
            return;
        var way = foe.Transform.Position - Transform.Position;
        var reach = IsHero ? 2.2f : 1.5f;
        var isNear = way.Length() < reach;
        Transform.Rotation = Turn.Closer(Transform.Rotation, Turn.Toward(way), 12);
        if (!isNear && rests < 0.4f)
            Transform.Position += Vector3.Normalize(way) * (IsHero ? 3 : 2.4f) * Clock.Delta;
        MakeRoom();
        animator.Set("Speed", isNear || rests >= 0.4f ? 0f : 1);
        if (!isNear || rests > 0)
            return;
        animator.Trigger(Chance.Of(0.3f) && IsHero ? "Strike1" : "Strike");
        rests = Chance.Range(1, 1.8f);
        foe.Suffer(IsHero ? 0.2f : 0.12f);
    }

    /// <summary>Nobody stands in anybody else.</summary>
    void MakeRoom()
    {
        foreach (var other in all)
        {
            var apart = Transform.Position - other.Transform.Position;
            var room = (IsHero ? 0.75f : 0.5f) + (other.IsHero ? 0.75f : 0.5f);
            if (other != this && other.health > 0 && apart.Length() < room && apart.Length() > 0.01f)
                Transform.Position += Vector3.Normalize(apart) * (room - apart.Length()) * 0.2f;
        }
    }

    Brawler? Nearest()
    {
        Brawler? nearest = null;
        foreach (var other in all)
            if (other.Side != Side && other.Group == Group && other.health > 0 && (nearest is null || Distance(other) < Distance(nearest)))
                nearest = other;
        return nearest;

        float Distance(Brawler other) => Vector3.Distance(other.Transform.Position, Transform.Position);
    }

    void Suffer(float damage)
    {
        health -= damage / (IsHero ? 3 : 1);
        sparks?.Play();
        if (health > 0)
            return;
        animator.Trigger("Dying");
        After(2.5f, () =>
        {
            health = 1;
            Transform.Jump(Home);
            animator.Trigger("Reset");
        });
    }
}
