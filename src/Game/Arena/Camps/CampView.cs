using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A camp tells whether its owner rests, is awake, or when he comes back. His den stays.</summary>
public sealed class CampView : Component
{
    const float stirs = 4;

    bool? wasStirring;

    // ---- set by the arena
    public Npc_Creature creature = null!;
    public Animator den = null!;
    public GroundMark leash = null!;
    public PlaceSign sign = null!;
    public Npc_GoldGardianView? gold;

    protected override void Frame()
    {
        var (isAway, lifetime) = (creature.IsAway, creature.Lifetime);
        var isAwake = !isAway && creature.Info.health < creature.Info.maxHealth;
        leash.IsOn = isAwake;
        var isAwaited = creature.Info.ghost && lifetime.Absence > 0;
        var isStirring = isAwaited && lifetime.Left < stirs;
        if (isStirring != wasStirring)
            den.Trigger(isStirring ? "stir" : "rest");
        wasStirring = isStirring;
        sign.IsShown = !isAway || isAwaited;
        if (gold != null)
            sign.clock!.Transform.LocalPosition = gold.Time > 0 ? Vector3.Zero : den.Transform.LocalPosition; // around the payer, or his empty den
        if (gold != null && gold.Time > 0)
            sign.Await(1 - (float)gold.Time / GameVars.NPC_GOLD_TIME_REWARD, gold.Time, InGameUtils.GetIconColor(gold.Team, own: false).Rgb);
        else
            sign.Await(isAwaited ? MathF.Min(1 - lifetime.Left / lifetime.Absence, 0.999f) : 1, 0,
                isStirring ? PlaceSign.Soon : isAwake ? PlaceSign.Awake : PlaceSign.Free);
    }
}

/// <summary>Tells everybody how long until the gold guardian pays, and whom.</summary>
public sealed class Npc_GoldGardianView : NetworkBehaviour
{
    // ---- set by the arena
    public Npc_GoldGardian _creature = null!;

    public int Time { get; private set; }
    public GameVars.GameTeam Team { get; private set; }

    protected override void Started() => _creature.TimeChanged += TimeChanged;

    [Remote(From.Server)]
    public void TimeChanged(int time, GameVars.GameTeam team)
    {
        if (time == 0 && SideColours.IsFriend(team))
            SoundManager.PlayOneOf("coin", mixer: Mixers.Mine);
        (Time, Team) = (time, team);
        if (NetworkUtils.IsServer)
            Call(nameof(TimeChanged), To.Others, time, team);
    }
}
