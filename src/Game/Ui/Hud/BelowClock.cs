using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What comes below the clock for a while: messages, the boss, the way back to life, and a beginner's first steps. The alarm stands above all of it.</summary>
sealed class BelowClock : Pane
{
    readonly BigBossHealthUI bigBoss = new();
    readonly FirstSteps firstSteps;

    /// <param name="onOffer">What the player could buy now.</param>
    public BelowClock(Func<string?> onOffer)
    {
        (Dock, PassesPointer) = (Dock.Fill, true);
        firstSteps = new(onOffer);
        Children = [bigBoss, Small, Big, Central, Kills, Respawn, firstSteps];
        Small.Above = [Respawn, firstSteps];
    }

    public HudMessage Small { get; } = new(Theme.Heading with { Outline = 0.08f }, new(0, -166));
    public HudMessage Big { get; } = new(Theme.Title, new(0, -180)) { ReplacesOld = true };
    public HudMessage Central { get; } = new(Theme.Title with { Size = 60 }, new(0, -230)) { ReplacesOld = true };
    public TopKillsNotificationsController Kills { get; } = new() { Position = new(0, -62) };
    public RespawnHero Respawn { get; } = new();

    /// <summary>All but the lines that fly past.</summary>
    public IEnumerable<Element> Plates => [bigBoss, Respawn, firstSteps, .. Kills.Children];

    public void Refresh(HeroInfo? hero, bool hasAlarm)
    {
        Position += new Vector2(0, (hasAlarm ? -HallAlarm.Tall : 0) - Position.Y) * MathF.Min(1, 10 * Clock.RealDelta);
        bigBoss.Refresh();
        bigBoss.Position = bigBoss.Position with { Y = Kills.Position.Y - Kills.Tall };
        var hasTime = !hasAlarm && (firstSteps.IsActive || !Small.isRunning && Kills.Tall == 0); // nobody reads two things at once
        firstSteps.Refresh(hasTime ? hero : null);
    }
}
