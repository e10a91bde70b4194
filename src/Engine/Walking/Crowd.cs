using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Moves all agents at once. They turn aside for whoever will be in their way, to the right when they meet face to face,
/// and push apart when they touch. Neither ever takes the whole of a step: everybody gets on by a fifth of his speed
/// at least, so no crowd is so thick that somebody stays in it. Those who stand are walked round, never pushed off by walkers.
/// </summary>
sealed class Crowd
{
    const float outlook = 3, mostAside = 1.7f, mostPush = 0.6f, mostPushBack = 0.3f, spreading = 0.5f;

    struct Walker
    {
        public Vector2 At, Velocity, Forward;
        public float Speed, Radius;
    }

    internal readonly List<Agent> Agents = [];
    Walker[] walkers = new Walker[64];
    GroundMesh? last;

    internal void Step(GroundMesh ground)
    {
        var isNewGround = !ReferenceEquals(ground, last);
        last = ground;
        if (Clock.Delta <= 0)
            return;
        if (walkers.Length < Agents.Count)
            walkers = new Walker[Agents.Count * 2];
        for (var index = 0; index < Agents.Count; index++)
        {
            var agent = Agents[index];
            var at = agent.Transform.Position.Flat;
            var velocity = agent.Follow(ground, at);
            var speed = velocity.Length();
            walkers[index] = new() { At = at, Velocity = velocity, Speed = speed, Forward = speed > 0 ? velocity / speed : default, Radius = agent.Radius * agent.Transform.Scale.X };
        }
        for (var index = 0; index < Agents.Count; index++)
        {
            var step = Way(index, Agents[index]) * Clock.Delta + Apart(index);
            if (isNewGround || step != default)
                Agents[index].Put(ground, walkers[index].At, step);
        }
    }

    /// <summary>The velocity that keeps clear of the others.</summary>
    Vector2 Way(int index, Agent agent)
    {
        ref var walker = ref walkers[index];
        if (walker.Speed <= 0)
            return default;
        var right = new Vector2(walker.Forward.Y, -walker.Forward.X);
        var aside = 0f;
        for (var i = 0; i < Agents.Count; i++)
        {
            ref var other = ref walkers[i];
            var to = other.At - walker.At;
            var ahead = Vector2.Dot(to, walker.Forward);
            if (ahead <= 0 || ahead >= outlook)
                continue;
            var closing = walker.Speed - Vector2.Dot(other.Velocity, walker.Forward);
            if (closing < walker.Speed * 0.1f)
                continue;
            var offset = Vector2.Dot(to, right) + Vector2.Dot(other.Velocity, right) * Math.Min(ahead / closing, 1);
            var room = walker.Radius + other.Radius + 0.1f;
            if (MathF.Abs(offset) >= room)
                continue;
            var isFacing = closing > walker.Speed * 1.2f;
            var toLeft = isFacing ? offset > room * 0.5f : offset > 0;
            aside += (toLeft ? -1 : 1) * (1 - ahead / outlook) * (1.2f - MathF.Abs(offset) / room);
        }
        agent.Aside = agent.Aside * 0.7f + aside * 0.6f;
        return Vector2.Normalize(walker.Forward + right * Math.Clamp(agent.Aside, -mostAside, mostAside)) * walker.Speed;
    }

    /// <summary>The way out of those it touches.</summary>
    Vector2 Apart(int index)
    {
        ref var walker = ref walkers[index];
        var push = Vector2.Zero;
        for (var i = 0; i < Agents.Count; i++)
        {
            ref var other = ref walkers[i];
            var room = walker.Radius + other.Radius;
            var from = walker.At - other.At;
            var distance = from.LengthSquared();
            if (distance >= room * room || i == index || walker.Speed <= 0 && other.Speed > 0)
                continue;
            distance = MathF.Sqrt(distance);
            // Two in the very same place part by their numbers.
            from = distance > 1e-3f ? from / distance : Vector2.UnitX * (index < i ? -1 : 1);
            push += from * ((room - distance) * (other.Speed > 0 || walker.Speed <= 0 ? 0.5f : 1));
        }
        if (push == default)
            return default;
        var most = (walker.Speed > 0 ? walker.Speed * mostPush : spreading) * Clock.Delta;
        var length = push.Length();
        if (length > most)
            push *= most / length;
        var back = Vector2.Dot(push, walker.Forward) + walker.Speed * mostPushBack * Clock.Delta;
        return back < 0 ? push - walker.Forward * back : push;
    }
}
