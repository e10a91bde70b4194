using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a creature lives, and how far it follows anybody from there.</summary>
public sealed class Npc_Camp
{
    public required Transform Place { get; init; }
    public required float Radius { get; init; }

    /// <summary>Health that the creature gets back in each of its decisions while it rests.</summary>
    public float Regeneration { get; init; } = 2;

    /// <summary>Where bots gather before they attack.</summary>
    public Transform? EnterPoint { get; init; }

    public Vector3 Position => Place.Position;

    /// <summary>The middle of what it defends.</summary>
    public Vector3 BalancedPosition => Place.Position;
}

/// <summary>When a creature comes first, and how long it stays away. Some wait until somebody calls them back.</summary>
public sealed class Npc_Lifetime
{
    public float SpawnTime = 25, RespawnTime = 60;
    public bool IsRespawnOnAction;
    public Action? RespawnAction;

    double backAt;

    /// <summary>Seconds that it stays away this time, and how many of them are left.</summary>
    public float Absence { get; private set; }
    public float Left => MathF.Max(0, (float)(backAt - Clock.Now));

    public void Await(float seconds, float left) => (Absence, backAt) = (seconds, Clock.Now + left);
    public void CallRespawn() => RespawnAction?.Invoke();
}

/// <summary>How far a creature watches heroes, and how it places itself between them and its camp.</summary>
public sealed record Npc_Awareness
{
    public float Radius { get; init; } = 9;
    public float PatrolDistance { get; init; } = 1.6f;

    /// <summary>The cosine of the angle from which on it moves.</summary>
    public float AngleTreshold { get; init; } = 0.8f;
}

/// <summary>What it takes to bring a creature down, for bots: heroes of this level, and so many.</summary>
public sealed record NPC_KillWeightValue(int PredictedKillOnAvarageLevel = 1, int PredictetKillWithHero = 1);

/// <summary>The health that whoever kills a creature gets for it.</summary>
public sealed class NPCHealKiller(Level level) : ActorAttributeBase(level)
{
    public override string Tag => "healKiller";
}
