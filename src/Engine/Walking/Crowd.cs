using System.Numerics;

namespace Ruckus.Engine;

/// <summary>
/// Moves all agents at once. They turn aside for whoever will be in their way, to the right when they meet face to face,
/// and push apart when they touch. Neither ever takes the whole of a step: everybody gets on by a fifth of his speed
/// at least, so no crowd is so thick that somebody stays in it. Those who stand are walked round, and only others who
/// stand in the same place make them give way.
/// </summary>
sealed class Crowd
{
    const float outlook = 3, mostAside = 1.7f, mostPush = 0.6f, mostPushBack = 0.3f, leastOnward = 0.15f, spreading = 0.5f;

    struct Walker
    {
        public Vector2 At, Velocity, Forward;
        /// <summary>Where it wants to stand, while it can go there in a straight line.</summary>
        public Vector2? Goal;
        public float Speed, Radius;
    }

    internal readonly List<Agent> Agents = [];
    Walker[] walkers = new Walker[64];
    GroundMesh? last;

    internal void Step(GroundMesh ground)
    {
        var isNewGround = ground != last;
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
            walkers[index] = new()
            {
                At = at, Velocity = velocity, Speed = speed, Forward = speed > 0 ? velocity / speed : default, Goal = agent.Goal,
                Radius = agent.Radius * agent.Transform.Scale.X
            };
        }
        for (var index = 0; index < Agents.Count; index++)
        {
            var step = StepOf(index) * Clock.Delta;
            if (!isNewGround && step == default)
                continue;
            var (agent, walker) = (Agents[index], walkers[index]);
            var to = agent.Land(ground, walker.At, step);
            // Pressed between others and a wall, one goes straight on through the others.
            if (Vector2.Dot(to - walker.At, walker.Forward) < walker.Speed * leastOnward * Clock.Delta)
                to = agent.Land(ground, walker.At, walker.Velocity * Clock.Delta);
            agent.Transform.Position = ground.Rise(to);
        }
    }

    /// <summary>The velocity that one of them gets among the others.</summary>
    Vector2 StepOf(int index)
    {
        var walker = walkers[index];
        var (aside, push) = (0f, Vector2.Zero);
        for (var i = 0; i < Agents.Count; i++)
        {
            ref var other = ref walkers[i];
            var to = other.At - walker.At;
            if (i == index || MathF.Abs(to.X) > outlook || MathF.Abs(to.Y) > outlook)
                continue;
            if (walker.Speed > 0)
                aside += Evade(walker, other, to);
            var room = walker.Radius + other.Radius;
            if (to.LengthSquared() >= room * room || walker.Speed <= 0 && other.Speed > 0)
                continue;
            if (other.Speed <= 0 && walker.Goal is { } goal && Vector2.DistanceSquared(other.At, goal) < room * room)
            {
                // Somebody stands there already: near him is as good.
                Agents[index].Rest(walker.At);
                return default;
            }
            push += Part(to, room, index < i) * (walker.Speed > 0 && other.Speed <= 0 ? 2 : 1);
        }

        push /= Clock.Delta;
        var most = walker.Speed > 0 ? walker.Speed * mostPush : spreading;
        if (push.LengthSquared() > most * most)
            push *= most / push.Length();
        if (walker.Speed <= 0)
            return push;
        var back = Vector2.Dot(push, walker.Forward) + walker.Speed * mostPushBack;
        if (back < 0)
            push -= walker.Forward * back;

        // Changes of mind take a few steps, or two who meet would dance.
        var agent = Agents[index];
        agent.Aside = agent.Aside * 0.7f + aside * 0.6f;
        return Vector2.Normalize(walker.Forward + RightOf(walker) * Math.Clamp(agent.Aside, -mostAside, mostAside)) * walker.Speed + push;
    }

    static Vector2 RightOf(in Walker walker) => new(walker.Forward.Y, -walker.Forward.X);

    /// <summary>How much another is a reason to turn to the right, or to the left below 0.</summary>
    static float Evade(in Walker walker, in Walker other, Vector2 to)
    {
        var ahead = Vector2.Dot(to, walker.Forward);
        if (ahead <= 0 || ahead >= outlook || walker.Goal is { } goal && Vector2.Dot(goal - walker.At, walker.Forward) < ahead - other.Radius)
            return 0;
        var closing = walker.Speed - Vector2.Dot(other.Velocity, walker.Forward);
        if (closing < walker.Speed * 0.1f)
            return 0;
        // Where the other will be beside this one's way when they meet.
        var right = RightOf(walker);
        var offset = Vector2.Dot(to, right) + Vector2.Dot(other.Velocity, right) * Math.Min(ahead / closing, 1);
        var room = walker.Radius + other.Radius + 0.1f;
        if (MathF.Abs(offset) >= room)
            return 0;
        var isFacing = closing > walker.Speed * 1.2f;
        return (offset > (isFacing ? room / 2 : 0) ? -1 : 1) * (1 - ahead / outlook) * (1.2f - MathF.Abs(offset) / room);
    }

    /// <summary>Half the way out of another that it touches. Two in the very same place part by their numbers.</summary>
    static Vector2 Part(Vector2 to, float room, bool isFirst)
    {
        var distance = to.Length();
        return (distance > 1e-3f ? to / distance : isFirst ? Vector2.UnitX : -Vector2.UnitX) * ((distance - room) / 2);
    }
}
